#include "cards/tob_api.h"

#include "base/format.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/jackpot_manager.h"
#include "slot/slot_host.h"

namespace {

constexpr CallSpec kPoker{.path = CURLInfo::URL_TENSORBETTER};

PokerCards ReadCards(const CJSONMng2& json) {
    PokerCards cards;
    for (size_t i = 0; i < cards.size(); i++)
        cards[i] = json.GetInt(Format("c{0}", i + 1), 0);
    return cards;
}

void UpdateJackpot(int betIndex, const CJSONMng2& json, const char* key) {
    int64_t credit = json.GetLong(key, 0);
    if (credit != 0) CJackpotManager::GetInstance().Update(betIndex, std::span(&credit, 1));
}

CallInfo PlayInfo(int requestType, const CTOBApi::Bet& bet) {
    const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    return {{"rt", requestType}, {"bi", bet.betIndex},    {"lb", bet.lineBet},
            {"hd", bet.hands},   {"gs", game.gameSerial}, {"se", game.spinSerial}};
}

}  // namespace

void CTOBApi::StartGame(OnRequestResult1 callback) {
    mStart.Call(kPoker, {{"rt", 0}}, std::move(callback), [](ServerAnswer& answer) {
        int64_t serial = answer.json.GetLong("gs", -1);
        CGameCommonInfo::GetInstance().gameSerial = serial;
        return serial != -1;
    });
}

void CTOBApi::RequestJackpot(int betIndex) {
    if (mJackpot.IsWait()) return;
    mJackpot.Call(kPoker, {{"rt", 1}, {"bi", betIndex}}, {}, [](ServerAnswer& answer) {
        int known = answer.json.GetInt("bi", -1);
        if (known >= 0) UpdateJackpot(known, answer.json, "jc");
        return known >= 0;
    });
}

// The hand

void CTOBApi::Deal(const Bet& bet, Callback<bool, PokerCards> callback) {
    CallInfo info = PlayInfo(2, bet);
    if (mGambleSerial == -1) info.Add("ns", 1);
    mDeal.Call(kPoker, info, std::move(callback), [this, bet](ServerAnswer& answer) {
        const CJSONMng2& json = answer.json;
        CGameCommonInfo::GetInstance().IncSpinSerial();
        UpdateJackpot(bet.betIndex, json, "jackpotCredit");
        mGambleSerial = json.GetLong("gambleSerial", mGambleSerial);
        CUserData::GetInstance().UpdateLevel(json.GetInt("nl", 0), json.GetLong("exp", 0),
                                             json.GetLong("sexp", 0), json.GetLong("nexp", 0));
        return ReadCards(json);
    });
}

void CTOBApi::NextHands(const Bet& bet, int holdMask, const PokerCards& cards,
                        Callback<bool, CTOBNextHandResult> callback) {
    CallInfo info = PlayInfo(3, bet);
    info.Add("hm", holdMask);
    for (size_t i = 0; i < cards.size(); i++)
        info.Add(Format("c{0}", i + 1), cards[i]);
    info.Add("ht", Format("{0}", SlotHost::Get().GetUserBrimselBonusPer()));
    mNextHands.Call(
        kPoker, info, std::move(callback), [bet](ServerAnswer& answer) -> CallResult<CTOBNextHandResult> {
            CTOBNextHandResult result{.hotTime = answer.json.GetInt("cf", 0) != 0};
            for (const Json& row : answer.json.GetNode("hr").Items()) {
                CJSONMng2 hand(row);
                result.hands.push_back(
                    {ReadCards(hand), hand.GetInt("wk", 0), hand.GetInt("wm", 0), hand.GetLong("rc", 0)});
            }
            if (result.hands.empty()) return kFailed;
            CGameCommonInfo::GetInstance().IncSpinSerial();
            UpdateJackpot(bet.betIndex, answer.json, "jackpotCredit");
            return result;
        });
}

// Double-up

int64_t CTOBApi::TakeGambleSerial() {
    return std::exchange(mGambleSerial, -1);
}

void CTOBApi::StartGamble(int64_t serial, int64_t credit, Callback<bool, CTOBGambleStartInfo> callback) {
    static constexpr CallSpec kGamble{.path = CURLInfo::URL_TENSORBETTER, .seesFailures = true};
    mGambleStart.Call(kGamble, {{"rt", 10}, {"gs", serial}, {"gc", credit}}, std::move(callback),
                      [](ServerAnswer& answer) -> CallResult<CTOBGambleStartInfo> {
                          CTOBGambleStartInfo info;
                          info.isRefused = answer.state == ServerAnswer::SessionOver ||
                                           (answer.state == ServerAnswer::Refused && answer.ret < 0);
                          if (!answer.IsSucceeded()) return CallResult<CTOBGambleStartInfo>::Failed(info);
                          info.newSerial = answer.json.GetLong("ns", 0);
                          info.gambleCoin = answer.json.GetLong("gc", 0);
                          for (size_t i = 0; i < info.gambleRate.size(); i++)
                              info.gambleRate[i] =
                                  answer.json.GetFloat(Format("gr{0}", i + 1), info.gambleRate[i]);
                          return info;
                      });
}

void CTOBApi::GetGambleReward(int64_t rewardSerial, int64_t startCredit, int64_t gambleCredit, int gameCount,
                              OnRequestResult5 callback) {
    mGambleReward.Call(
        kPoker,
        {{"rt", 11}, {"gs", rewardSerial}, {"gc", gambleCredit}, {"sc", startCredit}, {"gmc", gameCount}},
        std::move(callback), [](ServerAnswer& answer) { return answer.json.GetLong("gc", 0); });
}
