/*
 * Turns annexes into the bytes of the court's XML file. LrfWriter opens the root element when it
 * is made, takes the annexes one by one in the order given, and closes the root in finish(), which
 * therefore comes last and only once. Everything passes through line(), which indents by the
 * current depth, and texts are escaped on the way.
 */
#include "export/tce_ms/lrf/lrf_annex.h"

#include "platform/base/whole_number.h"
#include "platform/files/latin1_xml.h"

using namespace Qt::StringLiterals;

namespace {

// Also as the value of an attribute.
QByteArray escaped(const QString &text)
{
    // Quotes are replaced after the other signs, or the ampersand of their entity would be escaped
    // again.
    return latin1Xml(text).replace('"', "&quot;");
}

class LrfWriter
{
public:
    explicit LrfWriter(const QString &schema)
    {
        line(R"(<?xml version="1.0" encoding="ISO-8859-1" standalone="yes"?>)");
        open("lrf", R"( xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance" xsi:schemaLocation=")" +
                        escaped(schema) + '"');
    }

    QByteArray finish()
    {
        close("lrf");
        return m_bytes;
    }

    void write(const LrfAnnex &annex)
    {
        open("anexo");
        number("numero", annex.numero);
        text("descricao", annex.descricao);
        text("tipo", annex.tipo);
        for (const LrfGroup &group : annex.grupos)
            write(group);
        close("anexo");
    }

private:
    void write(const LrfGroup &group)
    {
        open("grupo");
        number("numero", group.numero);
        text("descricao", group.descricao);
        for (const LrfLine &entry : group.linhas)
            write(entry);
        close("grupo");
    }

    void write(const LrfLine &entry)
    {
        open("linha");
        number("numero", entry.numero);
        number("exercicio", entry.exercicio);
        if (!entry.ente.isEmpty())
            text("ente", entry.ente);
        number("tipofuncao", entry.tipofuncao);
        number("funcao", entry.funcao);
        number("subfuncao", entry.subfuncao);
        // Unlike the other optional members, a description that is set but empty is written, as an
        // empty element; only one that is not set is left out.
        if (entry.descricao)
            text("descricao", *entry.descricao);
        for (const QString &value : entry.coluna)
            text("coluna", value);
        close("linha");
    }

    void number(const QByteArray &tag, const QString &value)
    {
        // An empty number leaves out its element. Others go through wholeNumber(), so "08" finds
        // its values as "08" but is written as 8.
        if (!value.isEmpty())
            text(tag, QString::number(wholeNumber(value)));
    }

    void text(const QByteArray &tag, const QString &value)
    {
        line('<' + tag + '>' + escaped(value) + "</" + tag + '>');
    }

    void open(const QByteArray &tag, const QByteArray &attributes = {})
    {
        line('<' + tag + attributes + '>');
        ++m_depth;
    }

    void close(const QByteArray &tag)
    {
        // The depth falls before the tag is written, so that it stands below its opening one: a
        // "linha" has 6 blanks at both ends, and its members 8.
        --m_depth;
        line("</" + tag + '>');
    }

    void line(const QByteArray &content) { m_bytes += QByteArray(2 * m_depth, ' ') + content + "\r\n"; }

    QByteArray m_bytes;
    qsizetype m_depth = 0;
};

} // namespace

QByteArray lrfFile(const std::vector<LrfAnnex> &annexes, const QString &schema)
{
    LrfWriter writer(schema);
    for (const LrfAnnex &annex : annexes)
        writer.write(annex);
    return writer.finish();
}
