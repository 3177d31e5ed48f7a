/*
 * Switches between looping pieces and pieces that play once and then hand over to the background
 * loop. Without a sound manager nothing happens.
 */
#include "cards/blackjack_music.h"

#include "cards/blackjack_sounds.h"
#include "foundation/sound_manager.h"

namespace {

constexpr float kMusicFade = 0.6f;

bool IsMusicPlaying(int soundId) {
    CSoundManager* manager = CSoundManager::GetInstance();
    return manager && manager->IsMusicPlaying(soundId);
}

void FadeToLoop(int soundId) {
    CSoundManager* manager = CSoundManager::GetInstance();
    // Asking again for the loop that plays must not restart it.
    if (manager && !IsMusicPlaying(soundId)) manager->PlayMusic(soundId, true, kMusicFade, {}, true);
}

}  // namespace

void CBlackJackMusic::PlayIntro() {
    PlayOnce(SOUND_BLACKJACK_INTRO);
}

void CBlackJackMusic::StopIntro() {
    // Acts only during the intro, so a late call leaves other music alone.
    if (IsMusicPlaying(SOUND_BLACKJACK_INTRO)) PlayBackground();
}

void CBlackJackMusic::PlayBackground() {
    FadeToLoop(SOUND_BLACKJACK_BACKMUSIC);
}

void CBlackJackMusic::PlayInsurance() {
    FadeToLoop(SOUND_BLACKJACK_BG2);
}

void CBlackJackMusic::PlayOutcome(bool won) {
    PlayOnce(won ? SOUND_BLACKJACK_WIN : SOUND_BLACKJACK_LOSE);
}

void CBlackJackMusic::PlayOnce(int soundId) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (!manager) return;
    manager->FadeOutMusic(kMusicFade);
    // Unlike the loops, the same piece may start anew here.
    manager->PlayMusic(soundId, false, {this, [this](int) { PlayBackground(); }}, false);
}
