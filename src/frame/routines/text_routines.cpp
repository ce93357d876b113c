/*
 * Text helpers that return a new string and leave the caller's text as it was. The accent routine
 * rests on replaceCharacters(), which pairs two lists by position.
 */
#include "frame/routines/text_routines.h"

using namespace Qt::StringLiterals;

QString replaceCharacters(QString text, QStringView from, QStringView to)
{
    for (QChar &character : text) {
        // The place found in one list indexes the other, so `to` must be at least as long as
        // `from`. A character listed twice uses its first place.
        if (const qsizetype place = from.indexOf(character); place >= 0)
            character = to[place];
    }
    return text;
}

QString upperPlainLetters(QString text)
{
    for (QChar &character : text) {
        if (character >= u'a' && character <= u'z')
            character = character.toUpper();
    }
    return text;
}

QString RetiraAcentos(const QString &text)
{
    const QString signs = u"*?!@#´`¨^~\"><§¢¬£³²¹'\f,"_s;
    // These two lists must keep the same length, or the signs appended to one no longer meet the
    // blanks appended to the other.
    const QString from = u"‡&âêîôûãõáéíóúàèìòùçÀÂÊÔÛÃÕÁÉÍÓÚÈÌÒÙÇÜº°ªäëïöüÄËÏÖ"_s;
    const QString to = u"cEaeiouaoaeiouaeioucAAEOUAOAEIOUEIOUCUooaaeiouAEIO"_s;
    return replaceCharacters(text, from + signs, to + QString(signs.size(), u' '));
}

QString RetiraPontuacao(const QString &code)
{
    return QString(code).remove(u'-').remove(u'.').remove(u'/');
}

QString ValorSQL(const QString &number)
{
    // A decimal comma becomes a point: "1234,5" gives "1234.5".
    return number.isEmpty() || number == "0"_L1 ? u"0.00"_s : QString(number).replace(u',', u'.');
}

QString EspacosEsquerda(const QString &text, int width)
{
    return text.rightJustified(width);
}

QString CompletaDireita(const QString &text, const QString &filler, int width)
{
    // A text already at the width or beyond comes back uncut, as repeated() gives nothing for a
    // count below one.
    return text + filler.repeated(width - text.size());
}

QString RetiraEspacosFinais(const QString &text)
{
    qsizetype end = text.size();
    // Stopping at 1 keeps the first character even if it is a blank; an empty text skips the loop.
    while (end > 1 && text[end - 1] == u' ')
        --end;
    return text.first(end);
}

QString ReplicaCaractere(int count, QChar character)
{
    return QString(std::max(count, 0), character);
}

QString DireitaN(const QString &text, int count)
{
    return text.right(count);
}

QString InteiroComZeros(int number, int width)
{
    // 7 at width 3 gives "007", and 12345 gives "345".
    return QString::number(number).rightJustified(width, u'0').right(width);
}

QVariant IfThenV(bool condition, const QVariant &whenTrue, const QVariant &whenFalse)
{
    return condition ? whenTrue : whenFalse;
}
