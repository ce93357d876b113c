/*
 * Writes the budget balance, RREO annex I, from one table of revenue and one of expense, and can
 * correct the rows that balance them. GeraAnexoRREO1() turns each layout line into an ORDEM, looks
 * it up in the table that the line's group calls for, and writes the columns of the year's layout.
 * correctedBalance() is a separate step: it returns corrected copies, and GeraAnexoRREO1() does
 * not call it.
 */
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/prepared_results.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// Since 2015 the lines with the town's own entities follow the others.
constexpr QStringView revenue =
    u"1-4>1-4; 5-8>4001-4004; 9-10>5-6; 11-14>10-13; 15-22>20-27; 23-26>30-33; 27>40; 29-31>42-44; "
    "32>50; 33-38>60-65; 40-45>70-75; 46-49>80-83; 50-52>90-92; 53>100; 54-61>110-117; "
    "62-63>120-121; 65>123; 66>1001; 67>140; 68-71>150-153; 72-74>160-162; 75>170; 76>180; 77>190; "
    "78-80>200-202;";
// Joined directly to the end of revenue, so that list needs its last semicolon. Two lines may
// share a row: 66 and 104 both lead to ORDEM 1001.
constexpr QStringView intraRevenue =
    u"104-109>1001-1006; 110-112>1010-1012; 114-118>1020-1024; 121>1025; 122-125>1030-1033; 131>1050; "
    "132-137>1060-1065; 139-142>1070-1073; 144>1074; 145-148>1080-1083; 149-151>1090-1092; 152>1100; "
    "153-160>1110-1117; 161-164>1120-1123";
constexpr QStringView expense =
    u"81-85>1-5; 86-89>10-13; 90>20; 91>30; 92>1001; 93>50; 94-97>60-63; 98-100>70-72; "
    "101>80; 102>90; 103>100;";
constexpr QStringView intraExpense = u"165-169>1001-1005; 170-173>1010-1013";

// Rows of both stored tables by their ORDEM.
enum Row {
    // The tables are numbered independently, so a value is to be used with its own table: surplus
    // is a row of the expense, although the revenue has an ORDEM 90 as well.
    currentExpense = 50,
    capitalExpense = 60,
    expenseSubtotal = 80,
    surplus = 90,
    expenseTotal = 100,
    revenueSubtotal = 170,
    deficit = 180,
    revenueTotal = 190
};

std::optional<int> rowOf(const Table &lines, Row row)
{
    return findRow(lines, u"ORDEM", QString::number(row));
}

// A missing row counts as 0, so the sums can go on without it.
double amount(const Table &lines, Row row, QStringView column)
{
    const std::optional<int> found = rowOf(lines, row);
    return found ? lines.amount(*found, column) : 0;
}

// Changes an existing row; a missing one is not added.
void correct(Table &lines, Row row, std::initializer_list<CellValue> amounts)
{
    const std::optional<int> found = rowOf(lines, row);
    if (!found)
        return;
    for (const CellValue &cell : amounts)
        lines.set(*found, cell.column, cell.value);
}

QStringList revenueValues(const Table &lines, int row, const QString &key)
{
    QStringList values =
        lrfValues(lines, row, u"PREV_INICIAL PREV_ATUAL PERIODO PERC1 ACUMULADA PERC2 PREV_ATUAL-ACUMULADA");
    // The total's shares are not read from its own row but added up: a subtotal of 92.5 and a
    // deficit of 7.5 give 100. Indexes 3 and 5 are the places of PERC1 and PERC2 in the list
    // above.
    if (key.toInt() == revenueTotal) {
        values[3] = lrfText(amount(lines, revenueSubtotal, u"PERC1") + amount(lines, deficit, u"PERC1"));
        values[5] = lrfText(amount(lines, revenueSubtotal, u"PERC2") + amount(lines, deficit, u"PERC2"));
    }
    return values;
}

QStringList expenseValues(const Table &lines, int row, const QString &key, bool closesYear)
{
    // The total's balance is worked out from its own amounts, while the other rows have theirs in
    // SALDOEMP.
    const bool isTotal = key.toInt() == expenseTotal;
    return lrfValues(lines, row, u"DOT_INICIAL DOT_ATUAL DEMP_PER DEMP_ACUM") +
           lrfValues(lines, row, isTotal ? u"DOT_ATUAL-DEMP_ACUM" : u"SALDOEMP") +
           lrfValues(lines, row, u"DLIQ_PER DLIQ_ACUM SALDO DPAG_ACUM") +
           lrfValues(lines, row, closesYear ? u"RP_NAO_PROCESSADO" : u"");
}

// Differs from the later layout in the place of RP_NAO_PROCESSADO, which stands before DLIQ_PERC
// here, and in the balance, which is taken from SALDO for the three rows below and worked out for
// the others.
QStringList expenseValuesUntil2014(const Table &lines, int row, const QString &key, bool closesYear)
{
    const int number = key.toInt();
    const bool isStored = number == expenseSubtotal || number == surplus || number == expenseTotal;
    return lrfValues(lines, row, u"DOT_INICIAL CRED_ADD DOT_ATUAL DEMP_PER DEMP_ACUM DLIQ_PER DLIQ_ACUM") +
           lrfValues(lines, row, closesYear ? u"RP_NAO_PROCESSADO" : u"") +
           lrfValues(lines, row, u"DLIQ_PERC") +
           lrfValues(lines, row, isStored ? u"SALDO" : u"DOT_ATUAL-DLIQ_ACUM");
}

} // namespace

BudgetBalance correctedBalance(const BudgetBalance &stored, bool closesYear)
{
    // The amounts below are read from stored and written to the clones, so no correction changes
    // the input of another.
    BudgetBalance corrected{stored.revenue.clone(), stored.expense.clone()};
    const double received = amount(stored.revenue, revenueSubtotal, u"ACUMULADA");
    const double committed = amount(stored.expense, expenseSubtotal, u"DEMP_ACUM");
    const double liquidated = amount(stored.expense, expenseSubtotal, u"DLIQ_ACUM");
    // A negative difference is no surplus and becomes 0. With 1000 received, 900 committed and 850
    // liquidated, the surpluses are 100 and 150, and both totals of the expense come to 1000.
    const double surplusOfCommitted = std::max(0.0, ArredondaValor(received - committed, 2));
    const double surplusOfLiquidated = std::max(0.0, ArredondaValor(received - liquidated, 2));
    const double carriedOver = amount(stored.expense, currentExpense, u"RP_NAO_PROCESSADO") +
                               amount(stored.expense, capitalExpense, u"RP_NAO_PROCESSADO");
    correct(corrected.expense, expenseSubtotal, {{u"RP_NAO_PROCESSADO", carriedOver}});
    correct(corrected.expense, surplus,
            {{u"DEMP_ACUM", surplusOfCommitted}, {u"DLIQ_ACUM", surplusOfLiquidated}});
    // The surplus raises the two accumulated amounts alone; the balances and what is carried over
    // are those of the subtotal.
    correct(corrected.expense, expenseTotal,
            {{u"SALDOEMP", amount(stored.expense, expenseSubtotal, u"SALDOEMP")},
             {u"SALDO", amount(stored.expense, expenseSubtotal, u"SALDO")},
             {u"DEMP_ACUM", committed + surplusOfCommitted},
             {u"DLIQ_ACUM", liquidated + surplusOfLiquidated},
             {u"RP_NAO_PROCESSADO", carriedOver}});

    // At the end of the year what is committed has to be paid, too.
    const double spent = closesYear ? committed : liquidated;
    // With 1000 received, 1100 committed and 950 liquidated, 100 is missing at the end of the year
    // and the revenue's total becomes 1100, as much as was committed. In an earlier period the 950
    // count, and nothing is missing.
    const double missing = std::max(0.0, ArredondaValor(spent - received, 2));
    correct(corrected.revenue, deficit, {{u"ACUMULADA", missing}});
    correct(corrected.revenue, revenueTotal, {{u"ACUMULADA", received + missing}});
    return corrected;
}

std::vector<LrfAnnex> GeraAnexoRREO1(LrfRun &run)
{
    const bool isOld = run.MEXER < "2015"_L1;
    const bool closesYear = run.closesYear();
    const LineMap revenueKeys(isOld ? revenue.toString() : revenue.toString() + intraRevenue.toString());
    const LineMap expenseKeys(isOld ? expense.toString() : expense.toString() + intraExpense.toString());
    const Table &revenueLines = run.source.require(u"RREO_ANEXO01_REC"_s);
    const Table &expenseLines = run.source.require(u"RREO_ANEXO01_DES"_s);
    return filled(run, isOld ? u"ID_ANX1_RREO_2013"_s : u"ID_ANX1_RREO_2015"_s,
                  [&](const QString &group, const QString &line) {
                      // Group 3 is revenue in the layout since 2015 alone; groups not named here
                      // are looked up in the expense.
                      if (group == "1"_L1 || (group == "3"_L1 && !isOld)) {
                          const QString key = revenueKeys.key(line);
                          const std::optional<int> row = findRow(revenueLines, u"ORDEM", key);
                          return row ? revenueValues(revenueLines, *row, key) : lrfZeros(7);
                      }
                      const QString key = expenseKeys.key(line);
                      const std::optional<int> row = findRow(expenseLines, u"ORDEM", key);
                      // As many zeros as either layout has columns: nine, and RP_NAO_PROCESSADO as
                      // a tenth at the end of the year.
                      if (!row)
                          return lrfZeros(closesYear ? 10 : 9);
                      return isOld ? expenseValuesUntil2014(expenseLines, *row, key, closesYear)
                                   : expenseValues(expenseLines, *row, key, closesYear);
                  });
}
