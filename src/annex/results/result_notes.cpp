/*
 * Keeps a table with one row for each result name: the last day, kind of period and entity it was
 * computed for. noteOf() makes the change that writes such rows, to be stored with the results
 * themselves. Readers go through ResultNotes, where noted() finds the row, fits() compares it, and
 * difference() and complaint() put a mismatch into words for the user.
 */
#include "annex/results/result_notes.h"

using namespace Qt::StringLiterals;

namespace {

const QString notes = u"RESULTADOS_DE.XML"_s;

std::optional<int> rowOf(const Table &table, const QString &name)
{
    for (const int row : table.rows()) {
        if (table.text(row, u"NOME") == name)
            return row;
    }
    return std::nullopt;
}

Table emptyNotes()
{
    // PERIODO holds the number of a RunPeriod::Kind, so that renumbering that enum would change
    // what stored notes mean.
    return Table({{u"NOME"_s, FieldType::Text, 80},
                  {u"ATE"_s, FieldType::Date},
                  {u"PERIODO"_s, FieldType::Integer},
                  {u"ENTIDADE"_s, FieldType::Text, 20}});
}

} // namespace

ResultOf resultOf(const AnnexRun &run)
{
    return {.lastDay = run.period.last, .kind = run.period.kind, .entity = run.entity};
}

std::pair<QString, StoredDatasets::Change> noteOf(const QStringList &names, const ResultOf &of)
{
    // Names and origin are captured by value, since the change may run after the caller's own are
    // gone. It starts from the table as stored, so that notes on other results stay.
    return {notes, [names, of](const std::optional<Table> &stored) {
                Table table = stored ? *stored : emptyNotes();
                for (const QString &name : names) {
                    const std::optional<int> known = rowOf(table, name);
                    const int row = known ? *known : table.append({{u"NOME", name}});
                    table.set(row, u"ATE", of.lastDay);
                    table.set(row, u"PERIODO", static_cast<int>(of.kind));
                    table.set(row, u"ENTIDADE", of.entity);
                }
                table.acceptChanges();
                return table;
            }};
}

ResultNotes::ResultNotes(StoredDatasets &store)
    : m_notes(store.LOAD_XML_DB(notes))
{
}

std::optional<ResultOf> ResultNotes::noted(const QString &name) const
{
    const std::optional<int> row = m_notes ? rowOf(*m_notes, name) : std::nullopt;
    if (!row)
        return std::nullopt;
    return ResultOf{.lastDay = m_notes->value(*row, u"ATE").toDate(),
                    .kind = static_cast<RunPeriod::Kind>(m_notes->integer(*row, u"PERIODO")),
                    .entity = m_notes->text(*row, u"ENTIDADE")};
}

bool ResultNotes::fits(const NeededResult &result, const ResultOf &wanted) const
{
    const std::optional<ResultOf> of = noted(result.name);
    // An entity named by the result takes the place of the wanted one. Another kind of period that
    // ends on the same day passes unless `ofKind` is set.
    return !of || (of->lastDay == wanted.lastDay && of->entity == result.entity.value_or(wanted.entity) &&
                   (!result.ofKind || of->kind == wanted.kind));
}

QString ResultNotes::difference(const NeededResult &result, const ResultOf &wanted) const
{
    if (fits(result, wanted))
        return {};
    // fits() accepts a result without a note, so there is one here.
    const ResultOf of = noted(result.name).value();
    // Only the first difference is told; when day and entity agree, the kind is what is left.
    const QString what =
        of.lastDay != wanted.lastDay ? u"calculado até "_s + of.lastDay.toString(u"dd/MM/yyyy"_s)
        : of.entity != result.entity.value_or(wanted.entity) ? u"calculado para outra entidade"_s
                                                             : u"calculado para outro tipo de período"_s;
    return u"%1 (%2)"_s.arg(result.annex, what);
}

QString ResultNotes::complaint(const std::vector<NeededResult> &results, const ResultOf &wanted) const
{
    QStringList others;
    for (const NeededResult &result : results) {
        const QString line = difference(result, wanted);
        // Several results of one annex can give the same line, which is listed once.
        if (!line.isEmpty() && !others.contains(line))
            others << line;
    }
    if (others.isEmpty())
        return {};
    return u"Os resultados guardados não são do período e da entidade solicitados:\r\r%1\r\r"
           "Calcule novamente estes anexos até %2."_s.arg(others.join(u'\r'),
                                                          wanted.lastDay.toString(u"dd/MM/yyyy"_s));
}

NotedResults loadNoted(StoredDatasets &store, const QStringList &names)
{
    QStringList paths;
    for (const QString &name : names)
        paths << name + ".XML"_L1;
    std::vector<std::optional<Table>> tables = store.loadTogether(paths << notes);
    // The notes were asked for last. ResultNotes copies them before pop_back(), which leaves
    // `tables` matching `names` by index.
    const ResultNotes ofThese(tables.back());
    tables.pop_back();
    return {tables, ofThese};
}
