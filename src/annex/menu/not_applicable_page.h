#pragma once

#include "platform/report/report.h"

struct Cabecalho;

// The texts of an annex that a legislative chamber leaves to the executive.
struct NotApplicable
{
    QStringView title;
    QStringView legalBasis;
    QStringView budget = u"ORÇAMENTO FISCAL E DE SEGURIDADE SOCIAL";
};

// The page that a chamber prints in the annex's place. `group` is the report that the annex belongs to.
Report notApplicablePage(const Cabecalho &entity, const QString &group, const NotApplicable &annex);
