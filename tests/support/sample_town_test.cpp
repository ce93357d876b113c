/*
 * Checks that the sample town's databases are sound enough for report tests to rest on, and that
 * differencesFromBooks reports what it should. Most checks run SQL that looks for offending rows
 * or codes and expect none. Others compare two sums or lists that must agree although they come
 * from different tables. The slots that read the databases build a town of their own, so they can
 * run in any order and change their data freely.
 */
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
    void agreesWithItself();
    void closesTheYear();
    void relatesWhatTheYearlyAccountsNeed();
    void tellsEveryDifference();
};

void SampleTownTest::isACopyOfItsOwn()
{
    SampleTown town;
    QFile ini(town.folder() + "VELT.INI"_L1);
    QVERIFY(ini.open(QIODevice::ReadOnly));
    QVERIFY(ini.readAll().contains("Caminho_Base_Dados=" + town.folder().toLatin1() + "VELT_8/DADOS/\r\n"));

    // The first town is still alive when the second is made, so rows deleted here would be missed
    // below if the two shared a file.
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
        // Each triple names a table, a column and the list that must know the column's codes. The
        // column has the same name in both, so %2 serves twice.
        for (const auto &[table, column, list] :
             {std::tuple("RECDIS", "CODRE", "RECTAB"), std::tuple("DESDIS", "FUNCAO", "TABFUNCAO"),
              std::tuple("DESDIS", "SUBFUNCAO", "TABSUBFUNCAO"), std::tuple("DESPES", "CATEC", "TABCATEC"),
              std::tuple("DESDIS", "CATEC", "TABCATEC"), std::tuple("DESDIS", "PROJATIV", "TABPROJATIV"),
              std::tuple("DESDIS", "VINGRUPO", "VINGRUPO"), std::tuple("RECDIS", "VINGRUPO", "VINGRUPO"),
              std::tuple("DESDIS", "FONCODIGO", "FONCODIGO"), std::tuple("DESPES", "CODIF", "DESFOR"),
              std::tuple("DESORC", "CODLO", "TABUNIDADE"), std::tuple("CONDIA_TCE", "BALCO", "CONPLA_TCE")}) {
            // LIST over no rows is NULL, which toString() turns into an empty text. When the check
            // fails, the text names the missing codes.
            const QString missing =
                u"SELECT LIST(DISTINCT %2) FROM %1 WHERE %2 IS NOT NULL AND %2 NOT IN (SELECT %2 FROM %3)"_s
                    .arg(QLatin1StringView(table), QLatin1StringView(column), QLatin1StringView(list));
            QCOMPARE(year->value(missing).toString(), QString());
        }
        // The dates span both years, so one query fits either database. COALESCE makes a NULL name
        // count as an empty one.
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
    // Grouping makes debits equal credits for each date and UG. In a total for the year, 10 too
    // much on one day would hide 10 too little on another.
    const Table journal =
        year.query(u"SELECT DATAE, UG FROM CONDIA_TCE GROUP BY DATAE, UG HAVING SUM(DEBIT) <>"
                   " SUM(CREDI)"_s);
    QCOMPARE(journal.count(), 0);
    // For each PKEMP, payments may not exceed what is liquidated, nor that what is committed: 100
    // committed, 80 liquidated and 90 paid is found by the first condition.
    const Table overdrawn = year.query(u"SELECT PKEMP FROM MOV_EMPENHO GROUP BY PKEMP HAVING"
                                       " SUM(PAGO) > SUM(LIQUIDADO) OR SUM(LIQUIDADO) > SUM(EMPENHADO)"_s);
    QCOMPARE(overdrawn.count(), 0);
    // The running sum takes in all rows with the same DTLAN at once. From a balance of 0, 50 out
    // and 80 in on one date give 30 on both rows, whatever their order.
    const Table debtors =
        year.query(u"SELECT CONTA FROM (SELECT CONTA, SUM(CREDI - DEBIT) OVER (PARTITION BY CONTA"
                   " ORDER BY DTLAN) BALANCE FROM ORDCAI) WHERE BALANCE < 0"_s);
    QCOMPARE(debtors.count(), 0);
}

// Reports take the same things from the cash book, from commitments and from the journal.
void SampleTownTest::agreesWithItself()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Ends in AND, so that each use adds its own choice of accounts.
    const QString journal = u"SELECT COALESCE(SUM(DEBIT - CREDI), 0) FROM CONDIA_TCE WHERE IE < 33 AND "_s;
    // The signs are opposite: money received is a debit in the journal and a credit in ORDCAI.
    // With 100 received and 30 paid, both sides give 70.
    QCOMPARE(year.value(journal + u"BALCO IN (SELECT BALCO_TCE FROM DESCON_DETALHE)"_s),
             year.value(u"SELECT SUM(CREDI - DEBIT) FROM ORDCAI"_s));
    // A debt is a credit balance, so debit less credit is negative: 40 owed gives -40, hence the
    // minus on the other side.
    QCOMPARE(year.value(journal + u"BALCO = '213110400'"_s),
             year.value(u"SELECT -SUM(PROCESSADO) FROM CALCULA_APAGAR('2016-12-31')"_s));

    // The inner ORDER BY gives both lists the same order, so they can be compared as text. An
    // account that occurs twice is listed twice.
    const auto accounts = [&year](const QString &lines) {
        return year
            .value(
                u"SELECT LIST(BALCO) FROM (SELECT BALCO FROM STN_SQL WHERE %1 ORDER BY BALCO)"_s.arg(lines))
            .toString();
    };
    QCOMPARE(accounts(u"ANEXO = 'RGF02' AND ITEM BETWEEN 91 AND 100"_s),
             accounts(u"ANEXO = 'RGF02' AND ITEM IN (4, 5)"_s));
    QCOMPARE(accounts(u"ANEXO = 'RREO05' AND ITEM = 1"_s), accounts(u"ANEXO = 'RGF02' AND ITEM <= 7"_s));
}

// Month 13 has the adjustments of 31 December, month 14 the closed accounts as well.
void SampleTownTest::closesTheYear()
{
    SampleTown town;
    Connection &year = town.workingYear();
    const auto balance = [&year](int month, const QString &accounts) {
        return year
            .value(u"SELECT SUM(SALDO_FINAL) FROM CONPLA_TCE_MES WHERE MES = %1 AND %2"_s.arg(month).arg(
                accounts))
            .toDouble();
    };
    // The brackets matter, as this is put behind an AND. Without them the accounts starting with 4
    // would be taken from all months.
    const QString result = u"(BALCO STARTING WITH '3' OR BALCO STARTING WITH '4')"_s;
    // The adjustments raise the result by 38500, so 100000 in month 12 would become 138500 in
    // month 13.
    QCOMPARE(balance(13, result), balance(12, result) + 38500);
    // Closing carries the whole result of month 13 over to this one account.
    QCOMPARE(balance(14, u"BALCO = '237110100'"_s), balance(13, result));
    // Counts the accounts instead of adding them up, since balances of 50 and -50 would cancel
    // out.
    QCOMPARE(
        year.value(u"SELECT COUNT(*) FROM CONPLA_TCE_MES WHERE MES = 14 AND SALDO_FINAL <> 0 AND "_s + result)
            .toInt(),
        0);
    QCOMPARE(year.value(u"SELECT COUNT(DISTINCT UG) FROM CONDIA_TCE WHERE IE = 34"_s).toInt(), 3);
}

void SampleTownTest::relatesWhatTheYearlyAccountsNeed()
{
    SampleTown town;
    Connection &year = town.workingYear();
    // Each query lists the codes in use that lack their relation, so an empty text is the good
    // outcome. In the last one, AND binds before OR: only accounts starting with 3 or 4 may rely
    // on a related parent, made of their first five digits and four zeros. 311110100 thus passes
    // if 311110000 has a CONTA_SICONFI.
    for (const auto &unrelated :
         {u"SELECT LIST(CODRE) FROM RECTAB WHERE CODRE IN (SELECT CODRE FROM RECDIS WHERE EXTRA = 'N')"
          " AND CODRE NOT STARTING WITH '9' AND (CONTA_SICONFI IS NULL OR TIPO <> 'A')"_s,
          u"SELECT LIST(CATEC) FROM TABCATEC WHERE CONTA_SICONFI IS NULL AND CATEC IN"
          " (SELECT CATEC FROM DESPES UNION SELECT CATEC_ANT FROM DESPES)"_s,
          u"SELECT LIST(BALCO) FROM CONPLA_TCE P WHERE CONTA_SICONFI IS NULL AND TIPO = 'A'"
          " AND (BALCO SIMILAR TO '(1|2|811|812)%' OR BALCO SIMILAR TO '(3|4)%' AND NOT EXISTS"
          " (SELECT 1 FROM CONPLA_TCE S WHERE S.CONTA_SICONFI IS NOT NULL"
          " AND S.BALCO = SUBSTRING(P.BALCO FROM 1 FOR 5) || '0000'))"_s})
        QCOMPARE(year.value(unrelated).toString(), QString());
    QVERIFY(year.value(u"SELECT COUNT(*) FROM TABFUNCAOSUBFUNCAO"_s).toInt() > 0);
}

void SampleTownTest::tellsEveryDifference()
{
    std::vector<Field> fields = {{u"ORDEM"_s, FieldType::Integer}};
    for (const char *column :
         {"PREV_INICIAL", "PREV_ATUAL", "PERIODO", "PERC1", "ACUMULADA", "PERC2", "AREALIZAR"})
        fields.push_back({QString::fromLatin1(column), FieldType::Float});
    Table report(fields);
    // One line that the books have, with a wrong amount, and one that they lack. Every other line
    // of the books is left out.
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
