/*
 * Runs Workbook against the office program behind TestOffice. The tests open sample files, write
 * cells and read them back, letting the sheets' own formulas prove that amounts arrived as
 * numbers. They also settle when an open workbook is shared or discarded, and how refusals and a
 * program that stands still come back as exceptions.
 */
#include "platform/workbook/workbook.h"
#include "support/test_office.h"

#include <QTest>

#include <future>

using namespace Qt::StringLiterals;

class WorkbookTest : public QObject
{
    Q_OBJECT

private slots:
    void totalsFollowWhatIsWritten_data();
    void totalsFollowWhatIsWritten();
    void aBlockShowsWhatWasTyped();
    void aShownWorkbookStaysOpen();
    void whatARunLeftUnseenIsNotTheFile();
    void protectedCellsAreNamed();
    void aFrozenProgramCanBeLeft();
    void refusalsAreExplained();

private:
    TestOffice m_office;
};

namespace {

// Returns the message of the Refused that the work throws. Nothing thrown gives an empty string,
// which fails the callers' contains() checks; an exception of another type passes through.
template <typename Refused>
QString messageOf(const std::function<void()> &work)
{
    try {
        work();
    } catch (const Refused &error) {
        return error.message();
    }
    return {};
}

} // namespace

void WorkbookTest::totalsFollowWhatIsWritten_data()
{
    QTest::addColumn<QString>("file");
    QTest::newRow("xls") << u"siconfi-bimestre-6.xls"_s;
    QTest::newRow("xlsx") << u"siconfi-bimestre-6.xlsx"_s;
}

void WorkbookTest::totalsFollowWhatIsWritten()
{
    QFETCH(QString, file);
    const auto workbook = openWorkbook(m_office.sample(file));
    QCOMPARE(workbook->text(u"A12"_s), u"Período: 6º bimestre"_s);

    workbook->write(u"B24"_s, 100.25);
    workbook->write(u"B25"_s, 50);
    QCOMPARE(workbook->number(u"B23"_s), 150.25);
    workbook->write(u"B25"_s, QString());
    QCOMPARE(workbook->text(u"B25"_s), QString());
    QCOMPARE(workbook->number(u"B21"_s), 100.25);

    // B24 and B23 are both 100.25 here, so L1 is 100 / 3 rounded to 33.33. L3 goes through write()
    // and must stay text, though it begins with an equals sign.
    workbook->writeFormula(u"L1"_s, u"=ROUND('RREO-Anexo 01'!B24/$B$23*100/3,2)"_s);
    workbook->writeFormula(u"L2"_s, u"=+'RREO-Anexo 01'!B24+B24"_s);
    workbook->write(u"L3"_s, u"=B24"_s);
    QCOMPARE(workbook->number(u"L1"_s), 33.33);
    QCOMPARE(workbook->number(u"L2"_s), 200.5);
    QCOMPARE(workbook->text(u"L3"_s), u"=B24"_s);

    workbook->select(2);
    QCOMPARE(workbook->text(u"A21"_s), u"Legislativa"_s);
    workbook->select(u"RREO-Anexo 01"_s);
    QCOMPARE(workbook->number(u"B24"_s), 100.25);
}

void WorkbookTest::aBlockShowsWhatWasTyped()
{
    const auto workbook = openWorkbook(m_office.sample(u"siconfi-bimestre-1.xls"_s));
    workbook->write(u"B24"_s, Workbook::Block{{1.5, 2}, {3, 4}});
    workbook->writeFormula(u"D24"_s, u"=IF(B24=0,1,\"\")"_s); // shows nothing
    // Two rows of three columns from B24, thus up to D25. A formula comes back as a formula even
    // where its result shows nothing, and the untouched D25 as an empty string.
    const std::vector<QStringList> block = workbook->contents(u"B24"_s, 2, 3);
    QCOMPARE(block[0].first(2), (QStringList{u"1.5"_s, u"2"_s}));
    QVERIFY(block[0][2].startsWith(u'='));
    QCOMPARE(block[1], (QStringList{u"3"_s, u"4"_s, QString()}));
    QCOMPARE(workbook->number(u"B23"_s), 4.5);
    const int rows = workbook->usedRows();
    // The position of the last used row counts, so the four empty rows in between are included.
    workbook->write(u"A"_s + QString::number(rows + 5), u"Nota"_s);
    QCOMPARE(workbook->usedRows(), rows + 5);
}

void WorkbookTest::aShownWorkbookStaysOpen()
{
    const QString path = m_office.sample(u"siconfi-bimestre-1.xls"_s);
    openWorkbook(path)->write(u"B24"_s, 1);
    QCOMPARE(openWorkbook(path)->text(u"B24"_s), QString()); // closed unseen, not saved

    const auto shown = openWorkbook(path);
    shown->show();
    shown->write(u"B24"_s, 2);
    // Once shown, the workbook is what later openings of this path get, and it outlives their
    // temporary objects: 2 from the first and 3 from the second make 5.
    openWorkbook(path)->write(u"B25"_s, 3);
    QCOMPARE(openWorkbook(path)->number(u"B23"_s), 5.0);
}

void WorkbookTest::whatARunLeftUnseenIsNotTheFile()
{
    const QString path = m_office.sample(u"siconfi-bimestre-1.xlsx"_s);
    const auto brokenOff = openWorkbook(path);
    brokenOff->write(u"B24"_s, 1);
    // brokenOff is still open with 1 in B24, but was not shown, so a second opening must give the
    // file as saved.
    QCOMPARE(openWorkbook(path)->text(u"B24"_s), QString());
}

void WorkbookTest::aFrozenProgramCanBeLeft()
{
    const QString path = m_office.sample(u"siconfi-simplificado.xls"_s);
    auto workbook = openWorkbook(path);
    workbook->show();
    m_office.signal("STOP");
    // write() can block while the program is stopped, so it runs on a thread of its own. The
    // endless loop ends by an exception, which get() throws again here.
    std::future<void> work = std::async(std::launch::async, [&] {
        for (;;) // until it stands still
            workbook->write(u"B24"_s, 1);
    });
    int seconds = 0;
    // Cancels about once a second until the thread ends; after 30 waits in vain, seconds is 30 and
    // the check below fails.
    while (work.wait_for(std::chrono::seconds(1)) != std::future_status::ready && ++seconds < 30)
        cancelWorkbook();
    m_office.signal("CONT");
    QVERIFY_THROWS_EXCEPTION(std::exception, work.get());
    QVERIFY(seconds < 30);
    // The thread uses workbook by reference, so it is released only after get() has seen the work
    // end.
    workbook.reset();
    QCOMPARE(openWorkbook(path)->text(u"A12"_s), u"Período: 3º bimestre"_s);
}

void WorkbookTest::protectedCellsAreNamed()
{
    const auto workbook = openWorkbook(m_office.sample(u"siconfi-dca-2016.xls"_s));
    workbook->select(u"DCA-Anexo I-C"_s);
    workbook->write(u"B27"_s, Workbook::Block{{1.5}, {2}}); // for amounts
    QCOMPARE(workbook->number(u"B26"_s), 3.5);
    const auto refusal = [](const auto &work) { return messageOf<NotWritable>(work); };
    for (const QString &message : {refusal([&] { workbook->write(u"A1"_s, 1); }), refusal([&] {
                                       workbook->write(u"A1"_s, std::vector{1.0, 2.0});
                                   }),
                                   refusal([&] { workbook->write(u"A1"_s, u"Nota"_s); }),
                                   refusal([&] { workbook->writeFormula(u"A1"_s, u"=B30"_s); })}) {
        QVERIFY2(message.contains(u"\"DCA-Anexo I-C\""_s) && message.contains(u"A1 "_s),
                 qUtf8Printable(message));
    }
}

void WorkbookTest::refusalsAreExplained()
{
    const auto workbook = openWorkbook(m_office.sample(u"tce-ma.xls"_s));
    const auto message = [](const auto &work) { return messageOf<Error>(work); };
    QVERIFY(message([&] { workbook->select(u"RREO-Anexo 01"_s); }).contains(u"\"RREO-Anexo 01\""_s));
    QVERIFY(message([&] { workbook->select(99); }).contains(u"99ª aba"_s));
    QVERIFY(message([&] { workbook->write(u"B0"_s, 1); }).contains(u"\"B0\""_s));
    QVERIFY(message([&] { openWorkbook(u"/nenhuma.xls"_s); }).contains(u"/nenhuma.xls"_s));
}

QTEST_GUILESS_MAIN(WorkbookTest)
#include "workbook_test.moc"
