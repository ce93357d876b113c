/*
 * Builds the table of annex 11 for tests, giving each amount of a line its own value, so that a
 * mixed-up column shows in the result.
 */
#pragma once

#include "platform/data/table.h"

// Lines of sold assets. The seven amounts of a line are a number and those that follow it.
struct Annex11Table
{
    // With base 10, PREV_ATUAL gets 10, EMPENHADAS 11 and so on up to SALDO with 16. Bases of
    // different lines should lie at least seven apart, or their amounts overlap.
    void add(int block, int number, double base, int tceMaRow)
    {
        const int row = lines.append({{u"GRUPO", block}, {u"ORDEM", number}, {u"LINHAMA", tceMaRow}});
        for (const QStringView amount : {u"PREV_ATUAL", u"EMPENHADAS", u"ACUMULADA", u"PAGAS",
                                         u"RP_NAO_PROCESSADOS", u"RP_PAGOS", u"SALDO"})
            lines.set(row, amount, base++);
    }

    // The amount names must match those in add, which looks the columns up by name.
    Table lines{{{QStringLiteral("GRUPO"), FieldType::Integer},
                 {QStringLiteral("ORDEM"), FieldType::Integer},
                 {QStringLiteral("LINHAMA"), FieldType::Integer},
                 {QStringLiteral("PREV_ATUAL"), FieldType::Float},
                 {QStringLiteral("EMPENHADAS"), FieldType::Float},
                 {QStringLiteral("ACUMULADA"), FieldType::Float},
                 {QStringLiteral("PAGAS"), FieldType::Float},
                 {QStringLiteral("RP_NAO_PROCESSADOS"), FieldType::Float},
                 {QStringLiteral("RP_PAGOS"), FieldType::Float},
                 {QStringLiteral("SALDO"), FieldType::Float}}};
};
