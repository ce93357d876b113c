/*
 * Fills the sheets of the yearly workbook from amounts that were computed beforehand. Construction
 * checks the year, reads the sheets one after the other and keeps their changes in memory, with
 * remarks on what could not be filled. Writing is a separate call that selects each prepared sheet
 * again and applies its changes. A wrong year or a failure while reading thus comes before any
 * cell is changed.
 */
#include "export/siconfi/dca/yearly_workbook.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// Columns A to H are read, so a heading beyond H is not found.
constexpr int readColumns = 8; // no sheet has amounts further to the right

// Ten codes give the first eight and "e mais 2"; eight or fewer are listed in full.
QString someOf(const QStringList &codes)
{
    constexpr int shown = 8;
    const QString first = codes.first(std::min<qsizetype>(shown, codes.size())).join(u", "_s);
    return codes.size() > shown ? u"%1 e mais %2"_s.arg(first).arg(codes.size() - shown) : first;
}

// The rows of a sheet differ from year to year, so amounts of another one would come into wrong cells. A
// workbook that names no year is taken as it is.
void requireYear(Workbook &workbook, int exercise)
{
    constexpr int headRows = 19;
    static const QRegularExpression year(u"^\\s*Exercício:?\\s*(\\d{4})\\b"_s,
                                         QRegularExpression::CaseInsensitiveOption);
    // Looks in column A of the selected sheet, so the caller has to select one first.
    for (const QStringList &row : workbook.contents(u"A1"_s, headRows, 1)) {
        const QString found = year.match(row.first()).captured(1);
        if (!found.isEmpty() && found.toInt() != exercise)
            throw Error(u"A planilha é do exercício de %1, e o balanço é de %2. Escolha a planilha de %2."_s
                            .arg(found)
                            .arg(exercise));
    }
}

} // namespace

bool YearlyWorkbook::takesChart(int exercise, bool followsChart)
{
    return followsChart && (exercise == 2015 || exercise == 2016);
}

YearlyWorkbook::YearlyWorkbook(std::unique_ptr<Workbook> workbook, const Input &input, Progress &progress,
                               const Tell &tell)
    : m_workbook(std::move(workbook))
{
    // Both checks that follow read from this sheet. The mark in A3 must be known before the first
    // prepare, which skips the sheets of the national chart because of it.
    m_workbook->select(balanceSheet().name());
    m_qdcc = m_workbook->text(u"A3"_s).contains("(QDCC)"_L1);
    requireYear(*m_workbook, input.exercise);
    progress.start(static_cast<int>(yearlySheets().size()));
    for (const YearlySheet &sheet : yearlySheets()) {
        tell(u"Lendo "_s + sheet.name());
        prepare(sheet, input);
        progress.step();
    }
}

void YearlyWorkbook::prepare(const YearlySheet &sheet, const Input &input)
{
    const auto remark = [&](const QString &reason) {
        m_remarks << u"[Anexo %1] %2"_s.arg(sheet.annex, reason);
    };
    // A QDCC workbook counts as one without the chart, whatever the town itself uses.
    if (sheet.followsChart && !takesChart(input.exercise, input.followsChart && !m_qdcc)) {
        if (m_qdcc)
            return; // what is said of such a workbook names them
        if (!input.followsChart)
            remark(u"não foi preenchida: a entidade não usa o plano PCASP"_s);
        else
            remark(u"não foi preenchida: só há modelo para os exercícios de 2015 e 2016"_s);
        return;
    }

    m_workbook->select(sheet.name());
    const int rows = m_workbook->usedRows();
    const std::vector<QStringList> contents = m_workbook->contents(u"A1"_s, rows, readColumns);
    // A group without amounts gets an empty set, so the sheet is still gone through and its kept
    // rows are still reported.
    const auto amounts = input.amounts.groups.find(sheet.group);
    YearlyCells cells = yearlyCells(sheet, input.exercise, contents,
                                    amounts == input.amounts.groups.end() ? CodedAmounts() : amounts->second);
    // Compares addresses, which works because both come from the one static list.
    if (&sheet == &balanceSheet())
        writePosition(cells, input.exercise, contents, input.position);
    if (cells.kept > 0)
        remark(cells.written == 0
                   ? u"não foi preenchida: já tinha valores"_s
                   : u"já tinha valores em %1 linhas, que ficaram como estavam"_s.arg(cells.kept));
    if (!cells.withoutPlace.isEmpty())
        remark(u"não tem linha em branco para "_s + someOf(cells.withoutPlace));
    // The pointer refers to that static list and stays valid until write. The row count is kept
    // for the progress of writing.
    m_sheets.push_back({&sheet, std::move(cells.changes), rows});
}

void YearlyWorkbook::write(const Tell &tell, const AtRow &atRow)
{
    for (const Sheet &sheet : m_sheets) {
        tell(u"Exportando "_s + sheet.sheet->name());
        m_workbook->select(sheet.sheet->name());
        sheet.changes.applyTo(*m_workbook, [&](int row) { atRow(row, sheet.rows); });
        // Reports the sheet as complete even if its last change was further up or it had none.
        atRow(sheet.rows, sheet.rows);
    }
}

void YearlyWorkbook::show()
{
    m_workbook->select(balanceSheet().name());
    m_workbook->show();
}
