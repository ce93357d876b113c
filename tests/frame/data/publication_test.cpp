/*
 * Checks who may publish a report, how its PDF gets into TAB_TRANSP_WEB, and how new rows are
 * completed or reported. Each test works in a fresh SampleTown. The user is handed over as a
 * program argument, so startedBy() builds a QCoreApplication with the arguments the case needs
 * before the code under test runs. Publishing goes either through Tdm, which asks first, or
 * straight through GravaTranspWeb, and the outcome is read back from the table by SQL.
 */
#include "frame/cipher/ECripto.h"
#include "frame/data/BaseDados.h"
#include "frame/data/new_rows.h"
#include "frame/data/portal_publication.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QCoreApplication>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class PublicationTest : public QObject
{
    Q_OBJECT

private slots:
    // QtTest calls this before each test function and each data row, so no row sees what another
    // one changed or dropped.
    void init() { m_town = std::make_unique<SampleTown>(); }
    void cleanup();
    void onlyAGrantedUserMayPublish_data();
    void onlyAGrantedUserMayPublish();
    void asksAndReplacesWhatWasPublished();
    void twoWorkstationsPublishTheFirstTime();
    void aFailureIsShown();
    void developersSeeMissingValues();

private:
    void execute(const QString &sql, const Parameters &parameters = {})
    {
        m_town->workingYear().execute(sql, parameters);
    }
    void startedBy(const QByteArray &user, const QByteArray &option = {});
    void grant(const QString &user, const QString &rights);
    QString pdf(const QByteArray &content);

    std::unique_ptr<SampleTown> m_town;
    QList<QByteArray> m_arguments;
    std::vector<char *> m_pointers;
    int m_count = 0;
    std::unique_ptr<QCoreApplication> m_program;
};

// Qt allows one application object at a time, so the program of this test must be gone before the
// next one starts its own.
void PublicationTest::cleanup()
{
    m_program.reset();
    m_town.reset();
}

// QCoreApplication keeps a reference to the count and uses the argument pointers as long as it
// lives, so all three are members. Reset m_program before calling this a second time in a test:
// otherwise the buffers change under the old application, and the new one is constructed while the
// old one still exists.
void PublicationTest::startedBy(const QByteArray &user, const QByteArray &option)
{
    m_arguments = {"velt", "launcher", user, option};
    m_pointers.clear();
    // The loop must go by reference, since a pointer into a copy would dangle after each turn.
    for (QByteArray &argument : m_arguments)
        m_pointers.push_back(argument.data());
    m_count = static_cast<int>(m_pointers.size());
    m_program = std::make_unique<QCoreApplication>(m_count, m_pointers.data());
}

// Both columns hold enciphered text, so a plain user name stored here would not be found.
void PublicationTest::grant(const QString &user, const QString &rights)
{
    const TEvCriptografa cipher;
    execute(u"INSERT INTO SENHA VALUES (:CODIGO, :PERMISSAO)"_s,
            {{u"CODIGO"_s, cipher.TextToCriptoHex(user)}, {u"PERMISSAO"_s, cipher.TextToCriptoHex(rights)}});
}

// Each call writes the same file, so a report must be stored before the next one is prepared. The
// content is complete when the caller gets the path, because the file is closed on leaving.
QString PublicationTest::pdf(const QByteArray &content)
{
    QFile file(m_town->folder() + u"relatorio.pdf"_s);
    if (file.open(QIODevice::WriteOnly))
        file.write(content);
    return file.fileName();
}

void PublicationTest::onlyAGrantedUserMayPublish_data()
{
    QTest::addColumn<QByteArray>("user");
    QTest::addColumn<QByteArray>("word"); // the installation's developer word
    QTest::addColumn<QString>("change");
    QTest::addColumn<bool>("may");
    // MARIA is given no rights in this file; the row relies on those that come with SampleTown.
    QTest::newRow("granted") << "MARIA"_ba
                             << ""_ba << u""_s << true;
    QTest::newRow("not granted") << "RUI"_ba
                                 << ""_ba << u""_s << false;
    // Pasted into the SQL, this name would make the condition true for every user; taken as a
    // value, it matches nobody.
    QTest::newRow("unknown") << "X' OR '1'='1"_ba
                             << ""_ba << u""_s << false;
    QTest::newRow("nobody, and no developer word") << ""_ba
                                                   << ""_ba << u""_s << false;
    // A user argument equal to the developer word may publish without any row in SENHA.
    QTest::newRow("developer") << "abcdef"_ba
                               << "abcdef"_ba << u""_s << true;
    QTest::newRow("entity not in the portal") << "MARIA"_ba
                                              << ""_ba << u"UPDATE CADCLI SET TRANSP_WEB = NULL"_s << false;
    // A query that fails counts as a refusal and must not let an exception out.
    QTest::newRow("users out of reach") << "MARIA"_ba
                                        << ""_ba << u"DROP TABLE SENHA"_s << false;
}

void PublicationTest::onlyAGrantedUserMayPublish()
{
    QFETCH(QByteArray, user);
    QFETCH(QByteArray, word);
    QFETCH(QString, change);
    QFETCH(bool, may);
    // Rights are read by position. RUI has S at places 1 to 19 and 21 and N only at 20, and is
    // refused, so the twentieth place is the one that decides about publishing.
    grant(u"RUI"_s, QString(19, u'S') + u"NS"_s);
    grant(u""_s, QString(20, u'S'));
    if (!change.isEmpty())
        execute(change);
    qputenv("VELT_DEVELOPER_WORD", word);
    startedBy(user);
    QCOMPARE(PodePublicarWeb(m_town->workingYear()), may);
    qunsetenv("VELT_DEVELOPER_WORD");
}

void PublicationTest::asksAndReplacesWhatWasPublished()
{
    startedBy("MARIA");
    Tdm data;
    // Each publish below takes one answer in turn: the first is refused, the next three are
    // accepted.
    RecordedMessages boxes({Answer::No, Answer::Yes, Answer::Yes, Answer::Yes});
    const auto publish = [&](const QString &period, const QByteArray &content, const QString &entity = {}) {
        data.SALVA_WEB(u"RREO"_s, u"RREO_ANX13"_s, u"Anexo 13"_s, period, pdf(content), entity);
    };
    // Joins entity, period and content of each row: entity 1, period 1º BIM and content c give
    // "11º BIMc".
    const auto published = [&] {
        return m_town->workingYear()
            .value(u"SELECT LIST(ENTIDADE || PERIODO || CAST(PDF AS VARCHAR(9)), ' ') FROM"
                   " (SELECT * FROM TAB_TRANSP_WEB ORDER BY CODIGO)"_s)
            .toString();
    };
    publish(u"1º BIM"_s, "a");
    QCOMPARE(published(), u""_s);
    publish(u"1º BIM"_s, "b");
    publish(u"1º BIM"_s, "c");
    publish(u"1º BIM"_s, "d", u"2"_s);
    // Without an entity the report goes to entity 1, where c has replaced b. The same report for
    // entity 2 is a row of its own.
    QCOMPARE(published(), u"11º BIMc 21º BIMd"_s);

    // A row without a period is taken over by the next publication for that entity, whatever its
    // period, and not joined by a second row.
    execute(u"UPDATE TAB_TRANSP_WEB SET PERIODO = NULL WHERE ENTIDADE = '2'"_s);
    boxes.answerWith({Answer::Yes});
    publish(u"2º BIM"_s, "e", u"2"_s);
    QCOMPARE(published(), u"11º BIMc 22º BIMe"_s);
    // Four questions before and one now: no publish showed a further box.
    QCOMPARE(boxes.shown.size(), 5U);
}

void PublicationTest::twoWorkstationsPublishTheFirstTime()
{
    startedBy("MARIA");
    RecordedMessages boxes;
    const PublishedReport report{.Exercicio = u"2016"_s, .Entidade = u"1"_s, .CodigoRel = u"RGF_ANX2"_s};
    // A second connection to the same database plays the other workstation; its row stays
    // uncommitted while work is open.
    Connection colleague(m_town->workingYear().address());
    auto work = std::make_unique<Transaction>(colleague);
    GravaTranspWeb(colleague, report, pdf("dela"));
    // The commit depends on events being handled in this thread, so it can come only if
    // GravaTranspWeb lets them run while it waits for the colleague's row.
    QTimer::singleShot(200, this, [&work] {
        work->commit();
        work.reset();
    });
    QVERIFY(GravaTranspWeb(m_town->workingYear(), report, pdf("minha")));
    const auto published = [this] {
        return m_town->workingYear()
            .value(u"SELECT LIST(CAST(PDF AS VARCHAR(9))) FROM TAB_TRANSP_WEB"_s)
            .toString();
    };
    // A single entry shows that the colleague's row was replaced; a second row would give two,
    // separated by a comma.
    QCOMPARE(published(), u"minha"_s);

    // As two stations left it in earlier years.
    execute(u"INSERT INTO TAB_TRANSP_WEB (EXERCICIO, ENTIDADE, GRUPO, SUBGRUPO, CODIGOREL, PERIODO) SELECT"
            " EXERCICIO, ENTIDADE, GRUPO, SUBGRUPO, CODIGOREL, PERIODO FROM TAB_TRANSP_WEB"_s);
    // Where the same report stands twice, both rows get the new content, so it does not matter
    // which one a reader finds.
    QVERIFY(GravaTranspWeb(m_town->workingYear(), report, pdf("nova")));
    QCOMPARE(published(), u"nova,nova"_s);
}

void PublicationTest::aFailureIsShown()
{
    PublishedReport report{.Exercicio = u"2016"_s, .Entidade = u"1"_s, .CodigoRel = u"RGF_ANX2"_s};
    RecordedMessages boxes;
    // A PDF that does not exist is no failure: the result is true, and the check for boxes further
    // down shows that none appeared.
    QVERIFY(GravaTranspWeb(m_town->workingYear(), report, u"/nowhere/x.pdf"_s));
    QString written;
    const auto write = [&written](const QString &path) {
        written = path;
        QFile file(path);
        QVERIFY(file.open(QIODevice::WriteOnly));
    };
    // With an empty path the function picks a file name itself, has the callback write there,
    // stores the content and removes the file.
    QVERIFY(GravaTranspWeb(m_town->workingYear(), report, {}, write));
    QCOMPARE(m_town->workingYear().value(u"SELECT COUNT(*) FROM TAB_TRANSP_WEB"_s).toInt(), 1);
    QVERIFY(!QFile::exists(written));

    // The year may now occur once only. Another CodigoRel makes the report a new row instead of a
    // replacement, so the insert must fail.
    execute(u"ALTER TABLE TAB_TRANSP_WEB ADD CONSTRAINT UNICO UNIQUE (EXERCICIO)"_s);
    report.CodigoRel = u"RGF_ANX3"_s;
    QVERIFY(boxes.shown.empty());
    QVERIFY(!GravaTranspWeb(m_town->workingYear(), report, {}, write));
    QVERIFY(boxes.texts().value(0).startsWith("O seguinte erro ocorreu:"_L1));
    // The file made for the callback is removed after a failed save too.
    QVERIFY(!QFile::exists(written));
}

void PublicationTest::developersSeeMissingValues()
{
    // One empty row in which all fields but PK_AD_REQ are marked as required, so that field must
    // never be reported or filled.
    const auto newRow = [] {
        Table table({{u"PK_AD_REQ"_s, FieldType::LargeInteger},
                     {u"PK_FONTE"_s, FieldType::LargeInteger, 0, 0, true},
                     {u"db"_s, FieldType::Integer, 0, 0, true},
                     {u"NOME"_s, FieldType::Text, 20, 0, true}},
                    u"cdsFonte"_s);
        table.append();
        return table;
    };
    qputenv("VELT_DEVELOPER_WORD", "abcdef");
    RecordedMessages boxes;
    startedBy("MARIA");
    // This user is not the developer and sees nothing, which is why three calls leave two boxes.
    showMissingValues(newRow(), 0);
    m_program.reset();
    startedBy("abcdef");
    showMissingValues(newRow(), 0);
    m_program.reset();
    // The option takes PK_FONTE and db off the list and leaves NOME, the one field a person would
    // fill in.
    startedBy("abcdef", "ignorapk");
    showMissingValues(newRow(), 0);
    const QString head =
        u"** ANALISE APENAS EM DESIGN        **\r** CAMPOS REQUERIDOS SEM PREENCHER **\r**cdsFonte**\r"_s;
    QCOMPARE(boxes.texts(), (QStringList{head + u"PK_FONTE()\rdb()\rNOME()\r"_s, head + u"NOME()\r"_s}));
    qunsetenv("VELT_DEVELOPER_WORD");

    Table table = newRow();
    completeNewRow(table, 0, -1);
    QVERIFY(table.value(0, u"PK_AD_REQ").isNull());
    const int key = table.integer(0, u"PK_FONTE");
    // The key is a provisional negative number from -10000 to -1, so only its range can be
    // checked.
    QVERIFY(key >= -10000 && key <= -1);
    QCOMPARE(table.integer(0, u"DB"), -1);
    completeNewRow(table, 0, 7);
    // A second call must keep a key that is already there, or rows that refer to it would lose
    // their parent.
    QCOMPARE(table.integer(0, u"PK_FONTE"), key);
}

// The tests build their own application objects, so the main function must not make one.
QTEST_APPLESS_MAIN(PublicationTest)
#include "publication_test.moc"
