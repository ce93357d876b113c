#pragma once

#include "annex/lines/fund_links.h"
#include "frame/data/stored_datasets.h"

#include <array>

// The money that pays for health without counting for the minimum: the user names it by fund links or by
// fund sources.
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
