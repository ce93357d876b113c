/*
 * Builds the records of the simplified statement from a single stored copy that holds the lines of
 * every section. The lines come sorted by GRUPO and ORDEM, and addLine picks by GRUPO which
 * columns go into which elements. Group 10 takes a path of its own through addProjection, where
 * one line becomes four records. The fixed headings, which the copy's lines are hung under by
 * code, are added at the end.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"reoCodigoEntidade reoBimestre reoMesAnoMovimento reoContaLRF reoDescricaoContaLRF "
                u"reoRealizadaAteBim reoMetaFixada reoResultadoatebimestre reoPercRelacaMeta "
                u"reoInscritosaoFinalExercAnterior reoCancelados reoPagos reoSaldo reoValorApurateBim "
                u"reoPercAplicateBim reoSaldoNaoRealiz reoSaldoARealizar reoValorProjAtExercAnterior "
                u"reoValorDecExerProj reoValorVigExerProj reoValorTriQuiExerProj reoPercMinimoExerc "
                u"reoValorUnico"};

// The branches 01 to 04 under 011809 have to agree with projectedYears: addProjection makes codes
// that lie below the second heading of each branch, such as 0118090201000000.
constexpr SigapTitle titles[] = {
    {u"0118000000000000", u"DEMONSTRATIVO SIMPLIFICADO DO RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"},
    {u"0118010000000000", u"BALANÇO ORÇAMENTÁRIO"},
    {u"0118020000000000", u"DESPESAS POR FUNÇÃO/SUBFUNÇÃO"},
    {u"0118030000000000", u"RECEITA CORRENTE LÍQUIDA - RCL"},
    {u"0118040000000000", u"RECEITASE DESPESAS DOS REGIMES DE PREVIDÊNCIA"},
    {u"0118050000000000", u"RESULTADOS NOMINAL E PRIMÁRIO"},
    {u"0118060000000000", u"RESTOS A PAGAR POR PODER E ÓRGÃO"},
    {u"0118070000000000", u"DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO"},
    {u"0118070200000000",
     u"Mínimo Anual de 60% do FUNDEB na Remuneração do Magistério com Ensino Fundamental e Médio"},
    {u"0118070400000000", u"Complementação da União ao FUNDEB"},
    {u"0118080000000000", u"RECEITAS DE OPERAÇÕES DE CRÉDITO E DESPESAS DE CAPITAL"},
    {u"0118090000000000", u"PROJEÇÃO ATUARIAL DOS REGIMES DE PREVIDÊNCIA"},
    {u"0118090100000000", u"Exercício"},
    {u"0118090101000000", u"Regime Próprio de Previdência dos Servidores"},
    {u"0118090200000000", u"10º Exercício"},
    {u"0118090201000000", u"Regime Próprio de Previdência dos Servidores"},
    {u"0118090300000000", u"20º Exercício"},
    {u"0118090301000000", u"Regime Próprio de Previdência dos Servidores"},
    {u"0118090400000000", u"35º Exercício"},
    {u"0118090401000000", u"Regime Próprio de Previdência dos Servidores"},
    {u"0118100000000000", u"RECEITA DA ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"},
    {u"0118110000000000", u"DESPESAS COM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE"},
    {u"0118120000000000", u"DESPESAS DE CARÁTER CONTINUADO DERIVADAS DE PPP"},
    {u"0118120100000000", u"Valor Apurado no Exercício Corrente"},
};

// Each projected year has a branch of the accounts for itself, with a leaf for each of the annex's three
// lines.
constexpr struct
{
    // The two digits that follow the first six of the code. The amount beside them names the one
    // element that this branch fills and the column it comes from.
    QStringView branch;
    SigapAmount amount;
} projectedYears[] = {{u"01", {u"reoValorProjAtExercAnterior", u"PREV_INICIAL"}},
                      {u"02", {u"reoValorDecExerProj", u"PREV_ATUAL"}},
                      {u"03", {u"reoValorVigExerProj", u"PERIODO"}},
                      {u"04", {u"reoValorTriQuiExerProj", u"ACUMULADA"}}};
// The range of ORDEM, both ends included, whose lines become leaves 1 to 3. The leaf is counted
// from the first of them, and its code has room for one digit only.
constexpr int firstProjected = 105;
constexpr int lastProjected = 107;

// Turns one stored line into four records, one for each branch, all with the same text but each
// with a single amount. Lines of the group outside the range of ORDEM give no record.
void addProjection(SigapRecords &records, const StoredLine &line)
{
    const int number = line.integer(u"ORDEM");
    if (number < firstProjected || number > lastProjected)
        return;
    // ORDEM 106 gives leaf 2 and so "01020000". With a line code that begins with 011809 and
    // branch 03 the result is 0118090301020000, which has the 16 digits of the other codes.
    const QString leaf = u"010%1"_s.arg(number - firstProjected + 1) + u"0000"_s;
    for (const auto &[branch, amount] : projectedYears) {
        const QString code = line.code().left(6) + branch.toString() + leaf;
        records.add(code, line.text(u"DISCRICAO")).take(line, {amount});
    }
}

// Adds the record of one stored line, or four by way of addProjection. Groups 8 and 14 upwards
// leave before anything is added, so the tests must stay ahead of records.add.
void addLine(SigapRecords &records, const StoredLine &line)
{
    const int group = line.integer(u"GRUPO");
    if (group == 10)
        return addProjection(records, line);
    if (group == 8 || group >= 14)
        return;
    SigapRecord &record = records.add(line.code(), line.text(u"DISCRICAO"));
    switch (group) {
    case 3: // net current revenue
        record.take(line, {{u"reoRealizadaAteBim", u"ACUMULADA"}, {u"reoValorUnico", u"ACUMULADA"}});
        break;
    case 5: // nominal and primary result
        record.take(line, {{u"reoMetaFixada", u"PREV_INICIAL"},
                           {u"reoResultadoatebimestre", u"ACUMULADA"},
                           {u"reoPercRelacaMeta", u"PERC"}});
        break;
    case 6: // carried-over commitments
        record.take(line, {{u"reoInscritosaoFinalExercAnterior", u"PREV_INICIAL"},
                           {u"reoPagos", u"PERIODO"},
                           {u"reoSaldo", u"ACUMULADA"}});
        // The sign is turned, so a stored -150 is written as 150. That is why this amount is set
        // by hand and not listed in the take above.
        record.set(u"reoCancelados", -line.amount(u"PREV_ATUAL")); // which the annex subtracts
        break;
    case 7:  // education
    case 12: // health
        // SALDO goes into a percentage element here, but into a balance for groups 9 and 11. The
        // two pairs of cases can't be joined though they read the same columns.
        record.take(line, {{u"reoValorApurateBim", u"ACUMULADA"}, {u"reoPercAplicateBim", u"SALDO"}});
        break;
    case 9:  // credit operations and capital expense
    case 11: // sold assets
        record.take(line, {{u"reoValorApurateBim", u"ACUMULADA"}, {u"reoSaldoNaoRealiz", u"SALDO"}});
        break;
    // The record stays with its code and text but takes no amount. Without this case the group
    // would fall to the default and get ACUMULADA.
    case 13: // partnerships
        break;
    default:
        record.take(line, {{u"reoRealizadaAteBim", u"ACUMULADA"}});
    }
}

} // namespace

SigapRecords RREOdemonstrativosimplificado(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.copy(u"RREO_ANEXO14_SIGAP"_s), u"GRUPO;ORDEM"_s))
        addLine(records, line);
    records.add(titles);
    return records;
}
