/*
 * Builds the primary-result records with one record per account, although several stored lines may
 * share an account. The main loop lets the first line of an account fill its record; the accounts
 * in sums then take their revenue amounts again, over all their lines. otherTransfers is kept out
 * of the loop and added once with its sums, and the goal comes last from a table of its own.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rpCodigoEntidade rpBimestre rpMesAnoMovimento rpContaLRF rpDescricaoContaLRF "
                u"rpPrevisaoAtualizada rpReceitaRealateBim rpReceitaRealateBimExecAnterior "
                u"rpDotacaoAtualizada rpDespEmpateBim rpDespEmpateBimExercAnterior rpDespLiqateBim "
                u"rpDespLiqateBimExercAnterior rpValorUnico rpValorUnicoExcAnt rpDespInscRAPNProcessados "
                u"rpDespInscRAPNProcessadosExecAnt"};

constexpr SigapTitle titles[] = {
    {u"0107000000000000", u"DEMONSTRATIVO DO RESULTADO PRIMÁRIO"},
    {u"0107010000000000", u"Receitas Primárias"},
    {u"0107050000000000", u"DESPESAS PRIMÁRIAS"},
    {u"0107150000000000", u"DISCRIMINAÇÃO DA META FISCAL"},
};

// Several lines of the annex share these accounts, which have their sums. The court has the first one always.
constexpr SigapTitle otherTransfers{u"0107010104020000", u"Outras Transferências Correntes"};
constexpr SigapTitle sums[] = {
    {u"0107010205000000", u"     Outras Receitas Tributárias"},
    {u"0107010505000000", u"     Outras Transferências Correntes"},
};

constexpr SigapTitle target{u"0107160000000000",
                            u"META DE RESULTADO PRIMÁRIO FIXADA NO ANEXO DE METAS FISCAIS DA "
                            u"LDO P/ O EXERCÍCIO DE REFERÊNCIA"};

constexpr std::initializer_list<SigapAmount> revenue = {{u"rpPrevisaoAtualizada", u"PREV_ATUAL"},
                                                        {u"rpReceitaRealateBim", u"ACUMULADA"},
                                                        {u"rpReceitaRealateBimExecAnterior", u"ACUM_ANTER"}};

constexpr std::initializer_list<SigapAmount> expense = {
    {u"rpDotacaoAtualizada", u"PREV_ATUAL"},
    {u"rpDespEmpateBim", u"EMPENHO"},
    {u"rpDespEmpateBimExercAnterior", u"EMPENHO_ANTER"},
    {u"rpDespLiqateBim", u"ACUMULADA"},
    {u"rpDespLiqateBimExercAnterior", u"ACUM_ANTER"},
    {u"rpDespInscRAPNProcessados", u"RP_NAO_PROCESSADO"},
    {u"rpDespInscRAPNProcessadosExecAnt", u"RP_NAO_PROCESSADO_ANTER"}};

void takeAmounts(SigapRecord &record, const StoredLine &line, bool endsTheYear)
{
    const int group = line.integer(u"GRUPO");
    // Group 1 also runs into the next test, which ends the call before the expense amounts. Group
    // 2 and those above 6 leave there with nothing taken; 3 to 6 go on.
    if (group == 1)
        record.take(line, revenue);
    if (group < 3 || group > 6)
        return;
    record.take(line, expense);
    if (!endsTheYear)
        return;
    // Set in the year's last period alone; the second call repeats the calculation for the year
    // before from the matching _ANTER columns.
    record.set(u"rpValorUnico", yearsExpense(line, u"EMPENHO", u"ACUMULADA", u"RP_NAO_PROCESSADO"));
    record.set(u"rpValorUnicoExcAnt",
               yearsExpense(line, u"EMPENHO_ANTER", u"ACUM_ANTER", u"RP_NAO_PROCESSADO_ANTER"));
}

} // namespace

SigapRecords RREOresultadoprimario(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    const Table lines = run.copy(u"RREO_ANEXO06_SIGAP"_s);
    for (const StoredLine &line : exportedLines(lines, u"ORDEM"_s)) {
        const QString code = line.code().trimmed();
        // Skips an account that has a record already, titles included. Of three lines with
        // 0107010205000000 the first makes the record and the other two count only in takeSums
        // below.
        if (code != otherTransfers.code && !records.find(code))
            takeAmounts(records.add(code, line.text(u"TITULO")), line, run.period.endsTheYear());
    }
    records.add(otherTransfers).takeSums(linesOf(lines, otherTransfers.code), revenue);
    for (const SigapTitle &sum : sums) {
        // No record means that no line had this account, and none is made. Otherwise the record
        // still bears the title of its first line, which the common text replaces.
        if (SigapRecord *record = records.find(sum.code)) {
            record->set(u"rpDescricaoContaLRF", sum.text.toString());
            record->takeSums(linesOf(lines, sum.code), revenue);
        }
    }

    SigapRecord &goal = records.add(target);
    for (const StoredLine &typed : storedLines(run.source.require(u"RREO_ANEXO06_BIM_DIG"_s))) {
        // The first META line ends the search; without one the goal's record stays without an
        // amount.
        if (typed.text(u"CODRE").trimmed() == "META"_L1) {
            goal.take(typed, {{u"rpValorUnico", u"EMP_BIM_1"}});
            break;
        }
    }
    return records;
}
