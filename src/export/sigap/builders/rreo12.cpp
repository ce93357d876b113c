/*
 * Builds the records on health revenue and expense. One pass over the stored lines, by GRUPO and
 * ORDEM, fills a record for each line with an account of its own, gathers what the applied share
 * needs and sets aside the subfunctions that must be summed. After the pass comes the check for
 * the tax revenue, then the shared subfunction record, and last the titles and the lines wanted
 * even when the annex lacks them.
 */
#include "export/sigap/builders/rreo.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"assCodigoEntidade assBimestre assMesAnoMovimento assContaLRF assDescricaoContaLRF "
                u"assPrevisaoInicial assPrevisaoAtualizada assReceitaRealateBim assPercReceitaRealateBim "
                u"assDotacaoInicial assDotacaoAtualizada assDespEmpateBim assVlrPercDespEmp assDespLiqateBim "
                u"assVlrPercDespLiquid assDespInscRAPNProcessados assRAPInscritos assRAPCancelados "
                u"assRAPPagos assRAPaPagar assParcelaConsideradaNoLimite assSaldoInicial "
                u"assDespesasCusteadas assSaldoFinal assValorUnico assValorUnicoPerc"};

constexpr SigapTitle titles[] = {
    {u"0116000000000000", u"DEMONSTRATIVO DA RECEITA DE IMPOSTOS LÍQUIDA E DAS DESPESAS PRÓPRIAS COM AÇÕES E "
                          u"SERVIÇOS PÚBLICOS DE SAÚDE"},
    {u"0116010000000000", u"RECEITAS PARA APURAÇÃO DA APLICAÇÃO EM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE"},
    {u"0116010400000000", u"RECEITAS ADICIONAIS PARA FINANCIAMENTO DA SAÚDE"},
    {u"0116020000000000", u"DESPESAS COM SAÚDE (Por Grupo de Natureza da Despesa)"},
    {u"0116030000000000", u"DESPESAS COM SAÚDE NÃO COMPUTADAS PARA FINS DE APURAÇÃO DO PERCENTUAL MÍNIMO"},
    {u"0116070000000000", u"EXECUÇÃO DE RESTOS A PAGAR INSCRITOS COM DISPONIBILIDADES DE CAIXA"},
    {u"0116080000000000",
     u"CONTROLE DAS DESPESAS CUSTEADAS COM DISPONIBILIDADE DE CAIXA VINCULADA AOS RESTOS A PAGAR CANCELADOS "
     u"OU PRESCRITOS CONSIDERADOS PARA FINS DE CUMPRIMENTO DO LIMITE"},
    {u"0116090000000000", u"CONTROLE DAS DESPESAS CUSTEADAS COM RECURSOS VINCULADOS À PARCELA DO PERCENTUAL "
                          u"MÍNIMO NÃO APLICADA EM AÇÕES E SERVIÇOS DE SAÚDE EM EXERCÍCIOS ANTERIORES"},
    {u"0116100000000000", u"DESPESAS COM SAÚDE"},
};

// The annex has this line only from 2014 on.
constexpr SigapTitle uncountedActions{u"0116030400000000", u"OUTRAS AÇÕES E SERVIÇOS NÃO COMPUTADOS"};

// Of every year before, whether the annex has something to say of it or not.
constexpr SigapTitle controlLines[] = {
    {u"0116070100000000", u"Inscritos em -Exercício de Referência-"},
    {u"0116070200000000", u"Inscritos em -Exercício de Referência-1"},
    {u"0116070300000000", u"Inscritos em -Exercício de Referência-2"},
    {u"0116070400000000", u"Inscritos em -Exercício de Referência-3"},
    {u"0116070500000000", u"Inscritos em -Exercício de Referência-4"},
    {u"0116070600000000", u"Inscritos em -Exercícios Anteriores ao de Referência - 4 (Somatório)"},
    {u"0116080100000000", u"Inscritos em -Exercício de Referência-"},
    {u"0116080200000000", u"Inscritos em -Exercício de Referência-1"},
    {u"0116080300000000", u"Inscritos em -Exercício de Referência-2"},
    {u"0116080400000000", u"Inscritos em -Exercício de Referência-3"},
    {u"0116080500000000", u"Inscritos em -Exercício de Referência-4"},
    {u"0116080600000000", u"Inscritos em -Exercícios Anteriores ao de Referência - 4 (Somatório)"},
    {u"0116090100000000", u"Diferença de limite não cumprido em -Exercicio de Referência-"},
    {u"0116090200000000", u"Diferença de limite não cumprido em -Exercicio de Referência-1"},
    {u"0116090300000000", u"Diferença de limite não cumprido em -Exercicio de Referência-2"},
    {u"0116090400000000", u"Diferença de limite não cumprido em -Exercicio de Referência-3"},
    {u"0116090500000000", u"Diferença de limite não cumprido em -Exercicio de Referência-4"},
    {u"0116090600000000", u"Diferença de limite não cumprido em -Exercicio de Referência-4"},
};

constexpr SigapTitle otherSubfunctions{u"0116100700000000", u"Outras Subfunções"};
constexpr QStringView withoutAccount = u"0000000000000000";
// Its absence after the pass is taken as the sign of an annex that has to be calculated again.
constexpr QStringView taxRevenue = u"0116010100000000";

// Leaves out the percentages, since this list also serves takeSums, and the shares of the summed
// lines are worked out anew.
constexpr std::initializer_list<SigapAmount> expenseAmounts = {
    {u"assDotacaoInicial", u"PREV_INICIAL"},
    {u"assDotacaoAtualizada", u"PREV_ATUAL"},
    {u"assDespEmpateBim", u"PERIODO"},
    {u"assDespLiqateBim", u"ACUMULADA"},
    {u"assDespInscRAPNProcessados", u"NPROCESSADO"}};

// Ties the three columns of this annex to the general calculation, so that single lines, the
// applied share and the summed subfunctions use the same ones.
long double yearsExpense(const StoredLine &line)
{
    return yearsExpense(line, u"PERIODO", u"ACUMULADA", u"NPROCESSADO");
}

void takeExpense(SigapRecord &record, const StoredLine &line, bool endsTheYear)
{
    // The percentages are taken separately because they hold for a single line only.
    record.take(line, expenseAmounts);
    record.take(line, {{u"assVlrPercDespEmp", u"PERC_EMP"}, {u"assVlrPercDespLiquid", u"PERC"}});
    if (endsTheYear)
        record.set(u"assValorUnico", yearsExpense(line));
}

// What the share of the revenue that went to health is made of.
struct AppliedShare
{
    // Comes from group 2, as expense does from group 20. Both stay 0 until such a line has been
    // read, and a later line of the group replaces an earlier one.
    double revenue = 0;
    double expense = 0;
};

void takeAmounts(SigapRecord &record, const StoredLine &line, AppliedShare &applied, bool endsTheYear)
{
    const int group = line.integer(u"GRUPO");
    // The order of the tests matters: 80 and above are expense and must be caught before the last
    // test, which is meant for 60 to 79. Groups 21 to 29, 31 to 39 and 41 to 49 take nothing.
    if (group <= 4) {
        record.take(line, {{u"assPrevisaoInicial", u"PREV_INICIAL"},
                           {u"assPrevisaoAtualizada", u"PREV_ATUAL"},
                           {u"assReceitaRealateBim", u"ACUMULADA"},
                           {u"assPercReceitaRealateBim", u"PERC"}});
        if (group == 2)
            applied.revenue = line.amount(u"ACUMULADA");
    } else if (group <= 20 || group >= 80) {
        takeExpense(record, line, endsTheYear);
        // Kept in every period, unlike assValorUnico, which waits for the last.
        if (group == 20)
            applied.expense = static_cast<double>(yearsExpense(line));
    } else if (group == 30) {
        // Worked out from the two amounts kept before, not read from this line: 1800 of expense on
        // 12000 of revenue gives 15.
        record.set(u"assValorUnicoPerc", ArredondaQuociente(applied.expense, applied.revenue, 100));
    } else if (group == 40) {
        record.take(line, {{u"assValorUnico", u"ACUMULADA"}});
    } else if (group >= 50 && group < 60) { // carried-over commitments
        record.take(line, {{u"assRAPInscritos", u"PREV_INICIAL"},
                           {u"assRAPCancelados", u"PREV_ATUAL"},
                           {u"assRAPPagos", u"PERIODO"},
                           {u"assRAPaPagar", u"ACUMULADA"},
                           {u"assParcelaConsideradaNoLimite", u"NPROCESSADO"}});
    } else if (group >= 60) { // what they and earlier years still oblige to
        record.take(line, {{u"assSaldoInicial", u"PREV_INICIAL"},
                           {u"assDespesasCusteadas", u"PREV_ATUAL"},
                           {u"assSaldoFinal", u"ACUMULADA"}});
    }
}

// The shares of all subfunctions together are 100 % at the most.
long double shareOfRest(long double amount, long double total, long double othersShares)
{
    // Each share is rounded by itself, so together they could pass 100. A share of 30 beside
    // others of 70.01 is cut to 29.99, and others of 100.02 leave 0, never less.
    const double share = ArredondaQuociente(static_cast<double>(amount), static_cast<double>(total), 100);
    return std::min<long double>(share, std::max<long double>(0, 100 - othersShares));
}

struct Subfunctions
{
    // Lines of group 80. Their stored percentages set how much is left for the shared record.
    std::vector<StoredLine> own;    // those with an account of their own
    std::vector<StoredLine> others; // those that share one
    // Lines of group 81, whose sums are the divisors of the shares.
    std::vector<StoredLine> total;
};

void addOtherSubfunctions(SigapRecords &records, const Subfunctions &subfunctions, bool endsTheYear)
{
    const auto &[own, others, total] = subfunctions;
    SigapRecord &record = records.add(otherSubfunctions);
    record.takeSums(others, expenseAmounts);

    // In the last period the accumulated amount gives way to the year's expense, added up line by
    // line. That sum is sent as assValorUnico and is also what the settled share is worked out
    // from.
    long double spent = sumOf(others, u"ACUMULADA");
    if (endsTheYear) {
        spent = 0;
        for (const StoredLine &line : others)
            spent += yearsExpense(line);
        record.set(u"assValorUnico", spent);
    }
    record.set(u"assVlrPercDespEmp",
               shareOfRest(sumOf(others, u"PERIODO"), sumOf(total, u"PERIODO"), sumOf(own, u"PERC_EMP")));
    record.set(u"assVlrPercDespLiquid", shareOfRest(spent, sumOf(total, u"ACUMULADA"), sumOf(own, u"PERC")));
}

} // namespace

SigapRecords RREOreceitasedespesasSaude(const SigapRun &run)
{
    SigapRecords records(run, layout);
    Subfunctions subfunctions;
    AppliedShare applied;
    // Ordering by GRUPO puts groups 2 and 20 before 30, where the share is worked out from them.
    for (const StoredLine &line : storedLines(run.copy(u"RREO_ANEXO12_SIGAP"_s), u"GRUPO;ORDEM"_s)) {
        const int group = line.integer(u"GRUPO");
        // Comes before the account test, because the continue there would otherwise lose a total
        // without an account.
        if (group == 81)
            subfunctions.total.push_back(line);
        // These lines go into one account together, so they get no record each;
        // addOtherSubfunctions makes a single one of them.
        if (line.code() == withoutAccount || line.code() == otherSubfunctions.code) {
            subfunctions.others.push_back(line);
            continue;
        }
        if (group == 80)
            subfunctions.own.push_back(line);
        takeAmounts(records.add(line), line, applied, run.period.endsTheYear());
    }
    if (!records.find(taxRevenue))
        throw Error(u"O Anexo 12 não tem a receita de impostos.\rCalcule o RREO - Anexo 12 novamente."_s);

    // Needs all three lists complete, hence after the loop: the shares depend on every line in own
    // and on the total.
    addOtherSubfunctions(records, subfunctions, run.period.endsTheYear());
    // A pointer and a count of one pass the single title as a list.
    records.addMissing({&uncountedActions, 1});
    records.add(titles);
    records.addMissing(controlLines);
    return records;
}
