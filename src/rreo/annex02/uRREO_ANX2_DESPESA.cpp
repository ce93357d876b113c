/*
 * Computes annex 2 in two steps that callers take in order. readSubfunctions() sums the expense by
 * function, subfunction and intra-budget flag in one query, and GeraQuadro() turns those sums into
 * the annex table. In between, linesOf() adds each sum to its subfunction, function, group and
 * grand total, in a map whose key order is the order of the rows. Nothing is kept between calls,
 * so the same sums can serve a table in units and one in thousands.
 */
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"

#include "annex/lines/report_line.h"
#include "annex/movements/movements.h"
#include "frame/routines/rounding.h"
#include "rreo/annex02/tce_ma_rows.h"

#include <map>
#include <tuple>

using namespace Qt::StringLiterals;

namespace {

// The numbers 0 to 4 are stored as GRUPO, and the filters of the outputs name them as numbers.
// They also set the order of the rows: each group's total comes before its functions, and the
// grand total last. A kind put in between would upset both.
enum Kind { Ordinary, OrdinaryFunction, IntraBudget, IntraBudgetFunction, Total };

constexpr int intraBudgetTceMaRow = 181; // in the workbook of the court of Maranhão

// Places the rows: a function stands before its subfunctions.
struct Place
{
    Kind kind;
    int function = 0;
    // False sorts before true, which puts the function ahead of its subfunctions even when a
    // subfunction has a lower code.
    bool isSubfunction = false;
    // The function's own number for a function row, the subfunction's for a subfunction, 0 for the
    // three totals.
    int code = 0;

    bool operator<(const Place &other) const
    {
        // Compares kind first and code last: function 10, then its subfunction 122, then function
        // 12.
        return std::tie(kind, function, isSubfunction, code) <
               std::tie(other.kind, other.function, other.isSubfunction, other.code);
    }
};

struct Line
{
    // A subfunction carries the name of its function here; a total repeats its title.
    QString function;
    QString name;
    // DOTAC is the initial budget and ALTDO the changes to it, which may be negative; their sum is
    // the updated budget.
    double DOTAC = 0;
    double ALTDO = 0;
    // EMPMES and LIQMES go into the columns of the period, EMPATUAL and LIQATUAL into those to
    // date.
    double EMPMES = 0;
    double EMPATUAL = 0;
    double LIQMES = 0;
    double LIQATUAL = 0;
};

using Lines = std::map<Place, Line>;

// One row for each subfunction. The procedure is slow, so it runs once and the totals are added up here.
Lines linesOf(const Table &subfunctions)
{
    Lines lines;
    // The three totals are entered before any sum is read, so they appear with zeros in an empty
    // annex and GeraQuadro() can look them up without failing.
    const auto total = [&lines](Kind kind, const QString &name) { lines[{kind}] = {name, name}; };
    total(Ordinary, u"DESPESAS (EXCETO INTRA-ORÇAMENTÁRIAS) (I)"_s);
    total(IntraBudget, u"DESPESAS INTRA-ORÇAMENTÁRIAS (II)"_s);
    total(Total, u"TOTAL (III)=(I+II)"_s);

    for (const int row : subfunctions.rows()) {
        const bool intra = subfunctions.integer(row, u"INTRA") != 0;
        const Kind kind = intra ? IntraBudgetFunction : OrdinaryFunction;
        const int function = subfunctions.integer(row, u"FUNCAO");
        const int subfunction = subfunctions.integer(row, u"SUBFUNCAO");
        const QString name = subfunctions.text(row, u"NFUNCAO");
        const Place ofFunction{kind, function, false, function};
        const Place ofSubfunction{kind, function, true, subfunction};
        // try_emplace leaves a line that is already there untouched. Plain assignment would wipe
        // the sums gathered from the function's earlier subfunctions.
        lines.try_emplace(ofFunction, Line{name, name});
        // The leading blanks indent the name, and the report tells a subfunction by them.
        lines.try_emplace(ofSubfunction, Line{name, u"   "_s + subfunctions.text(row, u"NSUBFUNCAO")});
        for (const Place &place :
             {ofFunction, ofSubfunction, Place{intra ? IntraBudget : Ordinary}, Place{Total}}) {
            // A sum of 500 for function 10, subfunction 301 adds 500 to four lines: the
            // subfunction, function 10, total (I) and total (III). An intra-budget sum goes to
            // (II) instead of (I).
            Line &line = lines[place];
            line.DOTAC += subfunctions.amount(row, u"DOTAC");
            line.ALTDO += subfunctions.amount(row, u"ALTDO");
            line.EMPMES += subfunctions.amount(row, u"EMPMES");
            line.EMPATUAL += subfunctions.amount(row, u"EMPATUAL");
            line.LIQMES += subfunctions.amount(row, u"LIQMES");
            line.LIQATUAL += subfunctions.amount(row, u"LIQATUAL");
        }
    }
    return lines;
}

QString sigapCode(const Place &place)
{
    switch (place.kind) {
    case Ordinary:
        return u"0102010100000000"_s;
    case IntraBudget:
        return u"0102010200000000"_s;
    case Total:
        return u"0102010300000000"_s;
    case OrdinaryFunction:
        if (!place.isSubfunction) {
            // Function 99 is coded as 29. Function 4 gives 0102010104000000 and function 99 gives
            // 0102010129000000, sixteen digits like the totals.
            const int function = place.function == 99 ? 29 : place.function;
            return u"01020101%1"_s.arg(function, 2, 10, '0'_L1) + u"000000"_s;
        }
        break;
    case IntraBudgetFunction:
        break;
    }
    // Reached by subfunctions of either kind and by intra-budget functions.
    return notExported.toString();
}

QVariant tceMaRowOf(const Place &place)
{
    // Functions go through the lookup as well, with their own number as the code. The answer is 0
    // for a code without a row, whereas the kinds below that have no row get an empty value;
    // filters tell the two apart.
    if (place.kind == OrdinaryFunction)
        return tceMaRow(place.code);
    return place.kind == IntraBudget ? QVariant(intraBudgetTceMaRow) : QVariant();
}

Table emptyTable()
{
    std::vector<Field> fields{{u"GRUPO"_s, FieldType::Integer},    {u"ORDEM"_s, FieldType::Integer},
                              {u"LINHAMA"_s, FieldType::Integer},  {u"FUNCAO"_s, FieldType::Text, 10},
                              {u"NFUNCAO"_s, FieldType::Text, 80}, {u"CODIGO"_s, FieldType::Text, 10},
                              {u"NOME"_s, FieldType::Text, 80}};
    for (const QString &amount :
         {u"DOT_INICIAL"_s, u"CRED_ADD"_s, u"DOT_ATUAL"_s, u"DEMP_PER"_s, u"DEMP_ACUM"_s, u"DEMP_PERC"_s,
          u"DEMP_TPERC"_s, u"DLIQ_PER"_s, u"DLIQ_ACUM"_s, u"DLIQ_PERC"_s, u"DLIQ_TPERC"_s, u"SALDO"_s,
          u"SALDOEMP"_s, u"RP_NAO_PROCESSADO"_s})
        fields.push_back({amount, FieldType::Float});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return Table(std::move(fields));
}

void writeAmounts(Table &table, int row, const Line &line, const Line &group, const Line &total,
                  const TRREO_ANX2_DESPESA::Input &input, int DIVISOR)
{
    const auto amount = [&](QStringView column, double value) {
        table.set(row, column, ArredondaQuociente(value, DIVISOR));
    };
    // When shown is false the column gets 0 and no division is made, so the conditions passed in
    // keep zero divisors out.
    const auto percentage = [&](QStringView column, double value, double of, bool shown) {
        table.set(row, column, shown ? ArredondaQuociente(value, of, 100) : 0);
    };
    const double updated = line.DOTAC + line.ALTDO;
    // Only a period that ends in December has an unprocessed amount: 500 committed and 420
    // liquidated leave 80. In other months the column is 0.
    const double unprocessed = input.DATA_FINAL.month() == 12 ? line.EMPATUAL - line.LIQATUAL : 0;
    amount(u"DOT_INICIAL", line.DOTAC);
    amount(u"CRED_ADD", line.ALTDO);
    amount(u"DOT_ATUAL", updated);
    amount(u"RP_NAO_PROCESSADO", unprocessed);

    amount(u"DEMP_PER", line.EMPMES);
    amount(u"DEMP_ACUM", line.EMPATUAL);
    // Subtracted first and rounded after, so in thousands the balance may differ in its last digit
    // from the printed columns.
    amount(u"SALDOEMP", updated - line.EMPATUAL);
    percentage(u"DEMP_PERC", line.EMPATUAL, updated, updated > 0 && line.EMPATUAL > 0);
    // The share is of the grand total (III), for intra-budget lines too; the group only decides
    // whether a share is shown.
    percentage(u"DEMP_TPERC", line.EMPATUAL, total.EMPATUAL,
               line.EMPATUAL + unprocessed > 0 && group.EMPATUAL > 0);

    // Copies cells that were set just above, so the committed columns have to be written first.
    // The return keeps the real liquidated amounts from overwriting them.
    if (input.EMPENHADO_LIQUIDADO) {
        table.set(row, u"DLIQ_PER", table.value(row, u"DEMP_PER"));
        table.set(row, u"DLIQ_ACUM", table.value(row, u"DEMP_ACUM"));
        table.set(row, u"DLIQ_PERC", table.value(row, u"DEMP_PERC"));
        table.set(row, u"DLIQ_TPERC", table.value(row, u"DEMP_TPERC"));
        table.set(row, u"SALDO", table.value(row, u"SALDOEMP"));
        return;
    }
    amount(u"DLIQ_PER", line.LIQMES);
    amount(u"DLIQ_ACUM", line.LIQATUAL);
    amount(u"SALDO", updated - line.LIQATUAL);
    percentage(u"DLIQ_PERC", line.LIQATUAL, updated, updated > 0 && line.LIQATUAL > 0);
    percentage(u"DLIQ_TPERC", line.LIQATUAL, total.LIQATUAL,
               line.LIQATUAL + unprocessed > 0 && group.LIQATUAL > 0);
}

} // namespace

Table readSubfunctions(Connection &connection, const TRREO_ANX2_DESPESA::Input &input, Progress &progress)
{
    progress.start(1);
    // MODALIDADE '91' marks intra-budget expense, which counts whatever EXTRA says; the rest
    // counts only with EXTRA = 'N'. INTRA is one of the five grouping columns, so a subfunction
    // may come back as two rows. The inner joins leave out expense whose function or subfunction
    // has no entry in the name tables.
    const Table subfunctions =
        connection.query(uR"(SELECT CAST(D.FUNCAO AS INTEGER) AS FUNCAO, A.NOME AS NFUNCAO,
                   CAST(D.SUBFUNCAO AS INTEGER) AS SUBFUNCAO, S.NOME AS NSUBFUNCAO,
                   IIF(D.MODALIDADE = '91', 1, 0) AS INTRA,
                   SUM(N.DOTAC) AS DOTAC, SUM(N.ALTDO) AS ALTDO, SUM(N.EMPMES) AS EMPMES,
                   SUM(N.EMPATUAL) AS EMPATUAL, SUM(N.LIQMES) AS LIQMES, SUM(N.LIQATUAL) AS LIQATUAL
              FROM DESPESA_NIVEL(%1, %2) N
             INNER JOIN DESDIS D ON D.FICHA = N.FICHA
             INNER JOIN TABFUNCAO A ON A.FUNCAO = D.FUNCAO
             INNER JOIN TABSUBFUNCAO S ON S.SUBFUNCAO = D.SUBFUNCAO
             WHERE (D.MODALIDADE <> '91' AND D.EXTRA = 'N') OR D.MODALIDADE = '91'
             GROUP BY 1, 2, 3, 4, 5)"_s.arg(sqlDate(input.DATA_INICIAL), sqlDate(input.DATA_FINAL)));
    progress.step();
    return subfunctions;
}

Table TRREO_ANX2_DESPESA::GeraQuadro(const Table &subfunctions, const Input &input, int DIVISOR)
{
    const Lines lines = linesOf(subfunctions);
    Table table = emptyTable();
    const Line &total = lines.at({Total});
    int order = 0;
    // The map yields its lines sorted by Place, so ORDEM runs 1, 2, 3 in print order, and the
    // outputs sort by it.
    for (const auto &[place, line] : lines) {
        const int row = table.append({{u"GRUPO", place.kind},
                                      {u"ORDEM", ++order},
                                      {u"LINHAMA", tceMaRowOf(place)},
                                      {u"FUNCAO", QString::number(place.function)},
                                      {u"NFUNCAO", line.function},
                                      {u"CODIGO", QString::number(place.code)},
                                      {u"NOME", line.name},
                                      {u"SIGAPLRF_RO", sigapCode(place)}});
        // A function or subfunction is measured against the total of its group; each of the three
        // totals is its own group.
        const Kind group = place.kind == OrdinaryFunction      ? Ordinary
                           : place.kind == IntraBudgetFunction ? IntraBudget
                                                               : place.kind;
        writeAmounts(table, row, line, lines.at({group}), total, input, DIVISOR);
    }
    table.acceptChanges();
    return table;
}
