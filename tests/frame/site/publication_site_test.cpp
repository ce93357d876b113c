/*
 * Builds publication sites in a temporary folder and reads the results back as lines. Tests write
 * templates as data packets, and reports and images as small files, then call build() and look at
 * what lies under PAGINA. Because template cells name their own column and line, a comparison
 * shows which lines were kept, blanked, replaced or moved. Whatever a test needs must be in place
 * before build(). The last tests cover refusals: page names that lead out of the folder, and
 * missing templates.
 */
#include "frame/site/publication_site.h"
#include "platform/base/win1252.h"
#include "platform/data/packet.h"

#include <QDir>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTest>

using namespace Qt::StringLiterals;

// Builds sites from templates whose cells tell their column and line: "b21" is line 21 of the second page.
class PublicationSiteTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void leavesOutPeriodsWithoutReport();
    void listsYearsThatHaveAFolder();
    void copiesMissingImagesOnly();
    void aPageStaysInItsFolder_data();
    void aPageStaysInItsFolder();
    void tellsWhatToUpdate_data();
    void tellsWhatToUpdate();

private:
    void addTemplate(const QString &name, int pages);
    void addAllOf2015();
    // Four bytes are enough for a report, since the tests depend on the file being there and not
    // on its contents.
    void publish(const QString &name) { write("PAGINA/2015/"_L1 + name + ".PDF"_L1, "%PDF"); }
    void write(const QString &name, const QByteArray &contents);
    void build(int year) { buildPublicationSite(year, m_places); }
    QStringList page(const QString &name);

    std::unique_ptr<QTemporaryDir> m_folder;
    SitePlaces m_places;
};

// Runs before each test and before each row of a data table. The old folder is removed when its
// pointer is replaced, so no pages are left over from an earlier case.
void PublicationSiteTest::init()
{
    m_folder = std::make_unique<QTemporaryDir>();
    // Both places end in a backslash, although the tests write their files with slashes. The
    // builder must therefore cope with mixed separators, and its messages are expected to repeat
    // this text unchanged.
    m_places = {.templates = m_folder->filePath(u"TABDEF\\"_s),
                .publication = m_folder->path() + u'\\',
                .updateAddress = u"https://exemplo.invalid"_s};
}

// The file is closed on return, so its contents are on disk when build() looks for them. A failed
// QVERIFY here leaves this helper, not the calling test.
void PublicationSiteTest::write(const QString &name, const QByteArray &contents)
{
    const QString path = m_folder->filePath(name);
    QVERIFY(QDir().mkpath(QFileInfo(path).path()));
    QFile file(path);
    QVERIFY(file.open(QIODevice::WriteOnly));
    file.write(contents);
}

void PublicationSiteTest::addTemplate(const QString &name, int pages)
{
    // Column names come from the file name without extension and leading digits: 553RREO.XML gives
    // RREO_1, RREO_2 and so on, and STN553.XML gives STN553_1. Each column becomes the page of
    // that name.
    const QString prefix = name.section(u'.', 0, 0).remove(QRegularExpression(u"^\\d+"_s));
    std::vector<Field> fields{{u"ORDEM"_s, FieldType::Integer}};
    for (int page = 1; page <= pages; ++page)
        fields.push_back({u"%1_%2"_s.arg(prefix).arg(page), FieldType::Text, 50});
    Table table(fields);
    for (int line = 33; line > 0; --line) { // the order is that of ORDEM, not of the file
        const int row = table.append({{u"ORDEM", line}});
        for (int page = 1; page <= pages; ++page)
            table.set(row, page, QChar(u'a' + page - 1) + QString::number(line));
    }
    write("TABDEF/"_L1 + name, toPacket(table));
}

void PublicationSiteTest::addAllOf2015()
{
    addTemplate(u"STN553.XML"_s, 5);
    addTemplate(u"553RREO.XML"_s, 18);
    addTemplate(u"553RGF.XML"_s, 10);
}

QStringList PublicationSiteTest::page(const QString &name)
{
    QFile file(m_folder->filePath("PAGINA/"_L1 + name + ".htm"_L1));
    // A page that was not written comes back as an empty list, which the tests use to check that
    // it is absent.
    if (!file.open(QIODevice::ReadOnly))
        return {};
    QStringList lines = win1252::decode(file.readAll()).split(u"\r\n"_s);
    lines.prepend({}); // so that lines count from 1, as the template's do
    return lines;
}

// A report's line stays if its file exists and is blanked otherwise. If the first line of a group
// has no report, it shows "Não Disponivel" instead, even when a later line of the group is kept.
void PublicationSiteTest::leavesOutPeriodsWithoutReport()
{
    addAllOf2015();
    for (const char *report : {"RREO_ANX011", "RREO_ANX012", "RREO_ANX143", "RGF_ANX01_7SEM",
                               "RGF_ANX02_1QUAD", "RGF_ANX02_3QUAD"})
        publish("STN_"_L1 + QLatin1StringView(report));
    build(2015);

    const QString noRreo = u"<option value=\"RREO_MENUP.htm\">Não Disponivel</option>"_s;
    const QString noRgf = u"<option value=\"RGF_MENUP.htm\">Não Disponivel</option>"_s;
    const auto lines = [this](const QString &name, int first, int count) {
        return page("2015/"_L1 + name).mid(first, count);
    };
    QCOMPARE(lines(u"RREO_5"_s, 20, 8),
             QStringList({u"e20"_s, u"e21"_s, u"e22"_s, {}, {}, {}, {}, u"e27"_s}));
    QCOMPARE(lines(u"RREO_6"_s, 20, 8), QStringList({u"f20"_s, noRreo, {}, {}, {}, {}, {}, u"f27"_s}));
    QCOMPARE(lines(u"RREO_18"_s, 21, 4), QStringList({noRreo, {}, u"r23"_s, {}})); // annex 14
    QVERIFY(page(u"2015/RREO_17"_s).isEmpty());                                    // annex 13 has no page

    QCOMPARE(lines(u"RGF_5"_s, 21, 3), QStringList({noRgf, {}, {}}));
    QCOMPARE(lines(u"RGF_5"_s, 31, 2), QStringList({noRgf, u"e32"_s}));
    QCOMPARE(lines(u"RGF_6"_s, 21, 3), QStringList({u"f21"_s, {}, u"f23"_s}));
    QCOMPARE(lines(u"RGF_9"_s, 21, 3), QStringList({noRgf, u"i22"_s, u"i23"_s})); // one report a year
    QCOMPARE(lines(u"RGF_9"_s, 31, 2), QStringList({u"i31"_s, u"i32"_s}));
}

void PublicationSiteTest::listsYearsThatHaveAFolder()
{
    addAllOf2015();
    // The file is empty and merely brings the folder of 2013 into being.
    write(u"PAGINA/2013/any"_s, {});
    build(2015);

    QCOMPARE(page(u"STN553_4"_s).mid(21, 10),
             QStringList({u"d21"_s, {}, {}, {}, {}, {}, u"d27"_s, {}, u"d29"_s, u"d30"_s}));
    const QStringList year = page(u"STN_2013"_s);
    QCOMPARE(year[6], u"e6"_s);
    QCOMPARE(year[7],
             u"<p><a href=\"2013/RREO_MENUP.htm\" title=\"Portaria 553\" target=\"_top\">Portaria 553 - "
             "Execução Orçamentária</a> </p>"_s);
    QCOMPARE(year[8],
             u"<p><a href=\"2013/RGF_MENUP.htm\" title=\"Portaria 553\" target=\"_top\">Portaria 553 - "
             "Gestão Fiscal</a> </p>"_s);
    QCOMPARE(year[9], u"e8"_s);
    QVERIFY(!page(u"STN_2015"_s).isEmpty());
    QVERIFY(page(u"STN_2014"_s).isEmpty());
}

void PublicationSiteTest::copiesMissingImagesOnly()
{
    addAllOf2015();
    write(u"TABDEF/Banner553.JPG"_s, "new");
    write(u"TABDEF/BannerSTN.jpg"_s, "new");
    // An image that already lies in the site must survive the build, so the two files differ in
    // their contents.
    write(u"PAGINA/BannerSTN.jpg"_s, "the town's own");
    build(2015);

    const auto contents = [this](const QString &name) {
        QFile file(m_folder->filePath(name));
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    };
    QCOMPARE(contents(u"PAGINA/Banner553.JPG"_s), "new");
    QCOMPARE(contents(u"PAGINA/BannerSTN.jpg"_s), "the town's own");
}

void PublicationSiteTest::aPageStaysInItsFolder_data()
{
    QTest::addColumn<QByteArray>("name");
    QTest::newRow("beside the site") << "../FORA"_ba;
    QTest::newRow("in the suite's own writing") << "..\\FORA"_ba;
}

void PublicationSiteTest::aPageStaysInItsFolder()
{
    QFETCH(QByteArray, name);
    addAllOf2015();
    const Table table({{u"ORDEM"_s, FieldType::Integer}, {u"PAGINA"_s, FieldType::Text, 50}});
    // The column is renamed in the finished packet, so the name reaches the builder as a template
    // file would bring it. Joined to PAGINA, it would lead to FORA.htm beside the site, the file
    // looked for below.
    write(u"TABDEF/STN553.XML"_s, toPacket(table).replace("PAGINA", name));
    QVERIFY_THROWS_EXCEPTION(Error, build(2015));
    QVERIFY(!QFile::exists(m_folder->filePath(u"FORA.htm"_s)));
}

// Each row names the templates that are present, and the message depends on the first one found
// missing. With 553RGF.XML alone, for instance, 2015 lacks two templates, but the message speaks
// of STN553.XML.
void PublicationSiteTest::tellsWhatToUpdate_data()
{
    QTest::addColumn<int>("year");
    QTest::addColumn<QStringList>("templates");
    QTest::addColumn<QString>("message"); // FOLDER is that of the templates

    const QString first = u"Faça uma Atualização dos \"Arquivos Auxiliares TABDEF\", Antes de Continuar..."_s;
    const QString page = u" Atenção: Atualize o TABDEF na Pagina "_s;
    const QString address = u"https://exemplo.invalid"_s;
    const QString none = u"Não há modelos de páginas para o exercício de %1."_s;
    QTest::newRow("none in 2010") << 2010 << QStringList() << none.arg(2010);
    // A template in the folder does not help here, since no models are known for 2016 at all.
    QTest::newRow("none since 2016") << 2016 << QStringList{u"STN553.XML"_s} << none.arg(2016);
    QTest::newRow("2009") << 2009 << QStringList{u"STN575.XML"_s} << first;
    QTest::newRow("2014, RGF") << 2014 << QStringList{u"STN637_2014.XML"_s} << first;
    QTest::newRow("2014, site") << 2014 << QStringList{u"637RGF.XML"_s}
                                << u"FOLDERSTN637_2014.XML - Arquivo Não Encontrado!\r\r"_s + first;
    QTest::newRow("2015, site") << 2015 << QStringList{u"553RGF.XML"_s}
                                << u"FOLDERSTN553.XML - Arquivo Não Encontrado!\r\r"_s + first;
    QTest::newRow("2013, site") << 2013 << QStringList{u"637RGF.XML"_s} << page + address;
    QTest::newRow("2015, RREO") << 2015 << QStringList{u"STN553.XML"_s} << page + u"da "_s + address;
    QTest::newRow("2015, RGF") << 2015 << QStringList{u"STN553.XML"_s, u"553RREO.XML"_s} << page + address;
}

void PublicationSiteTest::tellsWhatToUpdate()
{
    QFETCH(int, year);
    QFETCH(QStringList, templates);
    QFETCH(QString, message);
    for (const QString &name : templates)
        addTemplate(name, 18);
    // The exception is caught by hand because its message has to be compared, not just its type.
    try {
        build(year);
        QFAIL("the site was built without its templates");
    } catch (const TemplatesMissing &missing) {
        // The rows are made before init() creates the folder, so they hold the word FOLDER until
        // its path is known here.
        QCOMPARE(missing.message(), message.replace(u"FOLDER"_s, m_places.templates));
    }
}

QTEST_GUILESS_MAIN(PublicationSiteTest)
#include "publication_site_test.moc"
