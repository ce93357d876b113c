/*
 * Turns the name of a report into a run of its form, and the outcome into an exit code: 0 with the
 * PDF's path on standard output, 1 when the form leaves no path or throws, 2 for an unknown name.
 */
#include "unattended.h"

#include "frame/data/AppException.h"
#include "rreo/annex01/URREO01.h"

#include <QTextStream>

using namespace Qt::StringLiterals;

namespace {

QString printAnnex01(Tdm &dm)
{
    // The settings have to be in place before exec(), and the path is read while the form still
    // exists.
    TFrmRREO01 form(dm);
    form.Tag = 1;
    form.varMes = 5;
    form.FecharForm = true;
    form.exec();
    return form.pdfPath();
}

} // namespace

int runUnattended(Tdm &dm, const QString &report)
{
    if (report != "rreo01"_L1) {
        QTextStream(stderr) << "VELT_UNATTENDED: " << report << " is not known" << Qt::endl;
        return 2;
    }
    try {
        const QString pdf = printAnnex01(dm);
        if (pdf.isEmpty())
            return 1;
        QTextStream(stdout) << pdf << Qt::endl;
        return 0;
    } catch (const std::exception &error) {
        AppException(error);
        return 1;
    }
}
