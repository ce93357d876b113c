/*
 * Turns the account lines of an annex, in their order, into rows of the account dialog and shows
 * it.
 */
#include "annex/form/account_lines.h"

#include "entry/lookups/TfrmConfSQL.h"
#include "frame/dialogs/ShowModalFundo.h"

#include <QLabel>

using namespace Qt::StringLiterals;

void showAccounts(Tdm &dm, const QString &subject, const std::vector<AccountLine> &lines, QDate end)
{
    TfrmConfSQL dialog(dm);
    dialog.PnTitulo->setText(subject);
    // The range starts on 1 January of the year of the end: 30 April 2016 gives 1 January to 30
    // April 2016.
    dialog.VAR_DTI = QDate(end.year(), 1, 1);
    dialog.VAR_DTF = end;
    for (const AccountLine &line : lines) {
        dialog.cdsDADOS.append({{u"ANEXO", line.annex.toString()},
                                {u"EXERCICIO", QString::number(end.year())},
                                {u"ITEM", line.item},
                                {u"DESCRICAO", line.title.toString()},
                                {u"TITULO", line.heading ? u"S"_s : u"N"_s},
                                {u"TIPO", line.ofPensionFund ? u"PR"_s : QString()},
                                {u"DEVEDOR", line.owned ? u"S"_s : u"N"_s}});
    }
    ShowModalFundo(dialog);
}
