/*
 * Answers the requests about the signed-in player's own record. Balances, avatar and vault are
 * fields of call.player, which the handlers change in place, while the welcome present, the
 * settings and the vault's next opening are small states saved by name. A handler that pays or
 * sells checks first and refuses before anything is changed. The table at the end ties each path
 * to its handler.
 */
#include <algorithm>
#include <array>
#include <utility>

#include "economy.h"
#include "levels.h"
#include "operations/shop.h"
#include "operations/spins.h"
#include "server_world.h"

// What belongs to the signed-in player: profile, avatar, settings, credit and vault.

namespace {

constexpr std::string_view kWelcome = "welcome";

// Every new player gets it; a script's only when it says so, so that no popup comes in its way.
bool IsWelcomeDue(Call& call) {
    // A saved "due" wins. HasControl decides only while nothing is saved, so the false that
    // ClaimWelcome writes ends the offer in either case.
    return call.world.players.LoadState(*call.player, kWelcome)["due"].AsBool(!call.world.HasControl());
}

Json ClaimWelcome(Call& call) {
    if (!IsWelcomeDue(call)) return Refusal();
    call.world.players.SaveState(*call.player, kWelcome, Json::Object().Set("due", false));
    call.player->credit += kWelcomeCoins;
    return Success().Set("cn", kWelcomeCoins);
}

Json GetProfile(Call& call) {
    const Player& player = *call.player;
    return Success()
        .Set("avatar", player.avatar)
        .Set("area", 0)
        .Set("friend_view", 0)
        .Set("uLP", player.rubies)
        .Set("ulevel", player.level)
        .Set("uexp", ExperienceOf(player))
        .Set("uvip_idx", player.vipLevel)
        .Set("uvip_exp", player.vipExp)
        .Set("dailyinfo", IsWelcomeDue(call) ? "4" : "0")
        .Set("vaulttype", player.vaultType);
}

// The avatar's bits: man or woman, the costumes that were bought, and the parts worn.
constexpr int kManAvatar = 1, kWomanAvatar = 2;
constexpr int kManTop = 1 << 2, kManBottom = 1 << 3, kWomanTop = 1 << 4;
// Both tops share one worn bit; the man or woman bit tells which top is meant.
constexpr int kWearsTop = 1 << 16, kWearsBottom = 1 << 17;

constexpr int kSetLook = 0, kBuyCostumes = 2;

struct Costume {
    int who, owned, worn;
    int64_t rubies;
};
constexpr Costume kCostumes[] = {{kManAvatar, kManTop, kWearsTop, 50},
                                 {kManAvatar, kManBottom, kWearsBottom, 50},
                                 {kWomanAvatar, kWomanTop, kWearsTop, 100}};

// Costumes are owned by buying them, never by asking for the bit, and only what is owned can be worn.
Json SetAvatar(Call& call) {
    int asked = int(call.Int("ac")), kind = int(call.Int("rt"));
    int who = asked & (kManAvatar | kWomanAvatar);
    if ((kind != kSetLook && kind != kBuyCostumes) || (who != kManAvatar && who != kWomanAvatar))
        return Refusal();
    // Starts from what is owned for both figures, so that switching keeps the other's costumes.
    // The worn bits are left out and have to be asked for each time.
    int look = who | (call.player->avatar & (kManTop | kManBottom | kWomanTop));
    int64_t cost = 0;
    // A man with avatar 1 asks for 65541 (1 + 4 + 65536). With kind 2 the top is bought for 50
    // rubies, and look goes 1, 5, 65541. With kind 0 nothing is bought, so the worn bit is dropped
    // as well and look stays 1.
    for (const Costume& costume : kCostumes) {
        if (costume.who != who) continue;
        if (kind == kBuyCostumes && asked & costume.owned && !(look & costume.owned)) {
            look |= costume.owned;
            cost += costume.rubies;
        }
        if (look & costume.owned) look |= asked & costume.worn;
    }
    // Nothing has been changed up to here, so a player short of rubies keeps his old look and gets
    // no part of the order.
    if (call.player->rubies < cost) return Refusal();
    call.player->rubies -= cost;
    call.player->avatar = look;
    return Success().Set("ac", look).Set("rt", kind).Set("ct", cost);
}

constexpr std::string_view kSettings = "settings";

// idx is -1 until settings have been saved once; until then the four switches count as on.
Json LoadSettings(Call& call) {
    Json kept = call.world.players.LoadState(*call.player, kSettings);
    return Success()
        .Set("idx", kept.IsNull() ? -1 : call.player->gameKey)
        .Set("sound", kept["sn"].AsInt(1))
        .Set("music", kept["mu"].AsInt(1))
        .Set("share", kept["sh"].AsInt(1))
        .Set("cong", kept["cg"].AsInt(1))
        .Set("like", 0);
}

// Anything but 0 is kept as 1, and a switch that the request leaves out is turned on, since the
// whole state is replaced.
Json SaveSettings(Call& call) {
    Json kept = Json::Object();
    for (std::string_view key : {"sn", "mu", "sh", "cg"})
        kept.Set(key, call.Int(key, 1) != 0 ? 1 : 0);
    call.world.players.SaveState(*call.player, kSettings, kept);
    return Success().Set("idx", call.player->gameKey);
}

// The game asks for it on the way back to the floor, and never during free spins.
Json GetCredit(Call& call) {
    // Goes before the credit is read, so that the answer holds whatever it changes there.
    PlayLeftSeries(call);
    return Success().Set("pd", call.player->credit).Set("cd", 0);
}

// The vault opens for free every four hours.
constexpr std::string_view kVault = "vault";
constexpr int64_t kVaultWait = 4 * 60 * 60;

// The saved time is in ticks, the answer in whole seconds and never below 0. Without a saved time
// `opens` is 0, so the first opening needs no wait.
int64_t SecondsToVault(Call& call) {
    int64_t opens = call.world.players.LoadState(*call.player, kVault)["opens"].AsInt();
    return std::max<int64_t>((opens - call.now.Ticks()) / DateTime::kTicksPerSecond, 0);
}

Json GetGameInfo(Call& call) {
    return Success().Set("cginfo", Json::Object()
                                       .Set("idx", call.player->gameKey)
                                       .Set("vault_credit", call.player->vaultCredit)
                                       .Set("vault_date_diff", SecondsToVault(call))
                                       .Set("vaulttype", call.player->vaultType)
                                       .Set("vaultbuycount", VaultPurchases(call)));
}

Json OpenVault(Call& call) {
    Player& player = *call.player;
    // An empty vault is refused as well, or the four hours would start for nothing.
    if (SecondsToVault(call) > 0 || player.vaultCredit == 0) return Refusal();
    int64_t coins = std::exchange(player.vaultCredit, 0);
    player.credit += coins;
    int64_t opens = call.now.Ticks() + kVaultWait * DateTime::kTicksPerSecond;
    call.world.players.SaveState(player, kVault, Json::Object().Set("opens", opens));
    return Success().Set("rc", coins);
}

constexpr std::array kProfileOperations = {
    Operation{"lobby/spro.do", Caller::Player, GetProfile},
    Operation{"lobby/upavatar.do", Caller::Player, SetAvatar},
    Operation{"cfg/load.do", Caller::Player, LoadSettings},
    Operation{"cfg/save.do", Caller::Player, SaveSettings},
    Operation{"lc.do", Caller::Player, GetCredit},
    Operation{"lobby/ugi.do", Caller::Player, GetGameInfo},
    Operation{"lobby/uvf.do", Caller::Player, OpenVault},
    Operation{"lobby/rurc.do", Caller::Player, ClaimWelcome},
};

}  // namespace

std::span<const Operation> PlayerOperations() {
    return kProfileOperations;
}
