#pragma once

#include <cstdint>

// A value that runs between 0 and 1 in a given time: once, again and again, or back and forth. Its owner
// steps it each frame.
class CMyFader {
  public:
    enum FADE_TYPE : uint8_t { FADE_TYPE_DIRECTION, FADE_TYPE_ROTATE_DIRECTION, FADE_TYPE_ROTATE };

    void SetFade(bool fadeOut, float seconds, FADE_TYPE type);  // out: from 1 to 0
    bool Update(float seconds);                                 // true when an end is reached
    float GetValue() const { return m_fCurValue; }

  private:
    float m_fFadeTime = 0, m_fTime = 0, m_fCurValue = 0;
    FADE_TYPE m_btType = FADE_TYPE_DIRECTION;
    bool m_bFadeOut = true;
};
