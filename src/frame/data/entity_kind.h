#pragma once

#include "platform/database/connection.h"

// Who counts as a legislative chamber. Each place of the program has a rule of its own, kept here side by
// side. `chosen` is the entity that was chosen in the main window; empty: none.

// The entity's record says so.
bool isChamber(Connection &connection, const QString &entity);

enum class ClientKind { Executive, Chamber, NamedLikeChamber };

// The installation's own entity, at the start of the program. One without a record is known by its name.
ClientKind clientKind(Connection &connection);

// Whether the installation is the municipality's own, whose reports can have the chamber's data in them. One
// without a record is, unless it is named like a chamber. Every other one types the net current revenue
// (RCL), since its own books have none of the town's.
bool isMunicipality(Connection &connection);

// The menus of the reports, and what the law limits: of a chosen entity the record alone decides, whatever
// its name.
bool isLegislativeInMenus(Connection &connection, const QString &chosen);

// The typing of earlier years' data: only chambers are ever chosen.
bool isLegislativeInTypedData(Connection &connection, const QString &chosen);
