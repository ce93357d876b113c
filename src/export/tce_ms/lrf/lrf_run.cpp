/*
 * Holds what the builders of the annexes share: reading a layout, filling it line by line, and
 * collecting what went wrong. A builder passes filled() a function that gives the values for a
 * group and line number; the layout alone decides which lines there are and in what order.
 */
#include "export/tce_ms/lrf/lrf_run.h"

#include "export/tce_ms/lrf/lrf_layout.h"
#include "frame/routines/text_routines.h"

using namespace Qt::StringLiterals;

void LrfRun::attempt(const std::function<void()> &part)
{
    try {
        part();
    } catch (const ResultRefused &result) {
        // An annex can be lacking in several parts of the work, but the user is told of it once.
        // Other exceptions pass through and end the run.
        if (!refused.contains(result.annex()))
            refused << result.annex();
    }
}

std::vector<LrfAnnex> LrfRun::layout(const QString &file) const
{
    return lrfLayout(layouts(file), file);
}

void LrfRun::layoutError(int annex, const QString &line, const QString &key, const QString &group)
{
    const QString place = group.isNull()
                              ? u"Linha/Ordem Inexistente: "_s + line + u'/' + key
                              : u"Linha/Ordem/Grupo Inexistente: "_s + line + u'/' + key + u'/' + group;
    // The carriage return parts the annex's message from the place, and the form groups the errors
    // by what stands before it.
    errors << u"Erro de Layout. Contate o suporte para correção do Anexo %1 \r"_s.arg(annex) + place;
}

std::vector<LrfAnnex> filled(const LrfRun &run, const QString &layout, const LrfLineValues &values)
{
    std::vector<LrfAnnex> annexes = run.layout(layout);
    for (LrfAnnex &annex : annexes) {
        for (LrfGroup &group : annex.grupos) {
            for (LrfLine &line : group.linhas)
                line.coluna = values(group.numero, line.numero);
        }
    }
    return annexes;
}

std::vector<LrfAnnex> filledPlain(const LrfRun &run, const QString &layout, const LrfLineValues &values)
{
    std::vector<LrfAnnex> annexes = filled(run, layout, values);
    for (LrfAnnex &annex : annexes) {
        for (LrfGroup &group : annex.grupos) {
            for (LrfLine &line : group.linhas)
                line.descricao = RetiraAcentos(line.descricao.value_or(QString()));
        }
    }
    return annexes;
}
