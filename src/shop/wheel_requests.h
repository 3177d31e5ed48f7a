#pragma once

#include <functional>
#include <string_view>

#include "engine/component.h"

// How a prize wheel asks the server, behind the spinner. What fails is sent again after a moment; when that
// doesn't help, the player decides.
class WheelRequests {
  public:
    using Step = std::function<void()>;

    WheelRequests(Component& wheel, std::string_view title, Step giveUp)
        : mWheel(wheel), mTitle(title), mGiveUp(std::move(giveUp)) {}

    void Start();  // a new series of tries
    void Done();

    void RequestSerial(Step then);  // a fresh one for GetSerial
    int64_t GetSerial() const { return mSerial; }
    void SetSerial(int64_t serial) { mSerial = serial; }

    void Retry(Step step);                          // five times, then there is a way out
    void RetryForEver(Step step, float pauseTime);  // for what has been paid

  private:
    void SendLater(Step step, float seconds);
    Routine WaitAndSend(Step step, float seconds);

    Component& mWheel;
    std::string_view mTitle;
    Step mGiveUp;
    int64_t mSerial = -1;
    int mRetryCount = 0;
};
