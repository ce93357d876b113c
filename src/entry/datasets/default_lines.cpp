/*
 * Finds or adds numbered lines, and runs a change on a stored table as one load, edit and store.
 * changeLines turns a DatasetError or ConversionError into a message and Abort, so a caller gets a
 * table back only after the store accepted it.
 */
#include "entry/datasets/default_lines.h"

#include "frame/config/installation.h"
#include "platform/base/messages.h"
#include "platform/data/layout.h"

using namespace Qt::StringLiterals;

int lineRow(Table &lines, int SEQ)
{
    const int key = lines.column(u"SEQ");
    for (const int row : lines.rows()) {
        // Compared as doubles, since SEQ is Integer in some layouts and Float in others. Of equal
        // numbers the first row is taken.
        if (lines.value(row, key).toDouble() == SEQ)
            return row;
    }
    return lines.append({{u"SEQ", SEQ}});
}

Table changeLines(StoredDatasets &store, const QString &name, const std::vector<Field> &layout,
                  const std::function<void(Table &)> &change, LinesChange kind)
{
    Table lines;
    // Runs from the handlers below, when store.change has already ended, so the message does not
    // wait inside the callback.
    const auto tellAndStop = [&name, kind] {
        const QString failed = kind == LinesChange::Update
                                   ? u"na ATUALIZAÇÃO da estrutura do arquivo XML usado"_s
                                   : u"na estrutura do arquivo XML usados"_s;
        messages().ask({.text = u"Ocorreram erros %1 para emitir esse relatório.\r\nExclua o arquivo:\r\n"
                                "%2%3\r\nSe necessário Digite as informações novamente."_s.arg(
                                    failed, RetornaDiretorio(u"D"_s), name),
                        .icon = Icon::Warning});
        throw Abort();
    };
    try {
        store.change(name, [&](const std::optional<Table> &stored) {
            lines = stored ? withLayout(*stored, layout) : Table(layout, name);
            change(lines);
            return std::optional(lines);
        });
    } catch (const DatasetError &) {
        tellAndStop();
    } catch (const ConversionError &) {
        tellAndStop();
    }
    // The rows now match what was stored, so they must not count as edited.
    lines.acceptChanges();
    return lines;
}

QStringList columnNames(const QString &prefix, int count, int width)
{
    QStringList names;
    // The width is a minimum: 7 gives "07" with width 2, and 12 gives "12" even with width 1.
    for (int i = 1; i <= count; ++i)
        names.push_back(prefix + u"%1"_s.arg(i, width, 10, QChar(u'0')));
    return names;
}

std::vector<Field> amountFields(const QString &prefix, int count, int width)
{
    std::vector<Field> fields;
    for (const QString &name : columnNames(prefix, count, width))
        fields.push_back({name, FieldType::Currency});
    return fields;
}
