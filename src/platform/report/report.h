#pragma once

#include <QMarginsF>
#include <QString>

#include <optional>
#include <vector>

// What a report says, without a word on where it stands on the paper. The preview, the printer, the PDF file
// and the spreadsheet are all made from it.

enum class Align { Left, Center, Right };

struct Paragraph
{
    QString text; // may hold line breaks; long lines wrap
    Align align = Align::Left;
    bool bold = false;
    double points = 8;
    QString right = {}; // stands at the right end of the first line, as the unit beside the legal basis does
    double above = 0;   // points kept free over it
};

// A column of a table, or a head over several: whoever has parts is a merged head and no column itself.
struct Column
{
    QString head;     // may hold line breaks; long lines wrap
    double width = 1; // share of the page; a head over others is as wide as they are
    Align align = Align::Right;
    std::vector<Column> parts = {};
};

struct Cell
{
    QString text;                      // leading blanks indent it
    std::optional<double> number = {}; // what a spreadsheet gets in place of the text
    bool commaInLine = true; // false: ends at the column's edge, as a share among whole amounts does
};

// The number as the reports print it ("-1.234,50"); halves are rounded away from zero.
Cell amountCell(double value, int decimals = 2);

struct Row
{
    std::vector<Cell> cells; // one for each column; a single one goes over the whole table
    bool bold = false;
    // Rows of one group that follow each other stay on one page unless they need much of it, and a line
    // closes the group.
    int group = 0;
    bool newPage = false;
    bool shaded = false;
};

struct Signature
{
    QString name;
    QString role;
    QString document;
};

// A part with a heading, columns and footer of its own, repeated on each of its pages.
struct Section
{
    std::vector<Paragraph> heading;
    QByteArray logo = {};        // a picture file, shown on paper to the left of the heading
    std::vector<Column> columns; // without them the section is its paragraphs alone
    std::vector<Row> rows;
    std::vector<Paragraph> closing; // once, after the last row
    std::vector<Signature> signatures;
    std::vector<Paragraph> footer;
    // A section that begins no page goes on under the one before it, between that one's heading and footer;
    // its own heading stands over its columns.
    bool newPage = true;
    double points = 8; // of the table's texts, which shrink where the widest amounts ask for it
};

enum class Paper { A4Portrait, A4Landscape, Letter };

struct Report
{
    QString title;
    QString fileName = {}; // proposed for a saved file, without ending; empty: the title
    Paper paper = Paper::A4Portrait;
    QMarginsF margins = {6.35, 6.35, 6.35, 6.35}; // millimetres; 5 at least are kept
    std::vector<Section> sections;
};
