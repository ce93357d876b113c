/*
 * Lists the columns of plan PR, equal in all years and without expressions of their own, so each
 * name becomes CONDIA_TCE.NAME, except ISF, which takes the shared fallback.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// Only codes 0 and 3 give a group list, so mode G has no answer for the others.
constexpr ColumnSet sets[] = {
    {u"0", always, u"UG, BALCO, ISF", u"UG, BALCO, VINGRUPO, VINCODIGO, ISF", same},
    {u"2", always,
     u"UG, BALCO, BANCO, AGENCIA, CONTA, DVAGENCIA, CONTA_XML, DVCONTA_XML, FONGRUPO, VINGRUPO, VINCODIGO",
     same},
    {u"3", always, u"UG, BALCO, FORN_TIPO, FORN_IDENT, VINGRUPO, VINCODIGO, ISF", same, same},
    {u"9", always,
     u"UG, BALCO, CDCATEC, CODLO, UO, UE, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONGRUPO, VINGRUPO, "
     u"VINCODIGO, DATA_XML, ANO_DOC, NDOC, TPEM_NDOC, LICIT, NUMLIC, REGIMEDESPESA, FORN_TIPO, FORN_IDENT",
     same},
    {u"14", always, u"UG, BALCO, UO, UE, DATA_XML, ANO_DOC, NDOC", same},
    {u"15", always, u"UG, BALCO, CODLO, UO, UE, DATA_XML, ANO_DOC, NDOC", same},
};

} // namespace

constinit const CourtChart chartPR{.sets = sets};
