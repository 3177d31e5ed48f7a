/*
 * Gives screens one set of static helpers to find elements under a parent and to show, fill,
 * place, fade and listen to them. The calls that take a parent and a name search first and report
 * a miss, while those that take the element itself act on it directly. Nothing is stored here, so
 * every call searches anew and the calls need no order among themselves. A finder may give none,
 * so its result is checked before use.
 */
#pragma once

#include <string_view>

#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/object.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "foundation/pointer_handlers.h"

inline namespace G_UTIL {

// How screens find and set their elements. A path names a child of the parent: "Bottom/ImageRoyal". A miss
// gives none, is logged and is kept in MissingNames; to ask whether there is such a child, use Object::Find.
class CUIUtil {
  public:
    static Object* FindChild(const Object* parent, std::string_view name);
    static Button* FindButton(const Object* parent, std::string_view name);
    static Text* FindText(const Object* parent, std::string_view name);
    // The same search as FindText under another name, with the same log line on a miss.
    static Text* FindMeshText(const Object* parent, std::string_view name) { return FindText(parent, name); }
    static Image* FindImage(const Object* parent, std::string_view name);
    // An Image is returned here as a SpriteRenderer, and FadeSprite hands a SpriteRenderer on as
    // an Image. Both work without a cast only because the two names mean the same type.
    static SpriteRenderer* FindSpriteRenderer(const Object* parent, std::string_view name) {
        return FindImage(parent, name);
    }
    static InputField* FindInput(const Object* parent, std::string_view name);
    static ScrollBar* FindScrollBar(const Object* parent, std::string_view name);
    static Slider* FindSlider(const Object* parent, std::string_view name);
    static Toggle* FindToggle(const Object* parent, std::string_view name);
    static Animator* FindChildAnimator(const Object* parent, std::string_view name);
    static Skeleton* FindChildSkeletonAnimation(const Object* parent, std::string_view name);
    static CanvasGroup* FindCanvasGroup(const Object* parent, std::string_view name);
    static SortingGroup* FindSortingGroup(const Object* parent, std::string_view name);
    static LayoutElement* FindLayoutElement(const Object* parent, std::string_view name);

    // May be called on every refresh: it touches the element only when that changes something, and none is
    // fine.
    static void Show(Object* target, bool visible) {
        if (target && target->IsActive() != visible) target->SetActive(visible);
    }
    // Shows or hides the whole object that owns the component, not the component alone.
    static void Show(const Component* target, bool visible) {
        if (target) Show(target->Owner(), visible);
    }
    template <class T>
    static void Show(const Ref<T>& target, bool visible) {
        // Get turns the reference into a plain pointer, whose type then picks the overload for an
        // object or for a component.
        Show(target.Get(), visible);
    }
    // A missing child is reported here, unlike in the overloads above, which let none pass in
    // silence.
    static Object* Show(const Object* parent, std::string_view name, bool visible);

    static void SetText(const Object* parent, std::string_view name, std::string_view text);
    static void PlayState(const Object* target, std::string_view state);  // of its animator, when it has one
    static void EnableButton(const Object* parent, std::string_view name, bool enabled);
    // None is fine as target, and so is an object without an image: nothing changes then.
    static void ChangeImageSprite(Object* target, PictureRef sprite);
    static void ChangeImageSprite(Image* image, PictureRef sprite);

    // Both forms use the target at once, so it must exist.
    static void SetUISize(Object* target, float w, float h) { target->SetSize({w, h}); }
    static void SetUISize(Object* target, Vec2 size) { target->SetSize(size); }
    static void SetUIWidth(Object* target, float w);
    static void SetUIHeight(Object* target, float h);
    // A side of 0 or less stays as it is.
    static void SetChildSize(const Object* target, std::string_view name, float width, float height);

    static void SetUIPos(Object* target, float x, float y) { target->SetPosition(Vec2{x, y}); }
    // Unlike SetPosX, this one takes none and then does nothing.
    static void SetRectPosX(Object* target, float x) {
        if (target) target->SetX(x);
    }
    // Moves the object that owns the button and gives back the button it was handed, also when
    // that is none, so the call can wrap a finder.
    static Button* SetButtonPos(Button* button, float x);
    static void SetUIRotation(Object* target, float angle) { target->SetAngle(angle); }
    static void SetPos(Object* target, float x, float y) { target->SetPosition(Vec2{x, y}); }
    static void SetPosX(Object* target, float x) { target->SetX(x); }
    static void SetPosY(Object* target, float y) { target->SetY(y); }
    static void SetScale(Object* target, float scale) { target->SetScale(scale); }
    static void SetPosWithScale(Object* target, float x, float y, float sx, float sy);

    // The listener carries its owner: AddButtonListener(root, "ButtonBuy", {this, [this] { OnClickBuy(); }})
    static void AddButtonListener(Button* button, Callback<> listener);
    static void AddButtonListener(Object* buttonObject, Callback<> listener);
    // Gives back the button, or none after a miss, in which case the listener was not added.
    static Button* AddButtonListener(const Object* parent, std::string_view buttonName, Callback<> listener);
    // Takes the same owner that was given with the listener, which is "this" in the example above.
    static void RemoveButtonListener(Button* button, const Referable* owner);
    // Gives back the child's object instead of a button, and the child needs no Button of its own.
    static Object* AddButtonEventListener(const Object* parent, std::string_view buttonName,
                                          CButtonHandler::OnButtonAction listener);
    static void AddToggleListener(Toggle* toggle, Callback<bool> listener);
    static Toggle* AddToggleListener(const Object* parent, std::string_view name, Callback<bool> listener);

    // The target is the alpha to reach; the callback may be left out.
    static void FadeText(Text* text, float target, float duration, Callback<> callback = {});
    static void FadeImage(Image* image, float target, float duration, Callback<> callback = {});
    static void FadeSprite(SpriteRenderer* sprite, float target, float duration, Callback<> callback = {}) {
        FadeImage(sprite, target, duration, std::move(callback));
    }
};

}  // namespace G_UTIL
