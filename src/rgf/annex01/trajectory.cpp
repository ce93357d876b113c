/*
 * Turns the way back to the personnel limit into rows that can be typed, recomputed, stored and
 * printed. addTrajectory starts a row with zeros and the maximum, setCheckpoints fills in its
 * three periods, and Apurar derives the dependent percentages from those already in the row. For
 * printing, such a row or a computed ReturnToLimit becomes a PrintedTrajectory, whose nine
 * percentages stand in the order (a) to (i); returnToLimitForSigap takes them apart by that same
 * order. TIPO and REF together identify a row.
 */
#include "rgf/annex01/trajectory.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

const QString title = u"TRAJETÓRIA DE RETORNO AO LIMITE DA DESPESA TOTAL COM PESSOAL"_s;

} // namespace

QString typedTrajectories(const QString &entity)
{
    return ownName(u"RGF_ANEXO01_TPD_COMPLETO"_s, entity) + ".XML"_L1;
}

std::vector<Field> trajectoryFields()
{
    std::vector<Field> fields{{u"TIPO"_s, FieldType::Text, 1},
                              {u"REF"_s, FieldType::Text, 30},
                              {u"Q1ANO"_s, FieldType::Text, 10},
                              {u"Q1REF"_s, FieldType::Text, 30}};
    // Currency is also how addTrajectory recognises the columns that start at zero, so an amount
    // of another type would be left unset there.
    const auto addAmounts = [&fields](std::initializer_list<QString> names) {
        for (const QString &name : names)
            fields.push_back({name, FieldType::Currency});
    };
    addAmounts({u"Q1A"_s, u"Q1B"_s, u"Q1C"_s});
    fields.push_back({u"Q2ANO"_s, FieldType::Text, 10});
    fields.push_back({u"Q2REF"_s, FieldType::Text, 30});
    addAmounts({u"Q2D"_s, u"Q2E"_s, u"Q2F"_s});
    fields.push_back({u"Q3ANO"_s, FieldType::Text, 10});
    fields.push_back({u"Q3REF"_s, FieldType::Text, 30});
    addAmounts({u"Q3G"_s, u"Q3H"_s, u"Q3I"_s});
    return fields;
}

QString termCode(Term term)
{
    return term == Term::Doubled ? u"D"_s : u"N"_s;
}

// Whatever is stored counts as the normal term unless it is exactly "D" after trimming, so an
// empty column needs no case of its own.
Term chosenTerm(Connection &connection)
{
    const QString code = connection.value(u"SELECT RGF_DP_TRAJ FROM CADCLI"_s).toString().trimmed();
    return code == termCode(Term::Doubled) ? Term::Doubled : Term::Normal;
}

QStringList periodNames()
{
    // The year 0 is a filler, for nothing but the names leaves this function.
    QStringList names;
    for (int number = 1; number <= 3; ++number)
        names << LimitPeriod{LimitPeriod::Quadrimester, 0, number}.name();
    for (int number = 1; number <= 2; ++number)
        names << LimitPeriod{LimitPeriod::Semester, 0, number}.name();
    return names;
}

int addTrajectory(Table &trajectories, Term term, const LimitPeriod &period, const PersonnelLimits &limits)
{
    const int row = trajectories.append({{u"TIPO", termCode(term)}, {u"REF", period.name()}});
    // Amounts start at 0 rather than empty; Apurar reads a Q1B of 0 as a share that is not known
    // yet.
    for (const Field &field : trajectories.fields()) {
        if (field.type == FieldType::Currency)
            trajectories.set(row, field.name, 0);
    }
    // The maximum stands in the row twice, as (a) and as (h). Apurar reads Q1A but writes neither,
    // so both keep what is typed over them.
    trajectories.set(row, u"Q1A", limits.maximum);
    trajectories.set(row, u"Q3H", limits.maximum);
    setCheckpoints(trajectories, row, term, period);
    return row;
}

std::optional<int> trajectoryRow(const Table &trajectories, Term term, const QString &REF)
{
    Cursor cursor(trajectories);
    // The term belongs to the key because the same REF may have a row under "N" and another under
    // "D".
    if (!cursor.locate(u"TIPO;REF"_s, {termCode(term), REF}))
        return std::nullopt;
    return cursor.row();
}

void setCheckpoints(Table &trajectories, int row, Term term, const LimitPeriod &exceeded)
{
    // The doubled term stretches the distance between checkpoints, not their number: they lie 0, 1
    // and 2 periods after the excess in the normal term, and 0, 2 and 4 in the doubled one.
    const int step = term == Term::Doubled ? 2 : 1;
    for (int place = 0; place < 3; ++place) {
        const LimitPeriod period = exceeded.plus(place * step);
        const QString prefix = u"Q%1"_s.arg(place + 1);
        trajectories.set(row, prefix + u"ANO"_s, QString::number(period.year));
        trajectories.set(row, prefix + u"REF"_s, period.name());
    }
}

// With a maximum of 54 and a share of 60, Q1C becomes 6, Q2D 2 and Q2E 58; a Q2F of 57 then leaves
// 3 for Q3G. The order matters, as Q2E reads the Q2D just written. While Q1B is 0, the first three
// results are 0 as well. Q3G never falls below 0.
void Apurar(Table &trajectories, int row)
{
    const auto amount = [&](QStringView column) { return trajectories.amount(row, column); };
    // Whoever shows the row hears of changes alone.
    const auto set = [&](QStringView column, double value) {
        // The new value is converted to the column's type before the comparison. A third such as 7
        // / 3 could otherwise differ from its stored form on each run and be written again without
        // having changed.
        const int place = trajectories.column(column);
        const QVariant stored = toFieldType(value, trajectories.fields()[static_cast<std::size_t>(place)]);
        if (trajectories.value(row, place) != stored)
            trajectories.set(row, place, stored);
    };
    // Before the share is known, nothing follows from it.
    const double excess = amount(u"Q1B") == 0 ? 0 : amount(u"Q1B") - amount(u"Q1A");
    set(u"Q1C", excess);
    set(u"Q2D", excess / 3);
    set(u"Q2E", amount(u"Q1B") - amount(u"Q2D"));
    set(u"Q3G", std::max(0.0, amount(u"Q2F") - amount(u"Q1A")));
}

PrintedTrajectory printedTrajectory(const ReturnToLimit &way, const PersonnelLimits &limits)
{
    // way.exceeded must hold a period, as it is dereferenced unchecked. The percentages follow (a)
    // to (i), with the maximum given as both (a) and (h). The checkpoints are one period apart, as
    // in the normal term.
    return {title,
            {*way.exceeded, way.exceeded->plus(1), way.exceeded->plus(2)},
            {limits.maximum, way.OcorrPercDTP, way.OcorrQuadExcedente, way.Quad1Redutor, way.Quad1Lim,
             way.Quad1PercDTP, way.Quad2Redutor, limits.maximum, way.Quad2PercDTP}};
}

PrintedTrajectory printedTrajectory(const Table &typed, int row, Term term)
{
    // Year and name are stored apart, so each period is put together again from its ANO and REF
    // columns.
    const auto period = [&](const QString &prefix) {
        return LimitPeriod::named(typed.text(row, prefix + u"REF"_s), typed.integer(row, prefix + u"ANO"_s));
    };
    PrintedTrajectory trajectory{title, {period(u"Q1"_s), period(u"Q2"_s), period(u"Q3"_s)}, {}};
    if (term == Term::Doubled)
        trajectory.title += u" - (PRAZO DUPLICADO)"_s;
    std::size_t place = 0;
    for (const QStringView column : {u"Q1A", u"Q1B", u"Q1C", u"Q2D", u"Q2E", u"Q2F", u"Q3G", u"Q3H", u"Q3I"})
        trajectory.percentages[place++] = typed.amount(row, column);
    return trajectory;
}

Table returnToLimitForSigap(const PrintedTrajectory &trajectory)
{
    // The letters are bound by position alone. Whoever reorders the percentages has to change both
    // printedTrajectory functions and this line together.
    const auto &[a, b, c, d, e, f, g, h, i] = trajectory.percentages;
    Table table({{u"Quad1Lim"_s, FieldType::Float},
                 {u"Quad1PercDTP"_s, FieldType::Float},
                 {u"Quad1Redutor"_s, FieldType::Float},
                 {u"Quad2Exercicio"_s, FieldType::Integer},
                 {u"Quad2Lim"_s, FieldType::Float},
                 {u"Quad2Redutor"_s, FieldType::Float},
                 {u"Quad2PercDTP"_s, FieldType::Float},
                 {u"OcorrQuadLim"_s, FieldType::Float},
                 {u"OcorrQuadExcedente"_s, FieldType::Float},
                 {u"OcorrPercDTP"_s, FieldType::Float},
                 {u"ExercicioA"_s, FieldType::Text, 10},
                 {u"QuadA"_s, FieldType::Text, 10},
                 {u"ExercicioB"_s, FieldType::Text, 10},
                 {u"QuadB"_s, FieldType::Text, 10},
                 {u"ExercicioC"_s, FieldType::Text, 10},
                 {u"QuadC"_s, FieldType::Text, 10}});
    const int row = table.append({{u"OcorrQuadLim", a},
                                  {u"OcorrPercDTP", b},
                                  {u"OcorrQuadExcedente", c},
                                  {u"Quad1Redutor", d},
                                  {u"Quad1Lim", e},
                                  {u"Quad1PercDTP", f},
                                  {u"Quad2Redutor", g},
                                  {u"Quad2Lim", h},
                                  {u"Quad2PercDTP", i}});
    // The letter moves on with the periods: the one of the excess goes to ExercicioA and QuadA,
    // the next to B, the last to C. Quadrimesters 1, 2 and 3 are written as "7", "8" and "9".
    char16_t letter = u'A';
    for (const LimitPeriod &period : trajectory.periods) {
        table.set(row, u"Exercicio"_s + letter, QString::number(period.year));
        table.set(row, u"Quad"_s + letter, QString::number(period.number + 6)); // the court's codes
        ++letter;
    }
    table.acceptChanges();
    return table;
}
