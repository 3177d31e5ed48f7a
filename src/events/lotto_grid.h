#pragma once

#include <span>
#include <vector>

#include "engine/ui/button.h"

// The sixteen numbers of a lottery ticket, some of them marked.
class LottoGrid {
  public:
    static constexpr int kNumbers = 16;

    // Each tap gives its number.
    void Init(const Object* ticket, Callback<int> onTap = {});
    void Mark(std::span<const int> numbers);  // exactly these
    void Enable(bool enabled);

  private:
    struct Ball {
        Ref<Button> button;
        Ref<Object> mark;
    };
    std::vector<Ball> mBalls;
};

// Writes a draw's numbers into the texts that `pattern` names: "Text{0}", from 1 on. Without numbers, or
// for negative ones, they are empty.
void WriteLottoNumbers(const Object* parent, std::string_view pattern, std::span<const int> numbers);
