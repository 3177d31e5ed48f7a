#include <array>

#include "base/byte_util.h"
#include "operations/shop.h"
#include "operations/spins.h"
#include "operations/video_poker.h"
#include "server_world.h"

// Signing in: a guest account, the two steps of the sign-in, and the ping of those who play.

namespace {

// Result codes of the second step that the client knows.
constexpr int kBlocked = 9;
constexpr int kNoSuchGuest = 16;
constexpr int kNoPassword = 30;
constexpr int kWrongPassword = 31;
constexpr int kWrongKeys = 32;
constexpr int kBadToken = 20;
constexpr int kNoIdentity = 10;  // of the first step

// The sign-in services that this server stands in for know one player each, with one token. This is how the
// client sends it.
bool KnowsToken(int loginMode, const std::string& userId, const std::string& token) {
    if (loginMode == kSocialMode) return userId == "1000000001" && token == "local-social_token";
    if (loginMode != kGamesMode) return false;
    return userId == "gu2000000001" && CByteUtil::FromBase64(token) == "local+games/token";
}

Json MakeGuest(Call& call) {
    return Success().Set("id", call.world.players.CreateGuest().id);
}

Json BeginSignIn(Call& call) {
    std::string userId = call.Text("userid");
    if (userId.empty() || call.Text("token").empty()) return Refusal(kNoIdentity);
    Sessions::Session& session = call.world.sessions.Begin(userId, int(call.Int("lm")));
    session.isProven = KnowsToken(session.loginMode, userId, call.Text("token"));
    return Success().Set("ep", session.ep).Set("hc", session.hc).Set("cs", 0);
}

// The password comes with the first sign-in of a new guest, and must be the same from then on. One who has
// gone on under another identity keeps it, too.
int CheckGuest(Call& call, const std::optional<Player>& player) {
    Players& players = call.world.players;
    const bool isNew = player && !players.HasPassword(*player);
    if (!player || (isNew && player->loginMode != kGuestMode)) return kNoSuchGuest;
    std::string password = call.Text("pw");
    if (password.empty()) return kNoPassword;
    if (isNew) players.SetPassword(*player, password);
    return players.CheckPassword(*player, password) ? 0 : kWrongPassword;
}

Json DescribeSignIn(const Call& call, const Sessions::Session& session, bool isFirst) {
    const Player& player = *call.player;
    Json answer = Success();
    DescribeBestWin(call, "", answer);
    if (player.loginMode != kGuestMode)
        answer.Set("un", CByteUtil::ToUrlSafe(CByteUtil::ToBase64UTF8(player.name)));
    return answer.Set("session", session.key)
        .Set("li", session.key)
        .Set("lk", "0")
        .Set("lki", "0")
        .Set("gk", player.gameKey)
        .Set("dg", isFirst ? 1 : 0)
        .Set("cd", 0)
        .Set("pd", player.credit)
        .Set("vc", player.vaultCredit)
        .Set("sdeal", 0)
        .Set("mstop", int(call.world.players.LoadState(player, "stop")["on"].AsBool()));
}

Json CompleteSignIn(Call& call) {
    ServerWorld& world = call.world;
    Sessions::Session* session = world.sessions.Find(call.Text("ep"), call.Text("hc"));
    if (!session) return Refusal(kWrongKeys);
    bool isGuest = session->loginMode == kGuestMode;
    if (!isGuest && !session->isProven) return Refusal(kBadToken);
    std::string name = CByteUtil::FromBase64(call.Text("un"));

    std::optional<Player> player = world.players.FindById(session->userId);
    if (isGuest) {
        if (int refused = CheckGuest(call, player)) return Refusal(refused);
    } else if (!player) {
        player = world.players.Create(session->userId, session->loginMode, name);
    }
    if (player->blocked) return Refusal(kBlocked);

    if (!isGuest && !name.empty()) player->name = name;
    world.players.Rename(*player, session->userId);
    world.players.Save(*player);
    bool isFirst = world.players.LoadState(*player, "signin").IsNull();
    world.players.SaveState(*player, "signin", Json::Object().Set("last", call.now.Ticks()));
    world.sessions.Complete(*session, player->gameKey);

    call.player = &*player;
    PlayLeftSeries(call);
    PlayLeftHand(call);
    PackOffer pack = isFirst ? PackOffer() : OfferPack(call);
    return DescribeSignIn(call, *session, isFirst).Set("sp", pack.code).Set("spd", int(pack.opensAtOnce));
}

// A guest, or someone of another service, goes on under his social account, also when the first answer was
// lost and he asks again. One that has played here before keeps its own player.
Json ChangeToSocial(Call& call) {
    const std::string userId = call.Text("uid");
    const std::optional<Player> former = call.world.players.FindById(call.Text("gid")),
                                known = call.world.players.FindById(userId);
    if (!call.player || !former || former->gameKey != call.player->gameKey) return Refusal();
    if (!KnowsToken(kSocialMode, userId, call.Text("utk"))) return Refusal(kBadToken);
    if (known && known->gameKey != call.player->gameKey) return Refusal();
    call.world.players.Rename(*call.player, userId);
    call.player->loginMode = kSocialMode;
    call.player->name = CByteUtil::FromBase64(call.Text("un"));
    call.session->userId = userId;
    return Success()
        .Set("ep", call.session->ep)
        .Set("hc", call.session->hc)
        .Set("session", call.session->key);
}

Json Ping(Call&) {
    return Success().Set("cs", 0);
}

Json TakeUsageLog(Call&) {
    return Success();
}

constexpr std::array kAccountsOperations = {
    Operation{"makeguest.do", Caller::Anyone, MakeGuest},
    Operation{"startfbn.do", Caller::Anyone, BeginSignIn},
    Operation{"lgn.do", Caller::Anyone, CompleteSignIn},
    Operation{"gtofb.do", Caller::Keys, ChangeToSocial},
    Operation{"cu.do", Caller::Anyone, Ping},
    Operation{"stat/comlog.do", Caller::Anyone, TakeUsageLog},
};

}  // namespace

std::span<const Operation> AccountOperations() {
    return kAccountsOperations;
}
