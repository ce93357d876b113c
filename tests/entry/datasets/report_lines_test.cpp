#include "annex/net_revenue/revenue_lines.h"
#include "entry/datasets/Anexo3_RCL.h"
#include "entry/datasets/anx1_dp.h"
#include "entry/datasets/anx4_prev.h"
#include "entry/datasets/anx6_bim_dig.h"
#include "platform/data/cursor.h"
#include "rgf/annex01/booked_lines.h"
#include "rgf/annex01/personnel_statement.h"
#include "rreo/annex04/pension_lines.h"
#include "rreo/annex06/primary_lines.h"

#include <QRegularExpression>
#include <QTest>

#include <map>

using namespace Qt::StringLiterals;

// What is typed for the year before stands beside the report's own lines, so both must add the same.
class ReportLinesTest : public QObject
{
    Q_OBJECT

private slots:
    void typedTotalsAddWhatTheReportAdds_data();
    void typedTotalsAddWhatTheReportAdds();
    void theNetRevenueHasNoLineThatCannotBeTyped();
    void personnelHasNoLineThatCannotBeTyped();
};

namespace {

using Formulas = std::map<int, QString>; // empty for a line that adds no others

// Each operator follows its line: "21+22-".
void addParts(std::map<int, int> &parts, const Formulas &formulas, int line, int sign)
{
    const auto formula = formulas.find(line);
    if (formula == formulas.end())
        return;
    if (formula->second.isEmpty())
        parts[line] += sign;
    static const QRegularExpression operand(u"(\\d+)([+-])"_s);
    for (const QRegularExpressionMatch &match : operand.globalMatch(formula->second))
        addParts(parts, formulas, match.captured(1).toInt(), match.captured(2) == "-"_L1 ? -sign : sign);
}

// "21-22": the lines without a formula that a total consists of.
QString partsOf(const Formulas &formulas, int line)
{
    std::map<int, int> parts;
    addParts(parts, formulas, line, 1);
    QString text;
    for (const auto &[number, count] : parts) {
        if (count != 0)
            text += (count > 0 ? u'+' : u'-') + QString::number(number);
    }
    return text;
}

Formulas typedFormulas(const Table &lines)
{
    Formulas formulas;
    for (const int row : lines.rows()) {
        formulas[lines.integer(row, u"SEQ")] = lines.text(row, u"CALCULO");
    }
    return formulas;
}

Formulas reportFormulas(std::span<const ReportLine> lines)
{
    Formulas formulas;
    for (const ReportLine &line : lines) {
        QString &formula = formulas[line.number];
        if (!line.formula.isEmpty())
            formula = line.formula.toString().replace("SOMA(14:21)"_L1, "14+15+16+17+18+19+20+21+"_L1);
    }
    return formulas;
}

} // namespace

void ReportLinesTest::typedTotalsAddWhatTheReportAdds_data()
{
    QTest::addColumn<Formulas>("typed");
    QTest::addColumn<Formulas>("report");

    for (const QString &UF : {u"GO"_s, u"MS"_s, u"RO"_s, u"PI"_s})
        QTest::addRow("net revenue, %s", qPrintable(UF))
            << typedFormulas(CriaConfPadraoRCL(UF)) << reportFormulas(netRevenueLines(UF, true));
    Table pensions(anx4PrevFields());
    Conteudo_Anx4_Prev(pensions);
    QTest::newRow("pensions") << typedFormulas(pensions) << reportFormulas(pensionLines());
    Table primary(anx6BimDigFields());
    Conteudo_Anx6_Bim_Dig(primary);
    QTest::newRow("primary result") << typedFormulas(primary)
                                    << reportFormulas(primaryLines(u"GO"_s, Deductions::OwnCodes));
}

void ReportLinesTest::typedTotalsAddWhatTheReportAdds()
{
    QFETCH(Formulas, typed);
    QFETCH(Formulas, report);
    std::erase_if(typed, [&report](const auto &line) { return !report.contains(line.first); });
    std::erase_if(report, [&typed](const auto &line) { return !typed.contains(line.first); });
    QVERIFY(!typed.empty());
    for (const auto &[line, formula] : typed) {
        if (formula.isEmpty()) // some totals are typed themselves
            continue;
        QCOMPARE(u"%1: "_s.arg(line) + partsOf(typed, line), u"%1: "_s.arg(line) + partsOf(report, line));
    }
}

// The months of the books are laid over the typed lines: one that these lack would be missing from the page,
// and from every total, without a word.
void ReportLinesTest::theNetRevenueHasNoLineThatCannotBeTyped()
{
    QStringList missing;
    for (const QString &UF : {u"GO"_s, u"SP"_s, u"BA"_s, u"PR"_s, u"MS"_s, u"RO"_s, u"PI"_s}) {
        const Formulas typed = typedFormulas(CriaConfPadraoRCL(UF));
        for (const auto &[line, formula] : reportFormulas(netRevenueLines(UF, true))) {
            if (!typed.contains(line))
                missing << u"%1 in %2"_s.arg(line).arg(UF);
        }
    }
    QCOMPARE(missing.join(u", "_s), QString());
}

// Here the typed formulas make the totals, too, so that a deduction has to be in them.
void ReportLinesTest::personnelHasNoLineThatCannotBeTyped()
{
    const QString states =
        u"AC AL AM AP BA CE DF ES GO MA MG MS MT PA PB PE PI PR RJ RN RO RR RS SC SE SP TO"_s;
    QStringList missing;
    for (const QString &UF : states.split(u' ')) {
        for (const Power power : {Power::Executive, Power::Chamber}) {
            Table lines(anx1DadosFields());
            Conteudo_Anx1_DP(lines, {.state = UF, .isChamber = power == Power::Chamber});
            const Formulas typed = typedFormulas(lines);
            std::map<int, int> ofNetExpense;
            addParts(ofNetExpense, typed, statement::netExpense, 1);
            for (const BookedLine &line : bookedLines({.power = power, .UF = UF, .asTheCourtAsks = true})) {
                const auto place = typed.find(line.ORDEM);
                const bool isAdded = line.ORDEM > statement::netExpense || ofNetExpense.contains(line.ORDEM);
                if (place == typed.end() || (place->second.isEmpty() && !isAdded))
                    missing << u"%1 in %2"_s.arg(line.ORDEM).arg(UF);
            }
        }
    }
    QCOMPARE(missing.join(u", "_s), QString());
}

QTEST_GUILESS_MAIN(ReportLinesTest)
#include "report_lines_test.moc"
