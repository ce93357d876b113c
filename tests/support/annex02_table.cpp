/*
 * Builds the table of expense by function for tests and derives most amounts of a line from four
 * given ones: initial, credits, committed and liquidated.
 */
#include "support/annex02_table.h"

using namespace Qt::StringLiterals;

Annex02Table::Annex02Table()
    : lines({{u"GRUPO"_s, FieldType::Integer},
             {u"ORDEM"_s, FieldType::Integer},
             {u"LINHAMA"_s, FieldType::Integer},
             {u"FUNCAO"_s, FieldType::Text, 10},
             {u"CODIGO"_s, FieldType::Text, 10}})
{
    for (const auto *name : {"DOT_INICIAL", "CRED_ADD", "DOT_ATUAL", "DEMP_PER", "DEMP_ACUM", "DEMP_TPERC",
                             "DLIQ_PER", "DLIQ_ACUM", "DLIQ_TPERC", "SALDO", "SALDOEMP", "RP_NAO_PROCESSADO"})
        lines.addField({QString::fromLatin1(name), FieldType::Float});
}

// With initial 100, credits 20, committed 80 and liquidated 60, DOT_ATUAL is 120, DEMP_PER 40,
// DEMP_TPERC 8, SALDO 60, SALDOEMP 40 and RP_NAO_PROCESSADO 20. Without a tceMaRow, LINHAMA gets a
// null value, not 0.
int Annex02Table::add(int kind, int function, int code, double initial, double credits, double committed,
                      double liquidated, const QVariant &tceMaRow)
{
    // The count is taken before the line is added, so ORDEM starts at 1 and runs on across the
    // kinds.
    return lines.append({{u"GRUPO", kind},
                         {u"ORDEM", lines.count() + 1},
                         {u"LINHAMA", tceMaRow},
                         {u"FUNCAO", QString::number(function)},
                         {u"CODIGO", QString::number(code)},
                         {u"DOT_INICIAL", initial},
                         {u"CRED_ADD", credits},
                         {u"DOT_ATUAL", initial + credits},
                         {u"DEMP_PER", committed / 2},
                         {u"DEMP_ACUM", committed},
                         {u"DEMP_TPERC", committed / 10},
                         {u"DLIQ_PER", liquidated / 2},
                         {u"DLIQ_ACUM", liquidated},
                         {u"DLIQ_TPERC", liquidated / 10},
                         {u"SALDO", initial + credits - liquidated},
                         {u"SALDOEMP", initial + credits - committed},
                         {u"RP_NAO_PROCESSADO", committed - liquidated}});
}
