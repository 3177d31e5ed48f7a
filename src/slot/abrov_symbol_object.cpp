/*
 * Sets a cell's frame and keeps its two large backgrounds in step with it: a new frame hides them
 * unless the caller of SetSymbolFrame asks for one.
 */
#include "slot/abrov_symbol_object.h"

#include "base/random_util.h"

namespace {

void ShowObject(Object* object, bool visible) {
    if (object && object->IsActive() != visible) object->SetActive(visible);
}

}  // namespace

void CAbrovSymbolObject::OnWake() {
    SymbolCell::OnWake();
    mBonusBg1 = Owner()->Find("wbig");
    mBonusBg2 = Owner()->Find("wbig2");
    ShowBonusBg(0);
}

void CAbrovSymbolObject::SetSymbolFrame(int frameIndex, int showBonusBg) {
    // If the frame isn't accepted, background and sorting order stay as they were.
    if (!SetFrame(frameIndex)) return;
    ShowBonusBg(showBonusBg);
    RefreshSortingOrder();
}

void CAbrovSymbolObject::SetRandomFrame() {
    if (!HasPicture() || FrameCount() < 1) return;
    SetFrame(CRandomUtil::Get(FrameCount()));
    ShowBonusBg(0);
}

void CAbrovSymbolObject::ShowBonusBg(int type) {
    mBonusBgOn = type;
    // The type is stored even when it is out of range: after 3, IsBonusBgOn is true while the
    // backgrounds stay as they were.
    if (type < 0 || type > 2) return;
    ShowObject(mBonusBg1.Get(), type == 1);
    ShowObject(mBonusBg2.Get(), type == 2);
}

void CAbrovSymbolObject::RestoreColor() {
    SymbolCell::RestoreColor();
    for (Object* background : {mBonusBg1.Get(), mBonusBg2.Get()})
        if (Image* picture = background ? background->Get<Image>() : nullptr) picture->SetColor({});
}
