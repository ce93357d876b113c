/*
 * Writes the HTML pages under PAGINA and its year folder, from the templates of the year and from
 * the PDF files found there. Pages that depend on nothing are copied line by line. The others get
 * a map from a line's ORDEM number to new text, which takes the place of what the template says.
 * The templates are checked before the first page is written, then images, site pages, menus and
 * annexes follow in that order.
 */
#include "frame/site/publication_site.h"

#include "frame/site/page_template.h"
#include "frame/site/template_names.h"
#include "platform/files/folders.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFile>
#include <QMap>

#include <span>

using namespace Qt::StringLiterals;

namespace {

constexpr QLatin1StringView images[] = {
    "Banner440.JPG"_L1, "Banner441.JPG"_L1, "BannerSTN.jpg"_L1,    "img_topo1.jpg"_L1,
    "Banner575.JPG"_L1, "Banner574.JPG"_L1, "Banner462.JPG"_L1,    "Banner407.JPG"_L1,
    "Banner637.JPG"_L1, "Banner553.JPG"_L1, "BannerRGF553.JPG"_L1,
};

const QString updateFirst =
    u"Faça uma Atualização dos \"Arquivos Auxiliares TABDEF\", Antes de Continuar..."_s;

// What stands in a line of a report's page instead of the template's own text.
using Replacements = QMap<int, QString>;

// Lives for one build. It keeps a reference to the places, so the caller's SitePlaces must outlast
// it.
class Site
{
public:
    Site(int year, const SitePlaces &places)
        : m_year(year)
        , m_places(places)
        , m_pages(places.publication + "PAGINA\\"_L1)
        , m_yearPages(m_pages + QString::number(year) + u'\\')
        , m_names(templatesOf(year))
    {
    }

    void build();

private:
    void requireTemplates() const;
    void copyImages() const;
    PageTemplate load(const QString &name, const QString &article) const;

    void buildYears(const PageTemplate &site) const;
    void buildRreoAnnexes(const PageTemplate &rreo) const;
    void buildRgfAnnexes(const PageTemplate &rgf) const;

    bool isPublished(const QString &report) const
    {
        // The report is a file name without its ending, such as STN_RREO_ANX032.
        return QFile::exists(nativePath(m_yearPages + report + ".PDF"_L1));
    }

    // Members are initialised in this order, and m_yearPages is made from m_pages, which must
    // therefore stay above it.
    int m_year;
    const SitePlaces &m_places;
    QString m_pages;
    QString m_yearPages;
    TemplateNames m_names;
};

// A page that is the same whatever was published.
void writePage(const QString &folder, const PageTemplate &pages, int position)
{
    // All pages of a template share its rows, so a short page has blank cells, which are dropped
    // here.
    QStringList lines;
    for (const PageTemplate::Line &line : pages.lines(position)) {
        if (!line.text.trimmed().isEmpty())
            lines << line.text;
    }
    writeTextFile(folder + pages.page(position), lines);
}

void writePages(const QString &folder, const PageTemplate &pages, int first, int last)
{
    for (int position = first; position <= last; ++position)
        writePage(folder, pages, position);
}

// Blank lines stay, unlike in writePage. A replacement is found by the line's own number, not by
// its place in the file, and an empty one leaves a blank line where the entry was.
void writeReportPage(const QString &folder, const PageTemplate &pages, int position,
                     const Replacements &replacements)
{
    QStringList lines;
    for (const PageTemplate::Line &line : pages.lines(position))
        lines << replacements.value(line.number, line.text);
    writeTextFile(folder + pages.page(position), lines);
}

// An empty cell repeats the line before.
QStringList repeatingLines(const PageTemplate &pages, int position, const Replacements &replacements)
{
    QStringList lines;
    for (const PageTemplate::Line &line : pages.lines(position)) {
        // The line before is taken as it was written, so an empty cell below a replaced line
        // repeats the replacement. An empty cell at the very top stays empty, and one with only
        // spaces counts as text.
        const bool repeats = line.text.isEmpty() && !lines.isEmpty();
        lines << replacements.value(line.number, repeats ? lines.back() : line.text);
    }
    return lines;
}

void Site::build()
{
    requireFolder(m_yearPages);
    // Must come before the first write, so that a missing required file leaves the old pages as
    // they were. Files outside that list are noticed only by load: for 2011 a missing 462RREO.XML
    // comes to light after the site pages are written.
    requireTemplates();
    copyImages();

    const PageTemplate site = load(m_names.site, {});
    // Positions 1 to 3 are fixed pages. Position 4, the list of years, and position 5, the pattern
    // for each year's page, belong to buildYears.
    writePages(m_pages, site, 1, 3);
    buildYears(site);
    const PageTemplate rreo = load(m_names.rreo, u"da "_s);
    // The fixed pages take positions 1 to 4 in both report templates, which is why annex pages are
    // found at annex + 4.
    writePages(m_yearPages, rreo, 1, 4);
    const PageTemplate rgf = load(m_names.rgf, {});
    writePages(m_yearPages, rgf, 1, 4);
    buildRreoAnnexes(rreo);
    buildRgfAnnexes(rgf);
}

void Site::requireTemplates() const
{
    if (m_names.site.isEmpty())
        throw TemplatesMissing(u"Não há modelos de páginas para o exercício de %1."_s.arg(m_year));
    // The first missing file decides the message. For 2014 that is 637RGF.XML when both are
    // missing, and the warning then names no file; only STN637_2014.XML is shown with its path.
    for (const QString &name : m_names.required) {
        const QString path = m_places.templates + name;
        if (QFile::exists(nativePath(path)))
            continue;
        const bool named = name == m_names.namedIfMissing;
        throw TemplatesMissing(named ? path + u" - Arquivo Não Encontrado!\r\r"_s + updateFirst
                                     : updateFirst);
    }
}

void Site::copyImages() const
{
    for (const QLatin1StringView image : images) {
        // An image that is already there is kept, even if the templates folder holds a different
        // one of the same name.
        const QString target = nativePath(m_pages + image);
        if (!QFile::exists(target)) // one that cannot be copied leaves a page without its banner
            QFile::copy(nativePath(m_places.templates + image), target);
    }
}

// The article stands before the address in the message, as the address needs it in Portuguese.
PageTemplate Site::load(const QString &name, const QString &article) const
{
    const QString path = nativePath(m_places.templates + name);
    // With an empty name the path would be that of the templates folder, which exists too, hence
    // the first test.
    if (!name.isEmpty() && QFile::exists(path))
        return PageTemplate(path);
    if (m_places.updateAddress.isEmpty())
        throw TemplatesMissing(updateFirst);
    throw TemplatesMissing(u" Atenção: Atualize o TABDEF na Pagina "_s + article + m_places.updateAddress);
}

void Site::buildYears(const PageTemplate &site) const
{
    constexpr int yearsBack = 7;
    constexpr int firstYearLine = 22;
    constexpr int menuLine = 7;
    Replacements withoutReports;
    for (int year = m_year - yearsBack; year <= m_year; ++year) {
        const QString number = QString::number(year);
        if (!DiretorioExiste(m_pages + number)) {
            withoutReports[firstYearLine + year - m_year + yearsBack] = QString();
            continue;
        }
        // One call of arg fills both places marked %1.
        const QString menus = u"<p><a href=\"%1/RREO_MENUP.htm\" title=\"Portaria 553\" target=\"_top\">"
                              "Portaria 553 - Execução Orçamentária</a> </p>\r\n"
                              "<p><a href=\"%1/RGF_MENUP.htm\" title=\"Portaria 553\" target=\"_top\">"
                              "Portaria 553 - Gestão Fiscal</a> </p>"_s.arg(number);
        writeTextFile(m_pages + "STN_"_L1 + number + ".htm"_L1, repeatingLines(site, 5, {{menuLine, menus}}));
    }
    // Written last, since the loop above has to find all years without reports first.
    writeTextFile(m_pages + site.page(4), repeatingLines(site, 4, withoutReports));
}

void Site::buildRreoAnnexes(const PageTemplate &rreo) const
{
    constexpr int beforeBimesters = 20;
    // There is no annex 13, so position 17 of the template is not written; annex 14 is at position
    // 18.
    for (const int annex : {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 14}) {
        Replacements missing;
        for (int bimester = 1; bimester <= 6; ++bimester) {
            if (!isPublished(u"STN_RREO_ANX%1%2"_s.arg(annex, 2, 10, QLatin1Char('0')).arg(bimester)))
                missing[beforeBimesters + bimester] =
                    bimester == 1 ? u"<option value=\"RREO_MENUP.htm\">Não Disponivel</option>"_s : QString();
        }
        writeReportPage(m_yearPages, rreo, annex + 4, missing);
    }
}

void Site::buildRgfAnnexes(const PageTemplate &rgf) const
{
    struct Period
    {
        QStringView file;
        int line;
        bool isFirst; // of its list, which must not be left empty
    };
    constexpr Period periods[] = {
        {u"_1QUAD", 21, true}, {u"_2QUAD", 22, false}, {u"_3QUAD", 23, false},
        {u"_1SEM", 31, true},  {u"_7SEM", 32, false}, // its name begins with its first month
    };
    constexpr Period wholeYear[] = {{u"", 21, true}};

    for (int annex = 1; annex <= 6; ++annex) {
        Replacements missing;
        const std::span<const Period> looked =
            annex == 5 ? std::span(wholeYear) : std::span<const Period>(periods);
        for (const Period &period : looked) {
            if (!isPublished(u"STN_RGF_ANX0%1%2"_s.arg(annex).arg(period.file)))
                missing[period.line] =
                    period.isFirst ? u"<option value=\"RGF_MENUP.htm\">Não Disponivel</option>"_s : QString();
        }
        writeReportPage(m_yearPages, rgf, annex + 4, missing);
    }
}

} // namespace

void buildPublicationSite(int year, const SitePlaces &places)
{
    Site(year, places).build();
}

QString siteEntryPage(const SitePlaces &places)
{
    // The name is fixed here, whereas pages are named after template columns, so this path depends
    // on a column called STN_INDEX.
    return nativePath(places.publication + "PAGINA\\STN_INDEX.htm"_L1);
}

QStringList siteMenuPages(int year, const SitePlaces &places)
{
    // Must give the same folder as the constructor of Site, where the menus are written.
    const QString folder = places.publication + "PAGINA\\"_L1 + QString::number(year) + u'\\';
    return {nativePath(folder + "RREO_MENUP.htm"_L1), nativePath(folder + "RGF_MENUP.htm"_L1)};
}
