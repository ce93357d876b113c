/*
 * Lets the user type the records that no annex yields: publications, actuarial projections and the
 * spending of the chamber. Each kind is described by a TypedRecords, and type() turns that
 * description into a stored table, a grid and a form, so a new column needs no more than an entry
 * in the description. Every record carries an identity of its own beside the typed columns.
 * openRecords gives it to stored records before the form shows them, and the form's rules use it
 * as their key.
 */
#include "export/sigap/typed/typed_forms.h"

#include "entry/parameters/ParameterForm.h"
#include "export/sigap/builders/typed_records.h"
#include "platform/base/messages.h"
#include "platform/data/layout.h"
#include "platform/ui/grid.h"

#include <QInputDialog>
#include <QUuid>

using namespace Qt::StringLiterals;

namespace {

// One column, both as it is stored and as the grid shows it. Without a title it stays in the
// stored table but gets no place in the grid.
struct TypedColumn
{
    Field field;
    QString title = {};     // none: nobody types it
    QStringList codes = {}; // the texts of 1, 2, ... from which the user picks
    int width = 0;
};

// The description from which type() builds a form. The names of the columns share a prefix of
// three letters, and there must be one for CodigoEntidade and one for MesAnoMovimento, since
// type() fills those two in a new record.
struct TypedRecords
{
    QString form;
    QString title;
    QString notes;
    // Without ".XML", which type() adds.
    QString stored;
    QString name; // the column by which the user knows a record
    std::vector<TypedColumn> columns;
};

const QString lastDayNote =
    u"* Preencher a data de Referência com o último dia do Mês de Exportação dos Arquivos."_s;

// The place in this list is the code that gets stored, so the order must not change. It agrees
// with SigapRun::Periodo(): the quadrimesters are 7 to 9 and the semesters 10 and 11.
QStringList periods()
{
    return {u"1º Bimestre"_s,     u"2º Bimestre"_s, u"3º Bimestre"_s,     u"4º Bimestre"_s,
            u"5º Bimestre"_s,     u"6º Bimestre"_s, u"1º Quadrimestre"_s, u"2º Quadrimestre"_s,
            u"3º Quadrimestre"_s, u"1º Semestre"_s, u"2º Semestre"_s};
}

TypedRecords publications()
{
    // Stored by place, counted from 1: Internet is 9. Putting a medium anywhere but at the end
    // would change the meaning of records already stored.
    const QStringList media{u"Jornal de Circulação Nacional"_s,
                            u"Jornal de Circulação Estadual"_s,
                            u"Jornal de Circulação Regional"_s,
                            u"Jornal de Circulação Municipal"_s,
                            u"Diário Oficial da União"_s,
                            u"Diário Oficial do Estado"_s,
                            u"Diário da Justiça Eletrônico"_s,
                            u"Mural Público"_s,
                            u"Internet"_s,
                            u"Imprensa Oficial - Diário da AROM"_s,
                            u"DOe - ALE/RO"_s,
                            u"DOe - TCE/RO"_s,
                            u"Diário Oficial do Município"_s};
    return {
        u"FrmPubLRF"_s,
        u"LRF - Publicidade"_s,
        lastDayNote,
        typedPublications,
        u"pubDescricao"_s,
        {{{u"pubCodigoEntidade"_s, FieldType::Integer}, u"Entidade TCE"_s},
         {{u"pubMesAnoMovimento"_s, FieldType::Date}, u"* Referência"_s},
         {{u"pubDescricao"_s, FieldType::Text, 255}, u"Descrição"_s, {}, 180},
         {{u"pubDataPublicacao"_s, FieldType::Date}, u"Data de Publicação"_s},
         {{u"pubTipoMeioComunicacao"_s, FieldType::Text, 10}, u"Meio de Comunicação"_s, media, 180},
         {{u"pubTipoRelatorioFical"_s, FieldType::Text, 10},
          u"Tipo do Relatório"_s,
          {u"RREO - Relatório Resumido de Execução Orçamentária"_s, u"RGF - Relatório de Gestão Fiscal"_s},
          150},
         {{u"pubPeriodo"_s, FieldType::Text, 10}, u"Período"_s, periods(), 130},
         {{u"pubLinkTransparencia"_s, FieldType::Text, 300}, u"Link Transparência"_s, {}, 180},
         {{u"pubLocalPublicacao"_s, FieldType::Text, 300}, u"Local da Publicação"_s, {}, 180}}};
}

// Takes the common periods and adds "Anual" behind them, which gets the code 12 here and leaves
// the others as they are.
TypedRecords projections()
{
    return {
        u"FrmProjecaoLRF"_s,
        u"LRF - Projeção Atuarial"_s,
        u"¹ Preencher a data do último dia do mês de movimento\n"
        "² Registro profissional do Inst. Brasileiro de Atuaria/Ministério da Previdência Social\n"
        "* Período informado no cabeçalho do demonstrativo, (utilizar os períodos 9 ou 11 da tabela referente)"_s,
        typedProjections,
        u"prtMesAnoMovimento"_s,
        {{{u"prtCodigoEntidade"_s, FieldType::Integer}, u"Entidade TCE"_s},
         {{u"prtMesAnoMovimento"_s, FieldType::Date}, u"¹ Data Movimento"_s},
         {{u"prtPeriodo"_s, FieldType::Text, 10}, u"* Período"_s, periods() << u"Anual"_s, 130},
         {{u"prtDataAvaliacao"_s, FieldType::Date}, u"Data avaliação"_s},
         {{u"prtDataEnvioaoMPS"_s, FieldType::Date}, u"Dt. envio ao MPS"_s},
         {{u"prtProfResponsavel"_s, FieldType::Text, 150}, u"Nome de Responsável"_s, {}, 180},
         {{u"prtRegProfissional"_s, FieldType::Text, 6}, u"² Reg. Proficional"_s},
         {{u"prtHipotese"_s, FieldType::Text, 200}, u"Hipótese"_s, {}, 200},
         {{u"prtValor"_s, FieldType::Float}, u"Valor"_s, {}, 110}}};
}

TypedRecords chamberSpending()
{
    return {u"FrmArqContCM"_s,
            u"LRF - Gastos da Câmara"_s,
            lastDayNote,
            typedChamberSpending,
            u"incMesAnoMovimento"_s,
            {{{u"incCodigoEntidade"_s, FieldType::Integer}, u"Entidade TCE"_s},
             {{u"incQuadrimestre"_s, FieldType::Date}}, // other programs know these two
             {{u"incSemestre"_s, FieldType::Date}},
             {{u"incMesAnoMovimento"_s, FieldType::Date}, u"* Data de Referência"_s},
             {{u"incDotFinal"_s, FieldType::Float}, u"Dotação Final"_s, {}, 112},
             {{u"incRecDevolvidos"_s, FieldType::Float}, u"Recursos Devolvidos"_s, {}, 112},
             {{u"incGastFoPag"_s, FieldType::Float}, u"Gastos com Folha"_s, {}, 112},
             {{u"incDespInativos"_s, FieldType::Float}, u"Pagamanentos Inativos"_s, {}, 112}}};
}

// "9 - Internet" for the stored 9; a code that the court doesn't know stays as it is.
QString namedCode(const QStringList &codes, const QString &code)
{
    // Empty text and text that is no number give 0, which lies outside the list, so they come back
    // unchanged, as does 14 in a list of 13.
    const int number = code.toInt();
    return number >= 1 && number <= codes.size() ? u"%1 - %2"_s.arg(number).arg(codes[number - 1]) : code;
}

GridColumn gridColumn(const TypedColumn &column)
{
    GridColumn shown{
        .field = column.field.name, .title = column.title, .width = column.width, .editable = true};
    if (column.field.type == FieldType::Float)
        shown.format = u"#,0.00"_s;
    // A column with codes can't be typed into: its ellipsis button leads to pickCode, and the cell
    // shows the name while the table keeps the bare number.
    if (!column.codes.isEmpty()) {
        shown.editable = false;
        shown.ellipsis = true;
        // Name and codes are copied into the function, because the grid calls it when this column
        // description may be gone.
        shown.computed = [name = column.field.name, codes = column.codes](const Table &table, int row) {
            return QVariant(namedCode(codes, table.text(row, name)));
        };
    }
    return shown;
}

void pickCode(QWidget &form, Table table, int row, const TypedColumn &column)
{
    QStringList items;
    for (int code = 1; code <= column.codes.size(); ++code)
        items << namedCode(column.codes, QString::number(code));
    bool chosen = false;
    // Codes count from 1 and items from 0. A cell without a code gives -1, which is raised to 0
    // below, so the dialog starts at the first item.
    const int now = table.text(row, column.field.name).toInt() - 1;
    const QString item =
        QInputDialog::getItem(&form, column.title, column.title, items, std::max(0, now), false, &chosen);
    // Cancelling leaves the record alone. Each item begins with its own number, so indexOf can't
    // hit a wrong one even if two names were equal.
    if (chosen)
        table.set(row, column.field.name, QString::number(items.indexOf(item) + 1));
}

// No column tells the records apart for sure, so each has a number of its own, which stays when it is
// changed.
const QString identity = u"IDENTIDADE"_s;

QString newIdentity()
{
    // Without braces a UUID has 36 characters, the exact width of the identity field in
    // openRecords.
    return QUuid::createUuid().toString(QUuid::WithoutBraces);
}

// Gives their numbers to records that other programs have stored without; one that is as it was known here
// keeps its own. Whether there were any.
bool identify(Table &records, const Table &known, const QStringList &columns)
{
    // Holds an empty entry for each record without a number, which is how areLacking is found.
    // Later it also collects the numbers given out below.
    QStringList taken;
    for (const int row : records.rows())
        taken << records.text(row, identity);
    const bool areLacking = taken.contains(QString());
    for (const int row : records.rows()) {
        if (!records.text(row, identity).isEmpty())
            continue;
        const std::vector<int> rows = known.rows();
        // Looks for a known record whose number is still free and whose columns all have the same
        // text. Of two identical records the first takes the number of the first match; that
        // number is then taken, so the second gets that of the next match.
        const auto same = std::ranges::find_if(rows, [&](int other) {
            return !taken.contains(known.text(other, identity)) &&
                   std::ranges::all_of(columns, [&](const QString &column) {
                       return records.text(row, column) == known.text(other, column);
                   });
        });
        taken << (same == rows.end() ? newIdentity() : known.text(*same, identity));
        records.set(row, identity, taken.last());
    }
    // Decided before the numbers were given out, so it tells whether the table has been changed
    // and needs storing.
    return areLacking;
}

// All records as they are stored now, each with its number before anybody changes it.
Table openRecords(StoredDatasets &store, const QString &name, std::vector<Field> fields)
{
    // Added here and not in the descriptions, so the identity is no part of the column names that
    // type() compares and never shows in the grid.
    fields.push_back({identity, FieldType::Text, 36});
    Table records;
    store.change(name, [&](const std::optional<Table> &stored) -> std::optional<Table> {
        // A stored table is brought to the present fields; if there is none, an empty one with
        // these fields takes its place.
        records = stored ? withLayout(*stored, fields) : Table(fields);
        // With an empty table as the known one there is nothing to match, so each record without a
        // number gets a new one.
        const bool areLacking = identify(records, Table(fields), {});
        if (stored && !areLacking)
            return std::nullopt;
        // The stored table, even when empty, is what the check for publications in
        // TFrmSigapRO2015::generate finds.
        return records; // even without any: whoever has looked at them may send none
    });
    return records;
}

bool mayRemoveRecord()
{
    return messages().ask({.text = u"Deseja realmente excluir esse registro"_s,
                           .caption = u"Deseja Excluir:"_s,
                           .icon = Icon::Question,
                           .buttons = {Answer::Yes, Answer::No}}) == Answer::Yes;
}

// Shows the form for one kind of record and returns when it is closed. The handlers below refer to
// records, of and form by reference, which holds because exec() blocks until then.
void type(const TypedRecords &records, StoredDatasets &store, const TypedRecordOf &of, QWidget *parent)
{
    std::vector<Field> fields;
    std::vector<GridColumn> columns;
    QStringList names;
    for (const TypedColumn &column : records.columns) {
        fields.push_back(column.field);
        if (!column.title.isEmpty())
            columns.push_back(gridColumn(column));
        names << column.field.name;
    }
    const QString name = records.stored + u".XML"_s;
    // "pub" from "pubCodigoEntidade".
    const QString prefix = names.front().left(3);
    // A new record starts with its identity, the entity's code and the last day of the period, so
    // the user needn't type what ties it to this export.
    const auto newRecord = [&of, prefix] {
        return QVariantMap{{identity, newIdentity()},
                           {prefix + u"CodigoEntidade"_s, of.CodigoEntidade},
                           {prefix + u"MesAnoMovimento"_s, of.lastDay}};
    };
    // openRecords runs while the arguments are built, so the records have their numbers before the
    // form exists. The identify rule then matches by the typed columns, for records stored by
    // others in the meantime without a number.
    ParameterForm form(
        records.title, records.notes, store,
        {{.name = name,
          .stored = openRecords(store, name, fields),
          .rules = {.key = identity,
                    .name = records.name,
                    .identify = [names](Table &stored,
                                        const Table &known) { identify(stored, known, names); }},
          .columns = columns,
          .newRow = newRecord,
          .alike = names.join(u';'),
          .mayRemove = mayRemoveRecord}},
        parent);
    form.setObjectName(records.form);
    auto *grid = form.findChild<Grid *>();
    QObject::connect(grid, &Grid::ellipsisPressed, &form, [&](int row, const QString &field) {
        // Found for certain: gridColumn gives the button to columns made from this same list,
        // under the same field names.
        const auto column =
            std::ranges::find(records.columns, field, [](const auto &c) { return c.field.name; });
        pickCode(form, grid->table()->table(), row, *column);
    });
    form.exec();
}

} // namespace

void typePublications(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent)
{
    // The description is a temporary that lives until type() returns, and so as long as the form
    // is open.
    type(publications(), store, of, parent);
}

void typeProjections(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent)
{
    type(projections(), store, of, parent);
}

void typeChamberSpending(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent)
{
    type(chamberSpending(), store, of, parent);
}
