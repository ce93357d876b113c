/*
 * Stores the result of a run and writes it to the places outside the form: the PDF folder,
 * workbooks and the publisher's text file. The functions keep no state between calls and take the
 * run, the tables or the path from the form. Tables, changes and their notes are collected first
 * and saved in one call. Workbooks are filled behind a waiting window that reports the row, and
 * the publisher's file is written only when its folder is set and exists.
 */
#include "annex/form/annex_outputs.h"

#include "annex/results/result_notes.h"
#include "frame/config/installation.h"
#include "frame/config/settings.h"
#include "frame/data/BaseDados.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
#include "frame/routines/publication_file.h"
#include "platform/base/messages.h"
#include "platform/files/folders.h"
#include "platform/files/paths.h"
#include "platform/workbook/workbook.h"

#include <QDir>

#include <map>

using namespace Qt::StringLiterals;

namespace {

QString publisherHeader(Tdm &dm, const ReportFamily &family, const AnnexRun &run)
{
    const Cabecalho entity = dm.headerOf(run.headedBy());
    // A type that is not a number reaches the header as 0.
    const QVariant type = dm.Conexao().value(u"SELECT TIPO FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s,
                                             {{u"EMPRESA"_s, entity.EMPRESA}});
    return family.publicationHeader({.entityName = entity.CLNT1,
                                     .entityType = type.toInt(),
                                     .city = entity.CID,
                                     .exercise = entity.MEXER,
                                     .administrator = settings::administratorName(),
                                     .now = QDateTime::currentDateTime(),
                                     .periodEnd = run.period.last});
}

} // namespace

void storeResult(Tdm &dm, const AnnexRun &run, const AnnexResult &result)
{
    std::map<QString, QStringList> noted; // by the entity that they are of
    std::vector<std::pair<QString, const Table *>> all;
    // A table may be stored under several names. The list holds pointers into result, which must
    // therefore stay unchanged until saveTogether returns.
    for (const StoredTable &stored : result.tables) {
        for (const QString &name : stored.names)
            all.emplace_back(name + ".XML"_L1, &stored.table);
        // Tables of the town are noted under no entity, the others under that of the run, so one
        // run can leave two notes.
        noted[stored.ofTown ? QString() : run.entity] += stored.names;
    }
    std::vector<std::pair<QString, StoredDatasets::Change>> changes;
    changes.reserve(result.changes.size() + noted.size() + 1);
    for (const StoredChange &change : result.changes) {
        changes.emplace_back(change.name + ".XML"_L1, change.change);
        // The note names the parts that were changed, not the table that holds them.
        noted[run.entity] += change.parts;
    }
    ResultOf of = resultOf(run);
    for (const auto &[entity, names] : noted) {
        of.entity = entity;
        // A note is saved as one more change, in the same call as the tables it describes.
        changes.push_back(noteOf(names, of));
    }
    for (const QString &name : result.withheld) {
        // Asked when nobody else stores anything: the copy may by then be a colleague's.
        const auto removeOwn = [&dm, &run, name](const std::optional<Table> &) -> std::optional<Table> {
            // The copy goes only if its note fits this run; one left by a different run stays.
            if (ResultNotes(dm.store).fits({.name = name}, resultOf(run)))
                dm.store.XML_DB_DELETE(name + ".XML"_L1);
            return std::nullopt;
        };
        changes.emplace_back(name + ".XML"_L1, removeOwn);
    }
    dm.store.saveTogether(all, changes);
}

QString registeredErrata(Tdm &dm, const ReportFamily &family, const QString &annex)
{
    // The " -" after the number keeps annexes apart: "ANEXO I -%" does not match a text that
    // begins with "ANEXO II -".
    const QString note =
        dm.Conexao()
            .value(u"SELECT FIRST 1 NOTAEXPLICATIVA FROM PPA_LDO_NOTA "
                   "WHERE TIPO = :TIPO AND ANEXO LIKE :ANEXO"_s,
                   {{u"TIPO"_s, family.errataType}, {u"ANEXO"_s, u"ANEXO %1 -%"_s.arg(annex)}})
            .toString();
    // The user is told, but the run goes on with an empty errata.
    if (note.isEmpty())
        messages().ask({.text = u"Errata não cadastrada no menu Relatórios -> Cadastro de Errata"_s});
    return note;
}

QString writePublishedPdf(const Tdm &dm, const Report &report, const QString &name)
{
    const QString folder = nativePath(RetornaDiretorio(u"AP"_s) + "PAGINA\\"_L1 + dm.ANO_PUBLICACAO + u'\\');
    requireFolder(folder);
    const QString path = QDir(folder).filePath(name + ".PDF"_L1);
    ImprimeParaArquivo(report, u"PDF"_s, path);
    return path;
}

bool fillWorkbook(const QString &path, QWidget *parent, const WorkbookFilling &fill)
{
    const QString file = nativePath(path);
    // Checked before the waiting window opens, so a wrong path ends here with a message.
    if (!QFile::exists(file)) {
        messages().ask({.text = u"O Caminho da Planilha informado não existe !"_s, .icon = Icon::Error});
        return false;
    }
    try {
        TfrmAguardeVista wait(u"Aguarde...\rPreenchendo a Planilha"_s, parent);
        wait.setCancellable(std::function(cancelWorkbook));
        wait.run([&](Progress &) {
            fill(file, [&wait](int row) {
                // The filling runs on another thread, and widgets may be touched only on their
                // own. The call is queued to the window's thread, with the row copied because it
                // is used later.
                QMetaObject::invokeMethod(&wait,
                                          [&wait, row] { wait.setSecondText(u"Linha %1"_s.arg(row)); });
            });
        });
    } catch (const NotWritable &refusal) {
        // Only a workbook that cannot be written becomes false; other exceptions pass on to
        // runAnnex.
        messages().ask({.text = refusal.message(), .icon = Icon::Warning});
        return false;
    }
    return true;
}

void offerCourtWorkbook(const QString &question, const QString &path, QWidget *parent,
                        const WorkbookFilling &fill)
{
    // The outcome is not passed on, so the court's workbook, unlike the Treasury's, has no say in
    // whether the run counts as completed.
    const Answer answer =
        messages().ask({.text = question, .icon = Icon::Question, .buttons = {Answer::Yes, Answer::No}});
    if (answer == Answer::Yes)
        fillWorkbook(path, parent, fill);
}

QString publisherFolder(Tdm &dm)
{
    if (!reportParameters(dm.Conexao()).EXPORTLRF)
        return {};
    const QString folder = nativePath(installationIni().read(u"EXPORTACAO"_s, u"PUBLICA"_s));
    // The text is tested first because a QDir made from an empty path stands for the current
    // folder, which exists.
    return !folder.isEmpty() && QDir(folder).exists() ? folder : QString();
}

void sendToPublisher(Tdm &dm, const ReportFamily &family, const QString &fileName, const AnnexRun &run,
                     const QStringList &records)
{
    const QString folder = publisherFolder(dm);
    // Without a folder nothing is sent and nothing is said. The header, which needs a query, is
    // built only when it will be written, and stands before the records.
    if (!folder.isEmpty())
        writePublicationFile(QDir(folder).filePath(fileName),
                             QStringList(publisherHeader(dm, family, run)) + records);
}
