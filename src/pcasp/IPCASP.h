#pragma once

#include "pcasp/columns/column_sets.h"
#include "pcasp/user_choice.h"
#include "platform/data/table.h"

// The accounts that a commitment moves, and the conditions that find them in the court's journal.
struct IPCASPDespesaResult
{
    QString ContaDebito;
    QString FiltroDebito;
    QString ContaCredito;
    QString FiltroCredito;
};

// The same for a revenue: the patrimonial variation (V) and the accrual (C).
struct IPCASPReceitaResult
{
    QString CONTA_BALCO_PATRIM_V;
    QString CONTA_BALCO_PATRIM_C;
    QString FILTRO_BALCO_PATRIM_V;
    QString FILTRO_BALCO_PATRIM_C;
};

// How the entity's accounts follow the national chart of accounts and the dialect of its state's audit court.
//
// The suite's programs share this service. This one makes it at its start and asks it nothing: its reports
// know their accounts themselves.
//
// Conditions and column lists are texts for the caller's own query, which joins the tables that they name.
// They are not tried here, and the database refuses those that want an alias which the caller left blank. An
// exercise that is no number throws ConversionError where it is counted with, not where it is compared as
// text.
class IPCASP
{
public:
    virtual ~IPCASP() = default;

    // The version of the catalogue's accounting events.
    virtual int GetVersaoEvento() = 0;
    virtual bool VersaoEventoMinima(int version) = 0; // false also where it can't be told

    virtual IPCASPDespesaResult RetornaContaDespesa(const QString &CATEC) = 0;
    virtual IPCASPReceitaResult RetornaContaReceita(const QString &CODRE) = 0;

    virtual bool GetUtilizaPcasp() = 0; // the national chart holds for the state in the exercise
    virtual bool UtilizaPcaspEstadual() = 0;
    virtual bool GetUtilizaPlanoPadrao() const = 0; // the chart is the standard one
    // The states whose plans apply; SP is the standard.
    virtual QString GetUF_RECEITA() const = 0;
    virtual QString GetUF_DESPESA() const = 0;
    virtual QString GetUF_PLANO() const = 0;

    // The revenue code: its layout, its number of levels and its edit mask.
    virtual bool UtilizaLayout2018() const = 0;
    virtual int QuantidadeNiveis() const = 0;
    virtual QString MascaraReceita() const = 0;
    virtual QString MascaraFonte() const = 0;

    virtual int DigitosSubdesdobro(const QString &UF) const = 0; // of a state's default sub-element
    // The account that an event moves against this one; empty when there is none.
    virtual QString RetornaContaContrapartida(const QString &account) = 0;

    // See complementaryColumns(), mscColumns() and mscColumnsFromLocalCodes().
    virtual ColumnAnswer RetornaCamposInfComplementar(int code, const QString &mode) const = 0;
    virtual ColumnAnswer RetornaCamposMSC(int combination, const QString &mode) const = 0;
    virtual ColumnAnswer RetornaCamposMSCFonro(int combination, const QString &mode) const = 0;

    // A file that the catalogue keeps; null when it has none of that name.
    virtual QVariant RetornaArquivoAuxiliar(const QString &name) = 0;

    // The rows whose fund source is one of the state's own resources; empty: the state lists none.
    virtual QString RetornaFiltroFonteEstado(const QString &alias) const = 0;
    // Whether the standard list has the expense nature, as an analytic one or as any.
    virtual bool ExisteCatecPadrao(const QString &CATEC, bool onlyTypeA) = 0;
    // The branch of an expense nature at the deepest level that the standard list knows. It fits queries on
    // the catalogue's TABCATEC, whose codes have no points.
    virtual QString RetornaFiltroCatec(const QString &CATEC, const QString &subElement) = 0;

    // The rows of a category of resources: 0 to N-1 of N. N joins those that are chosen in the list, and N +
    // 1 fills the list.
    virtual QString FiltroCategoriaRecurso3(const QString &alias, int category,
                                            QAbstractItemModel *list = nullptr) const = 0;
    virtual QString FiltroCategoriaRecurso8(const QString &alias, int category,
                                            QAbstractItemModel *list = nullptr) const = 0;
    // The second alias has the commitments that were carried over.
    virtual QString FiltroCategoriaRecurso16(const QString &alias, const QString &carriedOver, int category,
                                             const CategoryChoice &list = {}) const = 0;

    // Whether the entity, or any when it is empty, moved something in the month. Period 0: whether it keeps
    // its journal open and is active on 1 January.
    virtual bool PossuiMovimento(int period, const QString &entity) = 0;

    // Offer the follow-up codes that fit a fund source; true when there are any but "not applicable".
    // Side "R" is a revenue, "D" an expense.
    virtual bool PreencheCodigosCO(const CodeTarget &target, const QString &fundSource, const QString &side,
                                   const QString &function, const QString &CODRE, int unitKind) const = 0;
    virtual bool PreencheCodigosCOFonte(const CodeTarget &target, const QString &fundSource,
                                        int unitKind) const = 0;

    // The standard list of expense natures of the exercise: CATEC, DESCRICAO and TIPO.
    virtual Table RetornaCatecPadrao() = 0;
    virtual bool ElementoMaterialConsumo(const QString &CATEC) const = 0;
    virtual bool UtilizaLayout2022() const = 0;
};
