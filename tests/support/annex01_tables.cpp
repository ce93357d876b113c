/*
 * Builds the revenue and expense tables of annex 1 in memory and adds lines to them for tests. The
 * constructor fixes the columns; each add method then takes the basic amounts and works out the
 * dependent ones, so that a line agrees with itself. A column name has to be spelled alike in the
 * constructor and in the add method.
 */
#include "support/annex01_tables.h"

using namespace Qt::StringLiterals;

namespace {

// Puts the text code first, then the integer columns, then the amounts, each group in the order
// given.
Table tableOf(const QStringList &integers, const QStringList &amounts)
{
    Table table({{u"CODIGO"_s, FieldType::Text, 25}});
    for (const QString &name : integers)
        table.addField({name, FieldType::Integer});
    for (const QString &name : amounts)
        table.addField({name, FieldType::Float});
    return table;
}

} // namespace

Annex01Tables::Annex01Tables()
    : revenue(tableOf({u"ORDEM"_s, u"LINHAMA"_s}, {u"PREV_INICIAL"_s, u"PREV_ATUAL"_s, u"PERIODO"_s,
                                                   u"ACUMULADA"_s, u"PERC1"_s, u"PERC2"_s, u"AREALIZAR"_s}))
    , expense(tableOf({u"GRUPO"_s, u"ORDEM"_s, u"LINHAMA"_s},
                      {u"DOT_INICIAL"_s, u"CRED_ADD"_s, u"DOT_ATUAL"_s, u"DEMP_PER"_s, u"DEMP_ACUM"_s,
                       u"SALDOEMP"_s, u"DLIQ_PER"_s, u"DLIQ_ACUM"_s, u"SALDO"_s, u"DPAG_ACUM"_s,
                       u"RP_NAO_PROCESSADO"_s}))
{
}

// The shares are percentages of the updated forecast, which must therefore not be zero. With
// updated 200, period 50 and toDate 150, PERC1 is 25, PERC2 is 75 and AREALIZAR is 50.
int Annex01Tables::addRevenue(int line, const QString &code, int tceMaRow, double initial, double updated,
                              double period, double toDate)
{
    return revenue.append({{u"ORDEM", line},
                           {u"CODIGO", code},
                           {u"LINHAMA", tceMaRow},
                           {u"PREV_INICIAL", initial},
                           {u"PREV_ATUAL", updated},
                           {u"PERIODO", period},
                           {u"ACUMULADA", toDate},
                           {u"PERC1", period / updated * 100},
                           {u"PERC2", toDate / updated * 100},
                           {u"AREALIZAR", updated - toDate}});
}

// Both balances start from initial plus credits. With initial 100, credits 20, committedToDate 90
// and liquidatedToDate 60, DOT_ATUAL is 120, SALDOEMP 30, SALDO 60 and RP_NAO_PROCESSADO 30. Paid
// is set to half of what is liquidated, here 30.
int Annex01Tables::addExpense(int group, int line, const QString &code, int tceMaRow, double initial,
                              double credits, double committed, double committedToDate, double liquidated,
                              double liquidatedToDate)
{
    return expense.append({{u"GRUPO", group},
                           {u"ORDEM", line},
                           {u"CODIGO", code},
                           {u"LINHAMA", tceMaRow},
                           {u"DOT_INICIAL", initial},
                           {u"CRED_ADD", credits},
                           {u"DOT_ATUAL", initial + credits},
                           {u"DEMP_PER", committed},
                           {u"DEMP_ACUM", committedToDate},
                           {u"SALDOEMP", initial + credits - committedToDate},
                           {u"DLIQ_PER", liquidated},
                           {u"DLIQ_ACUM", liquidatedToDate},
                           {u"SALDO", initial + credits - liquidatedToDate},
                           {u"DPAG_ACUM", liquidatedToDate / 2},
                           {u"RP_NAO_PROCESSADO", committedToDate - liquidatedToDate}});
}
