#include "platform/files/ini_file.h"

#include "platform/base/win1252.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFile>
#include <QLockFile>
#include <QStringDecoder>

using namespace Qt::StringLiterals;

namespace {

struct Contents
{
    QStringList lines; // a carriage return at their end stays
    bool utf8 = false; // as an editor of this system leaves a file with accents
};

Contents contentsOf(const QByteArray &bytes)
{
    QStringDecoder decoder(QStringDecoder::Utf8);
    const QString text = decoder(bytes);
    if (decoder.hasError())
        return {win1252::decode(bytes).split(u'\n')};
    return {text.split(u'\n'), text.size() != bytes.size()};
}

struct Place
{
    qsizetype key = -1;        // the key's line
    qsizetype sectionEnd = -1; // where the section takes another key
};

Place find(const QStringList &lines, const QString &section, const QString &key)
{
    Place place;
    bool inside = false;
    for (qsizetype i = 0; i < lines.size(); ++i) {
        const QStringView line = QStringView(lines[i]).trimmed();
        if (line.startsWith(u'[')) {
            if (inside)
                break;
            inside = line.compare(u'[' + section + u']', Qt::CaseInsensitive) == 0;
        }
        if (!inside || line.isEmpty())
            continue;
        place.sectionEnd = i + 1;
        const qsizetype equals = line.indexOf(u'=');
        if (equals > 0 && line.first(equals).trimmed().compare(key, Qt::CaseInsensitive) == 0) {
            place.key = i;
            break;
        }
    }
    return place;
}

} // namespace

QString IniFile::read(const QString &section, const QString &key, const QString &fallback) const
{
    QFile file(nativePath(m_path));
    const Contents contents = contentsOf(file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray());
    const Place place = find(contents.lines, section, key);
    if (place.key < 0)
        return fallback;
    const QString &line = contents.lines[place.key];
    const QString value = line.sliced(line.indexOf(u'=') + 1).trimmed();
    const bool quoted = value.size() > 1 && (value.front() == u'"' || value.front() == u'\'') &&
                        value.front() == value.back();
    return quoted ? value.sliced(1, value.size() - 2) : value;
}

void IniFile::write(const QString &section, const QString &key, const QString &value) const
{
    // Where no lock can be made the file cannot be written either, which writeFile() tells.
    QLockFile alone(nativePath(m_path) + ".lock"_L1);
    alone.setStaleLockTime(3000); // a program on another machine may have ended without a word
    alone.lock();

    // A file that is there but cannot be read now must not be replaced by one line.
    const bool isThere = QFile::exists(nativePath(m_path));
    Contents contents = contentsOf(isThere ? readFile(m_path) : QByteArray());
    QStringList &lines = contents.lines;
    const QString ending = lines.size() < 2 || lines.front().endsWith(u'\r') ? u"\r"_s : QString();
    if (!lines.back().isEmpty()) {
        lines.back() += ending;
        lines << QString();
    }
    QString line = key + u'=' + value;
    line.replace(u'\r', u' ').replace(u'\n', u' ').append(ending);

    const Place place = find(lines, section, key);
    if (place.key >= 0) {
        lines[place.key] = line;
    } else if (place.sectionEnd >= 0) {
        lines.insert(place.sectionEnd, line);
    } else {
        lines.insert(lines.size() - 1, u'[' + section + u']' + ending);
        lines.insert(lines.size() - 1, line);
    }
    const QString text = lines.join(u'\n');
    writeFile(m_path, contents.utf8 ? text.toUtf8() : win1252::encode(text));
}
