/*
 * Links what the town booked under its own codes to the Treasury's codes and adds it up under
 * them. relate() has to run first: it reads the relations from the database and fills the SICONFI
 * field of the rows. relatedAmounts() depends on that field, sending amounts with a relation to
 * the CodedAmounts of a group and listing the codes of the others as missing. Deductions from
 * revenue are read from the receipts instead and related on the way. financialPosition() stands
 * apart and sums the journal itself.
 */
#include "export/siconfi/dca/related_amounts.h"

#include "annex/movements/movements.h"
#include "frame/routines/rounding.h"
#include "rreo/annex08/education_layout.h"

#include <QSet>

using namespace Qt::StringLiterals;

namespace {

using Relations = QHash<QString, QString>; // local code -> the Treasury's

Relations readRelations(Connection &connection, const QString &codes, const QString &table)
{
    // Codes without a relation are left out, so contains() on the result means that there is one
    // to use.
    const Table rows = connection.query(
        u"SELECT %1 AS CODE, CONTA_SICONFI FROM %2 WHERE TRIM(CONTA_SICONFI) <> ''"_s.arg(codes, table));
    Relations relations;
    for (const int row : rows.rows())
        relations.insert(rows.text(row, u"CODE"), rows.text(row, u"CONTA_SICONFI").trimmed());
    return relations;
}

QSet<QString> readCodes(Connection &connection, const QString &query)
{
    const Table rows = connection.query(query);
    QSet<QString> codes;
    for (const int row : rows.rows())
        codes << rows.text(row, u"CODE");
    return codes;
}

// The revenue or nature code above another one: "1112.00.00.00" for "1112.02.00.00". Empty for the first
// level.
QString codeAbove(const QString &code)
{
    // Clears the lowest level that isn't zero, group by group from the right and then digit by
    // digit in the first group: 1112.00.00.00 gives 1110.00.00.00, and that gives 1100.00.00.00.
    // The first digit is never cleared, so above 1000.00.00.00 the result is empty.
    QStringList groups = code.split(u'.');
    for (qsizetype i = groups.size() - 1; i > 0; --i) {
        if (groups[i].count(u'0') < groups[i].size()) {
            groups[i].fill(u'0');
            return groups.join(u'.');
        }
    }
    for (qsizetype digit = groups[0].size() - 1; digit > 0; --digit) {
        if (groups[0][digit] != u'0') {
            groups[0][digit] = u'0';
            return groups.join(u'.');
        }
    }
    return {};
}

// Money can come in below the codes that are related, and be spent under one that the town has given up.
QString nearestRelation(QString code, const Relations &relations)
{
    // Each step clears a group or a digit, so the climb ends at the first related code or, if
    // there is none, with an empty one.
    while (!code.isEmpty() && !relations.contains(code))
        code = codeAbove(code);
    return relations.value(code);
}

std::vector<int> rowsOf(const WorkingTables &tables, dca::Group group)
{
    const Table &table = tables.of(group);
    std::vector<int> rows;
    for (const int row : table.rows()) {
        if (table.integer(row, u"NORDE") == group)
            rows.push_back(row);
    }
    return rows;
}

CodedAmounts::Amounts amountsOf(const Table &table, int row)
{
    return {table.amount(row, u"VALOR"), table.amount(row, u"VALOR1"), table.amount(row, u"VALOR2"),
            table.amount(row, u"VALOR3"), table.amount(row, u"VALOR4")};
}

// Sorts amounts into the result it was given: related ones into their group, the others into the
// list of missing codes. It keeps references to the tables and the result, so both must outlive
// it.
class Collection
{
public:
    Collection(const WorkingTables &tables, Connection &connection, RelatedAmounts &result)
        : m_tables(tables)
        , m_result(result)
        , m_analyticAccounts(
              readCodes(connection, u"SELECT BALCO AS CODE FROM CONPLA_TCE WHERE TIPO = 'A'"_s))
    {
    }

    void add(AccountsPart part, dca::Group group, const QString &siconfi, const QString &local,
             const CodedAmounts::Amounts &amounts)
    {
        // An amount without a relation is named only if it isn't zero, and once for each code,
        // which is the text before the first space. So "1112.02.00.00 - a" keeps a later
        // "1112.02.00.00 - b" out of the same part.
        if (!siconfi.isEmpty())
            m_result.groups[group].add(siconfi, amounts);
        else if (amounts != CodedAmounts::Amounts{} && !isNamed(part, local.section(u' ', 0, 0)))
            m_result.missing[part] << local;
    }

    void addRows(AccountsPart part, dca::Group group, QStringView codes, dca::Group as)
    {
        const Table &table = m_tables.of(group);
        for (const int row : rowsOf(m_tables, group)) {
            const QString code = table.text(row, codes);
            // Relies on the ledger's groups coming from Assets onwards in dca::Group. Headings
            // left in would be counted on top of the accounts below them.
            if (group >= dca::Assets && !m_analyticAccounts.contains(code))
                continue; // it only heads others
            CodedAmounts::Amounts amounts = amountsOf(table, row);
            if (dca::isCarriedOver(group)) { // cancelled commitments are booked as negative ones
                amounts[1] = 0 - amounts[1];
                amounts[3] = 0 - amounts[3];
            }
            const QString name = table.text(row, u"NOCAT").trimmed();
            // Without its classification, the code is empty or a mere point.
            add(part, as, table.text(row, u"SICONFI"),
                code.size() <= 1 ? u"restos a pagar sem classificação (RREO, Anexo 7)"_s
                                 : code + u" - "_s + name,
                amounts);
        }
    }

    // Each level has all that is below it, so that only what it collected itself counts.
    void addRevenue()
    {
        const Table &table = m_tables.budget;
        const std::vector<int> rows = rowsOf(m_tables, dca::Revenue);
        // The first pass collects the amounts by code, the second takes each row's full amount
        // from the nearest level above it: 1112.00.00.00 with 100 over 1112.02.00.00 with 60 keeps
        // 40. The amount taken must come from the table and not from own, which changes during the
        // pass.
        QHash<QString, double> own;
        for (const int row : rows)
            own[table.text(row, u"CODIGO")] += table.amount(row, u"VALOR");
        for (const int row : rows) {
            QString above = codeAbove(table.text(row, u"CODIGO"));
            // Levels the table doesn't have are passed over; otherwise own[above] would create
            // one, and the real level further up would still contain the amount.
            while (!above.isEmpty() && !own.contains(above))
                above = codeAbove(above);
            if (!above.isEmpty())
                own[above] -= table.amount(row, u"VALOR");
        }
        for (const int row : rows) {
            const QString code = table.text(row, u"CODIGO");
            if (code.startsWith(u'9')) // deductions have columns of their own
                continue;
            add(AccountsPart::Revenue, dca::Revenue, table.text(row, u"SICONFI"),
                code + u" - "_s + table.text(row, u"NOCAT").trimmed(), {ArredondaValor(own[code], 2)});
        }
    }

private:
    bool isNamed(AccountsPart part, const QString &code) const
    {
        const QStringList missing = m_result.missing[part];
        return std::ranges::any_of(missing,
                                   [&](const QString &named) { return named.startsWith(code + u' '); });
    }

    const WorkingTables &m_tables;
    RelatedAmounts &m_result;
    QSet<QString> m_analyticAccounts;
};

// The deductions for FUNDEB, as the statement on education knows them.
QString isForFundeb()
{
    // The conditions use the aliases E for the receipts and D for their revenue, which the query
    // in addDeductions() has to provide.
    QStringList conditions{u"EXISTS (SELECT 1 FROM RECORC_DEDUCOES O WHERE O.FICHA = E.FICHA"
                           " AND O.FICHADEDUZ = E.FICHADEDUZ AND O.CODRE_REF STARTING WITH '9510')"_s};
    for (const LineCondition &line : treasuryLayout({}).conditions) {
        if (line.books == Books::fundebShare)
            conditions << u"D.CODRE LIKE '%1'"_s.arg(line.condition);
    }
    return conditions.join(u" OR "_s);
}

const QString wholeRevenueCode = u"0000.00.00.00"_s;

void addDeductions(Collection &amounts, Connection &connection, int exercise)
{
    // COALESCE takes the revenue that FICHADEDUZ points to and, without one, the revenue named by
    // the deduction's own code. All values go into one arg() call, because a % within the
    // conditions for LIKE could be taken for a placeholder by a later call.
    const Table deductions = connection.query(uR"(SELECT CODRE, FUNDEB, SUM(VAREC) AS VALOR
              FROM (SELECT COALESCE(T.CODRE, %4) AS CODRE,
                           IIF(%1, 1, 0) AS FUNDEB, E.VAREC
                      FROM (SELECT FICHA, FICHADEDUZ, SUM(VAREC) AS VAREC FROM RECEIT
                             WHERE DTLAN BETWEEN %2 AND %3
                               AND FICHA IN (SELECT FICHA FROM RECDIS WHERE CODRE STARTING WITH '9' AND EXTRA = 'N')
                             GROUP BY 1, 2) E
                     INNER JOIN RECDIS D ON D.FICHA = E.FICHA
                      LEFT JOIN RECDIS T ON T.FICHA = E.FICHADEDUZ)
             GROUP BY 1, 2)"_s.arg(isForFundeb(), sqlDate({exercise, 1, 1}), sqlDate({exercise, 12, 31}),
                                   namedRevenue(u"D.CODRE"_s)));
    const Relations relations = readRelations(connection, u"CODRE"_s, u"RECTAB"_s);
    for (const int row : deductions.rows()) {
        QString code = deductions.text(row, u"CODRE");
        // Fills a short code up to full length: "1112.02" has 7 characters and gets what follows
        // them in the whole code, ".00.00".
        code += wholeRevenueCode.mid(code.size()); // 9210.11.12.02 names "1112.02"
        const double amount = 0 - deductions.amount(row, u"VALOR");
        const bool fundeb = deductions.integer(row, u"FUNDEB") == 1;
        // The sign has been turned. The second column takes what is for FUNDEB, the third the
        // other deductions, and the first stays zero.
        amounts.add(AccountsPart::Revenue, dca::Revenue, nearestRelation(code, relations),
                    code + u" - deduções"_s,
                    fundeb ? CodedAmounts::Amounts{0, amount} : CodedAmounts::Amounts{0, 0, amount});
    }
}

} // namespace

// Sets nothing but the SICONFI field, so it can be called again on stored tables when relations
// have changed.
void relate(WorkingTables &tables, Connection &connection)
{
    const auto write = [&](dca::Group group, const auto &relationOf) {
        Table table = tables.of(group);
        for (const int row : rowsOf(tables, group))
            table.set(row, u"SICONFI", relationOf(table, row));
    };
    const Relations revenue = readRelations(connection, u"CODRE"_s, u"RECTAB"_s);
    write(dca::Revenue,
          [&](const Table &table, int row) { return nearestRelation(table.text(row, u"CODIGO"), revenue); });
    const Relations natures = readRelations(connection, u"CATEC"_s, u"TABCATEC"_s);
    const QSet<QString> listed = readCodes(connection, u"SELECT CATEC AS CODE FROM TABCATEC"_s);
    for (const dca::Group group : {dca::ExpenseByNature, dca::CarriedOverByNature}) {
        write(group, [&](const Table &table, int row) {
            const QString nature = table.text(row, u"CODIGO4");
            // A nature that is still listed counts with its own relation even if that is empty, so
            // that its amount is reported as missing; one that isn't listed takes the nearest
            // relation above it.
            return listed.contains(nature) ? natures.value(nature) : nearestRelation(nature, natures);
        });
    }

    const Relations functions =
        readRelations(connection, u"FUNCAO || '.' || SUBFUNCAO"_s, u"TABFUNCAOSUBFUNCAO"_s);
    for (const dca::Group group : {dca::ExpenseByFunction, dca::CarriedOverByFunction}) {
        write(group, [&](const Table &table, int row) {
            const QString function = table.text(row, u"CODIGO1");
            // A row without a function is no gap here: it gets a fixed code, while a function
            // without a relation stays empty and is reported if it has an amount.
            return function.isEmpty() ? RelatedAmounts::intraBudget.toString() : functions.value(function);
        });
    }

    const Relations accounts = readRelations(connection, u"BALCO"_s, u"CONPLA_TCE"_s);
    for (const dca::Group group : {dca::Assets, dca::Liabilities})
        write(group, [&](const Table &table, int row) { return accounts.value(table.text(row, u"CODIGO")); });
    for (const dca::Group group : {dca::Decreases, dca::Increases}) {
        write(group, [&](const Table &table, int row) {
            return relationOfAccount(table.text(row, u"CODIGO"), accounts);
        });
    }
}

RelatedAmounts relatedAmounts(const WorkingTables &related, Connection &connection, int exercise)
{
    RelatedAmounts result;
    Collection amounts(related, connection, result);
    amounts.addRows(AccountsPart::BalanceSheet, dca::Assets, u"CODIGO", dca::Assets);
    // Liabilities are added to the group of the assets, as increases are to that of the decreases,
    // so each pair is read from one CodedAmounts. The last argument decides where an amount goes.
    amounts.addRows(AccountsPart::BalanceSheet, dca::Liabilities, u"CODIGO", dca::Assets);
    amounts.addRows(AccountsPart::Variations, dca::Decreases, u"CODIGO", dca::Decreases);
    amounts.addRows(AccountsPart::Variations, dca::Increases, u"CODIGO", dca::Decreases);
    amounts.addRevenue();
    addDeductions(amounts, connection, exercise);
    for (const dca::Group group : {dca::ExpenseByNature, dca::CarriedOverByNature})
        amounts.addRows(AccountsPart::Expense, group, u"CODIGO4", group);
    for (const dca::Group group : {dca::ExpenseByFunction, dca::CarriedOverByFunction})
        amounts.addRows(AccountsPart::Functions, group, u"CODIGO1", group);
    return result;
}

FinancialPosition financialPosition(Connection &connection, int exercise)
{
    // An entry's own ISF goes before that of the account, and a blank one counts as none. One
    // account can thus appear in several rows, one for each nature.
    const Table balances = connection.query(
        uR"(SELECT P.BALCO, COALESCE(C.ISF, P.IDENTIFICADOR_SUP_FINAN) AS NATUREZA, SUM(C.SALDO) AS SALDO
              FROM (SELECT BALCO, NULLIF(TRIM(ISF), '') AS ISF, SUM(DEBIT - CREDI) AS SALDO FROM CONDIA_TCE
                     WHERE IE <= 34 AND DATAE <= %1 AND (UG <> 0 OR UG IS NULL)
                       AND (BALCO STARTING WITH '1' OR BALCO STARTING WITH '2'
                            OR BALCO STARTING WITH '6311' OR BALCO STARTING WITH '6317')
                     GROUP BY 1, 2) C
             INNER JOIN CONPLA_TCE P ON P.BALCO = C.BALCO
             GROUP BY 1, 2)"_s.arg(sqlDate({exercise, 12, 31})));
    FinancialPosition position;
    for (const int row : balances.rows()) {
        const QString account = balances.text(row, u"BALCO");
        const double balance = balances.amount(row, u"SALDO");
        const bool financial = balances.text(row, u"NATUREZA") == "F"_L1;
        const bool permanent = balances.text(row, u"NATUREZA") == "P"_L1;
        if (account.startsWith(u'1')) {
            position.financialAssets += financial ? balance : 0;
            position.permanentAssets += permanent ? balance : 0;
        } else if (account.startsWith(u'6') || financial) {
            // Balances are debits less credits, so subtracting makes a debt positive: debits of
            // 100 and credits of 350 give -250, which adds 250. Accounts under '6' are taken
            // whatever their nature.
            position.financialLiabilities -= balance; // with what was carried over and isn't delivered yet
        } else if (permanent && !account.startsWith("23"_L1)) {
            position.permanentLiabilities -= balance;
        }
    }
    for (double *amount : {&position.financialAssets, &position.permanentAssets,
                           &position.financialLiabilities, &position.permanentLiabilities})
        *amount = ArredondaValor(*amount, 2);
    return position;
}
