#include "foundation/ui_util.h"

#include <gtest/gtest.h>

#include "base/log.h"
#include "engine/world.h"
#include "foundation/missing_names.h"

namespace {

TEST(UiUtilTest, MissesAreLoggedAndKeptWithTheirScreen) {
    LogCapture log;
    MissingNames::Clear();
    Object* shop = Object::Create("PanelShop");
    Object* bottom = Object::Create("Bottom", shop);
    Object* buy = Object::Create("ButtonBuy", bottom);
    buy->Add<Button>();

    int clicks = 0;
    EXPECT_EQ(CUIUtil::AddButtonListener(shop, "Bottom/ButtonBuy", {shop, [&] { clicks++; }}),
              buy->Get<Button>());
    buy->Get<Button>()->Click();
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(MissingNames::List().empty());

    EXPECT_FALSE(CUIUtil::Show(bottom, "ImageRoyal", false));
    EXPECT_FALSE(CUIUtil::FindText(bottom, "ButtonBuy"));
    EXPECT_FALSE(CUIUtil::FindText(bottom, "ButtonBuy"));
    EXPECT_TRUE(log.Has("FindChild faled : ImageRoyal"));
    EXPECT_TRUE(log.Has("text not found : ButtonBuy"));
    ASSERT_EQ(MissingNames::List().size(), 2u);
    EXPECT_NE(MissingNames::List()[0].find("PanelShop/Bottom: no child \"ImageRoyal\""), std::string::npos);

    buy->SetSize({80, 40});
    CUIUtil::SetChildSize(bottom, "ButtonBuy", 0, 120);
    EXPECT_EQ(buy->Size(), (Vec2{80, 120}));
    World::Get().Clear();
    MissingNames::Clear();
}

}  // namespace
