#pragma once

#include "frame/data/stored_datasets.h"

#include <QDate>

class QWidget;

// What a new record starts with.
struct TypedRecordOf
{
    int CodigoEntidade; // at the court
    QDate lastDay;      // of the period that its file is for
};

// Each opens a form for the records that the user types for the court, and returns when it is closed.
void typePublications(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent);
void typeProjections(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent);
void typeChamberSpending(StoredDatasets &store, const TypedRecordOf &of, QWidget *parent);
