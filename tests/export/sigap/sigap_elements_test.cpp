/*
 * Checks which table column ends up in which XML element. A data row names the builder, the end of
 * the stored table's name, the cells of one line and pairs of element and column. For each row,
 * oneLine makes a table with a different amount in each column, the builder gets it under the
 * matching name and an empty copy under the others, and recordOf picks the record from the file
 * text. Listed elements must show what textOf works out from their columns and other amounts 0.00,
 * so a column that strays into a wrong element fails too.
 */
#include "annex/run/period_kinds.h"
#include "export/sigap/builders/rgf.h"
#include "export/sigap/builders/rreo.h"
#include "export/sigap/builders/typed_records.h"
#include "stored_copies.h"

#include <QRegularExpression>

using namespace Qt::StringLiterals;

// Which column of its annex stands in which element of the court's record, for all elements of all files. No
// two columns hold the same amount.
class SigapElementsTest : public QObject
{
    Q_OBJECT

private slots:
    void eachHasItsColumn_data();
    void eachHasItsColumn();
};

namespace {

using Builder = SigapRecords (*)(const SigapRun &run);

// A line with these cells, "GRUPO=1 NOME=x", and another amount in each of those columns. The columns that
// builders order and describe by are there in any case.
Table oneLine(const QString &cells, const QStringList &amounts)
{
    // The fixed fields below come first, fifteen of them, so the amounts start at the sixteenth
    // field or later.
    Table table;
    for (const QString &name : {u"GRUPO"_s, u"ORDEM"_s, u"SEQ"_s, u"QUADRO"_s, u"ANO"_s})
        table.addField({name, FieldType::Integer});
    for (const QString &name :
         {u"SIGAPLRF_RO"_s, u"NOME"_s, u"NOCAT"_s, u"NFUNCAO"_s, u"TITULO"_s, u"DISCRICAO"_s, u"DESCRICAO"_s,
          u"TIPO"_s, u"VINCULADO"_s, u"VINCODIGONOME"_s})
        table.addField({name});
    const int line = table.append();
    // Cells are split at spaces, so a value cannot hold one. Only the first equals sign separates;
    // the rest belongs to the value. A column outside the fixed lists, such as ExercicioA, is
    // added here.
    for (const QString &cell : cells.split(u' ')) {
        const QString column = cell.section(u'=', 0, 0);
        if (!table.has(column))
            table.addField({column});
        table.set(line, column, cell.section(u'=', 1));
    }
    for (const QString &column : amounts) {
        // A fixed column, or one the line has set, keeps its value and gets no amount, so
        // ExercicioA stays 2014.
        if (table.has(column))
            continue;
        table.addField({column, FieldType::Float});
        // The factor is the number of fields including this one: the sixteenth gets 176.16, the
        // seventeenth 187.17. Each new column raises it, so no two amounts are alike and none is
        // zero.
        table.set(line, column, 11.01 * static_cast<double>(table.fields().size()));
    }
    return table;
}

// Works out the right side of one pair from the table: "A+B" adds two columns and "-A" turns the
// sign. With two decimals the result reads like an amount in the file.
QString textOf(const Table &table, const QString &columns)
{
    double sum = 0;
    for (const QString &column : columns.split(u'+')) {
        const bool isTakenOff = column.startsWith(u'-');
        const QString name = isTakenOff ? column.sliced(1) : column;
        // A column that is not Float ends the sum and gives its text as it stands, so it can be
        // compared but cannot be part of a sum.
        if (table.fields()[table.column(name)].type != FieldType::Float)
            return table.text(0, name);
        sum += isTakenOff ? -table.amount(0, name) : table.amount(0, name);
    }
    return QString::number(sum, 'f', 2);
}

// The elements of the account's record as the file has them; of the first record where there are no accounts.
QMap<QString, QString> recordOf(const QByteArray &file, const QString &account)
{
    // The dot has to match line breaks because a record spans several lines, and the lazy star
    // stops at the first closing tag; a greedy one would take all records for one. ElemX comes
    // from the name X that the test gives the file.
    static const QRegularExpression record(u"<ElemX>(.*?)</ElemX>"_s,
                                           QRegularExpression::DotMatchesEverythingOption);
    // Only elements without children match: their text has no opening bracket, and the closing tag
    // must repeat the name.
    static const QRegularExpression element(u"<(\\w+)>([^<]*)</\\1>"_s);
    for (const auto &found : record.globalMatch(QString::fromLatin1(file))) {
        // Only the start of the account is compared, as nothing closes the text searched for. The
        // first record that fits is taken.
        if (!account.isEmpty() && !found.captured(1).contains(u"ContaLRF>"_s + account))
            continue;
        QMap<QString, QString> values;
        for (const auto &value : element.globalMatch(found.captured(1)))
            values.insert(value.captured(1), value.captured(2));
        return values;
    }
    // Without a record the map is empty, and the listed elements then fail against their expected
    // values.
    return {};
}

} // namespace

void SigapElementsTest::eachHasItsColumn_data()
{
    QTest::addColumn<Builder>("fill");
    QTest::addColumn<QString>("stored"); // as it ends; all others are empty
    QTest::addColumn<QString>("line");
    QTest::addColumn<QString>("account");  // as it begins
    QTest::addColumn<QString>("elements"); // "element=COLUMN"; all others are zero
    QTest::addColumn<RunPeriod>("period");

    // Periods count from 0, so 5 is the last bimester of the year; the RREO and the typed rows run
    // in it.
    const RunPeriod december = bimesters().period(2016, 5);
    const auto rreo = [&](const char *name, Builder fill, const QString &stored, const QString &line,
                          const QString &account, const QString &elements) {
        QTest::newRow(name) << fill << stored << line << account << elements << december;
    };
    // Only the revenue table has a line here, while the expense table of the same builder is
    // empty; the next row turns that round.
    rreo("I, revenue", RREObalancoorcamentario, u"ANEXO01_REC_SIGAP"_s, u"SIGAPLRF_RO=0101010101010000"_s,
         u"0101010101010000"_s,
         u"booPrevisaoInicial=PREV_INICIAL booPrevisaoAtualizada=PREV_ATUAL booReceitaRealnoBim=PERIODO "
         "booPercReceitaRealnoBim=PERC1 booReceitaRealateBim=ACUMULADA booPercReceitaRealateBim=PERC2 "
         "booSaldoaRealizar=AREALIZAR"_s);
    // Committed and liquidated differ here, so booValorUnico is a real sum: DLIQ_ACUM is the 22nd
    // field with 242.22, RP_NAO_PROCESSADO the 25th with 275.25, and the element must read 517.47.
    rreo("I, expense", RREObalancoorcamentario, u"ANEXO01_DES_SIGAP"_s, u"SIGAPLRF_RO=0101020101010000"_s,
         u"0101020101010000"_s,
         u"booDotacaoInicial=DOT_INICIAL booDotacaoAtualizada=DOT_ATUAL booDespEmpnoBim=DEMP_PER "
         "booDespEmpateBim=DEMP_ACUM booSaldoDODespEmpenhada=SALDOEMP booDespLiqnoBim=DLIQ_PER "
         "booDespLiqateBim=DLIQ_ACUM booDODespLiquidada=SALDO booDespPaqateBim=DPAG_ACUM "
         "booDespInscRAPNProcessados=RP_NAO_PROCESSADO booValorUnico=DLIQ_ACUM+RP_NAO_PROCESSADO"_s);
    rreo("II", RREObalancofuncao, u"ANEXO02_SIGAP"_s, u"SIGAPLRF_RO=0102010110000000"_s,
         u"0102010110000000"_s,
         u"bfuDotacaoInicial=DOT_INICIAL bfuDotacaoAtualizada=DOT_ATUAL bfuDespEmpnoBim=DEMP_PER "
         "bfuDespEmpateBim=DEMP_ACUM bfuPercDespEmpateBim=DEMP_TPERC bfuSaldoDODespEmpenhada=SALDOEMP "
         "bfuDespLiqnoBim=DLIQ_PER bfuDespLiqateBim=DLIQ_ACUM bfuPercDespLiqateBim=DLIQ_TPERC "
         "bfuSaldoDODespLiquidada=SALDO bfuRAPNaoProcessados=RP_NAO_PROCESSADO "
         "bfuValorUnico=DLIQ_ACUM+RP_NAO_PROCESSADO"_s);
    // VALOR13 goes to the element numbered 11, the number falls by one with each column, and
    // VALOR24 goes to the one without a number. rclTotal has to be the sum of all twelve, 2840.58
    // with the amounts of oneLine.
    rreo("III", RREOreccorrenteliquida, u"ANEXO03_SIGAP"_s, u"SIGAPLRF_RO=0103010100000000"_s,
         u"0103010100000000"_s,
         u"rclVMR11=VALOR13 rclVMR10=VALOR14 rclVMR09=VALOR15 rclVMR08=VALOR16 rclVMR07=VALOR17 "
         "rclVMR06=VALOR18 rclVMR05=VALOR19 rclVMR04=VALOR20 rclVMR03=VALOR21 rclVMR02=VALOR22 "
         "rclVMR01=VALOR23 rclVMR=VALOR24 rclPrevisaoAtualizada=PREV_ATUAL "
         "rclTotal=VALOR13+VALOR14+VALOR15+VALOR16+VALOR17+VALOR18+VALOR19+VALOR20+VALOR21+VALOR22+VALOR23+"
         "VALOR24"_s);
    // QUADRO decides on the elements: PREV_INICIAL goes to rppsPrevisaoInicial in 1 but to
    // rppsDotacaoInicial in 2, while 5 and 6 take ACUMULADO to elements of their own.
    rreo(
        "IV, revenue", RREOdespesareceitarpps, u"ANEXO04_SIGAP"_s, u"SIGAPLRF_RO=0104010100000000 QUADRO=1"_s,
        u"0104010100000000"_s,
        u"rppsPrevisaoInicial=PREV_INICIAL rppsPrevisaoAtualizada=PREV_ATUAL rppsReceitaRealateBim=ACUMULADO "
        "rppsReceitaRealateBimExecAnterior=ACUMULADO_ANT"_s);
    rreo("IV, expense", RREOdespesareceitarpps, u"ANEXO04_SIGAP"_s,
         u"SIGAPLRF_RO=0104020100000000 QUADRO=2"_s, u"0104020100000000"_s,
         u"rppsDotacaoInicial=PREV_INICIAL rppsDotacaoAtualizada=PREV_ATUAL rppsDespEmpateBim=EMPENHADO "
         "rppsDespEmpateBimExercAnterior=EMPENHADO_ANT rppsDespLiqateBim=ACUMULADO "
         "rppsDespLiqateBimExercAnterior=ACUMULADO_ANT rppsRAPNaoProcessados=RP_NAO_PROCESSADO "
         "rppsRAPNaoProcessadosExercAnterior=RP_NAO_PROCESSADO_ANT"_s);
    rreo("IV, reserve", RREOdespesareceitarpps, u"ANEXO04_SIGAP"_s,
         u"SIGAPLRF_RO=0104050100000000 QUADRO=5"_s, u"0104050100000000"_s, u"rppsValorUnico=ACUMULADO"_s);
    rreo("IV, assets", RREOdespesareceitarpps, u"ANEXO04_SIGAP"_s, u"SIGAPLRF_RO=0104070100000000 QUADRO=6"_s,
         u"0104070100000000"_s, u"rppsValorExercicio=ACUMULADO rppsValorExercicioAnterior=ACUMULADO_ANT"_s);
    // GRUPO changes what BIM_ANT and BIM_ATUAL fill: balances in group 1, the values of the
    // bimester and up to it in group 2.
    rreo("V, debt", RREOresultadoNominal, u"ANEXO05_SIGAP"_s, u"SIGAPLRF_RO=0106010100000000 GRUPO=1"_s,
         u"0106010100000000"_s,
         u"rnSaldoExercAnterior=EXER_ANT rnSaldoBimAnterior=BIM_ANT rnSaldoBimAtual=BIM_ATUAL"_s);
    rreo("V, result", RREOresultadoNominal, u"ANEXO05_SIGAP"_s, u"SIGAPLRF_RO=0106020100000000 GRUPO=2"_s,
         u"0106020100000000"_s, u"rnValorBimestre=BIM_ANT rnValorAteBimestre=BIM_ATUAL"_s);
    // The line has no account, so the builder has to supply the one expected here. The result of
    // IX, the balance of XI and both rows of RGF VI check the same.
    rreo("V, target", RREOresultadoNominal, u"ANEXO05_METAFISCAL"_s, u"SEQ=1"_s, u"0106030100000000"_s,
         u"rnValorUnico=VALOR"_s);
    rreo("VI, revenue", RREOresultadoprimario, u"ANEXO06_SIGAP"_s, u"SIGAPLRF_RO=0107010101000000 GRUPO=1"_s,
         u"0107010101000000"_s,
         u"rpPrevisaoAtualizada=PREV_ATUAL rpReceitaRealateBim=ACUMULADA "
         "rpReceitaRealateBimExecAnterior=ACUM_ANTER"_s);
    // There are two sums, one for each year: 209.19 + 231.21 = 440.40 and 220.20 + 242.22 =
    // 462.42. Carried over amounts taken from the wrong year would give 451.41 in both.
    rreo("VI, expense", RREOresultadoprimario, u"ANEXO06_SIGAP"_s, u"SIGAPLRF_RO=0107050100000000 GRUPO=3"_s,
         u"0107050100000000"_s,
         u"rpDotacaoAtualizada=PREV_ATUAL rpDespEmpateBim=EMPENHO rpDespEmpateBimExercAnterior=EMPENHO_ANTER "
         "rpDespLiqateBim=ACUMULADA rpDespLiqateBimExercAnterior=ACUM_ANTER "
         "rpValorUnico=ACUMULADA+RP_NAO_PROCESSADO rpValorUnicoExcAnt=ACUM_ANTER+RP_NAO_PROCESSADO_ANTER "
         "rpDespInscRAPNProcessados=RP_NAO_PROCESSADO "
         "rpDespInscRAPNProcessadosExecAnt=RP_NAO_PROCESSADO_ANTER"_s);
    // Cancelled amounts change sign on the way: RP_CANC holds 209.19 and rappCancelados must be
    // -209.19. The same goes for RPN_CANC, and for PREV_ATUAL in group 6 of annex 14.
    rreo("VII", RREOrestosapagar, u"ANEXO07_SIGAP"_s, u"SIGAPLRF_RO=0109010103000000"_s,
         u"0109010103000000"_s,
         u"rappInscExercAnteriores=RP_ANT rappInscFinalExercAnterior=RP_EXER rappPagos=RP_PAGO "
         "rappCancelados=-RP_CANC rappSaldo=RP_APAGAR ranpInscExercAnteriores=RPN_ANT "
         "ranpInscFinalExercAnterior=RPN_EXER ranpLiquidados=RPN_LIQUIDADO ranpPagos=RPN_PAGO "
         "ranpCancelados=-RPN_CANC ranpSaldo=RPN_APAGAR ranpSaldoTotal=SALDO_TOTAL"_s);
    rreo("VIII, revenue", RREOreceitasedespesasMDE, u"ANEXO08_SIGAP"_s,
         u"SIGAPLRF_RO=0110010101010000 QUADRO=1"_s, u"0110010101010000"_s,
         u"mdePrevisaoInicial=PREV_INICIAL mdePrevisaoAtualizada=PREV_ATUAL mdeReceitaRealateBim=ACUMULADO "
         "mdePercReceitaRealateBim=PERCENTUAL"_s);
    rreo("VIII, expense", RREOreceitasedespesasMDE, u"ANEXO08_SIGAP"_s,
         u"SIGAPLRF_RO=0110030100000000 QUADRO=6"_s, u"0110030100000000"_s,
         u"mdeDotacaoInicial=PREV_INICIAL mdeDotacaoAtualizada=PREV_ATUAL mdeDespEmpateBim=EMPENHADO_ACUM "
         "mdePercDespEmpeateBim=PERCENTUAL_EMP mdeDespLiqateBim=ACUMULADO mdePercDespLiqateBim=PERCENTUAL "
         "mdeDespInscRAPNProcessados=RESTOS mdeValorUnico=ACUMULADO+RESTOS"_s);
    // QUADRO 13 and 14 share PERIODO and ACUMULADO but send them to different elements, so a
    // builder that overlooked QUADRO could not pass both rows.
    rreo("VIII, carried over", RREOreceitasedespesasMDE, u"ANEXO08_SIGAP"_s,
         u"SIGAPLRF_RO=0110130100000000 QUADRO=13"_s, u"0110130100000000"_s,
         u"mdeSaldoateBim=PERIODO mdeRAPCancelados=ACUMULADO"_s);
    rreo("VIII, funds", RREOreceitasedespesasMDE, u"ANEXO08_SIGAP"_s,
         u"SIGAPLRF_RO=0110140100000000 QUADRO=14"_s, u"0110140100000000"_s,
         u"mdeValorFundeb=ACUMULADO mdeValorFundef=PERIODO"_s);
    rreo("IX, revenue", RREOoperacdecreditodespcapital, u"ANEXO09_SIGAP_R"_s,
         u"SIGAPLRF_RO=0111010100000000"_s, u"0111010100000000"_s,
         u"cdcPrevisaoAtual=PREV_ATUAL cdcReceitaRealizada=ACUMULADA cdcSaldonaoRealizado=SALDO"_s);
    // Here ACUMULADA goes to what is carried over and PERIODO to what is liquidated, while in the
    // _R table ACUMULADA is the revenue received.
    rreo("IX, expense", RREOoperacdecreditodespcapital, u"ANEXO09_SIGAP_D"_s,
         u"SIGAPLRF_RO=0111020100000000"_s, u"0111020100000000"_s,
         u"cdcDotacaoAtual=PREV_ATUAL cdcDespEmpenhada=EMPENHADO cdcDespLiquidada=PERIODO "
         "cdcDespInscRAPNProcessados=ACUMULADA cdcSaldonaoExecutado=SALDO"_s);
    rreo("IX, result", RREOoperacdecreditodespcapital, u"ANEXO09_SIGAP_A"_s, u"SEQ=1"_s,
         u"0111020400000000"_s, u"cdcResOper1=PREV_ATUAL cdcResOper2=ACUMULADA cdcResOper3=SALDO"_s);
    // Without an account the first record of the file is taken. The result has to be the stored
    // RECALCULADO, 198.18, and not RECEITA less DESPESA, which would be -11.01 with these amounts.
    rreo("X", RREOprojecaoatuarial, u"ANEXO10"_s, u"ANO=2016"_s, {},
         u"proRecPrevidenciaria=RECEITA proDespPrevidenciaria=DESPESA proResultadoPrevidenciario=RECALCULADO "
         "proSaldoFinExercicio=SALDO"_s);
    rreo("XI, revenue", RREOalienacaoativoaplicrecursos, u"ANEXO11_SIGAP"_s,
         u"SIGAPLRF_RO=0114010100000000 GRUPO=1"_s, u"0114010100000000"_s,
         u"aarPrevisaoAtual=PREV_ATUAL aarReceitaRealizada=ACUMULADA aarSaldoaRealizar=SALDO"_s);
    rreo("XI, expense", RREOalienacaoativoaplicrecursos, u"ANEXO11_SIGAP"_s,
         u"SIGAPLRF_RO=0114020100000000 GRUPO=3"_s, u"0114020100000000"_s,
         u"aarDotacaoAtual=PREV_ATUAL aarDespEmpenhada=EMPENHADAS aarDespLiquidada=ACUMULADA "
         u"aarDespPaga=PAGAS "
         "aarDespInscRAPNProcessados=RP_NAO_PROCESSADOS aarPagRAP=RP_PAGOS aarSaldoaExecutar=SALDO"_s);
    rreo("XI, balance", RREOalienacaoativoaplicrecursos, u"ANEXO11_SIGAP"_s, u"GRUPO=5"_s,
         u"0114030100000000"_s,
         u"aarSFAExercAnterior=PREV_ATUAL aarSFAExercicio=ACUMULADA aarSFAAtual=SALDO"_s);
    // Without this line the court gets no file on health.
    const QString healthRevenue = u"0116010100000000"_s;
    rreo("XII, revenue", RREOreceitasedespesasSaude, u"ANEXO12_SIGAP"_s,
         u"SIGAPLRF_RO=0116010100000000 GRUPO=1"_s, healthRevenue,
         u"assPrevisaoInicial=PREV_INICIAL assPrevisaoAtualizada=PREV_ATUAL assReceitaRealateBim=ACUMULADA "
         "assPercReceitaRealateBim=PERC"_s);
    // The rows of this annex keep one account and change only GRUPO, and ACUMULADA lands in a
    // different element in each of the four.
    rreo("XII, expense", RREOreceitasedespesasSaude, u"ANEXO12_SIGAP"_s,
         u"SIGAPLRF_RO=0116010100000000 GRUPO=10"_s, healthRevenue,
         u"assDotacaoInicial=PREV_INICIAL assDotacaoAtualizada=PREV_ATUAL assDespEmpateBim=PERIODO "
         "assVlrPercDespEmp=PERC_EMP assDespLiqateBim=ACUMULADA assVlrPercDespLiquid=PERC "
         "assDespInscRAPNProcessados=NPROCESSADO assValorUnico=ACUMULADA+NPROCESSADO"_s);
    rreo("XII, carried over", RREOreceitasedespesasSaude, u"ANEXO12_SIGAP"_s,
         u"SIGAPLRF_RO=0116010100000000 GRUPO=50"_s, healthRevenue,
         u"assRAPInscritos=PREV_INICIAL assRAPCancelados=PREV_ATUAL assRAPPagos=PERIODO "
         u"assRAPaPagar=ACUMULADA "
         "assParcelaConsideradaNoLimite=NPROCESSADO"_s);
    rreo("XII, control", RREOreceitasedespesasSaude, u"ANEXO12_SIGAP"_s,
         u"SIGAPLRF_RO=0116010100000000 GRUPO=60"_s, healthRevenue,
         u"assSaldoInicial=PREV_INICIAL assDespesasCusteadas=PREV_ATUAL assSaldoFinal=ACUMULADA"_s);
    rreo("XIII, balances", RREOparcpublicprivada, u"ANEXO13_ESP"_s, u"SIGAPLRF_RO=0117010100000000"_s,
         u"0117010100000000"_s,
         u"pppExercAnterior=SALDO_INICIAL pppRegBimestre=BIMESTRE pppRegateBimestre=ACUMULADA "
         "pppSaldoTotal=SALDO"_s);
    // From pppEC1 on, the column number is one ahead of the element's: COLUNA02 fills pppEC1 and
    // COLUNA10 fills pppEC9, as 00 and 01 go to the previous and the current year.
    rreo("XIII, expense", RREOparcpublicprivada, u"ANEXO13_DES"_s, u"SIGAPLRF_RO=0117020101000000"_s,
         u"0117020101000000"_s,
         u"pppDepExercAnterior=COLUNA00 pppDepExercCorrente=COLUNA01 pppEC1=COLUNA02 pppEC2=COLUNA03 "
         "pppEC3=COLUNA04 pppEC4=COLUNA05 pppEC5=COLUNA06 pppEC6=COLUNA07 pppEC7=COLUNA08 pppEC8=COLUNA09 "
         "pppEC9=COLUNA10"_s);
    // Goes through rreo with one table and one account throughout, so that only the group can
    // decide on the elements.
    const auto summary = [&](const char *name, int group, const QString &elements) {
        rreo(name, RREOdemonstrativosimplificado, u"ANEXO14_SIGAP"_s,
             u"SIGAPLRF_RO=0118990000000000 GRUPO=%1"_s.arg(group), u"0118990000000000"_s, elements);
    };
    summary("XIV, revenue", 3, u"reoRealizadaAteBim=ACUMULADA reoValorUnico=ACUMULADA"_s);
    summary("XIV, results", 5,
            u"reoMetaFixada=PREV_INICIAL reoResultadoatebimestre=ACUMULADA reoPercRelacaMeta=PERC"_s);
    summary("XIV, carried over", 6,
            u"reoInscritosaoFinalExercAnterior=PREV_INICIAL reoCancelados=-PREV_ATUAL reoPagos=PERIODO "
            "reoSaldo=ACUMULADA"_s);
    summary("XIV, education", 7, u"reoValorApurateBim=ACUMULADA reoPercAplicateBim=SALDO"_s);
    summary("XIV, credit", 9, u"reoValorApurateBim=ACUMULADA reoSaldoNaoRealiz=SALDO"_s);

    // Unlike rreo it takes a period, by default the third quadrimester; the rows of months and of
    // the semester give their own.
    const auto rgf = [&](const char *name, Builder fill, const QString &stored, const QString &line,
                         const QString &account, const QString &elements,
                         const RunPeriod &period = quadrimesters().period(2016, 2)) {
        QTest::newRow(name) << fill << stored << line << account << elements << period;
    };
    rgf("RGF I, expense", RGFdespesacompessoal, u"ANEXO01_SIGAP"_s, u"SIGAPLRF_RO=0201010100000000 SEQ=1"_s,
        u"0201010100000000"_s, u"dcpDespLiquidadas=TOTAL dcpDespInscRAPNProcessadas=RESTOS"_s);
    // With SEQ 60, TOTAL goes to dcpValorUnico instead of dcpDespLiquidadas, and the percentage
    // comes from PREV_ATUAL; the builder of the months takes it from PERC.
    rgf("RGF I, limits", RGFdespesacompessoal, u"ANEXO01_SIGAP"_s, u"SIGAPLRF_RO=0201050000000000 SEQ=60"_s,
        u"0201050000000000"_s, u"dcpValorUnico=TOTAL dcpValorUnicoPerc=PREV_ATUAL"_s);
    const RunPeriod november = managementMonths().period(2016, 10);
    // The number in the element is 13 less that of the column, so VALOR04 fills dcpDespLiqMR9;
    // VALOR13 goes to the element without a number.
    rgf("RGF I, months", RGFdespesacompessoaldetalhada, u"ANEXO01_SIGAP"_s,
        u"SIGAPLRF_RO=0201010100000000 TIPO=1"_s, u"0201010100000000"_s,
        u"dcpDespLiqMR11=VALOR02 dcpDespLiqMR10=VALOR03 dcpDespLiqMR9=VALOR04 dcpDespLiqMR8=VALOR05 "
        "dcpDespLiqMR7=VALOR06 dcpDespLiqMR6=VALOR07 dcpDespLiqMR5=VALOR08 dcpDespLiqMR4=VALOR09 "
        "dcpDespLiqMR3=VALOR10 dcpDespLiqMR2=VALOR11 dcpDespLiqMR1=VALOR12 dcpDespLiqMR=VALOR13 "
        "dcpDespLiquidadas=TOTAL dcpDespInscRAPNProcessadas=VALORRP"_s,
        november);
    rgf("RGF I, limits of months", RGFdespesacompessoaldetalhada, u"ANEXO01_SIGAP"_s,
        u"SIGAPLRF_RO=0201050000000000 TIPO=30"_s, u"0201050000000000"_s,
        u"dcpValorUnico=TOTAL dcpValorUnicoPerc=PERC"_s, november);
    // The years and quadrimesters are set here, each to another value, so that swapped columns
    // would show. The limits and percentages are not named and get their amounts from oneLine.
    // Both rows on the way back use this line.
    const QString wayBack = u"SIGAPLRF_RO=0202060000000000 ExercicioA=2014 QuadA=9 ExercicioB=2015 QuadB=7 "
                            "ExercicioC=2016 QuadC=8"_s;
    rgf("RGF I, way back", RGFRetornoAoLimitePessoal, u"ANEXO01_RETLIM_SIGAP"_s, wayBack, {},
        u"rlpExercicio=ExercicioA rlpPeriodoExcedente=QuadA rlpExercicio1=ExercicioB "
        "rlpQuadrimestreAjuste1=QuadB rlpExercicio2=ExercicioC rlpQuadrimestreAjuste2=QuadC "
        "rlpLimiteMaximo=OcorrQuadLim rlpPercDTP=OcorrPercDTP rlpPercExcedente=OcorrQuadExcedente "
        "rlpRedExcedente=Quad1Redutor rlpPercLimite1=Quad1Lim rlpPercDTP1=Quad1PercDTP "
        "rlpRedResidual=Quad2Redutor rlpPercLimite2=Quad2Lim rlpPercDTP2=Quad2PercDTP"_s);
    rgf("RGF II", RGFdividaconsolidada, u"ANEXO02_SIGAP"_s, u"SIGAPLRF_RO=0202010100000000 ORDEM=1"_s,
        u"0202010100000000"_s,
        u"dclSaldoExercAnterior=EXER_ANT dclSaldoExerc1=QUADR1 dclSaldoExerc2=QUADR2 dclSaldoExerc3=QUADR3"_s);
    // This table names its columns differently from the one above, QUAD1 for QUADR1 and EXERC_ANT
    // for EXER_ANT, though both fill the same elements.
    rgf("RGF II, pensions", RGFdividaconsolidada, u"ANEXO02_SIGAP_PREV"_s, u"SIGAPLRF_RO=0202050100000000"_s,
        u"0202050100000000"_s,
        u"dclSaldoExercAnterior=EXERC_ANT dclSaldoExerc1=QUAD1 dclSaldoExerc2=QUAD2 dclSaldoExerc3=QUAD3"_s);
    rgf("RGF II, way back", RGFretornoaolimitedivida, u"ANEXO02_RETLIM_SIGAP"_s, wayBack, {},
        u"rldExercicio=ExercicioA rldQuadrimestreExced=QuadA rldExercicio1=ExercicioB "
        "rldQuadrimestreAjuste1=QuadB rldExercicio2=ExercicioC rldQuadrimestreAjuste2=QuadC "
        "rldLimiteMaximo=OcorrQuadLim rldPercDCL=OcorrPercDTP rldPercExcedente=OcorrQuadExcedente "
        "rldRedExcedente1=Quad1Redutor rldPercLimite1=Quad1Lim rldPercDCL1=Quad1PercDTP "
        "rldRedExcedente2=Quad2Redutor rldPercLimite2=Quad2Lim rldPercDCL2=Quad2PercDTP"_s);
    rgf("RGF III", RGFgarantiasecontragarantias, u"ANEXO03_SIGAP"_s, u"SIGAPLRF_RO=0203010100000000"_s,
        u"0203010100000000"_s,
        u"dgcSaldoExercAnterior=EXER_ANT dgcSaldoExerc1=QUADR1 dgcSaldoExerc2=QUADR2 dgcSaldoExerc3=QUADR3"_s);
    const QString credit = u"SIGAPLRF_RO=0204010100000000 ORDEM="_s;
    rgf("RGF IV, quadrimester", RGFoperacoesdecredito, u"ANEXO04_SIGAP"_s, credit + u"14"_s,
        u"0204010100000000"_s, u"opcValorRealQuadrimestre=PERIODO opcValorRealateQuadrimestre=ACUMULADO"_s);
    // Line and columns are those of the quadrimester; only the period differs, and it has to move
    // the amounts to the elements for semesters.
    rgf("RGF IV, semester", RGFoperacoesdecredito, u"ANEXO04_SIGAP"_s, credit + u"14"_s,
        u"0204010100000000"_s, u"opcValorRealSemestre=PERIODO opcValorRealateSemestre=ACUMULADO"_s,
        semesters().period(2016, 1));
    rgf("RGF IV, limits", RGFoperacoesdecredito, u"ANEXO04_SIGAP"_s, credit + u"31"_s, u"0204010100000000"_s,
        u"opcValorUnico=PERIODO opcValorUnicoPerc=ACUMULADO"_s);
    // The table gives an account of eight digits, while the record must carry one of sixteen.
    rgf("RGF V", RGFdisponibilidadecaixa, u"ANEXO05_SIGAP"_s,
        u"SIGAPLRF_RO=02050101 TIPO=A VINCULADO=A VINCODIGONOME=(01.00.02.03)"_s, u"0205010101000000"_s,
        u"ddcValorBruto=CAIXA ddcValorRAPAnteriores=SALDO_ANT_FINAL_PR ddcValorRAPExercicio=INSC_PR "
        "ddcValorRAPNPAnteriores=SALDO_ANT_FINAL_NP ddcDemaisObrigFinanc=DEPOSITOS "
        "ddcValorLiquido=DISPONIBILIDADE ddcValorRAPNPExercicio=INSC_NP"_s);
    rgf("RGF VI, expense", RGFdemonstrativosimplificado, u"ANEXO07_SIGAP"_s, u"GRUPO=1 ORDEM=1"_s,
        u"0207020100000000"_s, u"rgfValorUnico=VALOR01 rgfValorUnicoPerc=VALOR02"_s);
    rgf("RGF VI, carried over", RGFdemonstrativosimplificado, u"ANEXO07_SIGAP"_s, u"GRUPO=5 ORDEM=12"_s,
        u"0207060100000000"_s, u"rgfValorRAPNPExercicio=VALOR01 rgfValorLiquido=VALOR02"_s);

    const auto typed = [&](const char *name, Builder fill, const QString &stored, const QString &line,
                           const QString &elements) {
        QTest::newRow(name) << fill << stored << line << QString() << elements << december;
    };
    // In the typed rows columns and elements share their names except for one:
    // pubTipoRelatorioFical fills pubTipoRelatorioFiscal, so both spellings have to stay as they
    // are.
    typed("publications", Publicidade, typedPublications,
          u"pubCodigoEntidade=12 pubMesAnoMovimento=2016-12-31 pubDescricao=a pubDataPublicacao=b "
          "pubTipoMeioComunicacao=11 pubTipoRelatorioFical=22 pubPeriodo=33 pubLinkTransparencia=c "
          "pubLocalPublicacao=d"_s,
          u"pubDescricao=pubDescricao pubDataPublicacao=pubDataPublicacao "
          "pubTipoMeioComunicacao=pubTipoMeioComunicacao pubTipoRelatorioFiscal=pubTipoRelatorioFical "
          "pubPeriodo=pubPeriodo pubLinkTransparencia=pubLinkTransparencia "
          "pubLocalPublicacao=pubLocalPublicacao"_s);
    // The line sets all listed columns but prtValor, which is therefore the one that gets an
    // amount.
    typed("projections", ProjecaoAtuarial, typedProjections,
          u"prtCodigoEntidade=12 prtMesAnoMovimento=2016-12-31 prtPeriodo=9 prtDataAvaliacao=a "
          "prtDataEnvioaoMPS=b prtProfResponsavel=c prtRegProfissional=123456 prtHipotese=d"_s,
          u"prtPeriodo=prtPeriodo prtDataAvaliacao=prtDataAvaliacao prtDataEnvioaoMPS=prtDataEnvioaoMPS "
          "prtProfResponsavel=prtProfResponsavel prtRegProfissional=prtRegProfissional "
          "prtHipotese=prtHipotese prtValor=prtValor"_s);
    typed("a chamber's spending", ArqContCM, typedChamberSpending,
          u"incCodigoEntidade=12 incMesAnoMovimento=2016-12-31"_s,
          u"incDotFinal=incDotFinal incRecDevolvidos=incRecDevolvidos incGastFoPag=incGastFoPag "
          "incDespInativos=incDespInativos"_s);
}

void SigapElementsTest::eachHasItsColumn()
{
    QFETCH(Builder, fill);
    QFETCH(QString, stored);
    QFETCH(QString, line);
    QFETCH(QString, account);
    QFETCH(QString, elements);
    QFETCH(RunPeriod, period);

    // Takes each name after an equals, plus or minus sign, so a sum yields both of its columns,
    // and "=-RP_CANC" yields the name without its sign.
    static const QRegularExpression column(u"[=+-]+(\\w+)"_s);
    QStringList columns;
    for (const auto &match : column.globalMatch(elements))
        columns << match.captured(1);
    columns.removeDuplicates();
    const Table table = oneLine(line, columns);
    Table empty = table.clone();
    empty.clear();
    // Stored names begin with a part that depends on the period, such as BIM6_, so only the end is
    // compared. ANEXO02_SIGAP does not match ANEXO02_SIGAP_PREV that way.
    ExportSource source(
        [&](const QString &name) { return std::optional(name.endsWith(stored) ? table : empty); });
    const QMap<QString, QString> record = recordOf(fill(SigapRun{source, 12, period}).file(u"X"_s), account);

    static const QRegularExpression amount(u"^-?\\d+\\.\\d\\d$"_s);
    // Starts from the record itself, so texts that are not listed, such as a description, agree by
    // construction, while amounts that are not listed are expected to be zero.
    QMap<QString, QString> expected = record;
    for (QString &value : expected) {
        if (amount.match(value).hasMatch())
            value = u"0.00"_s;
    }
    // Writing by key also adds elements that the record lacks, so a listed element missing from
    // the file fails instead of being passed over.
    for (const QString &element : elements.split(u' '))
        expected[element.section(u'=', 0, 0)] = textOf(table, element.section(u'=', 1));
    for (const auto &[element, value] : expected.asKeyValueRange())
        QVERIFY2(record.value(element) == value,
                 qPrintable(u"%1: %2 for %3"_s.arg(element, record.value(element), value)));
}

QTEST_APPLESS_MAIN(SigapElementsTest)
#include "sigap_elements_test.moc"
