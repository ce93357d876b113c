#pragma once

#include "platform/base/whole_number.h"

#include <QStringList>

#include <span>
#include <variant>

// Nothing, a text, or the names of the key columns. An empty text is an answer, too.
using ColumnAnswer = std::variant<std::monostate, QString, QStringList>;

struct Years
{
    int first = 0;
    int last = 9999;

    constexpr bool areAll() const { return first == 0 && last == 9999; }
    constexpr bool contain(int year) const { return first <= year && year <= last; }
};

inline constexpr Years always;
constexpr Years upTo(int year)
{
    return {.last = year};
}
constexpr Years from(int year)
{
    return {.first = year};
}
constexpr Years between(int first, int last)
{
    return {first, last};
}

// A column that is more than CONDIA_TCE and its name. What follows a colon in a name tells the ways apart in
// which one key is selected: "FONGRUPO:number" is the key FONGRUPO.
struct NamedColumn
{
    QStringView name;
    QStringView expression; // "{NAME}" stands for that column's own; empty: a key that is never selected
    QStringView alias = {};
    Years years = always;
};

// In a ColumnSet: the columns of the list before this one.
inline constexpr QStringView same = u"=";

// Which columns of the journal hold one kind of detail. Lists of names are separated by ", "; without a list
// there is no answer.
struct ColumnSet
{
    QStringView codes; // the kinds that share it, separated by blanks
    Years years = always;
    QStringView keys = {};        // mode "A"
    QStringView select = {};      // "S"
    QStringView group = {};       // "G"
    QStringView courtSelect = {}; // "TCES"
    QStringView courtGroup = {};  // "TCEG"
};

// The kinds of detail in the chart of accounts of one state's audit court.
struct CourtChart
{
    std::span<const ColumnSet> sets;
    std::span<const NamedColumn> names = {};
    int (*yearOf)(const QString &exercise) = wholeNumber;
    bool renumbers = false; // a code means other things in other years, so none is looked up without the year
};

extern const CourtChart chartAC, chartAM, chartBA, chartMG, chartMT, chartPA, chartPB, chartPE, chartPI,
    chartPR, chartRO, chartRR, chartSE, chartSPGO;

struct ChartRequest
{
    QString plan; // the state whose chart of accounts applies
    QString exercise;
    QString fundSource; // in MG, the expression of the fund source
};

// The columns of the journal CONDIA_TCE that hold a kind of detail: the keys (mode "A"), the select list
// ("S") or the text that groups it ("G"; in MG also "TCES" and "TCEG").
ColumnAnswer complementaryColumns(const ChartRequest &request, int code, const QString &mode);
