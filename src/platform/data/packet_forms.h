#pragma once

#include "platform/data/packet.h"

// The two forms of a packet, and what their readers share.
namespace packet {

bool isCompact(const QByteArray &packet);
Table readCompact(const QByteArray &packet);
Table readXml(const QByteArray &packet);

[[noreturn]] void damaged(const QString &what, QStringView detail = {});

// Text of unknown origin: UTF-8 when the bytes allow it, else the suite's 8-bit set.
QString decodeText(const QByteArray &bytes);

// The state of a stored row is a set of bits; an original that was changed later and a deleted row are no
// current data.
constexpr bool isCurrent(int rowState)
{
    return (rowState & 3) == 0;
}

} // namespace packet
