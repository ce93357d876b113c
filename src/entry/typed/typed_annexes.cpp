/*
 * Holds what differs between the annexes whose figures are typed by hand: where the lines are
 * stored, how they are created, which columns and rows the grid shows, and which amounts the
 * formulas fill. The form passes a TypedAnnex to these functions and needs little knowledge of the
 * tables itself. openTypedAnnex() loads or creates the lines, computeTypedAnnex() works out their
 * formulas, and the remaining functions serve the display. In the switches, the default branch
 * often stands for the primary result.
 */
#include "entry/typed/typed_annexes.h"

#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/anx4_prev.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "entry/datasets/typed_formulas.h"
#include "frame/data/BaseDados.h"
#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

namespace {

// From this number on the lines are the report's own: limits, and what it takes from other annexes.
constexpr int firstReportLine = 30;

// Has to name the same table as create() and typedAnnexName() for each annex, because stored lines
// are loaded with these fields.
std::vector<Field> fieldsOf(TypedAnnex annex)
{
    switch (annex) {
    case TypedAnnex::Personnel:
        return anx1DadosFields();
    case TypedAnnex::NetRevenue:
        return rclDadosFields();
    case TypedAnnex::SocialSecurity:
        return anx4PrevFields();
    default:
        return anx6BimDigFields();
    }
}

Table create(Tdm &dm, TypedAnnex annex, const QString &entity)
{
    switch (annex) {
    case TypedAnnex::Personnel:
        return Cria_Tabela_Anx1_DP(dm.store, dm.Conexao(), entity);
    case TypedAnnex::NetRevenue:
        return AbreDadosRCL(dm.store);
    case TypedAnnex::SocialSecurity:
        return Cria_Tabela_Anx4_Prev(dm.store);
    default:
        return Cria_Tabela_Anx6_Bim_Dig(dm.store);
    }
}

GridColumn amount(const QString &field, const QString &title, int width)
{
    // A line whose amounts come from a formula is locked, as typed values would be replaced by the
    // next calculation.
    return {.field = field, .title = title, .width = width, .editable = true, .locked = isComputed};
}

GridColumn formula()
{
    // A formula is checked when it is entered, so the user hears of a mistake in the cell itself.
    return {.field = u"CALCULO"_s,
            .title = u"CÁLCULO"_s,
            .width = 70,
            .editable = true,
            .passedOver = true,
            .refusal = [](const QVariant &value) { return formulaRefusal(value.toString()); }};
}

QVariant yearTotal(const Table &lines, int row)
{
    double total = 0;
    for (const QString &month : columnNames(u"VALOR"_s, 12, 2))
        total += lines.amount(row, month);
    return total;
}

std::vector<GridColumn> monthColumns(TypedAnnex annex)
{
    // Only the net revenue lets the user change the formulas; for personnel they are shown but
    // fixed.
    GridColumn calculation = formula();
    calculation.editable = annex == TypedAnnex::NetRevenue;
    std::vector<GridColumn> columns{{.field = u"NOCAT"_s, .title = u"DESCRIÇÃO"_s, .width = 360},
                                    {.field = u"SEQ"_s, .title = u"LINHA"_s, .width = 45},
                                    calculation};
    // Fields and month names advance together: the first field takes the name at index 1, and the
    // increment happens after it is read.
    for (std::size_t month = 1; const QString &field : columnNames(u"VALOR"_s, 12, 2))
        columns.push_back(amount(field, NOME_MESES[month++].toString().toUpper(), 80));
    // The reports add the months to what is stored as TOTAL, so the sum is only shown.
    columns.push_back({.field = u"TOTAL"_s, .width = 90, .computed = yearTotal});
    return columns;
}

std::vector<GridColumn> socialSecurityColumns()
{
    // The formulas of this annex are fixed, so the column is for reading only.
    GridColumn calculation = formula();
    calculation.editable = false;
    std::vector<GridColumn> columns{{.field = u"SEQ"_s, .width = 45},
                                    {.field = u"NOCAT"_s, .title = u"DESCRIÇÃO"_s, .width = 360},
                                    calculation};
    for (int bimester = 1; const QString &field : columnNames(u"VALOR"_s, 6, 2))
        columns.push_back(amount(field, u"%1º BIM"_s.arg(bimester++), 100));
    return columns;
}

std::vector<GridColumn> primaryResultColumns(bool expense)
{
    std::vector<GridColumn> columns{{.field = u"NOCAT"_s, .title = u"DESCRIÇÃO"_s, .width = 360},
                                    {.field = u"SEQ"_s, .title = u"LINHA"_s, .width = 45},
                                    {.field = u"TIPO"_s},
                                    {.field = u"TPEM"_s},
                                    formula()};
    // Adds one column a bimester and puts its number into the title: the third one of the expense
    // table reads "EMP. 3ºBim".
    const auto add = [&columns](const QString &prefix, const QString &title) {
        for (int bimester = 1; const QString &field : columnNames(prefix, 6))
            columns.push_back(amount(field, title.arg(bimester++), 90));
    };
    // Revenue and expense use the same six fields; only the title tells which is meant. The fields
    // that follow are shown for expense alone.
    add(u"EMP_BIM_"_s, expense ? u"EMP. %1ºBim"_s : u"REC. %1ºBim"_s);
    if (expense) {
        add(u"LIQ_BIM_"_s, u"LIQ. %1ºBim"_s);
        columns.push_back(amount(u"RP_PROCESSADO_ANT"_s, u"RP NÃO PROC."_s, 90));
    }
    return columns;
}

// Lists the columns that a formula fills, which can be more than the grid shows: 24 for personnel
// and net revenue, though twelve months are on screen. For the primary result it covers both
// tables, as they share one dataset.
QStringList amountsOf(TypedAnnex annex)
{
    switch (annex) {
    case TypedAnnex::Personnel:
    case TypedAnnex::NetRevenue:
        return columnNames(u"VALOR"_s, 24, 2);
    case TypedAnnex::SocialSecurity:
        return columnNames(u"VALOR"_s, 6, 2);
    default:
        return columnNames(u"EMP_BIM_"_s, 6) + columnNames(u"LIQ_BIM_"_s, 6) << u"RP_PROCESSADO_ANT"_s;
    }
}

} // namespace

// Only the personnel name depends on the entity, which the other annexes ignore.
QString typedAnnexName(TypedAnnex annex, const QString &entity)
{
    switch (annex) {
    case TypedAnnex::Personnel:
        return anx1DadosName(entity);
    case TypedAnnex::NetRevenue:
        return rclDados;
    case TypedAnnex::SocialSecurity:
        return anx4Prev;
    default:
        return anx6BimDig;
    }
}

// The default covers net revenue and the primary result, which are both added to the figures of
// last year's database.
QString besideLastYear(TypedAnnex annex)
{
    switch (annex) {
    case TypedAnnex::Personnel:
        return u"o valor digitado de um mês substitui o dela."_s;
    case TypedAnnex::SocialSecurity:
        return u"os valores digitados não são usados."_s;
    default:
        return u"os valores digitados são somados aos dela."_s;
    }
}

Table openTypedAnnex(Tdm &dm, TypedAnnex annex, const QString &entity)
{
    const QString name = typedAnnexName(annex, entity);
    // Must run before the table is loaded, so that the lines read below already include what it
    // changes.
    if (annex == TypedAnnex::Personnel)
        Atualiza_Anx1_DP_RO(dm.store, dm.cdsCabRel().EST, name);
    const std::optional<Table> stored = dm.store.LOAD_XML_DB(name, fieldsOf(annex));
    // A table that is stored but has no lines is treated like one that does not exist: it is
    // created anew, so the user does not face an empty grid.
    return stored && !stored->isEmpty() ? *stored : create(dm, annex, entity);
}

void prepareTypedAnnexes(Tdm &dm)
{
    // What is already stored is left alone, so calling this each time the form opens does not
    // touch typed values.
    if (!dm.store.XML_DB_EXISTE(rclConf))
        AbreConfRCL(dm.store, dm.cdsCabRel().EST);
    // The net revenue is not in this list; its lines are created when openTypedAnnex() first needs
    // them. The same goes for the personnel lines of a particular entity.
    for (const TypedAnnex annex :
         {TypedAnnex::PrimaryResult, TypedAnnex::Personnel, TypedAnnex::SocialSecurity}) {
        if (!dm.store.XML_DB_EXISTE(typedAnnexName(annex, {})))
            create(dm, annex, {});
    }
}

QString computeTypedAnnex(TypedAnnex annex, Table &lines)
{
    // Only personnel passes a limit, the same line number at which typedAnnexFilter() cuts off the
    // display.
    return computeLines(lines, amountsOf(annex),
                        annex == TypedAnnex::Personnel ? std::optional(firstReportLine) : std::nullopt);
}

QString typedAnnexFilter(TypedAnnex annex, bool expense)
{
    // Leaves the lines up to 29 in view.
    if (annex == TypedAnnex::Personnel)
        return u"SEQ < %1"_s.arg(firstReportLine);
    if (annex == TypedAnnex::PrimaryResult)
        return expense ? u"NORDE = 'D'"_s : u"NORDE = 'C'"_s;
    // The other annexes show all their lines.
    return {};
}

std::vector<GridColumn> typedAnnexColumns(TypedAnnex annex, bool expense)
{
    if (annex == TypedAnnex::SocialSecurity)
        return socialSecurityColumns();
    // The expense flag matters only to the primary result.
    return annex == TypedAnnex::PrimaryResult ? primaryResultColumns(expense) : monthColumns(annex);
}

CellColours typedAnnexColours(const Table &lines, int row, const QString &field)
{
    if (field == "NOCAT"_L1 || field == "SEQ"_L1)
        return {.background = QColor(0xE6F0F7)};
    // These patterns must cover the fields that amountsOf() lists. An amount under another name
    // would look locked although it can be typed.
    const bool isTyped =
        field.startsWith("VALOR"_L1) || field.contains("_BIM_"_L1) || field.startsWith("RP_"_L1);
    // Grey marks what the user does not fill in as an amount: a VALOR cell is plain on a typed
    // line and grey on one with a formula. The formula column itself is grey too, even where it
    // can be edited.
    if (!isTyped || isComputed(lines, row))
        return {.background = QColor(0xECECEC)};
    return {};
}
