/*
 * Writes the default lines of the annex into a table, finding each by its SEQ, so that a second
 * run renews texts and formulas and adds nothing twice. Captions and formulas come from one
 * constant list, which does not depend on state or entity. Conteudo_Anx4_Prev applies the list to
 * a table in memory, and Cria_Tabela_Anx4_Prev has changeLines apply it to the stored one with the
 * columns of anx4PrevFields.
 */
#include "entry/datasets/anx4_prev.h"

using namespace Qt::StringLiterals;

namespace {

struct Line
{
    // Ascending in the list, with gaps between the groups and no repeats; a repeated number would
    // write over the row of the earlier entry.
    int SEQ;
    QStringView NOCAT;
    QStringView CALCULO = {};
};

// The formulas of 1, 2 and 27 name the single lines under them, not the subtotals 3, 4, 8, 13 and
// 18, so that no amount counts twice. A new line beside 5 would therefore have to go into the
// formulas of 4, 3, 2, 1 and 27. The expense side differs at the top: 47 takes the total 30, and
// 50 takes the totals 27 and 47.
constexpr Line lines[] = {
    {1, u"RECEITAS PREVIDENCÍARIAS - RPPS (EXCETO INTRA-ORÇAMENTÁRIAS) (I)",
     u"5+6+7+9+10+11+12+14+15+16+17+19+20+22+23+24+25-"},
    {2, u"   RECEITAS CORRENTES", u"5+6+7+9+10+11+12+14+15+16+17+19+20+"},
    {3, u"      Receita de Contribuição dos Segurados", u"5+6+7+9+10+11+"},
    {4, u"         Pessoal Civil", u"5+6+7+"},
    {5, u"            Ativo"},
    {6, u"            Inativo"},
    {7, u"            Pensionista"},
    {8, u"         Pessoal Militar", u"9+10+11+"},
    {9, u"            Ativo"},
    {10, u"            Inativo"},
    {11, u"            Pensionista"},
    {12, u"      Outras Receitas de Contribuições"},
    {13, u"      Receita Patrimonial", u"14+15+16+"},
    {14, u"         Receitas Imobiliárias"},
    {15, u"         Receitas de Valores Mobiliários"},
    {16, u"         Outras Receitas Patrimoniais"},
    {17, u"      Receita de Serviços"},
    {18, u"      Outras Receitas Correntes", u"19+20+"},
    {19, u"         Compensação Previdenciária do RGPS para o RPPS"},
    {20, u"         Demais Receitas Correntes"},
    {21, u"   RECEITAS DE CAPITAL", u"22+23+24+"},
    {22, u"      Alienação de Bens, Direitos e Ativos"},
    {23, u"      Amortização de Empréstimo"},
    {24, u"      Outras Receitas de Capital"},
    {25, u"   (-) DEDUÇÕES DA RECEITA"},
    {26, u"RECEITAS PREVIDENCÍARIAS - RPPS (INTRA-ORÇAMENTÁRIAS) (II)"},
    {27, u"TOTAL DAS RECEITAS PREVIDENCÍARIAS - RPPS (III) = (I+II)",
     u"5+6+7+9+10+11+12+14+15+16+17+19+20+22+23+24+25-26+"},
    {30, u"DESPESAS PREVIDENCÍARIAS - RPPS (EXCETO INTRA-ORÇAMENTÁRIAS) (IV)",
     u"32+33+36+37+38+40+41+42+44+45+"},
    {31, u"   ADMINISTRAÇÃO", u"32+33+"},
    {32, u"      Despesas Correntes"},
    {33, u"      Despesas de Capital"},
    {34, u"   PREVIDÊNCIA", u"36+37+38+40+41+42+44+45+"},
    {35, u"      Pessoal Civil", u"36+37+38+"},
    {36, u"         Aposentados"},
    {37, u"         Pensões"},
    {38, u"         Outros Benefícios Previdencíarios"},
    {39, u"      Pessoal Militar", u"40+41+42+"},
    {40, u"         Reformas"},
    {41, u"         Pensões"},
    {42, u"         Outros Benefícios Previdencíarios"},
    {43, u"      Outras Despesas Previdencíarias", u"44+45+"},
    {44, u"         Compensação Previdencíaria do RPPS para o RGPS"},
    {45, u"         Demais Despesas Previdencíarias"},
    {46, u"DESPESAS PREVIDENCIÁRIAS - RPPS (INTRA-ORÇAMENTÁRIAS) (V)"},
    {47, u"TOTAL DAS DESPESAS PRECIDENCIÁRIAS - RPPS (VI) = (IV+V)", u"30+46+"},
    {50, u"RESULTADO PREVIDENCÍARIO (VII) = (III-VI)", u"27+47-"},
    {60, u"TOTAL DOS APORTES PARA O EPPS", u"62+63+64+66+67+68+"},
    {61, u"   Plano Financeiro", u"62+63+64+"},
    {62, u"      Recursos para Cobertura de Insufuciências Financeiras"},
    {63, u"      Recursos para Formatação de Reserva"},
    {64, u"      Outros Aportes para o RPPS"},
    {65, u"   Plano Previdenciário", u"66+67+68+"},
    {66, u"      Recursos para Cobertura de Déficit Financeiro"},
    {67, u"      Recursos para Cobertura de Déficit Atuarial"},
    {68, u"      Outros Aportes para o RPPS"},
    {70, u"VALOR"},
    {75, u"CAIXA"},
    {76, u"BANCOS CONTA MOVIMENTO"},
    {77, u"INVESTIMENTOS"},
    {78, u"OUTROS BENS E DIREITOS"},
    {80, u"RECEITAS CORRENTES (VIII)", u"84+85+86+88+89+90+91+92+93+94+95+"},
    {81, u"   Receitas de Contribuições", u"84+85+86+88+89+90+91+92+"},
    {82, u"      Patronal", u"84+85+86+88+89+90+"},
    {83, u"         Pessoal Civil", u"84+85+86+"},
    {84, u"            Ativo"},
    {85, u"            Inativo"},
    {86, u"            Pensionista"},
    {87, u"         Pessoal Militar", u"88+89+90+"},
    {88, u"            Ativo"},
    {89, u"            Inativo"},
    {90, u"            Pensionista"},
    {91, u"      Para Cobertura de Déficit Atuarial"},
    {92, u"      Em Regime de Débitos e Parcelamentos"},
    {93, u"   Receita Patrimonial"},
    {94, u"   Receita de Serviços"},
    {95, u"   Outras Receitas Correntes"},
    {96, u"RECEITAS DE CAPITAL (IX)", u"97+98+99+"},
    {97, u"   Alienação de Bens"},
    {98, u"   Amortização de Empréstimos"},
    {99, u"   Outras Receitas de Capital"},
    {100, u"DEDUÇÕES DA RECEITA (X)"},
    {101, u"TOTAL DAS RECEITAS PREVIDENCIÁRIAS INTRA-ORÇAMENTÁRIAS (XI) = (VIII+IX-X)",
     u"84+85+86+88+89+90+91+92+93+94+95+97+98+99+100-"},
    {110, u"ADMINISTRAÇÃO (XII)"},
    {111, u"   Despesas Correntes"},
    {112, u"   Despesas de Capital"},
    {113, u"TOTAL DAS DESPESAS PREVIDENCIÁRIAS INTRA-ORÇAMENTÁRIAS (XIII) = (XII)"},
};

} // namespace

std::vector<Field> anx4PrevFields()
{
    std::vector<Field> fields{{u"SEQ"_s, FieldType::Integer},
                              {u"TPEM"_s, FieldType::Integer},
                              {u"NOCAT"_s, FieldType::Text, 55},
                              {u"CALCULO"_s, FieldType::Text, 80}};
    // Six columns, VALOR01 to VALOR06, one for each bimester of the year.
    std::ranges::copy(amountFields(u"VALOR"_s, 6, 2), std::back_inserter(fields));
    return fields;
}

void Conteudo_Anx4_Prev(Table &table)
{
    for (const Line &line : lines) {
        const int row = lineRow(table, line.SEQ);
        // TPEM goes back to 0 on each run, unlike the VALOR columns, which are not written here.
        table.set(row, u"TPEM", 0);
        table.set(row, u"NOCAT", line.NOCAT.toString());
        table.set(row, u"CALCULO", line.CALCULO.toString());
    }
}

Table Cria_Tabela_Anx4_Prev(StoredDatasets &store)
{
    // The lines depend on nothing but the list, so the function itself can serve as the change,
    // with no lambda to carry an entity.
    return changeLines(store, anx4Prev, anx4PrevFields(), Conteudo_Anx4_Prev);
}
