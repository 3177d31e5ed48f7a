#include "app/register_titles.h"

#include "cards/blackjack.h"
#include "slot/game_instance_manager.h"
#include "titles/abrenta/abrenta_game.h"
#include "titles/kesmo/kesmo_game.h"
#include "titles/orvani/orvani_game.h"
#include "titles/ulmara/ulmara_game.h"

void RegisterTitles() {
    CGameInstanceManager& games = CGameInstanceManager::GetInstance();
    games.Register({.gameCode = 8,
                    .machineTemplate = "Abrenta",
                    .assemble = AssembleTitle<CAbrentaGame, CAbrentaBetting, CAbrentaPopup>});
    games.Register({.gameCode = 30,
                    .machineTemplate = "Ulmara",
                    .assemble = AssembleTitle<CUlmaraGame, CUlmaraBetting, CUlmaraPopup>,
                    .defaultBackground = true});
    games.Register({.gameCode = 32,
                    .machineTemplate = "kesmo",
                    .assemble = AssembleTitle<CKesmoGame, CKesmoBetting, CKesmoPopup>});
    games.Register({.gameCode = 33,
                    .machineTemplate = "Orvani",
                    .assemble = AssembleTitle<COrvaniGame, COrvaniBetting, COrvaniPopup>});
    games.Register({.gameCode = 42,
                    .machineTemplate = "Blackjack",
                    .assemble = AssembleBlackJack,
                    .hasPopup = false,
                    .commonBigwin = false,
                    .tournament = false});
}
