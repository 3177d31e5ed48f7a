#pragma once

#include <string>

#include "engine/callback.h"
#include "engine/component.h"
#include "engine/pointer.h"

// A line or a block of text that the player writes. Its child "Text" shows it, "Placeholder" the hint.
class InputField : public Behaviour, public PointerListener {
  public:
    const std::string& GetText() const { return mText; }
    void SetText(std::string text);
    void SetLimit(int characters) { mLimit = characters; }
    void SetMultiline(bool multiline) { mMultiline = multiline; }
    void SetChangedListener(Callback<> listener) { mChanged = std::move(listener); }
    bool IsFocused() const;
    void Focus(bool on);

    void Type(std::string_view utf8);  // from the keyboard
    void Erase();
    void Enter();
    void OnPointerClick(const PointerEvent&) override;

  protected:
    void OnUpdate(float seconds) override;
    void OnHide() override;

  private:
    void ShowText();
    std::string mText;
    Callback<> mChanged;
    int mLimit = 0;
    bool mMultiline = false;
    float mCaretTime = 0;
};
