/*
 * Drives the menu of fourteen annexes with simulated clicks and keys, and checks which form opens,
 * when a notice comes instead and when a path is asked for. The real forms are replaced by dialogs
 * that note their name in m_opened and close by themselves, so no test waits for a user. Database
 * and ini settings are written before Tdm and the menu are built, and each test builds its own
 * menu. Only the test of quick clicks works on a bare AnnexList.
 */
#include "annex/menu/AnnexList.h"
#include "frame/data/BaseDados.h"
#include "frame/dialogs/application.h"
#include "frame/navigation/form_registry.h"
#include "frame/printing/printing.h"
#include "platform/files/ini_file.h"
#include "rreo/menu/TFrmMenuRREO.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QGroupBox>
#include <QLineEdit>
#include <QMouseEvent>
#include <QPushButton>
#include <QTest>
#include <QTimer>

using namespace Qt::StringLiterals;

class RreoMenuTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase();
    void init();
    void chambersGetANoticeForAllButPartnerships_data();
    void chambersGetANoticeForAllButPartnerships();
    void theNoticeNamesTheEntityAndTheLaw();
    void aClickOrEnterOpensAndTheArrowsOnlyMove();
    void theSecondOfTwoQuickClicksPressesNothing();
    void aPathIsAskedForWhereTheStateNeedsOne_data();
    void aPathIsAskedForWhereTheStateNeedsOne();
    void aClickKeepsTheFolderThatItAsksFor();

private:
    // Names of the forms in the order in which they were opened. The registered lambdas write to
    // it through this.
    QStringList m_opened;
};

namespace {

// The index counts from 0, so 6 opens TFrmRREO07.
void open(TFrmMenuRREO &menu, int annex)
{
    auto *list = menu.findChild<AnnexList *>();
    const QRect row = list->visualItemRect(list->topLevelItem(annex));
    // An item view receives its mouse events on the viewport, and the rectangle of the row is in
    // the viewport's coordinates too.
    QTest::mouseClick(list->viewport(), Qt::LeftButton, {}, row.center());
}

} // namespace

void RreoMenuTest::initTestCase()
{
    for (int annex = 1; annex <= 14; ++annex) {
        // Pads the number to two digits: 3 becomes TFrmRREO03.
        const QString name = u"TFrmRREO%1"_s.arg(annex, 2, 10, QChar(u'0'));
        registerForm(name, [this, name](QWidget *parent) {
            m_opened.push_back(name);
            auto *form = new QDialog(parent);
            // Fires as soon as an event loop runs, so a dialog that is run modally closes at once
            // instead of blocking the test. With the form as context, nothing fires once the form
            // is gone.
            QTimer::singleShot(0, form, &QDialog::reject);
            return form;
        });
    }
}

void RreoMenuTest::init()
{
    // Qt Test calls init before each data row as well, so the counts of one row do not add to the
    // next.
    m_opened.clear();
}

void RreoMenuTest::chambersGetANoticeForAllButPartnerships_data()
{
    QTest::addColumn<QString>("change");
    QTest::addColumn<QString>("chosen");
    QTest::addColumn<bool>("legislative");

    // Every row runs one statement; this one stands for the town's executive.
    const QString nothing = u"UPDATE CADCLI SET EMPRESA = 1"_s;
    QTest::newRow("executive") << nothing << QString() << false;
    QTest::newRow("chamber") << u"UPDATE CADCLI SET EMPRESA = 2"_s << QString() << true;
    // The block packs two updates into the one statement that a row can carry. With no TIPO, the
    // name decides, even in lower case.
    QTest::newRow("chamber by name") << u"EXECUTE BLOCK AS BEGIN UPDATE TABEMPRESA SET TIPO = NULL;"
                                        " UPDATE CADCLI SET CLNT1 = 'câmara'; END"_s
                                     << QString() << true;
    QTest::newRow("chosen chamber") << nothing << u"2"_s << true;
    // The counterpart to the row by name: here TIPO is 1 and an entity is chosen, and the same
    // name no longer makes it a chamber.
    QTest::newRow("chosen by name alone") << u"EXECUTE BLOCK AS BEGIN UPDATE TABEMPRESA SET TIPO = 1;"
                                             " UPDATE CADCLI SET CLNT1 = 'CÂMARA'; END"_s
                                          << u"2"_s << false;
}

void RreoMenuTest::chambersGetANoticeForAllButPartnerships()
{
    QFETCH(const QString, change);
    QFETCH(const QString, chosen);
    QFETCH(const bool, legislative);
    SampleTown town;
    town.workingYear().execute(change);
    Tdm dm;
    // An empty text means that no entity was chosen. It is set before the menu is built.
    dm.ENTIDADE_SELECIONADA = chosen;
    int notices = 0;
    const PreviewReplaced preview([&notices](const Report &) { ++notices; });
    TFrmMenuRREO menu(dm);
    // The clicks aim at the position of each row, so the list needs room for all fourteen.
    menu.resize(900, 700);
    menu.show();
    for (int annex = 0; annex < 14; ++annex)
        open(menu, annex);

    // Each click leads either to a notice or to a form: 13 and 1 for a chamber, 0 and 14
    // otherwise. Annex 13 opens in both cases.
    QCOMPARE(notices, legislative ? 13 : 0);
    QCOMPARE(m_opened.size(), legislative ? 1 : 14);
    QVERIFY(m_opened.contains(u"TFrmRREO13"_s));
    QCOMPARE(dm.PODER_LEGISLATIVO, legislative);
}

void RreoMenuTest::theNoticeNamesTheEntityAndTheLaw()
{
    SampleTown town;
    town.workingYear().execute(u"UPDATE CADCLI SET EMPRESA = 2"_s);
    Tdm dm;
    QStringList texts;
    const PreviewReplaced preview([&texts](const Report &report) {
        for (const Section &section : report.sections) {
            // The heading is read before the closing, which gives the order of the texts compared
            // below.
            for (const auto &paragraphs : {section.heading, section.closing}) {
                for (const Paragraph &paragraph : paragraphs)
                    texts.push_back(paragraph.text);
            }
        }
    });
    TFrmMenuRREO menu(dm);
    menu.show();
    open(menu, 3);
    // Empty paragraphs are dropped, so only the wording and its order are compared.
    texts.removeAll(QString());
    QCOMPARE(
        texts,
        (QStringList{u"CÂMARA MUNICIPAL DE VILA EXEMPLO"_s, u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                     u"DEMONST. RECEITAS E DESPESAS PREVIDENCIARIAS REGIME PRÓPRIO SERV PÚBLICOS"_s,
                     u"ORÇAMENTO DA SEGURIDADE SOCIAL"_s, u"MUNICIPIO: VILA EXEMPLO"_s,
                     u"LRF, Art. 53, Inciso II - Anexo V"_s,
                     u"Este Relatório deverá ser elaborado pelo Poder Executivo conforme disposto no :"_s,
                     u"LRF, Art. 53, Inciso II - Anexo V"_s}));
}

void RreoMenuTest::aClickOrEnterOpensAndTheArrowsOnlyMove()
{
    const SampleTown town;
    Tdm dm;
    TFrmMenuRREO menu(dm);
    menu.show();
    auto *list = menu.findChild<AnnexList *>();
    QTest::keyClick(list, Qt::Key_Down);
    QTest::keyClick(list, Qt::Key_Down);
    QVERIFY(m_opened.isEmpty());
    // Two steps down end at index 2, which opens TFrmRREO03; the first row was thus the current
    // one at the start.
    QTest::keyClick(list, Qt::Key_Return);
    open(menu, 6);
    QCOMPARE(m_opened, (QStringList{u"TFrmRREO03"_s, u"TFrmRREO07"_s}));
    QCOMPARE(list->topLevelItem(2)->checkState(0), Qt::Checked);
    // The arrows passed over this row without opening it, so it stays without a mark.
    QCOMPARE(list->topLevelItem(1)->checkState(0), Qt::Unchecked);
}

void RreoMenuTest::theSecondOfTwoQuickClicksPressesNothing()
{
    // Sends press and release directly, so that the test sets the time stamps itself and does not
    // depend on how fast it runs. Both arrive before the lambda returns.
    const auto click = [](QWidget &where, quint64 time) {
        for (const QEvent::Type type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
            QMouseEvent event(type, {5, 5}, where.mapToGlobal(QPointF(5, 5)), Qt::LeftButton,
                              type == QEvent::MouseButtonPress ? Qt::LeftButton : Qt::NoButton, {});
            event.setTimestamp(time);
            QApplication::sendEvent(&where, &event);
        }
    };
    AnnexList list;
    QPushButton print;
    int printed = 0;
    connect(&print, &QPushButton::clicked, this, [&printed] { ++printed; });
    // Runs inside the list's own click at 1000. The click 80 ms later must be swallowed, the one
    // 2000 ms later must count.
    connect(&list, &AnnexList::chosen, this, [&] {
        click(print, 1080);
        QCOMPARE(printed, 0);
        click(print, 3000);
        QCOMPARE(printed, 1);
    });
    click(*list.viewport(), 1000);
    // Shows that the handler ran at all; without a signal its comparisons would be skipped and the
    // test would pass.
    QCOMPARE(printed, 1);
}

void RreoMenuTest::aPathIsAskedForWhereTheStateNeedsOne_data()
{
    QTest::addColumn<QString>("state");
    QTest::addColumn<QString>("exports");
    QTest::addColumn<QString>("path"); // empty: not asked for

    QTest::newRow("workbook") << u"MA"_s << u"N"_s << u"/x/tce.xls"_s;
    QTest::newRow("publisher's folder") << u"PE"_s << u"S"_s << u"/x/publica/"_s;
    QTest::newRow("no publisher") << u"PE"_s << u"N"_s << QString();
    QTest::newRow("elsewhere") << u"GO"_s << u"S"_s << QString();
}

void RreoMenuTest::aPathIsAskedForWhereTheStateNeedsOne()
{
    QFETCH(const QString, state);
    QFETCH(const QString, exports);
    QFETCH(const QString, path);
    SampleTown town;
    // Both paths are stored for every row, so only the state and EXPORTLRF decide whether one is
    // shown, and which.
    IniFile(town.folder() + u"corfoco.ini"_s).write(u"PLANILHA"_s, u"TCEMA"_s, u"/x/tce.xls"_s);
    IniFile(town.folder() + u"VELT.INI"_s).write(u"EXPORTACAO"_s, u"PUBLICA"_s, u"/x/publica/"_s);
    town.workingYear().execute(u"UPDATE CADCLI SET EST = :EST"_s, {{u"EST"_s, state}});
    town.workingYear().execute(u"UPDATE PARAMORC SET EXPORTLRF = :S"_s, {{u"S"_s, exports}});
    Tdm dm;
    TFrmMenuRREO menu(dm);
    menu.show();
    // isVisible is true only if the parents are shown as well, hence the show before it.
    QCOMPARE(menu.findChild<QGroupBox *>(u"RzGroupArq"_s)->isVisible(), !path.isEmpty());
    if (!path.isEmpty())
        QCOMPARE(menu.findChild<QLineEdit *>(u"Edit1"_s)->text(), path);
}

void RreoMenuTest::aClickKeepsTheFolderThatItAsksFor()
{
    SampleTown town;
    const IniFile ini(town.folder() + u"VELT.INI"_s);
    // Resets state and folder on each call, since all calls share one town. It then types another
    // folder, clicks the first annex and returns what the ini file holds afterwards.
    const auto folderAfterClick = [&town, &ini](const QString &state, const QString &before) {
        town.workingYear().execute(u"UPDATE CADCLI SET EST = :EST"_s, {{u"EST"_s, state}});
        ini.write(u"EXPORTACAO"_s, u"PUBLICA"_s, before);
        Tdm dm;
        TFrmMenuRREO menu(dm);
        menu.show();
        // The text can be set in a hidden box too, which the calls for GO rely on.
        menu.findChild<QLineEdit *>(u"Edit1"_s)->setText(u"/outra/pasta/"_s);
        open(menu, 0);
        return ini.read(u"EXPORTACAO"_s, u"PUBLICA"_s);
    };
    QCOMPARE(folderAfterClick(u"PE"_s, u"/publica/"_s), u"/outra/pasta/"_s);
    QCOMPARE(folderAfterClick(u"GO"_s, u"/publica/"_s), u"/publica/"_s); // the box is hidden
    // With no folder stored, the text is kept although the state is the same as in the line above.
    QCOMPARE(folderAfterClick(u"GO"_s, {}), u"/outra/pasta/"_s);
    QCOMPARE(folderAfterClick(u"MA"_s, {}), QString()); // the box has the path of a workbook
}

int main(int argc, char **argv)
{
    // Widgets need the application object, so it comes before the test and outlives it.
    const Application application(argc, argv);
    RreoMenuTest test;
    return QTest::qExec(&test, argc, argv);
}
#include "rreo_menu_test.moc"
