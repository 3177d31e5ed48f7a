/*
 * Checks how the titles' shared API reads a spin answer and prepares a spin request, using the
 * records of real titles. The jackpot manager, the user data and the common game info are single
 * objects for the whole program, so the tests that change them put them back at their end.
 */
#include <gtest/gtest.h>

#include "base/json.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/jackpot_manager.h"
#include "titles/hexalo/hexalo_title.h"
#include "titles/kesmo/kesmo_title.h"
#include "titles/kit/slot_title_api.h"
#include "titles/orvani/orvani_title.h"
#include "titles/pumbrix/pumbrix_title.h"
#include "titles/talvor/talvor_title.h"

namespace {

// Makes these members callable from the tests.
struct OpenApi : CSlotTitleApi {
    using CSlotTitleApi::CSlotTitleApi;
    using CSlotTitleApi::MakeSpinKeys;
    using CSlotTitleApi::ReadAnswer;
};

}  // namespace

TEST(SpinAnswer, WithoutAResultStillBringsItsJackpots) {
    CJackpotManager& jackpots = CJackpotManager::GetInstance();
    CWSBuffer answer{CJSONMng2(Json::Object().Set("bi", 3).Set("jp1", 900).Set("jp5", 40).Set("n1", 0))};
    EXPECT_FALSE(OpenApi(kesmo::kTitle).ReadAnswer(answer));
    ASSERT_TRUE(jackpots.Find(3));
    EXPECT_EQ(jackpots.Find(3)->jackpots, (std::array<int64_t, 5>{900, 0, 0, 0, 40}));
    jackpots.Clear();
}

// Its table knows no symbol here.
TEST(SpinAnswer, MayHoldAnUnknownSymbolInSomeTitles) {
    for (const SlotTitleData* title : {&hexalo::kTitle, &talvor::kTitle, &pumbrix::kTitle, &kesmo::kTitle}) {
        CWSBuffer answer{CJSONMng2(Json::Object().Set("n1", 1).Set("n2", 700).Set("n5", 99))};
        // The same answer is accepted for three titles and refused for kesmo alone.
        EXPECT_EQ(OpenApi(*title).ReadAnswer(answer), title != &kesmo::kTitle) << title->gameCode;
    }
}

// The ceiling is 1,000,000: kesmo keeps its reel set at exactly that credit and drops it one
// above, while orvani drops it already there.
TEST(SpinRequest, GoesBackToTheFirstReelSetAboveTheCeilingAndOrvaniAtIt) {
    struct {
        const SlotTitleData& title;
        int64_t credit;
        int reelCode;
    } const cases[] = {{kesmo::kTitle, 1'000'000, 1},
                       {kesmo::kTitle, 1'000'001, 0},
                       {orvani::kTitle, 999'999, 1},
                       {orvani::kTitle, 1'000'000, 0}};
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    CUserData& user = CUserData::GetInstance();
    for (const auto& c : cases) {
        game.reelCount = 2;
        // Set anew for each case, because MakeSpinKeys may have put it back to 0.
        game.reelCode = 1;
        // Web and game credit together must make the credit of the case.
        user.webCredit = c.credit - user.gameCredit;
        OpenApi(c.title).MakeSpinKeys(0);
        EXPECT_EQ(game.reelCode, c.reelCode) << c.title.gameCode << " with " << c.credit;
    }
    game.reelCount = game.reelCode = 0;
    user.webCredit = 0;
}
