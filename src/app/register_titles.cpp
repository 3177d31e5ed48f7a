#include "app/register_titles.h"

#include "cards/blackjack.h"
#include "cards/tob_betting.h"
#include "cards/tob_game.h"
#include "cards/tob_popup.h"
#include "rules/game_codes.h"
#include "slot/game_instance_manager.h"
#include "titles/abrenta/abrenta_game.h"
#include "titles/brasko/brasko_game.h"
#include "titles/braskohot/braskohot_game.h"
#include "titles/carvello/carvello_game.h"
#include "titles/domarik/domarik_game.h"
#include "titles/drimora/drimora_game.h"
#include "titles/elvindra/elvindra_game.h"
#include "titles/fostrel/fostrel_game.h"
#include "titles/hexalo/hexalo_game.h"
#include "titles/hulvane/hulvane_game.h"
#include "titles/istrada/istrada_game.h"
#include "titles/kelvarn/kelvarn_game.h"
#include "titles/kesmo/kesmo_game.h"
#include "titles/mirtago/mirtago_game.h"
#include "titles/nivalo/nivalo_game.h"
#include "titles/orvani/orvani_game.h"
#include "titles/pellomar/pellomar_game.h"
#include "titles/pumbrix/pumbrix_game.h"
#include "titles/qaltimo/qaltimo_game.h"
#include "titles/rondelo/rondelo_game.h"
#include "titles/talvor/talvor_game.h"
#include "titles/tiska/tiska_game.h"
#include "titles/tobrun/tobrun_game.h"
#include "titles/ulmara/ulmara_game.h"
#include "titles/vossel/vossel_game.h"
#include "titles/wendrix/wendrix_game.h"
#include "titles/wexmoor/wexmoor_game.h"
#include "titles/yelbrin/yelbrin_game.h"
#include "titles/zorvel/zorvel_game.h"

namespace {

template <class Machine, class Betting, class Popup>
void RegisterSlot(const SlotTitleData& title) {
    const SceneChoices& scene = title.choices.scene;
    CGameInstanceManager::GetInstance().Register(
        {.gameCode = title.gameCode,
         .machineTemplate = title.machineTemplate,
         .assemble = AssembleTitle<Machine, Betting, Popup>,
         .defaultBackground = scene.background == AppBackground::Shown,
         .commonBigwin = scene.overlay != SharedOverlay::None});
}

// One line for each, by name.
void RegisterSlots() {
    RegisterSlot<CAbrentaGame, CAbrentaBetting, CAbrentaPopup>(abrenta::kTitle);
    RegisterSlot<CBraskoGame, CBraskoBetting, CBraskoPopup>(brasko::kTitle);
    RegisterSlot<CBraskoHotGame, CBraskoHotBetting, CBraskoHotPopup>(braskohot::kTitle);
    RegisterSlot<CCarvelloGame, CCarvelloBetting, CCarvelloPopup>(carvello::kTitle);
    RegisterSlot<CDomarikGame, CDomarikBetting, CDomarikPopup>(domarik::kTitle);
    RegisterSlot<CDrimoraGame, CDrimoraBetting, CDrimoraPopup>(drimora::kTitle);
    RegisterSlot<CElvindraGame, CElvindraBetting, CElvindrasPopup>(elvindra::kTitle);
    RegisterSlot<CFostrelGame, CFostrelBetting, CFostrelPopup>(fostrel::kTitle);
    RegisterSlot<CHexaloGame, CHexaloBetting, CHexaloPopup>(hexalo::kTitle);
    RegisterSlot<CHulvaneGame, CHulvaneBetting, CHulvanePopup>(hulvane::kTitle);
    RegisterSlot<CIstradaGame, CIstradaBetting, CIstradaPopup>(istrada::kTitle);
    RegisterSlot<CKelvarnGame, CKelvarnBetting, CKelvarnPopup>(kelvarn::kTitle);
    RegisterSlot<CKesmoGame, CKesmoBetting, CKesmoPopup>(kesmo::kTitle);
    RegisterSlot<CMirtagoGame, CMirtagoBetting, CMirtagoPopup>(mirtago::kTitle);
    RegisterSlot<CNivaloGame, CNivaloBetting, CNivaloPopup>(nivalo::kTitle);
    RegisterSlot<COrvaniGame, COrvaniBetting, COrvaniPopup>(orvani::kTitle);
    RegisterSlot<CPellomarGame, CPellomarBetting, CPellomarPopup>(pellomar::kTitle);
    RegisterSlot<CPumbrixGame, CPumbrixBetting, CPumbrixPopup>(pumbrix::kTitle);
    RegisterSlot<CQaltimoGame, CQaltimoBetting, CQaltimoPopup>(qaltimo::kTitle);
    RegisterSlot<CRondeloGame, CRondeloBetting, CRondeloPopup>(rondelo::kTitle);
    RegisterSlot<CTalvorGame, CTalvorBetting, CTalvorPopup>(talvor::kTitle);
    RegisterSlot<CTiskaGame, CTiskaBetting, CTiskaPopup>(tiska::kTitle);
    RegisterSlot<CTobrunGame, CTobrunBetting, CTobrunPopup>(tobrun::kTitle);
    RegisterSlot<CUlmaraGame, CUlmaraBetting, CUlmaraPopup>(ulmara::kTitle);
    RegisterSlot<CVosselGame, CVosselBetting, CVosselPopup>(vossel::kTitle);
    RegisterSlot<CWendrixGame, CWendrixBetting, CWendrixPopup>(wendrix::kTitle);
    RegisterSlot<CWexmoorFGame, CWexmoorFBetting, CWexmoorFPopup>(wexmoor::kTitle);
    RegisterSlot<CYelbrinGame, CYelbrinBetting, CYelbrinPopup>(yelbrin::kTitle);
    RegisterSlot<CZorvelGame, CZorvelBetting, CZorvelPopup>(zorvel::kTitle);
}

void RegisterCardGames() {
    CGameInstanceManager& games = CGameInstanceManager::GetInstance();
    games.Register({.gameCode = kBlackjackCode,
                    .machineTemplate = "Blackjack",
                    .assemble = AssembleBlackJack,
                    .hasPopup = false,
                    .commonBigwin = false,
                    .tournament = false});
    games.Register({.gameCode = kVideoPokerCode,
                    .machineTemplate = "game",
                    .assemble = AssembleTitle<CTOBGame, CTOBBetting, CTOBPopup>,
                    .tournament = false});
}

}  // namespace

void RegisterTitles() {
    RegisterSlots();
    RegisterCardGames();
}
