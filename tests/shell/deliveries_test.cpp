/*
 * Checks that no order for spins goes out when it can't be saved on the device.
 */
#include "shell/scene/deliveries.h"

#include "engine/preferences.h"
#include "gamedata/item_codes.h"
#include "scene_fixture.h"

namespace {

using DeliveriesTest = SceneTest;

TEST_F(DeliveriesTest, SpinsForRubiesArentOrderedWhileThePhoneIsFull) {
    // Nothing can be created below a device file, so saving fails. The second attempt shows that
    // the first left nothing behind.
    Preferences::Get().Open("/dev/full/preferences");
    for (const char* attempt : {"first", "second"})
        EXPECT_EQ(Deliveries::Get().OrderVipSpins(7, ITEM_WHEEL_1, 30, controller), "") << attempt;
    EXPECT_FALSE(Deliveries::Get().AreVipSpinsOpen());
}

}  // namespace
