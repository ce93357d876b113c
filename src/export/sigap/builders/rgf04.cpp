#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"opcCodigoEntidade opcQuadrimestre opcSemestre opcMesAnoMovimento opcContaLRF "
                u"opcDescricaoContaLRF opcValorRealQuadrimestre opcValorRealateQuadrimestre "
                u"opcValorRealSemestre opcValorRealateSemestre opcValorUnico opcValorUnicoPerc "
                u"opcTipoOperacao=05"};

constexpr SigapTitle titles[] = {
    {u"0204000000000000", u"DEMONSTRATIVO DAS OPERAÇÕES DE CRÉDITO"},
    {u"0204030000000000", u"APURAÇÃO DO CUMPRIMENTO DOS LIMITES"},
};

// The annex has a line for it, yet no account.
constexpr SigapTitle unlimited{u"0204020400000000", u"Outras Operações de Crédito Não Sujeitas ao Limite"};
constexpr int unlimitedLine = 29;

constexpr int firstLimit = 30;
constexpr int withoutShare[] = {30, 40, 100};

void takeOperations(SigapRecord &record, const StoredLine &line, const SigapRun &run)
{
    // The same two columns go to different elements depending on the kind of period. For a period
    // of another kind neither branch runs and the record stays without amounts.
    if (run.period.kind == RunPeriod::Kind::Quadrimester)
        record.take(line, {{u"opcValorRealQuadrimestre", u"PERIODO"},
                           {u"opcValorRealateQuadrimestre", u"ACUMULADO"}});
    if (run.period.kind == RunPeriod::Kind::Semester)
        record.take(line,
                    {{u"opcValorRealSemestre", u"PERIODO"}, {u"opcValorRealateSemestre", u"ACUMULADO"}});
}

} // namespace

SigapRecords RGFoperacoesdecredito(const SigapRun &run)
{
    SigapRecords records(run, layout);
    const Table lines = run.copy(u"RGF_ANEXO04_SIGAP"_s);
    for (const StoredLine &line : exportedLines(lines, u"ORDEM"_s)) {
        SigapRecord &record = records.add(line);
        const int number = line.integer(u"ORDEM");
        if (number < firstLimit) {
            takeOperations(record, line, run);
            continue;
        }
        record.take(line, {{u"opcValorUnico", u"PERIODO"}});
        if (std::ranges::find(withoutShare, number) == std::end(withoutShare))
            record.take(line, {{u"opcValorUnicoPerc", u"ACUMULADO"}});
    }
    records.add(titles);

    SigapRecord &others = records.add(unlimited);
    for (const StoredLine &line : storedLines(lines)) {
        if (line.integer(u"ORDEM") == unlimitedLine)
            takeOperations(others, line, run);
    }
    return records;
}
