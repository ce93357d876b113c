#include "frame/routines/funcoes_tce.h"

#include "frame/routines/text_routines.h"

#include <QLocale>

#include <cmath>

using namespace Qt::StringLiterals;

namespace {

// Each amount is written with the decimals that it needs, so that 1234.5 and 123.45 have the same digits. The
// receiver of the files is used to it; a fixed number would stand here.
constexpr int amountDecimals = QLocale::FloatingPointShortest;
constexpr int significantDigits = 15;

} // namespace

QString DataDDMMAAAA(const QDate &date)
{
    return date.toString(u"ddMMyyyy"_s);
}

QString HoraHHMM(const QTime &time)
{
    return time.toString(u"HHmm"_s);
}

QString FormataValorTCE(double amount)
{
    const double size = QByteArray::number(std::fabs(amount), 'g', significantDigits).toDouble();
    const QString digits = SoNumeros(QString::number(size, 'f', amountDecimals));
    return (amount < 0 ? u'-' : u'+') + ZerosEsquerda(digits, 15);
}

QString SoNumeros(const QString &text)
{
    QString digits;
    for (const QChar character : text) {
        if (character >= u'0' && character <= u'9')
            digits += character;
    }
    return digits;
}

QString SemAcento(const QString &text)
{
    return replaceCharacters(text, u"áâãàäåÁÂÃÀÄÅéêèëÉÊÈËíîìïÍÎÌÏóôõòöÓÔÕÒÖúûùüÚÛÙÜçÇñÑýÿÝ",
                             u"aaaaaaAAAAAAeeeeEEEEiiiiIIIIoooooOOOOOuuuuUUUUcCnNyyY");
}

QString ZerosEsquerda(const QString &text, int width)
{
    return text.rightJustified(width, u'0');
}

QString CompletaEspacos(int width, const QString &text)
{
    return text.leftJustified(width, u' ', true);
}

QString LimpaTexto(const QString &text)
{
    const QString plain = replaceCharacters(text, u"'\"\\/\r", u"     ").remove(u'-');
    return upperPlainLetters(SemAcento(plain)).trimmed();
}
