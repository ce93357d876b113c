/*
 * Checks how a computed budget balance is laid out as a printed report: cell texts, column heads,
 * headings and footers. The balance is computed once, in thousands, from a few entries in a
 * scratch database. The tests build reports from it with m_run or a changed copy, and compare
 * texts that the textsOf helpers join with bars. One test computes a second balance of its own to
 * see the order of the detailed lines.
 */
#include "annex/run/period_kinds.h"
#include "rreo/annex01/annex01_report.h"
#include "support/budget_balance.h"
#include "support/scratch_database.h"

#include <QTest>

using namespace Qt::StringLiterals;

class Annex01ReportTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void printsOnlySharesWithDecimalsInThousands();
    void headsTheColumnsByThePeriod();
    void notesAndErrataStandInTheFooter();
    void replacesTheHeadingForPiaui();
    void linesStandUnderTheirTitles();
    void printsLongNamesWhole();

private:
    // Filled by initTestCase, which Qt Test runs before the test functions, and only read
    // afterwards.
    BudgetBalance m_balance;
    // Periods are counted from 0: bimester 1 of 2016 is March and April, the months for which
    // initTestCase computes the balance. Tests that need other settings change a copy.
    AnnexRun m_run{.period = bimesters().period(2016, 1),
                   .UF = u"GO"_s,
                   .page = {.entity = u"VILA EXEMPLO"_s,
                            .period = u"PERIODO: Janeiro a Abril 2016"_s,
                            .source = u"FONTE"_s}};
};

namespace {

// The text at the right follows with nothing in between, so an address with the unit beside it
// reads "Praça 1R$ 1".
QString textsOf(const std::vector<Paragraph> &paragraphs)
{
    QStringList texts;
    for (const Paragraph &paragraph : paragraphs)
        texts << paragraph.text + paragraph.right;
    return texts.join(u'|');
}

// Rows are found by their whole first cell without its indentation. Blank cells keep their bars,
// so columns can be counted; if no row matches, the result is empty.
QString textsOf(const Section &section, const QString &title)
{
    QStringList texts;
    for (const Row &row : section.rows) {
        if (row.cells.front().text.trimmed() != title)
            continue;
        for (const Cell &cell : row.cells)
            texts << cell.text.trimmed();
    }
    return texts.join(u'|');
}

} // namespace

// Materials: 1,234,500 budgeted, committed, liquidated and half paid. Nothing was received.
void Annex01ReportTest::initTestCase()
{
    ScratchDatabase books;
    Connection &year = books.connection();
    year.execute(u"INSERT INTO DESDIS (FICHA, CATEC, DOTAC) VALUES (1, '3.3.90.30', 1234500)"_s);
    year.execute(u"INSERT INTO DESPES (PKEMP, FICHA, CATEC, VADEM, DATAE)"
                 " VALUES (1, 1, '3.3.90.30', 1234500, '2016-03-10')"_s);
    year.execute(
        u"INSERT INTO LIQUIDACAO (PKLIQ, PKEMP, VADEM, DATAE) VALUES (1, 1, 1234500, '2016-04-10')"_s);
    year.execute(
        u"INSERT INTO RATEIO_PAGAMENTO (ID, PKEMP, VALOR, DTLAN) VALUES (1, 1, 617250, '2016-04-20')"_s);
    // Dividing by 1000 leaves 1,234.5 and 617.25, so the report has fractions to round away.
    m_balance = computeBudgetBalance(
        year, {.DATA_INICIAL = {2016, 3, 1}, .DATA_FINAL = {2016, 4, 30}, .UF = u"GO"_s}, 1000);
}

void Annex01ReportTest::printsOnlySharesWithDecimalsInThousands()
{
    AnnexRun run = m_run;
    run.page.thousands = true;
    const Report report = budgetBalanceReport(m_balance, run);
    QCOMPARE(textsOf(report.sections[1], u"OUTRAS DESPESAS CORRENTES"_s),
             u"OUTRAS DESPESAS CORRENTES|1.235|1.235|1.235|1.235|0|1.235|1.235|0|617|0"_s);
    // All was liquidated and nothing received, so the deficit is the whole 1,234.5. The other
    // columns must stay blank, not 0.
    QCOMPARE(textsOf(report.sections[0], u"DÉFICIT (VI)"_s), u"DÉFICIT (VI)|||||1.235||"_s);
    // Shares keep two decimals even at zero, unlike the amounts beside them.
    QCOMPARE(textsOf(report.sections[0], u"Taxas"_s), u"Taxas|0|0|0|0,00|0|0,00|0"_s);
    QCOMPARE(report.sections[0].heading.back().right, u"R$ Milhares"_s);
}

void Annex01ReportTest::headsTheColumnsByThePeriod()
{
    const auto heads = [this](const AnnexRun &run) {
        // The columns are copied because the report they belong to is a temporary.
        const std::vector<Column> parts = budgetBalanceReport(m_balance, run).sections[0].columns[3].parts;
        return parts[0].head + u' ' + parts[2].head;
    };
    QCOMPARE(heads(m_run), u"BIMESTRE\n(b) JAN A ABR 2016\n(c)"_s);
    AnnexRun month = m_run;
    // Month 2 is March, counted from 0, so the year so far ends in MAR.
    month.period = months().period(2016, 2);
    QCOMPARE(heads(month), u"NO MÊS\n(b) JAN A MAR 2016\n(c)"_s);
}

void Annex01ReportTest::notesAndErrataStandInTheFooter()
{
    AnnexRun run = m_run;
    QCOMPARE(textsOf(budgetBalanceReport(m_balance, run).sections[1].footer), u"FONTE"_s);
    run.page.errata = u"Corrigido"_s;
    run.committedAsLiquidated = true;
    const Report report = budgetBalanceReport(m_balance, run);
    QCOMPARE(textsOf(report.sections[0].footer), u"FONTE|Corrigido"_s);
    // The note on the column stands before the source and the errata, and the revenue section goes
    // without it.
    QCOMPARE(textsOf(report.sections[1].footer),
             u"² Essa coluna poderá ser apresentada somente no último bimestre|FONTE|Corrigido"_s);
}

void Annex01ReportTest::replacesTheHeadingForPiaui()
{
    AnnexRun run = m_run;
    run.page.piauiPeriod = u"Referência: Março - Abril/2016"_s;
    run.page.address = u"Praça 1"_s;
    for (const Section &section : budgetBalanceReport(m_balance, run).sections) {
        QCOMPARE(textsOf(section.heading),
                 u"ANEXO XXV|RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA|BALANÇO ORÇAMENTÁRIO"
                 "|Referência: Março - Abril/2016|ORÇAMENTO FISCAL E DA SEGURIDADE SOCIAL|VILA EXEMPLO"
                 "|Praça 1R$ 1"_s);
    }
}

// Lines that the court of Mato Grosso do Sul lacks come first in the stored table.
void Annex01ReportTest::linesStandUnderTheirTitles()
{
    ScratchDatabase books;
    const BudgetBalance detailed = computeBudgetBalance(
        books.connection(),
        {.DATA_INICIAL = {2016, 1, 1}, .DATA_FINAL = {2016, 2, 29}, .UF = u"PR"_s, .detailsRevenue = true});
    QStringList titles;
    const Report report = budgetBalanceReport(detailed, m_run);
    for (const Row &row : report.sections[0].rows)
        titles << row.cells.front().text.trimmed();
    QCOMPARE(titles.first(10).join(u'|'),
             u"RECEITAS(EXCETO INTRA-ORÇAMENTÁRIAS)(I)|RECEITAS CORRENTES|RECEITA TRIBUTARIA|Impostos|IPTU"
             "|ITBI|ISS|Outros Impostos|Taxas|Contribuicao de Melhoria"_s);
    // indexOf gives -1 for a title that is not found, so the mining line must be present as well
    // as come later.
    QVERIFY(titles.indexOf(u"Receita da Indústria Extrativa Mineral"_s) >
            titles.indexOf(u"RECEITAS INTRA-ORÇAMENTÁRIAS (II)"_s));
}

void Annex01ReportTest::printsLongNamesWhole()
{
    const Section revenue = budgetBalanceReport(m_balance, m_run).sections[0];
    // A shortened name would match no row and give an empty string.
    QVERIFY(!textsOf(revenue, u"Receitas Decorrentes de Aportes Periódicos para Amortização de Déficit"
                              " Atuarial do RPPS"_s)
                 .isEmpty());
}

QTEST_GUILESS_MAIN(Annex01ReportTest)
#include "annex01_report_test.moc"
