/*
 * Builds the SIGAP records for the return to the limit, of personnel and of debt, with one record
 * for each stored line. Each builder opens its records with its own layout and then copies columns
 * into elements: years and periods as text through takeTexts, limits, percentages and reductions
 * through take. Columns ending in A tell when the excess arose, those in B and C when the first
 * and second adjustment are due.
 */
#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

// Of the years and periods nothing is known until the trajectory has them.
constexpr SigapLayout personnelLayout{
    .elements = u"rlpCodigoEntidade rlpPeriodo rlpMesAnoMovimento rlpExercicio rlpPeriodoExcedente= "
                u"rlpLimiteMaximo rlpPercDTP rlpPercExcedente rlpExercicio1= rlpQuadrimestreAjuste1= "
                u"rlpRedExcedente rlpPercLimite1 rlpPercDTP1 rlpExercicio2= rlpQuadrimestreAjuste2= "
                u"rlpRedResidual rlpPercLimite2 rlpPercDTP2"};
constexpr SigapLayout debtLayout{
    .elements = u"rldCodigoEntidade rldQuadrimestre rldMesAnoMovimento rldExercicio rldQuadrimestreExced= "
                u"rldLimiteMaximo rldPercDCL rldPercExcedente rldExercicio1= rldQuadrimestreAjuste1= "
                u"rldRedExcedente1 rldPercLimite1 rldPercDCL1 rldExercicio2= rldQuadrimestreAjuste2= "
                u"rldRedExcedente2 rldPercLimite2 rldPercDCL2 rldExercicio3= rldQuadrimestreAjuste3= "
                u"rldRedExcedente3 rlpPercLimite3 rldPercDCL3"};

// Pairs go from element to column, in the same shape that take gets, though the values here are
// copied as texts.
void takeTexts(SigapRecord &record, const StoredLine &way, std::initializer_list<SigapAmount> texts)
{
    for (const auto &[element, column] : texts)
        record.set(element, way.text(column));
}

} // namespace

SigapRecords RGFRetornoAoLimitePessoal(const SigapRun &run)
{
    SigapRecords records(run, personnelLayout);
    for (const StoredLine &way : storedLines(run.copy(u"RGF_ANEXO01_RETLIM_SIGAP"_s))) {
        SigapRecord &record = records.add();
        takeTexts(record, way,
                  {{u"rlpExercicio", u"ExercicioA"},
                   {u"rlpPeriodoExcedente", u"QuadA"},
                   {u"rlpExercicio1", u"ExercicioB"},
                   {u"rlpQuadrimestreAjuste1", u"QuadB"},
                   {u"rlpExercicio2", u"ExercicioC"},
                   {u"rlpQuadrimestreAjuste2", u"QuadC"}});
        // Quad1 columns belong to the adjustment in ExercicioB and Quad2 columns to the one in
        // ExercicioC. The reductions have no number in their element names here: Quad1Redutor
        // fills rlpRedExcedente and Quad2Redutor fills rlpRedResidual.
        record.take(way, {{u"rlpLimiteMaximo", u"OcorrQuadLim"},
                          {u"rlpPercDTP", u"OcorrPercDTP"},
                          {u"rlpPercExcedente", u"OcorrQuadExcedente"},
                          {u"rlpRedExcedente", u"Quad1Redutor"},
                          {u"rlpPercLimite1", u"Quad1Lim"},
                          {u"rlpPercDTP1", u"Quad1PercDTP"},
                          {u"rlpRedResidual", u"Quad2Redutor"},
                          {u"rlpPercLimite2", u"Quad2Lim"},
                          {u"rlpPercDTP2", u"Quad2PercDTP"}});
    }
    return records;
}

SigapRecords RGFretornoaolimitedivida(const SigapRun &run)
{
    SigapRecords records(run, debtLayout);
    // Kept in a variable because the loop asks the table itself for a column further down.
    const Table ways = run.source.require(u"RGF_ANEXO02_RETLIM_SIGAP"_s);
    for (const StoredLine &way : exportedLines(ways)) {
        SigapRecord &record = records.add();
        record.set(u"rldQuadrimestre", QString::number(run.number())); // of a semester, too
        takeTexts(record, way,
                  {{u"rldExercicio", u"ExercicioA"},
                   {u"rldQuadrimestreExced", u"QuadA"},
                   {u"rldExercicio1", u"ExercicioB"},
                   {u"rldQuadrimestreAjuste1", u"QuadB"}});
        // The debt table has the same column names as the personnel one, so OcorrPercDTP holds the
        // percentage of the debt here.
        record.take(way, {{u"rldLimiteMaximo", u"OcorrQuadLim"},
                          {u"rldPercDCL", u"OcorrPercDTP"},
                          {u"rldPercExcedente", u"OcorrQuadExcedente"},
                          {u"rldRedExcedente1", u"Quad1Redutor"},
                          {u"rldPercLimite1", u"Quad1Lim"},
                          {u"rldPercDCL1", u"Quad1PercDTP"}});
        // A table without the second adjustment still gives its records, with the first alone. The
        // question is put to the table and not to the line, so the answer is the same for each
        // line.
        if (!ways.has(u"ExercicioC"))
            continue;
        takeTexts(record, way, {{u"rldExercicio2", u"ExercicioC"}, {u"rldQuadrimestreAjuste2", u"QuadC"}});
        record.take(way, {{u"rldRedExcedente2", u"Quad2Redutor"},
                          {u"rldPercLimite2", u"Quad2Lim"},
                          {u"rldPercDCL2", u"Quad2PercDTP"}});
    }
    return records;
}
