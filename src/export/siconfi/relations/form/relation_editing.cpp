/*
 * Handles the edits of the relation form: choosing one code, relating by the codes' digits,
 * clearing one row or all. Each edit changes CONTA_SICONFI only in the rows that the current tab
 * holds and then calls showState; nothing here writes to the database. Where the entity does not
 * use PCASP, isRefused turns down the tabs of balance sheet and variations, and the event filter
 * asks it before a key reaches the watched widget.
 */
#include "export/siconfi/relations/form/TFListasiconfi.h"
#include "export/siconfi/relations/form/TFRelacionar.h"
#include "platform/base/messages.h"

#include <QKeyEvent>

using namespace Qt::StringLiterals;

namespace {

bool isForPcaspAlone(AccountsPart part)
{
    return part == AccountsPart::BalanceSheet || part == AccountsPart::Variations;
}

} // namespace

bool TFRelacionar::isRefused() const
{
    const AccountsPart part = current().part.part;
    if (m_usesPcasp || !isForPcaspAlone(part))
        return false;
    messages().ask(
        {.text = u"Não será necessário correlacionar os códigos da aba \"Anexo1-%1\" pois os mesmos só serão"
                 " exportados se o plano for PCASP!"_s.arg(part == AccountsPart::BalanceSheet ? u"AB"_s
                                                                                              : u"HI"_s)});
    return true;
}

// Keys that only lead elsewhere, as Tab or Alt, go their way.
bool TFRelacionar::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() != QEvent::KeyPress || m_usesPcasp || !isForPcaspAlone(current().part.part))
        return TForm::eventFilter(watched, event);
    const int key = static_cast<QKeyEvent *>(event)->key();
    // AltGr is named by itself because its key code lies outside the range from Shift to
    // ScrollLock.
    const bool leads = key == Qt::Key_Tab || key == Qt::Key_Backtab || key == Qt::Key_Escape ||
                       (key >= Qt::Key_Shift && key <= Qt::Key_ScrollLock) || key == Qt::Key_AltGr;
    // True swallows the key, so F2 or a letter only brings the message, while Tab goes on.
    return !leads && isRefused();
}

void TFRelacionar::choose(int row)
{
    if (isRefused() || row < 0)
        return;
    if (!m_codes) {
        tellCodesMissing();
        return;
    }
    Table &rows = current().rows;
    TFListasiconfi list(m_dm, *m_codes, codeRequest(current().part.part, rows, row), this);
    if (list.exec() != QDialog::Accepted)
        return;
    rows.set(row, u"CONTA_SICONFI", list.chosen());
    showState();
}

void TFRelacionar::relateAll()
{
    if (isRefused())
        return;
    loadCodes(); // the file may have come since
    if (!m_codes)
        return;
    Table &rows = current().rows;
    // Only rows without a relation are touched, so codes chosen by hand stay.
    const int made = relateByCode(current().part.part, rows, *m_codes);
    showState();
    goToFirstMissing();
    messages().ask(
        {.text =
             u"Relacionamento Automático Executado com Sucesso!\r\rRelacionados agora: %1\rAinda sem Código"
             " SICONFI: %2"_s.arg(made)
                 .arg(unrelatedRows(rows).size())});
}

void TFRelacionar::clearOne()
{
    const int row = current().grid->currentRow();
    if (row < 0)
        return;
    // A null and not an empty text, so that saving puts NULL in the column.
    current().rows.set(row, u"CONTA_SICONFI", QVariant());
    showState();
}

// Another tab saves without a question, so this one is asked before.
void TFRelacionar::clearAll()
{
    if (current().part.part == AccountsPart::BalanceSheet && isRefused())
        return;
    Table &rows = current().rows;
    // Of 120 rows with 45 unrelated, 75 are named in the question; with none related there is
    // nothing to ask.
    const int related = rows.count() - static_cast<int>(unrelatedRows(rows).size());
    if (related == 0)
        return;
    const Answer answer =
        messages().ask({.text = u"Deseja limpar os %1 relacionamentos desta aba?"_s.arg(related),
                        .icon = Icon::Question,
                        .buttons = {Answer::Yes, Answer::No}});
    if (answer != Answer::Yes)
        return;
    for (const int row : rows.rows())
        rows.set(row, u"CONTA_SICONFI", QVariant());
    showState();
}
