#pragma once

#include "frame/routines/publication_header.h"

// What the annexes of one report have in common.
struct ReportFamily
{
    QString name;
    QString errataType; // TIPO of the notes that correct its annexes
    QString (*publicationHeader)(const PublicationHeader &);
};

inline const ReportFamily budgetExecution{QStringLiteral("RREO"), QStringLiteral("RRE"),
                                          publicationHeaderRREO};
inline const ReportFamily fiscalManagement{QStringLiteral("RGF"), QStringLiteral("RGF"),
                                           publicationHeaderRGF};
