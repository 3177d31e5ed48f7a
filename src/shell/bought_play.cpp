/*
 * Chooses the serial for a play: the one its order already carries, else a spare one, else one
 * that is requested. All three ways end in the same closure, which notes the serial on the order
 * before the play goes on.
 */
#include "shell/bought_play.h"

void BoughtPlay::RequestSerial(bool isBought, PlayRequests& requests, PlayRequests::Step then,
                               RetryPatience patience, int64_t spareSerial) {
    const PaidOrder* order = isBought ? Deliveries::Get().FindItem(mItemCode) : nullptr;
    mOrderNumber = order ? std::optional(order->number) : std::nullopt;
    auto play = [this, &requests, then] {
        if (mOrderNumber) Deliveries::Get().NoteSerial(*mOrderNumber, requests.GetSerial());
        then();
    };
    // A serial of -1 marks an order not yet tried. With -1 and a spare 70, the play runs under 70
    // and the order keeps 70 for the next try.
    const bool wasTried = order && order->serial != -1;
    if (!wasTried && spareSerial <= 0) return requests.RequestSerial(play, patience);

    if (wasTried) Ledger::Doubt();  // The server may have paid it at the first try.
    requests.SetSerial(wasTried ? order->serial : spareSerial);
    play();
}
