/*
 * Tests the grid through the keys, clicks and clipboard a user would use, and reads the outcome
 * mostly from the table behind it. Each test starts from the fresh table and focused grid that
 * init() makes. Typed text lives in an editor until it is stored, so many tests check when it
 * reaches the table and when it must stay where it is. Changes made straight to the table may
 * reach the grid only with later events, and those checks wait.
 */
#include "platform/ui/grid.h"
#include "support/recorded_messages.h"

#include <QClipboard>
#include <QComboBox>
#include <QElapsedTimer>
#include <QGuiApplication>
#include <QHeaderView>
#include <QLineEdit>
#include <QPointer>
#include <QPushButton>
#include <QSignalSpy>
#include <QTest>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

// Three lines of two months each; the description cannot be edited.
class GridTest : public QObject
{
    Q_OBJECT
private slots:
    // Runs before each test, and cleanup() after each.
    void init();
    void cleanup();

    void typingThenEnterStoresAndGoesToTheNextEditableCell();
    void arrowsStoreWhatWasTypedAndMove();
    void escapeKeepsTheOldAmount();
    void aSavingButtonFindsWhatIsBeingTyped();
    void noWayToAnotherCellLosesWhatIsTyped();
    void anUnreadableTextDoesNotLeaveItsCell_data();
    void anUnreadableTextDoesNotLeaveItsCell();
    void pastesACellIntoAnother();
    void aValueLookedUpReplacesWhatIsBeingTyped();
    void pastesABlockFromASpreadsheet();
    void pastesNothingWhenOneCellIsNoAmount();
    void takingABlockBackLeavesWhatWasTypedSince();
    void deleteEmptiesTheChosenCells();
    void copiesWhatItShows();
    void showsWhatHappensToTheTable();
    void aFilteredRowLeavesWhenItsValueDoes();
    void sortingStartsAtTheTopAndCanBeTakenBack();
    void theEllipsisOpensItsRowByMouseAndKey();
    void enterStopsWhereAValueIsPickedAndGoesOnOnceItIs();
    void aCellInUseIsNeverBehindFrozenColumns();
    void tenThousandRowsAreShownAtOnce();

private:
    void type(const QString &text);
    void press(Qt::Key key, Qt::KeyboardModifiers modifiers = {});
    // Reads the table, not the grid, so text still in an editor does not show here.
    double amount(int row, QStringView column) const { return m_table->amount(row, column); }

    // Declared before the grid, so that it is destroyed after the grid that shows it.
    std::unique_ptr<Table> m_table;
    std::unique_ptr<Grid> m_grid;
};

void GridTest::init()
{
    m_table = std::make_unique<Table>(std::vector<Field>{
        {u"NOCAT"_s, FieldType::Text, 40}, {u"JAN"_s, FieldType::Currency}, {u"FEV"_s, FieldType::Currency}});
    // Appended rows have the state Inserted, which a later test expects to find unchanged.
    m_table->append({{u"NOCAT", u"Impostos"_s}, {u"JAN", 10.0}, {u"FEV", 1000.0}});
    m_table->append({{u"NOCAT", u"Taxas"_s}, {u"JAN", 20.0}, {u"FEV", 2000.0}});
    m_table->append({{u"NOCAT", u"Outras"_s}, {u"JAN", 30.0}, {u"FEV", 3000.0}});
    m_grid = std::make_unique<Grid>();
    m_grid->setTable(Cursor(*m_table), {{.field = u"NOCAT"_s, .title = u"DESCRIÇÃO"_s},
                                        {.field = u"JAN"_s, .editable = true},
                                        {.field = u"FEV"_s, .editable = true}});
    m_grid->resize(600, 300);
    m_grid->show();
    // Keys are sent to the application's focus widget, which exists only while the window is
    // active. The tests then begin in row 0 at JAN, the first editable cell.
    QVERIFY(QTest::qWaitForWindowActive(m_grid.get()));
    m_grid->setFocus();
}

// The grid goes first, because the next init() replaces the table that it shows.
void GridTest::cleanup()
{
    m_grid.reset();
}

void GridTest::type(const QString &text)
{
    for (const QChar letter : text) // the first one opens the editor, which takes the others
        QTest::keyClicks(QApplication::focusWidget(), letter);
}

void GridTest::press(Qt::Key key, Qt::KeyboardModifiers modifiers)
{
    QTest::keyClick(QApplication::focusWidget(), key, modifiers);
}

void GridTest::typingThenEnterStoresAndGoesToTheNextEditableCell()
{
    type(u"1.500"_s);
    // Sent with the text "." and the keypad modifier, as the keypad's own key would. The cell then
    // holds "1.500,5", where the point groups thousands, and this is stored as 1500.5.
    QTest::sendKeyEvent(QTest::Click, QApplication::focusWidget(), Qt::Key_Period, u"."_s,
                        Qt::KeypadModifier); // is the decimal comma
    type(u"5"_s);
    press(Qt::Key_Return);
    QCOMPARE(amount(0, u"JAN"), 1500.5);
    QCOMPARE(m_grid->currentIndex(), m_grid->model()->index(0, 2));

    type(u"7"_s);
    press(Qt::Key_Enter);
    QCOMPARE(amount(0, u"FEV"), 7.0);
    QCOMPARE(m_grid->currentIndex(), m_grid->model()->index(1, 1)); // past the description
}

// The path is JAN in row 0, down to row 1, right to FEV, then up to row 0. Even with an editor
// open, the arrows leave the cell and do not move the text cursor.
void GridTest::arrowsStoreWhatWasTypedAndMove()
{
    type(u"11"_s);
    press(Qt::Key_Down);
    type(u"21"_s);
    press(Qt::Key_Right);
    type(u"2001"_s);
    press(Qt::Key_Up);
    QCOMPARE(amount(0, u"JAN"), 11.0);
    QCOMPARE(amount(1, u"JAN"), 21.0);
    QCOMPARE(amount(1, u"FEV"), 2001.0);
    QCOMPARE(m_grid->currentIndex(), m_grid->model()->index(0, 2));
}

void GridTest::escapeKeepsTheOldAmount()
{
    type(u"99"_s);
    press(Qt::Key_Escape);
    QCOMPARE(amount(0, u"JAN"), 10.0);
    QCOMPARE(m_table->state(0), RowState::Inserted);
}

void GridTest::aSavingButtonFindsWhatIsBeingTyped()
{
    QWidget window;
    auto *layout = new QVBoxLayout(&window);
    layout->addWidget(m_grid.get());
    auto *save = new QPushButton(u"&Salvar"_s);
    auto *tool = new QToolButton; // takes no focus when clicked
    layout->addWidget(save);
    layout->addWidget(tool);
    std::vector<double> saved;
    // Each click notes what the table holds at that moment, so the typed amount must be stored
    // before the button's clicked signal.
    for (const QAbstractButton *button : std::initializer_list<QAbstractButton *>{save, tool})
        connect(button, &QAbstractButton::clicked, this, [&] { saved.push_back(amount(0, u"JAN")); });
    window.show();
    QVERIFY(QTest::qWaitForWindowActive(&window));

    m_grid->setFocus();
    type(u"11"_s);
    QTest::mouseClick(tool, Qt::LeftButton);
    m_grid->setFocus();
    type(u"12"_s);
    // Alt+S is the shortcut that the & in the button's text declares. The click follows a little
    // later, hence the wait in the next check.
    press(Qt::Key_S, Qt::AltModifier);
    QTRY_COMPARE(saved, std::vector<double>({11.0, 12.0}));

    // What is no amount stays in its cell, wherever the user would go, and nothing is saved without it.
    m_grid->setFocus();
    type(u"1,2,3"_s);
    // A QPointer becomes null if the editor is deleted, so the check below also notices an editor
    // that was closed and opened again.
    const QPointer editor = qobject_cast<QLineEdit *>(QApplication::focusWidget());
    const auto isStillTyped = [&] { return editor && editor->hasFocus() && editor->text() == "1,2,3"_L1; };
    for (QWidget *elsewhere :
         std::initializer_list<QWidget *>{save, tool, m_grid->horizontalHeader()->viewport()})
        QTest::mouseClick(elsewhere, Qt::LeftButton);
    QTest::mouseClick(m_grid->viewport(), Qt::LeftButton, {},
                      m_grid->visualRect(m_grid->model()->index(2, 2)).center());
    QVERIFY(isStillTyped());
    press(Qt::Key_S, Qt::AltModifier);
    QTest::qWait(150); // a button pressed by its key lets go a little later
    QVERIFY(isStillTyped());
    // Losing the focus to another window and getting it back must not close the editor either.
    QWidget another;
    another.show();
    QVERIFY(QTest::qWaitForWindowActive(&another));
    window.activateWindow();
    QVERIFY(QTest::qWaitForWindowActive(&window));
    QVERIFY(isStillTyped());
    QCOMPARE(saved.size(), 2U);
    // Two strokes turn "1,2,3" into "1,2", which is an amount, so the same button now saves 1.2.
    press(Qt::Key_Backspace);
    press(Qt::Key_Backspace);
    QTest::mouseClick(save, Qt::LeftButton);
    QCOMPARE(saved.back(), 1.2);
    // The window would delete the grid along with its other children, but m_grid owns it, so the
    // grid leaves the window first.
    m_grid->setParent(nullptr);
}

// Tries each way out twice: with "1,2,3", which must hold the user in the cell, and after two
// Backspaces with "1,2", which must be stored before the move.
void GridTest::noWayToAnotherCellLosesWhatIsTyped()
{
    QWidget window;
    auto *layout = new QVBoxLayout(&window);
    auto *quadro = new QComboBox;
    quadro->addItems({u"Receita"_s, u"Despesa"_s});
    layout->addWidget(quadro);
    layout->addWidget(m_grid.get());
    window.resize(600, 300);
    window.show();
    QVERIFY(QTest::qWaitForWindowActive(&window));

    const QModelIndex last = m_grid->model()->index(2, 2);
    const auto turnWheelOver = [](QWidget &widget) {
        const QPointF middle = widget.rect().center();
        // -120 is one notch of the wheel downwards, which moves a combo box to its next entry.
        QWheelEvent turn(middle, widget.mapToGlobal(middle), {}, {0, -120}, Qt::NoButton, {},
                         Qt::NoScrollPhase, false);
        QApplication::sendEvent(&widget, &turn);
    };
    // The wheel must come last: it leaves the combo box on entry 1, while each round expects entry
    // 0 after its first attempt.
    const std::vector<std::function<void()>> ways = {
        [&] { press(Qt::Key_PageDown); }, [&] { press(Qt::Key_End, Qt::ControlModifier); },
        [&] {
            const QPoint cell = m_grid->visualRect(last).center();
            QTest::mouseClick(m_grid->viewport(), Qt::LeftButton, {}, cell);
            QTest::mouseDClick(m_grid->viewport(), Qt::LeftButton, {}, cell);
        },
        [&] { m_grid->setCurrentRow(2); }, [&] { turnWheelOver(*quadro); }};

    for (const auto &goElsewhere : ways) {
        const QModelIndex first = m_grid->model()->index(0, 1);
        m_grid->setCurrentIndex(first);
        m_grid->setFocus();
        type(u"1,2,3"_s);
        const QPointer editor = qobject_cast<QLineEdit *>(QApplication::focusWidget());
        goElsewhere();
        QVERIFY(editor && editor->hasFocus());
        QCOMPARE(editor->text(), u"1,2,3"_s);
        QCOMPARE(m_grid->currentIndex(), first);
        // The selection must not move ahead either, or the marked cell would differ from the one
        // being edited.
        QCOMPARE(m_grid->selectionModel()->selectedIndexes(), QModelIndexList{first});
        QCOMPARE(quadro->currentIndex(), 0);

        press(Qt::Key_Backspace);
        press(Qt::Key_Backspace);
        goElsewhere();
        QCOMPARE(amount(0, u"JAN"), 1.2);
        QVERIFY(m_grid->currentIndex() != first || quadro->currentIndex() == 1);
        press(Qt::Key_Escape); // the double click opened a cell
        // Puts the old amount back; with 1.2 still there, the next round's check would pass even
        // if nothing were stored.
        m_table->set(0, u"JAN", 10.0);
    }
    m_grid->setParent(nullptr);
}

void GridTest::anUnreadableTextDoesNotLeaveItsCell_data()
{
    QTest::addColumn<QString>("typed");
    QTest::addColumn<double>("amount");
    // Rows that expect this amount are those whose text is refused: the cell keeps what init() put
    // there.
    const double before = 10;
    QTest::newRow("two commas") << u"1,2,3"_s << before;
    QTest::newRow("more digits than an amount keeps") << u"12345678901234567,89"_s << before;
    QTest::newRow("the largest with cents") << u"9.999.999.999.999,99"_s << 9'999'999'999'999.99;
    QTest::newRow("negative") << u"-1234,5"_s << -1234.5;
    // Here the point is the decimal sign, unlike in "1.500" of an earlier test, where it groups
    // thousands.
    QTest::newRow("with a point") << u"1234.56"_s << 1234.56;
}

void GridTest::anUnreadableTextDoesNotLeaveItsCell()
{
    QFETCH(QString, typed);
    type(typed);
    press(Qt::Key_Return);
    QTEST(amount(0, u"JAN"), "amount");
    // The editor must stay open exactly when the text was refused. The test recognizes a refusal
    // by the amount 10, so no accepted row may use that value.
    QCOMPARE(qobject_cast<QLineEdit *>(QApplication::focusWidget()) != nullptr, amount(0, u"JAN") == 10);
}

void GridTest::pastesACellIntoAnother()
{
    // The line break after the cell must be dropped, not make the text unreadable.
    QGuiApplication::clipboard()->setText(u"-1.234,56\r\n"_s); // as spreadsheets copy a cell
    press(Qt::Key_F2);
    press(Qt::Key_V, Qt::ControlModifier);
    press(Qt::Key_Return);
    QCOMPARE(amount(0, u"JAN"), -1234.56);

    // Two cells, side by side or one below the other, do not make one amount, so nothing may be
    // stored.
    for (const QString &two : {u"100\t200"_s, u"100\n200"_s}) {
        m_grid->setCurrentRow(1);
        press(Qt::Key_F2);
        QGuiApplication::clipboard()->setText(two);
        press(Qt::Key_V, Qt::ControlModifier);
        press(Qt::Key_Return);
        QCOMPARE(amount(1, u"JAN"), 20.0);
        press(Qt::Key_Escape);
    }
}

void GridTest::aValueLookedUpReplacesWhatIsBeingTyped()
{
    type(u"1,2,3"_s);
    auto *editor = qobject_cast<QLineEdit *>(QApplication::focusWidget());
    // A change to another column of the row leaves the typed text alone; only a change to the
    // edited cell itself replaces it.
    m_table->set(0, u"FEV", 5.0);
    QCOMPARE(editor->text(), u"1,2,3"_s);
    m_table->set(0, u"JAN", 55.0);
    QCOMPARE(editor->text(), u"55"_s);
    press(Qt::Key_Return);
    QCOMPARE(amount(0, u"JAN"), 55.0);
}

void GridTest::pastesABlockFromASpreadsheet()
{
    // Two lines of two cells, pasted from the current cell to the right and down. Parentheses mean
    // a negative amount, an empty cell empties its target to null, not zero, and the final line
    // break adds no third line, so row 2 keeps its 30.
    QGuiApplication::clipboard()->setText(u"1.234,56\t1234.56\r\n(10,00)\t\r\n"_s);
    press(Qt::Key_V, Qt::ControlModifier);
    QCOMPARE(amount(0, u"JAN"), 1234.56);
    QCOMPARE(amount(0, u"FEV"), 1234.56);
    QCOMPARE(amount(1, u"JAN"), -10.0);
    QVERIFY(m_table->value(1, u"FEV").isNull());
    QCOMPARE(amount(2, u"JAN"), 30.0);

    // One Ctrl+Z takes back the whole block, the emptied cell included.
    press(Qt::Key_Z, Qt::ControlModifier);
    QCOMPARE(amount(0, u"JAN"), 10.0);
    QCOMPARE(amount(0, u"FEV"), 1000.0);
    QCOMPARE(amount(1, u"FEV"), 2000.0);
}

void GridTest::pastesNothingWhenOneCellIsNoAmount()
{
    RecordedMessages boxes;
    // The unreadable cell is in the second line, so the first line shows that all cells are
    // checked before any is stored.
    QGuiApplication::clipboard()->setText(u"1\t2\nJaneiro\t4"_s);
    press(Qt::Key_V, Qt::ControlModifier);
    QCOMPARE(boxes.texts(), QStringList{u"Nada foi colado.\r\"Janeiro\" não é um valor."_s});
    QCOMPARE(amount(0, u"JAN"), 10.0);

    QGuiApplication::clipboard()->setText(u"1\n2\n3\n4"_s);
    press(Qt::Key_V, Qt::ControlModifier);
    QCOMPARE(boxes.shown.size(), 2U); // one line too many
    QCOMPARE(amount(0, u"JAN"), 10.0);
}

// Undo restores only cells that still hold what was pasted. The paste leaves the current cell at
// the block's start, so 77 replaces the pasted 1 and stays, while the other three cells return to
// their old amounts.
void GridTest::takingABlockBackLeavesWhatWasTypedSince()
{
    QGuiApplication::clipboard()->setText(u"1\t2\n3\t4"_s);
    press(Qt::Key_V, Qt::ControlModifier);
    type(u"77"_s);
    press(Qt::Key_Return);
    press(Qt::Key_Z, Qt::ControlModifier);
    QCOMPARE(amount(0, u"JAN"), 77.0);
    QCOMPARE(amount(0, u"FEV"), 1000.0);
    QCOMPARE(amount(1, u"JAN"), 20.0);
    QCOMPARE(amount(1, u"FEV"), 2000.0);
}

void GridTest::deleteEmptiesTheChosenCells()
{
    // Extends the selection to JAN in rows 0 and 1; row 2 stays outside it.
    press(Qt::Key_Down, Qt::ShiftModifier);
    press(Qt::Key_Delete);
    QVERIFY(m_table->value(0, u"JAN").isNull());
    QVERIFY(m_table->value(1, u"JAN").isNull());
    QCOMPARE(amount(2, u"JAN"), 30.0);
    press(Qt::Key_Z, Qt::ControlModifier);
    QCOMPARE(amount(1, u"JAN"), 20.0);
}

void GridTest::copiesWhatItShows()
{
    m_grid->selectAll();
    press(Qt::Key_C, Qt::ControlModifier);
    // Cells are copied as displayed, with separators and cents, including the column that cannot
    // be edited. No line break follows the last row.
    QCOMPARE(QGuiApplication::clipboard()->text(),
             u"Impostos\t10,00\t1.000,00\nTaxas\t20,00\t2.000,00\nOutras\t30,00\t3.000,00"_s);
}

void GridTest::showsWhatHappensToTheTable()
{
    m_grid->setCurrentRow(2);
    m_table->set(0, u"JAN", 55.0);
    QCOMPARE(m_grid->model()->index(0, 1).data().toString(), u"55,00"_s);
    m_table->remove(1);
    const int added = m_table->append({{u"NOCAT", u"Multas"_s}});
    QTRY_COMPARE(m_grid->model()->rowCount(), 3);
    // currentRow() gives the table's row number, not the line on the screen: "Outras" now stands
    // in the second line but is still row 2, as removing row 1 does not renumber the rest.
    QCOMPARE(m_grid->currentRow(), 2);
    m_grid->setCurrentRow(added);
    QCOMPARE(m_grid->currentIndex().siblingAtColumn(0).data().toString(), u"Multas"_s);

    m_table->clear();
    // The grid still counts three rows that the table no longer has, and painting must cope with
    // that.
    m_grid->grab(); // paints before the grid has counted the rows anew
    QTRY_COMPARE(m_grid->model()->rowCount(), 0);
}

void GridTest::aFilteredRowLeavesWhenItsValueDoes()
{
    // Of 10, 20 and 30, two pass. Row 2 then drops out with 5, and row 0 comes in with 15, without
    // the filter being set again.
    m_grid->table()->setFilter(u"JAN > 10"_s);
    QCOMPARE(m_grid->model()->rowCount(), 2);
    m_table->set(2, u"JAN", 5.0);
    QTRY_COMPARE(m_grid->model()->rowCount(), 1);
    m_table->set(0, u"JAN", 15.0);
    QTRY_COMPARE(m_grid->model()->rowCount(), 2);
}

void GridTest::sortingStartsAtTheTopAndCanBeTakenBack()
{
    const auto titles = [this] {
        QStringList result;
        for (int row = 0; row < m_grid->model()->rowCount(); ++row)
            result.push_back(m_grid->model()->index(row, 0).data().toString());
        return result;
    };
    QHeaderView *header = m_grid->horizontalHeader();
    // 20 pixels into the section keeps the click off its border, where a header takes it as the
    // start of resizing.
    const QPoint description(header->sectionPosition(0) + 20, header->height() / 2);
    QTest::mouseClick(header->viewport(), Qt::LeftButton, {}, description);
    QCOMPARE(titles(), QStringList({u"Impostos"_s, u"Outras"_s, u"Taxas"_s}));
    QTest::mouseClick(header->viewport(), Qt::LeftButton, {}, description);
    QCOMPARE(titles(), QStringList({u"Taxas"_s, u"Outras"_s, u"Impostos"_s}));
    QCOMPARE(m_grid->currentIndex().row(), 0);
    // The third click on the same head ends the sorting and brings back the table's own order.
    QTest::mouseClick(header->viewport(), Qt::LeftButton, {}, description);
    QCOMPARE(titles(), QStringList({u"Impostos"_s, u"Taxas"_s, u"Outras"_s}));
}

void GridTest::theEllipsisOpensItsRowByMouseAndKey()
{
    m_grid->setTable(Cursor(*m_table), {{.field = u"NOCAT"_s, .width = 200, .ellipsis = true}});
    QSignalSpy pressed(m_grid.get(), &Grid::ellipsisPressed);
    const QRect cell = m_grid->visualRect(m_grid->model()->index(1, 0));
    // A click in the middle only chooses the cell. The button lies at the right edge, so the next
    // click, 5 pixels inside it, opens the row, and Return does the same by key.
    QTest::mouseClick(m_grid->viewport(), Qt::LeftButton, {}, cell.center());
    QCOMPARE(pressed.count(), 0);
    QTest::mouseClick(m_grid->viewport(), Qt::LeftButton, {}, QPoint(cell.right() - 5, cell.center().y()));
    press(Qt::Key_Return);
    QCOMPARE(pressed.count(), 2);
    QCOMPARE(pressed.back(), QVariantList({1, u"NOCAT"_s}));
}

void GridTest::enterStopsWhereAValueIsPickedAndGoesOnOnceItIs()
{
    m_grid->setTable(Cursor(*m_table), {{.field = u"JAN"_s, .editable = true},
                                        {.field = u"NOCAT"_s, .ellipsis = true},
                                        {.field = u"FEV"_s, .editable = true}});
    // The middle column is not editable, yet Enter stops there because it has an ellipsis.
    press(Qt::Key_Return);
    QCOMPARE(m_grid->currentIndex().column(), 1);
    press(Qt::Key_Return); // nothing is picked
    QCOMPARE(m_grid->currentIndex().column(), 1);
    // The slot changes the value while the signal is being emitted. Enter goes on because the
    // value changed; "Impostos" was there before and did not suffice.
    connect(m_grid.get(), &Grid::ellipsisPressed, this,
            [this](int row, const QString &field) { m_table->set(row, field, u"Tarifas"_s); });
    press(Qt::Key_Return);
    QCOMPARE(m_grid->currentIndex().column(), 2);
}

void GridTest::aCellInUseIsNeverBehindFrozenColumns()
{
    m_grid->freezeColumns(1);
    // Two columns of 300 beside the frozen one exceed the grid's 600 pixels, so it has to scroll.
    m_grid->setColumnWidth(1, 300);
    m_grid->setColumnWidth(2, 300);
    const int description = m_grid->columnWidth(0);
    QTest::qWait(1); // the new widths take effect
    m_grid->setCurrentIndex(m_grid->model()->index(0, 2));
    // The frozen columns are a second table view, a child laid over the grid, so a cell can be
    // within the viewport and still be hidden.
    const auto *frozen = m_grid->findChild<QTableView *>();
    QVERIFY(frozen->isVisible());
    press(Qt::Key_Left);
    QVERIFY(m_grid->visualRect(m_grid->currentIndex()).left() >= description);
    // Two and a half row heights down is the middle of the third line. The click lands on the
    // frozen description, but the current cell becomes JAN in that line.
    QTest::mouseClick(frozen->viewport(), Qt::LeftButton, {}, QPoint(5, m_grid->rowHeight(0) * 5 / 2));
    QCOMPARE(m_grid->currentIndex(), m_grid->model()->index(2, 1));
}

void GridTest::tenThousandRowsAreShownAtOnce()
{
    QElapsedTimer clock;
    // The time covers appending, moving, sorting and one painting together, so work repeated over
    // all rows at each append would soon use up the two seconds.
    clock.start();
    for (int i = 0; i < 10000; ++i)
        m_table->append({{u"NOCAT", u"Linha %1"_s.arg(i)}, {u"JAN", i}});
    m_grid->setCurrentRow(9999);
    m_grid->sortByColumn(1, Qt::DescendingOrder);
    m_grid->grab();
    QVERIFY2(clock.elapsed() < 2000, qPrintable(u"%1 ms"_s.arg(clock.elapsed())));
    QCOMPARE(m_grid->model()->index(0, 1).data().toString(), u"9.999,00"_s);
}

QTEST_MAIN(GridTest)
#include "grid_test.moc"
