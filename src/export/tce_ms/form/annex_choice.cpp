/*
 * Ties each annex of the form to the flag and form name that it has in the RREO and in the RGF,
 * and to the page that a chamber prints in place of the RREO's. The form makes one button for each
 * row and finds the row again by its place. From VIII on, the RGF side keeps its defaults, a null
 * flag and an empty form name, so it must not be used for those rows. In the RGF, rows VI and VII
 * lead to the same flag and form, so running either makes the same annex ready.
 */
#include "export/tce_ms/form/annex_choice.h"

namespace {

// The simplified statement counts as annex VI and as annex VII, depending on the town's size.
constexpr AnnexChoice choices[] = {
    {u"I", &TDMMS::FazAnexoI, u"TFrmRREO01",
     NotApplicable{u"BALANÇO ORÇAMENTÁRIO",
                   u"LRF, Art. 52, Inciso I, alíneas \"a\" e \"b\" do inciso II e §1º - Anexo I"},
     &TDMMS::FazAnexoI, u"TFrmRGF01"},
    {u"II", &TDMMS::FazAnexoII, u"TFrmRREO02",
     NotApplicable{u"DEMONSTRATIVO DA EXECUÇÃO DAS DESPESAS POR FUNÇÃO/SUBFUNÇÃO",
                   u"LRF, Art. 52, Inciso II, alínea \"c\" - Anexo II"},
     &TDMMS::FazAnexoII, u"TFrmRGF02"},
    {u"III", &TDMMS::FazAnexoIII, u"TFrmRREO03",
     NotApplicable{u"DEMONSTRATIVO DA RECEITA CORRENTE LÍQUIDA", u"LRF, Art. 53, § 1º, Inciso I - Anexo III"},
     &TDMMS::FazAnexoIII, u"TFrmRGF03"},
    {u"IV", &TDMMS::FazAnexoIV, u"TFrmRREO04",
     NotApplicable{u"DEMONST. RECEITAS E DESPESAS PREVIDENCIARIAS DO RPPS",
                   u"LRF, Art. 53, Inciso II - Anexo IV", u"ORÇAMENTO DA SEGURIDADE SOCIAL"},
     &TDMMS::FazAnexoIV, u"TFrmRGF04"},
    {u"V", &TDMMS::FazAnexoV, u"TFrmRREO05",
     NotApplicable{u"DEMONSTRATIVO DO RESULTADO NOMINAL", u"LRF, Art. 53, § 1º, Inciso III - Anexo V"},
     &TDMMS::FazAnexoV, u"TFrmRGF05_K4R7"},
    {u"VI", &TDMMS::FazAnexoVI, u"TFrmRREO06",
     NotApplicable{u"DEMONSTRATIVO DO RESULTADO PRIMÁRIO", u"LRF, Art. 53, Inciso III - Anexo VI"},
     &TDMMS::FazAnexoVII, u"TFrmRGF07"},
    {u"VII", &TDMMS::FazAnexoVII, u"TFrmRREO07",
     NotApplicable{u"DEMONSTRATIVO DOS RESTOS A PAGAR POR PODER E ORGÃO",
                   u"LRF, Art. 53, Inciso V - Anexo VII"},
     &TDMMS::FazAnexoVII, u"TFrmRGF07"},
    {u"VIII", &TDMMS::FazAnexoVIII, u"TFrmRREO08",
     NotApplicable{u"DEMONST. RECEITAS E DESPESAS COM MANUTENÇÃO E DESENV DO ENSINO",
                   u"LEI 9.394/96, Art. 72 - Anexo VIII"}},
    {u"IX", &TDMMS::FazAnexoIX, u"TFrmRREO09",
     NotApplicable{u"DEMONSTRATIVO DAS RECEITAS DE OPERAÇÃO DE CRÉDITO E DESPESAS DE CAPITAL",
                   u"LEI 9.394/96, Art. 72 - Anexo IX"}},
    {u"X", &TDMMS::FazAnexoX, u"TFrmRREO10",
     NotApplicable{u"DEMONST. PROJEÇÃO ATUARIAL DO REGIME PREV. SOCIAL DOS SERV PÚBLICOS",
                   u"LRF, Art. 53, §1º, Inciso II - Anexo X"}},
    {u"XI", &TDMMS::FazAnexoXI, u"TFrmRREO11",
     NotApplicable{u"DEMONST RECEITA DE ALIENAÇÃO DE ATIVOS E APLICAÇÃO DOS RECURSOS",
                   u"LRF, Art. 53, §1º, Inciso III - Anexo XI"}},
    {u"XII", &TDMMS::FazAnexoXII, u"TFrmRREO12",
     NotApplicable{u"DEMONST. RECEITA DE E DESPESAS COM AÇÕES E SERVIÇOS PUBL. DE SAÚDE",
                   u"ADCT, Art. 77 - Anexo XII"}},
    {u"XIII", &TDMMS::FazAnexoXIII, u"TFrmRREO13", std::nullopt}, // which chambers have, too
    {u"XIV", &TDMMS::FazAnexoXIV, u"TFrmRREO14",
     NotApplicable{u"DEMONSTRATIVO RESUMIDO DA EXECUÇÃO ORÇAMENTÁRIA", u"ADCT, Art. 77 - Anexo XIV"}},
};

} // namespace

// The span points into a constant table that lasts as long as the program, so references to its
// rows stay valid. The order of the rows is part of the contract: annex X is at place 9 here and
// its button at place 9 of m_annexes.
std::span<const AnnexChoice> annexChoices()
{
    return choices;
}
