#pragma once

#include "export/source/export_source.h"
#include "export/tce_ms/lrf/lrf_annex.h"
#include "platform/database/connection.h"

// What a file is made of, and for.
struct LrfRun
{
    ExportSource &source;
    std::function<Table(const QString &file)> layouts; // the packet of a layout file

    QString MEXER;              // the exercise, "2016"
    QString TipoENT;            // "PRE", or "CAM" for a chamber
    QString TipoPER;            // "BIM", "QUA" or "SEM"
    QString TipoREF;            // which of them in the year, "1" to "6"
    Connection *year = nullptr; // for annexes that count what no form stores

    // Lines of a layout for which the stored result has no values, each as the user is told. They stay in the
    // file without any.
    QStringList errors = {};
    // The annexes to run again before the file can be written.
    QStringList refused = {};

    // Whether the period is the year's last one.
    bool closesYear() const
    {
        return TipoREF == (TipoPER == u"BIM" ? u"6" : TipoPER == u"QUA" ? u"3" : u"2");
    }

    // Does a part of the work, and keeps the name of the annex whose result it lacks, so that the user learns
    // of all at once.
    void attempt(const std::function<void()> &part);

    std::vector<LrfAnnex> layout(const QString &file) const; // without values

    // `group` where the row was found, and no values are known for its block.
    void layoutError(int annex, const QString &line, const QString &key, const QString &group = {});
};

// Makes an annex out of its layout and the stored results.
using LrfBuilder = std::vector<LrfAnnex> (*)(LrfRun &run);

// The values of a line of a layout's group.
using LrfLineValues = std::function<QStringList(const QString &group, const QString &line)>;

// A layout with its values. `filledPlain` writes the lines' texts without accents and most signs, as the
// court has the annexes of the RREO.
std::vector<LrfAnnex> filled(const LrfRun &run, const QString &layout, const LrfLineValues &values);
std::vector<LrfAnnex> filledPlain(const LrfRun &run, const QString &layout, const LrfLineValues &values);
