/*
 * Compares the text helpers, amount formatting, fixed-width records, publication headers and state
 * checks with exact expected strings. The two slots ending in _data build tables of rows, and Qt
 * runs the test of the same name once for each row. The other tests build their input and
 * expectation in place. Padding, sign and case are part of the outcome, so the literals are
 * written out character by character.
 */
#include "frame/routines/UTCE_verifica.h"
#include "frame/routines/fixed_record.h"
#include "frame/routines/funcoes_tce.h"
#include "frame/routines/publication_header.h"
#include "frame/routines/sql_filters.h"
#include "frame/routines/text_routines.h"
#include "frame/routines/version.h"

#include <QRegularExpression>
#include <QTest>

using namespace Qt::StringLiterals;

class TextTest : public QObject
{
    Q_OBJECT

private slots:
    void textsComeOutAsOthersReadThem_data();
    void textsComeOutAsOthersReadThem();
    void amountsKeepTheirOwnDecimals_data();
    void amountsKeepTheirOwnDecimals();
    void publicationHeader();
    void aRecordIsOneLineWithWholeCents();
    void onlyOneStateMindsTheCase();
};

void TextTest::textsComeOutAsOthersReadThem_data()
{
    QTest::addColumn<QString>("result");
    QTest::addColumn<QString>("expected");
    // The helper has already run when its row is stored, so the test body merely compares two
    // strings. A new case needs just one more line here.
    const auto add = [](const char *name, const QString &result, const QString &expected) {
        QTest::newRow(name) << result << expected;
    };
    // Codes are split at the semicolon, trimmed and put in capitals before they become prefix
    // patterns, so "2.3a" is looked for as '2.3A%'.
    add("any code", MontaFiltroOR(u"F"_s, u"1.1; 2.3a"_s), u"(F like '1.1%') OR (F like '2.3A%')"_s);
    add("any code, none given", MontaFiltroOR(u"F"_s, u""_s), u"(F like '%')"_s);
    // The first word must begin the name, while the second may stand anywhere in it and so gets a
    // leading %. The quote in d'oeste is doubled to stay inside the SQL literal.
    add("words of a name", MontaFiltroAND(u"NOME"_s, u"agua; d'oeste"_s),
        u" (Upper(NOME) like 'AGUA%') AND (Upper(NOME) like '%D''OESTE%')"_s);
    add("one of the codes", MontaFiltroLike(u"7%;8%"_s, u"F"_s), u" and (F like '7%' OR F like'8%')"_s);
    // A field that ends in " not" turns the joining OR into AND, because a code lies outside the
    // whole list only if it fails every pattern.
    add("none of the codes", MontaFiltroLike(u"7%;8%"_s, u"RECDIS.CODRE not"_s),
        u" and (RECDIS.CODRE not like '7%' AND RECDIS.CODRE not like'8%')"_s);
    add("another table name", AjustaFiltroRecDis(u"(RECDIS.CODRE like '17%')"_s),
        u" AND (R.CODRE LIKE '17%') "_s);
    // The sign º becomes o, & becomes E and ‡ becomes c, while the comma and the quotes each leave
    // a blank. That is why double blanks appear, and the long dash is kept.
    add("accents", RetiraAcentos(u"Nº 1, ação & \"Água\" – Ïü‡"_s), u"No 1  acao E  Agua  – Iuc"_s);
    add("punctuation", RetiraPontuacao(u"4.1-1/2"_s), u"4112"_s);
    add("number for SQL", ValorSQL(u"1.234,56"_s), u"1.234.56"_s);
    // Several rows join two results to test two cases at once. Here the empty text and "0" each
    // give "0.00", which together read "0.000.00".
    add("no number for SQL", ValorSQL(u""_s) + ValorSQL(u"0"_s), u"0.000.00"_s);
    add("blanks before", EspacosEsquerda(u"ab"_s, 4) + EspacosEsquerda(u"abc"_s, 2), u"  ababc"_s);
    // The third argument counts how many fillers are missing, not characters: "ab" to 4 lacks two,
    // and two times "-+" makes six characters. A text already longer than the width stays whole.
    add("long filler", CompletaDireita(u"ab"_s, u"-+"_s, 4) + CompletaDireita(u"ab"_s, u"-"_s, 1),
        u"ab-+-+ab"_s);
    add("blanks at the end", RetiraEspacosFinais(u" a  "_s) + RetiraEspacosFinais(u"   "_s), u" a "_s);
    add("repeated", ReplicaCaractere(3, u'x') + ReplicaCaractere(-1, u'x'), u"xxx"_s);
    add("last characters", DireitaN(u"abc"_s, 2) + DireitaN(u"abc"_s, 9), u"bcabc"_s);
    // A number wider than its field keeps its last digits, so 123 in two places is "23". Zeros go
    // before the minus sign, so -5 in three places is "0-5".
    add("integers", InteiroComZeros(7, 3) + InteiroComZeros(123, 2) + InteiroComZeros(-5, 3), u"007230-5"_s);
    add("time", HoraHHMM({9, 5}), u"0905"_s);
    // CompletaEspacos cuts "abcd" to three characters, whereas ZerosEsquerda in the next row
    // leaves "1234" whole. The bar makes the trailing blanks visible.
    add("cut", CompletaEspacos(3, u"abcd"_s) + CompletaEspacos(3, u"a"_s) + u'|', u"abca  |"_s);
    add("zeros", ZerosEsquerda(u"12"_s, 3) + ZerosEsquerda(u"1234"_s, 3), u"0121234"_s);
    // The hyphen vanishes without a blank, but the carriage return, quote, backslash and slash
    // each become one. The backslash with a blank on either side therefore leaves three blanks in
    // a row.
    add("clean text", LimpaTexto(u" Guarda-Chuva\rd'Água \\ Ñandú/ÿ "_s), u"GUARDACHUVA D AGUA   NANDU Y"_s);
}

void TextTest::textsComeOutAsOthersReadThem()
{
    QFETCH(QString, result);
    QFETCH(QString, expected);
    QCOMPARE(result, expected);
}

// The field is a sign and at least 15 digits, without a decimal point and without a fixed number
// of decimals: 1234.5 ends in 12345, but 1234.56 ends in 123456.
void TextTest::amountsKeepTheirOwnDecimals_data()
{
    QTest::addColumn<double>("amount");
    QTest::addColumn<QString>("field");
    QTest::newRow("zero") << 0.0 << u"+000000000000000"_s;
    QTest::newRow("whole") << 1234.0 << u"+000000000001234"_s;
    QTest::newRow("one decimal") << 1234.5 << u"+000000000012345"_s;
    QTest::newRow("cents") << 1234.56 << u"+000000000123456"_s;
    QTest::newRow("negative") << -0.5 << u"-000000000000005"_s;
    // In binary the sum is 0.30000000000000004, and the field must still end in a single 3.
    QTest::newRow("noise of a sum") << 0.1 + 0.2 << u"+000000000000003"_s;
    QTest::newRow("largest") << 9999999999999.99 << u"+999999999999999"_s;
    // Sixteen digits do not fit into fifteen places, so the field grows by one character instead
    // of losing a digit.
    QTest::newRow("never an exponent") << 1e15 << u"+1000000000000000"_s;
}

void TextTest::amountsKeepTheirOwnDecimals()
{
    QFETCH(double, amount);
    QFETCH(QString, field);
    QCOMPARE(FormataValorTCE(amount), field);
}

void TextTest::aRecordIsOneLineWithWholeCents()
{
    // Cutting the cents off would give 61007, so the expected 61008 shows that the amount is
    // rounded. Carriage return and line feed each turn into a blank, which fills the twelve places
    // exactly and leaves the tab outside.
    const double difference = 1000000.34 - 999390.26; // 610.079999999958
    QCOMPARE(FixedRecord().text(12, u"SAÚDE\r\nRURAL\t"_s).amount(difference).line(),
             u"SAÚDE  RURAL+000000000061008"_s);
}

void TextTest::publicationHeader()
{
    PublicationHeader header{.entityName = u"CÂMARA"_s + QString(90, u'x'),
                             .entityType = 2,
                             .city = u"Vila Nova"_s,
                             .exercise = u"2024"_s,
                             .administrator = u"GESTOR"_s,
                             .now = {{2024, 9, 7}, {14, 3}},
                             .periodEnd = {2024, 8, 31}};
    // The name has 96 characters and is cut to 80, while administrator and city are filled up to
    // 40. Dates are day, month, year: 7 September 2024 reads 07092024, and the time 14:03 reads
    // 1403.
    const QString expected = u"00   CÂMARA"_s + QString(74, u'x') +
                             u"00000202401125750709202407092024140307092024"
                             u"00001WINGESTOR"_s +
                             QString(34, u' ') + u"5Vila Nova"_s + QString(31, u' ') +
                             u"2NN310820243108202401"_s;
    QCOMPARE(publicationHeaderRREO(header), expected);
    // Checks the hand-counted fillers above, on which the offsets 98 and 177 used below depend.
    QCOMPARE(expected.size(), 239);
    QCOMPARE(publicationHeaderRGF(header), QString(expected).replace(98, 3, u"574"_s));

    header.entityType = 8;
    QCOMPARE(publicationHeaderRREO(header)[177], u'6');
    // A type outside the known ones contributes no digit at position 177, so the header is one
    // character shorter than 239.
    for (const int unknown : {0, 11}) {
        header.entityType = unknown;
        QCOMPARE(publicationHeaderRREO(header).size(), 238);
    }
}

void TextTest::onlyOneStateMindsTheCase()
{
    QVERIFY(VerificaTCE_MT(u"mt"_s) && VerificaTCE_RR(u"RR"_s) && VerificaTCE_PB(u"PB"_s));
    QVERIFY(!VerificaTCE_MT(u"MT "_s) && !VerificaTCE_MT(u"MS"_s));
    // MA refuses its own code in small letters where MT takes it. RR and PB are tried in capitals
    // only.
    QVERIFY(VerificaTCE_MA(u"MA"_s) && !VerificaTCE_MA(u"ma"_s));
    QVERIFY(QRegularExpression(u"^\\d+\\.\\d+\\.\\d+\\.\\d+$"_s).match(VersaoExe()).hasMatch());
}

QTEST_MAIN(TextTest)
#include "text_test.moc"
