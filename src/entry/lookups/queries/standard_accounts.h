#pragma once

#include "platform/database/connection.h"
#include "platform/report/report.h"

// The list in which the suite's makers check the standard accounts of an annex's lines.

// One row an account: ANEXO, EXERCICIO, ITEM, BALCO, TIPO, DESCRICAO.
Table standardAccounts(Connection &connection, const Table &lines);

Report standardAccountsReport(const Table &accounts);

// Leaves the list as TEMP.XML in the user's data folder of this program.
void keepAsPacket(const Table &accounts);
