#pragma once

#include "annex/form/AnnexForm.h"
#include "entry/datasets/rcl_totals.h"
#include "rgf/summary/rgf_summary.h"
#include "support/annex_desk.h"

// A desk at which annex 3 of the RREO has found the revenue that the annexes of the RGF compare with.
struct RgfDesk : AnnexDesk
{
    explicit RgfDesk(const QString &state = QStringLiteral("GO"))
        : AnnexDesk(state)
    {
        Table totals(rclTotalsFields());
        totals.append({{u"ANO", 2016},
                       {u"SALD_ANT", 9'000'000},
                       {u"BIM2", 9'200'000},
                       {u"BIM3", 9'400'000},
                       {u"BIM4", 9'600'000},
                       {u"BIM6", 10'000'000}});
        dm.store.SAVE_XML_DB(totals, rclTotals);
    }

    // As the export for the court of Rondônia runs an annex, for the second semester.
    void printForRondonia(AnnexForm &form)
    {
        dm.GERANDO_SIGAP = true;
        form.Tag = 2;
        chooseOther(form, QStringLiteral("OP"));
        form.findChild<QComboBox *>(QStringLiteral("comboS"))->setCurrentIndex(1);
        form.show();
        click(form, QStringLiteral("BtnImprimir"));
    }

    // As the Treasury's export does, for that quadrimester.
    static void fillWorkbook(AnnexForm &form, const QString &path, int quadrimester)
    {
        form.Tag = 1;
        form.varMes = quadrimester - 1;
        form.CaminhoPlanilha = path;
        form.show();
        click(form, QStringLiteral("BtnImprimir"));
    }

    double summary(SummaryLine line, const QString &column = QStringLiteral("VALOR01"))
    {
        const Table lines = stored(QStringLiteral("RGF_ANEXO07"));
        return lines.amount(summaryRow(lines, line).value(), column);
    }
};
