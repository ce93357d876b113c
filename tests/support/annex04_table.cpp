/*
 * Builds the table of annex 4 for tests, with one list of column names both creating the amount
 * columns and filling them, so the two cannot drift apart.
 */
#include "support/annex04_table.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView amounts[] = {
    u"PREV_INICIAL", u"PREV_ATUAL",    u"EMPENHADO",         u"EMPENHADO_ANT",
    u"ACUMULADO",    u"ACUMULADO_ANT", u"RP_NAO_PROCESSADO", u"RP_NAO_PROCESSADO_ANT"};

} // namespace

Annex04Table::Annex04Table()
    : lines({{u"QUADRO"_s, FieldType::Integer},
             {u"SEQ"_s, FieldType::Integer},
             {u"LINHAMA"_s, FieldType::Integer}})
{
    for (const QStringView amount : amounts)
        lines.addField({amount.toString(), FieldType::Float});
}

void Annex04Table::add(int block, int number, double base, int tceMaRow)
{
    // With base 100, PREV_INICIAL gets 100 and RP_NAO_PROCESSADO_ANT 107.
    const int row = lines.append({{u"QUADRO", block}, {u"SEQ", number}, {u"LINHAMA", tceMaRow}});
    for (const QStringView amount : amounts)
        lines.set(row, amount, base++);
}
