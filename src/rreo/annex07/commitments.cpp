/*
 * Keeps the commitments in two tables with the same row numbers: m_table takes what is typed,
 * m_stored what the database last gave. A row counts as changed while the two differ in the
 * classification columns. Construction loads both and flags every row; whoever edits m_table
 * afterwards calls check so that the flags follow. save writes one row in a transaction and then
 * brings both tables into line through show, while passOnToAnnulments works in the database alone.
 */
#include "rreo/annex07/commitments.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

// Only these columns are compared and saved; an edit to another column does not make a row
// changed.
constexpr QStringView classification[] = {u"CODLO_ANT", u"CATEC_ANT", u"CFPRO_ANT",
                                          u"FRG",       u"VINGRUPO",  u"VINCODIGO"};

// Without what took parts of them back.
Table readCommitments(Connection &connection)
{
    Table table = connection.query(
        u"SELECT DESPES.PKEMP, DESPES.PKEMPR, DESPES.CODLO_ANT, DESPES.CATEC_ANT, DESPES.CFPRO_ANT,"
        " DESPES.FRG, DESPES.VINGRUPO, DESPES.VINCODIGO, DESPES.NEMPG, DESPES.TPEM, DESPES.DATAE, "
        "DESFOR.NOME,"
        " DESPES.VADEM, DESPES.CODIF, DESPES.SUBEM, DESPES.ANULA, DESPES.TIPO, DESPES.PRODU"
        " FROM DESPES INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA"
        " INNER JOIN DESFOR ON DESFOR.CODIF = DESPES.CODIF"
        " WHERE DESDIS.BALCO LIKE '3211%' AND DESPES.VADEM >= 0"_s);
    // These three exist only in memory and are filled by check.
    table.addField({u"ERROCODLO"_s, FieldType::Boolean});
    table.addField({u"ERROCATEC"_s, FieldType::Boolean});
    table.addField({u"ALTERADO"_s, FieldType::Boolean});
    return table;
}

RowTexts textsOf(const Table &table, int row)
{
    RowTexts texts;
    for (const QStringView column : classification)
        texts[column.toString()] = table.text(row, column);
    return texts;
}

void setIfOther(Table &table, int row, QStringView column, const QVariant &value)
{
    if (table.value(row, column) != value)
        table.set(row, column, value);
}

} // namespace

// m_stored is cloned from m_table, which works because the class declares m_table first; members
// are initialised in that order.
CarriedOverCommitments::CarriedOverCommitments(Connection &connection, const QString &UF)
    : m_connection(connection)
    , m_table(readCommitments(connection))
    , m_stored(m_table.clone())
{
    // Without the chart, isWrongCategory only looks at the form of the category.
    if (UF == "SP"_L1)
        m_chart.emplace(connection);
    const Table units = connection.query(u"SELECT CODLO FROM TABUNIDADE"_s);
    for (const int row : units.rows())
        m_units.insert(units.text(row, u"CODLO"));
    for (const int row : m_table.rows())
        check(row);
    m_table.acceptChanges();
}

void CarriedOverCommitments::check(int row)
{
    // First, so that a list of wrong rows keeps this one while it is being corrected.
    setIfOther(m_table, row, u"ALTERADO", isChanged(row));
    setIfOther(m_table, row, u"ERROCODLO", !m_units.contains(m_table.text(row, u"CODLO_ANT")));
    setIfOther(m_table, row, u"ERROCATEC", isWrongCategory(m_table.text(row, u"CATEC_ANT")));
}

bool CarriedOverCommitments::isWrongCategory(const QString &CATEC) const
{
    if (m_chart)
        return m_chart->look(CATEC) != AudespChart::Finding::Valid;
    const QString modality = CATEC.mid(4, 2);
    return modality.trimmed().isEmpty();
}

// Compares with the stored texts instead of remembering edits, so typing the old value back makes
// the row unchanged again.
bool CarriedOverCommitments::isChanged(int row) const
{
    return textsOf(m_table, row) != textsOf(m_stored, row);
}

std::vector<int> CarriedOverCommitments::changedRows() const
{
    std::vector<int> rows = m_table.rows();
    std::erase_if(rows, [this](int row) { return !isChanged(row); });
    return rows;
}

bool CarriedOverCommitments::knowsUnit(int row) const
{
    // The units were read once, at construction; one added to TABUNIDADE since then is not known
    // here.
    return m_units.contains(m_table.text(row, u"CODLO_ANT"));
}

bool CarriedOverCommitments::knowsCategory(int row) const
{
    // The cast gives the parameter a length of its own instead of that of the column, so an
    // overlong category can be compared and is just not found.
    return !m_connection
                .value(u"SELECT CATEC FROM TABCATEC WHERE CATEC = CAST(:CATEC AS VARCHAR(255))"_s,
                       {{u"CATEC"_s, m_table.text(row, u"CATEC_ANT")}})
                .isNull();
}

void CarriedOverCommitments::save(int row, OthersChanges others)
{
    if (!isChanged(row))
        return;
    const QVariant &code = m_table.value(row, u"PKEMP");
    const QVariant &registered = m_table.value(row, u"PKEMPR");
    RowTexts now;
    transact(m_connection, [&] {
        // The lock holds the row until the transaction ends, so nobody can delete or change it
        // between this look and the write. A null answer means that the row is gone.
        if (m_connection
                .value(u"SELECT PKEMP FROM DESPES WHERE PKEMP = :PKEMP WITH LOCK"_s, {{u"PKEMP"_s, code}})
                .isNull())
            throw DatabaseError(u"O empenho foi excluído em outra estação."_s);
        // What writeRow returns, not what was typed, goes on to FRESPA and to show.
        now = writeRow(m_connection, {u"DESPES"_s, {{u"PKEMP"_s, code}}}, textsOf(m_stored, row),
                       textsOf(m_table, row), others);
        // In the same transaction, so that the commitment and its registration change together or
        // not at all. A commitment without PKEMPR has nothing to update there.
        if (!registered.isNull())
            m_connection.execute(u"UPDATE FRESPA SET CODLO_ANT = :CODLO_ANT WHERE PKEMP = :PKEMPR"_s,
                                 {{u"CODLO_ANT"_s, now[u"CODLO_ANT"_s]}, {u"PKEMPR"_s, registered}});
    });
    // Reached only when the transaction went through; after an exception both tables still hold
    // what they held, and the row stays changed.
    show(row, now);
}

void CarriedOverCommitments::show(int row, const RowTexts &stored)
{
    for (const auto &[column, text] : stored.asKeyValueRange()) {
        m_stored.set(row, column, text);
        // Read back from m_stored, after it was set, so that both tables hold the same value and
        // the row no longer counts as changed.
        setIfOther(m_table, row, column, m_stored.value(row, column));
    }
    check(row);
}

void CarriedOverCommitments::completeWithOthers(int row)
{
    static const QRegularExpression upToElement(u"^\\d\\.\\d\\.\\d\\d\\.\\d\\d"_s);
    static const QHash<QString, QString> groups{{u"EI"_s, u"210"_s},
                                                {u"EF"_s, u"220"_s},
                                                {u"SD"_s, u"310"_s},
                                                {u"FM"_s, u"251"_s},
                                                {u"FO"_s, u"252"_s}};
    const QRegularExpressionMatch element = upToElement.match(m_table.text(row, u"CATEC_ANT"));
    if (!element.hasMatch())
        return; // nothing that a subelement could complete
    m_table.set(row, u"CATEC_ANT", element.captured() + u".99"_s);
    if (m_table.text(row, u"VINGRUPO") == "001"_L1) {
        // TIPO \"EI\" turns link 001 into 210; a TIPO that is not listed keeps 001.
        m_table.set(row, u"VINGRUPO", groups.value(m_table.text(row, u"TIPO"), u"001"_s));
        m_table.set(row, u"VINCODIGO", u"000"_s);
    }
    check(row);
}

// N is the negative entry and A the commitment that its PKEMPA names. A is read from the database,
// so typed changes have to be saved first. IS DISTINCT FROM also sees a difference between null
// and a value, which <> would miss, and entries that already agree are not written again.
void CarriedOverCommitments::passOnToAnnulments()
{
    const QString update = uR"(
        MERGE INTO DESPES B
        USING (SELECT N.PKEMP, A.CODLO_ANT, A.CFPRO_ANT, A.CATEC_ANT
                 FROM DESPES N
                INNER JOIN DESDIS D ON D.FICHA = N.FICHA
                INNER JOIN DESPES A ON A.PKEMP = N.PKEMPA
                WHERE N.VADEM < 0 AND D.BALCO LIKE '3211%'
                  AND (N.CODLO_ANT IS DISTINCT FROM A.CODLO_ANT OR N.CFPRO_ANT IS DISTINCT FROM A.CFPRO_ANT
                       OR N.CATEC_ANT IS DISTINCT FROM A.CATEC_ANT)) C
           ON C.PKEMP = B.PKEMP
         WHEN MATCHED THEN
       UPDATE SET CODLO_ANT = C.CODLO_ANT, CFPRO_ANT = C.CFPRO_ANT, CATEC_ANT = C.CATEC_ANT)"_s;
    m_connection.execute(update);
}
