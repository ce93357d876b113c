#pragma once

#include "platform/database/connection.h"

// The units of the administrative structure. `entityFilter` limits a query to the entity, as FiltraDB() gives
// it for an alias and a connector.
using EntityFilter = std::function<QString(const QString &alias, const QString &connector)>;

// A code and a name typed together find what fits either.
Table budgetUnits(Connection &connection, const QString &code, const QString &name,
                  const EntityFilter &entityFilter);

// The units with a budget that the user may see; nothing when the user is not limited to some. The user's
// code is enciphered, as the rights keep it; without one, as where the cipher has no key, nobody knows who it
// is: then nothing may be seen as soon as anybody is limited.
std::optional<Table> permittedUnits(Connection &connection, const QString &user,
                                    const EntityFilter &entityFilter);
