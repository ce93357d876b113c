/*
 * Builds two files from one stored annex, RGF_ANEXO01_SIGAP: one with totals, the other with
 * twelve monthly columns besides. Both builders walk the exported lines and add a record under the
 * line's account, its description stripped of accents. A number stored on the line then decides
 * which elements are filled: expense lines get expense amounts, and the lines behind them a single
 * value, mostly with a percentage. The fixed titles are added last.
 */
#include "export/sigap/builders/rgf.h"
#include "frame/routines/text_routines.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"dcpCodigoEntidade dcpQuadrimestre dcpSemestre dcpMesAnoMovimento dcpContaLRF "
                u"dcpDescricaoContaLRF dcpDespLiquidadas dcpDespInscRAPNProcessadas dcpValorUnico "
                u"dcpValorUnicoPerc"};

constexpr SigapLayout monthlyLayout{
    .elements =
        u"dcpCodigoEntidade dcpQuadrimestre dcpSemestre dcpMesAnoMovimento dcpContaLRF dcpDescricaoContaLRF "
        u"dcpDespLiqMR11 dcpDespLiqMR10 dcpDespLiqMR9 dcpDespLiqMR8 dcpDespLiqMR7 dcpDespLiqMR6 "
        u"dcpDespLiqMR5 "
        u"dcpDespLiqMR4 dcpDespLiqMR3 dcpDespLiqMR2 dcpDespLiqMR1 dcpDespLiqMR dcpDespLiquidadas "
        u"dcpDespInscRAPNProcessadas dcpValorUnico dcpValorUnicoPerc"};

constexpr SigapTitle titles[] = {
    {u"0201000000000000", u"DEMONSTRATIVO DA DESPESA COM PESSOAL"},
    {u"0201010000000000", u"DESPESA COM PESSOAL"},
    {u"0201030000000000", u"APURAÇÃO DO CUMPRIMENTO DO LIMITE LEGAL"},
};

constexpr int lastExpense = 30; // the lines behind it compare with the limits
constexpr int netRevenue = 50;

} // namespace

SigapRecords RGFdespesacompessoal(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.copy(u"RGF_ANEXO01_SIGAP"_s), u"SEQ"_s)) {
        SigapRecord &record = records.add(line.code(), RetiraAcentos(line.text(u"NOCAT")));
        const int number = line.integer(u"SEQ");
        if (number <= lastExpense) {
            record.take(line, {{u"dcpDespLiquidadas", u"TOTAL"}, {u"dcpDespInscRAPNProcessadas", u"RESTOS"}});
            continue;
        }
        record.take(line, {{u"dcpValorUnico", u"TOTAL"}});
        if (number != netRevenue)
            record.take(line, {{u"dcpValorUnicoPerc", u"PREV_ATUAL"}});
    }
    records.add(titles);
    return records;
}

SigapRecords RGFdespesacompessoaldetalhada(const SigapRun &run)
{
    constexpr int firstLimit = 20;
    constexpr int incomeTax = 11; // nothing of it is carried over
    SigapRecords records(run, monthlyLayout);
    for (const StoredLine &line : exportedLines(run.copy(u"RGF_ANEXO01_SIGAP"_s), u"SIGAPLRF_RO"_s)) {
        SigapRecord &record = records.add(line.code(), RetiraAcentos(line.text(u"DESCRICAO")));
        const int kind = line.integer(u"TIPO");
        // Here TIPO splits the lines, not SEQ as in RGFdespesacompessoal, so the two thresholds
        // (20 and 30) are not interchangeable.
        if (kind >= firstLimit) {
            record.take(line, {{u"dcpValorUnico", u"TOTAL"}, {u"dcpValorUnicoPerc", u"PERC"}});
            continue;
        }
        // Element and column count in opposite directions: 0 pairs dcpDespLiqMR with VALOR13, 1
        // pairs dcpDespLiqMR1 with VALOR12, and 11 pairs dcpDespLiqMR11 with VALOR02. VALOR01 is
        // not sent.
        for (int before = 0; before < 12; ++before) {
            const QString element = u"dcpDespLiqMR"_s + (before == 0 ? QString() : QString::number(before));
            record.take(line, {{element, u"VALOR%1"_s.arg(13 - before, 2, 10, '0'_L1)}});
        }
        record.take(line, {{u"dcpDespLiquidadas", u"TOTAL"}});
        if (kind != incomeTax)
            record.take(line, {{u"dcpDespInscRAPNProcessadas", u"VALORRP"}});
    }
    records.add(titles);
    return records;
}
