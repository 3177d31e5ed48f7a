/*
 * Keeps the top bar's coins, rubies and level in step with the user data by polling it.
 * CheckValues notices a new credit, shows the gain beside it and starts a count, which CountUp
 * then carries from the last settled value to the target. Rubies and level change at once. The
 * coin's flash runs on its own through ShowCoinFlash and UpdateCoinFlash.
 */
#include "shell/top/top_balance.h"

#include "base/number_util.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/user_data.h"

namespace {

constexpr float kBalanceCheckTime = 0.1f, kLevelCheckTime = 0.3f;
constexpr float kCountTime = 0.7f, kTextTime = 0.05f;
constexpr float kPlusFade = 0.3f, kPlusHold = 0.5f;
constexpr float kFlashWait = 0.6f, kFlashFade = 0.3f;

// A negative amount gives an empty text instead of a number.
std::string AmountText(int64_t amount) {
    return amount < 0 ? "" : CNumberUtil::GetNumber(amount);
}

}  // namespace

void TopBalance::Init(const Referable* bar, Object* elements) {
    mBar = bar;
    mCoin = CUIUtil::FindChild(elements, "coins/Image");
    mBalanceText = CUIUtil::FindText(elements, "coins/Text");
    mRubyText = CUIUtil::FindText(elements, "ruby/Text");
    mLevelText = CUIUtil::FindText(elements, "VIP/TextLevel");
    // The colours have alpha 0, so ShowPlus starts from an invisible text and fades it in.
    mAddCoin = {CUIUtil::FindText(elements, "coins/Text2"), Color{1, 240 / 255.0f, 25 / 255.0f, 0}};
    mAddRuby = {CUIUtil::FindText(elements, "ruby/Text2"), Color{1, 18 / 255.0f, 0, 0}};

    mFlashAni = CUIUtil::FindChildSkeletonAnimation(elements, "coins/Image/coingetr");
    if (mFlashAni) mFlashAni->SetSorting(SortingLayer::Popup, 6);
    ShowCoinFlash(false, true);

    const CUserData& user = CUserData::GetInstance();
    // Both values start equal, so the bar opens with the present balance and doesn't count up to
    // it.
    mBalance = mTargetBalance = user.GetTotalCredit();
    mRubyCount = user.rubyCount;
    SetBalance(mBalance);
    if (mRubyText) mRubyText->SetText(AmountText(mRubyCount));
    CheckLevel();
}

void TopBalance::Update(float seconds) {
    mCheckTime += seconds;
    if (mCheckTime >= kBalanceCheckTime) {
        mCheckTime = 0;
        // Runs before CountUp, so a change found here begins to count in the same update.
        CheckValues();
    }
    if (mCounting) CountUp(seconds);
    mLevelCheckTime += seconds;
    if (mLevelCheckTime >= kLevelCheckTime) {
        mLevelCheckTime = 0;
        CheckLevel();
    }
    UpdateCoinFlash(seconds);
}

void TopBalance::CheckValues() {
    const CUserData& user = CUserData::GetInstance();
    int64_t credit = user.GetTotalCredit();
    if (credit != mTargetBalance) {
        // A loss shows no plus, but the balance still counts down to it.
        if (credit > mTargetBalance) ShowPlus(mAddCoin, credit - mTargetBalance);
        mTargetBalance = credit;
        mCounting = true;
        mCountTime = 0;
    }
    if (user.rubyCount != mRubyCount) {
        if (user.rubyCount > mRubyCount) ShowPlus(mAddRuby, user.rubyCount - mRubyCount);
        mRubyCount = user.rubyCount;
        if (mRubyText) mRubyText->SetText(AmountText(mRubyCount));
    }
}

void TopBalance::CheckLevel() {
    int level = CUserData::GetInstance().userLevel;
    if (level == mLevel) return;
    mLevel = level;
    if (mLevelText) mLevelText->SetText(level < 0 ? "" : std::to_string(level));
}

// A change on the way starts the count anew from the last settled value.
void TopBalance::CountUp(float seconds) {
    mCountTime += seconds;
    mTextTime += seconds;
    // The text changes in steps of at least 0.05 s, and the count settles in such a step too, so
    // it can end a little after 0.7 s.
    if (mTextTime < kTextTime) return;
    mTextTime = 0;
    if (mCountTime >= kCountTime) {
        mCounting = false;
        mBalance = mTargetBalance;
        SetBalance(mBalance);
    } else {
        // From 1000 to 2000, 0.35 s of 0.7 s gives the fraction 0.5 and so about 1500. mBalance
        // stays at 1000 until the end: if the target moves to 3000 on the way, the count starts
        // from 1000 again.
        SetBalance(int64_t(CNumberUtil::LerpDouble(double(mBalance), double(mTargetBalance),
                                                   double(mCountTime / kCountTime))));
    }
}

void TopBalance::SetBalance(int64_t balance) {
    if (mBalanceText) mBalanceText->SetText(AmountText(balance));
}

void TopBalance::ShowPlus(Plus& plus, int64_t value) {
    // One plus at a time: a gain that comes during the 1.1 s of fading in, holding and fading out
    // gets no text of its own, though the balance includes it.
    if (plus.showing || !plus.text) return;
    plus.showing = true;
    plus.text->SetColor(plus.color);
    plus.text->SetText(CNumberUtil::GetNumber3(value));
    // The callbacks keep `this` and a reference to `plus`, so both must still exist when they run.
    TweenAlpha(plus.text.Get(), 1, kPlusFade).OnDone(mBar, [this, &plus] {
        if (!plus.text) return;
        TweenAlpha(plus.text.Get(), 0, kPlusFade).SetDelay(kPlusHold).OnDone(mBar, [&plus] {
            if (plus.text) plus.text->SetText("");
            plus.showing = false;
        });
    });
}

// The coin shines while others arrive, and a moment longer.
void TopBalance::ShowCoinFlash(bool visible, bool force) {
    if (!mFlashAni) return;
    // Showing, or hiding by force, takes effect at once and restores full alpha, also in the
    // middle of a fade. A plain hide just starts the wait, and another one starts it anew.
    if (visible || force) {
        mFlashMode = visible ? Flash::Shown : Flash::Hidden;
        mFlashAni->SetAlpha(1);
        CUIUtil::Show(mFlashAni, visible);
    } else {
        mFlashMode = Flash::Waiting;
        mFlashTime = 0;
    }
}

void TopBalance::UpdateCoinFlash(float seconds) {
    if (!mFlashAni || mFlashMode == Flash::Hidden || mFlashMode == Flash::Shown) return;
    mFlashTime += seconds;
    if (mFlashMode == Flash::Waiting) {
        if (mFlashTime < kFlashWait) return;
        mFlashMode = Flash::Fading;
        // The fade has its own clock from 0. The code goes on below in the same update, with alpha
        // still 1.
        mFlashTime = 0;
    }
    // After 0.15 s of 0.3 s the alpha is 0.5. At the end the forced hide also sets it back to 1
    // for the next flash.
    if (mFlashTime >= kFlashFade) return ShowCoinFlash(false, true);
    mFlashAni->SetAlpha(1 - mFlashTime / kFlashFade);
}
