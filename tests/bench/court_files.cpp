/*
 * Has the last bimester's files written for the courts of Mato Grosso do Sul and Rondônia by
 * working their forms as a user would: choose the period, run the annexes, set a folder, press the
 * button. For each court the state is set in the books and a fresh Tdm is made. Only the final
 * button is timed, and the form's last message decides whether it succeeded.
 */
#include "bench/court_files.h"

#include "export/run/run_annex.h"
#include "export/sigap/builders/sigap_annexes.h"
#include "export/sigap/builders/typed_records.h"
#include "export/sigap/form/USIGAP_RO_2015.h"
#include "export/tce_ms/form/ULRFTransparenciaMS.h"
#include "forms.h"
#include "frame/data/BaseDados.h"
#include "frame/printing/printing.h"
#include "support/recorded_messages.h"

#include <QApplication>
#include <QComboBox>
#include <QElapsedTimer>
#include <QLineEdit>
#include <QPushButton>
#include <QTemporaryDir>
#include <QTextStream>
#include <QTimer>

using namespace Qt::StringLiterals;

namespace {

// Counted from 0, so this is the sixth bimester.
constexpr int lastBimester = 5; // among the bimesters

void choose(const QWidget &form, const QString &list, int place)
{
    auto *periods = form.findChild<QComboBox *>(list);
    periods->setCurrentIndex(place);
    // Setting the index in code doesn't emit activated(), which Qt sends only for a user's choice,
    // so it is emitted by hand.
    emit periods->activated(place);
}

void click(const QWidget &form, const QString &button)
{
    form.findChild<QPushButton *>(button)->click();
}

// What the form says last tells whether the files are there.
bool writeFrom(const QWidget &form, const QString &button, const QString &court,
               const RecordedMessages &boxes)
{
    // The folder and the files in it are deleted on return; only the message and the time remain.
    const QTemporaryDir folder;
    form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder.path());
    QElapsedTimer timer;
    timer.start();
    // click() returns after the connected slots have run, so the time covers the writing.
    click(form, button);
    const qint64 taken = timer.elapsed();

    constexpr qint64 patience = 5000;
    const QString told = boxes.texts().last();
    const bool written = told.contains("com sucesso"_L1);
    QTextStream(stdout) << u"%1  %2%3"_s.arg(taken, 6).arg(court,
                                                           written ? QString() : u": not written, "_s + told)
                        << (taken > patience ? ": too long" : "") << Qt::endl;
    return written && taken <= patience;
}

bool writeForMatoGrossoDoSul(Tdm &dm, const RecordedMessages &boxes)
{
    const TFrmLRFTransparenciaMS form(dm);
    choose(form, u"ComboREF"_s, lastBimester);
    click(form, u"BtnImprimirTodos"_s);
    return writeFrom(form, u"BtnGerar"_s, u"Mato Grosso do Sul"_s, boxes);
}

bool writeForRondonia(Tdm &dm, const RecordedMessages &boxes)
{
    dm.store.SAVE_XML_DB(Table({{u"pubCodigoEntidade"_s, FieldType::Integer}}),
                         typedPublications + u".XML"_s);
    for (const SigapAnnex &annex : sigapAnnexesOfRREO()) {
        // Queued before runAnnex, because the annex's modal form holds up that call until it is
        // closed. The timer fires in the form's own event loop, presses print and closes it;
        // without it the run would wait for a user.
        QTimer::singleShot(0, qApp, [] {
            QWidget *shown = QApplication::activeModalWidget();
            click(*shown, u"BtnImprimir"_s);
            shown->close();
        });
        runAnnex(dm, annex.form, {.Tag = 2, .varMes = lastBimester, .forSigap = true});
    }
    const TFrmSigapRO2015 form(dm);
    choose(form, u"ComboMesRREO"_s, lastBimester);
    return writeFrom(form, u"BtnGerarRREO"_s, u"Rondônia"_s, boxes);
}

} // namespace

bool writeCourtFiles(Connection &year)
{
    // Both objects must last as long as the forms are at work, since they stand in for message
    // boxes and previews.
    const RecordedMessages boxes;
    const PreviewReplaced nothingShown;
    QTextStream(stdout) << "The audit courts' files of the last bimester:" << Qt::endl;
    bool quick = true;
    for (const auto &[state, write] :
         {std::pair(u"MS"_s, &writeForMatoGrossoDoSul), std::pair(u"RO"_s, &writeForRondonia)}) {
        year.execute(u"UPDATE CADCLI SET EST = :EST"_s, {{u"EST"_s, state}});
        // The state has to be stored and this connection closed before the Tdm is made for the
        // court.
        year.close();
        Tdm dm;
        registerAnnexForms(dm);
        // The call stands before the &&, so the second court is written even if the first failed.
        quick = write(dm, boxes) && quick;
    }
    return quick;
}
