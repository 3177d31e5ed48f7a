/*
 * Sends a wheel's server requests again when they fail, and counts the failures in mRetryCount.
 * Start opens the spinner and zeroes the count. A failed step is handed to Retry or RetryForEver,
 * which run it again after a pause or, once the silent tries are used up, take the spinner away
 * and ask the player. The pauses run as routines of the wheel.
 */
#include "shop/wheel_requests.h"

#include "base/string_id.h"
#include "gamedata/daily_checkin_manager.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kRetries = 5, kQuickRetries = 2;

}  // namespace

void WheelRequests::Start() {
    mRetryCount = 0;
    CUIManager::GetInstance().OpenLoadingProgress(UI_CODE_WHEEL);
}

void WheelRequests::Done() {
    CUIManager::GetInstance().CloseLoadingProgress(UI_CODE_WHEEL);
}

// Somebody else's request for a serial is let through first.
void WheelRequests::RequestSerial(Step then) {
    CDailyCheckinManager& wheels = CDailyCheckinManager::GetInstance();
    auto again = [this, then] { RequestSerial(then); };
    // Waiting for another request doesn't count as a failure.
    if (wheels.CheckWheelSerial()) return SendLater(again, 1);
    wheels.RequestWheelSerial({&mWheel, [this, then, again](bool success, int64_t serial) {
                                   if (!success) return Retry(again);
                                   // The next step begins with a full set of tries, and finds the
                                   // new serial through GetSerial because it is stored first.
                                   mRetryCount = 0;
                                   mSerial = serial;
                                   then();
                               }});
}

void WheelRequests::Retry(Step step) {
    // The pauses are 1, 1, 2, 2 and 2 seconds; the sixth failure in a row opens the question.
    if (++mRetryCount <= kRetries) return SendLater(std::move(step), mRetryCount <= kQuickRetries ? 1 : 2);
    Done();
    auto answer = [this, step](bool again) {
        if (!again) return mGiveUp();
        Start();
        step();
    };
    CUIManager::GetInstance().OpenMessageBox2(UI_CODE_WHEEL, {&mWheel, answer}, mTitle, CStringId::ST_CON,
                                              CStringId::ST_RETRY, CStringId::ST_CANCEL);
}

void WheelRequests::RetryForEver(Step step, float pauseTime) {
    if (++mRetryCount <= kQuickRetries) return SendLater(std::move(step), pauseTime);
    Done();
    // The count stays as it is, unlike in Retry, so another failure leads straight back to the
    // box.
    auto again = [this, step, pauseTime] {
        CUIManager::GetInstance().OpenLoadingProgress(UI_CODE_WHEEL);
        SendLater(step, pauseTime);
    };
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_WHEEL, {&mWheel, again}, mTitle, CStringId::ST_CON,
                                             CStringId::ST_RETRY);
}

void WheelRequests::SendLater(Step step, float seconds) {
    mWheel.StartRoutine(WaitAndSend(std::move(step), seconds));
}

Routine WheelRequests::WaitAndSend(Step step, float seconds) {
    co_await Seconds(seconds);
    step();
}
