/*
 * Finds the elements of a screen by name and changes them. The typed finders go through one
 * template, which looks up the child and then its component, and reports a miss to MissingNames.
 * The setters that take a parent and a name build on these searches, so a miss is reported there
 * and the setter then changes nothing. Listeners and fade callbacks are moved on to the element or
 * tween that will call them.
 */
#include "foundation/ui_util.h"

#include "base/format.h"
#include "base/log.h"
#include "engine/motion/animation.h"
#include "engine/motion/tween.h"
#include "foundation/missing_names.h"

namespace {

// Some misses are written to the log too, in these words.
template <class T>
T* Find(const Object* parent, std::string_view name, std::string_view kind, const char* logLine = nullptr) {
    Object* child = parent ? parent->Find(name) : nullptr;
    // A child that exists but lacks the component counts as a miss too, just like a missing parent
    // or child.
    T* found = child ? child->Get<T>() : nullptr;
    if (found) return found;
    // Only finders that pass a line write to the log here; MissingNames hears of every miss.
    if (logLine) LogError(Format(logLine, name));
    MissingNames::Report(parent, name, kind);
    return nullptr;
}

}  // namespace

// Looks for the bare child, whatever components it has, so it does its own search instead of using
// the template, which ends in a component.
Object* CUIUtil::FindChild(const Object* parent, std::string_view name) {
    Object* child = parent ? parent->Find(name) : nullptr;
    if (child) return child;
    LogError(Format("FindChild faled : {0}", name));
    MissingNames::Report(parent, name, "child");
    return nullptr;
}

Button* CUIUtil::FindButton(const Object* parent, std::string_view name) {
    return Find<Button>(parent, name, "button", "button not found : {0}");
}

Text* CUIUtil::FindText(const Object* parent, std::string_view name) {
    return Find<Text>(parent, name, "text", "text not found : {0}");
}

Image* CUIUtil::FindImage(const Object* parent, std::string_view name) {
    return Find<Image>(parent, name, "image");
}

InputField* CUIUtil::FindInput(const Object* parent, std::string_view name) {
    return Find<InputField>(parent, name, "input", "input not found : {0}");
}

ScrollBar* CUIUtil::FindScrollBar(const Object* parent, std::string_view name) {
    return Find<ScrollBar>(parent, name, "scroll bar", "scroll bar not found : {0}");
}

Slider* CUIUtil::FindSlider(const Object* parent, std::string_view name) {
    return Find<Slider>(parent, name, "slider", "slider not found : {0}");
}

Toggle* CUIUtil::FindToggle(const Object* parent, std::string_view name) {
    return Find<Toggle>(parent, name, "toggle");
}

Animator* CUIUtil::FindChildAnimator(const Object* parent, std::string_view name) {
    return Find<Animator>(parent, name, "animator", "FindChildAnimator => {0} not found");
}

Skeleton* CUIUtil::FindChildSkeletonAnimation(const Object* parent, std::string_view name) {
    return Find<Skeleton>(parent, name, "skeleton", "FindChildSkeletonAnimation => {0} not found");
}

CanvasGroup* CUIUtil::FindCanvasGroup(const Object* parent, std::string_view name) {
    return Find<CanvasGroup>(parent, name, "canvas group");
}

SortingGroup* CUIUtil::FindSortingGroup(const Object* parent, std::string_view name) {
    return Find<SortingGroup>(parent, name, "sorting group");
}

LayoutElement* CUIUtil::FindLayoutElement(const Object* parent, std::string_view name) {
    return Find<LayoutElement>(parent, name, "layout element");
}

// The child comes back even when its state already fits, so that the caller can go on with it.
// After a miss it is none, which the inner Show lets pass.
Object* CUIUtil::Show(const Object* parent, std::string_view name, bool visible) {
    Object* child = FindChild(parent, name);
    Show(child, visible);
    return child;
}

void CUIUtil::SetText(const Object* parent, std::string_view name, std::string_view text) {
    if (Text* label = FindText(parent, name)) label->SetText(text);
}

void CUIUtil::EnableButton(const Object* parent, std::string_view name, bool enabled) {
    if (Button* button = FindButton(parent, name)) button->SetInteractable(enabled);
}

// Without a target or an animator nothing happens, and unlike a failed find this is not reported.
void CUIUtil::PlayState(const Object* target, std::string_view state) {
    if (Animator* animator = target ? target->Get<Animator>() : nullptr) animator->Play(state);
}

// The overload for an image checks for none, so a target without an image is passed over too.
void CUIUtil::ChangeImageSprite(Object* target, PictureRef sprite) {
    if (target) ChangeImageSprite(target->Get<Image>(), std::move(sprite));
}

void CUIUtil::ChangeImageSprite(Image* image, PictureRef sprite) {
    if (image) image->SetPicture(std::move(sprite));
}

void CUIUtil::SetUIWidth(Object* target, float w) {
    if (!target) return LogError("target ui not found");
    // The size is set as a pair, so the present height is handed back unchanged.
    target->SetSize({w, target->Size().y});
}

void CUIUtil::SetUIHeight(Object* target, float h) {
    target->SetSize({target->Size().x, h});
}

void CUIUtil::SetChildSize(const Object* target, std::string_view name, float width, float height) {
    Object* child = FindChild(target, name);
    if (!child) return;
    // A child of 120 by 40 that is given 200 and 0 becomes 200 by 40: the 0 keeps the present
    // side.
    const Vec2 present = child->Size();
    child->SetSize({width > 0 ? width : present.x, height > 0 ? height : present.y});
}

Button* CUIUtil::SetButtonPos(Button* button, float x) {
    if (button) button->Owner()->SetX(x);
    return button;
}

void CUIUtil::SetPosWithScale(Object* target, float x, float y, float sx, float sy) {
    target->SetPosition(Vec2{x, y});
    target->SetScale(Vec2{sx, sy});
}

void CUIUtil::AddButtonListener(Button* button, Callback<> listener) {
    if (!button) return LogError("button not found");
    button->AddListener(std::move(listener));
}

void CUIUtil::AddButtonListener(Object* buttonObject, Callback<> listener) {
    // A missing object and an object without a button both end as none, which the overload for a
    // button logs.
    AddButtonListener(buttonObject ? buttonObject->Get<Button>() : nullptr, std::move(listener));
}

Button* CUIUtil::AddButtonListener(const Object* parent, std::string_view buttonName, Callback<> listener) {
    Button* button = FindButton(parent, buttonName);
    // FindButton has reported a miss already, so the overload that would log it once more is not
    // used.
    if (button) button->AddListener(std::move(listener));
    return button;
}

void CUIUtil::RemoveButtonListener(Button* button, const Referable* owner) {
    if (button) button->RemoveListeners(owner);
}

Object* CUIUtil::AddButtonEventListener(const Object* parent, std::string_view buttonName,
                                        CButtonHandler::OnButtonAction listener) {
    Object* child = FindChild(parent, buttonName);
    if (!child) {
        // FindChild has logged the missing name already; this line adds that a button was meant.
        LogError(Format("button not found : {0}", buttonName));
        return nullptr;
    }
    child->Add<CButtonHandler>()->SetCallback(std::move(listener));
    return child;
}

void CUIUtil::AddToggleListener(Toggle* toggle, Callback<bool> listener) {
    if (!toggle) return LogError("toggle not found");
    toggle->AddListener(std::move(listener));
}

Toggle* CUIUtil::AddToggleListener(const Object* parent, std::string_view name, Callback<bool> listener) {
    // FindToggle reports a miss without a log line, so the template is called here with a line of
    // its own.
    Toggle* toggle = Find<Toggle>(parent, name, "toggle", "toggle not found : {0}");
    if (toggle) toggle->AddListener(std::move(listener));
    return toggle;
}

void CUIUtil::FadeText(Text* text, float target, float duration, Callback<> callback) {
    // The target is an alpha, and the callback is handed to the tween to run when it is done.
    TweenAlpha(text, target, duration).OnDone(std::move(callback));
}

void CUIUtil::FadeImage(Image* image, float target, float duration, Callback<> callback) {
    TweenAlpha(image, target, duration).OnDone(std::move(callback));
}
