#pragma once

#include <deque>
#include <string>
#include <vector>

#include "../support/scratch_folder.h"
#include "slot/game_instance_manager.h"
#include "slot/slot_host.h"
#include "titles/kit/slot_title_game.h"

// One screen that the server deals: its symbols by reel, from the top ("jqk" is one reel), and what it wins.
struct DealtScreen {
    std::vector<std::string> reels;
    int64_t win = 0;
    int freeGames = 0;
};
using DealtSpin = std::vector<DealtScreen>;  // none: the answer is lost

// A server that deals what a test wants, and keeps the player's account.
class FakeApi : public CSlotTitleApi {
  public:
    explicit FakeApi(const SlotTitleData& title) : CSlotTitleApi(title) {}
    void PrepareData(OnRequestResult1 callback) override;
    void Spin(int betIndex, OnRequestResult1 callback) override;
    void ObserverSpin(OnRequestResult1 callback) override;  // of a player who bets the least

    static std::deque<DealtSpin> next;
    static int64_t credit;
    static int requests;
};

// A title with its real bundle on a bare stage, in place of the main scene. What the machine asks of that is
// written down; boxes and overlays wait for the test to answer.
class TitleStage : public SlotHost {
  public:
    TitleStage(const GameEntry& entry, int64_t credit, int tickets = 0, bool observer = false);
    ~TitleStage() override;

    CSlotTitleGame* game = nullptr;
    Object* root = nullptr;    // of the machine
    Object* panels = nullptr;  // of its panels
    std::string events;        // in order, a word each
    OnRequestResult5 overlay;  // what waits for the player
    Callback<bool> box;

    void Run(float seconds);
    template <class F>
    float RunUntil(F done, float longest = 60);  // the time it took
    void Tap(const std::string& button);
    std::string TextOf(const std::string& name) const;

    void OnGameStarted(bool error) override { Note(error ? "start-error" : "started"); }
    void StopGame() override;
    void OnGameDone() override { Note("done"); }
    void OnSpin(int, int64_t, bool freeSpin) override { Note(freeSpin ? "free" : "spin"); }
    void OnWin(int, int64_t win, int64_t) override { Note("win" + std::to_string(win)); }
    void OnNotEnoughCredit() override { Note("poor"); }
    void OnAllin(int) override { Note("allin"); }
    void SaveJackpot(int, int, int64_t, int64_t) override { Note("jackpot"); }
    void OpenBigwin(BIGWIN_MODE mode, int64_t credit, bool, OnRequestResult5 callback) override;
    void OpenFreespin(bool more, int count, OnRequestResult5 callback) override;
    void OpenMessageBox2(int64_t code, Callback<bool> callback, std::string_view title, std::string_view,
                         std::string_view, std::string_view) override;

  private:
    void Note(const std::string& event) { events += event + ' '; }
    ScratchFolder mFolder;
};

template <class F>
float TitleStage::RunUntil(F done, float longest) {
    float time = 0;
    for (; time < longest && !done(); time += 0.05f)
        Run(0.05f);
    return time;
}
