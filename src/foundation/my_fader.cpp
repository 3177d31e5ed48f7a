/*
 * Turns elapsed time into a share of the fade: 0.5 of 2 seconds gives 0.25 fading in and 0.75
 * fading out.
 */
#include "foundation/my_fader.h"

void CMyFader::SetFade(bool fadeOut, float seconds, FADE_TYPE type) {
    m_bFadeOut = fadeOut;
    m_fFadeTime = seconds;
    m_btType = type;
    m_fTime = 0;
    m_fCurValue = fadeOut ? 1 : 0;
}

bool CMyFader::Update(float seconds) {
    m_fTime += seconds;
    const bool isOver = m_fTime >= m_fFadeTime;
    // With a fade time of 0 isOver is already true, so nothing is divided by zero.
    const float share = isOver ? 1 : m_fTime / m_fFadeTime;
    m_fCurValue = m_bFadeOut ? 1 - share : share;
    if (!isOver) return false;
    if (m_btType == FADE_TYPE_ROTATE) SetFade(!m_bFadeOut, m_fFadeTime, m_btType);
    // SetFade puts the value back to its start, so here GetValue never shows the end.
    if (m_btType == FADE_TYPE_ROTATE_DIRECTION) SetFade(m_bFadeOut, m_fFadeTime, m_btType);
    return true;
}
