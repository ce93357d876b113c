#pragma once

#include <QString>

#include <vector>

// Reads the tags of a data packet one after the other. Packets are not always well-formed XML: values hold
// references to control characters, and some writers close an element twice. Text between tags is skipped.
class XmlTags
{
public:
    struct Attribute
    {
        QStringView name;
        QString value;
    };

    enum Kind { Opens, Closes, StandsAlone };

    explicit XmlTags(QStringView text)
        : m_rest(text)
    {
    }

    // Moves to the next tag. Throws DatasetError when the text ends before or inside it.
    void next();

    Kind kind() const { return m_kind; }
    QStringView name() const { return m_name; }
    const std::vector<Attribute> &attributes() const { return m_attributes; }
    // Names are compared without regard to case; empty when there is no such attribute.
    QString attribute(QStringView name) const;

    bool opens(QStringView name) const { return m_kind != Closes && is(name); }
    bool closes(QStringView name) const { return m_kind == Closes && is(name); }

private:
    bool is(QStringView name) const { return m_name.compare(name, Qt::CaseInsensitive) == 0; }
    void skipBlanks();
    void skipPast(QStringView end);
    QStringView takeName();
    void readAttributes();

    QStringView m_rest;
    Kind m_kind = StandsAlone;
    QStringView m_name;
    std::vector<Attribute> m_attributes;
};
