/*
 * Reads how the entity wants its reports from its settings tables, with new queries at each call.
 * Flags are stored as text, "S" or for RD "T", and whatever is null or differs counts as off. Two
 * rules come from the installation's settings instead, as lists of CNPJs separated by semicolons
 * that isAmong() compares with the entity's own.
 */
#include "frame/data/parameters.h"

#include "frame/config/settings.h"
#include "frame/routines/funcoes_tce.h"

using namespace Qt::StringLiterals;

namespace {

// Whether the entity is one of those, listed by CNPJ.
bool isAmong(Connection &connection, const QString &entities)
{
    const QString entity = SoNumeros(connection.value(u"SELECT CGC FROM CADCLI"_s).toString());
    const QStringList CNPJs = entities.split(u';');
    // Both sides pass through SoNumeros() so that they are compared in the same form. An entity
    // without a number matches nothing; otherwise it would equal the one empty entry that
    // splitting an empty list gives.
    return !entity.isEmpty() &&
           std::ranges::any_of(CNPJs, [&](const QString &CNPJ) { return SoNumeros(CNPJ) == entity; });
}

} // namespace

ReportParameters reportParameters(Connection &connection)
{
    ReportParameters result;
    result.RD = connection.value(u"SELECT FIRST 1 RD FROM PARAMEDU"_s).toString() == "T"_L1;
    const Table budget = connection.query(u"SELECT FIRST 1 * FROM PARAMORC"_s);
    // RD is set by now and is returned even when PARAMORC has no row; the other members keep their
    // defaults.
    if (budget.isEmpty())
        return result;
    // Last year's database may know fewer of them.
    const auto chosen = [&budget](QStringView column) {
        return budget.has(column) && budget.text(0, column) == "S"_L1;
    };
    result.EMPENHADOSTN = chosen(u"EMPENHADOSTN");
    result.EMPENHADOSPR = chosen(u"EMPENHADOSPR");
    result.ANX_DP_ELEMENTO_34 = chosen(u"ANX_DP_ELEMENTO_34");
    result.EXPORTLRF = chosen(u"EXPORTLRF");
    result.DTPUBLICACAO = budget.value(0, u"DTPUBLICACAO").toDate();
    result.LEI = budget.text(0, u"LEI");
    result.VINGRUPO_SUS = budget.text(0, u"VINGRUPO_SUS");
    result.VINCODIGO_SUS = budget.text(0, u"VINCODIGO_SUS");
    return result;
}

bool leavesOutDeductedEarnings(Connection &connection)
{
    return isAmong(connection, settings::withoutDeductedEarnings());
}

bool countsOnlyReferencedDeductions(Connection &connection)
{
    return isAmong(connection, settings::onlyReferencedDeductions());
}

bool UtilizaPCASP(Connection &connection)
{
    return connection.value(u"SELECT PCASP FROM CADCLI"_s).toString() == "S"_L1;
}

std::vector<Signature> reportSignatures(Connection &connection)
{
    const Table table = connection.query(u"SELECT * FROM PARAMRELATORIO WHERE ID = 1"_s);
    // ASSINAR577 switches all signatures at once, and null reads as not wanted.
    if (table.isEmpty() || table.text(0, u"ASSINAR577") != "S"_L1)
        return {};
    std::vector<Signature> result;
    for (const auto &[name, role, document] : {std::tuple(u"NOME1", u"CARGO1", u"CPF1"),
                                               {u"NOME2", u"CARGO2", u"CPF2"},
                                               {u"NOME3", u"CARGO3", u"CPF13"}}) {
        const Signature signature{table.text(0, name), table.text(0, role), table.text(0, document)};
        // A document number alone makes no signature: name or role must hold more than blanks.
        // Gaps close up, so with only NOME2 filled the result has one entry.
        if (!(signature.name + signature.role).trimmed().isEmpty())
            result.push_back(signature);
    }
    return result;
}
