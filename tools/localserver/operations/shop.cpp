#include "operations/shop.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>
#include <vector>

#include "base/byte_util.h"
#include "base/file.h"
#include "base/format.h"
#include "base/string_parser.h"
#include "daily.h"
#include "operations/hot_times.h"
#include "operations/vip.h"
#include "operations/wheels.h"
#include "server_world.h"
#include "titles/check_rows.h"

// What is sold for money: the catalogue, and the orders from the phone's store to the goods.

namespace {

// A row of shop.txt. For $1.99 a player gets about 1,200,000 coins, whatever he buys: a pack, a spin of the
// golden wheel, a claw play or a roll. Larger packs bring more for each dollar, those that come once bring
// most. The bonus slot never pays less than 2,100,000, so it costs more.
struct Item {
    int code = 0;
    std::string name;
    int cents = 0;
    int64_t coins = 0, bonusCoins = 0;
    int rubies = 0;
    int vaultTimes = 0;  // also pays out the vault, so many times
    int wheelSpins = 0;
};
constexpr int kPlays[] = {9071, 9072, 9074};  // of the small games
constexpr int kStarterPack = 9070, kValuePack = 9073, kVaultUpgrade = 9062;
constexpr int kInsteadOfUpgrade = 1004;  // for who has it already: a coin pack at the same price
constexpr int kPackWithPass = 1007, kPassDays = 7;
constexpr std::string_view kVaultBuys = "vaultbuys", kToldPercents = "toldpercents";
constexpr int kFirstCoinPack = 1002, kLastCoinPack = 1007;

constexpr int kNoOrder = 2, kNotPaid = 3;

std::vector<Item> ReadItems() {
    std::string text = ReadFile(CASINO_SHOP_TABLE).value_or("");
    std::erase(text, ',');  // 1,000,000
    CheckRows(CASINO_SHOP_TABLE, text, "tnttnnnnn");
    CStringParser table;
    table.ParseFromMemory(text);
    table.SkipDefaultHeader();
    std::vector<Item> items;
    while (table.GetString()) {
        Item& item = items.emplace_back();
        item.code = table.GetInt();
        item.name = table.GetString().value_or("");
        item.cents = int(std::lround(table.GetFloat() * 100));
        item.coins = table.GetInt();
        item.bonusCoins = table.GetInt();
        item.rubies = table.GetInt();
        item.vaultTimes = table.GetInt();
        item.wheelSpins = table.GetInt();
        table.CheckDefaultEndMark();
    }
    return items;
}

const std::vector<Item>& Items() {
    static const std::vector<Item> items = ReadItems();
    return items;
}

const Item* FindItem(int64_t code) {
    auto item = std::ranges::find(Items(), code, &Item::code);
    return item == Items().end() ? nullptr : &*item;
}

// The catalogue

Json GetShopCatalogue(Call&) {
    Json list = Json::Array();
    for (const Item& item : Items())
        list.Push(Json::Object()
                      .Set("itemcode", item.code)
                      .Set("itemname", CByteUtil::ToBase64UTF8(item.name))
                      .Set("itemprice", item.cents / 100.0)
                      .Set("pay_real_coin", item.coins)
                      .Set("pay_bonus_coin", item.bonusCoins)
                      .Set("pay_bonus_point", item.rubies));
    return Success().Set("shoplist", list);
}

// Each day other coin packs bring more, though never as much as the super deal at the same price.
int64_t GetPercentOfDay(int itemCode, int64_t day) {
    constexpr int kPercents[] = {50, 0, 60, 0, 30, 0, 0};
    bool isCoinPack = itemCode >= kFirstCoinPack && itemCode <= kLastCoinPack;
    return isCoinPack ? kPercents[size_t(itemCode + day) % std::size(kPercents)] : 0;
}

Json GetPercentsOfDay(Call& call) {
    const int64_t today = DayNumber(call);
    call.world.players.SaveState(*call.player, kToldPercents, Json::Object().Set("day", today));
    Json list = Json::Array();
    for (const Item& item : Items())
        list.Push(Json::Object().Set("itemcode", item.code).Set("upto", GetPercentOfDay(item.code, today)));
    return Success().Set("todayList", list);
}

// Orders. Each notes what the player was told, and brings that however late it is paid: on another day, after
// a free look into the vault, or at a new price.

int64_t Raise(int64_t amount, int64_t percent, double rounding) {
    return amount + int64_t(double(percent) / 100 * double(amount) + rounding);
}

Json NotePromise(const Call& call, const Item& item, int64_t percent) {
    return Json::Object()
        .Set("item", item.code)
        .Set("cents", item.cents)
        .Set("coins", Raise(item.coins + item.bonusCoins, percent, 0))
        .Set("rubies", Raise(item.rubies, percent, 0.5))
        .Set("vault", call.player->vaultCredit * item.vaultTimes)
        .Set("hottime", FindHotTimeOffer(item.code));
}

std::string OrderName(std::string_view number) {
    return Format("order.{0}", number);
}

Json TakeOrder(Call& call) {
    const Item* item = FindItem(call.Int("pd"));
    if (!item) return Refusal();
    Players& players = call.world.players;
    int64_t serial = players.LoadState(*call.player, "orders")["last"].AsInt() + 1;
    std::string number = Format("{0}-{1}", call.player->gameKey, serial);
    players.SaveState(*call.player, "orders", Json::Object().Set("last", serial));
    // The list that the player sees may be yesterday's.
    const int64_t toldDay = players.LoadState(*call.player, kToldPercents)["day"].AsInt(DayNumber(call));
    players.SaveState(*call.player, OrderName(number),
                      NotePromise(call, *item, GetPercentOfDay(item->code, toldDay)));
    return Success().Set("ri", number).Set("pd", item->code);
}

// What the store gives for a payment: its signature, and what was bought for which order. Product ids end
// with their price in cents.
bool IsPaid(const Call& call, const std::string& number, int64_t cents) {
    Json purchase = Json::Parse(call.Text("od")).value_or(Json());
    return CByteUtil::FromBase64(CByteUtil::FromUrlSafe(call.Text("rc"))) == "local+signature/of=" + number &&
           purchase["developerPayload"].AsText() == CByteUtil::ToUrlSafe(number) &&
           purchase["productId"].AsText().ends_with(Format(".{0}", cents));
}

// Each dollar is one of VIP experience.
bool RaiseVip(Player& player, int64_t cents) {
    constexpr int64_t kTierStarts[] = {0, 2, 10, 50, 100, 500, 1000, 5000};
    player.vipExp += std::lround(double(cents) / 100);
    int tier = int(std::ranges::upper_bound(kTierStarts, player.vipExp) - std::begin(kTierStarts));
    bool rises = tier > player.vipLevel;
    if (rises) player.vipLevel = tier;
    return rises;
}

void CountVaultPurchase(const Call& call) {
    int64_t count = VaultPurchases(call) + 1;
    call.world.players.SaveState(*call.player, kVaultBuys,
                                 Json::Object().Set("day", DayNumber(call)).Set("count", count));
}

Json Deliver(Call& call, const Item& item, const Json& promise) {
    Player& player = *call.player;
    int64_t coins = promise["coins"].AsInt(), rubies = promise["rubies"].AsInt();
    if (item.vaultTimes > 0) {
        coins = std::max(promise["vault"].AsInt(), std::exchange(player.vaultCredit, 0) * item.vaultTimes);
        CountVaultPurchase(call);
    }
    if (item.code == kVaultUpgrade && std::exchange(player.vaultType, 1) != 0) {
        const Item& pack = *FindItem(kInsteadOfUpgrade);
        coins = pack.coins + pack.bonusCoins;
        rubies = pack.rubies;
    }
    player.credit += coins;
    player.rubies += rubies;
    bool hasRisen = RaiseVip(player, promise["cents"].AsInt());
    GrantHotTime(call, item.code, promise["hottime"]);
    return Success()
        .Set("rc", coins)
        .Set("lp", rubies)
        .Set("vip", hasRisen ? player.vipLevel : -1)
        .Set("vipexp", player.vipExp);
}

std::string PlaysName(int itemCode) {
    return Format("plays.{0}", itemCode);
}

void ChangePlays(const Call& call, int itemCode, int change) {
    Players& players = call.world.players;
    int64_t count = players.LoadState(*call.player, PlaysName(itemCode))["count"].AsInt() + change;
    players.SaveState(*call.player, PlaysName(itemCode), Json::Object().Set("count", count));
}

// The starter pack is the first, and may be bought twice when the store takes one payment late.
void ClosePack(const Call& call, int64_t bought) {
    Json kept = call.world.players.LoadState(*call.player, "pack");
    kept.Set("code", 0).Set("bought", std::max(kept["bought"].AsInt(), bought));
    call.world.players.SaveState(*call.player, "pack", kept);
}

// Asked for again, because the answer was lost, an order brings the same and books nothing. After another
// sign-in the player's balances hold it already, so there is nothing to add any more.
Json FulfilOrder(Call& call) {
    std::string number = call.Text("ri");
    Players& players = call.world.players;
    Json order = players.LoadState(*call.player, OrderName(number));
    const Item* item = FindItem(order["item"].AsInt());
    if (!item) return Refusal(kNoOrder);
    if (const Json* answer = order.Find("answer"))
        return order["session"].AsText() == call.session->key ? *answer : Success();
    if (!order.Find("cents")) order = NotePromise(call, *item, order["percent"].AsInt());  // an old one
    if (!IsPaid(call, number, order["cents"].AsInt())) return Refusal(kNotPaid);

    Json answer = Deliver(call, *item, order);
    if (item->code == kPackWithPass) GiveVipPass(call, kPassDays, answer);
    if (item->wheelSpins > 0) GiveBoughtSpins(call, number, item->wheelSpins);
    if (std::ranges::count(kPlays, item->code) > 0) ChangePlays(call, item->code, 1);
    if (item->code == kStarterPack) ClosePack(call, 1);
    if (item->code == kValuePack) ClosePack(call, 2);
    players.SaveState(*call.player, OrderName(number),
                      order.Set("answer", answer).Set("session", call.session->key));
    return answer;
}

// The client tells when it has shown the pack as a mail (3, 5), and when the player has put that away (2, 4).
Json TakePackStatus(Call& call) {
    int64_t status = call.Int("st");
    if (status == 2 || status == 4) ClosePack(call, 0);
    if (status != 3 && status != 5) return Success();
    Json kept = call.world.players.LoadState(*call.player, "pack");
    call.world.players.SaveState(*call.player, "pack", kept.Set("code", status == 3 ? 3 : 30));
    return Success();
}

constexpr std::array kShopOperations = {
    Operation{"lobby/shoplist.do", Caller::Player, GetShopCatalogue},
    Operation{"lobby/stoday.do", Caller::Player, GetPercentsOfDay},
    Operation{"fpo.do", Caller::Player, TakeOrder},
    Operation{"fpof.do", Caller::Player, FulfilOrder},
    Operation{"prom/spdis.do", Caller::Player, TakePackStatus},
};

}  // namespace

void CheckShop() {
    Items();
}

int PriceInCents(int itemCode) {
    const Item* item = FindItem(itemCode);
    return item ? item->cents : 0;
}

bool HasBoughtPlay(const Call& call, int itemCode) {
    return call.world.players.LoadState(*call.player, PlaysName(itemCode))["count"].AsInt() > 0;
}

void UseBoughtPlay(const Call& call, int itemCode) {
    ChangePlays(call, itemCode, -1);
}

int64_t VaultPurchases(const Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kVaultBuys);
    return kept["day"].AsInt() == DayNumber(call) ? kept["count"].AsInt() : 0;
}

// One that was put away comes again on another day.
PackOffer OfferPack(const Call& call) {
    constexpr int kPacks[] = {1, 10, 0};
    Players& players = call.world.players;
    Json kept = players.LoadState(*call.player, "pack");
    bool isNewDay = kept["day"].AsInt() != DayNumber(call);
    int code = int(kept["code"].AsInt());
    if (code == 0 && isNewDay && !call.world.HasControl())
        code = kPacks[std::min<int64_t>(kept["bought"].AsInt(), 2)];
    players.SaveState(*call.player, "pack", kept.Set("code", code).Set("day", DayNumber(call)));
    return {code, code != 0 && isNewDay};
}

std::span<const Operation> ShopOperations() {
    return kShopOperations;
}
