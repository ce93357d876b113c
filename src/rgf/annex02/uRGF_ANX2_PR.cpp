/*
 * Makes two tables of the pension system's debt. GeraQuadro fills a column for the opening and one
 * for each period up to the run's. lastPeriod takes such a table and picks three of these columns
 * by their place in pensionBalances, under names that don't depend on the period. Both must be
 * given the same period.
 */
#include "rgf/annex02/uRGF_ANX2_PR.h"

#include "annex/lines/build_lines.h"

using namespace Qt::StringLiterals;

Table TRGF_ANX2_PR::GeraQuadro(const LineSums &sums, const DebtInput &input, int divisor)
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},
                              {u"GRUPO"_s, FieldType::Integer},
                              {u"DESCRICAO"_s, FieldType::Text, 100},
                              {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (const QString &balance : pensionBalances)
        fields.push_back({balance, FieldType::Float});
    fields.push_back({u"LINHAMA"_s, FieldType::Integer});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 40});
    fields.push_back({u"TIPOGERACAO"_s, FieldType::Text, 2});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});

    const bool semester = input.period.kind == RunPeriod::Kind::Semester;
    const auto describe = [&](BuiltLine &line) {
        line.set(u"DESCRICAO", line.line().title.toString());
        line.set(u"TIPOGERACAO", semester ? u"S"_s : u"Q"_s);
        line.set(u"FILTRO", pensionAccounts(line.line()));
        // A year of semesters has no third period. The column lies past those that buildLines is
        // asked to fill, so it gets its 0 here.
        if (semester)
            line.set(u"QUAD3", 0);
    };
    const auto periods = static_cast<qsizetype>(input.period.closingMonths().size());
    // With two periods closed, first(3) takes the opening and two balances; pensionBalances must
    // hold at least that many.
    Table table = buildLines(
        Table(std::move(fields)), pensionDebtLines(), sums,
        {.key = u"SEQ"_s, .amounts = pensionBalances.first(periods + 1), .derive = describe}, divisor);
    table.acceptChanges();
    return table;
}

Table TRGF_ANX2_PR::lastPeriod(const Table &lines, const RunPeriod &period)
{
    // Counts the closed periods and is also the place of the run's own balance, as place 0 holds
    // the opening. It must be at least 1, or last - 1 would fall before the list. In the first
    // period BIM_ANT equals EXER_ANT; in the third it is the balance of the second.
    const auto last = static_cast<qsizetype>(period.closingMonths().size());
    Table table({{u"SEQ"_s, FieldType::Integer},
                 {u"LINHAMA"_s, FieldType::Integer},
                 {u"GRUPO"_s, FieldType::Integer},
                 {u"TIPO"_s, FieldType::Text, 2},
                 {u"NOME"_s, FieldType::Text, 80},
                 {u"EXPORTAR"_s, FieldType::Text, 10},
                 {u"TIPOGERACAO"_s, FieldType::Text, 1},
                 {u"EXER_ANT"_s, FieldType::Float},
                 {u"BIM_ANT"_s, FieldType::Float},
                 {u"BIM_ATUAL"_s, FieldType::Float},
                 {u"SIGAPLRF_RO"_s, FieldType::Text, 40},
                 {u"FILTRO"_s, FieldType::Text, 1024}});
    for (const int line : lines.rows()) {
        table.append({{u"SEQ", lines.value(line, u"SEQ")},
                      {u"LINHAMA", lines.value(line, u"LINHAMA")},
                      {u"GRUPO", lines.value(line, u"GRUPO")},
                      {u"TIPO", u"PR"_s},
                      {u"NOME", lines.value(line, u"DESCRICAO")},
                      {u"EXPORTAR", lines.value(line, u"EXPORTAR")},
                      {u"TIPOGERACAO", lines.value(line, u"TIPOGERACAO")},
                      {u"EXER_ANT", lines.value(line, pensionBalances.front())},
                      {u"BIM_ANT", lines.value(line, pensionBalances[last - 1])},
                      {u"BIM_ATUAL", lines.value(line, pensionBalances[last])},
                      {u"SIGAPLRF_RO", lines.value(line, u"SIGAPLRF_RO")},
                      {u"FILTRO", lines.value(line, u"FILTRO")}});
    }
    table.acceptChanges();
    return table;
}
