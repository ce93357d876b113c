/*
 * Holds the lines of the quadrimester or semester statement in one constant table and hands out
 * those that a scope takes. bookedLines asks the scope about the owner and state of each line, so
 * the rules on who sees what stay in PersonnelScope. The texts are views of literals, so copies of
 * a line remain valid for the whole run of the program.
 */
#include "rgf/annex01/booked_lines.h"

#include <algorithm>
#include <iterator>

namespace {

using enum LineOwner;

// ORDEM may repeat only among lines that no scope takes together: 14 stands once each for RO, PI
// and MA, with a text of its own. Fields left out at the end take the defaults of BookedLine, so a
// line without owner and state belongs to everybody.
constexpr BookedLine lines[] = {
    {1, 1, 1, u"DESPESA BRUTA COM PESSOAL (I)", u"", u"0201010100000000"},
    {2, 1, 1, u"   Pessoal Ativo", u"PESS-ATIVO", u"0201010101000000"},
    {3, 1, 1, u"   Pessoal Inativo e Pensionistas", u"PESS-INATI", u"0201010102000000"},
    {4, 1, 1, u"   Outras desp. de pessoal decorrentes de contratos de terceirização ", u"OUTRASDESP",
     u"0201010103000000"},
    {5, 1, 1, u"DESPESAS NÃO COMPUTADAS (§ 1º do art. 19 da LRF)(II)", u"", u"0201010200000000"},
    {6, 1, 1, u"   Indenizações por Demissão e Incentivos à Demissão Voluntária", u"INDDEMISSA",
     u"0201010201000000"},
    {7, 1, 1, u"   Decorrentes Decisão Judicial de período anterior ao da apuração", u"PRECATORIO",
     u"0201010202000000"},
    {8, 1, 1, u"   Despesas de Exercícios Anteriores de período anterior ao da apuração", u"DESPEXANTE",
     u"0201010203000000"},
    {9, 1, 1, u"   Inativos e Pensionistas com Recursos Vinculados", u"INATRECVIN", u"0201010204000000"},
    {10, 1, 1, u"   Convocação Extraordinária (Inciso II, & 6º, art. 57 da CF", u"CONVOCACAO", notExported,
     Chamber},
    {11, 1, 1, u"   Despesas com Recursos Vinculados ", u"", notExported, Court, u"PR"},
    {15, 1, 1, u"  INSTRUÇÃO NORMATIVA TCE/PR 56/2011", u"", notExported, Court, u"PR"},
    {17, 1, 1, u"   Pensionistas", u"", notExported, Court, u"PR"},
    {18, 1, 1, u"   IRRF", u"", notExported, Court, u"PR"},
    {13, 1, 1, u"   IRRF Pessoal ativo(Parecer Prévio nº056/2002/TCE-RO)", u"", u"0201010205000000", Court,
     u"RO"},
    {14, 1, 1, u"   PACS/PSF (Parecer Prévio nº177/2003/TCE-RO)", u"", u"0201010206000000", Court, u"RO"},
    {19, 1, 1, u"   Verbas Indenizadoras(férias, abonos, etc)", u"", u"0201010207000000", Court, u"RO"},
    {14, 1, 1, u"   Programas com Saúde(Acordão 1.153/2014 TCE-PI)", u"", u"0201010206000000", Court, u"PI"},
    {14, 1, 1, u"   Decisão PL –TCE nº 15/2004", u"", u"0201010206000000", Court, u"MA"},
    {30, 1, 2, u"DESPESA LÍQUIDA COM PESSOAL (III) = (I-II)", u"", u"0201020000000000"},
    {50, 2, 1, u"RECEITA CORRENTE LÍQUIDA - RCL (IV)", u"", u"0201040000000000"},
    {60, 2, 2, u"DESPESA TOTAL COM PESSOAL - DTP (V) = (IIIa + IIIb)", u"", u"0201050000000000"},
    {70, 2, 3, u"LIMITE MÁXIMO (VI) (incisos I, II e III, art. 20 da LRF)", u"", u"0201060000000000"},
    {80, 2, 4, u"LIMITE PRUDENCIAL (VII) = (0,95 x VI) (parágrafo único do art.22 da LRF)", u"",
     u"0201070000000000"},
    {90, 2, 5, u"LIMITE DE ALERTA (VIII) = (0,90 x VI) (inciso II do § 1º do art.59 da LRF)", u"",
     u"0201080000000000"},
};

} // namespace

std::vector<BookedLine> bookedLines(const PersonnelScope &scope)
{
    std::vector<BookedLine> own;
    // The copy keeps the order of the table, which is not always that of ORDEM. The lines of a
    // court therefore stay between 9 and 30, ahead of the net expense.
    std::ranges::copy_if(lines, std::back_inserter(own),
                         [&scope](const BookedLine &line) { return scope.has(line.owner, line.state); });
    return own;
}
