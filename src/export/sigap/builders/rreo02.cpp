/*
 * Sends the expense by function and subfunction, one record for each exported line of the annex,
 * after two fixed titles. Amounts and percentages are copied from the stored columns; the one
 * value worked out here is bfuValorUnico, at the end of the year. The list of functions then fills
 * the gaps, so that a function without a line in the annex is still sent.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"bfuCodigoEntidade bfuBimestre bfuMesAnoMovimento bfuContaLRF bfuDescricaoContaLRF "
                u"bfuDotacaoInicial bfuDotacaoAtualizada bfuDespEmpnoBim bfuDespEmpateBim "
                u"bfuPercDespEmpateBim bfuSaldoDODespEmpenhada bfuDespLiqnoBim bfuDespLiqateBim "
                u"bfuPercDespLiqateBim bfuSaldoDODespLiquidada bfuRAPNaoProcessados bfuValorUnico"};

constexpr SigapTitle titles[] = {
    {u"0102000000000000", u"DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS POR FUNÇÃO/SUBFUNÇÃO"},
    {u"0102010000000000", u"FUNÇÃO/SUBFUNÇÃO"},
};

// The court expects all of them; its manual spells them so.
constexpr SigapTitle functions[] = {
    {u"0102010101000000", u"Legislativa"},
    {u"0102010102000000", u"Judiciária"},
    {u"0102010103000000", u"Essencial a Justiça"},
    {u"0102010104000000", u"Administração"},
    {u"0102010105000000", u"Aefesa Aacional"},
    {u"0102010106000000", u"Segurança Pública"},
    {u"0102010107000000", u"Relações Exteriores"},
    {u"0102010108000000", u"Assistência Social"},
    {u"0102010109000000", u"Previdência Social"},
    {u"0102010110000000", u"Saúde"},
    {u"0102010111000000", u"Trabalho"},
    {u"0102010112000000", u"Educação"},
    {u"0102010113000000", u"Cultura"},
    {u"0102010114000000", u"Direitos da Cidadania"},
    {u"0102010115000000", u"Urbanismo"},
    {u"0102010116000000", u"Habitação"},
    {u"0102010117000000", u"Saneamento"},
    {u"0102010118000000", u"Gestão Ambiental"},
    {u"0102010119000000", u"Ciência e Tecnologia"},
    {u"0102010120000000", u"Agricultura"},
    {u"0102010121000000", u"Organização Agrária"},
    {u"0102010122000000", u"Indústria"},
    {u"0102010123000000", u"Comércio e Serviços"},
    {u"0102010124000000", u"Comunicações"},
    {u"0102010125000000", u"Energia"},
    {u"0102010126000000", u"Transporte"},
    {u"0102010127000000", u"Desporto Lazer"},
    {u"0102010128000000", u"Encargos Especiais"},
    {u"0102010129000000", u"Reserva de Contingência"},
    {u"0102010130000000", u"Reserva do RPPS"},
};

} // namespace

SigapRecords RREObalancofuncao(const SigapRun &run)
{
    SigapRecords records(run, layout);
    records.add(titles);
    // The description comes from NFUNCAO, so a function found in the annex goes out under the
    // annex's name, and one that is filled in later under the spelling of the list above.
    for (const StoredLine &line : exportedLines(run.copy(u"RREO_ANEXO02_SIGAP"_s), u"ORDEM"_s)) {
        SigapRecord &record = records.add(line.code(), line.text(u"NFUNCAO"));
        // The two shares, DEMP_TPERC and DLIQ_TPERC, are taken like the amounts, without the
        // sigapShare step that the budget balance uses for its percentages.
        record.take(line, {{u"bfuDotacaoInicial", u"DOT_INICIAL"},
                           {u"bfuDotacaoAtualizada", u"DOT_ATUAL"},
                           {u"bfuDespEmpnoBim", u"DEMP_PER"},
                           {u"bfuDespEmpateBim", u"DEMP_ACUM"},
                           {u"bfuPercDespEmpateBim", u"DEMP_TPERC"},
                           {u"bfuSaldoDODespEmpenhada", u"SALDOEMP"},
                           {u"bfuDespLiqnoBim", u"DLIQ_PER"},
                           {u"bfuDespLiqateBim", u"DLIQ_ACUM"},
                           {u"bfuPercDespLiqateBim", u"DLIQ_TPERC"},
                           {u"bfuSaldoDODespLiquidada", u"SALDO"},
                           {u"bfuRAPNaoProcessados", u"RP_NAO_PROCESSADO"}});
        // Before the year's last period bfuValorUnico is not set at all. The budget balance
        // differs here: it sets its booValorUnico in any period.
        if (run.period.endsTheYear())
            record.set(u"bfuValorUnico",
                       yearsExpense(line, u"DEMP_ACUM", u"DLIQ_ACUM", u"RP_NAO_PROCESSADO"));
    }
    // Has to follow the loop, because what is missing is known just when the annex's lines are in.
    // Called earlier, it would find none of them and add all thirty functions beside the annex's
    // own.
    records.addMissing(functions);
    return records;
}
