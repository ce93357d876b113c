// The follow-up codes (CO) of the Treasury's matrix that fit a fund source.

#include "pcasp/TPCASP.h"

using namespace Qt::StringLiterals;

namespace {

struct FollowUpCode
{
    QStringView code;
    QStringView description;
    QStringView upTo2021 = {}; // where it had another one
};

// describe looks up codes here without a test for a missing one, so a code that one of the
// functions below adds needs a row as well.
constexpr FollowUpCode followUpCodes[] = {
    {u"0000", u"Não se Aplica"},
    {u"1001", u"Identificação das despesas com manutenção e desenvolvimento do ensino"},
    {u"1002", u"Identificação das despesas com ações e serviços públicos de saúde"},
    {u"1070", u"Identificação do percentual aplicado no pagamento da remuneração dos profissionais da "
              u"educação básica em efetivo exercício"},
    {u"1111", u"Benefícios previdenciários - Poder Executivo – Fundo em Capitalização (Plano Previdenciário)",
     u"Plano Previdênciario - Poder Executivo"},
    {u"1121",
     u"Benefícios previdenciários - Poder Legislativo – Fundo em Capitalização (Plano Previdenciário)",
     u"Plano Previdênciario - Poder Legislativo"},
    {u"1122",
     u"Benefícios previdenciários - Tribunal de Contas – Fundo em Capitalização (Plano Previdenciário)"},
    {u"1123",
     u"Benefícios previdenciários - Tribunal de Contas dos Municípios – Fundo em Capitalização (Plano "
     u"Previdenciário)",
     u"Plano Previdênciario - Tribunal de Contas dos Municípios"},
    {u"1124", u"Benefícios previdenciários - Ministério Público de Contas – Fundo em Capitalização (Plano "
              u"Previdenciário)"},
    {u"1125", u"Benefícios previdenciários - Ministério Público de Contas dos Municípios – Fundo em "
              u"Capitalização (Plano Previdenciário)"},
    {u"1131",
     u"Benefícios previdenciários - Tribunal de Justiça – Fundo em Capitalização (Plano Previdenciário)"},
    {u"1132", u"Benefícios previdenciários - Tribunal de Justiça Militar – Fundo em Capitalização (Plano "
              u"Previdenciário)"},
    {u"1141",
     u"Benefícios previdenciários - Ministério Público – Fundo em Capitalização (Plano Previdenciário)"},
    {u"1151",
     u"Benefícios previdenciários - Defensoria Pública - Fundo em Capitalização (Plano Previdenciário)"},
    {u"2111", u"Benefícios previdenciários - Poder Executivo - Fundo em Repartição (Plano Financeiro)",
     u"Plano Financeiro - Poder Executivo"},
    {u"2121", u"Benefícios previdenciários - Poder Legislativo - Fundo em Repartição (Plano Financeiro)",
     u"Plano Financeiro - Poder Legislativo"},
    {u"2122", u"Benefícios previdenciários - Tribunal de Contas - Fundo em Repartição (Plano Financeiro)"},
    {u"2123",
     u"Benefícios previdenciários - Tribunal de Contas dos Municípios - Fundo em Repartição (Plano "
     u"Financeiro)",
     u"Plano Financeiro - Tribunal de Contas dos Municípios"},
    {u"2124",
     u"Benefícios previdenciários - Ministério Público de Contas - Fundo em Repartição (Plano Financeiro)"},
    {u"2125", u"Benefícios previdenciários - Ministério Público de Contas dos Municípios - Fundo em "
              u"Repartição (Plano Financeiro)"},
    {u"2131", u"Benefícios previdenciários - Tribunal de Justiça - Fundo em Repartição (Plano Financeiro)"},
    {u"2132",
     u"Benefícios previdenciários - Tribunal de Justiça Militar - Fundo em Repartição (Plano Financeiro)"},
    {u"2141", u"Benefícios previdenciários - Ministério Público - Fundo em Repartição (Plano Financeiro)"},
    {u"2151", u"Benefícios previdenciários - Defensoria Pública - Fundo em Repartição (Plano Financeiro)"},
    {u"3110", u"Transf.União Emenda Parlam. individual"},
    {u"3120", u"Transf.União Emenda Parlam. bancada"},
    {u"3210", u"Transf.Estados Emenda Parlam. individual"},
    {u"3220", u"Transf.Estados Emenda Parlam. bancada"},
};

// The fund sources that hold no amendments of the Union, and those that hold none of the state.
constexpr QStringView withoutUnionAmendments =
    u"500 501 502 540 541 542 543 544 550 551 552 553 571 572 574 576 621 622 632 633 634 701 702 705 710 "
    u"718 750 751 753 754 755 756 757 758 760 800 801 802 803 860 861 862 869 880";
// The two lists differ: 706 is barred here but not for the Union, 701 the other way round. Pieces
// of the literal need a blank at the join, or two sources would run together.
constexpr QStringView withoutStateAmendments =
    u"500 501 502 540 541 542 543 544 550 551 552 553 570 572 574 600 601 602 603 604 621 622 631 633 662 "
    u"700 702 704 706 707 708 709 712 713 714 718 750 751 752 753 755 756 757 758 760 800 801 802 803 860 "
    u"861 862 869 880 898";

// The form that followUpCodes has. offerCodes turns it into a plain 0 once the descriptions are
// made.
const QString notApplicable = u"0000"_s;

bool isOneOf(const QString &code, QStringView codes)
{
    // Compares whole entries, so 50 isn't found by 500. The lists are split at single blanks and
    // mustn't hold two in a row, or an empty code would match.
    return codes.split(u' ').contains(code);
}

QString SoDigitos(const QString &text)
{
    QString digits;
    // Just the ASCII digits count, whereas QChar::isDigit would admit those of other scripts.
    std::ranges::copy_if(text, std::back_inserter(digits),
                         [](QChar each) { return each >= u'0' && each <= u'9'; });
    return digits;
}

// A fund source's three digits behind the first.
QString sourceIn(const QString &code)
{
    // Expects the dots to be gone: 1540 and 15400000 both give 540.
    return code.mid(1, 3);
}

struct Offer
{
    QString source;
    int year;
    int unitKind;

    // Pensions that are paid from a fund, or from the entity's own resources by the unit that manages it.
    bool isPension(const QString &ofFund) const
    {
        // A unit of kind 8 with source 500, 501 or 502 answers yes for either fund, so
        // codesOfExpense offers it both families, such as 1111 and 2111.
        return source == ofFund || (isOneOf(source, u"500 501 502") && unitKind == 8);
    }
};

QStringList codesUpTo2021(const QString &fundSource)
{
    // The side of the entry makes no difference up to 2021. Source 1410 is cut to 410 and gets
    // three pension codes besides 0000.
    const QString source = sourceIn(fundSource);
    if (source == "410"_L1)
        return {u"1111"_s, u"1121"_s, u"1123"_s, notApplicable};
    if (source == "420"_L1)
        return {u"2111"_s, u"2121"_s, u"2123"_s, notApplicable};
    if (source == "550"_L1)
        return {u"3110"_s};
    if (fundSource.mid(1, 2) == "97"_L1)
        return {};
    return {notApplicable, u"3110"_s, u"3120"_s};
}

QStringList codesOfRevenue(const Offer &offer, const QString &fundSource, const QString &CODRE)
{
    const QString revenue = QString(CODRE).remove(u'.');
    // Two readings of the same codes: revenue and source lose just their dots, digits and ofDigits
    // everything that isn't a digit. They differ when a code holds letters or blanks.
    const QString digits = SoDigitos(CODRE);
    const QString ofDigits = sourceIn(SoDigitos(fundSource));
    const QString &source = offer.source;
    const bool since2023 = offer.year >= 2023;
    QStringList codes;
    if ((digits.startsWith("1715"_L1) || digits.startsWith("1751"_L1)) && isOneOf(ofDigits, u"540 541 542"))
        codes << u"1070"_s;

    const QString beginning = revenue.left(3);
    // Source 621 stands in both lists of exclusions, so this revenue has to be admitted past them.
    // It opens the amendments of the Union and of the state alike, from 2023.
    const bool isHealthCapital = since2023 && revenue.left(7) == "2411519"_L1 && source == "621"_L1;
    const bool isInvested = since2023 && revenue.left(7) == "1321020"_L1 && source == "706"_L1;
    // A revenue 1718 with source 570 gets 3110 and 3120, as 570 isn't excluded; with 571 it gets
    // neither.
    if ((isOneOf(beginning, u"171 241") && !isOneOf(source, withoutUnionAmendments)) || isHealthCapital ||
        isInvested)
        codes << u"3110"_s << u"3120"_s;
    if (since2023 &&
        ((isOneOf(beginning, u"172 242") && !isOneOf(source, withoutStateAmendments)) || isHealthCapital))
        codes << u"3210"_s << u"3220"_s;

    const QString detail = revenue.left(6);
    const bool isTaxOrShare = beginning == "111"_L1 || revenue.startsWith("95"_L1) ||
                              isOneOf(detail, u"171151 171152 172150 172151 172152 132101");
    // Taxes and shares in source 500 count for both education and health. 171961 does so too, and
    // it's the one revenue that gives source 718 the code 1001.
    if (ofDigits == "500"_L1 && (isTaxOrShare || detail == "171961"_L1))
        codes << u"1001"_s << u"1002"_s;
    else if (detail == "171961"_L1 && ofDigits == "718"_L1)
        codes << u"1001"_s;
    else if (offer.isPension(u"800"_s))
        codes << u"1111"_s << u"1121"_s;
    if (offer.isPension(u"801"_s))
        codes << u"2111"_s << u"2121"_s;
    return codes;
}

// Without a function, whatever any of them may have.
QStringList codesOfExpense(const Offer &offer, const std::optional<QString> &function)
{
    // An absent function passes each test, while an empty one passes none. 12 also fits a longer
    // text such as 12.361.
    const auto mayBe = [&function](QLatin1StringView code) {
        return !function || function->startsWith(code);
    };
    const QString &source = offer.source;
    QStringList codes;
    if (isOneOf(source, u"500 718") && mayBe("12"_L1))
        codes << u"1001"_s;
    if (source == "500"_L1 && mayBe("10"_L1))
        codes << u"1002"_s;
    if (isOneOf(source, u"540 541 542 543"))
        codes << u"1070"_s;
    // A known function narrows the pensioners to 111 and 121. The digit of the fund goes in front,
    // so 1 and 111 make 1111.
    const QStringList pensioners =
        function ? QStringList{u"111"_s, u"121"_s} : u"111 121 122 123 124 125 131 132 141 151"_s.split(u' ');
    for (const QString &fund : {u"1"_s, u"2"_s}) {
        if (!offer.isPension(fund == "1"_L1 ? u"800"_s : u"801"_s))
            continue;
        for (const QString &pensioner : pensioners)
            codes << fund + pensioner;
    }
    if (!isOneOf(source, withoutUnionAmendments))
        codes << u"3110"_s << u"3120"_s;
    const bool hasState = !isOneOf(source, withoutStateAmendments) || (!function && source == "502"_L1);
    if (offer.year >= 2023 && hasState)
        codes << u"3210"_s << u"3220"_s;
    return codes;
}

QStringList describe(const QStringList &codes, int year)
{
    QStringList descriptions;
    for (const QString &code : codes) {
        const FollowUpCode &known = *std::ranges::find(followUpCodes, code, &FollowUpCode::code);
        // Code 1111 is described as 'Plano Previdênciario - Poder Executivo' in 2021 and by its
        // longer text from 2022; 1122 has one text for both.
        const bool former = year < 2022 && !known.upTo2021.isEmpty();
        descriptions << code + u'-' + (former ? known.upTo2021 : known.description).toString();
    }
    return descriptions;
}

// Whether there is anything to offer. A grid gets the codes in the first of its columns that has one of the
// names.
bool offerCodes(const CodeTarget &target, QStringList codes, int year, const QStringList &columns)
{
    // Settled before 0000 is put in front, so from 2022 on the answer tells whether there's a code
    // besides it. Up to 2021 codesUpTo2021 supplies 0000 itself.
    const bool found = !codes.isEmpty();
    if (year >= 2022)
        codes.prepend(notApplicable);
    // Has to come before the replacement, since the table knows 0000 and not 0.
    const QStringList descriptions = describe(codes, year);
    codes.replaceInStrings(notApplicable, u"0"_s);
    // A model gets descriptions with their codes, a grid column just the descriptions and a plain
    // list just the codes. The pointer in the target is followed untested and must not be null.
    if (QAbstractItemModel *const *box = std::get_if<QAbstractItemModel *>(&target)) {
        setItems(**box, descriptions, codes);
    } else if (std::vector<PickList> *const *grid = std::get_if<std::vector<PickList> *>(&target)) {
        // The names in columns must be in upper case, as the field is raised before the
        // comparison.
        const auto column = std::ranges::find_if(
            **grid, [&columns](const PickList &list) { return columns.contains(list.field.toUpper()); });
        if (column != (*grid)->end())
            column->choices = descriptions;
    } else if (QStringList *const *list = std::get_if<QStringList *>(&target)) {
        **list = codes;
    }
    return found;
}

} // namespace

bool TPCASP::PreencheCodigosCO(const CodeTarget &target, const QString &fundSource, const QString &side,
                               const QString &function, const QString &CODRE, int unitKind) const
{
    const QString source = QString(fundSource).remove(u'.');
    // A blank source leaves the target untouched.
    if (source.trimmed().isEmpty())
        return false;
    try {
        const Offer offer{sourceIn(source), year(), unitKind};
        QStringList codes;
        // From 2022 a side other than R or D gives no codes: the target gets the 0 alone and the
        // result is false.
        if (offer.year < 2022)
            codes = codesUpTo2021(source);
        else if (side == "R"_L1)
            codes = codesOfRevenue(offer, source, CODRE);
        else if (side == "D"_L1)
            codes = codesOfExpense(offer, function);
        return offerCodes(target, codes, offer.year, {u"COMPFR_STN"_s, u"DESC_COMPFR_STN"_s});
    } catch (const std::exception &) {
        // A failure on the way looks to the caller like a source with nothing to offer.
        return false;
    }
}

bool TPCASP::PreencheCodigosCOFonte(const CodeTarget &target, const QString &fundSource, int unitKind) const
{
    const QString source = QString(fundSource).remove(u'.');
    if (source.trimmed().isEmpty())
        return false;
    try {
        const Offer offer{sourceIn(source), year(), unitKind};
        // No function is passed, so codesOfExpense offers whatever the source permits for some
        // function. Up to 2021 the list stays empty and the result is false.
        const QStringList codes = offer.year < 2022 ? QStringList() : codesOfExpense(offer, {});
        const bool isPlainList = std::holds_alternative<QStringList *>(target);
        // A plain list is replaced by an empty target: the caller's list isn't written to, and
        // just the result counts.
        return offerCodes(isPlainList ? CodeTarget() : target, codes, offer.year, {u"COMPFR_STN"_s});
    } catch (const std::exception &) {
        return false;
    }
}
