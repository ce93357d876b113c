/*
 * Runs the annexes behind the form's buttons as a user would, has the form write its XML files to
 * a temporary folder and looks for the amounts of those files in the printed previews. SigapDesk
 * clicks the buttons and gathers previews and message boxes, Printed indexes the previews, and
 * notPrinted reads a file back through recordsIn and lists what it misses. The RGF needs
 * findNetRevenue first. The second test checks that RGF_ANX_07 counts as calculated only once four
 * other annexes have been run.
 */
#include "export/sigap/form/USIGAP_RO_2015.h"
#include "forms.h"
#include "frame/routines/text_routines.h"
#include "platform/base/amount_text.h"
#include "support/annex_desk.h"

#include <QLineEdit>
#include <QXmlStreamReader>

using namespace Qt::StringLiterals;

// All files of the sample town for the court of Rondônia, from the form's buttons to the printed amounts.
class SigapTownTest : public QObject
{
    Q_OBJECT

private slots:
    void everyAmountIsPrinted_data();
    void everyAmountIsPrinted();
    void theStatementComesAfterItsAnnexes();
};

namespace {

using Record = QMap<QString, QString>;

// Each child of the root becomes one map from element name to text. A file that does not open
// gives no records, one that breaks off gives a warning and what was read up to there.
std::vector<Record> recordsIn(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly))
        return {};
    QXmlStreamReader xml(&file);
    std::vector<Record> records;
    xml.readNextStartElement();
    while (xml.readNextStartElement()) {
        Record record;
        while (xml.readNextStartElement()) {
            const QString name = xml.name().toString();
            record.insert(name, xml.readElementText());
        }
        records.push_back(record);
    }
    if (xml.hasError())
        qWarning() << path << xml.errorString();
    return records;
}

struct SigapDesk : AnnexDesk
{
    SigapDesk()
        : AnnexDesk(u"RO"_s)
    {
        registerAnnexForms(dm);
    }

    // Prints and closes whatever annex is on the screen, as its user would.
    void run(const QWidget &form, const QString &button)
    {
        // The click below returns only when the modal annex is closed, so the work on it is queued
        // beforehand and runs inside the annex's own event loop.
        QTimer::singleShot(0, qApp, [] {
            QWidget *annex = QApplication::activeModalWidget();
            auto *print = annex->findChild<QPushButton *>(u"BtnImprimir"_s);
            if (print->isHidden())
                print = annex->findChild<QPushButton *>(u"BitImpFR"_s);
            print->click();
            // Printing may already have closed the annex; if it is still open, it has to be closed
            // here or the click would not return.
            if (annex->isVisible())
                annex->close();
        });
        click(form, button);
    }
};

// The RGF compares with the revenue of annex 3, which each bimester adds to.
void findNetRevenue(SigapDesk &desk, const TFrmSigapRO2015 &form)
{
    auto *periods = form.findChild<QComboBox *>(u"ComboMesRREO"_s);
    for (int bimester = 0; bimester < periods->count(); ++bimester) {
        periods->setCurrentIndex(bimester);
        desk.run(form, u"RREO_ANX_03"_s);
    }
    // The pages of these runs would otherwise mix with those under test;
    // theStatementComesAfterItsAnnexes counts exactly one after its first annex.
    desk.previews.clear();
}

// What the previews of all annexes show, by the titles of their rows.
class Printed
{
public:
    explicit Printed(const std::vector<Report> &previews)
    {
        for (const Report &report : previews) {
            for (const Section &section : report.sections) {
                for (const Row &row : section.rows)
                    add(row);
            }
        }
    }

    // In the row of that title, or what two of its amounts add up to; a title that no page has may stand for
    // any.
    bool has(const QString &title, double amount) const
    {
        const auto row = m_rows.constFind(keyOf(title));
        if (title.isEmpty() || row == m_rows.constEnd())
            return m_all.contains(cents(amount));
        // With 7.25 and 10.50 in the row, 17.75 is found too: 1775 less 725 leaves 1050. The signs
        // are gone by then, so sums of magnitudes are found, but not differences.
        return row->contains(cents(amount)) ||
               std::ranges::any_of(*row, [&](qint64 part) { return row->contains(cents(amount) - part); });
    }

private:
    // The court gets some titles without accents, and all cut.
    static QString keyOf(const QString &title) { return RetiraAcentos(title).trimmed().left(40); }
    // Rounded rather than cut, as 0.29 * 100 falls just short of 29. Without the sign, an amount
    // still matches where page and file differ in it.
    static qint64 cents(double amount) { return std::llabs(std::llround(amount * 100)); }

    // Files the amounts of the row under each of its texts, so that a row with two text cells is
    // found by either. Rows with the same key pool their amounts, across reports too.
    void add(const Row &row)
    {
        QSet<qint64> amounts;
        for (const Cell &cell : row.cells) {
            if (const auto amount = parseAmount(cell.text))
                amounts.insert(cents(*amount));
        }
        m_all += amounts;
        for (const Cell &cell : row.cells) {
            if (!cell.text.trimmed().isEmpty() && !parseAmount(cell.text))
                m_rows[keyOf(cell.text)] += amounts;
        }
    }

    QHash<QString, QSet<qint64>> m_rows;
    QSet<qint64> m_all;
};

// "RREOBalancoOrcamentario.xml TOTAL booValorUnico 1.00" for each amount that no page has.
QStringList notPrinted(const QString &file, const Printed &printed)
{
    // Two decimals tell an amount from an account such as 0101020700000000 or a date such as
    // 2016-02-29.
    static const QRegularExpression amount(u"^-?\\d+\\.\\d\\d$"_s);
    // The annex leaves the balances of its total blank; these lines have one account together.
    static const QStringList addedUp{u"0101020700000000"_s, u"0107010104020000"_s, u"0116100700000000"_s};
    QStringList lost;
    for (const Record &record : recordsIn(file)) {
        if (std::ranges::any_of(record, [](const QString &value) { return addedUp.contains(value); }))
            continue;
        // The map runs by element name, so the title may come after amounts and needs a pass of
        // its own. If there is none, it stays empty and has() looks through the amounts of all
        // rows.
        QString title;
        for (const auto &[element, value] : record.asKeyValueRange()) {
            if (element.endsWith("DescricaoContaLRF"_L1))
                title = value;
        }
        for (const auto &[element, value] : record.asKeyValueRange()) {
            if (amount.match(value).hasMatch() && value.toDouble() != 0 &&
                !printed.has(title, value.toDouble()))
                lost << QFileInfo(file).baseName() + u' ' + title.trimmed() + u' ' + element + u' ' + value;
        }
    }
    return lost;
}

void typePublication(const TFrmSigapRO2015 &form)
{
    // Closes the dialog with nothing entered, which is why the test expects the message that
    // Publicidade.xml has no records.
    QTimer::singleShot(0, qApp, [] { QApplication::activeModalWidget()->close(); });
    AnnexDesk::click(form, u"BtnPublicidade"_s);
}

} // namespace

void SigapTownTest::everyAmountIsPrinted_data()
{
    QTest::addColumn<QString>("report");
    QTest::addColumn<int>("kind");
    QTest::addColumn<int>("period");
    QTest::addColumn<int>("files");
    // The period is an index from 0, so bimester 2 is 1. The kind is the place of the button in
    // RbRef and is not used for the RREO.
    QTest::addRow("bimester 2") << u"RREO"_s << 0 << 1 << 12;
    QTest::addRow("bimester 6") << u"RREO"_s << 0 << 5 << 14;
    QTest::addRow("month 11") << u"RGF"_s << 0 << 10 << 2;
    QTest::addRow("quadrimester 3") << u"RGF"_s << 1 << 2 << 7;
    QTest::addRow("semester 1") << u"RGF"_s << 2 << 0 << 6;
    QTest::addRow("semester 2") << u"RGF"_s << 2 << 1 << 7;
}

void SigapTownTest::everyAmountIsPrinted()
{
    QFETCH(QString, report);
    QFETCH(int, kind);
    QFETCH(int, period);
    SigapDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    form.show();
    if (report == "RGF"_L1) {
        findNetRevenue(desk, form);
        form.findChild<QWidget *>(u"RbRef"_s)->findChildren<QAbstractButton *>().at(kind)->click();
    }
    form.findChild<QComboBox *>(u"ComboMes"_s + report)->setCurrentIndex(period);
    for (const auto *button : form.findChildren<QPushButton *>(QRegularExpression(report + u"_ANX_"_s))) {
        if (button->isEnabled())
            desk.run(form, button->objectName());
    }
    typePublication(form);

    const QTemporaryDir folder;
    form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder.path());
    desk.click(form, u"BtnGerar"_s + report);
    const QDir files(folder.path() + u'/' +
                     QDir(folder.path()).entryList(QDir::Dirs | QDir::NoDotAndDotDot).value(0));
    const QString told = desk.boxes.texts().last();
    QVERIFY2(told.startsWith(u"Arquivos de %1 gerados com sucesso\r%2/"_s.arg(report, files.path())) &&
                 told.contains(u"Publicidade.xml não tem registros"_s) && !told.contains(u"não calculados"_s),
             qPrintable(told));

    const Printed printed(desk.previews);
    QStringList lost;
    for (const QString &file : files.entryList(QDir::Files))
        lost << notPrinted(files.filePath(file), printed);
    QCOMPARE(lost.join(u'\n'), QString());
    QTEST(static_cast<int>(files.entryList(QDir::Files).size()), "files");
}

// Its file would tell the court that the town has neither personnel nor debt.
void SigapTownTest::theStatementComesAfterItsAnnexes()
{
    SigapDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    form.show();
    findNetRevenue(desk, form);
    const auto isReady = [&](const QString &button) {
        return form.findChild<QPushButton *>(button)->accessibleDescription().startsWith("Calculado"_L1);
    };
    const QString statement = u"RGF_ANX_07"_s;
    // Run too early, the statement still gives a preview, but its button is not marked as
    // calculated.
    desk.run(form, statement);
    QCOMPARE(desk.previews.size(), 1U);
    QVERIFY(!isReady(statement));
    for (const QString &annex : {u"RGF_ANX_01"_s, u"RGF_ANX_02"_s, u"RGF_ANX_03"_s, u"RGF_ANX_04"_s}) {
        desk.run(form, annex);
        QVERIFY(isReady(annex) && !isReady(statement));
    }
    desk.run(form, statement);
    QVERIFY(isReady(statement));
}

QTEST_MAIN(SigapTownTest)
#include "sigap_town_test.moc"
