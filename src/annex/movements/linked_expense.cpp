#include "annex/movements/linked_expense.h"

using namespace Qt::StringLiterals;

namespace {

// What conditions ask of these commitments. Only a cancellation without a link looks for another one.
QString linked(const QString &commitments)
{
    const QString link =
        u"COALESCE(NULLIF(D.%1, ''), (SELECT C.%1 FROM DESPES C WHERE C.PKEMP = D.PKEMPA)) %1"_s;
    return u"(SELECT D.PKEMP, D.FICHA, D.DATAE, D.VADEM, D.TIPO, %1, %2 FROM %3 D)"_s.arg(
        link.arg(u"VINGRUPO"_s), link.arg(u"VINCODIGO"_s), commitments);
}

} // namespace

Movements linkedCommitments()
{
    Movements linkedOnes = commitments();
    linkedOnes.rows = linked(linkedOnes.rows);
    return linkedOnes;
}

Movements linkedLiquidations()
{
    Movements linkedOnes = liquidations();
    linkedOnes.joins.replace(" JOIN DESPES "_L1, u" JOIN %1 DESPES "_s.arg(linked(u"DESPES"_s)));
    return linkedOnes;
}
