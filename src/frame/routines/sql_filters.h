#pragma once

#include <QString>

// Conditions on a field or expression for a list of terms separated by ";". Quotes in the terms are doubled.

// (F like '1.1%') OR (F like '2.3%')
QString MontaFiltroOR(const QString &field, const QString &list);

// The others are for the suite's other programs.

// The search for words of a name, led by a blank: the first must begin it, the others may stand anywhere.
QString MontaFiltroAND(const QString &field, const QString &list);

// The terms bring their own wildcards. A field that ends in NOT excludes them all:
//  and (F NOT like '7%' AND F NOT like'8%')
QString MontaFiltroLike(const QString &list, const QString &field);

// A single condition on RECDIS, for a query that calls that table R.
QString AjustaFiltroRecDis(const QString &condition);
