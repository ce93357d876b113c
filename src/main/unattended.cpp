#include "unattended.h"

#include "frame/printing/printing.h"
#include "platform/base/messages.h"
#include "rreo/annex01/URREO01.h"

#include <QTextStream>

using namespace Qt::StringLiterals;

int runUnattended(Tdm &dm, const QString &report)
{
    if (report != "rreo01"_L1) {
        QTextStream(stderr) << "VELT_UNATTENDED: " << report << " is not known" << Qt::endl;
        return 2;
    }
    UnattendedMessages nobody;
    const MessagesInForce answers(nobody);
    const PreviewReplaced nothingShown;
    dm.ANO_PUBLICACAO = dm.cdsCabRel().MEXER;

    TFrmRREO01 form(dm);
    form.Tag = 1;
    form.varMes = 5;
    form.FecharForm = true;
    form.exec();
    if (form.pdfPath().isEmpty())
        return 1;
    QTextStream(stdout) << form.pdfPath() << Qt::endl;
    return 0;
}
