/*
 * Prints annexes 1 to 14 of the last bimester in one run, then checks that amounts in the closing
 * summary equal the cells they are taken from. initTestCase stores typed figures, prints the
 * annexes and keeps the previews; the data rows pair a part, line and column of the summary with a
 * title and column of one annex. The test looks up both cells and compares them as text, so their
 * formatting has to agree too.
 */
#include "entry/datasets/anx6_bim_dig.h"
#include "forms.h"
#include "rreo/annex05/fiscal_target.h"
#include "rreo/annex10/projection.h"
#include "support/annex_desk.h"
#include "support/annex_in_turn.h"

using namespace Qt::StringLiterals;

// All annexes of the year's last bimester, one after the other.
class LastBimesterTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void theSummarySaysWhatThePagesSay_data();
    void theSummarySaysWhatThePagesSay();

private:
    // Annex n is at index n - 1 and the summary is the last one. Filled once in initTestCase and
    // only read afterwards.
    std::vector<Report> m_pages; // annex 1 is the first
};

namespace {

void typeTargetsAndProjection(StoredDatasets &store)
{
    const QString name = u"RREO_ANEXO05_METAFISCAL.XML"_s;
    Table nominal = fiscalTarget(store, name);
    // Needs fiscalTarget to hand back at least one row, as the first one is overwritten here.
    nominal.set(*nominal.firstRow(), u"VALOR", 30000);
    store.SAVE_XML_DB(nominal, name);

    Table primary(anx6BimDigFields());
    primary.append({{u"SEQ", 200}, {u"CODRE", u"META"_s}, {u"EMP_BIM_1", 150000}});
    store.SAVE_XML_DB(primary, u"RREO_ANEXO06_BIM_DIG.XML"_s);

    Table years = projection::prepare(store, 2016);
    for (const int year : years.rows()) {
        // Amounts that depend on the year make each row distinct: 2016 gets 2016000 and 14112. A
        // summary column that picked the wrong year would therefore not match.
        years.set(year, u"RECEITA", 1000 * years.integer(year, u"ANO"));
        years.set(year, u"DESPESA", 7 * years.integer(year, u"ANO"));
    }
    store.SAVE_XML_DB(years, projection::name);
}

// The cell of the first row in which one of the texts begins with the title.
QString cellOf(const Section &section, const QString &title, std::size_t column)
{
    for (const Row &row : section.rows) {
        // Trimming lets indented titles match. The title must open the text, so "TOTAL" passes
        // over a "SUBTOTAL" row, but it does match any longer text that starts with it.
        const auto isTitle = [&title](const Cell &cell) { return cell.text.trimmed().startsWith(title); };
        if (std::ranges::any_of(row.cells, isTitle))
            return row.cells.at(column).text;
    }
    return {};
}

QString cellOf(const Report &report, const QString &title, std::size_t column)
{
    for (const Section &section : report.sections) {
        // Only the first matching row of a section counts. If its cell is empty the search goes on
        // in the next section, so an empty result means that no section had a filled cell.
        const QString text = cellOf(section, title, column);
        if (!text.isEmpty())
            return text;
    }
    return {};
}

} // namespace

void LastBimesterTest::initTestCase()
{
    AnnexDesk desk;
    registerAnnexForms(desk.dm);
    // The figures must be stored before the first annex is printed.
    typeTargetsAndProjection(desk.dm.store);
    for (int annex = 1; annex <= 14; ++annex)
        printInTurn(annex);
    // A copy, because the desk and its previews end with this function.
    m_pages = desk.previews;
    // The lookup by annex - 1 and the summary at the end both rest on this count. If it fails, Qt
    // Test runs none of the data rows.
    QCOMPARE(m_pages.size(), 14U);
}

void LastBimesterTest::theSummarySaysWhatThePagesSay_data()
{
    QTest::addColumn<QString>("part");
    QTest::addColumn<QString>("line");
    QTest::addColumn<int>("column");
    QTest::addColumn<int>("annex");
    QTest::addColumn<QString>("title");
    QTest::addColumn<int>("place");

    QString part;
    // Holds part by reference, so each assignment to part below applies to the rows that follow
    // it. The column is in the row's name to tell apart rows that share part and line.
    const auto same = [&part](const QString &line, int column, int annex, const QString &title, int place) {
        QTest::addRow("%s, %s %d", qPrintable(part), qPrintable(line), column)
            << part << line << column << annex << title << place;
    };
    const QString revenue = u"SUBTOTAL DAS RECEITAS"_s;
    const QString expense = u"SUBTOTAL COM REFINANCIAMENTO (XII)"_s;
    part = u"BALANÇO ORÇAMENTÁRIO - RECEITAS"_s;
    same(u"Previsão Inicial"_s, 1, 1, revenue, 1);
    same(u"Previsão Atualizada"_s, 1, 1, revenue, 2);
    same(u"Receitas Realizadas"_s, 1, 1, revenue, 5);
    same(u"Deficit"_s, 1, 1, u"DÉFICIT"_s, 5);
    same(u"Saldos de Exercícios"_s, 1, 1, u"SALDOS DE EXERCÍCIOS"_s, 5);
    part = u"BALANÇO ORÇAMENTÁRIO - DESPESAS"_s;
    same(u"Dotação Inicial"_s, 1, 1, expense, 1);
    same(u"Dotação Atualizada"_s, 1, 1, expense, 2);
    same(u"Despesas Empenhadas"_s, 1, 1, expense, 4);
    same(u"Despesas Líquidadas"_s, 1, 1, expense, 7);
    same(u"Despesas Pagas"_s, 1, 1, expense, 9);
    part = u"DESPESAS POR FUNÇÃO / SUBFUNÇÃO"_s;
    same(u"Despesas Empenhadas"_s, 1, 2, u"TOTAL"_s, 4);
    same(u"Despesas Líquidadas"_s, 1, 2, u"TOTAL"_s, 8);
    part = u"RECEITA CORRENTE LÍQUIDA - RCL"_s;
    same(u"Receita Corrente"_s, 1, 3, u"RECEITA CORRENTE LÍQUIDA"_s, 13);
    part = u"RECEITAS/DESPESAS DOS REGIMES DE PREVIDÊNCIA"_s;
    same(u"Receitas Previdenciárias Realizadas (IV)"_s, 1, 4, u"TOTAL DAS RECEITAS"_s, 3);
    same(u"Despesas Previdenciárias Liquidadas (V)"_s, 1, 4, u"TOTAL DAS DESPESAS"_s, 5);
    same(u"Resultado Previdenciário (VI)"_s, 1, 4, u"RESULTADO PREVIDENC"_s, 5);
    part = u"RESULTADO NOMINAL E PRIMÁRIO"_s;
    // Column 1 of the summary has the target and column 2 the result. The target's title begins
    // with "META", so the search for "RESULTADO NOMINAL" does not stop at it.
    same(u"Resultado Nominal"_s, 1, 5, u"META DE RESULTADO NOMINAL"_s, 1);
    same(u"Resultado Nominal"_s, 2, 5, u"RESULTADO NOMINAL"_s, 2);
    same(u"Resultado Primário"_s, 1, 6, u"META DE RESULTADO PRIMÁRIO"_s, 1);
    same(u"Resultado Primário"_s, 2, 6, u"RESULTADO PRIMÁRIO"_s, 4);
    part = u"MOVIMENTAÇÃO DOS RESTOS A PAGAR"_s;
    same(u"Poder Legislativo"_s, 3, 7, u"PODER LEGISLATIVO"_s, 4);
    same(u"RESTOS A PAGAR PROCESSADOS"_s, 4, 7, u"TOTAL"_s, 6);
    same(u"RESTOS A PAGAR NÃO-PROCESSADOS"_s, 2, 7, u"TOTAL"_s, 11);
    same(u"RESTOS A PAGAR NÃO-PROCESSADOS"_s, 3, 7, u"TOTAL"_s, 10);
    same(u"TOTAL"_s, 4, 7, u"TOTAL"_s, 13);
    part = u"DESPESAS COM MANUTENÇÃO E DESENVOLVIMENTO DO ENSINO - MDE"_s;
    // The space after the number is part of the title: "13. " does not match a line numbered 13.1.
    same(u"Mínimo Anual de 25%"_s, 1, 8, u"38. "_s, 1);
    same(u"Mínimo Anual de 25%"_s, 3, 8, u"39. "_s, 1);
    same(u"Mínimo Anual de 60%"_s, 1, 8, u"13. "_s, 5);
    same(u"Mínimo Anual de 60%"_s, 3, 8, u"19.1 "_s, 1);
    part = u"RECEITAS DE OPERAÇÕES DE CRÉDITO E DESPESAS DE CAPITAL"_s;
    same(u"Receita de Operação"_s, 1, 9, u"RECEITAS DE OPERAÇÃO"_s, 2);
    same(u"Receita de Operação"_s, 2, 9, u"RECEITAS DE OPERAÇÃO"_s, 3);
    same(u"Despesa de Capital"_s, 1, 9, u"DESPESAS DE CAPITAL LÍQUIDA"_s, 3);
    same(u"Despesa de Capital"_s, 2, 9, u"DESPESAS DE CAPITAL LÍQUIDA"_s, 5);
    part = u"PROJEÇÃO ATUARIAL DOS REGIMES DE PREVIDÊNCIA"_s;
    // Columns 1 to 4 stand for the years 2016, 2026, 2036 and 2051, that is 0, 10, 20 and 35 years
    // on.
    same(u"Receitas"_s, 1, 10, u"2016"_s, 1);
    same(u"Receitas"_s, 2, 10, u"2026"_s, 1);
    same(u"Despesas"_s, 3, 10, u"2036"_s, 2);
    same(u"Resultado"_s, 4, 10, u"2051"_s, 3);
    part = u"RECEITA DA ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS"_s;
    same(u"Receita de Capital"_s, 1, 11, u"ATIVOS(I)"_s, 2);
    same(u"Receita de Capital"_s, 2, 11, u"ATIVOS(I)"_s, 3);
    same(u"Aplicação"_s, 1, 11, u"ATIVOS(II)"_s, 3);
    same(u"Aplicação"_s, 2, 11, u"ATIVOS(II)"_s, 7);
    part = u"DESPESAS COM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE"_s;
    // In December the share is of what was committed.
    same(u"Despeas"_s, 1, 12, u"TOTAL DESPESAS COM AÇÕES"_s, 3);
    same(u"Despeas"_s, 3, 12, u"PERCENTUAL DE APLICAÇÃO"_s, 1);
}

void LastBimesterTest::theSummarySaysWhatThePagesSay()
{
    QFETCH(QString, part);
    QFETCH(QString, line);
    QFETCH(int, column);
    QFETCH(int, annex);
    QFETCH(QString, title);
    QFETCH(int, place);
    const std::vector<Section> &summary = m_pages.back().sections;
    // A section is known by the head of its first column. The part is needed because lines such as
    // "Despesas Empenhadas" occur in more than one part.
    const auto isPart = [&part](const Section &section) { return section.columns.front().head == part; };
    const QString amount = cellOf(*std::ranges::find_if(summary, isPart), line, column);
    // cellOf gives an empty text when it finds nothing, so without this check two missing rows
    // would compare as equal.
    QVERIFY(!amount.isEmpty());
    QCOMPARE(amount, cellOf(m_pages[annex - 1], title, place));
}

int main(int argc, char **argv)
{
    LastBimesterTest test;
    return runAsPublisher(test, argc, argv);
}

#include "last_bimester_test.moc"
