/*
 * Builds the query for one of the expense code tables and leaves running it to the caller. Each
 * entry of `classifications` names a table and says how a typed code is divided among its columns.
 * Both public functions find the entry by number, collect conditions in SearchConditions and let
 * listOf() write the statement.
 */
#include "entry/lookups/queries/expense_classifications.h"

#include "entry/lookups/queries/search_conditions.h"

using namespace Qt::StringLiterals;

namespace {

// Where a column's characters stand in the code; a length of 0 takes all of it.
struct CodePiece
{
    QStringView column;
    int start = 0;
    int length = 0;
};

struct Classification
{
    int number;
    QStringView table;
    std::vector<CodePiece> pieces; // in the order of the list
};

// The starts count from 0 and step over the separators of the mask. For number 13, "3.1.90.11.01"
// gives CATEGORIA 3, GRUPO 1, MODALIDADE 90, ELEMENTO 11 and DESDOBRO 01. Numbers 2 and 3 have no
// separators: "010203" gives 01, 02 and 03.
const std::vector<Classification> classifications = {
    {1, u"TABPODER", {{u"PODER"}}},
    {2, u"TABORGAO", {{u"PODER", 0, 2}, {u"ORGAO", 2, 2}}},
    {3, u"TABUNIDADE", {{u"PODER", 0, 2}, {u"ORGAO", 2, 2}, {u"UNIDADE", 4, 2}}},
    {4, u"TABFUNCAO", {{u"FUNCAO"}}},
    {5, u"TABSUBFUNCAO", {{u"SUBFUNCAO"}}},
    {6, u"TABPROGRAMA", {{u"PROGRAMA"}}},
    {7, u"TABPROJATIV", {{u"PROJATIV"}}},
    {8, u"TABACAO", {{u"PROJATIV", 0, 4}, {u"ACAO", 5, 4}}},
    {9, u"TABCATEGORIA", {{u"CATEGORIA"}}},
    {10, u"TABGRUPO", {{u"GRUPO"}}},
    {11, u"TABMODALIDADE", {{u"MODALIDADE"}}},
    {12, u"TABELEMENTO", {{u"ELEMENTO"}}},
    {13,
     u"TABCATEC",
     {{u"CATEGORIA", 0, 1},
      {u"GRUPO", 2, 1},
      {u"MODALIDADE", 4, 2},
      {u"ELEMENTO", 7, 2},
      {u"DESDOBRO", 10, 2}}},
};

// The pointer leads into the constant list above, so nobody has to free it; an unknown number
// gives null.
const Classification *find(int number)
{
    const auto found = std::find_if(classifications.begin(), classifications.end(),
                                    [number](const Classification &one) { return one.number == number; });
    return found == classifications.end() ? nullptr : &*found;
}

// Table and column names enter the statement as text because they come from the list above; what
// was typed goes along as parameters.
ClassificationQuery listOf(const Classification &classification, const SearchConditions &typed)
{
    QStringList order;
    for (const CodePiece &piece : classification.pieces)
        order << piece.column.toString();
    return {u"SELECT * FROM %1%2 ORDER BY %3"_s.arg(classification.table, typed.where(), order.join(u", "_s)),
            typed.parameters()};
}

} // namespace

std::optional<ClassificationQuery> classificationsByCode(int number, const QString &code)
{
    const Classification *classification = find(number);
    if (!classification)
        return std::nullopt;
    // A blank holds the place of a character not typed yet. As "_" it fits any character, and
    // those after it keep their positions.
    const QString pattern = QString(code).replace(u' ', u'_');
    SearchConditions typed;
    // A length of 0 becomes -1, with which mid() takes the rest. Beyond the end of a short code
    // mid() gives nothing, and codeFits() adds no condition: "3.1" limits only CATEGORIA and
    // GRUPO.
    for (const CodePiece &piece : classification->pieces)
        typed.codeFits(piece.column.toString(), pattern.mid(piece.start, piece.length ? piece.length : -1));
    return listOf(*classification, typed);
}

std::optional<ClassificationQuery> classificationsByName(int number, const QString &words)
{
    const Classification *classification = find(number);
    if (!classification)
        return std::nullopt;
    SearchConditions typed;
    typed.nameBegins(u"NOME"_s, words);
    return listOf(*classification, typed);
}
