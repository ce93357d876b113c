/*
 * Looks for entities whose year is still open. One query counts each entity's entries, movements,
 * closing entries and balances of months 13 and 14, and the checks by entity then read that table.
 * Which checks apply depends on UtilizaPCASP: with it, closing entries and both closing balances
 * are asked for; without it, closing entries alone, or a record in FINAL when CONDIA_TCE is empty.
 * The first check that fails gives the message, and nullopt means that nothing was found lacking.
 */
#include "export/siconfi/dca/closing_checks.h"

#include "frame/data/parameters.h"

using namespace Qt::StringLiterals;

namespace {

// Entities with the number of their entries, each journal and balance read once.
Table countEntries(Connection &connection)
{
    // Both sums are grouped by UG before the join, so an entity meets at most one row from each
    // side and its counts aren't multiplied. The left joins keep entities that have no entries at
    // all.
    return connection.query(
        uR"(SELECT T.EMPRESA, J.LANCAMENTOS, J.MOVIMENTO, J.ENCERRAMENTO, B.MES_13, B.MES_14
          FROM TABEMPRESA T
          LEFT JOIN (SELECT UG, COUNT(*) AS LANCAMENTOS, SUM(IIF(IE = 4, 1, 0)) AS MOVIMENTO,
                            SUM(IIF(IE IN (33, 34), 1, 0)) AS ENCERRAMENTO
                       FROM CONDIA_TCE GROUP BY UG) J ON J.UG = T.EMPRESA
          LEFT JOIN (SELECT UG, SUM(IIF(MES = 13, 1, 0)) AS MES_13, SUM(IIF(MES = 14, 1, 0)) AS MES_14
                       FROM CONPLA_TCE_MES WHERE MES >= 13 GROUP BY UG) B ON B.UG = T.EMPRESA
         ORDER BY T.EMPRESA)"_s);
}

// Those that had movements and lack something.
QString entitiesWithout(const Table &entities, QStringView what)
{
    QStringList codes;
    for (const int row : entities.rows()) {
        if (entities.integer(row, what) == 0 && entities.integer(row, u"MOVIMENTO") > 0)
            codes << entities.text(row, u"EMPRESA");
    }
    return codes.join(u", "_s);
}

Message problem(const QString &text)
{
    return {.text = text, .caption = u"Geração Com Problemas!!!"_s, .icon = Icon::Error};
}

std::optional<Message> missingInNationalChart(const Table &entities)
{
    // The journal is checked first and alone: while closing entries are lacking, missing balances
    // aren't mentioned.
    const QString open = entitiesWithout(entities, u"ENCERRAMENTO");
    if (!open.isEmpty())
        return Message{.text =
                           u"Não foram encontrados Lançamentos de Finalização para a(s) Entidade(s): (%1) !\r"
                           "Finalize o Diário antes de Gerar o Relatório para o SICONFI"_s.arg(open),
                       .caption = u"Erro"_s,
                       .icon = Icon::Error};
    QString text;
    // Both months go into one message, so the user learns at once of all balances to be
    // recalculated.
    for (const int month : {13, 14}) {
        const QString missing = entitiesWithout(entities, u"MES_%1"_s.arg(month));
        if (!missing.isEmpty())
            text +=
                u"Não foram encontrados os Balancetes de Encerramento do %1º Mês para a(s) entidade(s): (%2)\r\r"_s
                    .arg(month)
                    .arg(missing);
    }
    if (text.isEmpty())
        return std::nullopt;
    return Message{.text = text +
                           u"Recalcule os Balancetes no Diário antes de Gerar o Relatório para o SICONFI"_s,
                   .caption = u"Erro"_s,
                   .icon = Icon::Error};
}

} // namespace

std::optional<Message> missingClosing(Connection &connection)
{
    const Table entities = countEntries(connection);
    if (UtilizaPCASP(connection))
        return missingInNationalChart(entities);

    if (!connection.value(u"SELECT FIRST 1 1 FROM CONDIA_TCE"_s).isNull()) {
        // Here the first entity in the order of EMPRESA ends the search, and one with no entries
        // is passed over.
        for (const int row : entities.rows()) {
            if (entities.integer(row, u"LANCAMENTOS") > 0 && entities.integer(row, u"ENCERRAMENTO") == 0)
                return problem(u"Não foram encontrados Lançamentos de Finalização para Entidade: %1 !\r"
                               "Finalize o Diário antes de Gerar o Relatório para o SICONFI"_s.arg(
                                   entities.text(row, u"EMPRESA")));
        }
        return std::nullopt;
    }
    if (!connection.value(u"SELECT TIPO FROM FINAL WHERE TIPO = 1"_s).isNull())
        return std::nullopt;
    return problem(
        u"Não foram encontrados Lançamentos de Finalização consolidado do Diário VELT. Finalize o Diário "
        "VELT na opção \"Consolidado\" antes de Gerar o Relatório para o SICONFI"_s);
}
