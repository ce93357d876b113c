/*
 * Lists where Summary::copy finds the figures that the summary takes over unchanged: the line to
 * fill, the result, the key and number that pick its row, and the columns. completed() reads the
 * same list to add columns that a stored result lacks, so a new entry is covered there too. The
 * net revenue, the commitments carried over and the pension projection have no entry, because the
 * summary works them out itself.
 */
#include "rreo/annex14/summary_sources.h"

const std::vector<SummarySource> &summarySources()
{
    constexpr QStringView revenue = u"RREO_ANEXO01_REC";
    constexpr QStringView expense = u"RREO_ANEXO01_DES";
    constexpr QStringView pension = u"RREO_ANEXO04";
    constexpr QStringView education = u"RREO_ANEXO08_MDE";
    constexpr QStringView health = u"RREO_ANEXO12_AUX";
    constexpr QStringView ORDEM = u"ORDEM";
    constexpr QStringView SEQ = u"SEQ";
    // The summary's column stands first in a pair, the other annex's second.
    static const std::vector<Copied> soFar{{u"PERIODO", u"PERIODO"}, {u"ACUMULADA", u"ACUMULADA"}};
    static const std::vector<Copied> committed{{u"PERIODO", u"DEMP_PER"}, {u"ACUMULADA", u"DEMP_ACUM"}};
    static const std::vector<Copied> liquidated{{u"PERIODO", u"DLIQ_PER"}, {u"ACUMULADA", u"DLIQ_ACUM"}};
    static const std::vector<Copied> ofPension{{u"PERIODO", u"PERIODO"}, {u"ACUMULADA", u"ACUMULADO"}};
    // APLICADO is a percentage, which is why isShare counts SALDO as a share in group 7.
    static const std::vector<Copied> applied{{u"ACUMULADA", u"ACUMULADO"}, {u"SALDO", u"APLICADO"}};
    static const std::vector<Copied> andBalance{{u"ACUMULADA", u"ACUMULADA"}, {u"SALDO", u"SALDO"}};
    static const std::vector<SummarySource> all{
        {2, revenue, ORDEM, 140, {{u"ACUMULADA", u"PREV_INICIAL"}}},
        {3, revenue, ORDEM, 140, {{u"ACUMULADA", u"PREV_ATUAL"}}},
        {4, revenue, ORDEM, 140, soFar},
        {5, revenue, ORDEM, 180, soFar},
        {6, revenue, ORDEM, 200, {{u"ACUMULADA", u"ACUMULADA"}}},
        {11, expense, ORDEM, 80, {{u"ACUMULADA", u"DOT_INICIAL"}}},
        {12, expense, ORDEM, 80, {{u"ACUMULADA", u"CRED_ADD"}}},
        {13, expense, ORDEM, 80, {{u"ACUMULADA", u"DOT_ATUAL"}}},
        {14, expense, ORDEM, 80, committed},
        {15, expense, ORDEM, 80, liquidated},
        {16, expense, ORDEM, 80, {{u"ACUMULADA", u"DPAG_ACUM"}}},
        {17, expense, ORDEM, 90, {{u"ACUMULADA", u"DLIQ_ACUM"}}},
        {20, expense, ORDEM, 100, committed},
        {21, expense, ORDEM, 80, liquidated},
        {46, pension, SEQ, 27, ofPension},
        {47, pension, SEQ, 47, ofPension},
        {48, pension, SEQ, 50, ofPension},
        {50, u"RREO_ANEXO05_METAFISCAL", {}, 0, {{u"PREV_INICIAL", u"VALOR"}}},
        {50, u"RREO_ANEXO05_AUX", SEQ, 10, {{u"ACUMULADA", u"BIM_ATUAL"}}},
        {51, u"RREO_ANEXO06_BIM_DIG", SEQ, 200, {{u"PREV_INICIAL", u"EMP_BIM_1"}}},
        {51, u"RREO_ANEXO06", ORDEM, 180, {{u"ACUMULADA", u"ACUMULADA"}}},
        {80, education, SEQ, 1, applied, 25},
        {81, education, SEQ, 2, applied, 60},
        {90, u"RREO_ANEXO09_R", ORDEM, 1, andBalance},
        {91, u"RREO_ANEXO09_D", ORDEM, 5, {{u"ACUMULADA", u"PERIODO"}, {u"SALDO", u"SALDO"}}},
        {120, u"RREO_ANEXO11", ORDEM, 2, andBalance},
        {121, u"RREO_ANEXO11", ORDEM, 7, andBalance},
        // The amount is the one of which the share was taken.
        {130, health, ORDEM, 180, {{u"ACUMULADA", u"ALTERACAO"}, {u"SALDO", u"ACUMULADA"}}, 15},
    };
    return all;
}
