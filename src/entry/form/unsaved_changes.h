#pragma once

#include <functional>

// Asks what becomes of typed values that are not saved, before their form lets go of them. False when the
// user would rather stay, or when they could not be saved.
bool mayLeaveUnsaved(const std::function<bool()> &save);
