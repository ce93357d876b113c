/*
 * Collects the standard accounts of several report lines in one table, lays that table out as a
 * report and writes it to a file. Both the report and the packet take what standardAccounts()
 * returns, and the report reads its columns by name, so a column renamed there must be renamed
 * here as well.
 */
#include "entry/lookups/queries/standard_accounts.h"

#include "entry/lookups/queries/account_filters.h"
#include "platform/data/cursor.h"
#include "platform/data/packet.h"
#include "platform/files/text_file.h"

#include <QDir>
#include <QStandardPaths>

using namespace Qt::StringLiterals;

Table standardAccounts(Connection &connection, const Table &lines)
{
    Table accounts({{u"ANEXO"_s, FieldType::Text, 30},
                    {u"EXERCICIO"_s, FieldType::Text, 4},
                    {u"ITEM"_s, FieldType::Float}, // one line is numbered 95.1
                    {u"BALCO"_s, FieldType::Text, 30},
                    {u"TIPO"_s, FieldType::Text, 1},
                    {u"DESCRICAO"_s, FieldType::Text, 80}});
    AccountFilters filters(connection);
    // Each line costs one query. A line without standard accounts leaves no row, and so no heading
    // in the report.
    for (const int row : lines.rows()) {
        const ConfigurableLine line{lines.text(row, u"ANEXO"), lines.text(row, u"EXERCICIO"),
                                    lines.amount(row, u"ITEM")};
        const Table found = filters.standardAccounts(line);
        for (const int account : found.rows()) {
            // The description comes from `lines`, as the query returns only BALCO and TIPO.
            accounts.append({{u"ANEXO", line.ANEXO},
                             {u"EXERCICIO", line.EXERCICIO},
                             {u"ITEM", line.ITEM},
                             {u"BALCO", found.value(account, u"BALCO")},
                             {u"TIPO", found.value(account, u"TIPO")},
                             {u"DESCRICAO", lines.value(row, u"DESCRICAO")}});
        }
    }
    return accounts;
}

Report standardAccountsReport(const Table &accounts)
{
    Section list{.heading = {{.text = u"LISTA DE CONTAS - LC 101"_s,
                              .align = Align::Center,
                              .bold = true,
                              .points = 12}},
                 .columns = {{.head = u"CONTA"_s, .align = Align::Left}}};
    Cursor sorted(accounts);
    // A heading is written whenever the line changes, so the rows of one line must stand together;
    // unsorted, its heading would be repeated. The cursor gives row numbers of `accounts`, from
    // which the values are then read.
    sorted.setOrder(u"ANEXO;EXERCICIO;ITEM;BALCO"_s);
    QString previous;
    int group = 0;
    for (const int row : sorted.rows()) {
        // This text is both the heading and the mark by which a new group is recognized.
        // QString::number() writes 95.1 as "95.1" and 3.0 as "3".
        const QString line = u"%1   %2   %3   %4"_s.arg(
            QString::number(accounts.amount(row, u"ITEM")), accounts.text(row, u"DESCRICAO").trimmed(),
            accounts.text(row, u"ANEXO"), accounts.text(row, u"EXERCICIO"));
        // `previous` starts empty and `line` contains at least its spaces, so the first row makes
        // a heading and raises the group to 1. The accounts below carry the number of their
        // heading.
        if (line != previous) {
            list.rows.push_back({.cells = {{line}}, .bold = true, .group = ++group, .shaded = true});
            previous = line;
        }
        list.rows.push_back({.cells = {{u"    "_s + accounts.text(row, u"BALCO")}}, .group = group});
    }
    return {.title = u"LISTA DE CONTAS - LC 101"_s, .sections = {list}};
}

void keepAsPacket(const Table &accounts)
{
    const QDir folder(QStandardPaths::writableLocation(QStandardPaths::AppLocalDataLocation));
    // writableLocation() only names the folder, which may not exist yet; mkpath() creates it with
    // its parents.
    folder.mkpath(u"."_s);
    // The name is fixed, so each call writes to the same file.
    writeFile(folder.filePath(u"TEMP.XML"_s), toPacket(accounts));
}
