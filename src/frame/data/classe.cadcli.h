#pragma once

#include "platform/database/connection.h"

// The entity record over a connection, and the number that tells entities apart in databases that hold
// several. What is kept in members is read by refreshConnection(); everything else is read when it is asked
// for, and empty while the connection is closed.
//
// This program works for one entity and has no number; the others of the suite use all of it.
class TCadCli
{
public:
    TCadCli(Connection &Conexao, int db);

    void refreshConnection(int db);

    const QString &Exercicio() const { return m_entity.exercise; }
    const QString &Estado() const { return m_entity.state; }
    const QString &CNPJ() const { return m_entity.cnpj; }
    const QString &CLNT1() const { return m_entity.name; }
    const QString &CIDADE() const { return m_entity.city; }
    const QString &ENDERECO() const { return m_entity.address; }
    const QString &Cidade_IBGE() const { return m_entity.cityCode; }
    bool SEMXML() const { return m_entity.withoutXml; }
    bool CONTROLE_RESERVA() const { return m_entity.controlsReserves; }
    bool PCASP() const { return m_entity.usesPcasp; }
    int CICLO_PPA() const { return m_entity.planCycle; }
    int NROSCRIPT() const { return m_schemaLevel; } // -1 until it was needed

    bool EstruturaDB(); // the database has the structure for several entities
    int DB();           // the entity's number; negative: none
    QString Empresa();
    QString EmpresaTipo();
    QString CHAVE() { return GetCampo(QStringLiteral("CHAVE")); }

    QString TRAVA() { return lock(QStringLiteral("TRAVA"), m_lock); }
    QString TRAVADIARIO() { return lock(QStringLiteral("TRAVADIARIO"), m_journalLock); }
    void setTRAVA(const QString &value) { SetCampo(QStringLiteral("TRAVA"), m_lock = value); }
    void setTRAVADIARIO(const QString &value)
    {
        SetCampo(QStringLiteral("TRAVADIARIO"), m_journalLock = value);
    }

    // A column of the entity record; throws when it has none of that name.
    QString GetCampo(const QString &Campo);
    void SetCampo(const QString &campo, const QString &valor); // empty: null

    QString RETORNA_PARAMETRO(const QString &MODULO, const QString &PARAMETRO);

    // The condition that limits a query to the entity, as "  WHERE A.DB = 7 "; empty when it has no number.
    QString FiltraDB(const QString &Alias, const QString &Conector);

    // Lets the database's own rules know the entity; databases without them are left as they are.
    void setContextoDB(Connection &Conexao) const;

private:
    struct Entity
    {
        QString exercise, state, cnpj, name, city, address, cityCode;
        bool withoutXml = false;
        bool controlsReserves = false;
        bool usesPcasp = false;
        int planCycle = 0;
    };

    void loadEntity();
    Table record(); // the row of CADCLI with the columns that it has
    QString lock(const QString &column, QString &kept);

    Connection &m_connection;
    Entity m_entity;
    int m_schemaLevel = -1;
    int m_number = -1;
    QString m_lock;
    QString m_journalLock;
    std::optional<Table> m_parameters;
};

// FiltraDB() of the program's entity; empty before there is one.
QString RetornaFiltroDB(const QString &Alias, const QString &Conector);
