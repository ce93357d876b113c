#pragma once

#include "frame/data/BaseDados.h"
#include "platform/report/report.h"
#include "rgf/article42/article42.h"

// The printed statement; `logo` is the entity's picture, if it has one.
Report article42Report(const Article42 &figures, const Article42Input &input, const Cabecalho &entity,
                       const QByteArray &logo);
