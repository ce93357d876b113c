#include "support/sample_town.h"

#include <QFile>
#include <QTest>

using namespace Qt::StringLiterals;

class SampleTownTest : public QObject
{
    Q_OBJECT

private slots:
    void isACopyOfItsOwn();
    void lacksNoName();
    void keepsBalancedBooks();
    void tellsEveryDifference();
};

void SampleTownTest::isACopyOfItsOwn()
{
    SampleTown town;
    QFile ini(town.folder() + "VELT.INI"_L1);
    QVERIFY(ini.open(QIODevice::ReadOnly));
    QVERIFY(ini.readAll().contains("Caminho_Base_Dados=" + town.folder().toLatin1() + "VELT_8/DADOS/\r\n"));

    town.workingYear().execute(u"DELETE FROM RECALP"_s);
    SampleTown other;
    QVERIFY(other.workingYear().value(u"SELECT COUNT(*) FROM RECALP"_s).toInt() > 0);
    QCOMPARE(other.previousYear().value(u"SELECT MEXER FROM CADCLI"_s).toString(), u"2015"_s);
    QCOMPARE(other.catalogue().value(u"SELECT NROVERSAO FROM VERSAO"_s).toInt(), 2623);
}

// Reports join the code lists, so that an entry without its name would silently be left out.
void SampleTownTest::lacksNoName()
{
    SampleTown town;
    for (Connection *year : {&town.workingYear(), &town.previousYear()}) {
        for (const auto &[table, column, list] :
             {std::tuple("RECDIS", "CODRE", "RECTAB"), std::tuple("DESDIS", "FUNCAO", "TABFUNCAO"),
              std::tuple("DESDIS", "SUBFUNCAO", "TABSUBFUNCAO"), std::tuple("DESPES", "CATEC", "TABCATEC"),
              std::tuple("DESDIS", "CATEC", "TABCATEC"), std::tuple("DESDIS", "PROJATIV", "TABPROJATIV"),
              std::tuple("DESDIS", "VINGRUPO", "VINGRUPO"), std::tuple("RECDIS", "VINGRUPO", "VINGRUPO"),
              std::tuple("DESDIS", "FONCODIGO", "FONCODIGO"), std::tuple("DESPES", "CODIF", "DESFOR"),
              std::tuple("DESORC", "CODLO", "TABUNIDADE"), std::tuple("CONDIA_TCE", "BALCO", "CONPLA_TCE")}) {
            const QString missing =
                u"SELECT LIST(DISTINCT %2) FROM %1 WHERE %2 IS NOT NULL AND %2 NOT IN (SELECT %2 FROM %3)"_s
                    .arg(QLatin1StringView(table), QLatin1StringView(column), QLatin1StringView(list));
            QCOMPARE(year->value(missing).toString(), QString());
        }
        const Table levels =
            year->query(u"SELECT DISTINCT R.CODRE FROM RECEITA_NIVEL('2015-01-01', '2016-12-31') N"
                        " INNER JOIN RECDIS R ON R.FICHA = N.FICHA"
                        " WHERE COALESCE(N.NOME1, '') = '' OR COALESCE(N.NOME4, '') = ''"_s);
        QCOMPARE(levels.count(), 0);
    }
}

void SampleTownTest::keepsBalancedBooks()
{
    SampleTown town;
    Connection &year = town.workingYear();
    QCOMPARE(year.value(u"SELECT SUM(TOTOR) FROM RECORC"_s), year.value(u"SELECT SUM(DOTAC) FROM DESORC"_s));
    const Table journal =
        year.query(u"SELECT DATAE, UG FROM CONDIA_TCE GROUP BY DATAE, UG HAVING SUM(DEBIT) <>"
                   " SUM(CREDI)"_s);
    QCOMPARE(journal.count(), 0);
    const Table overdrawn = year.query(u"SELECT PKEMP FROM MOV_EMPENHO GROUP BY PKEMP HAVING"
                                       " SUM(PAGO) > SUM(LIQUIDADO) OR SUM(LIQUIDADO) > SUM(EMPENHADO)"_s);
    QCOMPARE(overdrawn.count(), 0);
    const Table debtors =
        year.query(u"SELECT CONTA FROM (SELECT CONTA, SUM(CREDI - DEBIT) OVER (PARTITION BY CONTA"
                   " ORDER BY DTLAN) BALANCE FROM ORDCAI) WHERE BALANCE < 0"_s);
    QCOMPARE(debtors.count(), 0);
}

void SampleTownTest::tellsEveryDifference()
{
    std::vector<Field> fields = {{u"ORDEM"_s, FieldType::Integer}};
    for (const char *column :
         {"PREV_INICIAL", "PREV_ATUAL", "PERIODO", "PERC1", "ACUMULADA", "PERC2", "AREALIZAR"})
        fields.push_back({QString::fromLatin1(column), FieldType::Float});
    Table report(fields);
    report.append({{u"ORDEM", 180}, {u"PERIODO", 5}});
    report.append({{u"ORDEM", 999}});

    const QStringList differences = differencesFromBooks(report, u"annex01_revenue_bimester1"_s).split(u'\n');
    QVERIFY(differences.contains(u"line 1 is missing"_s));
    QVERIFY(differences.contains(u"line 999 is not in the books"_s));
    QCOMPARE(differences.filter(u"line 180"_s),
             QStringList{u"line 180, PERIODO: \"5.00\", in the books \"\""_s});
}

QTEST_GUILESS_MAIN(SampleTownTest)
#include "sample_town_test.moc"
