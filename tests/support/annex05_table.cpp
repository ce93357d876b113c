/*
 * Builds two tables for tests of annex 5: the lines, which start empty and grow with each add, and
 * the target, which gets its single row in the constructor.
 */
#include "support/annex05_table.h"

using namespace Qt::StringLiterals;

Annex05Table::Annex05Table(double fiscalTarget)
    : lines({{u"GRUPO"_s, FieldType::Integer},
             {u"SEQ"_s, FieldType::Integer},
             {u"LINHAMA"_s, FieldType::Integer},
             {u"NOME"_s, FieldType::Text, 80},
             {u"EXPORTAR"_s, FieldType::Text, 10},
             {u"SIGAPLRF_RO"_s, FieldType::Text, 30},
             {u"EXER_ANT"_s, FieldType::Float},
             {u"BIM_ANT"_s, FieldType::Float},
             {u"BIM_ATUAL"_s, FieldType::Float}})
    , target({{u"NOME"_s, FieldType::Text, 100}, {u"VALOR"_s, FieldType::Currency}})
{
    target.append({{u"VALOR", fiscalTarget}});
}

// NOME and SIGAPLRF_RO are not set here; a test that needs them has to fill them itself. The three
// amounts are stored as given, with nothing derived.
void Annex05Table::add(int block, int number, double opening, double before, double now, int tceMaRow,
                       const QString &publisherCode)
{
    lines.append({{u"GRUPO", block},
                  {u"SEQ", number},
                  {u"LINHAMA", tceMaRow},
                  {u"EXPORTAR", publisherCode},
                  {u"EXER_ANT", opening},
                  {u"BIM_ANT", before},
                  {u"BIM_ATUAL", now}});
}
