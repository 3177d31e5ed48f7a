/*
 * Builds a small screen and looks up its children by path through the UI helpers. Lookups that
 * fail return null or false, write to the log and enter a list of missing names together with the
 * path of the screen.
 */
#include "foundation/ui_util.h"

#include <gtest/gtest.h>

#include "base/log.h"
#include "engine/world.h"
#include "foundation/missing_names.h"

namespace {

TEST(UiUtilTest, MissesAreLoggedAndKeptWithTheirScreen) {
    LogCapture log;
    // The list belongs to the whole process, so other tests may have filled it; new entries are
    // counted from here.
    const size_t before = MissingNames::List().size();
    Object* shop = Object::Create("PanelShop");
    Object* bottom = Object::Create("Bottom", shop);
    Object* buy = Object::Create("ButtonBuy", bottom);
    buy->Add<Button>();

    int clicks = 0;
    EXPECT_EQ(CUIUtil::AddButtonListener(shop, "Bottom/ButtonBuy", {shop, [&] { clicks++; }}),
              buy->Get<Button>());
    buy->Get<Button>()->Click();
    EXPECT_EQ(clicks, 1);
    EXPECT_EQ(MissingNames::List().size(), before);

    EXPECT_FALSE(CUIUtil::Show(bottom, "ImageRoyal", false));
    // The child exists but has no text. Asking twice adds one entry, which makes two with the
    // missing image.
    EXPECT_FALSE(CUIUtil::FindText(bottom, "ButtonBuy"));
    EXPECT_FALSE(CUIUtil::FindText(bottom, "ButtonBuy"));
    EXPECT_TRUE(log.Has("FindChild faled : ImageRoyal"));
    EXPECT_TRUE(log.Has("text not found : ButtonBuy"));
    ASSERT_EQ(MissingNames::List().size(), before + 2);
    EXPECT_NE(MissingNames::List()[before].find("PanelShop/Bottom: no child \"ImageRoyal\""),
              std::string::npos);

    buy->SetSize({80, 40});
    // A zero leaves that side as it is, so the width stays 80.
    CUIUtil::SetChildSize(bottom, "ButtonBuy", 0, 120);
    EXPECT_EQ(buy->Size(), (Vec2{80, 120}));
    World::Get().Clear();
}

}  // namespace
