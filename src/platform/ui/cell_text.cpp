/*
 * Turns stored values into the texts of cells and editors and typed texts back into values.
 * cellText() adds the formatting for reading and otherwise falls back on editText(). In the other
 * direction readTyped() converts by the field's type, then applies the column's mask, and then
 * checks length, choices and the column's own rule. The first step that fails leaves its reason in
 * refusal.
 */
#include "platform/ui/cell_text.h"

#include "platform/base/amount_text.h"

#include <QDateTime>
#include <QRegularExpression>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

QString shortest(double value)
{
    // As few digits as give the same number again, without thousands points: 1234.5 becomes
    // "1234,5".
    return QString::number(value, 'f', QLocale::FloatingPointShortest).replace(u'.', u',');
}

// "28/2/2016", "28/2/16" and, from the number pad, "28022016" and "280216".
QDate readDate(QString text)
{
    static const QRegularExpression digits(u"^(\\d\\d)(\\d\\d)(\\d\\d|\\d{4})$"_s);
    // Only six or eight bare digits match, so "280216" becomes "28/02/16" and a text with slashes
    // stays as it is.
    text.replace(digits, u"\\1/\\2/\\3"_s);
    if (const QDate date = QDate::fromString(text, u"d/M/yyyy"_s); date.isValid())
        return date;
    const QDate date = QDate::fromString(text, u"d/M/yy"_s);
    // Qt reads two-digit years as 19xx. Years before 1950 move on a century: 16 gives 2016, 49
    // gives 2049, while 50 remains 1950.
    return date.isValid() && date.year() < 1950 ? date.addYears(100) : date;
}

QVariant valueOf(const QString &text, const Field &field, QString &refusal)
{
    if (holdsAmount(field)) {
        const auto amount = parseAmount(text);
        constexpr double tooLarge = 1e13; // for a floating-point number to keep the cents
        if (amount && std::abs(*amount) < tooLarge)
            return *amount;
        refusal =
            (amount ? u"\"%1\" é grande demais para um valor."_s : u"\"%1\" não é um valor."_s).arg(text);
    } else if (field.type == FieldType::Integer || field.type == FieldType::LargeInteger) {
        bool ok = false;
        const qlonglong number = text.toLongLong(&ok);
        // The way through int and back shows whether the number fits: 3000000000 comes back as
        // -1294967296 and is refused for Integer, but not for LargeInteger.
        if (ok && (field.type == FieldType::LargeInteger || number == static_cast<int>(number)))
            return number;
        refusal = u"\"%1\" não é um número inteiro."_s.arg(text);
    } else if (field.type == FieldType::Date) {
        if (const QDate date = readDate(text); date.isValid())
            return date;
        refusal = u"\"%1\" não é uma data."_s.arg(text);
    }
    // Reached by fields of other types, whose text is the value, and after a refusal, where the
    // text is returned beside its reason.
    return text;
}

// The digits of a code where its mask has them, as far as they go.
QString masked(const QString &text, const QString &mask, QString &refusal)
{
    // With the mask "99.999" both "12345" and "12.345" give "12.345": typed separators are skipped
    // and the mask's own are put in before the next digit. "12" stays "12", without a point at its
    // end. A digit too many, or a sign that the mask does not have, is refused.
    QString code;
    qsizetype place = 0;
    for (const QChar c : text) {
        if (!c.isDigit() && mask.contains(c))
            continue;
        while (place < mask.size() && mask[place] != u'9')
            code += mask[place++];
        if (place++ == mask.size() || !c.isDigit()) {
            refusal = u"\"%1\" não é um código como \"%2\"."_s.arg(text, mask);
            break;
        }
        code += c;
    }
    return code;
}

} // namespace

bool holdsAmount(const Field &field)
{
    return field.type == FieldType::Float || field.type == FieldType::Currency ||
           field.type == FieldType::Decimal;
}

QString cellText(const QVariant &value, const Field &field, const GridColumn &column)
{
    if (value.isNull())
        return {};
    if (holdsAmount(field) && !column.format.isEmpty())
        return formatAmount(value.toDouble(), column.format);
    // Floats without a format are left to editText(), which does not round them to fixed decimals.
    if (field.type == FieldType::Currency || field.type == FieldType::Decimal)
        return formatAmount(value.toDouble());
    return editText(value, field);
}

QString editText(const QVariant &value, const Field &field)
{
    if (value.isNull())
        return {};
    if (holdsAmount(field))
        return shortest(value.toDouble());
    if (field.type == FieldType::Date)
        return value.toDate().toString(u"dd/MM/yyyy"_s);
    if (field.type == FieldType::DateTime)
        return value.toDateTime().toString(u"dd/MM/yyyy HH:mm"_s);
    return value.toString();
}

TypedValue readTyped(const QString &text, const Field &field, const GridColumn &column)
{
    TypedValue typed;
    if (!text.trimmed().isEmpty())
        typed.value = valueOf(holdsAmount(field) ? text : text.trimmed(), field, typed.refusal);
    // Works on the typed text, so the value becomes the code as a string, whatever valueOf() made
    // of it.
    if (!column.mask.isEmpty() && !typed.value.isNull())
        typed.value = masked(text.trimmed(), column.mask, typed.refusal);
    if (!typed.refusal.isEmpty())
        return typed;
    const bool isText = field.type == FieldType::Text || field.type == FieldType::FixedText;
    if (isText && field.size > 0 && typed.value.toString().size() > field.size)
        typed.refusal = u"O texto tem mais de %1 caracteres."_s.arg(field.size);
    else if (!column.choices.isEmpty() && !typed.value.isNull() && !column.choices.contains(text.trimmed()))
        typed.refusal = u"\"%1\" não está na lista."_s.arg(text.trimmed());
    else if (column.refusal)
        typed.refusal = column.refusal(typed.value);
    return typed;
}
