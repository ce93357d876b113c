#pragma once

#include "pcasp/IPCASP.h"
#include "pcasp/TPCASPDataVELT.h"

#include <optional>

// The state and the exercise are fixed for its life, and so is what it reads when it is made: the entity, and
// which plans its state follows. It does not notice when either changes. All else is read when somebody asks.
class TPCASP final : public IPCASP
{
public:
    struct Entity
    {
        QString Estado;
        QString Exercicio;
        int DB = -1; // its number in a database of several entities; negative: none
        // CNPJ of the entity of Minas Gerais whose fund sources until 2017 are their group and code.
        QString sourceByGroupCnpj = {};
    };

    // Throws when the working year's database holds several entities and DB does not say which one is meant.
    TPCASP(Entity entity, std::unique_ptr<IPCASPDataAccess> dataAccess);

    int GetVersaoEvento() override;
    bool VersaoEventoMinima(int version) override;
    IPCASPDespesaResult RetornaContaDespesa(const QString &CATEC) override;
    IPCASPReceitaResult RetornaContaReceita(const QString &CODRE) override;
    bool GetUtilizaPcasp() override;
    bool UtilizaPcaspEstadual() override;
    bool GetUtilizaPlanoPadrao() const override { return m_usesStandardPlan; }
    QString GetUF_RECEITA() const override { return F_UF_RECEITA; }
    QString GetUF_DESPESA() const override { return F_UF_DESPESA; }
    QString GetUF_PLANO() const override { return F_UF_PLANO; }
    bool UtilizaLayout2018() const override;
    int QuantidadeNiveis() const override;
    QString MascaraReceita() const override;
    QString MascaraFonte() const override;
    int DigitosSubdesdobro(const QString &UF) const override;
    QString RetornaContaContrapartida(const QString &account) override;
    ColumnAnswer RetornaCamposInfComplementar(int code, const QString &mode) const override;
    ColumnAnswer RetornaCamposMSC(int combination, const QString &mode) const override;
    ColumnAnswer RetornaCamposMSCFonro(int combination, const QString &mode) const override;
    QVariant RetornaArquivoAuxiliar(const QString &name) override;
    QString RetornaFiltroFonteEstado(const QString &alias) const override;
    bool ExisteCatecPadrao(const QString &CATEC, bool onlyTypeA) override;
    QString RetornaFiltroCatec(const QString &CATEC, const QString &subElement) override;
    QString FiltroCategoriaRecurso3(const QString &alias, int category,
                                    QAbstractItemModel *list) const override;
    QString FiltroCategoriaRecurso8(const QString &alias, int category,
                                    QAbstractItemModel *list) const override;
    QString FiltroCategoriaRecurso16(const QString &alias, const QString &carriedOver, int category,
                                     const CategoryChoice &list) const override;
    bool PossuiMovimento(int period, const QString &entity) override;
    bool PreencheCodigosCO(const CodeTarget &target, const QString &fundSource, const QString &side,
                           const QString &function, const QString &CODRE, int unitKind) const override;
    bool PreencheCodigosCOFonte(const CodeTarget &target, const QString &fundSource,
                                int unitKind) const override;
    Table RetornaCatecPadrao() override;
    bool ElementoMaterialConsumo(const QString &CATEC) const override;
    bool UtilizaLayout2022() const override;

private:
    void readEntity();
    void DefinePlanoEstado();
    int year() const { return wholeNumber(m_entity.Exercicio); }
    bool isIn(QStringView states) const; // the entity's state; they are separated by blanks
    const Table &standardNatures();

    Entity m_entity;
    std::unique_ptr<IPCASPDataAccess> m_data;
    bool m_keepsChart = false; // CADCLI.PCASP
    QString m_fundSource;      // in MG, the expression of the fund source in CONDIA_TCE
    bool m_usesStandardPlan = false;
    QString F_UF_RECEITA;
    QString F_UF_DESPESA;
    QString F_UF_PLANO;
    std::optional<bool> m_usesChart;
    std::optional<Table> m_standardNatures;
};
