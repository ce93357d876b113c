/*
 * Drives the form that recognises a periodic workbook from its path and offers the annexes that
 * can be filled. Each test gets a fresh town and data module from init(), and open() builds the
 * form on them, a second time where remembered settings matter. offered() reads the result from
 * the enabled buttons. To see how an annex is started, registerForm() puts a RecordedAnnex in
 * place of the real form; the last test runs a real annex and looks at the colour of its button.
 */
#include "annex/form/AnnexForm.h"
#include "export/siconfi/period/form/TFrmSiconfiPeriodo.h"
#include "frame/config/installation.h"
#include "frame/navigation/form_registry.h"
#include "frame/printing/printing.h"
#include "rreo/annex02/URREO02.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"
#include "support/test_office.h"

#include <QComboBox>
#include <QFile>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QTest>

using namespace Qt::StringLiterals;

class PeriodFormTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup();
    void aTypedPathIsLookedAtOnce();
    void otherFilesAreRefused();
    void theLastWorkbookComesBack();
    void runsEachAnnexForItsPeriod();
    void onlyAFilledAnnexIsMarked();

private:
    void open();
    // Key by key, and added to what the field already holds; the form sees each unfinished path on
    // the way.
    void type(const QString &path) { QTest::keyClicks(m_form->findChild<QLineEdit *>(), path); }
    QString offered() const;

    TestOffice m_office;
    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_dm;
    std::unique_ptr<TFrmSiconfiPeriodo> m_form;
};

void PeriodFormTest::init()
{
    m_town = std::make_unique<SampleTown>();
    m_dm = std::make_unique<Tdm>();
}

void PeriodFormTest::cleanup()
{
    // The form uses the data module and that uses the town, so they go in the reverse order of
    // their making.
    m_form.reset();
    m_dm.reset();
    m_town.reset();
}

void PeriodFormTest::open()
{
    m_form = std::make_unique<TFrmSiconfiPeriodo>(*m_dm);
    m_form->show();
    QCoreApplication::processEvents();
}

QString PeriodFormTest::offered() const
{
    QStringList texts;
    for (const auto *button : m_form->findChildren<QPushButton *>()) {
        // An annex that cannot be filled has a disabled button. The first word of the text is
        // dropped, which leaves the Roman number.
        if (button->objectName().startsWith(u"LabAnexo"_s) && button->isEnabled())
            texts << button->text().section(u' ', 1);
    }
    return texts.join(u' ');
}

void PeriodFormTest::aTypedPathIsLookedAtOnce()
{
    RecordedMessages boxes;
    open();
    QCOMPARE(offered(), QString());
    // On the way there is a file that is no workbook of the Treasury.
    const QString path = m_office.sample(u"siconfi-bimestre-6.xlsx"_s);
    // Without its last letter the path ends in .xls, so typing passes through an existing file of
    // the wrong kind. No message may come of it, as Return has not been pressed.
    QVERIFY(QFile::copy(m_office.sample(u"tce-ma.xls"_s), path.chopped(1)));
    type(path);
    // The workbook is read some time after the last key, hence the waiting.
    QTRY_COMPARE_WITH_TIMEOUT(offered(), u"I II III IV V VI VII IX X XI XIII XIV"_s, 60000);
    QCOMPARE(boxes.texts(), QStringList());
    QCOMPARE(m_form->findChild<QLabel *>(u"PanelTIPO"_s)->text(),
             u"RREO - 6º Bimestre - Novembro a Dezembro"_s);

    type(u"x"_s);
    QCOMPARE(offered(), QString()); // at once: nothing may run for a file that is not there
}

void PeriodFormTest::otherFilesAreRefused()
{
    RecordedMessages boxes;
    open();
    type(m_office.sample(u"tce-ma.xls"_s));
    QTest::keyClick(m_form->findChild<QLineEdit *>(), Qt::Key_Return);
    QCOMPARE(boxes.texts(),
             QStringList(u"Planilha não aceita pelo SICONFI, favor selecionar Planilha correta!"_s));
    // Added to the path already there, which gives tce-ma.xls.xls, a file that does not exist.
    // Return then brings the other message.
    type(u".xls"_s);
    QTest::keyClick(m_form->findChild<QLineEdit *>(), Qt::Key_Return);
    QCOMPARE(boxes.texts().last(), u"O Caminho da Planilha informado não existe !"_s);
    QCOMPARE(offered(), QString());
}

void PeriodFormTest::theLastWorkbookComesBack()
{
    RecordedMessages boxes;
    const QString path = m_office.sample(u"siconfi-rgf-camara.xls"_s);
    open();
    type(path);
    m_form->close();
    open();
    QTRY_COMPARE_WITH_TIMEOUT(offered(), u"I V VI"_s, 60000);
    QVERIFY(boxes.texts().last().contains(u"PREFEITURA MUNICIPAL DE VILA EXEMPLO"_s)); // it is the chamber's
    QCOMPARE(m_form->findChild<QComboBox *>(u"ComboREF"_s)->currentText(),
             u"2º Semestre- Julho a Dezembro"_s);

    // The file for the court has its folder under the same key.
    stnIni().write(u"LRFMS"_s, u"PATHXML"_s, m_town->folder());
    open();
    // The key now holds a folder, which is no workbook, and the field stays empty instead of
    // showing it.
    QCOMPARE(m_form->findChild<QLineEdit *>()->text(), QString());
}

namespace {

// Notes how it is run.
class RecordedAnnex final : public AnnexForm
{
public:
    RecordedAnnex(Tdm &dm, QStringList &runs, const QString &name)
        : AnnexForm(dm, {}, nullptr)
        , m_runs(runs)
        , m_name(name)
    {
    }

protected:
    void showEvent(QShowEvent * /*event*/) override
    {
        // Reads as name, Tag/varMes and file name, for example "TFrmRGF01 2/1
        // siconfi-rgf-camara.xls".
        m_runs << u"%1 %2/%3 %4"_s.arg(m_name).arg(Tag).arg(varMes).arg(CaminhoPlanilha.section(u'/', -1));
        // Closes the dialog from the event loop, once showing it is over; otherwise the click that
        // opened it would wait for a user.
        QTimer::singleShot(0, this, &QDialog::reject);
    }
    Computation computation(const AnnexRun & /*run*/) override { return {}; }
    Report report(const AnnexRun & /*run*/, const Tables & /*tables*/) const override { return {}; }

private:
    QStringList &m_runs;
    QString m_name;
};

} // namespace

void PeriodFormTest::runsEachAnnexForItsPeriod()
{
    RecordedMessages boxes;
    QStringList runs;
    for (const QString &name :
         {u"TFrmRREO01"_s, u"TFrmRREO14"_s, u"TFrmRGF01"_s, u"TFrmRGF05_K4R7"_s, u"TFrmRGF07"_s})
        registerForm(name, [&, name](QWidget *) { return new RecordedAnnex(*m_dm, runs, name); });
    const auto runAll = [&](const QString &workbook, const QStringList &annexes) {
        open();
        m_form->findChild<QLineEdit *>()->setText(m_office.sample(workbook));
        // Return has the path looked at without the waiting that typing needs. Clicking a disabled
        // button does nothing, so an annex not offered would be missing from runs.
        QTest::keyClick(m_form->findChild<QLineEdit *>(), Qt::Key_Return);
        for (const QString &annex : annexes)
            m_form->findChild<QPushButton *>(u"LabAnexo"_s + annex)->click();
    };
    runAll(u"siconfi-simplificado.xls"_s, {u"I"_s, u"XIV"_s});
    runAll(u"siconfi-rgf.xls"_s, {u"I"_s});
    runAll(u"siconfi-rgf-camara.xls"_s, {u"I"_s, u"V"_s, u"VI"_s});
    QCOMPARE(runs, QStringList({u"TFrmRREO01 1/2 siconfi-simplificado.xls"_s,
                                u"TFrmRREO14 1/2 siconfi-simplificado.xls"_s,
                                u"TFrmRGF01 1/2 siconfi-rgf.xls"_s, u"TFrmRGF01 2/1 siconfi-rgf-camara.xls"_s,
                                u"TFrmRGF05_K4R7 1/1 siconfi-rgf-camara.xls"_s,
                                u"TFrmRGF07 2/1 siconfi-rgf-camara.xls"_s}));
}

void PeriodFormTest::onlyAFilledAnnexIsMarked()
{
    RecordedMessages boxes;
    const PreviewReplaced preview;
    registerForm(u"TFrmRREO02"_s, [&](QWidget *) { return new TFrmRREO02(*m_dm); });
    open();
    m_form->findChild<QLineEdit *>()->setText(m_office.sample(u"siconfi-bimestre-1.xls"_s));
    QTest::keyClick(m_form->findChild<QLineEdit *>(), Qt::Key_Return);
    auto *annex = m_form->findChild<QPushButton *>(u"LabAnexoII"_s);
    const auto isMarkedAfter = [&](const QStringList &clicks) {
        // Set before the click, because click() returns only after the annex is closed. The timer
        // fires while the annex is open and presses its buttons; clicks outlives it for the same
        // reason.
        QTimer::singleShot(0, m_form.get(), [&clicks] {
            const QWidget *form = QApplication::activeModalWidget();
            for (const QString &button : clicks)
                form->findChild<QPushButton *>(button)->click();
        });
        annex->click();
        return annex->palette().color(QPalette::ButtonText) == Qt::red;
    };
    // Opening and cancelling fills nothing, so the button keeps its colour. It turns red after
    // BtnImprimir has run.
    QVERIFY(!isMarkedAfter({u"btncancel"_s}));
    QVERIFY(isMarkedAfter({u"BtnImprimir"_s, u"btncancel"_s}));
    QVERIFY(isMarkedAfter({u"btncancel"_s})); // it is still filled
}

QTEST_MAIN(PeriodFormTest)
#include "period_form_test.moc"
