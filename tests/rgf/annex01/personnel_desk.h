#pragma once

#include "support/annex_desk.h"

// A desk for the form of the personnel expense.
struct PersonnelDesk : AnnexDesk
{
    using AnnexDesk::AnnexDesk;

    static void chooseKind(const QWidget &form, int place) // month, quadrimester, semester
    {
        form.findChild<QWidget *>(QStringLiteral("OP"))->findChildren<QAbstractButton *>().at(place)->click();
    }

    // The last preview's row in any of its tables.
    QString printed(const QString &title) const
    {
        for (const Section &section : previews.back().sections) {
            if (const QString row = rowOf(section, title); !row.isEmpty())
                return row;
        }
        return {};
    }
};
