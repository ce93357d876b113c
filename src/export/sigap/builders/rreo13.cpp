/*
 * Builds the records of the partnerships annex from two stored tables, each read in the order of
 * SEQ: the first gives four amounts a line, the second the spending of past, current and nine
 * projected years. The fixed headings are added after both loops, from a table of codes.
 */
#include "export/sigap/builders/rreo.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"pppCodigoEntidade pppBimestre pppMesAnoMovimento pppContaLRF pppDescricaoContaLRF "
                u"pppExercicio pppExercAnterior pppRegBimestre pppRegateBimestre pppSaldoTotal "
                u"pppDepExercAnterior pppDepExercCorrente pppEC1 pppEC2 pppEC3 pppEC4 pppEC5 pppEC6 pppEC7 "
                u"pppEC8 pppEC9",
    .keepsOrder = true};

constexpr SigapTitle titles[] = {
    {u"0117000000000000", u"DEMONSTRATIVO DAS PARCERIAS PÚBLICAS-PRIVADAS"},
    {u"0117010000000000", u"ESPECIFICAÇÃO"},
    {u"0117020100000000", u"DESPESAS DE PPP"},
};

} // namespace

SigapRecords RREOparcpublicprivada(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : exportedLines(run.source.require(u"RREO_ANEXO13_ESP"_s), u"SEQ"_s))
        records.add(line.code(), line.text(u"TITULO"))
            .take(line, {{u"pppExercAnterior", u"SALDO_INICIAL"},
                         {u"pppRegBimestre", u"BIMESTRE"},
                         {u"pppRegateBimestre", u"ACUMULADA"},
                         {u"pppSaldoTotal", u"SALDO"}});
    for (const StoredLine &line : exportedLines(run.source.require(u"RREO_ANEXO13_DES"_s), u"SEQ"_s)) {
        SigapRecord &record = records.add(line.code(), line.text(u"TITULO"));
        record.take(line, {{u"pppDepExercAnterior", u"COLUNA00"}, {u"pppDepExercCorrente", u"COLUNA01"}});
        // The years begin two columns in, since COLUNA00 and COLUNA01 are taken above: year 1 puts
        // COLUNA02 into pppEC1 and year 9 puts COLUNA10 into pppEC9. The strings made here live
        // until take returns, so the list must not be kept for later.
        for (int year = 1; year <= 9; ++year)
            record.take(line, {{u"pppEC%1"_s.arg(year), u"COLUNA%1"_s.arg(year + 1, 2, 10, '0'_L1)}});
    }
    records.add(titles);
    return records;
}
