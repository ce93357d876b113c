/*
 * Checks what the menu of RGF annexes opens, depending on the entity and state stored in CADCLI.
 * The tests emit the list's chosen signal instead of clicking, and forms registered under the real
 * names record that they were opened and close themselves. Settings made in the menu are checked
 * by building a second menu on the same town.
 */
#include "annex/form/AnnexForm.h"
#include "annex/menu/AnnexList.h"
#include "frame/navigation/form_registry.h"
#include "frame/printing/printing.h"
#include "platform/files/ini_file.h"
#include "rgf/annex06/URGF07.h"
#include "rgf/menu/TFrmMenuRGF.h"
#include "support/sample_town.h"

#include <QComboBox>
#include <QLineEdit>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class RgfMenuTest : public QObject
{
    Q_OBJECT

private slots:
    void chambersLeaveTheDebtToTheExecutive_data();
    void chambersLeaveTheDebtToTheExecutive();
    void theCourtOfMaranhaoAsksForThePopulation();
    void onlyAChosenWorkbookIsOffered();
};

namespace {

// Chooses each annex in turn and records what it opens in one list: the name of a form, or the
// last heading line of a page that is previewed directly.
QStringList openAll(TFrmMenuRGF &menu)
{
    QStringList opened;
    // Has to live until the last annex is chosen, since it catches the previews that would
    // otherwise open.
    const PreviewReplaced preview(
        [&opened](const Report &page) { opened << page.sections.at(0).heading.back().text; });
    for (const QString &name : {u"TFrmRGF01"_s, u"TFrmRGF02"_s, u"TFrmRGF03"_s, u"TFrmRGF04"_s,
                                u"TFrmRGF05_K4R7"_s, u"TFrmRGF07"_s}) {
        // The name is captured by value, because the loop variable is gone by the time the form is
        // made.
        registerForm(name, [&opened, name](QWidget *parent) {
            opened << name;
            auto *form = new QDialog(parent);
            // Closes the form as soon as its event loop runs, so that the next annex can be
            // chosen.
            QTimer::singleShot(0, form, &QDialog::reject);
            return form;
        });
    }
    menu.show();
    auto *list = menu.findChild<AnnexList *>();
    for (int annex = 0; annex < list->topLevelItemCount(); ++annex)
        emit list->chosen(annex);
    return opened;
}

} // namespace

void RgfMenuTest::chambersLeaveTheDebtToTheExecutive_data()
{
    QTest::addColumn<int>("entity");
    QTest::addColumn<QStringList>("opened");

    QTest::newRow("executive") << 1 << QStringList{u"TFrmRGF01"_s, u"TFrmRGF02"_s,      u"TFrmRGF03"_s,
                                                   u"TFrmRGF04"_s, u"TFrmRGF05_K4R7"_s, u"TFrmRGF07"_s};
    // For a chamber, annexes 2 to 4 open no form: their pages are previewed at once, so the list
    // holds headings in those places.
    QTest::newRow("chamber")
        << 2
        << QStringList{u"TFrmRGF01"_s,
                       u"RGF -  Anexo II (LRF, Art. 55, Inciso I, alínea \"b\")"_s,
                       u"RGF - ANEXO III (LRF, art. 55, inciso I, alínea \"c\" e art. 40, § 1º)"_s,
                       u"RGF - ANEXO IV (LRF, art. 55, inciso I, alínea \"d\" e inciso III alínea \"c\")"_s,
                       u"TFrmRGF05_K4R7"_s,
                       u"TFrmRGF07"_s};
}

void RgfMenuTest::chambersLeaveTheDebtToTheExecutive()
{
    QFETCH(const int, entity);
    QFETCH(const QStringList, opened);
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET EMPRESA = :EMPRESA"_s, {{u"EMPRESA"_s, entity}});
    Tdm dm;
    TFrmMenuRGF menu(dm);
    QCOMPARE(openAll(menu), opened);
}

void RgfMenuTest::theCourtOfMaranhaoAsksForThePopulation()
{
    SampleTown town;
    const IniFile ini(town.folder() + u"corfoco.ini"_s);
    // Written before any menu exists, so that the path shown in Edit1 further down can come only
    // from the file.
    ini.write(u"PLANILHA"_s, u"TCEMA_P632"_s, u"/x/rgf.xls"_s);
    Tdm dm;
    {
        TFrmMenuRGF menu(dm);
        // isVisible() is false for every child of a window that isn't shown, so without this the
        // check below would pass for the wrong reason.
        menu.show();
        QVERIFY(!menu.findChild<QComboBox *>(u"rz50"_s)->isVisible());
    }
    town.workingYear().execute(u"UPDATE CADCLI SET EST = 'MA'"_s);
    {
        TFrmMenuRGF menu(dm);
        menu.show();
        auto *population = menu.findChild<QComboBox *>(u"rz50"_s);
        QVERIFY(population->isVisible());
        QCOMPARE(population->currentText(), u"NÃO"_s);
        QCOMPARE(menu.findChild<QLineEdit *>(u"Edit1"_s)->text(), u"/x/rgf.xls"_s);
        // One step down goes from NÃO to SIM.
        QTest::keyClick(population, Qt::Key_Down);
    }
    // A new menu shows SIM, so the choice was saved when it changed and without a confirming
    // button.
    QCOMPARE(TFrmMenuRGF(dm).findChild<QComboBox *>(u"rz50"_s)->currentText(), u"SIM"_s);
}

void RgfMenuTest::onlyAChosenWorkbookIsOffered()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET EST = 'MA'"_s);
    Tdm dm;
    QStringList offered;
    // Uses the real form, but closes it at once. The workbook is read in the timer, since the menu
    // may set it only after this function has returned the form.
    registerForm(u"TFrmRGF07"_s, [&](QWidget *parent) {
        auto *form = new TFrmRGF07(dm, parent);
        QTimer::singleShot(0, form, [&offered, form] {
            offered << form->courtWorkbook;
            form->reject();
        });
        return form;
    });
    TFrmMenuRGF menu(dm);
    menu.show();
    // Counted from 0: the sixth entry, which opens TFrmRGF07.
    constexpr int simplified = 5;
    emit menu.findChild<AnnexList *>()->chosen(simplified);
    menu.findChild<QLineEdit *>(u"Edit1"_s)->setText(u"/x/rgf.xls"_s);
    emit menu.findChild<AnnexList *>()->chosen(simplified);
    // Nothing is offered while Edit1 is empty; the second opening gets the path typed in between.
    QCOMPARE(offered, (QStringList{QString(), u"/x/rgf.xls"_s}));
}

QTEST_MAIN(RgfMenuTest)
#include "rgf_menu_test.moc"
