#pragma once

#include "engine/text/text.h"

// A small red count at a button. At 0 it hides.
class CountBadge {
  public:
    CountBadge() = default;
    CountBadge(Object* badge, Text* text) : mBadge(badge), mText(text) {}
    void Show(int count);

  private:
    Ref<Object> mBadge;
    Ref<Text> mText;
    int mCount = -1;
};
