/*
 * Shows a number of up to three digits on rolls that turn downwards. SetDays picks a target digit
 * for each roll and first stacks the digits that have passed the window on top of the others;
 * Update then lowers the whole roll until the target stands at height 0. Init has to find the
 * digits before this, and nothing moves unless the owner keeps calling Update.
 */
#include "shop/vip_day_control.h"

#include <algorithm>

#include "base/format.h"
#include "foundation/ui_util.h"

namespace {

// In units per second, so one digit passes in about 0.12 s.
constexpr float MOVE_SPEED = 300;
constexpr float NUM_HEIGHT = 35;
constexpr const char* kParts[] = {"TextNext",    "ImageDay1",   "ImageDay2",  "ImageDay3",
                                  "ImageDayBg1", "ImageDayBg2", "ImageDayBg3"};

}  // namespace

void CVipDayControl::Init(const Object* gauge) {
    mLifeTime = CUIUtil::FindChild(gauge, "ImageLifeTime");
    for (size_t i = 0; i < mParts.size(); ++i)
        mParts[i] = CUIUtil::FindChild(gauge, kParts[i]);
    for (size_t i = 0; i < mRolls.size(); ++i)
        for (size_t digit = 0; digit < mRolls[i].digits.size(); ++digit)
            mRolls[i].digits[digit] = CUIUtil::FindChild(gauge, Format("ImageDay{0}/Image{1}", i + 1, digit));
}

void CVipDayControl::Show(bool visible) {
    for (const Ref<Object>& part : mParts)
        CUIUtil::Show(part, visible);
}

void CVipDayControl::ShowLifeTime(bool visible) {
    CUIUtil::Show(mLifeTime, visible);
}

void CVipDayControl::ResetPos() {
    for (Roll& roll : mRolls) {
        roll.target = nullptr;
        for (size_t digit = 0; digit < roll.digits.size(); ++digit)
            if (roll.digits[digit]) roll.digits[digit]->SetY(NUM_HEIGHT * float(digit));
    }
}

void CVipDayControl::SetDays(int days) {
    days = std::clamp(days, 0, 999);
    // 407 gives 4, 0 and 7; a small number keeps its leading zeros.
    const int digits[] = {days / 100, days / 10 % 10, days % 10};
    for (size_t i = 0; i < mRolls.size(); ++i) {
        // Stacking comes before the choice of target, so the target lies in the window or above it
        // and the roll need only go down.
        StackAbove(mRolls[i]);
        mRolls[i].target = mRolls[i].digits[size_t(digits[i])];
    }
}

// What has rolled below the window comes down again from above.
void CVipDayControl::StackAbove(Roll& roll) {
    // Just a floor for the search, lower than a digit gets.
    float top = -1000;
    for (const Ref<Object>& digit : roll.digits)
        if (digit) top = std::max(top, digit->Position().y);
    // The half unit of tolerance leaves the digit in the window where it is despite rounding. With
    // 3 in the window and 9 at 210, the digits 0, 1 and 2 go to 245, 280 and 315.
    for (const Ref<Object>& digit : roll.digits)
        if (digit && digit->Position().y <= -0.5f) digit->SetY(top += NUM_HEIGHT);
}

void CVipDayControl::Update(float seconds) {
    for (Roll& roll : mRolls) {
        if (!roll.target) continue;
        // The step is cut to the target's height, so a long frame can't carry it past the window:
        // with 3 units to go, a step of 5 becomes 3.
        const float step = std::min(seconds * MOVE_SPEED, roll.target->Position().y);
        for (const Ref<Object>& digit : roll.digits)
            if (digit) digit->SetY(digit->Position().y - step);
        if (roll.target->Position().y <= 0) roll.target = nullptr;
    }
}
