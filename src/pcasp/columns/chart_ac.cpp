/*
 * Holds the columns of each code in AC as constant data, the same for all exercises. A row can
 * serve several codes parted by blanks, as 4 and 7 do, and no code is in two rows.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// Code 0 alone has an empty text in the place where the other rows say same.
constexpr ColumnSet sets[] = {
    {u"0", always, u"UG, BALCO", u"", same},
    {u"1", always, u"UG, BALCO, FORN_TIPO, FORN_IDENT", same, same},
    {u"2", always, u"UG, BALCO, CODRE", same, same},
    {u"3", always, u"UG, BALCO, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, CDCATEC, FONGRUPO",
     same, same},
    {u"4 7", always,
     u"UG, BALCO, NDOC, ANO_DOC, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, CDCATEC, FONGRUPO, "
     u"FORN_IDENT, FORN_TIPO",
     same, same},
    {u"5", always,
     u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML, FONGRUPO, VINGRUPO, VINCODIGO", same,
     same},
    {u"6", always, u"UG, BALCO, FONGRUPO, VINGRUPO, VINCODIGO", same, same},
    {u"8 9", always, u"UG, BALCO, CONTRATO, ANO_CONTRATO", same, same},
};

} // namespace

constinit const CourtChart chartAC{.sets = sets};
