/*
 * Turns an exception that nobody handled into a message in Portuguese and shows it.
 * exceptionMessage() chooses by type: Abort says nothing, a DatasetError is looked up in the table
 * datasetErrors, conversion and connection errors get a fixed opening, and the rest goes to
 * otherMessage(), which looks for phrases of the database server. Lost connections are also known
 * by their words, since they can arrive under another type. After showing one, AppException() lets
 * the living Tdm reconnect.
 */
#include "frame/data/AppException.h"

#include "frame/data/BaseDados.h"

using namespace Qt::StringLiterals;

namespace {

constexpr QStringView updateStructure = u"Atualize a estrutura dos arquivos!!!";
constexpr QStringView updateDatabase =
    u"Como: \"Módulo Principal\"- Menu \"Utilitarios\"-\"Atualização da Base de Dados\" !!!";
constexpr QStringView correctStructure =
    u"Entre no \"Módulo Principal\"- Menu \"Utilitarios\"-\"Correção da Base"
    " de Dados\" - \"Correção da Estrutura\"!!!";

// What follows the mark, up to the end mark or the end of the text.
QString between(const QString &text, const QString &mark, const QString &end = {})
{
    // A missing mark puts the start at the end of the text, so the result is empty and sliced()
    // stays in range. The mark is found in any case, the end mark only as written. "Field 'NOME'
    // not found" between "Field '" and "'" gives NOME.
    const qsizetype found = text.indexOf(mark, 0, Qt::CaseInsensitive);
    const qsizetype from = found < 0 ? text.size() : found + mark.size();
    const qsizetype to = end.isEmpty() ? -1 : text.indexOf(end, from);
    return text.sliced(from, (to < 0 ? text.size() : to) - from);
}

// The name after "Field", which stands in single quotes.
QString fieldIn(const QString &text)
{
    return between(text, u"Field '"_s, u"'"_s);
}

QString missingField(const QString &text)
{
    // In "qryContas: Field 'NOME' not found" the word Field starts at 11, so the first 9
    // characters, "qryContas", are the table. A text that begins with Field would give -2, which
    // max() turns into an empty name.
    const QString table = text.first(std::max<qsizetype>(0, text.indexOf("Field"_L1) - 2)); // without ": "
    return u"O Campo \"%1\" não foi encontrado na tabela %2!! \r%3\r%4\r\rCaso a atualização não resolver o"
           " problema, atualize a \"Definição das tabelas\"-\"TABDEF\" pelo \"ATUALIZADOR AUTOMÁTICO\" ou"
           " pela internet no site."_s.arg(fieldIn(text), table, updateStructure, updateDatabase);
}

QString changedField(const QString &text)
{
    return u"O Tipo do Campo \"%1\" foi modificado !!  \r%2\r%3\r\rCaso a atualização não resolver o"
           " problema, atualize a \"Definição das tabelas\" pela internet no site."_s.arg(
               fieldIn(text), updateStructure, correctStructure);
}

QString emptyField(const QString &text)
{
    // The mark has no quote in it, so "Field 'NOME' must have a value" gives the name with its
    // quotes, and the message adds none.
    return u"O Campo %1 deve ser preenchido!!"_s.arg(between(text, u"Field "_s, u" must have a value"_s));
}

QString requiredField(const QString &text)
{
    const qsizetype longest = text.indexOf("Field:"_L1) + 28;
    return u"O Campo %1 deve ser preenchido!!"_s.arg(between(text, u"Field: "_s).left(longest));
}

QString missingFile(const QString &text)
{
    // Without an end mark all that follows "File: " is shown, and nothing when the error names no
    // file.
    return u"O Arquivo não existe. -> "_s + between(text, u"File: "_s);
}

QString repeatedKey(const QString &text)
{
    // Reached when the error says more than "Key violation", because the exact text is caught by
    // an earlier entry of the table. What else it says is shown to the user.
    return u"Violação de chave primária! Código já existe! Verifique! \r"_s + text;
}

QString outOfRange(const QString &text)
{
    // "150 is not a valid value for field 'PercPerda'. The allowed range is 0 to 100" gives the
    // value 150, the field "Percentual da Perda" and the limits 0 and 100.
    const QString value = text.left(text.indexOf(" is not a valid value for field"_L1));
    QString field = between(text, u"is not a valid value for field '"_s, u"'"_s).trimmed();
    // These two columns get a readable name; others are shown as the error names them.
    if (field == "PercConsumo"_L1)
        field = u"Percentual de Consumo"_s;
    else if (field == "PercPerda"_L1)
        field = u"Percentual da Perda"_s;
    // Split at the first "to": section 0 is the lower limit and all the rest the upper one.
    // Without the phrase both stay empty.
    const QString range = between(text, u"The allowed range is"_s);
    return u"O Valor Informado de: <%1%> é Inválido!!  O Valor do Campo  <%2>  deve estar entre  <%3>  e"
           "  <%4%>"_s.arg(value.trimmed(), field, range.section(u"to"_s, 0, 0).trimmed(),
                           range.section(u"to"_s, 1).trimmed());
}

// One row of the table below: when it applies, and what is then shown. A row has either a fixed
// text or a compose function that takes names and values out of the error; compose wins where it
// is set. The defaults suit a plain notice, so rows name only what differs.
struct Explanation
{
    QStringView pattern;
    QStringView text;
    QString (*compose)(const QString &) = nullptr; // in place of the fixed text
    bool wholeMessage = false;                     // the pattern is all that the error says
    QStringView alsoHolds = {};                    // in any case
    Icon icon = Icon::Information;
    QStringView caption = u"Atenção";
};

constexpr QStringView structure = u"ERRO DE ESTRUTURA";

// The first that fits holds.
constexpr Explanation datasetErrors[] = {
    {.pattern = u"Field", .compose = missingField, .alsoHolds = u"NOT FOUND", .caption = structure},
    {.pattern = u"Field",
     .compose = changedField,
     .alsoHolds = u"IS NOT OF THE EXPECTED TYPE",
     .caption = structure},
    {.pattern = u"Key violation",
     .text = u"Não foi possível inserir este Registro. Violação de Chave!!",
     .wholeMessage = true,
     .icon = Icon::Warning},
    {.pattern = u"Master has detail records. Cannot delete or modify.",
     .text = u"Não é possivel deletar este registro.\rEstá sendo utilizado em outro(s) "
             u"cadastro(s).\r\rVerifique e tente novamente...",
     .wholeMessage = true},
    {.pattern = u"a valid date", .text = u"Data inválida, favor redigitá-la."},
    {.pattern = u"must have a value", .compose = emptyField},
    {.pattern = u"Record locked by another user",
     .text = u"Acesso ao registro foi negado.\r\rO mesmo esta em uso por outro usuário.\r\rVerifique, ou "
             u"tente mais tarde."},
    {.pattern = u"Record/Key deleted",
     .text = u"Este registro foi excluído por outro usuário!!",
     .wholeMessage = true},
    {.pattern = u"Field value required", .compose = requiredField},
    {.pattern = u"Cannot perform this operation on a closed dataset",
     .text = u"Um Arquivo utilizado por esta janela não está Aberto!!",
     .wholeMessage = true},
    {.pattern = u"There is no default printer currently selected",
     .text = u"ATENÇÃO! Não existe impressora instala ou definida como padrão."},
    {.pattern = u"Table does not exist", .compose = missingFile},
    {.pattern = u"Dataset not in edit or insert mode",
     .text = u"O Arquivo não está em modo edição ou inserção!!"},
    {.pattern = u"Cannot focus a disable",
     .text = u"Não é possível focar uma janela invisível ou inexistente!!"},
    {.pattern = u"empty dataset", .text = u"Operação inválida em uma tabela vazia!!"},
    {.pattern = u"Circular datalinks are not", .text = u"Ocorreu um Circular Datalink!!"},
    {.pattern = u"is not a valid floating point", .text = u"Número inválido favor redigitá-lo!"},
    {.pattern = u"Key violation", .compose = repeatedKey},
    {.pattern = u"Invalid input value.",
     .text = u"Conteúdo do campo informado Inválido!! Após [Ok], Pressione [Esc] para retornar o conteúdo "
             u"anterior"},
    {.pattern = u"is not a valid value for field", .compose = outOfRange},
};

bool fits(const Explanation &explanation, const QString &text)
{
    // An exact comparison, so that a longer text with the same words can go on to a later row.
    if (explanation.wholeMessage)
        return text == explanation.pattern;
    // The pattern must match in its case, the second condition in any. An empty alsoHolds is
    // contained in every text, so rows without it depend on the pattern alone. "Field 'NOME' must
    // have a value" fails the first two rows for want of their second phrase and so reaches
    // emptyField().
    return text.contains(explanation.pattern) && text.contains(explanation.alsoHolds, Qt::CaseInsensitive);
}

// A table or column that the server does not know stands on the line after these words.
std::optional<Message> unknownStructure(const QString &text)
{
    const auto nameAfter = [&text](const QString &words) {
        return between(text, words).mid(1).section(u'\n', 0, 0);
    };
    // The table is tested before the column, so an error that holds both phrases is reported as a
    // missing table.
    if (text.contains("TABLE UNKNOWN"_L1, Qt::CaseInsensitive)) {
        return Message{
            .text = u"A Tabela \"%1\" não foi encontrada no banco de dados !! \r%2\r%3\r\rCaso a atualização"
                    " não resolver o problema, atualize a \"Definição das tabelas\"-\"TABDEF\" pelo"
                    " atualizador automático ou pela internet no site. "_s.arg(
                        nameAfter(u"TABLE UNKNOWN"_s), updateStructure, updateDatabase),
            .caption = structure.toString()};
    }
    if (text.contains("COLUMN UNKNOWN"_L1, Qt::CaseInsensitive)) {
        return Message{
            .text = u"O Campo \"%1\" não foi encontrado na tabela !! \r%2\r%3\r\rCaso a atualização não"
                    " resolver o problema, atualize a \"Definição das tabelas\"-\"TABDEF\" através do"
                    " módulo \"atualizador automático via internet\" ou pelo site."_s.arg(
                        nameAfter(u"UNKNOWN"_s), updateStructure, updateDatabase),
            .caption = structure.toString()};
    }
    return std::nullopt;
}

QString textOf(const std::exception &error)
{
    // Error carries its text as a QString; for other exceptions what() is read as UTF-8.
    const auto *own = dynamic_cast<const Error *>(&error);
    return own ? own->message() : QString::fromUtf8(error.what());
}

bool isConnectionFailure(const QString &text)
{
    // Holds for texts such as "Unable to complete network request to host".
    return text.contains("UNABLE TO COMPLETE"_L1, Qt::CaseInsensitive);
}

bool isConnectionFailure(const std::exception &error)
{
    // The type is enough by itself, because the text of a ConnectionLost need not hold the known
    // words.
    return dynamic_cast<const ConnectionLost *>(&error) || isConnectionFailure(textOf(error));
}

Message connectionFailure(const QString &text)
{
    return {.text = u"FALHA DE CONEXÃO. TENTE NOVAMENTE!!"_s + text};
}

std::optional<Message> datasetMessage(const QString &text)
{
    // The order of the table decides: broad patterns must come after the narrower ones that they
    // would swallow.
    for (const Explanation &explanation : datasetErrors) {
        if (fits(explanation, text)) {
            return Message{.text =
                               explanation.compose ? explanation.compose(text) : explanation.text.toString(),
                           .caption = explanation.caption.toString(),
                           .icon = explanation.icon};
        }
    }
    if (isConnectionFailure(text))
        return connectionFailure(text);
    // An unknown text is shown as it came. With no text at all there is nothing to say, and the
    // caller shows no window.
    return text.isEmpty() ? std::nullopt : std::optional(Message{.text = text});
}

// The server names the column as "TABLE"."COLUMN" before it.
constexpr QStringView refusedNull = u"\", value \"*** null ***\"";

Message otherMessage(const QString &text)
{
    // The mark starts with the quote that closes the column name. Before it stands "CONTAS"."NOME
    // without that quote, so the part after the last quote is NOME.
    if (const qsizetype end = text.indexOf(refusedNull); end >= 0)
        return {.text = u"O Campo %1 deve ser preenchido!!"_s.arg(text.first(end).section(u'"', -1))};
    if (const auto message = unknownStructure(text))
        return *message;
    if (isConnectionFailure(text))
        return connectionFailure(text);
    return {.text = u"O seguinte erro ocorreu...\rErro:"_s + text};
}

} // namespace

std::optional<Message> exceptionMessage(const std::exception &error)
{
    const QString text = textOf(error);
    // Abort stops an action whose user has been told already, as headerOf() does before it throws
    // one.
    if (dynamic_cast<const Abort *>(&error))
        return std::nullopt;
    if (dynamic_cast<const DatasetError *>(&error))
        return datasetMessage(text);
    if (dynamic_cast<const ConversionError *>(&error)) {
        return Message{.text =
                           u"Data ou Número Inválido.\r Verifique se os dados digitados estão dentro da faixa"
                           " permitida! O seguinte Erro Ocorreu:"_s +
                           text};
    }
    // Tested by type here, as otherMessage() would know it only by its words and might give it the
    // general text.
    if (dynamic_cast<const ConnectionLost *>(&error))
        return connectionFailure(text);
    return otherMessage(text);
}

void AppException(const std::exception &error)
{
    const auto message = exceptionMessage(error);
    if (!message)
        return;
    // The message comes before the attempt to reconnect, so the user knows what happened even if
    // that attempt ends the work.
    messages().ask(*message);
    // Without a living Tdm there is no connection to renew.
    if (!isConnectionFailure(error) || !Tdm::instance())
        return;
    try {
        // Errors of this attempt are dealt with here and not by another AppException(), which
        // would reconnect again and could go on without end while the network is down.
        Tdm::instance()->reconnect();
    } catch (const Error &again) {
        if (!isConnectionFailure(again)) // the user knows that already
            messages().ask(otherMessage(again.message()));
    } catch (const Abort &) {
        return; // the user has been told
    }
}
