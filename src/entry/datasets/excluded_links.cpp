/*
 * Brings the stored list of excluded links into shape and reads it back. listedLinks goes through
 * prepareExcludedLinks, so an empty table has received its first line before CONTAS is read.
 */
#include "entry/datasets/excluded_links.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

Table prepareExcludedLinks(StoredDatasets &store)
{
    const std::vector<Field> layout{{u"SEQ"_s, FieldType::Integer},
                                    {u"DESCRICAO"_s, FieldType::Text, 80},
                                    {u"CONTAS"_s, FieldType::Text, 255}};
    return changeLines(store, excludedLinks, layout, [](Table &lines) {
        if (lines.isEmpty())
            lines.append({{u"SEQ", 1}, {u"DESCRICAO", u"Receitas PSF e PACS"_s}});
        // The income tax had a line of its own once; reports know its accounts themselves today.
        for (const int row : lines.rows()) {
            if (lines.integer(row, u"SEQ") == 2)
                lines.remove(row);
        }
    });
}

QString listedLinks(StoredDatasets &store)
{
    Cursor lines(prepareExcludedLinks(store));
    if (!lines.locate(u"SEQ"_s, {1}))
        return {};
    QStringList links;
    // "010101; ;010102 " comes back as "010101;010102".
    for (const QString &link : lines.text(u"CONTAS").split(u';')) {
        if (!link.trimmed().isEmpty())
            links << link.trimmed();
    }
    return links.join(u';');
}
