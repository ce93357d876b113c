#pragma once

#include "frame/cipher/ECripto.h"

#include <array>
#include <optional>

// The records that the suite's main module and this program exchange: fields at fixed places, each a length
// byte and enciphered text.
namespace launcher {

struct Answer
{
    QString user;
    std::array<QString, 5> texts;
    QString token;
    QString loggedIn;
    QString permission;
    QString DB;
};

// This window's number, the token that the answer must return, and the number of this module.
QByteArray request(const TEvCriptografa &cipher, const std::array<QString, 3> &values);

// Nothing for a record that is too short or holds something else.
std::optional<Answer> readAnswer(const TEvCriptografa &cipher, const QByteArray &record);

} // namespace launcher
