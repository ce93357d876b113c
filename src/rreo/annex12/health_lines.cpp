/*
 * Builds the ordered list of lines for the health statement. Fixed tables give the lines before
 * and after the earlier years and the total of the subfunctions; healthLines joins them with one
 * line for each earlier year and each subfunction. A heading and its total are two entries with
 * the same number, the second holding the formula. Conditions that depend on the edition are
 * swapped in before the remaining parts are appended. sigapCode and pageOf then derive export
 * codes and page parts from a line's number or group.
 */
#include "rreo/annex12/health_lines.h"

using namespace Qt::StringLiterals;

namespace {

// Sets tceRn afterwards, as exportedLine isn't given it. Four integers stand in a row here, so
// swapping tceMa and tceRn in a table compiles unnoticed.
constexpr ReportLine line(int number, int group, int tceMa, int tceRn, QStringView sigap, QStringView title,
                          QStringView condition = {}, QStringView exportCode = {})
{
    ReportLine entry = exportedLine(number, group, title, condition, tceMa, exportCode, sigap);
    entry.tceRn = tceRn;
    return entry;
}

constexpr ReportLine linesAboveYears[] = {
    line(1, 1, 0, 1, u"0116010100000000", u"RECEITAS DE IMPOSTOS LÍQUIDA (I)"),
    line(2, 1, 14, 2, u"0116010101000000", u"  Imposto Predial e Territorial Urbano - IPTU",
         u"RECDIS.CODRE LIKE '1112.02%'"),
    line(3, 1, 15, 0, u"0116010102000000", u"  Imposto sobre Transmissão de Bens Intervivos - ITBI",
         u"RECDIS.CODRE LIKE '1112.08%'"),
    line(4, 1, 16, 0, u"0116010103000000", u"  Imposto sobre Serviços de Qualquer Natureza - ISS",
         u"RECDIS.CODRE LIKE '1113.05%'"),
    line(5, 1, 17, 0, u"0116010104000000", u"  Imposto de Renda Retido na Fonte - IRRF",
         u"RECDIS.CODRE LIKE '1112.04%'"),
    line(6, 1, 18, 0, u"0116010105000000", u"  Imposto Territorial Rural - ITR",
         u"RECDIS.CODRE LIKE '1112.01%'"),
    line(7, 1, 19, 3, u"0116010106000000", u"  Multas, Juros de Mora e Outros Encargos dos Impostos",
         u"RECDIS.CODRE SIMILAR TO '1911.(38|39|40|02)%'"),
    line(8, 1, 20, 0, u"0116010107000000", u"  Dívida Ativa dos Impostos",
         u"RECDIS.CODRE SIMILAR TO '1931.(11|12|13|01)%'"),
    line(9, 1, 21, 0, u"0116010108000000", u"  Multas, Juros de Mora e Outros Encargos da Dívida Ativa",
         u"RECDIS.CODRE SIMILAR TO '1913.(11|12|13|02)%'"),
    {.number = 10,
     .group = 1,
     .title = u"  (-)Deduções da Receita de Multas, Juros e Dívida Ativa de Impostos",
     .sigap = u"",
     .valid = {.state = u"PR"}},
    total(1, u"1+2+3+4+5+6+7+8+9+10-"),
    line(20, 1, 0, 4, u"0116010200000000", u"RECEITA DE TRANSFERÊNCIAS CONSTITUCIONAIS E LEGAIS (II)"),
    line(21, 1, 23, 0, u"0116010201000000", u"  Cota-Parte do FPM",
         u"RECDIS.CODRE LIKE '1721.01.02%' AND RECDIS.CODRE NOT LIKE '1721.01.02.07%'"),
    line(22, 1, 24, 0, u"0116010202000000", u"  Cota Parte do ITR", u"RECDIS.CODRE LIKE '1721.01.05%'"),
    line(23, 1, 25, 0, u"0116010203000000", u"  Cota-Parte do IPVA", u"RECDIS.CODRE LIKE '1722.01.02%'"),
    line(24, 1, 26, 0, u"0116010204000000", u"  Cota-Parte do ICMS", u"RECDIS.CODRE LIKE '1722.01.01%'"),
    line(25, 1, 27, 0, u"0116010205000000", u"  Cota-Parte IPI-Exportação",
         u"RECDIS.CODRE LIKE '1722.01.04%'"),
    line(30, 1, 0, 0, u"0116010206000000",
         u"  Compensação Financeiras Provenientes de Impostos e Transf. Constitucionais"),
    line(31, 1, 29, 0, u"0116010206010000", u"    Desoneração ICMS (LC 87/96)",
         u"RECDIS.CODRE LIKE '1721.36%'"),
    line(32, 1, 30, 0, u"0116010206020000", u"    Outras"),
    total(30, u"31+32+"),
    total(20, u"21+22+23+24+25+30+"),
    line(40, 2, 0, 0, u"0116010300000000",
         u"TOTAL DAS RECEITAS PARA APURAÇÃO DA APLICAÇÃO EM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE (III) = I+II"),
    total(40, u"01+20+"),
    line(50, 3, 0, 7, u"0116010401000000", u"TRANSFERÊNCIA DE RECURSOS DO SISTEMA ÚNICO DE SAÚDE-SUS"),
    line(51, 3, 37, 8, u"0116010401010000", u"   Provenientes da União",
         u"RECDIS.CODRE SIMILAR TO '(1721.33|2421)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    line(52, 3, 38, 9, u"0116010401020000", u"   Provenientes dos Estados",
         u"RECDIS.CODRE SIMILAR TO '(1722|2422)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    line(53, 3, 39, 10, u"0116010401030000", u"   Proveniente de Outros Municípios",
         u"RECDIS.CODRE SIMILAR TO '(1723|2423)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    line(54, 3, 40, 11, u"0116010401040000", u"   Outras Receitas do SUS",
         u"RECDIS.CODRE SIMILAR TO '(16|19|1325)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    total(50, u"51+52+53+54+"),
    line(60, 3, 41, 0, u"0116010402000000", u"TRANSFERÊNCIA VOLUNTÁRIAS",
         u"RECDIS.CODRE SIMILAR TO '(1761|1762|1763|2471|2472|2473)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    line(70, 3, 42, 12, u"0116010403000000", u"RECEITAS DE OPERAÇÕES DE CRÉDITO VINCULADAS À SAÚDE",
         u"RECDIS.CODRE SIMILAR TO '(2114|2123)%' AND UPPER(RECDIS.TIPO) = 'SD'"),
    line(80, 3, 43, 13, u"0116010404000000", u"OUTRAS RECEITAS PARA FINANCIAMENTO DA SAÚDE",
         u"RECDIS.CODRE NOT SIMILAR TO "
         u"'(1721.33|2421|1722|2422|1723|2423|16|19|1325|176(1|2|3)|247(1|2|3)|2114|2123)%' AND "
         u"UPPER(RECDIS.TIPO) = 'SD'"),
    line(90, 4, 0, 15, u"0116010405000000", u"TOTAL RECEITAS ADICIONAIS PARA FINANCIAMENTO DA SAÚDE"),
    total(90, u"50+60+70+80+"),
    line(100, 5, 0, 16, u"0116020100000000", u"DESPESAS CORRENTE"),
    line(101, 5, 50, 17, u"0116020101000000", u"   Pessoal e Encargos Sociais (inclui Patronal)",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '3.1%'", u"Pess Encar"),
    line(102, 5, 51, 18, u"0116020102000000", u"   Juros e Encargos da Dívida",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '3.2%'", u"Juro Encar"),
    line(103, 5, 52, 19, u"0116020103000000", u"   Outras Despesas Correntes ",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '3.3%'", u"Outr Despe"),
    total(100, u"101+102+103+"),
    line(110, 5, 0, 20, u"0116020200000000", u"DESPESAS DE CAPITAL"),
    line(111, 5, 54, 21, u"0116020201000000", u"   Investimentos",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '4.4%'", u"Investimen"),
    line(112, 5, 55, 22, u"0116020202000000", u"   Inversões Financeiras",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '4.5%'", u"Inver Fina"),
    line(113, 5, 56, 23, u"0116020203000000", u"   Amortização da Dívida",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '4.6%'", u"Amort Divi"),
    total(110, u"111+112+113+"),
    line(124, 6, 0, 24, u"0116020300000000", u"TOTAL DAS DESPESAS COM SAÚDE (IV)"),
    total(124, u"100+110+"),
    line(130, 7, 62, 26, u"0116030100000000", u"DESPESAS COM INATIVOS E PENSIONISTAS",
         u"DESDIS.CFPRO LIKE '10%' AND (DESDIS.CATEC LIKE '_._.__.01%' OR DESDIS.CATEC LIKE '_._.__.03%')"),
    line(131, 7, 63, 0, u"0116030200000000",
         u"DESPESA COM ASSISTÊNCIA À SAÚDE QUE NÃO ATENDE AO PRINCÍPIO DE ACESSO UNIVERSAL",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CFPRO NOT SIMILAR TO '10.(122|30[1-6])%'"),
    line(132, 7, 0, 27, u"0116030300000000", u"DESPESAS CUSTEADAS COM OUTROS RECURSOS"),
    line(133, 7, 65, 28, u"0116030301000000",
         u"   Recursos de Transferência do Sistema Único de Saúde - SUS"),
    line(134, 7, 66, 29, u"0116030302000000", u"   Recursos de Operações de Crédito",
         u"DESDIS.CFPRO LIKE '10%' AND DESDIS.CATEC LIKE '4.6.90%' AND (DESDIS.TIPO <> 'SD' OR DESDIS.TIPO "
         u"IS NULL)"),
    line(135, 7, 67, 30, u"0116030303000000", u"   Outros Recursos"),
    total(132, u"133+134+135+"),
    line(140, 8, 68, 0, u"0116030400000000", u"OUTRAS AÇÕES E SERVIÇOS NÃO COMPUTADOS"),
    line(145, 9, 69, 31, u"0116030500000000",
         u"RESTOS A PAGAR NÃO PROCESSADOS INSCRITOS INDEVIDAMENTE NO EXERCÍCIO SEM DISPONIBILIDADE "
         u"FINANCEIRA"),
    line(150, 10, 70, 0, u"0116030600000000",
         u"DESPESAS CUSTEADAS COM DISPONIBILIDADE DE CAIXA VINCULADA AOS RESTOS A PAGAR CANCELADOS"),
    line(155, 11, 71, 0, u"0116030700000000",
         u"DESPESAS CUSTEADAS COM RECURSOS VINCULADOS À PARCELA DO PERCENTUAL MÍNIMO QUE NÃO FOI APLICADA EM "
         u"AÇÕES E SERVIÇOS DE SAÚDE EM EXERCÍCIOS ANTERIORES"),
    line(160, 12, 0, 0, u"0116030800000000", u"TOTAL DAS DESPESAS COM SAÚDE NÃO COMPUTADAS (V)"),
    total(160, u"130+131+132+140+145+150+155+"),
    line(170, 20, 0, 32, u"0116040000000000",
         u"TOTAL DESPESAS COM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE (VI) = (IV-V)"),
    total(170, u"124+160-"),
    line(180, 30, 0, 0, u"0116050000000000",
         u"PERCENTUAL DE APLICAÇÃO EM AÇÕES E SERVIÇOS PÚBLICOS DE SAÚDE SOBRE A RECEITA DE IMPOSTOS LÍQUIDA "
         u"E TRANSFERÊNCIAS CONSTITUCIONAIS E LEGAIS (VII%) = (VI%1 / IIIb x 100) – LIMITE CONSTITUCIONAL "
         u"15%"),
    total(180, u"124+"),
    line(190, 40, 0, 34, u"0116060000000000",
         u"VALOR REFERENTE À DIFERENÇA ENTRE O VALOR EXECUTADO E O LIMITE MÍNIMO CONSTITUCIONAL [VI%1 - (15 "
         u"x IIIb)/100]"),
    total(190, u"124+"),
};

// The ranges run over line numbers, so total 250 takes in however many earlier years are inserted
// from 201 on, provided they stay below 250.
constexpr ReportLine linesBelowYears[] = {
    line(250, 51, 82, 0, u"0116070700000000", u"Total"),
    total(250, u"SOMA(200:249)"),
    line(260, 60, 93, 0, u"0116080100000000", u"Restos a Pagar Cancelados ou Prescritos em ..."),
    line(300, 61, 0, 0, u"0116080700000000", u"Total (VIII)"),
    total(300, u"SOMA(260:299)"),
    line(301, 70, 104, 0, u"0116090100000000", u"Diferença de limites não cumprido em ..."),
    line(350, 71, 0, 0, u"0116090700000000", u"Total (IX)"),
    total(350, u"SOMA(301:349)"),
};

// The range ends at 449, and the line for the other subfunctions needs one number of that room
// too.
constexpr ReportLine linesBelowSubfunctions[] = {
    line(450, 81, 0, 0, u"0116100800000000", u"TOTAL"),
    total(450, u"SOMA(400:449)"),
};

constexpr QStringView fpmWithExtra =
    u"RECDIS.CODRE SIMILAR TO '1721.01.0(2|3|4)%' AND RECDIS.CODRE NOT LIKE '1721.01.02.07%'";

struct Condition
{
    int line;
    QStringView text;
};

constexpr Condition piauiConditions[] = {
    {21, u"RECDIS.CODRE SIMILAR TO '1721.01.0(2|3)%'"},
    {32, u"RECDIS.CODRE LIKE '1721.01.32%'"},
    {51, u"RECDIS.CODRE SIMILAR TO '(1721.33|2421.01)%' AND RECDIS.FONGRUPO = '010'"},
    {52, u"RECDIS.CODRE SIMILAR TO '(1722.33|2422.01)%' AND RECDIS.FONGRUPO = '010'"},
    {53, u"RECDIS.CODRE SIMILAR TO '(1723.01|2423.01)%' AND RECDIS.FONGRUPO = '010'"},
    {54, u"RECDIS.CODRE SIMILAR TO '(16|19|1325)%' AND RECDIS.FONGRUPO = '010'"},
    {60, u"RECDIS.CODRE SIMILAR TO '(1761|1762|1763|2471|2472|2473).01%' AND RECDIS.FONGRUPO = '010'"},
    {70, u"RECDIS.CODRE SIMILAR TO '(2114|2123).02%' AND RECDIS.FONGRUPO = '010'"},
    {80, u"RECDIS.FONGRUPO = '010'"}};

struct FormerCode
{
    int line;
    QStringView code;
};

constexpr FormerCode codesOf2013[] = {
    {50, u"0116010400000000"}, {51, u"0116010401000000"}, {52, u"0116010402000000"},
    {53, u"0116010403000000"}, {54, u"0116010404000000"}, {60, u"0116010500000000"},
    {70, u"0116010600000000"}, {80, u"0116010700000000"}, {90, u"0116010800000000"}};

// Each subfunction becomes a line of group 80, in the order given. Numbers 401 to 406 take their
// prepared entry, any other gets a new one with the shared code. Titles stay empty except that of
// the closing line.
std::vector<ReportLine> subfunctionLines(const std::vector<Subfunction> &subfunctions)
{
    // Each has its place in the courts' files; all the others share one.
    constexpr ReportLine basicOnes[] = {
        line(401, 80, 113, 35, u"0116100100000000", {}), line(402, 80, 114, 36, u"0116100200000000", {}),
        line(403, 80, 115, 37, u"0116100300000000", {}), line(404, 80, 116, 38, u"0116100400000000", {}),
        line(405, 80, 117, 39, u"0116100500000000", {}), line(406, 80, 118, 40, u"0116100600000000", {})};
    constexpr QStringView sharedCode = u"0116100700000000";

    std::vector<ReportLine> lines;
    // Reads the last entry, so basicOnes must keep its highest number at the end. Without any
    // subfunction the closing line is 407.
    int next = std::end(basicOnes)[-1].number + 1;
    for (const Subfunction &subfunction : subfunctions) {
        const auto basic = std::ranges::find(basicOnes, subfunction.line, &ReportLine::number);
        lines.push_back(basic == std::end(basicOnes) ? line(subfunction.line, 80, 119, 0, sharedCode, {})
                                                     : *basic);
        next = std::max(next, subfunction.line + 1);
    }
    lines.push_back(line(next, 80, 0, 41, sharedCode, u"Outras Subfunções(inclui contr. Patronal)"));
    return lines;
}

void adaptTo(const HealthLineOptions &options, std::vector<ReportLine> &lines)
{
    for (ReportLine &line : lines) {
        if (options.edition == HealthEdition::Piaui) {
            const auto own = std::ranges::find(piauiConditions, line.number, &Condition::line);
            // An entry with a formula shares its number with the line it totals and must not
            // receive a condition.
            if (own != std::end(piauiConditions) && line.formula.isEmpty())
                line.condition = own->text;
        } else if (line.number == health::quotaOfFpm && options.countsExtraFpm) {
            line.condition = fpmWithExtra;
        }
    }
}

} // namespace

// The order of the steps is the order of the result. Only the first table is filtered by state and
// adapted to the edition; what is appended later goes in as it is. With no earlier years, total
// 250 still appears.
std::vector<ReportLine> healthLines(const HealthLineOptions &options, int carriedOverYears,
                                    const std::vector<Subfunction> &subfunctions)
{
    std::vector<ReportLine> lines = validLines(linesAboveYears, options.UF, Layout::Any);
    adaptTo(options, lines);
    if (!options.listsOtherActions)
        std::erase_if(lines, [](const ReportLine &line) { return line.number == health::otherActions; });
    if (options.edition == HealthEdition::Piaui) {
        // There the line takes all revenue of health at first.
        const auto place = std::ranges::find(lines, 90, &ReportLine::number);
        lines.insert(place, total(80, u"80+50-60-70-"));
    }
    for (int i = 0; i < carriedOverYears; ++i)
        lines.push_back(line(health::firstCarriedOver + i, 50, i, 0, {}, {}));
    std::ranges::copy(linesBelowYears, std::back_inserter(lines));
    std::ranges::copy(subfunctionLines(subfunctions), std::back_inserter(lines));
    std::ranges::copy(linesBelowSubfunctions, std::back_inserter(lines));
    return lines;
}

QString sigapCode(const ReportLine &line, int year)
{
    if (line.group == 50)
        return u"011607%1"_s.arg(line.number - health::firstCarriedOver + 1, 2, 10, '0'_L1) + "00000000"_L1;
    const auto former = std::ranges::find(codesOf2013, line.number, &FormerCode::line);
    if (year >= 2014 || former == std::end(codesOf2013))
        return line.sigap.toString();
    return year == 2013 ? former->code.toString() : QString();
}

int pageOf(int group)
{
    // The highest group of each page, ascending as the binary search requires.
    constexpr int lastGroups[] = {2, 4, 6, 12, 20, 30, 40, 51, 61, 71, 81};
    const auto *page = std::ranges::lower_bound(lastGroups, group);
    // Group 50 stops at 51, index 7, and so stands on page 8; groups 7 to 12 all stop at 12, which
    // is page 4. A group above 81 would yield 12.
    return static_cast<int>(page - std::begin(lastGroups)) + 1;
}
