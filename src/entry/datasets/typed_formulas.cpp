/*
 * Reads formulas into terms and computes the lines that have one. Computation indexes the rows by
 * line number, then works through them depth first, so that a line's operands are ready before the
 * line itself. The state in m_done both spares repeated work and reveals circles, and m_problem
 * keeps the first failure for the caller. The check of a formula uses the same parser as the
 * computation.
 */
#include "entry/datasets/typed_formulas.h"

#include <QHash>

using namespace Qt::StringLiterals;

namespace {

struct Term
{
    double line;
    QChar operation;
};

// Throws ConversionError for what should be a line number and is none.
std::vector<Term> termsOf(const QString &formula)
{
    // A term is complete only when its operator arrives, so "34" alone gives no terms, and an
    // operator with no number before it throws.
    std::vector<Term> terms;
    QString number;
    for (const QChar c : formula) {
        if (!u"+-*/"_s.contains(c)) {
            number += c;
            continue;
        }
        bool isNumber = false;
        terms.push_back({number.trimmed().toDouble(&isNumber), c});
        if (!isNumber)
            throw ConversionError(u"\"%1\" não é o número de uma linha."_s.arg(number.trimmed()));
        number.clear();
    }
    return terms;
}

double combine(double total, QChar operation, double amount)
{
    switch (operation.unicode()) {
    case u'+':
        return total + amount;
    case u'-':
        return total - amount;
    case u'*':
        return total * amount;
    default:
        return amount == 0 ? 0 : total / amount;
    }
}

class Computation
{
public:
    Computation(Table &lines, const QStringList &columns, std::optional<int> limit)
        : m_lines(lines)
    {
        for (const QString &column : columns)
            m_columns.push_back(lines.column(column));
        const int key = lines.column(u"SEQ");
        for (const int row : lines.rows()) {
            const double line = lines.value(row, key).toDouble();
            // The first row with a line number stands for that line. Later duplicates, and lines
            // from the limit on, are neither computed nor used as operands.
            if ((!limit || line < *limit) && !m_rows.contains(line))
                m_rows.insert(line, row);
        }
    }

    QString run()
    {
        for (const int row : m_lines.rows()) {
            const double line = m_lines.amount(row, u"SEQ");
            if (m_rows.value(line, -1) == row)
                compute(line);
        }
        return m_problem;
    }

private:
    void compute(double line)
    {
        const int row = m_rows.value(line);
        // Typed lines never enter m_done, which is why fill takes a missing entry as finished.
        if (!isComputed(m_lines, row) || m_done.contains(line))
            return;
        m_done.insert(line, false);
        try {
            fill(row, termsOf(m_lines.text(row, u"CALCULO")));
        } catch (const ConversionError &error) {
            if (m_problem.isEmpty())
                m_problem = u"Linha %1, cálculo: %2"_s.arg(line).arg(error.message());
        }
        m_done.insert(line, true);
    }

    void fill(int row, const std::vector<Term> &terms)
    {
        // All operands are settled before the first column is written, so a circle found here
        // leaves the whole row untouched.
        for (const Term &term : terms) {
            if (!m_rows.contains(term.line))
                continue;
            compute(term.line);
            if (!m_done.value(term.line, true))
                throw ConversionError(u"a linha %1 depende do próprio resultado."_s.arg(term.line));
        }
        for (const int column : m_columns) {
            double total = 0;
            for (const Term &term : terms) {
                if (m_rows.contains(term.line))
                    total = combine(total, term.operation,
                                    m_lines.value(m_rows.value(term.line), column).toDouble());
            }
            const Field &field = m_lines.fields()[static_cast<std::size_t>(column)];
            // Converted to the field's type first, so that the comparison is between like values
            // and an unchanged amount is not set again.
            const QVariant amount = toFieldType(total, field);
            if (m_lines.value(row, column) != amount)
                m_lines.set(row, column, amount);
        }
    }

    Table &m_lines;
    std::vector<int> m_columns;
    QHash<double, int> m_rows;  // by line number
    QHash<double, bool> m_done; // false: being computed
    QString m_problem;
};

} // namespace

bool isComputed(const Table &lines, int row)
{
    return lines.has(u"CALCULO") && !lines.text(row, u"CALCULO").trimmed().isEmpty();
}

QString formulaRefusal(const QString &formula)
{
    try {
        // Text without a single operator gives no terms and is refused here; blank text is
        // accepted, as a line without a formula.
        if (termsOf(formula).empty() && !formula.trimmed().isEmpty())
            return u"Depois de cada linha falta o operador, como em \"3+4+\"."_s;
        return {};
    } catch (const ConversionError &error) {
        return error.message();
    }
}

QString computeLines(Table &lines, const QStringList &columns, std::optional<int> limit)
{
    return Computation(lines, columns, limit).run();
}
