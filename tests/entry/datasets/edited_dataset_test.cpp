/*
 * Checks how two copies of one stored table are saved over each other: changes to different cells
 * are merged, and the user is asked only where both changed the same cell. Each test opens "here"
 * and "there" from the same stored state, saves "there" first and then sees what saving "here"
 * makes of it. RecordedMessages gives the prepared answers in place of a user and keeps the texts
 * shown. The last test goes below this, to the store, and checks that two changes at once run one
 * after the other.
 */
#include "entry/datasets/edited_dataset.h"
#include "support/recorded_messages.h"
#include "support/scratch_database.h"

#include <QTest>
#include <QThread>

using namespace Qt::StringLiterals;

// Two workstations type into one table: lines 1 and 2, January and February.
class EditedDatasetTest : public QObject
{
    Q_OBJECT
private slots:
    void init();

    void bothWorkstationsKeepWhatTheyTyped();
    void bothWorkstationsAddTheSameRow();
    void removedRowsStayRemoved();
    void theSameCellIsTheUsersDecision_data();
    void theSameCellIsTheUsersDecision();
    void whoGoesOnTypingIsAskedAgain();
    void aFailedSaveChangesNothing();
    void whoSavesWhileAnotherSavesWaits();

private:
    EditedDataset open();
    double stored(int row, QStringView column);

    const QString m_name = u"TESTE.XML"_s;
    ScratchDatabase m_database;
    // The store asks for the connection through this function, so the database is declared first
    // and outlives it.
    StoredDatasets m_store{[this]() -> Connection & { return m_database.connection(); }};
};

// Saving under the same name puts the start state back before each test. February is left empty in
// both rows.
void EditedDatasetTest::init()
{
    Table table({{u"SEQ"_s, FieldType::Integer},
                 {u"NOCAT"_s, FieldType::Text, 20},
                 {u"JAN"_s, FieldType::Currency},
                 {u"FEV"_s, FieldType::Currency}});
    table.append({{u"SEQ", 1}, {u"NOCAT", u"Impostos"_s}, {u"JAN", 10}});
    table.append({{u"SEQ", 2}, {u"NOCAT", u"Taxas"_s}, {u"JAN", 20}});
    m_store.SAVE_XML_DB(table, m_name);
}

// Loads a new copy at each call. SEQ tells which rows of two copies belong together, and the title
// is what messages call the column JAN.
EditedDataset EditedDatasetTest::open()
{
    return {m_store,
            m_name,
            *m_store.LOAD_XML_DB(m_name),
            {.key = u"SEQ"_s, .titles = {{u"JAN"_s, u"JANEIRO"_s}}}};
}

double EditedDatasetTest::stored(int row, QStringView column)
{
    return m_store.LOAD_XML_DB(m_name)->amount(row, column);
}

namespace {

void type(const EditedDataset &dataset, int row, QStringView column, double amount)
{
    // A copied Table still refers to the same rows, so setting a cell here changes the dataset. An
    // independent copy needs clone().
    Table table = dataset.table();
    table.set(row, column, amount);
}

} // namespace

void EditedDatasetTest::bothWorkstationsKeepWhatTheyTyped()
{
    RecordedMessages boxes;
    EditedDataset here = open();
    EditedDataset there = open();
    type(there, 0, u"JAN", 11);
    Table table = there.table();
    table.append({{u"SEQ", 3}, {u"JAN", 30}});
    QVERIFY(there.save());
    // The first row is changed on both sides, but in different columns, so both amounts can stay
    // and no question is needed.
    type(here, 0, u"FEV", 12);
    type(here, 1, u"JAN", 21);
    QVERIFY(here.save());

    QCOMPARE(boxes.texts(), QStringList());
    QCOMPARE(stored(0, u"JAN"), 11.0);
    QCOMPARE(stored(0, u"FEV"), 12.0);
    QCOMPARE(stored(1, u"JAN"), 21.0);
    QCOMPARE(stored(2, u"JAN"), 30.0);
    // After saving, this side also has the other's amount and its new row.
    QCOMPARE(here.table().amount(0, u"JAN"), 11.0);
    QCOMPARE(here.table().count(), 3);
    QVERIFY(!here.isChanged());
}

void EditedDatasetTest::bothWorkstationsAddTheSameRow()
{
    // Stores the columns without rows, so that both sides add the first one.
    m_store.SAVE_XML_DB(Table(m_store.LOAD_XML_DB(m_name)->fields()), m_name);
    EditedDataset here = open();
    EditedDataset there = open();
    Table(there.table()).append({{u"SEQ", 3}, {u"JAN", 30}, {u"FEV", 5}});
    QVERIFY(there.save());
    // Both new rows have the key 3 and count as one. February is 5 on both sides and raises no
    // question; only January, 33 against 30, does.
    Table(here.table()).append({{u"SEQ", 3}, {u"JAN", 33}, {u"FEV", 5}});
    RecordedMessages boxes({Answer::Yes}); // mine
    QVERIFY(here.save());
    QCOMPARE(boxes.shown.size(), std::size_t(1));
    QCOMPARE(m_store.LOAD_XML_DB(m_name)->count(), 1);
    QCOMPARE(stored(0, u"JAN"), 33.0);
}

void EditedDatasetTest::removedRowsStayRemoved()
{
    EditedDataset here = open();
    EditedDataset there = open();
    Table table = there.table();
    table.remove(0);
    table.append({{u"SEQ", 3}, {u"JAN", 30}});
    QVERIFY(there.save());
    Table mine = here.table();
    mine.remove(1);
    QVERIFY(here.save());

    // One side removed the first row, the other the second. Neither may come back by being in the
    // other's copy, so only the new row 3 is left.
    QCOMPARE(m_store.LOAD_XML_DB(m_name)->count(), 1);
    QCOMPARE(stored(0, u"JAN"), 30.0);
    QCOMPARE(here.table().count(), 1);
    // The table goes on as if it had just been read.
    type(here, here.table().rows().front(), u"FEV", 33);
    QVERIFY(here.save());
    QCOMPARE(stored(0, u"FEV"), 33.0);
}

void EditedDatasetTest::theSameCellIsTheUsersDecision_data()
{
    QTest::addColumn<Answer>("answer");
    QTest::addColumn<double>("amount");
    // Yes keeps the amount typed here, No takes the stored one.
    QTest::newRow("mine") << Answer::Yes << 12.0;
    QTest::newRow("theirs") << Answer::No << 11.0;
}

void EditedDatasetTest::theSameCellIsTheUsersDecision()
{
    QFETCH(Answer, answer);
    QFETCH(double, amount);
    RecordedMessages boxes({answer});
    EditedDataset here = open();
    EditedDataset there = open();
    type(there, 0, u"JAN", 11);
    QVERIFY(there.save());
    type(here, 0, u"JAN", 12);
    type(here, 1, u"JAN", 21);
    QVERIFY(here.save());

    QCOMPARE(boxes.shown.size(), std::size_t(1));
    // The text names the row by its NOCAT, the column by its title, and both amounts, so that the
    // user can decide.
    QVERIFY(boxes.texts().front().contains(u"Impostos, JANEIRO: 12,00 aqui, 11,00 gravado"_s));
    QCOMPARE(stored(0, u"JAN"), amount);
    // With No, the table on this side must change to 11 too, or it would show an amount that isn't
    // stored.
    QCOMPARE(here.table().amount(0, u"JAN"), amount);
    // The second row isn't in dispute and is saved whatever the answer.
    QCOMPARE(stored(1, u"JAN"), 21.0);
}

void EditedDatasetTest::whoGoesOnTypingIsAskedAgain()
{
    RecordedMessages boxes({Answer::Cancel, Answer::Yes});
    EditedDataset here = open();
    EditedDataset there = open();
    type(there, 0, u"JAN", 11);
    there.save();
    type(here, 0, u"JAN", 12);
    // Cancel saves nothing and keeps the typed 12 as a pending change. The next save finds the
    // same conflict and asks again.
    QVERIFY(!here.save());
    QVERIFY(here.isChanged());
    QCOMPARE(stored(0, u"JAN"), 11.0);
    QVERIFY(here.save());
    QCOMPARE(stored(0, u"JAN"), 12.0);
}

void EditedDatasetTest::aFailedSaveChangesNothing()
{
    // The trigger makes each insert or update of the stored files fail, while reading still works,
    // so the dataset can be opened.
    m_database.connection().execute(u"CREATE EXCEPTION CHEIO 'disco cheio'"_s);
    m_database.connection().execute(
        u"CREATE TRIGGER RECUSA FOR XMLFORFILES BEFORE INSERT OR UPDATE AS BEGIN EXCEPTION CHEIO; END"_s);
    EditedDataset here = open();
    type(here, 0, u"JAN", 12);
    QVERIFY_THROWS_EXCEPTION(DatabaseError, here.save());
    QVERIFY(here.isChanged());
    QCOMPARE(here.table().amount(0, u"JAN"), 12.0);

    m_database.connection().execute(u"DROP TRIGGER RECUSA"_s);
    // The change survived the failure: the same save succeeds without typing again.
    QVERIFY(here.save());
    QCOMPARE(stored(0, u"JAN"), 12.0);
}

void EditedDatasetTest::whoSavesWhileAnotherSavesWaits()
{
    std::unique_ptr<QThread> other;
    // change() hands the stored table to the function and stores what it returns. The second
    // change is started from inside the first, so the two are sure to overlap.
    m_store.change(m_name, [&](const std::optional<Table> &table) {
        other.reset(QThread::create([&] {
            // The thread opens a connection of its own, so the two compete as two workstations
            // would.
            Connection connection(m_database.connection().address());
            StoredDatasets store([&]() -> Connection & { return connection; });
            connection.open();
            store.change(m_name, [](const std::optional<Table> &latest) {
                Table changed = latest->clone();
                changed.set(1, u"FEV", 22);
                return std::optional(changed);
            });
        }));
        other->start();
        QThread::msleep(300); // long enough for the other one to arrive
        Table changed = table->clone();
        changed.set(0, u"FEV", 12);
        return std::optional(changed);
    });
    // The wait must come after change() has returned: the thread can't go on before that, so
    // waiting inside would only run into the time limit.
    QVERIFY(other->wait(10000));
    // Both amounts are there only if the second change read the table after the first was stored.
    // An earlier reading would have had no 12 and written the row back without it.
    QCOMPARE(stored(0, u"FEV"), 12.0);
    QCOMPARE(stored(1, u"FEV"), 22.0);
}

QTEST_GUILESS_MAIN(EditedDatasetTest)
#include "edited_dataset_test.moc"
