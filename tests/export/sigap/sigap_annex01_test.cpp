/*
 * Gives RREObalancoorcamentario small tables of revenue and expense and compares what it makes of
 * them, either as records by account or as the bytes of the finished file. The helper bimester()
 * stores both tables under the names of a period and wraps them in a run for the builder. The
 * tests cover encoding, the order of records, the element each column goes to, derived sums and
 * the records added when the tables lack them. The last one checks sigapAmount on single values.
 */
#include "annex/run/period_kinds.h"
#include "export/sigap/builders/rreo.h"
#include "stored_copies.h"

using namespace Qt::StringLiterals;

class SigapAnnex01Test : public QObject
{
    Q_OBJECT

private slots:
    void writesWhatTheCourtReads();
    void takesEachColumnToItsElement();
    void addsUpTheTotal();
    void committedExpenseCountsOnce();
    void hasResultsWithoutTheirLines();
    void refusesTextsInPlaceOfAmounts();
};

namespace {

// The row lists in the tests follow this order, so a column moved here shifts the values there.
const QString revenueColumns =
    u"ORDEM SIGAPLRF_RO NOME PREV_INICIAL PREV_ATUAL PERIODO PERC1 ACUMULADA PERC2 AREALIZAR"_s;
const QString expenseColumns = u"ORDEM SIGAPLRF_RO NOME DOT_INICIAL DOT_ATUAL DEMP_PER DEMP_ACUM SALDOEMP "
                               "DLIQ_PER DLIQ_ACUM SALDO DPAG_ACUM RP_NAO_PROCESSADO"_s;

const QString deficit = u"0101010600000000"_s;
const QString surplus = u"0101020600000000"_s;
const QString total = u"0101020700000000"_s;

TableRun bimester(int number, const std::vector<QVariantList> &revenue,
                  const std::vector<QVariantList> &expense)
{
    // The table names count from 1 but the periods from 0: bimester 6 is BIM6_ and period 5.
    const QString stamp = u"BIM%1_"_s.arg(number);
    return {bimesters().period(2016, number - 1),
            {{stamp + u"RREO_ANEXO01_REC_SIGAP"_s, storedTable(revenueColumns, revenue)},
             {stamp + u"RREO_ANEXO01_DES_SIGAP"_s, storedTable(expenseColumns, expense)}}};
}

} // namespace

void SigapAnnex01Test::writesWhatTheCourtReads()
{
    TableRun town = bimester(1, {{1, u"0101010101010000"_s, u"  A & B\n<1> – €"_s, 1, 1, 1, 1, 1, 1, 1}}, {});
    const QByteArray file = RREObalancoorcamentario(town.run).file(u"RREOBalancoOrcamentario"_s);
    const QByteArray start = "<?xml version=\"1.0\" encoding=\"ISO-8859-1\"?>\r\n"
                             "<RREOBalancoOrcamentario>\r\n"
                             "<ElemRREOBalancoOrcamentario>\r\n"
                             "<booCodigoEntidade>12</booCodigoEntidade>\r\n"
                             "<booBimestre>1</booBimestre>\r\n"
                             "<booMesAnoMovimento>2016-02-29</booMesAnoMovimento>\r\n"
                             "<booContaLRF></booContaLRF>\r\n";
    QCOMPARE(file.first(start.size()), start); // the missing deficit has no account, so that it comes first
    // The literal is split because the A of the next part is a hex digit and would be read as part
    // of the escape.
    QVERIFY(file.contains("<booDescricaoContaLRF>BALAN\xC7O OR\xC7"
                          "AMENT\xC1RIO</booDescricaoContaLRF>"));
    // Leading spaces stay, the line break becomes a space, and the dash and the euro sign, which
    // ISO-8859-1 lacks, are written as character references.
    QVERIFY(file.contains(">  A &amp; B &lt;1&gt; &#8211; &#8364;<"));
    QVERIFY(file.endsWith("</ElemRREOBalancoOrcamentario>\r\n</RREOBalancoOrcamentario>\r\n"));
    QVERIFY(file.indexOf("0101010000000000") < file.indexOf("0101010101010000"));
    QVERIFY(file.indexOf("0101010101010000") < file.indexOf("0101020000000000"));
}

void SigapAnnex01Test::takesEachColumnToItsElement()
{
    TableRun town = bimester(2,
                             {{1, u"0101010101010000"_s, u"IPTU"_s, 1.005, 2, 3, 998.99, 5, 999, -0.001},
                              {2, u"0000000000000000"_s, u"not exported"_s, 1, 1, 1, 1, 1, 1, 1},
                              {3, u"  "_s, u"neither"_s, 1, 1, 1, 1, 1, 1, 1},
                              {4, deficit, u"DÉFICIT (VI)"_s, 1, 1, 1, 1, 77.5, 1, 1}},
                             {{1, u"0101020101010000"_s, u"PESSOAL"_s, 1, 2, 3, 4, 5, 6, 7.25, 8, 9, 10.5}});
    SigapRecords records = RREObalancoorcamentario(town.run);
    // Five records are there even for empty tables. The deficit given here takes the place of one
    // of them, IPTU and PESSOAL come on top, and the rows with a zero or blank account add none,
    // which makes 7.
    QCOMPARE(records.count(), 3 + 2 + 2);
    // As a double, 1.005 lies slightly below its value and must still round up to 1.01. A
    // percentage of 999 comes out as 0.00 while 998.99 stays, and -0.001 loses its minus sign.
    QCOMPARE(valuesOf(records, u"0101010101010000",
                      u"booDescricaoContaLRF booPrevisaoInicial booPrevisaoAtualizada booReceitaRealnoBim "
                      "booPercReceitaRealnoBim booReceitaRealateBim booPercReceitaRealateBim "
                      "booSaldoaRealizar booDotacaoInicial booValorUnico"_s),
             u"IPTU|1.01|2.00|3.00|998.99|5.00|0.00|0.00|0.00|0.00"_s);
    QCOMPARE(valuesOf(records, deficit, u"booDescricaoContaLRF booReceitaRealateBim booValorUnico"_s),
             u"DÉFICIT (VI)|0.00|77.50"_s);
    QCOMPARE(valuesOf(records, u"0101020101010000",
                      u"booPrevisaoInicial booDotacaoInicial booDotacaoAtualizada booDespEmpnoBim "
                      "booDespEmpateBim booSaldoDODespEmpenhada booDespLiqnoBim booDespLiqateBim "
                      "booDODespLiquidada booDespPaqateBim booDespInscRAPNProcessados booValorUnico"_s),
             u"0.00|1.00|2.00|3.00|4.00|5.00|6.00|7.25|8.00|9.00|10.50|17.75"_s);
}

// The annex leaves the balances of its total blank; the court wants those of the subtotal.
void SigapAnnex01Test::addsUpTheTotal()
{
    TableRun town =
        bimester(6, {},
                 {{80, u"0101020500000000"_s, u"SUBTOTAL"_s, 0, 0, 0, 100.3, 33.1, 0, 90.1, 44.2, 0, 10.2},
                  {90, surplus, u"SUPERÁVIT"_s, {}, {}, {}, {}, {}, {}, 5.4, {}, {}, {}},
                  {100, total, u"TOTAL"_s, 0, 0, 0, 100.3, {}, 0, 95.5, {}, 0, 10.2}});
    SigapRecords records = RREObalancoorcamentario(town.run);
    QCOMPARE(valuesOf(records, surplus, u"booDespLiqateBim booValorUnico booDespEmpateBim"_s),
             u"5.40|5.40|0.00"_s);
    // 33.10 and 44.20 come from the subtotal, 95.50 is the total's own, and 105.70 is that 95.5
    // plus the 10.2 carried over.
    QCOMPARE(valuesOf(records, total,
                      u"booSaldoDODespEmpenhada booDODespLiquidada booDespLiqateBim booValorUnico"_s),
             u"33.10|44.20|95.50|105.70"_s);
}

// In December the entity may count what is committed as liquidated; what is carried over is in that already.
void SigapAnnex01Test::committedExpenseCountsOnce()
{
    // Committed and liquidated are both 100.3, so the 10.2 is not added again; 110.50 would count
    // it twice.
    TableRun town =
        bimester(6, {}, {{1, u"0101020101010000"_s, u"PESSOAL"_s, 0, 0, 0, 100.3, 0, 0, 100.3, 0, 0, 10.2}});
    SigapRecords records = RREObalancoorcamentario(town.run);
    QCOMPARE(valuesOf(records, u"0101020101010000", u"booDespInscRAPNProcessados booValorUnico"_s),
             u"10.20|100.30"_s);
}

void SigapAnnex01Test::hasResultsWithoutTheirLines()
{
    TableRun town = bimester(3, {}, {});
    SigapRecords records = RREObalancoorcamentario(town.run);
    QCOMPARE(records.count(), 3 + 2);
    // The empty account picks a result that has no line: it has no description, but still an
    // amount of zero.
    QCOMPARE(valuesOf(records, u"", u"booDescricaoContaLRF booValorUnico"_s), u"|0.00"_s);
}

void SigapAnnex01Test::refusesTextsInPlaceOfAmounts()
{
    // A blank counts as zero, but any other text that is no number has to throw instead of
    // reaching the file as an amount.
    QCOMPARE(sigapAmount(QVariant(u" "_s)), u"0.00"_s);
    QCOMPARE(sigapAmount(QVariant(-1234.567)), u"-1234.57"_s);
    QVERIFY_THROWS_EXCEPTION(ConversionError, sigapAmount(QVariant(u"abc"_s)));
}

QTEST_APPLESS_MAIN(SigapAnnex01Test)
#include "sigap_annex01_test.moc"
