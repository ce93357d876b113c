/*
 * Plays the suite's main module against TfrmQMKModulo, which lets a user in only on a proper
 * answer. MODULO_LIBERADO looks for the main window and sends it a request through
 * SuiteWindows::copyData; MainModule keeps the request and answers at once through WMCopyData.
 * Both records consist of fields with a length byte before enciphered text. The tests change one
 * trait of the answer at a time and compare the messages shown.
 */
#include "frame/data/BaseDados.h"
#include "frame/launcher/TfrmQMKModulo.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QTest>

using namespace Qt::StringLiterals;

namespace {

// The suite's main module, answering as it was told.
class MainModule final : public SuiteWindows
{
public:
    quintptr find(const QString &className) override { return className == "TFrmPrincipalVELT8"_L1 ? 7 : 0; }

    // The answer is delivered before this call returns, so MODULO_LIBERADO has it in hand when its
    // own sending ends.
    void copyData(quintptr /*receiver*/, quintptr /*sender*/, const QByteArray &data) override
    {
        request = data;
        if (answers)
            form->WMCopyData(answer());
    }

    // Fields lie 101 bytes apart, a length byte and room for 100 characters. Field 1 thus has its
    // length at byte 101 and its text from byte 102.
    QString asked(int field) const
    {
        const qsizetype start = field * qsizetype(101);
        const QByteArray text = request.sliced(start + 1, request[start]);
        return cipher.CriptoHexToText(QString::fromLatin1(text));
    }

    QByteArray answer() const
    {
        QByteArray record(902, '\0');
        const auto put = [&](int offset, const QString &text) {
            const QByteArray bytes = cipher.TextToCriptoHex(text).toLatin1();
            record[offset] = static_cast<char>(bytes.size());
            // Replaces as many bytes as it inserts, so the record keeps its 902 bytes and the
            // later offsets stay right.
            record.replace(offset + 1, bytes.size(), bytes);
        };
        put(0, u"MARIA"_s);
        put(121, u"Maria da Amostra"_s);
        // An honest answer repeats field 1 of the request, which ties it to this very request; a
        // fixed word in its place must be refused.
        put(646, honest ? asked(1) : u"PALAVRA"_s);
        put(747, loggedIn);
        put(859, permission);
        put(890, u"-1"_s);
        // A length of 700 cuts the record off before the login flag at 747 and the permission at
        // 859.
        return record.first(length);
    }

    TEvCriptografa cipher{u"#!;?"_s};
    TfrmQMKModulo *form = nullptr;
    QByteArray request;
    bool answers = true;
    bool honest = true;
    QString loggedIn = u"T"_s;
    QString permission = u"T"_s;
    int length = 902;
};

const QString onlyByMainModule =
    u"Este Módulo só poderá ser aberto pelo Módulo Principal!!!\rOperação Cancelada!!!"_s;
const QString notPermitted = u"Usuário não tem permissão para abrir o Módulo!!!"_s;

} // namespace

class LauncherTest : public QObject
{
    Q_OBJECT
private slots:
    // Qt Test runs this once before the tests. The key has to match the one in MainModule::cipher,
    // or neither side could read the other.
    void initTestCase()
    {
        qputenv("VELT_LAUNCHER_KEY", "#!;?");
        qputenv("VELT_LAUNCHER_WORD", "ABCDEFGHIJ12345678");
    }
    void theMainModuleLetsItsUserIn();
    void everybodyElseIsRefused();
    void withoutSettingsNobodyIsLetIn();
};

void LauncherTest::theMainModuleLetsItsUserIn()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    MainModule suite;
    TfrmQMKModulo form(dm, suite);
    suite.form = &form;
    QVERIFY(form.MODULO_LIBERADO());
    QVERIFY(boxes.shown.empty());
    // Three fields of 101 bytes.
    QCOMPARE(suite.request.size(), 303);
    QCOMPARE(suite.asked(1), u"ABCDEFGHIJ12345678"_s + suite.asked(0));
    QCOMPARE(form.login().user, u"MARIA"_s);
    QCOMPARE(form.login().texts[0], u"Maria da Amostra"_s);
    QCOMPARE(form.login().DB, u"-1"_s);

    // The same form was let in a moment ago; without a new answer the earlier one must not count
    // again.
    suite.answers = false;
    QVERIFY(!form.MODULO_LIBERADO());
    QVERIFY(boxes.texts().value(0).startsWith("Efetue a atualiza"_L1));
}

void LauncherTest::everybodyElseIsRefused()
{
    SampleTown town;
    Tdm dm;
    // Builds the suite and the form afresh for each case, so nothing from one answer is left for
    // the next. The change is made before the form asks.
    const auto told = [&dm](void (*change)(MainModule &)) {
        RecordedMessages boxes;
        MainModule suite;
        TfrmQMKModulo form(dm, suite);
        suite.form = &form;
        change(suite);
        return form.MODULO_LIBERADO() ? QStringList{u"let in"_s} : boxes.texts();
    };
    const QStringList stranger = {onlyByMainModule, notPermitted};
    QCOMPARE(told([](MainModule &suite) { suite.honest = false; }), stranger);
    QCOMPARE(told([](MainModule &suite) { suite.length = 700; }), stranger);
    QCOMPARE(told([](MainModule &suite) { suite.permission = u"F"_s; }), QStringList{notPermitted});
    QCOMPARE(told([](MainModule &suite) { suite.loggedIn = u"F"_s; }),
             (QStringList{u"Entre com o Usuário e Senha no Módulo Principal!!!\rOperação Cancelada!!!"_s,
                          notPermitted}));

    SuiteWindows none;
    RecordedMessages boxes;
    QVERIFY(!TfrmQMKModulo(dm, none).MODULO_LIBERADO());
    QCOMPARE(boxes.texts(), stranger);
}

void LauncherTest::withoutSettingsNobodyIsLetIn()
{
    SampleTown town;
    Tdm dm;
    RecordedMessages boxes;
    // The setting stays empty for the rest of the process. Tests run in the order of their
    // declaration, so this one has to be the last.
    qputenv("VELT_LAUNCHER_KEY", "");
    MainModule suite;
    suite.cipher = TEvCriptografa(QString());
    TfrmQMKModulo form(dm, suite);
    suite.form = &form;
    QVERIFY(!form.MODULO_LIBERADO());
    // answer() reads field 1 out of the request, so all 303 bytes must be there even if none was
    // ever sent.
    suite.request = QByteArray(303, '\0');
    form.WMCopyData(suite.answer()); // everything enciphers to nothing, the token too
    QVERIFY(!form.login().authorised);
}

QTEST_MAIN(LauncherTest)
#include "launcher_test.moc"
