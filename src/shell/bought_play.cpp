#include "shell/bought_play.h"

void BoughtPlay::RequestSerial(bool isBought, PlayRequests& requests, PlayRequests::Step then,
                               RetryPatience patience) {
    const PaidOrder* order = isBought ? Deliveries::Get().FindPlay(mItemCode) : nullptr;
    mOrderNumber = order ? std::optional(order->number) : std::nullopt;
    auto play = [this, &requests, then] {
        if (mOrderNumber) Deliveries::Get().NoteSerial(*mOrderNumber, requests.GetSerial());
        then();
    };
    if (!order || order->serial == -1) return requests.RequestSerial(play, patience);

    // The server may have paid it at the first try.
    Ledger::Doubt();
    requests.SetSerial(order->serial);
    play();
}
