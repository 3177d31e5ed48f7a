/*
 * Puts a PanelSlot through opening, closing, deleting, reopening and a failed bundle load, inside
 * the scene of SceneTest. A slot needs a registered panel class, and its first panel appears only
 * after some frames, because the bundle comes over http. TestPanel appends the value it is opened
 * with to a string shared by the whole file, so that string shows how many opens went through and
 * in what order.
 */
#include "shell/panel_slot.h"
#include "engine/world.h"
#include "scene_fixture.h"
#include "slot/game_common_info.h"

namespace {

// Outlives the fixture, so its constructor empties it; otherwise values of an earlier test would
// stand before the expected ones.
std::string opened;

class TestPanel : public PanelWith<std::string> {
  public:
    TestPanel() : PanelWith(PanelStyle{.popupMask = POPUPMASK_SHOP}) {}
    void Open(std::string place) override {
        opened += place;
        Show();
    }
    bool HasArt() const { return GetAsset() && GetAsset()->LoadTemplate("Panel"); }
};

class PlainPanel : public PanelWith<> {
  public:
    void Open() override { Show(); }
};

class PanelSlotTest : public SceneTest {
  protected:
    PanelSlotTest() {
        opened.clear();
        slot.SetNotOpenedListener({controller, [this] { notOpened++; }});
    }
    // This body runs before the members are destroyed, so the objects go while slot still exists.
    // The Clear in ~SceneTest would come after slot is gone.
    ~PanelSlotTest() override { World::Get().Clear(); }  // the panel knows its place to the end

    PanelSlot<TestPanel> slot{{.bundle = "shop", .code = UI_CODE_SHOP, .templateName = "Panel"}};
    int notOpened = 0;
};

TEST_F(PanelSlotTest, APanelThatIsNotBuiltCountsAsClosed) {
    // Nothing is registered, so the listener is told within this call, without a frame.
    slot.Open(std::string("a"));
    EXPECT_EQ(notOpened, 1);
    EXPECT_FALSE(slot.IsVisible());
    EXPECT_FALSE(slot.Close());
}

TEST_F(PanelSlotTest, OpenedTwiceWhileItLoadsItOpensOnceWithTheLastValue) {
    slot.Register<TestPanel>();
    slot.Open(std::string("a"));
    slot.Open(std::string("b"));
    EXPECT_TRUE(scene->Find("LoadingCanvas/LoadingProgress")->IsActive());
    Frames(3);
    EXPECT_EQ(opened, "b");
    EXPECT_FALSE(scene->Find("LoadingCanvas/LoadingProgress")->IsActive());
    EXPECT_EQ(scene->Find("PopupCanvas")->Children().size(), 1u);
}

TEST_F(PanelSlotTest, OpenedAgainInTheFrameOfItsEndItKeepsItsArt) {
    slot.Register<TestPanel>();
    slot.Open(std::string("a"));
    Frames(3);
    slot.Delete();
    // No frame runs since Delete, so the former panel's end is still to come when the new one
    // opens. The frames further down let that end happen, and it must take neither the art nor the
    // popup bit of its successor.
    slot.Open(std::string("b"));
    ASSERT_TRUE(slot.Get());
    EXPECT_EQ(opened, "ab");
    Frames(5);
    EXPECT_TRUE(slot.Get()->HasArt());
    EXPECT_TRUE(CGameCommonInfo::GetInstance().CheckPopupMask()) << "the former panel's end clears nothing";

    slot.Delete();
    Frames(5);
    EXPECT_FALSE(CGameCommonInfo::GetInstance().CheckPopupMask());
}

TEST_F(PanelSlotTest, NoMachineSpinsByItselfBehindAPopupWithoutABitOfItsOwn) {
    PanelSlot<PlainPanel> first{{.bundle = "shop", .templateName = "Panel"}};
    PanelSlot<PlainPanel> second{{.bundle = "shop", .templateName = "Panel"}};
    PanelSlot<PlainPanel> beside{{.bundle = "shop", .templateName = "Panel", .besideGame = true}};
    const CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    for (PanelSlot<PlainPanel>* panel : {&beside, &first, &second}) {
        panel->Register<PlainPanel>();
        panel->Open();
        Frames(3);
        EXPECT_EQ(game.CheckPopupMask(), panel != &beside);
    }
    // Two panels hold the mask without a bit of their own, so closing one must leave it set for
    // the other.
    second.Close();
    EXPECT_TRUE(game.CheckPopupMask());
    first.Close();
    EXPECT_FALSE(game.CheckPopupMask());
    // The three slots are locals and die before the fixture's destructor runs, so the world has to
    // be emptied here.
    World::Get().Clear();
}

TEST_F(PanelSlotTest, AFailedBundleIsSaidAndCountsAsClosed) {
    slot.Register<TestPanel>();
    bundlesBroken = true;
    slot.Open(std::string("a"));
    Frames(3);
    EXPECT_EQ(BoxText(), "Please check internet connection");
    EXPECT_EQ(notOpened, 1);
    Press("ButtonOk");
    bundlesBroken = false;
    slot.Open(std::string("b"));
    Frames(3);
    EXPECT_EQ(opened, "b");
}

}  // namespace
