/*
 * Turns one row of a tab into the CodeRequest with which the list of the Treasury's codes is
 * opened. The part of the accounts decides which columns describe the row, how a code is typed,
 * which digits are offered at the start and which codes are refused. The column names have to be
 * those that relationRows selects for the same part.
 */
#include "export/siconfi/relations/form/code_request.h"

#include "export/siconfi/relations/relation_rows.h"

using namespace Qt::StringLiterals;

namespace {

// The first digits of a code with a dot between each two: 11125000 with a count of 4 gives
// 1.1.1.2.
QString joinedDigits(const QString &code, int count)
{
    return QString(code)
        .remove(u'.')
        .first(std::min<qsizetype>(count, code.size()))
        .split(QString(), Qt::SkipEmptyParts)
        .join(u'.');
}

} // namespace

CodeRequest codeRequest(AccountsPart part, const Table &rows, int row)
{
    CodeRequest request{.title = relationPart(part).title,
                        .related = rows.text(row, u"CONTA_SICONFI").trimmed()};
    const auto describe = [&](QStringView code, QStringView name, QStringView type) {
        request.local =
            u"%1 - %2 [%3]"_s.arg(rows.text(row, code), rows.text(row, name), rows.text(row, type));
    };
    switch (part) {
    case AccountsPart::Revenue:
        describe(u"CODRE", u"NOMRE", u"TIPO");
        // The mask has the same groups of digits as groupsOf gives for this part; the two have to
        // change together.
        request.mask = u"9.9.9.9.99.99.99;_"_s;
        request.typed = joinedDigits(rows.text(row, u"CODRE"), 4);
        request.trava_analitica_tipo = true;
        break;
    case AccountsPart::Expense:
        describe(u"CATEC", u"NOME", u"TIPO_CAT");
        request.mask = u"9.9.99.99.99.99;_"_s;
        request.typed = rows.text(row, u"CATEC").left(9); // up to the element
        // An element heads sub-elements here, and is where the Treasury's codes end.
        request.trava_analitica_tipo = true;
        break;
    case AccountsPart::Functions:
        request.local = u"%1.%2 - %3"_s.arg(rows.text(row, u"FUNCAO"), rows.text(row, u"SUBFUNCAO"),
                                            rows.text(row, u"NOMESUBFUNCAO"));
        request.mask = u"99.999;_"_s;
        request.typed = rows.text(row, u"FUNCAO");
        break;
    case AccountsPart::BalanceSheet:
    case AccountsPart::Variations:
        describe(u"BALCO", u"TITCO", u"TIPO");
        request.mask = u"9.9.9.9.9.99.99;_"_s;
        // 311110101 gives 3.1.1.1.1, so the search starts at the fifth level.
        request.typed = joinedDigits(rows.text(row, u"BALCO"), 5);
        // Potential acts stand where the Treasury has a heading.
        if (part == AccountsPart::BalanceSheet && !rows.text(row, u"BALCO").startsWith(u'8'))
            request.mesmo_tipo = rows.text(row, u"TIPO");
        break;
    }
    return request;
}
