/*
 * Makes the records of carried-over commitments by power and organ, and condenses them into a
 * small table by power. RREOrestosapagar walks the list of account beginnings, gives each matching
 * stored line a record, and then adds the headings and the powers without amounts.
 * carriedOverByPower works on those finished records, not on the annex: it looks up the executive
 * and the legislative by account and reads their amounts by element name.
 */
#include "export/sigap/builders/rreo.h"

#include <QStringBuilder>

using namespace Qt::StringLiterals;

namespace {

constexpr SigapLayout layout{
    .elements = u"rapCodigoEntidade rapBimestre rapMesAnoMovimento rapContaLRF rapDescricaoContaLRF "
                u"rapTipoContaLRF rappInscExercAnteriores rappInscFinalExercAnterior rappPagos "
                u"rappCancelados rappSaldo ranpInscExercAnteriores ranpInscFinalExercAnterior ranpLiquidados "
                u"ranpPagos ranpCancelados ranpSaldo ranpSaldoTotal"};

constexpr SigapTitle headings[] = {
    {u"0109000000000000", u"DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ÓRGÃO"},
    {u"0109010000000000", u"PODER/ÓRGÃO"},
    {u"0109010100000000", u"RESTOS A PAGAR PROCESSADOS E NÃO PROCESSADOS LIQUIDADOS"},
};

// Nothing of the town is theirs, yet the court wants them.
constexpr SigapTitle otherPowers[] = {
    {u"0109010101030000", u"JUDICIÁRIO"},
    {u"0109010101040000", u"MINISTÉRIO PÚBLICO"},
    {u"0109010101050000", u"TRIBUNAL DE CONTAS"},
};
constexpr SigapTitle legislativeTitle{u"0109010101020000", u"LEGISLATIVO"};
constexpr QStringView executive = u"0109010101010000";
constexpr QStringView legislative = legislativeTitle.code;

// How the court's accounts begin, and what their lines are to it: sums, amounts of an organ, or the total.
constexpr struct
{
    // Sixteen digits name a single account; twelve take in a power and the organs below it. No
    // beginning is the start of another, so a line falls under one part at most.
    QStringView beginning;
    QStringView type;
} parts[] = {{u"0109010101000000", u"S"},
             {u"010901010101", u"A"},
             {u"010901010102", u"A"},
             {u"0109010102000000", u"A"},
             {u"0109010103000000", u"C"}};

void takeAmounts(SigapRecord &record, const StoredLine &line)
{
    // The two cancelled amounts are not in this list because their sign has to be turned: a stored
    // -150 goes out as 150.
    record.take(line, {{u"rappInscExercAnteriores", u"RP_ANT"},
                       {u"rappInscFinalExercAnterior", u"RP_EXER"},
                       {u"rappPagos", u"RP_PAGO"},
                       {u"rappSaldo", u"RP_APAGAR"},
                       {u"ranpInscExercAnteriores", u"RPN_ANT"},
                       {u"ranpInscFinalExercAnterior", u"RPN_EXER"},
                       {u"ranpLiquidados", u"RPN_LIQUIDADO"},
                       {u"ranpPagos", u"RPN_PAGO"},
                       {u"ranpSaldo", u"RPN_APAGAR"},
                       {u"ranpSaldoTotal", u"SALDO_TOTAL"}});
    // The annex subtracts what was cancelled; the court does so itself.
    record.set(u"rappCancelados", -line.amount(u"RP_CANC"));
    record.set(u"ranpCancelados", -line.amount(u"RPN_CANC"));
}

void addTitle(SigapRecords &records, const SigapTitle &title, const QString &type)
{
    records.add(title).set(u"rapTipoContaLRF", type);
}

} // namespace

SigapRecords RREOrestosapagar(const SigapRun &run)
{
    SigapRecords records(run, layout);
    const std::vector<StoredLine> lines = storedLines(run.copy(u"RREO_ANEXO07_SIGAP"_s));
    // The parts lead, not the lines: records are added in the order of this list, and a line that
    // fits no beginning is left out.
    for (const auto &[beginning, type] : parts) {
        // Starts again for each part, so the organs of the executive and of the legislative are
        // both numbered from 01.
        int organ = 0;
        for (const StoredLine &line : lines) {
            QString code = line.code().trimmed();
            if (!code.startsWith(beginning))
                continue;
            // A power's own line keeps its code, gets type S and does not advance the count. The
            // second organ under 010901010101 becomes 0109010101010200: the beginning, the number
            // in two digits, and 00. That makes sixteen digits for up to 99 organs.
            const bool isPower = code == executive || code == legislative;
            // The town's organs have no accounts of their own: they are numbered.
            if (!isPower && beginning.size() == 12)
                code = u"%1%2"_s.arg(beginning).arg(++organ, 2, 10, '0'_L1) + u"00"_s;
            SigapRecord &record = records.add(code, line.text(u"NOME"));
            record.set(u"rapTipoContaLRF", isPower ? u"S"_s : type.toString());
            takeAmounts(record, line);
        }
    }

    for (const SigapTitle &title : headings)
        addTitle(records, title, u"N"_s);
    for (const SigapTitle &title : otherPowers)
        addTitle(records, title, u"A"_s);
    // Can be asked only after the stored lines are in. A legislative found there has type S and
    // its amounts; otherwise the title stands in with type A.
    if (!records.find(legislative))
        addTitle(records, legislativeTitle, u"A"_s);
    return records;
}

// Gives two rows for each power on record, one for the rapp amounts and one for the ranp amounts;
// a power without a record gets neither.
Table carriedOverByPower(SigapRecords &records)
{
    constexpr QStringView common[] = {u"rapCodigoEntidade", u"rapBimestre", u"rapMesAnoMovimento"};
    constexpr struct
    {
        QStringView account;
        SigapTitle power;
        QStringView prefix; // of the amounts
    } summary[] = {{executive, {u"0118060101000000", u"Poder Executivo"}, u"rapp"},
                   {executive, {u"0118060201000000", u"Poder Executivo"}, u"ranp"},
                   {legislative, {u"0118060102000000", u"Poder Legislativo"}, u"rapp"},
                   {legislative, {u"0118060202000000", u"Poder Legislativo"}, u"ranp"}};

    Table table({{u"rapCodigoEntidade"_s, FieldType::Integer},
                 {u"rapBimestre"_s, FieldType::Integer},
                 {u"rapMesAnoMovimento"_s, FieldType::Text, 15},
                 {u"rapContaLRF"_s, FieldType::Text, 20},
                 {u"rapDescricaoContaLRF"_s, FieldType::Text, 255},
                 {u"rapInscricao"_s, FieldType::Text, 30},
                 {u"rapCancelamento"_s, FieldType::Text, 30},
                 {u"rapPagamento"_s, FieldType::Text, 30},
                 {u"rapSaldo"_s, FieldType::Text, 30}});
    for (const auto &[account, power, prefix] : summary) {
        const SigapRecord *record = records.find(account);
        if (!record)
            continue;
        // Joins prefix and name into an element of the layout: rapp and Pagos give rappPagos, ranp
        // and Saldo give ranpSaldo. An element renamed there must be renamed here too.
        const auto amount = [record, start = prefix](QStringView name) {
            return record->value(QString(start % name));
        };
        // rapInscricao takes InscFinalExercAnterior alone; InscExercAnteriores is not added to it.
        const int row = table.append({{u"rapContaLRF", power.code.toString()},
                                      {u"rapDescricaoContaLRF", power.text.toString()},
                                      {u"rapInscricao", amount(u"InscFinalExercAnterior")},
                                      {u"rapCancelamento", amount(u"Cancelados")},
                                      {u"rapPagamento", amount(u"Pagos")},
                                      {u"rapSaldo", amount(u"Saldo")}});
        for (const QStringView element : common)
            table.set(row, element, record->value(element));
    }
    return table;
}
