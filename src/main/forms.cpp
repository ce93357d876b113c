/*
 * Hands the program's forms to the registry, together with the one data module that they work on.
 * Forms go in by their class; the publication site has no class here, so it goes in as a name and
 * a function that opens it. main() calls this after it has made the data module and before it
 * makes the main window.
 */
#include "forms.h"

#include "entry/options/TFNotaExp.h"
#include "entry/options/TFrmParamEdu.h"
#include "entry/options/TfrmParamentros.h"
#include "entry/typed/TFrmDigita.h"
#include "entry/typed/TfrmparamRCL.h"
#include "entry/typed/TfrmparamRCL_mes.h"
#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"
#include "export/siconfi/period/form/TFrmSiconfiPeriodo.h"
#include "export/sigap/form/USIGAP_RO_2015.h"
#include "export/tce_ms/form/ULRFTransparenciaMS.h"
#include "frame/navigation/form_registry.h"
#include "frame/site/browser/open_site.h"
#include "rgf/article42/form/TfrmRelArt42.h"
#include "rgf/menu/TFrmMenuRGF.h"
#include "rreo/menu/TFrmMenuRREO.h"

using namespace Qt::StringLiterals;

void registerForms(Tdm &dm)
{
    registerAnnexForms(dm);
    registerForm<TFrmMenuRREO>(dm);
    registerForm<TFrmMenuRGF>(dm);
    registerForm<TfrmRelArt42>(dm);
    registerForm<TFrmAnexo101siconfi>(dm);
    registerForm<TFrmSiconfiPeriodo>(dm);
    registerForm<TFrmSigapRO2015>(dm);
    registerForm<TFrmLRFTransparenciaMS>(dm);

    registerForm<TFrmDigita>(dm);
    registerForm<TfrmparamRCL>(dm);
    registerForm<TfrmparamRCL_mes>(dm);
    registerForm<TFNotaExp>(dm);
    registerForm<TFrmParamEdu>(dm);
    registerForm<TfrmParamentros>(dm);

    // The function keeps a reference to dm, not a copy, so dm has to live as long as the registry
    // may call it.
    registerForm(u"TFormWEB"_s, [&dm](QWidget *parent) { return openPublicationSite(dm, parent); });
}
