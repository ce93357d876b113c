/*
 * Carries a run from the check of the closing to the filled workbook. Tables come from the store,
 * or are computed, related to the Treasury's codes and saved. They feed the printed report and the
 * export, which reads the relations again, collects the amounts and refuses to go on while a code
 * with an amount has no relation. Work on the books goes through onBooks(), which gives it a
 * connection and a waiting window. Abort ends a run quietly after the user has been told; other
 * exceptions end in TrataErroBanco().
 */
#include "export/siconfi/dca/closing_checks.h"
#include "export/siconfi/dca/form/TFrmAnexo101siconfi.h"
#include "export/siconfi/dca/yearly_report.h"
#include "export/siconfi/dca/yearly_workbook.h"
#include "export/siconfi/relations/form/TFRelacionar.h"
#include "frame/data/BaseDados.h"
#include "frame/data/TrataErroBanco.h"
#include "frame/data/classe.cadcli.h"
#include "frame/data/parameters.h"
#include "frame/dialogs/TfrmAguardeVista.h"
#include "frame/printing/printing.h"
#include "platform/files/paths.h"

#include <QCheckBox>
#include <QFileInfo>
#include <QLabel>
#include <QLineEdit>
#include <QProgressBar>

using namespace Qt::StringLiterals;

namespace {

// Work on the year's books with a connection of its own, which the user can interrupt.
template <typename Work>
auto onBooks(const QString &text, QWidget *parent, Work work)
{
    // The connection is declared before the window because the cancel action refers to it: with
    // destruction in reverse order, the window goes first.
    Connection year(Tdm::workingYearAddress());
    TfrmAguardeVista wait(text, parent);
    wait.setCancellable([&year] { year.cancel(); });
    return wait.run([&](Progress &progress) { return work(year, progress); });
}

} // namespace

void TFrmAnexo101siconfi::run()
{
    try {
        // Comes first, so that neither stored nor new tables are used for a year that is still
        // open.
        requireClosing();
        WorkingTables tables = workingTables();
        if (chPrint->isChecked()) {
            TCadCli &entity = m_dm.CadCli();
            ImprimeRelatorio(yearlyReport(tables, {.entity = entity.GetCampo(u"CLNT1"_s),
                                                   .state = entity.GetCampo(u"ESTADO"_s),
                                                   .city = entity.GetCampo(u"CID"_s),
                                                   .exercise = exercise()}));
        }
        // Printing and exporting are independent options; with neither, the run still provides the
        // tables, and computed ones have been saved by then.
        if (chExportar->isChecked())
            exportTables(tables);
        else
            showState(u"Balanço calculado"_s);
    } catch (const Abort &) {
        // Clears the text and the bar that an export broken off may have left.
        showState({});
    } catch (const std::exception &error) {
        showState({});
        TrataErroBanco(QString::fromUtf8(error.what()));
    }
}

void TFrmAnexo101siconfi::requireClosing()
{
    const auto missing = onBooks(u"Aguarde...\rVerificando o Encerramento"_s, this,
                                 [](Connection &year, Progress &) { return missingClosing(year); });
    if (!missing)
        return;
    // There is nothing to choose, so the answer isn't used. Abort then leaves this method, and
    // both run() and openRelations() catch it.
    messages().ask(*missing);
    throw Abort();
}

int TFrmAnexo101siconfi::exercise() const
{
    return m_dm.cdsCabRel().MEXER.toInt();
}

WorkingTables TFrmAnexo101siconfi::workingTables()
{
    const auto stored = [this](QStringView name) {
        return m_dm.store.LOAD_XML_DB(name.toString(), workingTableFields());
    };
    const auto budget = stored(WorkingTables::budgetName);
    const auto functions = stored(WorkingTables::functionsName);
    const auto balances = stored(WorkingTables::balancesName);
    const Message question{.text = u"Deseja recalcular Relatório?"_s,
                           .caption = u"Calcular?"_s,
                           .icon = Icon::Question,
                           .buttons = {Answer::Yes, Answer::No},
                           .preset = Answer::Yes};
    // The question is asked only when all three tables are stored, since the conditions before it
    // end the test; with one lacking there is no complete set to reuse.
    if (!budget || !functions || !balances || messages().ask(question) == Answer::Yes)
        return compute();
    return {*budget, *functions, *balances};
}

WorkingTables TFrmAnexo101siconfi::compute()
{
    const YearlyInput input{.exercise = exercise(), .auditedDigitally = m_dm.UF_SP_OU_PR == "S"_L1};
    // Computing and relating share one connection and one waiting window, and the tables reach the
    // store only after both have succeeded.
    const WorkingTables tables =
        onBooks(u"Aguarde...\rCalculando o Balanço Anual"_s, this, [&](Connection &year, Progress &progress) {
            WorkingTables computed = computeWorkingTables(year, input, progress);
            relate(computed, year);
            return computed;
        });
    // The three are saved in one call because workingTables() accepts them only as a complete set.
    m_dm.store.saveTogether({{WorkingTables::budgetName.toString(), &tables.budget},
                             {WorkingTables::functionsName.toString(), &tables.functions},
                             {WorkingTables::balancesName.toString(), &tables.balances}});
    return tables;
}

void TFrmAnexo101siconfi::exportTables(WorkingTables &tables)
{
    const QString path = edCaminho->text();
    // The file may have gone or the text changed since the option was ticked, so it is looked for
    // again before any work.
    if (!QFileInfo(nativePath(path)).isFile()) {
        messages().ask({.text = u"Arquivo da Planilha SICONFI:\r\n(%1)\r\nNão Encontrado, Verfique!\r\n"
                                "Exportação Cancelada!"_s.arg(path)});
        return;
    }
    showState(u"Aguarde, Verificando Relacionamentos"_s);
    YearlyWorkbook::Input input{.exercise = exercise(), .followsChart = UtilizaPCASP(m_dm.Conexao())};
    // Decides both whether the financial position is read and whether accounts of the chart need a
    // relation.
    const bool takesChart = YearlyWorkbook::takesChart(input.exercise, input.followsChart);
    onBooks(u"Aguarde...\rVerificando Relacionamentos"_s, this, [&](Connection &year, Progress &) {
        relate(tables, year); // somebody may have changed them since
        input.amounts = relatedAmounts(tables, year, input.exercise);
        if (takesChart)
            input.position = financialPosition(year, input.exercise);
    });
    requireRelations(input.amounts, takesChart);

    // Lives outside the block, so that the waiting window is gone before the messages and the
    // opening of the workbook.
    std::unique_ptr<YearlyWorkbook> workbook;
    {
        TfrmAguardeVista wait(u"Aguarde...\rPreenchendo a Planilha"_s, this);
        wait.setCancellable(std::function(cancelWorkbook));
        const auto tell = [&](const QString &what) {
            // invokeMethod() runs the update in the thread that owns the window. The text is
            // captured by value because the call can return before it is shown.
            QMetaObject::invokeMethod(&wait, [this, &wait, what] {
                wait.setSecondText(what);
                showState(what);
            });
        };
        const auto atRow = [&](int row, int rows) {
            QMetaObject::invokeMethod(RzProgressBar1, [this, row, rows] {
                RzProgressBar1->setRange(0, rows);
                RzProgressBar1->setValue(row);
            });
        };
        wait.run([&](Progress &progress) {
            tell(u"Abrindo Planilha"_s);
            workbook =
                std::make_unique<YearlyWorkbook>(openWorkbook(nativePath(path)), input, progress, tell);
            workbook->write(tell, atRow);
        });
    }
    showState(u"Planilha preenchida"_s);
    // The messages come before show(), since they tell what to do once the workbook opens.
    tellResult(workbook->isQdcc(), workbook->remarks());
    workbook->show();
}

// What has no relation would be missing in the workbook, so the user is led to where it can be given.
void TFrmAnexo101siconfi::requireRelations(const RelatedAmounts &amounts, bool takesChart)
{
    constexpr int shown = 10;
    std::vector<AccountsPart> parts{AccountsPart::Revenue, AccountsPart::Expense, AccountsPart::Functions};
    // Revenue, expense and functions are checked in every export, the balance sheet and the
    // variations only if the chart is taken, and then ahead of the others.
    if (takesChart)
        parts.insert(parts.begin(), {AccountsPart::BalanceSheet, AccountsPart::Variations});
    for (const AccountsPart part : parts) {
        const auto missing = amounts.missing.find(part);
        if (missing == amounts.missing.end())
            continue;
        const QStringList &codes = missing->second;
        // At most ten codes keep the message short: of 13, the first ten are listed and "e mais 3"
        // follows.
        QString list = codes.first(std::min<qsizetype>(shown, codes.size())).join(u'\r');
        if (codes.size() > shown)
            list += u"\re mais %1"_s.arg(codes.size() - shown);
        const QString annex = relationPart(part).annex.sliced(1); // "-AB"
        const Answer answer = messages().ask(
            {.text = u"Existem Contas sem Relacionamento no Anexo 1%1, Exportação Cancelada!\r\r%2\r\r"
                     "Deseja abrir os Relacionamentos SICONFI?"_s.arg(annex, list),
             .icon = Icon::Warning,
             .buttons = {Answer::Yes, Answer::No},
             .preset = Answer::Yes});
        if (answer == Answer::Yes) {
            TFRelacionar relations(m_dm, this);
            relations.openAt(part);
            relations.exec();
        }
        // Thrown even after the relations were edited: the amounts were collected before, so the
        // export has to be started anew. The first part with something missing ends the search.
        throw Abort();
    }
}

void TFrmAnexo101siconfi::tellResult(bool isQdcc, const QStringList &remarks) const
{
    QString text =
        isQdcc ? u"Foi selecionado a Planilha SICONFI QDCC\r\nessa planilha não usa o plano PCASP em seu "
                 "preenchimento, \r\npor isso não foi exportado informações para as abas:\r\n[Anexo 1-AB]"
                 "\r\n[Anexo 1-HI]"_s
               : u"Assim que a Planilha Abrir Clique no Botão \"VALIDAR FÓRMULAS\" \r\nna aba "
                 "\"Anexo I-AB\"\r\n\r\nClique em OK para visualizar a Planilha."_s;
    if (!remarks.isEmpty())
        text += u"\r\n\r\nAtenção:\r\n"_s + remarks.join(u"\r\n"_s);
    messages().ask({.text = text});
    messages().ask(
        {.text = u"Caso seja indicado alguma inconsistência na validação das\r\nformulas, a correção deve "
                 "ser feita diretamente na planilha ou\r\nverificando o relacionamento das contas siconfi "
                 "realizados\r\nanteriormente.\r\n\r\nFica a critério do usuário verificar e corrigir as "
                 "informações,\r\npois essa exportação visa apenas ajuda-lo no preenchimento da \r\n"
                 "planilha, podendo não ficar 100%."_s});
}

void TFrmAnexo101siconfi::showState(const QString &what)
{
    lblStatus->setText(what);
    if (what.isEmpty())
        RzProgressBar1->reset();
}
