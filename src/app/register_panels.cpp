/*
 * Binds the slots of the UI manager's panel table to the classes that fill them, so that this is
 * the one place that includes the panels of the lobby, shop, events and social folders together.
 * Most slots take only a type. The feed of big wins and the Ambrelo panel take a function instead,
 * because they are put on an object that is known only when they are made. StartGame calls this
 * before it adds and loads scenes, and the check at the end closes the list.
 */
#include "app/register_panels.h"

#include "events/ambrelo_ui.h"
#include "events/board_game_ui.h"
#include "events/cocktail_ui.h"
#include "events/lotto_popup.h"
#include "events/planet_game_ui.h"
#include "events/quorrin.h"
#include "lobby/lobby_scene_control.h"
#include "lobby/vip_lounge_scaler.h"
#include "shell/popups/game_menu_ui.h"
#include "shell/popups/level_up_popup.h"
#include "shell/popups/lumo_stop_popup.h"
#include "shell/popups/support_popup.h"
#include "shell/popups/welcome_popup.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"
#include "shop/shop_ui.h"
#include "shop/super_deal_ui.h"
#include "shop/tivanne_bonus.h"
#include "shop/ui_starter_pack.h"
#include "shop/vault_ui.h"
#include "shop/vault_upgrade_popup.h"
#include "shop/vip_benefit_popup.h"
#include "shop/vip_level_up_pop.h"
#include "shop/vip_plan_ui.h"
#include "shop/vip_ui.h"
#include "shop/vip_wheel_ui.h"
#include "shop/wheel_ui.h"
#include "social/achi_mini_popup.h"
#include "social/achievement_ui.h"
#include "social/bigwin_cong_ui.h"
#include "social/checkin_popup.h"
#include "social/friend_ui.h"
#include "social/hot_time_ui.h"
#include "social/mail_ui.h"
#include "social/mission_ui.h"
#include "social/ranking_ui.h"
#include "social/tournament_ui.h"

void RegisterPanels() {
    // A reference and not a copy: the registrations must land in the manager's own table.
    PanelTable& panels = CUIManager::GetInstance().panels;
    panels.lounge.Register<CVipLoungeScaler>();
    panels.lobby.Register<CLobbySceneControl>();
    // Both lobbies are run by the same class; the argument handed over with this slot is what
    // tells them apart.
    panels.vipLobby.Register<CLobbySceneControl>(true);
    panels.top.Register<CUITop>();
    panels.gameList.Register<CGameMenuUI>();
    panels.levelUp.Register<CLevelUpPopup>();
    panels.shop.Register<CShopUI>();
    panels.superDeal.Register<CSuperDealUI>();
    panels.starterPack.Register<CUIStarterPack>();
    panels.tivanneBonus.Register<CTivanneBonus>();
    panels.welcome.Register<CWelcomePopup>();
    panels.support.Register<CSupportPopup>();
    panels.lumoStop.Register<CLumoStopPopup>();
    panels.achievement.Register<CAchievementUI>();
    panels.achievementMini.Register<CAchiMiniPopup>();
    panels.ranking.Register<CRankingUI>();
    panels.friends.Register<CFriendUI>();
    panels.hotTime.Register<CHotTimeUI>();
    panels.tournament.Register<CTournamentUI>();
    // The function gets the bar that the feed is to sit on and returns the new component as a
    // BigwinFeed, so the manager needs to know that type only and not the class behind it.
    CUIManager::GetInstance().RegisterBigwinFeed(
        [](Object* bar) -> BigwinFeed* { return bar->Add<CBigwinCongUI>(); });
    panels.checkin.Register<CCheckinPopup>();
    panels.mail.Register<CMailUI>();
    panels.mission.Register<CMissionUI>();
    panels.vip.Register<CVIPUI>();
    panels.vipBenefit.Register<CVipBenefitPopup>();
    panels.vipLevelUp.Register<CVipLevelUpPop>();
    panels.vipPlan.Register<CVipPlanUI>();
    panels.vault.Register<CVaultUI>();
    panels.vaultUpgrade.Register<CVaultUpgradePopup>();
    panels.wheel.Register<CWheelUI>();
    panels.vipWheel.Register<CVipWheelUI>();
    panels.lotto.Register<CLottoPopup>();
    panels.cocktail.Register<CCocktailUI>();
    panels.boardGame.Register<CBoardGameUI>();
    panels.planetGame.Register<CPlanetGameUI>();
    panels.quorrin.Register<CQuorrin>();
    // The machine, its asset and the bonus slot of the lounge are passed in on each call, so the
    // function captures nothing and one registration serves any machine.
    AmbreloPanel::Register([](Object* machine, const CAssetInfo* asset, LoungeBonusSlot& lounge) {
        return machine->Add<CAmbreloUI>(asset, lounge);
    });
    // Runs after the last registration. The line for a new panel belongs above it, or the check
    // would run before that panel is known.
    PanelSlotBase::CheckAll();
}
