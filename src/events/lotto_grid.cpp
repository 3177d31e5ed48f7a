/*
 * Binds a ticket's number buttons to their marks, reports taps by number, and writes drawn numbers
 * into text fields.
 */
#include "events/lotto_grid.h"

#include <algorithm>

#include "base/format.h"
#include "foundation/ui_util.h"

void LottoGrid::Init(const Object* ticket, Callback<int> onTap) {
    for (int number = 1; number <= kNumbers; ++number) {
        Button* button = CUIUtil::FindButton(ticket, Format("ButtonNum{0}", number));
        // A missing button still gets an entry, so that number n stays at index n - 1.
        mBalls.push_back({button, button ? CUIUtil::FindChild(button->Owner(), "Image") : nullptr});
        CUIUtil::Show(mBalls.back().mark, false);
        if (button && onTap) button->AddListener({button, [onTap, number] { onTap(number); }});
    }
}

void LottoGrid::Mark(std::span<const int> numbers) {
    // For {3, 7} the marks at indices 2 and 6 show and the rest are hidden, earlier ones included.
    for (int i = 0; i < int(mBalls.size()); ++i)
        CUIUtil::Show(mBalls[size_t(i)].mark, std::ranges::count(numbers, i + 1) > 0);
}

void LottoGrid::Enable(bool enabled) {
    for (Ball& ball : mBalls)
        if (ball.button) ball.button->SetEnabled(enabled);  // greyed out, the marks would not show
}

void WriteLottoNumbers(const Object* parent, std::string_view pattern, std::span<const int> numbers) {
    constexpr size_t kDrawn = 5;
    // All five texts are written, so nothing of an earlier draw remains: {4, -1} gives "4" and
    // four blanks.
    for (size_t i = 0; i < kDrawn; ++i)
        CUIUtil::SetText(parent, Format(pattern, i + 1),
                         i < numbers.size() && numbers[i] >= 0 ? std::to_string(numbers[i]) : "");
}
