#pragma once

#include "engine/sound/audio.h"

// A clip under the id by which the game plays it.
struct CSoundClip {
    int soundId = -1;
    AudioClipRef clip;
};
