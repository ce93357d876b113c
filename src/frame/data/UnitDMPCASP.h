#pragma once

#include "frame/data/BaseDados.h"
#include "pcasp/IPCASP.h"

// What the suite's programs ask of the entity's set-up for the national chart of accounts (see IPCASP).
class TdmPCASP
{
public:
    explicit TdmPCASP(Tdm &dm)
        : m_dm(dm)
    {
    }

    IPCASP *PCASP_OBJ() const { return m_dm.PCASP_OBJ(); }
    TCadCli &_CadCli() const { return m_dm.CadCli(); }

    // The valid expense natures, and the court's chart of accounts. reconcileRule() has the rules for saving
    // them, by these names.
    Table CdsValidaCatec();
    Table CDSCONPLA_TCE();

    bool Usa_Fonro();                                // the state's fund-source codes are in use
    bool AtivaNivelDetalha(const QString &varFicha); // the budget line gets the detail level

    // Whether the databases are recent enough. With MSG the user is told which is not; a catalogue that can't
    // be read is always told. Ending the program is the caller's part.
    bool TABDEF_OK_PCASP(bool MSG);

    // The condition of a code's account, with /*CONTA*/ in place of the account's column. Tipo "R": a
    // revenue, whose variation ("V") or accrual ("C") is asked for; "D": an expense, with the debit ("ED")
    // and credit ("EC") of its commitment or the accounts themselves ("DD", "CD"). Empty when there is none.
    QString RETORNA_FILTRO_PCASP(const QString &Tipo, const QString &tpfiltro, const QString &Codigo,
                                 const QString &_FichaReceitaDedutora = {});

private:
    QString revenueFilter(const QString &tpfiltro, const QString &code, const QString &exercise);
    QString expenseFilter(const QString &tpfiltro, const QString &code, const QString &exercise);
    bool hasRecentEvents(bool MSG);

    Tdm &m_dm;
};
