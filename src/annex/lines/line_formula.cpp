/*
 * Works out the formulas by which an annex totals its lines. A SOMA range is first written out as
 * a plain sum; Evaluation then reads the formula once from left to right, keeping one running
 * total for each value column. The totals are rounded and written only at the end, so a formula
 * may read the very line that it fills.
 */
#include "annex/lines/line_formula.h"

#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

int lineNumber(QStringView text)
{
    bool valid = false;
    const int number = text.toInt(&valid);
    // toInt also accepts a sign or surrounding spaces, which the digit test rules out. Empty text
    // and numbers too large for an int are already invalid.
    if (!valid || !std::all_of(text.begin(), text.end(), [](QChar c) { return c.isDigit(); }))
        throw ConversionError(u"'%1' is not a line number"_s.arg(text));
    return number;
}

QString withoutRange(const QString &formula)
{
    if (!formula.contains("SOMA"_L1))
        return formula;
    const qsizetype opening = formula.indexOf(u'(') + 1;
    const qsizetype colon = formula.indexOf(u':');
    const QStringView whole(formula);
    // For SOMA(3:5) opening is 5 and colon 6, which cuts out "3" and then "5". Without a colon or
    // a closing parenthesis the length would be negative and mid would take the rest of the text;
    // held at 0 it gives empty text, which lineNumber rejects.
    const int first = lineNumber(whole.mid(opening, std::max<qsizetype>(0, colon - opening)));
    const int last =
        lineNumber(whole.mid(colon + 1, std::max<qsizetype>(0, formula.indexOf(u')') - colon - 1)));
    QString sum;
    // A range that runs backwards, as 5:3, gives an empty formula and so totals of 0.
    for (int line = first; line <= last; ++line)
        sum += QString::number(line) + u'+';
    return sum;
}

std::optional<int> findLine(const Table &lines, int key, int number)
{
    for (const int row : lines.rows()) {
        const QVariant &value = lines.value(row, key);
        // A null key would read as 0, so it is skipped before the comparison.
        if (!value.isNull() && value.toDouble() == number)
            return row;
    }
    return std::nullopt;
}

class Evaluation
{
public:
    Evaluation(const Table &lines, const FormulaRule &rule)
        : m_lines(lines)
        , m_key(lines.column(rule.key))
        , m_totals(static_cast<std::size_t>(rule.values.size()))
    {
        for (const QString &name : rule.values)
            m_columns.push_back(lines.column(name));
    }

    const std::vector<double> &run(QStringView formula)
    {
        qsizetype start = 0;
        for (qsizetype i = 0; i < formula.size(); ++i) {
            if (!u"+-*/"_s.contains(formula[i])) {
                // A wrong character is an error even where no operator follows it.
                lineNumber(formula.sliced(start, i + 1 - start));
                continue;
            }
            apply(formula[i], sums(lineNumber(formula.sliced(start, i - start))));
            start = i + 1;
        }
        return m_totals;
    }

private:
    std::vector<double> sums(int number) const
    {
        std::vector<double> sums(m_columns.size());
        // Rows that share the number are added together; a number that no row has gives zeros.
        for (const int row : m_lines.rows()) {
            const QVariant &key = m_lines.value(row, m_key);
            if (key.isNull() || key.toDouble() != number)
                continue;
            for (std::size_t i = 0; i < sums.size(); ++i)
                sums[i] += m_lines.value(row, m_columns[i]).toDouble();
        }
        return sums;
    }

    void apply(QChar operation, const std::vector<double> &operand)
    {
        // The first column decides for the whole row: totals 8 and 6 divided by 0 and 3 become 0
        // and 0, but divided by 4 and 0 they become 2 and 0.
        const bool dividesByZero = operation == u'/' && operand.front() == 0;
        for (std::size_t i = 0; i < m_totals.size(); ++i) {
            double &total = m_totals[i];
            if (operation == u'+')
                total += operand[i];
            else if (operation == u'-')
                total -= operand[i];
            else if (operation == u'*')
                total *= operand[i];
            else
                total = dividesByZero || operand[i] == 0 ? 0 : total / operand[i];
        }
    }

    const Table &m_lines;
    int m_key;
    std::vector<int> m_columns;
    std::vector<double> m_totals;
};

} // namespace

void evaluateFormula(Table &lines, const FormulaRule &rule, int target, const QString &formula)
{
    Evaluation evaluation(lines, rule);
    const std::vector<double> &totals = evaluation.run(withoutRange(formula));
    // Looked up after the evaluation, so a malformed formula throws even when the target line is
    // absent.
    const std::optional<int> row = findLine(lines, lines.column(rule.key), target);
    if (!row)
        return;
    for (std::size_t i = 0; i < totals.size(); ++i)
        lines.set(*row, rule.values[static_cast<qsizetype>(i)], ArredondaValor(totals[i], 2));
    if (rule.finish)
        rule.finish(lines, *row);
}
