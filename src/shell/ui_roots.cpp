/*
 * Finds the dark backdrops under the roots it is given and keeps their callers as bits, so one
 * panel's closing doesn't take the dark away from another.
 */
#include "shell/ui_roots.h"

#include "foundation/ui_util.h"

void UIRoots::SetUIRoot(Object* root) {
    mUIRoot = root;
    mBlack.Set(CUIUtil::FindChild(root, "ImageBlack"));
    mDiceBg = CUIUtil::FindChild(root, "dicebg");
}

void UIRoots::SetTopRoot(Object* root) {
    mTopRoot = root;
    mBlack2.Set(CUIUtil::FindChild(root, "ImageBlack"));
}

void UIRoots::HideCommonBlack() {
    mBlack.Show(false, mBlack.mask);
    mBlack2.Show(false, mBlack2.mask);
}

void UIRoots::Backdrop::Set(Object* found) {
    object = found;
    mask = 0;
    CUIUtil::Show(found, false);
}

void UIRoots::Backdrop::Show(bool visible, int bits) {
    // With 8 and 32 set, giving back 8 leaves 32, and the backdrop stays.
    mask = visible ? mask | bits : mask & ~bits;
    CUIUtil::Show(object, mask != 0);
}
