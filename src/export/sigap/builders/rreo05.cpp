/*
 * Turns the stored nominal-result annex into records. RREOresultadoNominal adds the fixed titles,
 * then a record for each stored line in the order of GRUPO and SEQ, and takeAmounts fills that
 * record from the columns its group calls for. The fixed goal comes last, under an account of its
 * own and from a second table.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rnCodigoEntidade rnBimestre rnMesAnoMovimento rnContaLRF rnDescricaoContaLRF "
                u"rnSaldoExercAnterior rnSaldoBimAnterior rnSaldoBimAtual rnValorBimestre rnValorAteBimestre "
                u"rnValorUnico"};

constexpr SigapTitle titles[] = {
    {u"0106000000000000", u"DEMONSTRATIVO DO RESULTADO NOMINAL"},
    {u"0106010000000000", u"DÍVIDA FISCAL LÍQUIDA"},
    {u"0106020000000000", u"RESULTADO NOMINAL"},
    {u"0106030000000000", u"DISCRIMINAÇÃO DA META FISCAL"},
    {u"0106040000000000", u"REGIME PREVIDENCIÁRIO"},
    {u"0106050000000000", u"DÍVIDA FISCAL LÍQUIDA PREVIDENCIÁRIA"},
};

// "(-) Restos a Pagar Processados", of the town and of its pension system.
constexpr QStringView deductions[] = {u"0106010203000000", u"0106050204000000"};

void takeAmounts(SigapRecord &record, const StoredLine &line)
{
    const bool isDeduction = std::ranges::find(deductions, line.code()) != std::end(deductions);
    switch (line.integer(u"GRUPO")) {
    case 1:
    case 3: // balances
        record.take(line,
                    {{u"rnSaldoExercAnterior", u"EXER_ANT"},
                     {u"rnSaldoBimAnterior", u"BIM_ANT"},
                     {u"rnSaldoBimAtual", u"BIM_ATUAL"}},
                    isDeduction);
        break;
    // The same stored columns mean something else here: BIM_ANT gives the value of the bimester
    // and BIM_ATUAL the value up to it, while in groups 1 and 3 both are balances. EXER_ANT is not
    // read.
    case 2: // the result
        record.take(line, {{u"rnValorBimestre", u"BIM_ANT"}, {u"rnValorAteBimestre", u"BIM_ATUAL"}},
                    isDeduction);
        break;
    default:
        break;
    }
}

} // namespace

SigapRecords RREOresultadoNominal(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    // Lines without an account are sent as well.
    for (const StoredLine &line : storedLines(run.copy(u"RREO_ANEXO05_SIGAP"_s), u"GRUPO;SEQ"_s))
        takeAmounts(records.add(line), line);

    SigapRecord &target =
        records.add(u"0106030100000000"_s, u"META DE RESULTADO NOMINAL FIXADA NO ANEXO DE "
                                           "METAS FISCAIS DA LDO P/ O EXERCÍCIO DE REFERÊNCIA"_s);
    const Table &targets = run.source.require(u"RREO_ANEXO05_METAFISCAL"_s);
    // Just the first row counts. With an empty table the goal still has its record, but no amount
    // is taken into it.
    if (const auto first = targets.firstRow())
        target.take({targets, *first}, {{u"rnValorUnico", u"VALOR"}});
    return records;
}
