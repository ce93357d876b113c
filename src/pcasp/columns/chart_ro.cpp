/*
 * Supplies the column lists of plan RO, where the meaning of a code depends on the year. The
 * exercise is turned into a year, the first row with the code and that year is taken, and its
 * lists become keys or select text. No row has a group list, so mode G is never answered. A code
 * without a row for the year has no answer either, such as 5 or 12 before 2021.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// Up to 2020 a null FONCODIGO or FONRO is read as '00' or 0. From 2021 these rows no longer hold,
// and the lookup falls through to the plain column.
constexpr NamedColumn names[] = {
    {u"FONCODIGO", u"COALESCE(CONDIA_TCE.FONCODIGO,'00')", u"FONCODIGO", upTo(2020)},
    {u"FONRO", u"COALESCE(CONDIA_TCE.FONRO,0)", u"FONRO", upTo(2020)},
    {u"ANO_CONTRATO_TCE", u"CONDIA_TCE.ANO_CONTRATO", u"ANO_CONTRATO_TCE"},
    {u"ANO_CONVENIO_TCE", u"CONDIA_TCE.ANO_CONV", u"ANO_CONVENIO_TCE"},
};

// Code 3, for example, means FORN_TIPO and FORN_IDENT up to 2016, the fund columns until 2020, and
// CODLO, CDCATEC and CDPROJATIV with fund columns from 2021. In the 2021 rows of 1, 2, 3 and 8,
// ISF is selected without being a key.
constexpr ColumnSet sets[] = {
    {u"0", upTo(2016), u"UG, BALCO, ISF", same},
    {u"0 1", between(2017, 2020), u"UG, BALCO, ISF", same},
    {u"0", from(2021), u"UG, BALCO, ISF", same},
    {u"1", upTo(2016), u"UG, BALCO, FONGRUPO, FONCODIGO, FONRO, VINGRUPO, VINCODIGO, ISF", same},
    {u"1", from(2021), u"UG, BALCO, FONINDUSO, FONGRUPO, FONCODIGO, FONRO, CODRE",
     u"UG, BALCO, ISF, FONINDUSO, FONGRUPO, FONCODIGO, FONRO, CODRE"},
    {u"2", upTo(2016), u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML, ISF", same},
    {u"2", between(2017, 2020), u"UG, BALCO, BANCO, AGENCIA, DVAGENCIA, CONTA_XML, DVCONTA_XML, ISF", same},
    {u"2", from(2021), u"UG, BALCO, FONINDUSO, FONGRUPO, FONCODIGO, FONRO",
     u"UG, BALCO, ISF, FONINDUSO, FONGRUPO, FONCODIGO, FONRO"},
    {u"3", upTo(2016), u"UG, BALCO, FORN_TIPO, FORN_IDENT, ISF", same},
    {u"3 9 10 11 13", between(2017, 2020), u"UG, BALCO, FONGRUPO, FONCODIGO, FONRO, VINGRUPO, VINCODIGO, ISF",
     same},
    {u"3", from(2021), u"UG, BALCO, CODLO, CDCATEC, CDPROJATIV, FONINDUSO, FONGRUPO, FONCODIGO, FONRO",
     u"UG, BALCO, CODLO, ISF, CDCATEC, CDPROJATIV, FONINDUSO, FONGRUPO, FONCODIGO, FONRO"},
    {u"4", upTo(2016), u"UG, BALCO, CODRE, ISF", same},
    {u"4", between(2017, 2020), u"UG, BALCO, CODRE, ISF", same},
    {u"4", from(2021), u"UG, BALCO, DESALD", same},
    {u"5", from(2021), u"UG, BALCO, BANCO, AGENCIA, CONTA, FONINDUSO, FONGRUPO, FONCODIGO, FONRO", same},
    {u"6", between(2017, 2020), u"UG, BALCO, FORN_TIPO, FORN_IDENT, ISF", same},
    {u"6", from(2021), u"UG, BALCO, FORN_TIPO, FORN_IDENT", same},
    {u"7", from(2021), u"UG, BALCO, NDOC, ANO_DOC", same},
    {u"8", from(2021), u"UG, BALCO, FONINDUSO, FONGRUPO, FONCODIGO, FONRO, TIPO_MOV",
     u"UG, BALCO, ISF, FONINDUSO, FONGRUPO, FONCODIGO, FONRO, TIPO_MOV"},
    {u"9 13 15", from(2021), u"UG, BALCO", same},
    {u"10 11", from(2021), u"UG, BALCO, DIVIDA", same},
    {u"12", from(2021), u"UG, BALCO, ATO_DATA, NUMEROATO, FORN_TIPO, FORN_IDENT", same},
    {u"14", from(2021), u"UG, BALCO, CONTRATO, CONVENIO, FORN_TIPO, FORN_IDENT",
     u"UG, BALCO, CONTRATO, ANO_CONTRATO_TCE, CONVENIO, ANO_CONVENIO_TCE, FORN_TIPO, FORN_IDENT"},
    {u"16", from(2021), u"UG, BALCO, ANO_DOC, FORN_TIPO, FORN_IDENT", same},
    {u"17", from(2021), u"UG, BALCO, CDPROJATIV", same},
};

} // namespace

// With renumbers set, the exercise is converted before codes are compared, even if no row has the
// code.
constinit const CourtChart chartRO{.sets = sets, .names = names, .renumbers = true};
