/*
 * Builds the records on the sale of assets and the use of its proceeds, reading the same stored
 * lines twice. The first pass makes records of the groups below balanceGroup; the second looks for
 * the balance line and puts its amounts into a record with a fixed account and title.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"aarCodigoEntidade aarBimestre aarMesAnoMovimento aarContaLRF aarDescricaoContaLRF "
                u"aarPrevisaoAtual aarReceitaRealizada aarSaldoaRealizar aarDotacaoAtual aarDespEmpenhada "
                u"aarDespLiquidada aarDespPaga aarDespInscRAPNProcessados aarPagRAP aarSaldoaExecutar "
                u"aarSFAExercAnterior aarSFAExercicio aarSFAAtual"};

constexpr SigapTitle titles[] = {
    {u"0114000000000000", u"DEMONSTRATIVO DA RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"},
    {u"0114020000000000", u"DESPESAS"},
    {u"0114030000000000", u"SALDO FINANCEIRO A APLICAR"},
};

constexpr SigapTitle balance{u"0114030100000000", u"VALOR (III)"};

constexpr QStringView revenueHeading = u"0114010000000000"; // a heading to the court, a sum to the annex
constexpr int balanceGroup = 5;

void takeAmounts(SigapRecord &record, const StoredLine &line)
{
    switch (line.integer(u"GRUPO")) {
    case 1:
    case 2:
        record.take(line, {{u"aarPrevisaoAtual", u"PREV_ATUAL"},
                           {u"aarReceitaRealizada", u"ACUMULADA"},
                           {u"aarSaldoaRealizar", u"SALDO"}});
        break;
    // PREV_ATUAL, ACUMULADA and SALDO are read again but land in expense elements, so revenue and
    // expense lines must not share a branch.
    case 3:
    case 4:
        record.take(line, {{u"aarDotacaoAtual", u"PREV_ATUAL"},
                           {u"aarDespEmpenhada", u"EMPENHADAS"},
                           {u"aarDespLiquidada", u"ACUMULADA"},
                           {u"aarDespPaga", u"PAGAS"},
                           {u"aarDespInscRAPNProcessados", u"RP_NAO_PROCESSADOS"},
                           {u"aarPagRAP", u"RP_PAGOS"},
                           {u"aarSaldoaExecutar", u"SALDO"}});
        break;
    default:
        break;
    }
}

} // namespace

SigapRecords RREOalienacaoativoaplicrecursos(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    const Table lines = run.copy(u"RREO_ANEXO11_SIGAP"_s);
    for (const StoredLine &line : exportedLines(lines, u"ORDEM"_s)) {
        // The balance gets its own record below; groups above 5 are not sent at all.
        if (line.integer(u"GRUPO") >= balanceGroup)
            continue;
        SigapRecord &record = records.add(line);
        // The heading keeps its record, but the sum that the annex has on that line is held back.
        if (line.code().trimmed() != revenueHeading)
            takeAmounts(record, line);
    }

    SigapRecord &toApply = records.add(balance);
    // The first line of group 5 in the order of ORDEM wins. If there is none, the balance record
    // stays without amounts, as it was added beforehand.
    for (const StoredLine &line : storedLines(lines, u"ORDEM"_s)) {
        if (line.integer(u"GRUPO") == balanceGroup) {
            toApply.take(line, {{u"aarSFAExercAnterior", u"PREV_ATUAL"},
                                {u"aarSFAExercicio", u"ACUMULADA"},
                                {u"aarSFAAtual", u"SALDO"}});
            break;
        }
    }
    return records;
}
