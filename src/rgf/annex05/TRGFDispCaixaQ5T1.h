#pragma once

#include "platform/base/progress.h"
#include "rgf/annex05/cash_sources.h"

struct CashInput
{
    int exercise = 0;
    QString UF;
    bool byFundSource = false; // the lines are fund sources, and not fund links
    CashScope scope;
};

// For each destination of money, the cash at the end of the exercise and what has still to be paid from it.
class TRGFDispCaixaQ5T1
{
public:
    static Table GeraQuadro(Connection &connection, const CashInput &input, Progress &progress);
};

// The columns that are printed.
const QStringList &cashAmounts();

// VINCULADO: destinations of the pension fund are told apart from those of the others.
inline constexpr QStringView linkedMoney = u"A";
inline constexpr QStringView freeMoney = u"B";
inline constexpr QStringView linkedPensionMoney = u"C";
inline constexpr QStringView freePensionMoney = u"D";
