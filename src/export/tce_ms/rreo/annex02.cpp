#include "export/tce_ms/lrf/lrf_values.h"
#include "export/tce_ms/rreo/rreo_builders.h"
#include "frame/routines/text_routines.h"

using namespace Qt::StringLiterals;

namespace {

// A subfunction without any of these is left out.
constexpr QStringView decisive =
    u"DOT_INICIAL CRED_ADD DOT_ATUAL DEMP_PER DEMP_ACUM DEMP_TPERC DLIQ_PER DLIQ_ACUM "
    "DLIQ_TPERC SALDO";
// The file's columns, in its order.
constexpr QStringView written =
    u"DOT_INICIAL DOT_ATUAL DEMP_PER DEMP_ACUM DEMP_PERC SALDOEMP DLIQ_PER DLIQ_ACUM "
    "DLIQ_TPERC SALDO";
constexpr QStringView carriedOver = u"RP_NAO_PROCESSADO"; // known at the end of the year

bool hasAmounts(const Table &lines, int row, bool closesYear)
{
    const auto isAmount = [&](QStringView column) { return lines.amount(row, column) != 0; };
    return std::ranges::any_of(decisive.split(u' '), isAmount) || (closesYear && isAmount(carriedOver));
}

// The subfunctions of a block. A function's own row has its code in both columns.
void append(std::vector<LrfLine> &result, const Table &lines, int GRUPO, const QString &tipofuncao,
            bool closesYear)
{
    for (const int row : lines.rows()) {
        const QString function = lines.text(row, u"FUNCAO");
        const QString subfunction = lines.text(row, u"CODIGO");
        if (lines.integer(row, u"GRUPO") != GRUPO || function == subfunction ||
            !hasAmounts(lines, row, closesYear))
            continue;
        result.push_back({.tipofuncao = tipofuncao,
                          .funcao = function,
                          .subfuncao = subfunction,
                          .descricao = RetiraAcentos(lines.text(row, u"NOME").trimmed()),
                          .coluna = lrfValues(lines, row, written) +
                                    lrfValues(lines, row, closesYear ? carriedOver : QStringView())});
    }
}

} // namespace

// The town's own functions take the place of a layout.
std::vector<LrfAnnex> GeraAnexoRREO2(LrfRun &run)
{
    const Table &expense = run.source.require(u"RREO_ANEXO02_DES"_s);
    if (expense.isEmpty())
        return {};
    LrfGroup group{u"1"_s, u"Grupo 1"_s};
    append(group.linhas, expense, 3, u"1"_s, run.closesYear()); // paid to the town's own entities
    append(group.linhas, expense, 1, u"2"_s, run.closesYear());
    return {{u"2"_s, u"Anexo II - RREO"_s, u"1"_s, {group}}};
}
