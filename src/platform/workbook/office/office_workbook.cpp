/*
 * Drives a spreadsheet document in LibreOffice over UNO on behalf of the Workbook interface.
 * openOfficeWorkbook takes over a document that the user has open or loads a hidden one, and wraps
 * it in an OfficeWorkbook. The public operations run through inOffice, which stops cancelled work
 * and turns UNO exceptions into messages for the user. They act on the sheet last chosen, which
 * work stores together with its protection, and writes pass through writable before they touch a
 * cell. Whether the document is closed at the end hangs on m_closes, which show clears.
 */
#include "platform/workbook/office/office.h"
#include "platform/workbook/workbook.h"

#include <QFileInfo>
#include <QRegularExpression>
#include <QUrl>

#include <com/sun/star/awt/XTopWindow.hpp>
#include <com/sun/star/awt/XWindow2.hpp>
#include <com/sun/star/beans/XPropertySet.hpp>
#include <com/sun/star/container/XEnumerationAccess.hpp>
#include <com/sun/star/container/XNamed.hpp>
#include <com/sun/star/document/MacroExecMode.hpp>
#include <com/sun/star/frame/XModel.hpp>
#include <com/sun/star/frame/XStorable.hpp>
#include <com/sun/star/lang/DisposedException.hpp>
#include <com/sun/star/lang/XMultiServiceFactory.hpp>
#include <com/sun/star/sheet/AddressConvention.hpp>
#include <com/sun/star/sheet/XCellAddressable.hpp>
#include <com/sun/star/sheet/XCellRangeAddressable.hpp>
#include <com/sun/star/sheet/XCellRangeData.hpp>
#include <com/sun/star/sheet/XCellRangeFormula.hpp>
#include <com/sun/star/sheet/XFormulaParser.hpp>
#include <com/sun/star/sheet/XFormulaTokens.hpp>
#include <com/sun/star/sheet/XSpreadsheetDocument.hpp>
#include <com/sun/star/sheet/XSpreadsheetView.hpp>
#include <com/sun/star/sheet/XUsedAreaCursor.hpp>
#include <com/sun/star/text/XText.hpp>
#include <com/sun/star/util/CellProtection.hpp>
#include <com/sun/star/util/XCloseable.hpp>
#include <com/sun/star/util/XProtectable.hpp>

using namespace Qt::StringLiterals;
using namespace com::sun::star;

namespace {

// Runs a piece of work in the spreadsheet program and puts its refusal into the user's words.
template <typename Work>
auto inOffice(Work work)
{
    // Cancelled work stops here, before the next call to the office. This stands outside the try,
    // so that Abort goes on to the caller as it is.
    continueWork();
    try {
        return work();
    } catch (const lang::DisposedException &) {
        // DisposedException is itself a uno::Exception and has to be caught first, or the user
        // would get the general message below.
        throw Error(u"A planilha foi fechada antes do fim do preenchimento."_s);
    } catch (const uno::Exception &error) {
        throw Error(u"O LibreOffice não aceitou a operação na planilha.\r"_s + fromUno(error.Message));
    }
}

table::CellAddress address(const QString &cell)
{
    // Only capital letters and a row from 1 on pass, without "$" or a tab name. Whether the sheet
    // is that large is left to the office.
    static const QRegularExpression name(u"^([A-Z]{1,3})([1-9][0-9]{0,6})$"_s);
    const QRegularExpressionMatch match = name.match(cell);
    if (!match.hasMatch())
        throw Error(u"A planilha não tem a célula \"%1\"."_s.arg(cell));
    // The letters are digits in base 26 with A as 1. "AB7" gives 1, then 1 * 26 + 2 = 28, and so
    // column 27 and row 6, as UNO counts from 0. The sheet in the result is always 0; callers use
    // the column and the row alone.
    int column = 0;
    for (const QChar letter : match.captured(1))
        column = column * 26 + letter.unicode() - 'A' + 1;
    return {0, column - 1, match.captured(2).toInt() - 1};
}

class OfficeWorkbook final : public Workbook
{
public:
    // `ours` says that the document was loaded for this object, which then closes it unless it
    // gets shown. The sheet active at this time becomes the working one, so cells can be used
    // without a select.
    OfficeWorkbook(const uno::Reference<frame::XModel> &model, bool ours)
        : m_model(model)
        , m_document(model, uno::UNO_QUERY_THROW)
        , m_readOnly(uno::Reference<frame::XStorable>(model, uno::UNO_QUERY_THROW)->isReadonly())
        , m_closes(ours)
    {
        const uno::Reference<sheet::XSpreadsheetView> view(model->getCurrentController(),
                                                           uno::UNO_QUERY_THROW);
        work(view->getActiveSheet());
    }

    ~OfficeWorkbook() override
    {
        // A document that was shown, or that the user had open before, is left alone.
        if (!m_closes)
            return;
        try {
            // An exception must not leave a destructor, so a document that has gone already is
            // passed over.
            uno::Reference<util::XCloseable>(m_model, uno::UNO_QUERY_THROW)->close(true);
        } catch (const uno::Exception &) {
            // The program has closed it already.
        }
    }

    void show() override
    {
        // Cleared before the office is asked: if a call below fails halfway, a window that the
        // user may already see isn't closed under his hands.
        m_closes = false;
        inOffice([this] {
            const uno::Reference<awt::XWindow> window =
                m_model->getCurrentController()->getFrame()->getContainerWindow();
            window->setVisible(true);
            if (const uno::Reference<awt::XTopWindow> top{window, uno::UNO_QUERY}; top.is())
                top->toFront();
        });
    }

    void select(const QString &sheet) override
    {
        inOffice([&] {
            const uno::Reference<sheet::XSpreadsheets> sheets = m_document->getSheets();
            // Asked beforehand, because getByName would throw for a missing tab and the user would
            // read the office's message instead of the tab's name.
            if (!sheets->hasByName(toUno(sheet)))
                throw Error(u"A planilha não tem a aba \"%1\"."_s.arg(sheet));
            activate(sheets->getByName(toUno(sheet)));
        });
    }

    void select(int position) override
    {
        inOffice([&] {
            const uno::Reference<container::XIndexAccess> sheets(m_document->getSheets(),
                                                                 uno::UNO_QUERY_THROW);
            // Positions count from 1 here and from 0 in the office, so position 3 becomes index 2.
            if (position < 1 || position > sheets->getCount())
                throw Error(u"A planilha não tem a %1ª aba."_s.arg(position));
            activate(sheets->getByIndex(position - 1));
        });
    }

    QString text(const QString &cell) override
    {
        return inOffice([&] {
            return fromUno(uno::Reference<text::XText>(at(cell), uno::UNO_QUERY_THROW)->getString());
        });
    }

    std::vector<double> numbers(const QString &cell, int count) override
    {
        return inOffice([&] {
            std::vector<double> numbers;
            // The whole row comes in one call: "B21" with a count of 3 reads B21:D21. The range
            // has a single row, hence rows[0].
            const uno::Sequence<uno::Sequence<uno::Any>> rows = range(cell, count)->getDataArray();
            for (const uno::Any &value : rows[0]) {
                // Declared inside the loop, so that a text doesn't take over the number of the
                // cell before it.
                double number = 0;
                value >>= number; // leaves the 0 for a text
                numbers.push_back(number);
            }
            return numbers;
        });
    }

    int usedRows() override
    {
        return inOffice([&] {
            const uno::Reference<sheet::XUsedAreaCursor> cursor(m_sheet->createCursor(),
                                                                uno::UNO_QUERY_THROW);
            // With false the cursor shrinks to the last cell instead of stretching up to it.
            // EndRow counts from 0, so a sheet used down to row 40 gives 39 + 1.
            cursor->gotoEndOfUsedArea(false);
            return uno::Reference<sheet::XCellRangeAddressable>(cursor, uno::UNO_QUERY_THROW)
                       ->getRangeAddress()
                       .EndRow +
                   1;
        });
    }

    std::vector<QStringList> contents(const QString &cell, int rows, int columns) override
    {
        return inOffice([&] {
            std::vector<QStringList> block;
            // Mind the order: range takes the columns first, this method the rows.
            const uno::Reference<sheet::XCellRangeFormula> formulas(range(cell, columns, rows),
                                                                    uno::UNO_QUERY_THROW);
            for (const uno::Sequence<rtl::OUString> &row : formulas->getFormulaArray()) {
                QStringList &texts = block.emplace_back();
                for (const rtl::OUString &text : row)
                    texts << fromUno(text);
            }
            return block;
        });
    }

    void write(const QString &cell, const Block &numbers) override
    {
        inOffice([&] {
            // Needs at least one row, since the width of the range is taken from rows[0]. The rows
            // must be equally long, because the office accepts only data of exactly the range's
            // shape.
            uno::Sequence<uno::Sequence<uno::Any>> rows(static_cast<sal_Int32>(numbers.size()));
            std::ranges::transform(numbers, rows.getArray(), [](const std::vector<double> &row) {
                uno::Sequence<uno::Any> values(static_cast<sal_Int32>(row.size()));
                std::ranges::transform(row, values.getArray(),
                                       [](double number) { return uno::Any(number); });
                return values;
            });
            // The range is checked once before anything goes in; a refusal names its first cell.
            writable(range(cell, rows[0].getLength(), rows.getLength()), cell)->setDataArray(rows);
        });
    }

    void write(const QString &cell, const QString &text) override
    {
        inOffice([&] {
            // setString enters the text as it is, so digits stay a text and a leading "=" makes no
            // formula.
            uno::Reference<text::XText>(writable(at(cell), cell), uno::UNO_QUERY_THROW)
                ->setString(toUno(text));
        });
    }

    void writeFormula(const QString &cell, const QString &formula) override
    {
        inOffice([&] {
            const uno::Reference<sheet::XCellAddressable> place(writable(at(cell), cell),
                                                                uno::UNO_QUERY_THROW);
            // The parser gets the formula without its first character, which must be the "=". It
            // also needs the cell's own address, because relative references are kept as distances
            // from it. getCellAddress supplies the real sheet index, which address() doesn't.
            uno::Reference<sheet::XFormulaTokens>(place, uno::UNO_QUERY_THROW)
                ->setTokens(parser()->parseFormula(toUno(formula.mid(1)), place->getCellAddress()));
        });
    }

private:
    // Sets the sheet and its protection together, since writable judges the one by the other. The
    // protection is read only here; a change that the user makes later counts from the next select
    // on.
    void work(const uno::Reference<sheet::XSpreadsheet> &sheet)
    {
        m_sheet = sheet;
        m_protected = uno::Reference<util::XProtectable>(sheet, uno::UNO_QUERY_THROW)->isProtected();
    }

    void activate(const uno::Any &sheet)
    {
        work({sheet, uno::UNO_QUERY_THROW});
        // Brings the tab to the front as well, so that the user watches the sheet that is being
        // filled.
        uno::Reference<sheet::XSpreadsheetView>(m_model->getCurrentController(), uno::UNO_QUERY_THROW)
            ->setActiveSheet(m_sheet);
    }

    uno::Reference<table::XCell> at(const QString &cell)
    {
        const table::CellAddress place = address(cell);
        return m_sheet->getCellByPosition(place.Column, place.Row);
    }

    uno::Reference<sheet::XCellRangeData> range(const QString &cell, int columns, int rows = 1)
    {
        const table::CellAddress first = address(cell);
        // The end positions are inclusive, hence the - 1. "B21" with 3 columns and 2 rows gives
        // columns 1 to 3 and rows 20 to 21, which is B21:D22.
        return {m_sheet->getCellRangeByPosition(first.Column, first.Row, first.Column + columns - 1,
                                                first.Row + rows - 1),
                uno::UNO_QUERY_THROW};
    }

    // The program drops some of what it doesn't let in without a word.
    template <typename Cells>
    Cells writable(Cells cells, const QString &cell)
    {
        if (m_readOnly)
            throw NotWritable(
                u"A aba \"%1\" não foi preenchida, porque a planilha só pode ser lida.\r\r"
                "Feche-a, também em outros computadores, ou libere o arquivo para gravação, e tente "
                "de novo."_s.arg(sheetName()));
        // Cells are locked by default, and the lock has an effect only on a protected sheet.
        // Without this test an ordinary sheet would be refused; it also spares a call to the
        // office for each write.
        if (!m_protected)
            return cells;
        util::CellProtection protection;
        uno::Reference<beans::XPropertySet>(cells, uno::UNO_QUERY_THROW)
            ->getPropertyValue("CellProtection") >>= protection;
        if (protection.IsLocked)
            throw NotWritable(u"A aba \"%1\" não foi preenchida até o fim: a célula %2 está protegida.\r\r"
                              "Retire a proteção da aba e tente de novo."_s.arg(sheetName(), cell));
        return cells;
    }

    QString sheetName()
    {
        return fromUno(uno::Reference<container::XNamed>(m_sheet, uno::UNO_QUERY_THROW)->getName());
    }

    // Reads formulas as the Treasury's workbooks write them, whatever the user's language is.
    uno::Reference<sheet::XFormulaParser> parser()
    {
        // Made for the first formula and kept for the later ones. It comes from the document's own
        // factory, so that tab names in a formula are looked up in this workbook.
        if (!m_parser.is()) {
            const uno::Reference<lang::XMultiServiceFactory> factory(m_model, uno::UNO_QUERY_THROW);
            m_parser.set(factory->createInstance("com.sun.star.sheet.FormulaParser"), uno::UNO_QUERY_THROW);
            const uno::Reference<beans::XPropertySet> settings(m_parser, uno::UNO_QUERY_THROW);
            settings->setPropertyValue("CompileEnglish", uno::Any(true));
            // Both settings must be in place before the first formula is parsed: English function
            // names, and references written like 'RREO-Anexo 01'!E20.
            settings->setPropertyValue("FormulaConvention", uno::Any(sheet::AddressConvention::XL_OOX));
        }
        return m_parser;
    }

    uno::Reference<frame::XModel> m_model;
    uno::Reference<sheet::XSpreadsheetDocument> m_document;
    uno::Reference<sheet::XSpreadsheet> m_sheet;
    uno::Reference<sheet::XFormulaParser> m_parser;
    // Read once at the start and valid for the whole document, unlike m_protected, which follows
    // the selected sheet.
    const bool m_readOnly;
    bool m_protected = false;
    bool m_closes;
};

// The user sees it, and may have typed into it.
bool isShown(const uno::Reference<frame::XModel> &model)
{
    // A document without a controller has no window and counts as hidden.
    const uno::Reference<frame::XController> controller = model->getCurrentController();
    return controller.is() &&
           uno::Reference<awt::XWindow2>(controller->getFrame()->getContainerWindow(), uno::UNO_QUERY_THROW)
               ->isVisible();
}

uno::Reference<frame::XModel> findOpen(const uno::Reference<frame::XDesktop2> &desktop,
                                       const rtl::OUString &address)
{
    const uno::Reference<container::XEnumeration> documents = desktop->getComponents()->createEnumeration();
    while (documents->hasMoreElements()) {
        // Not every component of the desktop is a document; for the others the query gives an
        // empty reference.
        const uno::Reference<frame::XModel> model(documents->nextElement(), uno::UNO_QUERY);
        if (model.is() && model->getURL() == address)
            return model;
    }
    return {};
}

} // namespace

// The caller owns the result; openWorkbook puts it into a unique_ptr at once.
extern "C" Q_DECL_EXPORT Workbook *openOfficeWorkbook(const QString &path)
{
    const QFileInfo file(path);
    // Checked before the office is started, and before canonicalFilePath, which is empty for a
    // missing file.
    if (!file.isFile())
        throw Error(u"O arquivo da planilha não existe:\r"_s + path);
    // findOpen compares addresses letter by letter. The canonical path makes a file reached
    // through a link match the one that is open, and the encoded form is the one that the office
    // reports.
    const rtl::OUString address =
        toUno(QString::fromLatin1(QUrl::fromLocalFile(file.canonicalFilePath()).toEncoded()));
    // Must come before inOffice, which would otherwise throw Abort for a cancellation left from
    // earlier work.
    beginWork();
    return inOffice([&]() -> Workbook * {
        const uno::Reference<frame::XDesktop2> desktop = officeDesktop();
        if (const uno::Reference<frame::XModel> open = findOpen(desktop, address); open.is()) {
            if (isShown(open))
                return new OfficeWorkbook(open, false);
            // A run that was broken off has left it, filled in part.
            uno::Reference<util::XCloseable>(open, uno::UNO_QUERY_THROW)->close(true);
        }
        // Loaded out of sight, so that a run that fails before show leaves no window behind: the
        // destructor closes the document.
        const beans::PropertyValue how[] = {{"Hidden", 0, uno::Any(true), beans::PropertyState_DIRECT_VALUE},
                                            {"MacroExecutionMode", 0,
                                             uno::Any(document::MacroExecMode::USE_CONFIG),
                                             beans::PropertyState_DIRECT_VALUE}};
        const uno::Reference<frame::XModel> model(
            desktop->loadComponentFromURL(address, "_blank", 0, {how, std::size(how)}), uno::UNO_QUERY);
        // A load that fails can return nothing instead of throwing.
        if (!model.is())
            throw Error(
                u"O LibreOffice não conseguiu abrir a planilha:\r%1\r\rSe ela estiver em uso em outro "
                "computador, feche-a lá. Se pedir senha, abra-a no LibreOffice e tente de novo."_s.arg(path));
        return new OfficeWorkbook(model, true);
    });
}
