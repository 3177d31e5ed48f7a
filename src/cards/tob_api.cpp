/*
 * Builds the poker requests and turns the JSON answers into results, bringing the shared serials,
 * the jackpot and the player's level up to date on the way. StartGame has to come first, since the
 * gameSerial it stores goes into each deal and draw. The draw sends back the bet and the cards
 * that the deal brought. mGambleSerial stays from deal to deal until TakeGambleSerial hands it
 * out.
 */
#include "cards/tob_api.h"

#include "base/format.h"
#include "net/account_info.h"
#include "net/url_info.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/jackpot_manager.h"
#include "slot/slot_host.h"

namespace {

constexpr CallSpec kPlay{.path = CURLInfo::URL_TENSORBETTER, .carriesValue = true};
constexpr CallSpec kTypeFirst{.path = CURLInfo::URL_TENSORBETTER, .keys = SessionKeys::None};

// What an answer leaves out is as it was asked for.
PokerBet ReadBet(const CJSONMng2& json, const PokerBet& asked) {
    return {json.GetInt("betIndex", asked.betIndex), json.GetLong("lineBet", asked.lineBet),
            json.GetInt("hands", asked.hands)};
}

PokerCards ReadCards(const CJSONMng2& json) {
    PokerCards cards;
    for (size_t i = 0; i < cards.size(); i++)
        cards[i] = json.GetInt(Format("c{0}", i + 1), 0);
    return cards;
}

void UpdateJackpot(int betIndex, const CJSONMng2& json, const char* key) {
    int64_t credit = json.GetLong(key, 0);
    // A missing or zero amount leaves the jackpot known so far as it is.
    if (credit != 0) CJackpotManager::GetInstance().Update(betIndex, std::span(&credit, 1));
}

CallInfo PlayInfo(PokerRequest type, const PokerBet& bet) {
    const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    return {{"rt", int(type)}, {"bi", bet.betIndex},    {"lb", bet.lineBet},
            {"hd", bet.hands}, {"gs", game.gameSerial}, {"se", game.spinSerial}};
}

}  // namespace

CallInfo PokerInfo(PokerRequest type) {
    const CAccountInfo& account = CAccountInfo::GetInstance();
    return {{"rt", int(type)}, {"ep", account.ep}, {"hc", account.hc}, {"session", account.session}};
}

void CTOBApi::StartGame(OnRequestResult1 callback) {
    mStart.Call(kTypeFirst, PokerInfo(RT_START).AddGameKey(), std::move(callback), [](ServerAnswer& answer) {
        int64_t serial = answer.json.GetLong("gs", -1);
        CGameCommonInfo::GetInstance().gameSerial = serial;
        // An answer without a serial doesn't count as a start.
        return serial != -1;
    });
}

void CTOBApi::RequestJackpot(int betIndex) {
    // One request at a time: further ones are dropped, not queued.
    if (mJackpot.IsWait()) return;
    CallInfo info = PokerInfo(RT_JACKPOT).Add("bi", betIndex).AddGameKey();
    mJackpot.Call(kTypeFirst, info, {}, [](ServerAnswer& answer) {
        int known = answer.json.GetInt("bi", -1);
        // The amount goes to the bet that the answer names, as the player may have changed his bet
        // in the meantime.
        if (known >= 0) UpdateJackpot(known, answer.json, "jc");
        return known >= 0;
    });
}

// The hand

void CTOBApi::Deal(const PokerBet& bet, Callback<bool, CTOBDealResult> callback) {
    CallInfo info = PlayInfo(RT_DEAL, bet);
    // A new gamble serial is asked for only when none is in hand, at the start or after
    // TakeGambleSerial.
    if (mGambleSerial == -1) info.Add("ns", 1);
    mDeal.Call(kPlay, info, std::move(callback), [this, bet](ServerAnswer& answer) {
        const CJSONMng2& json = answer.json;
        // The serial moves on with the answer and not on sending, so a deal that is sent again
        // carries the same one.
        CGameCommonInfo::GetInstance().IncSpinSerial();
        CTOBDealResult deal{ReadBet(json, bet), ReadCards(json)};
        UpdateJackpot(deal.bet.betIndex, json, "jackpotCredit");
        // Deals that bring no serial keep the one in hand.
        if (int64_t serial = json.GetLong("gambleSerial", -1); serial != -1) mGambleSerial = serial;
        CUserData::GetInstance().UpdateLevel(json.GetInt("nl", 0), json.GetLong("exp", 0),
                                             json.GetLong("sexp", 0), json.GetLong("nexp", 0));
        return deal;
    });
}

void CTOBApi::NextHands(const CTOBDealResult& deal, int holdMask,
                        Callback<bool, CTOBNextHandResult> callback) {
    CallInfo info = PlayInfo(RT_DRAW, deal.bet);
    info.Add("hm", holdMask);
    for (size_t i = 0; i < deal.cards.size(); i++)
        info.Add(Format("c{0}", i + 1), deal.cards[i]);
    info.Add("ht", Format("{0}", SlotHost::Get().GetUserBrimselBonusPer()));
    mNextHands.Call(
        kPlay, info, std::move(callback),
        [asked = deal.bet](ServerAnswer& answer) -> CallResult<CTOBNextHandResult> {
            PokerBet bet = ReadBet(answer.json, asked);
            CTOBNextHandResult result{.lineBet = bet.lineBet, .hotTime = answer.json.GetInt("cf", 0) != 0};
            for (const Json& row : answer.json.GetNode("hr").Items()) {
                CJSONMng2 hand(row);
                result.hands.push_back(
                    {ReadCards(hand), hand.GetInt("wk", 0), hand.GetInt("wm", 0), hand.GetAmount("rc")});
            }
            // Leaving before the spin serial moves on lets the draw go out again under the same
            // one. It also keeps the promise that a result holds at least one hand.
            if (result.hands.empty()) return kFailed;
            CGameCommonInfo::GetInstance().IncSpinSerial();
            UpdateJackpot(bet.betIndex, answer.json, "jackpotCredit");
            return result;
        });
}

int64_t CTOBApi::TakeGambleSerial() {
    // A second call before another serial arrives answers -1.
    return std::exchange(mGambleSerial, -1);
}
