/*
 * Keeps the typed text as UTF-8 in mText and mirrors it into a child text; edits end in ShowText,
 * which picks the visible end, switches the hint and moves the caret. One field at a time has the
 * focus: sFocused and mFocused change together in Focus, which also starts and stops SDL's text
 * input.
 */
#include "engine/ui/input_field.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "base/utf8.h"
#include "engine/draw/image.h"

namespace {

constexpr float kBlink = 0.5f;  // seconds
Ref<InputField> sFocused;

}  // namespace

InputField* InputField::Focused() {
    return sFocused.Get();
}

void InputField::PressedOn(const Object* element) {
    InputField* field = Focused();
    if (field && field->Owner() != element) field->Focus(false);
}

void InputField::Focus(bool on) {
    if (on == mFocused) return;
    // The old field gives up first. Its Focus(false) clears sFocused and stops text input, so
    // later it would undo what is set up below.
    if (InputField* other = on ? Focused() : nullptr) other->Focus(false);
    mFocused = on;
    sFocused = on ? this : nullptr;
    if (on)
        SDL_StartTextInput();
    else
        SDL_StopTextInput();
    mCaretTime = 0;
    ShowText();
}

void InputField::OnWake() {
    if (Object* text = Owner()->Find("Text")) mShown = text->Get<Text>();
    mHint = Owner()->Find("Placeholder");
    if (mShown) {
        TextStyle style = mShown->Style();
        style.tags = false;
        mShown->SetStyle(style);
        Object* caret = Object::Create("Caret", mShown->Owner());
        caret->SetSize({2, style.size});
        caret->Add<Image>()->SetColor(mShown->GetColor());
        mCaret = caret;
    }
    ShowText();
}

void InputField::SetText(std::string text) {
    mText = std::move(text);
    ShowText();
}

void InputField::Type(std::string_view utf8) {
    // The limit counts code points, not bytes, and 0 means none. What is beyond it is dropped;
    // SetText does not look at it.
    while (!utf8.empty() && (mLimit == 0 || int(CountCodePoints(mText)) < mLimit)) {
        char32_t letter = TakeCodePoint(utf8);
        // Control characters are left out, so a line break comes in through Enter alone.
        if (letter >= U' ') AppendCodePoint(mText, letter);
    }
    Changed();
}

void InputField::Erase() {
    // Bytes of the form 10xxxxxx continue a letter. For "é" (C3 A9) the loop drops A9 and the line
    // after it C3.
    while (!mText.empty() && (mText.back() & 0xc0) == 0x80)
        mText.pop_back();
    if (!mText.empty()) mText.pop_back();
    Changed();
}

void InputField::Enter() {
    if (!mMultiline) return Focus(false);
    if (mLimit > 0 && int(CountCodePoints(mText)) >= mLimit) return;
    mText += '\n';
    Changed();
}

void InputField::Changed() {
    // Restarts the blinking, so the caret is visible right after a key.
    mCaretTime = 0;
    ShowText();
}

void InputField::ShowText() {
    if (mShown) ShowEndThatFits();
    if (mHint) mHint->SetActive(mText.empty() && !mFocused);
    PlaceCaret();
}

void InputField::ShowEndThatFits() {
    if (FitsFrom(0)) return;
    // Only the first bytes of letters may start the shown part, or a letter would be cut in two.
    std::vector<size_t> letters;
    for (size_t at = 0; at < mText.size(); ++at)
        if ((mText[at] & 0xc0) != 0x80) letters.push_back(at);
    // A binary search for the earliest start that fits, relying on a shorter rest never needing
    // more room. The trials overwrite the shown text, so it is set again afterwards; if not even
    // the last letter fits, the whole text is shown.
    const auto first = std::ranges::partition_point(letters, [this](size_t at) { return !FitsFrom(at); });
    mShown->SetText(std::string_view(mText).substr(first == letters.end() ? 0 : *first));
}

// It is tried out on the text that is shown. A side without a size has room for anything.
bool InputField::FitsFrom(size_t start) {
    mShown->SetText(std::string_view(mText).substr(start));
    const Rect box = mShown->Owner()->LocalRect();
    if (mMultiline) return box.h == 0 || mShown->PreferredHeight() <= box.h;
    return box.w == 0 || mShown->PreferredWidth() <= box.w;
}

void InputField::PlaceCaret() {
    if (!mCaret || !mShown) return;
    // With kBlink at 0.5 a round takes one second: at 0.3 the caret shows, at 0.7 it is hidden, at
    // 1.2 it shows again.
    mCaret->SetActive(mFocused && std::fmod(mCaretTime, 2 * kBlink) < kBlink);
    Rect box = mShown->Owner()->LocalRect();
    Vec2 middle{box.x + box.w / 2, box.y + box.h / 2};
    float size = mShown->Style().size;
    mCaret->SetPosition(mShown->End() + Vec2{2, size * 0.35f} - middle);
}

void InputField::OnPointerClick(const PointerEvent&) {
    Focus(true);
}

void InputField::OnUpdate(float seconds) {
    if (!mFocused) return;
    mCaretTime += seconds;
    PlaceCaret();
}

void InputField::OnHide() {
    Focus(false);
}
