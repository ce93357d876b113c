/*
 * Holds the columns of each code in PA as constant data for all exercises, with some names that
 * stand for longer SQL. Each code is in one row, and except for 6 and 7 the lists end in EVTCE and
 * HISTOTCE.
 */
#include "pcasp/columns/column_sets.h"

namespace {

constexpr NamedColumn names[] = {
    {u"CDCATEC:element", u"CONDIA_TCE.CDCATEC||'.'||COALESCE(CONDIA_TCE.SUBDESDOBRO, '00')", u"CDCATEC"},
    {u"SUBDESDOBRO", u""},
    {u"EVTCE", u""},
    {u"HISTOTCE", u""},
};

// Code 7 alone has a second list of its own, which leaves out FORN_TIPO.
constexpr ColumnSet sets[] = {
    {u"0 12", always, u"UG, BALCO, EVTCE, HISTOTCE", same},
    {u"1 15 17 18", always, u"UG, BALCO, ISF, EVTCE, HISTOTCE", same},
    {u"2", always, u"UG, BALCO, BANCO, AGENCIA, CONTA_XML, EVTCE, HISTOTCE", same},
    {u"3", always, u"UG, BALCO, BANCO, AGENCIA, CONTA_XML, FONINDUSO, FONGRUPO, FONCODIGO, EVTCE, HISTOTCE",
     same},
    {u"4", always,
     u"UG, BALCO, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, CDCATEC:element, SUBDESDOBRO, "
     u"FONINDUSO, FONGRUPO, FONCODIGO, EVTCE, HISTOTCE",
     same},
    {u"5", always, u"UG, BALCO, CODRE, FONINDUSO, FONGRUPO, FONCODIGO, EVTCE, HISTOTCE", same},
    {u"6", always, u"UG, BALCO, FORN_TIPO, FORN_IDENT", same},
    {u"7", always, u"UG, BALCO, FORN_TIPO, FORN_IDENT, , ", u"UG, BALCO, FORN_IDENT"},
    {u"8", always,
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONINDUSO, "
     u"FONGRUPO, FONCODIGO, DATA_XML, ANO_DOC, NDOC, TPEM_NDOC, LICIT, NUMLIC, REGIMEDESPESA, FORN_TIPO, "
     u"FORN_IDENT, EVTCE, HISTOTCE",
     same},
    {u"9", always, u"UG, BALCO, FONINDUSO, FONGRUPO, FONCODIGO, ISF, EVTCE, HISTOTCE", same},
    {u"10 11", always, u"UG, BALCO, FONINDUSO, FONGRUPO, FONCODIGO, EVTCE, HISTOTCE", same},
    {u"13", always,
     u"UG, BALCO, MES, EXERC_COMPET, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, CDCATEC:element, "
     u"SUBDESDOBRO, FONINDUSO, FONGRUPO, FONCODIGO, EVTCE, HISTOTCE",
     same},
    {u"14", always,
     u"UG, BALCO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, EXERC_COMPET, EVTCE, HISTOTCE", same},
};

} // namespace

constinit const CourtChart chartPA{.sets = sets, .names = names};
