#pragma once

#include "export/siconfi/dca/coded_amounts.h"
#include "export/siconfi/dca/working_tables.h"
#include "export/siconfi/relations/relation_rules.h"

#include <map>

// What the sheets of the yearly workbook take, under the Treasury's codes.
struct RelatedAmounts
{
    // The columns are those of the working tables, with cancellations positive. Revenue has what it
    // collected, what FUNDEB keeps of it, and its other deductions.
    std::map<dca::Group, CodedAmounts> groups; // assets with liabilities, and decreases with increases
    // What one entity of the town pays to another has no function of its own; it stands under this code.
    static constexpr QStringView intraBudget = u"INTRA";

    // Local codes with an amount and without a relation, as "1112.02.00.00 - IPTU".
    std::map<AccountsPart, QStringList> missing;
};

// Writes today's relations into the tables, whenever these were computed.
void relate(WorkingTables &tables, Connection &connection);

RelatedAmounts relatedAmounts(const WorkingTables &related, Connection &connection, int exercise);

// What the balance sheet's last table shows, by who may spend it.
struct FinancialPosition
{
    double financialAssets = 0;
    double permanentAssets = 0;
    double financialLiabilities = 0;
    double permanentLiabilities = 0;
};

FinancialPosition financialPosition(Connection &connection, int exercise);
