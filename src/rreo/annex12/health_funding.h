#pragma once

#include "frame/data/stored_datasets.h"
#include "platform/database/connection.h"

#include <array>

// The money that pays for health without counting for the minimum: the user names it by fund links or by
// fund sources, of each a group and a code, or only how they begin.
struct FundPrefix
{
    QString group;
    QString code;

    bool operator==(const FundPrefix &) const = default;
    bool isEmpty() const { return group.isEmpty() && code.isEmpty(); }
    bool isComplete() const { return !group.isEmpty() && !code.isEmpty(); }
};

struct HealthFunding
{
    FundPrefix sus; // a single link, typed into the form; lists take its place
    std::vector<FundPrefix> susLinks = {};
    std::vector<FundPrefix> susSources = {};
    std::vector<FundPrefix> otherLinks = {};
    std::vector<FundPrefix> otherSources = {};
    bool listsOthers = true; // lists of other actions are stored, be they empty
};

// A stored list of prefixes.
struct FundList
{
    QString suffix; // of its name, behind "RREO_ANEXO12"
    QString title;
    QString group; // its columns
    QString code;
    bool hasSources; // or else links
};

const std::array<FundList, 4> &fundLists();
std::vector<Field> fieldsOf(const FundList &list);

// `name` is what the lists of a kind of period begin with: "RREO_MES_ANEXO12".
HealthFunding loadFunding(StoredDatasets &store, const QString &name, const FundPrefix &sus);

// Conditions on the expense that these prefixes pay for, with the parameters that they name.
class FundConditions
{
public:
    // A link may be asked of the commitment (DESPES) or of its line of the budget (DESDIS).
    QString ofLinks(const std::vector<FundPrefix> &links, const QString &groupOwner,
                    const QString &codeOwner);
    QString ofSources(const std::vector<FundPrefix> &sources);
    // Budget lines of other groups, under codes that begin like that of the link.
    QString outsideGroup(const FundPrefix &link);

    const Parameters &parameters() const { return m_parameters; }

private:
    QString startsWith(const QString &column, const QString &prefix);
    QString any(const std::vector<FundPrefix> &prefixes, const QString &group, const QString &code);

    Parameters m_parameters;
};
