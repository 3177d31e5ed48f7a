/*
 * Runs slow motion as a small state machine: Set stores the lengths and enters the first status,
 * and Update then moves the scale or the status on. Status changes go through Enter, which
 * restarts the stopwatch, so Progress measures the present status alone.
 */
#include "base/my_time_control.h"

#include <algorithm>

#include "base/number_util.h"

void CMyTimeControl::Set(float slowIn, float slowTime, float slowOut, float slowTarget) {
    m_fSlowInTime = slowIn;
    m_fSlowTime = slowTime;
    m_fSlowOutTime = slowOut;
    m_fSlowTarget = slowTarget;
    Enter(ST_SLOW_IN);
    // The slow-in starts from 1, so a scale left over from an interrupted run is cleared first.
    RestoreTimeScale();
}

bool CMyTimeControl::Update() {
    const auto between = [](float from, float to, float progress) {
        return static_cast<float>(CNumberUtil::LerpDouble(from, to, progress));
    };
    switch (m_iStatus) {
        case ST_SLOW_IN: {
            const float progress = Progress(m_fSlowInTime);
            mSetTimeScale(between(1, m_fSlowTarget, progress));
            // The exact comparison works because Progress caps its result at exactly 1.
            if (progress == 1) Enter(ST_SLOW);
            return false;
        }
        case ST_SLOW:
            if (Progress(m_fSlowTime) == 1) Enter(ST_SLOW_OUT);
            return false;
        case ST_SLOW_OUT: {
            const float progress = Progress(m_fSlowOutTime);
            mSetTimeScale(between(m_fSlowTarget, 1, progress));
            if (progress == 1) Enter(ST_SLOW_COMPLETED);
            return progress == 1;
        }
        case ST_SLOW_COMPLETED:
            return false;
    }
    return false;
}

float CMyTimeControl::Progress(float length) const {
    // A length of 0 or less counts as finished at once and is never divided by. With a length of
    // 2, half a second gives 0.25.
    return length > 0 ? std::min(m_Time.GetSecond() / length, 1.0f) : 1;
}

void CMyTimeControl::Enter(Status status) {
    m_iStatus = status;
    m_Time.Catch();
}
