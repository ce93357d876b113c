#pragma once

#include "rreo/annex14/other_results.h"

// The first columns number the rows.
inline Table numbers(const QStringList &columns, const std::vector<QVariantList> &rows)
{
    Table table;
    for (const QString &column : columns)
        table.addField({column, column == QLatin1StringView("NOME") ? FieldType::Text : FieldType::Float});
    for (const QVariantList &row : rows) {
        const int added = table.append();
        for (int i = 0; i < row.size(); ++i)
            table.set(added, i, row[i]);
    }
    return table;
}

// Results of the annexes 1 to 12, as annex 14 finds them, with amounts that tell where they stand.
inline OtherResults otherResults()
{
    return {
        {QStringLiteral("RREO_ANEXO01_REC"),
         numbers({QStringLiteral("ORDEM"), QStringLiteral("PREV_INICIAL"), QStringLiteral("PREV_ATUAL"),
                  QStringLiteral("PERIODO"), QStringLiteral("ACUMULADA")},
                 {{140, 101, 102, 103, 104}, {180, 111, 112, 113, 114}, {200, 121, 122, 123, 124}})},
        {QStringLiteral("RREO_ANEXO01_DES"),
         numbers({QStringLiteral("ORDEM"), QStringLiteral("DOT_INICIAL"), QStringLiteral("CRED_ADD"),
                  QStringLiteral("DOT_ATUAL"), QStringLiteral("DEMP_PER"), QStringLiteral("DEMP_ACUM"),
                  QStringLiteral("DLIQ_PER"), QStringLiteral("DLIQ_ACUM"), QStringLiteral("DPAG_ACUM")},
                 {{80, 131, 132, 133, 134, 135, 136, 137, 138},
                  {90, 0, 0, 0, 0, 0, 141, 142, 0},
                  {100, 0, 0, 0, 151, 152, 0, 0, 0}})},
        {QStringLiteral("RREO_ANEXO03_TOT"), numbers({QStringLiteral("ANO"), QStringLiteral("BIM1"),
                                                      QStringLiteral("BIM3"), QStringLiteral("BIM6")},
                                                     {{2015, 301, 302, 303}, {2016, 311, 313, 316}})},
        {QStringLiteral("RREO_ANEXO04"),
         numbers({QStringLiteral("SEQ"), QStringLiteral("PERIODO"), QStringLiteral("ACUMULADO")},
                 {{27, 401, 402}, {47, 411, 412}, {50, 421, -422}})},
        {QStringLiteral("RREO_ANEXO05_METAFISCAL"), numbers({QStringLiteral("VALOR")}, {{800}})},
        {QStringLiteral("RREO_ANEXO05_AUX"),
         numbers({QStringLiteral("SEQ"), QStringLiteral("BIM_ATUAL")}, {{9, 501}, {10, 502}})},
        {QStringLiteral("RREO_ANEXO06_BIM_DIG"),
         numbers({QStringLiteral("SEQ"), QStringLiteral("EMP_BIM_1")}, {{1, 601}, {200, 3}})},
        {QStringLiteral("RREO_ANEXO06"),
         numbers({QStringLiteral("ORDEM"), QStringLiteral("ACUMULADA")}, {{180, 2}})},
        {QStringLiteral("RREO_ANEXO07"),
         numbers(
             {QStringLiteral("GRUPO"), QStringLiteral("NOME"), QStringLiteral("RP_ANT"),
              QStringLiteral("RP_EXER"), QStringLiteral("RP_CANC"), QStringLiteral("RP_PAGO"),
              QStringLiteral("RP_APAGAR"), QStringLiteral("RPN_ANT"), QStringLiteral("RPN_EXER"),
              QStringLiteral("RPN_CANC"), QStringLiteral("RPN_PAGO"), QStringLiteral("RPN_APAGAR")},
             {{0, QStringLiteral("RESTOS A PAGAR"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9},
              {1, QStringLiteral("Poder Legislativo"), 1, 2, -3, 4, 5, 10, 20, -30, 40, 50},
              {1, QStringLiteral("PODER EXECUTIVO"), 100, 200, -300, 400, 500, 1000, 2000, -3000, 4000, 5000},
              {2, QStringLiteral("  PREFEITURA"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9},
              {9, QStringLiteral("PODER EXECUTIVO"), 0.1, 0.2, -0.3, 0.4, 0.5, 0, 0, 0, 0, 0},
              {99, QStringLiteral("TOTAL"), 9, 9, 9, 9, 9, 9, 9, 9, 9, 9}})},
        {QStringLiteral("RREO_ANEXO08_MDE"),
         numbers({QStringLiteral("SEQ"), QStringLiteral("ACUMULADO"), QStringLiteral("APLICADO")},
                 {{1, 801, 27.5}, {2, 802, 61.25}})},
        {QStringLiteral("RREO_ANEXO09_R"), numbers({QStringLiteral("ORDEM"), QStringLiteral("PERIODO"),
                                                    QStringLiteral("ACUMULADA"), QStringLiteral("SALDO")},
                                                   {{1, 901, 902, 903}})},
        {QStringLiteral("RREO_ANEXO09_D"), numbers({QStringLiteral("ORDEM"), QStringLiteral("PERIODO"),
                                                    QStringLiteral("ACUMULADA"), QStringLiteral("SALDO")},
                                                   {{2, 0, 0, 0}, {5, 911, 912, 913}})},
        {QStringLiteral("RREO_ANEXO10"),
         numbers({QStringLiteral("ANO"), QStringLiteral("RECEITA"), QStringLiteral("DESPESA")},
                 {{2015, 1, 1}, {2016, 1001, 1}, {2026, 1002, 2}, {2036, 1003, 3000}})},
        {QStringLiteral("RREO_ANEXO11"),
         numbers({QStringLiteral("ORDEM"), QStringLiteral("ACUMULADA"), QStringLiteral("SALDO")},
                 {{1, 0, 0}, {2, 1101, 1102}, {6, 0, 0}, {7, 1111, 1112}})},
        {QStringLiteral("RREO_ANEXO12_AUX"),
         numbers({QStringLiteral("ORDEM"), QStringLiteral("ACUMULADA")}, {{170, 1201}, {180, 18.5}})},
    };
}
