/*
 * Carries one double-up at a time through its requests to the server, from the start to the claim.
 * What is open lives in mOpen and, as JSON, in the preferences: StartGamble writes it before
 * asking, TakeStart turns an accepted start into a claim, and GetGambleReward drops it once paid.
 * Settle works through the same two requests without a player, repeating them until nothing is
 * open or too many were refused. Resume feeds it what an earlier session has stored.
 */
#include "cards/tob_gamble.h"

#include "base/format.h"
#include "cards/tob_api.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/network_common_mng.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"

namespace {

std::string GetGambleKey() {
    return Format("doubleup.{0}", CAccountInfo::GetInstance().gameKey);
}

}  // namespace

const RecordType DoubleUpResult::kRecord{"DoubleUpResult",
                                         {{"gs", &DoubleUpResult::serial},
                                          {"sc", &DoubleUpResult::startCoin},
                                          {"gc", &DoubleUpResult::resultCoin},
                                          {"gmc", &DoubleUpResult::gameCount}}};

const RecordType CTOBGamble::Open::kRecord{
    "OpenDoubleUp",
    {{"claim", &Open::claim}, {"isStarted", &Open::isStarted}, {"sessionsTried", &Open::sessionsTried}}};

CTOBGamble& CTOBGamble::GetInstance() {
    static CTOBGamble instance;
    return instance;
}

// What is open

void CTOBGamble::Keep(const Open& open) {
    mOpen = open;
    mRefusals = 0;
    Preferences::Get().SetText(GetGambleKey(), ToJson(open).Dump());
}

void CTOBGamble::Forget() {
    mOpen.reset();
    mMayBeTaken = false;
    Preferences::Get().Delete(GetGambleKey());
}

void CTOBGamble::NoteRefusal(const ServerAnswer& answer) {
    if (answer.state == ServerAnswer::Refused) ++mRefusals;
}

void CTOBGamble::OnWin(const DoubleUpResult& result) {
    Keep({.claim = result, .isStarted = true});
}

// The start

void CTOBGamble::StartGamble(int64_t serial, int64_t credit, OnGambleStart callback) {
    Keep({.claim = {.serial = serial, .startCoin = credit}});
    AskForStart(std::move(callback));
}

// The server knows a start by its serial, and answers a repeat as it answered the first time.
void CTOBGamble::AskForStart(OnGambleStart callback) {
    static constexpr CallSpec kGamble{.path = CURLInfo::URL_TENSORBETTER,
                                      .keys = SessionKeys::None,
                                      .seesFailures = true,
                                      .carriesValue = true};
    CallInfo keys = PokerInfo(RT_GAMBLE_START).AddGameKey();
    // Here "gc" is the stake; in the claim the stake goes as "sc", and "gc" is the result.
    keys.Add("gs", mOpen->claim.serial).Add("gc", mOpen->claim.startCoin);
    mStart.Call(kGamble, keys, std::move(callback),
                [this](const ServerAnswer& answer) { return TakeStart(answer); });
}

CallResult<CTOBGambleStartInfo> CTOBGamble::TakeStart(const ServerAnswer& answer) {
    CTOBGambleStartInfo info;
    NoteRefusal(answer);
    if (!answer.IsSucceeded()) {
        const bool isDenied = answer.state == ServerAnswer::Refused && answer.ret < 0;
        info.isRefused = isDenied || answer.state == ServerAnswer::SessionOver;
        mMayBeTaken |= answer.IsUnknown();
        // An unknown answer may hide a start that took the stake, so it stays open for Settle to
        // repeat. It is dropped when the server denies it, or when no answer has been lost so far.
        if (isDenied || !mMayBeTaken) Forget();
        return CallResult<CTOBGambleStartInfo>::Failed(info);
    }
    info.newSerial = answer.json.GetLong("ns", 0);
    info.gambleCoin = answer.json.GetLong("gc", mOpen->claim.startCoin);
    // The keys are gr1 to gr3; a missing one leaves its default of 60, 50 or 40.
    for (size_t i = 0; i < info.gambleRate.size(); i++)
        info.gambleRate[i] = answer.json.GetFloat(Format("gr{0}", i + 1), info.gambleRate[i]);
    // Until a turn is played, the stake itself can be claimed.
    OnWin({.serial = info.newSerial, .startCoin = info.gambleCoin, .resultCoin = info.gambleCoin});
    return info;
}

// The claim

void CTOBGamble::GetGambleReward(OnRequestResult5 callback) {
    static constexpr CallSpec kClaim{.path = CURLInfo::URL_TENSORBETTER,
                                     .keys = SessionKeys::None,
                                     .seesFailures = true,
                                     .carriesValue = true};
    CallInfo info = PokerInfo(RT_GAMBLE_REWARD).AddGameKey();
    info.Add("gs", mOpen->claim.serial)
        .Add("gc", mOpen->claim.resultCoin)
        .Add("sc", mOpen->claim.startCoin)
        .Add("gmc", mOpen->claim.gameCount);
    mReward.Call(kClaim, info, std::move(callback), [this](ServerAnswer& answer) -> CallResult<int64_t> {
        NoteRefusal(answer);
        if (!answer.IsSucceeded()) return kFailed;
        // Forgotten before the callback learns of the success, so OnSettleAnswer finds nothing
        // open and stops.
        Forget();
        return answer.json.GetAmount("gc");
    });
}

void CTOBGamble::Settle(OnRequestResult1 callback) {
    if (!mOpen) return callback(true);
    // A later caller takes the place of an earlier one. If mHeld shows that settling is under way,
    // no second round of requests is started.
    mOnSettled = std::move(callback);
    if (mHeld) return;
    mHeld.emplace(Ledger::Entry::HELD);
    SettleNext();
}

void CTOBGamble::SettleNext() {
    if (!mOpen) return;
    if (mOpen->isStarted)
        GetGambleReward(
            OnRequestResult5::Process([this](bool success, int64_t) { OnSettleAnswer(success); }));
    else
        AskForStart(OnGambleStart::Process(
            [this](bool success, const CTOBGambleStartInfo&) { OnSettleAnswer(success); }));
}

void CTOBGamble::OnSettleAnswer(bool success) {
    // Another phone may have played on, and nothing else may wait for a claim that the server doesn't know.
    constexpr int kMostRefusals = 10;
    // A start that succeeded has become a claim in TakeStart, so the next round asks for its
    // coins.
    if (mOpen && success) return SettleNext();
    // After ten refusals the claim stays in mOpen and on the phone, yet the caller hears true and
    // may go on.
    const bool isSettled = !mOpen || mRefusals >= kMostRefusals;
    if (isSettled) {
        mHeld.reset();
        Ledger::Doubt();  // only the server knows whether the credit shown holds these coins
    } else if (!CNetworkCommonMng::GetInstance().IsSessionLost()) {
        constexpr float kSettlePause = 1;
        // On the main scene's clock, which runs on when the table has gone.
        auto again = Callback<>::Process([this] { SettleNext(); });
        ShellHooks::Get().AddDelayedActon(CDelayedAction::Create().Set(0, kSettlePause, std::move(again)));
    }
    mOnSettled.Fire(isSettled);
}

// Sessions

void CTOBGamble::Resume() {
    const std::string text = Preferences::Get().GetText(GetGambleKey());
    if (text.empty()) return;
    auto open = CreateFromJson<Open>(text);
    if (!open || open->sessionsTried >= kMostSessionsTried) return Forget();
    // Counted and stored before the try, so a session that ends midway counts too.
    ++open->sessionsTried;
    Keep(*open);
    mMayBeTaken = true;
    Settle({});
}

void CTOBGamble::Clear() {
    mStart.Clear();
    mReward.Clear();
    mOnSettled = {};
    // Unlike Forget, this leaves the stored text alone, so that Resume can still find it in a
    // later session.
    mOpen.reset();
    mHeld.reset();
    mMayBeTaken = false;
}
