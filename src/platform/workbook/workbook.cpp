#include "platform/workbook/workbook.h"

#include <QCoreApplication>
#include <QLibrary>

#include <atomic>

using namespace Qt::StringLiterals;

namespace {

// The part that talks to the spreadsheet program is a library of its own, so that the program runs on
// machines that have none.
struct Office
{
    Workbook *(*open)(const QString &path);
    void (*cancel)();
};

std::atomic<const Office *> loaded = nullptr;

const Office &loadOffice()
{
    for (const QString &folder : {QCoreApplication::applicationDirPath(), QStringLiteral(VELT_OFFICE_DIR)}) {
        QLibrary library(folder + "/libvelt_office.so"_L1);
        static Office office;
        office = {reinterpret_cast<decltype(Office::open)>(library.resolve("openOfficeWorkbook")),
                  reinterpret_cast<decltype(Office::cancel)>(library.resolve("cancelOffice"))};
        if (office.open && office.cancel)
            return office;
    }
    throw Error(u"Para preencher planilhas é preciso ter o LibreOffice Calc neste computador.\r"
                "Peça a sua instalação e tente de novo."_s);
}

} // namespace

std::unique_ptr<Workbook> openWorkbook(const QString &path)
{
    if (!loaded)
        loaded = &loadOffice();
    return std::unique_ptr<Workbook>(loaded.load()->open(path));
}

void cancelWorkbook()
{
    if (loaded)
        loaded.load()->cancel();
}
