#include "pcasp/TPCASP.h"

using namespace Qt::StringLiterals;

TPCASP::TPCASP(Connection &year, Connection &catalogue, const QString &Estado, int DB)
{
    if (DB < 0 && year.value(u"SELECT COUNT(*) FROM CADCLI"_s).toInt() > 1)
        throw Error(u"Necessário informar o DB no construtor da classe “TPCASP” do Projeto!"_s);
    const QVariant flag = catalogue.value(u"SELECT UTILIZA_PLANO_PADRAO FROM ESTADOS_PCASP WHERE UF = :UF"_s,
                                          {{u"UF"_s, Estado}});
    m_usesStandardPlan = flag.toString() == "S"_L1;
}
