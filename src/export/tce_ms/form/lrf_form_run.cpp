/*
 * Prints the annexes singly or all in a row, and makes the court's XML file out of their stored
 * results. Both buttons read the ready flags in DMMS(): BtnImprimirTodosClick() after a batch, to
 * mark what was done, and BtnGerarClick() before it goes on to generate(), which needs the flag of
 * each required annex. generate() reads the form first and then works over a connection of its
 * own, which the wait dialog can cancel. Layout errors come back as texts split by a carriage
 * return, which joined() groups; reportOn() groups the outcomes of a batch by their wording.
 */
#include "export/run/output_folder.h"
#include "export/source/export_source.h"
#include "export/tce_ms/CriandoXML.h"
#include "export/tce_ms/form/ULRFTransparenciaMS.h"
#include "export/tce_ms/rreo/prepared_results.h"
#include "frame/config/installation.h"
#include "frame/data/BaseDados.h"
#include "frame/data/portal_publication.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
#include "platform/base/messages.h"
#include "platform/data/packet.h"
#include "platform/files/folders.h"
#include "platform/files/text_file.h"

#include <QCheckBox>
#include <QComboBox>
#include <QDir>
#include <QLineEdit>
#include <QPushButton>
#include <QRegularExpression>

using namespace Qt::StringLiterals;

namespace {

void complain(const QString &text, const QString &caption, Icon icon)
{
    messages().ask({.text = text, .caption = caption, .icon = icon});
}

// The message of each annex once, with all its lines below.
QString joined(const QStringList &errors)
{
    QStringList lines;
    QString annex;
    for (const QString &error : errors) {
        const QString head = error.section(u'\r', 0, 0);
        // Only neighbours are compared, so the errors of one annex must follow one another. Two of
        // annex 2 give its message and then both places; with an error of annex 1 between them the
        // message would stand twice.
        if (head != annex)
            lines << head;
        lines << error.section(u'\r', 1);
        annex = head;
    }
    return lines.join(u'\r');
}

QString reportOn(const std::vector<AnnexOutcome> &outcomes, const std::vector<AnnexInTurn> &wanted)
{
    // What several annexes say stands once, behind their names.
    std::vector<std::pair<QString, QStringList>> remarks;
    for (const AnnexOutcome &outcome : outcomes) {
        // What failed becomes a single remark with its messages joined. The prefix keeps it apart
        // from the same words about a completed annex.
        const QStringList texts = outcome.completed
                                      ? outcome.messages
                                      : QStringList(u"Não gerado. "_s + outcome.messages.join(u'\r'));
        for (const QString &text : texts) {
            auto known = std::ranges::find(remarks, text, &std::pair<QString, QStringList>::first);
            // Remarks stay in the order in which they first came up. The vector may move when it
            // grows, so the iterator is taken anew from insert().
            if (known == remarks.end())
                known = remarks.insert(known, {text, {}});
            known->second << outcome.caption;
        }
    }
    QStringList lines;
    for (const auto &[text, annexes] : remarks)
        lines << u"%1: %2"_s.arg(annexes.join(u", "_s), text);
    QStringList notBegun;
    // Outcomes stand in the order of the wanted annexes and end where the user cancelled: with 3
    // outcomes for 5 annexes, those at 3 and 4 were not begun.
    for (std::size_t i = outcomes.size(); i < wanted.size(); ++i)
        notBegun << wanted[i].caption;
    if (!notBegun.isEmpty())
        lines << u"Cancelado antes de: "_s + notBegun.join(u", "_s);
    // The heading goes above remarks only. When all went well without any, the text stays empty,
    // and by that the caller knows to report plain success.
    if (!lines.isEmpty() && notBegun.isEmpty() && std::ranges::all_of(outcomes, &AnnexOutcome::completed))
        lines.prepend(u"Relatórios gerados. Antes da Geração do XML, verifique:"_s);
    return lines.join(u"\r\r"_s);
}

const QString town = u"prefeitura"_s;
const QString chamber = u"câmara"_s;

// The file doesn't name its entity, but annex II, the debt, is in each one of a town and in none of a
// chamber.
QString ownerOf(const QByteArray &file)
{
    // The file has a line break and indentation between the two tags, as lrfFile() writes them, so
    // blanks must be allowed there.
    static const QRegularExpression debt(u"<anexo>\\s*<numero>2</numero>"_s);
    // Without an annex there is nothing to tell the entity by, and the empty text says so.
    if (!file.contains("<anexo>"))
        return {};
    return debt.match(QString::fromLatin1(file)).hasMatch() ? town : chamber;
}

} // namespace

void TFrmLRFTransparenciaMS::run(std::size_t place)
{
    const AnnexChoice &annex = annexChoices()[place];
    // An annex that chambers don't have gets a page that says so instead of its form, and still
    // counts as used.
    if (isForbiddenToChambers(annex)) {
        ImprimeRelatorio(notApplicablePage(m_dm.cdsCabRel(), u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s,
                                           *annex.forChambers));
    } else {
        AnnexOrder order = orderForPeriod();
        // Outside a bimester the check box counts as not set, whatever it shows.
        order.closes = isBimester() && CheckClose->isChecked();
        runAnnex(m_dm, formOf(annex), order);
    }
    markUsed(place);
}

// The summary reads annex IX, which the court asks for at the end of the year alone.
QString TFrmLRFTransparenciaMS::missingForSummary() const
{
    const QStringList required = requiredAnnexes(period());
    // This concerns periods that require XIV without IX, such as a town's third bimester. In the
    // sixth both are required, and BtnGerarClick() asks for IX itself.
    if (!isBimester() || !required.contains(u"XIV"_s) || required.contains(u"IX"_s))
        return {};
    try {
        ExportSource source(m_dm.store, wantedResults());
        if (source.find(u"RREO_ANEXO09_R"_s))
            return {};
    } catch (const DatabaseError &) {
        // A database that fails must not pass for a result that is missing, so this handler stands
        // before the wider one and lets the error through.
        throw;
    } catch (const Error &) {
        // of another period
    }
    return u"O Anexo XIV usa os valores do Anexo IX deste período, que não está nesta lista. Imprima-o antes "
           "no menu RREO, ou o Anexo XIV não será gerado.\r\r"_s;
}

// Nothing comes back when the user cancels, true for Yes, and false for No as well as for Ok,
// which is offered where publishing isn't allowed.
std::optional<bool> TFrmLRFTransparenciaMS::askWhetherToPublish(std::size_t count) const
{
    const bool mayPublish = PodePublicarWeb(m_dm.Conexao());
    const QString question =
        mayPublish ? u"Deseja publicar os relatórios no Portal da Transparência?"_s : u"Deseja começar?"_s;
    const QString text = missingForSummary() +
                         u"Serão gerados %1 anexos, um após o outro, sem outras perguntas.\r"_s.arg(count) +
                         question;
    const Answer answer =
        messages().ask({.text = text,
                        .icon = Icon::Question,
                        .buttons = mayPublish ? std::vector{Answer::Yes, Answer::No, Answer::Cancel}
                                              : std::vector{Answer::Ok, Answer::Cancel}});
    if (answer == Answer::Cancel)
        return std::nullopt;
    return answer == Answer::Yes;
}

void TFrmLRFTransparenciaMS::BtnImprimirTodosClick()
{
    std::vector<AnnexInTurn> wanted;
    std::vector<std::size_t> places;
    for (std::size_t i = 0; i < m_annexes.size(); ++i) {
        const AnnexChoice &annex = annexChoices()[i];
        if (!m_annexes[i]->isEnabled())
            continue;
        // Kept before forms are compared, so that both annexes of a shared form can be marked
        // below although it runs once.
        places.push_back(i);
        const auto isSameForm = [this, &annex](const AnnexInTurn &other) {
            return other.form == formOf(annex);
        };
        if (std::ranges::none_of(wanted, isSameForm)) // one statement can stand for two annexes
            wanted.push_back(
                {.caption = m_annexes[i]->text(), .form = formOf(annex), .order = orderForPeriod()});
    }
    const std::optional<bool> publishes = askWhetherToPublish(wanted.size());
    if (!publishes)
        return;
    for (AnnexInTurn &annex : wanted)
        annex.order.publishes = publishes;

    const std::vector<AnnexOutcome> outcomes = runInTurn(m_dm, wanted);
    // The ready flags decide here and not the outcomes, since an outcome belongs to a form and the
    // second annex of a shared one has none.
    for (const std::size_t place : places) {
        if (DMMS().*readyOf(annexChoices()[place]))
            markUsed(place);
    }
    const QString report = reportOn(outcomes, wanted);
    if (report.isEmpty())
        complain(u"Relatórios gerados com Sucesso. Faça a Geração do XML!"_s, u"Atenção"_s,
                 Icon::Information);
    else
        complain(report, u"Atenção"_s, Icon::Warning);
}

void TFrmLRFTransparenciaMS::BtnGerarClick()
{
    if (!isOutputFolder(EdtLocal->text())) {
        EdtLocal->setFocus();
        return;
    }
    if (!DiretorioExiste(EdtLocal->text())) {
        complain(u"Local onde o Arquivo será gerado Inexistente!"_s, u"Atenção"_s, Icon::Warning);
        chooseFolder();
        return;
    }
    if (CheckPular->isChecked())
        HabilitaAnexos();
    const QStringList required = requiredAnnexes(period());
    if (required.isEmpty()) {
        complain(u"Não Existe Anexo a ser gerado para População %1 no %2."_s.arg(
                     ComboPOP->currentText(), ComboREF->currentText().toUpper()),
                 u"Sem Informação"_s, Icon::Warning);
        return;
    }
    QString missing;
    for (const AnnexChoice &annex : annexChoices()) {
        // Only what the period requires can hold up the file; other annexes may be left unprinted.
        if (required.contains(annex.numeral) && !(DMMS().*readyOf(annex)))
            missing += annex.numeral.toString() + u", "_s;
    }
    if (!missing.isEmpty()) {
        complain(u"Existem Anexos que não foram gerados para o Periodo %1.\r\rFaça a geração dos Anexos %2 e "
                 u"volte a "
                 "executar esta rotina."_s.arg(ComboPER->currentText().toUpper(), missing),
                 u"Erro"_s, Icon::Error);
        return;
    }
    // Runs before the check on an existing file, so it takes effect even when nothing is generated
    // afterwards.
    GravaConfiguracaoLRFMS();
    const LrfPeriod chosen = period();
    // ownerOf() reads the entity out of a file's bytes, and gives the same two words as the entity
    // chosen here, so that they can be compared.
    if (mayReplace(QDir::cleanPath(EdtLocal->text()) + u'/', {lrfFileName(chosen.TipoPER)}, ownerOf,
                   chosen.TipoENT == "CAM"_L1 ? chamber : town))
        generate();
}

void TFrmLRFTransparenciaMS::generate()
{
    QString path;
    QStringList errors;
    try {
        // Taken from the form before the work begins, so that the writing thread needs no widget:
        // Qt allows those on the main thread alone.
        const LrfPeriod chosen = period();
        const ResultOf wanted = wantedResults();
        const QString exercise = m_dm.cdsCabRel().MEXER;
        const QString folder = EdtLocal->text();

        Connection year(Tdm::workingYearAddress()); // for the thread that writes
        TfrmAguardeVista wait(u"Aguarde... Gerando XML"_s, this);
        // The handler keeps a reference to the connection, which is declared before the dialog and
        // therefore outlives it.
        wait.setCancellable([&year] { year.cancel(); });
        wait.run([&](Progress &) {
            // The datasets and the annexes that count for themselves share this connection, so one
            // cancel() reaches both.
            StoredDatasets store([&year]() -> Connection & { return year; });
            ExportSource source(store, wanted);
            LrfRun run{.source = source,
                       .layouts =
                           [](const QString &file) {
                               return fromPacket(
                                   readFile(RetornaDiretorio(u"TD"_s) + u'/' + file + ".XML"_L1));
                           },
                       .MEXER = exercise,
                       .TipoENT = chosen.TipoENT,
                       .TipoPER = chosen.TipoPER,
                       .TipoREF = chosen.TipoREF,
                       .year = &year};
            prepareResults(run, DMMS(), store, wanted);
            path =
                CriandoXML(run, DMMS(), folder, stnIni().read(u"LRFMS"_s, u"SCHEMA"_s) + "/xsds/lrf.xsd"_L1);
            // The run ends with this block, so its errors are copied out for the messages below.
            errors = run.errors;
        });
    } catch (const Abort &) {
        // An abort ends the work without a message, unlike the other exceptions.
        return;
    } catch (const std::exception &error) {
        complain(u"Erro ao Gerar o XML!!!\rErro: "_s + QString::fromUtf8(error.what()), u"Atenção"_s,
                 Icon::Error);
        return;
    }
    // Layout errors don't stop the file, so the warning can be followed by the message of success.
    if (!errors.isEmpty())
        complain(joined(errors), u"Atenção"_s, Icon::Warning);
    complain(u"XML %1 gerado com sucesso!!!"_s.arg(path), u"Atenção"_s, Icon::Information);
}
