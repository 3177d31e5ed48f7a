#pragma once

#include <functional>
#include <optional>
#include <string_view>

#include "base/string_id.h"
#include "engine/component.h"
#include "net/ledger.h"
#include "shell/spinner.h"
#include "slot/ui_code.h"

// How often a request is sent again: at first after a second, then after two.
struct RetryPatience {
    int retries = 5, quickRetries = 2;
    bool retryStartsAnew = true;  // Else the player's RETRY is a single try, without the spinner.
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
        bool serialClearsFailures = true;  // else the play has only the tries that its serial has left
    };

    PlayRequests(Component& panel, Style style)
        : mPanel(panel), mStyle(std::move(style)), mSpinner(mStyle.code) {}

    void SetTitle(std::string_view title) { mStyle.title = title; }  // for panels with several faces
    void Start();                                                    // a new series of tries
    void Done();
    bool IsRunning() const { return mSeries.has_value(); }
    void HideSpinner() { mSpinner.Close(); }  // the tries go on

    void RequestSerial(Step then, RetryPatience patience = {});  // a fresh one for GetSerial
    int64_t GetSerial() const { return mSerial; }
    void SetSerial(int64_t serial) { mSerial = serial; }

    // In the end there is a way out. The box may have another title than the style's.
    void Retry(Step step, RetryPatience patience = {}, std::string_view title = {});
    void RetryForEver(Step step, float pauseTime);  // for what has been paid

  private:
    void SendLater(Step step, float seconds);
    Routine WaitAndSend(Step step, float seconds);

    Component& mPanel;
    Style mStyle;
    Spinner mSpinner;
    // From Start until the answer or the way out: a repeated answer must not meet a reloaded credit.
    std::optional<Ledger::Entry> mSeries;
    int64_t mSerial = -1;
    int mRetryCount = 0;
};
