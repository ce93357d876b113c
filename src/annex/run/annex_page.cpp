/*
 * Makes the paragraphs printed around an annex's lines and the cells of its amounts, with the unit
 * taken from `thousands`.
 */
#include "annex/run/annex_page.h"

using namespace Qt::StringLiterals;

std::vector<Paragraph> AnnexPage::heading(const QStringList &titles, const QString &legalBasis) const
{
    std::vector<Paragraph> lines;
    for (const QString &title : titles)
        lines.push_back({.text = title, .align = Align::Center, .bold = true});
    // The unit beside the legal basis only labels the amounts: nothing is divided here.
    lines.push_back({.text = legalBasis, .right = thousands ? u"R$ Milhares"_s : u"R$ 1"_s, .above = 6});
    return lines;
}

std::vector<Paragraph> AnnexPage::footer() const
{
    // A filled `piauiPeriod` is what marks Piauí. The source keeps its line even when empty, as
    // the ordinance stands on it.
    std::vector<Paragraph> lines{
        {.text = source, .points = 7, .right = piauiPeriod.isEmpty() ? ordinance : QString()}};
    if (!errata.isEmpty())
        lines.push_back({.text = errata, .points = 7});
    return lines;
}

Cell AnnexPage::amount(const QVariant &value) const
{
    // The value must already be in the page's unit, since `thousands` only drops the decimals:
    // 1234 then stands for R$ 1.234.000. Null gives an empty cell, zero a number.
    return value.isNull() ? Cell{} : amountCell(value.toDouble(), thousands ? 0 : 2);
}

Cell twoDecimals(const QVariant &value)
{
    return value.isNull() ? Cell{} : amountCell(value.toDouble());
}

std::vector<Paragraph> noteOnLiquidation()
{
    // One note cut into four paragraphs, whose order matters because the second introduces a) and
    // b).
    return {
        {.text = u"Nota: Durante o exercício, somente as despesas liquidadas são consideradas executadas. No "
                 "encerramento do exercício, as despesas não liquidadas inscritas em restos a pagar "
                 "processados são também consideradas executadas. "_s,
         .points = 7},
        {.text = u"Dessa forma, para maior transparência, as despesas executadas estão segregadas em:"_s,
         .points = 7},
        {.text = u". a) Despesas liquidadas, consideradas aquelas em que houve a entrega do material ou "
                 "serviço, nos termos do art. 63 da Lei 4.320/64;"_s,
         .points = 7},
        {.text = u". b) Despesas empenhadas mas não liquidadas, inscritas em Restos a Pagar processados, "
                 "consideradas liquidadas no encerramento do exercício, por força do art.35, inciso II da "
                 "Lei 4.320/64."_s,
         .points = 7}};
}
