/*
 * Supplies the column lists and expressions for plan PE, which complementaryColumns turns into
 * SQL. The select lists name separate columns, while each group entry is a single name from the
 * expression table, so mode G yields one concatenated code. Braces nest: in 2022, code 2 goes from
 * expense to classification to source and ends in CONDIA_TCE.FONRO. The rows split only between
 * 2020 and 2021, where the key columns change; the finer changes of source and revenueCode are
 * settled when those names are looked up.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// The key texts join the key into one code. The caller joins VINCODIGO up to 2014.
constexpr NamedColumn names[] = {
    {u"source", u"VINCODIGO.VINCODIGO_TCE", {}, upTo(2014)},
    {u"source", u"(CONDIA_TCE.VINGRUPO||CONDIA_TCE.VINCODIGO)", {}, between(2015, 2020)},
    {u"source", u"(CONDIA_TCE.FONRO)", {}, from(2021)},
    {u"indicator", u"CASE WHEN {ISF} = 'F' THEN '1' WHEN {ISF} = 'P' THEN '2' ELSE '99' END"},
    {u"account", u"CONDIA_TCE.UG||CONDIA_TCE.BALCO||{indicator} AS ISF"},
    {u"classification",
     u"CONDIA_TCE.CDFUNCAO||CONDIA_TCE.CDSUBFUNCAO||SUBSTRING(CONDIA_TCE.CDCATEC from 1 for 9)||{source}"},
    {u"expense", u"REPLACE(({classification}),'.','')"},
    {u"year:expense", u"REPLACE((CONDIA_TCE.ANO_DOC||{classification}),'.','')"},
    {u"expense:year", u"REPLACE(({classification}||CONDIA_TCE.ANO_DOC),'.','')"},
    {u"revenueCode", u"CONDIA_TCE.CODRE", {}, upTo(2017)},
    {u"revenueCode", u"substring(CONDIA_TCE.CODRE from 1 for 8)", {}, from(2018)},
    {u"revenue", u"REPLACE((RIGHT({revenueCode}||'000',11)||{source}), '.', '')"},
    {u"bank", u"REPLACE((RIGHT(('000'||CONDIA_TCE.BANCO),3)||RIGHT(('000000'||CONDIA_TCE.AGENCIA),5)||RIGHT(("
              u"'0'||CONDIA_TCE.DVAGENCIA),1)||RIGHT(('00000000000'||CONDIA_TCE.CONTA_XML),11)||RIGHT(('0'||"
              u"CONDIA_TCE.DVCONTA_XML),1)||{indicator}),'.','')"},
};

// The years of rows with one code must not overlap, since the first row that fits wins. Code 3 in
// 2019 cuts CODRE to 8 characters, and with '000' these are the 11 that RIGHT keeps. In code 6,
// bank pads from the left: BANCO 1 becomes '0001' and then '001'.
constexpr ColumnSet sets[] = {
    {u"0", always, u"UG, BALCO, ISF", same, u"account"},
    {u"1", always, u"UG, BALCO, ISF", same, u"indicator"},
    {u"2", upTo(2020), u"UG, BALCO, CDFUNCAO, CDSUBFUNCAO, CDCATEC, VINGRUPO, VINCODIGO", same, u"expense"},
    {u"2", from(2021), u"UG, BALCO, CDFUNCAO, CDSUBFUNCAO, CDCATEC, FONRO", same, u"expense"},
    {u"3", upTo(2020), u"UG, BALCO, CODRE, VINGRUPO, VINCODIGO", same, u"revenue"},
    {u"3", from(2021), u"UG, BALCO, CODRE, FONRO", same, u"revenue"},
    {u"4", upTo(2020), u"UG, BALCO, ANO_DOC, CDFUNCAO, CDSUBFUNCAO, CDCATEC, VINGRUPO, VINCODIGO", same,
     u"year:expense"},
    {u"4", from(2021), u"UG, BALCO, ANO_DOC, CDFUNCAO, CDSUBFUNCAO, CDCATEC, FONRO", same, u"year:expense"},
    {u"5", upTo(2020), u"UG, BALCO, ANO_DOC, CDFUNCAO, CDSUBFUNCAO, CDCATEC, VINGRUPO, VINCODIGO", same,
     u"expense:year"},
    {u"5", from(2021), u"UG, BALCO, ANO_DOC, CDFUNCAO, CDSUBFUNCAO, CDCATEC, FONRO",
     u"UG, BALCO, ANO_DOC, CDFUNCAO, CDSUBFUNCAO, FONRO", u"expense:year"},
    {u"6", always, u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML, ISF", same, u"bank"},
    {u"7", upTo(2020), u"UG, BALCO, VINGRUPO, VINCODIGO", same, u"source"},
    {u"7", from(2021), u"UG, BALCO, FONRO", same, u"source"},
};

} // namespace

constinit const CourtChart chartPE{.sets = sets, .names = names};
