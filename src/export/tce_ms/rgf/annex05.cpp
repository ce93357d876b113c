/*
 * Sorts the stored cash rows into money of the pension fund, free money and linked money, and adds
 * up the rows that belong to each line of RGF annex V. Cash joins the rows with the year's
 * catalogue when it is made, rowsOf() picks the rows of a line, and values() sums their columns.
 * Chambers have a layout of one filled line. unpaidAtYearsEnd() takes two totals from the same
 * rows.
 */
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"

using namespace Qt::StringLiterals;

namespace {

// The lines that are sums; all others are of one destination of money each.
struct SumLines
{
    QStringView linked;
    QStringView freeOfExecutive;
    QStringView freeOfChamber;
    QStringView free;
    QStringView total;
    QStringView pensionFund;
};
constexpr SumLines until2015{u"22", u"23", u"24", u"25", u"26", u"27"};
constexpr SumLines since2016{u"1", u"30", u"31", u"29", u"32", u"33"};

// The totals come in this order, and unpaidAtYearsEnd() finds its two by a name's position here.
constexpr QStringView columns =
    u"CAIXA SALDO_ANT_FINAL_PR INSC_PR SALDO_ANT_FINAL_NP DEPOSITOS DISPONIBILIDADE "
    "INSC_NP ANULADO";

using Rows = std::vector<int>;

// The annex's rows with the court's view of them, which the catalogue of destinations has: the line of each,
// blank or "1" for money that may be spent on anything.
class Cash
{
public:
    // Keeps a reference to rows, so that table must outlive this object. If the catalogue repeats
    // a pair of group and code, its last row counts.
    Cash(const Table &rows, Connection &year)
        : m_rows(rows)
    {
        const Table links = year.query(u"SELECT VINGRUPO, VINCODIGO, VINCODIGO_TCE FROM VINCODIGO"_s);
        for (const int link : links.rows())
            m_lines[keyOf(links, link)] = links.text(link, u"VINCODIGO_TCE").trimmed();
    }

    Rows where(const std::function<bool(int)> &counts) const
    {
        Rows rows = m_rows.rows();
        std::erase_if(rows, [&counts](int row) { return !counts(row); });
        return rows;
    }

    bool isOfPensionFund(int row) const
    {
        const QString kind = m_rows.text(row, u"VINCULADO");
        return kind == "C"_L1 || kind == "D"_L1;
    }

    bool isFree(int row) const
    {
        // Has to come first: a row of the pension fund is not free, even if the catalogue has it
        // blank or as 1.
        if (isOfPensionFund(row))
            return false;
        const auto line = m_lines.find(keyOf(m_rows, row));
        if (line == m_lines.end()) // the annex's own view
            return m_rows.text(row, u"VINCULADO") == "B"_L1;
        return line->second.isEmpty() || line->second == "1"_L1;
    }

    // What the other two kinds leave over, so a row is of exactly one kind.
    bool isLinked(int row) const { return !isOfPensionFund(row) && !isFree(row); }

    bool isOfLine(int row, const QString &line) const
    {
        // A linked row that the catalogue lacks is part of the sum of linked money, but of no
        // single destination.
        const auto found = m_lines.find(keyOf(m_rows, row));
        return isLinked(row) && found != m_lines.end() && found->second == line;
    }

    bool isOfPower(int row, QStringView power) const { return m_rows.text(row, u"PODER") == power; }

    QStringList values(const Rows &rows) const { return lrfTotals(m_rows, rows, columns); }

private:
    // Trimmed for both tables, as a padded code would not match the same code without blanks.
    static std::pair<QString, QString> keyOf(const Table &table, int row)
    {
        return {table.text(row, u"VINGRUPO").trimmed(), table.text(row, u"VINCODIGO").trimmed()};
    }

    const Table &m_rows;
    std::map<std::pair<QString, QString>, QString> m_lines;
};

// The sums are tested before the single destinations. A row can count in several lines: free money
// of the executive is in 23, 25 and 26 of the layout until 2015.
Rows rowsOf(const Cash &cash, const SumLines &sums, const QString &line)
{
    if (line == sums.linked)
        return cash.where([&](int row) { return cash.isLinked(row); });
    if (line == sums.freeOfExecutive)
        return cash.where([&](int row) { return cash.isFree(row) && cash.isOfPower(row, u"E"); });
    if (line == sums.freeOfChamber)
        return cash.where([&](int row) { return cash.isFree(row) && cash.isOfPower(row, u"L"); });
    if (line == sums.free)
        return cash.where([&](int row) { return cash.isFree(row); });
    if (line == sums.total)
        return cash.where([&](int row) { return !cash.isOfPensionFund(row); });
    if (line == sums.pensionFund)
        return cash.where([&](int row) { return cash.isOfPensionFund(row); });
    return cash.where([&](int row) { return cash.isOfLine(row, line); });
}

// The number from until2015 merely selects the case in rowsOf(); it holds for later years, too.
QStringList chambersCash(const Cash &cash)
{
    return cash.values(rowsOf(cash, until2015, until2015.freeOfChamber.toString()));
}

} // namespace

// Gives INSC_NP first, then DISPONIBILIDADE. A chamber counts its free money alone, other entities
// linked money as well.
QStringList unpaidAtYearsEnd(LrfRun &run)
{
    const Cash cash(run.source.require(u"RGF_ANEXO05_SIGAP"_s), *run.year);
    const QStringList values =
        run.TipoENT == "CAM"_L1 ? chambersCash(cash) : cash.values(cash.where([&](int row) {
            return !cash.isOfPensionFund(row) && !cash.isOfPower(row, u"L");
        }));
    const QList<QStringView> places = columns.split(u' ');
    return {values[places.indexOf(u"INSC_NP")], values[places.indexOf(u"DISPONIBILIDADE")]};
}

std::vector<LrfAnnex> GeraAnexoRGF5(LrfRun &run)
{
    if (!run.closesYear()) // the annex is of the whole year
        return {};
    const Cash cash(run.source.require(u"RGF_ANEXO05_SIGAP"_s), *run.year);
    if (run.TipoENT == "CAM"_L1) {
        return filled(run, u"ID_ANX5_RGF_L_2015"_s, [&](const QString & /*group*/, const QString &line) {
            return line == "1"_L1 ? chambersCash(cash) : QStringList();
        });
    }
    // Compared as text, which puts years of four digits in the right order.
    const bool isOld = run.MEXER < "2016"_L1;
    const SumLines &sums = isOld ? until2015 : since2016;
    return filled(run, isOld ? u"ID_ANX5_RGF_2015"_s : u"ID_ANX5_RGF_2016"_s,
                  [&](const QString & /*group*/, const QString &line) {
                      return cash.values(rowsOf(cash, sums, line));
                  });
}
