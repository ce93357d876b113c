/*
 * Shows a fixed list of yes/no settings as check boxes and saves them to two parameter tables. The
 * list of options drives everything: which columns are read, which boxes are built, and which
 * letters are written back. Answers travel as texts keyed by column, from the tables to the boxes
 * and, through texts(), back to store. OK closes the form only when saving succeeds.
 */
#include "entry/options/TFrmParamEdu.h"

#include "frame/data/BaseDados.h"
#include "platform/ui/form_parts.h"
#include "platform/ui/xp_colours.h"

#include <QCheckBox>
#include <QDialogButtonBox>
#include <QGroupBox>
#include <QPushButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

namespace {

// Most settings are stored as S or N; an option with other letters, such as T and F for RD, names
// them itself.
struct Option
{
    QStringView name;
    QStringView question;
    QStringView table;
    QStringView column;
    QStringView yes = u"S";
    QStringView no = u"N";
};

// The boxes are created in this order and texts() pairs them with the options by position.
constexpr Option options[] = {
    {u"Rd", u"Mostrar Empenhos de Reserva de Dotação ?", u"PARAMEDU", u"RD", u"T", u"F"},
    {u"ChMes", u"Considerar o Empenhado como Liquidado no Mês 12 ?", u"PARAMORC", u"EMPENHADOSTN"},
    {u"ch34", u"Desconsiderar o Elemento \"3.3__.34%\" da Despesa com Pessoal ? ", u"PARAMORC",
     u"ANX_DP_ELEMENTO_34"},
    {u"chPublica", u"Exportar Arquivos de Incorporação [ Layout LRF ] ", u"PARAMORC", u"EXPORTLRF"},
    {u"chEmpenhoPR", u"Considerar o Empenhado como Liquidado ? (TCE-PR)", u"PARAMORC", u"EMPENHADOSPR"},
};

// The constructor and store go through this list, so the table of a new option has to be here too,
// or its column is neither read nor written.
constexpr QStringView tables[] = {u"PARAMEDU", u"PARAMORC"};

QStringList columnsOf(QStringView table)
{
    QStringList result;
    for (const Option &option : options) {
        if (option.table == table)
            result << option.column.toString();
    }
    return result;
}

// The box carries the answer and the group around it the question. Lighter colours are used on a
// dark palette to keep the text legible.
void showAnswer(QCheckBox &box, bool yes)
{
    box.setText(yes ? u"Sim"_s : u"Não"_s);
    const bool dark = isDark(box.palette());
    QPalette palette = box.palette();
    palette.setColor(QPalette::WindowText,
                     yes ? QColor(dark ? 0x8AB4F8 : 0x0000C8) : QColor(dark ? 0xFF8A80 : 0xC80000));
    box.setPalette(palette);
}

} // namespace

TFrmParamEdu::TFrmParamEdu(Tdm &dm, QWidget *parent)
    : EntryForm(u"Nos Relatórios ..."_s, parent)
    , m_dm(dm)
{
    setObjectName(u"Frmparamedu"_s);
    // Both rows end up in one map keyed by column alone, so no column name may occur in both
    // tables.
    for (const QStringView table : tables)
        m_stored.insert(readRow(dm.Conexao(), {table.toString()}, columnsOf(table)));

    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(windowTitle()));
    for (const Option &option : options) {
        auto *box = named<QCheckBox>(option.name.toString());
        box->setAccessibleName(option.question.toString());
        connect(box, &QCheckBox::toggled, this, [box](bool yes) { showAnswer(*box, yes); });
        // Anything that does not begin with the letter for yes, an empty value included, shows as
        // no.
        const bool chosen = m_stored[option.column.toString()].startsWith(option.yes);
        box->setChecked(chosen);
        // A new box is unchecked, so setChecked(false) changes nothing and emits no signal.
        // Without this call such a box would have no text.
        showAnswer(*box, chosen);
        m_boxes.push_back(box);

        auto *group = new QGroupBox(option.question.toString());
        auto *inside = new QVBoxLayout(group);
        inside->addWidget(box);
        layout->addWidget(group);
    }
    // Taken from the boxes and not from m_stored: an empty column reads as "N" here, and comparing
    // with the stored text would report a change that nobody made.
    m_shown = texts();

    auto *buttons = new QDialogButtonBox;
    QPushButton *ok = buttons->addButton(u"OK"_s, QDialogButtonBox::AcceptRole);
    QPushButton *cancel = buttons->addButton(u"Cancela"_s, QDialogButtonBox::RejectRole);
    ok->setObjectName(u"BitBtn1"_s);
    ok->setDefault(true);
    cancel->setObjectName(u"BitBtn2"_s);
    setCancelButton(cancel);
    connect(ok, &QPushButton::clicked, this, [this] {
        if (save())
            accept();
    });
    connect(cancel, &QPushButton::clicked, this, &TFrmParamEdu::reject);
    layout->addWidget(buttons);
}

void TFrmParamEdu::store(OthersChanges others)
{
    const RowTexts chosen = texts();
    Connection &connection = m_dm.Conexao();
    // One transaction covers both tables, so that they are saved together.
    transact(connection, [&] {
        for (const QStringView table : tables) {
            RowTexts row;
            // Each table is given its own columns only, as the answers hold those of both.
            for (const QString &column : columnsOf(table))
                row[column] = chosen[column];
            writeRow(connection, {table.toString()}, m_stored, row, others);
        }
    });
}

QString TFrmParamEdu::labelOf(const QString &column) const
{
    const auto *found = std::find_if(std::begin(options), std::end(options),
                                     [&column](const Option &option) { return option.column == column; });
    return found->question.toString();
}

RowTexts TFrmParamEdu::texts() const
{
    RowTexts result;
    for (std::size_t i = 0; i < m_boxes.size(); ++i) {
        const Option &option = options[i];
        result[option.column.toString()] = (m_boxes[i]->isChecked() ? option.yes : option.no).toString();
    }
    return result;
}
