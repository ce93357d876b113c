#pragma once

#include <QString>

#include <span>
#include <vector>

inline constexpr QStringView notExported = u"0000000000000000";

enum class Layout { Any, Summary, Detailed };

constexpr Layout layoutOf(bool detailed)
{
    return detailed ? Layout::Detailed : Layout::Summary;
}

// For which entities and layouts an entry of a line table holds.
struct Validity
{
    QStringView state = {}; // empty: every state
    QStringView exceptState = {};
    Layout layout = Layout::Any;

    bool holds(const QString &UF, Layout chosen) const;
};

// An entry of the table that prescribes an annex's lines, in the order in which they are built.
//
// An entry with a formula is the total of the line with its number: it stands below that line and below
// everything that it adds, and is worked out there, so that later totals can add it in turn.
struct ReportLine
{
    int number = 0; // formulas and exports refer to it
    int group = 0;
    QStringView title = {};
    QStringView code = {}; // the classification that is shown and exported
    // The accounts that the line sums, an SQL condition on the columns of their table; empty for a title.
    QStringView condition = {};
    int tceMa = 0;                   // row of the court's workbook in Maranhão; 0: not exported
    QStringView sigap = notExported; // code at the court of Rondônia
    QStringView exportCode = {};     // of the publisher's text file; empty: not in it
    int tceMs = 0; // line of the court's transparency file in Mato Grosso do Sul; 0: not exported
    int tceRn = 0; // number in the layout of Rio Grande do Norte; 0: none
    Validity valid = {};
    QStringView formula = {};
    int tceRr = 0; // number in the layout of Roraima; 0: none
};

constexpr ReportLine total(int number, QStringView formula, Validity valid = {})
{
    return {.number = number, .valid = valid, .formula = formula};
}

// A line that the courts and the publisher know by codes of their own.
constexpr ReportLine exportedLine(int number, int group, QStringView title, QStringView condition, int tceMa,
                                  QStringView exportCode, QStringView sigap)
{
    return {.number = number,
            .group = group,
            .title = title,
            .condition = condition,
            .tceMa = tceMa,
            .sigap = sigap,
            .exportCode = exportCode};
}

std::vector<ReportLine> validLines(std::span<const ReportLine> lines, const QString &UF, Layout layout);

// The title of the line with that number, which a table stores as far as its column has room.
QString wholeTitle(int number, const QString &stored, std::span<const ReportLine> lines);
