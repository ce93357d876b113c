#pragma once

#include "platform/base/messages.h"

#include <optional>

// What the user is told about an exception that nobody handled; nothing when there is nothing to say.
std::optional<Message> exceptionMessage(const std::exception &error);

// Shows it. After a network failure the working year's connection is made anew, once.
void AppException(const std::exception &error);
