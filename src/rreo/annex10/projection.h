#pragma once

#include "frame/data/stored_datasets.h"

#include <QDate>

// What an actuary expects the pension system to receive and to spend in 75 years, as the accountant has typed
// it: RECEITA and DESPESA of each ANO. RECALCULADO is the year's result, SALDO what is in hand at its end.
namespace projection {

inline const QString name = QStringLiteral("RREO_ANEXO10.XML");

std::vector<Field> fields();

// The stored projection with all years that the exercise asks for. Years of earlier exercises stay.
Table prepare(StoredDatasets &store, int exercise);

double result(const Table &years, int row);

// Brings results and balances up to date. They begin with the balance of the year before the exercise; what
// lies further back stays.
void compute(Table &years, int exercise, double openingBalance);

// Whether anybody has typed what is expected from the exercise on.
bool isTyped(const Table &years, int exercise);

// What is typed beside the projection: that balance, and the day on which the actuary evaluated the system.
struct Evaluation
{
    double openingBalance = 0;
    QDate day = {};

    bool operator==(const Evaluation &) const = default;
};

Evaluation evaluation(StoredDatasets &store);
void storeEvaluation(StoredDatasets &store, const Evaluation &typed);

} // namespace projection
