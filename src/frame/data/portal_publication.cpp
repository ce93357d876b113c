/*
 * Stores a report's PDF in TAB_TRANSP_WEB and tells who may do so. GravaTranspWeb() gets the PDF
 * from a file or a producer and hands its bytes to publish(), which finds the report's rows or
 * appends one, fills them and writes them back in one transaction. Storing does not ask for the
 * right to publish; PodePublicarWeb() answers that beforehand. Errors end in these two functions,
 * as a message or as a plain no.
 */
#include "frame/data/portal_publication.h"

#include "frame/cipher/ECripto.h"
#include "frame/data/BaseDados.h"
#include "frame/data/classe.cadcli.h"
#include "frame/data/command_line.h"
#include "platform/base/messages.h"
#include "platform/database/apply_changes.h"
#include "platform/files/paths.h"
#include "platform/files/text_file.h"

#include <QFile>
#include <QTemporaryDir>

using namespace Qt::StringLiterals;

namespace {

const QString portal = u"TAB_TRANSP_WEB"_s;
constexpr int publishingRight = 20; // its place in a user's rights

bool takesPart(Connection &connection)
{
    return connection.value(u"SELECT TRANSP_WEB FROM CADCLI"_s + RetornaFiltroDB({}, u"WHERE"_s))
               .toString() == "S"_L1;
}

int entityNumber()
{
    Tdm *data = Tdm::instance();
    // Without a Tdm instance the number is negative, which stands for none.
    return data ? data->CadCli().DB() : -1;
}

// What is published already: the rows of its period, or else those without one, which stand for any.
Table published(Connection &connection, const PublishedReport &report)
{
    // Rows of the period come before those without one, and publish() relies on that order when it
    // goes by row 0.
    return connection.query(
        u"SELECT * FROM TAB_TRANSP_WEB WHERE EXERCICIO = :EXERCICIO AND ENTIDADE = :ENTIDADE"
        " AND GRUPO = :GRUPO AND SUBGRUPO = :SUBGRUPO AND CODIGOREL = :CODIGOREL"
        " AND (PERIODO = :PERIODO OR PERIODO IS NULL)"_s +
            RetornaFiltroDB({}, u"AND"_s) + u" ORDER BY PERIODO NULLS LAST"_s,
        {{u"EXERCICIO"_s, report.Exercicio},
         {u"ENTIDADE"_s, report.Entidade},
         {u"GRUPO"_s, report.Grupo},
         {u"SUBGRUPO"_s, report.SubGrupo},
         {u"CODIGOREL"_s, report.CodigoRel},
         {u"PERIODO"_s, report.Periodo}});
}

void appendRow(Table &table)
{
    const int row = table.append({{u"CODIGO", 0}}); // the database gives the real one
    // Not every database has these two columns, so each is set only where the query brought it.
    if (table.has(u"PK_TAB_TRANSP_WEB"))
        table.set(row, u"PK_TAB_TRANSP_WEB", -1);
    if (table.has(u"DB"))
        table.set(row, u"DB", entityNumber());
}

void fill(Table &table, int row, const PublishedReport &report, const QByteArray &pdf)
{
    table.set(row, u"EXERCICIO", report.Exercicio);
    table.set(row, u"GRUPO", report.Grupo);
    table.set(row, u"SUBGRUPO", report.SubGrupo);
    table.set(row, u"RELATORIO", report.Relatorio);
    table.set(row, u"CODIGOREL", report.CodigoRel);
    table.set(row, u"PDF", pdf);
    for (const auto &[column, value] : {std::pair(u"ITEM"_s, report.Item),
                                        {u"PERIODO"_s, report.Periodo},
                                        {u"ENTIDADE"_s, report.Entidade}}) {
        // An empty value is skipped, so a replaced row keeps the item, period or entity that it
        // had.
        if (!value.isEmpty())
            table.set(row, column, value);
    }
}

void publish(Connection &connection, const PublishedReport &report, const QByteArray &pdf)
{
    Transaction alone(connection, portal); // two stations would make a row each
    Table table = published(connection, report);
    if (table.isEmpty())
        appendRow(table);
    // Where there are several rows all the same, readers may come upon any of them.
    const QVariant period = table.value(0, u"PERIODO");
    // For period "3" and rows "3", "3" and null, the first two are filled and the third stays.
    // With only null rows, all of them are filled and become rows of "3". The period is copied
    // before the loop because fill() overwrites that column.
    for (const int row : table.rows()) {
        if (table.value(row, u"PERIODO") == period)
            fill(table, row, report, pdf);
    }
    QStringList keys = {u"CODIGO"_s};
    if (table.has(u"PK_TAB_TRANSP_WEB"))
        keys << u"PK_TAB_TRANSP_WEB"_s;
    applyChanges(connection, table, {.table = portal, .keys = keys});
    alone.commit();
}

} // namespace

bool VerificaPermissaoPublicar(Connection &Connection)
{
    // One cipher object serves both directions: it turns the user code into the hex text that
    // SENHA is searched for, then the stored rights back into plain text.
    TEvCriptografa cipher;
    cipher.setText(userCode());
    if (cipher.CriptoHex().isEmpty())
        return false;
    const QVariant rights = Connection.value(u"SELECT PERMISSAO FROM SENHA WHERE CODIGO = :CODIGO"_s +
                                                 RetornaFiltroDB({}, u"AND"_s),
                                             {{u"CODIGO"_s, cipher.CriptoHex()}});
    cipher.setCriptoHex(rights.toString().trimmed());
    // mid() counts from 0, so right 20 is the character at index 19; a text that is too short
    // gives an empty string and thus no right.
    return cipher.Text().mid(publishingRight - 1, 1) == "S"_L1;
}

bool PodePublicarWeb(Connection &Connection)
{
    // A developer passes before any query, whatever CADCLI and SENHA say.
    if (isDeveloper())
        return true;
    try {
        return takesPart(Connection) && VerificaPermissaoPublicar(Connection);
    } catch (const Error &) {
        // A failed query counts as not allowed, without a message.
        return false;
    }
}

bool GravaTranspWeb(Connection &Connection, const PublishedReport &report, const QString &Arquivo,
                    const PdfProducer &Producer)
{
    try {
        // The folder is deleted with this object at the end of the try block, so a produced PDF
        // has to be read before that.
        const QTemporaryDir folder;
        QString path = nativePath(Arquivo);
        // A file that was named wins; the producer runs only when the path is empty.
        if (path.isEmpty() && Producer) {
            path = folder.filePath(report.CodigoRel + u".PDF"_s);
            Producer(path);
        }
        if (QFile::exists(path))
            publish(Connection, report, readFile(path));
        return true;
    } catch (const Error &error) {
        messages().ask({.text = u"O seguinte erro ocorreu:"_s + error.message(), .icon = Icon::None});
        return false;
    }
}
