/*
 * Gathers the records on credit operations and capital expenses from three stored tables: revenue,
 * expense and the result drawn from both. Each has its own elements, so the loops run one after
 * the other, and the headings follow at the end.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"cdcCodigoEntidade cdcBimestre cdcMesAnoMovimento cdcContaLRF cdcDescricaoContaLRF "
                u"cdcPrevisaoAtual cdcReceitaRealizada cdcSaldonaoRealizado cdcDotacaoAtual cdcDespEmpenhada "
                u"cdcDespLiquidada cdcDespInscRAPNProcessados cdcSaldonaoExecutado cdcResOper1 cdcResOper2 "
                u"cdcResOper3"};

constexpr SigapTitle titles[] = {
    {u"0111000000000000", u"DEMONSTRATIVO DAS RECEITAS DE OPERAÇÕES DE CRÉDITO E DESPESAS DE CAPITAL"},
    {u"0111010000000000", u"RECEITAS"},
    {u"0111020000000000", u"DESPESAS"},
};

constexpr SigapTitle result{u"0111020400000000",
                            u"RESULTADO PARA APURAÇÃO DA REGRA DE OURO (III) = (I - II)"};

} // namespace

SigapRecords RREOoperacdecreditodespcapital(const SigapRun &run)
{
    SigapRecords records(run, layout);
    // Lines without an account are sent as well.
    for (const StoredLine &line : storedLines(run.copy(u"RREO_ANEXO09_SIGAP_R"_s)))
        records.add(line).take(line, {{u"cdcPrevisaoAtual", u"PREV_ATUAL"},
                                      {u"cdcReceitaRealizada", u"ACUMULADA"},
                                      {u"cdcSaldonaoRealizado", u"SALDO"}});
    // Column names do not carry over from the revenue table: ACUMULADA was realised revenue there
    // and feeds cdcDespInscRAPNProcessados here, while PERIODO gives the settled expense.
    for (const StoredLine &line : storedLines(run.copy(u"RREO_ANEXO09_SIGAP_D"_s)))
        records.add(line).take(line, {{u"cdcDotacaoAtual", u"PREV_ATUAL"},
                                      {u"cdcDespEmpenhada", u"EMPENHADO"},
                                      {u"cdcDespLiquidada", u"PERIODO"},
                                      {u"cdcDespInscRAPNProcessados", u"ACUMULADA"},
                                      {u"cdcSaldonaoExecutado", u"SALDO"}});
    // The account and text come from result, not from the stored line, which supplies only the
    // three amounts. An empty table means no record for the result.
    for (const StoredLine &line : storedLines(run.copy(u"RREO_ANEXO09_SIGAP_A"_s)))
        records.add(result).take(
            line,
            {{u"cdcResOper1", u"PREV_ATUAL"}, {u"cdcResOper2", u"ACUMULADA"}, {u"cdcResOper3", u"SALDO"}});
    records.add(titles);
    return records;
}
