/*
 * Drives the parameter forms through their widgets and checks what ends up in the store. Each test
 * builds a SampleTown and then a Tdm, shows a form that works on that Tdm's store, and types,
 * presses buttons or closes the form. Afterwards the table is loaded back with LOAD_XML_DB and
 * compared. show() has to come before type(), because the keys go to whichever widget has the
 * focus.
 */
#include "entry/datasets/excluded_links.h"
#include "entry/parameters/ExcludedLinksForm.h"
#include "frame/data/BaseDados.h"
#include "platform/ui/choice.h"
#include "platform/ui/grid.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QPushButton>
#include <QTabWidget>
#include <QTest>

using namespace Qt::StringLiterals;

class ParameterFormTest : public QObject
{
    Q_OBJECT
private slots:
    void rowsAreLookedUpOnceAndRemoved();
    void allPagesAreStoredTogether();
    void closingAsksForWhatIsStillBeingTyped();
    void excludedLinksAreStoredWithTheirBasis();

private:
    static void press(const QWidget &form, const QString &button)
    {
        QTest::mouseClick(form.findChild<QPushButton *>(button), Qt::LeftButton);
    }
    // Waits for the window to become active, since there is no focus widget to type into before
    // that.
    static void show(QWidget &form)
    {
        form.show();
        QVERIFY(QTest::qWaitForWindowActive(&form));
    }
    // Into the current cell, without leaving it.
    static void type(const QString &text)
    {
        // The focus widget is fetched anew for each letter, because the focus moves from the grid
        // to the editor once that opens.
        for (const QChar letter : text) // the first one opens the editor, which takes the others
            QTest::keyClicks(QApplication::focusWidget(), letter);
    }
};

void ParameterFormTest::rowsAreLookedUpOnceAndRemoved()
{
    SampleTown town;
    Tdm dm;
    const QString name = u"RREO_ANEXO11_PAR.XML"_s;
    const Table none({{u"VINGRUPO"_s, FieldType::Text, 255}, {u"VINCODIGO"_s, FieldType::Text, 255}});
    // newRow reads this by reference at each press. While it is empty, it stands for a lookup that
    // gave nothing.
    QVariantMap chosen;
    ParameterForm form(u"Parâmetros"_s, {}, dm.store,
                       {{.name = name,
                         .stored = none,
                         .rules = {.key = u"VINGRUPO;VINCODIGO"_s},
                         .columns = {{.field = u"VINGRUPO"_s}, {.field = u"VINCODIGO"_s}},
                         .newRow = [&chosen] { return chosen; }}});
    show(form);
    press(form, u"btnIncluir"_s); // the lookup was cancelled
    // The pair 12/0002 is offered twice and has the same key both times. If 0001 is then removed
    // as row 0, exactly 0002 and 0003 must be left, so neither the cancelled lookup nor the
    // repeated key may have added a row.
    for (const QString &code : {u"0001"_s, u"0002"_s, u"0002"_s, u"0003"_s}) {
        chosen = {{u"VINGRUPO"_s, u"12"_s}, {u"VINCODIGO"_s, code}};
        press(form, u"btnIncluir"_s);
        QCoreApplication::processEvents();
    }
    form.findChild<Grid *>()->setCurrentRow(0);
    press(form, u"btnRemover"_s);
    press(form, u"btnConfirmar"_s);

    QVERIFY(!form.isVisible());
    const Table stored = *dm.store.LOAD_XML_DB(name);
    QCOMPARE(stored.count(), 2);
    QCOMPARE(stored.text(0, u"VINCODIGO"), u"0002"_s);
    QCOMPARE(stored.text(1, u"VINCODIGO"), u"0003"_s);
}

void ParameterFormTest::allPagesAreStoredTogether()
{
    SampleTown town;
    Tdm dm;
    std::vector<ParameterTable> tables;
    for (const QString &name : {u"LIMITES"_s, u"OPERACOES"_s}) {
        // The filter SEQ = 2 leaves one visible line on each page, so what is typed there belongs
        // to the second row of the whole table, index 1 in the checks below.
        Table lines({{u"SEQ"_s, FieldType::Integer}, {u"QUAD1"_s, FieldType::Currency}});
        lines.append({{u"SEQ", 1}});
        lines.append({{u"SEQ", 2}});
        tables.push_back({.name = name + ".XML"_L1,
                          .stored = lines,
                          .rules = {.key = u"SEQ"_s},
                          .columns = {{.field = u"QUAD1"_s, .editable = true}},
                          .filter = u"SEQ = 2"_s,
                          .title = name});
    }
    ParameterForm form(u"Limites"_s, {}, dm.store, tables);
    show(form);
    // No Enter follows either amount. Changing the page and pressing the button have to take over
    // what is still in the editor.
    type(u"12,5"_s);
    form.findChild<QTabWidget *>()->setCurrentIndex(1);
    // Picks the second page's grid, so that type() doesn't reach the first one again.
    form.findChildren<Grid *>().at(1)->setFocus();
    type(u"7"_s);
    press(form, u"btnConfirmar"_s);

    QVERIFY(!form.isVisible());
    QCOMPARE(dm.store.LOAD_XML_DB(u"LIMITES.XML"_s)->amount(1, u"QUAD1"), 12.5);
    QCOMPARE(dm.store.LOAD_XML_DB(u"OPERACOES.XML"_s)->amount(1, u"QUAD1"), 7.0);
}

void ParameterFormTest::closingAsksForWhatIsStillBeingTyped()
{
    SampleTown town;
    Tdm dm;
    // The answers are used up in order: Cancel keeps the form open, No closes it and drops the
    // text.
    RecordedMessages boxes({Answer::Cancel, Answer::No});
    ExcludedLinksForm form(dm, u"PI"_s);
    show(form);
    type(u"010101"_s);
    // The text is still in the cell's editor here; it has to count as a change already, or no
    // question would be asked.
    form.reject();
    QVERIFY(form.isVisible());
    form.reject();
    QVERIFY(!form.isVisible());
    QCOMPARE(boxes.shown.size(), std::size_t(2));
    QCOMPARE(dm.store.LOAD_XML_DB(excludedLinks)->text(0, u"CONTAS"), QString());
}

void ParameterFormTest::excludedLinksAreStoredWithTheirBasis()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET RREO_RGF_PACS_PSF = '1'"_s);
    Tdm dm;
    Table former = prepareExcludedLinks(dm.store);
    // This extra row is in the store before the form opens. After confirming, one row is left, so
    // it must be gone by then.
    former.append({{u"SEQ", 2}, {u"DESCRICAO", u"IRRF"_s}});
    dm.store.SAVE_XML_DB(former, excludedLinks);

    ExcludedLinksForm form(dm, u"RO"_s);
    show(form);
    auto *basis = form.findChild<Choice *>();
    // The '1' written to CADCLI above comes back as index 1; index 2 is later stored as '2' in the
    // same column.
    QCOMPARE(basis->index(), 1);
    basis->setIndex(2);
    type(u"010101;010102"_s);
    press(form, u"btnConfirmar"_s);

    QVERIFY(!form.isVisible());
    const Table stored = *dm.store.LOAD_XML_DB(excludedLinks);
    QCOMPARE(stored.count(), 1);
    QCOMPARE(stored.text(0, u"CONTAS"), u"010101;010102"_s);
    QCOMPARE(town.workingYear().value(u"SELECT RREO_RGF_PACS_PSF FROM CADCLI"_s).toString(), u"2"_s);
}

QTEST_MAIN(ParameterFormTest)
#include "parameter_form_test.moc"
