#include "rgf/annex03/guarantees.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

// The numbers are the SEQ of the rows, and their order matters. Lines below firstReceived are
// guarantees given, with their revenue and limits; from it on they are received. Both the sign of
// the sums and NATU rest on that boundary.
enum Line { granted = 7, RCL = 8, grantedShare = 9, limit = 10, alertLimit = 11, firstReceived = 12 };

// Guarantees abroad are in no account of the chart.
constexpr ReportLine lines[] = {
    exportedLine(1, 1, u"EXTERNAS ( I )", u"", 0, u"", u"0203010100000000"),
    exportedLine(2, 1, u"   Aval ou fiança em Operações de Crédito", u"", 13, u"EXTERN-G",
                 u"0203010101000000"),
    exportedLine(3, 1, u"   Outras Garantias nos Termos da LRF", u"", 14, u"EXTERN-GO", u"0203010102000000"),
    total(1, u"2+3+"),
    exportedLine(4, 1, u"INTERNAS ( II )", u"", 0, u"", u"0203010200000000"),
    exportedLine(5, 1, u"   Aval ou fiança em Operações de Crédito", u"CONDIA_TCE.BALCO LIKE '8111%'", 16,
                 u"INTERN-G", u"0203010201000000"),
    exportedLine(6, 1, u"   Outras garantias nos Termos da LRF", u"CONDIA.BALCO LIKE '812%'", 17,
                 u"INTERN-GO", u"0203010202000000"),
    total(4, u"5+6+"),
    exportedLine(granted, 2, u"TOTAL GARANTIAS CONCEDIDAS ( III ) = ( I + II )", u"", 0, u"",
                 u"0203010300000000"),
    total(granted, u"1+4+"),
    exportedLine(RCL, 3, u"RECEITA CORRENTE LÍQUIDA - RCL ( IV )", u"", 19, u"", u"0203010400000000"),
    exportedLine(grantedShare, 4, u"% do TOTAL DAS GARANTIAS sobre a RCL", u"", 0, u"", u"0203010500000000"),
    exportedLine(limit, 5, u"LIMITE DEFINIDO POR RESOL. DO SENADO FEDERAL", u"", 21, u"",
                 u"0203010600000000"),
    exportedLine(alertLimit, 6, u"LIMITE DE ALERTA (inciso III do §1º do art. 59 da LRF)", u"", 0, u"",
                 notExported),
    exportedLine(firstReceived, 7, u"EXTERNAS ( V )", u"", 0, u"", u"0203020100000000"),
    exportedLine(13, 7, u"   Aval ou fiança em Operações de Crédito",
                 u"CONDIA_TCE.BALCO LIKE '7121401%' OR CONDIA_TCE.BALCO LIKE '7121402%'", 27, u"EXTERN-C",
                 u"0203020101000000"),
    exportedLine(14, 7, u"   Outras Garantias nos Termos da LRF",
                 u"CONDIA_TCE.BALCO LIKE '7121499%' OR CONDIA_TCE.BALCO LIKE '7121403%'", 28, u"EXTERN-CO",
                 u"0203020102000000"),
    total(12, u"13+14+"),
    exportedLine(15, 7, u"INTERNAS ( VI )", u"", 0, u"", u"0203020200000000"),
    exportedLine(16, 7, u"   Aval ou fiança em Operações de Crédito",
                 u"CONDIA_TCE.BALCO LIKE '7121301%' OR CONDIA_TCE.BALCO LIKE '7121302%'", 30, u"INTERN-C",
                 u"0203020201000000"),
    exportedLine(17, 7, u"   Outras garantias nos Termos da LRF",
                 u"CONDIA_TCE.BALCO LIKE '7121399%' OR CONDIA_TCE.BALCO LIKE '7121303%'", 31, u"INTERN-CO",
                 u"0203020202000000"),
    total(15, u"16+17+"),
    exportedLine(18, 8, u"TOTAL CONTRAGARANTIAS RECEBIDAS ( VII ) = ( V + VI )", u"", 0, u"",
                 u"0203020301000000"),
    total(18, u"12+15+"),
};

Table emptyTable()
{
    std::vector<Field> fields{{u"NATU"_s, FieldType::Text, 1},
                              {u"GRUPO"_s, FieldType::Integer},
                              {u"SEQ"_s, FieldType::Integer},
                              {u"NOME"_s, FieldType::Text, 70},
                              {u"EXPORTAR"_s, FieldType::Text, 10}};
    for (const QString &column : guaranteeColumns)
        fields.push_back({column, FieldType::Float});
    for (const Field &field : std::initializer_list<Field>{{u"LINHAMA"_s, FieldType::Integer},
                                                           {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
                                                           {u"TIPOGERACAO"_s, FieldType::Text, 1},
                                                           {u"FILTRO"_s, FieldType::Text, 1024}})
        fields.push_back(field);
    return Table(std::move(fields));
}

int rowOf(const Table &table, Line line)
{
    return placeOfLine(table, u"SEQ"_s, line);
}

// What follows from the revenue. Shares are the same in both units: those of the whole amounts.
void writeRevenue(Table &table, const Table &whole, const GuaranteesInput &input, int divisor)
{
    // Place 0 is the year before and the periods follow, in step with guaranteeColumns and the
    // percentages. Each of those lists must be at least as long as this one.
    std::vector<double> revenues{input.rcl.previousYear};
    std::ranges::copy(input.rcl.periods, std::back_inserter(revenues));
    for (std::size_t i = 0; i < revenues.size(); ++i) {
        const QString &column = guaranteeColumns[static_cast<qsizetype>(i)];
        const double revenue = revenues[i];
        table.set(rowOf(table, RCL), column, ArredondaQuociente(revenue, divisor));
        // The total comes from whole because the revenue is whole too; a total in thousands would
        // make the share a thousand times too small.
        table.set(rowOf(table, grantedShare), column,
                  ArredondaQuociente(whole.amount(rowOf(whole, granted), column), revenue, 100));
        // Each column has its own percentage. A revenue of 50,000,000 at 22, in thousands, gives
        // 50,000,000 * 22 / 100,000 = 11,000.
        for (const auto &[line, percentages] :
             {std::pair{limit, input.limits.senate}, {alertLimit, input.limits.alert}})
            table.set(rowOf(table, line), column,
                      ArredondaQuociente(revenue * percentages[i], 100 * divisor));
    }
}

} // namespace

LineSums readGuarantees(Connection &connection, const GuaranteesInput &input)
{
    const QDate opening(input.period.last.year(), 1, 1);
    LineSums sums;
    for (const QString &journal : {u"CONDIA_TCE"_s, u"CONDIA"_s}) {
        std::vector<LineSums::Share> shares;
        for (const ReportLine &line : lines) {
            // The dot keeps CONDIA from taking the lines of CONDIA_TCE. A line with an empty
            // condition, such as a heading, matches neither journal and isn't read.
            if (!line.condition.startsWith(journal + u'.'))
                continue;
            // The parentheses matter where a condition joins accounts with OR: AND binds tighter,
            // so the entity would otherwise restrict just the last account. Both days are 1
            // January at first, so the opening column takes the entries of that day alone.
            LineSums::Share share{.line = line.number,
                                  .column = guaranteeColumns.front(),
                                  .condition =
                                      u"(%1)"_s.arg(line.condition) + andOfEntity(input.entity, journal),
                                  .days = {opening, opening},
                                  // What is received stands on accounts that debits increase.
                                  .factor = line.number >= firstReceived ? -1 : 1};
            shares.push_back(share);
            qsizetype column = 0;
            for (const int month : input.period.closingMonths()) {
                // The share stored before is a copy, so this one can be changed and stored again.
                // Its first day stays 1 January, which makes the balances cumulative. With two
                // quadrimesters closed a line has three shares: 1 January alone, up to 30 April
                // and up to 31 August.
                share.column = guaranteeColumns[++column];
                share.days.last = monthDays(opening.year(), month).last;
                shares.push_back(share);
            }
        }
        sums.read(connection, journalEntries(journal), shares);
    }
    return sums;
}

Table guaranteesTable(const LineSums &sums, const GuaranteesInput &input, int divisor)
{
    const QString kind = input.period.kind == RunPeriod::Kind::Semester ? u"S"_s : u"Q"_s;
    const auto describe = [&kind](BuiltLine &line) {
        line.set(u"NATU", line.line().number < firstReceived ? u"A"_s : u"B"_s);
        line.set(u"TIPOGERACAO", kind);
        line.set(u"FILTRO", line.line().condition.toString());
    };
    Table table = buildLines(emptyTable(), lines, sums,
                             {.key = u"SEQ"_s, .amounts = guaranteeColumns, .derive = describe}, divisor);
    // For thousands the inner call builds the table once more in whole units; with its divisor of
    // 1 it goes no deeper. It reads no journal, as the sums are already there.
    writeRevenue(table, divisor == 1 ? table : guaranteesTable(sums, input), input, divisor);
    table.acceptChanges();
    return table;
}
