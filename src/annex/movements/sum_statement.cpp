/*
 * Builds one SQL statement that answers many conditions and many sums in a single reading of the
 * rows. Conditions and sums are first registered through condition() and sum(), which return their
 * places; text() then composes the nested query around them. The columns met while conditions are
 * translated are noted in m_keys and m_tested, so the inner parts can only be written after that.
 * plain() goes its own way and gives a flat query for one share.
 */
#include "annex/movements/sum_statement.h"

using namespace Qt::StringLiterals;

namespace {

QString grouped(const Texts &by)
{
    return by.all().isEmpty() ? QString() : u" GROUP BY "_s + by.all().join(", "_L1);
}

} // namespace

// The movements are held by reference and must outlive the statement. Their keys are placed first
// because the joins read them as columns of M, whether or not a condition names them.
SumStatement::SumStatement(const Movements &movements)
    : m_movements(movements)
    , m_columns(u"\\b(%1)\\.(\\w+)"_s.arg(movements.tables.keys().join(u'|')))
{
    for (const QString &key : movements.keys)
        m_keys.place(key);
}

int SumStatement::condition(const QString &condition)
{
    return m_conditions.place(condition.isEmpty() ? u"1 = 1"_s : condition);
}

QString SumStatement::plain(const LineSums::Share &share)
{
    // Puts M. before bare columns: COALESCE(VALOR, 0) becomes COALESCE(M.VALOR, 0), since a word
    // before a bracket is a function. Of the other words in capitals only AND and BETWEEN are
    // spared.
    const auto ofRows = [](QString text) {
        static const QRegularExpression column(u"\\b(?!(?:AND|BETWEEN)\\b)([A-Z]\\w*)\\b(?!\\()"_s);
        return text.replace(column, u"M.\\1"_s);
    };
    QStringList conditions;
    if (share.days.first.isValid())
        conditions << ofRows(m_movements.date) + u" >= "_s + sqlDate(share.days.first);
    if (share.days.last.isValid())
        conditions << ofRows(m_movements.date) + u" <= "_s + sqlDate(share.days.last);
    if (!share.condition.isEmpty()) {
        // The names of tests give way before withColumns runs, so that the columns within the
        // tests are translated too.
        QString condition = share.condition;
        for (const auto &[name, test] : m_movements.tests.asKeyValueRange())
            condition.replace(name, u"IIF(%1, 1, 0)"_s.arg(test));
        conditions << u'(' + withColumns(condition, [](const QString &column) { return column; }) + u')';
    }
    return u"SELECT %1SUM(%2) FROM %3 M%4%5"_s.arg(
        share.factor < 0 ? u"-"_s : QString(),
        ofRows(share.amount.isEmpty() ? m_movements.amount : share.amount), m_movements.rows,
        m_movements.joins, conditions.isEmpty() ? QString() : u" WHERE "_s + conditions.join(u" AND "_s));
}

int SumStatement::sum(const Days &days, const QString &amount)
{
    // Once a sum has no last day the limit is gone for good; otherwise the latest day wins: 31
    // January and 30 June leave 30 June.
    m_last = days.last.isValid() && m_last ? std::max(*m_last, days.last) : std::optional<QDate>();
    return m_sums.place(summed(days, amount.isEmpty() ? m_movements.amount : amount));
}

QString SumStatement::text()
{
    QStringList met;
    for (const QString &condition : m_conditions.all())
        met << u"IIF(%1, '1', '0')"_s.arg(tested(condition));
    const QStringList columns = m_tested.named(u'C');
    QString rows = rowsByKeys();
    QString joins = m_movements.joins;
    if (!m_movements.owner.isEmpty()) {
        // The owner's own join is what stands before the first LEFT JOIN, so it must be of another
        // kind and a LEFT JOIN must follow it.
        const qsizetype others = joins.indexOf(" LEFT JOIN "_L1);
        const QString owners = rows + joins.first(others);
        joins = joins.sliced(others);
        rows = byOwner(owners, columns.join(u' ') + joins);
    }
    const QString table = m_movements.owner.isEmpty() ? u"M"_s : m_movements.owner;
    QString text = u"SELECT %1 MET, %2 FROM (SELECT %3 FROM %4%5%6) A"_s.arg(
        met.join("||"_L1), sums(u"A.S#"_s).join(", "_L1),
        (columns + sums(u"SUM(%1.S#) S#"_s.arg(table))).join(", "_L1), rows, joins, grouped(m_tested));
    // A date in text would be converted again for each row.
    static const QRegularExpression day(u"('\\d\\d\\.\\d\\d\\.\\d{4}')"_s);
    return text.replace(day, u"DATE \\1"_s);
}

QString SumStatement::summed(const Days &days, const QString &amount) const
{
    // The period is tested inside the SUM, as a WHERE would bind all sums of the statement to the
    // same days.
    QStringList limits;
    if (days.first.isValid())
        limits << m_movements.date + u" >= "_s + sqlDate(days.first);
    if (days.last.isValid())
        limits << m_movements.date + u" <= "_s + sqlDate(days.last);
    return limits.isEmpty() || m_movements.date.isEmpty()
               ? u"SUM(%1)"_s.arg(amount)
               : u"SUM(IIF(%1, %2, 0))"_s.arg(limits.join(" AND "_L1), amount);
}

QStringList SumStatement::sums(const QString &written) const
{
    QStringList all;
    for (qsizetype i = 0; i < m_sums.all().size(); ++i)
        all << QString(written).replace(u'#', QString::number(i));
    return all;
}

QString SumStatement::rowsByKeys() const
{
    // Only the end can be cut off for all sums alike; rows before the first day of a period are
    // still read and add 0 to it.
    const bool ends = m_last && !m_movements.date.isEmpty();
    const QString until = ends ? u" WHERE "_s + m_movements.date + u" <= "_s + sqlDate(*m_last) : QString();
    return u"(SELECT %1 FROM %2%3%4) M"_s.arg(
        (m_keys.all() + m_sums.named(u'S')).join(", "_L1),
        m_movements.summed.isEmpty() ? m_movements.rows : m_movements.summed, until, grouped(m_keys));
}

// Thousands of owners differ in few of the columns that are asked of them. Summed by these, they take the
// owner's name before the other tables are joined.
QString SumStatement::byOwner(const QString &owners, const QString &asking) const
{
    const QRegularExpression column(u"\\b%1\\.\\w+"_s.arg(m_movements.owner));
    Texts columns;
    // The columns that the remaining joins name are grouped too, as their ON conditions still have
    // to find them.
    for (auto found = column.globalMatch(asking); found.hasNext();)
        columns.place(found.next().captured());
    return u"(SELECT %1 FROM %2%3) %4"_s.arg((columns.all() + sums(u"SUM(M.S#) S#"_s)).join(", "_L1), owners,
                                             grouped(columns), m_movements.owner);
}

QString SumStatement::tested(const QString &condition)
{
    const auto columnOfA = [this](const QString &term) { return u"A.C%1"_s.arg(m_tested.place(term)); };
    QString tested = withColumns(condition, columnOfA);
    for (const auto &[name, test] : m_movements.tests.asKeyValueRange()) {
        // Placing a test that this condition doesn't name could split the groups of A for nothing.
        if (!tested.contains(name))
            continue;
        // The whole test becomes one column, so groups differ by its outcome and not by the
        // columns it reads.
        const QString joined = withColumns(test, [](const QString &column) { return column; });
        tested.replace(name, columnOfA(u"IIF(%1, 1, 0)"_s.arg(joined)));
    }
    return tested;
}

QString SumStatement::withColumns(const QString &text, const std::function<QString(const QString &)> &written)
{
    QString result;
    qsizetype end = 0;
    for (auto found = m_columns.globalMatch(text); found.hasNext();) {
        const QRegularExpressionMatch match = found.next();
        const QString table = m_movements.tables.value(match.captured(1));
        // M is summed by its keys, so a column of it that is not among them would be out of reach
        // here.
        if (table == "M"_L1)
            m_keys.place(match.captured(2));
        const QString column = m_movements.columns.value(match.captured(), table + u'.' + match.captured(2));
        result += text.sliced(end, match.capturedStart() - end) + written(column);
        end = match.capturedEnd();
    }
    return result + text.sliced(end);
}
