#include "frame/printing/printing.h"
#include "rreo/annex01/URREO01.h"
#include "support/recorded_messages.h"
#include "support/sample_town.h"

#include <QComboBox>
#include <QPushButton>
#include <QTest>

using namespace Qt::StringLiterals;

class Annex01FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
};

// What the user sees, stores and publishes of the first bimester is the same table.
void Annex01FormTest::storesPrintsAndPublishes()
{
    SampleTown town;
    Tdm dm;
    dm.ANO_PUBLICACAO = u"2016"_s;
    RecordedMessages boxes({Answer::Yes});
    std::vector<Report> previews;
    const PreviewReplaced preview([&previews](const Report &report) { previews.push_back(report); });

    TFrmRREO01 form(dm);
    form.show();
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0);
    form.findChild<QPushButton *>(u"BtnImprimir"_s)->click();

    QCOMPARE(boxes.shown.size(), 2); // published, and the text file written
    QCOMPARE(previews.size(), 1);
    const auto revenue = dm.store.LOAD_XML_DB(u"RREO_ANEXO01_REC.XML"_s);
    QVERIFY(revenue);
    QCOMPARE(differencesFromBooks(*revenue, u"annex01_revenue_bimester1"_s), QString());
    QVERIFY(dm.store.XML_DB_EXISTE(u"BIM1_RREO_ANEXO01_DES_SICONFI.XML"_s));
    QVERIFY(QFile::exists(form.pdfPath()));
    QCOMPARE(
        dm.Conexao().value(u"SELECT PERIODO FROM TAB_TRANSP_WEB WHERE CODIGOREL = 'RREO_ANX1'"_s).toString(),
        u"1 - Janeiro - Fevereiro"_s);
}

// The launcher names the user who works with the program, here one who may publish.
int main(int argc, char **argv)
{
    std::vector<char *> arguments(argv, argv + std::min(argc, 1));
    QByteArray launcher("velt"), user("MARIA");
    arguments.insert(arguments.end(), {launcher.data(), user.data()});
    int count = static_cast<int>(arguments.size());
    QApplication application(count, arguments.data());
    Annex01FormTest test;
    return QTest::qExec(&test, {QString::fromLocal8Bit(argv[0])});
}

#include "annex01_form_test.moc"
