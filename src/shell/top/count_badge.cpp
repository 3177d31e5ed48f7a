/*
 * Touches the badge only when the count changes; mCount starts at -1, so a first 0 hides it too.
 */
#include "shell/top/count_badge.h"

#include "foundation/ui_util.h"

void CountBadge::Show(int count) {
    if (count == mCount) return;
    mCount = count;
    CUIUtil::Show(mBadge, count > 0);
    if (count > 0 && mText) mText->SetText(std::to_string(count));
}
