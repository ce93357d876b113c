#pragma once

#include "platform/database/connection.h"
#include "platform/report/report.h"

#include <QDate>

// How the entity wants its reports: the rows of PARAMORC and PARAMEDU. What was never chosen is off.
struct ReportParameters
{
    bool RD = false;                 // show commitments that only reserve an appropriation
    bool EMPENHADOSTN = false;       // in December what is committed counts as liquidated
    bool EMPENHADOSPR = false;       // the same for the audit court of PR
    bool ANX_DP_ELEMENTO_34 = false; // personnel expense without element 34
    bool EXPORTLRF = false;          // write the outside publisher's text files
    QDate DTPUBLICACAO;
    QString LEI;
    QString VINGRUPO_SUS;
    QString VINCODIGO_SUS;
};

ReportParameters reportParameters(Connection &connection);

// Whether what is taken back from the earnings of the pension fund's investments is left out of them: the
// installation lists the entities that do so.
bool leavesOutDeductedEarnings(Connection &connection);
// The same list for budgeted deductions from the FPM that count only where they name a deducting account.
bool countsOnlyReferencedDeductions(Connection &connection);

// Whether the entity keeps its books by the national chart of accounts.
bool UtilizaPCASP(Connection &connection);

// Who signs the reports, up to three; nobody when the entity does not want signatures on them.
std::vector<Signature> reportSignatures(Connection &connection);
