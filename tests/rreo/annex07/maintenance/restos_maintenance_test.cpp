/*
 * Plays a user at the maintenance dialog for commitments carried over, while the tests alter the
 * same database from outside. Desk opens the dialog and finds grid rows by commitment. Typing
 * changes the grid's table alone; leaving the row makes the dialog check the values and store
 * them. The tests follow a change along that path: accepted, refused, or in conflict with a
 * colleague's. Others press the buttons that complete categories or list errors, and AudespChart
 * is tested without the dialog.
 */
#include "frame/config/installation.h"
#include "platform/data/cursor.h"
#include "platform/files/paths.h"
#include "platform/ui/grid.h"
#include "rreo/annex07/inconsistencies.h"
#include "rreo/annex07/maintenance/TfrmrestosManu.h"
#include "support/annex_desk.h"

#include <QTimer>

using namespace Qt::StringLiterals;

class RestosMaintenanceTest : public QObject
{
    Q_OBJECT

private slots:
    void aRowIsStoredWhenItIsLeft();
    void unitsAndCategoriesCanBeLookedUp();
    void aWrongRowStaysInViewUntilItIsStored();
    void colleaguesDoNotUndoEachOther();
    void whatIsRefusedStaysAndKeepsNobodyBack();
    void annulmentsFollowTheirCommitments();
    void theChartTellsWhichCategoriesExist();
    void othersCompleteACategory();
    void saoPauloGetsAListOfErrors();
};

namespace {

// The dialog in a town of that state, and the grid's rows by commitment.
struct Desk : AnnexDesk
{
    explicit Desk(const QString &state = u"GO"_s)
        : AnnexDesk(state)
    {
    }

    // May be called again within a test, which replaces the dialog with a new one. The grid
    // belongs to the form, so its pointer has to be fetched anew each time.
    void open()
    {
        form = std::make_unique<TfrmrestosManu>(dm);
        grid = form->findChild<Grid *>(u"DBGrid1"_s);
        form->show();
    }

    // Gives the row in the table, not the place in the view, so it can be compared with
    // currentRow() even when the list is sorted or filtered. A commitment that isn't found gives
    // -1.
    int rowOf(int PKEMP) const
    {
        Cursor rows(grid->table()->table());
        return rows.locate(u"PKEMP"_s, {PKEMP}) ? rows.row() : -1;
    }

    void type(int PKEMP, const QString &field, const QString &text) const
    {
        // Going to the row comes first, as with a real user. If another row was being edited, this
        // already leaves it and may store it.
        grid->setCurrentRow(rowOf(PKEMP));
        const int column = grid->table()->findColumn(field).value();
        grid->table()->setData(grid->table()->indexOf(rowOf(PKEMP), column), text);
    }

    void goTo(int PKEMP) const
    {
        grid->setCurrentRow(rowOf(PKEMP));
        // Lets whatever the change of row has queued run before the test looks at the result.
        QCoreApplication::processEvents();
    }

    // F1 or F2, and the last one of the list.
    void lookUp(Qt::Key key) const
    {
        // The search is modal, so keyClick doesn't return until it closes. The clicks must
        // therefore be scheduled beforehand; they run in the search's own event loop. With the
        // form as context, the timer's call is dropped if the form is gone.
        QTimer::singleShot(0, form.get(), [] {
            QWidget *search = QApplication::activeModalWidget();
            search->findChild<QAbstractButton *>(u"BtnUltimo"_s)->click();
            search->findChild<QAbstractButton *>(u"BitOk"_s)->click();
        });
        QTest::keyClick(grid, key);
        QCoreApplication::processEvents();
    }

    // "020401 3.3.90.30.09"
    QString stored(int PKEMP)
    {
        // Reads the database and not the grid, which tells what was typed from what was stored. If
        // either column is NULL the joined value is NULL too, and the text comes out empty.
        return town.workingYear()
            .value(u"SELECT CODLO_ANT || ' ' || CATEC_ANT FROM DESPES WHERE PKEMP = :PKEMP"_s,
                   {{u"PKEMP"_s, PKEMP}})
            .toString();
    }

    std::unique_ptr<TfrmrestosManu> form;
    Grid *grid = nullptr;
};

} // namespace

void RestosMaintenanceTest::aRowIsStoredWhenItIsLeft()
{
    Desk desk;
    desk.open();
    desk.type(8011, u"CODLO_ANT"_s, u"020501"_s);
    desk.type(8011, u"CATEC_ANT"_s, u"33903905"_s); // its points come by themselves
    // Typed but not stored yet: the database still has the old values until the row is left.
    QCOMPARE(desk.stored(8011), u"020401 3.3.90.30.09"_s);
    desk.goTo(8021);
    QCOMPARE(desk.boxes.texts(), QStringList());
    QCOMPARE(desk.stored(8011), u"020501 3.3.90.39.05"_s);
    // The register in FRESPA follows in the same step: its row 1 belongs to commitment 8011 and
    // takes the new unit.
    QCOMPARE(desk.town.workingYear().value(u"SELECT CODLO_ANT FROM FRESPA WHERE PKEMP = 1"_s), u"020501"_s);

    // A unit that this year's budget doesn't have is not taken, and the user stands there again.
    desk.type(8021, u"CODLO_ANT"_s, u"999999"_s);
    desk.goTo(8031);
    QVERIFY(desk.boxes.texts().constLast().startsWith(u"Unidade orçamentária inválida"_s));
    QCOMPARE(desk.grid->currentRow(), desk.rowOf(8021));
    QCOMPARE(desk.stored(8021), u"020401 3.3.90.30.09"_s);

    // Closing asks what becomes of it.
    desk.boxes.answerWith({Answer::Cancel, Answer::No});
    desk.click(*desk.form, u"btnCancela"_s);
    QVERIFY(desk.form->isVisible());
    desk.click(*desk.form, u"btnCancela"_s);
    QVERIFY(!desk.form->isVisible());
    QCOMPARE(desk.stored(8021), u"020401 3.3.90.30.09"_s);
}

void RestosMaintenanceTest::unitsAndCategoriesCanBeLookedUp()
{
    Desk desk;
    desk.open();
    desk.goTo(8011);
    desk.lookUp(Qt::Key_F1);
    desk.lookUp(Qt::Key_F2);
    const Table &table = desk.grid->table()->table();
    // lookUp takes the last entry of each list, hence these two values. They are in the table now,
    // but reach the database only when the dialog is closed and the question answered with Yes.
    QCOMPARE(table.text(desk.rowOf(8011), u"CODLO_ANT"), u"020701"_s);
    QCOMPARE(table.text(desk.rowOf(8011), u"CATEC_ANT"), u"9.9.99.99.00"_s);
    desk.boxes.answerWith({Answer::Yes});
    desk.form->reject();
    QCOMPARE(desk.stored(8011), u"020701 9.9.99.99.00"_s);
}

// In a list by unit too, where its new one belongs elsewhere.
void RestosMaintenanceTest::aWrongRowStaysInViewUntilItIsStored()
{
    Desk desk;
    // The commitment's own number is no valid unit, so all three count as errors, and it gives the
    // list a known order: 8011, 8021, 8031. The unit chosen below, 020701, sorts before all of
    // them, so a list that sorted again at once would move the row away from the user.
    desk.town.workingYear().execute(
        u"UPDATE DESPES SET CODLO_ANT = PKEMP, CATEC_ANT = NULL WHERE PKEMP IN (8011, 8021, 8031)"_s);
    desk.town.workingYear().close();
    desk.open();
    desk.click(*desk.form, u"chErros"_s);
    desk.grid->sortByColumn(0, Qt::AscendingOrder);
    desk.goTo(8021);
    desk.lookUp(Qt::Key_F1);
    QCOMPARE(desk.grid->currentRow(), desk.rowOf(8021));
    desk.lookUp(Qt::Key_F2);
    QCOMPARE(desk.grid->currentRow(), desk.rowOf(8021));
    // With unit and category chosen, 8021 is no longer wrong, yet it stays listed because it isn't
    // stored. Removing it now would take the row from under the user.
    QCOMPARE(desk.grid->model()->rowCount(), 3);

    desk.goTo(8031);
    QCOMPARE(desk.stored(8021), u"020701 9.9.99.99.00"_s);
    QCOMPARE(desk.grid->currentRow(), desk.rowOf(8031));
    // The stored row may leave the list a little after the move, so the count is polled. By then
    // the user must already stand on 8031, not on a neighbour of the row that went.
    QTRY_COMPARE(desk.grid->model()->rowCount(), 2);
    QCOMPARE(desk.boxes.texts(), QStringList());
    desk.form->reject();
}

void RestosMaintenanceTest::colleaguesDoNotUndoEachOther()
{
    Desk desk;
    desk.open();
    Connection &colleague = desk.town.workingYear();

    // Each changed something else: both changes stay, and are seen.
    colleague.execute(u"UPDATE DESPES SET CATEC_ANT = '3.3.90.39.05' WHERE PKEMP = 8011"_s);
    desk.type(8011, u"CODLO_ANT"_s, u"020501"_s);
    desk.goTo(8021);
    QCOMPARE(desk.boxes.texts(), QStringList());
    QCOMPARE(desk.stored(8011), u"020501 3.3.90.39.05"_s);
    // Storing the unit also brings the colleague's category into the grid, so the user doesn't go
    // on working with the old one.
    QCOMPARE(desk.grid->table()->table().text(desk.rowOf(8011), u"CATEC_ANT"), u"3.3.90.39.05"_s);

    // Both changed the same: the user decides.
    for (const auto &[answer, kept] : {std::pair{Answer::No, u"020301"_s}, {Answer::Yes, u"020501"_s}}) {
        colleague.execute(u"UPDATE DESPES SET CODLO_ANT = '020301' WHERE PKEMP = 8021"_s);
        desk.type(8021, u"CODLO_ANT"_s, u"020501"_s);
        desk.boxes.answerWith({answer});
        desk.goTo(8031);
        QVERIFY(desk.boxes.texts().constLast().contains(u"COD. LOC. ANT - F1\r020301"_s));
        QCOMPARE(desk.stored(8021).left(6), kept);
        QCOMPARE(desk.grid->table()->table().text(desk.rowOf(8021), u"CODLO_ANT"), kept);
        colleague.execute(u"UPDATE DESPES SET CODLO_ANT = '020401' WHERE PKEMP = 8021"_s);
    }
    desk.form->reject();
}

void RestosMaintenanceTest::whatIsRefusedStaysAndKeepsNobodyBack()
{
    Desk desk;
    desk.town.workingYear().execute(u"CREATE EXCEPTION EX_FECHADO 'Este empenho está bloqueado'"_s);
    // The trigger refuses the register's row and leaves the commitment itself alone. If the two
    // were not stored together, DESPES would already have 020501 when FRESPA fails.
    desk.town.workingYear().execute(
        u"CREATE TRIGGER TR_FRESPA FOR FRESPA BEFORE UPDATE AS BEGIN IF (NEW.PKEMP = 1) THEN EXCEPTION "
        "EX_FECHADO; END"_s);
    desk.town.workingYear().close();
    desk.open();
    desk.type(8011, u"CODLO_ANT"_s, u"020501"_s);
    desk.goTo(8021);
    QVERIFY(desk.boxes.texts().constLast().contains(u"Este empenho está bloqueado"_s));
    // Neither the commitment nor its register changed, and what was typed is still there.
    QCOMPARE(desk.stored(8011), u"020401 3.3.90.30.09"_s);
    QCOMPARE(desk.grid->table()->table().text(desk.rowOf(8011), u"CODLO_ANT"), u"020501"_s);

    // Row 8011 is still unstored at this point. Work on another commitment must go through all the
    // same, and the closing question at the end is about 8011.
    desk.type(8041, u"CODLO_ANT"_s, u"020302"_s);
    desk.goTo(8031);
    QCOMPARE(desk.stored(8041), u"020302 3.3.90.39.05"_s);
    desk.boxes.answerWith({Answer::No});
    desk.form->reject();
}

void RestosMaintenanceTest::annulmentsFollowTheirCommitments()
{
    Desk desk;
    Connection &year = desk.town.workingYear();
    year.execute(u"UPDATE DESPES SET CODLO_ANT = '020601' WHERE PKEMP = 8012"_s); // takes back 8011
    year.execute(u"INSERT INTO DESPES (PKEMP, PKEMPA, FICHA, CODIF, VADEM, CODLO_ANT, CATEC_ANT)"
                 " VALUES (8999, 77777, 8001, 9, -1, '020101', '3.3.90.30.09')"_s); // takes back nothing
    desk.open();
    // Closing brings annulments into line with what they annul: 8012 goes from 020601 to 020401,
    // the unit of 8011. 8999 points to 77777, finds nothing to follow and keeps 020101.
    desk.click(*desk.form, u"btnOk"_s);
    QVERIFY(!desk.form->isVisible());
    QCOMPARE(desk.stored(8012), u"020401 3.3.90.30.09"_s);
    QCOMPARE(desk.stored(8999), u"020101 3.3.90.30.09"_s);

    // A failure is told, and closes all the same.
    desk.open();
    // The mismatch has to be made before the trigger exists, since the trigger refuses every later
    // UPDATE of DESPES, this one included.
    year.execute(u"UPDATE DESPES SET CODLO_ANT = '020601' WHERE PKEMP = 8012"_s);
    year.execute(u"CREATE EXCEPTION EX_FECHADO 'Exercício encerrado'"_s);
    year.execute(u"CREATE TRIGGER TR_DESPES FOR DESPES BEFORE UPDATE AS BEGIN EXCEPTION EX_FECHADO; END"_s);
    year.close();
    // This time the window is closed without btnOk: the annulments are brought into line on this
    // way out too, and the refusal must not keep the dialog open.
    desk.form->close();
    QVERIFY(!desk.form->isVisible());
    QVERIFY(desk.boxes.texts().constLast().contains(u"Exercício encerrado"_s));
}

// An account of the chart stands for what it does not tell apart.
void RestosMaintenanceTest::theChartTellsWhichCategoriesExist()
{
    AnnexDesk desk;
    Connection &year = desk.town.workingYear();
    // A category is looked up as an account with a 3 in front: 3.3.90.39.05 is 333903905 and
    // 4.4.90.51.91 is 344905191. Emptying that branch leaves the four accounts below to decide
    // every case.
    year.execute(u"DELETE FROM CONPLA_TCE WHERE BALCO LIKE '3%'"_s);
    // Each text closes the first quote and opens the second, so that '%1' becomes two values:
    // ('333903905', 'N').
    for (const char *account : {"333903905', 'N", "333903000', 'N", "333903600', 'S", "333000000', 'S"})
        year.execute(u"INSERT INTO CONPLA_TCE (BALCO, TIPO) VALUES ('%1')"_s.arg(QLatin1StringView(account)));
    const AudespChart chart(year);
    using enum AudespChart::Finding;
    // 3.3.90.39.05 is found as it stands. 3.3.90.30.16 has no account of its own and falls back on
    // 333903000, of type N, which is enough. 3.3.90.36.06 ends at 333903600, of type S, and is too
    // coarse. An incomplete or empty category is unknown.
    const std::pair<QString, AudespChart::Finding> cases[] = {
        {u"3.3.90.39.05"_s, Valid},   {u"3.3.90.30.16"_s, Valid}, {u"3.3.90.36.06"_s, TooCoarse},
        {u"3.3.90.99.01"_s, Unknown}, // found only as 333000000
        {u"4.4.90.51.91"_s, Unknown}, {u"3.3"_s, Unknown},        {QString(), Unknown}};
    for (const auto &[category, finding] : cases)
        QVERIFY2(chart.look(category) == finding, qPrintable(category));
}

void RestosMaintenanceTest::othersCompleteACategory()
{
    Desk desk;
    Connection &year = desk.town.workingYear();
    year.execute(u"UPDATE CADCLI SET EST = 'SP'"_s);
    year.execute(u"UPDATE DESPES SET VINGRUPO = '001' WHERE PKEMP IN (8011, 8031)"_s);
    year.execute(u"UPDATE DESPES SET CATEC_ANT = '3.3' WHERE PKEMP = 8041"_s);
    year.execute(u"INSERT INTO CONPLA_TCE (BALCO, TIPO) VALUES ('333903974', 'N')"_s); // that of 8031
    year.close();
    desk.open();
    desk.boxes.answerWith({Answer::Yes});
    desk.click(*desk.form, u"btnCorrigir"_s);
    // 8011 keeps its element 30, and its last pair goes from 09 to 99. 8031 gets 74, the last pair
    // of the account inserted above. The units stay as they were.
    QCOMPARE(desk.stored(8011), u"020401 3.3.90.30.99"_s);
    QCOMPARE(desk.stored(8031), u"020301 3.3.90.39.74"_s);
    QCOMPARE(desk.stored(8041), u"010101 3.3"_s); // no element to complete
    const Table link = year.query(u"SELECT VINGRUPO, VINCODIGO FROM DESPES WHERE PKEMP = 8011"_s);
    // The old link 001 is replaced along with the category; group and code are compared as one
    // text.
    QCOMPARE(link.text(0, u"VINGRUPO") + link.text(0, u"VINCODIGO"), u"310000"_s);
    desk.form->reject();
}

void RestosMaintenanceTest::saoPauloGetsAListOfErrors()
{
    Desk desk;
    Connection &year = desk.town.workingYear();
    year.execute(u"UPDATE CADCLI SET EST = 'SP'"_s);
    // All commitments get the same source and link first, so that the two changed next stand out:
    // 8011 without a functional classification, 8021 with source 98.
    year.execute(u"UPDATE DESPES SET FRG = '01', VINGRUPO = '110'"_s);
    year.execute(u"UPDATE DESPES SET CFPRO_ANT = NULL WHERE PKEMP = 8011"_s);
    year.execute(u"UPDATE DESPES SET FRG = '98' WHERE PKEMP = 8021"_s);
    for (const char *account : {"333903000", "333903900", "331911300", "344905100"})
        year.execute(
            u"INSERT INTO CONPLA_TCE (BALCO, TIPO) VALUES ('%1', 'N')"_s.arg(QLatin1StringView(account)));
    year.close();
    desk.open();
    desk.click(*desk.form, u"btnImprimirErros"_s);
    const QString path = nativePath(RetornaDiretorio(u"D"_s) + u"RPAUDESP.TXT"_s);
    // Reads the file again at each call, because the second click writes it anew. If it can't be
    // opened the list is empty, and value() then gives an empty text, so the comparison fails
    // instead of reading out of bounds.
    const auto lines = [&path] {
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? QString::fromLatin1(file.readAll()).split(u"\r\n"_s)
                                              : QStringList();
    };
    QCOMPARE(lines().value(0), u"<<  EMPENHOS SEM FUNCIONAL PROGRAMÁTICA  >> "_s);
    QCOMPARE(lines().value(2), u" EMPENHO N ->171        12/01/2015        30.000,00 FARMÁCIA MODELO LTDA"_s);
    QCOMPARE(lines().value(4), u"<<  FUNCIONAL INVÁLIDA () >> "_s);
    QCOMPARE(lines().value(8),
             u" EMPENHO N ->171        12/01/2015  F.R.98        18.000,00 FARMÁCIA MODELO LTDA"_s);
    QCOMPARE(desk.previews.at(0).sections[0].rows.size(), 7);

    // What stopped the search is the file's last line.
    year.execute(u"UPDATE DESPES SET FRG = 'XX' WHERE PKEMP = 8021"_s);
    year.close();
    desk.click(*desk.form, u"btnImprimirErros"_s);
    // The file ends with a line break, so split() leaves an empty text at the end and the message
    // is last but one.
    QCOMPARE(lines().value(lines().size() - 2), u"FALHA-> \"XX\" não é um número."_s);
    // Still the one preview of the first click: a search that was stopped shows none.
    QCOMPARE(desk.previews.size(), 1);
    desk.form->reject();
}

int main(int argc, char **argv)
{
    RestosMaintenanceTest test;
    return runAsPublisher(test, argc, argv);
}

#include "restos_maintenance_test.moc"
