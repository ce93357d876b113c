/*
 * Reduces the simplified statement to the accounts the court wants. Lines are matched to accounts
 * by GRUPO and ORDEM through a fixed table, and the group then decides which elements VALOR01 and
 * VALOR02 fill. The last group gets its amounts just when the period ends the year; in other
 * periods its record is added without them.
 */
#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rgfCodigoEntidade rgfQuadrimestre rgfSemestre rgfMesAnoMovimento rgfContaLRF rgfValorUnico "
                u"rgfValorUnicoPerc rgfValorRAPNPExercicio rgfValorLiquido"};

constexpr SigapTitle titles[] = {
    {u"0207000000000000", u"DEMONSTRATIVO SIMPLIFICADO DO RELATÓRIO DE GESTÃO FISCAL"},
    {u"0207010000000000", u"RECEITA CORRENTE LÍQUIDA"},
    {u"0207020000000000", u"DESPESA COM PESSOAL"},
    {u"0207030000000000", u"DÍVIDA CONSOLIDADA"},
    {u"0207040000000000", u"GARANTIAS DE VALORES"},
    {u"0207050000000000", u"OPERAÇÕES DE CRÉDITO"},
    {u"0207060000000000", u"RESTOS A PAGAR"},
};

// The lines of the statement up to the alert limit, which the court doesn't want.
constexpr struct
{
    // Named like the columns they are compared with. ORDEM runs on through the groups, yet both
    // must match: GRUPO 2 with ORDEM 5 gives 0207030200000000, GRUPO 3 with ORDEM 5 gives nothing.
    int GRUPO;
    int ORDEM;
    QStringView account;
} accounts[] = {
    {0, 1, u"0207010100000000"},  {1, 1, u"0207020100000000"},  {1, 2, u"0207020200000000"},
    {1, 3, u"0207020300000000"},  {2, 4, u"0207030100000000"},  {2, 5, u"0207030200000000"},
    {3, 6, u"0207040100000000"},  {3, 7, u"0207040200000000"},  {4, 8, u"0207050100000000"},
    {4, 9, u"0207050200000000"},  {4, 10, u"0207050300000000"}, {4, 11, u"0207050400000000"},
    {5, 12, u"0207060100000000"},
};
constexpr int alertLimit = 30;
constexpr int netRevenue = 0;
constexpr int carriedOver = 5;

// Returns an empty string for a pair that is not in the table. A new line of the annex with ORDEM
// below 30 therefore needs an entry in accounts.
QString accountOf(const StoredLine &line)
{
    for (const auto &[GRUPO, ORDEM, account] : accounts) {
        if (line.integer(u"GRUPO") == GRUPO && line.integer(u"ORDEM") == ORDEM)
            return account.toString();
    }
    return {};
}

} // namespace

SigapRecords RGFdemonstrativosimplificado(const SigapRun &run)
{
    SigapRecords records(run, layout);
    for (const StoredLine &line : storedLines(run.copy(u"RGF_ANEXO07_SIGAP"_s), u"GRUPO;ORDEM"_s)) {
        if (line.integer(u"ORDEM") >= alertLimit)
            continue;
        SigapRecord &record = records.add(accountOf(line), {});
        const int group = line.integer(u"GRUPO");
        // Group 0 has its value in VALOR02, whereas in groups 1 to 4 that column is the percentage
        // and VALOR01 the value.
        if (group == netRevenue)
            record.take(line, {{u"rgfValorUnico", u"VALOR02"}});
        else if (group != carriedOver)
            record.take(line, {{u"rgfValorUnico", u"VALOR01"}, {u"rgfValorUnicoPerc", u"VALOR02"}});
        else if (run.period.endsTheYear())
            record.take(line, {{u"rgfValorRAPNPExercicio", u"VALOR01"}, {u"rgfValorLiquido", u"VALOR02"}});
    }
    records.add(titles);
    return records;
}
