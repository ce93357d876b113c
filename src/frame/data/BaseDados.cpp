/*
 * Holds the connections that the program shares, to the databases of the working year, the year
 * before and the PCASP catalogue, and what is built on them. Each is opened by its accessor when
 * first needed; opening the working year also sets the exercise that reports use. The constructor
 * fixes the year before any address is formed and registers the object, through which
 * AppException() finds it to reconnect. headerOf() gathers the entity's data for reports, and
 * SALVA_WEB() passes a report with it to the portal.
 */
#include "frame/data/BaseDados.h"

#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/AppException.h"
#include "frame/data/classe.cadcli.h"
#include "frame/data/kept_connection.h"
#include "frame/data/portal_publication.h"
#include "frame/routines/text_routines.h"
#include "frame/routines/version.h"
#include "fund_sources/TVerificacoesCadastro.h"
#include "pcasp/TPCASP.h"
#include "platform/base/messages.h"
#include "platform/base/whole_number.h"

#include <QDateTime>
#include <QLocale>

using namespace Qt::StringLiterals;

namespace {

// The Tdm made last; null before the first one and after a destruction, so users of instance()
// must test it.
Tdm *living = nullptr;

Message missing(const QString &text)
{
    return {.text = text, .caption = u"Erro na Base de Dados"_s, .icon = Icon::Error};
}

// "12.345.678/0001-90", however it was stored.
QString punctuatedCnpj(const QString &stored)
{
    // Digits are cut by position: "12345678000190" becomes "12.345.678/0001-90". A number that is
    // too short does not fail, since mid() past the end is empty: "123" gives "12.3./-".
    const QString digits = RetiraPontuacao(stored);
    return u"%1.%2.%3/%4-%5"_s.arg(digits.mid(0, 2), digits.mid(2, 3), digits.mid(5, 3), digits.mid(8, 4),
                                   digits.mid(12, 2));
}

QString addressLine(const Table &entity)
{
    // ENDERECO comes from TABEMPRESA and is null when the entity has no row there; then the
    // address of CADCLI takes its place.
    const QString address = entity.text(0, entity.value(0, u"ENDERECO").isNull() ? u"ENDERE" : u"ENDERECO");
    const QString cnpj = entity.text(0, u"CGC").trimmed();
    return cnpj.isEmpty() ? address : address + u"  -  CNPJ: "_s + punctuatedCnpj(cnpj);
}

} // namespace

struct Tdm::Connections
{
    KeptConnection year;
    KeptConnection previous;
    KeptConnection catalogue;
};

// The store receives functions instead of a connection and a folder, so whenever it calls them it
// goes through Conexao(), which opens the database again if it was closed, and through the current
// RetornaDiretorio().
Tdm::Tdm()
    : store([this]() -> Connection & { return Conexao(); }, [] { return RetornaDiretorio(u"D"_s); })
    , VERSAO_SISTEMA(VersaoExe())
    , m_connections(std::make_unique<Connections>())
{
    living = this;
    // Must come before the first address: folder and file name both carry the year, and a change
    // of VELT.INI while the program runs would otherwise lead to another database.
    keepWorkingYear();
    m_cadCli = std::make_unique<TCadCli>(m_connections->year.connection(), -1);
    try {
        // This query goes first for a second reason: Conexao() sets EXERCICIO_ATUAL, which the
        // entity below takes over.
        const QString state = Conexao().value(u"SELECT EST FROM CADCLI"_s).toString();
        m_pcasp = std::make_unique<TPCASP>(
            TPCASP::Entity{.Estado = state,
                           .Exercicio = EXERCICIO_ATUAL,
                           .sourceByGroupCnpj = settings::fundSourceByGroup()},
            std::make_unique<TPCASPDataVELT>([this]() -> Connection & { return Conexao(); },
                                             [this]() -> Connection & { return ConexaoPCASP(); }));
    } catch (const std::exception &error) {
        // The error is shown and construction goes on, so m_pcasp can be null afterwards.
        AppException(error);
    }
}

Tdm::~Tdm()
{
    living = nullptr;
}

Tdm *Tdm::instance()
{
    return living;
}

DatabaseAddress Tdm::workingYearAddress()
{
    return databaseAddress(u"VELT%1.FDB"_s.arg(workingYear()), u"B"_s);
}

DatabaseAddress Tdm::previousYearAddress()
{
    // For 2024 this is VELT2023.FDB in the folder of "BA", ARQ2023: both count back from the same
    // kept year.
    return databaseAddress(u"VELT%1.FDB"_s.arg(wholeNumber(workingYear()) - 1), u"BA"_s);
}

Connection &Tdm::Conexao()
{
    KeptConnection &year = m_connections->year;
    if (!year.isOpen()) {
        year.open(workingYearAddress(), KeptConnection::EndsTheProgram,
                  missing(u"Base de Dados do sistema não encontrada !!! O Sistema será finalizado."_s));
        // The exercise is what the database says, not the year of VELT.INI. It is read at each
        // opening, and ANO_PUBLICACAO is set back to it, so a different value there does not
        // outlast a reconnect.
        EXERCICIO_ATUAL = year.connection().value(u"SELECT MEXER FROM CADCLI"_s).toString();
        ANO_PUBLICACAO = EXERCICIO_ATUAL;
    }
    return year.connection();
}

void Tdm::reconnect()
{
    // Conexao() opens only what does not count as open. Without closing first, a connection that
    // the network has dropped could be handed out again.
    m_connections->year.connection().close();
    Conexao();
}

Connection &Tdm::ConexaoAnt()
{
    KeptConnection &previous = m_connections->previous;
    if (!previous.isOpen()) {
        // Set before the attempt, so that an exception from open() leaves both flags false.
        BASE_ANTERIOR_OK = BASE_ANTERIOR_CONFIGURADA = false;
        previous.open(previousYearAddress(), KeptConnection::LeavesTheProgram,
                      {.text =
                           u"Não foi encontrada a Base de Dados do ano Anterior ! Alguns relatórios ficarão"
                           " incompletos sem essas informações!"_s,
                       .caption = u"Informação"_s,
                       .icon = Icon::Warning});
    }
    BASE_ANTERIOR_OK = BASE_ANTERIOR_CONFIGURADA = true;
    return previous.connection();
}

bool Tdm::hasPreviousYear()
{
    try {
        // Opening is the test, so the warning about a missing database may appear here. A success
        // leaves the connection ready for use; exceptions other than Abort pass on to the caller.
        ConexaoAnt();
    } catch (const Abort &) {
        return false;
    }
    return true;
}

Connection &Tdm::ConexaoPCASP()
{
    KeptConnection &catalogue = m_connections->catalogue;
    if (!catalogue.isOpen()) {
        // The catalogue lies with the table definitions, in a folder without a year, so it serves
        // every exercise.
        catalogue.open(databaseAddress(u"TCE_PCASP.FDB"_s, u"TB"_s), KeptConnection::EndsTheProgram,
                       missing(u"Base de Dados do sistema não encontrada TCE_PCASP.FDB!!! O Sistema será"
                               " finalizado."_s));
    }
    return catalogue.connection();
}

TVerificacoesCadastro &Tdm::clVerificacoesCadastro()
{
    // Made at the first call and kept. It gets an address, not the connection that Conexao() hands
    // out.
    if (!m_fundSourceChecks)
        m_fundSourceChecks = std::make_unique<TVerificacoesCadastro>(workingYearAddress());
    return *m_fundSourceChecks;
}

QString Tdm::ENTIDADE_PADRAO()
{
    return Conexao().value(u"SELECT EMPRESA FROM CADCLI"_s).toString();
}

Cabecalho Tdm::headerOf(const QString &chosen)
{
    const QString code = chosen.isEmpty() ? ENTIDADE_PADRAO() : chosen;
    if (code.isEmpty()) {
        messages().ask({.text = u"Configure a \"Minha Entidade é...\" no Módulo Contas em Informações da"
                                " Entidade!"_s,
                        .icon = Icon::Warning});
        throw Abort();
    }
    // The left join keeps the row of CADCLI when TABEMPRESA does not know the code; name and CNPJ
    // then come from CADCLI. The result is therefore empty only when CADCLI is, and the header
    // stays blank.
    const Table entity =
        Conexao().query(u"SELECT COALESCE(A.NOME, C.CLNT1) AS NOME, A.ENDERECO, COALESCE(A.CGC, C.CGC) AS"
                        " CGC, C.ENDERE, C.EST, C.MEXER, C.CID FROM CADCLI C"
                        " LEFT JOIN TABEMPRESA A ON A.EMPRESA = :EMPRESA"_s,
                        {{u"EMPRESA"_s, code}});
    if (entity.isEmpty())
        return {};
    const QString name = entity.text(0, u"NOME");
    const QString exercise = entity.text(0, u"MEXER");
    return {.EMPRESA = code.toInt(),
            .CLNT1 = name,
            .END_CGC = addressLine(entity),
            .ANO = u"Orçamento Programa     -     Exercício de  "_s + exercise,
            .EST = entity.text(0, u"EST"),
            .MEXER = exercise,
            .CID = entity.text(0, u"CID"),
            .FONTE_REL = FONTE_RODAPE(name),
            .PORTARIA_REL = PORTARIA_TEXTO};
}

QString Tdm::FONTE_RODAPE(const QString &entityName) const
{
    // Read once, so that day, month and time belong to the same moment even around midnight.
    const QDateTime now = QDateTime::currentDateTime();
    const QString month = QLocale().monthName(now.date().month(), QLocale::ShortFormat).remove(u'.');
    // All values go into one arg() call: a "%3" inside an entity's name is then left alone and not
    // taken for a placeholder. The date reads like "05/mar/2024  14h e 07m".
    return u"FONTE: VELT - Contabilidade [%1], %2, Data/hora da emissão: %3/%4/%5\""_s.arg(
        VERSAO_SISTEMA, entityName, now.toString(u"dd"_s), month, now.toString(u"yyyy  hh'h e 'mm'm'"_s));
}

QString Tdm::RETORNA_PARAMETRO(const QString &MODULO, const QString &PARAMETRO)
{
    return Conexao()
        .value(u"SELECT VALOR FROM CONFIG_VELT WHERE MODULO = :MODULO AND PARAMETRO = :PARAMETRO"_s,
               {{u"MODULO"_s, MODULO}, {u"PARAMETRO"_s, PARAMETRO}})
        .toString()
        .trimmed();
}

void Tdm::SALVA_WEB(const QString &RREO_RGF, const QString &SIGLA, const QString &TITULO,
                    const QString &PERIODO, const QString &ARQUIVO, const QString &ENTIDADE,
                    std::optional<bool> decided)
{
    // Asked first, so that nobody is questioned about a report that cannot be published.
    if (!PodePublicarWeb(Conexao()))
        return;
    const auto asked = [] {
        return messages().ask(
                   {.text = u"Deseja publicar ou republicar esse relatório no Portal da Transparência?"_s,
                    .caption = u"PUBLICAR WEB ?"_s,
                    .icon = Icon::Question,
                    .buttons = {Answer::Yes, Answer::No},
                    .preset = Answer::No}) == Answer::Yes;
    };
    // A decision passed by the caller replaces the question, also when it is false. Otherwise only
    // Yes publishes, and No is the preset.
    if (!(decided ? *decided : asked()))
        return;
    // An empty ENTIDADE means the default entity. If none is configured, headerOf() throws Abort
    // before anything is written.
    const Cabecalho header = headerOf(ENTIDADE);
    GravaTranspWeb(Conexao(),
                   {.Exercicio = header.MEXER,
                    .Entidade = QString::number(header.EMPRESA),
                    .Grupo = u"FISCAL"_s,
                    .SubGrupo = RREO_RGF,
                    .CodigoRel = SIGLA,
                    .Relatorio = TITULO,
                    .Periodo = PERIODO},
                   ARQUIVO);
}
