#include "levels.h"

#include <algorithm>
#include <array>

namespace {

// What each level asks more than the one before. The first come quickly, and none is ever left in a few
// spins, however high the bets are by then.
struct Slope {
    int upTo;
    int percent;
};
constexpr Slope kSlopes[] = {{20, 25}, {70, 10}, {kTopLevel, 4}};
constexpr int64_t kFirstLevel = 100'000;

// By level; one more than there are, so that the last has an end.
constexpr auto kStarts = [] {
    std::array<int64_t, kTopLevel + 2> starts{};
    int64_t step = kFirstLevel;
    for (int level = 2; level <= kTopLevel + 1; level++) {
        starts[size_t(level)] = starts[size_t(level) - 1] + step;
        step +=
            step / 100 * std::ranges::find_if(kSlopes, [=](Slope s) { return level <= s.upTo + 1; })->percent;
    }
    return starts;
}();

}  // namespace

int64_t LevelStart(int level) {
    return kStarts[size_t(std::clamp(level, 1, kTopLevel + 1))];
}

// A share of what was bet for it. The first levels bring a little more, and all of them together fit the
// game's number.
int64_t LevelReward(int level) {
    constexpr int64_t kPercent = 2, kLeast = 5'000, kMost = 5'000'000;
    const int64_t bets = LevelStart(level) - LevelStart(level - 1);
    return std::clamp(bets * kPercent / 100 / kLeast * kLeast, kLeast, kMost);
}

int64_t ExperienceOf(const Player& player) {
    return std::max(player.exp, LevelStart(player.level));
}

// A higher VIP tier learns faster.
bool AddExperience(Player& player, int64_t exp) {
    constexpr int kPercents[] = {0, 5, 7, 9, 11, 13, 15, 17};
    int before = player.level;
    player.exp = ExperienceOf(player) + exp + exp * kPercents[std::clamp(player.vipLevel, 1, 8) - 1] / 100;
    while (player.level < kTopLevel && player.exp >= LevelStart(player.level + 1))
        player.level++;
    return player.level > before;
}

void DescribeLevel(const Player& player, Json& answer) {
    answer.Set("nl", player.level)
        .Set("exp", ExperienceOf(player))
        .Set("sexp", LevelStart(player.level))
        .Set("nexp", LevelStart(player.level + 1));
}
