/*
 * Gives the annexes of the RGF their common page parts. rgfSection() fills heading, signatures and
 * footer and leaves columns and rows to the caller. Whether the page has a Piauí period decides
 * between the two headings.
 */
#include "rgf/page/rgf_page.h"

#include "frame/routines/calendar.h"

using namespace Qt::StringLiterals;

namespace {

// "Referência: JANEIRO A AGOSTO/2016", or "Referência: MAIO/2016 A AGOSTO/2016" for the period alone.
QString piauiReference(const RunPeriod &period, bool alone)
{
    const QString end = u"%1/%2"_s.arg(period.lastMonth().toUpper()).arg(period.last.year());
    if (!alone)
        return u"Referência: JANEIRO A "_s + end;
    const QString firstMonth = NomeMes(QString::number(period.first.month())).toUpper();
    return u"Referência: %1/%2 A %3"_s.arg(firstMonth).arg(period.first.year()).arg(end);
}

} // namespace

Section rgfSection(const AnnexRun &run, const RgfTitles &titles)
{
    const AnnexPage &page = run.page;
    const QString report = u"RELATÓRIO DE GESTÃO FISCAL"_s;
    // Signatures and footer are the same in both layouts; only the heading differs below.
    Section section{.signatures = page.signatures, .footer = page.footer()};
    if (page.piauiPeriod.isEmpty()) {
        section.heading = page.heading({page.entity, report, titles.statement,
                                        u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, page.period},
                                       titles.legalBasis);
        return section;
    }
    const QString statement = titles.piauiStatement.isEmpty() ? titles.statement : titles.piauiStatement;
    // Here the entity comes last instead of first, and the address stands where the other layout
    // has the legal basis. A whole year keeps the page's own period text, as piauiReference()
    // would write it as a span of months.
    section.heading = page.heading(
        {titles.piauiAnnex, report, statement, u"ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"_s,
         run.period.kind == RunPeriod::Kind::Year ? page.period
                                                  : piauiReference(run.period, titles.piauiPeriodAlone),
         page.entity},
        page.address);
    return section;
}

QStringList periodHeads(const RunPeriod &period)
{
    const QString kind = period.kind == RunPeriod::Kind::Semester ? u"Semestre"_s : u"Quadrimestre"_s;
    QStringList heads;
    // One head for each closing month: with two of them in a run by quadrimesters, "Até o 1º
    // Quadrimestre" and "Até o 2º Quadrimestre".
    for (std::size_t number = 1; number <= period.closingMonths().size(); ++number)
        heads << u"Até o %1º %2"_s.arg(number).arg(kind);
    return heads;
}

Cell notComputed()
{
    return {u"-"_s};
}
