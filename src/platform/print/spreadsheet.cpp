/*
 * Writes a report as an .xlsx workbook, with a new sheet at each later section that starts a new
 * page. writeSheets names the sheets and gives each a SheetWriter, which first fixes the column
 * widths for all its sections and then writes downwards, m_row being the next free row. Row
 * heights are worked out from those widths, hence that order. The workbook is built in a temporary
 * folder, and its finished bytes are then passed to writeFile.
 */
#include "platform/print/spreadsheet.h"

#include "platform/base/errors.h"
#include "platform/files/text_file.h"
#include "platform/print/sheet_formats.h"
#include "platform/print/table_fit.h"
#include "platform/print/typeface.h"

#include <QFile>
#include <QTemporaryDir>

#include <functional>
#include <numeric>
#include <set>
#include <span>

using namespace Qt::StringLiterals;

namespace {

// A sheet may be as broad as it needs to be: the type does not shrink here, and few names wrap.
std::vector<double> sheetWidths(const Section &section, double pageWidth)
{
    constexpr double broadest = 260; // the first column stays in view beside the others
    constexpr double besideText = 14;
    const TableFit fit = fitTable(section, pageWidth);
    std::vector<double> widths = fit.widths;
    // Takes the widths back from the type size that fitTable settled on to the section's own. If
    // the type went from 8 to 6 points, a column of 60 becomes 80.
    for (double &width : widths)
        width *= section.points / fit.points;
    widths.front() = std::min(widths.front(), broadest);
    // Columns grow to hold a cell's text on one line, up to the limit: text of 120 asks for 134,
    // text of 300 for no more than 260. A width already above the limit stays. Rows of a single
    // cell are left out because writeRow spreads their text over the whole table.
    for (const Row &row : section.rows) {
        for (size_t i = 0; i < std::min(row.cells.size(), widths.size()) && row.cells.size() > 1; ++i) {
            const double text = typeface::width(row.cells[i].text, CellLook().points, row.bold) + besideText;
            widths[i] = std::max(widths[i], std::min(text, broadest));
        }
    }
    return widths;
}

// Writes one section under the other on a sheet.
class SheetWriter
{
public:
    SheetWriter(lxw_worksheet *sheet, SheetFormats &formats, std::span<const Section> sections, Paper paper)
        : m_sheet(sheet)
        , m_formats(formats)
    {
        setUpPage(paper);
        setWidths(sections, paper);
    }

    void write(const Section &section)
    {
        write(section.heading);
        if (!section.columns.empty())
            writeTable(section);
        write(section.closing);
        write(section.signatures);
    }

    // The first column stays in view, and so do the heads of a table that has the sheet for itself.
    void freeze(bool withHeads) { worksheet_freeze_panes(m_sheet, withHeads ? m_firstRow : 0, 1); }

    void write(const std::vector<Paragraph> &paragraphs)
    {
        for (const Paragraph &paragraph : paragraphs) {
            const CellLook look{.align = paragraph.align, .bold = paragraph.bold, .points = paragraph.points};
            int last = int(m_widths.size()) - 1;
            // The right-hand text takes the last column and the main text spans the others: with 5
            // columns, column 4 and columns 0 to 3.
            if (!paragraph.right.isEmpty() && last > 0) {
                CellLook right = look;
                right.align = Align::Right;
                merge(m_row, last, m_row, last, paragraph.right, right);
                --last;
            }
            merge(m_row, 0, m_row, last, paragraph.text, look);
            setHeight(linesOf(paragraph.text, 0, last, look), paragraph.points);
            ++m_row;
        }
    }

private:
    void setUpPage(Paper paper)
    {
        worksheet_set_paper(m_sheet, paper == Paper::Letter ? 1 : 9);
        if (paper == Paper::A4Landscape)
            worksheet_set_landscape(m_sheet);
        // One page wide and as many high as it takes.
        worksheet_fit_to_pages(m_sheet, 1, 0);
    }

    // Tables that stand one under the other share their columns.
    void setWidths(std::span<const Section> sections, Paper paper)
    {
        constexpr double pointsOfLetter = 5.25; // of the workbook's own type, which column widths count in
        const double width = paper == Paper::A4Landscape ? 900 : 640;
        for (const Section &section : sections) {
            if (section.columns.empty())
                continue;
            const std::vector<double> needed = sheetWidths(section, width);
            // Each column takes the widest need among the tables: 100, 50 and 80, 70, 40 give 100,
            // 70, 40.
            m_widths.resize(std::max(m_widths.size(), needed.size()));
            for (size_t i = 0; i < needed.size(); ++i)
                m_widths[i] = std::max(m_widths[i], needed[i]);
        }
        // A sheet without tables gets one broad column, so m_widths is not empty after this.
        if (m_widths.empty())
            m_widths = {width};
        // The library counts column widths in characters: 105 points make 20.
        for (size_t i = 0; i < m_widths.size(); ++i)
            worksheet_set_column(m_sheet, lxw_col_t(i), lxw_col_t(i), m_widths[i] / pointsOfLetter, nullptr);
    }

    // Spreadsheet programs do not give merged cells the height that their text needs, and some give it to
    // none.
    qsizetype linesOf(const QString &text, int left, int right, const CellLook &look) const
    {
        constexpr double besideText = 6;
        constexpr double widthOfOtherColumns = 48;
        // Starts below zero to take off the cell's inner space once: columns of 100 and 70 leave
        // 164 points for the text.
        double width = -besideText;
        for (int i = left; i <= right; ++i)
            width += i < int(m_widths.size()) ? m_widths[i] : widthOfOtherColumns;
        return typeface::wrap(text, width, look.points, look.bold).size();
    }

    // Two lines of 8 points give 2 * 8 * 1.3 + 1 = 21.8.
    static double heightOf(qsizetype lines, double points) { return double(lines) * points * 1.3 + 1; }

    void setHeight(qsizetype lines, double points)
    {
        worksheet_set_row(m_sheet, lxw_row_t(m_row), heightOf(lines, points), nullptr);
    }

    void merge(int top, int left, int bottom, int right, const QString &text, const CellLook &look)
    {
        const QByteArray bytes = text.toUtf8();
        // The library refuses to merge a range of one cell, so that case is a plain write.
        if (top == bottom && left == right)
            worksheet_write_string(m_sheet, lxw_row_t(top), lxw_col_t(left), bytes, m_formats.of(look));
        else
            worksheet_merge_range(m_sheet, lxw_row_t(top), lxw_col_t(left), lxw_row_t(bottom),
                                  lxw_col_t(right), bytes, m_formats.of(look));
    }

    // m_row stays at the table's first row until all heads are placed, because their levels count
    // from there.
    void writeTable(const Section &section)
    {
        constexpr double least = 16;
        const CellLook look{.align = Align::Center, .bold = true, .framed = true, .grey = 9};
        std::vector<HeadCell> heads = headCells(section.columns);
        // Heads of fewer levels come first and settle their rows; a taller head then adds only
        // what its rows lack. One of four lines over two levels needs 4 * 8 * 1.3 + 1 + 4 = 46.6;
        // if the upper row has 16, the lower one must reach 30.6.
        std::ranges::stable_sort(heads, {}, &HeadCell::levels);
        std::vector<double> heights; // a head over several levels takes from its lowest what it still needs
        for (const HeadCell &head : heads) {
            const int bottom = head.level + head.levels - 1;
            const int right = head.firstColumn + head.columns - 1;
            merge(m_row + head.level, head.firstColumn, m_row + bottom, right, head.column->head, look);
            heights.resize(std::max(heights.size(), size_t(bottom) + 1), least);
            const double text =
                heightOf(linesOf(head.column->head, head.firstColumn, right, look), look.points) + 4;
            const double room = std::accumulate(heights.begin() + head.level, heights.begin() + bottom, 0.0);
            heights[bottom] = std::max(heights[bottom], text - room);
        }
        for (const double height : heights)
            worksheet_set_row(m_sheet, lxw_row_t(m_row++), height, nullptr);
        // freeze reads this, so it has to run after the sections are written.
        m_firstRow = lxw_row_t(m_row);
        const std::vector<const Column *> columns = leafColumns(section.columns);
        for (const Row &row : section.rows)
            writeRow(row, columns);
    }

    void writeRow(const Row &row, const std::vector<const Column *> &columns)
    {
        const int cells = int(std::min(row.cells.size(), columns.size()));
        qsizetype lines = 1;
        for (int i = 0; i < cells; ++i) {
            const Cell &cell = row.cells[i];
            CellLook look{
                .align = columns[i]->align, .bold = row.bold, .framed = true, .grey = row.shaded ? 5 : 0};
            if (cell.number) {
                // The decimals follow the text shown: a fraction of three characters, one of them
                // taken off for the separator, gives 2, and an empty one gives 0 through the max.
                look.decimals = std::max(0, int(fractionOf(cell.text).size()) - 1);
                worksheet_write_number(m_sheet, lxw_row_t(m_row), lxw_col_t(i), *cell.number,
                                       m_formats.of(look));
            } else {
                // A lone text cell spans the whole table, and its lines are counted over that full
                // width.
                const int last = cells == 1 ? int(columns.size()) - 1 : i;
                merge(m_row, i, m_row, last, cell.text, look);
                lines = std::max(lines, linesOf(cell.text, i, last, look));
            }
        }
        setHeight(lines, CellLook().points);
        ++m_row;
    }

    void write(const std::vector<Signature> &signatures)
    {
        for (const Signature &signature : signatures) {
            QStringList texts{signature.name, signature.role, signature.document};
            // Empty parts go, so no separator is left without text beside it.
            texts.removeAll(QString());
            if (!texts.isEmpty())
                write(std::vector<Paragraph>{{texts.join(u" - "_s)}});
        }
    }

    lxw_worksheet *m_sheet;
    SheetFormats &m_formats;
    std::vector<double> m_widths;
    int m_row = 0;
    lxw_row_t m_firstRow = 0; // of the last table, under its heads
};

// What a sheet may be called: 31 characters without some signs, no name twice.
QByteArray sheetName(const Report &report, const Section &section, std::set<QString> &taken)
{
    constexpr qsizetype longest = 31;
    // The name comes from the head of the first leaf column, or from the report's title when there
    // are no columns.
    const std::vector<const Column *> columns = leafColumns(section.columns);
    QString name = columns.empty() ? report.title : columns.front()->head;
    for (QChar &character : name) {
        if (u"[]:*?/\\'\r\n"_s.contains(character))
            character = u' ';
    }
    name = name.simplified().left(longest);
    if (name.isEmpty())
        name = u"Relatório"_s;
    QString unique = name;
    // Excel takes names that differ only in case for the same, hence the lower case. The number
    // has to fit within the limit: a repeated name of 31 characters keeps 29 and gets " 2".
    for (int number = 2; taken.contains(unique.toLower()); ++number) {
        const QString suffix = u" %1"_s.arg(number);
        unique = name.left(longest - suffix.size()) + suffix;
    }
    taken.insert(unique.toLower());
    return unique.toUtf8();
}

void writeSheets(lxw_workbook *workbook, const Report &report)
{
    SheetFormats formats(workbook);
    std::set<QString> names;
    const auto end = report.sections.end();
    for (auto first = report.sections.begin(); first != end;) {
        // The search begins after first, so a sheet holds at least one section and the loop always
        // advances. Sections A, B, C, D with newPage on C give one sheet with A and B and one with
        // C and D.
        const auto next = std::find_if(first + 1, end, std::mem_fn(&Section::newPage));
        lxw_worksheet *sheet = workbook_add_worksheet(workbook, sheetName(report, *first, names));
        SheetWriter writer(sheet, formats, {first, next}, report.paper);
        std::for_each(first, next, [&writer](const Section &section) { writer.write(section); });
        // The sheet gets one footer, the first section's, under everything else.
        writer.write(first->footer);
        if (!first->columns.empty())
            writer.freeze(next == first + 1);
        first = next;
    }
}

} // namespace

void writeSpreadsheet(const Report &report, const QString &fileName)
{
    // The folder is removed on every way out, after file has been closed, as locals are destroyed
    // in reverse order.
    const QTemporaryDir folder;
    const QString draft = folder.filePath(u"relatorio.xlsx"_s);
    lxw_workbook *workbook = folder.isValid() ? workbook_new(QFile::encodeName(draft)) : nullptr;
    if (!workbook)
        throw Error(u"Não foi possível criar a planilha: %1"_s.arg(folder.errorString()));
    writeSheets(workbook, report);
    // Writes the draft and frees the workbook, also when it fails, so workbook must not be used
    // after this.
    const lxw_error failure = workbook_close(workbook);
    QFile file(draft);
    if (failure != LXW_NO_ERROR || !file.open(QIODevice::ReadOnly))
        throw Error(
            u"Não foi possível gravar a planilha: %1"_s.arg(QString::fromUtf8(lxw_strerror(failure))));
    writeFile(fileName, file.readAll());
}
