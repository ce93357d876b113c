#pragma once

#include "platform/report/report.h"

#include <QVariant>

// What a run prints around the lines of an annex.
struct AnnexPage
{
    QString entity; // CLNT1
    QString period; // "PERIODO: Janeiro a Abril 2016/BIMESTRE ..."
    bool thousands = false;
    QString source = {};    // FONTE_REL
    QString ordinance = {}; // PORTARIA_REL
    QString errata = {};    // empty: none is printed
    std::vector<Signature> signatures = {};
    // For the layout of the court of Piauí alone: "Referência: Março - Abril/2016", and the entity's END_CGC.
    QString piauiPeriod = {};
    QString address = {};

    // Centred titles, then the legal basis with the unit beside it.
    std::vector<Paragraph> heading(const QStringList &titles, const QString &legalBasis) const;
    // With the ordinance, except in Piauí, whose court has one of its own.
    std::vector<Paragraph> footer() const;

    Cell amount(const QVariant &value) const; // whole numbers in thousands; blank when there is none
};

Cell twoDecimals(const QVariant &value); // shares, in either unit

// What a report says below its lines when the last bimester shows committed expense as liquidated.
std::vector<Paragraph> noteOnLiquidation();
