/*
 * Shows a month calendar beside a TEvDateEdit and hands the chosen day back to it. The constructor
 * builds the title and the grid, then highlight() fills them. Moves in the grid and the arrow
 * buttons both end in highlight(), which keeps m_date, the cells and the current cell together.
 * The edit's date changes only in accept(), reached by Enter or a double click.
 */
#include "controls/TFrmDateEdCal.h"

#include <QApplication>
#include <QHBoxLayout>
#include <QHeaderView>
#include <QKeyEvent>
#include <QLabel>
#include <QScopedValueRollback>
#include <QStyle>
#include <QTableWidget>
#include <QToolButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

constexpr int daysOfWeek = 7;
// Six rows hold any month: at most 6 days before the first and 31 of its own make 37 of the 42
// cells.
constexpr int weeks = 6;

QDate firstShown(QDate date)
{
    const QDate first(date.year(), date.month(), 1);
    // Goes back to the Sunday on or before the first of the month. Qt counts Monday as 1 and
    // Sunday as 7, and 7 % 7 = 0 leaves a Sunday in place. 1 April 2016 is a Friday, 5, so the
    // grid begins on 27 March.
    return first.addDays(-(first.dayOfWeek() % daysOfWeek));
}

} // namespace

void TFrmDateEdCal::showFor(TEvDateEdit &edit)
{
    auto *form = new TFrmDateEdCal(edit);
    form->setModal(true);
    form->showBeside();
}

TFrmDateEdCal::TFrmDateEdCal(TEvDateEdit &edit)
    : PopupBesideEdit(edit, edit.AutoHideCalendar(), Qt::Tool | Qt::FramelessWindowHint)
    , m_owner(&edit)
    , m_title(new QWidget(this))
    , m_month(new QLabel(m_title))
    , m_grid(new QTableWidget(weeks, daysOfWeek, this))
{
    setWindowTitle(u"Calendário"_s);
    buildTitle();
    buildGrid();
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(1, 1, 1, 1);
    column->setSpacing(0);
    column->addWidget(m_title);
    column->addWidget(m_grid);
    column->setSizeConstraint(QLayout::SetFixedSize);
    // Must follow the two build calls, whose label and cells it fills. An empty edit starts at
    // today, but stays empty until a day is accepted.
    highlight(edit.DateEmpty() ? QDate::currentDate() : edit.DateValue());
    m_grid->setFocus();
}

void TFrmDateEdCal::buildTitle()
{
    m_title->setObjectName(u"PanMonth"_s);
    m_title->setAutoFillBackground(true);
    QPalette colours = palette();
    for (const auto group : {QPalette::Active, QPalette::Inactive}) {
        colours.setColor(group, QPalette::Window, QColor(43, 68, 83));
        colours.setColor(group, QPalette::WindowText, Qt::white);
        colours.setColor(group, QPalette::ButtonText, Qt::white);
    }
    // Comes after the loop, which gave both groups the dark background; the title turns grey while
    // the window is inactive.
    colours.setColor(QPalette::Inactive, QPalette::Window, palette().color(QPalette::Mid));
    m_title->setPalette(colours);

    auto *row = new QHBoxLayout(m_title);
    row->setContentsMargins(6, 2, 2, 2);
    row->setSpacing(0);
    row->addWidget(m_month, 1);
    const auto addButton = [this, row](const QString &name, const QString &text, const QString &title) {
        auto *button = new QToolButton(m_title);
        button->setObjectName(name);
        button->setText(text);
        button->setToolTip(title);
        button->setAccessibleName(title);
        button->setAutoRaise(true);
        // The focus stays in the grid, so the arrow keys still move the day after a click on a
        // button.
        button->setFocusPolicy(Qt::NoFocus);
        row->addWidget(button);
        return button;
    };
    auto *back = addButton(u"UpDownMonthBack"_s, u"◀"_s, u"Mês anterior (Shift: ano, Ctrl: dez anos)"_s);
    auto *forward = addButton(u"UpDownMonthForward"_s, u"▶"_s, u"Próximo mês (Shift: ano, Ctrl: dez anos)"_s);
    auto *close = addButton(u"BtnClose"_s, u"✕"_s, u"Fechar"_s);
    // A button held down emits clicked() again and again, so the months run on.
    back->setAutoRepeat(true);
    forward->setAutoRepeat(true);
    connect(back, &QToolButton::clicked, this, [this] { step(-1); });
    connect(forward, &QToolButton::clicked, this, [this] { step(1); });
    // Closes without accept(), so the edit keeps its date.
    connect(close, &QToolButton::clicked, this, &QWidget::close);
}

void TFrmDateEdCal::buildGrid()
{
    m_grid->setObjectName(u"StrGrid"_s);
    m_grid->setAccessibleName(u"Calendário"_s);
    m_grid->setEditTriggers(QAbstractItemView::NoEditTriggers);
    m_grid->setSelectionMode(QAbstractItemView::SingleSelection);
    m_grid->setTabKeyNavigation(false);
    m_grid->setShowGrid(false);
    m_grid->setFrameShape(QFrame::NoFrame);
    m_grid->setHorizontalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_grid->setVerticalScrollBarPolicy(Qt::ScrollBarAlwaysOff);
    m_grid->verticalHeader()->hide();
    m_grid->horizontalHeader()->setSectionsClickable(false);
    m_grid->horizontalHeader()->setHighlightSections(false);

    QStringList names;
    int width = m_grid->fontMetrics().horizontalAdvance(u"0000"_s);
    for (int day = 0; day < daysOfWeek; ++day) {
        // Column 0 is Sunday, which QLocale numbers 7; columns 1 to 6 already match Monday to
        // Saturday. The point of a shortened name is removed to save width.
        names << QLocale().dayName(day == 0 ? Qt::Sunday : day, QLocale::ShortFormat).remove(u'.');
        width =
            std::max(width, m_grid->horizontalHeader()->fontMetrics().horizontalAdvance(names.last()) + 10);
    }
    m_grid->setHorizontalHeaderLabels(names);
    const int height = m_grid->fontMetrics().height() + 4;
    // A larger minimum from the style could get in the way of the cell sizes set below, on which
    // the fixed size of the grid relies.
    m_grid->horizontalHeader()->setMinimumSectionSize(1);
    m_grid->verticalHeader()->setMinimumSectionSize(1);
    m_grid->horizontalHeader()->setDefaultSectionSize(width);
    m_grid->verticalHeader()->setDefaultSectionSize(height);
    for (int cell = 0; cell < weeks * daysOfWeek; ++cell) {
        auto *item = new QTableWidgetItem;
        item->setTextAlignment(Qt::AlignCenter);
        // The grid owns the items. They are made once, and highlight() only rewrites them: cell 17
        // is row 2, column 3.
        m_grid->setItem(cell / daysOfWeek, cell % daysOfWeek, item);
    }
    m_grid->setFixedSize(width * daysOfWeek,
                         height * weeks + m_grid->horizontalHeader()->sizeHint().height());

    // Keys arrive at the table but mouse events at its viewport, so eventFilter() must watch both.
    m_grid->installEventFilter(this);
    m_grid->viewport()->installEventFilter(this);
    connect(m_grid, &QTableWidget::currentItemChanged, this, [this](QTableWidgetItem *item) {
        // highlight() moves the current cell itself, and m_filling keeps that from calling it
        // again. A day of a neighbouring month brings up that month.
        if (!m_filling && item)
            highlight(item->data(Qt::UserRole).toDate());
    });
    connect(m_grid, &QTableWidget::itemDoubleClicked, this, [this] { accept(); });
}

void TFrmDateEdCal::highlight(QDate date)
{
    const QScopedValueRollback guard(m_filling, true);
    const QDate first = firstShown(date);
    // Compared before m_date is overwritten. Within one month only the current cell moves; the
    // null date of a new form forces the first filling.
    const bool isNewMonth = m_date.isNull() || firstShown(m_date) != first;
    m_date = date;
    if (isNewMonth) {
        for (int cell = 0; cell < weeks * daysOfWeek; ++cell) {
            QTableWidgetItem *item = m_grid->item(cell / daysOfWeek, cell % daysOfWeek);
            const QDate day = first.addDays(cell);
            // Days of the neighbouring months look disabled, but can still be chosen.
            const auto group = day.month() == date.month() ? QPalette::Active : QPalette::Disabled;
            item->setText(QString::number(day.day()));
            // The text has only the day's number, so the full date is stored for the selection to
            // read.
            item->setData(Qt::UserRole, day);
            item->setData(Qt::AccessibleTextRole, QLocale().toString(day, QLocale::LongFormat));
            item->setForeground(m_grid->palette().color(group, QPalette::Text));
        }
        QString month = QLocale().standaloneMonthName(date.month());
        month[0] = month[0].toUpper();
        m_month->setText(month + u'/' + date.toString(u"yyyy"));
    }
    // For 15 April 2016 the grid begins on 27 March, 19 days earlier: row 19 / 7 = 2, column 19 %
    // 7 = 5, the Friday.
    const int cell = static_cast<int>(first.daysTo(date));
    m_grid->setCurrentCell(cell / daysOfWeek, cell % daysOfWeek);
}

void TFrmDateEdCal::step(int direction)
{
    const Qt::KeyboardModifiers keys = QApplication::keyboardModifiers();
    // Ctrl wins when Shift is held as well.
    const int months = keys & Qt::ControlModifier ? 120 : keys & Qt::ShiftModifier ? 12 : 1;
    // addMonths() shortens the day where needed: one month back from 31 March 2016 is 29 February.
    const QDate date = m_date.addMonths(direction * months);
    // A step out of the years 1 to 9999 is ignored, and the calendar stays where it is.
    if (date.year() >= 1 && date.year() <= 9999)
        highlight(date);
}

void TFrmDateEdCal::accept()
{
    if (m_owner)
        m_owner->setDateValue(m_date);
    giveBack();
}

bool TFrmDateEdCal::eventFilter(QObject *watched, QEvent *event)
{
    // The press may have brought another month, whose days a moving mouse must not choose.
    if (event->type() == QEvent::MouseMove)
        return true;
    if (event->type() == QEvent::KeyPress) {
        const int key = static_cast<QKeyEvent *>(event)->key();
        // Return and the keypad's Enter both choose the day, and the table does not get the key.
        if (key == Qt::Key_Return || key == Qt::Key_Enter) {
            accept();
            return true;
        }
    }
    return PopupBesideEdit::eventFilter(watched, event);
}
