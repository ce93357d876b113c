#pragma once

#include "pcasp/IPCASP.h"
#include "platform/database/connection.h"

class TPCASP final : public IPCASP
{
public:
    // Throws when the working year's database holds several entities and DB does not say which one is meant.
    TPCASP(Connection &year, Connection &catalogue, const QString &Estado, int DB = -1);

    bool UtilizaPlanoPadrao() const override { return m_usesStandardPlan; }

private:
    bool m_usesStandardPlan = false;
};
