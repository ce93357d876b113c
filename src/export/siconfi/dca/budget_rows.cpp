/*
 * Fills the working tables with revenue, expense and commitments carried over, in one pattern:
 * read rows from the database, add them up in a map by code, then append one row for each key. The
 * order of the map gives the rows their order and their SEQ. For expense and for what is carried
 * over, each line read feeds two maps, by nature and by function, so both views add up the same
 * amounts.
 */
#include "annex/lines/reserved_expense.h"
#include "annex/movements/movements.h"
#include "export/siconfi/dca/working_rows.h"
#include "frame/routines/rounding.h"

#include <array>
#include <map>

using namespace Qt::StringLiterals;

namespace {

using Amounts = std::array<double, std::size(dca::amountColumns)>;

void add(Amounts &sums, const Amounts &amounts)
{
    std::transform(sums.begin(), sums.end(), amounts.begin(), sums.begin(), std::plus());
}

QString wholeYear(int exercise)
{
    return sqlDate({exercise, 1, 1}) + u", "_s + sqlDate({exercise, 12, 31});
}

// The names of codes, each list read once.
class Names
{
public:
    explicit Names(Connection &connection)
        : m_connection(connection)
    {
    }

    // That of a code in TABFUNCAO, in its column FUNCAO, and so on.
    QString operator()(const QString &codes, const QString &code)
    {
        // The name of the list serves as the column and as the end of the table's name: FUNCAO
        // becomes SELECT FUNCAO AS CODE, NOME FROM TABFUNCAO.
        auto list = m_lists.find(codes);
        if (list == m_lists.end()) {
            list = m_lists.insert(codes, {});
            const Table rows = m_connection.query(u"SELECT %1 AS CODE, NOME FROM TAB%1"_s.arg(codes));
            for (const int row : rows.rows())
                list->insert(rows.text(row, u"CODE"), rows.text(row, u"NOME"));
        }
        // A code that the list lacks gives an empty name, not an error.
        return list->value(code);
    }

private:
    Connection &m_connection;
    QHash<QString, QHash<QString, QString>> m_lists;
};

// SEQ counts from 1 within a group, so NORDE and SEQ together tell the rows apart where two groups
// share a table, as in addCarriedOver.
int append(Table &table, dca::Group group, int number, const QString &RECUR, const Amounts &amounts)
{
    const int row = table.append({{u"SEQ", number}, {u"NORDE", group}, {u"RECUR", RECUR}});
    // Rounding waits until the sums are complete, so that differences on single lines don't pile
    // up.
    for (std::size_t i = 0; i < amounts.size(); ++i)
        table.set(row, dca::amountColumns[i], ArredondaValor(amounts[i], 2));
    return row;
}

using ByNature = std::map<QString, Amounts>;
// Function and subfunction; what one entity of the town pays to another stands last, without them.
using ByFunction = std::map<std::pair<QString, QString>, Amounts>;
// "~" sorts after digits and unaccented letters, which puts this key behind such function codes in
// the map.
const std::pair<QString, QString> intraBudget{u"~"_s, {}};

std::pair<QString, QString> functionOf(const QString &nature, const QString &function,
                                       const QString &subfunction)
{
    // Characters 5 and 6 are the modality: "3.1.91.13.00" goes to intraBudget whatever its
    // function is, while "3.1.90.11.00" stays with its function.
    constexpr auto betweenEntities = "91"_L1;
    return nature.mid(4, 2) == betweenEntities ? intraBudget : std::pair{function, subfunction};
}

// "3.1.90.11.00": category, group, modality and element.
void addNatures(Table &table, dca::Group group, const ByNature &natures, Names &names)
{
    int number = 0;
    for (const auto &[nature, amounts] : natures) {
        const int row = append(table, group, ++number, u"00900"_s, amounts);
        table.set(row, u"CODIGO", nature.left(1));
        table.set(row, u"CODIGO1", nature.left(3));
        table.set(row, u"CODIGO2", nature.left(6));
        table.set(row, u"CODIGO3", nature.left(9));
        table.set(row, u"CODIGO4", nature);
        table.set(row, u"CATEGORIA", names(u"CATEGORIA"_s, nature.left(1)));
        table.set(row, u"GRUPO", names(u"GRUPO"_s, nature.mid(2, 1)));
        table.set(row, u"MODALIDADE", names(u"MODALIDADE"_s, nature.mid(4, 2)));
        table.set(row, u"ELEMENTO", names(u"ELEMENTO"_s, nature.mid(7, 2)));
        table.set(row, u"NOCAT", names(u"CATEC"_s, nature));
    }
}

void addFunctions(Table &table, dca::Group group, const ByFunction &functions, const QString &RECUR,
                  Names &names)
{
    int number = 0;
    for (const auto &[place, amounts] : functions) {
        const int row = append(table, group, ++number, RECUR, amounts);
        // This key has no codes to write or look up, hence the fixed texts.
        if (place == intraBudget) {
            table.set(row, u"CATEGORIA", u"DESPESAS INTRAORÇAMENTÁRIAS"_s);
            table.set(row, u"NOCAT", u"Despesas Intraorçamentárias"_s);
            continue;
        }
        const auto &[function, subfunction] = place;
        table.set(row, u"CODIGO", function);
        table.set(row, u"CODIGO1", function + u'.' + subfunction);
        table.set(row, u"CATEGORIA", names(u"FUNCAO"_s, function));
        table.set(row, u"NOCAT", names(u"SUBFUNCAO"_s, subfunction));
    }
}

} // namespace

void addRevenue(Table &table, Connection &connection, int exercise)
{
    struct Level
    {
        QString name;
        double collected = 0;
    };
    std::map<QString, Level> levels;
    constexpr int indentation[] = {0, 3, 6, 9, 12, 16, 18, 20};
    const Table accounts = connection.query(u"SELECT * FROM RECEITA_NIVEL(%1)"_s.arg(wholeYear(exercise)));
    for (const int row : accounts.rows()) {
        // An account counts once for each different level it belongs to. Where a level repeats the
        // code above it, adding again would double the amount: 50 under "1", "11", "11" and "112"
        // gives 50 to each of the three codes. Since upper levels include the lower ones, the rows
        // can't simply be added up to a total.
        QString above;
        for (int i = 0; i < 8; ++i) {
            const QString number = QString::number(i + 1);
            const QString code = accounts.text(row, u"N"_s + number);
            if (code.isEmpty() || code == above)
                continue;
            Level &level = levels[code];
            level.name = QString(indentation[i], u' ') + accounts.text(row, u"NOME"_s + number);
            level.collected += accounts.amount(row, u"ATUAL");
            above = code;
        }
    }
    int number = 0;
    for (const auto &[code, level] : levels) {
        const int row = append(table, dca::Revenue, ++number, code, {level.collected});
        table.set(row, u"CODIGO", code);
        table.set(row, u"NOCAT", level.name);
    }
}

void addExpense(WorkingTables &tables, Connection &connection, int exercise)
{
    const ReservedExpense option(connection);
    // Lines whose EXTRA is not 'N' count only with modality 91. HAVING drops a group only if all
    // three sums are 0.
    const Table lines = connection.query(uR"(SELECT D.CATEC, D.FUNCAO, D.SUBFUNCAO,
                   SUM(N.EMPATUAL) AS EMPENHADO, SUM(N.LIQATUAL) AS LIQUIDADO, SUM(N.PAGOATUAL) AS PAGO
              FROM DESPESA_NIVEL(%1) N INNER JOIN DESDIS D ON D.FICHA = N.FICHA
             WHERE D.EXTRA = 'N' OR D.MODALIDADE = '91'
             GROUP BY 1, 2, 3
            HAVING SUM(N.EMPATUAL) <> 0 OR SUM(N.LIQATUAL) <> 0 OR SUM(N.PAGOATUAL) <> 0)"_s.arg(
        wholeYear(exercise)));
    ByNature natures;
    ByFunction functions;
    for (const int row : lines.rows()) {
        const double committed = lines.amount(row, u"EMPENHADO");
        const double liquidated = lines.amount(row, u"LIQUIDADO");
        const double paid = lines.amount(row, u"PAGO");
        // With 100 committed, 80 liquidated and 50 paid this gives 100, 80, 50, then 20 not yet
        // liquidated and 30 liquidated but unpaid, in the order of dca::amountColumns.
        const Amounts amounts{committed, liquidated, paid, committed - liquidated, liquidated - paid};
        const QString nature = lines.text(row, u"CATEC");
        add(natures[nature], amounts);
        add(functions[functionOf(nature, lines.text(row, u"FUNCAO"), lines.text(row, u"SUBFUNCAO"))],
            amounts);
    }
    Names names(connection);
    addNatures(tables.budget, dca::ExpenseByNature, natures, names);
    addFunctions(tables.functions, dca::ExpenseByFunction, functions, u"00030"_s, names);
}

// Takes what was paid and cancelled on the accounts that begin with 3211. PKEMPA, where it is
// neither null nor 0, leads from a movement to its commitment. Payments and cancellations are
// halves of a union, so that several payments don't multiply a cancellation. Both count up to 31
// December, with no first day. MINVALUE lets only negative VADEM through, so cancelled amounts are
// 0 or negative and are stored with that sign.
void addCarriedOver(Table &table, Connection &connection, int exercise)
{
    // What took a part of a commitment back has the commitment's classification. The outer joins begin with
    // the few lines carried over, and days are no condition of theirs: the server would look through the
    // year's.
    const Table lines =
        connection.query(uR"(SELECT E.CATEC_ANT, E.CFPRO_ANT, IIF(L.RPROC = 'S', 1, 0) AS PROCESSADO,
                   SUM(M.PAGO) AS PAGO, SUM(M.CANCELADO) AS CANCELADO
              FROM (SELECT COALESCE(NULLIF(D.PKEMPA, 0), D.PKEMP) AS PKEMP, CAST(0 AS NUMERIC(15,2)) AS PAGO,
                           IIF(D.DATAE <= %1, MINVALUE(D.VADEM, 0), 0) AS CANCELADO
                      FROM DESDIS F LEFT JOIN DESPES D ON D.FICHA = F.FICHA
                     WHERE F.BALCO STARTING WITH '3211'
                    UNION ALL
                    SELECT COALESCE(NULLIF(D.PKEMPA, 0), D.PKEMP), IIF(P.DTPAG <= %1, P.VAPAG, 0), 0
                      FROM DESDIS F LEFT JOIN DESPES D ON D.FICHA = F.FICHA
                      LEFT JOIN VIEWVAPAG P ON P.PKEMP = D.PKEMP
                     WHERE F.BALCO STARTING WITH '3211') M
             INNER JOIN DESPES E ON E.PKEMP = M.PKEMP
             INNER JOIN DESDIS L ON L.FICHA = E.FICHA
             WHERE %2
             GROUP BY 1, 2, 3)"_s.arg(sqlDate({exercise, 12, 31}), isCommitted(u"E"_s)));
    ByNature natures;
    ByFunction functions;
    for (const int row : lines.rows()) {
        const double paid = lines.amount(row, u"PAGO");
        const double cancelled = lines.amount(row, u"CANCELADO");
        const bool processed = lines.integer(row, u"PROCESSADO") == 1;
        // Unprocessed amounts take the first two columns, processed ones the next two. The query
        // returns them as separate rows, which meet again in the map: 30 paid unprocessed and 70
        // paid processed of one nature give 30, 0, 70, 0.
        const Amounts amounts = processed ? Amounts{0, 0, paid, cancelled} : Amounts{paid, cancelled};
        const QString nature = lines.text(row, u"CATEC_ANT");
        const QString programme = lines.text(row, u"CFPRO_ANT");
        add(natures[nature], amounts);
        // From "12.361" the function is "12" and the subfunction "361"; the character between them
        // is skipped.
        add(functions[functionOf(nature, programme.left(2), programme.mid(3, 3))], amounts);
    }
    Names names(connection);
    addNatures(table, dca::CarriedOverByNature, natures, names);
    addFunctions(table, dca::CarriedOverByFunction, functions, u"00900"_s, names);
}
