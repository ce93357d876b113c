#include "entry/lookups/Tfrmpesquisa.h"

#include "entry/lookups/list_look.h"
#include "entry/lookups/queries/budget_units.h"
#include "entry/lookups/queries/search_conditions.h"
#include "frame/cipher/ECripto.h"
#include "frame/config/settings.h"
#include "frame/data/classe.cadcli.h"
#include "frame/data/command_line.h"
#include "frame/routines/UTCE_verifica.h"
#include "fund_sources/TVerificacoesCadastro.h"

#include <QBoxLayout>
#include <QCheckBox>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView usualTitle = u"   PESQUISA...";

using Validator = bool (TVerificacoesCadastro::*)(const QString &);

struct KnownTable
{
    QStringView name;
    QStringView title;
    bool isChecked = false;
    Validator validator = nullptr; // without one, every row of a checked table is valid
};

constexpr KnownTable knownTables[] = {
    {u"foninduso", u"  PESQUISA FONTE DE RECURSO: INDICADOR DE USO", true,
     &TVerificacoesCadastro::VALIDA_IDUSO_FR},
    {u"fongrupo", u"  PESQUISA FONTE DE RECURSO: GRUPO", true, &TVerificacoesCadastro::VALIDA_GRUPO_FR},
    {u"foncodigo", u"  PESQUISA FONTE DE RECURSO: CODIGO", true, &TVerificacoesCadastro::VALIDA_CODIGO_FR},
    {u"fonro", u"  PESQUISA FONTE DE RECURSO: DETALHAMENTO", true, &TVerificacoesCadastro::VALIDA_FONRO_FR},
    {u"fonte_stn", usualTitle, true},
    {u"tabcatec", u"  PESQUISA DE CATEGORIAS"},
    {u"tabunidade", u"  PESQUISA LOCAIS"},
};

const KnownTable *findTable(const QString &name)
{
    const auto found = std::find_if(std::begin(knownTables), std::end(knownTables),
                                    [&name](const KnownTable &table) { return table.name == name; });
    return found == std::end(knownTables) ? nullptr : found;
}

bool isUnits(const QString &table)
{
    return table.compare("tabunidade"_L1, Qt::CaseInsensitive) == 0;
}

bool seesAllUnits(const QString &user)
{
    const QString administrator = settings::administratorName();
    return isDeveloper() || user.startsWith(u'@') || (!administrator.isEmpty() && user == administrator);
}

// These states' audit courts check the codes that an entity reports.
bool courtChecksCodes(const QString &EST)
{
    return VerificaTCE_MT(EST) || VerificaTCE_MA(EST) || VerificaTCE_RR(EST) || VerificaTCE_PB(EST);
}

CellColours coloursOf(const Table &rows, int row, const QString & /*field*/)
{
    const bool invalid = rows.has(u"VALIDO") && rows.text(row, u"VALIDO") == "0"_L1;
    return {.text = invalid ? QColor(Qt::red) : QColor()};
}

} // namespace

Tfrmpesquisa::Tfrmpesquisa(Tdm &dm, QWidget *parent)
    : LookupDialog(dm, u"Pesquisa..."_s, usualTitle.toString(), parent)
    , editCodigo(addSearchBox(u"editCodigo"_s, u"Código"_s))
    , editNome(addSearchBox(u"editNome"_s, u"Descrição"_s))
    , CkValidos(new QCheckBox(u"Somente Válidos"_s))
    , gridpesquisa(addGrid(u"gridpesquisa"_s, query1))
    , m_rulesNote(
          new QLabel(u"Sem as regras do Tribunal de Contas, vale o cadastro de fontes da entidade."_s))
{
    setObjectName(u"frmpesquisa"_s);
    const QString hint = u"Digite ; antes da palavra: em qualquer parte do texto"_s;
    editNome->setPlaceholderText(hint);
    editNome->setToolTip(hint);
    m_searchRow->setStretchFactor(editNome, 4);
    addSearchButton(u"BitPesquisar"_s, u"&Pesquisar"_s);
    CkValidos->setObjectName(u"CkValidos"_s);
    m_buttons->addWidget(CkValidos);
    m_buttons->addWidget(m_rulesNote);
    addChoiceButtons(u"&Confirmar"_s, u"Cancela&r"_s);

    connect(editCodigo, &QLineEdit::editingFinished, this, [this] {
        if (!editCodigo->hasFocus() && editCodigo->text() != m_searchedCode)
            load();
    });
    connect(CkValidos, &QCheckBox::clicked, this, &Tfrmpesquisa::showValidOnly);
    connect(gridpesquisa, &Grid::currentRowChanged, this, &Tfrmpesquisa::allowChoice);
    connect(gridpesquisa, &Grid::rowChosen, this, [this] {
        if (m_isChecked)
            m_confirm->click();
    });
    resize(sizeForFont(*this, {760, 480}));
}

void Tfrmpesquisa::opened()
{
    configure();
    const KnownTable *table = findTable(TABELA.toLower());
    if (table && (PnTitulo->text().isEmpty() || PnTitulo->text() == usualTitle))
        PnTitulo->setText(table->title.toString());
    const bool offersAll = m_isChecked && courtChecksCodes(m_dm.clVerificacoesCadastro().UF());
    CkValidos->setVisible(offersAll);
    m_rulesNote->setVisible(offersAll && !m_dm.clVerificacoesCadastro().knowsCourtRules());
    load();
}

// Joins what the opener asked for into one command.
void Tfrmpesquisa::configure()
{
    QString text = query1.CommandText;
    if (!TABELA.trimmed().isEmpty() && !CAMPO.trimmed().isEmpty()) {
        if (!MostraCampos.isEmpty())
            text = u"SELECT %1 FROM %2"_s.arg(MostraCampos, TABELA);
        else if (Tag == 8 || !text.contains(TABELA, Qt::CaseInsensitive))
            text = u"SELECT * FROM "_s + TABELA;
    }
    m_command = SelectCommand(text);
    m_command.addCondition(m_command.adapted(Filtro));
    const KnownTable *table = findTable(m_command.table());
    m_isChecked = table && table->isChecked;
    if (m_isChecked || TABELA.isEmpty())
        TABELA = m_command.table();
    if (m_isChecked && !m_command.hasOrder())
        m_command.setOrder(CAMPO.trimmed().isEmpty() ? u"2"_s : m_command.adapted(CAMPO));
    // Enter and a double click choose only what was found valid.
    m_confirm->setDefault(m_isChecked);
}

void Tfrmpesquisa::search()
{
    load();
    gridpesquisa->setFocus();
}

void Tfrmpesquisa::load()
{
    m_searchedCode = editCodigo->text();
    if (isUnits(TABELA)) {
        showList(units());
        return;
    }
    SelectCommand command = m_command;
    SearchConditions typed;
    const QString description = descriptionColumn();
    if (!description.isEmpty() && !editNome->text().trimmed().isEmpty()) {
        typed.nameContains(description, editNome->text());
        command.setOrder(description);
    } else if (!editCodigo->text().remove(u'.').trimmed().isEmpty()) {
        typed.codeContains(codeColumn(), editCodigo->text());
    }
    command.addCondition(typed.text());
    Table rows = m_dm.Conexao().query(command.text(), typed.parameters());
    if (m_isChecked)
        checkRows(rows);
    query1.setTable(rows);
    CkValidos->setChecked(true);
    showValidOnly();
}

QString Tfrmpesquisa::descriptionColumn() const
{
    if (!CAMPO.trimmed().isEmpty() && !CAMPO.contains(u','))
        return m_command.adapted(CAMPO);
    for (const Field &field : query1.table().fields()) {
        if (field.name.contains("NOME"_L1) || field.name.contains("DESC"_L1))
            return field.name;
    }
    return {};
}

// A code table's key has its name.
QString Tfrmpesquisa::codeColumn() const
{
    const Table &rows = query1.table();
    const bool isNamed = rows.fields().empty() || rows.has(TABELA);
    return m_command.prefix() + u'.' + (isNamed ? TABELA : rows.fields().front().name);
}

// Users who have rights to some units see only those, and have nothing to search.
Table Tfrmpesquisa::units()
{
    const EntityFilter ofEntity = [this](const QString &alias, const QString &connector) {
        return m_dm.CadCli().FiltraDB(alias, connector);
    };
    if (!seesAllUnits(userCode())) {
        const QString user = TEvCriptografa().TextToCriptoHex(userCode());
        if (const auto permitted = permittedUnits(m_dm.Conexao(), user, ofEntity)) {
            m_searchPanel->hide();
            return *permitted;
        }
    }
    return budgetUnits(m_dm.Conexao(), editCodigo->text(), editNome->text(), ofEntity);
}

// A row whose code the validation cannot read stays without a mark.
void Tfrmpesquisa::checkRows(Table &rows)
{
    rows.addField({.name = u"VALIDO"_s, .type = FieldType::Text, .size = 1});
    const int mark = rows.column(u"VALIDO");
    const int code = rows.findColumn(TABELA).value_or(0);
    const Validator validator = findTable(TABELA)->validator;
    TVerificacoesCadastro &checks = m_dm.clVerificacoesCadastro();
    for (const int row : rows.rows()) {
        try {
            const bool valid = !validator || (checks.*validator)(rows.value(row, code).toString());
            rows.set(row, mark, valid ? u"1"_s : u"0"_s);
        } catch (const ConversionError &) {
            continue;
        }
    }
}

void Tfrmpesquisa::showValidOnly()
{
    query1.Filter = m_isChecked && CkValidos->isChecked() ? u"VALIDO = '1'"_s : QString();
    showList(query1.table());
}

void Tfrmpesquisa::showList(const Table &rows)
{
    // The units come with their code and name twice.
    const QStringList repeated =
        isUnits(TABELA) && rows.has(u"CODIGO") ? QStringList{u"CODLO"_s, u"NOME"_s} : QStringList();
    showRows(*gridpesquisa, query1, rows, readableColumns(rows, repeated));
    gridpesquisa->table()->setColours(coloursOf);
    allowChoice();
}

void Tfrmpesquisa::allowChoice()
{
    m_confirm->setEnabled(!m_isChecked || (!query1.isEmpty() && query1.text(u"VALIDO") == "1"_L1));
}

void Tfrmpesquisa::done(int result)
{
    m_searchedCode = editCodigo->text(); // the box is left now, but not to search
    LookupDialog::done(result);
    for (QString *text : {&TABELA, &CAMPO, &MostraCampos, &Filtro})
        text->clear();
    Tag = 0;
    editNome->clear();
    editCodigo->clear();
    m_searchedCode.clear();
    PnTitulo->setText(usualTitle.toString());
}
