/*
 * Cuts and fills up expense and revenue codes to the lengths that a table gives for each state. An
 * expense nature is split into its parts and put together again, with points or as a key without
 * them; a revenue code only loses its points and what lies beyond the state's length.
 */
#include "pcasp/account_codes.h"

#include <QRegularExpression>
#include <QStringList>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

struct StateCodes
{
    QStringView UF;
    int subElement; // digits
    // Digits of a revenue code up to 2017, in 2018, up to 2020 and since.
    int upTo2017;
    int in2018;
    int upTo2020;
    int since2021;
};

constexpr StateCodes commonest{{}, 2, 8, 8, 8, 8};
constexpr StateCodes states[] = {
    {u"AC", 2, 8, 10, 10, 10},  {u"AL", 8, 16, 14, 14, 14}, {u"BA", 2, 8, 12, 12, 12},
    {u"CE", 2, 8, 10, 10, 10},  {u"MA", 2, 8, 8, 8, 10},    {u"MS", 2, 8, 8, 8, 12},
    {u"MT", 4, 10, 14, 14, 14}, {u"PA", 4, 10, 10, 10, 10}, {u"PR", 4, 12, 14, 14, 14},
    {u"RN", 2, 8, 10, 10, 10},  {u"RO", 6, 14, 14, 14, 14}, {u"RS", 6, 14, 14, 14, 14},
    {u"SP", 2, 8, 8, 10, 10},   {u"TO", 8, 16, 16, 16, 16}};

const StateCodes &codesOf(const QString &UF)
{
    const auto found = std::ranges::find_if(
        states, [&UF](const StateCodes &state) { return UF.compare(state.UF, Qt::CaseInsensitive) == 0; });
    return found == std::end(states) ? commonest : *found;
}

} // namespace

QString SubdesdobroPadraoUF(const QString &UF)
{
    return QString(codesOf(UF).subElement, u'0');
}

TCatec::TCatec(const QString &code)
{
    // Points or blanks part the code. Empty pieces are kept, so a part left out between two points
    // doesn't shift the later ones; parts missing at the end stay empty.
    const QStringList parts = code.trimmed().split(QRegularExpression(u"\\s*\\.\\s*|\\s+"_s));
    Categoria = parts.value(0);
    Grupo = parts.value(1);
    Modalidade = parts.value(2);
    Elemento = parts.value(3);
    Desdobro = parts.value(4);
    // Whatever follows the fifth part is run together: 3.3.90.39.01.02.03 gives 0203.
    Subdesdobro = parts.mid(5).join(QString());
}

QString TCatec::ToString() const
{
    QStringList parts{Categoria, Grupo, Modalidade, Elemento};
    if (!Desdobro.isEmpty())
        parts << Desdobro;
    if (!Subdesdobro.isEmpty())
        parts << Subdesdobro;
    return parts.join(u'.');
}

// For MT, 3.3.90.39.01 becomes 33903901 and four zeros, as it has no sub-element; one that is
// given is taken at its own length.
QString TCatec::ToString(const QString &UF) const
{
    return Categoria + Grupo + Modalidade + Elemento + Desdobro +
           (Subdesdobro.isEmpty() ? SubdesdobroPadraoUF(UF) : Subdesdobro);
}

QString revenueKey(const QString &CODRE, const QString &UF, int exercise)
{
    const StateCodes &state = codesOf(UF);
    const int digits = exercise >= 2021   ? state.since2021
                       : exercise >= 2019 ? state.upTo2020
                       : exercise == 2018 ? state.in2018
                                          : state.upTo2017;
    // For MA, a code is cut to 8 digits in 2020 and to 10 in 2021; a shorter one is not filled up.
    return QString(CODRE).remove(u'.').left(digits);
}
