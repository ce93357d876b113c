/*
 * Checks how Tdm opens the databases of the working and the previous year and what it reads from
 * them: report headers, parameters and signatures. A missing previous year is reported and the
 * program goes on, whereas a missing working year ends it. Failures come out in three ways that
 * the tests keep apart: a recorded message box, an Abort after such a box, and a DatabaseError
 * without one. The last test shows that the year read at the start stays in force for as long as
 * that Tdm lives.
 */
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/parameters.h"
#include "platform/base/termination.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QRegularExpression>
#include <QTest>

using namespace Qt::StringLiterals;

class DataModuleTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_town = std::make_unique<SampleTown>(); }
    // By now the Tdm of the test, a local variable, is gone, so its connections are closed before
    // the town is removed.
    void cleanup() { m_town.reset(); }
    void reportsNameTheirEntity();
    void withoutAnEntityThereIsNoHeader();
    void readsParametersAndSignatures();
    void goesOnWithoutThePreviousYear();
    void aPreviousYearThatCannotBeOpenedIsNotMissing();
    void refusesADatabaseOfSeveralEntities();
    void endsWithoutTheWorkingYear();
    void keepsTheYearThatItStartedWith();

private:
    void execute(const QString &sql) { m_town->workingYear().execute(sql); }

    std::unique_ptr<SampleTown> m_town;
};

void DataModuleTest::reportsNameTheirEntity()
{
    Tdm data;
    data.VERSAO_SISTEMA = u"8.1"_s;
    // No entity is selected yet, so the header is that of the entity set in CADCLI.
    const Cabecalho own = data.cdsCabRel();
    QCOMPARE(own.CLNT1, u"PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s);
    QCOMPARE(own.END_CGC, u"PRAÇA DO EXEMPLO, 1  -  CNPJ: 11.111.111/0001-11"_s);
    QCOMPARE(own.ANO, u"Orçamento Programa     -     Exercício de  2016"_s);
    QCOMPARE(data.EXERCICIO_ATUAL, u"2016"_s);
    // The text ends with the time of issue, so it can only be matched by a pattern. With the
    // Unicode option \w also takes accented letters in the three-letter month.
    const QRegularExpression source(u"^FONTE: VELT - Contabilidade \\[8\\.1\\], PREFEITURA MUNICIPAL DE VILA "
                                    u"EXEMPLO, Data/hora da emissão: "
                                    "\\d\\d/\\w{3}/\\d{4}  \\d\\dh e \\d\\dm\"$"_s,
                                    QRegularExpression::UseUnicodePropertiesOption);
    QVERIFY2(source.match(own.FONTE_REL).hasMatch(), qPrintable(own.FONTE_REL));

    data.ENTIDADE_SELECIONADA = u"2"_s;
    const Cabecalho chamber = data.cdsCabRel();
    QCOMPARE(chamber.EMPRESA, 2);
    QCOMPARE(chamber.END_CGC, u"PRAÇA DO EXEMPLO, 2  -  CNPJ: 22.222.222/0001-22"_s);
    QVERIFY2(chamber.FONTE_REL.contains(u", CÂMARA MUNICIPAL DE VILA EXEMPLO, "_s),
             qPrintable(chamber.FONTE_REL));
    QCOMPARE(chamber.CID + chamber.EST, u"VILA EXEMPLOGO"_s);
    // Selecting entity 2 changes the header but not the default entity.
    QCOMPARE(data.ENTIDADE_PADRAO(), u"1"_s);

    data.ENTIDADE_SELECIONADA.clear();
    // Without a record in TABEMPRESA the name comes from CADCLI, while number, year, town and
    // state are still filled in.
    execute(u"DELETE FROM TABEMPRESA"_s);
    execute(u"UPDATE CADCLI SET CLNT1 = 'CÂMARA DE VILA EXEMPLO'"_s);
    const Cabecalho withoutRecord = data.cdsCabRel();
    QCOMPARE(withoutRecord.EMPRESA, 1);
    QCOMPARE(withoutRecord.MEXER + withoutRecord.CID + withoutRecord.EST, u"2016VILA EXEMPLOGO"_s);
    QCOMPARE(withoutRecord.CLNT1, u"CÂMARA DE VILA EXEMPLO"_s);
    QVERIFY(withoutRecord.FONTE_REL.contains(withoutRecord.CLNT1));

    // The order matters: hasPreviousYear makes the attempt, and the flag is read after it.
    QVERIFY(data.hasPreviousYear() && data.BASE_ANTERIOR_OK);
}

void DataModuleTest::withoutAnEntityThereIsNoHeader()
{
    RecordedMessages boxes;
    // NULL leaves no entity to fall back on, so the header call shows one box and throws Abort.
    execute(u"UPDATE CADCLI SET EMPRESA = NULL"_s);
    Tdm data;
    QVERIFY_THROWS_EXCEPTION(Abort, data.cdsCabRel());
    QCOMPARE(
        boxes.texts(),
        QStringList{u"Configure a \"Minha Entidade é...\" no Módulo Contas em Informações da Entidade!"_s});
}

void DataModuleTest::readsParametersAndSignatures()
{
    Tdm data;
    execute(u"UPDATE PARAMORC SET EMPENHADOSTN = 'S'"_s);
    // NULL and an empty text both count as absent. The second signature is left out and the third
    // moves up, which is why index 1 holds the document of the third.
    execute(u"UPDATE PARAMRELATORIO SET NOME2 = NULL, CARGO2 = ''"_s);
    const ReportParameters parameters = reportParameters(data.Conexao());
    QVERIFY(parameters.EXPORTLRF && parameters.EMPENHADOSTN && !parameters.EMPENHADOSPR && !parameters.RD);
    QCOMPARE(parameters.VINGRUPO_SUS, u"114"_s);
    const auto signatures = reportSignatures(data.Conexao());
    QCOMPARE(signatures.size(), 2U);
    QCOMPARE(signatures[1].document, u"333.333.333-33"_s);
    QCOMPARE(data.RETORNA_PARAMETRO(u"CONTAS"_s, u"RECEITA_DETALHE"_s), u"N"_s);
    // An unknown parameter gives an empty text, no error.
    QCOMPARE(data.RETORNA_PARAMETRO(u"CONTAS"_s, u"OUTRO"_s), u""_s);

    // Empty tables are no error either: the switch reads as false and the list of signatures is
    // empty.
    for (const QString &table : {u"PARAMORC"_s, u"PARAMEDU"_s, u"PARAMRELATORIO"_s})
        execute(u"DELETE FROM "_s + table);
    QVERIFY(!reportParameters(data.Conexao()).EXPORTLRF);
    QVERIFY(reportSignatures(data.Conexao()).empty());
}

void DataModuleTest::goesOnWithoutThePreviousYear()
{
    RecordedMessages boxes;
    Tdm data;
    // Tdm already exists, but the previous year is opened only when asked for, so removing the
    // file now still counts.
    QFile::remove(m_town->previousYear().address().database);
    QVERIFY(!data.hasPreviousYear());
    QVERIFY_THROWS_EXCEPTION(Abort, data.ConexaoAnt());
    QCOMPARE(boxes.shown.size(), 1U); // not twice in a row
    QVERIFY(!data.BASE_ANTERIOR_OK);
    // Back in the event loop the message may appear again. Before that, hasPreviousYear and
    // ConexaoAnt share a single box although both fail.
    QCoreApplication::processEvents();
    QVERIFY(!data.hasPreviousYear());
    QCOMPARE(boxes.shown.size(), 2U);
    // Unlike a missing working year, this does not end the program.
    QVERIFY(!terminationRequested());
}

// Reports would take its amounts for 0.
void DataModuleTest::aPreviousYearThatCannotBeOpenedIsNotMissing()
{
    const RecordedMessages boxes;
    Tdm data;
    QFile database(m_town->previousYear().address().database);
    QVERIFY(database.open(QIODevice::WriteOnly)); // and empties it
    database.close();
    // A missing file gives false, but a file that is there and cannot be opened throws, so the
    // caller cannot mistake it for a town without a previous year.
    QVERIFY_THROWS_EXCEPTION(DatabaseError, data.hasPreviousYear());
    QCOMPARE(boxes.texts(), QStringList());
}

void DataModuleTest::refusesADatabaseOfSeveralEntities()
{
    RecordedMessages boxes;
    // The second row in CADCLI makes the entity ambiguous. Tdm is still constructed, but PCASP_OBJ
    // stays empty and the reason is shown.
    execute(u"INSERT INTO CADCLI (MEXER, CGC) VALUES ('2016', '1')"_s);
    const Tdm data;
    QVERIFY(!data.PCASP_OBJ());
    QCOMPARE(boxes.texts(),
             QStringList{u"O seguinte erro ocorreu...\rErro:Necessário informar o DB no construtor da"
                         " classe “TPCASP” do Projeto!"_s});
}

void DataModuleTest::endsWithoutTheWorkingYear()
{
    RecordedMessages boxes;
    QFile::remove(m_town->workingYear().address().database);
    Tdm data;
    // The constructor copes without the file; the first request for the connection fails.
    QVERIFY_THROWS_EXCEPTION(Abort, data.Conexao());
    QCOMPARE(boxes.texts(),
             QStringList{u"Base de Dados do sistema não encontrada !!! O Sistema será finalizado."_s});
    QVERIFY(terminationRequested());
    // With the end already requested, runProgram returns at once with exit code 1 instead of
    // waiting for events.
    QCOMPARE(runProgram(), 1);
}

// The suite moves all stations to a new year while some are at work.
void DataModuleTest::keepsTheYearThatItStartedWith()
{
    const auto places = [] {
        QStringList years;
        for (const QString &place :
             {Tdm::workingYearAddress().database, Tdm::previousYearAddress().database,
              RetornaDiretorio(u"D"_s), RetornaDiretorio(u"DA"_s), RetornaDiretorio(u"DE"_s)})
            years << place.sliced(place.indexOf("/ARQ"_L1) + 4);
        return years.join(u' ');
    };
    const QString of2016 = u"2016/VELT2016.FDB 2015/VELT2015.FDB 2016/ 2015/ 2016/EXPORTA/"_s;
    {
        Tdm data;
        // The file now says 2015, but addresses, folders and even a reconnect must stay with 2016.
        // Mixing them would put one year's files beside another year's data.
        installationIni().write(u"VELT"_s, u"Ano"_s, u"2015"_s);
        QCOMPARE(places(), of2016);
        data.reconnect();
        QCOMPARE(data.cdsCabRel().MEXER, u"2016"_s);
    }
    // The first Tdm ended with its block. Only one created after that takes up the new year.
    Tdm restarted;
    QCOMPARE(places(), u"2015/VELT2015.FDB 2014/VELT2014.FDB 2015/ 2014/ 2015/EXPORTA/"_s);
    QCOMPARE(restarted.cdsCabRel().MEXER, u"2015"_s);
}

QTEST_MAIN(DataModuleTest)
#include "data_module_test.moc"
