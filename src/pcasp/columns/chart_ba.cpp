/*
 * Holds the columns of each code in BA as constant data, split between the exercises up to 2015
 * and those from 2016. The numbers change their meaning between the two: UG, BALCO, ISF is code 0
 * in 2015 and code 1 in 2016, and the list with FORN_TIPO and FORN_IDENT moves from code 3 to 6
 * and 7. A code can therefore be read only together with its exercise.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// The suffix makes a second name for ISF, tied to the table CONDIA_TCE. Code 9 alone uses it; the
// other rows with ISF write the plain name.
constexpr NamedColumn names[] = {
    {u"ISF:own", u"CONDIA_TCE.ISF"},
};

// The ranges of one code must not overlap, or an exercise would fit two rows. Code 8 has three: in
// 2013 its list ends with DATA_XML, in 2014 and 2015 NUMEROATO and TIPOATO follow, and from 2016
// it is a short list around NDOC. Code 0 and those from 19 to 35 end in 2015, while 9, 10, 11, 14,
// 17 and 18 begin in 2016.
constexpr ColumnSet sets[] = {
    {u"0", upTo(2015), u"UG, BALCO, ISF", same},
    {u"1", upTo(2015), u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO", same},
    {u"1", from(2016), u"UG, BALCO, ISF", same},
    {u"2", upTo(2015), u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML", same},
    {u"2", from(2016), u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML", same},
    {u"3", upTo(2015), u"UG, BALCO, FORN_TIPO, FORN_IDENT", same},
    {u"3", from(2016), u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO", same},
    {u"4", upTo(2015), u"UG, BALCO, CODRE", same},
    {u"4", from(2016),
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, "
     u"VINCODIGO",
     same},
    {u"5", upTo(2015), u"UG, BALCO, CODRE, FONGRUPO, VINGRUPO, VINCODIGO", same},
    {u"5 17 18", from(2016), u"UG, BALCO, CODRE, FONGRUPO, VINGRUPO, VINCODIGO", same},
    {u"6", upTo(2015), u"UG, BALCO, CODRE, FONGRUPO, VINGRUPO, VINCODIGO, MES", same},
    {u"6 7", from(2016), u"UG, BALCO, FORN_TIPO, FORN_IDENT", same},
    {u"7 27", upTo(2015),
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, "
     u"VINCODIGO",
     same},
    {u"8", upTo(2013),
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, "
     u"VINCODIGO, DATA_XML",
     same},
    {u"8", between(2014, 2015),
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, "
     u"VINCODIGO, DATA_XML, NUMEROATO, TIPOATO",
     same},
    {u"8", from(2016), u"UG, BALCO, CODLO, UO, UE, NDOC, ANO_DOC", same},
    {u"9", from(2016), u"UG, BALCO, FONGRUPO, ISF:own", same},
    {u"10 11", from(2016), u"UG, BALCO, FONGRUPO", same},
    {u"14", from(2016), u"UG, BALCO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, EXERC_COMPET", same},
    {u"19", upTo(2015),
     u"UG, BALCO, CODLO, UO, UE, DATA_XML, ANO_DOC, NDOC, FORN_TIPO, FORN_IDENT, AD_PERIODO", same},
    {u"20 21", upTo(2015), u"UG, BALCO, CODLO, UO, UE, DATA_XML, ANO_DOC, NDOC, FORN_TIPO, FORN_IDENT", same},
    {u"22 23 24", upTo(2015), u"UG, BALCO, ANO_CONV, NUMCONV, DATA_XML, FORN_TIPO, FORN_IDENT", same},
    {u"25", upTo(2015), u"UG, BALCO, ANO_CONTRATO, NUMCONTRATO, FORN_TIPO, FORN_IDENT", same},
    {u"28", upTo(2015), u"UG, BALCO, CODLO, UO, UE, NDOC, ANO_DOC", same},
    {u"29", upTo(2015), u"UG, BALCO, CODLO, UO, UE, DATA_XML, ANO_DOC, NDOC", same},
    {u"30", upTo(2015), u"UG, BALCO, ORGAORECEBEDOR", same},
    {u"31", upTo(2015),
     u"UG, BALCO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, VINCODIGO", same},
    {u"32", upTo(2015), u"UG, BALCO, ORGAOCONCESSOR", same},
    {u"33", upTo(2015), u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO, ORGAOCONCESSOR, ORGAORECEBEDOR, MES",
     same},
    {u"34", upTo(2015),
     u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO, ORGAOCONCESSOR, ORGAORECEBEDOR, MES, ANO_DOC, "
     u"CODCONTRIBUICAO",
     same},
    {u"35", upTo(2015),
     u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO, ANO_CONTRATO, NUMCONTRATO, FORN_TIPO, FORN_IDENT, DATA_XML",
     same},
    {u"99", upTo(2015), u"UG, BALCO, FICHA_DES", same},
    {u"99", from(2016), u"UG, BALCO, FICHA_DES", same},
};

} // namespace

// With constinit the compiler refuses a chart that would have to be built at run time, so it can
// be read even while other globals are still being made.
constinit const CourtChart chartBA{.sets = sets, .names = names, .renumbers = true};
