/*
 * Works out a starting value for each jackpot text from the title's bet table, then raises the
 * values a little at a time. CLobbyJackpots builds one CLobbyJackpot for each entry of Machines
 * and passes its updates on to them. If the table can't be read, mIsReady is false, nothing grows
 * and the texts remain blank.
 */
#include "lobby/lobby_jackpot.h"

#include "base/format.h"
#include "base/random_util.h"
#include "base/text_table.h"
#include "foundation/ui_util.h"

namespace {

constexpr float kStepTime = 0.3f;
constexpr int kStepBelow = 5;
constexpr double kStartShare = 0.7, kStartSpread = 0.1;
constexpr int kFirstText = 9;  // "Text9" shows the largest jackpot, "Text8" the next

struct Machine {
    const char *element, *vipElement;
    CLobbyJackpot::Title title;
};
const std::vector<Machine>& Machines() {
    static const std::vector<Machine> machines = {
        {"Layer2/gameslot_Pellomar/jackpot",
         "Layer2/gameslot_Pellomar/jackpot",
         {14, 30, {1000, 300, 100, 30, 10}}},
        {"Layer2/gameslot_Carvello/jackpot",
         "Layer2/gameslot_Carvello/jackpot",
         {35, 25, {1000, 500, 100, 50, 10}}},
        {"Layer2/famed_slots/slot1/jackpot", "Layer1/famed_slots/slot1/jackpot", {24, 10, {1000, 500}}},
        {"Layer2/famed_slots/slot3/jackpot", "Layer1/famed_slots/slot3/jackpot", {4, 25, {1000}}},
    };
    return machines;
}

}  // namespace

CLobbyJackpot::CLobbyJackpot(const Object* target, const Title& title) {
    for (size_t i = 0; i < title.scales.size(); ++i) {
        Text* text = target ? CUIUtil::FindText(target, Format("Text{0}", kFirstText - int(i))) : nullptr;
        if (text) text->SetText("");
        // Kept even without a text, so that the index still matches title.scales.
        mJackpots.push_back({text});
    }
    LoadJackpot(title);
}

void CLobbyJackpot::LoadJackpot(const Title& title) {
    std::string missing = Format("betting not found : {0}", title.gameCode);
    // The last {0} is added after formatting, so that it survives for ReadTable: title 14 gives
    // "invalid betting : 14 at line {0}".
    std::string invalid = Format("invalid betting : {0} at line ", title.gameCode) + "{0}";
    std::vector<int64_t> bets;
    mIsReady = ReadTable(Format("betting/bet{0}", title.gameCode), {missing, missing, invalid}, bets,
                         [](const std::string& bet, CStringParser& parser) {
                             parser.GetString();
                             return int64_t(std::atoll(bet.c_str()));
                         });
    int64_t sum = 0;
    for (int64_t bet : bets)
        sum += bet * title.lineCount;
    for (size_t i = 0; mIsReady && i < mJackpots.size(); ++i) {
        // The share lies between 0.7 and 0.77. With bets that add up to 100 on 30 lines, sum is
        // 3000; a scale of 1000 and a random value of 0.5 then give 3,000,000 * 0.735 = 2,205,000.
        double share = kStartShare * (1 + kStartSpread * double(CRandomUtil::GetValue()));
        mJackpots[i].value = int64_t(double(sum * title.scales[i]) * share);
        Write(mJackpots[i]);
    }
}

void CLobbyJackpot::Update(float seconds) {
    mTime += seconds;
    if (mTime < kStepTime || !mIsReady) return;
    mTime = 0;
    // One step serves all jackpots of the machine, and a step of 0 leaves the texts untouched.
    int step = CRandomUtil::Get(kStepBelow);
    for (Jackpot& jackpot : mJackpots) {
        jackpot.value += step;
        if (step > 0) Write(jackpot);
    }
}

void CLobbyJackpot::Write(const Jackpot& jackpot) {
    if (jackpot.text) jackpot.text->SetText(jackpot.value > 0 ? Format("{0:n0}", jackpot.value) : "");
}

CLobbyJackpots::CLobbyJackpots(const Object* root, bool vip) {
    for (const Machine& machine : Machines())
        mList.emplace_back(CUIUtil::FindChild(root, vip ? machine.vipElement : machine.element),
                           machine.title);
}

void CLobbyJackpots::Update(float seconds) {
    for (CLobbyJackpot& jackpot : mList)
        jackpot.Update(seconds);
}
