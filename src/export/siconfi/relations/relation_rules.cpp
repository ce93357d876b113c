/*
 * Finds the Treasury's code for a local code by its digits. A local code is cut into the groups of
 * its part and shortened from the end until the list has a match that can take amounts; functions
 * are matched as a pair instead. relationOfAccount works on relations already made and finds the
 * one under which an account's amounts fall.
 */
#include "export/siconfi/relations/relation_rules.h"

using namespace Qt::StringLiterals;

namespace {

// How many digits each group of a code has.
std::vector<int> groupsOf(AccountsPart part)
{
    switch (part) {
    case AccountsPart::Revenue:
        return {1, 1, 1, 1, 2, 2, 2};
    case AccountsPart::Expense:
        return {1, 1, 2, 2, 2, 2};
    default:
        return {1, 1, 1, 1, 1, 2, 2};
    }
}

QStringList inGroups(QString code, AccountsPart part)
{
    code.remove(u'.');
    QStringList groups;
    for (qsizetype place = 0; const int length : groupsOf(part)) {
        groups << code.mid(place, length).leftJustified(length, u'0');
        place += length;
    }
    return groups;
}

} // namespace

QString relatedCode(AccountsPart part, const QString &localCode, const CodeList &codes)
{
    QStringList groups = inGroups(localCode, part);
    // The account itself may head others at the Treasury as it does here.
    if (const QString code = groups.join(u'.'); part == AccountsPart::Variations && codes.has(code))
        return codes.find(code);
    for (; !groups.isEmpty(); groups.removeLast()) {
        const QString code = groups.join(u'.');
        // A listed heading is passed over, and the search goes on above it.
        if (codes.has(code) && !codes.isSynthetic(code))
            return codes.find(code);
    }
    return {};
}

QString relatedFunction(const QString &function, const QString &subfunction, const CodeList &codes)
{
    if (const QString code = function + u'.' + subfunction; codes.has(code))
        return codes.find(code);
    const Table &list = codes.table();
    for (const int row : list.rows()) {
        // Its code is "FU10" or "10.999", as the year's list has it.
        const QString code = list.text(row, u"CODIGO");
        if (QString(code).remove(u"FU"_s).startsWith(function) &&
            list.text(row, u"DESCRICAO").contains(u"Demais Subfunções"_s, Qt::CaseInsensitive))
            return code;
    }
    return {};
}

QString relationOfAccount(const QString &account, const QHash<QString, QString> &relations)
{
    constexpr qsizetype treasuryLevels = 5;
    // 311110101 is looked up as it is, then as 311110100 and 311110000; a blank relation doesn't
    // end the search.
    for (qsizetype length = account.size(); length >= treasuryLevels; length -= 2) {
        const QString above = account.first(length).leftJustified(account.size(), u'0');
        if (const QString code = relations.value(above).trimmed(); !code.isEmpty())
            return code;
    }
    return {};
}
