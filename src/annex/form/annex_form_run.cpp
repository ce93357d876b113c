/*
 * Carries one run of an annex from the chosen period to its outputs. The run is described first,
 * then computed on a thread of its own, reviewed, stored, previewed and delivered as PDF, portal
 * entry, workbook and publisher's file. Any step may end the run by throwing, and runAnnex alone
 * turns that into a message or a quiet end. What was stored before a later step failed stays
 * stored, but the ready mark and m_completed are cleared before the computation and set only at
 * the end.
 */
#include "annex/form/AnnexForm.h"
#include "annex/form/annex_outputs.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
#include "platform/base/messages.h"
#include "platform/ui/choice.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

// Whether the annex went all its ways; if not, the user knows why.
bool AnnexForm::runAnnex()
{
    m_cancelled = false;
    try {
        const auto period = chosenPeriod();
        if (!period)
            return false;
        checkAndStoreTyped();
        AnnexRun run = describe(*period);
        // The annex may still ask the user and throw Abort here, so the marks of the previous run
        // are cleared only after this returns.
        const Computation compute = computation(run);
        setReady(run, false);
        m_completed = false;
        AnnexResult result = calculate(compute);
        review(run, result);
        storeResult(m_dm, run, result);
        if (ImpErrata->isChecked())
            run.page.errata = registeredErrata(m_dm, m_annex.family, m_annex.roman);

        Tables stored;
        for (const StoredTable &table : result.tables)
            stored.push_back(table.table);
        // An annex whose page differs from what it stores fills result.printed. Workbooks and
        // publication records get the stored tables in either case.
        const Tables &printed = result.printed.empty() ? stored : result.printed;
        Report page = preview(run, printed);
        // The period is joined to the title with " - "; without a period text the title stands
        // alone.
        page.fileName = run.period.text.isEmpty() ? page.title : page.title + " - "_L1 + run.period.text;
        ImprimeRelatorio(page);
        // The page is built again with report(), because an annex may override preview() to show
        // something else. A form that is only previewed counts as delivered.
        const bool delivered = m_annex.onlyPreviewed || deliver(run, stored, report(run, printed));
        setReady(run, ckms->isChecked() && result.withheld.isEmpty());
        // A Treasury workbook that was not filled leaves this false, although runAnnex still
        // returns true.
        m_completed = delivered;
    } catch (const Cancelled &) {
        // Only a cancelled wait is remembered; the other ways of failing look alike to the caller.
        m_cancelled = true;
        return false;
    } catch (const Abort &) {
        return false;
    } catch (const Refusal &refusal) {
        messages().ask({.text = refusal.message(), .icon = Icon::Warning});
        return false;
    } catch (const std::exception &error) {
        TrataErroBanco(QString::fromUtf8(error.what()));
        return false;
    }
    return true;
}

Report AnnexForm::preview(const AnnexRun &run, const Tables &tables) const
{
    return report(run, tables);
}

QString AnnexForm::periodLabel(const RunPeriod &period) const
{
    const int year = period.last.year();
    // There is no default, so that compilers can warn when a kind is added. Bimesters and years
    // share the label after the switch.
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return u"PERIODO: %1 %2"_s.arg(period.lastMonth()).arg(year);
    case RunPeriod::Kind::Quadrimester:
    case RunPeriod::Kind::Semester:
        // A quadrimester that ends in April 2016 reads "PERIODO: JANEIRO A ABRIL/2016".
        return u"PERIODO: JANEIRO A %1/%2"_s.arg(period.lastMonth().toUpper()).arg(year);
    case RunPeriod::Kind::Free:
        return u"PERIODO:"_s + period.dates();
    case RunPeriod::Kind::Bimester:
    case RunPeriod::Kind::Year:
        break;
    }
    return u"PERIODO: Janeiro a %1 %2/BIMESTRE %3"_s.arg(period.lastMonth()).arg(year).arg(period.months());
}

QString AnnexForm::entityOf(const RunPeriod &period) const
{
    return m_dm.countedAs(countedEntity(period));
}

QString AnnexForm::countedEntity(const RunPeriod & /*period*/) const
{
    return m_annex.countsChosenEntity ? m_dm.ENTIDADE_SELECIONADA : QString();
}

AnnexRun AnnexForm::describe(const RunPeriod &period)
{
    AnnexRun run{.period = period,
                 .UF = m_state,
                 .entity = entityOf(period),
                 .committedAsLiquidated = period.endsTheYear() && takesCommittedAsLiquidated(),
                 .forSigap = m_dm.GERANDO_SIGAP,
                 .forTceMs = ckms->isChecked()};
    // The run has to exist before its page, since it is asked whose header the page carries.
    const Cabecalho entity = m_dm.headerOf(run.headedBy());
    // Index 1 of grunid is R$1000, the second choice given in the constructor.
    run.page = {.entity = entity.CLNT1,
                .period = periodLabel(period),
                .thousands = grunid->index() == 1,
                .source = entity.FONTE_REL,
                .ordinance = entity.PORTARIA_REL,
                .signatures = reportSignatures(m_dm.Conexao())};
    // Index 1 is the court's own layout. March and April of 2016 give "Referência: Março -
    // Abril/2016".
    if (RG->index() == 1) {
        run.page.piauiPeriod = u"Referência: "_s + period.months();
        if (period.kind != RunPeriod::Kind::Free) // whose days name the year
            run.page.piauiPeriod += u'/' + QString::number(period.last.year());
        run.page.address = entity.END_CGC;
    }
    return run;
}

AnnexResult AnnexForm::calculate(const Computation &compute)
{
    // For the computation's own thread.
    Connection year(Tdm::workingYearAddress());
    // Opened only if the annex reads the previous year and there is one; otherwise the computation
    // gets a null pointer and has to allow for it.
    std::optional<Connection> previous;
    if (m_annex.readsPreviousYear && m_dm.hasPreviousYear())
        previous.emplace(Tdm::previousYearAddress());

    const QString what = m_annex.waitedFor.isEmpty() ? u"Anexo "_s + number() : m_annex.waitedFor;
    TfrmAguardeVista wait(u"Aguarde...\rCalculando Relatório \rdo "_s + what, this);
    wait.setSecondText(place);
    // The function refers to both connections, so wait must be declared after them and thus be
    // destroyed before them.
    wait.setCancellable([&year, &previous] {
        year.cancel();
        if (previous)
            previous->cancel();
    });
    const RunDatabases databases{year, previous ? &*previous : nullptr};
    return wait.run([&](Progress &progress) { return compute(databases, progress); });
}

// Whether the Treasury's workbook got its amounts, where there is one.
bool AnnexForm::deliver(const AnnexRun &run, const Tables &stored, const Report &page)
{
    bool filled = true;
    if (!CaminhoPlanilha.isEmpty()) {
        // A workbook that could not be filled does not hold back the outputs below; it only shows
        // in the returned value.
        filled = fillWorkbook(CaminhoPlanilha, this, [&](const QString &path, const AtRow &atRow) {
            fillTreasuryWorkbook(run, stored, path, atRow);
        });
    }

    const QString &family = m_annex.family.name;
    const QString file = u"STN_%1_ANX%2%3"_s.arg(family, number(), run.period.fileSuffix);
    // Written before publish(), which hands this path to the portal.
    m_pdf = writePublishedPdf(m_dm, page, ownName(file, run.entity));
    if (isPublished(run.period))
        publish(run);

    // A run that fills the Treasury's workbook does not offer the court's as well.
    if (m_state == "MA"_L1 && courtTakes(run) && CaminhoPlanilha.isEmpty() && !courtWorkbook.isEmpty()) {
        offerCourtWorkbook(
            m_annex.courtQuestion, courtWorkbook, this,
            [&](const QString &path, const AtRow &atRow) { fillCourtWorkbook(run, stored, path, atRow); });
    }
    const QStringList records = publicationRecords(run, stored);
    // The file is the municipality's, which a consolidated run must not replace.
    if (run.entity != consolidatedTown && (!records.isEmpty() || m_annex.sendsWithoutRecords))
        sendToPublisher(m_dm, m_annex.family, m_annex.publisherFile, run, records);
    return filled;
}

// The portal tells reports apart by their entity. The consolidated town has that of the municipality, whose
// own report it must not replace.
void AnnexForm::publish(const AnnexRun &run)
{
    const QString &family = m_annex.family.name;
    // The number is not padded here: annex 2 gives "ANX2", while its PDF has "ANX02".
    QString code = u"%1_ANX%2"_s.arg(family).arg(m_annex.number);
    QString title = m_annex.publishedAs;
    if (run.entity == consolidatedTown) {
        code = ownName(code, run.entity);
        title += u" - Consolidado"_s;
    }
    m_dm.SALVA_WEB(family, code, title, run.period.text, m_pdf, run.headedBy(), publishes);
}

bool AnnexForm::isPublished(const RunPeriod &period) const
{
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return m_annex.publishesMonths;
    case RunPeriod::Kind::Free:
        return m_annex.publishesFreePeriods;
    // The remaining kinds are published without a setting in the description.
    default:
        return true;
    }
}

// The court's file has no months.
void AnnexForm::setReady(const AnnexRun &run, bool ready)
{
    // The member access binds first, so this reads as DMMS().*(m_annex.ready). The pointer is null
    // for an annex that has no mark there.
    if (m_annex.ready && run.period.kind != RunPeriod::Kind::Month)
        DMMS().*m_annex.ready = ready;
}
