/*
 * Checks the records that the RREO builders make from stored annex tables. Each test stores lines
 * under the names a builder asks for, many of them stamped with the bimester, runs the builder and
 * compares chosen elements by account; accountsOf is there for the cases where the order of the
 * records matters. Several tests run one table in two periods, because some amounts are due only
 * when the sixth bimester closes the year. Others look at lines with a zero or repeated account,
 * which a builder may renumber, add up or leave out. The last ones expect an Error when the tables
 * lack what a file needs.
 */
#include "annex/run/period_kinds.h"
#include "export/sigap/builders/rreo.h"
#include "stored_copies.h"

using namespace Qt::StringLiterals;

// What is special about each of the court's files of the RREO.
class SigapRreoTest : public QObject
{
    Q_OBJECT

private slots:
    void functionsAreComplete();
    void revenueGoesTwelveMonthsBack();
    void pensionLinesFollowTheirPanel();
    void nominalResultSubtracts();
    void primaryResultAddsUpSharedAccounts();
    void organsAreNumbered();
    void educationRepeatsTheTransferResult();
    void creditOperationsComeFromThreeTables();
    void soldAssetsEndWithTheirBalance();
    void healthFoldsOtherSubfunctions();
    void healthNeedsRevenue();
    void partnershipsKeepTheirOrder();
    void projectionBecomesFourRecords();
    void statementCancelsWithoutSign();
    void missingResultsAreNamed();
};

namespace {

// Takes the number as the table names have it, from 1 to 6, and turns it into the index that
// period() counts from 0.
RunPeriod bimester(int number)
{
    return bimesters().period(2016, number - 1);
}

// Lists the accounts in the order in which they are written, which a lookup by account cannot
// show. Element prefixes differ from file to file, so only the ending of the name is matched.
// Asking for a 0 right after it passes over the account's type, a letter, and descriptions that do
// not begin with 0. Sixteen characters must follow the bracket, since sliced() does not check its
// range.
QString accountsOf(const SigapRecords &records)
{
    QStringList accounts;
    for (const QByteArray &line : records.file(u"X"_s).split('\n')) {
        if (line.contains("ContaLRF>0"))
            accounts << QString::fromLatin1(line.sliced(line.indexOf('>') + 1, 16));
    }
    return accounts.join(u' ');
}

} // namespace

void SigapRreoTest::functionsAreComplete()
{
    const QString columns =
        u"ORDEM SIGAPLRF_RO NFUNCAO DOT_INICIAL DOT_ATUAL DEMP_PER DEMP_ACUM DEMP_TPERC SALDOEMP "
        "DLIQ_PER DLIQ_ACUM DLIQ_TPERC SALDO RP_NAO_PROCESSADO"_s;
    // Liquidated 10.25 and carried over 4.75 make up the committed 15, so the expected total
    // agrees with both ways of reaching it.
    const Table lines = storedTable(
        columns, {{1, u"0102010110000000"_s, u"SAÚDE"_s, 1, 2, 3, 15, 5, 6, 7, 10.25, 9, 10, 4.75}});
    // The same line is run for the fifth and the sixth bimester. Only the single value differs: it
    // stays 0.00 until the year closes.
    for (const auto &[number, total] : {std::pair(5, u"0.00"_s), std::pair(6, u"15.00"_s)}) {
        TableRun town(bimester(number), {{u"BIM%1_RREO_ANEXO02_SIGAP"_s.arg(number), lines}});
        SigapRecords records = RREObalancofuncao(town.run);
        // One stored line still gives 32 records, because functions without a line get a record of
        // zeros with a description from the builder.
        QCOMPARE(records.count(), 2 + 30);
        QCOMPARE(valuesOf(records, u"0102010110000000",
                          u"bfuDescricaoContaLRF bfuPercDespLiqateBim bfuValorUnico"_s),
                 u"SAÚDE|9.00|"_s + total);
        QCOMPARE(valuesOf(records, u"0102010105000000", u"bfuDescricaoContaLRF bfuDotacaoInicial"_s),
                 u"Aefesa Aacional|0.00"_s);
    }
}

void SigapRreoTest::revenueGoesTwelveMonthsBack()
{
    QString columns = u"SEQ SIGAPLRF_RO NOCAT PREV_ATUAL"_s;
    QVariantList values{1, u"0103010100000000"_s, u"RECEITAS"_s, 77};
    // Two years of months, each holding its own number plus 0.004. The fraction vanishes when one
    // month is rounded but shows in a sum of twelve.
    for (int month = 1; month <= 24; ++month) {
        columns += u" VALOR%1"_s.arg(month, 2, 10, '0'_L1);
        values << month + 0.004;
    }
    const Table lines = storedTable(columns, {values});
    const QString elements = u"rclVMR rclVMR01 rclVMR02 rclVMR11 rclTotal rclPrevisaoAtualizada"_s;
    TableRun first(bimester(1), {{u"BIM1_RREO_ANEXO03_SIGAP"_s, lines}});
    SigapRecords february = RREOreccorrenteliquida(first.run);
    // February of the second year is column 14, and the window goes back from there to column 3.
    // Those twelve numbers add up to 102, and 12 times 0.004 makes 102.048, written as 102.05.
    // Adding months that were already rounded would give 102.00.
    QCOMPARE(valuesOf(february, u"0103010100000000", elements), u"14.00|13.00|12.00|3.00|102.05|77.00"_s);
    TableRun last(bimester(6), {{u"BIM6_RREO_ANEXO03_SIGAP"_s, lines}});
    SigapRecords december = RREOreccorrenteliquida(last.run);
    // In the last bimester the window is columns 13 to 24: 222 + 0.048 gives 222.05.
    QCOMPARE(valuesOf(december, u"0103010100000000", elements), u"24.00|23.00|22.00|13.00|222.05|77.00"_s);
}

void SigapRreoTest::pensionLinesFollowTheirPanel()
{
    const QString columns =
        u"SEQ SIGAPLRF_RO NOME QUADRO PREV_INICIAL PREV_ATUAL ACUMULADO ACUMULADO_ANT EMPENHADO "
        "EMPENHADO_ANT RP_NAO_PROCESSADO RP_NAO_PROCESSADO_ANT"_s;
    std::vector<QVariantList> rows;
    for (int panel = 1; panel <= 9; ++panel)
        rows.push_back(
            {panel, u"010499000%10000000"_s.arg(panel).left(16), u"linha"_s, panel, 1, 2, 3, 4, 5, 6, 7, 8});
    TableRun town(bimester(2), {{u"BIM2_RREO_ANEXO04_SIGAP"_s, storedTable(columns, rows)}});
    SigapRecords records = RREOdespesareceitarpps(town.run);
    const QString revenue = u"1.00|2.00|3.00|4.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00"_s;
    // Expense elements come in another order than the columns: committed (5, 6) stands before
    // liquidated (3, 4), which is read from ACUMULADO.
    const QString expense = u"0.00|0.00|0.00|0.00|1.00|2.00|5.00|6.00|3.00|4.00|7.00|8.00|0.00|0.00|0.00"_s;
    const QString none = u"0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00|0.00"_s;
    // Each "0.00|" has five characters, so left(60) keeps twelve zeros and leaves the last three
    // elements to be filled. The reserve writes ACUMULADO as a single value, while the assets
    // write it with last year's.
    const QString reserve = none.left(60) + u"3.00|0.00|0.00"_s;
    const QString assets = none.left(60) + u"0.00|3.00|4.00"_s;
    // Expected text by panel, the first at index 0. Panels 1, 4 and 7 are revenue, 2, 3 and 8
    // expense, and the ninth writes no amounts at all.
    const QStringList expected{revenue, expense, expense, revenue, reserve, assets, revenue, expense, none};
    for (int panel = 1; panel <= 9; ++panel) {
        QCOMPARE(
            valuesOf(
                records, u"010499000%10000000"_s.arg(panel).left(16),
                u"rppsPrevisaoInicial rppsPrevisaoAtualizada rppsReceitaRealateBim "
                "rppsReceitaRealateBimExecAnterior rppsDotacaoInicial rppsDotacaoAtualizada "
                "rppsDespEmpateBim rppsDespEmpateBimExercAnterior rppsDespLiqateBim "
                "rppsDespLiqateBimExercAnterior rppsRAPNaoProcessados rppsRAPNaoProcessadosExercAnterior "
                "rppsValorUnico rppsValorExercicio rppsValorExercicioAnterior"_s),
            expected[panel - 1]);
    }
}

void SigapRreoTest::nominalResultSubtracts()
{
    const QString columns = u"GRUPO SEQ SIGAPLRF_RO NOME EXER_ANT BIM_ANT BIM_ATUAL"_s;
    const Table lines = storedTable(columns, {{1, 1, u"0106010203000000"_s, u"(-) RP"_s, 0, 12.5, -3},
                                              {2, 1, u"0106020100000000"_s, u"RESULTADO"_s, 1, 2, 3},
                                              {4, 1, u"0000000000000000"_s, u"sem conta"_s, 1, 2, 3}});
    // The fiscal goal lies in a table without the stamp of the period. It has two rows, and the
    // last comparison expects the 800 of the first.
    TableRun town(bimester(2), {{u"BIM2_RREO_ANEXO05_SIGAP"_s, lines},
                                {u"RREO_ANEXO05_METAFISCAL"_s, storedTable(u"VALOR"_s, {{800}, {900}})}});
    SigapRecords records = RREOresultadoNominal(town.run);
    const QString elements = u"rnSaldoExercAnterior rnSaldoBimAnterior rnSaldoBimAtual rnValorBimestre "
                             "rnValorAteBimestre rnValorUnico"_s;
    // A deduction must end up negative whatever sign was stored: 12.5 becomes -12.50, but -3 stays
    // -3.00 and is not turned round. A stored zero gives -0.00.
    QCOMPARE(valuesOf(records, u"0106010203000000", elements), u"-0.00|-12.50|-3.00|0.00|0.00|0.00"_s);
    // The second group has no balances. BIM_ANT (2) and BIM_ATUAL (3) become the amounts of the
    // bimester and up to the bimester, and EXER_ANT is not written.
    QCOMPARE(valuesOf(records, u"0106020100000000", elements), u"0.00|0.00|0.00|2.00|3.00|0.00"_s);
    // A line with a zero account keeps its record here, with none of its amounts.
    QCOMPARE(valuesOf(records, u"0000000000000000", elements), u"0.00|0.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(valuesOf(records, u"0106030100000000", elements), u"0.00|0.00|0.00|0.00|0.00|800.00"_s);
}

void SigapRreoTest::primaryResultAddsUpSharedAccounts()
{
    const QString columns =
        u"ORDEM GRUPO SIGAPLRF_RO TITULO PREV_ATUAL ACUMULADA ACUM_ANTER EMPENHO EMPENHO_ANTER "
        "RP_NAO_PROCESSADO RP_NAO_PROCESSADO_ANTER"_s;
    // Three accounts occur twice. The expected results differ: for the first pair one line wins,
    // the other two pairs are added up.
    const Table lines =
        storedTable(columns, {{1, 1, u"0107010101000000"_s, u"primeira"_s, 1, 10, 2, 0, 0, 0, 0},
                              {2, 1, u"0107010101000000"_s, u"segunda"_s, 1, 5, 2, 0, 0, 0, 0},
                              {3, 1, u"0107010205000000"_s, u"IOF"_s, 1, 10, 2, 0, 0, 0, 0},
                              {4, 1, u"0107010205000000"_s, u"ITR"_s, 1, 5.5, 2, 0, 0, 0, 0},
                              {5, 1, u"0107010104020000"_s, u"x"_s, 1, 0, 2, 0, 0, 0, 0},
                              {6, 1, u"0107010104020000"_s, u"y"_s, 2, 0, 2, 0, 0, 0, 0},
                              {7, 3, u"0107050100000000"_s, u"PESSOAL"_s, 9, 10, 20, 13, 20, 3, 1}});
    // The goal's row is found by its code, not by its place: it comes second, and its code has
    // trailing blanks as padding.
    const Table goals = storedTable(u"CODRE EMP_BIM_1"_s, {{u"1000"_s, 5}, {u"META     "_s, 123.4}});
    TableRun town(bimester(6), {{u"BIM6_RREO_ANEXO06_SIGAP"_s, lines}, {u"RREO_ANEXO06_BIM_DIG"_s, goals}});
    SigapRecords records = RREOresultadoprimario(town.run);
    const QString revenue = u"rpDescricaoContaLRF rpPrevisaoAtualizada rpReceitaRealateBim"_s;
    // The first line stands alone; adding the second would give 2.00 and 15.00.
    QCOMPARE(valuesOf(records, u"0107010101000000", revenue), u"primeira|1.00|10.00"_s);
    // IOF and ITR become one record, 1 + 1 and 10 + 5.5, under a collective description that is in
    // neither line. Its five leading blanks are part of the text.
    QCOMPARE(valuesOf(records, u"0107010205000000", revenue),
             u"     Outras Receitas Tributárias|2.00|15.50"_s);
    QCOMPARE(valuesOf(records, u"0107010104020000", revenue), u"Outras Transferências Correntes|3.00|0.00"_s);
    // valuesOf answers "no record" when an account was not written, which is different from a
    // record with empty elements.
    QCOMPARE(valuesOf(records, u"0107010505000000", revenue), u"no record"_s);
    // Last year's committed expense counted as liquidated, so that it has what was carried over.
    QCOMPARE(valuesOf(records, u"0107050100000000", u"rpDespLiqateBim rpValorUnico rpValorUnicoExcAnt"_s),
             u"10.00|13.00|20.00"_s);
    QCOMPARE(valuesOf(records, u"0107160000000000", u"rpValorUnico"_s), u"123.40"_s);
}

void SigapRreoTest::organsAreNumbered()
{
    const QString columns = u"SIGAPLRF_RO NOME RP_ANT RP_EXER RP_PAGO RP_CANC RP_APAGAR RPN_ANT RPN_EXER "
                            "RPN_LIQUIDADO RPN_PAGO RPN_CANC RPN_APAGAR SALDO_TOTAL"_s;
    const auto line = [](const QString &code, const QString &name) {
        // The cancelled amounts are -4 for processed and 0 for unprocessed remainders, to see the
        // sign go from one and no minus appear on the other.
        return QVariantList{code, name, 1, 2, 3, -4, 5, 6, 7, 8, 9, 0, 11, 12};
    };
    const Table lines = storedTable(columns, {line(u"0109010101010000"_s, u"EXECUTIVO"_s),
                                              line(u"0109010101010230"_s, u"Saúde"_s),
                                              line(u"0109010101010110"_s, u"Gabinete"_s),
                                              line(u"0109010201010000"_s, u"não processados"_s),
                                              line(u"0109010103000000"_s, u"TOTAL"_s)});
    TableRun town(bimester(2), {{u"BIM2_RREO_ANEXO07_SIGAP"_s, lines}});
    SigapRecords records = RREOrestosapagar(town.run);
    const QString elements =
        u"rapTipoContaLRF rapDescricaoContaLRF rappCancelados ranpCancelados ranpSaldoTotal"_s;
    QCOMPARE(valuesOf(records, u"0109010101010000", elements), u"S|EXECUTIVO|4.00|0.00|12.00"_s);
    // Organs are numbered by their place under the power, not by the digits stored: Saúde (0230)
    // comes first and gets 0100, Gabinete (0110) gets 0200. The line of the power itself keeps its
    // account.
    QCOMPARE(valuesOf(records, u"0109010101010100", elements), u"A|Saúde|4.00|0.00|12.00"_s);
    QCOMPARE(valuesOf(records, u"0109010101010200", elements), u"A|Gabinete|4.00|0.00|12.00"_s);
    QCOMPARE(valuesOf(records, u"0109010103000000", elements), u"C|TOTAL|4.00|0.00|12.00"_s);
    // LEGISLATIVO is not in the table. The builder adds it with zeros.
    QCOMPARE(valuesOf(records, u"0109010101020000", elements), u"A|LEGISLATIVO|0.00|0.00|0.00"_s);
    QCOMPARE(records.count(), 4 + 3 + 4);

    // Works on the finished records, not on the stored table, so RREOrestosapagar has to run
    // first. The result has accounts beginning with 0118, as the simplified statement does.
    const Table summary = carriedOverByPower(records);
    QCOMPARE(summary.count(), 4);
    QCOMPARE(summary.text(1, u"rapContaLRF"), u"0118060201000000"_s);
    // The 9.00 is RPN_PAGO, so this second row holds the unprocessed remainders; the processed
    // ones would show 3.00.
    QCOMPARE(summary.text(1, u"rapPagamento"), u"9.00"_s);
}

void SigapRreoTest::educationRepeatsTheTransferResult()
{
    const QString columns =
        u"QUADRO SEQ SIGAPLRF_RO NOME PREV_INICIAL PREV_ATUAL EMPENHADO_ACUM PERCENTUAL_EMP PERIODO "
        "ACUMULADO RESTOS PERCENTUAL"_s;
    // The same amounts are used for each panel, so a difference between the results below comes
    // from the panel or the account. EMPENHADO_ACUM is 13, which is also ACUMULADO (10) plus
    // RESTOS (3).
    const auto line = [](int panel, const QString &code) {
        return QVariantList{panel, 1, code, u"linha"_s, 1, 2, 13, 4, 5, 10, 3, 999};
    };
    Table lines = storedTable(columns, {line(1, u"0110010101130500"_s), line(5, u"0110020112000000"_s),
                                        line(6, u"0110030100000000"_s), line(13, u"0110130100000000"_s),
                                        line(14, u"0110144900000000"_s)});
    TableRun town(bimester(6), {{u"BIM6_RREO_ANEXO08_SIGAP"_s, lines}});
    SigapRecords records = RREOreceitasedespesasMDE(town.run);
    const QString revenue =
        u"mdePrevisaoInicial mdePrevisaoAtualizada mdeReceitaRealateBim mdePercReceitaRealateBim"_s;
    // This revenue account is written as a deduction, with its positive amounts negated. The 999
    // in PERCENTUAL does not reach the revenue's share.
    QCOMPARE(valuesOf(records, u"0110010101130500", revenue), u"-1.00|-2.00|-10.00|0.00"_s);
    // The line stored as 0110020112000000 is repeated one level down. Its amounts go to the record
    // ending in 12010000, and its neighbour 12020000 gets zeros.
    QCOMPARE(valuesOf(records, u"0110020112010000", revenue), u"1.00|2.00|10.00|0.00"_s);
    QCOMPARE(valuesOf(records, u"0110020112020000", revenue), u"0.00|0.00|0.00|0.00"_s);
    // An expense line does write the stored share of 999. The year of the cancelled remainders is
    // the one before the run, 2015.
    QCOMPARE(
        valuesOf(
            records, u"0110030100000000",
            u"mdeDespEmpateBim mdeDespLiqateBim mdePercDespLiqateBim mdeValorUnico mdeExercRAPCancelados"_s),
        u"13.00|10.00|999.00|13.00|2015"_s);
    // In this panel PERIODO (5) is the balance and ACUMULADO (10) what was cancelled. The next one
    // writes the same two columns negated, as Fundef and Fundeb.
    QCOMPARE(valuesOf(records, u"0110130100000000", u"mdeSaldoateBim mdeRAPCancelados"_s), u"5.00|10.00"_s);
    QCOMPARE(valuesOf(records, u"0110144900000000", u"mdeValorFundeb mdeValorFundef"_s), u"-10.00|-5.00"_s);

    // Takes away the transfer result, the second row counted from 0. The test relies on the run
    // seeing this change, though the table was handed to it before.
    lines.remove(1);
    SigapRecords without = RREOreceitasedespesasMDE(town.run);
    // Three bars mean four empty elements in a record that is still written: without a result
    // there is nothing to repeat, not even a zero.
    QCOMPARE(valuesOf(without, u"0110020112010000", revenue), u"|||"_s);
}

void SigapRreoTest::creditOperationsComeFromThreeTables()
{
    const QString columns = u"SIGAPLRF_RO NOME PREV_ATUAL EMPENHADO PERIODO ACUMULADA SALDO"_s;
    // The three tables get the same amounts, so what sets the results apart is only the table a
    // line came from.
    const auto lines = [&](const QString &code) {
        return storedTable(columns, {{code, u"linha"_s, 1, 2, 3, 4, -5}});
    };
    TableRun town(bimester(6), {{u"BIM6_RREO_ANEXO09_SIGAP_R"_s, lines(u"0111010100000000"_s)},
                                {u"BIM6_RREO_ANEXO09_SIGAP_D"_s, lines(u"0111020100000000"_s)},
                                {u"BIM6_RREO_ANEXO09_SIGAP_A"_s, lines(u"0000000000000000"_s)}});
    // Revenue reads ACUMULADA (4) as received. Expense reads the same column as carried over and
    // PERIODO (3) as liquidated. The negative balance keeps its sign in each of them.
    SigapRecords records = RREOoperacdecreditodespcapital(town.run);
    QCOMPARE(records.count(), 3 + 3);
    QCOMPARE(valuesOf(records, u"0111010100000000",
                      u"cdcPrevisaoAtual cdcReceitaRealizada cdcSaldonaoRealizado"_s),
             u"1.00|4.00|-5.00"_s);
    QCOMPARE(valuesOf(records, u"0111020100000000",
                      u"cdcDotacaoAtual cdcDespEmpenhada cdcDespLiquidada cdcDespInscRAPNProcessados "
                      "cdcSaldonaoExecutado"_s),
             u"1.00|2.00|3.00|4.00|-5.00"_s);
    // The line of the third table has a zero account and is given this one, with the columns that
    // revenue uses.
    QCOMPARE(valuesOf(records, u"0111020400000000", u"cdcResOper1 cdcResOper2 cdcResOper3"_s),
             u"1.00|4.00|-5.00"_s);
}

void SigapRreoTest::soldAssetsEndWithTheirBalance()
{
    const QString columns = u"ORDEM GRUPO SIGAPLRF_RO NOME PREV_ATUAL ACUMULADA SALDO EMPENHADAS PAGAS "
                            "RP_NAO_PROCESSADOS RP_PAGOS"_s;
    const auto line = [](int order, int group, const QString &code) {
        return QVariantList{order, group, code, u"linha"_s, 1, 2, 3, 4, 5, 6, 7};
    };
    const Table lines =
        storedTable(columns, {line(1, 1, u"0114010000000000"_s), line(2, 2, u"0114010100000000"_s),
                              line(3, 3, u"0114020100000000"_s), line(4, 5, u"0114030199000000"_s)});
    TableRun town(bimester(6), {{u"BIM6_RREO_ANEXO11_SIGAP"_s, lines}});
    SigapRecords records = RREOalienacaoativoaplicrecursos(town.run);
    // A heading has to stand before its lines, and the builder adds those that the table lacks.
    // The last line changes its account from 0114030199000000 to 0114030100000000.
    QCOMPARE(accountsOf(records), u"0114000000000000 0114010000000000 0114010100000000 0114020000000000 "
                                  "0114020100000000 0114030000000000 0114030100000000"_s);
    const QString revenue = u"aarPrevisaoAtual aarReceitaRealizada aarSaldoaRealizar"_s;
    // The table does have amounts for this heading, but they are not written.
    QCOMPARE(valuesOf(records, u"0114010000000000", revenue), u"0.00|0.00|0.00"_s);
    QCOMPARE(valuesOf(records, u"0114010100000000", revenue), u"1.00|2.00|3.00"_s);
    // Liquidated is ACUMULADA (2), between EMPENHADAS (4) and PAGAS (5) in the order of the
    // elements.
    QCOMPARE(
        valuesOf(records, u"0114020100000000",
                 u"aarDotacaoAtual aarDespEmpenhada aarDespLiquidada aarDespPaga aarDespInscRAPNProcessados "
                 "aarPagRAP aarSaldoaExecutar"_s),
        u"1.00|4.00|2.00|5.00|6.00|7.00|3.00"_s);
    // The balance takes the first three amounts, for the year before, this year and now.
    QCOMPARE(valuesOf(records, u"0114030100000000", u"aarSFAExercAnterior aarSFAExercicio aarSFAAtual"_s),
             u"1.00|2.00|3.00"_s);
}

namespace {

const QString healthColumns =
    u"GRUPO ORDEM SIGAPLRF_RO NOME PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA NPROCESSADO PERC PERC_EMP"_s;

} // namespace

void SigapRreoTest::healthFoldsOtherSubfunctions()
{
    // The two planned amounts are fixed at 1 and 2, and one share fills both PERC and PERC_EMP.
    // Folded lines therefore add 1 each to the initial amount.
    const auto line = [](int group, const QString &code, double committed, double liquidated, double carried,
                         double share) {
        return QVariantList{group, 1, code, u"linha"_s, 1, 2, committed, liquidated, carried, share, share};
    };
    // Three lines of group 80 end in one account, two with zeros and 0116100700000000 itself. The
    // last line is the total they must fit: 900 + 200 = 1100 committed and 900 + 130 = 1030
    // liquidated.
    const Table lines = storedTable(
        healthColumns,
        {line(1, u"0116010100000000"_s, 0, 900, 0, 50), line(2, u"0116010300000000"_s, 0, 1000, 0, 50),
         line(20, u"0116050000000000"_s, 200, 150.5, 49.5, 50), line(30, u"0116060000000000"_s, 0, 0, 0, 20),
         line(50, u"0116070100000000"_s, 11, 12, 13, 0), line(80, u"0116100100000000"_s, 900, 900, 0, 90),
         line(80, u"0000000000000000"_s, 100, 50, 50, 9), line(80, u"0000000000000000"_s, 60, 60, 10, 9),
         line(80, u"0116100700000000"_s, 40, 20, 20, 9),
         line(81, u"0116100800000000"_s, 1100, 1030, 80, 100)});
    TableRun december(bimester(6), {{u"BIM6_RREO_ANEXO12_SIGAP"_s, lines}});
    SigapRecords records = RREOreceitasedespesasSaude(december.run);
    QCOMPARE(valuesOf(records, u"0116060000000000", u"assValorUnicoPerc"_s), u"20.00"_s);
    // For remainders the planned columns mean something else: 1 is what was carried over and 2
    // what was cancelled. The other three are paid, still to pay and counted towards the limit.
    QCOMPARE(
        valuesOf(
            records, u"0116070100000000",
            u"assRAPInscritos assRAPCancelados assRAPPagos assRAPaPagar assParcelaConsideradaNoLimite"_s),
        u"1.00|2.00|11.00|12.00|13.00"_s);
    QCOMPARE(valuesOf(records, u"0116070200000000", u"assDescricaoContaLRF assRAPPagos"_s),
             u"Inscritos em -Exercício de Referência-1|0.00"_s);
    // Of the second one everything that was committed counts as liquidated. The shares stop at 100 %.
    QCOMPARE(
        valuesOf(
            records, u"0116100700000000",
            u"assDotacaoInicial assDespEmpateBim assDespLiqateBim assDespInscRAPNProcessados assValorUnico "
            "assVlrPercDespEmp assVlrPercDespLiquid"_s),
        u"3.00|200.00|130.00|80.00|200.00|10.00|10.00"_s);
    // Folded lines must not also appear under their zero account.
    QVERIFY(!records.find(u"0000000000000000"));

    TableRun august(bimester(4), {{u"BIM4_RREO_ANEXO12_SIGAP"_s, lines}});
    SigapRecords before = RREOreceitasedespesasSaude(august.run);
    // Before the last bimester the single value stays at zero, although the table is the same.
    QCOMPARE(valuesOf(before, u"0116100700000000", u"assValorUnico"_s), u"0.00"_s);
}

// An empty annex has to stop the builder with an Error; a file full of zeros would look like a
// result.
void SigapRreoTest::healthNeedsRevenue()
{
    TableRun town(bimester(2), {{u"BIM2_RREO_ANEXO12_SIGAP"_s, storedTable(healthColumns, {})}});
    QVERIFY_THROWS_EXCEPTION(Error, RREOreceitasedespesasSaude(town.run));
}

void SigapRreoTest::partnershipsKeepTheirOrder()
{
    const Table balances = storedTable(u"SEQ SIGAPLRF_RO TITULO SALDO_INICIAL BIMESTRE ACUMULADA SALDO"_s,
                                       {{1, u"0117010100000000"_s, u"ATIVOS"_s, 1, 2, 3, 4}});
    const Table expense =
        storedTable(u"SEQ SIGAPLRF_RO TITULO COLUNA00 COLUNA01 COLUNA02 COLUNA03 COLUNA04 COLUNA05 "
                    "COLUNA06 COLUNA07 COLUNA08 COLUNA09 COLUNA10"_s,
                    {{1, u"0117020101000000"_s, u"DO ENTE"_s, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10}});
    TableRun town(bimester(2), {{u"RREO_ANEXO13_ESP"_s, balances}, {u"RREO_ANEXO13_DES"_s, expense}});
    SigapRecords records = RREOparcpublicprivada(town.run);
    // Here the stored lines come first, balances before expense, and the headings after them, the
    // opposite of the sold assets.
    QCOMPARE(accountsOf(records), u"0117010100000000 0117020101000000 0117000000000000 0117010000000000 "
                                  "0117020100000000"_s);
    // COLUNA01 is the current year and the years after it follow one column later: EC1 reads
    // COLUNA02 and EC9 reads COLUNA10.
    QCOMPARE(valuesOf(records, u"0117020101000000", u"pppExercicio pppDepExercCorrente pppEC1 pppEC9"_s),
             u"2016|1.00|2.00|10.00"_s);
}

void SigapRreoTest::projectionBecomesFourRecords()
{
    const Table lines =
        storedTable(u"GRUPO ORDEM SIGAPLRF_RO DISCRICAO ACUMULADA PREV_INICIAL PREV_ATUAL PERIODO "
                    "PERC SALDO"_s,
                    {{10, 106, u"0118090000000000"_s, u"Despesas"_s, 4, 1, 2, 3, 5, 6},
                     {10, 104, u"0118090000000000"_s, u"PROJEÇÃO"_s, 4, 1, 2, 3, 5, 6},
                     {8, 90, u"0118990000000000"_s, u"nada"_s, 4, 1, 2, 3, 5, 6},
                     {3, 30, u"0118030100000000"_s, u"RCL"_s, 4, 1, 2, 3, 5, 6}});
    TableRun town(bimester(6), {{u"BIM6_RREO_ANEXO14_SIGAP"_s, lines}});
    SigapRecords records = RREOdemonstrativosimplificado(town.run);
    // Four records come from the projection and one from the RCL line; the lines of order 104 and
    // of group 8 add none.
    QCOMPARE(records.count(), 24 + 4 + 1);
    const QString years =
        u"reoValorProjAtExercAnterior reoValorDecExerProj reoValorVigExerProj reoValorTriQuiExerProj"_s;
    // Each of the four records fills one year's element only. The first holds PREV_INICIAL (1) in
    // the first place, the fourth ACUMULADA (4) in the last, and the sixth digit of the account
    // counts the years.
    QCOMPARE(valuesOf(records, u"0118090101020000", years), u"1.00|0.00|0.00|0.00"_s);
    QCOMPARE(valuesOf(records, u"0118090401020000", years), u"0.00|0.00|0.00|4.00"_s);
    QCOMPARE(valuesOf(records, u"0118030100000000", u"reoRealizadaAteBim reoValorUnico"_s), u"4.00|4.00"_s);
}

void SigapRreoTest::statementCancelsWithoutSign()
{
    // The amounts agree with each other: 51000.5 carried over, less 4000.25 cancelled and 41000.5
    // paid, leaves 5999.75. ACUMULADA therefore holds the balance.
    const Table lines = storedTable(
        u"GRUPO ORDEM SIGAPLRF_RO DISCRICAO ACUMULADA PREV_INICIAL PREV_ATUAL PERIODO"_s,
        {{6, 60, u"0118060200000000"_s, u"NÃO PROCESSADOS"_s, 5999.75, 51000.5, -4000.25, 41000.5},
         {6, 61, u"0118060202000000"_s, u"Legislativo"_s, 0, 0, 0, 0}});
    TableRun town(bimester(2), {{u"BIM2_RREO_ANEXO14_SIGAP"_s, lines}});
    SigapRecords records = RREOdemonstrativosimplificado(town.run);
    const QString elements = u"reoInscritosaoFinalExercAnterior reoCancelados reoPagos reoSaldo"_s;
    QCOMPARE(valuesOf(records, u"0118060200000000", elements), u"51000.50|4000.25|41000.50|5999.75"_s);
    // A zero must not turn into -0.00 when the sign is taken from what was cancelled.
    QCOMPARE(valuesOf(records, u"0118060202000000", elements), u"0.00|0.00|0.00|0.00"_s);
}

void SigapRreoTest::missingResultsAreNamed()
{
    // No table is stored, so the builder has nothing to read.
    TableRun town(bimester(6), {});
    try {
        RREOprojecaoatuarial(town.run);
        // Reached only if the builder returns. Without it the test would pass when no Error is
        // thrown.
        QFAIL("written without its annex");
    } catch (const Error &error) {
        // The message has to name the annex, which tells the user what is still to be run. Only a
        // part is compared, so the wording around it is free.
        QVERIFY(error.message().contains("RREO_ANEXO10"_L1));
    }
}

// Runs without an application object, as these tests need no event loop; the moc file follows
// because the class is declared here.
QTEST_APPLESS_MAIN(SigapRreoTest)
#include "sigap_rreo_test.moc"
