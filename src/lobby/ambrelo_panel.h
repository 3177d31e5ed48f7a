#pragma once

#include <functional>

#include "engine/component.h"

inline namespace G_UTIL {
class CAssetInfo;
}  // namespace G_UTIL
class LoungeBonusSlot;

// The bonus slot of the lounge, as the lounge sees it. The machine stands on the map, so its buttons are
// world buttons: the lounge passes their presses on, and the slot reports back what state it is in.
class AmbreloPanel : public Behaviour {
  public:
    virtual void OnCloseUp() = 0;  // the camera has come to the machine
    virtual void OnClickInfo() = 0;
    virtual void OnPurchase() = 0;
    virtual void OnClickSpin() = 0;
    virtual void OnClickBackToGame() = 0;
    virtual void OnClickClose() = 0;
    virtual void OnSpinReadyDone() = 0;
    virtual void OnCreditChanged() = 0;
    virtual bool IsPlayWaiting() const = 0;  // a bought play has not been shown to its end

    // By the app, once. Without it the machine is an ornament.
    using Maker =
        std::function<AmbreloPanel*(Object* machine, const CAssetInfo* asset, LoungeBonusSlot& lounge)>;
    static void Register(Maker maker) { sMaker = std::move(maker); }
    static AmbreloPanel* Make(Object* machine, const CAssetInfo* asset, LoungeBonusSlot& lounge) {
        return sMaker ? sMaker(machine, asset, lounge) : nullptr;
    }

  private:
    static inline Maker sMaker;
};
