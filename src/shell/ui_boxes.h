#pragma once

#include <string>
#include <string_view>

#include <map>
#include "engine/callback.h"
#include "engine/text/text.h"
#include "slot/ui_code.h"

class CMessagePopup;

// A box whose answer something waits for. It has one button unless `no` is given.
struct Question {
    UiCode code = 0;
    Callback<bool> answer;  // true for yes
    std::string title, message, yes, no;
};

// The main scene's one message box and its busy spinner, for all panels and games.
//
// A box whose code is that of the box now open is ignored; any other replaces it, and the callback of the box
// before is never called. A button closes the box first and then calls.
class UIBoxes {
  public:
    void OpenMessageBox(UiCode code, Callback<> callback, std::string_view title, std::string_view message,
                        std::string_view button);
    // True for yes. The third kind has its second button at another place.
    void OpenMessageBox2(UiCode code, Callback<bool> callback, std::string_view title,
                         std::string_view message, std::string_view yes, std::string_view no);
    void OpenMessageBox3(UiCode code, Callback<bool> callback, std::string_view title,
                         std::string_view message, std::string_view yes, std::string_view no);
    void OpenDiceMessageBox(UiCode code, Callback<> callback, std::string_view title,
                            std::string_view message);

    // Opens like any box, and again whenever another one has taken its place and is gone, until it is
    // answered or its owner is gone.
    void Ask(Question question);
    void RepeatQuestion();  // by the scene, each frame

    void CloseMessageBox();  // The box's callback is not called.
    bool IsMessageBoxOpen() const;
    void SetMessageBox(CMessagePopup* box);  // by the box, when it wakes

    // "ERROR", "Please check internet connection", "OK".
    void OpenConnectionError(UiCode code);
    // True only for a success; a failure is shown. The code is the purchase's result.
    bool OpenCommonPurchaseErrorPopup(int resultCode, std::string_view popupTitle);

    // The spinner turns while any code is loading. A title stays until its code is done. Hold a code by a
    // Spinner (shell/spinner.h).
    void OpenLoadingProgress(UiCode code, std::string_view title = {});
    void CloseLoadingProgress(UiCode code);
    void ChangeLoadingTitle(UiCode code, std::string_view title);
    void SetSimpleLoadingProgress(Object* progress);

  protected:
    void ClearBoxes() { *this = UIBoxes(); }

  private:
    void ShowQuestion(int number);
    void SetLoadingTitle(UiCode owner, std::string_view title);

    Ref<CMessagePopup> mBox;
    std::map<int, Question> mQuestions;  // unanswered, by the order of asking
    int mQuestionCount = 0;
    Ref<Object> mSpinner;
    Ref<Text> mTitle;
    UiCode mLoading = 0;
    UiCode mTitleOwner = 0;
};
