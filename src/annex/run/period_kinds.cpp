/*
 * Builds the kinds of period that forms offer and turns a chosen list entry into dates. The
 * functions that return a PeriodKind fill in its captions and, except for freePeriods(), a list of
 * items with months, stamp and file suffix. Those that return a PeriodChoice put such kinds
 * together and set where they are offered. The items hold months but no year; PeriodKind::period()
 * adds the year when a report is run.
 */
#include "annex/run/period_kinds.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

RunPeriod PeriodKind::period(int year, int index) const
{
    // A place past the end makes at() throw std::out_of_range. So does -1, which the cast turns
    // into a huge number, and so does any index into a kind without items.
    const Item &item = items.at(static_cast<std::size_t>(index));
    // Months 3 and 4 with the year 2016 give a period from 01/03/2016 to the end of April 2016.
    // The year is also passed for the last day, since the length of February depends on it.
    return {.kind = kind,
            .first = QDate(year, item.firstMonth, 1),
            .last = QDate(year, item.lastMonth, UltimoDiaMes(item.lastMonth, year)),
            .text = item.text,
            .stamp = item.stamp,
            .fileSuffix = item.fileSuffix};
}

PeriodKind bimesters()
{
    PeriodKind kind{.kind = RunPeriod::Kind::Bimester,
                    .caption = u"Bimestre"_s,
                    .prompt = u"Bimestre de Referência"_s,
                    .missing = u"Especifique o Bimestre!"_s,
                    .button = u"bimestre"_s};
    int number = 0;
    for (const QStringView text :
         {u"1 - Janeiro - Fevereiro", u"2 - Março - Abril", u"3 - Maio - Junho", u"4 - Julho -  Agosto",
          u"5 - Setembro - Outubro", u"6 - Novembro - Dezembro"}) {
        ++number;
        const QString code = QString::number(number);
        // The months follow from the place in the list: number 3 gives 2 * 3 - 1 = 5 and 2 * 3 =
        // 6, with stamp BIM3 and suffix 3. The texts above must therefore stay in the order of the
        // year.
        kind.items.push_back({text.toString(), 2 * number - 1, 2 * number, u"BIM"_s + code, code});
    }
    return kind;
}

// Copies and files of a month have two digits, so that they never pass for a bimester's.
PeriodKind months()
{
    PeriodKind kind{.kind = RunPeriod::Kind::Month,
                    .caption = u"Mês"_s,
                    .prompt = u"Mês de Referência"_s,
                    .missing = u"Especifique o Mês de Referência!"_s,
                    .button = u"mes"_s};
    for (int month = 1; month <= 12; ++month) {
        // Filled with a zero to two places: March gives 03 and the stamp BIM03, where the third
        // bimester has BIM3.
        const QString code = u"%1"_s.arg(month, 2, 10, '0'_L1);
        // The months are read from entry 1 on; entry 0 is not used here.
        const QString name = NOME_MESES.at(static_cast<std::size_t>(month)).toString();
        kind.items.push_back({code + u" - "_s + name, month, month, u"BIM"_s + code, code});
    }
    return kind;
}

PeriodKind freePeriods()
{
    // The items stay empty, so period() would throw for this kind.
    return {.kind = RunPeriod::Kind::Free,
            .caption = u"Período"_s,
            .prompt = u"Período de Referência"_s,
            .missing = u"Especifique a data inicial e/ou data final!"_s,
            .button = u"periodo"_s};
}

PeriodKind wholeYear()
{
    return {.kind = RunPeriod::Kind::Year,
            .caption = u"Anual"_s,
            .prompt = u"Ano de Referência"_s,
            .missing = u"Especifique o Período!"_s,
            .items = {{u"1 - Janeiro - Dezembro"_s, 1, 12, u"BIM6"_s, u"1"_s}}};
}

PeriodKind quadrimesters()
{
    return {.kind = RunPeriod::Kind::Quadrimester,
            .caption = u"Quadrimestre"_s,
            .prompt = u"Informe o Quadrimestre Desejado"_s,
            .missing = u"Atenção Informe o Quadrimestre Desejado"_s,
            .items = {{u"1 - Janeiro  a  Abril"_s, 1, 4, u"QUA1"_s, u"_1QUAD"_s},
                      {u"2 - Maio a  Agosto"_s, 5, 8, u"QUA2"_s, u"_2QUAD"_s},
                      {u"3 - Setembro  a  Dezembro"_s, 9, 12, u"QUA3"_s, u"_3QUAD"_s}},
            .list = u"comboQ"_s};
}

PeriodKind semesters()
{
    return {.kind = RunPeriod::Kind::Semester,
            .caption = u"Semestre"_s,
            .prompt = u"Informe o Semestre Desejado"_s,
            .missing = u"Atenção Informe o Semestre Desejado"_s,
            .items = {{u"1 - Janeiro   a  Junho"_s, 1, 6, u"SEM1"_s, u"_1SEM"_s},
                      {u"7 - Julho   a     Dezembro"_s, 1, 12, u"SEM7"_s, u"_7SEM"_s}},
            .list = u"comboS"_s};
}

PeriodKind managementMonths()
{
    PeriodKind kind{.kind = RunPeriod::Kind::Month,
                    .caption = u"Mensal"_s,
                    .prompt = u"Informe o Mês Desejado"_s,
                    .missing = u"Atenção Informe o Mês Desejado"_s,
                    .list = u"comboM"_s};
    for (int month = 1; month <= 12; ++month) {
        // Not padded, unlike in months(): March gives MES3 and _3MES.
        const QString code = QString::number(month);
        const QString name = NOME_MESES.at(static_cast<std::size_t>(month)).toString();
        kind.items.push_back({code + u" - "_s + name, month, month, u"MES"_s + code, u"_%1MES"_s.arg(code)});
    }
    return kind;
}

PeriodChoice bimestersAndMonths()
{
    // The preset stays 0, an index into this list, so the bimester is chosen at the start.
    return {.kinds = {bimesters(), months()}, .states = {u"RS"_s}};
}

PeriodChoice bimestersPeriodsAndMonths()
{
    PeriodChoice choice{.kinds = {bimesters(), freePeriods(), months()}, .states = {u"RS"_s}};
    // back() is the kind made by months() only while that one stands last in the list above.
    choice.kinds.back().missing = u"Especifique o mês de referência!"_s;
    return choice;
}

PeriodChoice inEveryState(PeriodChoice periods)
{
    // The parameter is a copy, so a choice that the caller keeps does not lose its states.
    periods.states.clear();
    return periods;
}

PeriodChoice quadrimestersAndSemesters()
{
    return {.kinds = {quadrimesters(), semesters()}, .name = u"OP"_s};
}

PeriodChoice closedExercise()
{
    PeriodKind kind = wholeYear();
    // One kind with one item and no text is what isFixed() looks for. The months are still needed,
    // so that period() with index 0 covers January to December.
    kind.items = {{.text = {}, .firstMonth = 1, .lastMonth = 12, .stamp = {}, .fileSuffix = {}}};
    return {.kinds = {kind}};
}
