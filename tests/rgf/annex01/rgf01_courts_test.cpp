/*
 * Drives the personnel expense form for towns of several states and checks what their courts add
 * to it: options, datasets, messages and filled workbooks. A test builds a PersonnelDesk for a
 * state, opens the form on the desk's data module, prints, and reads the outcome from the
 * previews, the message boxes, the store or the workbook. The desk gathers previews and messages
 * over several prints, so the order of prints and checks within a test matters. No test leans on
 * another, since each has its own desk.
 */
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/excluded_links.h"
#include "personnel_desk.h"
#include "platform/workbook/workbook.h"
#include "rgf/annex01/URGF01.h"
#include "rgf/annex01/personnel_statement.h"
#include "rreo/annex03/URREO03.h"
#include "support/test_office.h"

#include <QCheckBox>
#include <QKeySequence>
#include <QLabel>

using namespace Qt::StringLiterals;

// What the courts of the states want of the personnel expense, and the workbooks that it fills.
class Rgf01CourtsTest : public QObject
{
    Q_OBJECT

private slots:
    void offersWhatTheStateHas();
    void theColumnSaysWhatItCounts();
    void paranaKeepsTheRevenueThatIsStored();
    void theFileOfMatoGrossoDoSulFollowsThePage();
    void theCourtOfRondoniaWantsItsLinks();
    void theCourtOfRondoniaGetsItsCopies();
    void theCourtOfRondoniaGetsTheWayBack();
    void maranhaoTakesMonthsAlone();
    void theWorkbooksGetTheirRows();

private:
    TestOffice m_office;
};

namespace {

// Letters that with Alt lead to more than one place.
QString keysOfSeveral(const QWidget &form)
{
    // Hidden buttons and labels without a buddy go in as empty texts: their letters lead nowhere
    // and must not count as a clash.
    QStringList texts;
    for (const auto *button : form.findChildren<QAbstractButton *>())
        texts << (button->isHidden() ? QString() : button->text());
    for (const auto *label : form.findChildren<QLabel *>())
        texts << (label->buddy() ? label->text() : QString());
    QString seen;
    QString several;
    for (const QString &text : texts) {
        // Qt turns "&Print" into Alt+P, and a text without a mnemonic into an empty sequence. The
        // last character of the sequence is then the letter.
        const QKeySequence key = QKeySequence::mnemonic(text);
        if (key.isEmpty())
            continue;
        // The first use of a letter goes to seen, a further one to several. Two texts with Alt+P
        // give "P", and no clash gives the empty string that the caller expects.
        const QChar letter = key.toString().back();
        (seen.contains(letter) ? several : seen) += letter;
    }
    return several;
}

} // namespace

void Rgf01CourtsTest::offersWhatTheStateHas()
{
    // A plus marks an option that is ticked when the form opens. The names stand in the order in
    // which the inner loop asks for them.
    for (const auto &[state, options] : {std::pair{u"GO"_s, QStringList{}},
                                         {u"SP"_s, {u"chPasep+"_s, u"chFundeb"_s}},
                                         {u"RO"_s, {u"chRO"_s}},
                                         {u"PI"_s, {u"chRO"_s}},
                                         {u"PR"_s, {u"chPR+"_s}},
                                         {u"MA"_s, {u"chMA"_s}}}) {
        PersonnelDesk desk(state);
        TFrmRGF01 form(desk.dm);
        form.show();
        QStringList offered;
        for (const QString &name : {u"chPasep"_s, u"chFundeb"_s, u"chRO"_s, u"chPR"_s, u"chMA"_s}) {
            const auto *option = form.findChild<QCheckBox *>(name);
            if (option && !option->isHidden())
                offered << name + (option->isChecked() ? u"+"_s : QString());
        }
        QCOMPARE(offered, options);
        QCOMPARE(keysOfSeveral(form), QString());
        desk.print(form, u"1"_s);
        QCOMPARE(desk.previews.size(), 1);

        // The months know the courts' lines, too.
        Table links = prepareExcludedLinks(desk.dm.store);
        // An account is stored in the first link before the options are ticked, since a print can
        // be refused while links are empty, as theCourtOfRondoniaWantsItsLinks shows.
        links.set(links.rows().front(), u"CONTAS", u"102000"_s);
        desk.dm.store.SAVE_XML_DB(links, excludedLinks);
        // Ticks what exists, whether it is visible or not; a state without the option is passed
        // over.
        for (const QString &name : {u"chRO"_s, u"chPR"_s, u"chMA"_s}) {
            if (auto *option = form.findChild<QCheckBox *>(name))
                option->setChecked(true);
        }
        // Kind 0 is the months. The second preview proves that the print was not refused.
        desk.chooseKind(form, 0);
        desk.print(form, u"7"_s);
        QCOMPARE(desk.previews.size(), 2);
    }
}

void Rgf01CourtsTest::theColumnSaysWhatItCounts()
{
    PersonnelDesk desk(u"PR"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    for (const auto &[option, head] :
         {std::pair{u"N"_s, u"LIQUIDADAS\n( a )"_s}, {u"S"_s, u"EMPENHADAS\n( a )"_s}}) {
        // The form stays open between both prints, so the heading has to follow the setting as it
        // is now, not as it was when the form was built.
        desk.dm.Conexao().execute(u"UPDATE PARAMORC SET EMPENHADOSPR = :OPCAO"_s, {{u"OPCAO"_s, option}});
        desk.print(form, u"1"_s);
        QCOMPARE(desk.previews.back().sections[0].columns[1].parts[0].head, head);
    }
}

void Rgf01CourtsTest::paranaKeepsTheRevenueThatIsStored()
{
    PersonnelDesk desk(u"PR"_s);
    // The option starts ticked in Paraná, as offersWhatTheStateHas expects. The round with false
    // therefore shows that the stored choice wins over that default.
    for (const bool asTheCourtAsks : {false, true}) {
        TFrmRREO03 revenue(desk.dm);
        revenue.findChild<QCheckBox *>(u"chPR"_s)->setChecked(asTheCourtAsks);
        revenue.show();
        desk.print(revenue, u"2"_s);
        // Built only after the revenue is printed, because the test wants the choice to arrive
        // through the store and not from one open form to another.
        TFrmRGF01 personnel(desk.dm);
        QCOMPARE(personnel.findChild<QCheckBox *>(u"chPR"_s)->isChecked(), asTheCourtAsks);
    }
}

void Rgf01CourtsTest::theFileOfMatoGrossoDoSulFollowsThePage()
{
    PersonnelDesk desk(u"MS"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"RGF_ANEXO01_MS.XML"_s));
}

void Rgf01CourtsTest::theCourtOfRondoniaWantsItsLinks()
{
    PersonnelDesk desk(u"RO"_s);
    TFrmRGF01 form(desk.dm);
    form.show();
    form.findChild<QCheckBox *>(u"chRO"_s)->click();
    QVERIFY(!form.findChild<QWidget *>(u"lblPACS"_s)->isHidden());
    desk.print(form, u"1"_s);
    // With empty links the print ends in a message and without a preview. The dataset exists by
    // then, so the test can fill in its first row and print again.
    QVERIFY(desk.boxes.texts().back().startsWith(u"Os parametros para Apuração do DLP Conforme TCE"_s));
    QVERIFY(desk.previews.empty());
    Table links = desk.stored(u"DESPSA_PESSOAL_RO"_s);
    links.set(links.rows().front(), u"CONTAS", u"102000;;"_s); // what pays the nurses
    desk.dm.store.SAVE_XML_DB(links, u"DESPSA_PESSOAL_RO.XML"_s);
    desk.print(form, u"1"_s);
    QVERIFY(!desk.printed(u"PACS/PSF (Parecer Prévio nº177/2003/TCE-RO)"_s).isEmpty());
}

void Rgf01CourtsTest::theCourtOfRondoniaGetsItsCopies()
{
    PersonnelDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRGF01 form(desk.dm);
    // Tag, kind and varMes are set before the form is shown. The period comes from varMes here, so
    // the button is clicked without choosing one in the form.
    form.Tag = 2;
    desk.chooseKind(form, 0);
    // Counted from 0: 9 is October, hence MES10 in the name of the file.
    form.varMes = 9;
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"MES10_RGF_ANEXO01_SIGAP.XML"_s));
    QCOMPARE(form.Tag, 2);
    QVERIFY(form.isHidden());
}

// As it is printed: from the stored shares, or as somebody typed it.
void Rgf01CourtsTest::theCourtOfRondoniaGetsTheWayBack()
{
    PersonnelDesk desk(u"RO"_s);
    // A new form for each call, so what a run knows of earlier ones can only come from the store.
    // The quadrimester counts from 0, as varMes does.
    const auto printForSigap = [&desk](int quadrimester = 0) {
        desk.dm.GERANDO_SIGAP = true;
        TFrmRGF01 form(desk.dm);
        form.Tag = 2;
        desk.chooseKind(form, 1);
        form.varMes = quadrimester;
        form.show();
        desk.click(form, u"BtnImprimir"_s);
    };
    const QString record = u"RGF_ANEXO01_RETLIM_SIGAP"_s;
    printForSigap();
    // Neither shares nor a typed way back are stored, so there is nothing to report.
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(record + ".XML"_L1));

    Table shares(personnelSharesFields());
    // An expense of 57 on a revenue of 100 is above the executive's 54%.
    writeShare(shares, {LimitPeriod::Quadrimester, 2015, 3}, 100, 57, 57, limitsOf(Power::Executive));
    desk.dm.store.SAVE_XML_DB(shares, u"RGF_ANEXO01_TPD.XML"_s);
    printForSigap();
    const Table computed = desk.stored(record);
    QCOMPARE(computed.text(0, u"ExercicioA") + computed.text(0, u"QuadA"), u"20159"_s);
    // 57 is 3 points over 54; a third of them has to go first, which leaves 56.
    QCOMPARE(computed.amount(0, u"Quad1Lim"), 56.0);

    Table typed(trajectoryFields());
    // A way back typed with 60 wins over the shares with 57, which are still in the store.
    typed.set(
        addTrajectory(typed, Term::Normal, {LimitPeriod::Quadrimester, 2016, 1}, limitsOf(Power::Executive)),
        u"Q1B", 60);
    desk.dm.store.SAVE_XML_DB(typed, typedTrajectories({}));
    printForSigap();
    QCOMPARE(desk.stored(record).amount(0, u"OcorrPercDTP"), 60.0);

    // One that is back below the limit leaves the others alone.
    printForSigap(2);
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"QUA3_"_s + record + ".XML"_L1));
    QCOMPARE(desk.stored(u"QUA1_"_s + record).amount(0, u"OcorrPercDTP"), 60.0);
}

void Rgf01CourtsTest::maranhaoTakesMonthsAlone()
{
    PersonnelDesk desk(u"MA"_s);
    TFrmRGF01 form(desk.dm);
    form.courtWorkbook = u"/nowhere/tce.xls"_s;
    form.show();
    desk.print(form, u"1"_s);
    // The form opens with quadrimesters, which this court does not take. The messages pile up in
    // the desk, so the absence of the question has to be checked before the month is printed.
    QVERIFY(desk.boxes.texts().join(u' ').contains(u"somente a referência mensal"_s));
    QVERIFY(!desk.boxes.texts().join(u' ').contains("Planilha do TCE ?"_L1));
    desk.chooseKind(form, 0);
    desk.print(form, u"1"_s);
    QVERIFY(desk.boxes.texts().join(u' ').contains("Planilha do TCE ?"_L1));
}

void Rgf01CourtsTest::theWorkbooksGetTheirRows()
{
    PersonnelDesk desk(u"MA"_s);
    // The same path goes to the form, which fills the workbook, and to openWorkbook, which reads
    // it again.
    const QString treasurys = m_office.sample(u"siconfi-rgf.xls"_s);
    {
        TFrmRGF01 form(desk.dm);
        form.Tag = 1;
        // The first quadrimester, counted from 0.
        form.varMes = 0;
        form.CaminhoPlanilha = treasurys;
        form.show();
        desk.click(form, u"BtnImprimir"_s);
    }
    const Table lines = desk.stored(u"RGF_ANEXO01_PRINT"_s);
    const auto total = [&lines](statement::Line line) {
        return lines.amount(statement::row(lines, line), u"TOTAL");
    };
    const auto workbook = openWorkbook(treasurys);
    workbook->select(u"RGF-Anexo 01"_s);
    QCOMPARE(workbook->number(u"B21"_s), total(statement::grossExpense)); // added up by the sheet
    QCOMPARE(workbook->number(u"B25"_s), total(statement::notComputed));
    QCOMPARE(workbook->number(u"B39"_s), total(statement::revenue));
    QCOMPARE(workbook->number(u"B42"_s), total(statement::prudentialLimit));
    // Column C has the percentage of the revenue, column B the amounts.
    QCOMPARE(workbook->number(u"C40"_s),
             lines.amount(statement::row(lines, statement::totalExpense), u"PREV_ATUAL"));

    const QString courts = m_office.sample(u"tce-ma-rgf.xls"_s);
    TFrmRGF01 form(desk.dm);
    form.courtWorkbook = courts;
    form.show();
    desk.chooseKind(form, 0);
    // The answers are used in the order of the questions: No to the portal, then Yes to the
    // court's workbook.
    desk.boxes.answerWith({Answer::No, Answer::Yes}); // not to the portal
    desk.print(form, u"4"_s);
    const Table months = desk.stored(u"RGF_ANEXO01_MENSAL"_s);
    const auto court = openWorkbook(courts);
    court->select(3);
    // The twelve months of the monthly statement stand in valor02 to valor13, so this is the
    // oldest one.
    QCOMPARE(court->number(u"B17"_s), months.amount(months.rows().front(), u"valor02"));
    // The sheet splits the latest month over two cells, and only their sum can be compared.
    QCOMPARE(court->number(u"M18"_s) + court->number(u"M19"_s),
             months.amount(months.rows().front(), u"valor13"));
}

int main(int argc, char **argv)
{
    Rgf01CourtsTest test;
    return runAsPublisher(test, argc, argv);
}

#include "rgf01_courts_test.moc"
