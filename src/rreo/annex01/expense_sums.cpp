#include "rreo/annex01/expense_sums.h"

#include "rreo/annex01/expense_lines.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int intraBudgetPensionReserve = 1030;

// What is still to pay of each commitment D on the last day of the year.
QString stillToPay()
{
    return u"CALCULA_APAGAR('31.12.'||(SELECT MEXER FROM CADCLI)) A INNER JOIN DESPES D ON D.PKEMP = A.PKEMP"_s;
}

bool endsTheYear(const TRREO_ANX1_DESPESA::Input &input)
{
    return input.DATA_FINAL.month() == 12;
}

// Commitments D that count. A reservation of an appropriation is none yet, and neither is what annuls one.
QString countedCommitments(const TRREO_ANX1_DESPESA::Input &input, bool showsReservations)
{
    const QString dated = u"D.DATAE <= "_s + sqlDate(input.DATA_FINAL);
    return showsReservations ? dated
                             : dated + u" AND NOT D.TPEM = 'RD' AND COALESCE(D.PKEMPA, 0) NOT IN"
                                       " (SELECT M.PKEMP FROM DESPES M WHERE M.TPEM = 'RD')"_s;
}

// The pension reserve is only ever budgeted under category 9, and spent under category 7.
QString spentCondition(const ReportLine &line)
{
    if (line.number == pensionReserve)
        return u"CATEC LIKE '7%'"_s;
    const QString condition = line.condition.toString();
    return line.number == intraBudgetPensionReserve
               ? QString(condition).replace("ELEMENTO"_L1, "ELEMENTO_EMPENHADO"_L1)
               : condition;
}

// Liquidations or payments, each summed by its commitment first, which spares the join most of its rows.
QString spent(const QString &view, const QString &amount, const QString &date,
              const TRREO_ANX1_DESPESA::Input &input)
{
    return uR"((SELECT D.CATEC, D.ELEMENTO AS ELEMENTO_EMPENHADO, L.TIPO, L.ELEMENTO, L.EXTRA,
                       SUM(M.PERIODO) AS PERIODO, SUM(M.ACUMULADO) AS ACUMULADO
                  FROM (SELECT PKEMP, SUM(IIF(%3 >= %4, %2, 0)) AS PERIODO, SUM(%2) AS ACUMULADO
                          FROM %1 WHERE %3 <= %5 GROUP BY PKEMP) M
                 INNER JOIN DESPES D ON D.PKEMP = M.PKEMP
                 INNER JOIN DESDIS L ON L.FICHA = D.FICHA
                 GROUP BY 1, 2, 3, 4, 5))"_s.arg(view, amount, date, sqlDate(input.DATA_INICIAL),
                                                 sqlDate(input.DATA_FINAL));
}

QString commitments(const TRREO_ANX1_DESPESA::Input &input, bool showsReservations)
{
    return uR"((SELECT D.CATEC, D.TIPO, D.ELEMENTO,
                       SUM(IIF(D.DATAE >= %1, D.VADEM, 0)) AS PERIODO, SUM(D.VADEM) AS ACUMULADO
                  FROM DESPES D WHERE %2 GROUP BY 1, 2, 3))"_s.arg(
        sqlDate(input.DATA_INICIAL), countedCommitments(input, showsReservations));
}

// COMPUTADO leaves out what the commitment columns leave out; NPROCESSADO is everything.
QString unprocessed(const TRREO_ANX1_DESPESA::Input &input, bool showsReservations)
{
    return uR"((SELECT D.CATEC, D.TIPO, D.ELEMENTO, L.EXTRA, SUM(A.NPROCESSADO) AS NPROCESSADO,
                       SUM(IIF(%2, A.NPROCESSADO, 0)) AS COMPUTADO
                  FROM %1 LEFT JOIN DESDIS L ON L.FICHA = D.FICHA GROUP BY 1, 2, 3, 4))"_s.arg(
        stillToPay(), countedCommitments(input, showsReservations));
}

} // namespace

BalanceSums readExpense(Connection &connection, const TRREO_ANX1_DESPESA::Input &input,
                        const std::vector<ReportLine> &lines, bool showsReservations, Progress &progress)
{
    using Shares = std::vector<BalanceSums::Share>;
    const QString ordinary = u"EXTRA = 'N'"_s;
    Shares appropriated;
    Shares credits;
    Shares committed;
    Shares liquidated{{wholeYear, u"DLIQ_ACUM"_s, u"ACUMULADO"_s, ordinary}};
    Shares paid;
    Shares carriedOver{{wholeYear, u"RP_NAO_PROCESSADO"_s, u"NPROCESSADO"_s, ordinary}};
    for (const ReportLine &line : lines) {
        if (line.condition.isEmpty())
            continue;
        const QString condition = line.condition.toString();
        const QString spending = spentCondition(line);
        appropriated.push_back({line.number, u"DOT_INICIAL"_s, u"DOTAC"_s, condition});
        credits.push_back({line.number, u"CRED_ADD"_s, u"VALOR"_s, condition});
        committed.push_back({line.number, u"DEMP_PER"_s, u"PERIODO"_s, condition});
        committed.push_back({line.number, u"DEMP_ACUM"_s, u"ACUMULADO"_s, condition});
        liquidated.push_back({line.number, u"DLIQ_PER"_s, u"PERIODO"_s, spending});
        liquidated.push_back({line.number, u"DLIQ_ACUM"_s, u"ACUMULADO"_s, spending});
        paid.push_back({line.number, u"DPAG_ACUM"_s, u"ACUMULADO"_s, spending});
        carriedOver.push_back({line.number, u"RP_NAO_PROCESSADO"_s, u"COMPUTADO"_s, condition});
    }

    BalanceSums sums;
    const auto read = [&](const QString &movements, const Shares &shares) {
        sums.read(connection, movements, shares);
        progress.step();
    };
    read(u"DESDIS"_s, appropriated);
    read(u"(SELECT FICHA, SUM(VALOR) AS VALOR FROM DESALD WHERE DTLAN <= %1 GROUP BY FICHA) A"
         " INNER JOIN DESDIS ON DESDIS.FICHA = A.FICHA"_s.arg(sqlDate(input.DATA_FINAL)),
         credits);
    read(commitments(input, showsReservations), committed);
    read(spent(u"VIEWLIQ"_s, u"VADEM"_s, u"DATAE"_s, input), liquidated);
    read(spent(u"VIEWVAPAG"_s, u"VAPAG"_s, u"DTPAG"_s, input), paid);
    if (endsTheYear(input))
        read(unprocessed(input, showsReservations), carriedOver);
    read(u"(SELECT FICHA, SUM(VAREC) AS VAREC FROM RECEIT WHERE DTLAN <= %1 GROUP BY FICHA, FICHADEDUZ) A"
         " INNER JOIN RECDIS ON RECDIS.FICHA = A.FICHA"_s.arg(sqlDate(input.DATA_FINAL)),
         {{wholeYear, u"VAREC"_s, u"A.VAREC"_s, ordinary}});
    return sums;
}

QString commitmentQuery(const ReportLine &line, const TRREO_ANX1_DESPESA::Input &input,
                        bool showsReservations)
{
    const QString amount = endsTheYear(input)
                               ? u"SUM(A.NPROCESSADO) AS RP_NAO_PROCESSADO FROM "_s + stillToPay()
                               : u"SUM(D.VADEM) AS DEMP_ACUM FROM DESPES D"_s;
    return u"SELECT "_s + amount + u" WHERE "_s + countedCommitments(input, showsReservations) + u" AND "_s +
           qualified(line.condition, {u"CATEC"_s, u"TIPO"_s, u"ELEMENTO"_s}, u"D"_s);
}
