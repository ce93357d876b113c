/*
 * Checks the records that the RGF builders make for the court, down to the text of single
 * elements. A test stores a few lines under the table names that a builder looks up, joins them
 * with a period in a TableRun and hands its run to the builder. The finished records are then read
 * by account through valuesOf, or written with file() and searched as bytes. Small distinct
 * numbers fill many of the columns, so that the number expected in an element tells which column
 * it came from. The tests share only constants and free helpers, so they can run alone and in any
 * order.
 */
#include "annex/run/period_kinds.h"
#include "export/sigap/builders/rgf.h"
#include "export/sigap/builders/sigap_annexes.h"
#include "export/sigap/builders/typed_records.h"
#include "stored_copies.h"

using namespace Qt::StringLiterals;

// What is special about each of the court's files of the RGF, and of those that the user types.
class SigapRgfTest : public QObject
{
    Q_OBJECT

private slots:
    void periodsHaveNumbersAndCodes();
    void personnelHasExpenseAndLimits();
    void monthsOfPersonnel();
    void monthsLeaveTheWayBackAlone();
    void wayBackToTheLimit();
    void debtHasAColumnForEachPeriod();
    void guaranteesNameTheirMeasures();
    void creditOperationsOfAllLines();
    void fundSourcesAreNumbered();
    void townWithoutPensions();
    void statementClosesWithTheYear();
    void typedRecordsOfTheLastDay();
    void chamberSpending();
};

namespace {

// Counts from 1, as the table names do (SEM2 is the second one), while period() counts from 0.
// Both must agree: the number given here has to match the stamp in the name of the stored table.
RunPeriod semester(int number)
{
    return semesters().period(2016, number - 1);
}

RunPeriod quadrimester(int number)
{
    return quadrimesters().period(2016, number - 1);
}

} // namespace

// The stored table has columns but no lines, so the elements looked for here belong to records
// that the builder adds by itself.
void SigapRgfTest::periodsHaveNumbersAndCodes()
{
    const Table lines = storedTable(u"SEQ SIGAPLRF_RO NOCAT TOTAL RESTOS PREV_ATUAL"_s, {});
    TableRun december(semester(2), {{u"SEM7_RGF_ANEXO01_SIGAP"_s, lines}});
    const QByteArray file = RGFdespesacompessoal(december.run).file(u"RGFDespesaComPessoal"_s);
    // One match spans three elements and their line ends, so it also fixes their order and the
    // CRLF between them. A semester fills only its own element; the quadrimester must still be
    // there as an empty pair. The date is the last day of the period.
    QVERIFY(file.contains("<dcpQuadrimestre></dcpQuadrimestre>\r\n<dcpSemestre>2</dcpSemestre>\r\n"
                          "<dcpMesAnoMovimento>2016-12-31</dcpMesAnoMovimento>"));
    // The code of a period is not its number: the second semester is 11, the second quadrimester
    // 8. Elsewhere in these tests the first semester appears as 10 and the third quadrimester as
    // 9.
    QCOMPARE(december.run.Periodo(), u"11"_s);
    TableRun august(quadrimester(2), {{u"QUA2_RGF_ANEXO01_SIGAP"_s, lines}});
    QVERIFY(RGFdespesacompessoal(august.run)
                .file(u"X"_s)
                .contains("<dcpQuadrimestre>2</dcpQuadrimestre>\r\n<dcpSemestre></"));
    QCOMPARE(august.run.Periodo(), u"8"_s);
}

void SigapRgfTest::personnelHasExpenseAndLimits()
{
    const Table lines = storedTable(u"SEQ SIGAPLRF_RO NOCAT TOTAL RESTOS PREV_ATUAL"_s,
                                    {{30, u"0201020000000000"_s, u"DESPESA LÍQUIDA"_s, 1, 2, 3},
                                     {50, u"0201040000000000"_s, u"RCL"_s, 1, 2, 3},
                                     {60, u"0201050000000000"_s, u"DTP"_s, 1, 2, 3}});
    TableRun town(quadrimester(3), {{u"QUA3_RGF_ANEXO01_SIGAP"_s, lines}});
    SigapRecords records = RGFdespesacompessoal(town.run);
    const QString elements =
        u"dcpDespLiquidadas dcpDespInscRAPNProcessadas dcpValorUnico dcpValorUnicoPerc"_s;
    QCOMPARE(valuesOf(records, u"0201020000000000", u"dcpDescricaoContaLRF "_s + elements),
             u"DESPESA LIQUIDA|1.00|2.00|0.00|0.00"_s);
    // From here on TOTAL moves to the single value, and RESTOS is not written. Only the DTP line
    // below has a share too, which it takes from PREV_ATUAL (3).
    QCOMPARE(valuesOf(records, u"0201040000000000", elements), u"0.00|0.00|1.00|0.00"_s);
    QCOMPARE(valuesOf(records, u"0201050000000000", elements), u"0.00|0.00|1.00|3.00"_s);
    // No stored line has this account. The builder adds the heading with a text of its own, which
    // keeps its accents.
    QCOMPARE(valuesOf(records, u"0201030000000000", u"dcpDescricaoContaLRF"_s),
             u"APURAÇÃO DO CUMPRIMENTO DO LIMITE LEGAL"_s);
}

void SigapRgfTest::monthsOfPersonnel()
{
    QString columns = u"TIPO SIGAPLRF_RO DESCRICAO TOTAL VALORRP PERC"_s;
    // Adds VALOR02 to VALOR13, padded to two digits. The loop that fills the values below needs
    // the same bounds, because values are matched to columns by position.
    for (int month = 2; month <= 13; ++month)
        columns += u" VALOR%1"_s.arg(month, 2, 10, '0'_L1);
    const auto line = [](int kind, const QString &code) {
        QVariantList values{kind, code, u"linha"_s, 90, 7, 5.5};
        // Each month's column holds its own number, so VALOR02 is 2 and VALOR13 is 13. A shift by
        // one month would show at once in the expected text.
        for (int month = 2; month <= 13; ++month)
            values << month;
        return values;
    };
    TableRun town(
        managementMonths().period(2016, 10),
        {{u"MES11_RGF_ANEXO01_SIGAP"_s,
          storedTable(columns, {line(2, u"0201010101000000"_s), line(11, u"0201010205000000"_s),
                                line(18, u"0201020000000000"_s), line(30, u"0201050000000000"_s)})}});
    SigapRecords records = RGFdespesacompessoaldetalhada(town.run);
    const QString elements = u"dcpQuadrimestre dcpDespLiqMR11 dcpDespLiqMR1 dcpDespLiqMR dcpDespLiquidadas "
                             "dcpDespInscRAPNProcessadas dcpValorUnico dcpValorUnicoPerc"_s;
    // The months run backwards: MR is the month of the run and reads VALOR13, MR1 reads VALOR12
    // and MR11, the oldest, reads VALOR02. The text begins with a bar because a monthly run leaves
    // the quadrimester empty.
    const QString expense = u"|2.00|12.00|13.00|90.00|7.00|0.00|0.00"_s;
    QCOMPARE(valuesOf(records, u"0201010101000000", elements), expense);
    // This line loses the 7.00 carried over but keeps its months and total. The expected text is
    // copied before replace(), which changes a string in place, since the next comparison needs it
    // whole.
    QCOMPARE(valuesOf(records, u"0201010205000000", elements),
             QString(expense).replace(u"7.00"_s, u"0.00"_s));
    QCOMPARE(valuesOf(records, u"0201020000000000", elements), expense);
    // For the limit line the months and the expense stay at zero. TOTAL (90) becomes the single
    // value and PERC (5.5) the share.
    QCOMPARE(valuesOf(records, u"0201050000000000", elements), u"|0.00|0.00|0.00|0.00|0.00|90.00|5.50"_s);
}

// August has one folder for the month and for the quadrimester that it closes.
void SigapRgfTest::monthsLeaveTheWayBackAlone()
{
    // Takes the first annex of the RGF list, so the test depends on the personnel annex staying in
    // front. The names are joined in list order, which makes that order part of the check.
    const auto files = [](const RunPeriod &period) {
        QStringList names;
        for (const SigapFile &file : filesOf(sigapAnnexesOfRGF().front(), period))
            names << file.name;
        return names.join(u' ');
    };
    // Index 7 is August, counted from 0, and the second quadrimester ends in the same month. The
    // two lists must have no name in common, or one run would write over a file of the other in
    // the shared folder.
    QCOMPARE(files(managementMonths().period(2016, 7)), u"RGFDespesaComPessoalDetalhada"_s);
    QCOMPARE(files(quadrimester(2)),
             u"RGFDespesaComPessoal RGFRetornoAoLimitePessoal RGFAcompRetornoAoLimitePessoal"_s);
}

void SigapRgfTest::wayBackToTheLimit()
{
    // One row serves both files. It describes the period in which the limit was passed and two
    // later ones, the last of them with an empty QuadC to show how a period without a number is
    // written.
    const Table way =
        storedTable(u"SIGAPLRF_RO ExercicioA QuadA OcorrQuadLim OcorrPercDTP OcorrQuadExcedente ExercicioB "
                    "QuadB Quad1Redutor Quad1Lim Quad1PercDTP ExercicioC QuadC Quad2Redutor Quad2Lim "
                    "Quad2PercDTP"_s,
                    {{u"0202060000000000"_s, u"2015"_s, u"9"_s, 54, 57, 3, u"2016"_s, u"7"_s, 1, 56, 55.5,
                      u"2016"_s, u""_s, 2, 54, 53.25}});
    // The personnel table is stored under a name with the stamp of the period, the debt table
    // under one without it.
    TableRun town(semester(1),
                  {{u"SEM1_RGF_ANEXO01_RETLIM_SIGAP"_s, way}, {u"RGF_ANEXO02_RETLIM_SIGAP"_s, way}});
    const QByteArray personnel = RGFRetornoAoLimitePessoal(town.run).file(u"X"_s);
    // Each text ends with the next opening bracket, so the whole value is compared: "3.00<" would
    // not match 3.001, and "><" demands an empty element. The text is also the failure message and
    // names the element that was not found. The period is the code 10 of the first semester, not
    // the number 1.
    for (const char *element :
         {"<rlpPeriodo>10<", "<rlpExercicio>2015<", "<rlpPeriodoExcedente>9<", "<rlpPercExcedente>3.00<",
          "<rlpPercDTP1>55.50<", "<rlpQuadrimestreAjuste2><", "<rlpPercDTP2>53.25<"})
        QVERIFY2(personnel.contains(element), element);
    const QByteArray debt = RGFretornoaolimitedivida(town.run).file(u"X"_s);
    // The same columns feed the debt's elements, so its percentage of 57.00 comes from
    // OcorrPercDTP. The table has no columns for a third later period; its year is then empty and
    // its percentage 0.00.
    for (const char *element : {"<rldQuadrimestre>1<", "<rldPercDCL>57.00<", "<rldRedExcedente2>2.00<",
                                "<rldExercicio3><", "<rlpPercLimite3>0.00<"})
        QVERIFY2(debt.contains(element), element);
}

void SigapRgfTest::debtHasAColumnForEachPeriod()
{
    const Table lines = storedTable(u"SIGAPLRF_RO ORDEM NOME EXER_ANT QUADR1 QUADR2 QUADR3"_s,
                                    {{u"0202010000000000"_s, 10, u"DÍVIDA"_s, 1, 2, 3, 4},
                                     {u"0202012000000000"_s, 71, u"LIMITE"_s, 1, 2, 3, 4}});
    // The pension table spells its columns differently from the table above: EXERC_ANT and QUAD1
    // here, EXER_ANT and QUADR1 there.
    const Table pensions = storedTable(u"SIGAPLRF_RO DESCRICAO EXERC_ANT QUAD1 QUAD2 QUAD3"_s,
                                       {{u"0202050204000000"_s, u"(-) RP"_s, 1500, 0, 3, 4}});
    const QString elements =
        u"dclSaldoExercAnterior dclSaldoExerc1 dclSaldoExerc2 dclSaldoExerc3 dclValorUnico"_s;
    // Stores both tables under the stamp of the given period and compares three accounts. A
    // failing QCOMPARE leaves only this lambda, so the calls that follow still run and report
    // their own periods.
    const auto check = [&](const RunPeriod &period, const QString &debt, const QString &pension) {
        TableRun town(period, {{period.stamp + u"_RGF_ANEXO02_SIGAP"_s, lines},
                               {period.stamp + u"_RGF_ANEXO02_SIGAP_PREV"_s, pensions}});
        SigapRecords records = RGFdividaconsolidada(town.run);
        QCOMPARE(valuesOf(records, u"0202010000000000", elements), debt);
        // The limit has just a single value. It is 2.00, the QUADR1 column, in each of the three
        // periods tried.
        QCOMPARE(valuesOf(records, u"0202012000000000", elements), u"0.00|0.00|0.00|0.00|2.00"_s);
        QCOMPARE(valuesOf(records, u"0202050204000000", elements), pension);
    };
    // Columns after the current period are written as zero although the table holds 3 and 4 for
    // them. The pension line is a deduction and changes sign, so a stored 0 in a reached period
    // gives -0.00, while a period not yet reached gives a plain 0.00.
    check(quadrimester(1), u"1.00|2.00|0.00|0.00|0.00"_s, u"-1500.00|-0.00|0.00|0.00|0.00"_s);
    check(quadrimester(3), u"1.00|2.00|3.00|4.00|0.00"_s, u"-1500.00|-0.00|-3.00|-4.00|0.00"_s);
    // A second semester fills two columns, not three, because the columns count periods of
    // whichever kind is run.
    check(semester(2), u"1.00|2.00|3.00|0.00|0.00"_s, u"-1500.00|-0.00|-3.00|0.00|0.00"_s);
}

void SigapRgfTest::guaranteesNameTheirMeasures()
{
    const Table lines = storedTable(u"SIGAPLRF_RO NOME EXER_ANT QUADR1 QUADR2 QUADR3"_s,
                                    {{u"0203010100000000"_s, u"INTERNAS"_s, 1, 2, 3, 4}});
    TableRun town(quadrimester(1), {{u"QUA1_RGF_ANEXO03_SIGAP"_s, lines}});
    SigapRecords records = RGFgarantiasecontragarantias(town.run);
    const QString elements = u"dgcSaldoExercAnterior dgcSaldoExerc3 dgcMedCorretivas"_s;
    // Unlike the debt, guarantees show the third column (4.00) even in a run for the first
    // quadrimester.
    QCOMPARE(valuesOf(records, u"0203010100000000", elements), u"1.00|4.00|"_s);
    // This account has no stored line; the builder adds it with zeros and with the text about
    // measures.
    QCOMPARE(valuesOf(records, u"0203030000000000", elements), u"0.00|0.00|SEM MEDIDAS CORRETIVAS"_s);
}

void SigapRgfTest::creditOperationsOfAllLines()
{
    const Table lines = storedTable(u"ORDEM SIGAPLRF_RO NOME PERIODO ACUMULADO"_s,
                                    {{14, u"0204010100000000"_s, u"INTERNAS"_s, 1, 2},
                                     {29, u"0000000000000000"_s, u"OUTRAS"_s, 3, 4},
                                     {30, u"0204030100000000"_s, u"RCL"_s, 5, 6},
                                     {31, u"0204030200000000"_s, u"LIMITE"_s, 7, 8}});
    TableRun town(semester(1), {{u"SEM1_RGF_ANEXO04_SIGAP"_s, lines}});
    SigapRecords records = RGFoperacoesdecredito(town.run);
    const QString elements =
        u"opcValorRealQuadrimestre opcValorRealSemestre opcValorRealateSemestre opcValorUnico "
        "opcValorUnicoPerc opcTipoOperacao"_s;
    // In a semester run PERIODO goes to the semester's element and the quadrimester's stays at
    // zero.
    QCOMPARE(valuesOf(records, u"0204010100000000", elements), u"0.00|1.00|2.00|0.00|0.00|05"_s);
    // The line stored with sixteen zeros for an account is not dropped but gets this one.
    QCOMPARE(valuesOf(records, u"0204020400000000", elements), u"0.00|3.00|4.00|0.00|0.00|05"_s);
    // The last two lines use the single value for PERIODO. Only the limit also writes ACUMULADO
    // (8), as its share; the 6 of the RCL line appears in none of these elements.
    QCOMPARE(valuesOf(records, u"0204030100000000", elements), u"0.00|0.00|0.00|5.00|0.00|05"_s);
    QCOMPARE(valuesOf(records, u"0204030200000000", elements), u"0.00|0.00|0.00|7.00|8.00|05"_s);
}

namespace {

const QString cashColumns = u"TIPO VINCULADO SIGAPLRF_RO VINCODIGONOME CAIXA SALDO_ANT_FINAL_PR INSC_PR "
                            "SALDO_ANT_FINAL_NP DEPOSITOS DISPONIBILIDADE INSC_NP"_s;

// Only CAIXA varies. The six amounts after it are fixed at 1 to 6, so a total of INSC_NP is six
// times the number of lines added up.
QVariantList cash(const QString &kind, const QString &ownClass, const QString &code, const QString &source,
                  double amount)
{
    return {kind, ownClass, code, source, amount, 1, 2, 3, 4, 5, 6};
}

} // namespace

void SigapRgfTest::fundSourcesAreNumbered()
{
    // Stored accounts have eight digits here. The builder appends a running number for the source
    // and fills up to sixteen.
    const QString linked = u"02050101"_s;
    const Table lines =
        storedTable(cashColumns, {cash(u"A"_s, u"A"_s, linked, u"(01.00.02.03) FUNDEB"_s, 10.5),
                                  cash(u"A"_s, u"A"_s, u"0000000000000000"_s, u"(01.01.00.00) fora"_s, 100),
                                  cash(u"A"_s, u"A"_s, linked, u"(01.11.00.00) SUS"_s, 20),
                                  cash(u"A"_s, u"B"_s, u"02050103"_s, u"(01.00.00.00) Próprios"_s, 1),
                                  cash(u"B"_s, u"C"_s, u"02050301"_s, u"(01.03.00.00) RPPS"_s, 7)});
    TableRun town(quadrimester(3), {{u"RGF_ANEXO05_SIGAP"_s, lines}});
    SigapRecords records = RGFdisponibilidadecaixa(town.run);
    const QString elements =
        u"ddcPeriodo ddcGrupoRecursos ddcEspecificacaoRecursos ddcDetalhamentoRecursos ddcValorBruto"_s;
    QCOMPARE(valuesOf(records, u"0205010101000000", elements), u"9|01|02|03|10.50"_s);
    // SUS is number 02 although another line stands between it and FUNDEB: a line with a zero
    // account uses up no number. Numbering starts again at 01 for the next account.
    QCOMPARE(valuesOf(records, u"0205010102000000", elements), u"9|11|00|00|20.00"_s);
    QCOMPARE(valuesOf(records, u"0205010301000000", elements), u"9|01|00|00|1.00"_s);
    // The total does include the line with the zero account: 10.5 + 100 + 20 = 130.50, and three
    // times 6 gives 18.00.
    QCOMPARE(
        valuesOf(records, u"0205010200000000", u"ddcValorBruto ddcValorRAPNPExercicio ddcEmpCancelados"_s),
        u"130.50|18.00|0.00"_s);
    // Adds the town's own source to the linked ones, 130.50 + 1. The 7.00 of the pension fund is
    // kept out and has its own total below.
    QCOMPARE(valuesOf(records, u"0205020000000000", elements), u"9||||131.50"_s);
    QCOMPARE(valuesOf(records, u"0205040000000000", elements), u"9||||7.00"_s);
}

// With no pension line stored, the heading itself names a source, 01, 00, 00, and no numbered
// record may follow it.
void SigapRgfTest::townWithoutPensions()
{
    TableRun town(quadrimester(3), {{u"RGF_ANEXO05_SIGAP"_s, storedTable(cashColumns, {})}});
    SigapRecords records = RGFdisponibilidadecaixa(town.run);
    QCOMPARE(valuesOf(records, u"0205030000000000",
                      u"ddcGrupoRecursos ddcEspecificacaoRecursos ddcDetalhamentoRecursos"_s),
             u"01|00|00"_s);
    QVERIFY(!records.find(u"0205030100000000"));
}

void SigapRgfTest::statementClosesWithTheYear()
{
    // There is no account column, so the account has to come from GRUPO and ORDEM: group 0 leads
    // to 020701, group 1 to 020702 and group 5 to 020706.
    const Table lines = storedTable(u"GRUPO ORDEM VALOR01 VALOR02"_s,
                                    {{0, 1, 1, 2}, {1, 1, 3, 4}, {1, 30, 5, 6}, {5, 12, 7, 8}});
    const QString elements = u"rgfValorUnico rgfValorUnicoPerc rgfValorRAPNPExercicio rgfValorLiquido"_s;
    for (const auto &[number, cashLeft] :
         {std::pair(2, u"0.00|0.00|0.00|0.00"_s), std::pair(3, u"0.00|0.00|7.00|8.00"_s)}) {
        TableRun town(quadrimester(number), {{u"QUA%1_RGF_ANEXO07_SIGAP"_s.arg(number), lines}});
        SigapRecords records = RGFdemonstrativosimplificado(town.run);
        // The count is the same in both periods. The cash line keeps its record in the second
        // quadrimester; only its amounts, 7 and 8, wait for the third.
        QCOMPARE(records.count(), 7 + 3);
        QCOMPARE(valuesOf(records, u"0207010100000000", elements), u"2.00|0.00|0.00|0.00"_s);
        QCOMPARE(valuesOf(records, u"0207020100000000", elements), u"3.00|4.00|0.00|0.00"_s);
        QCOMPARE(valuesOf(records, u"0207060100000000", elements), cashLeft);
    }
}

void SigapRgfTest::typedRecordsOfTheLastDay()
{
    Table publications({{u"pubCodigoEntidade"_s, FieldType::Integer},
                        {u"pubMesAnoMovimento"_s, FieldType::Date},
                        {u"pubDescricao"_s},
                        {u"pubDataPublicacao"_s, FieldType::Date},
                        {u"pubTipoMeioComunicacao"_s},
                        {u"pubTipoRelatorioFical"_s},
                        {u"pubPeriodo"_s},
                        {u"pubLinkTransparencia"_s},
                        {u"pubLocalPublicacao"_s}});
    // Of the three records only the first fits both the entity of the run and the last day of the
    // period. That day is 29 February, as 2016 is a leap year, so the 28th must be left out.
    for (const auto &[entity, day, text] : {std::tuple(12, QDate(2016, 2, 29), u"do bimestre"_s),
                                            std::tuple(12, QDate(2016, 2, 28), u"de outro dia"_s),
                                            std::tuple(13, QDate(2016, 2, 29), u"de outra entidade"_s)})
        publications.append({{u"pubCodigoEntidade", entity},
                             {u"pubMesAnoMovimento", day},
                             {u"pubDescricao", text},
                             {u"pubDataPublicacao", QDate(2016, 3, 30)},
                             {u"pubTipoMeioComunicacao", u"9"_s},
                             {u"pubTipoRelatorioFical", u"1"_s},
                             {u"pubPeriodo", u"1"_s}});
    Table projections({{u"prtCodigoEntidade"_s, FieldType::Integer},
                       {u"prtMesAnoMovimento"_s, FieldType::Date},
                       {u"prtPeriodo"_s},
                       {u"prtDataAvaliacao"_s, FieldType::Date},
                       {u"prtDataEnvioaoMPS"_s, FieldType::Date},
                       {u"prtProfResponsavel"_s},
                       {u"prtRegProfissional"_s},
                       {u"prtHipotese"_s},
                       {u"prtValor"_s, FieldType::Float}});
    projections.append({{u"prtCodigoEntidade", 12},
                        {u"prtMesAnoMovimento", QDate(2016, 2, 29)},
                        {u"prtPeriodo", u"9"_s},
                        {u"prtRegProfissional", u"12-34"_s},
                        {u"prtValor", 1234.5}});

    TableRun town(bimesters().period(2016, 0),
                  {{typedPublications, publications}, {typedProjections, projections}});
    const SigapRecords records = Publicidade(town.run);
    QCOMPARE(records.count(), 1);
    const QByteArray file = records.file(u"Publicidade"_s);
    // The two type codes and the period are padded to two digits, 9 to 09 and 1 to 01. The report
    // type is read from a column spelled Fical and written to an element spelled Fiscal. The place
    // was never set and comes out empty.
    for (const char *element :
         {"<pubCodigoEntidade>12<", "<pubMesAnoMovimento>2016-02-29<", "<pubDescricao>do bimestre<",
          "<pubDataPublicacao>2016-03-30<", "<pubTipoMeioComunicacao>09<", "<pubTipoRelatorioFiscal>01<",
          "<pubPeriodo>01<", "<pubLocalPublicacao><"})
        QVERIFY2(file.contains(element), element);
    const QByteArray projected = ProjecaoAtuarial(town.run).file(u"ProjecaoAtuarial"_s);
    // The period is not padded here. The professional's number keeps its digits only and is filled
    // up to six: 12-34 becomes 001234.
    for (const char *element :
         {"<prtPeriodo>9<", "<prtRegProfissional>001234<", "<prtDataAvaliacao><", "<prtValor>1234.50<"})
        QVERIFY2(projected.contains(element), element);
}

void SigapRgfTest::chamberSpending()
{
    Table typed({{u"incCodigoEntidade"_s, FieldType::Integer},
                 {u"incMesAnoMovimento"_s, FieldType::Date},
                 {u"incDotFinal"_s, FieldType::Float},
                 {u"incRecDevolvidos"_s, FieldType::Float},
                 {u"incGastFoPag"_s, FieldType::Float},
                 {u"incDespInativos"_s, FieldType::Float}});
    typed.append(
        {{u"incCodigoEntidade", 12}, {u"incMesAnoMovimento", QDate(2016, 12, 31)}, {u"incGastFoPag", 7.5}});
    TableRun town(semester(2), {{typedChamberSpending, typed}});
    const QByteArray file = ArqContCM(town.run).file(u"ArqContCM"_s);
    // The quadrimester of a semester run is 0 in this file, where the personnel file leaves it
    // empty. An amount that was not typed becomes 0.00.
    for (const char *element : {"<incQuadrimestre>0<", "<incSemestre>2<", "<incMesAnoMovimento>2016-12-31<",
                                "<incDotFinal>0.00<", "<incGastFoPag>7.50<"})
        QVERIFY2(file.contains(element), element);
}

// Needs no application object. The class is declared in a .cpp with Q_OBJECT, so the moc file has
// to be included after it.
QTEST_APPLESS_MAIN(SigapRgfTest)
#include "sigap_rgf_test.moc"
