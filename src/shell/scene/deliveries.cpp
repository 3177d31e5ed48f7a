/*
 * Carries paid and won orders from the payment to the last answer that the server owes for them.
 * Deliver books the goods, DeliverLate marks the balances as doubtful, and both go on to HandOver,
 * which looks up the follow-up by item code and then closes the order or puts it into mOpen. From
 * there a panel asks by order number, or Update asks by itself when there is no panel. Keep and
 * Close change mOpen and the stored orders together, so that a later session can take up what is
 * unfinished.
 */
#include "shell/scene/deliveries.h"

#include <algorithm>

#include "base/format.h"
#include "base/string_id.h"
#include "foundation/sound_manager.h"
#include "gamedata/hot_time_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/tivanne_manager.h"
#include "net/account_info.h"
#include "net/game_info_loader.h"
#include "net/inapp_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "shell/scene/game_manager.h"
#include "shell/top/ui_top.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

constexpr float kFirstDeliveryPause = 2;  // doubles with each try ...
constexpr int kMostDoublings = 6;         // ... so often

void EmptyVault() {
    CGameInfoLoader::GetInstance().IncVaultBuyCount();
    CUserData::GetInstance().vaultCredit = 0;
}

void MakeVaultGold() {
    CUserData::GetInstance().vaultType = 1;
}

void EndPackOffer() {
    // DailyChain::OpenStarterPack reads 0 as no offer, so the pack won't greet the player again.
    CUserData::GetInstance().starter = 0;
    CUIManager::GetInstance().OnMailContentUpdated();
}

// What follows the payment of an item, beside its coins, rubies and VIP values.
struct FollowUp {
    int itemCode = 0;
    // The defaults describe a plain coin pack: it brings coins, does nothing at once and may start
    // a hot time.
    enum Then { NOTHING, HOT_TIME, SPINS, PLAY } then = HOT_TIME;
    // DeliverLate compares this pointer with EmptyVault and EndPackOffer, so rows that need its
    // extra steps must name those very functions and not wrap them in a lambda.
    void (*atOnce)() = nullptr;
    bool bringsCoins = true;
};
// An item needs a row only where it differs from a coin pack. NOTHING closes the order in
// HandOver, SPINS and HOT_TIME keep it open until their request succeeds, and PLAY leaves it for
// FindItem.
constexpr FollowUp kFollowUps[] = {
    {ITEM_VAULT_2X, FollowUp::NOTHING, EmptyVault},
    {ITEM_VAULT_5X, FollowUp::NOTHING, EmptyVault},
    {ITEM_GOLD_VAULT_2X, FollowUp::NOTHING, EmptyVault},
    {ITEM_GOLD_VAULT_5X, FollowUp::NOTHING, EmptyVault},
    {ITEM_VAULT_UPGRADE, FollowUp::NOTHING, MakeVaultGold, false},
    {.itemCode = ITEM_WHEEL_1, .then = FollowUp::SPINS, .bringsCoins = false},
    {.itemCode = ITEM_WHEEL_4, .then = FollowUp::SPINS, .bringsCoins = false},
    {.itemCode = ITEM_WHEEL_8, .then = FollowUp::SPINS, .bringsCoins = false},
    {ITEM_STARTER_PACK, FollowUp::HOT_TIME, EndPackOffer},
    {ITEM_VALUE_PACK, FollowUp::HOT_TIME, EndPackOffer},
    {ITEM_DICE_ROLL, FollowUp::PLAY},
    {ITEM_CLAW_PLAY, FollowUp::PLAY},
    {ITEM_BONUS_SLOT_PLAY, FollowUp::PLAY},
    {ITEM_WON_WHEEL, FollowUp::PLAY},
    {ITEM_WON_VIP_WHEEL, FollowUp::PLAY},
    {ITEM_WON_CLAW_PLAY, FollowUp::PLAY},
    {ITEM_WON_HOT_TIME, FollowUp::HOT_TIME},
    {ITEM_SUPER_DEAL_1, FollowUp::HOT_TIME, [] { CHotTimeManager::GetInstance().ClearSuperDeal1(); }},
    {ITEM_SUPER_DEAL_2, FollowUp::HOT_TIME, [] { CHotTimeManager::GetInstance().ClearSuperDeal2(); }},
};

// Every other item is a coin pack.
FollowUp FindFollowUp(const PaidOrder& order) {
    auto row = std::ranges::find(kFollowUps, order.itemCode, &FollowUp::itemCode);
    // The default row carries item code 0, so callers must take the code from the order and not
    // from the result.
    return row == std::end(kFollowUps) ? FollowUp() : *row;
}

// What the button promised, or else what the item brings now. 0 while that isn't known.
int FindHotTimeType(const PaidOrder& order) {
    // The result has three meanings: a positive type can be started, 0 has to be looked up again
    // later, and NO_HOT_TIME lets the order be closed.
    if (FindFollowUp(order).then != FollowUp::HOT_TIME) return PaidOrder::NO_HOT_TIME;
    if (order.hotTimeType != 0) return order.hotTimeType;
    return CHotTimeManager::GetInstance().FindShopHotTimeType(order.itemCode);
}

// The celebration of a new VIP tier comes first, in front of the box.
void OpenNews(UiCode code, std::string_view title, std::string_view text) {
    CUIManager& hub = CUIManager::GetInstance();
    hub.OpenMessageBox(code, {}, title, text, CStringId::ST_OK);
    if (CPanel* celebration = hub.panels.vipLevelUp.Get()) celebration->Owner()->MoveToFront();
}

}  // namespace

Deliveries& Deliveries::Get() {
    // Goes through the scene's instance without a check, so it may be called only while the main
    // scene lives.
    return CGameManager::GetInstance()->GetDeliveries();
}

void Deliveries::Init(const Referable* scene) {
    mScene = scene;
    for (const PaidOrder& order : PaidOrders::FindPaid(CAccountInfo::GetInstance().gameKey)) {
        // An order tried in too many sessions is dropped. Those already fulfilled, and ruby orders
        // even if unpaid, come back without a panel, so Update asks for them. The remaining ones
        // stay stored, and FinishPaidOrders reports those it completes to DeliverLate.
        if (order.sessionsTried >= kMostSessionsTried)
            PaidOrders::Forget(order.number);
        else if (order.isFulfilled || order.rubies > 0)
            mOpen.push_back({order});
    }
    CInappManager::GetInstance().FinishPaidOrders(
        {scene,
         [this](const std::string& number, const CPurchaseResult& goods) { DeliverLate(number, goods); }});
}

bool Deliveries::IsBusy() const {
    // A play may wait for its game for as long as the player likes. If it counted,
    // CGameManager::IsValueSettled would stay false all that time.
    return std::ranges::any_of(
        mOpen, [](const OpenOrder& open) { return FindFollowUp(open.order).then != FollowUp::PLAY; });
}

// What is handed over at once

void Deliveries::Deliver(const std::string& number, const CPurchaseResult& goods, Component* panel) {
    const PaidOrder order = PaidOrders::Find(number);
    const bool bringsCoins = FindFollowUp(order).bringsCoins;
    Reward(bringsCoins ? goods.rc : 0, goods.lp).Book();
    // Coins for an item that should bring none are not booked; the balance is marked as doubtful
    // instead.
    if (!bringsCoins && goods.rc > 0) Ledger::Doubt();
    HandOver(order, goods, panel);
}

// The answer may be a repeat, whose goods the sign-in has brought already: what counts is loaded, not added.
void Deliveries::DeliverLate(const std::string& number, const CPurchaseResult& goods) {
    const PaidOrder order = PaidOrders::Find(number);
    const FollowUp followUp = FindFollowUp(order);
    Ledger::Doubt();
    HandOver(order, goods, nullptr);
    // EmptyVault has counted the purchase locally, but a repeated answer may have been counted
    // before, so the server's count is loaded over it.
    if (followUp.atOnce == EmptyVault) CGameInfoLoader::GetInstance().Load({});
    if (followUp.atOnce == EndPackOffer) CUIManager::GetInstance().panels.starterPack.Delete();
}

// The order is taken by value because the hot time type found below is written into it before it
// is stored.
void Deliveries::HandOver(PaidOrder order, const CPurchaseResult& goods, Component* panel) {
    const FollowUp followUp = FindFollowUp(order);
    // Must be read before ApplyVipValues, or a rise in level could not be noticed.
    const int oldVipLevel = CUserData::GetInstance().GetVipLevel();
    goods.ApplyVipValues();
    if (followUp.atOnce) followUp.atOnce();
    CGameManager::GetInstance()->OnPurchase(order.itemCode, 1);
    const bool hasRisen = CUserData::GetInstance().GetVipLevel() > oldVipLevel;
    if (!panel) TellVipChange(hasRisen, goods.membership != 0);

    order.hotTimeType = FindHotTimeType(order);
    // Being a flag, it gives one box of thanks for several late deliveries. A risen VIP level
    // needs none, as its celebration is shown already.
    if (!panel && !hasRisen && order.hotTimeType <= 0) mOwesThanks = true;  // A hot time brings its own.
    const bool isHotTime = followUp.then == FollowUp::HOT_TIME;
    // Nothing further is to be asked for. A hot time type of 0 doesn't count as none: that order
    // stays open until the offers are known.
    if (followUp.then == FollowUp::NOTHING || (isHotTime && order.hotTimeType == PaidOrder::NO_HOT_TIME))
        return Close(order.number);
    // Without a panel the order falls to Update, whose AskWithoutPanel loads the offers and looks
    // again.
    if (isHotTime && order.hotTimeType == 0) panel = nullptr;  // It is looked up again in the offers of now.
    mOpen.push_back({order, panel});
    Keep(order);
}

// What was won

void Deliveries::KeepWin(int itemCode, Component* panel, int boardCell) {
    PaidOrder order{.itemCode = itemCode,
                    .gameKey = CAccountInfo::GetInstance().gameKey,
                    .isFulfilled = true,
                    .hotTimeType = itemCode == ITEM_WON_HOT_TIME ? CShopHotTimeInfo::KIND_BOARD_GAME : 0,
                    .boardCell = boardCell};
    // Takes the first number that no open order has: with gameKey 7 and "won-7-1" still open, the
    // win becomes "won-7-2". Wins of earlier sessions are seen as well, since Init has put them
    // into mOpen.
    for (int count = 1; order.number.empty() || Find(order.number); ++count)
        order.number = Format("won-{0}-{1}", order.gameKey, count);
    mOpen.push_back({order, panel});
    Keep(order);
}

// The payment with rubies

std::string Deliveries::OrderVipSpins(int64_t serial, int itemCode, int rubies, Component* panel) {
    const int64_t gameKey = CAccountInfo::GetInstance().gameKey;
    const PaidOrder order{.number = Format("rubies-{0}-{1}", gameKey, serial),
                          .itemCode = itemCode,
                          .gameKey = gameKey,
                          .rubies = rubies,
                          .serial = serial};
    // Stored before any ruby is asked for. If that fails, the rest of the entry is removed and the
    // empty number tells the caller not to go on.
    if (!PaidOrders::Keep(order)) {
        PaidOrders::Forget(order.number);
        return "";
    }
    mOpen.push_back({order, panel});
    return order.number;
}

bool Deliveries::AreVipSpinsOpen() const {
    // The rubies remain in the order after they are paid, so it counts as open until the spins
    // have come too.
    return std::ranges::any_of(mOpen, [](const OpenOrder& open) { return open.order.rubies > 0; });
}

void Deliveries::SpendRubies(const std::string& number, OnRequestResult1 callback) {
    constexpr int kSpendForWheel = 8;
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    const PaidOrder* order = Find(number);
    if (!order || mascot.CheckRubySpend()) return callback(false);
    // The try is stored before the request leaves, so that a session that ends in between still
    // knows of it. Keep assigns in place, which leaves the pointer `order` valid.
    NoteTry(*order);
    // The copy is made after NoteTry and so holds the new count of sessions; an earlier copy would
    // write the old count back in Keep.
    auto onSpent = [this, paid = *order, callback](bool success) mutable {
        paid.isFulfilled = true;
        // Payment doesn't close the order. It only marks it fulfilled, and RequestSpins is the
        // step that follows.
        if (success) Keep(paid);
        callback(success);
    };
    mascot.SpendRuby(order->serial, kSpendForWheel, order->rubies, {mScene, onSpent});
}

void Deliveries::GiveUpSpending(const std::string& number) {
    if (!Find(number) || Find(number)->isFulfilled) return;
    // With no doubt about the balance the rubies weren't taken, and the order can go. Otherwise it
    // loses its panel, and Update repeats the payment under the same serial.
    if (!Ledger::IsInDoubt()) return Close(number);
    for (OpenOrder& open : mOpen)
        if (open.order.number == number) open.panel = nullptr;
}

// What takes a further request. The services run one of a kind at a time, so a second one fails for now.

bool Deliveries::HasHotTime(const std::string& number) const {
    const PaidOrder* order = Find(number);
    return order && order->hotTimeType > 0;
}

void Deliveries::StartHotTime(const std::string& number, OnRequestResult1 callback) {
    CHotTimeManager& hotTimes = CHotTimeManager::GetInstance();
    const PaidOrder* order = Find(number);
    if (!order || hotTimes.IsStartingHotTime()) return callback(false);
    NoteTry(*order);
    // A won hot time is identified by its cell on the board, a bought one by its item code.
    const int source = order->itemCode == ITEM_WON_HOT_TIME ? order->boardCell : order->itemCode;
    // Closing removes the order before it calls back, so after a success the callback can't find
    // this number any more.
    hotTimes.StartHotTime(order->hotTimeType, source, Closing(number, std::move(callback)));
}

void Deliveries::RequestSpins(const std::string& number, CDailyCheckinManager::OnWheelSpins callback) {
    CDailyCheckinManager& wheels = CDailyCheckinManager::GetInstance();
    const PaidOrder* order = Find(number);
    if (!order || wheels.IsWaitingBoughtSpins()) return callback(false, {});
    NoteTry(*order);
    // Spins paid with rubies are asked for by item code alone, bought ones also by their order
    // number.
    if (order->rubies > 0)
        wheels.RequestVipWheelSpin(order->itemCode, Closing(number, std::move(callback)));
    else
        wheels.RequestBoughtWheelSpin(number, order->itemCode, Closing(number, std::move(callback)));
}

// One that the server keeps refusing must not stand before a newer one.
const PaidOrder* Deliveries::FindItem(int itemCode) const {
    const PaidOrder* leastTried = nullptr;
    // Of two plays tried in 3 sessions and in none, the second is given; on a tie the one that
    // stands first. The pointer leads into mOpen and holds only until that list changes.
    for (const OpenOrder& open : mOpen)
        if (open.order.itemCode == itemCode &&
            (!leastTried || open.order.sessionsTried < leastTried->sessionsTried))
            leastTried = &open.order;
    return leastTried;
}

void Deliveries::NoteSerial(const std::string& number, int64_t serial) {
    if (!Find(number)) return;
    // Works on a copy, so that the serial and the try reach the store in one write.
    PaidOrder order = *Find(number);
    order.serial = serial;
    NoteTry(order);
}

void Deliveries::Update(float seconds, bool isMachineAtRest) {
    // Neither over another panel nor in the middle of a win.
    if (mOwesThanks && isMachineAtRest && !CGameCommonInfo::GetInstance().CheckPopupMask()) Thank();
    for (OpenOrder& open : mOpen) {
        // PLAY orders are skipped because they wait for their game, and those with a living panel
        // because it does the asking.
        if (open.panel || FindFollowUp(open.order).then == FollowUp::PLAY) continue;
        open.pause -= seconds;
        if (open.pause > 0) continue;
        // The first try comes at once, as the pause starts at 0. The pauses after it are 2, 4, 8
        // and so on up to 2 * 64 = 128 seconds, where they stay.
        open.pause = kFirstDeliveryPause * float(1 << std::min(open.tries++, kMostDoublings));
        // Must leave the loop here: the call may close the order and so erase from the list being
        // walked. That is also why AskWithoutPanel takes its order by value.
        return AskWithoutPanel(open.order);
    }
}

void Deliveries::Thank() {
    mOwesThanks = false;
    OpenNews(UI_CODE_SHOP, CStringId::ST_SHOP, CStringId::ST_PURCHASE1);
}

// Spins that nobody takes are booked as they come.
void Deliveries::AskWithoutPanel(PaidOrder order) {
    // One call takes one step. An unpaid ruby order is paid now and gets its spins on a later try.
    if (!order.isFulfilled) return SpendRubies(order.number, {});
    if (FindFollowUp(order).then == FollowUp::SPINS) return RequestSpins(order.number, {});
    if (order.hotTimeType == 0) {
        order.hotTimeType = FindHotTimeType(order);
        // The order stays open, and the next try looks into the offers loaded here.
        if (order.hotTimeType == 0) return CHotTimeManager::GetInstance().LoadShopHotTime({}, false);
        if (order.hotTimeType == PaidOrder::NO_HOT_TIME) return Close(order.number);
        // StartHotTime looks the order up by its number, so the type just found has to be in mOpen
        // before that.
        Keep(order);
    }
    auto tell = [wasWon = order.itemCode == ITEM_WON_HOT_TIME](bool success) {
        if (!success) return;
        wasWon ? TellHotTime(UI_CODE_BOARD_GAME, CStringId::ST_DICE)
               : TellHotTime(UI_CODE_SHOP, CStringId::ST_SHOP);
    };
    StartHotTime(order.number, {mScene, tell});
}

// The open orders

const PaidOrder* Deliveries::Find(const std::string& number) const {
    for (const OpenOrder& open : mOpen)
        if (open.order.number == number) return &open.order;
    return nullptr;
}

void Deliveries::Keep(const PaidOrder& order) {
    // Only replaces an order that is open already; a new one has to be pushed to mOpen by the
    // caller.
    for (OpenOrder& open : mOpen)
        if (open.order.number == order.number) open.order = order;
    PaidOrders::Keep(order);
}

// Counts sessions, not requests: only the first insert in a session gets as far as the counter. An
// order at 0 goes to 1 without further notice; one that comes from an earlier session at 1 goes to
// 2, and the ledger is told to expect a repeat.
void Deliveries::NoteTry(PaidOrder order) {
    // What was asked for in an earlier session may be in the balances already.
    if (mTried.insert(order.number).second && order.sessionsTried++ > 0) Ledger::ExpectRepeat();
    Keep(order);
}

void Deliveries::Close(const std::string& number) {
    // The number is still needed after this, so it must not be a reference to a string inside
    // mOpen.
    std::erase_if(mOpen, [&](const OpenOrder& open) { return open.order.number == number; });
    mTried.erase(number);  // The next win may get this number.
    PaidOrders::Forget(number);
}

// News

void Deliveries::TellHotTime(UiCode code, std::string_view title) {
    CUIManager& hub = CUIManager::GetInstance();
    if (CUITop* top = hub.GetTopUI()) top->SetHotTimeInfo();
    if (CSoundManager* sounds = CSoundManager::GetInstance()) {
        sounds->InitHotTimeStartSound();
        if (CGameManager::GetInstance()->IsGamePlaying()) sounds->InitHotTimePlaySound();
        sounds->PlayEffect(CSoundManager::HOT_START, false, true);
    }
    const int mode = CHotTimeManager::GetInstance().GetUserHottimeInfo();
    // The bar is refreshed and the sound played even when no mode is active; only the box is left
    // out.
    if (mode == CHotTimeManager::HT_NONE) return;
    const bool isMultiplier = mode == CHotTimeManager::HT_MULTIPLIER;
    const bool wasWon = code == UI_CODE_BOARD_GAME;  // so there is no purchase to thank for
    const char* multiplier = wasWon ? CStringId::ST_BRIMSEL_WAITS : CStringId::ST_HOTTIME_START;
    const char* winBonus = wasWon ? CStringId::ST_BRIMSEL_START2 : CStringId::ST_BRIMSEL_START;
    OpenNews(code, title, isMultiplier ? multiplier : winBonus);
}

void Deliveries::TellVipChange(bool hasRisen, bool hasNewPass) {
    CGameManager* scene = CGameManager::GetInstance();
    // At most one of the two is told, and a risen level goes first: OnVipLevelChanged informs the
    // running game as well.
    if (hasRisen)
        scene->OnVipLevelChanged(CUserData::GetInstance().GetVipLevel());
    else if (hasNewPass && CNewVipSystem::GetInstance().CheckNewVip())
        scene->RefreshVipPlan();
}
