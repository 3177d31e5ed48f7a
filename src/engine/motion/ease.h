#pragma once

// How a value runs from its start to its end.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    OutQuad,
    OutCubic,
    OutQuart,
    OutQuint,
    OutBack,
    OutBounce
};

// The share of the way that is done after the share `time` of the duration, both 0..1.
float EaseAt(Ease ease, float time);
