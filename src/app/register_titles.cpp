/*
 * Registers the games with the instance manager. The list of titles is included twice with two
 * meanings of TITLE: first it declares a Register function in the namespace of each title, then it
 * calls that function and checks the title's code. A new entry in the list therefore needs a
 * Register in a namespace of the same name, or the program won't link. The two card games have no
 * entry there and follow at the end.
 */
#include "app/register_titles.h"

#include <stdexcept>

#include "base/format.h"
#include "cards/blackjack.h"
#include "cards/tob_betting.h"
#include "cards/tob_game.h"
#include "cards/tob_popup.h"
#include "rules/game_codes.h"
#include "slot/game_instance_manager.h"

// Each slot title registers itself, in the folder of its code.
#define TITLE(title, ...) \
    namespace title {     \
    void Register();      \
    }
#include "titles/all_titles.inc"
#undef TITLE

namespace {

// Must run after the title's Register, because it looks for the record that this has just made.
// The exception ends the start at the first title whose codes differ.
void CheckCode(const char* title, int code) {
    if (!CGameInstanceManager::GetInstance().Find(code))
        throw std::logic_error(
            Format("The record of the title \"{0}\" has another gameCode than TITLE_CODE.", title));
}

// Fields that aren't named here keep the defaults of the record; video poker thus sets neither
// hasPopup nor commonBigwin.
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
#define TITLE(title, code, ...) \
    title::Register();          \
    CheckCode(#title, code);
#include "titles/all_titles.inc"
#undef TITLE
    RegisterCardGames();
}
