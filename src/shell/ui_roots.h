#pragma once

#include "engine/draw/canvas.h"
#include "engine/object.h"

// Who wants a dark backdrop, as bits.
enum BlackMask {
    BLACK_NONE = 0,
    BLACK_VAULT = 8,
    BLACK_VIP_LEVEL_UP = 32,  // the only one on the second backdrop, which also covers the popups
};

// The layers that the main scene's controller hands to the hub when it wakes, and two dark backdrops for
// panels without one of their own. A backdrop shows while any of its callers wants it.
class UIRoots {
  public:
    void SetUIRoot(Object* root);
    void SetGameCanvas(Object* root) { mGameCanvas = root; }
    void SetPopupRoot(Object* root) { mPopupRoot = root; }
    void SetTopRoot(Object* root);
    void SetLoadingRoot(Object* root) { mLoadingRoot = root; }

    Object* GetUIRoot() const { return mUIRoot.Get(); }
    Object* GetGameCanvas() const { return mGameCanvas.Get(); }
    Object* GetPopupCanvas() const { return mPopupRoot.Get(); }
    Object* GetTopCanvas() const { return mTopRoot.Get(); }
    Object* GetLoadingCanvas() const { return mLoadingRoot.Get(); }
    Object* GetTransformForDiceBg() const { return mDiceBg.Get(); }

    // Panels name their bit in their style (shell/panel.h), and it is given back when they close or go.
    void ShowCommonBlack(bool visible, int mask) { mBlack.Show(visible, mask); }
    void ShowCommonBlack2(bool visible, int mask) { mBlack2.Show(visible, mask); }
    void HideCommonBlack();

  protected:
    void ClearRoots() { *this = UIRoots(); }

  private:
    struct Backdrop {
        Ref<Object> object;
        int mask = 0;
        void Show(bool visible, int bits);
        void Set(Object* found);
    };

    Ref<Object> mUIRoot, mGameCanvas, mPopupRoot, mTopRoot, mLoadingRoot, mDiceBg;
    Backdrop mBlack, mBlack2;
};
