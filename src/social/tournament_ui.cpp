/*
 * Leads the tournament panel through its states in mStatus: loading, playing, waiting for the
 * final result, idle until the next one, or waiting while tournaments are disabled. Answers of the
 * server choose the next step, and Later repeats a step after a pause. OnUpdate watches the clock
 * and the awaited prize and moves on when either is over. What is shown is derived from mStatus
 * and CTournamentManager, so a step sets the status before it calls ShowPanel.
 */
#include "social/tournament_ui.h"

#include <utility>

#include "base/countdown_text.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tournament_manager.h"
#include "gamedata/tournament_prizes.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kPlaces = 3;
constexpr float kReloadPause = 0.5f, kNextPause = 2, kEnabledPause = 5;
// Parts of the total reward by place, one for each of kPlaces since Refresh reads them by index.
// Fractions are cut off there: a total of 1005 gives 703, 201 and 100.
constexpr double kPrizeShares[] = {0.7, 0.2, 0.1};

// From the screen's upper left corner.
constexpr Vec2 kBigPlace{97, -391.8f}, kMiniPlace{97, -212}, kPrizePlace{290, -190};
constexpr Vec2 kAside{-20000, 0};  // while the title menu is open

CTournamentManager& Tournament() {
    return CTournamentManager::GetInstance();
}

std::string DescribePlace() {
    // A negative index means that the player isn't among the rankers and must not be used to read
    // the list.
    int mine = Tournament().GetMyRankingIndex();
    if (mine < 0) return "...";
    const CTournamentRanking& row = Tournament().GetRankers()[size_t(mine)];
    return row.ranking > 0 && row.score > 0 ? CNumberUtil::GetRankingString(row.ranking) : "...";
}

}  // namespace

void CTournamentUI::OnWake() {
    mIcons = LoadGuestIcons(GetAsset(), "ach1", "gic");
    mResultShape = GetAsset()->LoadTemplate("ResultPop");
    mBig = CUIUtil::FindChild(Owner(), "PanelBig");
    mMini = CUIUtil::FindChild(Owner(), "PanelMini");
    mPrize = CUIUtil::FindChild(Owner(), "PanelPrize");
    // Each place keeps references to mIcons and mPictures. Both are declared before mRankers in
    // the class, so they are destroyed after it.
    for (int i = 1; i <= kPlaces; ++i)
        mRankers.push_back(std::make_unique<CTMRankerUI>(
            CUIUtil::FindChild(mBig.Get(), Format("ImageBottom/ImageRanker{0}", i)), *this, mIcons,
            mPictures));
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->AddClip(CSoundManager::TM_SND, GetAsset()->LoadSoundClip("tourney"));

    AddClickListener(mBig.Get(), "ButtonMini", {this, [this] { ShowPanel(false); }});
    AddClickListener(mMini.Get(), "ImageTop/ButtonExpand", {this, [this] { ShowPanel(true); }});
    AddClickListener(mBig.Get(), "ImageBottom/ButtonPrize", {this, [this] { ShowPrize(true); }});
    AddClickListener(mBig.Get(), "ImageBottom/ButtonPrizeClose", {this, [this] { ShowPrize(false); }});
    AddClickListener(mPrize.Get(), "ButtonClose", {this, [this] { CUIUtil::Show(mPrize, false); }});
}

void CTournamentUI::Open() {
    Show();
    // Both panels stay hidden until the answer to LoadTM tells which one is due.
    CUIUtil::Show(mBig, false);
    CUIUtil::Show(mMini, false);
    ShowPrize(false);
    Reposition();
    CUIManager::GetInstance().SetBigwinCongLayer();
    TournamentPrizes::GetInstance().SetListener(
        {this, [this](int place, Reward reward) { OpenResult(place, std::move(reward)); }});
    LoadTM();
}

// What the server says, step by step

void CTournamentUI::Later(float seconds, Step step) {
    // The pause runs as a routine of this panel, so that StopRoutines can drop a step that is
    // still waiting.
    StartRoutine(CallLater(seconds, step));
}

Routine CTournamentUI::CallLater(float seconds, Step step) {
    co_await Seconds(seconds);
    (this->*step)();
}

void CTournamentUI::RefreshTM() {
    // Without this, a retry that is still waiting would run beside the new load.
    StopRoutines();
    LoadTM();
}

void CTournamentUI::LoadTM() {
    mStatus = TM_LOADING;
    Tournament().LoadTMInfo({this, [this](bool success) { OnLoaded(success); }});
}

void CTournamentUI::OnLoaded(bool success) {
    // The status is still TM_LOADING during the pause, so OnUpdate leaves the clock alone until
    // the retry is answered.
    if (!success) return Later(kReloadPause, &CTournamentUI::LoadTM);
    if (Tournament().IsTournamentDisabled()) return WaitUntilEnabled();
    Tournament().IsTournamentOn() ? Play() : WaitForNext();
}

void CTournamentUI::Play() {
    mStatus = TM_PLAYING;
    CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_TOURNAMENT);
    Tournament().SetPlayerTournamentStatus(true);
    Tournament().SetUpdateResultCallback({this, [this](bool success) {
                                              // The callback stays set after the tournament, so a
                                              // report that comes once play is over is ignored
                                              // here.
                                              if (success && mStatus == TM_PLAYING) Refresh();
                                          }});
    ShowPanel(true);
}

void CTournamentUI::OnUpdate(float /*seconds*/) {
    // WaitForNext sets TM_IDLE, and the same call then goes on below with the idle state.
    if (mStatus == TM_WAIT_FINAL && !TournamentPrizes::GetInstance().IsFollowing(mFinishedTM)) WaitForNext();
    if (mStatus != TM_PLAYING && mStatus != TM_IDLE) return;
    RefreshTime();
    // Less than one second counts as run out. While playing that ends the tournament, while idle
    // it asks for the next one.
    if (Tournament().GetRemainedTournamentTime() >= 1) return;
    mStatus == TM_IDLE ? CheckNext() : Finish();
}

// The result is asked for without points too, since it tells when the next tournament begins.
void CTournamentUI::Finish() {
    // Leaving TM_PLAYING at once keeps the next OnUpdate from finishing the same tournament again.
    // The id is stored because OnUpdate asks with it whether the prize is still being followed.
    mStatus = TM_WAIT_FINAL;
    mFinishedTM = Tournament().GetTournamentId();
    Tournament().SetTMStatus(false);
    Tournament().SetSpinCount(0);
    TournamentPrizes::GetInstance().Follow(mFinishedTM);
}

void CTournamentUI::OpenResult(int place, Reward reward) {
    // The popup is made for the first prize and then kept. Without a template there is none, and
    // the reward isn't shown.
    if (!mResultPopup && mResultShape) {
        Object* popup = mResultShape->Instantiate(CUIManager::GetInstance().GetPopupCanvas());
        mResultPopup = popup->Add<CTMResultPopup>(mIcons);
    }
    if (mResultPopup) mResultPopup->Open(place, std::move(reward));
}

void CTournamentUI::WaitForNext() {
    mStatus = TM_IDLE;
    Tournament().SetPlayerTournamentStatus(false);
    mPictures.Clear();
    ShowPanel(false);
}

void CTournamentUI::CheckNext() {
    // The remaining time is still below one second here, so staying in TM_IDLE would send a new
    // request with every update. TM_LOADING holds OnUpdate back until LoadTM or WaitUntilEnabled
    // takes over; until then the check repeats every two seconds.
    mStatus = TM_LOADING;
    Tournament().CheckTournament({this, [this](bool, int state) {
                                      if (state == CTournamentManager::TMS_RUNNING) return LoadTM();
                                      if (state == CTournamentManager::TMS_DISABLED)
                                          return WaitUntilEnabled();
                                      Later(kNextPause, &CTournamentUI::CheckNext);
                                  }});
}

void CTournamentUI::WaitUntilEnabled() {
    mStatus = TM_WAIT_STATUS;
    CUIUtil::Show(mBig, false);
    CUIUtil::Show(mMini, false);
    Later(kEnabledPause, &CTournamentUI::CheckEnabled);
}

void CTournamentUI::CheckEnabled() {
    Tournament().CheckTournament({this, [this](bool success, int state) {
                                      // RefreshTM may have started a load while this answer was on
                                      // its way, and then it must not start a second one.
                                      if (mStatus != TM_WAIT_STATUS) return;
                                      // A failed request counts as still disabled and is repeated
                                      // after five seconds.
                                      bool isOn = success && state != CTournamentManager::TMS_DISABLED;
                                      isOn ? LoadTM() : Later(kEnabledPause, &CTournamentUI::CheckEnabled);
                                  }});
}

// What is shown

void CTournamentUI::ShowPanel(bool isBig) {
    CUIUtil::Show(mBig, isBig);
    CUIUtil::Show(mMini, !isBig);
    // The small panel has no place for the prizes, so they are closed with the big one. Opening
    // the big panel only sets its button back and doesn't touch the prize panel.
    isBig ? ShowPrizeClose(false) : ShowPrize(false);
    Refresh();
}

void CTournamentUI::ShowPrize(bool visible) {
    CUIUtil::Show(mPrize, visible);
    ShowPrizeClose(visible);
}

void CTournamentUI::ShowPrizeClose(bool visible) {
    CUIUtil::Show(mBig.Get(), "ImageBottom/ButtonPrize", !visible);
    CUIUtil::Show(mBig.Get(), "ImageBottom/ButtonPrizeClose", visible);
}

void CTournamentUI::Refresh() {
    const bool isPlaying = mStatus == TM_PLAYING;
    for (const Ref<Object>& panel : {mBig, mMini}) {
        CUIUtil::Show(panel.Get(), "ImageTop/ImageTimeOn", isPlaying);
        CUIUtil::Show(panel.Get(), "ImageTop/ImageTimeOff", !isPlaying);
        CUIUtil::SetText(panel.Get(), "ImageTop/TextRank", isPlaying ? DescribePlace() : "...");
    }
    const int64_t prize = Tournament().GetTotalReward();
    CUIUtil::SetText(mBig.Get(), "ImageTop/TextCoin", CNumberUtil::GetNumber(prize));
    for (int i = 0; i < kPlaces; ++i)
        CUIUtil::SetText(
            mPrize.Get(), Format("TextPrize{0}", i + 1),
            isPlaying ? CNumberUtil::GetFormattedCreditShort(int64_t(double(prize) * kPrizeShares[i])) : "");
    // The time is clamped to zero or more, so -1 never matches it and RefreshTime is made to write
    // the text again.
    mShownTime = -1;
    RefreshTime();
    RefreshRankers();
}

// The player stands in the middle, unless he leads.
void CTournamentUI::RefreshRankers() {
    const std::vector<CTournamentRanking>& rankers = Tournament().GetRankers();
    const int mine = mStatus == TM_PLAYING ? Tournament().GetMyRankingIndex() : -1;
    // With the player at index 4 the places show 3, 4 and 5. At index 0 they show 0, 1 and 2, with
    // him on top. At the last index the third place stays empty.
    const size_t first = size_t(std::max(mine - 1, 0));
    const CTournamentRanking me = CTournamentManager::InitDummyPlayer();
    for (size_t i = 0; i < mRankers.size(); ++i) {
        const bool isThere = mine >= 0 && first + i < rankers.size();
        // Outside a tournament only the middle place is filled, with the dummy player. It lives
        // just for this call, so Set must not keep the pointer.
        const bool isWaiting = mStatus != TM_PLAYING && i == 1;
        mRankers[i]->Set(isThere ? &rankers[first + i] : isWaiting ? &me : nullptr);
    }
}

void CTournamentUI::RefreshTime() {
    const int left = std::max(int(Tournament().GetRemainedTournamentTime()), 0);
    // OnUpdate comes here again and again, but the texts are written only when the whole second
    // has changed.
    if (left == mShownTime) return;
    mShownTime = left;
    for (const Ref<Object>& panel : {mBig, mMini})
        CUIUtil::SetText(panel.Get(), "ImageTop/TextTime", MinutesText(left));
}

void CTournamentUI::Reposition() {
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene) return;
    // Positions count from the middle of the screen with y upwards. With half sizes 640 and 360
    // the corner is (-640, 360) and the big panel stands at (-543, -31.8).
    const Vec2 corner{-scene->GetFit().HalfWidth(), scene->GetFit().HalfHeight()};
    auto place = [&](const Ref<Object>& panel, Vec2 at) {
        // Panels are moved out of sight instead of hidden, so which of them is shown stays
        // untouched when the game list closes.
        if (panel) panel->SetPosition(mOnGameList ? kAside : corner + at);
    };
    place(mBig, kBigPlace);
    place(mMini, kMiniPlace);
    place(mPrize, kPrizePlace);
}

void CTournamentUI::OnGameListOpened(bool visible) {
    mOnGameList = visible;
    Reposition();
}

// The end

void CTournamentUI::ForceClaimResultReward() {
    if (IsResultVisible()) mResultPopup->OnClickCollect();
}

void CTournamentUI::Delete() {
    // The popup was made below the popup canvas, not below this panel, so it has to be deleted on
    // its own.
    if (mResultPopup) mResultPopup->Delete();
    TournamentPanel::Delete();
}

void CTournamentUI::OnDestroy() {
    TournamentPanel::OnDestroy();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->RemoveClip(CSoundManager::TM_SND);
}
