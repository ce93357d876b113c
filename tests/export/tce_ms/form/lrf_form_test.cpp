/*
 * Drives the form as a user would: choose population, kind of period and reference, run the
 * annexes with one button, write the XML with the other, then read the message boxes and the file.
 * Two things can stop the writing: annexes not yet generated for the period, which CheckPular lets
 * the user skip, and stored results that do not fit the period, which it does not. A CourtDesk
 * holds the data module, the recorded boxes and the target folder for each test. Choices come
 * before the annexes are run, because they decide which annexes are offered and what the results
 * are computed for.
 */
#include "export/tce_ms/form/ULRFTransparenciaMS.h"
#include "forms.h"
#include "frame/config/installation.h"
#include "platform/files/text_file.h"
#include "rgf/annex01/URGF01.h"
#include "rgf/annex02/URGF02.h"
#include "rgf/annex03/URGF03.h"
#include "rgf/annex04/URGF04.h"
#include "rgf/annex06/URGF07.h"
#include "rreo/annex01/URREO01.h"
#include "support/rgf_desk.h"

#include <QCheckBox>
#include <QLabel>
#include <QLineEdit>

using namespace Qt::StringLiterals;

// The form for the court's file, from the choice of a period to the file.
class LrfFormTest : public QObject
{
    Q_OBJECT

private slots:
    void offersWhatTheCourtRequires();
    void followsTheTreasurysForm();
    void refusesWithoutItsAnnexes();
    void runsAndWritesThePeriod_data();
    void runsAndWritesThePeriod();
    void writesTheChambersOwnFile();
    void keepsTheFileOfTheOtherPower();
    void tellsWhatTheSummaryLacks();
    void refusesASummaryOfTheBudgetBalance();
    void namesResultsOfAnotherPeriod();
    void takesNoStatementPrintedBeforeItsAnnexes();
};

namespace {

// A desk set up for MS, with the annex forms registered before a test builds its form. The helpers
// find widgets by object name, so a renamed widget gives a null pointer here and not a failed
// comparison.
struct CourtDesk : RgfDesk
{
    CourtDesk()
        : RgfDesk(u"MS"_s)
    {
        registerAnnexForms(dm);
    }

    void choose(const QWidget &form, const QString &list, int index) const
    {
        auto *box = form.findChild<QComboBox *>(list);
        box->setCurrentIndex(index);
        // setCurrentIndex does not emit activated, which Qt keeps for a choice made by the user.
        // Without this line a form that listens to that signal would not notice the change.
        emit box->activated(index);
    }

    void writeInto(const QWidget &form) const
    {
        form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder.path());
    }

    // Deleted with its contents when the desk goes, so the desk must outlive every form and check
    // that uses its path.
    QTemporaryDir folder;
};

// Gives the numerals of the enabled annex buttons in the order of annexChoices, such as "I II VIII
// XII", and an empty text if none is enabled. Each choice must have its LabAnexo button in the
// form, since the pointer is used unchecked.
QString offered(const QWidget &form)
{
    QStringList numerals;
    for (const AnnexChoice &annex : annexChoices()) {
        if (form.findChild<QPushButton *>(u"LabAnexo"_s + annex.numeral.toString())->isEnabled())
            numerals << annex.numeral.toString();
    }
    return numerals.join(u' ');
}

} // namespace

void LrfFormTest::offersWhatTheCourtRequires()
{
    CourtDesk desk;
    {
        TFrmLRFTransparenciaMS form(desk.dm);
        // Nothing has been chosen yet: this is the first bimester with the first population entry.
        QCOMPARE(offered(form), u"I II VIII XII"_s);
        desk.choose(form, u"ComboPOP"_s, 1);
        QCOMPARE(offered(form), u"I II III IV V VI VII VIII XII XIII XIV"_s);
        desk.choose(form, u"ComboPER"_s, 1);
        desk.choose(form, u"ComboREF"_s, 2);
        QCOMPARE(offered(form), u"I II III IV V VI"_s);
        QCOMPARE(form.findChild<QLabel *>(u"PanelTIPO"_s)->text(),
                 u"RGF - 3º Quadrimestre (Setembro a Dezembro)"_s);
        // The population chosen above still holds, and with it a semester offers no annex at all,
        // so there is nothing to skip either.
        desk.choose(form, u"ComboPER"_s, 2);
        QCOMPARE(offered(form), QString());
        QVERIFY(!form.findChild<QWidget *>(u"CheckPular"_s)->isEnabled());
        desk.choose(form, u"ComboPER"_s, 1);
        desk.choose(form, u"ComboREF"_s, 1);
        // Even a form closed by reject leaves its period to the next one. The inner block destroys
        // this form before the second is built, so the second can only have the choice from what
        // was kept.
        form.reject();
    }
    const TFrmLRFTransparenciaMS again(desk.dm);
    QCOMPARE(again.findChild<QLabel *>(u"PanelTIPO"_s)->text(), u"RGF - 2º Quadrimestre (Maio a Agosto)"_s);
}

void LrfFormTest::followsTheTreasurysForm()
{
    CourtDesk desk;
    const QString workbook = desk.folder.filePath(u"siconfi.xls"_s);
    writeFile(workbook, "");
    // The setting names a workbook, while EdtLocal must show only the folder that holds it.
    stnIni().write(u"LRFMS"_s, u"PATHXML"_s, workbook);
    stnIni().write(u"LRFMS"_s, u"COMBOPER"_s, u"1"_s);
    // With COMBOPER at 1, the stored 8 comes out as the third quadrimester, which the list itself
    // has at index 2. The settings must be written before the form is built.
    stnIni().write(u"LRFMS"_s, u"COMBOREF"_s, u"8"_s);
    const TFrmLRFTransparenciaMS form(desk.dm);
    QCOMPARE(form.findChild<QLineEdit *>(u"EdtLocal"_s)->text(), desk.folder.path());
    QCOMPARE(form.findChild<QLabel *>(u"PanelTIPO"_s)->text(),
             u"RGF - 3º Quadrimestre (Setembro a Dezembro)"_s);
}

void LrfFormTest::refusesWithoutItsAnnexes()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    // No folder is given and no annex has been run, yet the box asks for the folder: that check
    // comes first.
    desk.click(form, u"BtnGerar"_s);
    form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(u"C:\\LRF\\"_s);
    desk.click(form, u"BtnGerar"_s);
    QVERIFY(desk.boxes.texts().last().contains("C:\\LRF\\"_L1));
    // Only the path in this message matters, so it is dropped here and the comparison below sees
    // just the first box and the last.
    desk.boxes.shown.pop_back();
    desk.writeInto(form);
    // Marks two annexes as generated without running them. The first bimester asks for I, II, VIII
    // and XII, which leaves II and VIII for the message.
    DMMS().FazAnexoI = true;
    DMMS().FazAnexoXII = true;
    desk.click(form, u"BtnGerar"_s);
    QCOMPARE(
        desk.boxes.texts(),
        (QStringList{u"Informe o caminho onde o arquivo XML será gerado!!!"_s,
                     u"Existem Anexos que não foram gerados para o Periodo BIMESTRAL.\r\rFaça a geração dos "
                     "Anexos II, VIII,  e volte a executar esta rotina."_s}));
}

void LrfFormTest::runsAndWritesThePeriod_data()
{
    QTest::addColumn<int>("population");
    QTest::addColumn<int>("kind");
    // An index within the chosen kind: 2 is the last quadrimester, 1 the last semester and 5 the
    // last bimester.
    QTest::addColumn<int>("reference");
    QTest::addColumn<QString>("file");
    QTest::addColumn<int>("annexes");
    // A large town's simplified statement is its annex VI, a small one's is VI and VII.
    QTest::newRow("last quadrimester, large town") << 1 << 1 << 2 << u"LRF_TRANSPARENCIA_QUAD.XML"_s << 6;
    QTest::newRow("first semester") << 0 << 2 << 0 << u"LRF_TRANSPARENCIA_SEMESTRAL.XML"_s << 5;
    QTest::newRow("last semester") << 0 << 2 << 1 << u"LRF_TRANSPARENCIA_SEMESTRAL.XML"_s << 6;
    QTest::newRow("second bimester") << 0 << 0 << 1 << u"LRF_TRANSPARENCIA_BIM.XML"_s << 4;
    QTest::newRow("last bimester") << 0 << 0 << 5 << u"LRF_TRANSPARENCIA_BIM.XML"_s << 14;
}

void LrfFormTest::runsAndWritesThePeriod()
{
    QFETCH(int, population);
    QFETCH(int, kind);
    QFETCH(int, reference);
    QFETCH(QString, file);
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.choose(form, u"ComboPOP"_s, population);
    desk.choose(form, u"ComboPER"_s, kind);
    desk.choose(form, u"ComboREF"_s, reference);
    desk.click(form, u"BtnImprimirTodos"_s);
    desk.click(form, u"BtnGerar"_s);
    const QString path = desk.folder.filePath(file);
    QCOMPARE(desk.boxes.texts().last(), u"XML %1 gerado com sucesso!!!"_s.arg(path));
    QCOMPARE(desk.boxes.shown.size(), 3U); // one question, and what came of each button
    // The box at index 1 is the report on the annexes. Splitting at the carriage returns gives
    // heading, blank, annex V, blank, annex VI, so fields 0 to 4 end with the second warning and
    // leave out whatever follows.
    if (QByteArray(QTest::currentDataTag()) == "last bimester")
        QCOMPARE(
            desk.boxes.texts().at(1).section(u'\r', 0, 4),
            u"Relatórios gerados. Antes da Geração do XML, verifique:\r\rAnexo V: Atenção : Meta de "
            u"Resultado "
            "Nominal ainda não definida ou igual a Zero. Verifique!!!\r\rAnexo VI: Atenção o Valor da Meta "
            "Fiscal da LDO não foi definido!!!"_s);
    // QTEST wants the very type of the column, so the count is narrowed to int.
    QTEST(static_cast<int>(readFile(path).count("<anexo>")), "annexes");
}

// The town's own results are not those of its chamber.
void LrfFormTest::writesTheChambersOwnFile()
{
    CourtDesk desk;
    // Set before the form is built, so that the form starts with the chamber as its entity.
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.choose(form, u"ComboPER"_s, 1);
    desk.choose(form, u"ComboREF"_s, 2);
    QCOMPARE(offered(form), u"I V VI VII"_s);
    desk.click(form, u"BtnImprimirTodos"_s);
    desk.click(form, u"BtnGerar"_s);
    const QString path = desk.folder.filePath(u"LRF_TRANSPARENCIA_QUAD.XML"_s);
    QCOMPARE(desk.boxes.texts().last(), u"XML %1 gerado com sucesso!!!"_s.arg(path));
    // Four annexes are offered above but the file has three elements: the number of buttons is not
    // the number of annexes written.
    QCOMPARE(readFile(path).count("<anexo>"), 3);
}

// Both have the same name, and what the one computed is gone once the other has run.
void LrfFormTest::keepsTheFileOfTheOtherPower()
{
    CourtDesk desk;
    const QString path = desk.folder.filePath(u"LRF_TRANSPARENCIA_QUAD.XML"_s);
    // Each call builds a new form for the given entity but writes into the same folder, so one
    // call meets the file that the previous one left.
    const auto generate = [&](const QString &entity, const std::deque<Answer> &answers) {
        desk.dm.ENTIDADE_SELECIONADA = entity;
        TFrmLRFTransparenciaMS form(desk.dm);
        desk.writeInto(form);
        desk.choose(form, u"ComboPER"_s, 1);
        desk.choose(form, u"ComboREF"_s, 0);
        desk.click(form, u"BtnImprimirTodos"_s);
        // Drops the boxes of the annex run, so that the returned texts come from BtnGerar alone.
        // The answers are queued only now, or a question of that run could use them up.
        desk.boxes.shown.clear();
        desk.boxes.answerWith(answers);
        desk.click(form, u"BtnGerar"_s);
        return desk.boxes.texts();
    };
    const auto question = [&desk](const QString &theirs, const QString &own) {
        return u"A pasta já tem arquivos da %1:\r%2/\r\rDeseja substituí-los pelos da %3?"_s.arg(
            theirs, desk.folder.path(), own);
    };
    const QString done = u"XML %1 gerado com sucesso!!!"_s.arg(path);
    const QString town, chamber = u"2"_s;
    QCOMPARE(generate(town, {}), QStringList{done});
    // The town replaces its own file without being asked.
    QCOMPARE(generate(town, {}), QStringList{done});
    const QByteArray ofTown = readFile(path);
    // The chamber has run its annexes by now, but after a No the question is the only box and the
    // bytes on disk stay the town's.
    QCOMPARE(generate(chamber, {Answer::No}), QStringList{question(u"prefeitura"_s, u"câmara"_s)});
    QCOMPARE(readFile(path), ofTown);
    QCOMPARE(generate(chamber, {Answer::Yes}), (QStringList{question(u"prefeitura"_s, u"câmara"_s), done}));
    // The roles are reversed, which shows that the Yes above really left a file of the chamber.
    QCOMPARE(generate(town, {Answer::No}), QStringList{question(u"câmara"_s, u"prefeitura"_s)});
}

// Annex XIV needs annex IX, which the court asks for in the last bimester alone.
void LrfFormTest::tellsWhatTheSummaryLacks()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    // The third bimester, which is not the last, so annex IX is not among those run.
    desk.choose(form, u"ComboREF"_s, 2);
    desk.click(form, u"BtnImprimirTodos"_s);
    QVERIFY(desk.boxes.texts().first().startsWith("O Anexo XIV usa os valores do Anexo IX"_L1));
    QVERIFY(desk.boxes.texts().last().contains(u"Anexo XIV: Não gerado."_s));
    desk.click(form, u"BtnGerar"_s);
    // XIV comes first after "Anexos": the annexes that did run are not asked for again.
    QVERIFY(desk.boxes.texts().last().contains(u"Faça a geração dos Anexos XIV, "_s));
}

// What the newspaper prints has no lines for the court's detail.
void LrfFormTest::refusesASummaryOfTheBudgetBalance()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.click(form, u"BtnImprimirTodos"_s);
    // Runs annex 1 a second time from its own form, and this result takes the place of the
    // detailed one that BtnImprimirTodos had stored.
    TFrmRREO01 balance(desk.dm);
    desk.choose(balance, u"combomes"_s, 0);
    desk.click(balance, u"BtnImprimir"_s);
    // Skipping the annexes does not skip the check of what is stored, so the summary is still
    // refused.
    form.findChild<QCheckBox *>(u"CheckPular"_s)->setChecked(true);
    desk.click(form, u"BtnGerar"_s);
    QVERIFY(desk.boxes.texts().last().contains("\r\rRREO - Anexo 1 (calculado sem detalhamento)\r\r"_L1));
}

// Whoever skips the annexes gets none of another period, and is told of all that are to be run.
void LrfFormTest::namesResultsOfAnotherPeriod()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.click(form, u"BtnImprimirTodos"_s);
    // The annexes were run for the first bimester, and only now does the form move to the third.
    desk.choose(form, u"ComboREF"_s, 2);
    form.findChild<QCheckBox *>(u"CheckPular"_s)->setChecked(true);
    desk.click(form, u"BtnGerar"_s);
    // The first three pieces are the text before the list. Annexes 1 and 2 ran for February and
    // are named with that date; 3 to 5 are not asked for in the first bimester and so never ran.
    QCOMPARE(desk.boxes.texts().last().split(u'\r').sliced(3, 5),
             (QStringList{
                 u"RREO - Anexo 1 (calculado até 29/02/2016)"_s,
                 u"RREO - Anexo 2 (calculado até 29/02/2016)"_s, u"RREO - Anexo 3 (ainda não calculado)"_s,
                 u"RREO - Anexo 4 (ainda não calculado)"_s, u"RREO - Anexo 5 (ainda não calculado)"_s}));
    // A refusal leaves no file behind, not even a partial one.
    QVERIFY(QDir(desk.folder.path()).isEmpty());
}

void LrfFormTest::takesNoStatementPrintedBeforeItsAnnexes()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.choose(form, u"ComboPER"_s, 1);
    form.findChild<QCheckBox *>(u"CheckPular"_s)->setChecked(true);
    // Each annex form is a temporary that lives for one call, so only what it stored remains for
    // the form under test.
    const auto print = [&desk](AnnexForm &&annex) {
        annex.show();
        desk.print(annex, u"1"_s);
    };
    // Printed first on purpose: this statement comes before the four annexes it needs. The message
    // below calls its result RGF - Anexo 6, although the class is numbered 07.
    print(TFrmRGF07(desk.dm));
    print(TFrmRGF01(desk.dm));
    print(TFrmRGF02(desk.dm));
    print(TFrmRGF03(desk.dm));
    print(TFrmRGF04(desk.dm));
    desk.click(form, u"BtnGerar"_s);
    QVERIFY2(desk.boxes.texts().last().contains(u"\r\rRGF - Anexo 6 (ainda não calculado)\r\r"_s),
             qPrintable(desk.boxes.texts().last()));
    QVERIFY(QDir(desk.folder.path()).isEmpty());

    // Printing the statement again, now that annexes 1 to 4 are there, is all it takes for the
    // file to be written.
    print(TFrmRGF07(desk.dm));
    desk.click(form, u"BtnGerar"_s);
    QVERIFY(desk.boxes.texts().last().endsWith(" gerado com sucesso!!!"_L1));
}

int main(int argc, char **argv)
{
    LrfFormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "lrf_form_test.moc"
