#pragma once

#include "annex/form/report_family.h"
#include "annex/outputs/TDMMS.h"
#include "annex/run/period_kinds.h"

// What distinguishes one annex from another before anything is computed.
struct AnnexDescription
{
    const ReportFamily &family = budgetExecution;
    int number = 0;
    QString roman;              // "I"
    QString subject;            // title of the form
    QString publishedAs;        // title on the transparency portal
    QString publisherFile = {}; // for the publisher of text files, who numbers the annexes as they once were
    bool sendsWithoutRecords = false; // its heading alone then takes the place of the earlier file
    QString courtLayout = {};         // offered in Piauí beside the Treasury's own, as "ANEXO 25 TCE-PI"
    // Asked before the workbook of the audit court of Maranhão is filled.
    QString courtQuestion = QStringLiteral("Deseja Exportar os Dados para a Planilha do TCE ?\r\r"
                                           "Obs: Antes de Exportar Verifique se a Planilha esta Fechada");
    bool TDMMS::*ready = nullptr; // the annex in the file of the court of Mato Grosso do Sul
    PeriodChoice periods{{bimesters()}};
    bool publishesMonths = false;
    bool publishesFreePeriods = false;
    // The amounts of the entity chosen in the main window, alone. Without this the annex counts the whole
    // town, and stands under the town's name whatever is chosen.
    bool countsChosenEntity = false;
    bool readsPreviousYear = false;
    bool offersCommittedAsLiquidated = false; // in December
    bool offersThousands = true;
    bool offersTceMs = false; // lets the user mark it for the court's file, in Mato Grosso do Sul
    QString notice = {};      // what the accountant should know: where the amounts come from, until when the
                              // annex has to be published
    // For an annex that an audit court also wants in an edition of its own, from a form of its own.
    QString edition = {};       // behind the form's name: "_PI"
    QString title = {};         // of the window, in place of the annex
    QString waitedFor = {};     // in place of "Anexo 08" while it is computed
    bool onlyPreviewed = false; // printed from the preview: no errata, files or portal
};
