/*
 * Builds annex 2 of the RGF from two stored results, the debt and that of the pension fund. Each
 * line number of the layout is first brought to the numbering of 2016, then looked up in the
 * pension map and, if it isn't there, in the debt map. The key found names a row by its order, by
 * its line number or by its title. Lines without a row get zeros, except where a title isn't
 * found, which is a layout error.
 */
#include "export/tce_ms/lrf/line_map.h"
#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rgf/rgf_builders.h"
#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

// The lines as they are numbered since 2016. Row 95 occurs twice, and goes by the line of another court; so
// do the pension fund's rows, but for those that are known by their titles.
constexpr QStringView debtLines =
    u"1-7>1-7; 8-11>20-23; 12>30; 13>40; 14>50; 15>60; 16-17>70-71; 18>80; 19>85; "
    "20-24>90-94; 25>95.39; 26>95.40; 27-29>96-98; 30>100; 31-32>120-121; 33>130; "
    "34>140; 35>150; 36>160";
constexpr QStringView pensionLines =
    u"37>DÍVIDA CONSOLIDADA PREVIDENCIÁRIA (IX); 38-39>59-60; 40>DEDUÇÕES (X); "
    "41>Disponibilidade de Caixa Bruta; 42-44>63-65; "
    "46>DÍVIDA CONSOLIDADA LÍQUIDA PREVIDENCIÁRIA (XI)=(IX-X)";

// Newer court orders have a line of their own since then.
constexpr int addedIn2016 = 32;

QString lineSince2016(const QString &line, const QString &MEXER)
{
    const int number = line.toInt();
    return MEXER < "2016"_L1 && number >= addedIn2016 ? QString::number(number + 1) : line;
}

std::optional<int> debtRow(const Table &debt, const QString &key)
{
    // The prefix marks the row that occurs twice: "95.39" is searched as 39 in LINHAMA, since 95
    // in ORDEM would give the same row for both.
    const bool twice = key.startsWith("95."_L1);
    return twice ? findRow(debt, u"LINHAMA", key.sliced(3)) : findRow(debt, u"ORDEM", key);
}

std::optional<int> rowWithTitle(const Table &pension, const QString &title)
{
    Cursor rows(pension);
    // The title need only be contained in the description, so several rows may fit; the order
    // makes it the one with the lowest line.
    rows.setOrder(u"LINHAMA"_s);
    for (const int row : rows.rows()) {
        if (pension.text(row, u"DESCRICAO").contains(title))
            return row;
    }
    return std::nullopt;
}

// Stored once, in the first period's column.
bool isLimit(const QString &key)
{
    return key == "70"_L1 || key == "71"_L1;
}

} // namespace

std::vector<LrfAnnex> GeraAnexoRGF2(LrfRun &run)
{
    const LineMap debtKeys(debtLines);
    const LineMap pensionKeys(pensionLines);
    const Table &debt = run.source.require(u"RGF_ANEXO02_B_MA"_s);
    const Table &pension = run.source.require(u"RGF_ANEXO02_A_MA"_s);
    const int periods = run.TipoPER == "QUA"_L1 ? 3 : 2;
    const QStringView balances = periods == 3 ? u"EXER_ANT QUADR1 QUADR2 QUADR3" : u"EXER_ANT QUADR1 QUADR2";
    const QStringView pensionBalances =
        periods == 3 ? u"EXERC_ANT QUAD1 QUAD2 QUAD3" : u"EXERC_ANT QUAD1 QUAD2";

    const auto values = [&](const QString & /*group*/, const QString &line) {
        const QString number = lineSince2016(line, run.MEXER);
        if (const QString key = pensionKeys.key(number); !key.isEmpty()) {
            // Keys that begin with a digit are line numbers, the others titles.
            const bool byTitle = !key.front().isDigit();
            const std::optional<int> row =
                byTitle ? rowWithTitle(pension, key) : findRow(pension, u"LINHAMA", key);
            if (row)
                return lrfValues(pension, *row, pensionBalances);
            if (!byTitle)
                return lrfZeros(periods + 1);
            // A title that isn't found means that map and result no longer agree, so it is
            // reported; a numbered row may be absent and counts as zero.
            run.layoutError(2, line, key);
            return QStringList();
        }
        const QString key = debtKeys.key(number);
        const std::optional<int> row = debtRow(debt, key);
        if (!row)
            return lrfZeros(periods + 1);
        if (!isLimit(key))
            return lrfValues(debt, *row, balances);
        QStringList limits = lrfZeros(periods + 1);
        // The limit goes to the column of the chosen period, with the previous year at 0: for
        // reference 2 of three periods the line reads 0.00, 0.00, limit, 0.00. The reference must
        // not exceed the number of periods.
        limits[run.TipoREF.toInt()] = lrfText(debt.value(*row, u"QUADR1"));
        return limits;
    };
    // The layout changes at the same year as lineSince2016(), and the two must stay in step or
    // lines get their neighbours' values.
    return filled(run, run.MEXER < "2016"_L1 ? u"ID_ANX2_RGF_2013"_s : u"ID_ANX2_RGF_2016"_s, values);
}
