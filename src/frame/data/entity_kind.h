#pragma once

#include "platform/database/connection.h"

// Who counts as a legislative chamber. Each place of the program has a rule of its own, kept here side by
// side. `chosen` is the entity that was chosen in the main window; empty: none.

// The entity's record says so.
bool isChamber(Connection &connection, const QString &entity);

// Whether the installation is the municipality's own, whose reports can have the chamber's data in them. One
// without a record is.
bool isMunicipality(Connection &connection);

enum class ClientKind { Executive, Chamber, NamedLikeChamber };

// The installation's own entity, at the start of the program. One without a record is known by its name.
ClientKind clientKind(Connection &connection);

// The menus of the reports: of a chosen entity the record alone decides, whatever its name.
bool isLegislativeInMenus(Connection &connection, const QString &chosen);

// The typing of earlier years' data: only chambers are ever chosen.
bool isLegislativeInTypedData(Connection &connection, const QString &chosen);
