#include "entry/lookups/TFrmPesConplaTce.h"
#include "entry/lookups/TfrmConfFiltro.h"
#include "entry/lookups/TfrmConfSQL.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QAction>
#include <QCheckBox>
#include <QLabel>
#include <QPushButton>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class AccountFormsTest : public QObject
{
    Q_OBJECT
private slots:
    void init();
    void cleanup();
    void aLineOpensItsAccountsAndAHeadingDoesNot();
    void removedStandardAccountsCanBeRestored();
    void marksForSubtraction();
    void markedAccountsSurviveAFailedSave();

private:
    // Line 1 of the nominal result, whose standard accounts are ten.
    std::unique_ptr<TfrmConfFiltro> openDebt();
    static Grid &gridOf(const QWidget &form) { return *form.findChild<Grid *>(); }
    static void click(const QWidget &form, const QString &button)
    {
        form.findChild<QPushButton *>(button)->click();
    }

    std::unique_ptr<SampleTown> m_town;
    std::unique_ptr<Tdm> m_dm;
};

void AccountFormsTest::init()
{
    m_town = std::make_unique<SampleTown>();
    m_dm = std::make_unique<Tdm>();
}

void AccountFormsTest::cleanup()
{
    m_dm.reset();
    m_town.reset();
}

std::unique_ptr<TfrmConfFiltro> AccountFormsTest::openDebt()
{
    auto form = std::make_unique<TfrmConfFiltro>(*m_dm);
    form->VAR_ANEXO = u"RREO05"_s;
    form->VAR_EXERCICIO = u"2016"_s;
    form->VAR_ITEM = 1;
    form->VAR_DTI = {2016, 1, 1};
    form->VAR_DTF = {2016, 12, 31};
    form->show();
    return form;
}

void AccountFormsTest::aLineOpensItsAccountsAndAHeadingDoesNot()
{
    RecordedMessages boxes;
    TfrmConfSQL form(*m_dm);
    const auto add = [&form](double ITEM, const QString &TITULO, const QString &TIPO) {
        form.cdsDADOS.append({{u"ANEXO", u"RREO05"_s},
                              {u"EXERCICIO", u"2016"_s},
                              {u"ITEM", ITEM},
                              {u"DESCRICAO", u"LINHA %1"_s.arg(ITEM)},
                              {u"TITULO", TITULO},
                              {u"TIPO", TIPO}});
    };
    add(20, u"N"_s, u"PR"_s);
    add(2, u"S"_s, {});
    form.show();
    QVERIFY(QTest::qWaitForWindowActive(&form));

    QTest::keyClick(&gridOf(form), Qt::Key_Return); // line 2 comes first
    QCOMPARE(boxes.texts(), QStringList{u"Linha Referente à Título!"_s});

    QTest::keyClick(&gridOf(form), Qt::Key_Down);
    QString opened;
    bool ofSocialSecurity = false;
    QTimer::singleShot(0, &form, [&] {
        QWidget *accounts = QApplication::activeModalWidget();
        opened = accounts->findChild<QLabel *>(u"lblCONTA"_s)->text();
        ofSocialSecurity = accounts->findChild<QCheckBox *>(u"chkPrev"_s)->isChecked();
        accounts->close();
    });
    QTest::keyClick(&gridOf(form), Qt::Key_Return);
    QCOMPARE(opened, u"LINHA 20"_s);
    QVERIFY(ofSocialSecurity);
}

void AccountFormsTest::removedStandardAccountsCanBeRestored()
{
    const auto form = openDebt();
    QCOMPARE(gridOf(*form).model()->rowCount(), 17);

    RecordedMessages boxes({Answer::No, Answer::Yes});
    click(*form, u"btnRemover"_s);
    QCOMPARE(gridOf(*form).model()->rowCount(), 17);
    click(*form, u"btnRemover"_s);
    QCOMPARE(gridOf(*form).model()->rowCount(), 16);
    QCOMPARE(boxes.texts().last(), u"Deseja remover da Lista a Conta 212110100 ?"_s);
    click(*form, u"btnPadrao"_s);
    QCOMPARE(gridOf(*form).model()->rowCount(), 17);
    QCOMPARE(boxes.texts().last(), u"Contas Padrões Restauradas com Sucesso!"_s);
}

void AccountFormsTest::marksForSubtraction()
{
    m_town->workingYear().execute(u"INSERT INTO STN_SQL (ID, ANEXO, EXERCICIO, ITEM, BALCO, TIPO)"
                                  " VALUES (99999, 'RREO05', '2016', 1, '221430100', 'U')"_s);
    const auto form = openDebt();
    Grid &grid = gridOf(*form);
    const int second = 7; // of two rows with the same account
    QCOMPARE(grid.table()->table().text(second - 1, u"BALCO"), u"221430100"_s);
    grid.setCurrentRow(second);
    grid.actions().first()->trigger();
    QCOMPARE(grid.currentRow(), second);
    QCOMPARE(grid.table()->table().text(second, u"SUBTRAIR"), u"SIM"_s);
    grid.actions().last()->trigger();
    QVERIFY(grid.table()->table().value(second, u"SUBTRAIR").isNull());
}

void AccountFormsTest::markedAccountsSurviveAFailedSave()
{
    Connection &year = m_town->workingYear();
    year.execute(u"CREATE EXCEPTION CHEIO 'Disco cheio'"_s);
    year.execute(u"CREATE TRIGGER TAI_CHEIO FOR STN_SQL AFTER INSERT AS BEGIN EXCEPTION CHEIO; END"_s);
    RecordedMessages boxes;
    const auto form = openDebt();

    int shown = 0;
    QTimer user;
    connect(&user, &QTimer::timeout, form.get(), [&] {
        auto *search = qobject_cast<TFrmPesConplaTce *>(QApplication::activeModalWidget());
        if (!search)
            return;
        if (++shown == 1) {
            gridOf(*search).actions().first()->trigger();
        } else {
            QCOMPARE(search->CdsBalco.text(u"ITEM"), u"S"_s);
            year.execute(u"DROP TRIGGER TAI_CHEIO"_s);
        }
        search->accept();
    });
    user.start(50);
    click(*form, u"btnIncluir"_s);
    QCOMPARE(shown, 2);
    QVERIFY(boxes.texts().value(0).contains(u"Disco cheio"_s));
    const int analytic = year.value(u"SELECT COUNT(*) FROM CONPLA_TCE WHERE TIPO = 'A'"_s).toInt();
    QCOMPARE(gridOf(*form).model()->rowCount(), 17 + analytic);
}

QTEST_MAIN(AccountFormsTest)
#include "account_forms_test.moc"
