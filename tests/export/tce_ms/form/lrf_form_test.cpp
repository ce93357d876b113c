#include "export/tce_ms/form/ULRFTransparenciaMS.h"
#include "forms.h"
#include "platform/files/text_file.h"
#include "support/annex_desk.h"

#include <QLabel>
#include <QLineEdit>

using namespace Qt::StringLiterals;

// The form for the court's file, from the choice of a period to the file.
class LrfFormTest : public QObject
{
    Q_OBJECT

private slots:
    void offersWhatTheCourtRequires();
    void refusesWithoutItsAnnexes();
    void runsAndWritesAQuadrimester();
    void runsAndWritesTheLastBimester();
};

namespace {

struct CourtDesk : AnnexDesk
{
    CourtDesk()
        : AnnexDesk(u"MS"_s)
    {
        registerAnnexForms(dm);
    }

    void choose(const QWidget &form, const QString &list, int index) const
    {
        auto *box = form.findChild<QComboBox *>(list);
        box->setCurrentIndex(index);
        emit box->activated(index);
    }

    void writeInto(const QWidget &form) const
    {
        form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder.path());
    }

    QTemporaryDir folder;
};

QString offered(const QWidget &form)
{
    QStringList numerals;
    for (const AnnexChoice &annex : annexChoices()) {
        if (form.findChild<QPushButton *>(u"LabAnexo"_s + annex.numeral.toString())->isEnabled())
            numerals << annex.numeral.toString();
    }
    return numerals.join(u' ');
}

} // namespace

void LrfFormTest::offersWhatTheCourtRequires()
{
    CourtDesk desk;
    {
        TFrmLRFTransparenciaMS form(desk.dm);
        QCOMPARE(offered(form), u"I II VIII XII"_s);
        desk.choose(form, u"ComboPOP"_s, 1);
        QCOMPARE(offered(form), u"I II III IV V VI VII VIII XII XIII XIV"_s);
        desk.choose(form, u"ComboPER"_s, 1);
        desk.choose(form, u"ComboREF"_s, 2);
        QCOMPARE(offered(form), u"I II III IV V VI"_s);
        QCOMPARE(form.findChild<QLabel *>(u"PanelTIPO"_s)->text(),
                 u"RGF - 3º Quadrimestre (Setembro a Dezembro)"_s);
        desk.choose(form, u"ComboPER"_s, 2);
        QCOMPARE(offered(form), QString());
        QVERIFY(!form.findChild<QWidget *>(u"CheckPular"_s)->isEnabled());
        desk.choose(form, u"ComboPER"_s, 1);
        desk.choose(form, u"ComboREF"_s, 1);
        form.reject();
    }
    const TFrmLRFTransparenciaMS again(desk.dm);
    QCOMPARE(again.findChild<QLabel *>(u"PanelTIPO"_s)->text(), u"RGF - 2º Quadrimestre (Maio a Agosto)"_s);
}

void LrfFormTest::refusesWithoutItsAnnexes()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.click(form, u"BtnGerar"_s);
    desk.writeInto(form);
    DMMS().FazAnexoI = true;
    DMMS().FazAnexoXII = true;
    desk.click(form, u"BtnGerar"_s);
    QCOMPARE(
        desk.boxes.texts(),
        (QStringList{u"Informe o caminho onde o arquivo XML será gerado!!!"_s,
                     u"Existem Anexos que não foram gerados para o Periodo BIMESTRAL.\r\rFaça a geração dos "
                     "Anexos II, VIII,  e volte a executar esta rotina."_s}));
}

// A large town's simplified statement is its annex VI.
void LrfFormTest::runsAndWritesAQuadrimester()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.choose(form, u"ComboPOP"_s, 1);
    desk.choose(form, u"ComboPER"_s, 1);
    desk.choose(form, u"ComboREF"_s, 2);
    desk.click(form, u"BtnImprimirTodos"_s);
    desk.click(form, u"BtnGerar"_s);
    const QString path = desk.folder.filePath(u"LRF_TRANSPARENCIA_QUAD.XML"_s);
    QCOMPARE(desk.boxes.texts().last(), u"XML %1 gerado com sucesso!!!"_s.arg(path));
    const QByteArray file = readFile(path);
    QCOMPARE(file.count("<anexo>"), 6);
}

// The small town's last bimester needs all annexes of the RREO, two of which have typed amounts.
void LrfFormTest::runsAndWritesTheLastBimester()
{
    CourtDesk desk;
    TFrmLRFTransparenciaMS form(desk.dm);
    desk.writeInto(form);
    desk.choose(form, u"ComboREF"_s, 5);
    desk.click(form, u"BtnImprimirTodos"_s);
    desk.click(form, u"BtnGerar"_s);
    const QString path = desk.folder.filePath(u"LRF_TRANSPARENCIA_BIM.XML"_s);
    QCOMPARE(desk.boxes.texts().last(), u"XML %1 gerado com sucesso!!!"_s.arg(path));
}

int main(int argc, char **argv)
{
    LrfFormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "lrf_form_test.moc"
