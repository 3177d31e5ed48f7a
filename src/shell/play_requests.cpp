/*
 * Repeats a panel's failed requests and asks the player once the patience is used up. Start()
 * begins a series with a count of zero and Done() ends it; the steps between share mRetryCount,
 * mSerial and the spinner. Waiting runs as a routine on the panel.
 */
#include "shell/play_requests.h"

#include "gamedata/daily_checkin_manager.h"
#include "shell/ui_manager.h"

void PlayRequests::Start() {
    mRetryCount = 0;
    mSeries.emplace(Ledger::Entry::HELD);
    if (mStyle.spinner) mSpinner.Open();
}

void PlayRequests::Done() {
    mSeries.reset();
    mSpinner.Close();
}

// Somebody else's request for a serial is let through first.
void PlayRequests::RequestSerial(Step then, RetryPatience patience) {
    CDailyCheckinManager& wheels = CDailyCheckinManager::GetInstance();
    auto again = [this, then, patience] { RequestSerial(then, patience); };
    // Waiting for the other request isn't a failure, so it leaves mRetryCount alone and has no
    // limit.
    if (wheels.CheckWheelSerial()) return SendLater(again, 1);
    wheels.RequestWheelSerial({&mPanel, [this, then, again, patience](bool success, int64_t serial) {
                                   if (!success) return Retry(again, patience);
                                   if (mStyle.serialClearsFailures) mRetryCount = 0;
                                   mSerial = serial;
                                   then();
                               }});
}

void PlayRequests::Retry(Step step, RetryPatience patience, std::string_view title) {
    // With retries 3 and quickRetries 1 the waits are 1, 2 and 2 seconds, and the fourth failure
    // asks the player.
    if (++mRetryCount <= patience.retries)
        return SendLater(std::move(step), mRetryCount <= patience.quickRetries ? 1 : 2);
    mSpinner.Close();
    auto answer = [this, step, patience](bool again) {
        if (!again) Done();
        // Start() sets the count back to zero. Without it the next failure asks again at once.
        if (again && patience.retryStartsAnew) Start();
        again ? step() : mStyle.giveUp();
    };
    CUIManager::GetInstance().Ask({mStyle.code,
                                   {&mPanel, answer},
                                   std::string(title.empty() ? mStyle.title : title),
                                   CStringId::ST_CON,
                                   CStringId::ST_RETRY,
                                   std::string(mStyle.wayOut)});
}

void PlayRequests::RetryForEver(Step step, float pauseTime) {
    constexpr int kRetries = 2;
    if (++mRetryCount <= kRetries) return SendLater(std::move(step), pauseTime);
    mSpinner.Close();
    // The count stays above kRetries, so until it is reset a further failure leads straight back
    // to this question.
    auto again = [this, step, pauseTime](bool) {
        mSpinner.Open();
        SendLater(step, pauseTime);
    };
    CUIManager::GetInstance().Ask(
        {mStyle.code, {&mPanel, again}, std::string(mStyle.title), CStringId::ST_CON, CStringId::ST_RETRY});
}

void PlayRequests::SendLater(Step step, float seconds) {
    mPanel.StartRoutine(WaitAndSend(std::move(step), seconds));
}

// Both parameters are taken by value, as the coroutine outlives the call.
Routine PlayRequests::WaitAndSend(Step step, float seconds) {
    co_await Seconds(seconds);
    step();
}
