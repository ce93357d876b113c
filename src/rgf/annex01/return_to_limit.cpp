/*
 * Keeps the shares of personnel expense by year, kind and number of the period, and finds in them
 * the way back to the limit. withEarlierYears brings stored tables into one layout and joins them,
 * writeShare enters the current period, and returnToLimit looks back from there. The order
 * matters: without a row for the current period returnToLimit returns an empty way.
 */
#include "rgf/annex01/return_to_limit.h"

#include "platform/data/cursor.h"
#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

// Counts the periods through all years, so that a change of year needs no case of its own: the 1st
// quadrimester of 2023 less one is 2023 * 3 + 0 - 1 = 6068, and 6068 / 3 = 2022 with remainder 2
// makes it the 3rd of 2022.
LimitPeriod LimitPeriod::plus(int periods) const
{
    const int perYear = kind == Quadrimester ? 3 : 2;
    const int place = year * perYear + number - 1 + periods;
    return {kind, place / perYear, place % perYear + 1};
}

QString LimitPeriod::name() const
{
    return u"%1º %2"_s.arg(number).arg(kind == Quadrimester ? u"Quadrimestre"_s : u"Semestre"_s);
}

QString LimitPeriod::code() const
{
    return kind == Quadrimester ? u"QUA"_s : u"SEM"_s;
}

// Reads what name() writes, which lacks the year. The number is the first character alone; where
// that is no digit, it becomes 0.
LimitPeriod LimitPeriod::named(const QString &name, int year)
{
    return {name.contains("Quadrimestre"_L1) ? Quadrimester : Semester, year, name.left(1).toInt()};
}

std::vector<Field> personnelSharesFields()
{
    return {{u"ANO"_s, FieldType::Integer},     {u"TIPO"_s, FieldType::Text, 10},
            {u"PERIODO"_s, FieldType::Integer}, {u"TRCL"_s, FieldType::Currency},
            {u"TDP"_s, FieldType::Currency},    {u"PERC"_s, FieldType::Float},
            {u"SIT"_s, FieldType::Boolean}};
}

Table withPeriodKinds(const Table &shares)
{
    Table result(personnelSharesFields());
    // A table without TIPO holds quadrimesters, numbered in QUADRIMESTRE. Filling in both key
    // columns lets shareRow find its rows like the others.
    const bool isOld = !shares.has(u"TIPO");
    for (const int row : shares.rows()) {
        const int copy = result.append();
        for (const Field &field : result.fields()) {
            if (shares.has(field.name))
                result.set(copy, field.name, shares.value(row, field.name));
        }
        if (isOld)
            result.set(copy, u"TIPO", u"QUA"_s);
        if (isOld && shares.has(u"QUADRIMESTRE"))
            result.set(copy, u"PERIODO", shares.value(row, u"QUADRIMESTRE"));
    }
    result.acceptChanges();
    return result;
}

Table withEarlierYears(const std::optional<Table> &shares, const std::optional<Table> &lastYears,
                       int exercise)
{
    Table result = shares ? withPeriodKinds(*shares) : Table(personnelSharesFields());
    if (!lastYears)
        return result;
    const Table earlier = withPeriodKinds(*lastYears);
    for (const int row : earlier.rows()) {
        // For the years before the exercise last year's table prevails: its row replaces the one
        // with the same key. From the exercise on, the current table's rows stay as they are.
        if (earlier.integer(row, u"ANO") >= exercise)
            continue;
        Cursor copy(result);
        if (copy.locate(u"ANO;TIPO;PERIODO"_s, {earlier.value(row, u"ANO"), earlier.value(row, u"TIPO"),
                                                earlier.value(row, u"PERIODO")}))
            result.remove(copy.row());
        // The values fit by place because both tables have the fields of personnelSharesFields.
        result.appendRow(earlier.values(row));
    }
    result.acceptChanges();
    return result;
}

std::optional<int> shareRow(const Table &shares, const LimitPeriod &period)
{
    Cursor cursor(shares);
    if (!cursor.locate(u"ANO;TIPO;PERIODO"_s, {period.year, period.code(), period.number}))
        return std::nullopt;
    return cursor.row();
}

void writeShare(Table &shares, const LimitPeriod &period, double revenue, double expense, double share,
                const PersonnelLimits &limits)
{
    const auto found = shareRow(shares, period);
    // A period that is there already is overwritten, so a repeated run adds no second row.
    const int row =
        found ? *found
              : shares.append({{u"ANO", period.year}, {u"TIPO", period.code()}, {u"PERIODO", period.number}});
    shares.set(row, u"TRCL", revenue);
    shares.set(row, u"TDP", expense);
    shares.set(row, u"PERC", share);
    // Reaching the limit isn't exceeding it: 54 against a maximum of 54 leaves SIT false.
    shares.set(row, u"SIT", share > limits.maximum);
}

bool ReturnToLimit::isWorthChecking() const
{
    const double threshold = limitsOf(Power::Executive).maximum; // whoever reports
    return OcorrPercDTP > threshold || Quad1PercDTP > threshold || Quad2PercDTP > threshold;
}

ReturnToLimit returnToLimit(const Table &shares, const LimitPeriod &current, const PersonnelLimits &limits)
{
    ReturnToLimit way;
    const auto shareOf = [&shares](const LimitPeriod &period) {
        const auto row = shareRow(shares, period);
        return row ? shares.amount(*row, u"PERC") : 0;
    };
    if (!shareRow(shares, current))
        return way;
    // Stays when no period exceeded its limit, so that isWorthChecking can still judge the current
    // share.
    way.Quad2PercDTP = shareOf(current);
    // Goes from the oldest of three periods to the current one and stops at the first excess. If
    // the last period and the current one both exceeded, the last one is the occurrence and the
    // current share becomes Quad1PercDTP. SIT decides as it was stored, not a new comparison with
    // limits.
    for (int back = 2; back >= 0 && !way.exceeded; --back) {
        const LimitPeriod period = current.plus(-back);
        const auto row = shareRow(shares, period);
        if (!row || !shares.value(*row, u"SIT").toBool())
            continue;
        way.exceeded = period;
        way.OcorrPercDTP = shareOf(period);
        // What lies ahead isn't known yet, even when it was reported once.
        way.Quad1PercDTP = back >= 1 ? shareOf(period.plus(1)) : 0;
        way.Quad2PercDTP = back == 2 ? shareOf(current) : 0;
    }
    // With a maximum of 54 and a share of 60 the excess is 6; a third of it, 2, has to go first,
    // which makes Quad1Lim 58. If the next period had 57, Quad2Redutor is the remaining 3; at 54
    // or less it is 0.
    way.OcorrQuadExcedente = way.OcorrPercDTP - limits.maximum;
    way.Quad1Redutor = way.OcorrQuadExcedente / 3;
    way.Quad1Lim = way.OcorrPercDTP - way.Quad1Redutor;
    way.Quad2Redutor = std::max(0.0, way.Quad1PercDTP - limits.maximum);
    return way;
}
