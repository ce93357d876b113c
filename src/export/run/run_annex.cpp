/*
 * Runs one annex as a modal dialog: the form is made from its name, takes the order into its
 * fields before it is shown, and is asked for its outcome before it is destroyed.
 */
#include "export/run/run_annex.h"

#include "annex/form/AnnexForm.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "frame/navigation/form_registry.h"
#include "frame/printing/printing.h"

#include <QScopeGuard>

bool runAnnex(Tdm &dm, const QString &form, const AnnexOrder &order, bool *cancelled)
{
    dm.GERANDO_SIGAP = order.forSigap;
    // Resets the flag to false also when the run throws.
    const auto back = qScopeGuard([&dm] { dm.GERANDO_SIGAP = false; });
    std::optional<PreviewReplaced> noPreview;
    if (order.closes)
        noPreview.emplace();

    const std::unique_ptr<QDialog> dialog(formFactory(form, form)(nullptr));
    // A form that is no AnnexForm throws std::bad_cast here.
    auto &annex = dynamic_cast<AnnexForm &>(*dialog);
    annex.Tag = order.Tag;
    annex.varMes = order.varMes;
    annex.periodKind = order.kind;
    annex.CaminhoPlanilha = order.workbook;
    annex.Labckms = order.workbook.isEmpty() ? 0 : 1;
    annex.FecharForm = order.closes;
    annex.publishes = order.publishes;
    annex.place = order.place;
    ShowModalFundo(annex);
    if (cancelled)
        *cancelled = annex.wasCancelled();
    return annex.hasCompleted();
}
