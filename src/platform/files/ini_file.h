#pragma once

#include <QString>

// An INI file as the suite's programs share it: 8-bit text, sections and keys without regard to case. Every
// call reads the file anew, and writing changes one key and leaves every other line as it was, also where
// another program writes at the same time.
class IniFile
{
public:
    explicit IniFile(QString path)
        : m_path(std::move(path))
    {
    }

    QString read(const QString &section, const QString &key, const QString &fallback = {}) const;
    // Creates the file when there is none. Throws Error when it cannot be written.
    void write(const QString &section, const QString &key, const QString &value) const;

private:
    QString m_path;
};
