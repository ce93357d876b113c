/*
 * Sends the pension system's revenue, expense, reserve and assets from a single annex. After the
 * fixed titles each exported line becomes a record, and takeAmounts picks the elements by the
 * line's QUADRO. The stored columns are the same for all the tables of the annex, but what they
 * mean changes with it.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rppsCodigoEntidade rppsBimestre rppsMesAnoMovimento rppsContaLRF rppsDescricaoContaLRF "
                u"rppsPrevisaoInicial rppsPrevisaoAtualizada rppsReceitaRealateBim "
                u"rppsReceitaRealateBimExecAnterior rppsDotacaoInicial rppsDotacaoAtualizada "
                u"rppsDespEmpateBim rppsDespEmpateBimExercAnterior rppsDespLiqateBim "
                u"rppsDespLiqateBimExercAnterior rppsRAPNaoProcessados rppsRAPNaoProcessadosExercAnterior "
                u"rppsValorUnico rppsValorExercicio rppsValorExercicioAnterior"};

constexpr SigapTitle titles[] = {
    {u"0104000000000000",
     u"DEMONSTRATIVO DAS RECEITAS E DESPESAS PREVIDENCIÁRIAS DO REGIME DE PREVIDENCIA  DOS SERVIDORES"},
    {u"0104010000000000", u"RECEITAS"},
    {u"0104020000000000", u"DESPESAS"},
    {u"0104040000000000", u"APORTES DE RECURSOS PARA O REGIME PRÓPRIO DE PREVIDÊNCIA DO SERVIDOR"},
    {u"0104050000000000", u"RESERVA ORÇAMENTÁRIA DO RPPS"},
    {u"0104060000000000", u"PREVISÃO ORÇAMENTÁRIA"},
    {u"0104060100000000", u"VALOR"},
    {u"0104070000000000", u"BENS E DIREITOS DO RPPS"},
    {u"0104080000000000", u"RECEITAS INTRA-ORÇAMENTÁRIAS - RPPS"},
    {u"0104090000000000", u"DESPESAS INTRA-ORÇAMENTÁRIAS - RPPS"},
};

void takeAmounts(SigapRecord &record, const StoredLine &line)
{
    // ACUMULADO shows why the table matters: it is revenue received in tables 1, 4 and 7,
    // liquidated expense in 2, 3 and 8, and a plain value in 5 and 6.
    switch (line.integer(u"QUADRO")) {
    case 1:
    case 4:
    case 7: // revenue
        // The element for last year's revenue is spelled ExecAnterior, the expense ones
        // ExercAnterior. The layout has the same spellings, and a name must be changed in both
        // places or in neither.
        record.take(line, {{u"rppsPrevisaoInicial", u"PREV_INICIAL"},
                           {u"rppsPrevisaoAtualizada", u"PREV_ATUAL"},
                           {u"rppsReceitaRealateBim", u"ACUMULADO"},
                           {u"rppsReceitaRealateBimExecAnterior", u"ACUMULADO_ANT"}});
        break;
    case 2:
    case 3:
    case 8: // expense, and what it leaves
        // PREV_INICIAL and PREV_ATUAL hold the budgeted expense here, not a revenue forecast.
        // EMPENHADO and RP_NAO_PROCESSADO are read in these tables alone.
        record.take(line, {{u"rppsDotacaoInicial", u"PREV_INICIAL"},
                           {u"rppsDotacaoAtualizada", u"PREV_ATUAL"},
                           {u"rppsDespEmpateBim", u"EMPENHADO"},
                           {u"rppsDespEmpateBimExercAnterior", u"EMPENHADO_ANT"},
                           {u"rppsDespLiqateBim", u"ACUMULADO"},
                           {u"rppsDespLiqateBimExercAnterior", u"ACUMULADO_ANT"},
                           {u"rppsRAPNaoProcessados", u"RP_NAO_PROCESSADO"},
                           {u"rppsRAPNaoProcessadosExercAnterior", u"RP_NAO_PROCESSADO_ANT"}});
        break;
    case 5: // the budget's reserve
        // Just the current amount; the reserve has no element for last year, unlike the assets
        // below.
        record.take(line, {{u"rppsValorUnico", u"ACUMULADO"}});
        break;
    case 6: // assets
        record.take(
            line, {{u"rppsValorExercicio", u"ACUMULADO"}, {u"rppsValorExercicioAnterior", u"ACUMULADO_ANT"}});
        break;
    // A line of another table keeps its record, with account and description but no amounts.
    default:
        break;
    }
}

} // namespace

SigapRecords RREOdespesareceitarpps(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    for (const StoredLine &line : exportedLines(run.copy(u"RREO_ANEXO04_SIGAP"_s), u"SEQ"_s))
        takeAmounts(records.add(line), line);
    return records;
}
