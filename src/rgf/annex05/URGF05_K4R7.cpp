/*
 * Sets up the annex 5 form, where the user picks a scope and one of two groupings, and turns a run
 * into stored lines, summaries, a printed report, a Treasury workbook and publication records. The
 * choices live in m_consolidated and m_byFundSource: computation copies them into the task it
 * returns, while report reads them from the form again. The lines the task computes stand first
 * among the result's tables, and the later outputs all work from tables.front().
 */
#include "rgf/annex05/URGF05_K4R7.h"

#include "annex/lines/in_thousands.h"
#include "frame/data/entity_kind.h"
#include "platform/base/messages.h"
#include "platform/ui/form_parts.h"
#include "rgf/annex05/TRGFDispCaixaQ5T1.h"
#include "rgf/annex05/UParamObrigacoes.h"
#include "rgf/annex05/annex05_report.h"
#include "rgf/annex05/obligation_filters.h"
#include "rgf/annex05/outputs/publication.h"
#include "rgf/annex05/outputs/siconfi.h"
#include "rgf/form/consolidation_choice.h"
#include "rgf/summary/rgf_summary.h"

#include <QPushButton>

using namespace Qt::StringLiterals;

namespace {

// Adds up the unliquidated commitments and the cash of lines marked linkedMoney or freeMoney;
// lines with the pension marks stay out. With withChamber false, lines whose PODER is L are passed
// over as well. If no line qualifies, the change still carries two zeros.
StoredChange summaryOf(const Table &lines, const QString &entity, bool withChamber = true)
{
    double notLiquidated = 0;
    double cash = 0;
    for (const int line : lines.rows()) {
        const QString VINCULADO = lines.text(line, u"VINCULADO");
        const bool isCounted = withChamber || lines.text(line, u"PODER") != "L"_L1;
        if (!isCounted || (VINCULADO != linkedMoney && VINCULADO != freeMoney))
            continue;
        notLiquidated += lines.amount(line, u"INSC_NP");
        cash += lines.amount(line, u"DISPONIBILIDADE");
    }
    return summaryChange(entity, {{summaryUnpaidCommitments, notLiquidated, cash}});
}

// The consolidated town has the municipality's own money in it, which annex 6 of the municipality shows.
std::vector<StoredChange> summaries(const Table &lines, const QString &entity)
{
    std::vector<StoredChange> changes{summaryOf(lines, entity)};
    if (entity == consolidatedTown) {
        // A consolidated run stores a second summary under the empty entity, without the lines
        // whose PODER is L, so that one computation yields both sets of figures.
        changes.push_back(summaryOf(lines, {}, false));
        changes.back().parts.clear(); // the annex is noted for whom it was printed
    }
    return changes;
}

} // namespace

TFrmRGF05_K4R7::TFrmRGF05_K4R7(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = fiscalManagement,
                 .number = 5,
                 .roman = u"V"_s,
                 .subject = u"Demonstrativo da Disponibilidade de Caixa\ne dos Restos a Pagar"_s,
                 .publishedAs = u"Anexo 05 - Disponibilidade de Caixa e dos Restos a Pagar"_s,
                 .publisherFile = u"AN05-559.TXT"_s,
                 .sendsWithoutRecords = true,
                 .courtLayout = u"ANEXO 41 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoV,
                 .periods = closedExercise(),
                 .countsChosenEntity = true,
                 .notice = u"PRAZO DE ENTREGA: \nAté 30 de janeiro do ano subsequente ao de referência"_s},
                parent)
    , pnlConsolidado(consolidationChoice(u"&Consolidado"_s, u"En&tidade"_s,
                                         [this](bool consolidated) { consolidate(consolidated); }))
    , Memo1(named<QLabel>(u"Memo1"_s))
    , BitImpCA(addPrintButton(u"BitImpCA"_s, u"Imprimir por Código de &Aplicação"_s,
                              [this] { m_byFundSource = false; }))
    , BitImpFR(addPrintButton(u"BitImpFR"_s, u"Imprimir por Fonte de &Recurso"_s,
                              [this] { m_byFundSource = true; }))
{
    setObjectName(u"FrmRGF05_K4R7"_s); // by which the export drivers know it
    Memo1->setWordWrap(true);
    addPart(pnlConsolidado);
    addPart(Memo1);
    addObligationFilters();
    BitImpCA->setEnabled(!dm.GERANDO_SIGAP); // the court of Rondônia goes by fund source
    (dm.GERANDO_SIGAP ? BitImpFR : BitImpCA)->setDefault(true);
    // Fills the notice and sets the starting scope, but also hides the panel and shows the print
    // buttons. The visibility that suits this installation therefore has to be set after this
    // call.
    consolidate(false);
    // The scope is in question only for a municipality with no entity selected. Until the user
    // answers, the print buttons and the notice stay hidden.
    const bool asks = dm.ENTIDADE_SELECIONADA.isEmpty() && isMunicipality(dm.Conexao());
    pnlConsolidado->setVisible(asks);
    offerPrint(!asks);
}

// Nothing reads them any more in this layout of the annex, so that nobody is asked to change them.
void TFrmRGF05_K4R7::addObligationFilters()
{
    // Defaults are written only when no filters are stored yet, so a saved set is never replaced
    // here.
    if (!dm().store.XML_DB_EXISTE(obligationFilters))
        dm().store.SAVE_XML_DB(defaultObligationFilters(state()), obligationFilters);
    addButton(u"RzBitBtn1"_s, u"Parâmetros (Obrigações Financeiras)"_s, [this] {
        TFrmParamObrigacoes(dm(), this).exec();
    })->hide();
}

// Takes the answer about the scope, from the panel, from the constructor or from prepareForExport.
// It ends the question by hiding the panel and offering the print buttons, then puts the focus on
// BitImpCA, or on BitImpFR where the former is disabled.
void TFrmRGF05_K4R7::consolidate(bool consolidated)
{
    m_consolidated = consolidated;
    const QString scope = consolidated ? u"Quando Consolidado, serão incluídos no relatório"_s
                                       : u"No caso do Poder Executivo, serão excluidos do relatório"_s;
    Memo1->setText(
        u"ATENÇÃO:\n\nAs Informações deste relatório são calculadas a partir dos Lançamentos da "
        "Contabilidade. %1 contas correntes e empenhos da Entidade cujo o tipo for Câmara"_s.arg(scope));
    pnlConsolidado->hide();
    offerPrint(true);
    (BitImpCA->isEnabled() ? BitImpCA : BitImpFR)->setFocus();
}

void TFrmRGF05_K4R7::offerPrint(bool offered)
{
    // Not by enabling them: an export leaves only one of them enabled.
    BitImpCA->setVisible(offered);
    BitImpFR->setVisible(offered);
    Memo1->setVisible(offered);
}

// The court of Mato Grosso do Sul goes by the codes of application, and wants both powers in one file.
void TFrmRGF05_K4R7::prepareForExport()
{
    // isHidden is true only after an explicit hide, so it tells whether the question has been
    // settled even while the form itself is not on screen; isVisible would not.
    if (pnlConsolidado->isHidden())
        BitImpCA->setFocus(); // the list of periods, which had it, is locked
    else if (!CaminhoPlanilha.isEmpty())
        pnlConsolidado->findChild<QPushButton *>(u"btnPoder"_s)->setFocus(); // as its workbook is
    if (state() != "MS"_L1 || !CaminhoPlanilha.isEmpty())
        return;
    BitImpFR->setEnabled(false);
    // When the form is to close by itself and the question is still open, it is answered here with
    // both powers.
    if (FecharForm && !pnlConsolidado->isHidden())
        consolidate(true);
}

QString TFrmRGF05_K4R7::periodLabel(const RunPeriod &period) const
{
    return u"Referência: JANEIRO a DEZEMBRO /%1"_s.arg(period.last.year());
}

// A consolidated run counts for consolidatedTown whatever entity is selected. cashScope and
// summaries compare the run's entity with this same marker.
QString TFrmRGF05_K4R7::countedEntity(const RunPeriod &period) const
{
    return m_consolidated ? consolidatedTown : AnnexForm::countedEntity(period);
}

Computation TFrmRGF05_K4R7::computation(const AnnexRun &run)
{
    // The scope is worked out now, over the form's own connection; the task below reads its
    // amounts from the databases it is handed.
    const CashInput input{.exercise = run.period.last.year(),
                          .UF = run.UF,
                          .byFundSource = m_byFundSource,
                          .scope = cashScope(dm().Conexao(), run.entity)};
    // A page for the Treasury, or by fund source, must not take the place of what its file needs. One of both
    // powers always does, so that the file has no older amounts.
    const bool forTceMs = (run.forTceMs || m_consolidated) && run.UF == "MS"_L1 &&
                          CaminhoPlanilha.isEmpty() && !input.byFundSource;
    // Everything is captured by value, so a later press of a button cannot change a computation
    // that has been prepared.
    return [run, input, forTceMs](const RunDatabases &databases, Progress &progress) {
        const Table lines = TRGFDispCaixaQ5T1::GeraQuadro(databases.year, input, progress);
        QStringList names{u"RGF_ANEXO05"_s};
        // The same lines go under a second name only for these runs. An MS run by code of
        // application with neither forSigap, forTceMs nor m_consolidated set writes RGF_ANEXO05
        // alone and leaves the other table as it was.
        if (run.forSigap || forTceMs)
            names << u"RGF_ANEXO05_SIGAP"_s;
        AnnexResult result{.tables = {{lines, names}}, .changes = summaries(lines, run.entity)};
        // Only the printed copy is turned into thousands; the stored lines and the summaries keep
        // the full amounts.
        if (run.page.thousands)
            result.printed = {inThousands(lines, cashAmounts())};
        return result;
    };
}

// The grouping passed here must be the one the lines were computed with, since it decides both the
// sort columns and the footnote.
Report TFrmRGF05_K4R7::report(const AnnexRun &run, const Tables &tables) const
{
    return cashReport(tables.front(), run, {.byFundSource = m_byFundSource, .consolidated = m_consolidated});
}

void TFrmRGF05_K4R7::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                          const AtRow &atRow) const
{
    fillSheet(path, u"RGF-Anexo 05"_s, rgf05::siconfiCells(tables.front()), atRow);
}

// Declines in every case. The message appears only when no workbook path is set although
// courtWorkbook is not empty.
bool TFrmRGF05_K4R7::courtTakes(const AnnexRun & /*run*/) const
{
    if (CaminhoPlanilha.isEmpty() && !courtWorkbook.isEmpty()) {
        messages().ask({.text =
                            u"Devido às modificações feitas para atender a portaria 553, não é mais possível "
                            "exportar os dados automaticamente para a planilha, nesse caso preencha "
                            "manualmente."_s,
                        .caption = u"Exportação de Arquivos"_s,
                        .icon = Icon::Information});
    }
    return false;
}

QStringList TFrmRGF05_K4R7::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return rgf05::publicationRecords(tables.front(), run.period.last);
}
