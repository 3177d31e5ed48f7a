#pragma once

#include <functional>
#include <string_view>

#include "base/string_id.h"
#include "engine/component.h"
#include "shell/ui_code.h"

// How often a request is sent again: at first after a second, then after two.
struct RetryPatience {
    int retries = 5, quickRetries = 2;
};

// How a wheel or a small game asks the server for a play, which takes a serial first. What fails is sent
// again after a moment; when that doesn't help, the player decides.
class PlayRequests {
  public:
    using Step = std::function<void()>;
    struct Style {
        UiCode code = 0;  // of the spinner and the box
        std::string_view title;
        std::string_view wayOut = CStringId::ST_CANCEL;
        Step giveUp;
        bool spinner = false;
    };

    PlayRequests(Component& panel, Style style) : mPanel(panel), mStyle(std::move(style)) {}

    void SetTitle(std::string_view title) { mStyle.title = title; }  // for panels with several faces
    void Start();                                                    // a new series of tries
    void Done();

    void RequestSerial(Step then, RetryPatience patience = {});  // a fresh one for GetSerial
    int64_t GetSerial() const { return mSerial; }
    void SetSerial(int64_t serial) { mSerial = serial; }

    void Retry(Step step, RetryPatience patience = {});  // in the end there is a way out
    void RetryForEver(Step step, float pauseTime);       // for what has been paid

  private:
    void SendLater(Step step, float seconds);
    Routine WaitAndSend(Step step, float seconds);

    Component& mPanel;
    Style mStyle;
    int64_t mSerial = -1;
    int mRetryCount = 0;
};
