// Panels that the hub can open though no flow of the game asks for them, each from its real layout.
#include "engine/ui/button.h"
#include "lobby_stage.h"
#include "net/user_data.h"
#include "shell/popups/like_popup.h"
#include "shell/popups/support_popup.h"
#include "shell/popups/tivanne_coin.h"

namespace {

using HiddenPanelsTest = LobbyStage;

// The least that makes a check-in panel which can be registered: opening just shows it, so nothing
// here depends on the real panel's contents.
struct PlainCheckin : CheckinPanel {
    void Open(bool) override { Show(); }
    void OnGoldenWheelOpened(bool) override {}
};

TEST_F(HiddenPanelsTest, TheVipCheckinAndTheDirectSupportOpen) {
    // The hub can only open a panel whose type it knows, so both are registered first.
    hub.panels.checkin.Register<PlainCheckin>();
    hub.panels.support.Register<CSupportPopup>();
    hub.OpenCheckin(false, true);
    CGameManager::GetInstance()->OnHelpClickFromJS();
    Run(1);
    EXPECT_TRUE(hub.panels.checkin.IsVisible());
    EXPECT_TRUE(hub.panels.support.IsVisible());
}

TEST_F(HiddenPanelsTest, TheMascotsCoinPanelStaysUntilItsCoinsCome) {
    Ref<CTivanneCoin> panel = hub.OpenTivanneCoin();
    ASSERT_TRUE(panel);
    // Opening it again gives the same panel and not a second one.
    EXPECT_EQ(hub.OpenTivanneCoin(), panel.Get());
    panel->Owner()->Find("ButtonClaim")->Get<Button>()->Click();
    Run(0.1f);
    // A Ref turns empty when its object is destroyed, so this shows that the click alone doesn't
    // close the panel.
    ASSERT_TRUE(panel);

    // Read only now, so that nothing but the reward lies between the two sums.
    const int64_t before = CUserData::GetInstance().GetTotalCredit();
    panel->OnGetCoinResult(true, Reward(500));
    Run(0.1f);
    EXPECT_FALSE(panel);
    EXPECT_EQ(CUserData::GetInstance().GetTotalCredit(), before + 500);
}

TEST_F(HiddenPanelsTest, TheLikePopupCloses) {
    Object* layout = Object::Create("PanelLike", hub.GetPopupCanvas());
    Button* close = Object::Create("ButtonClose", layout)->Add<Button>();
    Ref<CLikePopup> popup = layout->Add<CLikePopup>();
    popup->Open();
    close->Click();
    // Closing destroys the popup within the click, with no frame in between.
    EXPECT_FALSE(popup);
}

}  // namespace
