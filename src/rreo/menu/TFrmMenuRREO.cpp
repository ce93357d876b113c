/*
 * Supplies the menu of the fourteen annexes with its data. The constructor hands the captions and
 * the list of annexes to AnnexMenu and adds no behaviour of its own. An entry ties an annex to the
 * name of its form and, for all but one, to the title and legal basis in its NotApplicable.
 */
#include "rreo/menu/TFrmMenuRREO.h"

using namespace Qt::StringLiterals;

namespace {

// The legal bases keep the older numbering of the annexes.
std::vector<AnnexEntry> annexes()
{
    // The form is named by a string, so the compiler does not notice when a class is renamed. The
    // legal basis must not be aligned with the label: Anexo IV quotes Anexo V, and Anexo XIV
    // quotes Anexo XVII. Anexo XIII has no NotApplicable, and Anexo IV alone gives a third text,
    // the budget. The summary, 14, reads what other annexes have stored, so those have to be run
    // before it.
    return {
        {u"01", u"Anexo I", u"Balanço Orçamentário", u"TFrmRREO01",
         NotApplicable{u"BALANÇO ORÇAMENTÁRIO",
                       u"LRF, Art. 52, Inciso I, alíneas \"a\" e \"b\" do inciso II e §1º - Anexo I"}},
        {u"02", u"Anexo II ", u"Execução das Despesas por Função e SubFunção", u"TFrmRREO02",
         NotApplicable{u"DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS POR FUNÇÃO/SUBFUNÇÃO",
                       u"LRF, Art. 52, Inciso II, alínea \"c\" - Anexo II"}},
        {u"03", u"Anexo III", u"Receita Corrente Líquida", u"TFrmRREO03",
         NotApplicable{u"DEMONSTRATIVO DA RECEITA CORRENTE LÍQUIDA",
                       u"LRF, Art. 53, § 1º, Inciso I - Anexo III"}},
        {u"04", u"Anexo IV", u"Receitas e Despesas Previdenciárias do Regime Próprio dos Servidores Públicos",
         u"TFrmRREO04",
         NotApplicable{u"DEMONST. RECEITAS E DESPESAS PREVIDENCIARIAS REGIME PRÓPRIO SERV PÚBLICOS",
                       u"LRF, Art. 53, Inciso II - Anexo V", u"ORÇAMENTO DA SEGURIDADE SOCIAL"}},
        {u"05", u"Anexo V", u"Resultado Nominal", u"TFrmRREO05",
         NotApplicable{u"DEMONSTRATIVO DO RESULTADO NOMINAL", u"LRF, Art. 53, § 1º, Inciso III - Anexo VI"}},
        {u"06", u"Anexo VI", u"Resultado Primário", u"TFrmRREO06",
         NotApplicable{u"DEMONSTRATIVO DO RESULTADO PRIMÁRIO", u"LRF, Art. 53, Inciso III - Anexo VII"}},
        {u"07", u"Anexo VII", u"Restos a Pagar por Poder e Orgão", u"TFrmRREO07",
         NotApplicable{u"DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ORGÃO",
                       u"LRF, Art. 53, Inciso V - Anexo IX"}},
        {u"08", u"Anexo VIII", u"Receitas e Despesas com Manutenção e Desenvolvimento do Ensino",
         u"TFrmRREO08",
         NotApplicable{u"DEMONST. RECEITAS E DESPESAS COM MANUTENÇÃO E DESENV DO ENSINO",
                       u"LEI 9.394/96, Art. 72 - Anexo X"}},
        {u"09", u"Anexo IX", u"Receitas de Operação de Crédito e Despesas de Capital", u"TFrmRREO09",
         NotApplicable{u"DEMONSTRATIVO DAS RECEITAS DE OPERAÇÃO DE CRÉDITO E DESPESAS DE CAPITAL",
                       u"LEI 9.394/96, Art. 72 - Anexo XI"}},
        {u"10", u"Anexo X",
         u"Projeção Atuarial do Regime Próprio de Previdência Social dos Servidores Públicos", u"TFrmRREO10",
         NotApplicable{u"DEMONST. PROJEÇÃO ATUARIAL DO REGIME PREV. SOCIAL DOS SERV PÚBLICOS",
                       u"LRF, Art. 53, §1º, Inciso II - Anexo XIII"}},
        {u"11", u"Anexo XI", u"Receitas de Alienação de Ativos e Aplicações de Recursos", u"TFrmRREO11",
         NotApplicable{u"DEMONST RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS",
                       u"LRF, Art. 53, §1º, Inciso III - Anexo XIV"}},
        {u"12", u"Anexo XII", u"Receita Líquida de Impostos e das Despesas Próprias com Saúde", u"TFrmRREO12",
         NotApplicable{u"DEMONST. RECEITA DE IMPOSTOS E DAS DESPESAS PRÓPRIAS COM SAÚDE",
                       u"ADCT, Art. 77 - Anexo XVI"}},
        {u"13", u"Anexo XIII", u"Relatório Demostrativo das Parcerias Publico-Privadas", u"TFrmRREO13"},
        {u"14", u"Anexo XIV", u"Relatório Resumido da Execução Orçamentária", u"TFrmRREO14",
         NotApplicable{u"DEMONSTRATIVO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA", u"ADCT, Art. 77 - Anexo XVII"}},
    };
}

} // namespace

// annexes() is called while the arguments for the base class are made, before the object itself is
// set up, which works because it is a free function that needs no member.
TFrmMenuRREO::TFrmMenuRREO(Tdm &dm, QWidget *parent)
    : AnnexMenu(dm,
                {.caption = u"RREO"_s,
                 .report = u"Relatório Resumido da Execução Orçamentária"_s,
                 .part = u"Parte III"_s,
                 .workbookKey = u"TCEMA"_s},
                annexes(), parent)
{
    // findChild and style sheets select a widget by this name, which lacks the leading T of the
    // class.
    setObjectName(u"FrmMenuRREO"_s);
}
