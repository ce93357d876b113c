/*
 * Builds the court's XML file from the annexes whose flags are set. The period type picks a table
 * of builders, each flagged builder runs through run.attempt, and what they give is gathered in
 * table order. Refused results are reported together and stop the routine before anything is
 * written.
 */
#include "export/tce_ms/CriandoXML.h"

#include "export/tce_ms/rgf/rgf_builders.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "platform/files/text_file.h"

#include <QCollator>
#include <QDir>

#include <span>

using namespace Qt::StringLiterals;

namespace {

struct AnnexBuilder
{
    bool TDMMS::*ready;
    LrfBuilder build;
};

// Each file in the order in which the court has its annexes.
constexpr AnnexBuilder rreo[] = {
    {&TDMMS::FazAnexoI, GeraAnexoRREO1},     {&TDMMS::FazAnexoX, GeraAnexoRREO10},
    {&TDMMS::FazAnexoXI, GeraAnexoRREO11},   {&TDMMS::FazAnexoXII, GeraAnexoRREO12},
    {&TDMMS::FazAnexoXIII, GeraAnexoRREO13}, {&TDMMS::FazAnexoXIV, GeraAnexoRREO14},
    {&TDMMS::FazAnexoII, GeraAnexoRREO2},    {&TDMMS::FazAnexoIII, GeraAnexoRREO3},
    {&TDMMS::FazAnexoIV, GeraAnexoRREO4},    {&TDMMS::FazAnexoV, GeraAnexoRREO5},
    {&TDMMS::FazAnexoVI, GeraAnexoRREO6},    {&TDMMS::FazAnexoVII, GeraAnexoRREO7},
    {&TDMMS::FazAnexoVIII, GeraAnexoRREO8},  {&TDMMS::FazAnexoIX, GeraAnexoRREO9},
};
// The form's annexes VI and VII share FazAnexoVII here, so the simplified statement has a single
// row.
constexpr AnnexBuilder rgf[] = {
    {&TDMMS::FazAnexoI, GeraAnexoRGF1},   {&TDMMS::FazAnexoII, GeraAnexoRGF2},
    {&TDMMS::FazAnexoIII, GeraAnexoRGF3}, {&TDMMS::FazAnexoIV, GeraAnexoRGF4},
    {&TDMMS::FazAnexoV, GeraAnexoRGF5},   {&TDMMS::FazAnexoVII, GeraAnexoRGF7},
};

} // namespace

// Any type other than BIM and QUA gets the semester's name.
QString lrfFileName(const QString &TipoPER)
{
    if (TipoPER == "BIM"_L1)
        return u"LRF_TRANSPARENCIA_BIM.XML"_s;
    return TipoPER == "QUA"_L1 ? u"LRF_TRANSPARENCIA_QUAD.XML"_s : u"LRF_TRANSPARENCIA_SEMESTRAL.XML"_s;
}

QString CriandoXML(LrfRun &run, const TDMMS &ready, const QString &CaminhoXML, const QString &schema)
{
    std::vector<LrfAnnex> annexes;
    const std::span<const AnnexBuilder> report =
        run.TipoPER == "BIM"_L1 ? std::span<const AnnexBuilder>(rreo) : rgf;
    // An annex whose flag is unset is left out without complaint. A builder's annexes are added
    // after it has returned, so one that throws midway adds none.
    for (const AnnexBuilder &annex : report) {
        if (ready.*annex.ready)
            run.attempt([&] { std::ranges::move(annex.build(run), std::back_inserter(annexes)); });
    }
    // Taking the list out leaves run.refused empty, so a later use of the same run does not repeat
    // it.
    if (QStringList missing = std::exchange(run.refused, {}); !missing.isEmpty()) {
        QCollator byNumber(QLocale::Portuguese);
        // Puts "Anexo 2" before "Anexo 10".
        byNumber.setNumericMode(true);
        std::ranges::sort(missing, byNumber);
        throw Error(u"Estes anexos não têm resultados do período e da entidade escolhidos:\r\r%1\r\r"
                    "Gere-os e volte a executar esta rotina."_s.arg(missing.join(u'\r')));
    }
    const QString path = QDir(CaminhoXML).filePath(lrfFileName(run.TipoPER));
    writeFile(path, lrfFile(annexes, schema));
    return path;
}
