/*
 * Adds up the parts of one wheel spin on screen, line by line, and then offers the button that
 * collects the sum. Open clears the lines and starts the routine AddUp, which writes or counts up
 * one line after another and shows the button last. Close ends the routine and the coin sound
 * early. The multiplier flag chooses between two ways of showing the status bonus.
 */
#include "shop/wheel_board.h"

#include "base/format.h"
#include "base/number_util.h"
#include "engine/motion/tween.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"

namespace {

constexpr float COIN_ANI_TIME = 0.45f;
constexpr float kOpenTime = 0.5f, kSkipTime = 0.3f;

constexpr const char *kFriend = "TextFriend", *kLevel = "TextLevel", *kStatus = "TextStatus",
                     *kMulti = "TextMulti", *kTotal = "TextTotal", *kBonus = "TextBonus";

struct InfoRow {
    const char *button, *info;
};
constexpr InfoRow kInfos[] = {{"ButtonFriendInfo", "ImageFriendInfo"},
                              {"ButtonLevelInfo", "ImageLevelInfo"},
                              {"ButtonStatusInfo", "ImageStatusInfo"}};

}  // namespace

void WheelBoard::OnWake() {
    mCollect = CUIUtil::FindChild(Owner(), "ButtonCollect");
    CUIUtil::AddButtonListener(mCollect.Get(), {this, [this] { mOnCollect(); }});
    for (const InfoRow& row : kInfos) {
        Object* button = CUIUtil::FindChild(Owner(), row.button);
        if (!button) continue;
        // The handler keeps a reference to the row, which stays valid because kInfos has static
        // storage.
        button->Add<CButtonOverHandler>()->SetCallback(
            {this, [this, &row](bool over) { CUIUtil::Show(Owner(), row.info, over); }});
    }
}

void WheelBoard::Open(const CUserFreeCoinInfo& result) {
    CUIUtil::Show(Owner(), true);
    Owner()->MoveToFront();
    for (const InfoRow& row : kInfos)
        CUIUtil::Show(Owner(), row.info, false);
    CUIUtil::Show(mCollect, false);
    for (const char* line : {kBonus, kFriend, kLevel, kStatus, kTotal})
        Write(line, "");
    if (mHasMultiplier) Write(kMulti, "");
    CUIUtil::PlayState(Owner(), "onani");
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(mSoundBase + SND_RESULT, false, true);
    StartRoutine(AddUp(result));
}

void WheelBoard::Close() {
    StopRoutines();
    StopCounting();
    CUIUtil::Show(Owner(), false);
}

// A line without a bonus is only passed.
Routine WheelBoard::AddUp(CUserFreeCoinInfo result) {
    // The result is held by value, since the routine outlives the call of Open. On a board without
    // multiplier, with a level bonus of 100 but no friend or status bonus, the button comes after
    // about 0.5 + 0.45 + 0.3 + 0.45 + 0.3 + 0.45 = 2.45 seconds.
    co_await Seconds(kOpenTime);
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(mSoundBase + SND_COIN, true, true);
    CountUp(kBonus, result.spinbonus);
    co_await Seconds(COIN_ANI_TIME);
    CountUp(kFriend, result.friendbonus);
    co_await Seconds(result.friendbonus > 0 ? COIN_ANI_TIME : kSkipTime);
    CountUp(kLevel, result.levelbonus);
    co_await Seconds(result.levelbonus > 0 ? COIN_ANI_TIME : kSkipTime);
    if (mHasMultiplier) {
        // Here the status bonus is a factor, not an amount, so it is written at once and gets the
        // short pause.
        Write(kStatus, Format("{0:0.#}", result.GetStatusBonusMulti()));
        co_await Seconds(kSkipTime);
        Write(kMulti, std::to_string(result.multi));
        co_await Seconds(kSkipTime);
    } else {
        CountUp(kStatus, result.GetStatusBonus());
        co_await Seconds(result.GetStatusBonus() > 0 ? COIN_ANI_TIME : kSkipTime);
    }
    CountUp(kTotal, result.totalbonus);
    co_await Seconds(COIN_ANI_TIME);
    StopCounting();
    CUIUtil::Show(mCollect, true);
}

void WheelBoard::Write(const char* line, std::string_view text) {
    CUIUtil::SetText(Owner(), line, text);
}

void WheelBoard::CountUp(const char* line, int64_t value) {
    Write(line, "0");
    // The line keeps its "0", and no tween is made.
    if (value <= 0) return;
    TweenValue(this, 0, 1, COIN_ANI_TIME, [this, line, value](float part) {
        // The last step writes the value itself, so rounding can't leave the line short of it. For
        // 160,000, a quarter of the time gives 40,000.
        Write(line, CNumberUtil::GetNumber(part < 1 ? int64_t(double(part) * double(value)) : value));
    }).SetEase(Ease::Linear);
}

void WheelBoard::StopCounting() {
    if (CSoundManager* sounds = CSoundManager::GetInstance()) sounds->StopEffect(mSoundBase + SND_COIN);
}
