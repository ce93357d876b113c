/*
 * Works out the commitments carried over from earlier years, by power and by organ, with those
 * owed to the town's own entities kept apart. Books runs its queries once and gathers the sums by
 * owner and column; appendPowers and appendOrgans write lines from them, and appendTotal adds up
 * lines that already stand in the table. Powers must therefore be written before the totals. The
 * order of writing is not the order of the result, which comes from the sort at the end.
 */
#include "rreo/annex07/carried_over.h"

#include "annex/lines/report_line.h"
#include "annex/movements/movements.h"
#include "platform/data/cursor.h"

#include <map>

using namespace Qt::StringLiterals;
using namespace carried_over;

namespace {

// Whose commitments: those of an organ, "0203", or of a whole power, "02"; true for what they owe to the
// town's own entities.
using Owner = std::pair<bool, QString>;

// All commitments that have a classification of earlier years. What takes a part of one back and has none
// takes that of the commitment. Most rows are neither, and drop out before another one is looked up for them.
const QString commitments = u"(SELECT C.PKEMP, C.PKEMPA, C.FICHA, C.TPEM, C.DATAE, C.VADEM,"
                            " COALESCE(NULLIF(C.CODLO_ANT, ''), O.CODLO_ANT) CODLO_ANT,"
                            " COALESCE(NULLIF(C.CATEC_ANT, ''), O.CATEC_ANT) CATEC_ANT"
                            " FROM (SELECT * FROM DESPES WHERE CODLO_ANT IS NOT NULL OR VADEM < 0) C"
                            " LEFT JOIN DESPES O ON O.PKEMP = C.PKEMPA"
                            " WHERE C.CODLO_ANT IS NOT NULL OR O.CODLO_ANT IS NOT NULL) M"_s;

// Amounts by the column in which they are shown.
using Amounts = std::map<QString, double>;

// Holds the sums by owner and column. A column's name is put together from the kind, RP_ for RPROC
// "S" and RPN_ for "N", and the name of the sum, so ANT becomes RP_ANT and RPN_ANT. These names
// have to match carriedOverAmounts: a sum whose name is not listed there, such as RP_LIQUIDADO, is
// gathered but not shown, and a listed column that no read fills shows 0.
class Books
{
public:
    Books(Connection &connection, QDate last, Progress &progress)
        : m_connection(connection)
    {
        const QString until = sqlDate(last);
        // For a last day of 30 April 2016 the limits are 1 January 2015 and 1 January 2016: a
        // commitment of 10 March 2015 counts under EXER, one of December 2014 under ANT. CANC goes
        // by the minus sign and the last day instead.
        const QDate yearStart(last.year(), 1, 1);
        const QString yearBefore = sqlDate(yearStart.addYears(-1));
        const auto when = [](const QString &condition) {
            return u"SUM(IIF(%1, M.VADEM, 0))"_s.arg(condition);
        };
        // What is taken back later stands there with a minus.
        read(commitments,
             {{u"ANT"_s, when(u"M.DATAE < "_s + yearBefore)},
              {u"EXER"_s, when(u"M.DATAE >= %1 AND M.DATAE < %2"_s.arg(yearBefore, sqlDate(yearStart)))},
              {u"CANC"_s, when(u"M.VADEM < 0 AND M.DATAE <= "_s + until)}});
        progress.step();
        // The commitments stand first, so that only the movements of these few are looked up. Days in the
        // join would have the server look through the whole year's for each of them.
        read(commitments + u" LEFT JOIN VIEWVAPAG P ON P.PKEMP = M.PKEMP"_s,
             {{u"PAGO"_s, u"SUM(IIF(P.DTPAG <= %1, P.VAPAG, 0))"_s.arg(until)}});
        progress.step();
        // Payments and liquidations are read apart from the commitments and from each other,
        // because a join repeats a commitment for each of its movements: with two payments its
        // VADEM would count twice. Commitments without movements stay in through the LEFT JOIN and
        // add 0.
        read(commitments + u" LEFT JOIN VIEWLIQ L ON L.PKEMP = M.PKEMP"_s,
             {{u"LIQUIDADO"_s, u"SUM(IIF(L.DATAE <= %1, L.VADEM, 0))"_s.arg(until)}});
        progress.step();
        // The open amounts come from a procedure of the database, which is given the last day. M
        // is DESPES itself here, so that the conditions of read still fit, and a row without a
        // CODLO_ANT of its own drops out.
        read(u"CALCULA_APAGAR(%1) A INNER JOIN DESPES M ON M.PKEMP = A.PKEMP"_s.arg(until),
             {{u"APAGAR"_s, u"SUM(A.APAGAR)"_s}});
        progress.step();
    }

    double amount(const Owner &owner, const QString &column) const
    {
        // An unknown owner or column counts as 0, so a power without commitments to the town's own
        // entities still gets its second line, filled with zeros.
        const auto found = m_amounts.find(owner);
        if (found == m_amounts.end() || !found->second.contains(column))
            return 0;
        return found->second.at(column);
    }

    // Of all who ever carried something over: powers have two digits, organs four.
    bool knows(const QString &code) const { return m_codes.contains(code); }

private:
    struct Sum
    {
        QString name;
        QString expression;
    };

    void read(const QString &from, const std::vector<Sum> &sums)
    {
        QStringList columns;
        for (const Sum &sum : sums)
            columns << sum.expression + u' ' + sum.name;
        const Table rows =
            m_connection.query(uR"(SELECT IIF(SUBSTRING(M.CATEC_ANT FROM 5 FOR 2) = '91', 1, 0) INTRA,
                       COALESCE(NULLIF(D.RPROC, ''), IIF(D.BALCO STARTING WITH '3211', 'N', NULL)) RPROC,
                       SUBSTRING(M.CODLO_ANT FROM 1 FOR 4) ORGAO, %1
                  FROM %2 INNER JOIN DESDIS D ON D.FICHA = M.FICHA
                 WHERE M.CODLO_ANT IS NOT NULL AND %3
                 GROUP BY 1, 2, 3)"_s.arg(columns.join(u", "_s), from, isCommitted(u"M"_s)));
        for (const int row : rows.rows()) {
            const bool intraBudget = rows.integer(row, u"INTRA") == 1;
            const QString organ = rows.text(row, u"ORGAO").trimmed();
            const QString power = organ.left(2);
            // Noted before the kind is looked at, so knows() also holds for an owner whose rows
            // are all skipped below for want of a kind.
            m_codes << organ << power;
            const QString kind = rows.text(row, u"RPROC");
            if (kind != "S"_L1 && kind != "N"_L1)
                continue;
            for (const Sum &sum : sums) {
                // Each amount is booked for the power and for the organ: 100 of "0203" go to "02"
                // and to "0203". A code of only two digits is its own power and must not be added
                // a second time. The sums grow with +=, since several organs share a power.
                const QString column = (kind == "S"_L1 ? u"RP_"_s : u"RPN_"_s) + sum.name;
                const double amount = rows.amount(row, sum.name);
                m_amounts[{intraBudget, power}][column] += amount;
                if (organ != power)
                    m_amounts[{intraBudget, organ}][column] += amount;
            }
        }
    }

    Connection &m_connection;
    std::map<Owner, Amounts> m_amounts;
    QSet<QString> m_codes;
};

// Without the balance of both kinds, which follows from them.
QStringList summedAmounts()
{
    // Relies on SALDO_TOTAL standing last in carriedOverAmounts; emptyTable takes the last name
    // for its closing field on the same ground.
    return carriedOverAmounts().first(carriedOverAmounts().size() - 1);
}

Table emptyTable()
{
    std::vector<Field> fields{{u"ORDEM"_s, FieldType::Integer},
                              {u"GRUPO"_s, FieldType::Integer},
                              {u"PODER"_s, FieldType::Text, 2},
                              {u"ORGAO"_s, FieldType::Text, 7},
                              {u"NOME"_s, FieldType::Text, 255}};
    for (const QString &column : summedAmounts())
        fields.push_back({column, FieldType::Float});
    fields.insert(fields.end(), {{u"LINHAMA"_s, FieldType::Integer},
                                 {u"BIM"_s, FieldType::Text, 2},
                                 {u"UNIDADE"_s, FieldType::Integer},
                                 {u"TIPOENTIDADE"_s, FieldType::Text, 1},
                                 {u"EXPORTAR"_s, FieldType::Text, 10},
                                 {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
                                 {u"SIGAPLRF_RO_NPROC"_s, FieldType::Text, 30},
                                 {carriedOverAmounts().last(), FieldType::Float}});
    return Table(std::move(fields));
}

void writeBalance(Table &lines, int row)
{
    // Reads the two open amounts from the row itself, so they have to be written before this is
    // called.
    lines.set(row, u"SALDO_TOTAL", lines.amount(row, u"RP_APAGAR") + lines.amount(row, u"RPN_APAGAR"));
}

int appendLine(Table &lines, const Books &books, const Owner &owner,
               std::initializer_list<CellValue> description)
{
    const int row = lines.append(description);
    for (const QString &column : summedAmounts())
        lines.set(row, column, books.amount(owner, column));
    writeBalance(lines, row);
    return row;
}

// Which court's line a power or organ belongs to: "01" the executive's, "02" the legislative's.
QString courtKind(Connection &connection, const QString &power)
{
    // The first account of the power, by FICHA, decides through its entity. A TIPO that is null or
    // anything but 2 gives "01"; a power without any account gives an empty text.
    return connection
        .value(u"SELECT FIRST 1 IIF(E.TIPO = 2, '02', '01') FROM TABEMPRESA E INNER JOIN DESDIS D"
               " ON D.EMPRESA = E.EMPRESA WHERE D.PODER = :PODER ORDER BY D.FICHA"_s,
               {{u"PODER"_s, power}})
        .toString();
}

// The rows of the court of Maranhão know organs by their names alone.
int tceMaRow(const QString &name)
{
    return name.toUpper().contains("LEGIS"_L1) ? 20 : 18;
}

void appendPowers(Table &lines, const Books &books, Connection &connection, const QString &BIM)
{
    const Table powers = connection.query(u"SELECT PODER, NOME FROM TABPODER"_s);
    for (const int row : powers.rows()) {
        const QString power = powers.text(row, u"PODER").trimmed();
        const QString name = powers.text(row, u"NOME");
        if (!books.knows(power))
            continue;
        // The export code is a fixed start, this kind and four digits: "0000" for the power as a
        // whole, the organ's code in appendOrgans. Kind "01" and organ "0203" give
        // 0109010101010203.
        const QString kind = courtKind(connection, power);
        appendLine(lines, books, {false, power},
                   {{u"ORDEM", Ordinary},
                    {u"GRUPO", Power},
                    {u"PODER", power},
                    {u"ORGAO", power},
                    {u"NOME", name + u"(exceto Intra-Orçam.)-(I)"_s},
                    {u"LINHAMA", tceMaRow(name)},
                    {u"BIM", BIM},
                    {u"UNIDADE", 1},
                    {u"SIGAPLRF_RO", u"0109010101"_s + kind + u"0000"_s},
                    {u"SIGAPLRF_RO_NPROC", u"0109010201"_s + kind + u"0000"_s}});
        // Written even if all its amounts are 0. PODER is "99" so that the line sorts behind the
        // total of its block, which has "00"; the real power stays in ORGAO. Only that total
        // carries a row and export codes for this block.
        appendLine(lines, books, {true, power},
                   {{u"ORDEM", IntraBudget},
                    {u"GRUPO", IntraBudgetPower},
                    {u"PODER", u"99"_s},
                    {u"ORGAO", power},
                    {u"NOME", name + u"(Intra-Orçam.)-(II)"_s},
                    {u"LINHAMA", 0},
                    {u"BIM", BIM},
                    {u"UNIDADE", 1},
                    {u"SIGAPLRF_RO", notExported.toString()},
                    {u"SIGAPLRF_RO_NPROC", notExported.toString()}});
    }
}

// "E" of the executive, "L" of the legislative, "I" with commitments to the town's own entities.
QHash<QString, QString> kindsOfOrgans(Connection &connection)
{
    const Table kinds = connection.query(uR"(SELECT O.PODER || O.ORGAO CODIGO,
                   MIN(CASE WHEN P.CATEC_ANT LIKE '_._.91%' THEN 'I' WHEN E.TIPO = 2 THEN 'L' ELSE 'E' END) TIPO
              FROM TABORGAO O
             INNER JOIN DESDIS D ON D.PODER = O.PODER AND D.ORGAO = O.ORGAO
             INNER JOIN TABEMPRESA E ON E.EMPRESA = D.EMPRESA
              LEFT JOIN (SELECT DISTINCT FICHA, CATEC_ANT FROM DESPES) P ON P.FICHA = D.FICHA
             GROUP BY 1)"_s);
    QHash<QString, QString> byCode;
    for (const int row : kinds.rows())
        byCode.insert(kinds.text(row, u"CODIGO").trimmed(), kinds.text(row, u"TIPO").trimmed());
    return byCode;
}

void appendOrgans(Table &lines, const Books &books, Connection &connection, const QString &BIM)
{
    const QHash<QString, QString> kinds = kindsOfOrgans(connection);
    const Table organs = connection.query(u"SELECT PODER, ORGAO, NOME FROM TABORGAO"_s);
    for (const int row : organs.rows()) {
        const QString power = organs.text(row, u"PODER").trimmed();
        const QString code = power + organs.text(row, u"ORGAO").trimmed();
        const QString name = organs.text(row, u"NOME");
        if (!books.knows(code))
            continue;
        const QString kind = courtKind(connection, power);
        // Organs get an ordinary line only; what they owe to the town's own entities is shown with
        // their power.
        appendLine(lines, books, {false, code},
                   {{u"ORDEM", Ordinary},
                    {u"GRUPO", Organ},
                    {u"PODER", power},
                    {u"ORGAO", code},
                    {u"NOME", u"  "_s + name},
                    {u"LINHAMA", tceMaRow(name)},
                    {u"BIM", BIM},
                    {u"UNIDADE", 1},
                    {u"TIPOENTIDADE", kinds.contains(code) ? QVariant(kinds[code]) : QVariant()},
                    {u"SIGAPLRF_RO", u"0109010101"_s + kind + code},
                    {u"SIGAPLRF_RO_NPROC", u"0109010201"_s + kind + code}});
    }
}

// Powers are added up, never their organs once more.
void appendTotal(Table &lines, const std::vector<Group> &groups, std::initializer_list<CellValue> description)
{
    // The rows are taken before the new one is appended, so the total does not read itself.
    // Earlier totals do no harm either, as BlockTotal is not among the groups asked for: powers of
    // 100 and 10 in the two blocks give a grand total of 110, not 220.
    const std::vector<int> rows = lines.rows();
    const int total = lines.append(description);
    for (const QString &column : summedAmounts()) {
        double sum = 0;
        for (const int row : rows) {
            if (std::ranges::find(groups, lines.integer(row, u"GRUPO")) != groups.end())
                sum += lines.amount(row, column);
        }
        lines.set(total, column, sum);
    }
    writeBalance(lines, total);
}

} // namespace

const QStringList &carriedOverAmounts()
{
    // SALDO_TOTAL has to stay last, because summedAmounts cuts off the last name as the one that
    // is derived.
    static const QStringList columns{u"RP_ANT"_s,    u"RP_EXER"_s,  u"RP_CANC"_s,    u"RP_PAGO"_s,
                                     u"RP_APAGAR"_s, u"RPN_ANT"_s,  u"RPN_EXER"_s,   u"RPN_LIQUIDADO"_s,
                                     u"RPN_PAGO"_s,  u"RPN_CANC"_s, u"RPN_APAGAR"_s, u"SALDO_TOTAL"_s};
    return columns;
}

Table carriedOver(Connection &connection, QDate last, const QString &BIM, Progress &progress)
{
    // Four steps are taken in Books, the fifth once powers and organs are written.
    progress.start(5);
    const Books books(connection, last, progress);
    Table lines = emptyTable();
    appendPowers(lines, books, connection, BIM);
    appendOrgans(lines, books, connection, BIM);
    progress.step();

    appendTotal(lines, {Power},
                {{u"ORDEM", Ordinary},
                 {u"GRUPO", BlockTotal},
                 {u"PODER", u"00"_s},
                 {u"NOME", u"RESTOS A PAGAR (EXCETO INTRA-ORÇAMENTÁRIOS) (I)"_s},
                 {u"LINHAMA", 0},
                 {u"EXPORTAR", u"ORCAM"_s},
                 {u"SIGAPLRF_RO", u"0109010101000000"_s},
                 {u"SIGAPLRF_RO_NPROC", u"0109010201000000"_s}});
    appendTotal(lines, {IntraBudgetPower},
                {{u"ORDEM", IntraBudget},
                 {u"GRUPO", BlockTotal},
                 {u"PODER", u"00"_s},
                 {u"NOME", u"RESTOS A PAGAR (INTRA-ORÇAMENTÁRIOS) (II)"_s},
                 {u"LINHAMA", 26},
                 {u"EXPORTAR", u"INTRA"_s},
                 {u"SIGAPLRF_RO", u"0109010102000000"_s},
                 {u"SIGAPLRF_RO_NPROC", u"0109010202000000"_s}});
    appendTotal(lines, {Power, IntraBudgetPower},
                {{u"ORDEM", Both},
                 {u"GRUPO", GrandTotal},
                 {u"PODER", u"99"_s},
                 {u"NOME", u"TOTAL (III) = (I+II)"_s},
                 {u"LINHAMA", 0},
                 {u"SIGAPLRF_RO", u"0109010103000000"_s},
                 {u"SIGAPLRF_RO_NPROC", u"0109010203060000"_s}});
    // Within the first block the total comes first with PODER "00", then each power followed by
    // its organs, since ORGAO "02" sorts before "0203". The totals leave ORGAO unset.
    return inOrder(lines, u"ORDEM;PODER;ORGAO"_s);
}
