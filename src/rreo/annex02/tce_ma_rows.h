#pragma once

// The row of a subfunction in the workbook of the court of Maranhão; 0 when it has none.
int tceMaRow(int subfunction);
