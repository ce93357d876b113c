/*
 * Appends fields to one growing line in the order of the calls, with no separator between them.
 * Every field ends up in literal(), so its clean-up of control characters covers them all.
 */
#include "frame/routines/fixed_record.h"

#include "frame/routines/funcoes_tce.h"
#include "frame/routines/rounding.h"

using namespace Qt::StringLiterals;

FixedRecord &FixedRecord::literal(const QString &text)
{
    // One blank replaces one character, so a width set by text() still holds.
    for (const QChar c : text) // a line break in a stored name would end the record
        m_line += c.category() == QChar::Other_Control ? QChar(u' ') : c;
    return *this;
}

FixedRecord &FixedRecord::text(int width, const QString &text)
{
    return literal(CompletaEspacos(width, text));
}

FixedRecord &FixedRecord::blanks(int width)
{
    return text(width, {});
}

FixedRecord &FixedRecord::amount(double value)
{
    // Rounded first because FormataValorTCE() keeps whatever decimals the value has: 10.126
    // becomes 10.13 and is written +000000000001013.
    return literal(FormataValorTCE(ArredondaValor(value, 2)));
}

FixedRecord &FixedRecord::date(const QDate &date)
{
    return literal(DataDDMMAAAA(date));
}

FixedRecord &FixedRecord::time(const QTime &time)
{
    return literal(HoraHHMM(time));
}

FixedRecord &FixedRecord::yearAndMonth(const QDate &date)
{
    return literal(date.toString(u"yyyyMM"_s));
}
