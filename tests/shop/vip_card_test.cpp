/*
 * Checks the short form of large coin amounts and the three digit rolls that count VIP days. The
 * rolls are tested on a gauge built by hand, by letting them turn for a while and reading which
 * digits stand at height 0.
 */
#include <gtest/gtest.h>

#include "base/format.h"
#include "engine/world.h"
#include "shop/vip_day_control.h"
#include "shop/vip_info_item.h"

TEST(VipCardTest, GreatFortunesAreShort) {
    EXPECT_EQ(CVipInfoItem::GetCoinText(999'999), "999,999");
    EXPECT_EQ(CVipInfoItem::GetCoinText(1'234'567), "1.2 MILLION");
    EXPECT_EQ(CVipInfoItem::GetCoinText(2'000'000'000), "2 BILLION");
}

// The rolls go round: after the 7 comes the 3 from above, with the others still in their order.
TEST(VipCardTest, DaysRollToTheirDigits) {
    Object* gauge = Object::Create("gauge");
    for (int roll = 1; roll <= 3; ++roll)
        for (int digit = 0; digit < 10; ++digit) {
            Object* window = gauge->Find(Format("ImageDay{0}", roll));
            if (!window) window = Object::Create(Format("ImageDay{0}", roll), gauge);
            Object::Create(Format("Image{0}", digit), window);
        }
    CVipDayControl days;
    days.Init(gauge);
    days.ResetPos();
    // One roll turns, then two numbers repeat, then 2000 is held at 999, and 0 leads all rolls
    // back.
    for (int shown : {7, 37, 37, 2000, 0}) {
        days.SetDays(shown);
        // Two seconds, enough for the rolls to come to rest.
        for (int frame = 0; frame < 120; ++frame)
            days.Update(1 / 60.0f);
        std::string seen;
        for (int roll = 1; roll <= 3; ++roll)
            for (int digit = 0; digit < 10; ++digit)
                if (gauge->Find(Format("ImageDay{0}/Image{1}", roll, digit))->Position().y == 0)
                    seen += std::to_string(digit);
        // Two digits at rest in one roll, or none, would change the length of seen and fail here
        // too. 7 is expected as "007".
        EXPECT_EQ(seen, Format("{0:000}", std::min(shown, 999)));
    }
    World::Get().Clear();
}
