#include "entry/datasets/anx1_dp.h"

#include "platform/data/cursor.h"

using namespace Qt::StringLiterals;

namespace {

enum Only { Everybody, Chamber, NamedLikeChamber };

struct Line
{
    // The number that lineRow looks for and that formulas refer to. Changing one here would leave
    // the old row in stored tables and add a new one beside it.
    int SEQ;
    QStringView state; // empty: every state
    Only only;
    int PAGINA;
    QStringView CATEC, RECUR, EXPORTAR, TPEM, CALCULO;
    int LINHAMA;
    QStringView SIGAPLRF_RO, NOCAT;
};

// In this order: where a number comes twice, the later line holds.
constexpr Line lines[] = {
    {1, u"", Everybody, 1, u"210", u"00010", u"", u"TI", u"2+3+4+", 0, u"0201010100000000",
     u"DESPESA BRUTA COM PESSOAL (I)"},
    {2, u"", Everybody, 1, u"210", u"00020", u"PESS-ATIVO", u"VA", u"", 19, u"0201010101000000",
     u"   Pessoal Ativo"},
    {3, u"", Everybody, 1, u"210", u"00030", u"PESS-INATI", u"VA", u"", 20, u"0201010102000000",
     u"   Pessoal Inativo e Pensionistas"},
    {4, u"", Everybody, 1, u"210", u"00035", u"OUTRASDESP", u"VA", u"", 21, u"0201010103000000",
     u"   Outras Despesas de Pessoal decorrentes de Contratos de Terceirização (§ 1º do art. 18 da LRF)"},
    {5, u"", Everybody, 1, u"210", u"00040", u"", u"TI", u"6+7+8+9+10+11+13+14+16+17+18+19+", 0,
     u"0201010200000000", u"DESPESAS NÃO COMPUTADAS (§ 1º do art. 19 da LRF)(II)"},
    {6, u"", Everybody, 1, u"210", u"00050", u"INDDEMISSA", u"VA", u"", 23, u"0201010201000000",
     u"   Indenizações por Demissão e Incentivos à Demissão Voluntária"},
    {7, u"", Everybody, 1, u"210", u"00060", u"PRECATORIO", u"VA", u"", 24, u"0201010202000000",
     u"   Decorrentes Decisão Judicial de período anterior ao da apuração"},
    {8, u"", Everybody, 1, u"210", u"00070", u"DESPEXANTE", u"VA", u"", 25, u"0201010203000000",
     u"   Despesas de Exercícios Anteriores de período anterior ao da apuração"},
    {9, u"", Everybody, 1, u"210", u"00080", u"INATRECVIN", u"VA", u"", 26, u"0201010204000000",
     u"   Inativos e Pensionistas com Recursos Vinculados"},
    {10, u"", Chamber, 1, u"210", u"00079", u"CONVOCACAO", u"VA", u"", 0, u"0000000000000000",
     u"   Convocação Extraordinária (Inciso II, & 6º, art. 57 da CF)"},
    {11, u"PR", Everybody, 1, u"210", u"00081", u"", u"VA", u"", 0, u"0201010204000000",
     u"   Despesas com Recursos Vinculados - Acórdão TCE/PR 1509/06"},
    {15, u"PR", Everybody, 1, u"210", u"00085", u"", u"VA", u"16+17+18+", 0, u"0000000000000000",
     u"  INSTRUÇÃO NORMATIVA TCE/PR 56/2011"},
    {17, u"PR", Everybody, 1, u"210", u"00087", u"", u"VA", u"", 0, u"0000000000000000", u"   Pensionistas"},
    {18, u"PR", Everybody, 1, u"210", u"00088", u"", u"VA", u"", 0, u"0000000000000000", u"   IRRF"},
    {13, u"RO", Everybody, 1, u"210", u"00083", u"", u"VA", u"", 0, u"0201010205000000",
     u"   IRRF Pessoal ativo(Parecer Prévio nº056/2002/TCE-RO)"},
    {14, u"RO", Everybody, 1, u"210", u"00084", u"", u"VA", u"", 0, u"0201010206000000",
     u"   PACS/PSF (Parecer Prévio nº177/2003/TCE-RO)"},
    {19, u"RO", Everybody, 1, u"210", u"00089", u"", u"VA", u"", 0, u"0201010207000000",
     u"   Verbas indenizatorias (Substituição, abono permanencia, férias indenizadas, licença premio, 1/3 de "
     u"férias)"},
    {14, u"PI", Everybody, 1, u"210", u"00084", u"", u"VA", u"", 0, u"0201010206000000",
     u"   Programas com Saúde(Acordão 1.153/2014 TCE-PI)"},
    {14, u"MA", Everybody, 1, u"210", u"00084", u"", u"VA", u"", 0, u"0201010206000000",
     u"   Decisão PL-TCE nº 15/2004"},
    {30, u"", Everybody, 1, u"300", u"00100", u"", u"TI", u"1+5-", 0, u"0201020000000000",
     u"DESPESA LÍQUIDA COM PESSOAL (III) = (I-II)"},
    {50, u"", Everybody, 2, u"400", u"00110", u"RCL", u"", u"", 31, u"0201040000000000",
     u"RECEITA CORRENTE LÍQUIDA - RCL (V)"},
    {60, u"", Everybody, 2, u"500", u"00120", u"", u"", u"", 0, u"0201050000000000",
     u"DESPESA TOTAL COM PESSOAL - DTP (IV) = (IIIa + IIIb)"},
    {10, u"", NamedLikeChamber, 1, u"210", u"00080", u"CONVOCACAO", u"VA", u"", 0, u"0000000000000000",
     u"   Convocação Extraordinária (inciso II, § 6º, art. 57 da CF)"},
    {70, u"", Everybody, 2, u"600", u"00130", u"", u"", u"", 0, u"0201060000000000",
     u"LIMITE MÁXIMO (VI) (incisos I, II e III, art. 20 da LRF)"},
    {80, u"", Everybody, 2, u"700", u"00140", u"", u"", u"", 0, u"0201070000000000",
     u"LIMITE PRUDENCIAL (VII) = (0,95 x VI) (parágrafo único do art.22 da LRF)"},
    {90, u"", Everybody, 2, u"800", u"00150", u"", u"", u"", 0, u"0201080000000000",
     u"LIMITE DE ALERTA (VIII) = (0,90 x VI) (inciso II do § 1º do art.59 da LRF)"},
};

bool belongsTo(const Line &line, const PersonnelEntity &entity)
{
    return (line.state.isEmpty() || line.state == entity.state) &&
           (line.only != Chamber || entity.isChamber) &&
           (line.only != NamedLikeChamber || entity.isNamedLikeChamber);
}

// TOTAL is the report's own column, and an amount left there would be counted again.
void Incluir_Anx1_DP(Table &table, const Line &line)
{
    // A row found by its number is reused, so the columns not set below (VALOR01 to VALOR24,
    // PREV_ATUAL, RESTOS, IE and DTLAN) keep what they had.
    const int row = lineRow(table, line.SEQ);
    table.set(row, u"PAGINA", line.PAGINA);
    table.set(row, u"CATEC", line.CATEC.toString());
    table.set(row, u"RECUR", line.RECUR.toString());
    table.set(row, u"SIGAPLRF_RO", line.SIGAPLRF_RO.toString());
    table.set(row, u"NOCAT", line.NOCAT.toString());
    table.set(row, u"EXPORTAR", line.EXPORTAR.toString());
    table.set(row, u"TIPO", u""_s);
    table.set(row, u"TOTAL", QVariant());
    table.set(row, u"TPEM", line.TPEM.toString());
    table.set(row, u"CALCULO", line.CALCULO.toString());
    table.set(row, u"LINHAMA", line.LINHAMA);
}

// Asks without a side effect, whereas lineRow would add the missing row.
bool hasLine(const Table &table, int SEQ)
{
    return Cursor(table).locate(u"SEQ"_s, {SEQ});
}

} // namespace

QString anx1DadosName(const QString &Sufixo)
{
    return u"RGF_ANEXO01_DADOS"_s + Sufixo + u".XML"_s;
}

std::vector<Field> anx1DadosFields()
{
    std::vector<Field> fields{{u"PAGINA"_s, FieldType::Integer},    {u"CATEC"_s, FieldType::Text, 13},
                              {u"RECUR"_s, FieldType::Text, 5},     {u"NOCAT"_s, FieldType::Text, 130},
                              {u"EXPORTAR"_s, FieldType::Text, 10}, {u"SEQ"_s, FieldType::Integer},
                              {u"TIPO"_s, FieldType::Text, 2},      {u"TPEM"_s, FieldType::Text, 2},
                              {u"IE"_s, FieldType::Integer},        {u"DTLAN"_s, FieldType::Date},
                              {u"CALCULO"_s, FieldType::Text, 80}};
    std::ranges::copy(amountFields(u"VALOR"_s, 24, 2), std::back_inserter(fields));
    for (const QString &name : {u"TOTAL"_s, u"PREV_ATUAL"_s, u"RESTOS"_s})
        fields.push_back({name, FieldType::Currency});
    fields.push_back({u"LINHAMA"_s, FieldType::Integer});
    fields.push_back({u"SIGAPLRF_RO"_s, FieldType::Text, 30});
    return fields;
}

PersonnelEntity personnelEntity(Connection &connection, const QString &Sufixo)
{
    // Neither an empty suffix nor "0" is taken as an entity's code, so both fall back on the
    // EMPRESA of CADCLI; a suffix such as "3" is looked up itself.
    const bool isNamed = !Sufixo.isEmpty() && Sufixo != "0"_L1;
    const QVariant code = isNamed ? QVariant(Sufixo) : connection.value(u"SELECT EMPRESA FROM CADCLI"_s);
    const Table entity = connection.query(u"SELECT TIPO, NOME FROM TABEMPRESA WHERE EMPRESA = :EMPRESA"_s,
                                          {{u"EMPRESA"_s, code}});
    PersonnelEntity result;
    result.state = connection.value(u"SELECT EST FROM CADCLI"_s).toString().trimmed();
    // Without a row in TABEMPRESA both marks stay false and only the state decides.
    if (const auto row = entity.firstRow()) {
        result.isChamber = entity.text(*row, u"TIPO").trimmed() == "2"_L1;
        result.isNamedLikeChamber = isNamed && entity.text(*row, u"NOME").startsWith(u'C');
    }
    return result;
}

// Entries are applied in list order, which the repeated number 10 relies on. A line that no longer
// belongs is left in the table: after a change of state from RO to PI, 13 and 19 remain while 14
// gets the PI caption.
void Conteudo_Anx1_DP(Table &table, const PersonnelEntity &entity)
{
    for (const Line &line : lines) {
        if (belongsTo(line, entity))
            Incluir_Anx1_DP(table, line);
    }
}

Table Cria_Tabela_Anx1_DP(StoredDatasets &store, Connection &connection, const QString &Sufixo)
{
    // The lambda below can hold this by reference because changeLines runs it before returning.
    const PersonnelEntity entity = personnelEntity(connection, Sufixo);
    return changeLines(store, anx1DadosName(Sufixo), anx1DadosFields(),
                       [&entity](Table &table) { Conteudo_Anx1_DP(table, entity); });
}

void Atualiza_Anx1_DP_RO(StoredDatasets &store, const QString &state, const QString &name)
{
    if (state != "RO"_L1 || !store.XML_DB_EXISTE(name))
        return;
    const auto update = [](Table &table) {
        for (const Line &line : lines) {
            if (line.SEQ == 19 && !hasLine(table, 19))
                Incluir_Anx1_DP(table, line);
            if (line.SEQ == 5 && hasLine(table, 5))
                table.set(lineRow(table, 5), u"CALCULO", line.CALCULO.toString());
        }
    };
    changeLines(store, name, anx1DadosFields(), update, LinesChange::Update);
}
