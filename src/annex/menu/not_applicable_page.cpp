/*
 * Builds a page of one section that has only a heading and a closing, with the legal basis in
 * both. The texts of the annex are views and are copied into strings, so the report doesn't depend
 * on them afterwards.
 */
#include "annex/menu/not_applicable_page.h"

#include "frame/data/BaseDados.h"

using namespace Qt::StringLiterals;

Report notApplicablePage(const Cabecalho &entity, const QString &group, const NotApplicable &annex)
{
    const QString legalBasis = annex.legalBasis.toString();
    Section page;
    page.heading = {
        {.text = entity.CLNT1, .align = Align::Center, .bold = true, .points = 12},
        {.text = group, .align = Align::Center, .points = 10},
        {.text = annex.title.toString(), .align = Align::Center, .bold = true, .points = 10},
        {.text = annex.budget.toString(), .align = Align::Center, .points = 10},
        {.text = u"MUNICIPIO: "_s + entity.CID, .points = 9, .above = 6},
        {.text = legalBasis, .points = 9},
    };
    // The sentence ends in a colon, so the legal basis has to come right after it.
    page.closing = {
        {},
        {.text = u"Este Relatório deverá ser elaborado pelo Poder Executivo conforme disposto no :"_s,
         .points = 10},
        {.text = legalBasis, .points = 10},
    };
    return {.title = annex.title.toString(), .paper = Paper::Letter, .sections = {page}};
}
