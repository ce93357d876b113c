#pragma once

#include "annex/run/annex_run.h"

// The RGF's headline figures of an entity, one stored table for all of its annexes: each writes its own lines
// when it has run, and the simplified statement prints them. Amounts are in R$ 1, whatever the annexes print.
//
// VALOR01 is the line's amount, VALOR02 its share of the net current revenue (RCL). On the line of the RCL
// VALOR02 is the RCL itself, on that of the unpaid commitments the cash that is there for them.

struct SummaryLine
{
    int GRUPO;
    int ORDEM;
};

inline constexpr SummaryLine summaryRcl{0, 1};
inline constexpr SummaryLine summaryPersonnel{1, 1};
inline constexpr SummaryLine summaryPersonnelLimit{1, 2};
inline constexpr SummaryLine summaryPersonnelPrudentialLimit{1, 3};
inline constexpr SummaryLine summaryPersonnelAlertLimit{1, 30};
inline constexpr SummaryLine summaryNetDebt{2, 4};
inline constexpr SummaryLine summaryNetDebtLimit{2, 5};
inline constexpr SummaryLine summaryGuarantees{3, 6};
inline constexpr SummaryLine summaryGuaranteesLimit{3, 7};
inline constexpr SummaryLine summaryCreditOperations{4, 8};
inline constexpr SummaryLine summaryRevenueAdvances{4, 9};
inline constexpr SummaryLine summaryCreditOperationsLimit{4, 10};
inline constexpr SummaryLine summaryRevenueAdvancesLimit{4, 11};
inline constexpr SummaryLine summaryUnpaidCommitments{5, 12};

struct SummaryAmount
{
    SummaryLine line;
    std::optional<double> VALOR01; // nothing: stays as it is
    std::optional<double> VALOR02 = {};
};

QString summaryName(const QString &entity); // that it is stored under
// The name of a subject of that summary among the notes of what results are of.
QString summaryPart(const QString &entity, SummaryLine line);

// Writes the amounts into the stored summary of the entity, as AnnexRun names it. The summary gets the lines
// that it lacks; without amounts, these and no more.
StoredChange summaryChange(const QString &entity, std::vector<SummaryAmount> amounts);

// The place of the line in the summary's table.
std::optional<int> summaryRow(const Table &summary, SummaryLine line);
