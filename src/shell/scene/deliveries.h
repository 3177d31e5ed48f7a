#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/component.h"
#include "gamedata/daily_checkin_manager.h"
#include "net/paid_order.h"
#include "net/purchase_result.h"
#include "slot/ui_code.h"

// Hands over what was paid for, with or without the panel that sold it. One table by item code says what
// follows a payment. Where that takes a further request (wheel spins, a hot time, a play), the order stays
// open, and stored, until the server has answered it. The panel that sold it asks through here while it
// lives; without it, spins and hot times are asked for by themselves, and a play waits for its game.
// A spin, play or hot time that was won is kept in the same way.
class Deliveries {
  public:
    static Deliveries& Get();  // the main scene's

    void Init(const Referable* scene);  // takes up the orders of earlier sessions
    void Update(float seconds, bool isMachineAtRest);
    bool IsBusy() const;  // spins or a hot time are still to come

    // The server has just delivered this order. The panel is none when it has gone meanwhile.
    void Deliver(const std::string& number, const CPurchaseResult& goods, Component* panel);

    // Spins of the VIP wheel, which the player has agreed to buy. Their order is opened first, so that a
    // payment whose answer never comes is finished with the same serial. Gives its number, or an empty one
    // when the phone has no room to keep it.
    std::string OrderVipSpins(int64_t serial, int itemCode, int rubies, Component* panel);
    bool AreVipSpinsOpen() const;  // The server keeps one such order, so a second must wait.
    void SpendRubies(const std::string& number, OnRequestResult1 callback);
    void GiveUpSpending(
        const std::string& number);  // it goes on without the panel, if they may have been taken

    // The server has just granted this prize (ITEM_WON_...).
    void KeepWin(int itemCode, Component* panel = nullptr, int boardCell = 0);

    bool HasHotTime(const std::string& number) const;  // that hasn't started yet
    void StartHotTime(const std::string& number, OnRequestResult1 callback);
    void RequestSpins(const std::string& number, CDailyCheckinManager::OnWheelSpins callback);

    // For shell/bought_play.h.
    const PaidOrder* FindItem(int itemCode) const;  // bought or won, and not given yet
    void NoteSerial(const std::string& number, int64_t serial);

    // The callback for an order's last request: a success closes the order, whatever became of `then`'s
    // owner.
    template <class... R>
    Callback<bool, R...> Closing(std::string number, Callback<bool, R...> then) {
        return {mScene, [this, number, then](bool success, R... values) {
                    if (success) Close(number);
                    then(success, std::move(values)...);
                }};
    }

    // The news that come with a purchase.
    static void TellHotTime(UiCode code, std::string_view title);  // one has just started
    static void TellVipChange(bool hasRisen, bool hasNewPass);

  private:
    struct OpenOrder {
        PaidOrder order;
        Ref<Component> panel;
        float pause = 0;  // seconds until it asks by itself ...
        int tries = 0;    // ... for which time
    };

    void DeliverLate(const std::string& number, const CPurchaseResult& goods);
    void HandOver(PaidOrder order, const CPurchaseResult& goods, Component* panel);
    void Thank();
    void AskWithoutPanel(PaidOrder order);
    const PaidOrder* Find(const std::string& number) const;
    void Keep(const PaidOrder& order);
    void NoteTry(PaidOrder order);
    void Close(const std::string& number);

    const Referable* mScene = nullptr;
    std::vector<OpenOrder> mOpen;
    std::set<std::string> mTried;  // in this session
    bool mOwesThanks = false;      // for what came without its panel
};
