/*
 * Builds the records on education revenue and expense. Stored lines go first, in the order of
 * QUADRO and SEQ, and takeAmounts decides by QUADRO which columns feed which elements. The fixed
 * titles follow, and only then are the revenue amounts of the transfer result copied to the gain
 * title, since that record comes from the titles.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"mdeCodigoEntidade mdeBimestre mdeMesAnoMovimento mdeContaLRF mdeDescricaoContaLRF "
                u"mdePrevisaoInicial mdePrevisaoAtualizada mdeReceitaRealateBim mdePercReceitaRealateBim "
                u"mdeDotacaoInicial mdeDotacaoAtualizada mdeDespEmpateBim mdePercDespEmpeateBim "
                u"mdeDespLiqateBim mdePercDespLiqateBim mdeSaldoateBim mdeRAPCancelados "
                u"mdeExercRAPCancelados=2015 mdeValorUnico mdeValorFundeb mdeValorFundef "
                u"mdeDespInscRAPNProcessados"};

constexpr SigapTitle titles[] = {
    {u"0110000000000000",
     u"DEMONSTRATIVO DAS RECEITAS E DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - MDE"},
    {u"0110010000000000", u"RECEITAS DO ENSINO"},
    {u"0110010100000000", u"RECEITA RESULTANTE DE IMPOSTOS (caput do art. 212 da Constituição)"},
    {u"0110010200000000", u"RECEITAS ADICIONAIS PARA FINANCIAMENTO DO ENSINO"},
    {u"0110020000000000", u"FUNDEB"},
    {u"0110020100000000", u"RECEITAS DO FUNDEB"},
    {u"0110020112010000", u"[SE RESULTADO LÍQUIDO DA TRANSFERÊNCIA (13) maior que 0]=ACRÉSCIMO RESULTANTE "
                          u"DAS TRANSFERÊNCIAS DO FUNDEB"},
    {u"0110020112020000", u"[SE RESULTADO LÍQUIDO DA TRANSFERÊNCIA (13) menor que 0]=DECRÉSCIMO RESULTANTE "
                          u"DAS TRANSFERÊNCIAS DO FUNDEB"},
    {u"0110030000000000", u"DESPESAS DO FUNDEB"},
    {u"0110040000000000",
     u"DEDUÇÕES PARA FINS DE LIMITE DO FUNDEB PARA PAGAMENTO DOS PROFISSIONAIS DO MAGISTÉRIO"},
    {u"0110050000000000", u"INDICADORES DO FUNDEB"},
    {u"0110060000000000", u"CONTROLE DA UTILIZAÇÃO DE RECURSOS NO EXERCÍCIO SUBSEQÜENTE"},
    {u"0110070000000000", u"MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - DESPESAS CUSTEADAS COM RECEITA "
                          u"RESULTANTE DE IMPOSTOS E RECURSOS DO FUNDEB"},
    {u"0110080100000000", u"RECEITAS COM AÇÕES TÍPICAS DE MDE"},
    {u"0110080200000000", u"DESPESAS COM AÇÕES TÍPICAS DE MDE"},
    {u"0110090000000000", u"DEDUÇÕES CONSIDERADAS PARA FINS DE LIMITE CONSTITUCIONAL"},
    {u"0110100000000000", u"OUTRAS INFORMAÇÕES PARA CONTROLE"},
    {u"0110110000000000", u"OUTRAS DESPESAS CUSTEADAS COM RECEITAS ADICIONAIS PARA FINANCIAMENTO DO ENSINO"},
    {u"0110130000000000", u"RESTOS A PAGAR INSCRITOS COM DISPONIBILIDADES FINANCEIRA DE RECURSOS DE IMPOSTOS "
                          u"VINCULADOS AO ENSINO"},
    {u"0110140000000000", u"FLUXO FINANCEIRO DOS RECURSOS"},
};

// What comes off the taxes, and the payments out of FUNDEB's account.
constexpr QStringView deductions[] = {u"0110010101110500", u"0110010101120500", u"0110010101130500",
                                      u"0110010101140500", u"0110010101150500", u"0110144900000000"};

// What the town gains or loses by FUNDEB stands a second time under this title.
constexpr QStringView transferResult = u"0110020112000000";
constexpr QStringView transferGain = u"0110020112010000";
// Must match what the revenue branch of takeAmounts fills, the share included, for the copy at the
// end to be complete.
constexpr QStringView revenueElements[] = {u"mdePrevisaoInicial", u"mdePrevisaoAtualizada",
                                           u"mdeReceitaRealateBim", u"mdePercReceitaRealateBim"};

void takeAmounts(SigapRecord &record, const StoredLine &line, bool endsTheYear)
{
    // Only the revenue and the flow branches pass it on to take. The code is trimmed first, as
    // padding would keep it from matching the list.
    const bool isDeduction = std::ranges::find(deductions, line.code().trimmed()) != std::end(deductions);
    // One column serves several purposes: ACUMULADO is revenue, settled expense, a cancelled
    // amount or a FUNDEB value depending on QUADRO. A number not listed leaves the record without
    // amounts.
    switch (line.integer(u"QUADRO")) {
    case 1:
    case 3:
    case 4:
    case 5:
    case 9: // revenue
        record.take(line,
                    {{u"mdePrevisaoInicial", u"PREV_INICIAL"},
                     {u"mdePrevisaoAtualizada", u"PREV_ATUAL"},
                     {u"mdeReceitaRealateBim", u"ACUMULADO"}},
                    isDeduction);
        // The share goes through sigapShare and apart from the deduction flag, whereas the expense
        // branch takes PERCENTUAL like an amount.
        record.set(u"mdePercReceitaRealateBim", sigapShare(line.value(u"PERCENTUAL")));
        break;
    case 6:
    case 10:
    case 12: // expense
        record.take(line, {{u"mdeDotacaoInicial", u"PREV_INICIAL"},
                           {u"mdeDotacaoAtualizada", u"PREV_ATUAL"},
                           {u"mdeDespEmpateBim", u"EMPENHADO_ACUM"},
                           {u"mdePercDespEmpeateBim", u"PERCENTUAL_EMP"},
                           {u"mdeDespLiqateBim", u"ACUMULADO"},
                           {u"mdePercDespLiqateBim", u"PERCENTUAL"},
                           {u"mdeDespInscRAPNProcessados", u"RESTOS"}});
        // mdeValorUnico has two sources: here the year's expense, in the last period only, and for
        // QUADRO 2, 7, 8 and 11 the ACUMULADO column in every period.
        if (endsTheYear)
            record.set(u"mdeValorUnico", yearsExpense(line, u"EMPENHADO_ACUM", u"ACUMULADO", u"RESTOS"));
        break;
    case 2:
    case 7:
    case 8:
    case 11: // single amounts
        record.take(line, {{u"mdeValorUnico", u"ACUMULADO"}});
        break;
    case 13: // carried-over commitments
        // In this QUADRO the PERIODO column gives the balance and ACUMULADO what was cancelled.
        record.take(line, {{u"mdeSaldoateBim", u"PERIODO"}, {u"mdeRAPCancelados", u"ACUMULADO"}});
        break;
    case 14: // flow of funds
        // The two columns tell the funds apart here, not two spans of time: ACUMULADO goes to
        // FUNDEB, PERIODO to FUNDEF.
        record.take(line, {{u"mdeValorFundeb", u"ACUMULADO"}, {u"mdeValorFundef", u"PERIODO"}}, isDeduction);
        break;
    default:
        break;
    }
}

} // namespace

SigapRecords RREOreceitasedespesasMDE(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.copy(u"RREO_ANEXO08_SIGAP"_s), u"QUADRO;SEQ"_s))
        takeAmounts(records.add(line), line, run.period.endsTheYear());
    records.add(titles);

    // The annex may lack this line, so the pointer can be null. Both records are looked up after
    // the last add.
    const SigapRecord *result = records.find(transferResult);
    SigapRecord *gain = records.find(transferGain);
    // Gain or loss, the values go to the title of the gain: if the result has 1000 in
    // mdePrevisaoInicial, so has this. Without a result the four elements are set to an empty
    // string. gain is used unchecked because its account is among the titles just added.
    for (const QStringView element : revenueElements)
        gain->set(element, result ? result->value(element) : QString());
    return records;
}
