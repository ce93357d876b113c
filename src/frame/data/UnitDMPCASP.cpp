/*
 * Answers questions about the entity's accounting set-up from two databases reached through the
 * shared Tdm: the working year's and the account catalogue's. For a code's condition,
 * RETORNA_FILTRO_PCASP prepares code and exercise, and revenueFilter or expenseFilter then looks
 * for the catalogue's row by code, state and year. Errors on that path end in a message and an
 * empty text, so the result alone does not tell a failure from a code without a condition. The
 * version check goes from the working year's database to the catalogue and stops at the first that
 * is too old.
 */
#include "frame/data/UnitDMPCASP.h"

#include "frame/data/classe.cadcli.h"
#include "frame/data/parameters.h"
#include "frame/routines/UTCE_verifica.h"
#include "platform/base/messages.h"
#include "platform/base/sql_text.h"

using namespace Qt::StringLiterals;

namespace {

// Lowest NROSCRIPT that is accepted; the number itself still passes.
constexpr int requiredScript = 18618;
constexpr int requiredEvents = 2623; // of the catalogue

void inform(const QString &text)
{
    messages().ask({.text = text, .caption = u"Informação"_s, .icon = Icon::Information});
}

bool isBlank(const QString &text)
{
    return text.trimmed().isEmpty();
}

} // namespace

Table TdmPCASP::CdsValidaCatec()
{
    // EXCLUIDO may be null, which counts as not excluded here: a bare comparison with null would
    // leave the row out. The entity's filter is joined with AND, as there are conditions before
    // it.
    return m_dm.Conexao().query(u"select catec, nome, TIPO_CAT from tabcatec where valido = 'S' and"
                                " coalesce(excluido, 'N') <> 'S' "_s +
                                _CadCli().FiltraDB({}, u"AND"_s));
}

Table TdmPCASP::CDSCONPLA_TCE()
{
    // The filter is the only condition here, hence WHERE. When FiltraDB gives nothing, the whole
    // table is read.
    return m_dm.Conexao().query(u"SELECT BALCO, TITCO, D_C, CREDIT, DEBIT, SALDO, TIPO, GRUPO, ESPECIFIC,"
                                " FUNCAO FROM CONPLA_TCE "_s +
                                _CadCli().FiltraDB({}, u"WHERE"_s));
}

// Four ways lead to yes: Mato Grosso with the chart's flag or in 2013, the parameter HABIL_FONRO,
// a state that is in at any time, or a state from a given exercise on.
bool TdmPCASP::Usa_Fonro()
{
    const Table entity = m_dm.Conexao().query(u"SELECT FIRST 1 EST, MEXER, PCASP FROM CADCLI"_s);
    const std::optional<int> row = entity.firstRow();
    const QString UF = row ? entity.text(*row, u"EST") : QString();
    const int exercise = row ? entity.integer(*row, u"MEXER") : 0;
    const bool keepsChart = row && entity.text(*row, u"PCASP") == "S"_L1;
    // The first year counts: PE with exercise 2020 still needs the parameter, while from 2021 on
    // the state is enough.
    const auto since = [&](const char *state, int first) { return isState(UF, state) && exercise >= first; };
    return (isState(UF, "MT") && (keepsChart || exercise == 2013)) ||
           m_dm.RETORNA_PARAMETRO(u"CONTAS"_s, u"HABIL_FONRO"_s) == "S"_L1 || isState(UF, "RO") ||
           isState(UF, "PA") || isState(UF, "RS") || isState(UF, "SE") || isState(UF, "CE") ||
           since("PI", 2020) || since("PE", 2021) || since("AL", 2022) || since("MG", 2023);
}

bool TdmPCASP::AtivaNivelDetalha(const QString &varFicha)
{
    Connection &year = m_dm.Conexao();
    // The state comes first, so that elsewhere neither the level nor the budget line is queried.
    if (!isState(year.value(u"SELECT EST FROM CADCLI"_s).toString(), "MT"))
        return false;
    const QVariant level =
        year.value(u"SELECT TCEMT_NIVELDETALHA as nivel FROM CADCLI "_s + _CadCli().FiltraDB({}, u"WHERE"_s));
    // A null DOTAC is read as 0 and so meets the test for 0 below. A number without a budget line
    // gives no row, and the answer is then no.
    const Table line = year.query(u"SELECT Coalesce(dotac, 0) dotac, credito FROM desdis where ficha = "_s +
                                  quoted(varFicha) + u' ' + _CadCli().FiltraDB({}, u"AND"_s));
    const std::optional<int> row = line.firstRow();
    // Only what the budget law did not provide for.
    return level.toString() == "M"_L1 && row &&
           (line.amount(*row, u"DOTAC") == 0 || line.text(*row, u"CREDITO") == "OR"_L1);
}

bool TdmPCASP::TABDEF_OK_PCASP(bool MSG)
{
    // A null version converts to 0 and so counts as too old.
    const int script = m_dm.Conexao().value(u"SELECT NROSCRIPT FROM VERSAO"_s).toInt();
    if (script < requiredScript) {
        if (MSG) {
            messages().ask(
                {.text = u"Para utilizar essa versão do contas será necessário ATUALIZAR O TABDEF no"
                         " mínimo para o script %1 !\rO script atual do seu banco de dados é %2.\r"
                         "O módulo será finalizado."_s.arg(requiredScript)
                             .arg(script),
                 .icon = Icon::Warning});
        }
        return false;
    }
    // An entity that doesn't use the chart passes without the catalogue being opened, so it needs
    // none.
    return !UtilizaPCASP(m_dm.Conexao()) || hasRecentEvents(MSG);
}

bool TdmPCASP::hasRecentEvents(bool MSG)
{
    try {
        m_dm.ConexaoPCASP().close(); // its file may have been replaced meanwhile
        // Asking for the connection again opens it anew, so the number comes from the file that is
        // there now. 2622 is refused, 2623 accepted.
        const int version = m_dm.ConexaoPCASP().value(u"select NROVERSAO from versao"_s).toInt();
        if (version < requiredEvents && MSG) {
            messages().ask(
                {.text = u"Para utilizar esse módulo! É necessário ATUALIZAR OS \"Eventos Contábeis\""
                         " no mínimo para a Versão 8.21.0.%1 !\rA versão atual é 8.21.0.%2.\r"
                         "O módulo será finalizado!"_s.arg(requiredEvents)
                             .arg(version),
                 .icon = Icon::Warning});
        }
        return version >= requiredEvents;
    } catch (const std::exception &) {
        inform(
            u"Para utilizar a versão desse módulo! É necessário ATUALIZAR O \"Eventos Contábeis\" no mínimo"
            " para a Versão 8.21.0. %1 !\rO módulo será finalizado!"_s.arg(requiredEvents));
        return false;
    }
}

QString TdmPCASP::RETORNA_FILTRO_PCASP(const QString &Tipo, const QString &tpfiltro, const QString &Codigo,
                                       const QString & /*_FichaReceitaDedutora*/)
{
    // A blank code ends here, before any database is asked and without a message.
    if (isBlank(Codigo))
        return {};
    try {
        // Thrown only to reach the handler below: a missing account service then ends like a
        // failed query, with the same message and an empty text.
        if (!PCASP_OBJ())
            throw Error(u"the account service did not start"_s);
        const QString code = QString(Codigo).remove(u'.');
        const QString exercise = m_dm.Conexao().value(u"SELECT MEXER FROM CADCLI"_s).toString();
        if (Tipo == "R"_L1)
            return revenueFilter(tpfiltro, code, exercise);
        return Tipo == "D"_L1 ? expenseFilter(tpfiltro, code, exercise) : QString();
    } catch (const std::exception &) {
        inform(u"Não foi possível retornar o filtro do PCASP."_s);
        return {};
    }
}

QString TdmPCASP::revenueFilter(const QString &tpfiltro, const QString &code, const QString &exercise)
{
    if (tpfiltro != "V"_L1 && tpfiltro != "C"_L1)
        return {};
    // The shortest plan has eight digits, each level more has two.
    const int shortest = PCASP_OBJ()->UtilizaLayout2018() ? 8 : 7;
    // With ten levels in the 2018 layout this is 8 + 2 * (10 - 8) = 12 digits; in the other layout
    // ten levels give 8 + 2 * (10 - 7) = 14. A code shorter than that is used whole.
    const int digits = 8 + 2 * (PCASP_OBJ()->QuantidadeNiveis() - shortest);
    const Table revenue = m_dm.ConexaoPCASP().query(
        u"select * from tabreceita where codre = "_s + quoted(code.left(digits)) + u" and uf = "_s +
        quoted(PCASP_OBJ()->GetUF_RECEITA()) + u" and ano = "_s + quoted(exercise));
    const std::optional<int> row = revenue.firstRow();
    if (!row)
        return {};
    const QString kind = tpfiltro == "V"_L1 ? u"VARIACAO"_s : u"COMPETEN"_s;
    const QString filter = revenue.text(*row, u"FILTRO_"_s + kind);
    const QString account = revenue.text(*row, u"CONTA_"_s + kind);
    if (!isBlank(filter))
        return filter;
    return isBlank(account) ? QString() : u"/*CONTA*/ LIKE "_s + quoted(account) + u' ';
}

QString TdmPCASP::expenseFilter(const QString &tpfiltro, const QString &code, const QString &exercise)
{
    // The columns of TABCATEC by the kind asked for. An unknown kind returns before any query, and
    // the lookup at the end relies on that.
    const QMap<QString, QString> columns{{u"ED"_s, u"EMPENHO_DEBITO"_s},
                                         {u"EC"_s, u"EMPENHO_CREDITO"_s},
                                         {u"DD"_s, u"CONTA_VARIACAO"_s},
                                         {u"CD"_s, u"CONTA_COMPETEN"_s}};
    if (!columns.contains(tpfiltro))
        return {};
    // Upper case, because the search in the list of states below tells capitals from small
    // letters.
    const QString UF = m_dm.Conexao().value(u"SELECT EST FROM CADCLI"_s).toString().toUpper();
    // In these states the code is looked up whole. Elsewhere the detail after the eighth digit is
    // replaced by 00: "3390300712" is searched as "3390300700", but in PR as it stands.
    const bool hasOwnDetail = u"RO PR TO MT AL RS"_s.split(u' ').contains(UF);
    const Table expense = m_dm.ConexaoPCASP().query(
        u"select * from TABCATEC where CATEC = "_s + quoted(hasOwnDetail ? code : code.left(8) + u"00"_s) +
        u" and uf = "_s + quoted(PCASP_OBJ()->GetUF_DESPESA()) + u" and ano = "_s + quoted(exercise));
    return expense.isEmpty() ? QString() : expense.text(*expense.firstRow(), columns[tpfiltro]);
}
