/*
 * Ties the annex of carried-over commitments to the common annex form. The constructor describes
 * the annex and adds the button for maintaining the commitments; computation makes the one table
 * of lines, which the report, both workbooks and the publication records then take as
 * tables.front(). Before anything is computed requireClassifications stops the run if a commitment
 * lacks the codes by which the lines are grouped.
 */
#include "rreo/annex07/URREO07.h"

#include "annex/lines/in_thousands.h"
#include "frame/dialogs/ShowModalFundo.h"
#include "rreo/annex07/carried_over.h"
#include "rreo/annex07/carried_over_report.h"
#include "rreo/annex07/maintenance/TfrmrestosManu.h"
#include "rreo/annex07/outputs/publication.h"
#include "rreo/annex07/outputs/siconfi.h"
#include "rreo/annex07/outputs/tce_ma.h"

using namespace Qt::StringLiterals;

namespace {

// Every commitment must belong to a power, an organ and a block.
void requireClassifications(Connection &connection)
{
    const auto isMissing = [&connection](const QString &column) {
        return connection
                   .value(u"SELECT COUNT(*) FROM DESPES INNER JOIN DESDIS ON DESDIS.FICHA = DESPES.FICHA"
                          " INNER JOIN DESFOR ON DESFOR.CODIF = DESPES.CODIF WHERE DESDIS.BALCO LIKE '3211%'"
                          " AND DESPES.VADEM >= 0"
                          " AND TRIM(COALESCE(SUBSTRING(DESPES.%1 FROM 5 FOR 2), '')) = ''"_s.arg(column))
                   .toInt() > 0;
    };
    // The second count runs only if the first finds nothing, so the user is told of one gap at a
    // time.
    const QString missing = isMissing(u"CODLO_ANT"_s)   ? u"sem Poder e Orgão Definidos"_s
                            : isMissing(u"CATEC_ANT"_s) ? u"sem definir a Modalidade da Categoria Econômica"_s
                                                        : QString();
    if (missing.isEmpty())
        return;
    throw Refusal(u"Operação Cancelada!\rExistem Registros de Restos a Pagar %1,\r"
                  "clique no botão restos e altere as informações!!!"_s.arg(missing));
}

} // namespace

TFrmRREO07::TFrmRREO07(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.number = 7,
                 .roman = u"VII"_s,
                 .subject = u"Restos a Pagar por Poder e Órgâo"_s,
                 .publishedAs = u"Anexo 07 - Restos a Pagar por Poder e Orgão"_s,
                 .publisherFile = u"AN09-560.TXT"_s,
                 .courtLayout = u"ANEXO 31 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoVII,
                 .periods = bimestersPeriodsAndMonths(),
                 .publishesMonths = true,
                 .publishesFreePeriods = true},
                parent)
{
    addButton(u"BitBtn1"_s, u"&Restos"_s, [this] {
        // The lambda captures only this, so the form's own dm() is called rather than the
        // constructor's parameter of the same name. The dialog lives until its modal run ends.
        TfrmrestosManu maintenance(this->dm(), this);
        ShowModalFundo(maintenance);
    });
}

Computation TFrmRREO07::computation(const AnnexRun &run)
{
    // The run is captured by value, because the returned function is called after this one has
    // ended and its reference may be gone.
    return [run](const RunDatabases &databases, Progress &progress) {
        requireClassifications(databases.year);
        const QString name = u"RREO_ANEXO07"_s;
        const RunPeriod &period = run.period;
        const Table lines = carriedOver(databases.year, period.last, period.fileSuffix, progress);
        AnnexResult result{
            {{lines, QStringList{period.storedName(name), period.storedName(name + "_AUX"_L1)} +
                         run.exportCopies(name)}}};
        // Only the printed copy is put in thousands; the table stored under the names above keeps
        // the full amounts.
        if (run.page.thousands)
            result.printed = {inThousands(lines, carriedOverAmounts())};
        return result;
    };
}

Report TFrmRREO07::report(const AnnexRun &run, const Tables &tables) const
{
    return carriedOverReport(tables.front(), run);
}

void TFrmRREO07::fillTreasuryWorkbook(const AnnexRun & /*run*/, const Tables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    fillSheet(path, u"RREO-Anexo 07"_s, annex07::siconfiCells(tables.front()), atRow);
}

void TFrmRREO07::fillCourtWorkbook(const AnnexRun &run, const Tables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 8;
    fillSheet(path, sheet, annex07::tceMaCells(tables.front(), run.period.last.year() - 1, run.page.source),
              atRow);
}

QStringList TFrmRREO07::publicationRecords(const AnnexRun &run, const Tables &tables) const
{
    return annex07::publicationRecords(tables.front(), run.period.last);
}
