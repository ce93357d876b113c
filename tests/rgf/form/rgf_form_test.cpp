/*
 * Takes the user's side in what happens before an RGF report can run: the check for a computed
 * RCL, the box for the previous year's RCL and the editor of credit operations. Each test builds a
 * SampleTown and a Tdm on it, acts through the real widgets or a registered replacement, then
 * reads the stored result back. Message boxes are answered and recorded by RecordedMessages. Modal
 * dialogs block their caller, so zero timers act on them from inside their own event loop.
 */
#include "annex/run/period_kinds.h"
#include "controls/TEvNumEdit.h"
#include "entry/datasets/rcl_totals.h"
#include "frame/navigation/form_registry.h"
#include "platform/ui/grid.h"
#include "rgf/form/PreviousRclBox.h"
#include "rgf/form/limit_editors.h"
#include "rgf/form/required_rcl.h"
#include "rgf/limits/limit_grids.h"
#include "rgf/summary/rgf_summary.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QApplication>
#include <QComboBox>
#include <QDialog>
#include <QPushButton>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class RgfFormTest : public QObject
{
    Q_OBJECT

private slots:
    void withoutTheRclNothingRuns_data();
    void withoutTheRclNothingRuns();
    void tellsWhyEarlierPeriodsHaveDashes();
    void whatWasTypedInRondoniaIsStored();
    void theFirstSemesterIsTypedInItsColumn();
};

void RgfFormTest::withoutTheRclNothingRuns_data()
{
    QTest::addColumn<bool>("computedBefore"); // for another period
    QTest::addColumn<Answer>("answer");
    QTest::addColumn<QStringList>("told");

    // Compared in full with what the box shows, including the \r. The 2º Quadrimestre is place 1
    // in the test, since places count from 0.
    const QString question =
        u"A Receita Corrente Líquida (RREO - Anexo III da Portaria 553) para o 2º Quadrimestre "
        "não foi Calculada! \rDeseja fazer o calculo deste Anexo Agora? "_s;
    // With no totals stored at all, there is one notice and no question.
    QTest::newRow("never computed")
        << false << Answer::No
        << QStringList{
               u"Atenção: Favor Calcular o Anexo III da Portaria 553 para o Quadrimestre Desejado!!!"_s};
    QTest::newRow("not now") << true << Answer::No
                             << QStringList{question,
                                            u"Efetue o Calculo do Anexo III da Portaria 553 ou Digite a RCL "
                                            "Manualmente."_s};
    // Even a Yes ends in Abort: once the annex form has closed, the user is told to print again,
    // because the interrupted run is not resumed.
    QTest::newRow("now") << true << Answer::Yes
                         << QStringList{question, u"Efetue a Impressão deste Relatorio novamente!"_s};
}

void RgfFormTest::withoutTheRclNothingRuns()
{
    QFETCH(const bool, computedBefore);
    QFETCH(const Answer, answer);
    const SampleTown town;
    Tdm dm;
    int opened = 0;
    // Replaces the real annex form. The code under test finds the combo box by its object name and
    // selects the bimester there, so the name and the items must stay.
    registerForm(u"TFrmRREO03"_s, [&opened](QWidget *parent) {
        ++opened;
        auto *form = new QDialog(parent);
        auto *bimesters = new QComboBox(form);
        bimesters->setObjectName(u"combomes"_s);
        bimesters->addItems({u"1"_s, u"2"_s, u"3"_s, u"4"_s, u"5"_s, u"6"_s});
        // Runs once the dialog is open, when the bimester has been chosen. The second quadrimester
        // is months 5 to 8, and 8 / 2 gives bimester 4. Without reject() the caller would wait
        // forever.
        QTimer::singleShot(0, form, [form, bimesters] {
            QCOMPARE(bimesters->currentText(), u"4"_s); // that ends in August
            form->reject();
        });
        return form;
    });
    if (computedBefore)
        prepareRclTotals(dm.store, 2016);
    RecordedMessages boxes;
    boxes.answerWith({answer});
    QVERIFY_THROWS_EXCEPTION(Abort,
                             requiredRcl(dm, {.period = quadrimesters().period(2016, 1), .UF = u"GO"_s}));
    QTEST(boxes.texts(), "told");
    QCOMPARE(opened, answer == Answer::Yes ? 1 : 0);
    // The 14 summary lines are there although the run was aborted, so they don't depend on the
    // RCL.
    QCOMPARE(dm.store.LOAD_XML_DB(u"RGF_ANEXO07.XML"_s)->count(), 14);
}

void RgfFormTest::tellsWhyEarlierPeriodsHaveDashes()
{
    const SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    Table totals(rclTotalsFields());
    // BIM2 and BIM4 are left out on purpose. A report up to December needs just BIM6, so the plain
    // call below stays silent.
    totals.append({{u"ANO", 2016}, {u"BIM6", 9'600'000.96}});
    dm.store.SAVE_XML_DB(totals, rclTotals);
    const AnnexRun run{.period = quadrimesters().period(2016, 2), .UF = u"GO"_s};
    requiredRcl(dm, run);
    QVERIFY(boxes.shown.empty());
    // Asking for each period reports the two gaps in a single box, but doesn't throw: the chosen
    // period still has its amount.
    QCOMPARE(requiredRcl(dm, run, {.ofEachPeriod = true}).chosen(), 9'600'000.96);
    QCOMPARE(boxes.shown.size(), 1U);
    QVERIFY(boxes.shown[0].text.contains(u" do 2º Bimestre e do 4º Bimestre "_s));
}

void RgfFormTest::whatWasTypedInRondoniaIsStored()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET EST = 'RO'"_s);
    Tdm dm;
    {
        PreviousRclBox box(dm);
        QCOMPARE(box.title(), u"Valor Total da RCL em 2015"_s);
        box.findChild<TEvNumEdit *>()->setValue(7654321.09);
        box.store();
    }
    // The value is kept under the year whose reports use it, 2016, although the title names 2015.
    QCOMPARE(typedPreviousRcl(dm, 2016), 7654321.09);
    // A new box, so the amount must come from the store and not from the widget that was typed in.
    QCOMPARE(PreviousRclBox(dm).findChild<TEvNumEdit *>()->Value(), 7654321.09);
}

void RgfFormTest::theFirstSemesterIsTypedInItsColumn()
{
    const SampleTown town;
    Tdm dm;
    QStringList heads;
    // Has to be queued before editCreditOperations, which returns only when its dialog is closed.
    QTimer::singleShot(0, this, [&heads] {
        QWidget *editor = QApplication::activeModalWidget();
        auto *grid = editor->findChild<Grid *>();
        for (int column = 0; column < grid->model()->columnCount(); ++column)
            heads << grid->model()->headerData(column, Qt::Horizontal).toString();
        // Column 0 is the description, so column 1 is the first semester; row 2 is the third line.
        grid->model()->setData(grid->model()->index(2, 1), u"1500"_s);
        editor->findChild<QPushButton *>(u"btnConfirmar"_s)->click();
    });
    editCreditOperations(dm, RunPeriod::Kind::Semester, nullptr);
    QCOMPARE(heads, (QStringList{u"Descrição"_s, u"1º Sem."_s, u"2º Sem."_s}));
    const Table typed = typedCreditOperations(dm);
    // The first semester is kept in QUAD2, not in QUAD1, although it is the first amount column on
    // screen.
    QCOMPARE(typed.amount(typed.rows().at(2), u"QUAD2"), 1500.0);
}

QTEST_MAIN(RgfFormTest)
#include "rgf_form_test.moc"
