/*
 * Keeps one constant list of revenue and expense lines and writes it into the typed table. setLine
 * puts one entry into the row with its SEQ; Conteudo_Anx6_Bim_Dig does so for the whole list, and
 * withGoalLine for its last entry alone. Both functions that work on the stored table go through
 * changeLines with the same name and layout, so they differ only in how many lines they renew.
 */
#include "entry/datasets/anx6_bim_dig.h"

using namespace Qt::StringLiterals;

namespace {

struct Line
{
    // The key of a line, unique in the list. CODRE could not serve as one: 163 and 165 both have
    // 9.9.99.00.
    int SEQ;
    QStringView NORDE, CODRE, TIPO, CALCULO, NOCAT;
};

constexpr Line lines[] = {
    {1, u"C", u"1000.00.00.00", u"TI", u"2+10+20+30+40+", u"RECEITAS PRIMÁRIAS CORRENTES ( I )"},
    {2, u"C", u"1100.00.00.00", u"TI", u"3+4+5+6+7+8+9+", u"  Receita Tributária"},
    {3, u"C", u"1112.02.00.00", u"", u"", u"     IPTU"},
    {4, u"C", u"1113.05.00.00", u"", u"", u"     ISS "},
    {5, u"C", u"1112.08.00.00", u"", u"", u"     ITBI"},
    {6, u"C", u"1112.04.00.00", u"", u"", u"     IRRF"},
    {7, u"C", u"112          ", u"", u"", u"     Taxas"},
    {8, u"C", u"113          ", u"", u"", u"     Contribuição de Melhoria"},
    {9, u"C", u"1100.00.00.01", u"", u"", u"     Outras Receitas Tributárias"},
    {10, u"C", u"1200.00.00.00", u"TI", u"11+12+", u"  Receita de Contribuições"},
    {11, u"C", u"1210.00.00.01", u"", u"", u"     Receitas Previdenciárias"},
    {12, u"C", u"1200.00.00.01", u"", u"", u"     Outras Receitas de Contribuições"},
    {20, u"C", u"1300.00.00.00", u"TI", u"21+22-", u"  Receita Patrimonial Líquida"},
    {21, u"C", u"1300.00.00.01", u"", u"", u"     Receita Patrimonial"},
    {22, u"C", u"1325.00.00.00", u"", u"", u"     (-)Aplicações Financeiras"},
    {30, u"C", u"1700.00.00.00", u"TI", u"31+32+33+34+35+36+37+38+", u"  Transferências Correntes"},
    {31, u"C", u"992          ", u"", u"", u"     LC 61/89"},
    {32, u"C", u"1721.36.00.00", u"", u"", u"     LC 87/96"},
    {33, u"C", u"1722.00.00.00", u"", u"", u"     Convênios"},
    {34, u"C", u"1721.00.00.00", u"", u"", u"     FPM"},
    {35, u"C", u"1722.00.00.00", u"", u"", u"     ICMS"},
    {36, u"C", u"1722.01.02.00", u"", u"", u"     IPVA"},
    {37, u"C", u"1721.01.05.00", u"", u"", u"     ITR"},
    {38, u"C", u"1700.00.00.01", u"", u"", u"     Outras Transferências Correntes"},
    {40, u"C", u"1900.00.00.00", u"TI", u"41+42+", u"  Demais Receitas Correntes"},
    {41, u"C", u"1931.00.00.00", u"", u"", u"     Dívida Ativa"},
    {42, u"C", u"1900.00.00.01", u"", u"", u"     Diversas Receitas Correntes"},
    {50, u"C", u"2000.00.00.00", u"", u"", u"RECEITAS DE CAPITAL (II)"},
    {51, u"C", u"2100.00.00.00", u"", u"", u"  Operações de Crédito (III)"},
    {52, u"C", u"2300.00.00.00", u"", u"", u"  Amortização de Empréstimos (IV)"},
    {53, u"C", u"2200.00.00.00", u"", u"", u"  Alienação de Bens (V)"},
    {60, u"C", u"2400.00.00.00 ", u"TI", u"61+62+", u"  Transferências de Capital"},
    {61, u"C", u"24700.00.00.00", u"", u"", u"     Convênios"},
    {62, u"C", u"24000.00.00.01", u"OR", u"", u"     Outras Transferências de Capital"},
    {70, u"C", u"2500.00.00.00", u"", u"", u"  Outras Receitas de Capital"},
    {80, u"C", u"2000.00.00.10", u"TI", u"50+51-52-53-", u"RECEITAS PRIMÁRIAS DE CAPITAL (VI)=(II-III-IV-V)"},
    {90, u"C", u"RFL          ", u"TI", u"1+80+", u"RECEITA PRIMÁRIA TOTAL(VII)=(I+VI)"},
    {150, u"D", u"3.0.00.00", u"TI", u"151+152+153+", u"DESPESAS CORRENTES (VIII)"},
    {151, u"D", u"3.1.00.00", u"", u"", u"  Pessoal e Encargos Sociais"},
    {152, u"D", u"3.2.00.00", u"", u"", u"  Juros e Encargos da Dívida (IX)"},
    {153, u"D", u"3.3.00.00", u"", u"", u"  Outras Despesas Correntes"},
    {154, u"D", u"DFC      ", u"TI", u"150+152-", u"DESPESAS PRIMÁRIAS CORRENTES (X) = (VIII-IX)"},
    {155, u"D", u"4.0.00.00", u"TI", u"156+157+161+", u"DESPESAS DE CAPITAL (XI)"},
    {156, u"D", u"4.4.00.00", u"", u"", u"  Investimentos"},
    {157, u"D", u"4.5.00.00", u"TI", u"158+159+160+", u"  Inversões Financeiras"},
    {158, u"D", u"4.5.00.66", u"", u"", u"    Concessão de Empréstimos (XII)"},
    {159, u"D", u"4.5.00.64", u"", u"", u"    Aquisição de Título de Capital já Integralizado(XIII)"},
    {160, u"D", u"4.5.00.01", u"", u"", u"    Demais Inversões Financeiras"},
    {161, u"D", u"4.6.00.00", u"", u"", u"  Amortização da Dívida (XIV)"},
    {162, u"D", u"4.0.00.01", u"TI", u"155+158-159-161-",
     u"DESPESAS PRIMÁRIAS DE CAPITAL (XV)=(XI-XII-XIII-XIV)"},
    {163, u"D", u"9.9.99.00", u"", u"", u"RESERVA DE CONTINGÊNCIA (XVI)"},
    {165, u"D", u"9.9.99.00", u"", u"", u"RESERVA DO RPPS(XVII)"},
    {170, u"D", u"DFL      ", u"TI", u"154+162+163+165+", u"DESPESAS PRIMÁRIAS TOTAL(XVIII)=(X+XV+XVI+XVII)"},
    {180, u"D", u"RPR      ", u"TI", u"90+170-", u"RESULTADO PRIMÁRIO (VII-XVIII)"},
    {190, u"D", u"SEA      ", u"", u"", u"SALDOS DE EXERCÍCIOS ANTERIORES"},
    {200, u"D", u"META     ", u"", u"",
     u"META DE RESULTADO PRIMÁRIO FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O EXERCÍCIO DE REFERÊNCIA"},
};

void setLine(Table &table, const Line &line)
{
    // A row already there keeps its amounts and also RECUR, TPEM, IE and DTLAN, which the list
    // does not hold.
    const int row = lineRow(table, line.SEQ);
    table.set(row, u"NORDE", line.NORDE.toString());
    table.set(row, u"CODRE", line.CODRE.toString());
    table.set(row, u"NOCAT", line.NOCAT.toString());
    table.set(row, u"TIPO", line.TIPO.toString());
    table.set(row, u"CALCULO", line.CALCULO.toString());
}

} // namespace

std::vector<Field> anx6BimDigFields()
{
    std::vector<Field> fields{{u"CODRE"_s, FieldType::Text, 13},  {u"RECUR"_s, FieldType::Text, 5},
                              {u"NOCAT"_s, FieldType::Text, 60},  {u"SEQ"_s, FieldType::Float},
                              {u"TIPO"_s, FieldType::Text, 2},    {u"TPEM"_s, FieldType::Text, 2},
                              {u"IE"_s, FieldType::Integer},      {u"DTLAN"_s, FieldType::Date},
                              {u"CALCULO"_s, FieldType::Text, 80}};
    // The default width gives numbers without a leading zero: EMP_BIM_1 to EMP_BIM_6, then
    // LIQ_BIM_1 to LIQ_BIM_6.
    for (const QString &prefix : {u"EMP_BIM_"_s, u"LIQ_BIM_"_s})
        std::ranges::copy(amountFields(prefix, 6), std::back_inserter(fields));
    fields.push_back({u"RP_PROCESSADO_ANT"_s, FieldType::Currency});
    fields.push_back({u"NORDE"_s, FieldType::Text, 3});
    return fields;
}

// Rows whose SEQ is not in the list are neither changed nor removed.
void Conteudo_Anx6_Bim_Dig(Table &table)
{
    for (const Line &line : lines)
        setLine(table, line);
}

Table Cria_Tabela_Anx6_Bim_Dig(StoredDatasets &store)
{
    return changeLines(store, anx6BimDig, anx6BimDigFields(), Conteudo_Anx6_Bim_Dig);
}

Table withGoalLine(StoredDatasets &store)
{
    return changeLines(store, anx6BimDig, anx6BimDigFields(),
                       [](Table &table) { setLine(table, *std::rbegin(lines)); });
}
