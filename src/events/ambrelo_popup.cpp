/*
 * Writes the numbers of a bonus slot and plays its count. StartCreditAni raises a flag and starts
 * CountUp, which drives the tweened numbers, the coin showers and the closing hop of the large
 * number, then drops the flag for whoever polls IsCounting. The balance shown during the count is
 * mLastBalance plus the part counted so far, so RefreshBalance has to run before a count and not
 * within it. The fields are lifted in front of the coins for the count and stay there until
 * ClearWin.
 */
#include "events/ambrelo_popup.h"

#include <algorithm>

#include "base/log.h"
#include "base/number_util.h"
#include "engine/bundles/resources.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/user_data.h"
#include "shell/click_sound.h"

namespace {

constexpr float kCountTime = 7;
constexpr int kCoinOrder = 20;  // in front of the lounge's people
constexpr const char* kFields[] = {"FieldTextBalVal", "TextBalVal", "FieldTextWinVal", "TextWinVal"};

// When the greater showers begin; 0 never. The highest and the lowest prize have a course of their own.
struct ShowerPlan {
    int64_t win;
    float super, mega;
};
// Seconds from the start of the count. A win of 21,000,000 gets the second shower at 2.3 and the
// third at 4.6; 2,100,000 keeps to the first; any other amount adds the second at 3.5.
constexpr ShowerPlan kPlans[] = {{21'000'000, 2.3f, 4.6f}, {2'100'000, 0, 0}}, kUsualPlan = {0, 3.5f, 0};

const ShowerPlan& FindPlan(int64_t win) {
    for (const ShowerPlan& plan : kPlans)
        if (plan.win == win) return plan;
    return kUsualPlan;
}

constexpr const char* kShowers[] = {"bigwincoin/bigwincoin", "bigwincoin/supercoin", "bigwincoin/megacoin"};

}  // namespace

void CAmbreloPopup::OnWake() {
    mPaytable = CUIUtil::FindChild(Owner(), "paytable");
    mBigScore = CUIUtil::FindChild(Owner(), "TextBigCoin");
    mBigText = CUIUtil::FindText(Owner(), "TextBigCoin");
    mBalance = CUIUtil::FindText(Owner(), "TextBalVal");
    mWinText = CUIUtil::FindText(Owner(), "TextWinVal");
    // Read before SetFieldOrder changes anything, because ClearWin puts this order back.
    if (mBalance) mFieldOrder = mBalance->Order();
    CUIUtil::Show(mPaytable, false);
    CUIUtil::Show(mBigScore, false);
    if (mBigScore) mBigTextPlace = mBigScore->Position().XY();
    Object* place = CUIUtil::FindChild(Owner(), "coins");
    for (size_t i = 0; i < mCoins.size(); ++i) {
        TemplateRef shower = Resources::LoadTemplate(kShowers[i]);
        if (!shower || !place) {
            LogError(std::string(kShowers[i]) + " not found");
            continue;
        }
        // The modes are taken to follow PM_BIG in the order of kShowers, which is also the order
        // of the Shower enum that indexes mCoins.
        auto mode = CBigCoinControl::PLAY_MODE(CBigCoinControl::PM_BIG + int(i));
        mCoins[i] = shower->Instantiate(place)->Add<CBigCoinControl>(mode);
        mCoins[i]->SetSortingOrder(SortingLayer::Default, kCoinOrder);
    }
    RefreshBalance();
    ClearWin();
}

void CAmbreloPopup::RefreshBalance() {
    mLastBalance = CUserData::GetInstance().GetTotalCredit();
    if (mBalance) mBalance->SetText(CNumberUtil::GetNumber(mLastBalance));
}

void CAmbreloPopup::ClearWin() {
    if (mWinText) mWinText->SetText("");
    SetFieldOrder(mFieldOrder);
}

void CAmbreloPopup::SetFieldOrder(int order) {
    for (const char* name : kFields)
        if (Object* field = CUIUtil::FindChild(Owner(), name))
            field->ForEach<Drawable>([order](Drawable& part) { part.SetOrder(order); });
}

bool CAmbreloPopup::OnClickInfo() {
    if (!mPaytable) return false;
    mPaytable->SetActive(!mPaytable->IsActive());
    PlayClick();
    return mPaytable->IsActive();
}

void CAmbreloPopup::ClosePaytable() {
    CUIUtil::Show(mPaytable, false);
}

// The win counts up

void CAmbreloPopup::StartCreditAni(int64_t win) {
    // Set before the routine starts, so that a caller who polls right after this call already
    // waits.
    mIsCounting = true;
    SetFieldOrder(kCoinOrder + 1);
    StartRoutine(CountUp(win));
}

Routine CAmbreloPopup::CountUp(int64_t win) {
    CUIUtil::Show(mBigScore, true);
    if (mBigScore) CUIUtil::SetPosWithScale(mBigScore.Get(), mBigTextPlace.x, mBigTextPlace.y, 1, 1);
    // The product is made in double: a float holds whole numbers exactly only up to 16,777,216,
    // less than the highest prize.
    auto write = [this, win](float part) { Write(int64_t(double(win) * double(part))); };
    TweenValue(this, 0, 1, kCountTime, write).SetEase(Ease::Linear);
    const ShowerPlan& plan = FindPlan(win);
    ShowCoins(BIG);
    if (plan.super > 0) {
        co_await Seconds(plan.super);
        ShowCoins(SUPER);
    }
    if (plan.mega > 0) {
        // Both times count from the start, so what has been waited is taken off: 4.6 - 2.3 leaves
        // 2.3 here, and the last wait is 7 - 4.6 = 2.4.
        co_await Seconds(plan.mega - plan.super);
        ShowCoins(MEGA);
    }
    co_await Seconds(kCountTime - std::max(plan.super, plan.mega));
    // The tween and the waits run separately, so the exact sum is written here whatever part the
    // tween wrote last.
    Write(win);
    HideCoins();

    co_await Seconds(0.6f);
    // Heights are measured from the resting place, not from where the last move ended. The second
    // move leaves the text shifted and small, which is why CountUp sets place and scale anew when
    // it begins.
    auto move = [this](float height, float scale, float seconds) {
        if (!mBigScore) return;
        TweenPosition(mBigScore.Get(), {mBigTextPlace.x, mBigTextPlace.y + height}, seconds)
            .SetEase(Ease::OutQuint);
        TweenScale(mBigScore.Get(), scale, seconds).SetEase(Ease::OutQuint);
    };
    move(32, 1.3f, 0.15f);
    co_await Seconds(0.15f);
    move(11, 0.7f, 0.3f);
    co_await Seconds(0.3f);
    CUIUtil::Show(mBigScore, false);
    mIsCounting = false;
}

void CAmbreloPopup::Write(int64_t win) {
    const std::string text = CNumberUtil::GetNumber(win);
    if (mWinText) mWinText->SetText(text);
    if (mBigText) mBigText->SetText(text);
    if (mBalance) mBalance->SetText(CNumberUtil::GetNumber(mLastBalance + win));
}

// The greatest shower takes the place of the others.
void CAmbreloPopup::ShowCoins(Shower shower) {
    if (shower == MEGA) HideCoins();
    if (mCoins[shower]) mCoins[shower]->Play();
}

void CAmbreloPopup::HideCoins() {
    for (auto& coins : mCoins)
        if (coins && coins->IsPlaying()) coins->Stop();
}
