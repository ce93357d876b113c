/*
 * Decides from TABEMPRESA.TIPO, and failing that from the client's name in CADCLI, whether an
 * entity is a chamber. The later functions fall back on clientKind() when no entity was chosen or
 * the installation's type is null. Nothing is kept between calls, so a changed record counts at
 * once.
 */
#include "frame/data/entity_kind.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView chamber = u"2";

} // namespace

bool isChamber(Connection &connection, const QString &entity)
{
    const QVariant type =
        connection.value(u"SELECT TIPO FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s, {{u"EMPRESA"_s, entity}});
    return type.toString().trimmed() == chamber;
}

ClientKind clientKind(Connection &connection)
{
    // One text carries either the type or, when that is null, the name: "2" gives Chamber, "Camara
    // X" NamedLikeChamber, and "Prefeitura X" or no row at all Executive.
    const QString kind = connection
                             .value(u"SELECT COALESCE(TABEMPRESA.TIPO, CADCLI.CLNT1) AS TIPO FROM CADCLI"
                                    " LEFT JOIN TABEMPRESA ON TABEMPRESA.EMPRESA = CADCLI.EMPRESA"_s)
                             .toString()
                             .trimmed();
    if (kind == chamber)
        return ClientKind::Chamber;
    return kind.startsWith(u'C', Qt::CaseInsensitive) ? ClientKind::NamedLikeChamber : ClientKind::Executive;
}

bool isMunicipality(Connection &connection)
{
    const QVariant kind =
        connection.value(u"SELECT E.TIPO FROM TABEMPRESA E JOIN CADCLI C ON C.EMPRESA = E.EMPRESA"_s);
    return kind.isNull() ? clientKind(connection) == ClientKind::Executive : kind.toInt() == 1;
}

bool isLegislativeInMenus(Connection &connection, const QString &chosen)
{
    return chosen.isEmpty() ? clientKind(connection) != ClientKind::Executive : isChamber(connection, chosen);
}

bool isLegislativeInTypedData(Connection &connection, const QString &chosen)
{
    return !chosen.isEmpty() || clientKind(connection) != ClientKind::Executive;
}
