#pragma once

#include "annex/menu/not_applicable_page.h"
#include "annex/outputs/TDMMS.h"

#include <span>

// An annex of the court's files, the one of this number in the RREO and in the RGF.
struct AnnexChoice
{
    QStringView numeral;
    bool TDMMS::*ready; // in a bimester
    QStringView rreoForm;
    std::optional<NotApplicable> forChambers; // what a chamber prints in its place

    bool TDMMS::*rgfReady = nullptr;
    QStringView rgfForm = {};
};

std::span<const AnnexChoice> annexChoices();
