/*
 * Checks that a spin answer whose n1 is 0 is refused while its jackpots are still stored, with 0
 * for those it doesn't name.
 */
#include <gtest/gtest.h>

#include "base/json.h"
#include "slot/jackpot_manager.h"
#include "titles/kesmo/kesmo_title.h"
#include "titles/kit/slot_title_api.h"

namespace {

struct OpenApi : CSlotTitleApi {
    using CSlotTitleApi::CSlotTitleApi;
    using CSlotTitleApi::ReadAnswer;
};

}  // namespace

TEST(SpinAnswer, WithoutAResultStillBringsItsJackpots) {
    CJackpotManager& jackpots = CJackpotManager::GetInstance();
    CWSBuffer answer{CJSONMng2(Json::Object().Set("bi", 3).Set("jp1", 900).Set("jp5", 40).Set("n1", 0))};
    EXPECT_FALSE(OpenApi(kesmo::kTitle).ReadAnswer(answer));
    ASSERT_TRUE(jackpots.Find(3));
    EXPECT_EQ(jackpots.Find(3)->jackpots, (std::array<int64_t, 5>{900, 0, 0, 0, 40}));
    // The manager is shared by the whole program, so later tests would find these jackpots.
    jackpots.Clear();
}
