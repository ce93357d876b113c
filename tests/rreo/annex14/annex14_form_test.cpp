/*
 * Drives the form of the simplified statement, which is put together from the stored results of
 * other annexes. Each test first stores a set of those results and, where its case needs it,
 * removes, replaces or dates some of them. It then prints and checks the message boxes, the
 * previews and the stored tables; a refused print must leave no preview. One test skips the form
 * and calls resultsOfOtherAnnexes directly, to interleave another station's writes with the
 * reading.
 */
#include "entry/datasets/rcl_totals.h"
#include "frame/navigation/form_registry.h"
#include "rreo/annex14/URREO14.h"
#include "support/annex_desk.h"
#include "support/other_results.h"

using namespace Qt::StringLiterals;

// Qt Test runs the private slots in the order declared, and runs saysWhichAnnexIsMissing once for
// each row that its _data slot adds.
class Annex14FormTest : public QObject
{
    Q_OBJECT

private slots:
    void saysWhichAnnexIsMissing_data();
    void saysWhichAnnexIsMissing();
    void asksForTheNetRevenueOfTheBimester();
    void anInstituteTypesTheNetRevenue();
    void refusesResultsOfAnotherPeriodOrEntity();
    void takesResultsAndTheirNotesOfOneMoment();
    void storesReaisAndPrintsThousands();
    void worksOutSoldAssetsThatNobodyPrinted();
    void theCourtsGetTheirCopies();
    void piauiHasItsOwnHeading();
};

namespace {

// Has to run before a test deletes or overwrites a single result, because it saves all the tables
// again under their own names.
void storeOtherResults(Tdm &dm)
{
    const OtherResults results = otherResults();
    for (const auto &[name, table] : results.asKeyValueRange())
        dm.store.SAVE_XML_DB(table, name + u".XML"_s);
}

bool isStored(Tdm &dm, const QString &name)
{
    return dm.store.XML_DB_EXISTE(name + u".XML"_s);
}

// A part is found by the head of its first column, so the title must match that text exactly and
// be present in the report. The reference points into the report, which must outlive it.
const Section &partOf(const Report &report, const QString &title)
{
    const auto part = std::ranges::find_if(
        report.sections, [&title](const Section &section) { return section.columns.front().head == title; });
    return *part;
}

} // namespace

void Annex14FormTest::saysWhichAnnexIsMissing_data()
{
    QTest::addColumn<QString>("annex");
    // The tag of a data row is the name of the stored table, which the test uses to delete it. Two
    // tables may lead to the same text: losing either the revenue or the expense of annex 1 asks
    // for annex 1.
    for (const auto &[result, annex] : std::initializer_list<std::pair<const char *, QString>>{
             {"RREO_ANEXO01_REC", u"Anexo 1 "_s},
             {"RREO_ANEXO01_DES", u"Anexo 1 "_s},
             {"RREO_ANEXO03_TOT", u"anexo 3 "_s},
             {"RREO_ANEXO04", u"Anexo 4 "_s},
             {"RREO_ANEXO05_AUX", u"Anexo 5 "_s},
             {"RREO_ANEXO06", u"Anexo 6 "_s},
             {"RREO_ANEXO07", u"Anexo 7 "_s},
             {"RREO_ANEXO08_MDE", u"Atenção : Calcule o Anexo 08 da Portaria 553 para Esse Periodo"_s},
             {"RREO_ANEXO09_R", u"Anexo 9 "_s},
             {"RREO_ANEXO09_D", u"Anexo 9 "_s},
             {"RREO_ANEXO12_AUX", u"Anexo 12 "_s}})
        QTest::newRow(result) << annex;
}

void Annex14FormTest::saysWhichAnnexIsMissing()
{
    QFETCH(QString, annex);
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    const QString former = u"RREO_ANEXO14_RESUMO.XML"_s;
    // A summary of an earlier run, with a single row. It must still have that one row afterwards,
    // which shows that a refused print does not replace what was stored.
    desk.dm.store.SAVE_XML_DB(storedTable(u"ORDEM"_s, {{7}}), former);
    desk.dm.store.XML_DB_DELETE(QString::fromLatin1(QTest::currentDataTag()) + u".XML"_s);
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    // value(0) gives an empty text when no box appeared, so the check then fails with the joined
    // texts instead of reading past the end of the list.
    QVERIFY2(desk.boxes.texts().value(0).contains(annex), qPrintable(desk.boxes.texts().join(u'|')));
    QVERIFY(desk.previews.empty());
    QCOMPARE(desk.dm.store.LOAD_XML_DB(former).value().count(), 1);
    QVERIFY(!isStored(desk.dm, u"BIM6_RREO_ANEXO14_SICONFI1"_s));
}

void Annex14FormTest::asksForTheNetRevenueOfTheBimester()
{
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    // Only BIM6 of 2016 is zero. The 2015 row has a value for the same bimester, so a lookup that
    // ignored the year would wrongly accept it.
    desk.dm.store.SAVE_XML_DB(storedTable(u"ANO BIM5 BIM6"_s, {{2015, 1, 1}, {2016, 1, 0}}),
                              u"RREO_ANEXO03_TOT.XML"_s);
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    QCOMPARE(desk.boxes.texts(),
             QStringList{u"Não foi Encontrado Valores da RCL para a referência Selecionada! "
                         "Recalcule o anexo 3 referente ao periodo em questão!"_s});
    // The same stored table serves bimester 5, whose value is 1. One preview in total also proves
    // that the refused print of bimester 6 made none.
    desk.print(form, u"5"_s);
    QCOMPARE(desk.previews.size(), 1U);
}

// Its own annex 3 finds none of the town's.
void Annex14FormTest::anInstituteTypesTheNetRevenue()
{
    AnnexDesk desk;
    desk.dm.Conexao().execute(u"UPDATE CADCLI SET EMPRESA = 3"_s);
    storeOtherResults(desk.dm);
    desk.dm.store.XML_DB_DELETE(rclTotals);
    // The dialog for typing is replaced by one that saves the value as it is created. The zero
    // timer accepts it as soon as its event loop runs, so nobody has to click.
    registerForm(u"TfrmparamRCL"_s, [&desk](QWidget *parent) {
        desk.dm.store.SAVE_XML_DB(storedTable(u"ANO BIM2"_s, {{2016, 9'200'000.92}}), rclTotals);
        auto *form = new QDialog(parent);
        QTimer::singleShot(0, form, &QDialog::accept);
        return form;
    });
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.boxes.answerWith({Answer::Yes});
    desk.print(form, u"2"_s);
    QCOMPARE(desk.boxes.texts(),
             (QStringList{u"A Receita Corrente Líquida para o 2º Bimestre não foi Digitada! \rDeseja Digitar "
                          "as Informações deste Anexo Agora? "_s,
                          u"Efetue a Impressão deste Relatorio novamente!"_s}));
    QVERIFY(desk.previews.empty());
    // The first print ends after the typing and only asks for another one. The second finds the
    // total saved by the dialog, so it asks nothing and makes the preview.
    desk.print(form, u"2"_s);
    QCOMPARE(desk.previews.size(), 1U);
}

void Annex14FormTest::refusesResultsOfAnotherPeriodOrEntity()
{
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    // Rewrites the note that goes with a group of results, leaving the tables alone: the last day
    // they cover and the entity they belong to.
    const auto note = [&desk](const QStringList &results, QDate lastDay, const QString &entity) {
        const auto [name, change] = noteOf(results, {.lastDay = lastDay, .entity = entity});
        desk.dm.store.change(name, change);
    };
    const QDate december(2016, 12, 31);
    // Annex 1 fails on the date and annex 5 on the entity, while annex 7 matches both. The exact
    // comparison of the message shows that annex 7 is not listed, and neither are the results for
    // which no note is written here.
    note({u"RREO_ANEXO01_REC"_s, u"RREO_ANEXO01_DES"_s}, QDate(2016, 2, 29), {});
    note({u"RREO_ANEXO05_AUX"_s}, december, u"2"_s);
    note({u"RREO_ANEXO07"_s}, december, {});
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    QCOMPARE(desk.boxes.texts(),
             QStringList{u"Os resultados guardados não são do período e da entidade solicitados:\r\r"
                         "Anexo 1 (calculado até 29/02/2016)\rAnexo 5 (calculado para outra entidade)\r\r"
                         "Calcule novamente estes anexos até 31/12/2016."_s});
    QVERIFY(desk.previews.empty());

    note({u"RREO_ANEXO01_REC"_s, u"RREO_ANEXO01_DES"_s, u"RREO_ANEXO05_AUX"_s}, december, {});
    note({u"RREO_ANEXO11"_s}, december, u"2"_s); // nobody has to run it again
    desk.print(form, u"6"_s);
    const Section &soldAssets =
        partOf(desk.previews.at(0), u"RECEITA DA ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"_s);
    // These are the amounts that worksOutSoldAssetsThatNobodyPrinted gets with RREO_ANEXO11
    // deleted, so the result of the other entity is neither refused nor used.
    QCOMPARE(rowOf(soldAssets, u"Receita de Capital Resultante da Alienação de Ativos"_s),
             u"Receita de Capital Resultante da Alienação de Ativos|61.000,00|19.000,00"_s);
}

// A colleague runs annex 1 until October and until December in turn, whenever this station asks the database.
void Annex14FormTest::takesResultsAndTheirNotesOfOneMoment()
{
    const QString name = u"RREO_ANEXO01_REC"_s;
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    // The reader gets a connection of its own. The colleague saves through the desk's store, so
    // those writes do not call the lambda below again.
    Connection station(desk.dm.Conexao().address());
    int runs = 0;
    StoredDatasets store([&]() -> Connection & {
        // Odd calls save October and even calls December. The table repeats in ATE the day given
        // in its note, so a table read with the note of another run can be recognised.
        const QDate lastDay = ++runs % 2 == 0 ? QDate(2016, 12, 31) : QDate(2016, 10, 31);
        Table result({{u"ATE"_s, FieldType::Date}});
        result.append({{u"ATE", lastDay}});
        desk.dm.store.saveTogether({{name + u".XML"_s, &result}}, {noteOf({name}, {.lastDay = lastDay})});
        return station;
    });
    // Starting from 0 makes October the first save, starting from 1 makes it December. Both
    // endings are accepted: December data, or a refusal that names October. What must not happen
    // is October's table passing under December's note.
    for (const int before : {0, 1}) {
        runs = before;
        try {
            const OtherResults results =
                resultsOfOtherAnnexes(store, {.lastDay = QDate(2016, 12, 31)}, u"375"_s);
            QCOMPARE(results[name].value(0, u"ATE").toDate(), QDate(2016, 12, 31));
        } catch (const Abort &) {
            QVERIFY(desk.boxes.texts().back().contains(u"Anexo 1 (calculado até 31/10/2016)"_s));
        }
    }
}

void Annex14FormTest::storesReaisAndPrintsThousands()
{
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    // 1234500 is 1234.5 thousands, which is printed without decimals as 1.235, the dot separating
    // thousands. The stored summary must keep 1234500.
    desk.dm.store.SAVE_XML_DB(
        storedTable(u"ORDEM PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"_s, {{140, 1234500, 0, 0, 0}}),
        u"RREO_ANEXO01_REC.XML"_s);
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"3"_s);
    const Report &page = desk.previews.at(0);
    QCOMPARE(
        textsOf(page.sections.front().heading),
        u"PREFEITURA MUNICIPAL DE VILA EXEMPLO|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|DEMONSTRATIVO "
        "SIMPLIFICADO DO RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|PERIODO: Janeiro a Junho "
        "2016/BIMESTRE  Maio - Junho|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|LRF, Art. 48 – Anexo 14R$ "
        "Milhares"_s);
    QCOMPARE(rowOf(partOf(page, u"BALANÇO ORÇAMENTÁRIO - RECEITAS"_s), u"Previsão Inicial da Receita"_s),
             u"Previsão Inicial da Receita|1.235"_s);
    // Only the amount is scaled: 801 becomes 0.801 and prints as 1, while the percentages 25 and
    // 27.5 stay as they are.
    QCOMPARE(rowOf(partOf(page, u"DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - MDE"_s),
                   u"Mínimo Anual de 25% das Receitas de Impostos em MDE"_s),
             u"Mínimo Anual de 25% das Receitas de Impostos em MDE|1|25,00|27,50"_s);
    QCOMPARE(desk.stored(u"RREO_ANEXO14_RESUMO"_s).amount(1, u"ACUMULADA"), 1234500.0);
    for (const QString &number : {u"1"_s, u"2"_s, u"3"_s})
        QVERIFY(isStored(desk.dm, u"BIM3_RREO_ANEXO14_SICONFI"_s + number));
    // The copies for the courts are made only in their own cases, which theCourtsGetTheirCopies
    // covers.
    QVERIFY(!isStored(desk.dm, u"BIM3_RREO_ANEXO14_SIGAP"_s));
    QVERIFY(!isStored(desk.dm, u"RREO_ANEXO14_MS"_s));
    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX143.PDF"_L1));
}

void Annex14FormTest::worksOutSoldAssetsThatNobodyPrinted()
{
    AnnexDesk desk;
    storeOtherResults(desk.dm);
    // With annex 11 gone, its amounts have to be worked out during the print. The last check of
    // this test makes sure that the outcome is not stored as if annex 11 had been run.
    desk.dm.store.XML_DB_DELETE(u"RREO_ANEXO11.XML"_s);
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.print(form, u"6"_s);
    const Section &soldAssets =
        partOf(desk.previews.at(0), u"RECEITA DA ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"_s);
    QCOMPARE(rowOf(soldAssets, u"Receita de Capital Resultante da Alienação de Ativos"_s),
             u"Receita de Capital Resultante da Alienação de Ativos|61.000,00|19.000,00"_s);
    QVERIFY(!isStored(desk.dm, u"RREO_ANEXO11"_s));
}

void Annex14FormTest::theCourtsGetTheirCopies()
{
    {
        // The block ends the life of this form and desk before the desk for the next state is
        // made.
        AnnexDesk desk(u"MS"_s);
        storeOtherResults(desk.dm);
        // The flag is reached through DMMS() and not through the desk, so it is cleared here;
        // otherwise a true value left from before would satisfy the check below.
        DMMS().FazAnexoXIV = false;
        TFrmRREO14 form(desk.dm);
        form.Tag = 1;
        form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(0); // as its driver does
        form.show();
        desk.click(form, u"BtnImprimir"_s);
        QCOMPARE(desk.stored(u"RREO_ANEXO14_MS"_s).count(), 50);
        QVERIFY(DMMS().FazAnexoXIV);
    }
    AnnexDesk desk(u"RO"_s);
    storeOtherResults(desk.dm);
    desk.dm.GERANDO_SIGAP = true;
    TFrmRREO14 form(desk.dm);
    form.Tag = 2;
    // The index counts from zero, so 5 is the sixth bimester, as the BIM6_ prefix below confirms.
    form.findChild<QComboBox *>(u"combomes"_s)->setCurrentIndex(5);
    form.show();
    desk.click(form, u"BtnImprimir"_s);
    // Printing must leave the Tag given by the caller unchanged.
    QCOMPARE(form.Tag, 2);
    QVERIFY(isStored(desk.dm, u"BIM6_RREO_ANEXO14_SIGAP"_s));
    QVERIFY(!isStored(desk.dm, u"RREO_ANEXO14_MS"_s));
}

void Annex14FormTest::piauiHasItsOwnHeading()
{
    AnnexDesk desk(u"PI"_s);
    storeOtherResults(desk.dm);
    TFrmRREO14 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"6"_s);
    const Section &first = desk.previews.at(0).sections.at(0);
    QCOMPARE(first.heading[0].text, u"ANEXO XXXVI"_s);
    QCOMPARE(first.heading[3].text, u"Referência:  Novembro - Dezembro/2016"_s);
    QCOMPARE(first.footer[0].right, QString());
}

int main(int argc, char **argv)
{
    Annex14FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex14_form_test.moc"
