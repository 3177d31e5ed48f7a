#pragma once

#include <optional>

#include "shell/play_requests.h"
#include "shell/scene/deliveries.h"

// A small game's view of its play for money. Once bought, the play belongs to the player until the server has
// answered it: through a given-up request, a deleted panel and a restart, and always with the same serial.
// So does a play that was won.
class BoughtPlay {
  public:
    explicit BoughtPlay(int itemCode) : mItemCode(itemCode) {}

    bool IsWaiting() const { return Deliveries::Get().FindItem(mItemCode); }

    // Begins a play: the bought one if `isBought`, else another. A play that has no serial yet takes the
    // spare one, or without that a fresh one.
    void RequestSerial(bool isBought, PlayRequests& requests, PlayRequests::Step then,
                       RetryPatience patience = {}, int64_t spareSerial = -1);
    const std::optional<std::string>& GetOrderNumber() const { return mOrderNumber; }  // of that play

    // For the callback of that play's request.
    template <class... R>
    Callback<bool, R...> Closing(Callback<bool, R...> then) const {
        return mOrderNumber ? Deliveries::Get().Closing(*mOrderNumber, std::move(then)) : then;
    }

  private:
    int mItemCode;
    std::optional<std::string> mOrderNumber;
};
