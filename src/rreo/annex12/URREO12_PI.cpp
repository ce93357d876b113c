/*
 * Sets up the shared health form for Piauí, with its own subject, periods and suffix, and with the
 * edition that hides chFPM and yields no publication records.
 */
#include "rreo/annex12/URREO12_PI.h"

using namespace Qt::StringLiterals;

TFrmRREO12_PI::TFrmRREO12_PI(Tdm &dm, QWidget *parent)
    : TFrmRREO12(dm,
                 {.number = 12,
                  .roman = u"XII"_s,
                  .subject = u"Receita e Despesa - SAÚDE"_s,
                  .publishedAs = u"Anexo 12 - Receita e Despesa com Saúde"_s,
                  .ready = &TDMMS::FazAnexoXII,
                  .periods = inEveryState(bimestersPeriodsAndMonths()),
                  .offersCommittedAsLiquidated = true,
                  .edition = u"_PI"_s},
                 HealthEdition::Piaui, parent)
{
}
