/*
 * Writes the annex as fixed-width records, one kind for revenues and one for balances. A single
 * pass over the lines sorts them into two lists by their code in EXPORTAR, and the revenues,
 * closed by the fiscal target, go out before the balances. Lines without a code are left out.
 */
#include "rreo/annex05/outputs/publication.h"

#include "frame/routines/fixed_record.h"

using namespace Qt::StringLiterals;

namespace {

// Beside these balances the publisher wants that of the year before, under a code of its own.
constexpr struct
{
    QStringView code;
    QStringView yearBefore;
} payables[] = {{u"RESTOS_ANO", u"RESTOSPGAR"}, {u"RESTOANOPS", u"RESTPGARPS"}};

} // namespace

QStringList annex05::publicationRecords(const Table &lines, const Table &target, const QDate &end)
{
    constexpr int codeWidth = 10;
    constexpr int unusedWidth = 32;
    const QString privatisations = u"RECPRIVATI"_s;
    const auto record = [&](const QString &kind, const QString &code) {
        return FixedRecord().literal("06"_L1 + kind).text(codeWidth, code).yearAndMonth(end).amount(0);
    };
    const auto revenue = [&](const QString &code, double amount) {
        return record(u"Rec"_s, code).amount(amount).blanks(unusedWidth).line();
    };
    // record() already ends in a zero amount, so the balance stands third among four amounts.
    const auto balance = [&](const QString &code, double amount) {
        return record(u"Con"_s, code).amount(0).amount(amount).amount(0).line();
    };

    QStringList revenues;
    QStringList balances;
    for (const int line : lines.rows()) {
        const QString code = lines.text(line, u"EXPORTAR");
        if (code == privatisations)
            revenues << revenue(code, lines.amount(line, u"BIM_ATUAL"));
        else if (!code.isEmpty())
            balances << balance(code, lines.amount(line, u"BIM_ATUAL"));
        // Payables of 80 now and 50 at the end of last year give two records: 80 under RESTOS_ANO
        // and 50 under RESTOSPGAR.
        for (const auto &each : payables) {
            if (code == each.code)
                balances << balance(each.yearBefore.toString(), lines.amount(line, u"EXER_ANT"));
        }
    }
    // Written even without a target, then with 0.
    revenues << revenue(u"META_RN"_s, target.isEmpty() ? 0 : target.amount(*target.firstRow(), u"VALOR"));
    return revenues + balances;
}
