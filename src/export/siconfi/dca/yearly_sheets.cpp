/*
 * Works out which cells of the yearly workbook get an amount, without touching the workbook
 * itself. A sheet's description gives its first row, its row group and its number of columns; its
 * contents give the code in each row's title and show which cells are still blank. The amounts for
 * a code are looked up and collected as cell changes, along with counts of the rows written and
 * kept and the codes that found no row. The table of the financial position is added to the same
 * changes, from fixed rows.
 */
#include "export/siconfi/dca/yearly_sheets.h"

#include "export/siconfi/relations/codes.h"
#include "frame/routines/rounding.h"

#include <QRegularExpression>
#include <QSet>

using namespace Qt::StringLiterals;

namespace {

// Row numbers count from 1, as in the workbook. A row is closed if it is in the list or not below
// `from`, whose default is out of reach for any sheet.
struct ClosedRows
{
    QStringView annex;
    int exercise; // 0: all
    std::vector<int> rows;
    int from = std::numeric_limits<int>::max(); // and every row from this one on
};

const std::vector<ClosedRows> closedRows = {
    {u"I-AB", 2015, {293, 294, 695, 696, 702, 703}, 714},
    {u"I-AB", 2016, {291, 292, 698, 699, 705, 706}, 717},
    {u"I-G", 0, {415, 416, 696, 697}},
    {u"I-HI", 2015, {415, 416, 696, 697}},
    {u"I-HI", 2016, {438, 439, 733, 734}},
};

// "3.1.90.11.00 - Vencimentos"; the dash may be a long one.
QString codeOf(const QString &title)
{
    // The code may start with up to two capital letters and must be followed by a dash. A title
    // without such a code, like "TOTAL", gives an empty string.
    static const QRegularExpression code(u"^\\s*([A-Z]{0,2}\\d[\\d.]*)\\s*[-–]"_s);
    return code.match(title).captured(1);
}

// The column whose heading says so; nothing when there is none.
std::optional<int> columnWith(const QString &heading, const std::vector<QStringList> &contents, int firstRow)
{
    // Searches the rows above firstRow, from column B on, and returns the first match from top to
    // bottom. The index counts from 0, so 1 is column B.
    for (int row = 0; row < std::min<int>(firstRow - 1, static_cast<int>(contents.size())); ++row) {
        for (int column = 1; column < contents[row].size(); ++column) {
            if (contents[row][column].contains(heading, Qt::CaseInsensitive))
                return column;
        }
    }
    return std::nullopt;
}

// Where each amount of a row goes; nothing: the sheet has no place for it.
std::vector<std::optional<int>> columnsOf(const YearlySheet &sheet, const std::vector<QStringList> &contents)
{
    // The three entries stand for collected, FUNDEB and other deductions, in the order of the
    // amounts. Without a heading for FUNDEB column C is taken, but a missing "Outras Deduções"
    // stays empty and is reported later.
    if (sheet.group == dca::Revenue)
        return {1, columnWith(u"FUNDEB"_s, contents, sheet.firstRow).value_or(2),
                columnWith(u"Outras Deduções"_s, contents, sheet.firstRow)};
    std::vector<std::optional<int>> columns;
    for (int column = 1; column <= sheet.columns; ++column)
        columns.emplace_back(column);
    return columns;
}

} // namespace

const std::vector<YearlySheet> &yearlySheets()
{
    // The balance sheet must stay first, since balanceSheet() returns the front. The list is
    // static, so pointers to its entries stay valid and can be compared.
    static const std::vector<YearlySheet> sheets = {
        {u"I-AB", 21, dca::Assets, 1, 1, true},       {u"I-C", 21, dca::Revenue, 3, 1},
        {u"I-D", 21, dca::ExpenseByNature, 5, 5},     {u"I-E", 20, dca::ExpenseByFunction, 5, 5},
        {u"I-F", 21, dca::CarriedOverByNature, 4, 0}, {u"I-G", 20, dca::CarriedOverByFunction, 4, 0},
        {u"I-HI", 21, dca::Decreases, 1, 1, true},
    };
    return sheets;
}

const YearlySheet &balanceSheet()
{
    return yearlySheets().front();
}

// In 2016, for example, I-AB refuses rows 291 and 698 and everything from 717 on. A year without
// an entry of its own has no closed rows, except in I-G, whose entry holds for all years.
bool YearlySheet::mayWrite(int exercise, int row) const
{
    return std::ranges::none_of(closedRows, [&](const ClosedRows &closed) {
        return closed.annex == annex && (closed.exercise == 0 || closed.exercise == exercise) &&
               (row >= closed.from || std::ranges::find(closed.rows, row) != closed.rows.end());
    });
}

YearlyCells yearlyCells(const YearlySheet &sheet, int exercise, const std::vector<QStringList> &contents,
                        const CodedAmounts &amounts)
{
    const std::vector<std::optional<int>> columns = columnsOf(sheet, contents);
    const bool byFunction =
        sheet.group == dca::ExpenseByFunction || sheet.group == dca::CarriedOverByFunction;
    const QString intraBudget = RelatedAmounts::intraBudget.toString();
    YearlyCells cells;
    QSet<QString> taken;
    for (int row = sheet.firstRow; row <= static_cast<int>(contents.size()); ++row) {
        const QStringList &content = contents[row - 1];
        const QString &title = content[0];
        // The first blank title ends the sheet's list, even if more rows follow.
        if (title.trimmed().isEmpty())
            break;
        const QString value = content[1].trimmed();
        if (!sheet.mayWrite(exercise, row) || value.startsWith(u'='))
            continue;
        // The first open row of a function sheet with "Intra" in its title takes the amounts under
        // INTRA. Once that code is taken, later rows with such a title go by their own code.
        const bool forIntraBudget =
            byFunction && title.contains("Intra"_L1, Qt::CaseInsensitive) && !taken.contains(intraBudget);
        const QString code = forIntraBudget ? intraBudget : withoutZeroGroups(codeOf(title));
        // Noted before the check for an existing value, so the code of a row that is kept does not
        // count as one without a place. Closed rows and formulas were skipped above and do not
        // claim their code.
        if (!code.isEmpty())
            taken << code;
        if (!value.isEmpty()) {
            ++cells.kept;
            continue;
        }
        const CodedAmounts::Amounts sums = amounts.within(code);
        const bool subtracted = title.contains("(-)"_L1);
        for (int i = 0; i < static_cast<int>(columns.size()); ++i) {
            // Column B decides whether the row is filled at all; the other columns are still
            // checked one by one, so a value or formula there stays.
            if (!columns[i] || !content.value(*columns[i]).trimmed().isEmpty())
                continue;
            // Subtracting from 0 turns 150 into -150 but leaves 0 as a plain zero, where a unary
            // minus would give -0. Amounts from signedColumns on keep their sign.
            const double amount = subtracted && i < sheet.signedColumns ? 0 - sums[i] : sums[i];
            cells.changes.write(static_cast<char>('A' + *columns[i]), row, amount);
        }
        ++cells.written;
    }
    cells.withoutPlace = amounts.outside(taken);
    // Just the revenue sheet can have an empty last entry. Its third amount then has no column,
    // and a total other than zero is reported.
    if (!columns.back() && amounts.total()[columns.size() - 1] != 0)
        cells.withoutPlace << u"outras deduções"_s;
    return cells;
}

void writePosition(YearlyCells &cells, int exercise, const std::vector<QStringList> &contents,
                   const FinancialPosition &position)
{
    // The table takes four rows and a result: 697 to 701 in 2015, 700 to 704 otherwise. A sheet
    // that ends before the fifth row gets none of it.
    const int first = exercise == 2015 ? 697 : 700;
    if (first + 4 > static_cast<int>(contents.size()))
        return;
    double amounts[] = {position.financialAssets, position.permanentAssets, position.financialLiabilities,
                        position.permanentLiabilities};
    // Takes the amount by reference, so that a number already typed in the sheet replaces the
    // computed one and goes into the result below. A formula stays, and the computed amount is
    // used.
    const auto put = [&](int row, double &amount) {
        const QString value = contents[row - 1][1].trimmed();
        if (value.isEmpty())
            cells.changes.write('B', row, amount);
        else if (!value.startsWith(u'='))
            amount = value.toDouble(); // typed there
    };
    for (int i = 0; i < static_cast<int>(std::size(amounts)); ++i)
        put(first + i, amounts[i]);
    if (exercise == 2015) { // later workbooks add it up themselves
        // Assets of 500 and 300 less liabilities of 200 and 100 give 500, written to B701 if that
        // cell is blank.
        double result = ArredondaValor(amounts[0] + amounts[1] - (amounts[2] + amounts[3]), 2);
        put(first + 4, result);
    }
}
