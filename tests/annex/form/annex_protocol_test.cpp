/*
 * Runs the forms of annexes 1, 2 and 13 the way their callers do. Fields such as Tag, varMes and
 * FecharForm are set before the form is shown, and the outcome is read back from Tag, the FazAnexo
 * flags behind DMMS(), the stored results, the recorded boxes and the previews. Those flags live
 * outside the form, so a test can set one before the run and see whether the run touched it. Each
 * test builds an AnnexDesk first, because the forms work on its data module.
 */
#include "frame/dialogs/ShowModalFundo.h"
#include "rreo/annex01/URREO01.h"
#include "rreo/annex02/URREO02.h"
#include "rreo/annex13/URREO13.h"
#include "support/annex_desk.h"

#include <QCheckBox>
#include <QTimer>

using namespace Qt::StringLiterals;

// How menus and export drivers run every annex form, shown here on the first two.
class AnnexProtocolTest : public QObject
{
    Q_OBJECT

private slots:
    void theUserEndsAnInteractiveRun();
    void tabFollowsTheForm();
    void anExportLocksTheForm();
    void printsByItselfAndCloses();
    void aCompletedRunForRondoniaClosesTheForm();
    void whatFailedIsNotReady();
    void whatNeverStartedStaysReady();
    void asksBeforeItOpensTheCourtsWorkbook();
    void missingErrataDoNotStopTheRun();
    void theWholeTownIsNotTheChosenChambers();
};

void AnnexProtocolTest::theUserEndsAnInteractiveRun()
{
    AnnexDesk desk;
    TFrmRREO01 form(desk.dm);
    QCOMPARE(form.windowTitle(), u"RREO - Anexo I - Portaria Nº 553 de 2014"_s);
    // ShowModalFundo returns only once the form has closed, so the clicks are queued beforehand
    // and run inside its event loop.
    QTimer::singleShot(0, &form, [&] {
        desk.print(form, u"1"_s);
        QCOMPARE(form.Tag, 0); // the form stays
        desk.click(form, u"btncancel"_s);
    });
    ShowModalFundo(form);
    // 33 tells the caller that the user left the form; a completed run keeps the Tag it was given.
    QCOMPARE(form.Tag, 33);
    QVERIFY(!DMMS().FazAnexoI); // nobody asked for the file of Mato Grosso do Sul
}

void AnnexProtocolTest::tabFollowsTheForm()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO01 form(desk.dm);
    form.show();
    // Keyboard focus needs an active window; before that, focusWidget() may be null.
    QVERIFY(QTest::qWaitForWindowActive(&form));
    QStringList fields;
    // The name is noted before Tab is pressed, so the first entry is the initial focus. The empty
    // name in the expected list is a widget without an object name.
    for (int i = 0; i < 8; ++i) {
        fields << QApplication::focusWidget()->objectName();
        QTest::keyClick(QApplication::focusWidget(), Qt::Key_Tab);
    }
    QCOMPARE(fields, QStringList({u"combomes"_s, QString(), u"chRecIntra"_s, u"chDespIntra"_s, u"ImpErrata"_s,
                                  u"BtnImprimir"_s, u"btncancel"_s, u"OptBim"_s}));
}

void AnnexProtocolTest::anExportLocksTheForm()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO01 form(desk.dm);
    form.Tag = 1;
    // varMes counts from zero, so 2 selects the third bimester, shown as "3 - Maio - Junho".
    form.varMes = 2;
    form.Labckms = 1;
    form.show();
    QCOMPARE(form.findChild<QComboBox *>(u"combomes"_s)->currentText(), u"3 - Maio - Junho"_s);
    for (const QString &locked : {u"combomes"_s, u"grunid"_s, u"chRecIntra"_s, u"chDespIntra"_s})
        QVERIFY2(!form.findChild<QWidget *>(locked)->isEnabled(), qPrintable(locked));
    QVERIFY(form.findChild<QCheckBox *>(u"chRecIntra"_s)->isChecked());
    // isHidden() concerns the widget itself, not its ancestors, so these two were hidden on
    // purpose.
    QVERIFY(form.findChild<QWidget *>(u"GroupTipo"_s)->isHidden());
    QVERIFY(form.findChild<QWidget *>(u"ckms"_s)->isHidden());
    desk.click(form, u"BtnImprimir"_s);
    QVERIFY(DMMS().FazAnexoI);
    // With Tag 1 but without FecharForm the form prints and stays open; closing it is left to the
    // driver.
    QVERIFY(form.isVisible());
}

void AnnexProtocolTest::printsByItselfAndCloses()
{
    AnnexDesk desk(u"MS"_s);
    TFrmRREO02 form(desk.dm);
    form.Tag = 1;
    // Nothing here clicks the print button: the modal call returns because FecharForm makes the
    // form print and close by itself.
    form.FecharForm = true;
    // Index 3 is the fourth bimester, hence the 4 that ends STN_RREO_ANX024.PDF.
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(3);
    ShowModalFundo(form);
    QCOMPARE(form.Tag, 1);
    QVERIFY(DMMS().FazAnexoII);
    QVERIFY(form.pdfPath().endsWith("STN_RREO_ANX024.PDF"_L1));
}

void AnnexProtocolTest::aCompletedRunForRondoniaClosesTheForm()
{
    AnnexDesk desk(u"RO"_s);
    desk.dm.GERANDO_SIGAP = true;
    // Runs one form modally for a zero-based bimester and returns the Tag it leaves behind.
    const auto tagAfter = [&desk](int bimester) {
        TFrmRREO02 form(desk.dm);
        form.Tag = 2;
        form.varMes = bimester;
        QTimer::singleShot(0, &form, [&] {
            desk.click(form, u"BtnImprimir"_s);
            // A completed run has closed the form by now. After a refused one it is still open,
            // and without this close the modal call would never return.
            if (form.isVisible())
                form.close(); // by the window system
        });
        ShowModalFundo(form);
        return form.Tag;
    };
    // Index 4 is the fifth bimester: the run completes, Tag keeps its 2 and the stored name begins
    // with BIM5.
    QCOMPARE(tagAfter(4), 2);
    QVERIFY(desk.dm.store.XML_DB_EXISTE(u"BIM5_RREO_ANEXO02_SIGAP.XML"_s));
    // With -1 no period is chosen, so the run is refused and closing the window turns the 2 into
    // 33.
    QCOMPARE(tagAfter(-1), 33);
    QCOMPARE(desk.boxes.shown.back().text, u"Especifique o Bimestre!"_s);
}

// The file of Mato Grosso do Sul must not take the table of an earlier run.
void AnnexProtocolTest::whatFailedIsNotReady()
{
    AnnexDesk desk;
    // Stands for an earlier run that succeeded; the failing run below has to take the flag back.
    DMMS().FazAnexoII = true;
    // Renaming a column the computation reads makes the run fail after it has started, not at the
    // check of the period.
    desk.dm.Conexao().execute(u"ALTER TABLE TABSUBFUNCAO ALTER NOME TO OUTRO"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QVERIFY(!DMMS().FazAnexoII);
    QVERIFY(desk.boxes.texts().join(u' ').contains(u"Campo não encontrado na Tabela"_s));
    QVERIFY(desk.previews.empty());
    QVERIFY(!desk.dm.store.XML_DB_EXISTE(u"RREO_ANEXO02_DES.XML"_s));
}

void AnnexProtocolTest::whatNeverStartedStaysReady()
{
    AnnexDesk desk;
    DMMS().FazAnexoII = true;
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.click(form, u"BtnImprimir"_s); // without a period
    // The missing period is noticed before the run touches the flag, so the earlier result still
    // counts as ready.
    QVERIFY(DMMS().FazAnexoII);
    QVERIFY(!form.hasCompleted());

    desk.print(form, u"1"_s);
    QVERIFY(form.hasCompleted());
    // The same holds for hasCompleted(): a refused click does not undo the completed run before
    // it.
    desk.choosePeriod(form, u"none"_s);
    desk.click(form, u"BtnImprimir"_s);
    QVERIFY(form.hasCompleted());
}

void AnnexProtocolTest::asksBeforeItOpensTheCourtsWorkbook()
{
    AnnexDesk desk(u"MA"_s);
    TFrmRREO01 form(desk.dm);
    form.courtWorkbook = u"/nowhere/tce.xls"_s;
    form.show();
    // A run for Maranhão asks two questions, and the one about the court's workbook is the second,
    // at index 1. Answering No to it leaves the path unchecked.
    desk.boxes.answerWith({Answer::No, Answer::No});
    desk.print(form, u"1"_s);
    QCOMPARE(desk.boxes.shown.at(1).text,
             u"Deseja Exportar os Dados para a Planilha do TCE ?\r\rObs: Antes de Exportar Verifique se a "
             "Planilha esta Fechada"_s);
    desk.boxes.shown.clear();
    // Now the two questions are boxes 0 and 1, the complaint about the path is box 2 and the
    // notice of the generated file is box 3.
    desk.boxes.answerWith({Answer::No, Answer::Yes});
    desk.print(form, u"1"_s);
    QCOMPARE(desk.boxes.shown.at(2).text, u"O Caminho da Planilha informado não existe !"_s);
    QVERIFY(desk.boxes.shown.at(3).text.startsWith("Arquivo Gerado"_L1)); // the run goes on
}

void AnnexProtocolTest::missingErrataDoNotStopTheRun()
{
    AnnexDesk desk;
    // Without these notes the ticked errata box has nothing to print.
    desk.dm.Conexao().execute(u"DELETE FROM PPA_LDO_NOTA WHERE ANEXO LIKE 'ANEXO II -%'"_s);
    TFrmRREO02 form(desk.dm);
    form.show();
    desk.click(form, u"ImpErrata"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(desk.boxes.shown.at(0).text,
             u"Errata não cadastrada no menu Relatórios -> Cadastro de Errata"_s);
    // The preview still comes, with a single entry in the footer of its first section.
    QCOMPARE(desk.previews.at(0).sections.at(0).footer.size(), 1);
}

// Annex 2 counts every entity; annex 13 has what the chamber typed.
void AnnexProtocolTest::theWholeTownIsNotTheChosenChambers()
{
    AnnexDesk desk;
    // Entity 2 is the chamber. Annex 2 must ignore this choice and annex 13 must follow it.
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    QStringList names;
    // Publishes one annex and notes the first heading of its preview together with the name of its
    // PDF.
    const auto print = [&](AnnexForm &form) {
        form.publishes = true;
        form.show();
        desk.print(form, u"1"_s);
        names << desk.previews.back().sections.front().heading.front().text + u' ' +
                     QFileInfo(form.pdfPath()).fileName();
    };
    TFrmRREO02 ofTown(desk.dm);
    print(ofTown);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN02-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    QVERIFY(file.readLine().contains("PREFEITURA MUNICIPAL"));
    TFrmRREO13 ofChamber(desk.dm);
    print(ofChamber);
    QCOMPARE(names, (QStringList{u"PREFEITURA MUNICIPAL DE VILA EXEMPLO STN_RREO_ANX021.PDF"_s,
                                 u"CÂMARA MUNICIPAL DE VILA EXEMPLO STN_RREO_ANX131_ENTIDADE2.PDF"_s}));
    // LIST joins the rows with commas, and the inner ORDER BY fixes their order, so one string
    // shows both the entity and the report of each publication.
    const QString published = desk.dm.Conexao()
                                  .value(u"SELECT LIST(ENTIDADE || ' ' || CODIGOREL) FROM"
                                         " (SELECT * FROM TAB_TRANSP_WEB ORDER BY CODIGO)"_s)
                                  .toString();
    QCOMPARE(published, u"1 RREO_ANX2,2 RREO_ANX13"_s);
}

int main(int argc, char **argv)
{
    AnnexProtocolTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex_protocol_test.moc"
