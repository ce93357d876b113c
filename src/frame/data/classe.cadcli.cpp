/*
 * Holds the CADCLI record of the entity in use and builds the condition that limits other
 * statements to that entity's rows. refreshConnection sets the number, opens the connection and
 * loads the record. FiltraDB asks DB(), which asks EstruturaDB(), and gives an empty text unless a
 * number is set and the schema is recent enough, so the same statements run on databases with and
 * without the DB column. The parameters are read at the first question and kept until the entity
 * is loaded again.
 */
#include "frame/data/classe.cadcli.h"

#include "frame/data/BaseDados.h"

using namespace Qt::StringLiterals;

namespace {

// Up to and including this level no statement is filtered by DB; from 15344 on it is.
constexpr int lastLevelForOneEntity = 15343;

// Databases of older versions lack them.
void addMissingColumns(Connection &connection)
{
    // One statement for each column: the error for a column that exists must not keep the next
    // from being added.
    for (const QString &column : {u"SEMXML VARCHAR(1)"_s, u"CICLO_PPA INTEGER"_s, u"PCASP VARCHAR(1)"_s,
                                  u"CIDADE_IBGE VARCHAR(7)"_s}) {
        try {
            connection.execute(u"ALTER TABLE CADCLI ADD "_s + column);
        } catch (const DatabaseError &) {
            continue; // it was there
        }
    }
}

} // namespace

TCadCli::TCadCli(Connection &Conexao, int db)
    : m_connection(Conexao)
{
    refreshConnection(db);
}

// A negative number means no entity filter. It also forgets the schema level, and it doesn't open
// the connection; one that is already open is still used, and the record is then read without a
// filter.
void TCadCli::refreshConnection(int db)
{
    m_number = db;
    if (db < 0)
        m_schemaLevel = -1;
    else
        m_connection.open();
    if (!m_connection.isOpen())
        return;
    setContextoDB(m_connection);
    loadEntity();
}

void TCadCli::loadEntity()
{
    // The parameters kept so far may belong to another entity, so the next question must read them
    // again.
    m_parameters.reset();
    const QString query = u"select est, mexer, cgc, SEMXML, clnt1, CICLO_PPA, CONTROLE_RESERVA, cid, ENDERE,"
                          " PCASP, CIDADE_IBGE from cadcli"_s +
                          FiltraDB({}, u"WHERE"_s);
    Table table;
    try {
        table = m_connection.query(query);
    } catch (const DatabaseError &) {
        // The query names columns that may be missing, so a failure is answered by adding them and
        // trying once more. A second failure goes to the caller.
        addMissingColumns(m_connection);
        table = m_connection.query(query);
    }
    // Cleared before the test, so that an entity without a record doesn't keep the values of the
    // one before.
    m_entity = {};
    if (table.isEmpty())
        return;
    const auto yes = [&table](QStringView column) { return table.text(0, column) == "S"_L1; };
    m_entity = {.exercise = table.text(0, u"MEXER"),
                .state = table.text(0, u"EST"),
                .cnpj = table.text(0, u"CGC"),
                .name = table.text(0, u"CLNT1"),
                .city = table.text(0, u"CID"),
                .address = table.text(0, u"ENDERE"),
                .cityCode = table.text(0, u"CIDADE_IBGE"),
                .withoutXml = yes(u"SEMXML"),
                .controlsReserves = yes(u"CONTROLE_RESERVA"),
                .usesPcasp = yes(u"PCASP"),
                .planCycle = table.integer(0, u"CICLO_PPA")};
}

// The level is read once and then kept. A null version leaves it at -1, so the next call asks
// again; until then the database counts as one without the DB column.
bool TCadCli::EstruturaDB()
{
    if (m_connection.isOpen() && m_schemaLevel < 0) {
        const QVariant level = m_connection.value(u"SELECT NROSCRIPT FROM VERSAO"_s);
        m_schemaLevel = level.isNull() ? -1 : level.toInt();
    }
    return m_connection.isOpen() && m_schemaLevel > lastLevelForOneEntity;
}

int TCadCli::DB()
{
    return m_number >= 0 && EstruturaDB() ? m_number : -1;
}

Table TCadCli::record()
{
    if (!m_connection.isOpen())
        return {};
    return m_connection.query(u"SELECT CADCLI.* FROM CADCLI"_s + FiltraDB(u"CADCLI"_s, u"WHERE"_s));
}

QString TCadCli::Empresa()
{
    return GetCampo(u"EMPRESA"_s);
}

QString TCadCli::EmpresaTipo()
{
    if (!m_connection.isOpen())
        return {};
    return m_connection
        .value(u"SELECT A.TIPO FROM TABEMPRESA A, CADCLI B WHERE A.EMPRESA = B.EMPRESA"_s +
               FiltraDB(u"B"_s, u"AND"_s))
        .toString();
}

// The column is checked before the row, so a wrong name throws even when there is no record. A
// closed connection gives an empty text without any check.
QString TCadCli::GetCampo(const QString &Campo)
{
    if (!m_connection.isOpen())
        return {};
    const Table entity = record();
    if (!entity.has(Campo))
        throw Error(u"Campo: %1 não encontrado na tabela cadcli.\r\nPor favor atualizar o sistema ou entra em"
                    " contato com o nosso suporte"_s.arg(Campo));
    return entity.isEmpty() ? QString() : entity.text(0, Campo);
}

// An empty text is stored as null. The values that loadEntity keeps don't change with it, while
// GetCampo reads the table and sees the new one. Without a filter the update reaches every row of
// CADCLI.
void TCadCli::SetCampo(const QString &campo, const QString &valor)
{
    if (!m_connection.isOpen())
        return;
    GetCampo(campo); // only a real column's name may become part of a statement
    m_connection.execute(u"UPDATE CADCLI SET %1 = :VALOR"_s.arg(campo) + FiltraDB({}, u"WHERE"_s),
                         {{u"VALOR"_s, valor.isEmpty() ? QVariant() : QVariant(valor)}});
}

// Locks nothing: it fills the caller's variable from the column once and returns that from then
// on. A blank value is not taken as read, so the table is asked again next time.
QString TCadCli::lock(const QString &column, QString &kept)
{
    if (kept.trimmed().isEmpty())
        kept = GetCampo(column);
    return kept;
}

QString TCadCli::RETORNA_PARAMETRO(const QString &MODULO, const QString &PARAMETRO)
{
    if (!m_connection.isOpen())
        return {};
    if (!m_parameters) {
        m_parameters = m_connection.query(u"SELECT A.MODULO, A.PARAMETRO, A.VALOR FROM CONFIG_VELT A"_s +
                                          FiltraDB(u"A"_s, u"WHERE"_s));
    }
    // Module and name must match exactly, and the first match counts. An unknown parameter gives
    // the same empty text as one with a blank value.
    for (const int row : m_parameters->rows()) {
        if (m_parameters->text(row, u"MODULO") == MODULO &&
            m_parameters->text(row, u"PARAMETRO") == PARAMETRO)
            return m_parameters->text(row, u"VALOR").trimmed();
    }
    return {};
}

// With alias A, connector AND and number 3 the result is "AND A.DB = 3" with spaces on both sides,
// so it can be put straight after a statement.
QString TCadCli::FiltraDB(const QString &Alias, const QString &Conector)
{
    const int number = DB();
    if (number < 0)
        return {};
    const QString connector = Conector.trimmed();
    const QString alias = Alias.trimmed();
    return u' ' + (connector.isEmpty() ? QString() : u' ' + connector + u' ') +
           (alias.isEmpty() ? QString() : alias + u'.') + u"DB = %1 "_s.arg(number);
}

void TCadCli::setContextoDB(Connection &Conexao) const
{
    if (!Conexao.isOpen())
        return;
    try {
        // Takes the number as set, even where FiltraDB would give no filter. A database that
        // refuses the call is used without the context.
        Conexao.execute(u"EXECUTE PROCEDURE SET_CONTEXTO('_DB', '%1')"_s.arg(m_number));
    } catch (const DatabaseError &) {
        return;
    }
}

// For code that has no Tdm at hand. While none lives the text is empty, and the statement then
// runs unfiltered.
QString RetornaFiltroDB(const QString &Alias, const QString &Conector)
{
    Tdm *data = Tdm::instance();
    return data ? data->CadCli().FiltraDB(Alias, Conector) : QString();
}
