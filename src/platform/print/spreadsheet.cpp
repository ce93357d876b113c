#include "platform/print/spreadsheet.h"

#include "platform/base/errors.h"
#include "platform/print/sheet_formats.h"
#include "platform/print/table_fit.h"
#include "platform/print/whole_file.h"

#include <QFile>
#include <QTemporaryDir>

#include <numeric>
#include <set>

using namespace Qt::StringLiterals;

namespace {

// Writes one section under the other on a sheet.
class SheetWriter
{
public:
    SheetWriter(lxw_worksheet *sheet, SheetFormats &formats, const Section &first, Paper paper)
        : m_sheet(sheet)
        , m_formats(formats)
        , m_columns(std::max<int>(1, int(leafColumns(first.columns).size())))
    {
        setUpPage(paper);
        setWidths(first, paper);
    }

    void write(const Section &section)
    {
        write(section.heading);
        if (!section.columns.empty())
            writeTable(section);
        write(section.closing);
        write(section.signatures);
    }

    void write(const std::vector<Paragraph> &paragraphs)
    {
        for (const Paragraph &paragraph : paragraphs) {
            const CellLook look{.align = paragraph.align, .bold = paragraph.bold, .points = paragraph.points};
            QString text = paragraph.text;
            if (!paragraph.right.isEmpty())
                text += u"    "_s + paragraph.right;
            merge(m_row, 0, m_row, m_columns - 1, text, look);
            const qsizetype lines = 1 + text.count(u'\n') + text.size() / lettersInRow;
            worksheet_set_row(m_sheet, lxw_row_t(m_row), double(lines) * paragraph.points * 1.4, nullptr);
            ++m_row;
        }
    }

private:
    static constexpr qsizetype lettersInRow = 150;

    void setUpPage(Paper paper)
    {
        worksheet_set_paper(m_sheet, paper == Paper::Letter ? 1 : 9);
        if (paper == Paper::A4Landscape)
            worksheet_set_landscape(m_sheet);
        worksheet_fit_to_pages(m_sheet, 1, 0);
    }

    void setWidths(const Section &section, Paper paper)
    {
        constexpr double pointsOfLetter = 4.6;
        const double width = paper == Paper::A4Landscape ? 800 : 560;
        const std::vector<double> widths =
            section.columns.empty() ? std::vector<double>{width} : fitTable(section, width).widths;
        for (size_t i = 0; i < widths.size(); ++i)
            worksheet_set_column(m_sheet, lxw_col_t(i), lxw_col_t(i), widths[i] / pointsOfLetter, nullptr);
    }

    void merge(int top, int left, int bottom, int right, const QString &text, const CellLook &look)
    {
        const QByteArray bytes = text.toUtf8();
        if (top == bottom && left == right)
            worksheet_write_string(m_sheet, lxw_row_t(top), lxw_col_t(left), bytes, m_formats.of(look));
        else
            worksheet_merge_range(m_sheet, lxw_row_t(top), lxw_col_t(left), lxw_row_t(bottom),
                                  lxw_col_t(right), bytes, m_formats.of(look));
    }

    void writeTable(const Section &section)
    {
        int levels = 0;
        for (const HeadCell &head : headCells(section.columns)) {
            const int last = head.level + head.levels - 1;
            merge(m_row + head.level, head.firstColumn, m_row + last, head.firstColumn + head.columns - 1,
                  head.column->head, {.align = Align::Center, .bold = true, .framed = true, .grey = 9});
            levels = std::max(levels, last + 1);
        }
        // Merged cells do not grow with their text.
        for (int level = 0; level < levels; ++level)
            worksheet_set_row(m_sheet, lxw_row_t(m_row + level), level + 1 == levels ? 48 : 18, nullptr);
        m_row += levels;
        const std::vector<const Column *> columns = leafColumns(section.columns);
        for (const Row &row : section.rows)
            writeRow(row, columns);
    }

    void writeRow(const Row &row, const std::vector<const Column *> &columns)
    {
        const int cells = int(std::min(row.cells.size(), columns.size()));
        for (int i = 0; i < cells; ++i) {
            const Cell &cell = row.cells[i];
            CellLook look{
                .align = columns[i]->align, .bold = row.bold, .framed = true, .grey = row.shaded ? 5 : 0};
            if (cell.number) {
                look.decimals = std::max(0, int(fractionOf(cell.text).size()) - 1);
                worksheet_write_number(m_sheet, lxw_row_t(m_row), lxw_col_t(i), *cell.number,
                                       m_formats.of(look));
            } else {
                const int last = cells == 1 ? int(columns.size()) - 1 : i;
                merge(m_row, i, m_row, last, cell.text, look);
            }
        }
        ++m_row;
    }

    void write(const std::vector<Signature> &signatures)
    {
        for (const Signature &signature : signatures) {
            QStringList texts{signature.name, signature.role, signature.document};
            texts.removeAll(QString());
            if (!texts.isEmpty())
                write(std::vector<Paragraph>{{texts.join(u" - "_s)}});
        }
    }

    lxw_worksheet *m_sheet;
    SheetFormats &m_formats;
    int m_columns;
    int m_row = 0;
};

// What a sheet may be called: 31 characters without some signs, no name twice.
QByteArray sheetName(const Report &report, const Section &section, std::set<QString> &taken)
{
    constexpr qsizetype longest = 31;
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
    for (size_t first = 0; first < report.sections.size();) {
        const Section &leader = report.sections[first];
        lxw_worksheet *sheet = workbook_add_worksheet(workbook, sheetName(report, leader, names));
        SheetWriter writer(sheet, formats, leader, report.paper);
        size_t next = first;
        do
            writer.write(report.sections[next++]);
        while (next < report.sections.size() && !report.sections[next].newPage);
        writer.write(leader.footer);
        first = next;
    }
}

} // namespace

void writeSpreadsheet(const Report &report, const QString &fileName)
{
    const QTemporaryDir folder;
    const QString draft = folder.filePath(u"relatorio.xlsx"_s);
    lxw_workbook *workbook = folder.isValid() ? workbook_new(QFile::encodeName(draft)) : nullptr;
    if (!workbook)
        throw Error(u"Não foi possível criar a planilha: %1"_s.arg(folder.errorString()));
    writeSheets(workbook, report);
    const lxw_error failure = workbook_close(workbook);
    QFile file(draft);
    if (failure != LXW_NO_ERROR || !file.open(QIODevice::ReadOnly))
        throw Error(
            u"Não foi possível gravar a planilha: %1"_s.arg(QString::fromUtf8(lxw_strerror(failure))));
    writeWholeFile(fileName, file.readAll());
}
