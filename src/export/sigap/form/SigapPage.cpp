/*
 * Shows one report as a choice of period and a grid of annex buttons, and tells its owner by
 * signals what the user wants. A change of the kind of period refills the list in listPeriods,
 * which ends in offerAnnexes; a change of the period alone goes straight to offerAnnexes. That
 * marks every annex as not ready, enables those the period has and emits periodChanged, upon which
 * the owner reports with setReady what has run. The annex table, m_annexes and m_ready share one
 * index, which annexChosen carries as well.
 */
#include "export/sigap/form/SigapPage.h"

#include "annex/run/period_kinds.h"
#include "frame/routines/calendar.h"
#include "platform/ui/choice.h"
#include "platform/ui/form_parts.h"

#include <QComboBox>
#include <QGridLayout>
#include <QPushButton>
#include <QStyle>

using namespace Qt::StringLiterals;

namespace {

constexpr int quadrimester = 1; // among the kinds of the RGF

// Those of the RGF stand in the order of its buttons.
PeriodKind kindOf(SigapPage::Report report, int choice)
{
    if (report == SigapPage::RREO)
        return bimesters();
    return std::array{managementMonths, quadrimesters, semesters}[static_cast<std::size_t>(choice)]();
}

// "7 - Julho - Dezembro": the number is the one in the names of the period's copies.
QString textOf(const PeriodKind::Item &item, RunPeriod::Kind kind)
{
    if (kind == RunPeriod::Kind::Bimester || kind == RunPeriod::Kind::Month)
        return item.text;
    const int months = kind == RunPeriod::Kind::Semester ? 6 : 4;
    const auto name = [](int month) { return NOME_MESES[static_cast<std::size_t>(month)].toString(); };
    return u"%1 - %2 - %3"_s.arg(item.stamp.last(1), name(item.lastMonth - months + 1), name(item.lastMonth));
}

} // namespace

SigapPage::SigapPage(Report report, int year)
    : m_report(report)
    , m_year(year)
    , RbRef(report == RGF
                ? new Choice(u"RbRef"_s, u"Referência"_s, {u"Mensal"_s, u"Quadrimestre"_s, u"Semestre"_s})
                : nullptr)
    , m_periods(named<QComboBox>(report == RGF ? u"ComboMesRGF"_s : u"ComboMesRREO"_s))
{
    const QString name = reportName();
    setObjectName(u"TabSheet"_s + name);

    auto *label = new QLabel(u"Perío&do"_s);
    label->setBuddy(m_periods);
    auto *choices = new QHBoxLayout;
    if (RbRef)
        choices->addWidget(RbRef);
    choices->addWidget(label);
    choices->addWidget(m_periods, 1);

    auto *grid = new QGridLayout;
    // Rounded up so that two columns are enough: 14 annexes make 7 rows and 6 make 3. The buttons
    // run down the first column and then the second, so of 14 the one at place 7 stands at the top
    // of the second.
    const int rows = (static_cast<int>(annexes().size()) + 1) / 2;
    for (const SigapAnnex &annex : annexes()) {
        const int place = static_cast<int>(m_annexes.size());
        // The simplified statement of the RGF still has the number that it had once.
        const int number = report == RGF && place == 5 ? 7 : place + 1;
        // Name and caption can part: the sixth of the RGF is RGF_ANX_07 but reads "RGF - Anexo
        // VI".
        auto *button = named<QPushButton>(u"%1_ANX_%2"_s.arg(name).arg(number, 2, 10, '0'_L1),
                                          u"%1 - Anexo %2"_s.arg(name, annex.numeral));
        button->setToolTip(annex.subject);
        button->setAutoDefault(false);
        connect(button, &QPushButton::clicked, this, [this, place] { emit annexChosen(place); });
        grid->addWidget(button, place % rows, place / rows);
        m_annexes.push_back(button);
    }

    auto *BtnGerar = named<QPushButton>(u"BtnGerar"_s + name, u"Gerar Arquivos &XML SIGAP"_s);
    auto *BtnApagar = named<QPushButton>(u"BtnApagar"_s + name, u"&Excluir Arquivos Temporários"_s);
    for (QPushButton *button : {BtnGerar, BtnApagar})
        button->setAutoDefault(false);
    connect(BtnGerar, &QPushButton::clicked, this, &SigapPage::filesWanted);
    connect(BtnApagar, &QPushButton::clicked, this, &SigapPage::removalWanted);
    auto *buttons = new QHBoxLayout;
    buttons->addWidget(BtnGerar);
    buttons->addWidget(BtnApagar);

    auto *layout = new QVBoxLayout(this);
    layout->addLayout(choices);
    layout->addLayout(grid);
    layout->addStretch();
    layout->addSpacing(8);
    layout->addLayout(buttons);

    if (RbRef) {
        // Must come before the first listPeriods, which reads the choice to know what to list.
        RbRef->setIndex(quadrimester);
        for (auto *kind : RbRef->findChildren<QAbstractButton *>())
            connect(kind, &QAbstractButton::clicked, this, &SigapPage::listPeriods);
    }
    // This first fill emits periodChanged while nobody can be connected yet, so the owner has to
    // ask for the state of the annexes once by itself.
    listPeriods();
    connect(m_periods, &QComboBox::currentIndexChanged, this, &SigapPage::offerAnnexes);
}

QString SigapPage::reportName() const
{
    return m_report == RGF ? u"RGF"_s : u"RREO"_s;
}

const std::vector<SigapAnnex> &SigapPage::annexes() const
{
    return m_report == RGF ? sigapAnnexesOfRGF() : sigapAnnexesOfRREO();
}

// The kind is worked out anew from the buttons, so the index fits only because listPeriods refills
// the list whenever they are clicked. The text is replaced by the one the user sees in the list.
RunPeriod SigapPage::period() const
{
    RunPeriod period = kindOf(m_report, RbRef ? RbRef->index() : 0).period(m_year, periodIndex());
    period.text = m_periods->currentText();
    return period;
}

int SigapPage::periodIndex() const
{
    return m_periods->currentIndex();
}

void SigapPage::listPeriods()
{
    const PeriodKind kind = kindOf(m_report, RbRef ? RbRef->index() : 0);
    {
        // Clearing the list moves its index to -1 and the first item moves it to 0. Unblocked,
        // each step would call offerAnnexes with a list half filled. Afterwards the first period
        // is the chosen one.
        const QSignalBlocker untilAllAreThere(m_periods);
        m_periods->clear();
        for (const PeriodKind::Item &item : kind.items)
            m_periods->addItem(textOf(item, kind.kind));
    }
    offerAnnexes();
}

// The signal must come last: its receiver marks the annexes that have run, and a reset after it
// would wipe those marks. m_ready gets its size first, because setReady writes into it by index.
void SigapPage::offerAnnexes()
{
    m_ready.assign(m_annexes.size(), false);
    for (std::size_t i = 0; i < m_annexes.size(); ++i) {
        setReady(i, false);
        m_annexes[i]->setEnabled(isOffered(annexes()[i], period()));
    }
    emit periodChanged();
}

void SigapPage::setReady(std::size_t annex, bool ready)
{
    m_ready[annex] = ready;
    QPushButton *button = m_annexes[annex];
    // A fresh palette sets no colour, so a button that is no longer ready goes back to the
    // inherited ones. The disabled group is left out, and a button that is not offered stays grey.
    QPalette colours;
    if (ready) { // blue stays blue behind a message
        for (const QPalette::ColorGroup group : {QPalette::Active, QPalette::Inactive})
            colours.setColor(group, QPalette::ButtonText, Qt::blue);
    }
    button->setPalette(colours);
    button->setIcon(style()->standardIcon(ready ? QStyle::SP_DialogApplyButton : QStyle::SP_FileIcon));
    button->setAccessibleDescription(ready ? u"Calculado para o período"_s : u"Ainda não calculado"_s);
}
