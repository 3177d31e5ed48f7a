#pragma once

#include <string_view>

#include "engine/text/text.h"
#include "shell/panel.h"
#include "slot/ui_code.h"

// The modal message box of a scene: a title, a message, and one of four sets of buttons. The main scene's is
// reached through the hub, which also tells its rules (shell/ui_boxes.h); the boot scene has its own.
class CMessagePopup : public CPanel {
  public:
    explicit CMessagePopup(bool gameMode);  // true for the main scene's

    void OpenButton1(UiCode code, Callback<> callback, std::string_view title, std::string_view message,
                     std::string_view button);
    void OpenButton2(UiCode code, Callback<bool> callback, std::string_view title, std::string_view message,
                     std::string_view yes, std::string_view no);
    void OpenButton3(UiCode code, Callback<bool> callback, std::string_view title, std::string_view message,
                     std::string_view yes, std::string_view no);
    void OpenDice(UiCode code, Callback<> callback, std::string_view title, std::string_view message);

  protected:
    void OnWake() override;

  private:
    struct ButtonPlace {
        Ref<Object> object;
        Ref<Text> text;
        void Show(std::string_view caption);
    };
    // False when this very box is open already.
    bool Start(UiCode code, std::string_view title, std::string_view message);
    ButtonPlace FindButton(const char* name, bool answer);
    void Answer(bool yes);

    ButtonPlace mOk, mYes, mCancel, mCancel2, mDice;
    Ref<Text> mTitle, mMsg;
    // Only one of them is set.
    Callback<> mOkCallback;
    Callback<bool> mYesNoCallback;
    UiCode mMsgBoxId = -1;
    bool mGameMode;
};
