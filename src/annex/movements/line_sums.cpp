#include "annex/movements/line_sums.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// Each text once, known by its place.
class Texts
{
public:
    int place(const QString &text)
    {
        const qsizetype known = m_texts.indexOf(text);
        if (known < 0)
            m_texts << text;
        return static_cast<int>(known < 0 ? m_texts.size() - 1 : known);
    }

    // "text C0, text C1": each under the prefix and its place.
    QStringList named(QChar prefix) const
    {
        QStringList named;
        for (const QString &text : m_texts)
            named << text + u' ' + prefix + QString::number(named.size());
        return named;
    }

    const QStringList &all() const { return m_texts; }

private:
    QStringList m_texts;
};

// The statement behind the sums. From the inside:
// M: the rows, summed by their keys to other tables and by their own columns that are tested.
// A: these joined to the other tables and summed by all that is tested.
// At last, which conditions each sum meets, as a text of 0 and 1.
class Statement
{
public:
    Statement(const Movements &movements, const std::vector<LineSums::Share> &shares)
        : m_movements(movements)
    {
        QStringList names = movements.names;
        for (const Movements::Join &join : movements.joins)
            names << join.name;
        m_columns.setPattern(u"\\b(%1)\\.(\\w+)"_s.arg(names.join(u'|')));

        m_last = shares.front().days.last;
        for (const LineSums::Share &share : shares)
            m_last =
                share.days.last.isValid() && m_last.isValid() ? std::max(m_last, share.days.last) : QDate();
        for (const LineSums::Share &share : shares) {
            places.emplace_back(m_conditions.place(share.condition.isEmpty() ? u"1 = 1"_s : share.condition),
                                m_sums.place(summed(share.days)));
        }
    }

    std::vector<std::pair<int, int>> places; // of each share's condition and sum

    QString text()
    {
        QStringList met;
        for (const QString &condition : m_conditions.all())
            met << u"IIF("_s + tested(condition) + u", '1', '0')"_s;
        QString joins;
        for (const Movements::Join &join : m_movements.joins) {
            if (!join.required && !m_asked.contains(join.name))
                continue;
            m_keys.place(join.key);
            joins += (join.required ? u" INNER JOIN "_s : u" LEFT JOIN "_s) + join.table + u' ' + join.name +
                     u" ON "_s + join.name + u'.' + join.itsKey + u" = M."_s + join.key;
        }
        QStringList read;
        QStringList added;
        for (qsizetype i = 0; i < m_sums.all().size(); ++i) {
            read << u"S%1"_s.arg(i);
            added << u"SUM(S%1) S%1"_s.arg(i);
        }
        const QString tests =
            select(m_tested.named(u'C') + added, u'(' + rows(added) + u") M"_s + joins, m_tested.all());
        return select(QStringList(met.join("||"_L1)) + read, u'(' + tests + u") A"_s);
    }

private:
    static QString select(const QStringList &columns, const QString &from, const QStringList &by = {})
    {
        return u"SELECT "_s + columns.join(", "_L1) + u" FROM "_s + from +
               (by.isEmpty() ? QString() : u" GROUP BY "_s + by.join(", "_L1));
    }

    // Not the text that people read: the server would convert that again for each row.
    static QString date(QDate day) { return u"DATE '"_s + day.toString(Qt::ISODate) + u'\''; }

    QString summed(const Days &days) const
    {
        QStringList limits;
        if (days.first.isValid())
            limits << m_movements.date + u" >= "_s + date(days.first);
        if (days.last.isValid() && days.last != m_last)
            limits << m_movements.date + u" <= "_s + date(days.last);
        return limits.isEmpty() || m_movements.date.isEmpty()
                   ? u"SUM("_s + m_movements.amount + u')'
                   : u"SUM(IIF("_s + limits.join(" AND "_L1) + u", "_s + m_movements.amount + u", 0))"_s;
    }

    QString rows(const QStringList &added) const
    {
        const QString until = m_last.isValid() && !m_movements.date.isEmpty()
                                  ? u" WHERE "_s + m_movements.date + u" <= "_s + date(m_last)
                                  : QString();
        const QString source = m_movements.rows + until;
        if (!m_movements.ofCommitments)
            return select(m_keys.all() + m_sums.named(u'S'), source, m_keys.all());
        // Summed by commitment first, which spares the join most of its rows.
        QStringList keys;
        for (const QString &key : m_keys.all())
            keys << u"DESPES."_s + key;
        const QString spent = select(QStringList(u"PKEMP"_s) + m_sums.named(u'S'), source, {u"PKEMP"_s});
        return select(keys + added, u'(' + spent + u") V INNER JOIN DESPES ON DESPES.PKEMP = V.PKEMP"_s,
                      keys);
    }

    // The condition on the sums of A.
    QString tested(const QString &condition)
    {
        QString result;
        qsizetype end = 0;
        for (auto found = m_columns.globalMatch(condition); found.hasNext();) {
            const QRegularExpressionMatch column = found.next();
            const bool own = m_movements.names.contains(column.captured(1));
            if (own)
                m_keys.place(column.captured(2));
            m_asked << column.captured(1);
            const int place = m_tested.place((own ? u"M"_s : column.captured(1)) + u'.' + column.captured(2));
            result += condition.sliced(end, column.capturedStart() - end) + u"C%1"_s.arg(place);
            end = column.capturedEnd();
        }
        return result + condition.sliced(end);
    }

    const Movements &m_movements;
    QRegularExpression m_columns;
    QDate m_last; // no later row is asked for; null: there is no such day
    Texts m_conditions;
    Texts m_sums;
    Texts m_keys;
    Texts m_tested;
    QSet<QString> m_asked; // tables
};

} // namespace

void LineSums::read(Connection &connection, const Movements &movements, const std::vector<Share> &shares)
{
    if (shares.empty())
        return;
    Statement statement(movements, shares);
    const Table sums = connection.query(statement.text());
    std::vector<double> amounts(shares.size());
    for (const int row : sums.rows()) {
        const std::vector<QVariant> &values = sums.values(row);
        const QString met = values.front().toString();
        for (std::size_t i = 0; i < shares.size(); ++i) {
            const auto [condition, sum] = statement.places[i];
            if (met[condition] == u'1')
                amounts[i] += values[static_cast<std::size_t>(sum) + 1].toDouble();
        }
    }
    for (std::size_t i = 0; i < shares.size(); ++i)
        m_amounts[{shares[i].line, shares[i].column}] += shares[i].factor * amounts[i];
}

double LineSums::amount(int line, const QString &column) const
{
    const auto found = m_amounts.find({line, column});
    return found == m_amounts.end() ? 0 : found->second;
}

QString qualified(QStringView condition, const QStringList &columns, const QString &table)
{
    const QRegularExpression names(u"\\b(%1)\\b"_s.arg(columns.join(u'|')));
    return u'(' + condition.toString().replace(names, table + u".\\1"_s) + u')';
}
