/*
 * Supplies fixed stored tables, keyed by table name, from which tests build the summary of annex
 * 14. Most amounts begin with the number of their annex: 101 to 152 come from annex 1, 401 to 422
 * from annex 4, 1101 to 1112 from annex 11. A wrong sum thus hints at the line and column that
 * went into it. Tests write out sums of these amounts, so a change here has to be carried over to
 * them.
 */
#pragma once

#include "rreo/annex14/other_results.h"
#include "support/stored_results.h"

// Results of the annexes 1 to 12, as annex 14 finds them, with amounts that tell where they stand.
inline OtherResults otherResults()
{
    // Each row lists its values in the order of the names in the string before it. In RREO_ANEXO07
    // the digits show which rows were added: the legislative row has units and tens, the executive
    // row hundreds and thousands, and group 9 tenths. RP_ANT and RP_EXER of these rows give 1 + 2
    // + 100 + 200 + 0.1 + 0.2 = 303.3. The rows of nines in groups 0, 2 and 99 are headings,
    // details and totals, and would spoil that sum if they were counted too. Cancellations are
    // stored as negative amounts.
    return {
        {QStringLiteral("RREO_ANEXO01_REC"),
         storedTable(QStringLiteral("ORDEM PREV_INICIAL PREV_ATUAL PERIODO ACUMULADA"),
                     {{140, 101, 102, 103, 104}, {180, 111, 112, 113, 114}, {200, 121, 122, 123, 124}})},
        {QStringLiteral("RREO_ANEXO01_DES"),
         storedTable(
             QStringLiteral(
                 "ORDEM DOT_INICIAL CRED_ADD DOT_ATUAL DEMP_PER DEMP_ACUM DLIQ_PER DLIQ_ACUM DPAG_ACUM"),
             {{80, 131, 132, 133, 134, 135, 136, 137, 138},
              {90, 0, 0, 0, 0, 0, 141, 142, 0},
              {100, 0, 0, 0, 151, 152, 0, 0, 0}})},
        {QStringLiteral("RREO_ANEXO03_TOT"),
         storedTable(QStringLiteral("ANO BIM1 BIM3 BIM6"), {{2015, 301, 302, 303}, {2016, 311, 313, 316}})},
        {QStringLiteral("RREO_ANEXO04"), storedTable(QStringLiteral("SEQ PERIODO ACUMULADO"),
                                                     {{27, 401, 402}, {47, 411, 412}, {50, 421, -422}})},
        {QStringLiteral("RREO_ANEXO05_METAFISCAL"), storedTable(QStringLiteral("VALOR"), {{800}})},
        {QStringLiteral("RREO_ANEXO05_AUX"),
         storedTable(QStringLiteral("SEQ BIM_ATUAL"), {{9, 501}, {10, 502}})},
        {QStringLiteral("RREO_ANEXO06_BIM_DIG"),
         storedTable(QStringLiteral("SEQ EMP_BIM_1"), {{1, 601}, {200, 3}})},
        {QStringLiteral("RREO_ANEXO06"), storedTable(QStringLiteral("ORDEM ACUMULADA"), {{180, 2}})},
        {QStringLiteral("RREO_ANEXO07"),
         storedTable(
             QStringLiteral("GRUPO NOME RP_ANT RP_EXER RP_CANC RP_PAGO RP_APAGAR RPN_ANT RPN_EXER RPN_CANC "
                            "RPN_PAGO RPN_APAGAR"),
             {{0, QStringLiteral("RESTOS A PAGAR"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9},
              {1, QStringLiteral("Poder Legislativo"), 1, 2, -3, 4, 5, 10, 20, -30, 40, 50},
              {1, QStringLiteral("PODER EXECUTIVO"), 100, 200, -300, 400, 500, 1000, 2000, -3000, 4000, 5000},
              {2, QStringLiteral("  PREFEITURA"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9},
              {9, QStringLiteral("PODER EXECUTIVO"), 0.1, 0.2, -0.3, 0.4, 0.5, 0, 0, 0, 0, 0},
              {99, QStringLiteral("TOTAL"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9}})},
        {QStringLiteral("RREO_ANEXO08_MDE"),
         storedTable(QStringLiteral("SEQ ACUMULADO APLICADO"), {{1, 801, 27.5}, {2, 802, 61.25}})},
        {QStringLiteral("RREO_ANEXO09_R"),
         storedTable(QStringLiteral("ORDEM PERIODO ACUMULADA SALDO"), {{1, 901, 902, 903}})},
        {QStringLiteral("RREO_ANEXO09_D"),
         storedTable(QStringLiteral("ORDEM PERIODO ACUMULADA SALDO"), {{2, 0, 0, 0}, {5, 911, 912, 913}})},
        {QStringLiteral("RREO_ANEXO10"),
         storedTable(QStringLiteral("ANO RECEITA DESPESA"),
                     {{2015, 1, 1}, {2016, 1001, 1}, {2026, 1002, 2}, {2036, 1003, 3000}})},
        {QStringLiteral("RREO_ANEXO11"),
         storedTable(QStringLiteral("ORDEM ACUMULADA SALDO"),
                     {{1, 0, 0}, {2, 1101, 1102}, {6, 0, 0}, {7, 1111, 1112}})},
        {QStringLiteral("RREO_ANEXO12_AUX"),
         storedTable(QStringLiteral("ORDEM ACUMULADA ALTERACAO"), {{170, 1200, 0}, {180, 18.5, 1201.4}})},
    };
}
