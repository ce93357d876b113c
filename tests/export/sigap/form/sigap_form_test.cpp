/*
 * Drives the SIGAP form for RO through its widgets and checks the stored tables, the files in a
 * temporary folder and the messages shown. Each test sets up a FormDesk first and then a form on
 * its data, picks a period and clicks. Answers to questions are queued before the click that
 * raises them, and the texts are read afterwards. A click that opens a modal form does not return
 * until that form closes, so the steps inside it are put on a timer beforehand.
 */
#include "export/sigap/builders/typed_records.h"
#include "export/sigap/form/USIGAP_RO_2015.h"
#include "platform/files/text_file.h"
#include "platform/ui/grid.h"
#include "support/annex_desk.h"

#include <QInputDialog>
#include <QLineEdit>

using namespace Qt::StringLiterals;

class SigapFormTest : public QObject
{
    Q_OBJECT

private slots:
    void showsWhatHasRunForThePeriod();
    void offersWhatThePeriodHas();
    void removesNothingButThePeriod();
    void namesEachFileThatIsNotWritten();
    void tellsWhichAnnexesHaveNotRun();
    void aCancelledRunChangesNothing();
    void leavesNothingOfAnEarlierRun();
    void refusesFoldersOfOtherSystems();
    void wantsPublicationsFirst();
    void chambersMakeOnlyTheRGF();
    void chambersLackOnlyTheirOwnAnnexes();
    void keepsTheFilesOfAnotherEntity();
    void keepsWhatIsTyped();
    void aRecordChangedTwiceStaysOne();
    void keepsAllRecordsOfOtherPrograms();
    void asksBeforeARecordGoes();
    void chamberSpendingHasAllItsColumns();
};

namespace {

// A desk whose store looks as if some annexes had run. Names carry their period in front, as in
// BIM2_RREO_ANEXO03_SIGAP; the variants without period or without _SIGAP are there to show which
// names count for which period.
struct FormDesk : AnnexDesk
{
    FormDesk()
        : AnnexDesk(u"RO"_s)
    {
        // These tables have a single column and no rows: enough for an annex to count as run, too
        // little to write the file of annex 3.
        for (const QString &name :
             {u"BIM1_RREO_ANEXO03_SIGAP"_s, u"BIM2_RREO_ANEXO03_SIGAP"_s, u"BIM2_RREO_ANEXO10"_s,
              u"QUA2_RGF_ANEXO03_SIGAP"_s, u"RREO_ANEXO10_SIGAP"_s})
            dm.store.SAVE_XML_DB(Table({{u"SIGAPLRF_RO"_s}}), name + u".XML"_s);
        // Annex 4 has columns enough for its file to be written, even with no rows.
        Table pensions({{u"SEQ"_s, FieldType::Integer},
                        {u"SIGAPLRF_RO"_s},
                        {u"NOME"_s},
                        {u"QUADRO"_s, FieldType::Integer}});
        dm.store.SAVE_XML_DB(pensions, u"BIM2_RREO_ANEXO04_SIGAP.XML"_s);
        Table publications(
            {{u"pubCodigoEntidade"_s, FieldType::Integer}, {u"pubMesAnoMovimento"_s, FieldType::Date}});
        // Empty, but it has to exist: without this table the form refuses to generate the RREO.
        dm.store.SAVE_XML_DB(publications, typedPublications + u".XML"_s);
    }

    void choose(const TFrmSigapRO2015 &form, int bimester) const
    {
        // The list counts from 0, so bimester 2 is index 1, "2 - Março - Abril", whose files go to
        // the folder Abril.
        form.findChild<QComboBox *>(u"ComboMesRREO"_s)->setCurrentIndex(bimester - 1);
        form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder.path());
    }

    // Of an earlier run for April.
    QString writtenBefore(const QString &file) const
    {
        QDir(folder.path()).mkpath(u"Abril"_s);
        const QString path = folder.path() + u"/Abril/"_s + file;
        // The fixed text lets a test tell an untouched file from one that was written again.
        writeFile(path, "of an earlier run");
        return path;
    }

    // Deleted with all its contents when the desk goes out of scope.
    QTemporaryDir folder;
};

// Names the annex buttons whose accessible description says that the annex has run, as in
// "RREO_ANX_03 RREO_ANX_04". They are sorted so that the order of the widgets in the form does not
// matter.
QString readyOnes(const TFrmSigapRO2015 &form)
{
    QStringList ready;
    for (const auto *button : form.findChildren<QPushButton *>(QRegularExpression(u"_ANX_"_s))) {
        if (button->accessibleDescription().startsWith("Calculado"_L1))
            ready << button->objectName();
    }
    ready.sort();
    return ready.join(u' ');
}

} // namespace

void SigapFormTest::showsWhatHasRunForThePeriod()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    // Nothing is chosen yet: the form opens on the first bimester, for which only annex 3 is
    // stored.
    QCOMPARE(readyOnes(form), u"RREO_ANX_03"_s);
    desk.choose(form, 2);
    QCOMPARE(readyOnes(form), u"RREO_ANX_03 RREO_ANX_04"_s);
    desk.choose(form, 6);
    // The table without a period in its name, RREO_ANEXO10_SIGAP, counts for the sixth bimester.
    // BIM2_RREO_ANEXO10 did not count for the second, as it lacks the ending.
    QCOMPARE(readyOnes(form), u"RREO_ANX_10"_s);
    auto *management = form.findChild<QComboBox *>(u"ComboMesRGF"_s);
    management->setCurrentIndex(1);
    QCOMPARE(readyOnes(form), u"RGF_ANX_03 RREO_ANX_10"_s);

    // The chamber ran it since.
    const auto [notes, note] =
        noteOf({u"QUA2_RGF_ANEXO03_SIGAP"_s},
               {.lastDay = QDate(2016, 8, 31), .kind = RunPeriod::Kind::Quadrimester, .entity = u"2"_s});
    desk.dm.store.change(notes, note);
    // The form looks at the store again when the period changes, and setting the index that is
    // already current signals nothing. So it goes away and back.
    management->setCurrentIndex(0);
    management->setCurrentIndex(1);
    // A result that the notes give to entity 2 is no longer ready for the entity selected here.
    QCOMPARE(readyOnes(form), u"RREO_ANX_10"_s);
}

void SigapFormTest::offersWhatThePeriodHas()
{
    FormDesk desk;
    const TFrmSigapRO2015 form(desk.dm);
    const auto isOffered = [&](const QString &button) {
        return form.findChild<QPushButton *>(button)->isEnabled();
    };
    // Annex 14 can be made from the first bimester on, annex 10 waits for the last one, and annex
    // 13 is offered in neither.
    QVERIFY(isOffered(u"RREO_ANX_14"_s) && !isOffered(u"RREO_ANX_10"_s) && !isOffered(u"RREO_ANX_13"_s));
    desk.choose(form, 6);
    QVERIFY(isOffered(u"RREO_ANX_10"_s) && isOffered(u"RREO_ANX_11"_s) && !isOffered(u"RREO_ANX_13"_s));
    QVERIFY(isOffered(u"RGF_ANX_07"_s) && !isOffered(u"RGF_ANX_05"_s));

    auto *periods = form.findChild<QComboBox *>(u"ComboMesRGF"_s);
    const QList<QAbstractButton *> kinds =
        form.findChild<QWidget *>(u"RbRef"_s)->findChildren<QAbstractButton *>();
    // The kinds of period are taken by position: the third button gives half-years, the first
    // gives months, twelve of them, hence index 11 below.
    kinds.at(2)->click();
    periods->setCurrentIndex(1);
    QCOMPARE(periods->currentText(), u"7 - Julho - Dezembro"_s);
    QVERIFY(isOffered(u"RGF_ANX_05"_s));
    kinds.at(0)->click();
    periods->setCurrentIndex(11);
    // For a single month annex 1 remains, even for December.
    QVERIFY(isOffered(u"RGF_ANX_01"_s) && !isOffered(u"RGF_ANX_02"_s) && !isOffered(u"RGF_ANX_05"_s));
}

void SigapFormTest::removesNothingButThePeriod()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    // Queued before the click, as the question is asked and answered while the click is still
    // running. The question must name the period, and No must leave both annexes.
    desk.boxes.answerWith({Answer::No});
    desk.click(form, u"BtnApagarRREO"_s);
    QVERIFY(desk.boxes.texts().last().contains(u"2 - Março - Abril?"_s));
    QCOMPARE(readyOnes(form), u"RREO_ANX_03 RREO_ANX_04"_s);

    desk.boxes.answerWith({Answer::Yes});
    desk.click(form, u"BtnApagarRREO"_s);
    QCOMPARE(readyOnes(form), QString());
    // One neighbour for each way to delete too much: another bimester, a name without the ending,
    // the RGF, a name without period, and the typed publications.
    for (const QString &kept : {u"BIM1_RREO_ANEXO03_SIGAP"_s, u"BIM2_RREO_ANEXO10"_s,
                                u"QUA2_RGF_ANEXO03_SIGAP"_s, u"RREO_ANEXO10_SIGAP"_s, typedPublications})
        QVERIFY2(desk.dm.store.XML_DB_EXISTE(kept + u".XML"_s), qPrintable(kept));
}

// Annex 3 was stored without the columns that its file needs, and nobody has typed a projection.
void SigapFormTest::namesEachFileThatIsNotWritten()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    // Both files exist beforehand, so their absence at the end shows that the run removes outdated
    // files that it cannot replace.
    const QString revenue = desk.writtenBefore(u"RREORecCorrenteLiquida.xml"_s);
    const QString projection = desk.writtenBefore(u"ProjecaoAtuarial.xml"_s);
    desk.click(form, u"BtnGerarRREO"_s);
    const QString told = desk.boxes.texts().last();
    // Just one file is named as failed: a projection that nobody typed is left out without being
    // reported as an error.
    QVERIFY2(told.contains("RREORecCorrenteLiquida.xml: "_L1) && told.count(".xml: "_L1) == 1,
             qPrintable(told));
    QVERIFY(!QFile::exists(revenue) && !QFile::exists(projection));
    const QString files = desk.folder.path() + u"/Abril/"_s;
    // One failing file does not keep the others from being written.
    QVERIFY(QFile::exists(files + u"RREODespesaReceitaRPPS.xml"_s) &&
            QFile::exists(files + u"Publicidade.xml"_s));
    // The page is locked during a run and has to be usable again even after a partial failure.
    QVERIFY(form.findChild<QWidget *>(u"RzPageSIGAP"_s)->isEnabled());
}

// Two files of thirteen are no reason to tell of success alone.
void SigapFormTest::tellsWhichAnnexesHaveNotRun()
{
    FormDesk desk;
    // Without its table annex 3 has simply not run, so it belongs in the list below instead of
    // among the failures.
    desk.dm.store.XML_DB_DELETE(u"BIM2_RREO_ANEXO03_SIGAP.XML"_s);
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    desk.click(form, u"BtnGerarRREO"_s);
    // Annex IV is missing from the list because it is stored; X, XI and XIII are missing because
    // this bimester does not ask for them.
    QVERIFY2(desk.boxes.texts().last().endsWith(u"\rAnexo I, Anexo II, Anexo III, Anexo V, Anexo VI, Anexo "
                                                "VII, Anexo VIII, Anexo IX, Anexo XII, Anexo XIV"_s),
             qPrintable(desk.boxes.texts().last()));
}

void SigapFormTest::aCancelledRunChangesNothing()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    // Needed for the check below: isVisible is false for a form that was never shown.
    form.show();
    desk.choose(form, 2);
    const QString publications = desk.writtenBefore(u"Publicidade.xml"_s);
    // The timer fires when events are next processed, which happens within the run that the click
    // below starts. That is how the cancel arrives halfway, while the page is locked.
    QTimer::singleShot(0, &form, [&] {
        QVERIFY(!form.findChild<QWidget *>(u"RzPageSIGAP"_s)->isEnabled());
        desk.click(form, u"btncancel"_s);
    });
    desk.click(form, u"BtnGerarRREO"_s);
    // The cancel button must stop the run without closing the form.
    QVERIFY(form.isVisible());
    QCOMPARE(desk.boxes.texts().last(), u"Operação Cancelada!\rNenhum arquivo foi alterado."_s);
    QCOMPARE(readFile(publications), "of an earlier run");
    // The old file is still the only one, so the cancelled run left neither new nor half-written
    // files in the folder.
    QCOMPARE(QDir(QFileInfo(publications).path()).entryList(QDir::Files).size(), 1);
}

// April has the files of three kinds of period. Of annex II nothing is stored any more.
void SigapFormTest::leavesNothingOfAnEarlierRun()
{
    FormDesk desk;
    // The RREO file has to go although its annex is not stored. The two RGF files share the folder
    // but belong to the month and the quadrimester, which this run does not cover.
    const QString former = desk.writtenBefore(u"RREOBalancoFuncao.xml"_s);
    const QString ofMonth = desk.writtenBefore(u"RGFDespesaComPessoalDetalhada.xml"_s);
    const QString ofQuadrimester = desk.writtenBefore(u"RGFDespesaComPessoal.xml"_s);
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    desk.click(form, u"BtnGerarRREO"_s);
    QVERIFY(!QFile::exists(former) && QFile::exists(ofMonth) && QFile::exists(ofQuadrimester));
}

void SigapFormTest::refusesFoldersOfOtherSystems()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    // A path with a drive letter and a relative one: on a system without drives both would name
    // something inside the working directory.
    for (const QString &folder : {u"C:\\SIGAP\\"_s, u"sigap"_s}) {
        form.findChild<QLineEdit *>(u"EdtLocal"_s)->setText(folder);
        desk.click(form, u"BtnGerarRREO"_s);
        QVERIFY(desk.boxes.texts().last().startsWith(u"Esta pasta não é deste computador:\r"_s + folder));
    }
    // Refusing must come before any folder is made, so nothing may have appeared in the working
    // directory.
    QVERIFY(!QFileInfo::exists(u"sigap"_s) && !QFileInfo::exists(u"C:"_s));
}

void SigapFormTest::wantsPublicationsFirst()
{
    FormDesk desk;
    // Missing altogether, unlike the empty table of the desk, which is enough to go on.
    desk.dm.store.XML_DB_DELETE(typedPublications + u".XML"_s);
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    desk.click(form, u"BtnGerarRREO"_s);
    QCOMPARE(desk.boxes.texts().last(), u"Operação Cancelada!\rInforme os dados de Publicação [SIGAP]"_s);
}

void SigapFormTest::chambersMakeOnlyTheRGF()
{
    FormDesk desk;
    // TIPO = 2 picks a chamber. It is selected before the form is built, so that the form opens
    // for that entity.
    desk.dm.ENTIDADE_SELECIONADA =
        desk.dm.Conexao().value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2"_s).toString();
    TFrmSigapRO2015 form(desk.dm);
    // isHidden asks about the button itself; isVisible would be false here in any case, as the
    // form is not shown.
    QVERIFY(!form.findChild<QWidget *>(u"btnCamera"_s)->isHidden());
    desk.choose(form, 2);
    desk.click(form, u"RREO_ANX_03"_s);
    desk.click(form, u"BtnGerarRREO"_s);
    // One message for each click: both the single annex and the whole RREO are refused.
    QCOMPARE(desk.boxes.texts().size(), 2);
    QVERIFY(
        desk.boxes.texts().last().startsWith(u"Este Relatório deverá ser elaborado pelo Poder Executivo"_s));
}

// The chamber's report has no debt, guarantees or credit operations.
void SigapFormTest::chambersLackOnlyTheirOwnAnnexes()
{
    FormDesk desk;
    desk.dm.ENTIDADE_SELECIONADA =
        desk.dm.Conexao().value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2"_s).toString();
    desk.dm.store.SAVE_XML_DB(Table({{u"GRUPO"_s}, {u"ORDEM"_s}}), u"QUA1_RGF_ANEXO07_SIGAP.XML"_s);
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 2);
    desk.click(form, u"BtnGerarRGF"_s);
    QVERIFY2(desk.boxes.texts().last().endsWith("sem arquivo:\rAnexo I"_L1),
             qPrintable(desk.boxes.texts().last()));
}

// Both have the same names, and what the one computed is gone once the other has run.
void SigapFormTest::keepsTheFilesOfAnotherEntity()
{
    FormDesk desk;
    // A new form for each run, so that nothing remembered from the previous answer can decide the
    // next one.
    const auto generate = [&desk] {
        TFrmSigapRO2015 form(desk.dm);
        desk.choose(form, 2);
        desk.click(form, u"BtnGerarRREO"_s);
    };
    QDir(desk.folder.path()).mkpath(u"Abril"_s);
    const QString file = desk.folder.path() + u"/Abril/RREODespesaReceitaRPPS.xml"_s;
    // The code inside the file is how its owner is recognised: the question below names entity 7.
    const QByteArray theirs = "<drpCodigoEntidade>7</drpCodigoEntidade>";
    writeFile(file, theirs);
    // No must leave the file byte for byte as it was; Yes, further down, lets the run replace it.
    desk.boxes.answerWith({Answer::No});
    generate();
    QVERIFY(desk.boxes.texts().last().startsWith(u"A pasta já tem arquivos da entidade 7:"_s));
    QCOMPARE(readFile(file), theirs);
    desk.boxes.answerWith({Answer::Yes});
    generate();
    QVERIFY(readFile(file) != theirs);

    // One that would only be removed is theirs, too.
    const QString removed = desk.folder.path() + u"/Abril/RREOBalancoFuncao.xml"_s;
    // The run with Yes has replaced the other file, so this one alone still belongs to entity 7.
    // Nothing is stored for its annex, so it would be deleted without a successor, and that needs
    // the same question.
    writeFile(removed, theirs);
    desk.boxes.answerWith({Answer::No});
    generate();
    QCOMPARE(readFile(removed), theirs);
}

void SigapFormTest::keepsWhatIsTyped()
{
    FormDesk desk;
    TFrmSigapRO2015 form(desk.dm);
    desk.choose(form, 1);
    // Set before the click on BtnPublicidade, which blocks until the typing form closes. The steps
    // run inside the event loop of that form.
    QTimer::singleShot(0, qApp, [] {
        QWidget *typing = QApplication::activeModalWidget();
        // Keys go to the widget with the focus, which exists only once the window is active, so
        // the test waits for that.
        QTRY_COMPARE(QApplication::activeWindow(), typing);
        QTest::mouseClick(typing->findChild<QPushButton *>(u"btnIncluir"_s), Qt::LeftButton);
        for (const QChar digit : u"77"_s) // the first one opens the editor, which takes the other
            QTest::keyClicks(QApplication::focusWidget(), digit);
        auto *grid = typing->findChild<Grid *>();
        // The ellipsis opens a further modal dialog, so its answer must also be waiting before the
        // signal is emitted.
        QTimer::singleShot(0, qApp, [] {
            auto *pick = qobject_cast<QInputDialog *>(QApplication::activeModalWidget());
            pick->setTextValue(u"9 - Internet"_s);
            pick->accept();
        });
        emit grid->ellipsisPressed(grid->currentRow(), u"pubTipoMeioComunicacao"_s);
        AnnexDesk::click(*typing, u"btnConfirmar"_s);
    });
    desk.click(form, u"BtnPublicidade"_s);
    const Table typed = desk.dm.store.LOAD_XML_DB(typedPublications + u".XML"_s).value();
    QCOMPARE(typed.count(), 1);
    const int row = typed.firstRow().value();
    QCOMPARE(typed.integer(row, u"pubCodigoEntidade"), 77);
    // The date was not typed: the form fills in the last day of the chosen bimester, 29 February
    // in the leap year 2016.
    QCOMPARE(typed.value(row, u"pubMesAnoMovimento").toDate(), QDate(2016, 2, 29));
    // Only the code in front of "9 - Internet" is stored.
    QCOMPARE(typed.text(row, u"pubTipoMeioComunicacao"), u"9"_s);
}

namespace {

// What the user does in the form of the publications, which then stands over the other one.
void atPublications(const TFrmSigapRO2015 &form, const std::function<void(QWidget &typing, Grid &grid)> &act)
{
    // Capturing act by reference works because the click below returns only after the typing form
    // has closed, when act has already run.
    QTimer::singleShot(0, qApp, [&act] {
        QWidget *typing = QApplication::activeModalWidget();
        QTRY_COMPARE(QApplication::activeWindow(), typing);
        act(*typing, *typing->findChild<Grid *>());
    });
    AnnexDesk::click(form, u"BtnPublicidade"_s);
}

// Types into the cell of the current row, with the column found by field name. The focus is looked
// up again for each letter, because the first key opens an editor that takes the others.
void typeInto(Grid &grid, const QString &field, const QString &text)
{
    const int column = grid.table()->findColumn(field).value();
    grid.setCurrentIndex(grid.table()->indexOf(grid.currentRow(), column));
    for (const QChar letter : text)
        QTest::keyClicks(QApplication::focusWidget(), letter);
}

} // namespace

// The record was typed with a program that gives it no number.
void SigapFormTest::aRecordChangedTwiceStaysOne()
{
    FormDesk desk;
    const QString name = typedPublications + u".XML"_s;
    Table records = desk.dm.store.LOAD_XML_DB(name).value();
    // The record gets no number, so saving has to recognise it by other means than that.
    records.append({{u"pubCodigoEntidade", 77}, {u"pubMesAnoMovimento", QDate(2016, 2, 29)}});
    desk.dm.store.SAVE_XML_DB(records, name);
    const TFrmSigapRO2015 form(desk.dm);
    atPublications(form, [&](const QWidget &typing, Grid &grid) {
        grid.setCurrentRow(0);
        // Day, month and year without separators, read as 30 March 2016.
        typeInto(grid, u"pubDataPublicacao"_s, u"30032016"_s);
        desk.dm.store.change(name, [](const std::optional<Table> &stored) { // on another workstation
            Table theirs = stored.value();
            theirs.set(0, u"pubDescricao", u"RREO"_s);
            return theirs;
        });
        AnnexDesk::click(typing, u"btnConfirmar"_s);
    });
    const Table typed = desk.dm.store.LOAD_XML_DB(name).value();
    // Both changes must end in the same record: the description from the other workstation and the
    // date typed here. Two records would mean that the edited one was taken for a new one.
    QCOMPARE(typed.count(), 1);
    const int row = typed.firstRow().value();
    QCOMPARE(typed.text(row, u"pubDescricao"), u"RREO"_s);
    QCOMPARE(typed.value(row, u"pubDataPublicacao").toDate(), QDate(2016, 3, 30));
}

// They store the records without their numbers, while the form is open here.
void SigapFormTest::keepsAllRecordsOfOtherPrograms()
{
    FormDesk desk;
    const QString name = typedPublications + u".XML"_s;
    // Builds a table as the other programs store it: no numbers, and the same date for each
    // entity, so only the entity tells the records apart.
    const auto recordsOf = [](std::initializer_list<int> entities) {
        Table records(
            {{u"pubCodigoEntidade"_s, FieldType::Integer}, {u"pubMesAnoMovimento"_s, FieldType::Date}});
        for (const int entity : entities)
            records.append({{u"pubCodigoEntidade", entity}, {u"pubMesAnoMovimento", QDate(2016, 2, 29)}});
        return records;
    };
    desk.dm.store.SAVE_XML_DB(recordsOf({77, 78}), name);
    const TFrmSigapRO2015 form(desk.dm);
    atPublications(form, [&](const QWidget &typing, Grid &grid) {
        grid.setCurrentRow(0);
        typeInto(grid, u"pubDataPublicacao"_s, u"30032016"_s);
        // Replaces the whole table while the change to entity 77 is still unsaved. Confirming must
        // add that change to the four records now stored, without falling back to the two that
        // were loaded.
        desk.dm.store.SAVE_XML_DB(recordsOf({77, 78, 79, 80}), name);
        AnnexDesk::click(typing, u"btnConfirmar"_s);
    });
    const Table typed = desk.dm.store.LOAD_XML_DB(name).value();
    QStringList entities;
    for (const int row : typed.rows()) {
        entities << typed.text(row, u"pubCodigoEntidade");
        // The date must be empty for each entity except 77, the one edited here.
        QCOMPARE(typed.value(row, u"pubDataPublicacao").isNull(), entities.last() != "77"_L1);
    }
    // Sorted, since the order in which the records are stored does not matter here.
    entities.sort();
    QCOMPARE(entities.join(u' '), u"77 78 79 80"_s);
}

void SigapFormTest::asksBeforeARecordGoes()
{
    FormDesk desk;
    const TFrmSigapRO2015 form(desk.dm);
    atPublications(form, [&desk](const QWidget &typing, const Grid &grid) {
        AnnexDesk::click(typing, u"btnIncluir"_s);
        // The answers are used in order: No to the first removal, which keeps the record, and Yes
        // to the second.
        desk.boxes.answerWith({Answer::No, Answer::Yes});
        AnnexDesk::click(typing, u"btnRemover"_s);
        QCOMPARE(desk.boxes.texts().last(), u"Deseja realmente excluir esse registro"_s);
        QCOMPARE(grid.table()->table().count(), 1);
        AnnexDesk::click(typing, u"btnRemover"_s);
        QCOMPARE(grid.table()->table().count(), 0);
        AnnexDesk::click(typing, u"btnConfirmar"_s);
    });
}

// Other programs open this table, too.
void SigapFormTest::chamberSpendingHasAllItsColumns()
{
    FormDesk desk;
    desk.dm.ENTIDADE_SELECIONADA =
        desk.dm.Conexao().value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2"_s).toString();
    const TFrmSigapRO2015 form(desk.dm);
    // No wait for the focus here: the buttons are clicked directly and nothing is typed.
    QTimer::singleShot(0, qApp, [] {
        const QWidget *typing = QApplication::activeModalWidget();
        AnnexDesk::click(*typing, u"btnIncluir"_s);
        AnnexDesk::click(*typing, u"btnConfirmar"_s);
    });
    desk.click(form, u"btnCamera"_s);
    const Table typed = desk.dm.store.LOAD_XML_DB(typedChamberSpending + u".XML"_s).value();
    QStringList columns;
    for (const Field &field : typed.fields())
        columns << field.name;
    // Names and order are both compared, with IDENTIDADE at the end, although the record was
    // confirmed without typing anything.
    QCOMPARE(columns.join(u' '), u"incCodigoEntidade incQuadrimestre incSemestre incMesAnoMovimento "
                                 "incDotFinal incRecDevolvidos incGastFoPag incDespInativos IDENTIDADE"_s);
    const int row = typed.firstRow().value();
    // The form fills in the month by itself but leaves the quadrimester null instead of storing a
    // zero.
    QVERIFY(typed.value(row, u"incMesAnoMovimento").isValid() &&
            typed.value(row, u"incQuadrimestre").isNull());
}

// The form needs widgets, so this test runs with a full QApplication.
QTEST_MAIN(SigapFormTest)
#include "sigap_form_test.moc"
