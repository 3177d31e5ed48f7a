/*
 * Looks for the first reason why the game is not at rest and answers with it, or with nothing.
 * FindBlocker goes first and needs only the objects and panels on the screen. Only when it finds
 * nothing does FindWrongBalance compare the numbers in the top bar with those the local server
 * keeps.
 */
#include "unsettled.h"

#include "base/format.h"
#include "control.h"
#include "engine/text/text.h"
#include "engine/world.h"
#include "shell/scene/game_manager.h"
#include "shell/scene_names.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"
#include "sight.h"

namespace {

using Trouble = std::optional<std::string>;

// Several matches count as shown too, unlike with FindShown.
bool IsShown(const std::string& path) {
    return !FindAll(path).empty();
}

Trouble FindBlocker() {
    const CUIManager& hub = CUIManager::GetInstance();
    if (IsShown("LoadingProgress") || IsShown(BootScene::kProgressRound)) return "The spinner turns.";
    // A message box over the loading screen is no blocker, as it can be answered.
    if (IsShown("ImageMainLoading") && !IsShown("MessageBox")) return "The loading screen stands.";
    if (IsShown("UIRoot/ImageBlack") && !hub.panels.vault.IsVisible())
        return "The lower backdrop stands without its popup.";
    if (IsShown("TopCanvas/ImageBlack") && !hub.panels.vipLevelUp.IsVisible())
        return "The upper backdrop stands without its popup.";
    return {};
}

// The top bar's number, also while something hides the bar.
Trouble Compare(const CUITop& bar, const std::string& path, long long kept) {
    for (const Object* field : FindAll(path, true)) {
        // The path may also match texts elsewhere, so only those below this bar count.
        if (field->GetAbove<CUITop>() != &bar) continue;
        const std::string shown = field->Get<Text>()->GetText();
        // Compares digits alone, so "1,250" agrees with 1250.
        if (DigitsOf(shown) == std::to_string(kept)) return {};
        return Format("{0} says \"{1}\", the server {2:n0}.", path, shown, int64_t(kept));
    }
    return "The top bar has no " + path + ".";
}

Trouble FindWrongBalance(const std::string& server) {
    // Outside the game scene balances are not checked and count as right.
    if (World::Get().SceneName() != GameScene::kName) return {};
    const CUITop* bar = CUIManager::GetInstance().GetTopUI();
    if (!bar) return "There is no top bar.";
    // Asked before the server is, since the two sides may still differ while something is under
    // way.
    if (!CGameManager::GetInstance()->IsValueSettled())
        return "Something of value waits to be booked, delivered or loaded again.";
    const std::optional<Balances> kept = ServerBalances(server);
    if (!kept) return "The local server doesn't answer.";
    // Rubies are compared only once the coins agree.
    if (Trouble coins = Compare(*bar, "coins/Text", kept->credit)) return coins;
    return Compare(*bar, "ruby/Text", kept->rubies);
}

}  // namespace

std::optional<std::string> FindUnsettled(const std::string& server) {
    if (Trouble blocker = FindBlocker()) return blocker;
    return FindWrongBalance(server);
}
