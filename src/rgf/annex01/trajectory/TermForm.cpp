/*
 * Lets the user pick the normal or the doubled term and saves the choice in the database at the
 * click. The constructor reads the stored term first, and addTerm then builds a radio button, the
 * text of the law and an entry button for each term. chooseTerm keeps m_term equal to what the
 * database holds, so that a failed save can put the selection back. The entry buttons open
 * TfrmTrajetoriaEstendia for their own term, whichever one is selected.
 */
#include "rgf/annex01/trajectory/TermForm.h"

#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "platform/ui/form_parts.h"

#include <QPushButton>
#include <QRadioButton>
#include <QVBoxLayout>

using namespace Qt::StringLiterals;

TermForm::TermForm(Tdm &dm, const TrajectoryOwner &owner, QWidget *parent)
    : TForm(u"Trajetória de Retorno ao Limite"_s, parent)
    , m_dm(dm)
    , m_owner(owner)
    , m_term(chosenTerm(dm.Conexao()))
{
    setObjectName(u"pnlRetornoAoLimite"_s);
    auto *layout = new QVBoxLayout(this);
    layout->addWidget(heading(windowTitle(), 1.2));
    layout->addWidget(new QLabel(ownerName()));
    layout->addWidget(new QLabel(u"Selecione o Tipo de Trajetório que deseja utilizar:"_s));
    ckTraj =
        addTerm(*layout, Term::Normal,
                u"Se a Despesa Total com Pessoal, do Poder ou órgão, ultrapassar o limite máximo, sem "
                "prejuízo das medidas restritivas previstas, o percentual excedente terá de ser eliminado "
                "nos dois quadrimestres seguintes, sendo pelo menos um terço no primeiro.\n\nCaso o Poder ou "
                "órgão esteja com a despesa de pessoal acima do limite máximo, deverá apresentar o seguinte "
                "quadro:"_s);
    ckTrajDupli =
        addTerm(*layout, Term::Doubled,
                u"Art. 66. Os prazos estabelecidos nos arts. 23, 31 e 70 serão duplicados no caso de "
                "crescimento real baixo ou negativo do Produto Interno Bruto (PIB) nacional, regional ou "
                "estadual por período igual ou superior a quatro trimestres.\n\n§ 1o Entende-se por baixo "
                "crescimento a taxa de variação real acumulada do Produto Interno Bruto inferior a 1% (um "
                "por cento), no período correspondente aos quatro últimos trimestres.”"_s);

    auto *close = named<QPushButton>(u"btnFechar2"_s, u"&Voltar"_s);
    close->setDefault(true);
    setCancelButton(close);
    connect(close, &QPushButton::clicked, this, &QDialog::reject);
    layout->addWidget(close, 0, Qt::AlignRight);
}

QString TermForm::ownerName() const
{
    // The consolidated town has no header under its own entity name, so the one for an empty name
    // is used and marked as consolidated.
    const bool consolidated = m_owner.entity == consolidatedTown;
    const QString name = m_dm.headerOf(consolidated ? QString() : m_owner.entity).CLNT1;
    return consolidated ? name + u" - Consolidado"_s : name;
}

void TermForm::chooseTerm(Term term)
{
    try {
        // The statement has no WHERE clause, so it sets the term in every row of CADCLI. m_term
        // follows only once it has succeeded; on an Error it still names the old term, and the
        // handler checks that button again.
        m_dm.Conexao().execute(u"UPDATE CADCLI SET RGF_DP_TRAJ = :TERM"_s, {{u"TERM"_s, termCode(term)}});
        m_term = term;
    } catch (const Error &error) {
        (m_term == Term::Normal ? ckTraj : ckTrajDupli)->setChecked(true);
        explainFailedSave(error);
    }
}

QRadioButton *TermForm::addTerm(QBoxLayout &layout, Term term, const QString &law)
{
    const bool isNormal = term == Term::Normal;
    auto *choice = named<QRadioButton>(isNormal ? u"ckTraj"_s : u"ckTrajDupli"_s,
                                       isNormal ? u"Retorno ao Limite (DTP)"_s
                                                : u"Retorno ao Limite (DTP) - (Prazo Duplicados)"_s);
    // This needs m_term, which the constructor's initialisers have read from the database before
    // the first call.
    choice->setChecked(m_term == term);
    // clicked comes from the user alone, while toggled would also follow setChecked. Neither the
    // initial selection nor the one restored after a failed save therefore writes to the database.
    connect(choice, &QRadioButton::clicked, this, [this, term] { chooseTerm(term); });

    auto *text = new QLabel(law);
    text->setWordWrap(true);
    text->setMinimumWidth(fontMetrics().averageCharWidth() * 100);
    QString invitation = u"Digitar a Trajetória de Retorno ao Limite (DTP)"_s;
    if (!isNormal)
        invitation += u" - (Prazo Duplicados)"_s;
    auto *type = named<QPushButton>(isNormal ? u"lblTDP"_s : u"lblTDP_Duplicado"_s, invitation);
    // An auto-default button would take the Enter key from btnFechar2 while it has the focus.
    type->setAutoDefault(false);
    // The term is captured by value, as the connection outlives this call. The form is built anew
    // at each click and so loads the rows as they are stored by then.
    connect(type, &QPushButton::clicked, this, [this, term] {
        TfrmTrajetoriaEstendia form(m_dm, term, m_owner, this);
        ShowModalFundo(form);
    });
    layout.addSpacing(8);
    layout.addWidget(choice);
    layout.addWidget(text);
    layout.addWidget(type, 0, Qt::AlignLeft);
    return choice;
}
