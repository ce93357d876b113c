/*
 * Checks how a table is brought into the layout a caller asks for. withLayout gets a table and the
 * wanted fields and returns a new one. A value is converted when nothing of it is lost and
 * otherwise stays as it was, type included. Columns nobody asked for are kept, and missing ones
 * are added empty.
 */
#include "platform/data/layout.h"

#include <QTest>

using namespace Qt::StringLiterals;

class LayoutTest : public QObject
{
    Q_OBJECT

private slots:
    void convertsOnlyWhatLosesNothing_data();
    void convertsOnlyWhatLosesNothing();
    void keepsColumnsThatNobodyAskedFor();
};

void LayoutTest::convertsOnlyWhatLosesNothing_data()
{
    QTest::addColumn<int>("storedType");
    QTest::addColumn<QVariant>("stored");
    QTest::addColumn<int>("askedType");
    QTest::addColumn<QVariant>("expected");
    // Types travel through the test data as plain int and are cast back to FieldType in the test.
    const auto row = [](const char *name, FieldType stored, const QVariant &value, FieldType asked,
                        const QVariant &expected) {
        QTest::newRow(name) << int(stored) << value << int(asked) << expected;
    };
    row("whole number", FieldType::Float, 3.0, FieldType::Integer, 3);
    // Making 3 or 4 of it would lose the half, so the fraction stays a double.
    row("fraction", FieldType::Float, 3.5, FieldType::Integer, 3.5);
    row("amount in a text", FieldType::Text, u"12,50"_s, FieldType::Currency, 12.5);
    row("word for a number", FieldType::Text, u"doze"_s, FieldType::Currency, u"doze"_s);
    // The largest 32-bit integer is 2147483647, so the text stays a text.
    row("too large a number", FieldType::Text, u"3000000000"_s, FieldType::Integer, u"3000000000"_s);
    row("amount", FieldType::Currency, 0.07, FieldType::Decimal, 0.07);
    // Two decimals are asked for and this value needs three, so it is not rounded.
    row("more decimals", FieldType::Currency, 0.075, FieldType::Decimal, 0.075);
    // Eight characters do not fit into the five asked for, and the text is kept whole instead of
    // being cut.
    row("too long a text", FieldType::Text, u"RECEITAS"_s, FieldType::FixedText, u"RECEITAS"_s);
    row("text", FieldType::Text, u"RECEI"_s, FieldType::FixedText, u"RECEI"_s);
    row("bytes", FieldType::Bytes, QByteArray("\xFF"), FieldType::Text, QByteArray("\xFF"));
    row("null", FieldType::Text, {}, FieldType::Integer, {});
}

void LayoutTest::convertsOnlyWhatLosesNothing()
{
    QFETCH(int, storedType);
    QFETCH(QVariant, stored);
    QFETCH(int, askedType);
    QFETCH(QVariant, expected);
    // The column is declared in lower case and then filled and asked for in capitals: case must
    // not matter.
    Table table({{u"valor"_s, static_cast<FieldType>(storedType)}});
    table.append({{u"VALOR", stored}});
    // Each example asks for size 5 and 2 decimals, which is what the text and the decimal examples
    // are measured against.
    const Table result = withLayout(table, {{u"VALOR"_s, static_cast<FieldType>(askedType), 5, 2}});
    QCOMPARE(result.value(0, u"VALOR"), expected);
}

void LayoutTest::keepsColumnsThatNobodyAskedFor()
{
    Table table({{u"EXTRA"_s}, {u"NOME"_s}});
    table.append({{u"EXTRA", u"x"_s}, {u"NOME", u"a"_s}});
    const Table result = withLayout(table, {{u"NOME"_s}, {u"EXPORTAR"_s, FieldType::Text, 1}});
    // The fields asked for come first, so NOME moves ahead of EXTRA, which was before it in the
    // source.
    QCOMPARE(result.column(u"NOME"), 0);
    // A column that the source lacks has nothing to show, and that is null, not an empty text.
    QVERIFY(result.value(0, u"EXPORTAR").isNull());
    QCOMPARE(result.text(0, u"EXTRA"), u"x"_s);
}

QTEST_MAIN(LayoutTest)
#include "layout_test.moc"
