#pragma once

#include "platform/ui/grid_column.h"

class Tdm;

// The annexes whose earlier figures can be typed, in the order in which TFrmDigita lists them.
enum class TypedAnnex { Personnel, NetRevenue, SocialSecurity, PrimaryResult };

// The entity matters to the personnel expense alone, which is typed for each one.
QString typedAnnexName(TypedAnnex annex, const QString &entity);

// What becomes of the typed amounts where the database of that year is there.
QString besideLastYear(TypedAnnex annex);

// What is stored, or the default lines where there is nothing yet.
Table openTypedAnnex(Tdm &dm, TypedAnnex annex, const QString &entity);

// Makes sure that every annex has its lines.
void prepareTypedAnnexes(Tdm &dm);

// Brings the lines with a formula up to date; tells what could not be computed.
QString computeTypedAnnex(TypedAnnex annex, Table &lines);

// Of the primary result either the revenue or the expense is shown.
QString typedAnnexFilter(TypedAnnex annex, bool expense);
std::vector<GridColumn> typedAnnexColumns(TypedAnnex annex, bool expense);
CellColours typedAnnexColours(const Table &lines, int row, const QString &field);
