#pragma once

#include <QHash>
#include <QString>

// Under which key a line of the court's layout stands in a stored result.
//
// Written as "1-7>1-7; 8>20; 36>DEDUÇÕES (X)": a range takes its keys in order, anything else is one key.
class LineMap
{
public:
    // Throws DatasetError when the two sides of a range differ in length or a line occurs twice.
    explicit LineMap(QStringView text);

    // Lines are compared to the letter, "08" is not "8". Empty for a line that has no key.
    QString key(const QString &line) const { return m_keys.value(line); }

private:
    void add(const QString &line, const QString &key);

    QHash<QString, QString> m_keys;
};
