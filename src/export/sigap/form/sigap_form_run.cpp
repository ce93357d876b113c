/*
 * Carries out the export for the court of Rondônia: marks which annexes have stored copies that
 * fit the period, runs or deletes them, and turns the ready ones into XML files. showReady sets
 * the marks on the page, and wantedFiles and lackingAnnexes read those marks instead of the store,
 * so the marks must be renewed after a run or a deletion. generate makes its checks and hands the
 * list to write, which has make build the contents in memory before replaceFolder touches the
 * disk. A cancel therefore leaves the folder as it was.
 */
#include "export/run/output_folder.h"
#include "export/run/run_annex.h"
#include "export/sigap/builders/rreo.h"
#include "export/sigap/builders/typed_records.h"
#include "export/sigap/form/USIGAP_RO_2015.h"
#include "frame/routines/text_routines.h"
#include "platform/base/messages.h"
#include "platform/base/whole_number.h"
#include "platform/files/folders.h"
#include "platform/files/text_file.h"

#include <QCoreApplication>
#include <QDir>
#include <QLabel>
#include <QLineEdit>
#include <QProgressBar>
#include <QRegularExpression>
#include <QScopeGuard>

using namespace Qt::StringLiterals;

namespace {

void warn(const QString &text)
{
    messages().ask({.text = text, .icon = Icon::Warning});
}

// One wording for the code read from a file and for the code of this run, so that equal codes give
// equal texts.
QString entityWithCode(int code)
{
    return u"entidade %1"_s.arg(code);
}

// Finds the first element whose name ends in CodigoEntidade, whatever its prefix, and takes the
// digits behind it. A file without records has no such element; toInt() then gives 0 and the owner
// is empty.
QString ownerOf(const QByteArray &file)
{
    static const QRegularExpression code(u"CodigoEntidade>(\\d+)<"_s);
    const int found = code.match(QString::fromLatin1(file)).captured(1).toInt();
    return found == 0 ? QString() : entityWithCode(found);
}

// What an earlier run left must not pass for this one's. Files of other reports and kinds of period, which
// lie in the same folder, stay.
void replaceFolder(const QString &folder, const QStringList &possible,
                   const std::map<QString, QByteArray> &files)
{
    requireFolder(folder);
    std::map<QString, QByteArray> written;
    QStringList removed;
    // With A, B and C possible and only A made, A is written and B and C are removed. A name that
    // is missing from possible is not written, so that list has to cover whatever make() can give.
    for (const QString &name : possible) {
        if (const auto file = files.find(name); file != files.end())
            written[folder + name] = file->second;
        else
            removed << folder + name;
    }
    replaceFiles(written, removed);
}

} // namespace

// showReady tests the copies against this and write opens the ExportSource with it, so an annex is
// marked ready by the same period, kind and entity that the export then asks for.
ResultOf TFrmSigapRO2015::wanted(const RunPeriod &period) const
{
    return {.lastDay = period.last, .kind = period.kind, .entity = m_dm.countedAs(m_dm.ENTIDADE_SELECIONADA)};
}

void TFrmSigapRO2015::showReady(SigapPage &page)
{
    const RunPeriod period = page.period();
    const ResultNotes notes(m_dm.store);
    const auto isReady = [&](const QString &name) {
        // Being stored is not enough: the copy may come from a run for something else, which its
        // note tells.
        return m_dm.store.XML_DB_EXISTE(name + u".XML"_s) && isFor(wanted(period), name, notes);
    };
    for (std::size_t i = 0; i < page.annexes().size(); ++i) {
        const SigapAnnex &annex = page.annexes()[i];
        // One missing copy keeps the whole annex from being ready. An annex not offered for the
        // period is never ready, even if copies of it are stored.
        page.setReady(i, isOffered(annex, period) && std::ranges::all_of(copiesOf(annex, period), isReady));
    }
}

// The RREO is of the whole town; its executive makes it.
bool TFrmSigapRO2015::VerificaCM(const SigapPage &page) const
{
    // Stops a chamber for the RREO alone; its RGF goes on. Both running an annex and generating
    // files ask this first.
    if (!EntidadeCamara || page.report() != SigapPage::RREO)
        return true;
    messages().ask({.text =
                        u"Este Relatório deverá ser elaborado pelo Poder Executivo conforme disposto no LRF, "
                        "Art2, Inciso I, alíneas \"a\" e \"b\" do inciso II e §1º - Anexo I"_s});
    return false;
}

void TFrmSigapRO2015::runAnnexOf(SigapPage &page, std::size_t annex)
{
    if (!VerificaCM(page))
        return;
    const AnnexOrder order{
        .Tag = 2, .varMes = page.periodIndex(), .kind = page.period().kind, .forSigap = true};
    if (runAnnex(m_dm, page.annexes()[annex].form, order))
        showReady(page); // a run can leave nothing for the court
}

void TFrmSigapRO2015::removeCopies(SigapPage &page)
{
    const RunPeriod period = page.period();
    const Answer answer = messages().ask(
        {.text = u"Deseja realmente excluir os arquivos temporários da referencia: \r\n%1?\r\n\r\nSerá "
                 "necessário reimprimir todos os anexos dessa referência!"_s.arg(period.text),
         .caption = u"Atenção!"_s,
         .icon = Icon::Question,
         .buttons = {Answer::Yes, Answer::No}});
    if (answer != Answer::Yes)
        return;
    try {
        // The pattern delete and the deletes by name belong to one transaction. An Error in any of
        // them skips the commit, and the marks on the page are then left alone.
        Transaction together(m_dm.Conexao(), u"XMLFORFILES"_s);
        // For the stamp BIM2 and the report RREO this takes BIM2_RREO_ANEXO02_SIGAP.XML.
        // BIM2_RREO_ANEXO14_RESUMO_RP.XML, which contentsOf stores, lacks SIGAP in its name and
        // stays.
        m_dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO STARTING WITH :PERIODO"
                               " AND NOMEARQUIVO CONTAINING 'SIGAP'"_s,
                               {{u"PERIODO"_s, period.stamp + u'_' + page.reportName()}});
        // Copies of the annexes offered at the year's end are deleted by their full names, without
        // relying on the pattern above. In a period that doesn't offer them nothing is deleted
        // here.
        for (const SigapAnnex &annex : page.annexes()) {
            if (annex.offered != SigapAnnex::AtYearsEnd || !isOffered(annex, period))
                continue;
            for (const QString &name : copiesOf(annex, period))
                m_dm.Conexao().execute(u"DELETE FROM XMLFORFILES WHERE NOMEARQUIVO = :NOME"_s,
                                       {{u"NOME"_s, name + u".XML"_s}});
        }
        together.commit();
    } catch (const Error &) {
        warn(u"Erro ao excluir arquivos!"_s);
        return;
    }
    messages().ask({.text = u"Arquivos excluídos com sucesso!"_s, .caption = u"Informação"_s});
    showReady(page);
}

// 0: the entity has none.
int TFrmSigapRO2015::courtCode()
{
    // With no entity selected the default one counts.
    const QString entity =
        m_dm.ENTIDADE_SELECIONADA.isEmpty() ? m_dm.ENTIDADE_PADRAO() : m_dm.ENTIDADE_SELECIONADA;
    const QString code =
        m_dm.Conexao()
            .value(u"SELECT CODAUDESP FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s, {{u"EMPRESA"_s, entity}})
            .toString()
            .trimmed();
    // A blank code must not reach wholeNumber; it becomes the 0 on which generate stops.
    return code.isEmpty() ? 0 : wholeNumber(RetiraPontuacao(code));
}

std::vector<TFrmSigapRO2015::Wanted> TFrmSigapRO2015::wantedFiles(const SigapPage &page) const
{
    std::vector<Wanted> files;
    for (std::size_t i = 0; i < page.annexes().size(); ++i) {
        const SigapAnnex &annex = page.annexes()[i];
        if (!page.isReady(i))
            continue;
        for (const SigapFile &file : filesOf(annex, page.period()))
            files.push_back({u"Anexo "_s + annex.numeral, file});
    }
    // The typed files only accompany annexes. Without this return they would make the list
    // non-empty, and generate would not tell the user that no annex is ready.
    if (files.empty())
        return {};
    for (const SigapFile &file : typedFiles(EntidadeCamara && page.report() == SigapPage::RGF))
        files.push_back({file.fileName(), file});
    return files;
}

// "Anexo I", which the entity owes for the period and nobody has run for it.
QStringList TFrmSigapRO2015::lackingAnnexes(const SigapPage &page) const
{
    QStringList lacking;
    for (std::size_t i = 0; i < page.annexes().size(); ++i) {
        const SigapAnnex &annex = page.annexes()[i];
        // A chamber doesn't owe the annexes that are due from towns, so they are not held against
        // it.
        const bool isDue = !EntidadeCamara || annex.offered != SigapAnnex::DueFromTowns;
        if (isDue && isOffered(annex, page.period()) && !page.isReady(i))
            lacking << u"Anexo "_s + annex.numeral;
    }
    return lacking;
}

// The checks go from cheap to costly, and each one that fails ends the export with nothing
// written. keepFolder comes before them, so it is called even when the export is then refused.
void TFrmSigapRO2015::generate(const SigapPage &page)
{
    keepFolder();
    if (!VerificaCM(page) || !isOutputFolder(EdtLocal->text()))
        return;
    // Asks whether the publications were ever stored, not whether there are any. An empty table
    // passes here, and write mentions it at the end.
    if (!m_dm.store.XML_DB_EXISTE(typedPublications + u".XML"_s)) {
        warn(u"Operação Cancelada!\rInforme os dados de Publicação [SIGAP]"_s);
        return;
    }
    const int code = courtCode();
    if (code == 0) {
        warn(u"Operação Cancelada!\rA entidade não tem o código do Tribunal de Contas no seu cadastro."_s);
        return;
    }
    const std::vector<Wanted> files = wantedFiles(page);
    if (files.empty()) {
        warn(
            u"Nenhuma Informação encontrada para geração de Arquivos.\r\nVisualize os Anexo Equivalentes aos "
            "arquivos que pretende Gerar.\r\n\r\nOperação Cancelada!"_s);
        return;
    }
    write(page, files, code);
}

void TFrmSigapRO2015::write(const SigapPage &page, const std::vector<Wanted> &files, int code)
{
    const RunPeriod period = page.period();
    // cleanPath drops a trailing slash, so "/saida/" and "/saida" give the same folder. The slash
    // at the end is needed because replaceFolder puts the file name directly behind it.
    const QString folder = QDir::cleanPath(EdtLocal->text().trimmed()) + u'/' + period.lastMonth() + u'/';
    const QStringList possible = possibleFiles(period);
    // Asked before the files are built, so that a refusal costs no work.
    if (!mayReplace(folder, possible, ownerOf, entityWithCode(code)))
        return;

    // SigapRun holds a reference to the source, which therefore has to be declared first and
    // outlive it.
    ExportSource source(m_dm.store, wanted(period));
    const SigapRun run{source, code, period};
    const std::optional<Made> made = make(files, run);
    if (!made) {
        messages().ask({.text = u"Operação Cancelada!\rNenhum arquivo foi alterado."_s});
        return;
    }
    // Done even when some files failed: those that were made are written, and an old file under
    // the name of a failed one is removed if it is among the possible names.
    replaceFolder(folder, possible, made->files);
    if (!made->failed.isEmpty()) {
        warn(u"Arquivos de %1 que não foram gerados:\r\r"_s.arg(page.reportName()) +
             made->failed.join(u'\r'));
        return;
    }
    QString done = u"Arquivos de %1 gerados com sucesso\r"_s.arg(page.reportName()) + folder;
    // Builds the publication records once more just to count them, since made holds finished
    // bytes.
    if (Publicidade(run).count() == 0)
        done += u"\r\rO arquivo Publicidade.xml não tem registros: nenhuma publicação desta entidade foi "
                "digitada com a referência %1."_s.arg(period.last.toString(u"dd/MM/yyyy"_s));
    const QStringList lacking = lackingAnnexes(page);
    if (!lacking.isEmpty())
        done +=
            u"\r\rAinda não calculados para o período, e por isso sem arquivo:\r"_s + lacking.join(u", "_s);
    messages().ask({.text = done});
}

// Nothing when the user has cancelled it. Without the database it is lost as a whole.
std::optional<TFrmSigapRO2015::Made> TFrmSigapRO2015::make(const std::vector<Wanted> &files,
                                                           const SigapRun &run)
{
    lock(true);
    // Unlocks the form on each way out: the normal end, a cancel and an exception.
    const auto unlocked = qScopeGuard([this] { lock(false); });
    prgGeral->setRange(0, static_cast<int>(files.size()));

    Made made;
    int place = 0;
    for (const auto &[caption, file] : files) {
        LblArqRREO->setText(u"Gerando %1 (%2 de %3)"_s.arg(caption).arg(++place).arg(files.size()));
        // The loop keeps the interface thread busy, so a click on cancel is handled here, between
        // two files. The file being made is finished first.
        QCoreApplication::processEvents();
        if (m_cancelled)
            return std::nullopt;
        const QString name = file.fileName();
        try {
            // A file that depends on a copy which isn't stored is skipped silently: it is neither
            // made nor failed.
            if (file.onlyWith.isEmpty() ||
                m_dm.store.XML_DB_EXISTE(copyName(file.onlyWith, run.period) + u".XML"_s))
                made.files[name] = contentsOf(file, run);
        } catch (const DatabaseError &) {
            // Passed on instead of being listed in failed, because the handlers below would go on
            // to the next file.
            throw;
        } catch (const ResultRefused &refused) {
            made.failed << name + u": "_s + refused.annex();
        } catch (const Error &error) {
            made.failed << name + u": "_s + error.message();
        }
        prgGeral->setValue(place);
    }
    return made;
}

QByteArray TFrmSigapRO2015::contentsOf(const SigapFile &file, const SigapRun &run)
{
    SigapRecords records = file.fill(run);
    // The summary is taken from the records before they become bytes, and goes to the store, not
    // to the folder. It stays there even if the user cancels at a later file.
    if (file.fill == RREOrestosapagar)
        m_dm.store.SAVE_XML_DB(carriedOverByPower(records),
                               run.period.stamp + u"_RREO_ANEXO14_RESUMO_RP.XML"_s);
    // At least 1, because a QProgressBar with the range 0 to 0 shows a busy indicator instead of a
    // full bar.
    prgStatus->setRange(0, std::max(1, records.count()));
    prgStatus->setValue(prgStatus->maximum());
    return records.file(file.name);
}
