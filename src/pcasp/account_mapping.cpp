// The patrimonial accounts that budget events move.

#include "pcasp/TPCASP.h"
#include "pcasp/account_codes.h"
#include "platform/base/sql_text.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// The catalogue's conditions have a mark where the account's column goes.
QString onJournal(const Table &table, int row, QStringView column)
{
    // Replaces each mark in the condition; a text without one comes back as it is.
    return table.text(row, column).replace("/*CONTA*/"_L1, "BALCO"_L1);
}

} // namespace

IPCASPDespesaResult TPCASP::RetornaContaDespesa(const QString &CATEC)
{
    // The key is filled up for the entity's own state, but the row is sought in the plan that it
    // follows: with the standard expenses, an entity of MT looks for 339039010000 under SP when it
    // asks for 3.3.90.39.01.
    Table accounts = m_data->ConsultaPCASP(
        u"select * from TABCATEC where CATEC = "_s + quoted(TCatec(CATEC).ToString(m_entity.Estado)) +
        u" and uf = "_s + quoted(F_UF_DESPESA) + u" and ano = "_s + quoted(m_entity.Exercicio));
    if (accounts.isEmpty() && isIn(u"RS")) { // its towns have sub-elements of their own
        // This table is in the working year's database and is asked for the code as the caller
        // wrote it, not for the catalogue's key. Its row is read below by the same column names,
        // so it needs them too.
        accounts = m_data->ConsultaBase(u"select * from tabcatec_sub where catecsub = "_s + quoted(CATEC) +
                                        u" and valido = 'S' and importado = 'N'"_s);
    }
    const std::optional<int> row = accounts.firstRow();
    // An unknown code gives four empty texts, not an error.
    if (!row)
        return {};
    return {.ContaDebito = accounts.text(*row, u"CONTA_VARIACAO"),
            .FiltroDebito = onJournal(accounts, *row, u"EMPENHO_DEBITO"),
            .ContaCredito = accounts.text(*row, u"CONTA_COMPETEN"),
            .FiltroCredito = onJournal(accounts, *row, u"EMPENHO_CREDITO")};
}

IPCASPReceitaResult TPCASP::RetornaContaReceita(const QString &CODRE)
{
    // Unlike the expense, this counts with the year to find the key's length, so an exercise that
    // is no number throws ConversionError here.
    const Table accounts = m_data->ConsultaPCASP(
        u"select * from tabreceita where codre = "_s + quoted(revenueKey(CODRE, m_entity.Estado, year())) +
        u" and uf = "_s + quoted(F_UF_RECEITA) + u" and ano = "_s + quoted(m_entity.Exercicio));
    const std::optional<int> row = accounts.firstRow();
    if (!row)
        return {};
    return {.CONTA_BALCO_PATRIM_V = accounts.text(*row, u"CONTA_VARIACAO"),
            .CONTA_BALCO_PATRIM_C = accounts.text(*row, u"CONTA_COMPETEN"),
            .FILTRO_BALCO_PATRIM_V = onJournal(accounts, *row, u"FILTRO_VARIACAO"),
            .FILTRO_BALCO_PATRIM_C = onJournal(accounts, *row, u"FILTRO_COMPETEN")};
}

int TPCASP::DigitosSubdesdobro(const QString &UF) const
{
    return static_cast<int>(SubdesdobroPadraoUF(UF).size());
}

// Looks in the plan of the year before the exercise, and only at the first row of the account. If
// a group holds a debit of A and then a credit of B, asking for A gives B, and asking for B gives
// nothing, since its row is no debit.
QString TPCASP::RetornaContaContrapartida(const QString &account)
{
    // Within a group, in the order in which they were entered, a debit is followed by its counterpart. The
    // database itself would not keep that order when it sorts.
    const Table event = inOrder(
        m_data->ConsultaPCASP(
            u"select GRUPO,CONTA,D_C from GRUPO where EVENTO='8.13-22' AND CONTA LIKE '2%' AND ANO="_s +
            quoted(QString::number(year() - 1)) + u" AND UF = "_s + quoted(F_UF_PLANO)),
        u"GRUPO"_s);
    const std::vector<int> rows = event.rows();
    const auto found =
        std::ranges::find_if(rows, [&](int row) { return event.text(row, u"CONTA") == account; });
    if (found == rows.end() || event.text(*found, u"D_C") != "D"_L1)
        return {};
    // The last row has no successor to read, so its own account is returned.
    const auto counterpart = std::next(found) == rows.end() ? found : std::next(found);
    return event.text(*counterpart, u"CONTA");
}
