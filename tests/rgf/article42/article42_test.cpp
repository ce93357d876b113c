/*
 * Checks the report of article 42, which sets the amounts at the end of a period against those of
 * 30 April. Desk empties CONDIA_TCE at the start, so that a report adds up just what the test
 * enters; print() then sets both dates and clicks, and amounts() reads one block of the page.
 * Block 0 is the end of the period, block 1 is April and block 2 the change between them.
 */
#include "controls/TEvDateEdit.h"
#include "rgf/article42/form/TfrmRelArt42.h"
#include "support/annex_desk.h"

using namespace Qt::StringLiterals;

class Article42Test : public QObject
{
    Q_OBJECT

private slots:
    void measuresTheYearAgainstApril();
    void theEndOfThePeriodSaysWhatIsShown_data();
    void theEndOfThePeriodSaysWhatIsShown();
    void aChamberExpectsItsShare();
    void withoutAprilTheChangeIsTheAmount();
    void saysWhyNothingIsPrinted();
};

namespace {

struct Desk : AnnexDesk
{
    Desk()
        : AnnexDesk(u"SP"_s)
    {
        year.execute(u"DELETE FROM CONDIA_TCE"_s);
    }

    // Credit comes before debit, and the entity is 1, the municipality, unless the chamber's 2 is
    // given.
    void enter(const QString &account, const QString &day, double credit, double debit = 0, int entity = 1)
    {
        year.execute(u"INSERT INTO CONDIA_TCE (BALCO, UG, DATAE, CREDI, DEBIT)"
                     " VALUES (:BALCO, :UG, :DATAE, :CREDI, :DEBIT)"_s,
                     {{u"BALCO"_s, account},
                      {u"UG"_s, entity},
                      {u"DATAE"_s, QDate::fromString(day, u"yyyy-MM-dd"_s)},
                      {u"CREDI"_s, credit},
                      {u"DEBIT"_s, debit}});
    }

    void print(const QString &first, const QString &last)
    {
        TfrmRelArt42 form(dm);
        form.show();
        const auto date = [](const QString &text) { return QDate::fromString(text, u"yyyy-MM-dd"_s); };
        form.findChild<TEvDateEdit *>(u"DtIni"_s)->setDateValue(date(first));
        form.findChild<TEvDateEdit *>(u"DtFim"_s)->setDateValue(date(last));
        click(form, u"BtnImprimir"_s);
    }

    // Reads the second cell of each row in the newest preview, so a report must have been printed
    // before.
    QStringList amounts(std::size_t block) const
    {
        QStringList amounts;
        for (const Row &row : previews.back().sections.at(block).rows)
            amounts << row.cells.at(1).text;
        return amounts;
    }

    // Refers to the connection of the base's data module. The base is built before this member,
    // and the member before the constructor's body, which already uses it.
    Connection &year = dm.Conexao();
};

} // namespace

void Article42Test::measuresTheYearAgainstApril()
{
    Desk desk;
    // A row of the year before counts as well: with April's 300 it makes the 1.000,00 of block 1.
    desk.enter(u"892110000"_s, u"2015-12-31"_s, 700);
    desk.enter(u"892110000"_s, u"2016-04-30"_s, 300);
    desk.enter(u"892110000"_s, u"2016-12-31"_s, 500.25, 1.1);
    desk.enter(u"891210100"_s, u"2016-04-01"_s, 100);
    desk.enter(u"891220200"_s, u"2016-11-01"_s, 40);
    desk.enter(u"622130300"_s, u"2016-04-30"_s, 100);
    // A longer account that begins with 622130300 counts with it: 100 + 7 = 107.
    desk.enter(u"62213030001"_s, u"2016-12-01"_s, 7);
    desk.enter(u"622130100"_s, u"2016-11-30"_s, 20);
    desk.enter(u"621100000"_s, u"2016-11-01"_s, 90, 30);
    desk.enter(u"622110000"_s, u"2016-11-01"_s, 8);
    desk.enter(u"622110001"_s, u"2016-11-01"_s, 1000); // another account
    desk.enter(u"622120200"_s, u"2016-11-01"_s, 2);
    desk.enter(u"822110301"_s, u"2016-11-01"_s, 5);
    desk.enter(u"892110000"_s, u"2016-11-01"_s, 9999, 0, 2);                     // the chamber's
    desk.year.execute(u"UPDATE TABEMPRESA SET TIPO = NULL WHERE EMPRESA = 1"_s); // older books have none
    desk.print(u"2016-11-01"_s, u"2016-12-31"_s);

    // The first amount is 700 + 300 + 500.25 - 1.1 = 1499.15: it runs up to the last day, whatever
    // the first day of the period. Less 140, 107 and 20 that leaves 1232.15; plus 60, less 10 and
    // 5, it ends at 1277.15.
    QCOMPARE(desk.amounts(0), (QStringList{u"1.499,15"_s, u"140,00"_s, u"107,00"_s, u"20,00"_s, u"1.232,15"_s,
                                           u"60,00"_s, u"10,00"_s, u"5,00"_s, u"1.277,15"_s}));
    QCOMPARE(desk.amounts(1), (QStringList{u"1.000,00"_s, u"100,00"_s, u"100,00"_s, u"800,00"_s}));
    // 1499.15 - 140 = 1359.15, which is 69.89375 % more.
    QCOMPARE(desk.amounts(2),
             (QStringList{u"1.499,15"_s, u"140,00"_s, u"1.359,15"_s, u"69,89"_s, QString()}));
    const QString heading = textsOf(desk.previews.back().sections.front().heading);
    QVERIFY(heading.startsWith("PREFEITURA MUNICIPAL DE VILA EXEMPLO|"_L1));
    QVERIFY(heading.endsWith("|Poder: EXECUTIVO"_L1));
}

void Article42Test::theEndOfThePeriodSaysWhatIsShown_data()
{
    QTest::addColumn<int>("blocks");
    // The name of each row is the end date that the test prints with. The dates lie on both sides
    // of the limits: April's block appears from 1 May, the change from 1 December.
    QTest::newRow("2016-04-30") << 1;
    QTest::newRow("2016-05-01") << 2;
    QTest::newRow("2016-11-30") << 2;
    QTest::newRow("2016-12-01") << 3;
}

void Article42Test::theEndOfThePeriodSaysWhatIsShown()
{
    QFETCH(const int, blocks);
    Desk desk;
    desk.print(u"2016-01-01"_s, QString::fromLatin1(QTest::currentDataTag()));
    QCOMPARE(desk.previews.at(0).sections.size(), static_cast<std::size_t>(blocks));
}

void Article42Test::aChamberExpectsItsShare()
{
    Desk desk;
    desk.enter(u"822110201"_s, u"2016-01-05"_s, 10, 70, 2);
    desk.enter(u"621100000"_s, u"2016-01-05"_s, 900, 0, 2);
    desk.dm.ENTIDADE_SELECIONADA = u"2"_s;
    desk.print(u"2016-01-05"_s, u"2016-01-05"_s);
    // For a chamber the sixth row is the debit less the credit of 822110201: 70 - 10 = 60. The 900
    // on 621100000, from which the municipality's row comes, must not show.
    QCOMPARE(desk.amounts(0).at(5), u"60,00"_s);
    const QString heading = textsOf(desk.previews.back().sections.front().heading);
    QVERIFY(heading.startsWith(u"CÂMARA MUNICIPAL DE VILA EXEMPLO|"_s));
    QVERIFY(heading.endsWith("|Poder: LEGISLATIVO"_L1));
}

void Article42Test::withoutAprilTheChangeIsTheAmount()
{
    Desk desk;
    // April's rest is 0.3 - 0.1 - 0.2, which in binary is a tiny number and not quite zero. It has
    // to count as zero, or the division by it would give a huge percentage.
    desk.enter(u"892110000"_s, u"2016-02-01"_s, 0.3);
    desk.enter(u"891210100"_s, u"2016-02-01"_s, 0.1);
    desk.enter(u"622130300"_s, u"2016-02-01"_s, 0.2);
    desk.enter(u"892110000"_s, u"2016-12-01"_s, 5);
    desk.print(u"2016-01-01"_s, u"2016-12-31"_s);
    // With nothing in April, the amount itself is shown as the change: 5.3 - 0.1 = 5.2, which is
    // 520,00 %.
    QCOMPARE(desk.amounts(2).at(3), u"520,00"_s);
}

void Article42Test::saysWhyNothingIsPrinted()
{
    Desk desk;
    TfrmRelArt42 form(desk.dm);
    form.show();
    // No date has been entered yet, so the form asks for the period and stops.
    desk.click(form, u"BtnImprimir"_s);
    QCOMPARE(desk.boxes.texts(), QStringList{u"Especifique o Bimestre!"_s});
    for (const char *CGC : {"99.999.999/0001-99", ""}) {
        desk.year.execute(u"UPDATE CADCLI SET CGC = :CGC"_s, {{u"CGC"_s, QString::fromLatin1(CGC)}});
        desk.year.execute(u"UPDATE TABEMPRESA SET CGC = '' WHERE EMPRESA = 3"_s);
        desk.print(u"2016-01-01"_s, u"2016-12-31"_s);
        // Just the first two words of the message are compared. The dates are valid this time, so
        // what stops the report is that no entity is found.
        QCOMPARE(desk.boxes.texts().back().section(u' ', 0, 1), u"Nenhuma Entidade"_s);
    }
    // Checked once at the end, for the attempt without dates and those without an entity together.
    QVERIFY(desk.previews.empty());
}

int main(int argc, char **argv)
{
    Article42Test test;
    return runAsPublisher(test, argc, argv);
}

#include "article42_test.moc"
