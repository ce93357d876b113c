/*
 * Computes the nominal result from balances in the journal. The constructor turns the lines that
 * have accounts into sums to be read, three balances for each choice of accounts, reads them with
 * one call into m_sums and keeps one query per line in m_queries. GeraQuadro then works from these
 * two alone and takes no connection, so it can be called again with another divisor. While it
 * builds the table, finishTotal adjusts the deductions and the result.
 */
#include "rreo/annex05/uRREO_ANX5.h"

#include "annex/lines/build_lines.h"
#include "frame/routines/rounding.h"
#include "platform/data/cursor.h"
#include "rreo/annex05/nominal_lines.h"

using namespace Qt::StringLiterals;

namespace {

// The constructor gives this name to a test on TABEMPRESA.TIPO, and the conditions in addBalances
// compare it with 1 or 0, so both must use the same spelling.
const QString ofPensionFund = u"DO_RPPS"_s;

Table emptyTable()
{
    return Table({{u"SEQ"_s, FieldType::Integer},
                  {u"LINHAMA"_s, FieldType::Integer},
                  {u"GRUPO"_s, FieldType::Integer},
                  {u"TIPO"_s, FieldType::Text, 2},
                  {u"NOME"_s, FieldType::Text, 80},
                  {u"EXPORTAR"_s, FieldType::Text, 10},
                  {u"EXER_ANT"_s, FieldType::Float},
                  {u"BIM_ANT"_s, FieldType::Float},
                  {u"BIM_ATUAL"_s, FieldType::Float},
                  {u"BIMESTRE"_s, FieldType::Text, 1},
                  {u"UNIDADE"_s, FieldType::Integer},
                  {u"LINHARN"_s, FieldType::Integer},
                  {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
                  {u"FILTRO"_s, FieldType::Text, 1024}});
}

QString accountsOf(const ReportLine &line, ChosenAccounts which)
{
    // The parentheses keep an OR inside the line's own condition from escaping the AND that
    // addBalances puts before it.
    return line.condition == chosenAccounts
               ? isChosenAccount(u"RREO05"_s, QString::number(line.number), which)
               : u'(' + line.condition.toString() + u')';
}

// The line's balances at the end of the year before, of the period before and of the period.
void addBalances(std::vector<LineSums::Share> &shares, const ReportLine &line, const TRREO_ANX5::Input &input,
                 ChosenAccounts which)
{
    // The two signs multiply: accounts subtracted on an owned line count as -1 * -1 = 1, those
    // added to it as -1.
    const int sign = (isOwned(line) ? -1 : 1) * (which == ChosenAccounts::Subtracted ? -1 : 1);
    const QString own = ofPensionFund +
                        (line.group == nominal::PensionDebt ? u" = 1 AND "_s : u" = 0 AND "_s) +
                        accountsOf(line, which);
    // In Rondônia the history of a recognised liability names its year.
    const auto ofYear = [&](int year) {
        // For 2015 the pattern becomes '%2015%'. The opening balance calls this with the year
        // before, and so looks for '%2014%'.
        return line.number == nominal::recognisedLiabilities && input.UF_NOMINAL == "RO"_L1
                   ? own + u" AND CONDIA_TCE.DISCRI LIKE '%%1%'"_s.arg(year)
                   : own;
    };
    const int year = input.DATA_FIM_NOMINAL.year();
    const QDate now =
        monthDays(year, input.DATA_FIM_NOMINAL.month()).last; // balances are those of whole months
    const QString opening = ofYear(year - 1) + u" AND CONDIA_TCE.IE <= 3"_s;
    // Going back by the day of the month lands on the last day of the month before: 1 March 2015
    // gives 28 February 2015, 1 January 2015 gives 31 December 2014. In the second case the year
    // is an earlier one, and BIM_ANT is the opening balance.
    const QDate before = input.DATA_INI_NOMINAL.addDays(-input.DATA_INI_NOMINAL.day());
    shares.push_back({line.number, u"EXER_ANT"_s, opening, {}, sign});
    if (before.year() < year)
        shares.push_back({line.number, u"BIM_ANT"_s, opening, {}, sign});
    else
        shares.push_back({line.number, u"BIM_ANT"_s, ofYear(year), {.last = before}, sign});
    // This share must stay last, since the constructor takes shares.back() for the query it keeps.
    shares.push_back({line.number, u"BIM_ATUAL"_s, ofYear(year), {.last = now}, sign});
}

void finishTotal(BuiltLine &total)
{
    // All three are read before the first set, which would overwrite them. For the result, 100 at
    // the opening, 120 before the period and 150 now give 30 in BIM_ANT and 50 in BIM_ATUAL.
    const double opening = total.amount(u"EXER_ANT");
    const double before = total.amount(u"BIM_ANT");
    const double now = total.amount(u"BIM_ATUAL");
    if (total.line().number == nominal::deductions) {
        total.set(u"EXER_ANT", std::max(0.0, opening));
        total.set(u"BIM_ANT", std::max(0.0, before));
        total.set(u"BIM_ATUAL", std::max(0.0, now));
    } else if (total.line().number == nominal::result) { // how the debt grew in the period, and since January
        total.set(u"EXER_ANT", 0);
        total.set(u"BIM_ANT", ArredondaValor(now - before, 2));
        total.set(u"BIM_ATUAL", ArredondaValor(now - opening, 2));
    }
}

} // namespace

TRREO_ANX5::TRREO_ANX5(Connection &connection, const Input &input, Progress &progress)
    : m_input(input)
{
    progress.start(1);
    const Movements entries = journal().with(ofPensionFund, u"TABEMPRESA.TIPO = 8"_s);
    std::vector<LineSums::Share> shares;
    for (const ReportLine &line : nominalLines()) {
        if (line.condition.isEmpty())
            continue;
        addBalances(shares, line, input, ChosenAccounts::Added);
        // Must come before the subtracted shares are appended, or back() would be one of those.
        m_queries.insert(line.number, plainQuery(entries, shares.back())); // the last balance is today's
        if (line.condition == chosenAccounts)
            addBalances(shares, line, input, ChosenAccounts::Subtracted);
    }
    m_sums.read(connection, entries, shares);
    progress.step();
}

Table TRREO_ANX5::GeraQuadro(int DIVISOR_NOMINAL) const
{
    const auto describe = [&](BuiltLine &line) {
        const int block = line.line().group;
        line.set(u"TIPO", block == nominal::Result        ? u"RS"_s
                          : block == nominal::PensionDebt ? u"PR"_s
                                                          : QString());
        line.set(u"BIMESTRE", m_input.BIM);
        line.set(u"UNIDADE", DIVISOR_NOMINAL);
        // Lines without a condition have no entry in m_queries, and value() then gives an empty
        // text.
        line.set(u"FILTRO", m_queries.value(line.line().number));
    };
    const LineRules rules{.key = u"SEQ"_s,
                          .amounts = {u"EXER_ANT"_s, u"BIM_ANT"_s, u"BIM_ATUAL"_s},
                          .finish = describe,
                          .finishTotal = finishTotal};
    return inOrder(buildLines(emptyTable(), nominalLines(), m_sums, rules, DIVISOR_NOMINAL), u"SEQ"_s);
}
