/*
 * Builds the lines of the pension statement in two stages. The constructor reads the sums of the
 * year and, where there is a database for it, of the year before, at the same time. Afterwards
 * lines() makes a table from those sums in the unit asked for, as often as needed and without
 * reading again. Amounts typed by hand take the place of the earlier year when its books are
 * missing.
 */
#include "rreo/annex04/pension_statement.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex04/pension_lines.h"
#include "rreo/annex04/pension_sums.h"

#include <future>

using namespace Qt::StringLiterals;

namespace {

// Used both for the fields of the table and for the rules that fill them, so a new amount is added
// here once.
const QStringList &amountColumns()
{
    static const QStringList columns{u"PREV_INICIAL"_s,      u"PREV_ATUAL"_s,
                                     u"EMPENHADO_PER"_s,     u"EMPENHADO"_s,
                                     u"EMPENHADO_ANT"_s,     u"PERIODO"_s,
                                     u"ACUMULADO"_s,         u"ACUMULADO_ANT"_s,
                                     u"RP_NAO_PROCESSADO"_s, u"RP_NAO_PROCESSADO_ANT"_s};
    return columns;
}

Table emptyTable()
{
    std::vector<Field> fields{{u"QUADRO"_s, FieldType::Integer},
                              {u"SEQ"_s, FieldType::Integer},
                              {u"EXPORTAR"_s, FieldType::Text, 10},
                              {u"NOME"_s, FieldType::Text, 255}};
    for (const QString &column : amountColumns())
        fields.push_back({column, FieldType::Float});
    fields.push_back({u"LINHAMA"_s, FieldType::Integer});
    fields.push_back({u"FILTRO"_s, FieldType::Text, 1024});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return Table(std::move(fields));
}

// There is one typed amount for each line and bimester, which all columns of the year before show. Totals are
// worked out afterwards, whatever was typed there.
void showTyped(BuiltLine &built, const Table &typed, QDate last)
{
    const ReportLine &line = built.line();
    Cursor amounts(typed);
    // locate also moves the cursor to the line's record, from which the amount below is read. A
    // line without a record keeps what it has.
    if (line.group == pension::Reserve || !amounts.locate(u"SEQ"_s, {line.number}))
        return;
    // Months are turned into bimesters with two digits: April gives (4 + 1) / 2 = 2 and VALOR02,
    // December gives 13 / 2 = 6 and VALOR06.
    const double amount = amounts.amount(u"VALOR%1"_s.arg((last.month() + 1) / 2, 2, 10, '0'_L1));
    const bool expense = line.group == pension::Expense;
    built.set(u"ACUMULADO_ANT", amount);
    if (expense || line.group == pension::IntraBudgetExpense)
        built.set(u"EMPENHADO_ANT", amount);
    // What is left to pay is known at the end of the year, so the column stays empty in other
    // months, as it does when the books are read.
    if (expense && last.month() == 12)
        built.set(u"RP_NAO_PROCESSADO_ANT", amount);
}

// The result takes all that came in so far, whichever column of the expense it stands in.
void finishTotal(BuiltLine &total)
{
    if (total.line().number != pension::result)
        return;
    // With 1000.00 received so far, 800.00 committed and 150.00 liquidated in the period,
    // EMPENHADO becomes 200.00 and PERIODO 850.00.
    const auto difference = [&total](QStringView column, QStringView received) {
        const double spent = total.amountOf(pension::totalExpense, column);
        total.set(column, ArredondaValor(total.amountOf(pension::totalRevenue, received) - spent, 2));
    };
    difference(u"EMPENHADO", u"ACUMULADO");
    difference(u"EMPENHADO_ANT", u"ACUMULADO_ANT");
    difference(u"PERIODO", u"ACUMULADO");
}

} // namespace

PensionStatement::PensionStatement(const RunDatabases &databases, const Input &input, Progress &progress)
    : m_input(input)
    , m_ownEntity(PensionBooks::haveOwnEntity(databases.year))
{
    // The five steps are those that readYear reports; a step added there must be counted here too.
    progress.start(5);
    const auto books = [&](Connection &year) {
        return PensionBooks(year, m_ownEntity, input.withoutDeductedEarnings);
    };
    // The years are in databases of their own, so nobody has to wait for one after the other.
    std::future<LineSums> before;
    // With books for the year before, the typed amounts are dropped so that they can't overwrite
    // what is read.
    if (databases.previous) {
        m_input.typed = std::nullopt;
        // The references stay valid because the constructor doesn't end before this task: get()
        // waits for it, and if readYear throws, the destructor of the future does. The task fills
        // sums of its own, so m_sums isn't shared between threads.
        before = std::async(std::launch::async, [&] {
            const QDate last = input.DATA_FINAL;
            // Takes the last day of the same month a year earlier, so a period up to 29 February
            // 2020 is set beside one up to 28 February 2019.
            return books(*databases.previous).yearBefore(monthDays(last.year() - 1, last.month()).last);
        });
    }
    books(databases.year).readYear(m_sums, {input.DATA_INICIAL, input.DATA_FINAL}, progress);
    if (before.valid())
        m_sums.add(before.get());
}

Table PensionStatement::lines(int DIVISOR) const
{
    LineRules rules{.key = u"SEQ"_s, .amounts = amountColumns(), .finishTotal = finishTotal};
    // Typed amounts are shown just for a fund with an entity of its own.
    if (m_input.typed && m_ownEntity)
        rules.derive = [this](BuiltLine &line) { showTyped(line, *m_input.typed, m_input.DATA_FINAL); };
    rules.finish = [this](BuiltLine &line) {
        // Keeps with the line the query for its movements up to the end of the period.
        line.set(u"FILTRO", pensionQuery(line.line(), m_ownEntity, m_input.DATA_FINAL));
    };
    return inOrder(buildLines(emptyTable(), pensionLines(), m_sums, rules, DIVISOR), u"SEQ"_s);
}
