/*
 * Shows one box at a time from a shared set of elements. The four ways to open it go through
 * Start, which either refuses or wipes the previous box, and then store one callback and show
 * their own buttons. Any button leads to Answer, which closes the box and hands the result to the
 * callback that was set.
 */
#include "shell/message_popup.h"

#include "foundation/ui_util.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

CMessagePopup::CMessagePopup(bool gameMode)
    : CPanel({.popupMask = POPUPMASK_MSGBOX, .popIn = true}), mGameMode(gameMode) {}

void CMessagePopup::OnWake() {
    // The flag is what the button answers to a yes/no callback. For ButtonOk and ButtonDice it has
    // no effect, as their callback takes no value.
    mOk = FindButton("ButtonOk", true);
    mYes = FindButton("ButtonYes", true);
    mCancel = FindButton("ButtonCancel", false);
    mCancel2 = FindButton("Button2", false);
    mDice = FindButton("ButtonDice", true);
    mTitle = CUIUtil::FindText(Owner(), "TextTitle");
    mMsg = CUIUtil::FindText(Owner(), "TextMsg");
    CUIUtil::Show(Owner(), false);
    if (mGameMode) CUIManager::GetInstance().SetMessageBox(this);
}

CMessagePopup::ButtonPlace CMessagePopup::FindButton(const char* name, bool answer) {
    Object* button = CUIUtil::FindChild(Owner(), name);
    // A scene's box may lack some buttons; the empty place then stands for the missing one.
    if (!button) return {};
    CUIUtil::AddButtonListener(button, {this, [this, answer] { Answer(answer); }});
    Object* caption = button->Find("Text");
    return {button, caption ? caption->Get<Text>() : nullptr};
}

void CMessagePopup::OpenButton1(UiCode code, Callback<> callback, std::string_view title,
                                std::string_view message, std::string_view button) {
    // Start clears both callbacks, so the new one must be stored after it. If Start refuses, the
    // new callback is dropped and the open box keeps its own.
    if (!Start(code, title, message)) return;
    mOkCallback = std::move(callback);
    mOk.Show(button);
}

void CMessagePopup::OpenButton2(UiCode code, Callback<bool> callback, std::string_view title,
                                std::string_view message, std::string_view yes, std::string_view no) {
    if (!Start(code, title, message)) return;
    mYesNoCallback = std::move(callback);
    mYes.Show(yes);
    mCancel.Show(no);
}

void CMessagePopup::OpenButton3(UiCode code, Callback<bool> callback, std::string_view title,
                                std::string_view message, std::string_view yes, std::string_view no) {
    // Differs from OpenButton2 only in the button that says no.
    if (!Start(code, title, message)) return;
    mYesNoCallback = std::move(callback);
    mYes.Show(yes);
    mCancel2.Show(no);
}

void CMessagePopup::OpenDice(UiCode code, Callback<> callback, std::string_view title,
                             std::string_view message) {
    if (!Start(code, title, message)) return;
    mOkCallback = std::move(callback);
    CUIUtil::Show(mDice.object, true);
}

bool CMessagePopup::Start(UiCode code, std::string_view title, std::string_view message) {
    // Only an open box blocks its own code. While box 5 is open, another 5 is refused, but an 8
    // takes its place and the callback of 5 never runs. Once closed, 5 can open again.
    if (IsVisible() && code == mMsgBoxId) return false;
    mMsgBoxId = code;
    mOkCallback = {};
    mYesNoCallback = {};
    // The previous box may have used another set of buttons, so all five are hidden first.
    for (ButtonPlace* button : {&mOk, &mYes, &mCancel, &mCancel2, &mDice})
        CUIUtil::Show(button->object, false);
    if (mTitle) mTitle->SetText(title);
    if (mMsg) mMsg->SetText(message);
    Show();
    return true;
}

void CMessagePopup::ButtonPlace::Show(std::string_view caption) {
    CUIUtil::Show(object, true);
    if (text) text->SetText(caption);
}

void CMessagePopup::Answer(bool yes) {
    PlayClick();
    // Closed first, so that the callback may open the next box at once.
    Close();
    // Both callbacks are moved out before either runs. If the first one opens a yes/no box, the
    // second call still uses the old, empty callback and does not answer the new box.
    Callback<> okCallback = std::exchange(mOkCallback, {});
    Callback<bool> yesNoCallback = std::exchange(mYesNoCallback, {});
    okCallback();
    yesNoCallback(yes);
}
