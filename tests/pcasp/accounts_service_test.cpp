/*
 * Puts an accounts service through its answers for Brazilian states and years, against the two
 * databases of a small sample town. A test mostly writes the switches and rows it depends on, then
 * builds a service for one state and year and compares what comes back, so the writing has to come
 * before the building. Qt Test runs the slots on one object, so the town and whatever was written
 * to it pass from one test to the next. Tests therefore set the switches they need afresh, or take
 * back rows that would disturb the others.
 */
#include "pcasp/TPCASP.h"
#include "support/sample_town.h"

#include <QStandardItemModel>
#include <QTest>

using namespace Qt::StringLiterals;

class AccountsServiceTest : public QObject
{
    Q_OBJECT

private slots:
    // Qt Test calls the slot with the suffix _data first and then runs its namesake once for each
    // row, so the two names must stay in step.
    void choosesThePlans_data();
    void choosesThePlans();
    void knowsWhereTheChartHolds();
    void refusesSeveralEntitiesWithoutANumber();
    void measuresRevenueCodes_data();
    void measuresRevenueCodes();
    void findsTheAccountsOfACode();
    void findsTheCounterpart();
    void findsMovements();
    void tellsNothingFromAnEmptyText();
    void namesFundSourcesOfMinasGerais();
    void readsTheYearWhereCodesChangeTheirMeaning();
    void findsTheBranchOfAnExpense_data();
    void findsTheBranchOfAnExpense();
    void joinsTheChosenCategories();
    void offersFollowUpCodes_data();
    void offersFollowUpCodes();
    void fillsWhatItIsGiven();

private:
    // Each call gives a new service with a data access of its own, but over the same town, so rows
    // written by one test are seen by the services of the next.
    TPCASP service(const QString &UF, const QString &exercise)
    {
        return TPCASP({.Estado = UF, .Exercicio = exercise}, databases());
    }
    // The connections are fetched through lambdas that hold this object, so a service must not
    // outlive the test object that made it.
    std::unique_ptr<IPCASPDataAccess> databases()
    {
        return std::make_unique<TPCASPDataVELT>([this]() -> Connection & { return m_town.workingYear(); },
                                                [this]() -> Connection & { return m_town.catalogue(); });
    }
    // Runs the statement as it stands on the catalogue, which holds what applies to whole states,
    // such as ESTADOS_PCASP, TABCATEC, TABRECEITA and GRUPO. Quotes within a value must already be
    // doubled by the caller.
    void inCatalogue(const QString &sql) { m_town.catalogue().execute(sql); }
    // Same for the town's own tables of the working year, such as CADCLI, TABEMPRESA and
    // TABCATEC_SUB.
    void inBooks(const QString &sql) { m_town.workingYear().execute(sql); }

    SampleTown m_town;
};

// The three letters of the switches and the three codes of the plans stand in the same order. S
// normally leads to the plan of SP and N to the state's own: SNN for GO gives SP GO GO. The rows
// for Maranhão and Paraíba show years in which the state overrules its switches.
void AccountsServiceTest::choosesThePlans_data()
{
    QTest::addColumn<QString>("UF");
    QTest::addColumn<QString>("exercise");
    QTest::addColumn<QString>("standard"); // what the catalogue says of revenue, expense and chart
    QTest::addColumn<QString>("plans");

    QTest::newRow("catalogue, each by itself") << u"GO"_s << u"2016"_s << u"SNN"_s << u"SP GO GO"_s;
    QTest::newRow("Maranhão had none") << u"MA"_s << u"2019"_s << u"NNN"_s << u"SP SP SP"_s;
    QTest::newRow("Maranhão has its own") << u"MA"_s << u"2020"_s << u"SSS"_s << u"MA MA MA"_s;
    QTest::newRow("Paraíba had none") << u"PB"_s << u"2013"_s << u"NNN"_s << u"SP SP SP"_s;
    QTest::newRow("Paraíba has its own") << u"PB"_s << u"2014"_s << u"NNN"_s << u"PB PB PB"_s;
    // Only the chart departs from the switches here: N for revenue gives PE and S for expense
    // gives SP, but N for the chart gives SP as well, since the year is 2013.
    QTest::newRow("Pernambuco had no chart") << u"PE"_s << u"2013"_s << u"NSN"_s << u"PE SP SP"_s;
    // Even three times S does not lead to SP for this state, and an empty year is accepted when
    // the service is built.
    QTest::newRow("unknown state") << u"XX"_s << u""_s << u"SSS"_s << u"XX XX XX"_s;
}

void AccountsServiceTest::choosesThePlans()
{
    QFETCH(QString, UF);
    QFETCH(QString, exercise);
    QFETCH(QString, standard);
    QFETCH(QString, plans);
    // There is no WHERE, so every state gets the same three switches, and what still differs
    // between rows comes from the state and the year.
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_RECEITA_PADRAO = '%1', UTILIZA_DESPESA_PADRAO = '%2',"
                " UTILIZA_PLANO_PADRAO = '%3'"_s.arg(standard[0], standard[1], standard[2]));
    const TPCASP accounts = service(UF, exercise);
    QCOMPARE(
        QStringList({accounts.GetUF_RECEITA(), accounts.GetUF_DESPESA(), accounts.GetUF_PLANO()}).join(u' '),
        plans);
    // The chart's code is the last of the three, so the end of the text tells whether the standard
    // chart is in use: true for PE SP SP, false for SP GO GO.
    QCOMPARE(accounts.GetUtilizaPlanoPadrao(), plans.endsWith("SP"_L1));
}

void AccountsServiceTest::knowsWhereTheChartHolds()
{
    // Both states get the same first year, which shows that it binds PR in 2014 but not PA.
    inCatalogue(u"UPDATE ESTADOS_PCASP SET EXERC_INICIAL = '2015' WHERE UF IN ('PA', 'PR')"_s);
    QVERIFY(!service(u"PR"_s, u"2014"_s).GetUtilizaPcasp());
    QVERIFY(service(u"PR"_s, u"2015"_s).UtilizaPcaspEstadual());
    QVERIFY(service(u"PA"_s, u"2014"_s).GetUtilizaPcasp()); // its towns could begin earlier
    QVERIFY(service(u"XX"_s, u"2013"_s).GetUtilizaPcasp());
    QVERIFY(!service(u"GO"_s, u"2016"_s).UtilizaPcaspEstadual());

    TPCASP accounts = service(u"GO"_s, u"2016"_s);
    QCOMPARE(accounts.GetVersaoEvento(), 1);
    QVERIFY(accounts.VersaoEventoMinima(1) && !accounts.VersaoEventoMinima(2));
    // The apostrophe checks that the name reaches the query properly quoted, and the lower case
    // that it is matched with names stored in capitals. The same service is asked before and after
    // the row is written, so a file that was not found must not be remembered as absent.
    QVERIFY(accounts.RetornaArquivoAuxiliar(u"d'oeste.xml"_s).isNull());
    inCatalogue(u"INSERT INTO ARQ_AUX (CODIGO, NOMEARQ, DADOS) VALUES (1, 'D''OESTE.XML', 'abc')"_s);
    QCOMPARE(accounts.RetornaArquivoAuxiliar(u"d'oeste.xml"_s).toByteArray(), "abc");
}

void AccountsServiceTest::refusesSeveralEntitiesWithoutANumber()
{
    // One more row in CADCLI makes the entity ambiguous when no number is given, and building the
    // service must already fail.
    inBooks(u"INSERT INTO CADCLI (MEXER, CGC) VALUES ('2016', '1')"_s);
    QVERIFY_THROWS_EXCEPTION(Error, service(u"GO"_s, u"2016"_s));
    // The books are shared, and with the second entity left in them the services of the following
    // tests could not be built.
    inBooks(u"DELETE FROM CADCLI WHERE CGC = '1'"_s);
}

// The number of levels follows from the mask: each digit of the first group is a level, and so is
// each group after it. For GO in 2017 that is 4 + 3 = 7, for SC in 2019 it is 4 + 5 = 9.
void AccountsServiceTest::measuresRevenueCodes_data()
{
    QTest::addColumn<QString>("UF");
    QTest::addColumn<QString>("exercise");
    QTest::addColumn<int>("levels");
    QTest::addColumn<QString>("mask");

    QTest::newRow("shortest") << u"GO"_s << u"2017"_s << 7 << u"0000\\.00\\.00\\.00;1;_"_s;
    // TO still has groups of two digits throughout in 2018, when SC already has the two single
    // digits. Its change in 2019 alters the mask but not the number of levels, so neither value
    // can stand in for the other.
    QTest::newRow("a year late") << u"TO"_s << u"2018"_s << 11
                                 << u"0000\\.00\\.00\\.00\\.00\\.00\\.00\\.00;1;_"_s;
    QTest::newRow("longest") << u"TO"_s << u"2019"_s << 11 << u"0000\\.00\\.0\\.0\\.00\\.00\\.00\\.00;1;_"_s;
    QTest::newRow("standard plan") << u"SC"_s << u"2018"_s << 8 << u"0000\\.00\\.0\\.0\\.00;1;_"_s;
    QTest::newRow("standard plan, longer")
        << u"SC"_s << u"2019"_s << 9 << u"0000\\.00\\.0\\.0\\.00\\.00;1;_"_s;
    QTest::newRow("Mato Grosso do Sul")
        << u"MS"_s << u"2021"_s << 10 << u"0000\\.00\\.0\\.0\\.00\\.00\\.00;1;_"_s;
}

void AccountsServiceTest::measuresRevenueCodes()
{
    QFETCH(QString, UF);
    QFETCH(QString, exercise);
    // Every state is switched to the standard revenue plan, yet TO and SC differ in the same year:
    // the state itself still has a say in the length.
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_RECEITA_PADRAO = 'S'"_s);
    const TPCASP accounts = service(UF, exercise);
    QTEST(accounts.QuantidadeNiveis(), "levels");
    QTEST(accounts.MascaraReceita(), "mask");
}

void AccountsServiceTest::findsTheAccountsOfACode()
{
    // With N the services look for rows of BA and MG themselves. With S they would read the
    // standard plan and miss the rows written below.
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_DESPESA_PADRAO = 'N', UTILIZA_RECEITA_PADRAO = 'N'"_s);
    inCatalogue(
        u"INSERT INTO TABCATEC (UF, ANO, CATEC, EMPENHO_DEBITO, EMPENHO_CREDITO, CONTA_VARIACAO,"
        " CONTA_COMPETEN) VALUES ('BA', '2016', '3390390100', '/*CONTA*/ LIKE ''1%'' OR /*CONTA*/ = ''2''',"
        " 'X', '331', '213')"_s);
    inCatalogue(u"INSERT INTO TABRECEITA (UF, ANO, CODRE, FILTRO_VARIACAO, CONTA_COMPETEN)"
                " VALUES ('MG', '2022', '11125001', '/*CONTA*/ = ''4''', '112')"_s);
    // The dotted code has eight digits, 33903901, and must find the row stored with ten as
    // 3390390100.
    const IPCASPDespesaResult expense = service(u"BA"_s, u"2016"_s).RetornaContaDespesa(u"3.3.90.39.01"_s);
    // The mark is replaced wherever it occurs, here twice, by the column BALCO.
    QCOMPARE(expense.FiltroDebito, u"BALCO LIKE '1%' OR BALCO = '2'"_s);
    // Three answers are compared at once: the credit filter X comes back untouched, CONTA_VARIACAO
    // 331 is the debit account and CONTA_COMPETEN 213 the credit account.
    QCOMPARE(expense.FiltroCredito + expense.ContaDebito + expense.ContaCredito, u"X331213"_s);
    // The code asked for is longer than the stored one. Without points it is 111250010102, and its
    // first eight digits are the 11125001 of the row.
    const IPCASPReceitaResult revenue =
        service(u"MG"_s, u"2022"_s).RetornaContaReceita(u"1112.50.0.1.01.02"_s);
    QCOMPARE(revenue.FILTRO_BALCO_PATRIM_V, u"BALCO = '4'"_s);
    QCOMPARE(revenue.CONTA_BALCO_PATRIM_C, u"112"_s);

    // Rio Grande do Sul's towns have sub-elements of their own.
    inBooks(u"INSERT INTO TABCATEC_SUB (CATECSUB, VALIDO, IMPORTADO, CONTA_VARIACAO)"
            " VALUES ('3.3.90.39.01.02', 'S', 'N', '332')"_s);
    // RS finds the code in the town's own table, where it is stored with its points. BA does not
    // look there, and in the catalogue 3390390102 has no row, since the one written above ends in
    // 00. That gives an empty account and no error.
    QCOMPARE(service(u"RS"_s, u"2016"_s).RetornaContaDespesa(u"3.3.90.39.01.02"_s).ContaDebito, u"332"_s);
    QCOMPARE(service(u"BA"_s, u"2016"_s).RetornaContaDespesa(u"3.3.90.39.01.02"_s).ContaDebito, u""_s);
    // The state is an argument here, so a service for BA can answer for RS, and lower case will
    // do.
    QCOMPARE(service(u"BA"_s, u"2016"_s).DigitosSubdesdobro(u"rs"_s), 6);
}

void AccountsServiceTest::findsTheCounterpart()
{
    // One transaction spans the 600 inserts and the questions that follow. The test itself does
    // not commit it.
    Transaction transaction(m_town.catalogue());
    inCatalogue(u"DELETE FROM GRUPO"_s);
    // Writes 300 pairs of one debit and one credit account joined by their GRUPO. For group 1
    // these are SEQ 2 with 2101D and SEQ 3 with 2101C, both in GRUPO 101. Adding 100 keeps the
    // group at three digits, so account numbers have the same length and no two are alike.
    for (int group = 1; group <= 300; ++group) {
        for (const QString &side : {u"D"_s, u"C"_s})
            inCatalogue(
                u"INSERT INTO GRUPO (SEQ, UF, ANO, EVENTO, GRUPO, CONTA, D_C) VALUES (%1, 'SP', '2015',"
                " '8.13-22', '%2', '2%2%3', '%3')"_s.arg(2 * group + (side == "C"_L1))
                    .arg(group + 100)
                    .arg(side));
    }
    // The rows belong to SP, and a service for GO reaches them through the standard chart. They
    // are of 2015 while the service is for 2016, so the pairs must be found across years.
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_PLANO_PADRAO = 'S'"_s);
    TPCASP accounts = service(u"GO"_s, u"2016"_s);
    // One service answers for all the pairs, so an answer left over from an earlier question would
    // show at once.
    for (int group = 101; group <= 400; ++group)
        QCOMPARE(accounts.RetornaContaContrapartida(u"2%1D"_s.arg(group)), u"2%1C"_s.arg(group));
    // The search goes from debit to credit: asking with the credit side gives an empty text, just
    // as an unknown account does.
    QCOMPARE(accounts.RetornaContaContrapartida(u"2101C"_s), u""_s);
    QCOMPARE(accounts.RetornaContaContrapartida(u"9"_s), u""_s);
}

void AccountsServiceTest::findsMovements()
{
    TPCASP accounts = service(u"GO"_s, u"2016"_s);
    // An empty text asks about the town as a whole, a number about one entity. 777 has no movement
    // although the town has some.
    QVERIFY(accounts.PossuiMovimento(2, {}) && accounts.PossuiMovimento(12, u"1"_s));
    QVERIFY(!accounts.PossuiMovimento(2, u"777"_s));
    QVERIFY(!accounts.PossuiMovimento(13, {}));

    QVERIFY(accounts.PossuiMovimento(0, u"1"_s));
    // A closing date before the year of the service takes entity 1 out of the answer for 0, while
    // the question without an entity still finds something.
    inBooks(u"UPDATE TABEMPRESA SET DATA_EXT = '31.12.2015' WHERE EMPRESA = 1"_s);
    QVERIFY(!accounts.PossuiMovimento(0, u"1"_s));
    QVERIFY(accounts.PossuiMovimento(0, {}));
    // Entity 1 must be open again for the tests that share these books.
    inBooks(u"UPDATE TABEMPRESA SET DATA_EXT = NULL"_s);
}

void AccountsServiceTest::tellsNothingFromAnEmptyText()
{
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_PLANO_PADRAO = 'N'"_s);
    const auto columns = [this](const QString &UF, int code, const QString &mode) {
        return service(UF, u"2016"_s).RetornaCamposInfComplementar(code, mode);
    };
    // A default answer means that the code has none. That is not the same as an answer that is an
    // empty text, which AC gives for code 0.
    const ColumnAnswer nothing;
    QVERIFY(columns(u"AC"_s, 0, u"S"_s) == ColumnAnswer(u""_s));
    QVERIFY(columns(u"AC"_s, 10, u"S"_s) == nothing);
    QVERIFY(columns(u"AC"_s, 1, u"a"_s) == nothing);
    QVERIFY(columns(u"SE"_s, 0, u"G"_s) == nothing);
    // Empty names in the list count: PA must give six entries, the last two of them empty, so a
    // shorter list would not be equal.
    QVERIFY(columns(u"PA"_s, 7, u"A"_s) ==
            ColumnAnswer(QStringList{u"UG"_s, u"BALCO"_s, u"FORN_TIPO"_s, u"FORN_IDENT"_s, u""_s, u""_s}));
    // A negative code is not refused here but leads to a list of its own.
    QVERIFY(columns(u"RS"_s, -1, u"A"_s) == ColumnAnswer(QStringList{u"UG"_s, u"BALCO"_s, u"ISF"_s}));

    const TPCASP accounts = service(u"GO"_s, u"2022"_s);
    QVERIFY(accounts.RetornaCamposMSC(0, u"L"_s) == ColumnAnswer(u""_s));
    QVERIFY(accounts.RetornaCamposMSC(1, u"A"_s) == nothing);
    QVERIFY(service(u"GO"_s, u"2021"_s).RetornaCamposMSCFonro(1, u"A"_s) == nothing);
    QVERIFY(accounts.RetornaCamposMSCFonro(5, u"A"_s) ==
            ColumnAnswer(QStringList{u"UG"_s, u"BALCO"_s, u"FONRO"_s}));
}

void AccountsServiceTest::namesFundSourcesOfMinasGerais()
{
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_PLANO_PADRAO = 'N'"_s);
    // Varies just the year and the CNPJ handed over in the settings. std::get throws if the answer
    // is not a text, so each use also checks its kind.
    const auto select = [this](const QString &exercise, const QString &cnpj) {
        const TPCASP accounts({.Estado = u"MG"_s, .Exercicio = exercise, .sourceByGroupCnpj = cnpj},
                              databases());
        return std::get<QString>(accounts.RetornaCamposInfComplementar(18, u"TCES"_s));
    };
    const QString own = u"11.111.111/0001-11"_s;
    // With this CNPJ and the year 2017 the source is put together from group and code. A later
    // year or another CNPJ brings the padded form with LPAD, so both conditions must hold.
    QCOMPARE(select(u"2017"_s, own), u"CONDIA_TCE.UG, CONDIA_TCE.BALCO, CONDIA_TCE.fongrupo ||"
                                     " CONDIA_TCE.foncodigo AS FONTERECURSO "_s);
    QVERIFY(select(u"2018"_s, own).contains("LPAD"_L1));
    QVERIFY(select(u"2017"_s, u"22.222.222/0001-22"_s).contains("LPAD"_L1));
    QVERIFY(select(u"2023"_s, own).contains("fonINDUSO||"_L1));
}

void AccountsServiceTest::readsTheYearWhereCodesChangeTheirMeaning()
{
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_PLANO_PADRAO = 'N'"_s);
    // A year that is no number shows when the year is really read: a question that needs it fails
    // with ConversionError, one that does not is answered as usual.
    const QString noYear = u"abc"_s;
    QVERIFY_THROWS_EXCEPTION(ConversionError, service(u"BA"_s, noYear).RetornaCamposInfComplementar(77, {}));
    QVERIFY_THROWS_EXCEPTION(ConversionError, service(u"SP"_s, noYear).RetornaCamposInfComplementar(2, {}));
    // Code 3 of SP must be answered without touching the year, whereas code 2 needs it. If this
    // one began to read it, the exception would end the test.
    QVERIFY(
        std::holds_alternative<QString>(service(u"SP"_s, noYear).RetornaCamposInfComplementar(3, u"S"_s)));
    QVERIFY(
        std::holds_alternative<QString>(service(u"MT"_s, noYear).RetornaCamposInfComplementar(83, u"S"_s)));
    // For PI the year is needed while the service is being built, before any question.
    QVERIFY_THROWS_EXCEPTION(ConversionError, service(u"PI"_s, noYear));
}

// The condition is built from the longest beginning of the code that the list knows, without its
// points. 3.3.90.39.05 stops at the element, 339039, and 3.3.90.98.01 falls back to 3390 because
// its element is not found.
void AccountsServiceTest::findsTheBranchOfAnExpense_data()
{
    QTest::addColumn<QString>("UF");
    QTest::addColumn<QString>("CATEC");
    QTest::addColumn<QString>("condition");

    QTest::newRow("element") << u"SC"_s << u"3.3.90.39.05"_s << u" TABCATEC.CATEC LIKE '339039%' "_s;
    QTest::newRow("modality") << u"SC"_s << u"3.3.90.98.01"_s << u" TABCATEC.CATEC LIKE '3390%' "_s;
    QTest::newRow("category") << u"SC"_s << u"3.9"_s << u" TABCATEC.CATEC LIKE '3%' "_s;
    // An unknown category gives a beginning that no code made of digits has, so the condition
    // selects nothing. An empty text would have selected everything.
    QTest::newRow("unknown") << u"SC"_s << u"8.8.90.39"_s << u" TABCATEC.CATEC LIKE '-1%' "_s;
    QTest::newRow("reserve") << u"SC"_s << u"7.7.99.99"_s << u" TABCATEC.CATEC LIKE '99999999%' "_s;
    // The second digit changes from 3 to 1 before the search, which moves the expense into another
    // group.
    QTest::newRow("moved in Goiás") << u"GO"_s << u"3.3.90.94"_s << u" TABCATEC.CATEC LIKE '319094%' "_s;
    // Three branches are joined with OR inside one outer pair of parentheses, so the condition can
    // be put after an AND without changing its meaning.
    QTest::newRow("apportioned") << u"RS"_s << u"3.3.20.01.01"_s
                                 << u" (( TABCATEC.CATEC LIKE '33%' ) OR (TABCATEC.CATEC LIKE '339098%')"
                                    " OR (TABCATEC.CATEC LIKE '339198%')) "_s;
}

void AccountsServiceTest::findsTheBranchOfAnExpense()
{
    QFETCH(QString, UF);
    QFETCH(QString, CATEC);
    inCatalogue(u"UPDATE ESTADOS_PCASP SET UTILIZA_DESPESA_PADRAO = 'N'"_s);
    // The list is stored under the state ZZ and read for GO, SC and RS alike. Moving it to 2021
    // makes it match the year of the service below.
    inCatalogue(u"UPDATE TABCATEC SET ANO = '2021' WHERE UF = 'ZZ'"_s);
    // This runs again for each data row. Without a MATCHING clause Firebird compares the primary
    // key, so the row is replaced and not written twice.
    inCatalogue(
        u"UPDATE OR INSERT INTO TABCATEC (UF, ANO, CATEC, TIPO, CATEGORIA, GRUPO, MODALIDADE, ELEMENTO,"
        " DESDOBRO) VALUES ('ZZ', '2021', '99999999', 'A', '9', '9', '99', '99', '99')"_s);
    TPCASP accounts = service(UF, u"2021"_s);
    QTEST(accounts.RetornaFiltroCatec(CATEC, {}), "condition");
    // The flag decides whether the last two digits count: 00 passes without it and fails with it,
    // while 01 passes with it.
    QVERIFY(accounts.ExisteCatecPadrao(u"3.3.90.30.00"_s, false));
    QVERIFY(!accounts.ExisteCatecPadrao(u"3.3.90.30.00"_s, true));
    QVERIFY(accounts.ExisteCatecPadrao(u"3.3.90.30.01"_s, true));
    // Without a list for the year there is no condition at all, unlike the unknown code, which
    // gets one that matches nothing.
    QCOMPARE(service(UF, u"2030"_s).RetornaFiltroCatec(CATEC, {}), u""_s); // no list yet
}

void AccountsServiceTest::joinsTheChosenCategories()
{
    const TPCASP accounts = service(u"MT"_s, u"2022"_s);
    QStandardItemModel list(0, 1);
    // The call with 9 fills the empty list and returns no filter. It has to come first, because
    // the items ticked below do not exist before it.
    QCOMPARE(accounts.FiltroCategoriaRecurso8(u"A"_s, 9, &list), u""_s);
    QCOMPARE(list.rowCount(), 8);
    QCOMPARE(list.item(7)->text(), u"Recurso não Vinculado"_s);
    // With nothing ticked, 8 means no restriction.
    QCOMPARE(accounts.FiltroCategoriaRecurso8(u"A"_s, 8, &list), u""_s);
    list.item(0)->setCheckState(Qt::Checked);
    list.item(4)->setCheckState(Qt::Checked);
    // Ticks survive the call, and the parts of both ticked items are joined with OR. The outer
    // parentheses are needed because the first part holds an OR of its own next to an AND.
    QCOMPARE(accounts.FiltroCategoriaRecurso8(u"A"_s, 8, &list),
             u"((A.FONTE_STN LIKE '_.500%') AND A.COMPFR_STN = '1001' OR A.FONRO IN"
             " (72000,73000,74000,75000,76000,77000,80000) OR (A.FONTE_STN LIKE '_.602%' OR A.FONTE_STN LIKE"
             " '_.603%'))"_s);

    const auto one = [&](int category) {
        return accounts.FiltroCategoriaRecurso16(u"A"_s, u"R"_s, category, {});
    };
    const QString both = accounts.FiltroCategoriaRecurso16(u"A"_s, u"R"_s, 16, QList<int>{3, 16, 10});
    // Category 16 takes its choice from the list and passes over the 16 within it. The last
    // character of the first filter and the first of the second fall away, so that one pair of
    // parentheses encloses both.
    QCOMPARE(both, one(3).chopped(1) + u" OR "_s + one(10).sliced(1));
}

void AccountsServiceTest::offersFollowUpCodes_data()
{
    QTest::addColumn<QString>("exercise");
    QTest::addColumn<QString>("side");
    QTest::addColumn<QString>("source");
    QTest::addColumn<QString>("detail"); // function or revenue
    QTest::addColumn<int>("unitKind");
    QTest::addColumn<QString>("codes");

    // The order of the codes is checked too: in 2021 the 0 stands last, from 2022 it comes first.
    QTest::newRow("pensions, before")
        << u"2021"_s << u"D"_s << u"1.410.0000"_s << u""_s << 1 << u"1111 1121 1123 0"_s;
    QTest::newRow("nothing, before") << u"2021"_s << u"R"_s << u"1.970"_s << u""_s << 1 << u""_s;
    QTest::newRow("education") << u"2022"_s << u"D"_s << u"1.500"_s << u"12.361"_s << 1 << u"0 1001"_s;
    QTest::newRow("pension unit") << u"2023"_s << u"D"_s << u"1.502"_s << u"09.272"_s << 8
                                  << u"0 1111 1121 2111 2121"_s;
    QTest::newRow("FUNDEB") << u"2022"_s << u"R"_s << u"1.540"_s << u"1.7.1.5.01"_s << 1 << u"0 1070"_s;
    QTest::newRow("tax") << u"2022"_s << u"R"_s << u"1.500"_s << u"1.1.1.2.50"_s << 1 << u"0 1001 1002"_s;
    QTest::newRow("state's amendments")
        << u"2023"_s << u"R"_s << u"1.665"_s << u"1.7.2.9"_s << 1 << u"0 3210 3220"_s;
    // A side that is neither D nor R leaves just the 0, which does not count as a find.
    QTest::newRow("neither side") << u"2023"_s << u"X"_s << u"1.500"_s << u""_s << 1 << u"0"_s;
}

void AccountsServiceTest::offersFollowUpCodes()
{
    QFETCH(QString, exercise);
    QFETCH(QString, side);
    QFETCH(QString, source);
    QFETCH(QString, detail);
    QFETCH(int, unitKind);
    QFETCH(QString, codes);
    // The list starts with an old entry, which must be gone afterwards even when no code is
    // offered.
    QStringList offered{u"earlier"_s};
    // The detail is passed both as function and as revenue, so the side has to decide which of the
    // two is used.
    const bool found =
        service(u"GO"_s, exercise).PreencheCodigosCO(&offered, source, side, detail, detail, unitKind);
    QCOMPARE(offered.join(u' '), codes);
    // This is the length of the text, not a number of codes: nothing and a lone 0 have at most one
    // character and mean false, while 0 1070 has six and means true.
    QCOMPARE(found, codes.size() > 1);
}

void AccountsServiceTest::fillsWhatItIsGiven()
{
    const TPCASP accounts = service(u"GO"_s, u"2023"_s);
    QStandardItemModel box(0, 1);
    // The choices go to the column called DESC_COMPFR_STN, found here in lower case, and the bare
    // COMPFR_STN beside it must stay empty.
    std::vector<PickList> grid{{u"FONTE_STN"_s, {}}, {u"desc_compfr_stn"_s, {}}, {u"COMPFR_STN"_s, {}}};
    QVERIFY(accounts.PreencheCodigosCO(&box, u"1.500"_s, u"D"_s, u"10.301"_s, {}, 1));
    QVERIFY(accounts.PreencheCodigosCO(&grid, u"1.500"_s, u"D"_s, u"10.301"_s, {}, 1));
    const QString health = u"1002-Identificação das despesas com ações e serviços públicos de saúde"_s;
    QCOMPARE(box.item(0)->text(), u"0000-Não se Aplica"_s);
    // The item shows four digits but keeps the short code as its data, the same 0 that a plain
    // list of codes receives.
    QCOMPARE(box.item(0)->data(Qt::UserRole).toString(), u"0"_s);
    QCOMPARE(box.item(1)->text(), health);
    QCOMPARE(grid[1].choices, QStringList({u"0000-Não se Aplica"_s, health}));
    QVERIFY(grid[2].choices.isEmpty());

    // This call fills the column that the one above left empty, and it needs neither side nor
    // detail.
    QVERIFY(accounts.PreencheCodigosCOFonte(&grid, u"1.502"_s, 8));
    QCOMPARE(grid[2].choices.size(), 23); // none, ten of each fund, the state's amendments
    // A source made of points alone finds nothing, and the box keeps the two items from before.
    QVERIFY(!accounts.PreencheCodigosCOFonte(&box, u"..."_s, 1));
    QCOMPARE(box.rowCount(), 2);
}

// Runs with a core application and no display, which is enough for the item models used here.
QTEST_GUILESS_MAIN(AccountsServiceTest)
#include "accounts_service_test.moc"
