#pragma once

#include "foundation/sound_manager.h"

// What every button of the shell sounds like.
inline void PlayClick() {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::CLICK, false, true);
}
