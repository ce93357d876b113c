#pragma once

// How the entity's accounts follow the national chart of accounts.
class IPCASP
{
public:
    virtual ~IPCASP() = default;

    virtual bool UtilizaPlanoPadrao() const = 0; // the state has the standard plan
};
