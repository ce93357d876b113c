/*
 * Reads the fiscal target stored under a name, or creates and stores it when there is none, so
 * that callers get at least one row.
 */
#include "rreo/annex05/fiscal_target.h"

using namespace Qt::StringLiterals;

std::vector<Field> fiscalTargetFields()
{
    return {{u"NOME"_s, FieldType::Text, 100}, {u"VALOR"_s, FieldType::Currency}};
}

Table fiscalTarget(StoredDatasets &store, const QString &name)
{
    if (std::optional<Table> stored = store.LOAD_XML_DB(name, fiscalTargetFields());
        stored && !stored->isEmpty())
        return *stored;
    const QString ofBimesters = u"RREO_ANEXO05_METAFISCAL.XML"_s;
    // The recursion goes one step deep, because the bimesters' own name starts from 0. If 500 is
    // stored for the bimesters, a month without a target starts with 500.
    const double known = name == ofBimesters ? 0 : fiscalTarget(store, ofBimesters).amount(0, u"VALOR");
    Table target(fiscalTargetFields());
    target.append(
        {{u"NOME", u"META DE RESULTADO NOMINAL FIXADA NO ANEXO DE METAS FISCAIS DA LDO P/ O EXERCÍCIO DE "
                   "REFERÊNCIA"_s},
         {u"VALOR", known}});
    target.acceptChanges();
    store.change(name, [&target](const std::optional<Table> &stored) -> std::optional<Table> {
        if (stored && !stored->isEmpty()) // typed on another workstation meanwhile
            return std::nullopt;
        return target;
    });
    return target;
}
