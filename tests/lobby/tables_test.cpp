/*
 * Feeds short hand-written tables to LobbyTables and checks which rows survive bad input. The
 * loaders get sText whatever name they ask for, so a test has to set it before it loads.
 */
#include <gtest/gtest.h>

#include "base/builtin_text.h"
#include "base/log.h"
#include "engine/object.h"
#include "engine/world.h"
#include "lobby/lobby_tables.h"

namespace {

std::string sText;

class LobbyTablesTest : public testing::Test {
  protected:
    LobbyTablesTest() {
        SetBuiltinTextSource([](std::string_view) { return std::optional(sText); });
    }
    ~LobbyTablesTest() override {
        SetBuiltinTextSource({});
        World::Get().Clear();
    }
    LogCapture log;
    Object* root = Object::Create("root");
};

}  // namespace

TEST_F(LobbyTablesTest, ABrokenSpotCostsOneRow) {
    // The word oops stands where the first row's end mark belongs. That row is dropped, and the
    // next one still loads, with its END in capitals.
    sText = "a b end x 8 1 0 0 200 300 50 10 \"\" oops  y 33 2 0 5 1 2 4 3 \"\" END";
    std::vector<CLobbyGameList> spots = LobbyTables::LoadGameList(false, root);
    ASSERT_EQ(spots.size(), 1u);
    EXPECT_EQ(spots[0].gameCode, 33);
    EXPECT_TRUE(log.Has("lobby game list : invalid end mark at line 2 => oops"));
}

TEST_F(LobbyTablesTest, EmptyAnimationsAreSkipped) {
    // Of eight pairs the two with a count of 0 are left out, so index 2 is e.
    sText = "h end 17 girl - 0 4 a 1 b 2 x 0 x 0 e 5 f 6 g 7 h 8 end nine girl - 0 4 a 1";
    std::vector<CLobbyAniInfo> characters = LobbyTables::LoadAniInfo(false);
    ASSERT_EQ(characters.size(), 1u);
    EXPECT_EQ(characters[0].animations.size(), 6u);
    EXPECT_EQ(characters[0].GetAnimation(2)->name, "e");
    EXPECT_FALSE(characters[0].GetAnimation(-1));
    EXPECT_FALSE(characters[0].GetAnimation(6));
}
