/*
 * Checks how error texts become messages for the user, along two paths. exceptionMessage turns an
 * exception into an optional message that can be compared without a box, while AppException and
 * TrataErroBanco show boxes, which RecordedMessages collects. The tests that need parameters or a
 * lock notice first write them to the working year of a SampleTown, because the same error text
 * can give another message depending on those rows. The last test runs the program loop itself to
 * see how a deadlock ends it.
 */
#include "frame/data/AppException.h"
#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "platform/base/termination.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QEventLoop>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class ErrorTextsTest : public QObject
{
    Q_OBJECT

private slots:
    void unhandledErrors_data();
    void unhandledErrors();
    void someErrorsSayNothing();
    void aNetworkFailureRenewsTheConnection();
    void databaseErrors_data();
    void databaseErrors();
    void tellsWhoLockedTheDatabase();
    void discountDetailsDependOnParameters();
    void aDeadlockEndsTheProgramAfterOpenDialogs();
};

namespace {

// The kind travels through the data table as a plain int, so row() casts it and messageFor() gets
// an int back.
enum Kind { Dataset, Conversion, Database };

std::optional<Message> messageFor(int kind, const QString &text)
{
    switch (kind) {
    case Dataset:
        return exceptionMessage(DatasetError(text));
    case Conversion:
        return exceptionMessage(ConversionError(text));
    default:
        return exceptionMessage(DatabaseError(text));
    }
}

} // namespace

void ErrorTextsTest::unhandledErrors_data()
{
    QTest::addColumn<int>("kind");
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("beginning"); // of what is shown
    // The order of the three values must follow the addColumn calls above, since a QtTest row is
    // filled by position.
    const auto row = [](const char *name, Kind kind, const QString &text, const QString &beginning) {
        QTest::newRow(name) << int(kind) << text << beginning;
    };
    // The table name comes from before the colon and the field from between the quotes: cdsAnexo
    // and VALOR.
    row("missing field", Dataset, u"cdsAnexo: Field 'VALOR' not found"_s,
        u"O Campo \"VALOR\" não foi encontrado na tabela cdsAnexo!! \rAtualize a estrutura dos"
        " arquivos!!!\rComo:"_s);
    row("other type", Dataset, u"x: Field 'N' is not of the expected type"_s,
        u"O Tipo do Campo \"N\" foi modificado !!  \r"_s);
    // One full stop decides between this row and the next: the bare text gets a fixed sentence,
    // while the text with a stop gets another sentence with the original added at its end.
    row("key", Dataset, u"Key violation"_s, u"Não foi possível inserir este Registro. Violação de Chave!!"_s);
    row("key and more", Dataset, u"Key violation."_s,
        u"Violação de chave primária! Código já existe! Verifique! \rKey violation."_s);
    row("empty field", Dataset, u"Field 'NOME' must have a value"_s,
        u"O Campo 'NOME' deve ser preenchido!!"_s);
    // The field name is written out, and the percent sign follows the value and the upper limit
    // but not the zero: 150% against 0 and 100%.
    row("range", Dataset,
        u"150 is not a valid value for field 'PercConsumo'. The allowed range is 0 to 100"_s,
        u"O Valor Informado de: <150%> é Inválido!!  O Valor do Campo  <Percentual de Consumo>  deve estar"
        " entre  <0>  e  <100%>"_s);
    row("row of nobody", Dataset, u"a: Cannot perform this operation on an empty dataset"_s,
        u"Operação inválida em uma tabela vazia!!"_s);
    // A text that fits no known pattern is passed on unchanged.
    row("unknown", Dataset, u"Filter expression is not valid: x"_s, u"Filter expression is not valid: x"_s);
    row("number", Conversion, u"'x' is not a valid date"_s,
        u"Data ou Número Inválido.\r Verifique se os dados digitados estão dentro da faixa permitida! O"
        " seguinte Erro Ocorreu:'x' is not a valid date"_s);
    // The name is taken from the line after "Table unknown"; the lines before and after it are
    // left out of this beginning.
    row("table", Database, u"Dynamic SQL Error\nTable unknown\nCONTAS_X\nAt line 1"_s,
        u"A Tabela \"CONTAS_X\" não foi encontrada no banco de dados !! \r"_s);
    row("column", Database, u"Column unknown\nA.B"_s,
        u"O Campo \"A.B\" não foi encontrado na tabela !! \r"_s);
    // Of the two quoted names only the column, EST, is shown; the table CADCLI is dropped.
    row("null", Database, u"validation error for column \"CADCLI\".\"EST\", value \"*** null ***\""_s,
        u"O Campo EST deve ser preenchido!!"_s);
    row("other", Database, u"lock conflict"_s, u"O seguinte erro ocorreu...\rErro:lock conflict"_s);
}

void ErrorTextsTest::unhandledErrors()
{
    QFETCH(int, kind);
    QFETCH(QString, text);
    QFETCH(QString, beginning);
    // Only the beginning is compared, because several messages go on after it. If there is no
    // message at all, value() throws and the row fails.
    QCOMPARE(messageFor(kind, text).value().text.left(beginning.size()), beginning);
}

void ErrorTextsTest::someErrorsSayNothing()
{
    // An empty optional means that no box is to be shown, which differs from a message with an
    // empty text.
    QVERIFY(!exceptionMessage(Abort()));
    QVERIFY(!exceptionMessage(DatasetError(u""_s)));
}

void ErrorTextsTest::aNetworkFailureRenewsTheConnection()
{
    SampleTown town;
    RecordedMessages boxes;
    Tdm data;
    // Firebird gives every attachment its own number here, so a changed number proves that the
    // connection was made anew.
    const QString session = u"SELECT CURRENT_CONNECTION FROM RDB$DATABASE"_s;
    const int before = data.Conexao().value(session).toInt();
    // The handler is given only the exception, so the renewed connection must be the one that data
    // hands out, which is asked again below.
    AppException(DatabaseError(u"Unable to complete network request to host \"srv\""_s));
    QCOMPARE(boxes.texts(),
             QStringList{u"FALHA DE CONEXÃO. TENTE NOVAMENTE!!Unable to complete network request to host"
                         " \"srv\""_s});
    QVERIFY(data.Conexao().value(session).toInt() != before);
}

void ErrorTextsTest::databaseErrors_data()
{
    QTest::addColumn<QString>("text");
    // The length of this list is also the number of boxes expected, as one text can raise several.
    QTest::addColumn<QStringList>("ends"); // of the boxes
    QTest::newRow("nothing") << u""_s << QStringList{u"Ocorreram Problemas...\r"_s};
    // The name runs from FK_ up to and including the closing quote. In the next row no quote
    // follows, so it runs to the end of the text: FK_a b.
    QTest::newRow("foreign key") << u"violation of constraint \"FK_a\" on table \"B\""_s
                                 << QStringList{u"Erro de chave estrangeira:\nFK_a\""_s};
    QTest::newRow("open end") << u"in FK_a b"_s << QStringList{u"Erro de chave estrangeira:\nFK_a b"_s};
    // The match ignores case, and the text is shown in capitals for ASCII letters only: pk_é
    // becomes PK_é.
    QTest::newRow("primary key") << u"constraint pk_é"_s
                                 << QStringList{u"A Operação será cancelada.\rCONSTRAINT PK_é"_s};
    // This text fits two patterns, so two boxes follow in this order, the check constraint before
    // the missing value.
    QTest::newRow("two at once") << u"valor_menor_anulado \"x\" must have a value"_s
                                 << QStringList{u"Checagem:\nvalor_menor_anulado \""_s,
                                                u"Favor Informar um Valor"_s};
    QTest::newRow("null") << u"validation error for column \"CADCLI\".\"EST\", value \"*** null ***\""_s
                          << QStringList{u"Favor Informar um Valor"_s};
    QTest::newRow("column") << u"Column unknown"_s
                            << QStringList{u"Erro Campo Não Encontrado:COLUMN UNKNOWN"_s};
    QTest::newRow("lock in capitals")
        << u"FALHA CATASTRÓFICA"_s << QStringList{u"Ocorreram Problemas...\rFALHA CATASTRÓFICA"_s};
}

void ErrorTextsTest::databaseErrors()
{
    QFETCH(QString, text);
    QFETCH(QStringList, ends);
    RecordedMessages boxes;
    QVERIFY(TrataErroBanco(text));
    // The count has to be compared first: the loop below indexes the recorded texts by the
    // expected ones and would run past the end if a box were lacking.
    QCOMPARE(boxes.shown.size(), static_cast<std::size_t>(ends.size()));
    for (qsizetype i = 0; i < ends.size(); ++i)
        QCOMPARE(boxes.texts()[i].right(ends[i].size()), ends[i]);
}

void ErrorTextsTest::tellsWhoLockedTheDatabase()
{
    SampleTown town;
    // Name and message alone do not count as a lock. The first refusal is therefore shown bare,
    // and only after BLOQBANCO is set to S does the second one tell who locked and why.
    town.workingYear().execute(u"UPDATE CADCLI SET BLOQNOME = 'Ana', BLOQMSG = 'Volto já'"_s);
    const QString refusal = u"Operação não permitida, banco de dados bloqueado!"_s;
    RecordedMessages boxes;
    TrataErroBanco(refusal);
    town.workingYear().execute(u"UPDATE CADCLI SET BLOQBANCO = 'S'"_s);
    TrataErroBanco(refusal);
    QCOMPARE(boxes.shown.size(), 2U);
    QCOMPARE(boxes.texts()[0], refusal);
    QVERIFY(boxes.texts()[1].contains(u"bloqueio: Ana\rMensagem do usuário: Volto já\r\rErro:"_s));
}

void ErrorTextsTest::discountDetailsDependOnParameters()
{
    SampleTown town;
    // One text carries four constraint names, so that the parameters alone decide which message is
    // shown.
    const QString refusal = u"UNQ1_DESCON_DETALHE X_RECEIT_DESCON_DETALHE X_DESCSUB X_SUBORD"_s;
    // Without a WHERE every parameter becomes S, which leads to the general message. Then only
    // CTA_PAG_DESCO is turned to N, and the message about the unique key appears; the blank in 'N
    // ' must not hinder the match.
    town.workingYear().execute(u"UPDATE CONFIG_VELT SET VALOR = 'S'"_s);
    RecordedMessages boxes;
    TrataErroBanco(refusal);
    town.workingYear().execute(u"UPDATE CONFIG_VELT SET VALOR = 'N ' WHERE PARAMETRO = 'CTA_PAG_DESCO'"_s);
    TrataErroBanco(refusal);
    QCOMPARE(boxes.shown.size(), 2U);
    QVERIFY(boxes.texts()[0].startsWith("Ocorreram Problemas"_L1));
    QVERIFY(boxes.texts()[1].startsWith(u"Violação de Chave Única de Detalhamento"_s));
}

void ErrorTextsTest::aDeadlockEndsTheProgramAfterOpenDialogs()
{
    RecordedMessages boxes;
    bool dialogWasLeftOpen = false;
    // A timer of zero fires once runProgram() has its loop running, so the deadlock happens inside
    // the program and not before it.
    QTimer::singleShot(0, this, [&] {
        TrataErroBanco(u"deadlock\nupdate conflicts with concurrent update"_s);
        // This nested loop plays the open dialog. It has to last its 300 ms although the end of
        // the program is already wanted; if the deadlock stopped every loop at once, exec() would
        // return early and the flag would stay false.
        QEventLoop dialog;
        QTimer::singleShot(300, &dialog, [&] {
            dialogWasLeftOpen = true;
            dialog.quit();
        });
        dialog.exec();
    });
    // Nothing in this test asks the program to quit, so returning at all shows that the deadlock
    // ended it.
    QCOMPARE(runProgram(), 0);
    QVERIFY(dialogWasLeftOpen);
    QCOMPARE(boxes.shown.size(), 1U);
}

QTEST_MAIN(ErrorTextsTest)
#include "error_texts_test.moc"
