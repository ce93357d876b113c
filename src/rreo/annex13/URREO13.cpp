/*
 * Runs annex 13 on typed amounts. The button opens a form on two stored tables, the balances and
 * the expense by year; computation later reads the same two and passes them on unchanged. The
 * print and the Treasury sheet then take them by position. Both ways go through the prepare
 * functions of partnerships, which put in standard lines that are lacking.
 */
#include "rreo/annex13/URREO13.h"

#include "entry/parameters/ParameterForm.h"
#include "rreo/annex13/outputs/siconfi.h"
#include "rreo/annex13/partnerships.h"
#include "rreo/annex13/partnerships_report.h"

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables.
enum { balances, expense };

// Bold follows isHeading, the rule that the printed balances use too.
GridColumn titleColumn(int width)
{
    return {
        .field = u"TITULO"_s, .title = u"ESPECIFICAÇÃO"_s, .width = width, .bold = partnerships::isHeading};
}

// Amounts are marked editable and the title is not: prepareExpense finds its lines by title and
// would add a line again if its title had changed.
GridColumn amountColumn(const QString &field, const QString &title, int width)
{
    return {.field = field, .title = title, .width = width, .editable = true, .format = u"#,0.00;-#,0.00"_s};
}

ParameterTable balancesToType(StoredDatasets &store)
{
    constexpr int width = 95;
    return {.name = partnerships::balances + ".XML"_L1,
            .stored = partnerships::prepareBalances(store),
            .rules = {.key = u"SEQ"_s},
            .columns = {titleColumn(270), amountColumn(u"SALDO_INICIAL"_s, u"SALDO ANTERIOR"_s, width),
                        amountColumn(u"BIMESTRE"_s, u"NO BIMESTRE"_s, width),
                        amountColumn(u"ACUMULADA"_s, u"ATÉ O BIMESTRE"_s, width),
                        amountColumn(u"SALDO"_s, u"SALDO TOTAL"_s, width)},
            .title = u"ESPECIFICAÇÃO"_s};
}

ParameterTable expenseToType(StoredDatasets &store, int exercise)
{
    // TITULO has to be the key here, since prepareExpense gives the lines it adds the same SEQ, 1.
    ParameterTable table{.name = partnerships::expense + ".XML"_L1,
                         .stored = partnerships::prepareExpense(store),
                         .rules = {.key = u"TITULO"_s},
                         .columns = {titleColumn(230)},
                         .title = u"DESPESAS DE PPP"_s};
    // The first column is the year before the exercise: for 2016 the eleven titles run from 2015
    // to 2025.
    for (int year = exercise - 1; const QString &column : partnerships::yearColumns())
        table.columns.push_back(amountColumn(column, QString::number(year++), 100));
    return table;
}

} // namespace

TFrmRREO13::TFrmRREO13(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 13,
                 .roman = u"XIII"_s,
                 .subject = u"Demonstrativo das Parcerias Publico-Privadas"_s,
                 .publishedAs = u"Anexo 13 - Relatório Demonstrativo das Parcerias Publico-Privadas"_s,
                 .courtLayout = u"ANEXO 17 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoXIII,
                 .periods = bimestersAndMonths(),
                 .countsChosenEntity = true, // which types it for itself
                 .offersThousands = false},
                parent)
{
    addButton(u"BitBtn1"_s, u"&Parâmetros..."_s, [this] { typePartnerships(); });
}

void TFrmRREO13::typePartnerships()
{
    const int exercise = dm().cdsCabRel().MEXER.toInt();
    ParameterForm(u"Parcerias Público-Privadas"_s,
                  u"Digite também os totais, a receita corrente líquida e o percentual: nada é calculado."_s,
                  dm().store, {balancesToType(dm().store), expenseToType(dm().store, exercise)}, this)
        .exec();
}

Computation TFrmRREO13::computation(const AnnexRun &run)
{
    // The stamped name is used in each case. The name without the stamp joins it only if
    // storedName alters it, because the unaltered name already belongs to the table that was
    // typed.
    const auto stored = [&run](const Table &typed, const QString &name) {
        const QString shown = run.period.storedName(name);
        QStringList names{run.period.stamp + u'_' + shown};
        if (shown != name) // what was typed is stored already
            names << shown;
        return StoredTable{typed, names};
    };
    // The order must be that of the enum above, balances before expense, since report and
    // fillTreasuryWorkbook pick the tables by those places.
    const AnnexResult result{
        .tables = {stored(partnerships::prepareBalances(dm().store), partnerships::balances),
                   stored(partnerships::prepareExpense(dm().store), partnerships::expense)}};
    // The tables were read before this point, so the returned function only hands over its own
    // copy and needs neither databases nor progress.
    return [result](const RunDatabases & /*databases*/, Progress & /*progress*/) { return result; };
}

Report TFrmRREO13::report(const AnnexRun &run, const Tables &tables) const
{
    return partnershipsReport(tables[balances], tables[expense], run);
}

QString TFrmRREO13::periodLabel(const RunPeriod &period) const
{
    if (period.kind != RunPeriod::Kind::Month)
        return AnnexForm::periodLabel(period);
    // %1 stands twice in the text and one argument fills both: if lastMonth gives Abril, 2016
    // reads "PERIODO: Janeiro a Abril 2016/MÊS  Abril".
    return u"PERIODO: Janeiro a %1 %2/MÊS  %1"_s.arg(period.lastMonth()).arg(period.last.year());
}

void TFrmRREO13::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 13"_s, annex13::siconfiCells(tables[balances], tables[expense]), atRow);
}
