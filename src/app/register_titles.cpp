#include "app/register_titles.h"

#include "cards/blackjack.h"
#include "cards/tob_betting.h"
#include "cards/tob_game.h"
#include "cards/tob_popup.h"
#include "slot/game_instance_manager.h"
#include "titles/abrenta/abrenta_game.h"
#include "titles/brasko/brasko_game.h"
#include "titles/braskohot/braskohot_game.h"
#include "titles/domarik/domarik_game.h"
#include "titles/elvindra/elvindra_game.h"
#include "titles/fostrel/fostrel_game.h"
#include "titles/hexalo/hexalo_game.h"
#include "titles/hulvane/hulvane_game.h"
#include "titles/istrada/istrada_game.h"
#include "titles/kelvarn/kelvarn_game.h"
#include "titles/kesmo/kesmo_game.h"
#include "titles/mirtago/mirtago_game.h"
#include "titles/orvani/orvani_game.h"
#include "titles/pellomar/pellomar_game.h"
#include "titles/pumbrix/pumbrix_game.h"
#include "titles/talvor/talvor_game.h"
#include "titles/tiska/tiska_game.h"
#include "titles/tobrun/tobrun_game.h"
#include "titles/ulmara/ulmara_game.h"
#include "titles/vossel/vossel_game.h"
#include "titles/wendrix/wendrix_game.h"
#include "titles/wexmoor/wexmoor_game.h"
#include "titles/yelbrin/yelbrin_game.h"
#include "titles/zorvel/zorvel_game.h"

void RegisterTitles() {
    CGameInstanceManager& games = CGameInstanceManager::GetInstance();
    games.Register({.gameCode = 1,
                    .machineTemplate = "Domarik",
                    .assemble = AssembleTitle<CDomarikGame, CDomarikBetting, CDomarikPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 3,
                    .machineTemplate = "wendrix",
                    .assemble = AssembleTitle<CWendrixGame, CWendrixBetting, CWendrixPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 4,
                    .machineTemplate = "Wexmoor",
                    .assemble = AssembleTitle<CWexmoorFGame, CWexmoorFBetting, CWexmoorFPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 5,
                    .machineTemplate = "talvor",
                    .assemble = AssembleTitle<CTalvorGame, CTalvorBetting, CTalvorPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 7,
                    .machineTemplate = "Vossel",
                    .assemble = AssembleTitle<CVosselGame, CVosselBetting, CVosselPopup>});
    games.Register({.gameCode = 8,
                    .machineTemplate = "Abrenta",
                    .assemble = AssembleTitle<CAbrentaGame, CAbrentaBetting, CAbrentaPopup>});
    games.Register({.gameCode = 9,
                    .machineTemplate = "Hulv",
                    .assemble = AssembleTitle<CHulvaneGame, CHulvaneBetting, CHulvanePopup>});
    games.Register({.gameCode = 10,
                    .machineTemplate = "Quenvo",
                    .assemble = AssembleTitle<CIstradaGame, CIstradaBetting, CIstradaPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 14,
                    .machineTemplate = "pellomar",
                    .assemble = AssembleTitle<CPellomarGame, CPellomarBetting, CPellomarPopup>});
    games.Register({.gameCode = 16,
                    .machineTemplate = "pumbrix",
                    .assemble = AssembleTitle<CPumbrixGame, CPumbrixBetting, CPumbrixPopup>});
    games.Register({.gameCode = 12,
                    .machineTemplate = "Mirtago",
                    .assemble = AssembleTitle<CMirtagoGame, CMirtagoBetting, CMirtagoPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 19,
                    .machineTemplate = "Fostrel",
                    .assemble = AssembleTitle<CFostrelGame, CFostrelBetting, CFostrelPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 20,
                    .machineTemplate = "tiska",
                    .assemble = AssembleTitle<CTiskaGame, CTiskaBetting, CTiskaPopup>});
    games.Register({.gameCode = 21,
                    .machineTemplate = "Brasko",
                    .assemble = AssembleTitle<CBraskoGame, CBraskoBetting, CBraskoPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 24,
                    .machineTemplate = "Hexalo",
                    .assemble = AssembleTitle<CHexaloGame, CHexaloBetting, CHexaloPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 30,
                    .machineTemplate = "Ulmara",
                    .assemble = AssembleTitle<CUlmaraGame, CUlmaraBetting, CUlmaraPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 31,
                    .machineTemplate = "Vund",
                    .assemble = AssembleTitle<CElvindraGame, CElvindraBetting, CElvindrasPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 32,
                    .machineTemplate = "kesmo",
                    .assemble = AssembleTitle<CKesmoGame, CKesmoBetting, CKesmoPopup>});
    games.Register({.gameCode = 33,
                    .machineTemplate = "Orvani",
                    .assemble = AssembleTitle<COrvaniGame, COrvaniBetting, COrvaniPopup>});
    games.Register({.gameCode = 34,
                    .machineTemplate = "Tobrun",
                    .assemble = AssembleTitle<CTobrunGame, CTobrunBetting, CTobrunPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 37,
                    .machineTemplate = "yelbrin",
                    .assemble = AssembleTitle<CYelbrinGame, CYelbrinBetting, CYelbrinPopup>});
    games.Register({.gameCode = 43,
                    .machineTemplate = "Kelvarn",
                    .assemble = AssembleTitle<CKelvarnGame, CKelvarnBetting, CKelvarnPopup>});
    games.Register({.gameCode = 36,
                    .machineTemplate = "BraskoHot",
                    .assemble = AssembleTitle<CBraskoHotGame, CBraskoHotBetting, CBraskoHotPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 42,
                    .machineTemplate = "Blackjack",
                    .assemble = AssembleBlackJack,
                    .hasPopup = false,
                    .commonBigwin = false,
                    .tournament = false});
    games.Register({.gameCode = 45,
                    .machineTemplate = "game",
                    .assemble = AssembleTitle<CTOBGame, CTOBBetting, CTOBPopup>,
                    .tournament = false});
    games.Register({.gameCode = 38,
                    .machineTemplate = "zorvel",
                    .assemble = AssembleTitle<CZorvelGame, CZorvelBetting, CZorvelPopup>});
}
