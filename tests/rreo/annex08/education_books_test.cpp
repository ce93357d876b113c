/*
 * Checks the grouped reading of readEducation against plain SQL put together here. A scratch
 * database is filled by formula once for the whole run; then, for a layout and a bimester, the
 * sums are read and askedFor rebuilds the same columns from the layout's conditions and the
 * sources that asked names. Both sides take the conditions from the layout, so what is compared is
 * how they are read and not which lines a state has.
 */
#include "annex/run/period_kinds.h"
#include "rreo/annex08/education_books.h"
#include "support/scratch_database.h"

#include <QSet>
#include <QTest>

using namespace Qt::StringLiterals;

// The statement's amounts come from a few grouped readings. Here each amount of each line is asked for by a
// query of its own, over entries of every kind that any line tells apart.
class EducationBooksTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void eachLineSumsWhatItAsksFor_data();
    void eachLineSumsWhatItAsksFor();
    void cleanupTestCase();

private:
    bool isAskedBefore(const std::vector<LineCondition> &conditions, const RunPeriod &period);
    std::map<QString, double> askedFor(const LineCondition &condition, const RunPeriod &period,
                                       const EducationLayout &layout);
    void addFundLinks();
    void addRevenue();
    void addExpense();
    ScratchDatabase m_books;
    // Kept from one data row to the next, so that a later state skips what an earlier one has
    // asked.
    QSet<QString> m_questions;
    int m_amounts = 0;
};

namespace {

// Sixty-one codes, for which addRevenue makes 244 accounts. Some lie below another, such as
// 1721.01.02.07 under 1721.01.02, so a pattern that reaches too far shows in the sums. Those
// beginning with 9 take from other revenue.
const QStringList revenueCodes{
    u"1112.01"_s,      u"1112.02"_s,    u"1112.04.31"_s, u"1112.04.34"_s, u"1112.04.99"_s,    u"1112.08"_s,
    u"1113.05"_s,      u"1325.01.05"_s, u"1325.09"_s,    u"1721.01.02"_s, u"1721.01.02.07"_s, u"1721.01.03"_s,
    u"1721.01.04"_s,   u"1721.01.05"_s, u"1721.01.32"_s, u"1721.35.01"_s, u"1721.35.02"_s,    u"1721.35.03"_s,
    u"1721.35.04"_s,   u"1721.35.99"_s, u"1721.36.00"_s, u"1722.01.01"_s, u"1722.01.02"_s,    u"1722.01.04"_s,
    u"1722.22.20"_s,   u"1724.01"_s,    u"1724.02"_s,    u"1761.02.00"_s, u"1764.00.00"_s,    u"1911.02.03"_s,
    u"1911.08"_s,      u"1911.38"_s,    u"1911.39"_s,    u"1911.40"_s,    u"1913.02.03"_s,    u"1913.08"_s,
    u"1913.11"_s,      u"1913.12"_s,    u"1913.13"_s,    u"1922"_s,       u"1931.01.03"_s,    u"1931.04"_s,
    u"1931.11"_s,      u"1931.12"_s,    u"1931.13"_s,    u"2114.01.00"_s, u"2123.01.00"_s,    u"2421.02"_s,
    u"2471.02.00"_s,   u"7112.02"_s,    u"7721.01.02"_s, u"8474.00.00"_s, u"9111.20.20"_s,    u"9112.08"_s,
    u"9172.10.10.2"_s, u"9210"_s,       u"9521"_s,       u"9721.01.02"_s, u"9721.36.00"_s,    u"9722.01.01"_s,
    u"9911"_s};

// What a line's column sums, without any of the program's shortcuts.
struct Asked
{
    QString column;
    QString amount;
    // What stands behind FROM, ending in a complete WHERE condition, because askedFor appends AND
    // and the line's own condition. Sources without a filter of their own therefore end in 1 = 1.
    QString from;
};

// Leaves out reservations and whatever has one as its parent, such as its cancellation. COALESCE
// is needed: for a commitment without a parent, NULL NOT IN (...) would be unknown and drop it.
// The text ends in AND, so a condition has to follow.
const QString noReservation =
    u"DESPES.TPEM <> 'RD' AND COALESCE(DESPES.PKEMPA, 0) NOT IN (SELECT X.PKEMP FROM "
    "DESPES X WHERE X.TPEM = 'RD') AND "_s;

std::vector<Asked> askedOfExpense(const RunPeriod &period)
{
    const QString dates = sqlDate(period.first) + u", "_s + sqlDate(period.last);
    const QString between = u" BETWEEN %1 AND %2"_s.arg(sqlDate(period.first), sqlDate(period.last));
    const QString until = u" <= "_s + sqlDate(period.last);
    // The link is joined from the left, so that expense with link 999, which VINCODIGO doesn't
    // hold, stays in and leaves the decision to the line's condition.
    const QString lines =
        u" INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA LEFT JOIN VINCODIGO ON "
        "VINCODIGO.VINGRUPO = DESPES.VINGRUPO AND VINCODIGO.VINCODIGO = DESPES.VINCODIGO WHERE "_s;
    // DESPESA_NIVEL goes by the name DESPES here, so that one condition naming DESPES fits the
    // budget as well as the commitments.
    const QString budget = u"DESPESA_NIVEL(%1) DESPES"_s.arg(dates) + lines + u"1 = 1"_s;
    const QString committed = u"DESPES"_s + lines + noReservation + u"DESPES.DATAE"_s;
    const QString liquidated =
        u"VIEWLIQ INNER JOIN DESPES ON DESPES.PKEMP = VIEWLIQ.PKEMP"_s + lines + u"VIEWLIQ.DATAE"_s;
    std::vector<Asked> asked{{u"PREV_INICIAL"_s, u"DESPES.DOTAC"_s, budget},
                             {u"PREV_ATUAL"_s, u"DESPES.DOTAC + DESPES.ALTDO"_s, budget},
                             {u"EMPENHADO_PER"_s, u"DESPES.VADEM"_s, committed + between},
                             {u"EMPENHADO_ACUM"_s, u"DESPES.VADEM"_s, committed + until},
                             {u"PERIODO"_s, u"VIEWLIQ.VADEM"_s, liquidated + between},
                             {u"ACUMULADO"_s, u"VIEWLIQ.VADEM"_s, liquidated + until}};
    // In other months the column isn't expected, and as the comparison walks through the expected
    // columns, RESTOS isn't looked at then.
    if (period.last.month() == 12)
        asked.push_back({u"RESTOS"_s, u"A.NPROCESSADO"_s,
                         u"CALCULA_APAGAR('31.12.2016') A INNER JOIN DESPES ON DESPES.PKEMP = A.PKEMP"_s +
                             lines + noReservation + u"DESPES.DATAE"_s + until});
    return asked;
}

// Names the sources and amounts behind a condition's columns. A column may have two sources, as
// PREV_ATUAL has for deductions, and the list may be empty, as for year-end balances before
// December.
std::vector<Asked> asked(const LineCondition &condition, const RunPeriod &period)
{
    const QString dates = sqlDate(period.first) + u", "_s + sqlDate(period.last);
    const QString between = u" BETWEEN %1 AND %2"_s.arg(sqlDate(period.first), sqlDate(period.last));
    const QString until = u" <= "_s + sqlDate(period.last);
    const QString ofLine = u" INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA WHERE "_s;
    const QString accounts = u"RECEITA_NIVEL(%1) A INNER JOIN RECDIS ON RECDIS.FICHA = A.FICHA"_s.arg(dates);
    const auto revenue = [](const QString &from) -> std::vector<Asked> {
        return {{u"PREV_INICIAL"_s, u"A.ORCADA_INICIAL"_s, from},
                {u"PREV_ATUAL"_s, u"A.ORCADA_ATUAL"_s, from},
                {u"PERIODO"_s, u"A.MES"_s, from},
                {u"ACUMULADO"_s, u"A.ATUAL"_s, from}};
    };
    // D is what takes from T. Where no T is known, the code of D names it.
    const QString isGivenBack = u"D.CODRE LIKE '9%' AND D.CODRE NOT SIMILAR TO '9(5|7|9)%' AND "_s;
    // R is an entry, D its own account and T the account it takes from, found through the column
    // given as %2. The left join keeps entries that name no T. Of the codes beginning with 9,
    // isGivenBack accepts 9111.20.20 or 9210 but not 95, 97 and 99, so 9721.01.02 is no refund.
    const QString taken = u"%1 R INNER JOIN RECDIS D ON D.FICHA = R.FICHA LEFT JOIN RECDIS T ON T.FICHA = "
                          "R.%2 WHERE "_s;
    const QString deduction = taken.arg(u"RECEIT"_s, u"FICHADEDUZ"_s) + isGivenBack + u"R.DTLAN"_s;
    // The sign is turned, so that an entry of -2,000 counts as 2,000 given back.
    const std::vector<Asked> refunds{{u"PERIODO"_s, u"-R.VAREC"_s, deduction + between},
                                     {u"ACUMULADO"_s, u"-R.VAREC"_s, deduction + until}};
    switch (condition.books) {
    case Books::revenue:
        return revenue(accounts + u" WHERE 1 = 1"_s);
    case Books::linkedRevenue:
        return revenue(accounts + u" INNER JOIN VINCODIGO ON VINCODIGO.VINGRUPO = RECDIS.VINGRUPO AND "
                                  "VINCODIGO.VINCODIGO = RECDIS.VINCODIGO WHERE 1 = 1"_s);
    case Books::refunds:
        return refunds;
    // Adds the forecast to the refunds. A forecast names no T, so the join ON 1 = 0 leaves T empty
    // and the code of D decides. The constant 'N' gets it past the test of D.EXTRA in askedFor,
    // whatever the account itself says. Changes in RECALP up to the period's end go to PREV_ATUAL
    // alone.
    case Books::deductions: {
        const QString expected =
            u"(SELECT FICHA, CODRE, TOTOR, 'N' EXTRA FROM RECDIS) D LEFT JOIN RECDIS T ON 1 = 0 WHERE "_s +
            isGivenBack + u"1 = 1"_s;
        const QString changed = taken.arg(u"RECALP"_s, u"FICHA_DEDUZ"_s) + isGivenBack + u"R.DTLAN"_s + until;
        std::vector<Asked> all = refunds;
        all.push_back({u"PREV_INICIAL"_s, u"-D.TOTOR"_s, expected});
        all.push_back({u"PREV_ATUAL"_s, u"-D.TOTOR"_s, expected});
        all.push_back({u"PREV_ATUAL"_s, u"-R.VALOR"_s, changed});
        return all;
    }
    case Books::discounts:
        return {{u"PREV_INICIAL"_s, u"-A.ORCADA_INICIAL"_s, accounts + u" WHERE 1 = 1"_s},
                {u"PREV_ATUAL"_s, u"-A.ORCADA_ATUAL"_s, accounts + u" WHERE 1 = 1"_s}};
    // The condition is an argument of DEDUCOES_FUNDEB here and not a filter; askedFor puts 1 = 1
    // in the filter's place.
    case Books::fundebShare: {
        const QString share = u"DEDUCOES_FUNDEB(%1, '%2') WHERE 1 = 1"_s.arg(dates, condition.condition);
        return {{u"PREV_INICIAL"_s, u"ABS(PREV_INICIAL)"_s, share},
                {u"PREV_ATUAL"_s, u"ABS(PREV_ATUAL)"_s, share},
                {u"PERIODO"_s, u"ABS(PERIODO)"_s, share},
                {u"ACUMULADO"_s, u"ABS(ACUMULADO)"_s, share},
                {u"PERCENTUAL"_s, u"ABS(PERC)"_s, share}};
    }
    // Goes by DTREC, where the other refunds go by DTLAN, and leaves the sign as it is.
    case Books::fundebRefunds:
        return {{u"ACUMULADO"_s, u"R.VAREC"_s,
                 taken.arg(u"RECEIT"_s, u"FICHADEDUZ"_s) +
                     u"D.CODRE LIKE '92%' AND R.DTREC BETWEEN '01.01.2016' AND "_s + sqlDate(period.last)}};
    case Books::expense:
        return askedOfExpense(period);
    case Books::commitments:
        return {{u"ACUMULADO"_s, u"DESPES.VADEM"_s,
                 u"DESPES"_s + ofLine + noReservation + u"DESPES.DATAE"_s + until}};
    case Books::cancellations:
        return {{u"ACUMULADO"_s, u"-DESPES.VADEM"_s,
                 u"DESPES"_s + ofLine + noReservation + u"DESPES.VADEM < 0 AND DESPES.DATAE"_s + until}};
    case Books::balances:
        return {
            {u"PERIODO"_s, u"A.APAGAR"_s,
             u"CALCULA_APAGAR(%1) A INNER JOIN DESPES ON DESPES.PKEMP = A.PKEMP"_s.arg(sqlDate(period.last)) +
                 ofLine + noReservation + u"1 = 1"_s}};
    case Books::payments:
        return {{u"ACUMULADO"_s, u"VIEWVAPAG.VAPAG"_s,
                 u"VIEWVAPAG INNER JOIN DESPES ON DESPES.PKEMP = VIEWVAPAG.PKEMP"_s + ofLine +
                     u"VIEWVAPAG.DTPAG"_s + until}};
    case Books::receipts:
        return {{u"ACUMULADO"_s, u"RECEIT.VAREC"_s,
                 u"RECEIT INNER JOIN RECDIS ON RECDIS.FICHA = RECEIT.FICHA INNER JOIN DESCON ON "
                 "DESCON.CONTA = RECEIT.CONTA WHERE RECEIT.DTLAN"_s +
                     until}};
    case Books::bankAccounts:
        return {{u"ACUMULADO"_s, u"DESCON.SALDOINICIAL"_s, u"DESCON WHERE 1 = 1"_s}};
    // Before December the empty list yields no column, so a line made of nothing else has nothing
    // to compare.
    case Books::yearEndBalances:
        if (period.last.month() < 12)
            return {};
        return {{toCover, u"A.APAGAR"_s,
                 u"CALCULA_APAGAR('31.12.2016') A INNER JOIN DESPES ON DESPES.PKEMP = A.PKEMP"_s + ofLine +
                     noReservation + u"1 = 1"_s}};
    case Books::surplusPayments:
        return {{toCover, u"P.VALOR"_s,
                 u"RATEIO_PAGAMENTO P INNER JOIN DESCON ON DESCON.CONTA = P.CONTA INNER JOIN DESPES "
                 "ON DESPES.PKEMP = P.PKEMP"_s +
                     ofLine + u"DESCON.TIPO = 'FA' AND P.DTLAN"_s + until}};
    case Books::surplusCredits:
        return {{toCover, u"DESALD.VALOR"_s,
                 u"DESALD INNER JOIN DESDIS ON DESDIS.FICHA = DESALD.FICHA WHERE DESALD.IE = 3"_s}};
    }
    return {};
}

} // namespace

void EducationBooksTest::initTestCase()
{
    Transaction filling(m_books.connection());
    // One row and no more: addExpense selects its numbers 1, 2 and 3 from CADCLI, so a second row
    // would make the commitments twice under the same numbers.
    m_books.connection().execute(u"INSERT INTO CADCLI (MEXER, EST) VALUES ('2016', 'GO')"_s);
    addFundLinks();
    addRevenue();
    addExpense();
    filling.commit();
}

// Links 230 and 240 are those of FUNDEB in Piauí, and 999 is known to nobody.
void EducationBooksTest::addFundLinks()
{
    for (const auto &[group, kind] : {std::pair{u"100"_s, QVariant(u"R"_s)},
                                      {u"115"_s, u"U"_s},
                                      {u"210"_s, u"O"_s},
                                      {u"230"_s, u"O"_s},
                                      {u"240"_s, QVariant()}}) {
        m_books.connection().execute(
            u"INSERT INTO VINCODIGO (VINGRUPO, VINCODIGO, TIPO) VALUES (:G, '000', :T)"_s,
            {{u"G"_s, group}, {u"T"_s, kind}});
    }
    for (const auto &[account, kind] :
         {std::pair{u"1"_s, QVariant(u"FU"_s)}, {u"2"_s, u"FA"_s}, {u"3"_s, QVariant()}}) {
        m_books.connection().execute(
            u"INSERT INTO DESCON (CONTA, TIPO, SALDOINICIAL) VALUES (:C, :T, 100.01)"_s,
            {{u"C"_s, account}, {u"T"_s, kind}});
    }
}

void EducationBooksTest::addRevenue()
{
    Connection &books = m_books.connection();
    int account = 0;
    for (const QString &code : revenueCodes) {
        for (const QVariant &kind : {QVariant(u"ED"_s), QVariant(u"EF"_s), QVariant(u"FU"_s), QVariant()}) {
            ++account;
            // Links go round in fives while kinds go round in fours, so the pairs differ from code
            // to code: accounts 1 to 4 get 115, 210, 230 and 999, and account 5, the first of the
            // next code, gets 100. A forecast of 10.01 times the number makes a mistaken account
            // visible in the sum.
            const QStringList links{u"100"_s, u"115"_s, u"210"_s, u"230"_s, u"999"_s};
            books.execute(u"INSERT INTO RECDIS (FICHA, CODRE, TOTOR, TIPO, FONGRUPO, VINGRUPO, VINCODIGO, "
                          "EXTRA) VALUES (:F, :C, :F * 10.01, :T, IIF(MOD(:F, 2) = 0, '008', '001'), :G, "
                          "'000', IIF(MOD(:F, 11) = 0, 'S', 'N'))"_s,
                          {{u"F"_s, account}, {u"C"_s, code}, {u"T"_s, kind}, {u"G"_s, links[account % 5]}});
        }
    }
    // One entry for an ordinary account; an account beginning with 9 gets one for each T where R +
    // T divides by three. Remainders scatter amounts and dates but repeat them from run to run.
    // Account 1 has no T: 7919 / 100 = 79.19, booked 31 days after New Year, on 1 February,
    // received on 30 January, bank account 2. The remainder by 366 keeps dates inside 2016, a leap
    // year.
    const QString entries =
        u"SELECT %1, R.FICHA, T.FICHA, MOD(R.FICHA * 7919 + COALESCE(T.FICHA, 0) * 8111, 9973) / "
        "100.00, DATEADD(MOD(R.FICHA * 31 + COALESCE(T.FICHA, 0) * 17, 366) DAY TO DATE "
        "'2016-01-01'), DATEADD(MOD(R.FICHA * 29 + COALESCE(T.FICHA, 0) * 13, 366) DAY TO DATE "
        "'2016-01-01'), 1 + MOD(R.FICHA, 3) FROM RECDIS R LEFT JOIN RECDIS T ON R.CODRE LIKE "
        "'9%' AND MOD(R.FICHA + T.FICHA, 3) = 0"_s;
    books.execute(u"INSERT INTO RECEIT (NLANC, FICHA, FICHADEDUZ, VAREC, DTLAN, DTREC, CONTA) "_s +
                  entries.arg(u"ROW_NUMBER() OVER (ORDER BY R.FICHA, T.FICHA)"_s));
    // Entries of the deducting accounts that name no T, for the branch that goes by the code of D.
    // Numbers from 1,000,000 keep clear of the row numbers above.
    books.execute(
        u"INSERT INTO RECEIT (NLANC, FICHA, VAREC, DTLAN, DTREC, CONTA) SELECT 1000000 + FICHA, FICHA, "
        "FICHA * 0.17, '2016-02-03', '2016-02-04', 1 FROM RECDIS WHERE CODRE LIKE '9%'"_s);
    books.execute(u"INSERT INTO RECALP (NLANC, FICHA, VALOR, DTLAN) SELECT FICHA, FICHA, 3.03, "
                  "DATEADD(FICHA DAY TO DATE '2016-01-01') FROM RECDIS"_s);
    // Changes that name their T: four accounts of 9111.20.20 against four of 1113.05 make sixteen.
    // T x 1000 + D stays unique while there are fewer than a thousand accounts.
    books.execute(u"INSERT INTO RECALP (NLANC, FICHA, FICHA_DEDUZ, VALOR, DTLAN) SELECT 1000000 + T.FICHA * "
                  u"1000 + D.FICHA, "
                  "D.FICHA, T.FICHA, -2.02, '2016-02-01' FROM RECDIS D INNER JOIN RECDIS T ON T.CODRE = "
                  "'1113.05' WHERE D.CODRE = '9111.20.20'"_s);
}

void EducationBooksTest::addExpense()
{
    Connection &books = m_books.connection();
    int line = 0;
    for (const char *program : {"12.361", "12.362", "12.363", "12.364", "12.365", "12.366", "12.367",
                                "12.368", "12.122", "12.306", "10.301"}) {
        for (const char *kind : {"FM", "FO", "EF", "EI", "ED", "QE", "NV"}) {
            for (const char *link : {"100", "115", "210", "240", "999"}) {
                ++line;
                // The program splits into function and subfunction, 12.361 giving 12 and 361. Of
                // the two marks for early education exactly one is 'S'.
                books.execute(
                    u"INSERT INTO DESDIS (FICHA, CFPRO, FUNCAO, SUBFUNCAO, TIPO, VINGRUPO, VINCODIGO, "
                    u"FONGRUPO, DOTAC, EXTRA, BALCO, EDCRECHE, EDPREESCOLA) VALUES (:F, :P, :FU, "
                    ":S, :T, :L, '000', DECODE(MOD(:F, 3), 0, '009', 1, '001', '008'), :F * "
                    "100.01, IIF(MOD(:F, 13) = 0, 'S', 'N'), IIF(MOD(:F, 13) = 0, '321110100', "
                    "NULL), IIF(MOD(:F, 2) = 0, 'S', 'N'), IIF(MOD(:F, 2) = 0, 'N', 'S'))"_s,
                    {{u"F"_s, line},
                     {u"P"_s, QString::fromLatin1(program)},
                     {u"FU"_s, QString::fromLatin1(program).left(2)},
                     {u"S"_s, QString::fromLatin1(program).right(3)},
                     {u"T"_s, QString::fromLatin1(kind)},
                     {u"L"_s, QString::fromLatin1(link)}});
            }
        }
    }
    // Now and then a commitment has another link and kind than its line of the budget.
    books.execute(
        uR"(INSERT INTO DESPES (PKEMP, FICHA, TPEM, DATAE, VADEM, TIPO, VINGRUPO, VINCODIGO, ELEMENTO, DESDOBRO,
                                          PRODU)
        SELECT A.FICHA * 10 + N.I, A.FICHA, IIF(MOD(A.FICHA + N.I, 7) = 0, 'RD', 'OR'),
               DATEADD(MOD(A.FICHA * 31 + N.I * 17, 366) DAY TO DATE '2016-01-01'), A.FICHA + N.I * 10.01,
               IIF(N.I = 2, 'FO', A.TIPO), IIF(N.I = 2, '230', A.VINGRUPO), '000', '30', IIF(N.I = 1, '02', '99'),
               IIF(N.I = 3, 'Merenda', 'Giz')
          FROM DESDIS A CROSS JOIN (SELECT 1 I FROM CADCLI UNION ALL SELECT 2 FROM CADCLI UNION ALL SELECT 3 FROM CADCLI) N)"_s);
    // Cancels 1.50 of the commitments whose number divides by three. Its type is AN even when the
    // parent is a reservation, as for 100201 and 201, so PKEMPA alone can rule it out. The added
    // 100,000 keeps clear of the commitments, which end at 3853.
    books.execute(uR"(INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, TPEM, DATAE, VADEM, TIPO, VINGRUPO, VINCODIGO)
        SELECT PKEMP + 100000, PKEMP, FICHA, 'AN', DATEADD(9 DAY TO DATAE), -1.5, TIPO, VINGRUPO, VINCODIGO
          FROM DESPES WHERE MOD(PKEMP, 3) = 0)"_s);
    books.execute(uR"(INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE)
        SELECT PKEMP, PKEMP, VADEM / 2, DATEADD(10 DAY TO DATAE) FROM DESPES WHERE VADEM > 0)"_s);
    books.execute(uR"(INSERT INTO RATEIO_PAGAMENTO (ID, PKEMP, VALOR, DTLAN, CONTA)
        SELECT PKLIQ, PKEMP, VADEM / 3, DATEADD(15 DAY TO DATAE), 1 + MOD(PKLIQ, 3) FROM LIQUIDACAO)"_s);
    books.execute(uR"(INSERT INTO DESALD (NLANC, FICHA, VALOR, DTLAN, IE)
        SELECT FICHA, FICHA, 5.05 * FICHA, DATEADD(MOD(FICHA, 366) DAY TO DATE '2016-01-01'), MOD(FICHA, 4) FROM DESDIS)"_s);
}

void EducationBooksTest::eachLineSumsWhatItAsksFor_data()
{
    // The nine rows reach all six bimesters, and December three times because it has columns of
    // its own.
    QTest::addColumn<EducationLayout>("layout");
    QTest::addColumn<int>("bimester");
    QTest::newRow("Goiás") << treasuryLayout(u"GO"_s) << 2;
    QTest::newRow("Goiás in December") << treasuryLayout(u"GO"_s) << 6;
    QTest::newRow("São Paulo") << treasuryLayout(u"SP"_s) << 3;
    QTest::newRow("Mato Grosso do Sul") << treasuryLayout(u"MS"_s) << 4;
    QTest::newRow("Bahia") << treasuryLayout(u"BA"_s) << 5;
    QTest::newRow("Paraná") << treasuryLayout(u"PR"_s) << 1;
    QTest::newRow("Rondônia in December") << treasuryLayout(u"RO"_s) << 6;
    QTest::newRow("Piauí's own") << piauiLayout({}, {}) << 4;
    QTest::newRow("Piauí's own in December, one code") << piauiLayout(u"115"_s, u"000"_s) << 6;
}

void EducationBooksTest::eachLineSumsWhatItAsksFor()
{
    QFETCH(EducationLayout, layout);
    QFETCH(int, bimester);
    const RunPeriod period = bimesters().period(2016, bimester - 1);
    Connection &books = m_books.connection();
    const Transaction reading(books); // one instead of a thousand
    Progress progress;
    const EducationSums sums = readEducation(books, layout, period, progress);

    std::map<int, std::vector<LineCondition>> lines;
    for (const LineCondition &condition : layout.conditions)
        lines[condition.line].push_back(condition);
    for (const auto &[line, conditions] : lines) {
        if (isAskedBefore(conditions, period))
            continue;
        std::map<QString, double> expected;
        for (const LineCondition &condition : conditions) {
            for (const auto &[column, amount] : askedFor(condition, period, layout))
                expected[column] += amount;
        }
        for (const auto &[column, amount] : expected) {
            const QString what = u"line %1, %2: "_s.arg(line).arg(column);
            // Text with two decimals levels the last bits of floating sums, and the prefix makes a
            // failure name its line and column.
            QCOMPARE(what + QString::number(sums.amounts.amount(line, column), 'f', 2),
                     what + QString::number(amount, 'f', 2));
            m_amounts += amount != 0;
        }
        // What people can run themselves says the same.
        const auto query = sums.queries.find(line);
        // A query yields a single number, so it is held against lines with one condition. Where
        // that condition gives no ACUMULADO, operator[] supplies a zero.
        if (query != sums.queries.end() && conditions.size() == 1)
            QCOMPARE(books.value(query->second).toDouble(), expected[u"ACUMULADO"_s]);
    }
}

void EducationBooksTest::cleanupTestCase()
{
    // If the entries no longer met the conditions, zeros would equal zeros and the comparisons
    // would pass without saying anything.
    QVERIFY2(m_amounts > 600, "the entries reach too few lines");
}

// Many lines ask the same in every state.
bool EducationBooksTest::isAskedBefore(const std::vector<LineCondition> &conditions, const RunPeriod &period)
{
    // December is part of the question because RESTOS and the year-end balances are asked for
    // then. The bimester itself isn't, so a line asked in the second one isn't asked again in the
    // third.
    QString question = QString::number(period.last.month() == 12);
    for (const LineCondition &condition : conditions)
        question += u"/%1 "_s.arg(static_cast<int>(condition.books)) + condition.condition.toString();
    const bool before = m_questions.contains(question);
    m_questions.insert(question);
    return before;
}

std::map<QString, double> EducationBooksTest::askedFor(const LineCondition &condition,
                                                       const RunPeriod &period, const EducationLayout &layout)
{
    QString chosen = condition.condition.toString();
    // For these kinds the condition isn't a filter yet. For refunds it is a pattern of codes: an
    // entry with a known T counts if T has such a code and the kind ED, or FU for those of FUNDEB.
    // An entry without T goes by the code of D, translated by DECODE: 9112.08 counts as 1112.08,
    // and a code not listed becomes NULL and matches nothing.
    if (condition.books == Books::fundebShare)
        chosen = u"1 = 1"_s;
    else if (condition.books == Books::deductions || condition.books == Books::refunds ||
             condition.books == Books::fundebRefunds)
        chosen = u"(T.CODRE SIMILAR TO '%1' AND T.TIPO = '%2') OR (T.FICHA IS NULL AND D.EXTRA = 'N' AND "
                 "DECODE(D.CODRE, '9111.20.20', '1112.02.0', '9112.08', '1112.08') SIMILAR TO '%1')"_s.arg(
                     chosen, condition.books == Books::fundebRefunds ? u"FU"_s : u"ED"_s);
    // The brackets keep an OR inside the layout's text from reaching into the rest of the
    // condition.
    chosen.replace(u"OF_TAXES"_s, u'(' + layout.ofTaxes + u')');
    std::map<QString, double> amounts;
    for (const auto &[column, amount, from] : asked(condition, period)) {
        const QString query = u"SELECT SUM(%1) FROM %2 AND (%3)"_s.arg(amount, from, chosen);
        // SUM over no rows is NULL and becomes zero here. The addition matters where two sources
        // feed one column.
        amounts[column] += m_books.connection().value(query, layout.parameters).toDouble();
    }
    return amounts;
}

QTEST_GUILESS_MAIN(EducationBooksTest)
#include "education_books_test.moc"
