#pragma once

#include <QString>

// Told under the options of the annexes that are published through the year.
inline const QString rgfDeadline = QStringLiteral("PRAZO DE ENTREGA: QUADRIMESTRAL - SEMESTRAL\n"
                                                  "Até 30 dias após o quadrimestre de referência\n"
                                                  "Até 30 dias após o semestre de referência");
