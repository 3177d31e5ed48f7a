/*
 * Sells spins on the VIP wheel for rubies; the wheel itself is CPrizeWheel, set up by the style
 * below. A purchase runs in steps: OnClickBuy checks and asks, PurchaseVipWheel fetches a serial
 * and places an order with Deliveries, and RequestSpendRuby pays for that order until it succeeds.
 * mRubyOrder carries the order from step to step, and Close gives up its spending.
 */
#include "shop/vip_wheel_ui.h"

#include "base/format.h"
#include "base/string_id.h"
#include "foundation/sound_manager.h"
#include "gamedata/item_codes.h"
#include "net/log_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/scene/deliveries.h"
#include "shell/ui_manager.h"

namespace {

constexpr int kWedges = 16;

// Equal wedges, one after the other.
constexpr std::array<WheelWedge, kWedges> MakeWedges(const int (&values)[kWedges]) {
    // The wedges are 22.5 degrees apart, so wedge 3 gets 67.5. The index becomes a float before
    // the division, or the half degrees would be lost.
    std::array<WheelWedge, kWedges> wedges{};
    for (int i = 0; i < kWedges; ++i)
        wedges[size_t(i)] = {values[i], float(i) * 360 / kWedges};
    return wedges;
}
constexpr auto kPrizes = MakeWedges({250'000, 80'000, 25'000, 35'000, 90'000, 150'000, 30'000, 60'000,
                                     110'000, 70'000, 20'000, 45'000, 100'000, 125'000, 15'000, 40'000});
constexpr auto kMultipliers = MakeWedges({10, 4, 3, 2, 5, 4, 3, 2, 5, 4, 3, 2, 5, 4, 3, 2});

constexpr WheelStyle kStyle{.title = CStringId::ST_VIPWHEEL,
                            .prizes = kPrizes,
                            .multipliers = kMultipliers,
                            .soundBase = CSoundManager::VIP_WHEEL_SOUND_BASE_ID,
                            .freeLog = CLogManager::SC_VIP_WHEEL_FREE,
                            .wonItem = ITEM_WON_VIP_WHEEL,
                            .suffix = "_vip",
                            .spinsPause = 1.5f};

struct Offer {
    int spins, rubies;
};
// Indexed by Series, so the rows must keep the order of its values. Larger offers are cheaper by
// the spin: 30 rubies for one, 25 each for four, 18.75 each for eight.
constexpr Offer kOffers[] = {{1, 30}, {4, 100}, {8, 150}};

}  // namespace

CVipWheelUI::CVipWheelUI() : CPrizeWheel(kStyle) {}

void CVipWheelUI::OnClickBuy(Series series) {
    if (!CanBuy()) return;
    PlayClick();
    CUIManager& hub = CUIManager::GetInstance();
    // No second purchase while Deliveries still has VIP spins open; the player gets a notice
    // instead of the question.
    if (Deliveries::Get().AreVipSpinsOpen())
        return hub.OpenMessageBox(UI_CODE_WHEEL, {}, CStringId::ST_VIPWHEEL, CStringId::ST_PURCHASE13,
                                  CStringId::ST_OK);
    const auto& [spins, rubies] = kOffers[series];
    if (CUserData::GetInstance().rubyCount < rubies)
        return hub.OpenMessageBox(UI_CODE_WHEEL, {}, CStringId::ST_VIPWHEEL, CStringId::ST_RUBY_ERROR,
                                  CStringId::ST_OK);
    // A single spin has wording of its own; the other offers share a text that takes the number of
    // spins.
    const std::string question = series == ONE ? Format(CStringId::ST_VIPWHEEL_BUY1, rubies)
                                               : Format(CStringId::ST_VIPWHEEL_BUY4, spins, rubies);
    hub.OpenMessageBox2(UI_CODE_WHEEL,
                        {this,
                         [this, series](bool yes) {
                             if (yes) PurchaseVipWheel(series);
                         }},
                        CStringId::ST_VIPWHEEL, question, "YES", "NO");
}

void CVipWheelUI::PurchaseVipWheel(Series series) {
    // The rubies may have gone while the question was up. Nothing has been started yet, so there
    // is nothing to undo.
    if (CUserData::GetInstance().rubyCount < kOffers[series].rubies) return;
    WaitForServer();
    // Relies on the log codes following one another in the order of Series.
    CLogManager::GetInstance().SetLog(CLogManager::SC_VIP_WHEEL_C1 + int(series));
    // The order is made under the serial, so it can only be placed once that has arrived.
    mRequests.RequestSerial([this, series] {
        mRubyOrder = Deliveries::Get().OrderVipSpins(mRequests.GetSerial(), GetItemCode(series),
                                                     kOffers[series].rubies, this);
        // An empty order means that it was not accepted, and no rubies are asked for.
        mRubyOrder.empty() ? OnNoRoom() : RequestSpendRuby(series);
    });
}

void CVipWheelUI::OnNoRoom() {
    // Ends the request and the waiting that PurchaseVipWheel began, so the wheel can be used again
    // behind the notice.
    mRequests.Done();
    SetIdleMode();
    CUIManager::GetInstance().OpenMessageBox(UI_CODE_WHEEL, {}, CStringId::ST_VIPWHEEL,
                                             CStringId::ST_PURCHASE14, CStringId::ST_OK);
}

void CVipWheelUI::RequestSpendRuby(Series series) {
    auto onSpent = [this, series](bool success) {
        if (success) return OnBought(series, mRubyOrder);
        // Tries again with the same mRubyOrder, so a retry pays for the order already placed and
        // doesn't make another.
        mRequests.Retry([this, series] { RequestSpendRuby(series); });
    };
    Deliveries::Get().SpendRubies(mRubyOrder, {this, onSpent});
}

void CVipWheelUI::Close() {
    CPrizeWheel::Close();
    // Runs at every close, whether or not a purchase is under way.
    Deliveries::Get().GiveUpSpending(mRubyOrder);
}
