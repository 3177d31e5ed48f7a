/*
 * Gathers the operation lists of all topics into one table by path, which is built at the first
 * lookup, and makes the basic answers.
 */
#include <unordered_map>

#include "base/format.h"
#include "base/log.h"
#include "operation.h"

namespace {

// The table holds views and pointers into the lists, so these must live as long as the program. Of
// two operations with one path the first listed stays, and the other is logged.
std::unordered_map<std::string_view, const Operation*> ListOperations() {
    std::unordered_map<std::string_view, const Operation*> byPath;
    for (auto operations :
         {AccountOperations(),  PlayerOperations(),     VipOperations(),        TableOperations(),
          SpinOperations(),     BlackjackOperations(),  VideoPokerOperations(), LobbyOperations(),
          FloorOperations(),    BonusOperations(),      WheelOperations(),      WeeklyReelOperations(),
          LotteryOperations(),  ProgressOperations(),   MailOperations(),       FriendOperations(),
          FeedOperations(),     TournamentOperations(), ShopOperations(),       HotTimeOperations(),
          PromotionOperations()})
        for (const Operation& operation : operations)
            if (!byPath.emplace(operation.path, &operation).second)
                LogError(Format("the local server has two operations {0}", operation.path));
    return byPath;
}

}  // namespace

const Operation* FindOperation(std::string_view path) {
    // Built once, on the first call; later calls just search it.
    static const auto byPath = ListOperations();
    auto found = byPath.find(path);
    return found == byPath.end() ? nullptr : found->second;
}

Json Success() {
    return Refusal(0);
}

Json Refusal(int ret) {
    return Json::Object().Set("ret", ret);
}
