#include "platform/workbook/workbook.h"

#include <QCoreApplication>
#include <QLibrary>

using namespace Qt::StringLiterals;

namespace {

using OpenWorkbook = Workbook *(*)(const QString &path);

// The part that talks to the spreadsheet program is a library of its own, so that the program runs on
// machines that have none.
OpenWorkbook loadOffice()
{
    for (const QString &folder : {QCoreApplication::applicationDirPath(), QStringLiteral(VELT_OFFICE_DIR)}) {
        QLibrary library(folder + "/libvelt_office.so"_L1);
        if (const auto entry = reinterpret_cast<OpenWorkbook>(library.resolve("openOfficeWorkbook")))
            return entry;
    }
    throw Error(u"Para preencher planilhas é preciso ter o LibreOffice Calc neste computador.\r"
                "Peça a sua instalação e tente de novo."_s);
}

} // namespace

std::unique_ptr<Workbook> openWorkbook(const QString &path)
{
    static const OpenWorkbook open = loadOffice(); // tried again after a failure
    return std::unique_ptr<Workbook>(open(path));
}
