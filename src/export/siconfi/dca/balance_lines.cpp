/*
 * Builds the balance sheet as a working table, driven by a constant list of lines.
 * balanceSheetLines first appends a row for each line, asking the database for a sum where the
 * line has a filter. It then works out the totals from the rows in the table, so the amounts of
 * the accounts must all be there before the first formula is evaluated. A line's number ties the
 * parts together: it is the SEQ of its row, and formulas refer to other lines by it.
 */
#include "annex/lines/line_formula.h"
#include "export/siconfi/dca/working_rows.h"

using namespace Qt::StringLiterals;

namespace {

// A line sums the accounts of a filter, or else other lines; one with neither stays 0.
struct BalanceLine
{
    // Goes to NORDE. The lines under ATIVO have 310 and those under PASSIVO 311, while both stand
    // in one table.
    int group;
    // The key of the row, so it must be unique across both groups: 310 uses 1 to 63 and 311 uses
    // 201 to 252. Whoever renumbers a line must change each formula that names it.
    int number;
    // Not a key: several lines share one, as 12, 13 and 14 share "00120".
    QStringView code;
    // The leading spaces are part of the title and reach NOCAT as they are; they have no part in
    // the sums.
    QStringView title;
    // The whole condition after WHERE, in SQL. It may hold an "or", as that of number 10 does,
    // because nothing is added to it; a further condition in the query would need parentheses
    // around it.
    QStringView filter = {}; // on CONPLA
    // Numbers of lines, each followed by its own sign: "47+48+49+50-" adds 47, 48 and 49 and takes
    // 50 off. With 100, 0, 40 and 15 that makes 125.
    QStringView formula = {};
};

// The order matters twice: rows are appended in it, and the totals are worked out against it, so a
// total should stand above its parts. The exceptions are 58, which adds 2 and 13, and 247, which
// adds 202 and 225; they need the second round below.
constexpr BalanceLine lines[] = {
    {310, 1, u"00010", u"ATIVO", u"", u"58+59+"},
    {310, 2, u"00020", u"  ATIVO FINANCEIRO", u"", u"3+7+11+12+"},
    {310, 3, u"00030", u"    DISPONÍVEL", u"", u"4+5+6+"},
    {310, 4, u"00040", u"      Caixa", u"balco like '311100%'"},
    {310, 5, u"00050", u"      Bancos c/ Movimento", u"balco in ('311500','312100','311200','311400')"},
    {310, 6, u"00060", u"      Aplicações Financeiras",
     u"balco like '311300%' and balco not like '3113100%' "},
    {310, 7, u"00070", u"    CRÉDITO EM CIRCULAÇÃO", u"", u"8+9+10+"},
    {310, 8, u"00080", u"      Créditos a Receber", u"balco like '313100%'"},
    {310, 9, u"00090", u"      Depósitos Realizáveis a Curto Prazo"},
    {310, 10, u"00100", u"     Contas Pendentes Ativas", u"balco like '313200%' or balco like '313400%' "},
    {310, 11, u"00110", u"  VALORES PEDENTES A CURTO PRAZO"},
    {310, 12, u"00120", u"    ATIVO FINANCEIRO A LONGO PRAZO"},
    {310, 13, u"00120", u"    ATIVO NÃO FINANCEIRO", u"", u"14+30+34+45+"},
    {310, 14, u"00120", u"    REALIZÁVEL A CURTO PRAZO", u"", u"15+25+"},
    {310, 15, u"00130", u"      Créditos em Circulação", u"", u"16+17+18+19+20+21+22+23-24+"},
    {310, 16, u"00140", u"      Fornecimentos a Receber"},
    {310, 17, u"00140", u"      (*) Provisão p/ Devedores Duvidosos - Fornecimentos a Receber"},
    {310, 18, u"00150", u"      Créditos Parcelados"},
    {310, 19, u"00160", u"      Diversos Responsáveis"},
    {310, 20, u"00170", u"      Empréstimos e Financiamentos"},
    {310, 21, u"00180", u"      Adiantamentos Concedidos"},
    {310, 22, u"00190", u"      Recursos Vinculados - Curto Prazo"},
    {310, 23, u"00200", u"      Outros Créditos em Circulação"},
    {310, 24, u"00210", u"      (*)Provisão p/ Devedores Duvidosos"},
    {310, 25, u"00220", u"    Bens e Valores em Circulação", u"", u"26+28+29-"},
    {310, 26, u"00230", u"      Estoques", u"balco like '334100%'"},
    {310, 27, u"00200", u"      Títulos e Valores"},
    {310, 28, u"00240", u"      Outros Bens e Valores em Circulação",
     u"balco in ('334200','334300','334400')"},
    {310, 29, u"00250", u"      (*)Provisão p/ Perdas Prováveis"},
    {310, 30, u"00250", u"    VALORES PENDENTES A CURTO PRAZO", u"", u"31+32+33+"},
    {310, 31, u"00260", u"      Despesas Antecipadas"},
    {310, 32, u"00270", u"      Valores Diferidos"},
    {310, 33, u"00280", u"      Outros Valores Pendentes a Curto Prazo"},
    {310, 34, u"00290", u"    REALIZÁVEL A LONGO PRAZO", u"", u"35+38+"},
    {310, 35, u"00300", u"      Depósitos Realizáveis a Longo Prazo", u"", u"36+37+"},
    {310, 36, u"00310", u"      Depósitos Compulsórios"},
    {310, 37, u"00320", u"      Recursos Vinculados - Longo Prazo"},
    {310, 38, u"00330", u"      Créditos realizáveis a Longo Prazo", u"", u"39+40+41+42+43+44-"},
    {310, 39, u"00340", u"      Dívida Ativa", u"balco like '332100%'"},
    {310, 40, u"00350", u"      (*) Provisão p/ Perdas de Divida Ativa"},
    {310, 41, u"00350", u"      Devedores-Entidades e Agentes"},
    {310, 42, u"00360", u"      Empréstimos e Financiamentos - Longo Prazo", u"balco like '332200%'"},
    {310, 43, u"00370", u"      Créditos a Receber - Longo Prazo", u"balco like '332300%' "},
    {310, 44, u"00380", u"      (*)Provisão p/ Perdas Prováveis - Outros Créditos Realizáveis LP"},
    {310, 45, u"00390", u"    PERMANENTE", u"", u"46+51+55+"},
    {310, 46, u"00400", u"      Investimentos", u"", u"47+48+49+50-"},
    {310, 47, u"00410", u"      Participação Societária"},
    {310, 48, u"00410", u"      Participação Societária em Emrpesa Dependentes"},
    {310, 49, u"00420", u"      Outros Investimentos"},
    {310, 50, u"00430", u"      (*)Provisão p/ Perdas Prováveis - Investimentos"},
    {310, 51, u"00440", u"      Imobilizado", u"", u"52+53+54-"},
    {310, 52, u"00450", u"      Bens Móveis e Imóveis", u"(balco like '331000%') "},
    {310, 53, u"00460", u"      Títulos, Valores e Intangíveis", u"balco in('333000') "},
    {310, 54, u"00470", u"      (*)Depreciação, Amortização e Exaustão Acumulados"},
    {310, 55, u"00480", u"      Diferido", u"", u"56+57-"},
    {310, 56, u"00490", u"      Despesas Diferidas"},
    {310, 57, u"00500", u"      (*)Amortização Acumulada"},
    {310, 58, u"00510", u"  ATIVO REAL", u"", u"2+13+"},
    {310, 59, u"00520", u"  ATIVO COMPENSADO", u"balco like '370000%'", u"60+61+62+63+"},
    {310, 60, u"00530", u"    Responsabilidade por Títulos e Valores", u"balco like '371000%'"},
    {310, 61, u"00540", u"    Garantias de Valores", u"balco like '372000%'"},
    {310, 62, u"00550", u"    Convênios e Contratos", u"balco like '373000%'"},
    {310, 63, u"00560", u"    Outras Compensações"},
    {311, 201, u"00570", u"PASSIVO", u"", u"247+248+252+"},
    {311, 202, u"00580", u"  PASSIVO FINANCEIRO", u"", u"203+206+223+224+"},
    {311, 203, u"00590", u"    DEPÓSITOS", u"", u"204+205+"},
    {311, 204, u"00600", u"      Consignações", u"balco like '323200%'"},
    {311, 205, u"00610", u"      Depósitos de Diversas Origens/Outras Consignações",
     u"balco in ('323300','323100','323800')"},
    {311, 206, u"00620", u"    OBRIGAÇÕES EM CIRCULAÇÃO", u"", u"207+218+220+221+222+"},
    {311, 207, u"00630", u"      Restos a Pagar Processados", u"",
     u"208+209+210+211+212+213+214+215+216+217+"},
    {311, 208, u"00640", u"      Fornecedores - do Exercício", u"balco like '321102%'"},
    {311, 209, u"00650", u"      Fornecedores - de Exercícios Anteriores", u"balco like '321101%'"},
    {311, 210, u"00660", u"      Convênios a Pagar"},
    {311, 211, u"00670", u"      Pessoal a Pagar - do Exercício", u"balco like '321103%'"},
    {311, 212, u"00680", u"      Pessoal a Pagar - Exercícios Anteriores", u"balco like '321104%'"},
    {311, 213, u"00685", u"      Precatórios - Passivo Financeiro"},
    {311, 214, u"00690", u"      Encargos Sociais a Recolher", u"balco like '321105%'"},
    {311, 215, u"00700", u"      Provisões Diversas"},
    {311, 216, u"00710", u"      Obrigações Tributárias"},
    {311, 217, u"00720", u"      Débitos Diversos a Pagar"},
    {311, 218, u"00730", u"      Restos a Pagar não Processados", u"", u"219+"},
    {311, 219, u"00740", u"      A Liquidar", u"balco in ('321201','321301')"},
    {311, 220, u"00750", u"      Credores Diversos/Contas Pendentes Passivas", u"balco like '324200%'"},
    {311, 221, u"00760", u"      Adiantamentos Recebidos", u"balco like '324100%'"},
    {311, 222, u"00770", u"      Outras Obrigações a Pagar"},
    {311, 223, u"00770", u"  VALORES PEDENTES A CURTO PRAZO - PF"},
    {311, 224, u"00770", u"  PASSIVO FINANCEIRO A CURTO PRAZO"},
    {311, 225, u"00780", u"  PASSIVO NÃO FINANCEIRO", u"", u"226+237+238+246+"},
    {311, 226, u"00790", u"  OBRIGAÇÕES EM CIRCULAÇÃO", u"", u"227+228+229+230+231+232+233+236+"},
    {311, 227, u"00800", u"    Diferido"},
    {311, 228, u"00810", u"    Provisões"},
    {311, 229, u"00820", u"    Operações de Crédito Internas - Em Circulação", u"balco like '341000%'"},
    {311, 230, u"00830", u"    Operações de Crédito Externas - Em Circulação"},
    {311, 231, u"00830", u"    Obrigações a Pagar - Em Circulação"},
    {311, 232, u"00840", u"    Adiantamentos Diversos Recebidos"},
    {311, 233, u"00845", u"    Precatórios - Passivo Não Financeiro", u"", u"234+235+"},
    {311, 234, u"00845", u"    Precatórios Anteriores a 05/05/2000"},
    {311, 235, u"00845", u"    Precatórios A partir a 05/05/2000"},
    {311, 236, u"00850", u"    Outros Débitos a Pagar", u"balco like '342000%'"},
    {311, 237, u"00860", u"  VALORES PENDENTES A CURTO PRAZO - NF"},
    {311, 238, u"00860", u"  EXIGÍVEL A LONGO PRAZO", u"", u"239+240+"},
    {311, 239, u"00890", u"    Depósitos Exigíveis a Longo Prazo"},
    {311, 240, u"00900", u"    Obrigações Exigíveis a Longo Prazo", u"", u"241+242+243+244+245+"},
    {311, 241, u"00910", u"    Operações de Crédito Internas - Longo Prazo"},
    {311, 242, u"00920", u"    Operações de Crédito Externas - Longo Prazo"},
    {311, 243, u"00930", u"    Obrigações Legais e Tributárias"},
    {311, 244, u"00940", u"    Obrigações a Pagar"},
    {311, 245, u"00950", u"    Outras Exigibilidades"},
    {311, 246, u"00960", u"  RESULTADO DE EXERCÍCIOS FUTUROS"},
    {311, 247, u"00970", u"  PASSIVO REAL", u"", u"202+225+"},
    {311, 248, u"00980", u"  PATRIMÔNIO LÍQUIDO", u"", u"249+250+251+"},
    {311, 249, u"00990", u"    Patrimônio / Capital", u"balco like '360000%'"},
    {311, 250, u"01000", u"    Reservas"},
    {311, 251, u"01010", u"    Resultado Acumulado"},
    {311, 252, u"01020", u"  PASSIVO COMPENSADO", u"balco like '380000%'"},
};

} // namespace

// Reads CONPLA as the connection has it: no date or year goes into the queries, so the balances
// must already be those of the wanted moment.
Table balanceSheetLines(Connection &connection)
{
    Table table(workingTableFields());
    for (const BalanceLine &line : lines) {
        double amount = 0;
        if (!line.filter.isEmpty())
            amount = connection.value(u"SELECT SUM(SALDO) FROM CONPLA WHERE "_s + line.filter.toString())
                         .toDouble();
        // Only VALOR carries an amount; VALOR1 and VALOR2 stay 0, since the formulas are evaluated
        // for VALOR alone. Lines without a filter enter with 0 and, if they have a formula, get
        // their amount below.
        table.append({{u"SEQ", line.number},
                      {u"NORDE", line.group},
                      {u"RECUR", line.code.toString()},
                      {u"NOCAT", line.title.toString()},
                      {u"FILTRO", line.filter.toString()},
                      {u"CALCULO", line.formula.toString()},
                      {u"VALOR", amount},
                      {u"VALOR1", 0},
                      {u"VALOR2", 0}});
    }
    // Totals stand above what they add, so they are worked out from the last one up; a few add a line above
    // them, which is there at the second time.
    for (int round = 0; round < 2; ++round) {
        // Backwards, the parts come first: 4, 5 and 6 are filled, so 3 is right, and then 2, which
        // adds it. Number 58 is met before 2 and 13 and so gets 0 in the first round, and 1, which
        // adds 58, is short by as much. In the second round 58 finds both sums, and 1 follows in
        // the same round. Two rounds are enough as long as no chain of totals looks upwards twice.
        for (auto line = std::rbegin(lines); line != std::rend(lines); ++line) {
            // A filter shuts out the formula: 59 has both and keeps the sum of its accounts, which
            // the sum of 60 to 63 would otherwise overwrite. Its formula is only written to
            // CALCULO.
            if (line->filter.isEmpty() && !line->formula.isEmpty())
                evaluateFormula(table, {.key = u"SEQ"_s, .values = {u"VALOR"_s}}, line->number,
                                line->formula.toString());
        }
    }
    return table;
}
