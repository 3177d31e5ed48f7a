/*
 * Checks the message boxes, the questions and the loading spinner that CUIManager runs in the
 * scene. A test opens a box through hub, reads it with BoxText and answers it with Press; the
 * callbacks write into answers, which shows who was answered and in what order. A question put
 * with Ask can be covered by another box and returns once that one is answered and a frame has
 * run.
 */
#include "scene_fixture.h"
#include "slot/game_common_info.h"

namespace {

class UIBoxesTest : public SceneTest {
  protected:
    void Open(UiCode code, const std::string& text) {
        // Copies text into the callback, since the answer comes long after this call has returned.
        hub.OpenMessageBox(code, {controller, [=, this] { answers += text; }}, "", text, "OK");
    }
    std::string answers;
};

TEST_F(UIBoxesTest, TheSameBoxIsIgnoredAndAnotherReplacesIt) {
    Open(5, "a");
    // The code alone makes a box the same: 5 is open already, so "b" is dropped although its text
    // differs.
    Open(5, "b");
    EXPECT_EQ(BoxText(), "a");
    Open(6, "c");
    EXPECT_EQ(BoxText(), "c");
    EXPECT_TRUE(CGameCommonInfo::GetInstance().CheckPopupMask()) << "no machine spins by itself meanwhile";

    Press("ButtonOk");
    EXPECT_EQ(answers, "c") << "the replaced box answers nobody";
    EXPECT_EQ(BoxText(), "");
    EXPECT_FALSE(CGameCommonInfo::GetInstance().CheckPopupMask());
}

TEST_F(UIBoxesTest, AnAnswerMayOpenTheNextBox) {
    hub.OpenMessageBox(5,
                       {controller,
                        [this] {
                            // Uses code 5 again, which would be ignored while the first box counts
                            // as open. So a box has to be closed before its callback runs.
                            hub.OpenMessageBox2(
                                5, {controller, [this](bool yes) { answers = yes ? "yes" : "no"; }}, "",
                                "sure?", "YES", "NO");
                        }},
                       "", "first", "OK");
    Press("ButtonOk");
    EXPECT_EQ(BoxText(), "sure?");
    EXPECT_EQ(answers, "") << "the press belonged to the box before";
    Press("ButtonCancel");
    EXPECT_EQ(answers, "no");
}

TEST_F(UIBoxesTest, AQuestionComesBackWhileItsOwnerLives) {
    Object* gone = Object::Create("gone", scene);
    hub.Ask({4, {gone, [this](bool) { answers += "nobody"; }}, "", "old?", "OK"});
    hub.Ask(
        {5, {controller, [this](bool yes) { answers += yes ? "yes" : "no"; }}, "", "again?", "YES", "NO"});
    // The first question loses its owner before its turn comes, so after "news " is answered only
    // "again?" may return and "nobody" is never written.
    gone->Destroy();
    Open(6, "news ");
    Press("ButtonOk");
    Frames();
    EXPECT_EQ(BoxText(), "again?");
    Press("ButtonCancel");
    Frames();
    EXPECT_EQ(answers, "news no");
    EXPECT_EQ(BoxText(), "");
}

TEST_F(UIBoxesTest, TheSpinnerTurnsWhileAnythingLoads) {
    Object* spinner = scene->Find("LoadingCanvas/LoadingProgress");
    Text* title = spinner->Find("Text")->Get<Text>();
    hub.OpenLoadingProgress(UI_CODE_SHOP, "Ordering...");
    hub.OpenLoadingProgress(UI_CODE_WHEEL);
    // Nothing was opened under this code, so closing it must leave the title and the spinner
    // alone.
    hub.CloseLoadingProgress(UI_CODE_MAIL);
    EXPECT_EQ(title->GetText(), "Ordering...");
    // The wheel still loads, so only the title goes and the spinner stays until the last code is
    // closed.
    hub.CloseLoadingProgress(UI_CODE_SHOP);
    EXPECT_EQ(title->GetText(), "") << "a title goes with its owner";
    EXPECT_TRUE(spinner->IsActive());
    hub.CloseLoadingProgress(UI_CODE_WHEEL);
    EXPECT_FALSE(spinner->IsActive());
}

TEST_F(UIBoxesTest, PurchaseErrorsSayWhatToDo) {
    // 0 means no error and is the only code here that gives true. Unknown codes give false without
    // a box, 5 gives false with one.
    EXPECT_TRUE(hub.OpenCommonPurchaseErrorPopup(0, "SHOP"));
    for (int unknown : {-1, 9}) {
        EXPECT_FALSE(hub.OpenCommonPurchaseErrorPopup(unknown, "SHOP"));
        EXPECT_EQ(BoxText(), "");
    }
    EXPECT_FALSE(hub.OpenCommonPurchaseErrorPopup(5, "SHOP"));
    EXPECT_EQ(BoxText(), "Purchase canceled.");
}

}  // namespace
