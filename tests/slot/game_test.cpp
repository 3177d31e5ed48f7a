/*
 * Checks the popup bits and the choice of a reel set in CGameCommonInfo, and the answer of
 * CGameInstanceManager for games it cannot build. The reel choice draws on the credit in the
 * shared CUserData and on CRandomUtil, so the test sets both itself and leaves the credit at 0.
 */
#include <gtest/gtest.h>

#include "base/random_util.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/game_instance_manager.h"

TEST(PopupMask, HoldsWhileAnyPanelIsOpen) {
    CGameCommonInfo game;
    game.SetPopupMask(POPUPMASK_SHOP);
    game.SetPopupMask(POPUPMASK_WHEEL);
    game.ClearPopupMask(POPUPMASK_SHOP);
    EXPECT_TRUE(game.CheckPopupMask());
    game.ClearPopupMask(POPUPMASK_WHEEL);
    EXPECT_FALSE(game.CheckPopupMask());
}

// Poor players may get another reel set, and keep it until they are richer.
TEST(ReelCode, FollowsCreditAndReelCount) {
    // The share is how often set 1 should come up. It falls as credit grows, with 300'000 still in
    // and 300'001 out; a new game has one share up to its own limit, and a single reel set leaves
    // nothing to choose.
    struct {
        int64_t credit;
        bool newGame;
        int reelCount;
        double share;
    } cases[] = {{99'999, false, 2, 0.15}, {100'000, false, 2, 0.07}, {300'000, false, 2, 0.05},
                 {300'001, false, 2, 0},   {499'999, true, 2, 0.2},   {500'000, true, 2, 0},
                 {1'000, true, 1, 0}};
    CRandomUtil::UseSeed(7);
    for (auto& c : cases) {
        CUserData::GetInstance().webCredit = c.credit;
        int chosen = 0;
        for (int i = 0; i < 4000; i++) {
            // A fresh object for each draw, because a chosen set is kept.
            CGameCommonInfo game;
            game.reelCount = c.reelCount;
            game.newGame = c.newGame;
            game.OnGameDataReady();
            chosen += game.reelCode;
        }
        // With 4000 draws a share of 0.2 strays by about 0.006, so 0.02 leaves some three times
        // that.
        EXPECT_NEAR(chosen / 4000.0, c.share, 0.02) << c.credit;
    }

    CGameCommonInfo game;
    game.reelCount = 2;
    game.reelMode = game.reelCode = 1;
    EXPECT_EQ(game.GetReelCodeCeiling(), 2'000'000);
    EXPECT_EQ(game.GetReelCodeForSpin(false), 1);
    // This call drops set 1 for the later ones too: the next call with false still gives 0.
    EXPECT_EQ(game.GetReelCodeForSpin(true), 0);
    EXPECT_EQ(game.GetReelCodeForSpin(false), 0);
    CUserData::GetInstance().webCredit = 0;
}

TEST(Registry, AGameThatCantBeBuiltIsReportedAtOnce) {
    constexpr int kUnknown = 999, kWithoutBundle = 998;
    CGameInstanceManager& games = CGameInstanceManager::GetInstance();
    games.Register({.gameCode = kWithoutBundle});
    CAssetInfo unloaded;
    for (int code : {kUnknown, kWithoutBundle}) {
        int answers = 0;
        // The answer has to come within the call, since it is counted right after it and no frame
        // runs. It comes once, with a null machine.
        games.CreateGameInstance(&unloaded, nullptr, nullptr, nullptr, code,
                                 Callback<CGameInstance*>::Process([&](CGameInstance* machine) {
                                     answers++;
                                     EXPECT_EQ(machine, nullptr);
                                 }));
        EXPECT_EQ(answers, 1) << code;
    }
}
