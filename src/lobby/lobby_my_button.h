#pragma once

#include "engine/callback.h"
#include "engine/object.h"

// A button that is part of a scrolling map. The map hands it each tap, with where the view stands in the
// button's layer, and steps it once a frame.
class CLobbyMyButton {
  public:
    enum ButtonType { PLAIN, TAB, WITH_DEFAULT, BARE };
    struct Area {
        float left, right, top, bottom;  // in the layer's own units
    };
    using Listener = Callback<int>;  // gets the id

    // Looks are children of the element: "def", "over", "click", and "normal", "title", "line" of a tab.
    CLobbyMyButton(ButtonType type, int id, int layer, bool selected, Object* element, Area area,
                   Listener listener, bool clickEnabled);

    // x and y count from the middle of the view. A hit presses the button: its listener runs inside.
    bool CheckClick(bool fromTouch, float center, float x, float y, float centerY, float scale);
    bool CheckOver(float center, float x, float y, float centerY, float scale);  // shows the hover look
    bool CheckOverOnly(float center, float x, float y, float centerY, float scale) const;
    void Update(float seconds);

    void Enable(bool enabled);
    void SetSelected(bool selected);
    void SetPos(float x, float y);

    int GetButtonId() const { return mButtonId; }
    int GetLayer() const { return mLayer; }

  private:
    enum DownStatus { RESTING, BY_MOUSE, BY_TOUCH };
    Ref<Object> FindLook(const char* name) const;
    void ShowResting();

    ButtonType mButtonType;
    int mButtonId, mLayer;
    Area mArea;
    Ref<Object> mElement, mDefault, mOver, mClick, mNormal, mTitle, mLine;
    Listener mListener;
    float mTime = 0;  // since the press
    DownStatus mDownStatus = RESTING;
    bool mOnSelected;
    bool mIsEnabled = true;
};
