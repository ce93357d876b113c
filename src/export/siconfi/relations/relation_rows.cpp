/*
 * Decides which local codes of each part can get a relation, loads them, relates them by their
 * digits and writes the relations back. prepareRelations has to run first: it marks and fills the
 * classification tables in one transaction, then collects the revenue and expense codes in use.
 * relationRows takes those two sets and drops the rows outside them, while the other parts are
 * narrowed by their queries or by the chart itself. relateByCode fills gaps in memory, and
 * saveRelations updates the changed rows through the table and keys that relationPart names.
 */
#include "export/siconfi/relations/relation_rows.h"

#include <QDate>

using namespace Qt::StringLiterals;

namespace {

// Takes what follows FROM, a table with its condition. Where no row fits, the value is null and
// the answer false.
bool hasRows(Connection &connection, const QString &select)
{
    return !connection.value(u"SELECT FIRST 1 1 FROM "_s + select).isNull();
}

// Each table is marked only while its test finds no mark, so a single mark set earlier keeps the
// update from running over the user's choices. Revenue codes starting with 9 don't count as marks.
void markClassifications(Connection &connection)
{
    if (!hasRows(connection, u"RECTAB WHERE TIPO = 'A' AND CODRE NOT STARTING '9'"_s))
        connection.execute(u"UPDATE RECTAB SET TIPO = 'A', VALIDO = 'S'"
                           " WHERE NIVEL = 7 OR CODRE IN (SELECT CODRE FROM RECDIS)"_s);
    if (!hasRows(connection, u"TABCATEC WHERE VALIDO = 'S'"_s))
        connection.execute(u"UPDATE TABCATEC SET VALIDO = 'S' WHERE CATEC IN (SELECT CATEC FROM DESDIS)"_s);
}

// Commitments of earlier years keep the classification of their own year.
const QString carriedOver =
    u"DESPES P INNER JOIN DESDIS L ON L.FICHA = P.FICHA AND L.BALCO STARTING '3211'"_s;

void addFunctionsInUse(Connection &connection)
{
    const Table missing = connection.query(
        u"SELECT U.FUNCAO, U.SUBFUNCAO, F.NOME NOMEFUNCAO, S.NOME NOMESUBFUNCAO"
        " FROM (SELECT FUNCAO, SUBFUNCAO FROM DESDIS UNION"
        "       SELECT SUBSTRING(P.CFPRO_ANT FROM 1 FOR 2), SUBSTRING(P.CFPRO_ANT FROM 4 FOR 3) FROM %1) U"
        " LEFT JOIN TABFUNCAO F ON F.FUNCAO = U.FUNCAO LEFT JOIN TABSUBFUNCAO S ON S.SUBFUNCAO = U.SUBFUNCAO"
        " LEFT JOIN TABFUNCAOSUBFUNCAO T ON T.FUNCAO = U.FUNCAO AND T.SUBFUNCAO = U.SUBFUNCAO"
        " WHERE U.FUNCAO <> '99' AND U.SUBFUNCAO <> ''"
        "   AND (T.FUNCAO IS NULL OR T.NOMEFUNCAO IS DISTINCT FROM F.NOME"
        "        OR T.NOMESUBFUNCAO IS DISTINCT FROM S.NOME)"
        " ORDER BY 1, 2"_s.arg(carriedOver));
    for (const int row : missing.rows()) {
        Parameters values;
        // The query's column names double as parameter names, so renaming one there breaks the
        // statement below.
        for (int column = 0; const Field &field : missing.fields())
            values.push_back({field.name, missing.value(row, column++)});
        // CONTA_SICONFI is not in the list, so a row that exists keeps its relation when its names
        // are refreshed.
        connection.execute(
            u"UPDATE OR INSERT INTO TABFUNCAOSUBFUNCAO (FUNCAO, SUBFUNCAO, NOMEFUNCAO, NOMESUBFUNCAO)"
            " VALUES (:FUNCAO, :SUBFUNCAO, :NOMEFUNCAO, :NOMESUBFUNCAO)"_s,
            values);
    }
}

QSet<QString> firstColumn(const Table &table)
{
    QSet<QString> texts;
    for (const int row : table.rows())
        texts << table.value(row, 0).toString();
    return texts;
}

// Only codes that take entries count, at whatever level of a revenue they stand. Where none does, money still
// comes in, so the lowest code that the table knows is there.
QSet<QString> revenueInUse(Connection &connection, int exercise)
{
    const Table known = connection.query(
        u"SELECT CODRE, IIF(TIPO = 'A' AND VALIDO = 'S', 1, 0) AS RECEBE FROM RECTAB WHERE CODRE NOT STARTING '9'"_s);
    QHash<QString, bool> takesEntries;
    for (const int row : known.rows())
        takesEntries.insert(known.text(row, u"CODRE"), known.integer(row, u"RECEBE") == 1);
    const Table levels =
        connection.query(u"SELECT N.N1, N.N2, N.N3, N.N4, N.N5, N.N6, N.N7, N.N8"
                         " FROM RECEITA_NIVEL(:INICIO, :FIM) N INNER JOIN RECDIS R ON R.FICHA = N.FICHA"_s,
                         {{u"INICIO"_s, QDate(exercise, 1, 1)}, {u"FIM"_s, QDate(exercise, 12, 31)}});
    QSet<QString> codes;
    for (const int row : levels.rows()) {
        QString lowest;
        bool hasRelated = false;
        // The levels are walked from N1 to N8, so lowest ends as the last one that the table
        // knows. If 1000, 1100 and 1110 are known and none takes entries, only 1110 is added; if
        // 1100 and 1110 both take them, both are.
        for (const QVariant &level : levels.values(row)) {
            const auto code = takesEntries.constFind(level.toString());
            if (code == takesEntries.cend())
                continue;
            lowest = code.key();
            if (*code) {
                codes << lowest;
                hasRelated = true;
            }
        }
        if (!hasRelated && !lowest.isEmpty())
            codes << lowest;
    }
    return codes;
}

// With those that are no longer valid: last year's commitments have them.
QSet<QString> expenseInUse(Connection &connection)
{
    // BALCO IS NULL has to be asked for, since a null does not satisfy NOT STARTING either and the
    // row would be lost. For the 3211 rows left out here, the second half brings in CATEC_ANT of
    // their commitments, provided that TABCATEC lists that code.
    return firstColumn(connection.query(
        u"SELECT CATEC FROM DESDIS WHERE (BALCO IS NULL OR BALCO NOT STARTING '3211') AND CATEC NOT STARTING "
        u"'9'"
        " UNION SELECT P.CATEC_ANT FROM %1 INNER JOIN TABCATEC C ON C.CATEC = P.CATEC_ANT"_s.arg(
            carriedOver)));
}

// The row numbers are taken before the first removal, so this relies on their not shifting when a
// row goes.
void keepOnly(Table &rows, QStringView column, const QSet<QString> &codes)
{
    for (const int row : rows.rows()) {
        if (!codes.contains(rows.text(row, column)))
            rows.remove(row);
    }
}

// Variations are related where the Treasury's codes end: at the fifth level, and one further for
// contributions.
bool standsAtTreasuryLevel(const QString &account)
{
    // In a nine-digit account the sixth level is the sixth and seventh digit: 311110000 passes and
    // 311110100 doesn't, but 421110100 does, as a contribution.
    const QString sixth = account.mid(5, 2);
    return sixth == "00"_L1 || (account.startsWith("42111"_L1) && account.mid(7, 2) == "00"_L1);
}

// The listed account nearest above one; empty when the chart has none.
QString treasuryLevelAbove(const QString &account, const QSet<QString> &chart)
{
    // Cuts two digits at a time and fills up with zeros: 311110101 tries 311110100, which is not
    // at the level, then 311110000. An account that ends in zeros gives itself at first, hence the
    // comparison.
    for (qsizetype length = account.size() - 2; length >= 5; length -= 2) {
        const QString above = account.first(length).leftJustified(account.size(), u'0');
        if (above != account && standsAtTreasuryLevel(above) && chart.contains(above))
            return above;
    }
    return {};
}

// Amounts come from the analytic accounts. So the account above each of them is there even if it has no
// balance of its own, and where the chart has none, the account itself.
QSet<QString> relatedVariations(const Table &accounts)
{
    QSet<QString> chart;
    for (const int row : accounts.rows())
        chart << accounts.text(row, u"BALCO");
    QSet<QString> related;
    for (const int row : accounts.rows()) {
        const QString account = accounts.text(row, u"BALCO");
        // Such an account adds nothing by itself, but it is in the chart, so it can still be found
        // as the account above another.
        if (accounts.value(row, u"FECHADA").isNull())
            continue;
        if (standsAtTreasuryLevel(account)) {
            related << account;
        } else if (accounts.text(row, u"TIPO") == "A"_L1) {
            const QString above = treasuryLevelAbove(account, chart);
            related << (above.isEmpty() ? account : above);
        }
    }
    return related;
}

const QString closedAccounts = u"SELECT BALCO FROM CONPLA_TCE_MES WHERE MES = 14"_s;
// Their amounts are those before the closing, which can leave an account without a row of its own.
const QString closedVariations = u"SELECT BALCO FROM CONPLA_TCE_MES WHERE MES IN (13, 14)"_s;

} // namespace

// The list has to keep the order of AccountsPart, as the enum's value is the index. Being static,
// it outlives the call, so that the form's tabs can hold a reference to their part.
const RelationPart &relationPart(AccountsPart part)
{
    static const std::vector<RelationPart> parts = {
        {AccountsPart::BalanceSheet,
         u"I-AB"_s,
         u"BALANÇO PATRIMONIAL"_s,
         u"SICONFI_AB_2016_v3.XML"_s,
         u"CONPLA_TCE"_s,
         {u"BALCO"_s}},
        {AccountsPart::Revenue,
         u"I-C"_s,
         u"RECEITAS ORÇAMENTÁRIAS"_s,
         u"SICONFI_C_2016_v3.XML"_s,
         u"RECTAB"_s,
         {u"CODRE"_s}},
        {AccountsPart::Expense,
         u"I-D/F"_s,
         u"DESPESAS ORÇAMENTÁRIAS"_s,
         u"SICONFI_D_2016_v3.XML"_s,
         u"TABCATEC"_s,
         {u"CATEC"_s}},
        {AccountsPart::Functions,
         u"I-E/G"_s,
         u"DESPESAS POR FUNÇÃO"_s,
         u"SICONFI_E_2016_v3.XML"_s,
         u"TABFUNCAOSUBFUNCAO"_s,
         {u"FUNCAO"_s, u"SUBFUNCAO"_s}},
        {AccountsPart::Variations,
         u"I-HI"_s,
         u"DEMONSTRATIVO DAS VARIAÇÕES PATRIMONIAIS E RESULTADO PATRIMONIAL"_s,
         u"SICONFI_HI_2016_v3.XML"_s,
         u"CONPLA_TCE"_s,
         {u"BALCO"_s}},
    };
    return parts[static_cast<std::size_t>(part)];
}

CodesInUse prepareRelations(Connection &connection, int exercise)
{
    transact(connection, [&connection] {
        markClassifications(connection);
        addFunctionsInUse(connection);
    });
    // Has to follow the marking: revenueInUse reads TIPO and VALIDO, which markClassifications may
    // just have set.
    return {revenueInUse(connection, exercise), expenseInUse(connection)};
}

Table relationRows(Connection &connection, AccountsPart part, const CodesInUse &inUse)
{
    Table rows;
    switch (part) {
    case AccountsPart::BalanceSheet:
        return connection.query(
            u"SELECT CONTA_SICONFI, BALCO, TITCO, TIPO FROM CONPLA_TCE WHERE TIPO = 'A' AND BALCO IN (%1)"
            " AND (BALCO STARTING '1' OR BALCO STARTING '2' OR BALCO STARTING '811' OR BALCO STARTING '812')"
            " ORDER BY BALCO"_s.arg(closedAccounts));
    case AccountsPart::Revenue:
        rows = connection.query(u"SELECT CONTA_SICONFI, CODRE, NOMRE, TIPO FROM RECTAB ORDER BY CODRE"_s);
        keepOnly(rows, u"CODRE", inUse.revenue);
        break;
    case AccountsPart::Expense:
        rows =
            connection.query(u"SELECT CONTA_SICONFI, CATEC, NOME, TIPO_CAT FROM TABCATEC ORDER BY CATEC"_s);
        keepOnly(rows, u"CATEC", inUse.expense);
        break;
    case AccountsPart::Functions:
        return connection.query(
            u"SELECT CONTA_SICONFI, FUNCAO, NOMEFUNCAO, SUBFUNCAO, NOMESUBFUNCAO FROM TABFUNCAOSUBFUNCAO"
            " WHERE FUNCAO <> '99' ORDER BY FUNCAO, SUBFUNCAO"_s);
    case AccountsPart::Variations:
        // All accounts starting with 3 or 4 are loaded, since relatedVariations needs those
        // without a closing row too. DISTINCT keeps an account with rows in both months from
        // appearing twice.
        rows = connection.query(
            u"SELECT C.CONTA_SICONFI, C.BALCO, C.TITCO, C.TIPO, M.BALCO FECHADA FROM CONPLA_TCE C"
            " LEFT JOIN (SELECT DISTINCT BALCO FROM (%1)) M ON M.BALCO = C.BALCO"
            " WHERE C.BALCO STARTING '3' OR C.BALCO STARTING '4' ORDER BY C.BALCO"_s.arg(closedVariations));
        keepOnly(rows, u"BALCO", relatedVariations(rows));
        break;
    }
    // Dropping rows is no edit of the user; from here on changedRows is meant to give only what is
    // related or cleared later.
    rows.acceptChanges();
    return rows;
}

std::vector<int> unrelatedRows(const Table &rows)
{
    std::vector<int> unrelated = rows.rows();
    std::erase_if(unrelated,
                  [&rows](int row) { return !rows.text(row, u"CONTA_SICONFI").trimmed().isEmpty(); });
    return unrelated;
}

int relateByCode(AccountsPart part, Table &rows, const CodeList &codes)
{
    const QString key = relationPart(part).keys.first();
    int made = 0;
    for (const int row : unrelatedRows(rows)) {
        const QString code =
            part == AccountsPart::Functions
                ? relatedFunction(rows.text(row, u"FUNCAO"), rows.text(row, u"SUBFUNCAO"), codes)
                : relatedCode(part, rows.text(row, key), codes);
        if (code.isEmpty())
            continue;
        rows.set(row, u"CONTA_SICONFI", code);
        ++made;
    }
    return made;
}

void saveRelations(Connection &connection, AccountsPart part, const Table &rows)
{
    const RelationPart &target = relationPart(part);
    QStringList keys;
    for (const QString &key : target.keys)
        keys << u"%1 = :%1"_s.arg(key);
    // For functions the condition becomes FUNCAO = :FUNCAO AND SUBFUNCAO = :SUBFUNCAO, as neither
    // code tells the row by itself.
    const QString update =
        u"UPDATE %1 SET CONTA_SICONFI = :CONTA_SICONFI WHERE %2"_s.arg(target.table, keys.join(u" AND "_s));
    transact(connection, [&] {
        for (const int row : rows.changedRows()) {
            Parameters values = {{u"CONTA_SICONFI"_s, rows.value(row, u"CONTA_SICONFI")}};
            for (const QString &key : target.keys)
                values.push_back({key, rows.value(row, key)});
            connection.execute(update, values);
        }
    });
}
