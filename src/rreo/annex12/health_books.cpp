/*
 * Reads from the books what the health statement shows. HealthReader first settles which line
 * takes the expense that doesn't count for the minimum, then turns each line into conditions on
 * budget, revenue and expense movements, and finally reads all of them together in sums.
 * healthSubfunctions and healthCarriedOver run queries of their own; HealthTable calls them
 * earlier, because the list of lines depends on their results.
 */
#include "rreo/annex12/health_books.h"

#include "annex/movements/line_readings.h"
#include "annex/movements/linked_expense.h"

using namespace Qt::StringLiterals;

namespace {

// Expense of a line, which not every line shows in full.
struct ExpenseLine
{
    int number;
    QString condition;
    bool showsChanges = false; // of its appropriation, in a column of their own
};

// Conditions name their parameters long before anything is read, so m_parameters has to collect
// them until sums runs. The reader keeps a reference to the input, which must outlive it.
class HealthReader
{
public:
    HealthReader(const HealthInput &input, const RunPeriod &period, const std::vector<ReportLine> &lines)
        : m_input(input)
        , m_days(healthDays(period))
    {
        // Expense that doesn't count for the minimum stands on the first of these lines that takes it.
        const HealthFunding &funding = input.funding;
        leaveOut(health::paidBySus, ofHealth(ofFunds(susLinks(), funding.susSources)));
        leaveOut(health::paidByCredit, conditionOf(health::paidByCredit, lines));
        leaveOut(health::otherActions, ofHealth(ofFunds(funding.otherLinks, funding.otherSources)));
        for (const int line : {health::pensions, health::withoutUniversalAccess})
            leaveOut(line, conditionOf(line, lines));
    }

    void readLine(const ReportLine &line)
    {
        // A condition settled by the constructor replaces the line's own, since it also excludes
        // what earlier lines have taken.
        const auto leftOut = m_leftOut.find(line.number);
        const QString condition = leftOut == m_leftOut.end() ? line.condition.toString() : leftOut->second;
        const bool isByOtherMoney = line.number == health::paidBySus || line.number == health::paidByCredit ||
                                    line.number == health::otherActions;
        // A line without a condition, such as SUS expense with no funds named, is not read at all.
        if (condition.isEmpty())
            return;
        if (health::isRevenue(line.number))
            readRevenue(line.number, condition);
        else
            readExpense({.number = line.number, .condition = condition, .showsChanges = !isByOtherMoney});
    }

    void readSubfunction(const Subfunction &subfunction)
    {
        // The line number makes the name unique, as no two subfunctions share a line. The
        // condition excludes nothing that leaveOut has set aside: the breakdown covers all expense
        // of function 10.
        const QString name = u"SUBFUNCAO%1"_s.arg(subfunction.line);
        m_parameters.push_back({name, subfunction.code});
        readExpense({.number = subfunction.line,
                     .condition = u"DESDIS.FUNCAO = '10' AND DESDIS.SUBFUNCAO = :"_s + name});
    }

    HealthSums sums(Connection &connection, Progress &progress)
    {
        HealthSums sums{.amounts = m_readings.read(connection, m_parameters, progress)};
        // emplace keeps the first query of a line. For a tax that is the one on its receipts, not
        // the one on what was given back.
        for (const auto &[movements, share] : m_toDate)
            sums.queries.emplace(share.line, plainQuery(movements, share, m_parameters));
        return sums;
    }

private:
    void add(const Movements &movements, const LineSums::Share &share)
    {
        m_readings.add(movements, share);
        // One column is enough for the query that a line shows, and the sums to date are the ones
        // kept.
        if (share.column == "ACUMULADA"_L1)
            m_toDate.emplace_back(movements, share);
    }

    void readRevenue(int line, const QString &condition)
    {
        readEntries(line, condition);
        // What is given back or let off of a tax stands on an account of its own, with a minus.
        const bool isTax = line >= 2 && line <= 6;
        // The second pass puts the tax's condition to T instead of RECDIS and adds to the same
        // line: 1000 received and -50 given back show as 950.
        if (isTax)
            readEntries(line, QString(condition).replace("RECDIS."_L1, "T."_L1) + u" AND "_s + isGivenBack);
    }

    void readEntries(int line, const QString &condition)
    {
        const Days toDate{.last = m_days.last};
        const auto shown = [&](const QString &column, const Days &days = {}) {
            return LineSums::Share{.line = line, .column = column, .condition = condition, .days = days};
        };
        // PREV_ATUAL gets two shares that add up. A forecast of 1000 with changes of 200 shows
        // 1000 in PREV_INICIAL, 1200 in PREV_ATUAL and 200 in ALTERACAO.
        add(forecast(u"RECDIS"_s), shown(u"PREV_INICIAL"_s));
        add(forecast(u"RECDIS"_s), shown(u"PREV_ATUAL"_s));
        add(forecastChanges(), shown(u"PREV_ATUAL"_s, toDate));
        add(forecastChanges(), shown(u"ALTERACAO"_s, toDate));
        add(receipts(), shown(u"PERIODO"_s, m_days));
        add(receipts(), shown(u"ACUMULADA"_s, toDate));
    }

    void readExpense(const ExpenseLine &line)
    {
        const Days toDate{.last = m_days.last};
        // Modality 91 is expense within the budget itself, left out unless the option chINTRA is
        // ticked.
        const QString intraBudget =
            m_input.countsIntraBudget ? QString() : u" AND DESDIS.MODALIDADE <> '91'"_s;
        const auto shown = [&](const QString &column, const Days &days = {}) {
            return LineSums::Share{.line = line.number,
                                   .column = column,
                                   .condition = line.condition + intraBudget,
                                   .days = days};
        };
        add(appropriations(), shown(u"PREV_INICIAL"_s));
        add(appropriations(), shown(u"PREV_ATUAL"_s));
        add(credits(), shown(u"PREV_ATUAL"_s, toDate));
        if (line.showsChanges)
            add(credits(), shown(u"ALTERACAO"_s, toDate));
        // For expense, PERIODO and ACUMULADA don't stand for two spans of time: both run to the
        // last day, the first with commitments and the second with liquidations.
        add(linkedCommitments(), shown(u"PERIODO"_s, toDate));
        add(m_input.committedAsLiquidated ? linkedCommitments() : linkedLiquidations(),
            shown(u"ACUMULADA"_s, toDate));
        // Unprocessed commitments are shown just for runs that end in December. They are taken as
        // of the 31st, so COMMITTED drops those dated after the last day when a run ends earlier
        // in the month.
        if (m_days.last.month() == 12) {
            LineSums::Share unprocessed = shown(u"NPROCESSADO"_s);
            unprocessed.condition += " AND COMMITTED = 1"_L1;
            add(stillToPay({m_days.last.year(), 12, 31}, u"NPROCESSADO"_s)
                    .with(u"COMMITTED"_s, u"DESPES.DATAE <= "_s + sqlDate(m_days.last)),
                unprocessed);
        }
    }

    QString listed(const std::vector<FundPrefix> &funds, const QString &group, const QString &code)
    {
        // The prefix carries the number of parameters so far, as in FUNDO0007_ after seven of
        // them. It grows with each list added, so the two lists of one Piauí condition don't
        // clash.
        const FundLinks links(funds, u"FUNDO%1_"_s.arg(m_parameters.size(), 4, 10, '0'_L1));
        std::ranges::copy(links.parameters(), std::back_inserter(m_parameters));
        return links.include(group, code);
    }

    QString ofLinks(const std::vector<FundPrefix> &links)
    {
        const QString group = u"DESPES.VINGRUPO"_s;
        const QString code = u"DESPES.VINCODIGO"_s;
        // No links means an empty condition, which ofHealth and leaveOut pass on, so that nothing
        // is set aside for the line.
        if (links.empty())
            return {};
        if (m_input.edition == HealthEdition::Treasury)
            return listed(links, group, code);
        // The court of Piauí wants the commitment and its line of the budget to agree.
        return listed(links, group, u"DESDIS.VINCODIGO"_s) + u" AND "_s +
               listed(links, u"DESDIS.VINGRUPO"_s, code);
    }

    // The lists say "1" for the group that budgets write as "001" or "010".
    QString ofSources(std::vector<FundPrefix> sources)
    {
        // The zeros go from both sides, here from the list and by TRIM from the budget: 001
        // becomes 1 and 010 becomes 10. The sources are a copy, so the input stays as it was.
        for (FundPrefix &source : sources) {
            while (source.group.startsWith(u'0'))
                source.group.remove(0, 1);
        }
        return listed(sources, u"TRIM(LEADING '0' FROM DESDIS.FONGRUPO)"_s, u"DESDIS.FONCODIGO"_s);
    }

    QString ofFunds(const std::vector<FundPrefix> &links, const std::vector<FundPrefix> &sources)
    {
        // A source counts if it has both group and code. One such source is enough for the sources
        // to replace the links altogether.
        std::vector<FundPrefix> complete;
        std::ranges::copy_if(sources, std::back_inserter(complete), [](const FundPrefix &source) {
            return !source.group.isEmpty() && !source.code.isEmpty();
        });
        return complete.empty() ? ofLinks(links) : ofSources(complete);
    }

    // The list of links, or the single one in its place.
    std::vector<FundPrefix> susLinks() const
    {
        const HealthFunding &funding = m_input.funding;
        // The single link steps in for an empty list; if it is empty too, the empty list is
        // returned.
        const bool isSingle = funding.susLinks.empty() && funding.sus != FundPrefix();
        return isSingle ? std::vector{funding.sus} : funding.susLinks;
    }

    static QString ofHealth(const QString &funds)
    {
        return funds.isEmpty() ? QString() : u"DESDIS.FUNCAO = '10' AND "_s + funds;
    }

    static QString conditionOf(int line, const std::vector<ReportLine> &lines)
    {
        // The line must be in the list, as the result of the search is used directly.
        return std::ranges::find(lines, line, &ReportLine::number)->condition.toString();
    }

    // Each call leaves what it takes to none of those that follow.
    void leaveOut(int line, const QString &condition)
    {
        if (condition.isEmpty())
            return;
        m_leftOut[line] = condition + m_notLeftOutYet;
        // If SUS takes A and the credit line B, the credit line reads B and ((A) IS NOT TRUE), and
        // the next line excludes both. IS NOT TRUE also keeps rows where the condition is unknown,
        // such as expense with a NULL link; a plain NOT would lose them for all later lines.
        m_notLeftOutYet += u" AND ((%1) IS NOT TRUE)"_s.arg(condition);
    }

    const HealthInput &m_input;
    Days m_days;
    Parameters m_parameters;
    std::map<int, QString> m_leftOut; // conditions of the lines
    QString m_notLeftOutYet;
    LineReadings m_readings;
    std::vector<std::pair<Movements, LineSums::Share>> m_toDate;
};

} // namespace

Days healthDays(const RunPeriod &period)
{
    const QDate newYear(period.last.year(), 1, 1);
    // A free period keeps its own first day. Any other starts at New Year, so for a bimester that
    // ends in April, PERIODO of the revenue covers January to April.
    return {period.kind == RunPeriod::Kind::Free ? period.first : newYear, period.last};
}

HealthSums readHealth(Connection &connection, const std::vector<ReportLine> &lines,
                      const std::vector<Subfunction> &subfunctions, const HealthInput &input,
                      const RunPeriod &period, Progress &progress)
{
    HealthReader reader(input, period, lines);
    for (const ReportLine &line : lines) {
        // Lines with a formula are computed from other lines later, so there is nothing to read
        // for them.
        if (line.formula.isEmpty())
            reader.readLine(line);
    }
    for (const Subfunction &subfunction : subfunctions)
        reader.readSubfunction(subfunction);
    return reader.sums(connection, progress);
}

std::vector<Subfunction> healthSubfunctions(Connection &connection)
{
    // The subfunctions 301 to 306 are listed even if the budget has none of them, others just
    // where it uses them under function 10. The third column sorts the six first.
    const Table rows =
        connection.query(u"SELECT SUBFUNCAO, NOME, IIF(SUBFUNCAO BETWEEN '301' AND '306', 0, 1) FROM "
                         "TABSUBFUNCAO WHERE SUBFUNCAO BETWEEN '301' AND '306' OR SUBFUNCAO IN "
                         "(SELECT SUBFUNCAO FROM DESDIS WHERE FUNCAO = '10') ORDER BY 3, 1"_s);
    std::vector<Subfunction> subfunctions;
    constexpr int named = 6;
    // The six have fixed places by code, so 303 stands at firstSubfunction + 2. The others follow
    // in order of code from firstSubfunction + 6 on.
    int next = health::firstSubfunction + named;
    for (const int row : rows.rows()) {
        const QString code = rows.text(row, u"SUBFUNCAO");
        const bool isNamed = code >= "301"_L1 && code <= "306"_L1;
        subfunctions.push_back(
            {code, rows.text(row, u"NOME"), isNamed ? health::firstSubfunction + code.toInt() - 301 : next});
        next += isNamed ? 0 : 1;
    }
    return subfunctions;
}

Table healthCarriedOver(Connection &connection, const RunPeriod &period)
{
    // An annulment belongs to the year of what it annuls, and has its classification where it has none. What
    // is neither of health nor annuls anything drops out first.
    const QString carried =
        u"WITH RESTOS AS (SELECT E.PKEMP, E.VADEM, E.DATAE, COALESCE(NULLIF(E.ANO_RESTO, 0), "
        "NULLIF(O.ANO_RESTO, 0), EXTRACT(YEAR FROM COALESCE(O.DATAE, E.DATAE))) ANO FROM DESPES E INNER JOIN "
        "DESDIS F ON "
        "F.FICHA = E.FICHA LEFT JOIN DESPES O ON O.PKEMP = E.PKEMPA WHERE (E.CFPRO_ANT STARTING WITH '10' OR "
        "E.PKEMPA <> 0) AND F.EXTRA = 'S' AND F.RPROC IS "
        "DISTINCT FROM 'S' AND F.BALCO STARTING WITH '3211' AND "
        "COALESCE(NULLIF(E.CFPRO_ANT, ''), O.CFPRO_ANT) STARTING WITH '10' AND "_s +
        isCommitted(u"E"_s) + u')';
    // The "+ 0" keeps the database from looking up all payments until that day for each commitment.
    const QString sums =
        u" SELECT ANO, SUM(INSCRITOS) PREV_INICIAL, SUM(CANCELADOS) PREV_ATUAL, SUM(PAGOS) PERIODO, "
        "SUM(EMPENHADOS - PAGOS) ACUMULADA FROM (SELECT ANO, IIF(DATAE < %2, VADEM, 0) INSCRITOS, "
        "IIF(DATAE <= %1, -MINVALUE(VADEM, 0), 0) CANCELADOS, IIF(DATAE <= %1, VADEM, 0) EMPENHADOS, 0 PAGOS "
        "FROM RESTOS UNION ALL SELECT R.ANO, 0, 0, 0, P.VAPAG FROM RESTOS R INNER JOIN VIEWVAPAG P ON "
        "P.PKEMP = R.PKEMP WHERE P.DTPAG + 0 <= %1) GROUP BY ANO ORDER BY ANO"_s;
    // A commitment of 100 from an earlier year, annulled by 20 this year and paid with 50, gives
    // 100 carried over, 20 cancelled, 50 paid and 80 - 50 = 30 still to pay. Annulments are
    // negative amounts, which MINVALUE picks out and the minus turns round.
    return connection.query(carried + sums.arg(sqlDate(period.last), sqlDate({period.last.year(), 1, 1})));
}
