/*
 * Holds the rows by which each slot fetches, places, reopens and deletes its panel. The slots
 * enter the common list in the order they are declared here, and CheckAll() walks it in that
 * order: among rows with the same code the one without sharesCode must come first. Opening values
 * pass through the slot to the type in its angle brackets, whose Open() decides what fits. A field
 * left out takes its default from PanelRow: a popup that is told of each opening, has a plain
 * failure box and a spinner, and outlives games. The fields of a row must keep PanelRow's order,
 * or it doesn't compile.
 */
#pragma once

#include "shell/panel_slot.h"
#include "shell/panel_types.h"

// The declaration is enough to declare the slots. Code that calls Open(), Get() or Register() on
// them needs the whole class, because the slot casts to it there.
class CUITop;
class CLevelUpPopup;

// Every panel that the hub opens, one row each. The app fills the places that are built:
//
//     panels.shop.Register<CShopUI>();
struct PanelTable {
    // The maps and the bar over them.
    PanelSlot<LoungeMap> lounge{{.bundle = "vln",
                                 .code = UI_CODE_LOBBY,
                                 .templateName = "RoungeRoot",
                                 .place = PanelPlace::Scene,
                                 .failBox = FailBox::RetryExit,
                                 .deletedAt = DeletedAt::GameStart,
                                 .releaseAtOnce = true}};
    // Without sharesCode, CheckAll() would throw: The panel "LobbyRoot" has the .code of
    // "RoungeRoot" in panel_table.h.
    PanelSlot<LobbyMap> lobby{{.bundle = "lobby",
                               .code = UI_CODE_LOBBY,
                               .sharesCode = true,
                               .templateName = "LobbyRoot",
                               .place = PanelPlace::Scene,
                               .failBox = FailBox::RetryExit,
                               .deletedAt = DeletedAt::GameStart}};
    // Same type and template name as the lobby, but another bundle and a slot of its own, so each
    // is built and deleted by itself. Answering its failure box with exit quits the app.
    PanelSlot<LobbyMap> vipLobby{{.bundle = "viplobby",
                                  .code = UI_CODE_LOBBY,
                                  .sharesCode = true,
                                  .templateName = "LobbyRoot",
                                  .place = PanelPlace::Scene,
                                  .failBox = FailBox::RetryExit,
                                  .deletedAt = DeletedAt::GameStart}};
    // Survives a game's start and end, as deletedAt is left at Never. With spinner off, the slot
    // neither opens nor closes a loading display for it.
    PanelSlot<CUITop> top{{.bundle = "top",
                           .code = UI_CODE_TOP,
                           .templateName = "UI",
                           .place = PanelPlace::Ui,
                           .failBox = FailBox::RetryExit,
                           .spinner = false,
                           .releaseAtOnce = true}};
    // Stands under the child "glist" of the UI root. If that child is missing, nothing is built
    // and the failure box comes up although the bundle was loaded. As a GameList panel it gets the
    // shared popup bit when it has no mask of its own.
    PanelSlot<PanelWith<>> gameList{{.bundle = "gmnu",
                                     .code = UI_CODE_GAME_MENU,
                                     .templateName = "PanelMenu",
                                     .place = PanelPlace::GameList,
                                     .deletedAt = DeletedAt::Both}};

    // Progress and company.
    PanelSlot<AchievementPanel> achievement{{.bundle = "ach",
                                             .code = UI_CODE_ACHIEVEMENT,
                                             .templateName = "AchPop",
                                             .deletedAt = DeletedAt::Both}};
    // besideGame keeps Build() from giving it the shared popup bit, which the full achievement
    // panel gets when its own mask is empty.
    PanelSlot<AchievementPanel> achievementMini{{.bundle = "achm",
                                                 .code = UI_CODE_ACHIEVEMENT,
                                                 .sharesCode = true,
                                                 .templateName = "PanelMini",
                                                 .deletedAt = DeletedAt::Both,
                                                 .besideGame = true}};
    // While it is visible, another opening is dropped together with its value. A hidden one is
    // opened again with the new value rather than rebuilt, since no game turn deletes it.
    PanelSlot<PanelWith<bool>> mission{{.bundle = "taskpop",
                                        .code = UI_CODE_MISSION,
                                        .templateName = "PanelMission",
                                        .openAgain = OpenAgain::IfHidden}};
    // As long as the panel exists, even hidden, a further opening doesn't reach it. The end of a
    // game deletes it, and the next opening builds a new one; the start of a game leaves it alone.
    PanelSlot<TournamentPanel> tournament{{.bundle = "tour",
                                           .code = UI_CODE_TOURNAMENT,
                                           .templateName = "Tour",
                                           .openAgain = OpenAgain::Never,
                                           .deletedAt = DeletedAt::GameEnd,
                                           .besideGame = true,
                                           .releaseAtOnce = true}};
    // Deleted at a game's start only. One that is opened during the game therefore stays after the
    // game has ended.
    PanelSlot<PanelWith<>> ranking{{.bundle = "ranking",
                                    .code = UI_CODE_RANKING,
                                    .templateName = "PanelRanking",
                                    .openAgain = OpenAgain::IfHidden,
                                    .deletedAt = DeletedAt::GameStart}};
    // Goes at both turns, so an opening after either one builds it anew.
    PanelSlot<PanelWith<>> friends{{.bundle = "friend",
                                    .code = UI_CODE_FRIEND,
                                    .templateName = "PanelFriend",
                                    .deletedAt = DeletedAt::Both}};
    // Each opening reaches an existing panel, visible or not, so its Open() must cope with being
    // called while it is shown.
    PanelSlot<MailPanel> mail{
        {.bundle = "mail", .code = UI_CODE_MAIL, .templateName = "MailPopup", .deletedAt = DeletedAt::Both}};
    // A second opening during the fetch is dropped and the first one's values stay. Cancel in the
    // failure box ends the opening and calls the listener for that.
    PanelSlot<CLevelUpPopup> levelUp{{.bundle = "levelup",
                                      .code = UI_CODE_LEVELUP,
                                      .templateName = "LevelUpPop",
                                      .failBox = FailBox::RetryCancel,
                                      .deletedAt = DeletedAt::GameEnd,
                                      .ignoredWhileLoading = true}};
    // The four values are copied into the kept call, so they last through a slow fetch and through
    // retries from the failure box.
    PanelSlot<PanelWith<int, int64_t, int64_t, float>> hotTime{{.bundle = "htm",
                                                                .code = UI_CODE_HOT_TIME,
                                                                .templateName = "PanelHotTime",
                                                                .openAgain = OpenAgain::IfHidden,
                                                                .deletedAt = DeletedAt::Both}};

    // Shop and VIP.
    PanelSlot<ShopPanel> shop{{.bundle = "shop", .code = UI_CODE_SHOP, .templateName = "PanelShop"}};
    // A character pointer given to Open() is stored as a pointer and becomes a string only when
    // the panel is opened. What it points to must last until then; a literal or a std::string
    // does.
    PanelSlot<PanelWith<std::string>> superDeal{{.bundle = "deals",
                                                 .code = UI_CODE_SUPER_DEAL,
                                                 .templateName = "PanelSuperDeal",
                                                 .deletedAt = DeletedAt::Both}};
    // Opening it with 1 while it is visible with 0 changes nothing. It has to be hidden first.
    PanelSlot<StarterPackPanel> starterPack{{.bundle = "starter",
                                             .code = UI_CODE_STARTER,
                                             .templateName = "PanelStarter",
                                             .openAgain = OpenAgain::IfHidden}};
    // Owns UI_CODE_VAULT, as it is declared before the upgrade panel.
    PanelSlot<PanelWith<>> vault{{.bundle = "vault",
                                  .code = UI_CODE_VAULT,
                                  .templateName = "vault",
                                  .deletedAt = DeletedAt::GameStart}};
    // Has to stay below the vault. Declared above it, this row would own the code and CheckAll()
    // would throw for "vault", which has no sharesCode.
    PanelSlot<PanelWith<>> vaultUpgrade{{.bundle = "vupgrade",
                                         .code = UI_CODE_VAULT,
                                         .sharesCode = true,
                                         .templateName = "PanelVUpgrade",
                                         .deletedAt = DeletedAt::GameStart}};
    // Open() takes its arguments by value, so the CLoadVipResult is copied and the caller's own
    // may be gone when the bundle arrives. The caller needs the struct's definition for that.
    PanelSlot<VipPanel> vip{
        {.bundle = "vip", .code = UI_CODE_VIP, .templateName = "PanelVip", .deletedAt = DeletedAt::Both}};
    // Has a code apart from the VIP panel's, so the spinner and failure box of the two are told
    // apart.
    PanelSlot<PanelWith<>> vipBenefit{{.bundle = "vb",
                                       .code = UI_CODE_VIP_PANEL,
                                       .templateName = "PanelBenefit",
                                       .deletedAt = DeletedAt::Both}};
    // Shares its code with the benefit panel above, not with the VIP panel.
    PanelSlot<PanelWith<bool>> vipPlan{{.bundle = "vp",
                                        .code = UI_CODE_VIP_PANEL,
                                        .sharesCode = true,
                                        .templateName = "PanelPlan",
                                        .deletedAt = DeletedAt::Both}};
    // Stands on the loading canvas, so Build() gives it no popup bit. Open(3) followed by Open(4)
    // during the fetch shows 3; once the panel exists, Open(4) reaches it.
    PanelSlot<PanelWith<int>> vipLevelUp{{.bundle = "viplevelup",
                                          .code = UI_CODE_VIP_LEVELUP,
                                          .templateName = "VipLevelUp",
                                          .place = PanelPlace::Loading,
                                          .failBox = FailBox::RetryCancel,
                                          .loadingTitle = "Loading...",
                                          .ignoredWhileLoading = true}};

    // Rewards and mini-games. The wheels get: a free game?, the VIP level.
    PanelSlot<PanelWith<bool, int>> wheel{{.bundle = "goldenwheel",
                                           .code = UI_CODE_WHEEL,
                                           .templateName = "GoldenWheel",
                                           .failBox = FailBox::RetryCancel,
                                           .deletedAt = DeletedAt::Both,
                                           .spinnerWhenPreparing = true}};
    // If the bundle is already being prepared for somebody else, the spinner still turns. A row
    // without spinnerWhenPreparing would wait without one. A bundle that is ready shows none in
    // either case.
    PanelSlot<PanelWith<bool, int>> vipWheel{{.bundle = "vipwheel",
                                              .code = UI_CODE_WHEEL,
                                              .sharesCode = true,
                                              .templateName = "GoldenWheel",
                                              .failBox = FailBox::RetryCancel,
                                              .deletedAt = DeletedAt::Both,
                                              .spinnerWhenPreparing = true}};
    // The failure box gets no label for a second answer, unlike that of RetryCancel and RetryExit.
    PanelSlot<CheckinPanel> checkin{{.bundle = "checkin",
                                     .code = UI_CODE_CHECKIN,
                                     .templateName = "PanelCheckin",
                                     .failBox = FailBox::Retry}};
    // The callback is copied into the kept call and stays there until the next call that leads to
    // a fetch replaces it, so whatever it holds on to lives that long.
    PanelSlot<PanelWith<bool, OnRequestResult7>> cocktail{{.bundle = "cocktail",
                                                           .code = UI_CODE_COCKTAIL,
                                                           .templateName = "Cocktail",
                                                           .deletedAt = DeletedAt::GameStart}};
    PanelSlot<PanelWith<>> lotto{{.bundle = "lotto",
                                  .code = UI_CODE_LOTTO,
                                  .templateName = "PanelLotto",
                                  .openAgain = OpenAgain::IfHidden,
                                  .deletedAt = DeletedAt::GameStart}};
    // If there is no place below the bar, nothing is built and the opening ends through
    // NotOpened() without a failure box. That box is for a missing bundle here.
    PanelSlot<BoardGamePanel> boardGame{{.bundle = "dice",
                                         .code = UI_CODE_BOARD_GAME,
                                         .templateName = "DICE",
                                         .place = PanelPlace::BelowBar,
                                         .openAgain = OpenAgain::IfHidden,
                                         .deletedAt = DeletedAt::Both}};
    // Uses the same parent as the board game, but nothing in the slots closes one when the other
    // opens.
    PanelSlot<PlanetGamePanel> planetGame{{.bundle = "crane",
                                           .code = UI_CODE_PLANET_GAME,
                                           .templateName = "Machine",
                                           .place = PanelPlace::BelowBar,
                                           .openAgain = OpenAgain::IfHidden,
                                           .deletedAt = DeletedAt::Both}};
    // Stands on the game canvas and gets no popup bit from Build(), although besideGame isn't set:
    // that field matters for Popup and GameList only.
    PanelSlot<PanelWith<bool>> quorrin{{.bundle = "quorrin",
                                        .code = UI_CODE_QUORRIN,
                                        .templateName = "GameUI",
                                        .place = PanelPlace::Game,
                                        .openAgain = OpenAgain::IfHidden,
                                        .deletedAt = DeletedAt::Both}};
    // Stays through game turns, so a later opening finds the old panel and must bring the new
    // amount itself, which arrives only if the panel is hidden.
    PanelSlot<PanelWith<int64_t>> tivanneBonus{{.bundle = "tivanneb",
                                                .code = UI_CODE_TIVANNE_BONUS,
                                                .templateName = "PanelTivanneB",
                                                .openAgain = OpenAgain::IfHidden}};

    // Notices and help.
    PanelSlot<PanelWith<>> welcome{
        {.bundle = "welcome", .code = UI_CODE_WELCOME, .templateName = "PanelWelcome"}};
    // A visible panel is told of a new opening too, so its value can change while it is shown.
    PanelSlot<PanelWith<bool>> support{{.bundle = "support",
                                        .code = UI_CODE_SUPPORT,
                                        .templateName = "PanelSupport",
                                        .deletedAt = DeletedAt::Both}};
    // Opening it again while it is visible does nothing, so repeated notices don't restart it.
    PanelSlot<PanelWith<>> lumoStop{{.bundle = "lumoms",
                                     .code = UI_CODE_LUMO_STOP,
                                     .templateName = "LumoMStop",
                                     .openAgain = OpenAgain::IfHidden}};
};
