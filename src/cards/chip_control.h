#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/draw/image.h"
#include "engine/text/text.h"

// How a stack shows an amount: up to ten chips of the largest value that it holds.
struct ChipCount {
    int chipIndex, count;
};
inline constexpr int64_t kChipValues[] = {10,     25,      100,     500,       1'000,     5'000,
                                          10'000, 100'000, 500'000, 1'000'000, 5'000'000, 10'000'000};
ChipCount CalcChipCount(int64_t credit);
std::string GetCreditText(int64_t credit);  // 12.5K

// One stack of chips on the felt, with its amount.
class CChipControl {
  public:
    using Pictures = std::vector<PictureRef>;  // by chip
    void Init(Object* target, const Pictures* chipSprite);

    void Show(int64_t credit, Vec2 place);
    void SetCredit(int64_t credit);  // the amount only
    void Hide();
    // Answers the seconds that it takes.
    float MoveTo(Vec2 place, bool hideThere);

  private:
    static constexpr int kSlots = 10;
    Ref<Object> mTarget;
    Ref<Text> mCoinText;
    std::array<Ref<Image>, kSlots> mChips;
    const Pictures* mChipSprite = nullptr;
};
