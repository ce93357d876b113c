#include "rgf/annex04/uRGF_ANX4.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rgf/annex04/credit_lines.h"

using namespace Qt::StringLiterals;

namespace {

const QString inPeriod = u"PERIODO"_s;
const QString soFar = u"ACUMULADO"_s;

// These are line numbers of creditLines(), looked up in ORDEM, so both lists must agree.
enum Line {
    subject = 1,
    notSubject = 20,
    RCL = 30,
    forbidden = 40,
    forbiddenInPeriod = 41,
    forbiddenBefore = 42,
    compared = 50,
    limit = 60,
    alertLimit = 70,
    advances = 80,
    advancesLimit = 90,
    everything = 100
};

Table emptyTable()
{
    return Table({{u"PAGINA"_s, FieldType::Integer},
                  {u"ORDEM"_s, FieldType::Integer},
                  {u"GRUPO"_s, FieldType::Integer},
                  {u"LINHAMA"_s, FieldType::Integer},
                  {u"LINHAMS"_s, FieldType::Integer},
                  {u"NOME"_s, FieldType::Text, 255},
                  {u"EXPORTAR"_s, FieldType::Text, 10},
                  {inPeriod, FieldType::Float},
                  {soFar, FieldType::Float},
                  {u"PERC"_s, FieldType::Float},
                  {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
                  {u"TIPOGERACAO"_s, FieldType::Text, 1},
                  {u"EXERC_ANT"_s, FieldType::Float},
                  {u"FILTRO"_s, FieldType::Text, 1024}});
}

QString accounts(const ReportLine &line)
{
    return line.condition.isEmpty() ? QString() : isChosenAccount(u"RGF04"_s, QString::number(line.number));
}

int pageOf(int line)
{
    return line < notSubject ? 1 : line < RCL ? 2 : line < everything ? 3 : 4;
}

// Shares are the same in both units: those of the whole amounts.
void writeLimits(Table &table, const Table &whole, const CreditInput &input, int divisor)
{
    // In whole units the share is the given percentage or is worked out: 500,000 of an RCL of
    // 10,000,000 gives 5. With another divisor it is copied from the same row of the whole table,
    // so both tables must have their rows in the same order.
    const auto write = [&](Line line, double amount, std::optional<double> percentage = {}) {
        const int row = placeOfLine(table, u"ORDEM"_s, line);
        table.set(row, inPeriod, amount);
        if (divisor == 1)
            table.set(row, soFar, percentage ? *percentage : ArredondaValor(amount / input.RCL * 100, 4));
        else
            table.set(row, soFar, whole.value(row, soFar));
    };
    // Divides once, by 100 and the unit together, so the amount is rounded once: 16 percent of
    // 10,000,000 in thousands is 160,000,000 / 100,000 = 1,600.
    const auto writeShare = [&](Line line, double percentage) {
        write(line, ArredondaQuociente(input.RCL * percentage, 100 * divisor), percentage);
    };
    const auto operations = [&](Line line) {
        return table.amount(placeOfLine(table, u"ORDEM"_s, line), soFar);
    };
    std::array<double, 3> typed = input.typed;
    for (double &amount : typed)
        amount = ArredondaQuociente(amount, divisor);
    const auto [ofPeriod, ofPeriodsBefore, revenueAdvances] = typed;
    const double total = ArredondaValor(operations(subject) + ofPeriod, 2);

    writeShare(RCL, 100);
    write(forbidden, ArredondaValor(ofPeriod + ofPeriodsBefore, 2));
    write(forbiddenInPeriod, ofPeriod);
    write(forbiddenBefore, ofPeriodsBefore);
    write(compared, total);
    writeShare(limit, 16);
    writeShare(alertLimit, 14.4);
    write(advances, revenueAdvances);
    writeShare(advancesLimit, 7);
    write(everything, ArredondaValor(total + operations(notSubject), 2));
}

} // namespace

PeriodChoice creditPeriods()
{
    PeriodChoice periods = quadrimestersAndSemesters();
    // Relies on the semesters being the last kind and the second semester their last item.
    periods.kinds.back().items.back().firstMonth = 7;
    return periods;
}

// SEQ 1, 2 and 3 give the amounts in the order of CreditInput::typed, and a missing row leaves a
// zero. A semester with one closing month reads QUAD2, one with two reads QUAD3.
std::array<double, 3> typedOperations(const Table &grid, const RunPeriod &period)
{
    // Semesters have the columns of the last two quadrimesters.
    const std::size_t column =
        period.closingMonths().size() + (period.kind == RunPeriod::Kind::Semester ? 1 : 0);
    std::array<double, 3> typed{};
    for (std::size_t i = 0; i < typed.size(); ++i) {
        Cursor row(grid);
        if (row.locate(u"SEQ"_s, {static_cast<int>(i) + 1}))
            typed[i] = row.amount(u"QUAD%1"_s.arg(column));
    }
    return typed;
}

LineSums TRGF_ANX4::read(Connection &connection, const CreditInput &input)
{
    const QDate yearBegin(input.period.last.year(), 1, 1);
    std::vector<LineSums::Share> shares;
    for (const ReportLine &line : creditLines()) {
        if (line.condition.isEmpty())
            continue;
        const QString condition = accounts(line) + andOfEntity(input.entity);
        shares.push_back({line.number, inPeriod, condition, {input.period.first, input.period.last}});
        shares.push_back({line.number, soFar, condition, {yearBegin, input.period.last}});
    }
    LineSums sums;
    sums.read(connection, journal(), shares);
    return sums;
}

Table TRGF_ANX4::GeraQuadro(const LineSums &sums, const CreditInput &input, int divisor)
{
    const QString kind = input.period.kind == RunPeriod::Kind::Semester ? u"S"_s : u"Q"_s;
    const auto describe = [&kind](BuiltLine &line) {
        line.set(u"PAGINA", pageOf(line.line().number));
        line.set(u"PERC", 0);
        line.set(u"TIPOGERACAO", kind);
        line.set(u"EXERC_ANT", 0);
        line.set(u"FILTRO", accounts(line.line()));
        if (line.line().number == forbidden)
            line.set(u"LINHAMS", 27);
    };
    Table table = buildLines(emptyTable(), creditLines(), sums,
                             {.key = u"ORDEM"_s, .amounts = {inPeriod, soFar}, .derive = describe}, divisor);
    // For another unit the table is built once more with the default divisor 1, where the
    // recursion ends. With divisor 1 the table stands in for the whole one, which is then not
    // read.
    writeLimits(table, divisor == 1 ? table : GeraQuadro(sums, input), input, divisor);
    table.acceptChanges();
    return table;
}
