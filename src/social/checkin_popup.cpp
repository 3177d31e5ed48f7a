/*
 * Plays the daily check-in as a chain of requests and short pauses. Open starts CheckIn, after
 * TestCheckin if that is still to be done; CheckIn claims a reward that is due, and
 * OnCheckinResult redraws the calendar and starts GiveReward, which shows the coins or opens the
 * golden wheel. A failed request closes the popup, while the close button does nothing until the
 * chain sets mCanClose. The calendar is drawn from mInfo, a copy taken at opening and again after
 * the claim.
 */
#include "social/checkin_popup.h"

#include "base/format.h"
#include "base/log.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/item_codes.h"
#include "shell/click_sound.h"
#include "shell/scene/game_manager.h"
#include "shell/take_coins.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kPause = 0.3f, kRewardPause = 0.5f;  // before the check-in; before its reward
constexpr float kHideTime = 0.6f, kReturnTime = 0.3f;
constexpr float kCoinScale = 0.7f;
constexpr float kHiddenY = 347;  // above the screen's upper edge

CDailyCheckinManager& Checkin() {
    return CDailyCheckinManager::GetInstance();
}

// A won spin is kept whatever becomes of the popup. Only the answer tells of it, so a lost one is asked for
// once more.
void ClaimCheckin(CDailyCheckinManager::OnCheckinResult toPopup, bool isRepeat = false) {
    auto onResult = [toPopup, isRepeat](bool success, const CCheckinInfo* info, Reward reward) {
        // isRepeat ends this after one more try: if the second request fails as well, the popup
        // hears of the failure.
        if (!success && !isRepeat && Ledger::IsInDoubt()) return ClaimCheckin(toPopup, true);
        if (success && info->GetRewardCode() == CUserDailyBonus::TYPE_WHEEL)
            Deliveries::Get().KeepWin(ITEM_WON_WHEEL);
        toPopup(success, info, std::move(reward));
    };
    // Bound to the game manager and not to the popup, so the spin is kept even if the popup has
    // gone by the time of the answer.
    Checkin().RequestDayCheckin({CGameManager::GetInstance(), onResult});
}

}  // namespace

CCheckinPopup::CCheckinPopup()
    : CheckinPanel(PanelStyle{.popupMask = POPUPMASK_CHECKIN, .popIn = true}), mRequest(UI_CODE_CHECKIN) {}

void CCheckinPopup::OnWake() {
    for (int week = 0; week < kWeeks; ++week) {
        mWeeks[size_t(week)] = CUIUtil::FindChild(Owner(), Format("week{0}", week + 1));
        CUIUtil::AddButtonListener(Owner(), Format("ButtonWeek{0}", week + 1),
                                   {this, [this, week] { OnClickWeek(week); }});
    }
    for (int day = 0; day < kDays; ++day) {
        mSelected[size_t(day)] = CUIUtil::FindChild(Owner(), Format("CheckedBg/SelectAni{0}", day + 1));
        mLines[size_t(day)] = CUIUtil::FindChild(Owner(), Format("CheckedRound/LineAni{0}", day + 1));
    }
    CUIUtil::AddButtonListener(Owner(), "ButtonClose", {this, [this] {
                                                            if (!mCanClose) return;
                                                            PlayClick();
                                                            Close();
                                                        }});
}

void CCheckinPopup::Open(bool /*autoPopup*/) {
    // Ends a CheckIn or GiveReward left from an earlier opening, which would otherwise run beside
    // the new one.
    StopRoutines();
    mCanClose = mOnWheelMode = false;
    mToday = -1;
    TakeInfo();
    Owner()->SetPosition(Vec2{});
    CUIUtil::Show(Owner(), "Backdrop", true);
    CUIUtil::Show(Owner(), "hand", false);
    ShowWeek(0);
    Show();
    if (Checkin().IsCheckinTested()) {
        StartRoutine(CheckIn());
    } else {
        TestCheckin();
    }
}

// Before the first check-in since the start there is none to show. A new day clears it, but not what the open
// calendar shows.
void CCheckinPopup::TakeInfo() {
    const CCheckinInfo* info = Checkin().GetCheckinInfo();
    mInfo = info ? *info : CCheckinInfo();
}

// Today's check-in

void CCheckinPopup::TestCheckin() {
    mRequest.Begin();
    Checkin().TestCheckIn({this, [this](bool success, bool) {
                               mRequest.End(success);
                               if (success) {
                                   StartRoutine(CheckIn());
                               } else {
                                   Close();
                               }
                           }});
}

Routine CCheckinPopup::CheckIn() {
    co_await Seconds(kPause);
    // TestCheckin starts CheckIn from the top again, pause included.
    if (!Checkin().IsCheckinTested()) {  // the day has just changed
        TestCheckin();
        co_return;
    }
    if (Checkin().IsOnCheckin()) {
        mRequest.Begin();
        ClaimCheckin({this, [this](bool success, const CCheckinInfo*, Reward reward) {
                          // Stored because GiveReward waits half a second before OnGetBonus uses
                          // it.
                          mReward = std::move(reward);
                          OnCheckinResult(success);
                      }});
        co_return;
    }
    // Nothing is due today, so the calendar opens at the week of the last check-in and may be
    // closed at once.
    mCanClose = true;
    ShowWeek(mInfo.GetWeek());
    CUIUtil::Show(Owner(), "hand", true);
}

void CCheckinPopup::OnCheckinResult(bool success) {
    mRequest.End(success);
    if (!success) return Close();
    TakeInfo();
    // The day info is a count and mToday an index: after the 9th check-in, today is 8.
    mToday = mInfo.GetDayInfo() - 1;
    ShowWeek(mInfo.GetWeek());
    StartRoutine(GiveReward());
}

Routine CCheckinPopup::GiveReward() {
    co_await Seconds(kRewardPause);
    mCanClose = true;
    OnGetBonus();
}

void CCheckinPopup::OnGetBonus() {
    switch (mInfo.GetRewardCode()) {
        case CUserDailyBonus::TYPE_COIN:
        case CUserDailyBonus::TYPE_RUBY:
            TakeCoinsFromCentre(std::move(mReward), kCoinScale);
            break;
        case CUserDailyBonus::TYPE_WHEEL:
            EnableWheelMode(true);
            // Returns without showing the hand, which OnGoldenWheelOpened does later.
            return CUIManager::GetInstance().OpenWheel(true);
        default:
            // An unknown code gives nothing to show, but the hand still appears and the popup can
            // be closed.
            LogWarn(Format("unknown bonus : {0}", mInfo.GetRewardCode()));
    }
    CUIUtil::Show(Owner(), "hand", true);
}

// The calendar

void CCheckinPopup::ShowWeek(int week) {
    for (int i = 0; i < kWeeks; ++i) {
        CUIUtil::Show(mWeeks[size_t(i)], i == week);
        // The button of the week on show is disabled, the other three are enabled.
        CUIUtil::EnableButton(Owner(), Format("ButtonWeek{0}", i + 1), i != week);
    }
    const int checked = mInfo.GetDayInfo();
    // Days still to go: 28 - 9 = 19 after nine check-ins.
    CUIUtil::SetText(Owner(), "TextDay", std::to_string(kWeeks * kDays - checked));
    // Days are numbered through all four weeks. With 9 checked and week 1 on show, day 0 is 7 and
    // day 1 is 8, both below 9 and so checked; day 2 is 9 and is not. If mToday is 8, day 1 gets
    // the line as well.
    for (int day = 0; day < kDays; ++day)
        MarkDay(day, week * kDays + day < checked, week * kDays + day == mToday);
}

void CCheckinPopup::MarkDay(int day, bool isChecked, bool isToday) {
    const Ref<Object>& background = mSelected[size_t(day)];
    CUIUtil::Show(background, isChecked);
    CUIUtil::Show(mLines[size_t(day)], isToday);
    if (isToday) CUIUtil::PlayState(background.Get(), Format("day{0}", day + 1));
}

void CCheckinPopup::OnClickWeek(int week) {
    PlayClick();
    // Today's mark is for the first showing. Once the player turns to another week it is gone,
    // even on coming back.
    mToday = -1;
    ShowWeek(week);
}

// The golden wheel

void CCheckinPopup::OnGoldenWheelOpened(bool visible) {
    // OnGetBonus has already moved the popup away when it opens the wheel, so a report of the same
    // state must not start the slide again.
    if (visible != mOnWheelMode) EnableWheelMode(visible);
    CUIUtil::Show(Owner(), "hand", true);
}

void CCheckinPopup::EnableWheelMode(bool enabled) {
    mOnWheelMode = enabled;
    CUIUtil::Show(Owner(), "Backdrop", !enabled);
    // Counted from the middle of the screen: with a half height of 360 the popup slides to 360 +
    // 347 = 707, and back to 0 when the wheel closes.
    const float hidden = CGameManager::GetInstance()->GetFit().HalfHeight() + kHiddenY;
    TweenY(Owner(), enabled ? hidden : 0, enabled ? kHideTime : kReturnTime);
}

void CCheckinPopup::Close() {
    // Failed requests end here too, so the manager hears of the closing in those cases as well.
    CUIManager::GetInstance().OnCheckinClosed();
    Delete();
}
