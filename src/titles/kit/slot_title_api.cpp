/*
 * Loads a title's pay tables, sends its spins and keeps the last answer as a row of screens.
 * PrepareData has to succeed first, since the tables give the bets their prices and decide which
 * symbols an answer may hold. Own and watched spins take different requests but meet in
 * ReadAnswer, which replaces the stored answer only when the new one can be played. What a screen
 * won is worked out later, when GetSpinResult is asked for it.
 */
#include "titles/kit/slot_title_api.h"

#include <algorithm>

#include "base/byte_util.h"
#include "base/format.h"
#include "base/log.h"
#include "foundation/missing_names.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"
#include "slot/jackpot_manager.h"
#include "slot/slot_host.h"

namespace {

constexpr int kMostScreens = 1000;  // no series is nearly as long

// The steps must ascend, as the first match wins. With {10, 100} and {20, 500}, level 9 gets 100,
// level 10 gets 500, and so does level 25, because the last step also serves every level beyond
// it.
int64_t FindLimit(std::span<const BetLimits::Step> steps, int level) {
    for (const auto& step : steps)
        if (level < step.below) return step.limit;
    return steps.empty() ? 0 : steps.back().limit;
}

}  // namespace

// Pay tables

void CSlotTitleApi::PrepareData(OnRequestResult1 callback) {
    auto onData = [this, callback = std::move(callback)](bool success, std::string text) mutable {
        callback.Fire(success && ParseData(text));
    };
    mDownloader.LoadGameData(mTitle.gameCode,
                             CGameDataDownLoader::OnDownloadCompleted::Process(std::move(onData)));
}

bool CSlotTitleApi::ParseData(const std::string& text) {
    // Tables that parse but list no bets count as unreadable too, for nothing could be staked.
    const bool isWhole = ParseSlotTables(text, mTitle.rules.tables, mTables) && !mTables.bets.empty();
    if (!isWhole)
        LogError(
            Format("the tables of {0}, game {1}, can't be read", mTitle.machineTemplate, mTitle.gameCode));
    if (isWhole) CheckSymbols();
    return isWhole;
}

// Each symbol of the tables has a picture and an animation, and where others are dimmed also that picture.
void CSlotTitleApi::CheckSymbols() const {
    if (mTitle.anySymbol) return;
    const size_t symbols = mTables.scores.size(), named = mTitle.reels.symbols.size(),
                 animated = mTitle.animations.templates.size();
    const std::string record = Format("the record of {0}", mTitle.machineTemplate);
    // A dimmed cell shows the picture dimmedForm places further on, so the list must reach that
    // far. With 10 symbols and a dimmedForm of 10 it needs 20 pictures; if it has 13, the next one
    // would be the dimmed form of symbol 3, which is reported.
    if (named < symbols + size_t(mTitle.animations.dimmedForm))
        MissingNames::Report(record, mTables.scores[named % symbols].symbol, "picture for");
    if (animated < symbols) MissingNames::Report(record, mTables.scores[animated].symbol, "animation for");
}

std::string CSlotTitleApi::GetBetName(int step) const {
    return step >= 0 && step < GetBetCount() ? mTables.bets[size_t(step)].name : "unknown";
}

int64_t CSlotTitleApi::GetVipLimitCredit() const {
    if (CGameCommonInfo::GetInstance().fromVip) return mTitle.limits.vipLounge;
    const CUserData& user = CUserData::GetInstance();
    return std::max(FindLimit(mTitle.limits.vipLevels, user.GetVipLevel()),
                    FindLimit(mTitle.limits.levels, user.userLevel));
}

// Expects bets that rise with the step. For dearest bets of 100, 200 and 500 and a limit of 300,
// step 2 is the first above it, so the result is 1. The lowest step remains open even when it
// exceeds the limit.
int CSlotTitleApi::FindVipMaxBetIndex() const {
    int64_t limit = GetVipLimitCredit();
    for (int step = 0; step < GetBetCount(); step++)
        if (GetDearestBet(step) > limit) return std::max(step - 1, 0);
    return GetBetCount() - 1;
}

// Spins

void CSlotTitleApi::Spin(int betIndex, OnRequestResult1 callback) {
    // GetSpinResult evaluates the screens at the line bet of this step.
    mLastBetIndex = betIndex;
    auto onAnswer = [this, callback = std::move(callback)](bool success, CWSBuffer answer) mutable {
        callback.Fire(success && OnSpinAnswer(answer));
    };
    mSlotGameManager.Spin(MakeSpinKeys(betIndex),
                          CSlotGameManager::OnSlotSpinResult::Process(std::move(onAnswer)));
}

// The title's choice decides the order of the keys. Whichever it is, "rc" and the title's own keys
// are each added exactly once, so a new order must keep the paired conditions exclusive.
CallInfo CSlotTitleApi::MakeSpinKeys(int betIndex) const {
    const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    SpinKeys order = mTitle.choices.server.keys;
    CallInfo info{{"gc", mTitle.gameCode}};
    if (order == SpinKeys::ReelCodeSecond) info.Add("rc", ChooseReelCode());
    info.Add("bi", betIndex).Add("gs", game.gameSerial).Add("se", game.spinSerial);
    if (order != SpinKeys::OwnKeysLast) AddSpinKeys(info);
    info.Add("ht", Format("{0}", SlotHost::Get().GetUserBrimselBonusPer()));
    if (game.freeGameCount > 0 && IsPaidSpin()) info.Add("fg", 1);
    if (order != SpinKeys::ReelCodeSecond) info.Add("rc", ChooseReelCode());
    if (order == SpinKeys::OwnKeysLast) AddSpinKeys(info);
    return info;
}

int CSlotTitleApi::ChooseReelCode() const {
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    int64_t credit = CUserData::GetInstance().GetTotalCredit(), ceiling = game.GetReelCodeCeiling();
    bool resetsAtCeiling = mTitle.choices.server.reelCode == ReelCodeReset::AtCeiling;
    // The two modes differ only when the credit equals the ceiling: at 1000 of 1000 AtCeiling
    // already counts as rich, the other mode not until 1001.
    bool isRich = resetsAtCeiling ? credit >= ceiling : credit > ceiling;
    return game.GetReelCodeForSpin(isRich && IsPaidSpin());
}

// Only a spin that can be played is done with: another one is sent again under the same serial.
bool CSlotTitleApi::OnSpinAnswer(CWSBuffer& answer) {
    if (!ReadAnswer(answer)) return false;
    CGameCommonInfo::GetInstance().IncSpinSerial();
    CUserData::GetInstance().UpdateExp(answer);
    return true;
}

bool CSlotTitleApi::ReadAnswer(CWSBuffer& answer) {
    // The answer is gathered here and moved to mAnswer at the end, so a failure halfway leaves the
    // previous screens playable.
    Answer read;
    read.startCredit = answer.GetLong("scd", 0);
    read.resultCredit = answer.GetLong("rcd", 0);
    read.betIndex = answer.GetInt("bi", -1);
    if (!mTitle.meters.empty()) ReadJackpots(answer, read.betIndex);
    // The value is unused but must be read, since the screen count comes right behind it.
    answer.GetInt(0);  // the free-spin total, which follows from the screens
    int count = std::min(answer.GetInt(0), kMostScreens);
    if (mTitle.choices.server.screens == AnswerScreens::One) count = 1;
    // The count is only an upper bound: reading also ends when the rest is too short for a whole
    // screen, and the screens read so far are kept.
    while (int(read.screens.size()) < count && answer.HasNext(mTitle.rules.values)) {
        auto screen = ReadScreen(answer);
        if (!screen) return false;
        // The flag is set before CompleteScreen, so a title's override sees it and can still
        // change it.
        if (!read.screens.empty()) screen->isFreespin = true;
        CompleteScreen(answer, *screen);
        read.screens.push_back(std::move(screen));
    }
    if (read.screens.empty()) return false;
    // This also sets `evaluated` back to 0, so the new screens are evaluated afresh.
    mAnswer = std::move(read);
    return true;
}

void CSlotTitleApi::ReadJackpots(const CWSBuffer& answer, int betIndex) {
    std::array<int64_t, 5> jackpots{};
    for (size_t i = 0; i < jackpots.size(); i++)
        jackpots[i] = answer.GetLong(Format("jp{0}", i + 1), 0);
    CJackpotManager::GetInstance().Update(betIndex, jackpots);
}

// The values behind an absent one keep their places. None when its win is no amount, or a symbol is in no
// table.
std::shared_ptr<SlotScreen> CSlotTitleApi::ReadScreen(CWSBuffer& answer) const {
    std::vector<int64_t> values(size_t(mTitle.rules.values));
    // With noneIfAbsent at -1 no place matches, and every absent value becomes 0.
    for (int place = 0; place < mTitle.rules.values; place++)
        values[size_t(place)] = answer.GetLong(place == mTitle.rules.noneIfAbsent ? -1 : 0);
    for (int left = mTitle.rules.furtherValues; left > 0 && answer.HasNext(left); left--)
        values.push_back(answer.GetLong(0));
    auto screen = mTitle.rules.read(values);
    if (!CJSONMng2::IsAmount(screen->winCredit)) return nullptr;
    bool known = std::ranges::all_of(screen->symbols, [this](int symbol) { return AcceptsSymbol(symbol); });
    return known ? screen : nullptr;
}

// With 10 symbols in the table, 0 to 9 pass, and -1 only where the title allows empty cells.
bool CSlotTitleApi::AcceptsSymbol(int symbol) const {
    if (mTitle.anySymbol) return true;
    return symbol >= (mTitle.emptyCells ? -1 : 0) && symbol < int(mTables.scores.size());
}

// Evaluates each screen once and in order, up to the one wanted: if one is done and index 3 is
// asked for, screens 1, 2 and 3 follow. The shared pointer keeps a screen alive after the next
// answer has replaced the row.
std::shared_ptr<const SlotScreen> CSlotTitleApi::GetSpinResult(int index) {
    if (index < 0 || index >= GetResultCount()) return nullptr;
    for (; int(mAnswer.evaluated) <= index; mAnswer.evaluated++)
        mTitle.rules.evaluate(mTables, GetBetCost(mLastBetIndex), *mAnswer.screens[mAnswer.evaluated]);
    return mAnswer.screens[size_t(index)];
}

// Watching another player

void CSlotTitleApi::ObserverSpin(OnRequestResult1 callback) {
    const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    auto onAnswer = [this, callback = std::move(callback)](bool success, CJSONMng2 json) mutable {
        callback.Fire(success && OnObserverAnswer(json));
    };
    mSlotGameManager.ObserverSpin(game.obGameKey, game.obGameSerial, game.obSpinSerial, game.gameCode,
                                  OnRequestResult8::Process(std::move(onAnswer)));
}

bool CSlotTitleApi::OnObserverAnswer(const CJSONMng2& json) {
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    // A serial missing from the answer reads as -1 and leaves the known one in place.
    if (int64_t serial = json.GetLong("gs", -1); serial != -1) game.obGameSerial = serial;
    // The next request asks for the spin after this one: after 7 it sends 8.
    if (int serial = json.GetInt("ss", -1); serial != -1) game.obSpinSerial = serial + 1;
    CWSBuffer answer;
    // The decoded text has the form of a spin answer, so ReadAnswer serves here too. Unlike
    // OnSpinAnswer, this leaves the player's own spin serial and experience alone.
    return answer.Init(CByteUtil::FromBase64UTF8(json.GetString("rt"))) && ReadAnswer(answer);
}
