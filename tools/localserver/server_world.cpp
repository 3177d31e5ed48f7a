/*
 * Answers the game's requests one at a time, under a lock. Ask first lets steering put a fault in
 * the way, then opens a transaction in which Answered finds the operation, Identify turns the
 * session into a player, and the operation runs on him before he is saved. Steering may still edit
 * the answer before the commit. A standard exception on the way is logged and becomes a refusal,
 * with the transaction not committed.
 */
#include "server_world.h"

#include <stdexcept>

#include "base/clock.h"
#include "base/file.h"
#include "base/format.h"
#include "base/log.h"
#include "base/secure_random.h"
#include "operations/shop.h"
#include "operations/spins.h"

namespace {

std::string DatabasePath(const std::string& folder) {
    if (!MakeFolders(folder)) throw std::runtime_error("can't create the folder " + folder);
    return folder + "/server.db";
}

uint64_t RandomSeed() {
    return uint64_t(SecureRandomBelow(UINT32_MAX)) << 32 | SecureRandomBelow(UINT32_MAX);
}

}  // namespace

ServerWorld::ServerWorld(const WorldSetup& setup)
    : database(DatabasePath(setup.data)),
      players(database),
      random(setup.seed ? setup.seed : RandomSeed()),
      mTime(players),
      mTitles(LoadTitles(setup.tables)),
      mControl(setup.control) {
    CreateSpinTables(database);
    CheckShop();
}

ServerWorld::Answer ServerWorld::Ask(std::string_view path, const std::map<std::string, std::string>& form,
                                     const std::string& time) {
    std::scoped_lock lock(mMutex);
    Fault fault = steering.TakeFault(path);
    // A refused request never reaches its operation, so no balance changes.
    if (fault.kind == Fault::Refused) return {Refusal(fault.ret).Dump(), fault};
    try {
        Database::Transaction transaction(database);
        // The body is finished before the commit, so a failure in editing or writing it out leaves
        // nothing committed.
        std::string body = steering.Edit(path, Answered(path, form, time)).Dump();
        transaction.Commit();
        return {std::move(body), fault};
    } catch (const std::exception& problem) {
        LogError(Format("{0} failed: {1}", path, problem.what()));
        return {Refusal().Dump(), fault};
    }
}

void ServerWorld::NoteRequest(const std::string& path, std::string text) {
    std::scoped_lock lock(mMutex);
    // Only paths with an operation are kept, so unknown ones can't make the map grow.
    if (FindOperation(path)) steering.lastRequests[path] = std::move(text);
}

Json ServerWorld::Answered(std::string_view path, const std::map<std::string, std::string>& form,
                           const std::string& time) {
    const Operation* operation = FindOperation(path);
    if (!operation) {
        NameOnce(path);
        return Refusal();
    }
    // The game's own date, which only the control interface may set.
    const auto played = mControl ? DateTime::Parse(time) : std::nullopt;
    Call call{*this, {}, form, played.value_or(mTime.Now()), played.value_or(Clock::Date())};
    if (auto info = form.find("info"); info != form.end())
        call.info = Json::Parse(info->second).value_or(Json());
    // Identify points call.player at this one, so it has to outlive the operation, whose changes
    // Save then writes.
    std::optional<Player> player;
    if (auto refused = Identify(operation->caller, call, player)) return *refused;
    auto balances = [&] {
        return player ? std::pair(player->credit, player->rubies) : std::pair<int64_t, int64_t>();
    };
    const auto before = balances();
    Json answer = operation->answer(call);
    // Compares only the ends: an operation that takes 100 coins and gives 100 back is not counted.
    if (balances() != before) ++steering.bookings[std::string(path)];
    // Saved after a refusal too, so an operation must refuse before it changes the player.
    if (player) players.Save(*player);
    return answer;
}

// Fills in who is asking; an answer means that he may not.
std::optional<Json> ServerWorld::Identify(Caller caller, Call& call, std::optional<Player>& player) {
    if (caller == Caller::Anyone) return std::nullopt;
    bool needsSession = caller == Caller::Player;
    call.session = needsSession
                       ? sessions.FindComplete(call.Text("ep"), call.Text("hc"), call.Text("session"))
                       : sessions.Find(call.Text("ep"), call.Text("hc"));
    bool isOther = call.session && call.info.Find("gk") && call.Int("gk") != call.session->gameKey;
    if (!call.session || isOther) return Refusal(needsSession ? kSecondSignIn : 1);
    player = players.Find(call.session->gameKey);
    // Other callers may go on without a player; call.player is then not filled in for their
    // operations.
    if (needsSession && !player) return Refusal(kSecondSignIn);
    if (player) call.player = &*player;
    return std::nullopt;
}

const SlotTitle* ServerWorld::FindTitle(int64_t gameCode) const {
    for (auto& title : mTitles)
        if (title->GameCode() == gameCode) return title.get();
    return nullptr;
}

void ServerWorld::NameOnce(std::string_view path) {
    if (mUnbuilt.emplace(path).second) LogError(Format("the local server has no operation {0}", path));
}
