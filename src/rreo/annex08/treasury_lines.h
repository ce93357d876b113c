#pragma once

#include "rreo/annex08/education_layout.h"

#include <span>

// The lines that the Treasury prescribes, those of single states among them.
std::span<const EducationLine> treasuryLines();
