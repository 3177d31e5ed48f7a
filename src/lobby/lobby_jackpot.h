#pragma once

#include <cstdint>
#include <vector>

#include "engine/text/text.h"
#include "lobby/floor_feature.h"

// The jackpots on a machine of the lobby's floor. They start in proportion to the bets of the machine's title
// and creep upwards while the player walks past; no server value is read.
class CLobbyJackpot {
  public:
    struct Title {
        int gameCode;
        int lineCount;
        std::vector<int> scales;  // one for each jackpot, the largest first
    };
    CLobbyJackpot(const Object* target, const Title& title);
    void Update(float seconds);

  private:
    struct Jackpot {
        Ref<Text> text;
        int64_t value = 0;
    };
    void LoadJackpot(const Title& title);
    static void Write(const Jackpot& jackpot);

    std::vector<Jackpot> mJackpots;
    float mTime = 0;
    bool mIsReady = false;
};

class CLobbyJackpots : public FloorFeature {
  public:
    CLobbyJackpots(const Object* root, bool vip);
    void Update(float seconds) override;

  private:
    std::vector<CLobbyJackpot> mList;
};
