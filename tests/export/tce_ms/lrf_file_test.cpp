/*
 * Takes the parts below the form one at a time: lrfFile turns annexes, groups and lines into
 * bytes, lrfLayout reads a layout from nested tables, lrfText writes one value and LineMap finds
 * the key of a line. The last test runs CriandoXML, which writes the file into a folder and
 * returns its path. No database is used; where a source of results is needed, it is one that finds
 * nothing.
 */
#include "export/tce_ms/CriandoXML.h"
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_layout.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "platform/files/text_file.h"

#include <QTemporaryDir>
#include <QTest>

using namespace Qt::StringLiterals;

// The file that the court's validator takes: its bytes, the layouts it is made from, and the texts of values.
class LrfFileTest : public QObject
{
    Q_OBJECT

private slots:
    void writesElementsInOrder();
    void refusesALayoutWithoutAColumn();
    void writesValues_data();
    void writesValues();
    void mapsLines();
    void leavesTheEarlierFileWhenAnAnnexFails();
};

void LrfFileTest::writesElementsInOrder()
{
    // Fields left unset give no element: this line has no tipofuncao in the file, and the next has
    // neither numero nor coluna.
    const LrfLine line{.numero = u"08"_s, .descricao = u"Saúde & <SUS> – €"_s, .coluna = {u"1234.5"_s}};
    const LrfLine subfunction{
        .tipofuncao = u"1"_s, .funcao = u"04"_s, .subfuncao = u"122"_s, .descricao = u""_s};
    const QByteArray file =
        lrfFile({{u"2"_s, u"Anexo \"II\""_s, u"1"_s, {{u"1"_s, u"Grupo"_s, {line, subfunction}}}}},
                u"https://example/xsds/lrf.xsd"_s);
    // Numbers lose their leading zeros, "08" to 8 and "04" to 4. The ú has a byte in ISO-8859-1,
    // FA, while the dash and the euro sign have none and become &#8211; and &#8364;. The literal
    // is broken after \xFA because the letters "de" would otherwise be read as more hexadecimal
    // digits.
    QCOMPARE(file, "<?xml version=\"1.0\" encoding=\"ISO-8859-1\" standalone=\"yes\"?>\r\n"
                   "<lrf xmlns:xsi=\"http://www.w3.org/2001/XMLSchema-instance\""
                   " xsi:schemaLocation=\"https://example/xsds/lrf.xsd\">\r\n"
                   "  <anexo>\r\n"
                   "    <numero>2</numero>\r\n"
                   "    <descricao>Anexo &quot;II&quot;</descricao>\r\n"
                   "    <tipo>1</tipo>\r\n"
                   "    <grupo>\r\n"
                   "      <numero>1</numero>\r\n"
                   "      <descricao>Grupo</descricao>\r\n"
                   "      <linha>\r\n"
                   "        <numero>8</numero>\r\n"
                   "        <descricao>Sa\xFA"
                   "de &amp; &lt;SUS&gt; &#8211; &#8364;</descricao>\r\n"
                   "        <coluna>1234.5</coluna>\r\n"
                   "      </linha>\r\n"
                   "      <linha>\r\n"
                   "        <tipofuncao>1</tipofuncao>\r\n"
                   "        <funcao>4</funcao>\r\n"
                   "        <subfuncao>122</subfuncao>\r\n"
                   "        <descricao></descricao>\r\n"
                   "      </linha>\r\n"
                   "    </grupo>\r\n"
                   "  </anexo>\r\n"
                   "</lrf>\r\n");
}

void LrfFileTest::refusesALayoutWithoutAColumn()
{
    Table groups({{u"numero"_s}, {u"descricao"_s}}); // whose lines are missing
    groups.append({{u"numero", u"1"_s}});
    Table annexes({{u"numero"_s}, {u"tipo"_s}, {u"descricao"_s}, {u"grupo"_s, FieldType::Nested}});
    // The outer table has all its columns, so the missing field can only be found by going into
    // the nested one.
    annexes.append({{u"numero", u"5"_s}, {u"grupo", QVariant::fromValue(groups)}});
    try {
        lrfLayout(annexes, u"ID_ANX5"_s);
        // Reached only if nothing was thrown; without it a layout taken in silence would pass the
        // test.
        QFAIL("it was taken");
    } catch (const Error &error) {
        QCOMPARE(error.message(), u"O leiaute ID_ANX5 não pode ser lido: falta o campo \"linha\"."_s);
    }
}

void LrfFileTest::writesValues_data()
{
    QTest::addColumn<QVariant>("value");
    QTest::addColumn<QString>("text");
    QTest::newRow("whole") << QVariant(1500.0) << u"1500"_s;
    QTest::newRow("cents") << QVariant(-1234.5) << u"-1234.5"_s;
    QTest::newRow("billions") << QVariant(98765432109.87) << u"98765432109.87"_s;
    // Zero has two decimals although 1500 has none, and so do a null, a negative zero and a
    // remainder as small as -1e-13, which must not keep its sign.
    QTest::newRow("zero") << QVariant(0.0) << u"0.00"_s;
    QTest::newRow("negative zero") << QVariant(-0.0) << u"0.00"_s;
    QTest::newRow("null") << QVariant() << u"0.00"_s;
    QTest::newRow("next to nothing") << QVariant(-1e-13) << u"0.00"_s;
    // Subtracting two doubles can leave a residue far behind the cents, which must not show in the
    // text.
    QTest::newRow("balance") << QVariant(14527893.45 - 14501234.12) << u"26659.33"_s;
    // A share is not cut to cents: it keeps 15 significant digits.
    QTest::newRow("share") << QVariant(100. / 3) << u"33.3333333333333"_s;
    QTest::newRow("typed") << QVariant(u"12,5"_s) << u"12.5"_s;
}

void LrfFileTest::writesValues()
{
    QFETCH(QVariant, value);
    QTEST(lrfText(value), "text");
}

void LrfFileTest::mapsLines()
{
    const LineMap map(u"1-3>20-22; 7>95.40; 36>DEDUÇÕES (XI)=(IX-X)");
    QCOMPARE(map.key(u"3"_s), u"22"_s);
    // Lines are looked up as texts, so "03" is not "3" and gives an empty key.
    QCOMPARE(map.key(u"03"_s), QString());
    QCOMPARE(map.key(u"7"_s), u"95.40"_s);
    QCOMPARE(map.key(u"36"_s), u"DEDUÇÕES (XI)=(IX-X)"_s);
    QVERIFY_THROWS_EXCEPTION(DatasetError, LineMap(u"1-3>20-23"));
    QVERIFY_THROWS_EXCEPTION(DatasetError, LineMap(u"1-3>20-22; 2>5"));
}

void LrfFileTest::leavesTheEarlierFileWhenAnAnnexFails()
{
    const QTemporaryDir folder;
    const QString path = folder.filePath(u"LRF_TRANSPARENCIA_BIM.XML"_s);
    writeFile(path, "earlier");
    ExportSource nothing([](const QString & /*name*/) { return std::nullopt; });
    LrfRun run{.source = nothing, .TipoPER = u"BIM"_s, .TipoREF = u"6"_s};
    // Annex XI is asked for and its results are not found, so the call throws, and the earlier
    // file must still be whole.
    QVERIFY_THROWS_EXCEPTION(Error, CriandoXML(run, {.FazAnexoXI = true}, folder.path(), {}));
    QCOMPARE(readFile(path), "earlier");

    // The same run without annexes succeeds and replaces the file, so the failure above came from
    // the annex and not from the folder.
    QCOMPARE(CriandoXML(run, {}, folder.path(), {}), path);
    QVERIFY(readFile(path).endsWith("</lrf>\r\n"));
}

QTEST_GUILESS_MAIN(LrfFileTest)
#include "lrf_file_test.moc"
