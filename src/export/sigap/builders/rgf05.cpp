/*
 * Lists the cash available for each fund source, then the totals by class of resources, then the
 * pension system's part. addFundSources writes the single sources and addTotals sums the stored
 * lines again for each total, both with the same list of amounts. The pension headings and totals
 * depend on the table having a row of TIPO B; without one, the pension record itself gets a fixed
 * fund source instead.
 */
#include "export/sigap/builders/rgf.h"

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"ddcCodigoEntidade ddcPeriodo ddcMesAnoMovimento ddcContaLRF ddcDescricaoContaLRF "
                u"ddcGrupoRecursos= ddcEspecificacaoRecursos= ddcDetalhamentoRecursos= ddcValorBruto "
                u"ddcValorRAPAnteriores ddcValorRAPExercicio ddcValorRAPNPAnteriores ddcDemaisObrigFinanc "
                u"ddcValorLiquido ddcValorRAPNPExercicio ddcEmpCancelados"};

// Shared by the single sources and the totals, so a column added here reaches both.
constexpr std::initializer_list<SigapAmount> amounts = {{u"ddcValorBruto", u"CAIXA"},
                                                        {u"ddcValorRAPAnteriores", u"SALDO_ANT_FINAL_PR"},
                                                        {u"ddcValorRAPExercicio", u"INSC_PR"},
                                                        {u"ddcValorRAPNPAnteriores", u"SALDO_ANT_FINAL_NP"},
                                                        {u"ddcDemaisObrigFinanc", u"DEPOSITOS"},
                                                        {u"ddcValorLiquido", u"DISPONIBILIDADE"},
                                                        {u"ddcValorRAPNPExercicio", u"INSC_NP"}};

constexpr SigapTitle headings[] = {
    {u"0205000000000000", u"DEMONSTRATIVO DA DISPONIBILIDADE DE CAIXA E RESTOS A PAGAR"},
    {u"0205010000000000", u"DESTINAÇÃO DE RECURSOS"},
    {u"0205010100000000", u"RECURSOS VINCULADOS"},
    {u"0205010300000000", u"RECURSOS NÃO VINCULADOS"},
};

constexpr SigapTitle pensionHeadings[] = {
    {u"0205030100000000", u"RECURSOS VINCULADOS"},
    {u"0205030300000000", u"RECURSOS NÃO VINCULADOS"},
};

constexpr SigapTitle pensionSystem{u"0205030000000000", u"REGIME PRÓPRIO DE PREVIDÊNCIA DOS SERVIDORES"};

// A total and the classes of resources (`VINCULADO`) in it.
struct Total
{
    SigapTitle title;
    // One character for each class: "AB" counts the lines of class A and those of class B.
    QStringView classes;
};

constexpr Total totals[] = {
    {{u"0205010200000000", u"TOTAL DOS RECURSOS VINCULADOS(I)"}, u"A"},
    {{u"0205010400000000", u"TOTAL DOS RECURSOS NÃO VINCULADOS (II)"}, u"B"},
    {{u"0205020000000000", u"TOTAL (III) = (I + II)"}, u"AB"},
};

constexpr Total pensionTotals[] = {
    {{u"0205030200000000", u"TOTAL DOS RECURSOS VINCULADOS(I)"}, u"C"},
    {{u"0205030400000000", u"TOTAL DOS RECURSOS NÃO VINCULADOS (II)"}, u"D"},
    {{u"0205040000000000", u"TOTAL (III) = (I + II)"}, u"CD"},
};

void setFundSource(SigapRecord &record, const QString &group, const QString &specification,
                   const QString &detail)
{
    record.set(u"ddcGrupoRecursos", group);
    record.set(u"ddcEspecificacaoRecursos", specification);
    record.set(u"ddcDetalhamentoRecursos", detail);
}

// The court numbers the fund sources within their class.
void addFundSources(SigapRecords &records, const Table &lines)
{
    QString previousClass;
    int number = 0;
    for (const StoredLine &line : exportedLines(lines, u"TIPO;VINCULADO;SIGAPLRF_RO"_s)) {
        const QString ownClass = line.text(u"VINCULADO");
        // Starts again at 1 when the class changes, which works because the lines come sorted by
        // TIPO and VINCULADO. Out of that order, a class met twice would repeat its numbers, and
        // so its accounts.
        number = ownClass == previousClass ? number + 1 : 1;
        previousClass = ownClass;

        const QString source = line.text(u"VINCODIGONOME"); // "(01.00.02.03) Recursos ..."
        // The first 8 digits of the account stay, the number takes the next two and zeros fill the
        // rest: the third source under 02050101 becomes 0205010103000000. Two digits keep the code
        // at 16 characters up to 99 sources in a class.
        SigapRecord &record =
            records.add(line.code().left(8) + u"%1"_s.arg(number, 2, 10, '0'_L1) + u"000000"_s, source);
        const QString group = source.mid(4, 2);
        setFundSource(record, group == "00"_L1 ? u"01"_s : group, source.mid(7, 2), source.mid(10, 2));
        record.take(line, amounts);
    }
}

void addTotals(SigapRecords &records, const Table &lines, std::span<const Total> wanted)
{
    for (const Total &total : wanted) {
        std::vector<StoredLine> counted = storedLines(lines);
        // The empty class needs its own test, since contains() finds an empty string in any text
        // and such lines would count in each total.
        std::erase_if(counted, [&total](const StoredLine &line) {
            const QString ownClass = line.text(u"VINCULADO");
            return ownClass.isEmpty() || !total.classes.contains(ownClass);
        });
        records.add(total.title).takeSums(counted, amounts);
    }
}

} // namespace

SigapRecords RGFdisponibilidadecaixa(const SigapRun &run)
{
    SigapRecords records(run, layout);
    const Table lines = run.source.require(u"RGF_ANEXO05_SIGAP"_s);
    addFundSources(records, lines);
    records.add(headings);
    addTotals(records, lines, totals);

    SigapRecord &pensions = records.add(pensionSystem);
    // This B is a value of TIPO, not the class B of VINCULADO that the totals above use.
    const bool hasPensions =
        std::ranges::any_of(lines.rows(), [&](int row) { return lines.text(row, u"TIPO") == "B"_L1; });
    if (hasPensions) {
        records.add(pensionHeadings);
        addTotals(records, lines, pensionTotals);
    } else {
        setFundSource(pensions, u"01"_s, u"00"_s, u"00"_s);
    }
    return records;
}
