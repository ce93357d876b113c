/*
 * Settles whose expense is reported and checks whether the books can tell the entities apart.
 * powerOf comes first, because countedChamber needs its answer to decide between one entity and
 * all of them; scopeIn then carries that choice over to the books of another year. entityFaults
 * only gathers messages and leaves it to the caller what to do with them.
 */
#include "rgf/annex01/personnel_entities.h"

#include "frame/data/entity_kind.h"

using namespace Qt::StringLiterals;

namespace {

// Entities are told apart since then.
constexpr int oldestLayout = 1384;

bool isOutdated(Connection &connection)
{
    // A null version number turns into 0 and so counts as outdated.
    return connection.value(u"SELECT NROSCRIPT FROM VERSAO"_s).toInt() < oldestLayout;
}

// Null can mean that no row matches or that the matching row has no entity; entityFaults tells the
// two apart with a second query.
QVariant firstEntity(Connection &connection, const QString &condition)
{
    return connection.value(u"SELECT DISTINCT EMPRESA FROM DESDIS WHERE "_s + condition);
}

const QString legislative = u"FUNCAO = '01'"_s;

bool mixesEntities(Connection &connection)
{
    const QVariant chamber = firstEntity(connection, legislative);
    // Two null answers would compare as equal, so books without expense of a chamber have to be
    // ruled out first.
    return !chamber.isNull() && chamber == firstEntity(connection, u"FUNCAO <> '01' AND PODER <> '01'"_s);
}

} // namespace

Power powerOf(Connection &connection, const ChosenEntity &chosen)
{
    // Consolidation goes before the kind of entity: a chamber chosen together with it still
    // reports the whole town.
    if (chosen.consolidated)
        return Power::Municipality;
    return isLegislativeInMenus(connection, chosen.entity) ? Power::Chamber : Power::Executive;
}

int countedChamber(Power power, const ChosenEntity &chosen)
{
    return power == Power::Chamber ? chosen.entity.toInt() : 0;
}

PersonnelScope scopeIn(Connection &otherYear, const PersonnelScope &scope)
{
    // Only the copy changes, so the caller's scope still fits its own year. If the chamber has
    // code 2 here but the other year knows only 1 as a chamber, the copy gets 1. Where that year
    // has no chamber at all, the code stays, and a scope with chamber 0 passes through as it is.
    PersonnelScope other = scope;
    if (scope.chamber != 0 && !isChamber(otherYear, QString::number(scope.chamber))) {
        const QVariant chamber =
            otherYear.value(u"SELECT FIRST 1 EMPRESA FROM TABEMPRESA WHERE TIPO = 2 ORDER BY EMPRESA"_s);
        if (!chamber.isNull())
            other.chamber = chamber.toInt();
    }
    return other;
}

QStringList entityFaults(Connection &year, Connection *previous, int exercise)
{
    QStringList faults;
    if (isOutdated(year))
        faults << u"Atualize a estrutura dos arquivos(TABDEF) do atual exercício (%1)"_s.arg(exercise);
    if (mixesEntities(year)) {
        faults << u"As entidades das fichas da despesa devem ser entidades diferentes entre as fichas da "
                  "camara e da prefeitura! Verifique também se não existem fichas da camara na entidade "
                  "prefeitura, ou fichas da prefeitura com a entidade camara! Altere as fichas da "
                  "despesa! E classifique as entidades corretamente!"_s;
    }
    const QVariant chamber = firstEntity(year, legislative);
    // Rows of function 01 that exist without an entity are a fault; no such rows at all just means
    // that these books hold no chamber. Asking for FICHA shows which it is.
    if (chamber.isNull() &&
        !year.value(u"SELECT FIRST 1 FICHA FROM DESDIS WHERE "_s + legislative).isNull()) {
        faults << u"As entidades das fichas da despesa não estão definidas! Altere as fichas da despesa "
                  "do exercício atual! E classifique as entidades corretamente!"_s;
    }
    // A null `previous` means that there are no books of the year before to check.
    if (!previous)
        return faults;
    if (exercise >= 2005 && isOutdated(*previous)) {
        faults << u"Esse relatório utiliza informações do exercício anterior! Portanto atualize a "
                  "estrutura dos arquivos(TABDEF) do ano de %1"_s.arg(exercise - 1);
    }
    if (exercise >= 2005 && mixesEntities(*previous)) {
        faults << u"As entidades das fichas da despesa devem ser entidades diferentes entre as fichas da "
                  "camara e da prefeitura! Altere as fichas da despesa do exercício anterior! E "
                  "classifique as entidades corretamente!"_s;
    }
    if (chamber.toString().size() > 3) {
        faults << u"O número da entidade no cadastro de entidades contábeis, deve possuir somente 2 "
                  "dígitos, altere o cadastro de entidades e mude o código para 2 dígitos apenas!"_s;
    }
    return faults;
}
