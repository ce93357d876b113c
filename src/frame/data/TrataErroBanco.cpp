/*
 * Turns the text of a database error into message boxes and decides what becomes of rows that a
 * save could not write. TrataErroBanco upper-cases the text once and runs it past the rules in
 * turn; a rule looks for fragments in the upper-cased copy and reports whether it has shown a box,
 * and the raw text is shown when none has. Failures come in by two paths: explainFailedSave for a
 * single error, and the function that reconcileRule returns for a row of a dataset.
 */
#include "frame/data/TrataErroBanco.h"

#include "frame/data/AppException.h"
#include "frame/data/BaseDados.h"
#include "frame/data/classe.cadcli.h"
#include "frame/routines/text_routines.h"
#include "platform/base/messages.h"
#include "platform/base/termination.h"

using namespace Qt::StringLiterals;

namespace {

void warn(const QString &text)
{
    messages().ask({.text = text, .icon = Icon::Warning});
}

void showError(const QString &text)
{
    messages().ask({.text = text, .caption = u"Erro"_s, .icon = Icon::Error});
}

// From the position up to the quote that closes the name of a constraint.
QString CopiaAteAspas(const QString &Msg, qsizetype position)
{
    // For a text with "FK_ITEM" in quotes and the position of its F, this gives a line break and
    // FK_ITEM with the closing quote still on it. Without a closing quote the rest of the message
    // is taken.
    const qsizetype quote = Msg.indexOf(u'"', position);
    return u'\n' + (quote < 0 ? Msg.sliced(position) : Msg.sliced(position, quote + 1 - position));
}

// What is added after an explanation: nothing, the constraint's name cut out of the message, or
// the whole message in its upper-cased form.
enum class Detail { None, Constraint, WholeText };

struct Explanation
{
    QStringView pattern;
    QStringView otherPattern;
    QStringView text;
    Detail detail;
};

// Patterns must be in upper case, as they are looked for in the upper-cased text. An entry with
// Detail::Constraint must have no otherPattern: the name is cut from where pattern stands, and a
// match by the other one alone would give position -1. Entries don't exclude each other, so a text
// with both FK_ and PK_ gets two boxes.
constexpr Explanation explanations[] = {
    {u"VALOR_MENOR_ANULADO",
     {},
     u"Atenção!!! \r\rErro de checagem! Com essa alteração o valor poderá ficar negativo devido já existir "
     u"uma anulação! \rA Operação será cancelada.\r\r Checagem:",
     Detail::Constraint},
    {u"FK_",
     {},
     u"Atenção!!! \r\rExistem Registros que dependem do Registro que você está tentando alterar ou "
     u"excluir...\rA Operação será cancelada.\r\r Erro de chave estrangeira:",
     Detail::Constraint},
    {u"UNIQUE INDEX", u"PK_",
     u"Atenção!!! \r\rViolação de Chave Primária! Registro já Existe...\r\rA Operação será cancelada.\r",
     Detail::WholeText},
    {u"MUST HAVE A VALUE", u"VALUE \"*** NULL ***\"",
     u"Atenção!!! \r\rCampo de Preenchimento Obrigatório!!!\r\rFavor Informar um Valor", Detail::None},
    {u"COLUMN UNKNOWN",
     {},
     u"Atenção!!! \r\rCampo não encontrado na Tabela do Banco de Dados...\rEfetuar Atualização do "
     u"TABDEF...\r\rPode ser Necessário Atualizar o Banco do Exercicio Anterior\r\rErro Campo Não "
     u"Encontrado:",
     Detail::WholeText},
};

// The position is found in the upper-cased text but used on the original, so that the constraint's
// name keeps its own case. This needs both texts to have the same length, letter for letter.
bool explain(const Explanation &explanation, const QString &Msg, const QString &upper)
{
    const bool matches = upper.contains(explanation.pattern) ||
                         (!explanation.otherPattern.isEmpty() && upper.contains(explanation.otherPattern));
    if (!matches)
        return false;
    QString text = explanation.text.toString();
    if (explanation.detail == Detail::Constraint)
        text += CopiaAteAspas(Msg, upper.indexOf(explanation.pattern));
    else if (explanation.detail == Detail::WholeText)
        text += upper;
    showError(text);
    return true;
}

bool explainDeadlock(const QString &Msg, const QString &upper)
{
    if (!upper.contains("DEADLOCK"_L1))
        return false;
    warn(u"Ocorreram Problemas e o sistema será finalizado!\r\rTente novamente! Se persistir o problema"
         " entre em contato com seu representante ou suporte técnico, informando o problema"
         " abaixo.\r\rDescrição do problema: \r"_s +
         Msg);
    // This only asks for the end: control returns to TrataErroBanco, which still tries its
    // remaining rules on the same text.
    requestTermination();
    return true;
}

// Both rules that ask the database do so on a connection of their own: the one that failed may be unusable.
bool explainDiscountDetail(const QString &Msg, const QString &upper)
{
    // All four fragments must be there. A text with only some of them is left to the general
    // rules, without a query.
    for (const QStringView part :
         {u"UNQ1_DESCON_DETALHE", u"_RECEIT_DESCON_DETALHE", u"_DESCSUB", u"_SUBORD"}) {
        if (!upper.contains(part))
            return false;
    }
    try {
        Connection connection(Tdm::workingYearAddress());
        const auto parameter = [&connection](const QString &name) {
            return connection
                .value(
                    u"SELECT A.VALOR FROM CONFIG_VELT A WHERE A.MODULO = 'CONTAS' AND A.PARAMETRO = :NOME"_s +
                        RetornaFiltroDB(u"A"_s, u"AND"_s),
                    {{u"NOME"_s, name}})
                .toString()
                .trimmed();
        };
        const QString byDetail = parameter(u"RECEITA_DETALHE"_s);
        if (byDetail != "N"_L1 && byDetail != "ME"_L1 && parameter(u"CTA_PAG_DESCO"_s) != "N"_L1)
            return false;
    } catch (const Error &) {
        // When the settings can't be read, this rule stays silent and the message goes on to the
        // others.
        return false;
    }
    warn(u"Violação de Chave Única de Detalhamento ao inserir descontos de pagamento!\r\rConforme"
         " parametrizado, o sistema está controlando o saldo financeiro do desconto pelo Detalhamento da"
         " Ficha de Receita. \r\rVerifique se existe Detalhamento da Conta Corrente igual o Detalhamento da"
         " Ficha de Receita. \r\rOBS: Esta verificação ocorre independente do Detalhamento da Conta"
         " Corrente possuir data de encerramento. \r\rDescrição do problema: \r"_s +
         Msg);
    return true;
}

// The suite's own messages with their plain letters in upper case.
bool isLocked(const QString &upper)
{
    return upper.contains(u"OPERAçãO NãO PERMITIDA, BANCO DE DADOS BLOQUEADO!"_s) ||
           upper.contains(u"FALHA CATASTRóFICA"_s);
}

// False when nobody can be asked who locked the database.
bool explainLock(const QString &Msg)
{
    Table lock;
    try {
        lock =
            Connection(Tdm::workingYearAddress()).query(u"SELECT BLOQBANCO, BLOQNOME, BLOQMSG FROM CADCLI"_s);
    } catch (const Error &) {
        return false;
    }
    // Without a lock in force the database's own text is shown as it came. That counts as
    // explained, so no second box with the same text follows.
    if (lock.isEmpty() || lock.text(0, u"BLOQBANCO") != "S"_L1) {
        showError(Msg);
        return true;
    }
    // The three texts go in with a single arg() call, so that a "%1" or "%3" typed in the user's
    // message is not taken for a placeholder.
    showError(
        u"Atenção!!! \r\rOperação não permitida, banco de dados bloqueado para manutenção!\r\rA Operação será"
        " cancelada.\r\rUsuário responsável pelo bloqueio: %1\rMensagem do usuário: %2\r\rErro:%3"_s.arg(
            lock.text(0, u"BLOQNOME"), lock.text(0, u"BLOQMSG"), Msg));
    return true;
}

} // namespace

bool TrataErroBanco(const QString &Msg)
{
    const QString upper = upperPlainLetters(Msg);
    // In each of these lines the rule stands before "|| explained"; the other way round, a rule
    // that matched would keep the later ones from being called.
    bool explained = explainDiscountDetail(Msg, upper);
    explained = explainDeadlock(Msg, upper) || explained;
    for (const Explanation &explanation : explanations)
        explained = explain(explanation, Msg, upper) || explained;
    // The result replaces what was found so far: if the lock can't be read, the plain box below
    // appears even after another rule has shown its own.
    if (isLocked(upper))
        explained = explainLock(Msg);
    if (!explained)
        showError(u"Ocorreram Problemas...\r"_s + Msg);
    return true;
}

// Only what the database refused has a text worth matching against the rules. A lost connection is
// taken out by its own type, even where it is a DatabaseError too, and goes to AppException like
// any other error.
void explainFailedSave(const Error &error)
{
    const bool refused =
        dynamic_cast<const DatabaseError *>(&error) && !dynamic_cast<const ConnectionLost *>(&error);
    if (refused)
        TrataErroBanco(error.message());
    else
        AppException(error);
}

namespace {

// One dataset's way with failed rows: whether the user is told, and whether a failed deletion is
// answered with Cancel instead of Skip.
struct ReconcileRule
{
    QStringView dataset;
    bool tells;
    bool cancelsDeletions;
};

// With cdsReceit, for example, a failed deletion gives Cancel and a failed insertion Skip, both
// without a box. Names are compared exactly, capitals included, so CdsValidaCatec must be spelled
// here as its callers pass it.
constexpr ReconcileRule reconcileRules[] = {
    {u"cdsVinGru", true, true},      {u"cdsClasse", true, true},     {u"cdsAUX", true, true},
    {u"cdsReceit", false, true},     {u"cdsUnidade", false, true},   {u"cdsClasseA", false, true},
    {u"cdsRecTab", true, false},     {u"cdsRecorc", true, false},    {u"cdsParamOrc", true, false},
    {u"CdsValidaCatec", true, true}, {u"CDSCONPLA_TCE", true, true},
};

// The rule for cdsVinCod alone. It doesn't go through TrataErroBanco: a text with UNIQUE in any
// case is told as a code already taken, any other is shown as it is, and the row is skipped either
// way.
OnFailure explainLinkFailure(const Table & /*table*/, int /*row*/, const QString &message)
{
    if (message.contains("UNIQUE"_L1, Qt::CaseInsensitive)) {
        messages().ask({.text = u"Erro de Chave Primária! Esse código já existe! Escolha outro número!"_s,
                        .icon = Icon::Error});
    } else {
        messages().ask(
            {.text = u"Atenção: O seguinte erro ocorreu: \r\r%1\r\rOperação Cancelada !!!"_s.arg(message),
             .icon = Icon::None});
    }
    return OnFailure::Skip;
}

} // namespace

FailureRule reconcileRule(QStringView dataset)
{
    if (dataset == u"cdsVinCod")
        return explainLinkFailure;
    const auto found = std::find_if(std::begin(reconcileRules), std::end(reconcileRules),
                                    [dataset](const ReconcileRule &each) { return each.dataset == dataset; });
    // An unlisted name gets the same flags as cdsRecTab: the user is told, and even a failed
    // deletion is skipped.
    const ReconcileRule rule =
        found == std::end(reconcileRules) ? ReconcileRule{dataset, true, false} : *found;
    // The rule is captured by value because it outlives this call. Its dataset is only a view,
    // whose text may be gone by the time a row fails, so the body must read nothing but the two
    // flags.
    return [rule](const Table &table, int row, const QString &message) {
        if (rule.tells)
            TrataErroBanco(message);
        const bool deletion = table.state(row) == RowState::Deleted;
        return rule.cancelsDeletions && deletion ? OnFailure::Cancel : OnFailure::Skip;
    };
}
