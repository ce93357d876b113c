#include "export/source/export_source.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// What the annex of a stored result needs to fit the export.
NeededResult neededResult(const QString &name)
{
    static const QRegularExpression annexOf(u"(RREO|RGF)_ANEXO(\\d\\d)"_s);
    const QRegularExpressionMatch match = annexOf.match(name);
    const QString report = match.captured(1);
    const int number = match.captured(2).toInt();
    const bool management = report == "RGF"_L1;
    // The simplified statement is stored under the number that it had once.
    return {.name = name,
            .annex = u"%1 - Anexo %2"_s.arg(report).arg(management && number == 7 ? 6 : number),
            .ofKind = management && number >= 2 && number <= 4};
}

// Who prints the cash of a town chooses whether the chamber's is in it.
void allowBothPowers(NeededResult &result, const ResultOf &wanted, const ResultNotes &notes)
{
    if (wanted.entity.isEmpty() && result.name.contains("RGF_ANEXO05"_L1)) {
        NeededResult ofBoth = result;
        ofBoth.entity = consolidatedTown;
        if (notes.fits(ofBoth, wanted))
            result = ofBoth;
    }
}

// The totals of the net revenue have a column for each period, the pension system's projection is of no
// period at all.
bool isOfAnyPeriod(const QString &name)
{
    return name == "RREO_ANEXO03_TOT"_L1 || name.startsWith("RREO_ANEXO10"_L1);
}

// What an export needs of a stored result; nothing: it may be of any period and entity.
std::optional<NeededResult> needed(const QString &name, const ResultOf &wanted, const ResultNotes &notes)
{
    if (isOfAnyPeriod(name))
        return std::nullopt;
    NeededResult result = neededResult(name);
    allowBothPowers(result, wanted, notes);
    return result;
}

} // namespace

bool isFor(const ResultOf &wanted, const QString &name, const ResultNotes &notes)
{
    const std::optional<NeededResult> result = needed(name, wanted, notes);
    return !result || notes.fits(*result, wanted);
}

ExportSource::ExportSource(Load load)
    : m_load(std::move(load))
{
}

ExportSource::ExportSource(StoredDatasets &store, const ResultOf &wanted)
    : m_load([&store, wanted](const QString &name) {
        const auto [tables, notes] = loadNoted(store, {name});
        const std::optional<NeededResult> result = needed(name, wanted, notes);
        if (tables.front() && result && !notes.fits(*result, wanted))
            throw ResultRefused(notes.complaint({*result}, wanted), notes.difference(*result, wanted));
        return tables.front();
    })
{
}

const Table *ExportSource::find(const QString &name)
{
    auto known = m_tables.find(name);
    if (known == m_tables.end())
        known = m_tables.emplace(name, m_load(name)).first;
    return known->second ? &*known->second : nullptr;
}

const Table &ExportSource::require(const QString &name)
{
    if (const Table *table = find(name))
        return *table;
    const QString annex = neededResult(name).annex;
    throw ResultRefused(u"Os dados de %1 não foram encontrados.\rCalcule o %2 novamente."_s.arg(name, annex),
                        annex + u" (ainda não calculado)"_s);
}

void ExportSource::replace(const QString &name, const Table &table)
{
    m_tables.insert_or_assign(name, table);
}
