/*
 * Writes the two finished tables as fixed-width records: the revenue rows, then the expense rows,
 * then one closing record. Filters on ORDEM leave out certain rows of both tables. Every record
 * begins with the head that record() builds, and the amounts follow in a fixed order.
 */
#include "rreo/annex01/outputs/publication.h"

#include "frame/routines/fixed_record.h"
#include "frame/routines/funcoes_tce.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int codeWidth = 15;
constexpr int amountWidth = 16;

// The head is "01" with the kind, the code in a field of 15, and the year and month of the
// report's last day.
FixedRecord record(const QString &kind, const QString &code, const QDate &end)
{
    return FixedRecord().literal("01"_L1 + kind).text(codeWidth, code).yearAndMonth(end);
}

} // namespace

QStringList annex01::publicationRecords(const Table &revenue, const Table &expense, const QDate &start,
                                        const QDate &end)
{
    // The budget itself is told once a year.
    const auto inJanuary = [&](double amount) { return start.month() == 1 ? amount : 0; };
    QStringList lines;

    Cursor cursor(revenue);
    cursor.setFilter(u"ordem <> 1 and ordem <> 130 and ordem <> 140 and ordem < 170"_s);
    for (const int row : cursor.rows()) {
        // Revenue codes get a leading 4 and expense codes a leading 3. The blank field is as wide
        // as an amount and holds the third place.
        lines << record(u"Rec"_s, u'4' + SoNumeros(revenue.text(row, u"CODIGO")), end)
                     .amount(inJanuary(revenue.amount(row, u"PREV_ATUAL")))
                     .amount(revenue.amount(row, u"ACUMULADA"))
                     .blanks(amountWidth)
                     .line();
    }

    cursor = Cursor(expense);
    cursor.setFilter(u"ordem <> 1 and ordem <> 40 and ordem <> 50 and ordem <> 60 and ordem <> 61 "
                     "and ordem <> 70 and ordem <> 80 and ordem <> 90 and ordem <> 100"_s);
    cursor.setOrder(u"GRUPO;ORDEM"_s);
    for (const int row : cursor.rows()) {
        lines << record(u"Des"_s, u'3' + SoNumeros(expense.text(row, u"CODIGO")), end)
                     .amount(inJanuary(expense.amount(row, u"DOT_INICIAL")))
                     .amount(expense.amount(row, u"CRED_ADD"))
                     .amount(expense.amount(row, u"DLIQ_PER"))
                     .amount(expense.amount(row, u"DEMP_ACUM"))
                     .line();
    }
    // The closing record is added even when both tables are empty, and its three amounts are zero
    // whatever they hold.
    return lines << record(u"Con"_s, u"SUPERAVIT"_s, end).amount(0).amount(0).amount(0).line();
}
