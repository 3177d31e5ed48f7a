#include "levels.h"

#include <algorithm>

// Each level takes a tenth more than the one before, and from level 70 on always the same.
int64_t LevelStart(int level) {
    constexpr int64_t kFirst = 50'000;
    constexpr int kLastSteeper = 70;
    int64_t start = 0, step = kFirst;
    for (int i = 1; i < level; i++) {
        start += step;
        if (i < kLastSteeper) step += step / 10;
    }
    return start;
}

int64_t LevelReward(int level) {
    return 5'000 * int64_t(level);
}

// A higher VIP tier learns faster.
bool AddExperience(Player& player, int64_t exp) {
    constexpr int kPercents[] = {0, 5, 7, 9, 11, 13, 15, 17};
    int before = player.level;
    player.exp += exp + exp * kPercents[std::clamp(player.vipLevel, 1, 8) - 1] / 100;
    while (player.level < kTopLevel && player.exp >= LevelStart(player.level + 1))
        player.level++;
    return player.level > before;
}

void DescribeLevel(const Player& player, Json& answer) {
    answer.Set("nl", player.level)
        .Set("exp", player.exp)
        .Set("sexp", LevelStart(player.level))
        .Set("nexp", LevelStart(player.level + 1));
}
