/*
 * Refreshes the player's coins, rubies and avatar in a cycle driven by Update. Ask sends two
 * calls, Update watches until neither waits, and TakeAnswers takes both results or neither. mStamp
 * and mHasMoved guard the time between, since numbers loaded while value was moving may already be
 * stale.
 */
#include "net/balance_reload.h"

#include "net/credit_updater.h"
#include "net/ledger.h"
#include "net/profile_loader.h"
#include "net/shell_hooks.h"
#include "net/url_info.h"
#include "net/user_data.h"

void BalanceReload::Update(float seconds, bool isMachineAtRest) {
    if (mIsAsking) {
        // Sticks once set, so a bet that starts and settles before both answers are in still
        // spoils this round.
        mHasMoved |= !isMachineAtRest || Ledger::GetStamp() != mStamp;
        if (!mCreditCall.IsWait() && !mRubyCall.IsWait()) TakeAnswers();
    } else if (mPause > 0) {
        mPause -= seconds;
    } else if (Ledger::IsInDoubt() && Ledger::IsQuiet() && isMachineAtRest) {
        Ask();
    }
}

void BalanceReload::Ask() {
    mIsAsking = true;
    mHasMoved = false;
    mStamp = Ledger::GetStamp();
    // Without the resets, a call that fails now would leave the last round's value to be taken as
    // fresh.
    mCredit.reset();
    mProfile.reset();
    mCreditCall.Call({.path = CURLInfo::URL_LOAD_CREDIT}, {}, {}, [this](ServerAnswer& answer) {
        mCredit = CCreditUpdater::ReadCredit(answer);
        return true;
    });
    mRubyCall.Call({.path = CURLInfo::SIMPLE_PROFILE_URL}, {}, {}, [this](ServerAnswer& answer) {
        // Without a valid uLP the profile stays empty, and TakeAnswers then drops the credit too.
        if (CJSONMng2::IsAmount(answer.json.GetLong("uLP", -1))) mProfile = answer.Map<CUserProfile>();
        return true;
    });
}

void BalanceReload::TakeAnswers() {
    constexpr float kPauseAfterFailure = 2;
    mIsAsking = false;
    if (mHasMoved || !mCredit || !mProfile) {
        mPause = kPauseAfterFailure;
        return;
    }
    CUserData& user = CUserData::GetInstance();
    user.webCredit = *mCredit;
    user.rubyCount = mProfile->uLP;
    Ledger::Confirm();
    ShellHooks::Get().OnCreditChanged();
    CUserProfile* known = CProfileLoader::GetInstance().GetProfile();
    // The exchange stores the new avatar and yields the old one, so the hook runs only on a real
    // change.
    if (known && std::exchange(known->avatar, mProfile->avatar) != mProfile->avatar)
        ShellHooks::Get().OnAvatarChanged();
}
