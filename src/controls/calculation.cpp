/*
 * Keeps a running total and, as text, the entry being typed, and calculates strictly from left to
 * right. type() extends the entry; press() folds it into the total through the operator still
 * pending and then stores the new one, while result() leaves none pending. m_typed tells whether
 * something was typed since the last operator, so a second operator pressed straight after the
 * first replaces it: 2 + × 3 gives 6.
 */
#include "controls/calculation.h"

#include "controls/number_text.h"
#include "platform/base/errors.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// Counted in characters, so a separator or sign takes a place too. Only type() refuses at this
// length; changeSign() and percent() can go beyond it.
constexpr qsizetype longestEntry = 14;
constexpr double tooLarge = 1e15;
constexpr auto failure = "E"_L1;

} // namespace

Calculation::Calculation(double value)
    : m_total(value)
    , m_display(number_text::general(value))
{
}

bool Calculation::hasFailed() const
{
    // The failure is kept nowhere but in the display, so whatever writes m_display next ends it.
    return m_display == failure;
}

void Calculation::type(QChar character)
{
    if (character == u'\b') {
        if (m_entry.isEmpty())
            return;
        m_entry.chop(1);
        m_display = m_entry.isEmpty() ? u"0"_s : m_entry;
        return;
    }
    const bool secondSeparator = !character.isDigit() && m_entry.contains(character);
    if (secondSeparator || m_entry.size() >= longestEntry)
        return;
    m_entry += character;
    m_typed = true;
    m_display = m_entry;
}

void Calculation::clearEntry()
{
    m_entry.clear();
    m_display = u"0"_s;
}

void Calculation::clearAll()
{
    *this = Calculation();
}

void Calculation::press(Operator pressed)
{
    if (m_typed && m_pending != Operator::None) {
        applyPending();
        m_entry.clear();
    } else if (m_total == 0 || !m_entry.isEmpty()) {
        m_total = entryValue();
        m_entry.clear();
    }
    m_pending = pressed;
    m_typed = false;
}

void Calculation::result()
{
    if (!m_typed || m_pending == Operator::None)
        return;
    applyPending();
    m_entry.clear();
    m_pending = Operator::None;
    m_typed = false;
}

void Calculation::percent()
{
    if (m_entry.isEmpty())
        return;
    // A share of the running total: 200 + 10 % turns the entry into 20, and "=" then gives 220.
    const QString share = number_text::general(entryValue() / 100 * m_total);
    // Only decimals may be cut off: without its last whole digit the entry would be another amount.
    const qsizetype separator = share.indexOf(number_text::decimalSeparator);
    m_entry = share.left(std::max(longestEntry, separator < 0 ? share.size() : separator));
    m_display = m_entry;
}

void Calculation::changeSign()
{
    // The sign is a character of the entry; after "=" or an operator the entry is empty, and the
    // total is turned instead.
    if (!m_entry.isEmpty()) {
        if (m_entry.startsWith(u'-'))
            m_entry.remove(0, 1);
        else
            m_entry.prepend(u'-');
        m_display = m_entry;
    } else if (m_total != 0) {
        m_total = -m_total;
        m_display = number_text::general(m_total);
    }
}

double Calculation::entryValue() const
{
    const auto isDigit = [](QChar character) { return character.isDigit(); };
    if (!m_entry.isEmpty() && std::none_of(m_entry.begin(), m_entry.end(), isDigit))
        throw ConversionError(u"'%1' is not a valid floating point value"_s.arg(m_entry));
    return number_text::value(m_entry);
}

void Calculation::applyPending()
{
    // Read before anything changes, so that a throw leaves total, entry and operator as they were.
    const double entry = entryValue();
    switch (m_pending) {
    case Operator::None:
        break;
    case Operator::Add:
        m_total += entry;
        break;
    case Operator::Subtract:
        m_total -= entry;
        break;
    case Operator::Multiply:
        m_total *= entry;
        break;
    case Operator::Divide:
        if (entry == 0) {
            clearAll();
            m_display = failure;
            return;
        }
        m_total /= entry;
        break;
    }
    if (!hasFailed())
        m_display = std::fabs(m_total) >= tooLarge ? QString(failure) : number_text::general(m_total);
}
