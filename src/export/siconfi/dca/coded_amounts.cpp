/*
 * Adds amounts to their own code, to each code above it and to the total, so that a row of a sheet
 * is answered by one lookup. Codes are brought to the form without zero groups both when stored
 * and when asked for. What was added under a code itself is kept apart, to find amounts that no
 * row would take.
 */
#include "export/siconfi/dca/coded_amounts.h"

#include "export/siconfi/relations/codes.h"
#include "frame/routines/rounding.h"

#include <QSet>

namespace {

// The code itself and each one above it: "3.1.90", "3.1", "3".
QStringList upwards(const QString &code)
{
    QStringList codes{withoutZeroGroups(code)};
    for (qsizetype end; (end = codes.last().lastIndexOf(u'.')) > 0;)
        codes << codes.last().first(end);
    return codes;
}

void addTo(CodedAmounts::Amounts &sums, const CodedAmounts::Amounts &amounts)
{
    // Rounding at each step removes binary residues, so that amounts that cancel out compare equal
    // to zero in outside().
    for (std::size_t i = 0; i < sums.size(); ++i)
        sums[i] = ArredondaValor(sums[i] + amounts[i], 2);
}

} // namespace

void CodedAmounts::add(const QString &code, const Amounts &amounts)
{
    const QStringList codes = upwards(code);
    addTo(m_total, amounts);
    addTo(m_own[codes.first()], amounts);
    for (const QString &above : codes)
        addTo(m_within[above], amounts);
}

CodedAmounts::Amounts CodedAmounts::within(const QString &code) const
{
    return m_within.value(withoutZeroGroups(code), Amounts{});
}

QStringList CodedAmounts::outside(const QSet<QString> &rows) const
{
    QStringList codes;
    for (auto own = m_own.begin(); own != m_own.end(); ++own) {
        const QStringList above = upwards(own.key());
        if (own.value() != Amounts{} && std::none_of(above.begin(), above.end(), [&](const QString &code) {
                return rows.contains(code);
            }))
            codes << own.key();
    }
    codes.sort();
    return codes;
}
