#pragma once

#include "frame/data/stored_datasets.h"

class IPCASP;
class TCadCli;
class TVerificacoesCadastro;

// What every report prints about its entity: one row of the report header.
struct Cabecalho
{
    int EMPRESA = 0;
    QString CLNT1;   // name
    QString END_CGC; // address and CNPJ
    QString ANO;     // "Orçamento Programa     -     Exercício de  2016"
    QString EST;     // state, two letters
    QString MEXER;   // exercise
    QString CID;     // city
    QString FONTE_REL;
    QString PORTARIA_REL;
};

// What the whole program shares for the run: the three databases, the stored datasets, the report header and
// the values that the session's windows hand each other. Used from the window thread only; a long computation
// gets a connection of its own, made from an address.
class Tdm
{
public:
    Tdm();
    ~Tdm();
    Tdm(const Tdm &) = delete;
    Tdm &operator=(const Tdm &) = delete;

    static Tdm *instance(); // the one that lives, if any

    // The working year's, the previous year's and the account catalogue's database, opened when needed and
    // then kept. A missing one is shown to the user and throws Abort; without the previous year's the program
    // goes on, without another it ends. What fails after it was once open is a DatabaseError.
    Connection &Conexao();
    Connection &ConexaoAnt();
    Connection &ConexaoPCASP();
    // Whether the previous year's exists, after telling the user when not. Throws when it can't be opened
    // now.
    bool hasPreviousYear();
    // Leaves a broken connection to the working year and makes a new one.
    void reconnect();

    // For a worker thread's own connection.
    static DatabaseAddress workingYearAddress();
    static DatabaseAddress previousYearAddress();

    StoredDatasets store;

    // Reads the header of that entity, or else of the installation's own, which need not have a record among
    // the entities: it is the installation's client then. Warns and throws Abort when no entity is
    // configured.
    Cabecalho headerOf(const QString &chosen);
    Cabecalho cdsCabRel() { return headerOf(ENTIDADE_SELECIONADA); }
    QString ENTIDADE_PADRAO(); // code of the installation's own entity
    // As runs of annexes name whom they count: empty for the installation's own entity.
    QString countedAs(const QString &entity) { return entity == ENTIDADE_PADRAO() ? QString() : entity; }
    QString FONTE_RODAPE(const QString &entityName) const; // what the foot of that entity's reports says
    QString RETORNA_PARAMETRO(const QString &MODULO, const QString &PARAMETRO);

    // Asks whether to publish the report on the transparency portal, unless that is decided, and does it.
    // Shows nothing to a user who may not publish. Without an entity it is the report of the installation's
    // own, whatever is chosen in the main window.
    void SALVA_WEB(const QString &RREO_RGF, const QString &SIGLA, const QString &TITULO,
                   const QString &PERIODO, const QString &ARQUIVO, const QString &ENTIDADE = {},
                   std::optional<bool> decided = {});

    TCadCli &CadCli() { return *m_cadCli; }
    // The account service; nothing when it could not start.
    IPCASP *PCASP_OBJ() const { return m_pcasp.get(); }
    // The checks of fund sources, made when first asked for.
    TVerificacoesCadastro &clVerificacoesCadastro();

    QString EXERCICIO_ATUAL;
    QString ANO_PUBLICACAO; // the folder that published PDFs go to
    QString PORTARIA_NUMERO = QStringLiteral("553");
    QString PORTARIA_TEXTO = QStringLiteral("Portaria Nº 553 de 2014");
    QString VERSAO_SISTEMA;
    // The chamber chosen in the main window; empty: the installation's own entity.
    QString ENTIDADE_SELECIONADA;
    QString ENTIDADE_SELECIONADA_NOME;
    bool ENTIDADE_LEGISLATIVA = false;
    bool ENTIDADE_TIPO_CAMARA = false;
    bool PODER_LEGISLATIVO = false;
    QString UF_SP_OU_PR = QStringLiteral("N");
    bool GERANDO_SIGAP = false; // annex forms run locked, for an export
    bool BASE_ANTERIOR_OK = false;
    bool BASE_ANTERIOR_CONFIGURADA = false;

private:
    struct Connections;

    std::unique_ptr<Connections> m_connections;
    std::unique_ptr<TCadCli> m_cadCli;
    std::unique_ptr<IPCASP> m_pcasp;
    std::unique_ptr<TVerificacoesCadastro> m_fundSourceChecks;
};
