#pragma once

#include <string>

#include "engine/component.h"
#include "engine/text/text.h"
#include "engine/ui/pointer.h"

// A line or a block of text that the player writes. Its child "Text" shows it, "Placeholder" the hint. Of a
// text that is too long for the field, the end is shown.
class InputField : public Behaviour, public PointerListener {
  public:
    const std::string& GetText() const { return mText; }
    void SetText(std::string text);
    void SetLimit(int characters) { mLimit = characters; }
    void SetMultiline(bool multiline) { mMultiline = multiline; }
    void Focus(bool on);

    void Type(std::string_view utf8);  // from the keyboard
    void Erase();
    void Enter();
    void OnPointerClick(const PointerEvent&) override;

    static InputField* Focused();                  // the one that the keyboard writes into
    static void PressedOn(const Object* element);  // a press elsewhere takes the keyboard away

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnHide() override;

  private:
    void Changed();
    void ShowText();
    void ShowEndThatFits();
    bool FitsFrom(size_t start);
    void PlaceCaret();
    Ref<Text> mShown;
    Ref<Object> mHint, mCaret;
    std::string mText;
    int mLimit = 0;
    bool mMultiline = false, mFocused = false;
    float mCaretTime = 0;
};
