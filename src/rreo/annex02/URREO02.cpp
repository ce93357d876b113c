#include "rreo/annex02/URREO02.h"

#include "annex/lines/reserved_expense.h"
#include "rreo/annex02/annex02_report.h"
#include "rreo/annex02/outputs/publication.h"
#include "rreo/annex02/outputs/siconfi.h"
#include "rreo/annex02/outputs/tce_ma.h"
#include "rreo/annex02/uRREO_ANX2_DESPESA.h"

#include <QCheckBox>

using namespace Qt::StringLiterals;

namespace {

// The places of the run's tables; the second one is there when its layout is chosen.
enum { expense, siconfiLayout };

} // namespace

TFrmRREO02::TFrmRREO02(Tdm &dm, QWidget *parent)
    : AnnexForm(dm,
                {.family = u"RREO"_s,
                 .number = 2,
                 .roman = u"II"_s,
                 .subject = u"Demonstrativo das Despesas Função/ Subfunção"_s,
                 .publishedAs = u"Anexo 02 - Despesa por Função e SubFunção"_s,
                 .publishesBimestersOnly = true,
                 .publisherFile = u"AN02-560.TXT"_s,
                 .courtLayout = u"ANEXO 26 TCE-PI"_s,
                 .ready = &TDMMS::FazAnexoII,
                 .otherPeriods = {.states = {u"RS"_s},
                                  .name = u"grperiodo"_s,
                                  .title = u"Periodo"_s,
                                  .kinds = {{RunPeriod::Kind::Bimester, u"bimestre"_s, u"Bimestre"_s},
                                            {RunPeriod::Kind::Free, u"periodo"_s, u"Período"_s},
                                            {RunPeriod::Kind::Month, u"mes"_s, u"Mês"_s}}}},
                parent)
    , ckSiconfi(addOption(u"ckSiconfi"_s, u"Layout &Siconfi"_s))
{
}

AnnexForm::Computation TFrmRREO02::computation(const AnnexRun &run) const
{
    const TRREO_ANX2_DESPESA::Input input{.DATA_INICIAL = run.period.first,
                                          .DATA_FINAL = run.period.last,
                                          .DIVISOR = run.DIVISOR,
                                          .EMPENHADO_LIQUIDADO = run.committedAsPaid};
    return [input, period = run.period, withLayout = ckSiconfi->isChecked()](Connection &connection,
                                                                             Progress &progress) {
        const ReservedExpense option(connection);
        const Table lines = TRREO_ANX2_DESPESA::GeraQuadro(connection, input, progress);
        AnnexTables tables{{lines, period.storedName(u"RREO_ANEXO02_DES"_s), u"RREO_ANEXO02"_s}};
        if (withLayout)
            tables.push_back({annex02::siconfiLayout(lines), u"RREO_ANEXO02_SICONFI"_s});
        return tables;
    };
}

Report TFrmRREO02::report(const AnnexRun &run, const AnnexTables &tables) const
{
    return expenseByFunctionReport(tables[expense].table, run);
}

Report TFrmRREO02::preview(const AnnexRun &run, const AnnexTables &tables) const
{
    return tables.size() > siconfiLayout ? siconfiLayoutReport(tables[siconfiLayout].table, run)
                                         : report(run, tables);
}

QString TFrmRREO02::periodLabel(const RunPeriod &period) const
{
    const int year = period.last.year();
    switch (period.kind) {
    case RunPeriod::Kind::Month:
        return u"PERIODO: %1 %2"_s.arg(period.lastMonth()).arg(year);
    case RunPeriod::Kind::Free:
        return period.first.toString(u"'PERIODO: De 'dd/MM/yyyy"_s) +
               period.last.toString(u"' até 'dd/MM/yyyy"_s);
    case RunPeriod::Kind::Bimester:
        break;
    }
    return u"PERIODO: Janeiro a %1 %2/BIMESTRE "_s.arg(period.lastMonth()).arg(year);
}

void TFrmRREO02::fillTreasuryWorkbook(const AnnexRun &run, const AnnexTables &tables, const QString &path,
                                      const AtRow &atRow) const
{
    const QString exercise = QString::number(run.period.last.year());
    fillSheet(path, u"RREO-Anexo 02"_s, annex02::siconfiCells(tables[expense].table, exercise), atRow);
}

void TFrmRREO02::fillCourtWorkbook(const AnnexRun &run, const AnnexTables &tables, const QString &path,
                                   const AtRow &atRow) const
{
    constexpr int sheet = 3;
    fillSheet(path, sheet, annex02::tceMaCells(tables[expense].table, run.page.source), atRow);
}

QStringList TFrmRREO02::publicationRecords(const AnnexRun &run, const AnnexTables &tables) const
{
    return annex02::publicationRecords(tables[expense].table, run.period.first, run.period.last);
}
