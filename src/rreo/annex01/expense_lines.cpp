#include "rreo/annex01/expense_lines.h"

namespace {

constexpr Validity summary{.layout = Layout::Summary};
constexpr Validity detailed{.layout = Layout::Detailed};

// number, group, title, code, condition, row in Maranhão, code in Rondônia, export code,
// line in Mato Grosso do Sul, number in Rio Grande do Norte, valid
constexpr ReportLine lines[] = {
    {1, 1, u"DESPESAS (EXCETO INTRA-ORÇAMENTÁRIAS)(VIII)", u"0.0.00.00", {}, 0, u"0101020100000000"},
    {2, 1, u"DESPESAS CORRENTES", u"0.0.00.00", {}, 0, u"0101020101000000"},
    {3, 1, u"     PESSOAL E ENCARGOS SOCIAIS", u"3.1.00.00",
     u"CATEC LIKE '3.1%' AND CATEC NOT LIKE '_._.91%'", 96, u"0101020101010000"},
    {4, 1, u"     JUROS E ENCARGOS DA DíVIDA", u"3.2.00.00",
     u"CATEC LIKE '3.2%' AND CATEC NOT LIKE '_._.91%'", 97, u"0101020101020000"},
    {5, 1, u"     OUTRAS DESPESAS CORRENTES", u"3.3.00.00", u"CATEC LIKE '3.3%' AND CATEC NOT LIKE '_._.91%'",
     99, u"0101020101030000"},
    total(2, u"3+4+5+"),
    {10, 1, u"DESPESAS DE CAPITAL", u"4.0.00.00", {}, 0, u"0101020102000000"},
    {11, 1, u"     INVESTIMENTOS", u"4.4.00.00", u"CATEC LIKE '4.4%' AND CATEC NOT LIKE '_._.91%'", 102,
     u"0101020102010000"},
    {12, 1, u"     INVERSÕES FINANCEIRAS", u"4.5.00.00", u"CATEC LIKE '4.5%' AND CATEC NOT LIKE '_._.91%'",
     103, u"0101020102020000"},
    {13, 1, u"     AMORTIZAÇÃO DA DÍVIDA", u"4.6.00.00",
     u"CATEC LIKE '4.6%' AND CATEC NOT LIKE '_._.91%'"
     u" AND CATEC NOT LIKE '4.6.90.76%' AND CATEC NOT LIKE '4.6.90.77%'",
     104, u"0101020102030000"},
    total(10, u"11+12+13+"),
    {20, 1, u"RESERVA DE CONTINGÊNCIA", u"9.9.99.00", u"CATEC LIKE '9.9%' AND TIPO <> 'PR'", 0,
     u"0101020103000000"},
    {30, 1, u"RESERVA DO RPPS", u"9.9.99.00", u"(CATEC LIKE '7%') OR ((CATEC LIKE '9%') AND (TIPO = 'PR'))",
     0, u"0101020104000000"},
    total(1, u"2+10+20+30+"),
    {40, 2, u"DESPESAS (INTRA-ORÇAMENTÁRIAS)(IX)", u"9.9.99.99", u"CATEC LIKE '_._.91%'", 0,
     u"0101020200000000", u"", 0, 0, summary},
    {1001,
     2,
     u"DESPESAS (INTRA-ORÇAMENTÁRIAS)(IX)",
     u"9.9.99.99",
     {},
     0,
     u"0101020200000000",
     u"",
     0,
     0,
     detailed},
    {1002, 2, u"DESPESAS CORRENTES", u"0.0.00.00", {}, 0, notExported, u"", 0, 0, detailed},
    {1003, 2, u"     PESSOAL E ENCARGOS SOCIAIS", u"3.1.91.00", u"CATEC LIKE '3.1.91%'", 193, notExported,
     u"", 0, 0, detailed},
    {1004, 2, u"     JUROS E ENCARGOS DA DíVIDA", u"3.2.91.00", u"CATEC LIKE '3.2.91%'", 194, notExported,
     u"", 0, 0, detailed},
    {1005, 2, u"     OUTRAS DESPESAS CORRENTES", u"3.3.91.00", u"CATEC LIKE '3.3.91%'", 195, notExported, u"",
     0, 0, detailed},
    total(1002, u"1003+1004+1005+", detailed),
    {1010, 2, u"DESPESAS DE CAPITAL", u"4.0.00.00", {}, 0, notExported, u"", 0, 0, detailed},
    {1011, 2, u"     INVESTIMENTOS", u"4.4.91.00", u"CATEC LIKE '4.4.91%'", 197, notExported, u"", 0, 0,
     detailed},
    {1012, 2, u"     INVERSÕES FINANCEIRAS", u"4.5.00.00", u"CATEC LIKE '4.5.91%'", 198, notExported, u"", 0,
     0, detailed},
    {1013, 2, u"     AMORTIZAÇÃO DA DÍVIDA", u"4.6.00.00", u"CATEC LIKE '4.6.91%'", 199, notExported, u"", 0,
     0, detailed},
    total(1010, u"1011+1012+1013+", detailed),
    {1020, 2, u"RESERVA DE CONTINGÊNCIA", u"9.9.91.00",
     u"CATEC LIKE '9.9%' AND TIPO <> 'PR' AND ELEMENTO = '91'", 0, notExported, u"", 0, 0, detailed},
    {1030, 2, u"RESERVA DO RPPS", u"7.9.91.00", u"CATEC LIKE '7%' AND ELEMENTO = '91'", 0, notExported, u"",
     0, 0, detailed},
    total(1001, u"1002+1010+1020+1030+", detailed),
    {50, 3, u"SUBTOTAL DAS DESPESAS (X)=(VIII+IX)", u"0.0.00.00", {}, 0, u"0101020300000000"},
    total(50, u"1+40+", summary),
    total(50, u"1+1001+", detailed),
    {60, 4, u"AMORTIZAÇÃO DA DÍVIDA - REFINANCIAMENTO (XI)", u"0.0.00.00", {}, 0, u"0101020400000000"},
    {61, 4, u"   Amortização da Dívida Interna", u"0.0.00.00", {}, 0, u"0101020401000000"},
    {62, 4, u"     Dívida Mobiliária", u"4.6.90.76", u"CATEC LIKE '4.6.90.76%'", 111, u"0101020401010000"},
    {63, 4, u"     Outras Dívidas", u"4.6.90.77", u"CATEC LIKE '4.6.90.77%'", 112, u"0101020401020000"},
    total(61, u"62+63+"),
    {70, 4, u"   Amortização da Dívida Externa", u"0.0.00.00", {}, 0, u"0101020402000000"},
    {71, 4, u"     Dívida Mobiliária", u"4.6.90.76", {}, 114, u"0101020402010000"},
    {72, 4, u"     Outras Dívidas", u"4.6.90.77", {}, 115, u"0101020402020000"},
    total(70, u"71+72+"),
    total(60, u"61+70+"),
    {80, 5, u"SUBTOTAL COM REFINANCIAMENTO (XII)=(X+XI)", u"0.0.00.00", {}, 0, u"0101020500000000"},
    total(80, u"50+60+"),
    {90, 6, u"SUPERÁVIT (XIII)", u"0.0.00.00", {}, 117, u"0101020600000000"},
    {100, 7, u"TOTAL (XIV)=(XII + XIII)", u"0.0.00.00", {}, 0, u"0101020700000000"},
    total(100, u"80+90+"),
};

} // namespace

std::vector<ReportLine> expenseLines(Layout layout)
{
    // The layout is all that a caller can choose by, whereas revenueLines() is given the state as
    // well. Entries without one of the two marks name no layout.
    return validLines(lines, {}, layout);
}
