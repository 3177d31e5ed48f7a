/*
 * Keeps the jackpot texts in step with the amounts that the CJackpotManager knows for the present
 * bet. Each frame Update either rolls the meters or, while a refresh is wanted, looks the amounts
 * up. Look calls Ask when they are missing and leaves mWanted set, so looking goes on until an
 * answer has come. Looks and requests have timers of their own, which keeps requests rarer than
 * looks.
 */
#include "titles/kit/jackpot_meters.h"

#include <algorithm>

#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "slot/jackpot_manager.h"

namespace {

constexpr float kLookTime = 0.2f, kRequestTime = 0.5f;
constexpr float kChoiceTime = 0.3f;  // a player who steps through the bets asks only for the last one
constexpr float kRollTime = 0.7f, kTextTime = 0.05f;

}  // namespace

void CJackpotMeters::Init(const Component& panel, std::span<const JackpotMeter> meters,
                          std::function<void(int)> ask) {
    mAsk = std::move(ask);
    for (const JackpotMeter& each : meters) {
        Text* text = CUIUtil::FindText(panel.Owner(), each.text);
        if (text) text->SetText("Receiving...");
        // At most five meters fit into mMeters. One without a text keeps its place, and Roll
        // passes over its missing text.
        mMeters[mCount++] = {text, each.pool};
    }
}

void CJackpotMeters::HoldRequest() {
    // Each call starts the wait anew: bets changed at 0 and 0.2 seconds lead to no request before
    // 0.5. Amounts that are already known show without this wait.
    mNextRequest = kChoiceTime;
}

void CJackpotMeters::Update(float seconds, int betIndex) {
    if (mCount == 0) return;
    mNextLook = std::max(mNextLook - seconds, 0.0f);
    mNextRequest = std::max(mNextRequest - seconds, 0.0f);
    // A roll runs to its end before a new look, so targets don't change under it.
    if (mRolling) return Roll(seconds);
    if (mWanted && mNextLook == 0) Look(betIndex);
}

void CJackpotMeters::Look(int betIndex) {
    mNextLook = kLookTime;
    const CJackpotCreditInfo* known = CJackpotManager::GetInstance().Find(betIndex);
    // A first amount of 0 counts as not yet known, and the next look comes 0.2 seconds later.
    if (!known || known->jackpots[0] == 0) return Ask(betIndex);
    mWanted = false;
    for (size_t i = 0; i < mCount; i++) {
        mMeters[i].target = known->jackpots[size_t(mMeters[i].pool)];
        // One changed meter is enough to start the roll; Roll skips those that already show their
        // target.
        mRolling |= mMeters[i].target != mMeters[i].shown;
    }
    mRollTime = mNextText = 0;
}

void CJackpotMeters::Ask(int betIndex) {
    if (mNextRequest > 0 || CJackpotManager::GetInstance().IsWaitJackpot()) return;
    mNextRequest = kRequestTime;
    mAsk(betIndex);
}

void CJackpotMeters::Roll(float seconds) {
    mRollTime += seconds;
    mNextText -= seconds;
    mRolling = mRollTime < kRollTime;
    // The last step goes on even when the next text isn't due, or the final amount would never be
    // written.
    if (mRolling && mNextText > 0) return;
    mNextText = kTextTime;
    for (Meter& meter : std::span(mMeters).first(mCount)) {
        if (meter.target == meter.shown) continue;
        // The start stays in `shown` until the end, so the steps don't build on each other: from
        // 1000 to 8000, half the time (0.35 seconds) gives 4500.
        double amount = CNumberUtil::LerpDouble(double(meter.shown), double(meter.target),
                                                std::min(mRollTime / kRollTime, 1.0f));
        if (!mRolling) meter.shown = meter.target;
        if (!meter.text) continue;
        meter.text->SetText(mRolling ? CNumberUtil::GetFormattedCredit(int64_t(amount))
                                     : CNumberUtil::GetNumber(meter.target));
    }
}
