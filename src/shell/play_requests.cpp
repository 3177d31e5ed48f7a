#include "shell/play_requests.h"

#include "gamedata/daily_checkin_manager.h"
#include "shell/ui_manager.h"

void PlayRequests::Start() {
    mRetryCount = 0;
    if (mStyle.spinner) CUIManager::GetInstance().OpenLoadingProgress(mStyle.code);
}

void PlayRequests::Done() {
    if (mStyle.spinner) CUIManager::GetInstance().CloseLoadingProgress(mStyle.code);
}

// Somebody else's request for a serial is let through first.
void PlayRequests::RequestSerial(Step then, RetryPatience patience) {
    CDailyCheckinManager& wheels = CDailyCheckinManager::GetInstance();
    auto again = [this, then, patience] { RequestSerial(then, patience); };
    if (wheels.CheckWheelSerial()) return SendLater(again, 1);
    wheels.RequestWheelSerial({&mPanel, [this, then, again, patience](bool success, int64_t serial) {
                                   if (!success) return Retry(again, patience);
                                   mRetryCount = 0;
                                   mSerial = serial;
                                   then();
                               }});
}

void PlayRequests::Retry(Step step, RetryPatience patience) {
    if (++mRetryCount <= patience.retries)
        return SendLater(std::move(step), mRetryCount <= patience.quickRetries ? 1 : 2);
    Done();
    auto answer = [this, step](bool again) {
        if (!again) return mStyle.giveUp();
        Start();
        step();
    };
    CUIManager::GetInstance().OpenMessageBox2(mStyle.code, {&mPanel, answer}, mStyle.title, CStringId::ST_CON,
                                              CStringId::ST_RETRY, mStyle.wayOut);
}

void PlayRequests::RetryForEver(Step step, float pauseTime) {
    constexpr int kRetries = 2;
    if (++mRetryCount <= kRetries) return SendLater(std::move(step), pauseTime);
    Done();
    auto again = [this, step, pauseTime] {
        CUIManager::GetInstance().OpenLoadingProgress(mStyle.code);
        SendLater(step, pauseTime);
    };
    CUIManager::GetInstance().OpenMessageBox(mStyle.code, {&mPanel, again}, mStyle.title, CStringId::ST_CON,
                                             CStringId::ST_RETRY);
}

void PlayRequests::SendLater(Step step, float seconds) {
    mPanel.StartRoutine(WaitAndSend(std::move(step), seconds));
}

Routine PlayRequests::WaitAndSend(Step step, float seconds) {
    co_await Seconds(seconds);
    step();
}
