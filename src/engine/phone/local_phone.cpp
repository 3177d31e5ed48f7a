/*
 * Owns the one set of local services behind Phone, passes a script's words to the service they
 * name, and holds the answers until the next Update. A service queues its callback through
 * NextFrame instead of calling it, so a caller gets its own call back before the answer comes.
 */
#include "engine/phone/local_phone.h"

#include <utility>

#include "engine/phone/local_apple_sign_in.h"
#include "engine/phone/local_games_services.h"
#include "engine/phone/local_push_messages.h"
#include "engine/phone/local_social_network.h"
#include "engine/phone/local_store_billing.h"

namespace {

struct StandIns {
    LocalSocialNetwork social;
    LocalGamesServices games;
    LocalAppleSignIn apple;
    LocalPushMessages push;
    LocalStoreBilling store;
    std::vector<std::function<void()>> answers;
};

StandIns& GetStandIns() {
    static StandIns standIns;
    return standIns;
}

}  // namespace

Phone& Phone::Get() {
    StandIns& local = GetStandIns();
    static Phone phone{local.social, local.games, local.apple, local.push, local.store};
    return phone;
}

bool LocalPhone::Steer(const std::vector<std::string>& words) {
    StandIns& local = GetStandIns();
    if (words.size() == 3 && words[0] == "push") {
        local.push.Receive({"local", {{words[1], words[2]}}});
        return true;
    }
    if (words.size() != 2) return false;
    if (words[0] == "social") return local.social.Steer(words[1]);
    if (words[0] == "games") return local.games.Steer(words[1]);
    if (words[0] == "apple") return local.apple.Steer(words[1]);
    if (words[0] == "store") return local.store.Steer(words[1]);
    return false;
}

void LocalPhone::NextFrame(std::function<void()> answer) {
    GetStandIns().answers.push_back(std::move(answer));
}

void LocalPhone::Update() {
    if (GetStandIns().answers.empty()) return;
    // The list is swapped for an empty one before the loop, because an answer may call NextFrame;
    // what it adds waits for the next Update and doesn't disturb this loop.
    for (auto& answer : std::exchange(GetStandIns().answers, {}))
        answer();
}
