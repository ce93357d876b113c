/*
 * Keeps the built-in lines of a net current revenue statement, picks those that apply to a state
 * and carries their descriptions into the lines that hold the amounts. AbreConfRCL() builds the
 * configuration and stores it under rclConf; AbreDadosRCL() loads it from there and merges it into
 * the rclDados lines, so the first has to run before the second for a new state to show. SEQ links
 * everything: the formulas name lines by it, and the merge finds its rows by it.
 */
#include "entry/datasets/Anexo3_RCL.h"

using namespace Qt::StringLiterals;

namespace {

// One configuration line, with members named after the columns they fill. The views point into
// string literals, which live as long as the program, so the table can be constexpr; a view of a
// temporary string would dangle.
struct Line
{
    int SEQ;
    QStringView states; // empty: every state; "*" those that have no lines of their own
    QStringView CODRE, RECUR, TIPO, TOTAL, TPEM, CALCULO, FILTRO, SIGAPLRF_RO, NOCAT;
};

constexpr Line lines[] = {
    {1, u"", u"1000.00.00", u"00010", u"14", u"T1", u"TI",
     u"3+4+5+6+7+8+9+10+11+12+14+15+16+17+18+19+20+21+22+23-", u"CODRE LIKE '1%'", u"0103010100000000",
     u"RECEITAS CORRENTES (I)"},
    {2, u"", u"1100.00.00", u"00020", u"15", u"", u"VA", u"3+4+5+6+7+", u"CODRE LIKE '11%'",
     u"0103010101000000", u" RECEITA TRIBUTÁRIA"},
    {3, u"", u"1112.02   ", u"00021", u"16", u"", u"VA", u"", u"CODRE LIKE '1112.02%'", u"0103010101010000",
     u"  IPTU"},
    {4, u"", u"1113.05   ", u"00022", u"17", u"", u"VA", u"", u"CODRE LIKE  '1113.05%'", u"0103010101020000",
     u"  ISS"},
    {5, u"", u"1112.08   ", u"00023", u"18", u"", u"VA", u"", u"CODRE LIKE '1112.08%'", u"0103010101030000",
     u"  ITBI"},
    {6, u"", u"1112.04   ", u"00024", u"19", u"", u"VA", u"", u"CODRE LIKE '1112.04%'", u"0103010101040000",
     u"  IRRF"},
    {7, u"", u"11        ", u"00025", u"20", u"", u"VA", u"",
     u"(CODRE LIKE '11%') AND (CODRE NOT LIKE '1112.02%' AND CODRE NOT LIKE '1113.05%' AND CODRE NOT LIKE "
     u"'1112.08%' AND CODRE NOT LIKE '1112.04%')",
     u"0103010101050000", u"  Outras receitas Tributárias"},
    {8, u"", u"1200.00.00", u"00030", u"21", u"", u"VA", u"", u"CODRE LIKE '12%'", u"0103010102000000",
     u" RECEITA DE CONTRIBUIÇÕES"},
    {9, u"", u"1300.00.00", u"00040", u"22", u"", u"VA", u"", u"CODRE LIKE '13%'", u"0103010103000000",
     u" RECEITA PATRIMONIAL"},
    {10, u"", u"1400.00.00", u"00050", u"23", u"", u"VA", u"", u"CODRE LIKE '14%'", u"0103010104000000",
     u" RECEITA AGROPECUÁRIA"},
    {11, u"", u"1500.00.00", u"00060", u"24", u"", u"VA", u"", u"CODRE LIKE '15%'", u"0103010105000000",
     u" RECEITA INDUSTRIAL"},
    {12, u"", u"1600.00.00", u"00070", u"25", u"", u"VA", u"", u"CODRE LIKE '16%'", u"0103010106000000",
     u" RECEITA DE SERVIÇO"},
    {13, u"", u"1700.00.00", u"00080", u"26", u"", u"VA", u"14+15+16+17+18+19+20+21+", u"CODRE LIKE '17%'",
     u"0103010107000000", u" TRANSFERENCIAS CORRENTES"},
    {14, u"", u"1721.01.02", u"00081", u"27", u"", u"VA", u"",
     u"(CODRE LIKE '1721.01.02%' OR CODRE LIKE '1721.01.03%' OR CODRE LIKE '1721.01.04%')",
     u"0103010107010000", u"   Cota Parte do FPM"},
    {15, u"", u"1722.01.01", u"00082", u"28", u"", u"VA", u"", u"CODRE LIKE '1722.01.01%'",
     u"0103010107020000", u"   Cota Parte do ICMS"},
    {16, u"", u"1722.01.02", u"00083", u"29", u"", u"VA", u"", u"CODRE LIKE '1722.01.02%'",
     u"0103010107030000", u"   Cota Parte do IPVA"},
    {17, u"", u"1722.01.05", u"00084", u"30", u"", u"VA", u"", u"CODRE LIKE '1722.01.05%'",
     u"0103010107040000", u"   Cota Parte do ITR"},
    {18, u"", u"1721.36.00", u"00085", u"31", u"", u"VA", u"", u"CODRE LIKE '1721.36%'", u"0103010107050000",
     u"   Transf. da LC 87/1996"},
    {19, u"", u"1722.01.04", u"00086", u"32", u"", u"VA", u"", u"CODRE LIKE '1722.01.04%'",
     u"0103010107060000", u"   Transf. da LC 61/1989"},
    {20, u"", u"FUNDEB    ", u"00087", u"33", u"", u"", u"", u"CODRE LIKE '1724%'", u"0103010107070000",
     u"   Transferencias do FUNDEB"},
    {21, u"", u"17        ", u"00088", u"34", u"", u"VA", u"",
     u"CODRE LIKE '17%' AND SUBSTRING(CODRE FROM 1 FOR 10) NOT IN "
     u"('1721.01.02','1721.01.03','1721.01.04','1722.01.01','1722.01.02') AND CODRE NOT LIKE '1724%'",
     u"0103010107080000", u"   Outras Transferências Correntes"},
    {22, u"", u"19        ", u"00090", u"35", u"", u"VA", u"", u"CODRE LIKE '19%'", u"0103010108000000",
     u" Outras Receitas Correntes"},
    {23, u"PR", u"99      ", u"00099", u"36", u"", u"VA", u"", u"CODRE LIKE '99%'", u"0000000000000000",
     u" (-) Renuncias/Restituições/Descontos"},
    {30, u"PR RO PI", u"9         ", u"00100", u"36", u"T2", u"TI", u"34+37+38+39+40+", u"",
     u"0103010200000000", u"DEDUÇÕES ( II )"},
    {30, u"MS *", u"9         ", u"00100", u"36", u"T2", u"TI", u"34+37+38+", u"", u"0103010200000000",
     u"DEDUÇÕES ( II )"},
    {34, u"PR RO * PI", u"1210.29.  ", u"00130", u"37", u"D", u"VA", u"",
     u"(CODRE LIKE '1210.29.07%' OR CODRE LIKE '1210.29.01%')", u"0103010201000000",
     u" Contrib. do Servidor para o Plano de Previdência"},
    {34, u"MS", u"1210.29.  ", u"00130", u"34", u"", u"VA", u"",
     u"(CODRE LIKE '1210.29.07%' OR CODRE LIKE '1210.29.09%' OR CODRE LIKE '1210.29.11%') OR (CODRE LIKE "
     u"'12%' AND TIPO='CS')",
     u"0103010201000000", u"  Contrib. Plano de Seguridade Social Servidor"},
    {37, u"PR *", u"1210.46   ", u"00150", u"38", u"", u"VA", u"",
     u"(CODRE LIKE '1210.46%'OR (CODRE LIKE '12%' AND TIPO='CF'))", u"0103010202000000",
     u" Compens Financ. entre Regimes Previd."},
    {37, u"MS", u"1210.46   ", u"00150", u"37", u"", u"VA", u"",
     u"(CODRE LIKE '1210.46%'OR (CODRE LIKE '12%' AND TIPO='CF'))", u"0103010202000000",
     u"  Compens Financ. entre Regimes Previd."},
    {37, u"RO PI", u"1210.46   ", u"00150", u"38", u"D", u"VA", u"",
     u"(CODRE LIKE '1210.46%'OR (CODRE LIKE '12%' AND TIPO='CF'))", u"0103010202000000",
     u" Compens Financ. entre Regimes Previd."},
    {38, u"PR RO PI", u"972       ", u"00170", u"39", u"D", u"VA", u"",
     u"(CODRE LIKE '97%' OR CODRE LIKE '95%')", u"0103010203000000",
     u" Dedução da Receita para Formação do FUNDEB"},
    {38, u"MS", u"972       ", u"00170", u"38", u"D", u"VA", u"", u"(CODRE LIKE '97%' OR CODRE LIKE '95%')",
     u"0103010203000000", u"  Dedução da Receita para Formação do FUNDEB"},
    {38, u"*", u"972       ", u"00160", u"39", u"D", u"VA", u"", u"(CODRE LIKE '97%' OR CODRE LIKE '95%')",
     u"0103010203000000", u" Dedução da Receita para Formação do FUNDEB"},
    {39, u"PR", u"901       ", u"00180", u"38", u"", u"VA", u"", u"", u"0000000000000000",
     u" Acórdão TCE/PR 1509/06 e 870/07"},
    {39, u"RO", u"901       ", u"00180", u"00", u"D", u"VA", u"", u"", u"0103010204000000",
     u" Receita do IRRF Pessoal ativo (TCE/RO)"},
    {40, u"PR", u"902       ", u"00190", u"39", u"D", u"VA", u"", u"", u"0000000000000000",
     u" IN 56/2011 TCE-PR"},
    {40, u"RO", u"902       ", u"00190", u"00", u"D", u"VA", u"", u"", u"0103010205000000",
     u" Receita do PACS/PSF (TCE/RO)"},
    {40, u"PI", u"902       ", u"00190", u"00", u"D", u"VA", u"", u"", u"0103010205000000",
     u" Programas com Saúde(Acordão 1.153/2014 TCE-PI)"},
    {45, u"", u"9030     ", u"00200", u"44", u"T3", u"TI", u"1+30-", u"", u"0103010300000000",
     u"RECEITA CORRENTE LÍQUIDA (I)-(II)"},
};

// A state with lines of its own is looked up by its name, another one as "*". For SEQ 38, "RO"
// takes the variant "PR RO PI" with TOTAL 39, "MS" its own with 38, and "SP" the one marked "*".
// Whole words are compared, with their case, so "pr" or an empty state also counts as "*". A state
// that gets its first own lines must be added to the list here, or they are never chosen, and then
// also to each variant it shared through "*".
bool belongsTo(const Line &line, QStringView state)
{
    const bool hasOwnLines = QStringView(u"PR MS RO PI").split(u' ').contains(state);
    return line.states.isEmpty() || line.states.split(u' ').contains(hasOwnLines ? state : QStringView(u"*"));
}

// The states are not stored, since the table already belongs to one state. FILTROANT and LINHAMA
// get no value here.
void GravaLinhaConfRCL(Table &table, const Line &line)
{
    table.append({{u"CODRE", line.CODRE.toString()},
                  {u"RECUR", line.RECUR.toString()},
                  {u"NOCAT", line.NOCAT.toString()},
                  {u"SEQ", line.SEQ},
                  {u"TIPO", line.TIPO.toString()},
                  {u"TOTAL", line.TOTAL.toString()},
                  {u"TPEM", line.TPEM.toString()},
                  {u"CALCULO", line.CALCULO.toString()},
                  {u"FILTRO", line.FILTRO.toString()},
                  {u"SIGAPLRF_RO", line.SIGAPLRF_RO.toString()}});
}

} // namespace

std::vector<Field> rclConfFields()
{
    return {{u"CODRE"_s, FieldType::Text, 13},    {u"RECUR"_s, FieldType::Text, 5},
            {u"NOCAT"_s, FieldType::Text, 55},    {u"SEQ"_s, FieldType::Integer},
            {u"TIPO"_s, FieldType::Text, 2},      {u"TOTAL"_s, FieldType::Text, 2},
            {u"TPEM"_s, FieldType::Text, 2},      {u"CALCULO"_s, FieldType::Text, 80},
            {u"FILTRO"_s, FieldType::Text, 1024}, {u"FILTROANT"_s, FieldType::Text, 1024},
            {u"LINHAMA"_s, FieldType::Integer},   {u"SIGAPLRF_RO"_s, FieldType::Text, 30}};
}

// TOTAL is an amount here, while in the configuration it is a text of two characters. The filter
// stays in the configuration and has no column here.
std::vector<Field> rclDadosFields()
{
    std::vector<Field> fields{{u"CODRE"_s, FieldType::Text, 13},  {u"RECUR"_s, FieldType::Text, 5},
                              {u"NOCAT"_s, FieldType::Text, 55},  {u"SEQ"_s, FieldType::Integer},
                              {u"TIPO"_s, FieldType::Text, 2},    {u"TPEM"_s, FieldType::Text, 2},
                              {u"IE"_s, FieldType::Integer},      {u"DTLAN"_s, FieldType::Date},
                              {u"CALCULO"_s, FieldType::Text, 80}};
    std::ranges::copy(amountFields(u"VALOR"_s, 24, 2), std::back_inserter(fields));
    fields.push_back({u"TOTAL"_s, FieldType::Currency});
    fields.push_back({u"PREV_ATUAL"_s, FieldType::Currency});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return fields;
}

Table CriaConfPadraoRCL(const QString &state)
{
    Table table(rclConfFields(), rclConf);
    for (const Line &line : lines) {
        // Blanks around the state would make "PR " differ from "PR" and give it the lines of "*".
        if (belongsTo(line, state.trimmed()))
            GravaLinhaConfRCL(table, line);
    }
    table.acceptChanges();
    return table;
}

// Nothing stored is read first: the result depends on the state alone, and what is saved is the
// built-in configuration, without any earlier changes to it.
Table AbreConfRCL(StoredDatasets &store, const QString &state)
{
    const Table configuration = CriaConfPadraoRCL(state);
    store.SAVE_XML_DB(configuration, rclConf);
    return configuration;
}

// Overwrites what describes a line and leaves the amounts, IE and DTLAN as they were typed. Rows
// whose SEQ the configuration does not have, such as 23 after a change from PR to another state,
// are not visited.
void SincronizaDadosRCL(Table &typed, const Table &configuration)
{
    for (const int line : configuration.rows()) {
        const int row = lineRow(typed, configuration.integer(line, u"SEQ"));
        // TOTAL must stay out of this list: the configuration's text would land in a currency
        // column. A column added here has to exist in both field lists.
        for (const QStringView column :
             {u"CODRE", u"RECUR", u"NOCAT", u"TIPO", u"TPEM", u"CALCULO", u"SIGAPLRF_RO"})
            typed.set(row, column, configuration.value(line, column));
    }
}

// Without a stored configuration the lines are left unmerged. The function passed on holds a
// reference to a local variable, so it may run only during this call and must not be kept.
Table AbreDadosRCL(StoredDatasets &store)
{
    const std::optional<Table> configuration = store.LOAD_XML_DB(rclConf, rclConfFields());
    return changeLines(store, rclDados, rclDadosFields(), [&configuration](Table &typed) {
        if (configuration)
            SincronizaDadosRCL(typed, *configuration);
    });
}
