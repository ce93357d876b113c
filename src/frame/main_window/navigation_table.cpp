/*
 * Holds the fixed tables behind the side bar and the menu: items stand in groups, and each names
 * the form it opens and the way it opens. The main window gets them through the two functions at
 * the end, keeps references to menu items and acts on their fields when one is chosen. It also
 * looks up BTN3 and BTN5 by name, so those names must stay in step with it.
 */
#include "frame/main_window/navigation_table.h"

namespace {

constexpr NavigationItem lc101[] = {
    {.name = u"BTN3", .caption = u"RREO", .form = u"TFrmMenuRREO", .opens = Opens::Child, .endsOffer = true},
    {.name = u"BTN4",
     .caption = u"RGF",
     .form = u"TFrmMenuRGF",
     .opens = Opens::Child,
     .endsOffer = true,
     .hint = u"Impressão dos Anexos"},
};
constexpr QStringView checking = u"Aguarde...\rExecutando Verificações";

// No way of opening is given, so both are Modal, the one way for which go passes on the wait text.
constexpr NavigationItem siconfi[] = {
    {.name = u"BTN5",
     .caption = u"ANUAL",
     .form = u"TFrmAnexo101siconfi",
     .endsOffer = true,
     .waitText = checking},
    {.name = u"BTN6",
     .caption = u"PERÍODO",
     .form = u"TFrmSiconfiPeriodo",
     .endsOffer = true,
     .waitText = checking},
};
// With mayRefuse set, goToChild makes this form before it closes the open child.
constexpr NavigationItem internet[] = {
    {.name = u"BTN_NET",
     .caption = u"Paginas",
     .form = u"TFormWEB",
     .opens = Opens::Child,
     .mayRefuse = true,
     .endsOffer = true},
};
// Without endsOffer, go leaves the offer to choose a chamber in view when this form is opened.
constexpr NavigationItem lrfMs[] = {
    {.name = u"SpeedButton1", .caption = u"Transparência", .form = u"TFrmLRFTransparenciaMS"},
};

constexpr NavigationGroup sideBar[] = {
    {u"RzGroup1", u"LC 101", lc101},
    {u"GroupSICONFI", u"SICONFI", siconfi},
    {u"RzGroup2", u"INTERNET", internet},
    {u"GroupLRFMs", u"LRF - MS", lrfMs, u"MS"},
};

constexpr NavigationItem typing[] = {
    {.name = u"Digitaodeinformaesdoanoanterior1",
     .caption = u"Digitação para Preenchimento de Dados do Exercício Anterior",
     .form = u"TFrmDigita",
     .opens = Opens::Child,
     .endsOffer = true},
};
// The state sits on one item, so the menu itself shows in every state.
constexpr NavigationItem reports[] = {
    {.name = u"Art42daLRF1",
     .caption = u"Art. 42 da LRF",
     .form = u"TfrmRelArt42",
     .opens = Opens::OverBackdrop,
     .state = u"SP"},
    {.name = u"CadastrodeErrata1",
     .caption = u"Cadastro de Errata",
     .form = u"TFNotaExp",
     .opens = Opens::OverBackdrop},
};
constexpr NavigationItem configuration[] = {
    {.name = u"ParmetrosdoMdulo1", .caption = u"Parâmetros do Módulo", .form = u"TFrmParamEdu"},
    {.name = u"AssinaturasnosRelatrios1",
     .caption = u"Assinatura nos Relatórios",
     .form = u"TfrmParamentros"},
};
constexpr NavigationItem netRevenue[] = {
    {.name = u"DigitaodaReceitaCorrenteLquida1",
     .caption = u"Digitação da Receita Corrente Líquida",
     .form = u"TfrmparamRCL"},
    {.name = u"DigitaodaReceitaCorrenteLquidaQuadroMensal1",
     .caption = u"Digitação da Receita Corrente Líquida - Quadro Mensal",
     .form = u"TfrmparamRCL_mes"},
};
// The state must stand on the item and not on the group: the equal captions make this entry take
// the place of its menu, and buildMenu then reads the item's state alone.
constexpr NavigationItem sigap[] = {
    {.name = u"LRFSIGAPRO1",
     .caption = u"LRF SIGAP - RO",
     .form = u"TFrmSigapRO2015",
     .state = u"RO",
     .endsOffer = true},
};
constexpr NavigationItem tcePi[] = {
    {.name = u"Educao1", .caption = u"Educação", .form = u"TFrmRREO08_PI", .opens = Opens::OverBackdrop},
    {.name = u"Sade1", .caption = u"Saúde", .form = u"TFrmRREO12_PI", .opens = Opens::OverBackdrop},
};

// The fourth value is the state and the fifth the mark for typed revenue, so RCL gives an empty
// state to reach the mark.
constexpr NavigationGroup menu[] = {
    {u"DigitaoAdmIndireta1", u"&Digitação     ", typing}, {u"Relatorios1", u"Relatórios     ", reports},
    {u"Confurao1", u"&Configuração    ", configuration},  {u"RCL1", u"RCL   ", netRevenue, {}, true},
    {u"LRFSIGAPRO1", u"LRF SIGAP - RO", sigap},           {u"tcepi", u"TCE - PI", tcePi, u"PI"},
};

} // namespace

// The span points at a static array, so it and references to its items stay valid for the whole
// run.
std::span<const NavigationGroup> sideBarGroups()
{
    return sideBar;
}

std::span<const NavigationGroup> menuGroups()
{
    return menu;
}
