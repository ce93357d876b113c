/*
 * Builds a fixed report of two sections, revenue and expense, for the tests of layout and preview.
 * The arrays hold the row texts in outline order; addRows turns each array into one group of rows
 * and derives the amounts from a falling number and one factor per column. revenue() and expense()
 * add heading, columns and footer, and sampleReport() joins them in that order. Tests depend on
 * the page count, on row positions and on some texts, so changes here can move their expected
 * values.
 */
#include "platform/print/sample_report.h"

using namespace Qt::StringLiterals;

namespace {

// The leading spaces are data: two per outline level, kept in the cell's text and used by addRows
// to choose bold type. Some texts occur twice, such as the transfers under current and under
// capital revenue, so a search by text meets the first one.
constexpr QStringView revenueLines[] = {
    u"RECEITAS (EXCETO INTRA-ORÇAMENTÁRIAS) (I)",
    u"  RECEITAS CORRENTES",
    u"    IMPOSTOS, TAXAS E CONTRIBUIÇÕES DE MELHORIA",
    u"      Impostos",
    u"      Taxas",
    u"      Contribuição de Melhoria",
    u"    CONTRIBUIÇÕES",
    u"      Contribuições Sociais",
    u"      Contribuições Econômicas",
    u"      Contribuição para o Custeio do Serviço de Iluminação Pública",
    u"    RECEITA PATRIMONIAL",
    u"      Exploração do Patrimônio Imobiliário do Estado",
    u"      Valores Mobiliários",
    u"      Delegação de Serviços Públicos Mediante Concessão, Permissão, Autorização ou Licença",
    u"      Exploração de Recursos Naturais",
    u"      Cessão de Direitos",
    u"      Demais Receitas Patrimoniais",
    u"    RECEITA AGROPECUÁRIA",
    u"    RECEITA INDUSTRIAL",
    u"    RECEITA DE SERVIÇOS",
    u"      Serviços Administrativos e Comerciais Gerais",
    u"      Serviços e Atividades Referentes à Navegação e ao Transporte",
    u"      Serviços e Atividades referentes à Saúde",
    u"      Outros Serviços",
    u"    TRANSFERÊNCIAS CORRENTES",
    u"      Transferências da União e de suas Entidades",
    u"      Transferências dos Estados e do Distrito Federal e de suas Entidades",
    u"      Transferências dos Municípios e de suas Entidades",
    u"      Transferências de Instituições Privadas",
    u"      Transferências de Outras Instituições Públicas",
    u"      Transferências do Exterior",
    u"      Transferências de Pessoas Físicas",
    u"    OUTRAS RECEITAS CORRENTES",
    u"      Multas Administrativas, Contratuais e Judiciais",
    u"      Indenizações, Restituições e Ressarcimentos",
    u"      Bens, Direitos e Valores Incorporados ao Patrimônio Público",
    u"      Demais Receitas Correntes",
    u"  RECEITAS DE CAPITAL",
    u"    OPERAÇÕES DE CRÉDITO",
    u"      Operações de Crédito - Mercado Interno",
    u"      Operações de Crédito - Mercado Externo",
    u"    ALIENAÇÃO DE BENS",
    u"      Alienação de Bens Móveis",
    u"      Alienação de Bens Imóveis",
    u"    AMORTIZAÇÕES DE EMPRÉSTIMOS",
    u"    TRANSFERÊNCIAS DE CAPITAL",
    u"      Transferências da União e de suas Entidades",
    u"      Transferências dos Estados e do Distrito Federal e de suas Entidades",
    u"      Transferências dos Municípios e de suas Entidades",
    u"      Transferências de Instituições Privadas",
    u"    OUTRAS RECEITAS DE CAPITAL",
    u"      Integralização do Capital Social",
    u"      Demais Receitas de Capital",
    u"RECEITAS (INTRA-ORÇAMENTÁRIAS) (II)",
    u"SUBTOTAL DAS RECEITAS (III) = (I + II)",
    u"OPERAÇÕES DE CRÉDITO / REFINANCIAMENTO (IV)",
    u"  Operações de Crédito - Mercado Interno",
    u"    Mobiliária",
    u"    Contratual",
    u"SUBTOTAL COM REFINANCIAMENTO (V) = (III + IV)",
    u"DÉFICIT (VI)",
    u"TOTAL (VII) = (V + VI)",
    u"SALDOS DE EXERCÍCIOS ANTERIORES (UTILIZADOS PARA CRÉDITOS ADICIONAIS)",
    u"  Recursos Arrecadados em Exercícios Anteriores - RPPS",
    u"  Superávit Financeiro Utilizado para Créditos Adicionais",
};

// Becomes the second group of the revenue section, an outline that starts again from an unindented
// title.
constexpr QStringView intraRevenueLines[] = {
    u"RECEITAS INTRA-ORÇAMENTÁRIAS",
    u"  RECEITAS CORRENTES",
    u"    IMPOSTOS, TAXAS E CONTRIBUIÇÕES DE MELHORIA",
    u"      Impostos",
    u"      Taxas",
    u"      Contribuição de Melhoria",
    u"    CONTRIBUIÇÕES",
    u"      Contribuições Sociais",
    u"    RECEITA PATRIMONIAL",
    u"      Valores Mobiliários",
    u"    RECEITA DE SERVIÇOS",
    u"    TRANSFERÊNCIAS CORRENTES",
    u"    OUTRAS RECEITAS CORRENTES",
    u"      Multas Administrativas, Contratuais e Judiciais",
    u"  RECEITAS DE CAPITAL",
    u"    ALIENAÇÃO DE BENS",
    u"    AMORTIZAÇÕES DE EMPRÉSTIMOS",
    u"    TRANSFERÊNCIAS DE CAPITAL",
    u"    OUTRAS RECEITAS DE CAPITAL",
};

// A layout test overwrites the amounts of the row at index 3 of this section, so at least four
// rows must remain here.
constexpr QStringView expenseLines[] = {
    u"DESPESAS (EXCETO INTRA-ORÇAMENTÁRIAS) (VIII)",
    u"  DESPESAS CORRENTES",
    u"    PESSOAL E ENCARGOS SOCIAIS",
    u"    JUROS E ENCARGOS DA DÍVIDA",
    u"    OUTRAS DESPESAS CORRENTES",
    u"      Transferências a Municípios",
    u"      Demais Despesas Correntes",
    u"  DESPESAS DE CAPITAL",
    u"    INVESTIMENTOS",
    u"    INVERSÕES FINANCEIRAS",
    u"    AMORTIZAÇÃO DA DÍVIDA",
    u"  RESERVA DE CONTINGÊNCIA",
    u"DESPESAS (INTRA-ORÇAMENTÁRIAS) (IX)",
    u"SUBTOTAL DAS DESPESAS (X) = (VIII + IX)",
    u"AMORTIZAÇÃO DA DÍVIDA / REFINANCIAMENTO (XI)",
    u"  Amortização da Dívida Interna",
    u"    Dívida Mobiliária",
    u"    Outras Dívidas",
    u"  Amortização da Dívida Externa",
    u"    Dívida Mobiliária",
    u"    Outras Dívidas",
    u"SUBTOTAL COM REFINANCIAMENTO (XII) = (X + XI)",
    u"SUPERÁVIT (XIII)",
    u"TOTAL (XIV) = (XII + XIII)",
    u"RESERVA DO RPPS",
};

constexpr QStringView intraExpenseLines[] = {
    u"DESPESAS INTRA-ORÇAMENTÁRIAS",
    u"  DESPESAS CORRENTES",
    u"    PESSOAL E ENCARGOS SOCIAIS",
    u"    JUROS E ENCARGOS DA DÍVIDA",
    u"    OUTRAS DESPESAS CORRENTES",
    u"  DESPESAS DE CAPITAL",
    u"    INVESTIMENTOS",
    u"    INVERSÕES FINANCEIRAS",
    u"    AMORTIZAÇÃO DA DÍVIDA",
};

// The array's length is deduced from the argument. The factors stand for the amount columns from
// left to right, so there must be one for each column that holds amounts. Each call starts from
// the same amount; the figures are not summed, so a subtotal does not equal the lines above it.
template <size_t count>
void addRows(Section &section, const QStringView (&lines)[count], int group,
             const std::vector<double> &factors)
{
    double amount = 187'654'321.09;
    for (const QStringView line : lines) {
        // Fewer than four leading spaces, that is the two upper levels of the outline, make a row
        // bold.
        Row row{.cells = {{line.toString()}}, .bold = !line.startsWith(u"    "), .group = group};
        for (const double factor : factors) {
            // A factor above 1 is a percentage and is shown as it is; up to 1 it is a share of the
            // row's amount. In the first row 0.17 gives 31,901,234.59, while 17 stays 17.
            const bool percent = factor > 1;
            row.cells.push_back(amountCell(percent ? factor : amount * factor));
        }
        section.rows.push_back(row);
        // Each line has 17 percent less than the one before: 187,654,321.09, then 155,753,086.50,
        // and so on. The amount starts anew once it is no longer above 1000, which the 65 revenue
        // lines do not reach; their last is near 1,240. The columns thus get both broad and narrow
        // numbers.
        amount = amount > 1000 ? amount * 0.83 : 187'654'321.09;
    }
}

// The two sections differ only in the subject they may pass. The empty paragraph of 4 points
// leaves a gap, and the last paragraph has one text on the left and another on the right of the
// same line.
std::vector<Paragraph> heading(const QString &subject)
{
    return {
        {u"PREFEITURA MUNICIPAL DE SÃO JOSÉ DA CONCEIÇÃO"_s, Align::Center, true, 10},
        {u"RELATÓRIO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA"_s, Align::Center, false, 9},
        {subject, Align::Center, true, 9},
        {u"ORÇAMENTOS FISCAIS E DA SEGURIDADE SOCIAL"_s, Align::Center, false, 9},
        {u"PERIODO: Janeiro a Junho 2026/BIMESTRE  Maio - Junho"_s, Align::Center, false, 9},
        {u""_s, Align::Left, false, 4},
        {.text = u"RREO – ANEXO 1 (LRF, Art. 52, inciso I, alíneas “a” e “b” do inciso II e § 1º)"_s,
         .points = 7,
         .right = u"R$ 1"_s},
    };
}

// Shared by both sections, so the same footer stands on each page. It is built during static
// initialization, so sampleReport() must not be called from another file's static initializer.
const std::vector<Paragraph> source = {
    {.text = u"FONTE: Sistema VELT, Unidade Responsável: Secretaria de Finanças, emissão em 24/07/2026"_s,
     .points = 7}};

Section revenue()
{
    Section section{.heading = heading(u"BALANÇO ORÇAMENTÁRIO"_s), .footer = source};
    section.columns = {
        {u"RECEITAS"_s, 30, Align::Left},
        {u"PREVISÃO\nINICIAL"_s, 11},
        {u"PREVISÃO\nATUALIZADA\n(a)"_s, 11},
        {.head = u"RECEITAS REALIZADAS"_s,
         .parts = {{u"BIMESTRE\n(b)"_s, 11},
                   {u"%\n(b/a)"_s, 6},
                   {u"JAN A JUN 2026\n(c)"_s, 11},
                   {u"%\n(c/a)"_s, 6}}},
        {u"SALDO\nA REALIZAR\n(a-c)"_s, 11},
    };
    // Seven factors for seven amount columns: the four parts of the merged head count, the head
    // itself does not. They follow the formulas in the heads: 17 is b/a in percent for 0.17, and
    // 0.48 is a-c for 1 less 0.52.
    addRows(section, revenueLines, 1, {1, 1, 0.17, 17, 0.52, 52.4, 0.48});
    // The amounts are a tenth of the first group's, but the percentages stay, as both sides of
    // each ratio shrink alike.
    addRows(section, intraRevenueLines, 2, {0.1, 0.1, 0.017, 17, 0.052, 52.4, 0.048});
    return section;
}

Section expense()
{
    Section section{.heading = heading(u"BALANÇO ORÇAMENTÁRIO"_s), .footer = source};
    section.columns = {
        {u"DESPESAS"_s, 26, Align::Left},
        {u"DOTAÇÃO\nINICIAL\n(d)"_s, 8},
        {u"DOTAÇÃO\nATUALIZADA\n(e)"_s, 8},
        {.head = u"DESPESAS EMPENHADAS"_s, .parts = {{u"BIMESTRE"_s, 8}, {u"JAN A JUN 2026\n(f)"_s, 8}}},
        {u"SALDO\n(g) = (e-f)"_s, 8},
        {.head = u"DESPESAS LIQUIDADAS"_s, .parts = {{u"BIMESTRE"_s, 8}, {u"JAN A JUN 2026\n(h)"_s, 8}}},
        {u"SALDO\n(i) = (e-h)"_s, 8},
        {u"PAGAS ATÉ\nO BIMESTRE\n(j)"_s, 8},
        {u"DESPESAS\nINSCRITAS EM\nRESTOS A\nPAGAR NÃO\nPROCESSADOS²\n(k)"_s, 8},
    };
    // Ten factors for ten amount columns. The balances agree with their heads: 0.48 is 1 less
    // 0.52, and 0.55 is 1 less 0.45. The final 0 fills the last column with zero amounts, not with
    // empty cells.
    addRows(section, expenseLines, 1, {1, 1, 0.17, 0.52, 0.48, 0.15, 0.45, 0.55, 0.44, 0});
    addRows(section, intraExpenseLines, 2, {0.1, 0.1, 0.017, 0.052, 0.048, 0.015, 0.045, 0.055, 0.044, 0});
    // Explains the raised 2 in the head of the last column.
    section.closing = {
        {.text = u"² Essa coluna poderá ser apresentada somente no último bimestre"_s, .points = 7}};
    // The preview test searches for the second signer without accents and expects the last page,
    // so that name must keep its accents and its place in the final section.
    section.signatures = {
        {u"Maria da Conceição Gonçalves"_s, u"Prefeita Municipal"_s, u"CPF 000.000.001-91"_s},
        {u"João Antônio Simões"_s, u"Contador CRC 0000/O-0"_s, u"CPF 000.000.002-72"_s},
        {u"Inês Araújo Brandão"_s, u"Controladora Interna"_s, u"CPF 000.000.003-53"_s},
    };
    return section;
}

} // namespace

// Expense must stay second: tests reach it as sections[1] and expect it on the last page.
Report sampleReport()
{
    return {.title = u"Anexo 01 - Balanço Orçamentário"_s, .sections = {revenue(), expense()}};
}
