/*
 * Asks the server for stakes and reports what deals returned. An outcome starts in mUnfinished
 * while the deal runs, is added to mCurrent when it ends and moves to mLast for sending, where it
 * stays unchanged until accepted. StartReporting starts a loop of SendNext, SendResult and
 * OnResult, with SendLater for another try, which ends when nothing is left to send. Store writes
 * the three to the preferences, from where ResumeReports takes them up in a later session.
 */
#include "cards/blackjack_api.h"

#include "base/format.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"
#include "net/user_data.h"

namespace {

constexpr float kRetry = 1, kLongRetry = 10;
constexpr int kMostRefusals = 10;

struct StoredReports {
    std::vector<BlackjackReport> reports;  // in the order of sending
    int sessionsTried = 0;
    static const RecordType kRecord;
};

std::string GetReportsKey() {
    // Each account has its own key, so that one account's reports are not sent for another.
    return Format("blackjackreports.{0}", CAccountInfo::GetInstance().gameKey);
}

}  // namespace

// The short names are the ones in the stored JSON. If one changes, reports already kept on the
// phone can no longer be read in full.
const RecordType BlackjackReport::kRecord{"BlackjackReport",
                                          {{"wc", &BlackjackReport::winCount},
                                           {"lc", &BlackjackReport::loseCount},
                                           {"dc", &BlackjackReport::drawCount},
                                           {"cd", &BlackjackReport::resultCredit},
                                           {"sc", &BlackjackReport::resultScore}}};

const RecordType StoredReports::kRecord{
    "BlackjackReports",
    {{"reports", &StoredReports::reports}, {"sessionsTried", &StoredReports::sessionsTried}}};

void BlackjackReport::Add(const BlackjackReport& deal) {
    // Everything is summed, so several deals can go out as one report: a win that returned 200 and
    // a loss give one win, one loss and 200.
    winCount += deal.winCount;
    loseCount += deal.loseCount;
    drawCount += deal.drawCount;
    resultCredit += deal.resultCredit;
    resultScore += deal.resultScore;
}

CBlackJackApi& CBlackJackApi::GetInstance() {
    static CBlackJackApi instance;
    return instance;
}

void CBlackJackApi::StartGame(bool isNewGame, int64_t totalBet, OnRequestResult1 callback) {
    static constexpr CallSpec kStake{
        .path = CURLInfo::URL_BLACKJACK_START, .sessionErrors = false, .carriesValue = true};
    // Remembered for ClearAll, which returns this amount if the table goes before the answer
    // comes.
    mStake = totalBet;
    mStart.Call(kStake, {{"ng", isNewGame ? 1 : 0}, {"cd", totalBet}}, std::move(callback),
                [this, isNewGame](ServerAnswer& answer) {
                    if (isNewGame) DropReports();  // the server would take them for this deal's
                    const CJSONMng2& json = answer.json;
                    CUserData::GetInstance().UpdateLevel(json.GetInt("nl", 0), json.GetLong("exp", 0),
                                                         json.GetLong("sexp", 0), json.GetLong("nexp", 0));
                    return true;
                });
}

void CBlackJackApi::KeepDeal(const BlackjackReport& deal) {
    // Replaces what was kept before, since it is the outcome of the whole deal and not an
    // addition.
    mUnfinished = deal;
    Store();
}

void CBlackJackApi::SaveResult(const BlackjackReport& deal, OnRequestResult5 callback) {
    // The finished deal moves to mCurrent. Left here too, it would be stored twice and reported
    // again by a later session.
    mUnfinished.reset();
    if (!mCurrent) mCurrent.emplace();
    // Added to what is still unsent. mLast is left alone, because the server may already have it.
    mCurrent->Add(deal);
    mSaveResultCallback = std::move(callback);
    StartReporting();
}

// The server may have taken the first of them. It then gets it again, as after any lost answer.
void CBlackJackApi::ResumeReports() {
    const std::string text = Preferences::Get().GetText(GetReportsKey());
    if (text.empty()) return;
    const auto stored = CreateFromJson<StoredReports>(text);
    // Reports that can't be read, or that too many sessions have tried, are given up together with
    // their key.
    if (!stored || stored->reports.empty() || stored->sessionsTried >= kMostSessionsTried)
        return Preferences::Get().Delete(GetReportsKey());
    // StartReporting stores the raised count at once, so a session that ends early counts too. An
    // accepted report sets it back to 0.
    mSessionsTried = stored->sessionsTried + 1;
    mLast = stored->reports.front();
    if (stored->reports.size() > 1) mCurrent = stored->reports.back();
    StartReporting();
}

void CBlackJackApi::StartReporting() {
    Store();
    // A loop that already runs finds the new mCurrent by itself, so a second one is not started.
    if (std::exchange(mIsReporting, true)) return;
    mRefusals = 0;
    mHeld.emplace(Ledger::Entry::HELD);
    SendNext();
}

void CBlackJackApi::Store() const {
    StoredReports stored{.sessionsTried = mSessionsTried};
    // The order matters: ResumeReports takes the front as the report that may have been sent.
    for (const auto& report : {mLast, mCurrent, mUnfinished})
        if (report) stored.reports.push_back(*report);
    if (stored.reports.empty()) return Preferences::Get().Delete(GetReportsKey());
    Preferences::Get().SetText(GetReportsKey(), ToJson(stored).Dump());
}

void CBlackJackApi::SendNext() {
    // Reports wait for the answer to a stake, since a yes to a new deal drops them.
    if (mStart.IsWait()) return SendLater();
    // A retry finds mLast filled and sends the same report again. Deals finished meanwhile gather
    // in mCurrent and move up when mLast is accepted.
    if (!mLast) mLast = std::exchange(mCurrent, {});
    if (mLast) return SendResult(*mLast);
    mHeld.reset();
    mIsReporting = false;
}

// The server keeps refusing, and no table waits for it.
bool CBlackJackApi::IsHopeless() const {
    return mRefusals >= kMostRefusals && !mSaveResultCallback;
}

// On the main scene's clock, which runs on when the table has gone. What is hopeless no longer keeps the
// balances from being loaded.
void CBlackJackApi::SendLater() {
    if (IsHopeless()) mHeld.reset();
    auto again = Callback<>::Process([this] { SendNext(); });
    ShellHooks::Get().AddDelayedActon(
        CDelayedAction::Create().Set(0, IsHopeless() ? kLongRetry : kRetry, std::move(again)));
}

void CBlackJackApi::SendResult(const BlackjackReport& report) {
    static constexpr CallSpec kReport{.path = CURLInfo::URL_BLACKJACK_SAVE,
                                      .sessionErrors = false,
                                      .seesFailures = true,
                                      .carriesValue = true};
    mSave.Call(kReport,
               {{"cd", report.resultCredit},
                {"wc", report.winCount},
                {"lc", report.loseCount},
                {"dc", report.drawCount},
                {"sc", Format("{0}", report.resultScore)}},
               OnRequestResult5::Process([this](bool success, int64_t credit) { OnResult(success, credit); }),
               [this](ServerAnswer& answer) -> CallResult<int64_t> {
                   // Only a refusal brings a report closer to being hopeless. Other failures are
                   // retried without being counted.
                   if (answer.state == ServerAnswer::Refused) ++mRefusals;
                   if (!answer.IsSucceeded()) return kFailed;
                   return answer.json.GetAmount("cd");
               });
}

void CBlackJackApi::OnResult(bool success, int64_t credit) {
    if (!success) return SendLater();
    mLast.reset();
    mSessionsTried = 0;
    // Stored before the next one is sent, so that an accepted report is not sent again if the app
    // ends now.
    Store();
    SendNext();
    if (mSaveResultCallback) return mSaveResultCallback(true, credit);
    // The credit that the lobby loaded meanwhile may hold this payment or not: only the server knows.
    Ledger::Doubt();
}

// No card has moved for a stake that is still on its way, so it comes back.
void CBlackJackApi::ClearAll(std::optional<BlackjackReport> deal) {
    mSaveResultCallback = {};
    if (!mStart.IsWait()) {
        if (deal) SaveResult(*deal, {});
        return;
    }
    auto onTaken = [this, deal](bool taken) {
        // A refused first stake leaves nothing to report. One that was taken comes back in full:
        // 100 for a new deal becomes a draw returning 100, and a deal that returns 200 while 100
        // for a double is pending becomes 300.
        if (!taken && !deal) return;
        BlackjackReport report = deal.value_or(BlackjackReport{.drawCount = 1, .resultScore = 1});
        if (taken) report.resultCredit += mStake;
        SaveResult(report, {});
    };
    StartGame(false, mStake, OnRequestResult1::Process(onTaken));  // sends nothing while one is on its way
}

void CBlackJackApi::DropReports() {
    // Clears the memory only. The stored text stays until the next Store, which the table's
    // KeepDeal brings once a new deal's stake is taken.
    mCurrent.reset();
    mLast.reset();
    mHeld.reset();
    mIsReporting = false;
    mSessionsTried = 0;
}

void CBlackJackApi::Clear() {
    // Store is not called here, so what the phone has kept, a running deal included, is still
    // there for ResumeReports.
    mStart.Clear();
    mSaveResultCallback = {};
    mSave.Clear();
    mUnfinished.reset();
    DropReports();
}
