/*
 * Chooses between the two packet readers by the start of the data, and holds the error and text
 * helpers for packets.
 */
#include "platform/base/win1252.h"
#include "platform/data/packet_forms.h"

#include <QStringDecoder>

using namespace Qt::StringLiterals;

Table fromPacket(const QByteArray &packet)
{
    return packet::isCompact(packet) ? packet::readCompact(packet) : packet::readXml(packet);
}

void packet::damaged(const QString &what, QStringView detail)
{
    throw DatasetError(u"Invalid data packet: %1 %2"_s.arg(what, detail.left(80)).trimmed());
}

QString packet::decodeText(const QByteArray &bytes)
{
    // One bad sequence is enough to read all the bytes as Windows-1252.
    QStringDecoder utf8(QStringDecoder::Utf8);
    QString text = utf8(bytes);
    return utf8.hasError() ? win1252::decode(bytes) : text;
}
