/*
 * Supplies the column lists of plan SE. Rows and names hold for all years, so the exercise is
 * never converted for this plan. The group list repeats the select list, but its text leaves out
 * the aliases; code 0 has none and gives no answer in mode G. The output keeps the order of the
 * lists, so IE comes second in codes 4 and 8 but last in 1 and 2.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// Only the select list of code 2 uses this: an account that begins with 111110100 gets '0' under
// the alias CONTA_TIPO. Codes 12 and 16 name CONTA_TIPO without the suffix and so get the stored
// column.
constexpr NamedColumn names[] = {
    {u"CONTA_TIPO:court",
     u"CASE WHEN SUBSTRING(CONDIA_TCE.BALCO FROM 1 FOR 9) = '111110100' THEN '0' ELSE CONDIA_TCE.CONTA_TIPO "
     u"END",
     u"CONTA_TIPO"},
};

// What a select list has beyond its keys is selected and grouped but not reported as a key: IE in
// 1 and 2, CONTA in 2, NDOC_TIPO in 13 to 16.
constexpr ColumnSet sets[] = {
    {u"0", always, u"UG, BALCO", same},
    {u"1", always, u"UG, BALCO, FONRO, ISF", u"UG, BALCO, FONRO, ISF, IE", same},
    {u"2", always, u"UG, BALCO, BANCO, AGENCIA, CONTA_XML, DVCONTA_XML, CONTA_TIPO, ISF",
     u"UG, BALCO, BANCO, AGENCIA, CONTA_XML, DVCONTA_XML, CONTA, CONTA_TIPO:court, ISF, IE", same},
    {u"3", always, u"UG, BALCO, FORN_IDENT, ISF", same, same},
    {u"4", always, u"UG, IE, BALCO, CODRE, FONRO, ISF", same, same},
    {u"5 6", always, u"UG, BALCO, CODRE, FONRO", same, same},
    {u"7", always, u"UG, BALCO, CDCATEC, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, FONRO", same,
     same},
    {u"8", always,
     u"UG, IE, BALCO, NUMEROATO, CDCATEC, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, "
     u"DECRETO_TIPOALT, FONRO",
     same, same},
    {u"9", always, u"UG, BALCO, CODLO, NDOC", same, same},
    {u"10", always, u"UG, BALCO, CODLO, DATA_XML, NDOC, PKEMP", same, same},
    {u"11", always, u"UG, BALCO, CODLO, DATA_XML, NDOC, PKEMP, NUMLIQ", same, same},
    {u"12", always,
     u"UG, BALCO, CODLO, NDOC, ORDPGSEQ, DATA_XML, BANCO, AGENCIA, CONTA_XML, DVCONTA_XML, CONTA_TIPO, "
     u"CONTA, FONRO, PKEMP, CDCATEC",
     same, same},
    {u"13", always, u"UG, BALCO, CODLO, DTREF, NDOC, ANO_DOC",
     u"UG, BALCO, CODLO, DTREF, NDOC, ANO_DOC, NDOC_TIPO", same},
    {u"14", always, u"UG, BALCO, CODLO, DATA_XML, NDOC, ANO_DOC",
     u"UG, BALCO, CODLO, DATA_XML, NDOC, ANO_DOC, NDOC_TIPO", same},
    {u"15", always, u"UG, BALCO, CODLO, DATA_XML, NDOC, ANO_DOC, PKEMP, NUMLIQ",
     u"UG, BALCO, CODLO, DATA_XML, NDOC, ANO_DOC, PKEMP, NUMLIQ, NDOC_TIPO", same},
    {u"16", always,
     u"UG, BALCO, CODLO, NDOC, ANO_DOC, DATA_XML, BANCO, AGENCIA, CONTA_XML, DVCONTA_XML, CONTA_TIPO, "
     u"ORDPGSEQ, CONTA, PKEMP, CDCATEC",
     u"UG, BALCO, CODLO, NDOC, ANO_DOC, DATA_XML, BANCO, AGENCIA, CONTA_XML, DVCONTA_XML, CONTA_TIPO, "
     u"ORDPGSEQ, CONTA, NDOC_TIPO, PKEMP, CDCATEC",
     same},
    {u"17", always, u"UG, BALCO, CODLO, DATAE, NDOC, FORN_IDENT", same, same},
    {u"18", always, u"UG, BALCO, ORGAORECEBEDOR", same, same},
    {u"19", always, u"UG, BALCO, ORGAOCONCESSOR", same, same},
    {u"20", always, u"UG, BALCO, CODLO, ISF, NDOC", same, same},
    {u"21", always, u"UG, BALCO, ISF", same, same},
};

} // namespace

constinit const CourtChart chartSE{.sets = sets, .names = names};
