/*
 * Holds the tables that say which annexes each report has, which stored copies show that an annex
 * has run, and which files it gives through which builder. The functions below read these tables
 * for a given period: isOffered decides whether an annex counts, filesOf and copiesOf give its
 * files and the names of its copies. The files that come from typed data belong to no annex and
 * are listed apart by typedFiles. possibleFiles puts both sources together into plain file names.
 */
#include "export/sigap/builders/sigap_annexes.h"

#include "export/sigap/builders/rgf.h"
#include "export/sigap/builders/rreo.h"
#include "export/sigap/builders/typed_records.h"

using namespace Qt::StringLiterals;

// The table is built on the first call and then shared, so callers may keep references to its
// entries. The form uses an entry's position as the number of its button and of its state, so a
// change of order moves those too. An entry that ends after its files is offered in every
// bimester; annexes X and XI wait for the one that ends the year, and XIII is not offered in any.
const std::vector<SigapAnnex> &sigapAnnexesOfRREO()
{
    static const std::vector<SigapAnnex> annexes{
        {u"I"_s,
         u"Balanço Orçamentário"_s,
         u"TFrmRREO01"_s,
         {u"_RREO_ANEXO01_REC_SIGAP"_s, u"_RREO_ANEXO01_DES_SIGAP"_s},
         {{u"RREOBalancoOrcamentario"_s, RREObalancoorcamentario}}},
        {u"II"_s,
         u"Demonstrativo das Depesas Função/ Subfunção"_s,
         u"TFrmRREO02"_s,
         {u"_RREO_ANEXO02_SIGAP"_s},
         {{u"RREOBalancoFuncao"_s, RREObalancofuncao}}},
        {u"III"_s,
         u"Receita Corrente Líquida"_s,
         u"TFrmRREO03"_s,
         {u"_RREO_ANEXO03_SIGAP"_s},
         {{u"RREORecCorrenteLiquida"_s, RREOreccorrenteliquida}}},
        {u"IV"_s,
         u"Receita e Despesa Previdenciária"_s,
         u"TFrmRREO04"_s,
         {u"_RREO_ANEXO04_SIGAP"_s},
         {{u"RREODespesaReceitaRPPS"_s, RREOdespesareceitarpps}}},
        {u"V"_s,
         u"Resultado Nominal"_s,
         u"TFrmRREO05"_s,
         {u"_RREO_ANEXO05_SIGAP"_s},
         {{u"RREOResultadoNominal"_s, RREOresultadoNominal}}},
        {u"VI"_s,
         u"Demonstrativo do Resultado Primário"_s,
         u"TFrmRREO06"_s,
         {u"_RREO_ANEXO06_SIGAP"_s},
         {{u"RREOResultadoPrimario"_s, RREOresultadoprimario}}},
        {u"VII"_s,
         u"Restos a Pagar por Poder e Órgâo"_s,
         u"TFrmRREO07"_s,
         {u"_RREO_ANEXO07_SIGAP"_s},
         {{u"RREORestosAPagar"_s, RREOrestosapagar}}},
        {u"VIII"_s,
         u"Demonstrativo das Receitas e Despesas com Manutenção\ne Desenvolvimento do Ensino - MDE - Municípios"_s,
         u"TFrmRREO08"_s,
         {u"_RREO_ANEXO08_SIGAP"_s},
         {{u"RREOReceitasEDespesasMDE"_s, RREOreceitasedespesasMDE}}},
        {u"IX"_s,
         u"Receitas Op. Crédito e Despesa de Capital"_s,
         u"TFrmRREO09"_s,
         {u"_RREO_ANEXO09_SIGAP_R"_s},
         {{u"RREOOperacDeCreditoDespCapital"_s, RREOoperacdecreditodespcapital}}},
        {u"X"_s,
         u"Projeção Atuarial do Regime Próprio de Previdência Social "_s,
         u"TFrmRREO10"_s,
         {u"RREO_ANEXO10_SIGAP"_s},
         {{u"RREOProjecaoAtuarial"_s, RREOprojecaoatuarial}},
         SigapAnnex::AtYearsEnd},
        {u"XI"_s,
         u"Rec. Alienação de Ativos e Aplic. Recur."_s,
         u"TFrmRREO11"_s,
         {u"_RREO_ANEXO11_SIGAP"_s},
         {{u"RREOAlienacaoAtivoAplicRecursos"_s, RREOalienacaoativoaplicrecursos}},
         SigapAnnex::AtYearsEnd},
        {u"XII"_s,
         u"Receita e Despesa - SAÚDE"_s,
         u"TFrmRREO12"_s,
         {u"_RREO_ANEXO12_SIGAP"_s},
         {{u"RREOReceitasEDespesasSaude"_s, RREOreceitasedespesasSaude}}},
        {u"XIII"_s,
         u"Demonstrativo das Parcerias Publico-Privadas"_s,
         u"TFrmRREO13"_s,
         {},
         {{u"RREOParcPublicPrivada"_s, RREOparcpublicprivada}},
         SigapAnnex::Never},
        {u"XIV"_s,
         u"Relatório Resumido da Execução Orçamentária"_s,
         u"TFrmRREO14"_s,
         {u"_RREO_ANEXO14_SIGAP"_s},
         {{u"RREODemonstrativoSimplificado"_s, RREOdemonstrativosimplificado}}},
    };
    return annexes;
}

// Only the first annex has a file for a month, so with a monthly period the other five are not
// offered. Two of its files share one builder and depend on the same copy, so either both are due
// or neither is. Annexes II to IV are marked as due from towns, which isOffered treats as Always;
// the mark is for callers that tell a chamber from a town.
const std::vector<SigapAnnex> &sigapAnnexesOfRGF()
{
    static const std::vector<SigapAnnex> annexes{
        {u"I"_s,
         u"Demonstrativo da Despesa com Pessoal"_s,
         u"TFrmRGF01"_s,
         {u"_RGF_ANEXO01_SIGAP"_s},
         {{u"RGFDespesaComPessoal"_s, RGFdespesacompessoal},
          {u"RGFRetornoAoLimitePessoal"_s, RGFRetornoAoLimitePessoal, u"_RGF_ANEXO01_RETLIM_SIGAP"_s},
          {u"RGFAcompRetornoAoLimitePessoal"_s, RGFRetornoAoLimitePessoal, u"_RGF_ANEXO01_RETLIM_SIGAP"_s}},
         SigapAnnex::Always,
         SigapFile{u"RGFDespesaComPessoalDetalhada"_s, RGFdespesacompessoaldetalhada}},
        {u"II"_s,
         u"Demonstrativo da Dívida Consolidada"_s,
         u"TFrmRGF02"_s,
         {u"_RGF_ANEXO02_SIGAP"_s},
         {{u"RGFDividaConsolidada"_s, RGFdividaconsolidada},
          {u"RGFRetornoAoLimiteDivida"_s, RGFretornoaolimitedivida, u"RGF_ANEXO02_RETLIM_SIGAP"_s}},
         SigapAnnex::DueFromTowns},
        {u"III"_s,
         u"Demostrativo das Garantias e Contragarantias de Valores"_s,
         u"TFrmRGF03"_s,
         {u"_RGF_ANEXO03_SIGAP"_s},
         {{u"RGFGarantiasEContragarantias"_s, RGFgarantiasecontragarantias}},
         SigapAnnex::DueFromTowns},
        {u"IV"_s,
         u"Demonstrativo das Operações de Crédito"_s,
         u"TFrmRGF04"_s,
         {u"_RGF_ANEXO04_SIGAP"_s},
         {{u"RGFOperacoesDeCredito"_s, RGFoperacoesdecredito}},
         SigapAnnex::DueFromTowns},
        {u"V"_s,
         u"Demonstrativo da Disponibilidade de Caixa e Restos a Pagar"_s,
         u"TFrmRGF05_K4R7"_s,
         {u"RGF_ANEXO05_SIGAP"_s},
         {{u"RGFDisponibilidadeDeCaixaERAP"_s, RGFdisponibilidadecaixa}},
         SigapAnnex::AtYearsEnd},
        {u"VI"_s,
         u"Demonstrativo Simplificado do Relatório de Gestão Fiscal"_s,
         u"TFrmRGF07"_s,
         {u"_RGF_ANEXO07_SIGAP"_s},
         {{u"RGFDemonstrativoSimplificado"_s, RGFdemonstrativosimplificado}}},
    };
    return annexes;
}

// For a month only ofMonth counts and the value of offered is not looked at. For the longer
// periods an annex marked AtYearsEnd needs a period that ends the year, and Never falls through
// all three tests to false.
bool isOffered(const SigapAnnex &annex, const RunPeriod &period)
{
    if (period.kind == RunPeriod::Kind::Month)
        return annex.ofMonth.has_value();
    return annex.offered == SigapAnnex::Always || annex.offered == SigapAnnex::DueFromTowns ||
           (annex.offered == SigapAnnex::AtYearsEnd && period.endsTheYear());
}

// The underscore is kept and the stamp goes before it: _RREO_ANEXO02_SIGAP becomes the stamp
// followed by that same text. RREO_ANEXO10_SIGAP has no underscore and comes back unchanged, so
// its name is the same for every period.
QString copyName(const QString &name, const RunPeriod &period)
{
    return name.startsWith(u'_') ? period.stamp + name : name;
}

// Empty for an annex without copies, as XIII is, so a caller can't take an empty list as a sign
// that the annex has run.
QStringList copiesOf(const SigapAnnex &annex, const RunPeriod &period)
{
    QStringList names;
    for (const QString &name : annex.copies)
        names << copyName(name, period);
    return names;
}

// The month's file replaces the others and is not added to them. An annex without one gives its
// ordinary files even for a month, so isOffered has to be asked first, as possibleFiles does.
std::vector<SigapFile> filesOf(const SigapAnnex &annex, const RunPeriod &period)
{
    if (period.kind == RunPeriod::Kind::Month && annex.ofMonth)
        return {*annex.ofMonth};
    return annex.files;
}

// The second and third files name their own table as the one they depend on. These names have no
// underscore, so copyName leaves them without a stamp.
std::vector<SigapFile> typedFiles(bool ofChamberRGF)
{
    std::vector<SigapFile> files{{u"Publicidade"_s, Publicidade},
                                 {u"ProjecaoAtuarial"_s, ProjecaoAtuarial, typedProjections}};
    if (ofChamberRGF)
        files.push_back({u"ArqContCM"_s, ArqContCM, typedChamberSpending});
    return files;
}

// A bimester means the RREO and any other kind the RGF. The conditions in onlyWith are not looked
// at, so a name in the list need not have a file. A bimester within the year gives 13 names, two
// typed and eleven of annexes; the last one gives 15. A month gives four: three typed and the
// detailed staff spending.
QStringList possibleFiles(const RunPeriod &period)
{
    const bool isRREO = period.kind == RunPeriod::Kind::Bimester;
    // The chamber's file is asked for with every RGF, since the list has to hold for any entity.
    std::vector<SigapFile> files = typedFiles(!isRREO);
    for (const SigapAnnex &annex : isRREO ? sigapAnnexesOfRREO() : sigapAnnexesOfRGF()) {
        if (isOffered(annex, period))
            std::ranges::copy(filesOf(annex, period), std::back_inserter(files));
    }
    QStringList names;
    for (const SigapFile &file : files)
        names << file.fileName();
    return names;
}
