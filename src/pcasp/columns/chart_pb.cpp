/*
 * Holds the columns of each code in PB and, unlike a plain list, the SQL that runs a row's values
 * together into one key. The sets name a key, and the names give its text, which can contain other
 * names in braces: a change to unit reaches commitment, budget and, through commitment,
 * liquidation. A name with two texts has them for exercises that meet without a gap, such as
 * budget up to 2016 and from 2017, so a new text needs the old one's range closed the year before.
 */
#include "pcasp/columns/column_sets.h"

namespace {

// The key texts build the detail code of a row from pieces of fixed width. The caller joins VINCODIGO and,
// for accounts since 2017, DESCON and DESCON_DETALHE.
constexpr NamedColumn names[] = {
    {u"VINCODIGO_TCE", u"VINCODIGO.VINCODIGO_TCE"},
    {u"unit", u"COALESCE(LEFT(CONDIA_TCE.CODLO||'00000',5),'XXXXX')"},
    {u"classification", u"RIGHT('00'||CONDIA_TCE.CDFUNCAO,2)||RIGHT('000'||CONDIA_TCE.CDSUBFUNCAO,3)||RIGHT('"
                        u"0000'||CONDIA_TCE.CDPROGRAMA,4)||RIGHT('0000'||CONDIA_TCE.CDPROJATIV,4)"},
    {u"none", u"'Sem conta corrente'"},
    {u"commitment", u"{unit}||RIGHT('0000000'||CONDIA_TCE.NDOC,7)"},
    {u"application", u"COALESCE(VINCODIGO.VINCODIGO_TCE, '00')", {}, upTo(2021)},
    {u"application", u"CONDIA_TCE.FONCODIGO", {}, from(2022)},
    {u"revenue", u"REPLACE(CONDIA_TCE.CODRE,'.','')", {}, upTo(2016)},
    {u"revenue",
     u"case when CONDIA_TCE.CODRE like '95%' then (select first 1 left(replace(D.CODRE, '.', ''), 8) from "
     u"RECORC_DEDUCOES D where D.COD_TCE = CONDIA_TCE.CODRE) else coalesce((select first 1 RECDIS.COD_TCE "
     u"from RECDIS inner join RECTAB on RECDIS.CODRE = RECTAB.CODRE where RECTAB.CODRENUMERO = "
     u"CONDIA_TCE.CODRE), (replace(left(CONDIA_TCE.CODRE, 8), '.', ''))) end || VINCODIGO.VINCODIGO_TCE || "
     u"VINCODIGO.VINCODIGO_TCE",
     {},
     from(2017)},
    {u"account", u"RIGHT('0000000000000'||CONDIA_TCE.CONTA,13)||{ISF}", {}, upTo(2016)},
    {u"account",
     u"DESCON.BANCO||RIGHT('000000'||replace(DESCON.AGENCIA, '-', "
     u"''),6)||RIGHT('0000000000000'||replace(CONDIA_TCE.CONTA, '-', ''),13)||CASE DESCON_DETALHE.BALCO_TCE "
     u"WHEN '111115000' THEN 2 WHEN '111115001' THEN 3 WHEN '111115002' THEN 4 WHEN '111115003' THEN 5 WHEN "
     u"'111115004' THEN 6 WHEN '111115099' THEN 7 ELSE 1 END||{ISF}",
     {},
     from(2017)},
    {u"budget", u"REPLACE({unit}||{classification}||CONDIA_TCE.CDCATEC,'.','')", {}, upTo(2016)},
    {u"budget",
     u"REPLACE({unit}||{classification}||LEFT(CONDIA_TCE.CDCATEC,9),'.','')||VINCODIGO.VINCODIGO_TCE",
     {},
     from(2017)},
    {u"supplier", u"COALESCE(RIGHT('00000000000000'||CONDIA_TCE.FORN_IDENT,14), '00000000000000')||{ISF}"},
    {u"liquidation", u"CONDIA_TCE.ANO_DOC||{commitment}||RIGHT('0000000'||CONDIA_TCE.NUMLIQ,7)||{ISF}"},
    {u"commitment:year",
     u"COALESCE(RIGHT('00000'||CONDIA_TCE.CODLO,5),'XXXXX')||CONDIA_TCE.NDOC||CONDIA_TCE.ANO_DOC"},
    {u"programme", u"CONDIA_TCE.EXERC_COMPET||CONDIA_TCE.CDPROGRAMA||CONDIA_TCE.CDPROJATIV"},
};

// The fixed widths decide how a key reads. For code 2, CODLO 0201 is filled up on the right to
// 02010 and NDOC 123 on the left to 0000123, which gives 020100000123. Code 9 fills CODLO up on
// the left, to 00201, and takes NDOC as it is. In code 6 from 2017, 3.3.90.39.01 is cut to nine
// characters and loses its points, which leaves 339039.
constexpr ColumnSet sets[] = {
    {u"0", always, u"UG, BALCO", same, u"none"},
    {u"1", always, u"UG, BALCO, ISF", same, u"ISF"},
    {u"2", always, u"UG, BALCO, CODLO, NDOC, ANO_DOC", u"UG, BALCO, CODLO, NDOC", u"commitment"},
    {u"3", always, u"UG, BALCO, VINGRUPO, VINCODIGO", same, u"application"},
    {u"4", upTo(2021), u"UG, BALCO, CODRE, VINCODIGO_TCE", same, u"revenue"},
    {u"4", from(2022), u"UG, BALCO, CODRE, FONCODIGO", same, u"revenue"},
    {u"5", always, u"UG, BALCO, CONTA, ISF", same, u"account"},
    {u"6", always, u"UG, BALCO, CODLO, CDFUNCAO, CDSUBFUNCAO, CDPROGRAMA, CDPROJATIV, CDCATEC, VINCODIGO_TCE",
     same, u"budget"},
    {u"7", always, u"UG, BALCO, FORN_IDENT, ISF", same, u"supplier"},
    {u"8", always, u"UG, BALCO, CODLO, NDOC, NUMLIQ, ISF", u"UG, BALCO, CODLO, ANO_DOC, NDOC, NUMLIQ, ISF",
     u"liquidation"},
    {u"9", always, u"UG, BALCO, CODLO, NDOC, ANO_DOC", same, u"commitment:year"},
    {u"10", always, u"UG, BALCO, CDPROGRAMA, CDPROJATIV, EXERC_COMPET", same, u"programme"},
};

} // namespace

// Keys and names in braces are plain texts, so the compiler doesn't notice when one of them no
// longer matches an entry of the names.
constinit const CourtChart chartPB{.sets = sets, .names = names};
