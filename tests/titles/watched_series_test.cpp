/*
 * Checks what a spectator's machine does while the watched player is in a series of free spins and
 * has a choice to make. The test puts the player's spins into the static queue of WatchedApi, and
 * the machine fetches them through ObserverSpin. An empty queue fails the request, and the machine
 * asks again later.
 */
#include <gtest/gtest.h>

#include "base/byte_util.h"
#include "base/json.h"
#include "title_stage.h"
#include "titles/carvello/carvello_game.h"

namespace {

const std::vector<int> kNothing = {1, 2, 3, 4, 5, 6, 7, 8, 1, 2, 3, 4, 5, 6, 7};
// This is kNothing with symbol 0 in the first, third and fifth cells; PrepareData gives that
// symbol alone type 2.
const std::vector<int> kAward = {0, 2, 0, 4, 0, 6, 7, 8, 1, 2, 3, 4, 5, 6, 7};

// The spins of a player who is watched. Until he has played the next one, asking for it fails.
class WatchedApi : public CPointsApi {
  public:
    WatchedApi() : CPointsApi(carvello::kTitle) {}

    // May be called before there is a stage: the queue is static, and a new stage clears only that
    // of FakeApi.
    static void PlayFreeSpin(const std::vector<int>& symbols, int index, int total, int scale) {
        std::vector<int64_t> values{0, 1};
        WriteClassicScreen({.isFreespin = true, .symbols = symbols}, kClassicFirstSymbol, {}, values);
        Json answer = Json::Object().Set("bi", 0).Set("f9", index).Set("f5", total).Set("f6", scale);
        for (size_t i = 0; i < values.size(); i++)
            answer.Set("n" + std::to_string(i), values[i]);
        played.push_back(answer);
    }

    void PrepareData(OnRequestResult1 callback) override {
        Json data = Json::Object();
        auto add = [&](const std::string& name, const std::string& table) {
            data.Set(CByteUtil::ToBase64UTF8(name), CByteUtil::ToBase64UTF8(table));
        };
        std::string scores = "head end ";
        // One type for each symbol by its number: 0 gets 2, 1 to 8 get 0, and 9 to 12 get 3, 4, 5
        // and 1.
        for (char type : std::string("2000000003451"))
            scores += std::string("0 s 0 0 0 ") + type + " end ";
        add("score", scores);
        add("bet", "bet name end 100 100 end");
        for (int line = 1; line <= kPointsLines; line++)
            add("pay" + std::to_string(line), "0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
        callback.Fire(ParseData(data.Dump()));
    }

    void ObserverSpin(OnRequestResult1 callback) override {
        requests++;
        if (played.empty()) return callback.Fire(false);
        CWSBuffer answer{CJSONMng2(played.front())};
        played.pop_front();
        callback.Fire(ReadAnswer(answer));
    }

    static inline std::deque<Json> played;
    static inline int requests = 0;
};

struct WatchedGame : CCarvelloGame {
    WatchedGame() : CCarvelloGame(std::make_unique<WatchedApi>()) {}
};

}  // namespace

TEST(WatchedSeries, ASpectatorJoinsItAndWaitsForThePlayersChoice) {
    WatchedApi::PlayFreeSpin(kAward, 4, 14, 2);
    TitleStage stage({.gameCode = 35,
                      .machineTemplate = "Carvello",
                      .assemble = AssembleTitle<WatchedGame, CCarvelloBetting, CCarvelloPopup>},
                     1000, 0, true);
    EXPECT_EQ(stage.TextOf("TextFreeCount"), "10");
    EXPECT_EQ(stage.TextOf("Text2X"), "x2");

    Object* choice = stage.panels->Find("Popup/PanelFreespin");
    stage.RunUntil([&] { return choice->IsActive(); });
    stage.Tap("Popup/PanelFreespin/Button28");
    // Counts only the next 21 s: requests at 2, 4, 6, 8, 10, 15 and 20 s, while an eighth would
    // come at 25 s.
    WatchedApi::requests = 0;
    stage.Run(21);
    EXPECT_TRUE(choice->IsActive()) << "a spectator chooses nothing";
    EXPECT_EQ(WatchedApi::requests, 7) << "five times after 2 s, then after 5 s";

    WatchedApi::PlayFreeSpin(kNothing, 0, 9, 3);
    // The machine now waits 5 s between requests, so it may notice the new spin that late.
    stage.RunUntil([&] { return stage.TextOf("TextFreeCount") == "8"; }, 12);
    EXPECT_FALSE(choice->IsActive());
    EXPECT_EQ(stage.TextOf("TextFreeCount"), "8");
    EXPECT_EQ(stage.TextOf("Text2X"), "x3");
    // The stage dropped the word of the start, so nothing at all was reported while watching.
    EXPECT_EQ(stage.events, "");
}
