/*
 * Drives the two forms of annex 8 as a user would, through a desk that answers boxes, sets
 * choices, prints and keeps the previews. A test makes its desk first, with the state it needs,
 * then shows a form on the desk's data module and prints. What came of it is read from the stored
 * tables, the previews in order of printing, the message texts and the files in the town's folder.
 */
#include "rreo/annex08/URREO08.h"
#include "rreo/annex08/URREO08_PI.h"
#include "support/annex_desk.h"

#include <QLineEdit>

using namespace Qt::StringLiterals;

// The statement on education, from the form to its readers.
class Annex08FormTest : public QObject
{
    Q_OBJECT

private slots:
    void storesPrintsAndPublishes();
    void asksForCrechesBeforeAnythingChanges();
    void keepsTheEntitysOption();
    void rondoniaGetsItsCopy();
    void courtsHaveTheirHeading();
    void bimestersHaveANumber();
    void thePublisherGetsItsRecords();
    void piauisOwnEditionLeavesTheOtherAlone();
};

namespace {

// Looks at the first column's head alone. Without a match it hands back the first section, so a
// missing title shows as a failed comparison; the report needs at least one section. The reference
// points into the report and lives no longer than it.
const Section &sectionWith(const Report &report, const QString &title)
{
    const auto found = std::ranges::find_if(report.sections, [&title](const Section &section) {
        return section.columns.front().head.contains(title);
    });
    return found == report.sections.end() ? report.sections.front() : *found;
}

QStringList storedNames(Tdm &dm)
{
    const Table names = dm.Conexao().query(u"SELECT NOMEARQUIVO FROM XMLFORFILES ORDER BY 1"_s);
    QStringList result;
    for (const int row : names.rows())
        result << names.text(row, u"NOMEARQUIVO");
    return result;
}

} // namespace

void Annex08FormTest::storesPrintsAndPublishes()
{
    AnnexDesk desk;
    desk.boxes.answerWith({Answer::Yes});
    TFrmRREO08 form(desk.dm);
    form.show();
    desk.chooseOther(form, u"grunid"_s);
    desk.print(form, u"6"_s);

    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO08"_s), u"annex08_bimester6"_s), QString());
    const Table minimums = desk.stored(u"RREO_ANEXO08_MDE"_s);
    QCOMPARE(minimums.amount(0, u"ACUMULADO"), 2656000.0);
    // 2,656,000 out of taxes of 7,772,700 make 34.17 per cent. The same base would give the second
    // row 17.24, so its 87.01 is a share of another sum.
    QCOMPARE(minimums.amount(0, u"APLICADO"), 34.17);
    QCOMPARE(minimums.amount(1, u"ACUMULADO"), 1340000.0);
    QCOMPARE(minimums.amount(1, u"APLICADO"), 87.01);

    const Report &page = desk.previews.at(0);
    QCOMPARE(
        textsOf(page.sections[0].heading),
        u"ANEXO VIII|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|DEMONSTRATIVO DAS RECEITAS E DESPESAS COM "
        "MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - MDE - MUNICÍPIOS|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL"
        "|PERIODO: Janeiro a Dezembro 2016 / BIMESTRE  Novembro - Dezembro|PREFEITURA MUNICIPAL DE VILA "
        "EXEMPLO"
        "|RREO – Anexo 8 (LDB, Art. 72)R$ Milhares"_s);
    // In thousands, and both shares are taken of the updated budget, not of the first 2,360: 2,406
    // committed of 2,420 are 99.42 per cent, 2,400 liquidated are 99.17. The last column is the 6
    // between them.
    QCOMPARE(rowOf(sectionWith(page, u"AÇÕES TÍPICAS"_s), u"24. ENSINO FUNDAMENTAL"_s),
             u"24. ENSINO FUNDAMENTAL|2.360|2.420|2.406|99,42|2.400|99,17|6"_s);
    QCOMPARE(rowOf(sectionWith(page, u"LIMITE CONSTITUCIONAL"_s),
                   u"39. MÍNIMO DE 25% DAS RECEITAS RESULTANTES DE IMPOSTOS NA MDE³ ((38)/(3)x100)%"_s)
                 .section(u'|', 1),
             u"34,17"_s);
    // The share sets what was received against the updated forecast and may pass a hundred: 260 /
    // 216 = 120.37.
    QCOMPARE(rowOf(sectionWith(page, u"RECEITAS DO FUNDEB"_s),
                   u"12. ACRÉSCIMO RESULTANTE DAS TRANSFERÊNCIAS DO FUNDEB (11.1 - 10)"_s)
                 .section(u'|', 1),
             u"228|216|260|120,37"_s);

    QVERIFY(form.pdfPath().endsWith("/PAGINA/2016/STN_RREO_ANX086.PDF"_L1));
    const Table published = desk.dm.Conexao().query(u"SELECT * FROM TAB_TRANSP_WEB"_s);
    QCOMPARE(published.text(0, u"RELATORIO"),
             u"Anexo 8 - Receita e Despesa com Manutenção e Desenv. do Ensino"_s);
}

void Annex08FormTest::asksForCrechesBeforeAnythingChanges()
{
    AnnexDesk desk;
    TFrmRREO08 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    // Takes both marks from one line of the budget. The first bimester stays stored, and the
    // refused print below must leave it in place and add no preview.
    desk.dm.Conexao().execute(u"UPDATE DESDIS SET EDCRECHE = NULL, EDPREESCOLA = NULL WHERE FICHA = 16"_s);
    TFrmRREO08 another(desk.dm);
    another.show();
    desk.print(another, u"6"_s);
    QCOMPARE(desk.boxes.texts().back(),
             u"Existe Fichas de Educação Infantil, Informe se são \"Creche\" ou \"Pré-Escola\r\n"
             "Clique em parâmetros para configurar!"_s);
    QCOMPARE(desk.previews.size(), 1);
    QCOMPARE(differencesFromBooks(desk.stored(u"RREO_ANEXO08"_s), u"annex08_bimester1"_s), QString());

    // Neither of both is an answer too.
    desk.dm.Conexao().execute(u"UPDATE DESDIS SET EDCRECHE = 'N', EDPREESCOLA = 'N' WHERE FICHA = 16"_s);
    // The form that refused is still open, so the marks have to be read when printing and not just
    // when a form opens.
    desk.print(another, u"6"_s);
    QCOMPARE(desk.previews.size(), 2);
}

void Annex08FormTest::keepsTheEntitysOption()
{
    AnnexDesk desk;
    Connection &year = desk.dm.Conexao();
    // The option is emptied while PARAMEDU holds a 'T'. Neither opening the form nor printing may
    // write a default into CADCLI, hence the check after both steps.
    year.execute(u"UPDATE CADCLI SET RD_DESPESANIVEL = NULL"_s);
    year.execute(u"UPDATE PARAMEDU SET RD = 'T'"_s);
    TFrmRREO08 form(desk.dm);
    form.show();
    QVERIFY(year.value(u"SELECT RD_DESPESANIVEL FROM CADCLI"_s).isNull());
    desk.print(form, u"1"_s);
    QVERIFY(year.value(u"SELECT RD_DESPESANIVEL FROM CADCLI"_s).isNull());
}

void Annex08FormTest::rondoniaGetsItsCopy()
{
    AnnexDesk desk(u"RO"_s);
    TFrmRREO08 form(desk.dm);
    form.show();
    desk.print(form, u"2"_s);
    QVERIFY(storedNames(desk.dm).contains(u"BIM2_RREO_ANEXO08_SIGAP.XML"_s));
}

void Annex08FormTest::courtsHaveTheirHeading()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO08 form(desk.dm);
    form.show();
    // The heading depends on this choice: annex XVIII here, where the first test, with another
    // choice, finds annex VIII.
    desk.chooseOther(form, u"RG"_s);
    desk.print(form, u"1"_s);
    QCOMPARE(desk.previews.at(0).sections[0].heading[0].text, u"ANEXO XVIII"_s);
}

void Annex08FormTest::bimestersHaveANumber()
{
    AnnexDesk desk(u"RS"_s);
    TFrmRREO08 form(desk.dm);
    form.show();
    const auto headOf = [&desk](std::size_t page) {
        return sectionWith(desk.previews.at(page), u"EXERCÍCIO SUBSEQÜENTE"_s).columns.back().head;
    };
    desk.print(form, u"6"_s);
    QCOMPARE(headOf(0), u"VALOR\n6º BIMESTRE"_s);
    // The same form goes over from bimesters to months, and the head falls back to the bare word.
    desk.click(form, u"mes"_s);
    desk.print(form, u"03"_s);
    QCOMPARE(headOf(1), u"VALOR"_s);
}

// Revenue: forecast, received so far. Expense: budget, its changes, liquidated in the period and so far.
void Annex08FormTest::thePublisherGetsItsRecords()
{
    AnnexDesk desk;
    TFrmRREO08 form(desk.dm);
    form.show();
    desk.print(form, u"1"_s);
    QFile file(desk.town.folder() + "VELT_8/PUBLICA/AN10-560.TXT"_L1);
    QVERIFY(file.open(QIODevice::ReadOnly));
    // The file's lines end in CR LF. Splitting at the line feed leaves the carriage return on the
    // record, so the comparison adds it.
    const QByteArrayList records = file.readAll().split('\n');
    // Fields have a fixed width: a name takes ten places, then come year and month of the period's
    // end and amounts of a sign and fifteen digits. Revenue brings two amounts and fills the room
    // of two more, 2 x 16, with blanks.
    for (const QByteArray &record :
         {"10RecIMPOSTO   201602+000000000600000+000000000040000" + QByteArray(32, ' '),
          QByteArray("10DesEDUFUNDAMO201602+000000001050000+000000000030000+000000000090000+000000000090000"),
          QByteArray("10ConSDFINFUNDE201602+000000000000000+000000000000000+000000000000000")})
        QVERIFY2(records.contains(record + '\r'), record);
}

void Annex08FormTest::piauisOwnEditionLeavesTheOtherAlone()
{
    AnnexDesk desk(u"PI"_s);
    TFrmRREO08_PI form(desk.dm);
    form.show();
    QCOMPARE(form.objectName(), u"FrmRREO08_PI"_s);
    QCOMPARE(form.windowTitle(), u"Ensino - TCE/PI"_s);
    form.findChild<QLineEdit *>(u"CAlinha41"_s)->setText(u"115"_s);
    desk.print(form, u"6"_s);

    QStringList stored = storedNames(desk.dm);
    // These two and no more: a name stored by the other edition would also contain ANEXO08 and
    // spoil the equality.
    QCOMPARE(stored.filter(u"ANEXO08"_s),
             QStringList({u"RREO_ANEXO08_PI.XML"_s, u"RREO_ANEXO08_PI_DEDUZ_LIMITE.XML"_s}));
    QVERIFY(desk.boxes.texts().isEmpty()); // neither portal nor publisher
    QVERIFY(form.pdfPath().isEmpty());
    const Report &page = desk.previews.at(0);
    QCOMPARE(
        textsOf(page.sections[0].heading),
        u"RELATÓRIO RESUMIDO DO ENSINO|DEMONSTRATIVO DAS RECEITAS E DESPESAS DO ENSINO POR FONTE DE RECURSO"
        "|PERIODO: Janeiro a Dezembro 2016 / BIMESTRE  Novembro - Dezembro|PREFEITURA MUNICIPAL DE VILA "
        "EXEMPLO"
        "|R$ 1"_s);
    // Full amounts here, not thousands: 126,000 of 130,000 are 96.92 per cent, 124,000 are 95.38,
    // and 2,000 lie between the two.
    QCOMPARE(rowOf(sectionWith(page, u"INFORMAÇÕES PARA CONTROLE"_s),
                   u"41. DESPESAS CUSTEADAS COM A CONTRIBUIÇÃO SOCIAL DO SALÁRIO-EDUCAÇÃO"_s)
                 .section(u'|', 1),
             u"130.000,00|130.000,00|126.000,00|96,92|124.000,00|95,38|2.000,00"_s);
    // No number, though the sixth bimester was printed; the other edition writes one for Rio
    // Grande do Sul.
    QCOMPARE(sectionWith(page, u"EXERCÍCIO SUBSEQÜENTE"_s).columns.back().head, u"VALOR"_s);
}

int main(int argc, char **argv)
{
    Annex08FormTest test;
    return runAsPublisher(test, argc, argv);
}

#include "annex08_form_test.moc"
