/*
 * Gives the lounge, the lobby and the VIP lobby separate sets of sound ids, and the calls that
 * register or remove a whole set. All sets go to the same sound manager, so their number ranges
 * must stay apart.
 */
#pragma once

#include <span>

#include "foundation/asset_info.h"

// A map's sounds: an id of the sound manager and the clip in the map's bundle.
struct MapSound {
    int id;
    const char* clip;
};

void AddMapSounds(const CAssetInfo& asset, std::span<const MapSound> sounds);
// Ends the music and what still plays of them, and gives the clips back.
void RemoveMapSounds(std::span<const MapSound> sounds);

// Counts from 300 up to 320. The lobby's ids start at 350, so 29 more fit here before the two
// ranges meet.
enum LoungeSound {
    SND_MUSIC = 300,
    SND_GRANDMATHER1,
    SND_GRANDMATHER2,
    SND_CAT,
    SND_GRANDFATHER1,
    SND_GIRL_HEART,
    SND_VIP_GUARD,
    SND_VIP_GUARD2,
    TALKING_MAN1,
    TALKING_MAN2,
    SND_GIRL1,
    SND_GIRL2,
    SND_GIRL3,
    SND_DOG,
    SND_WATCH_GIRL1,
    SND_WATCH_GIRL2,
    SND_MAFIA1,
    SND_MAFIA2,
    SND_TIVANNE,
    SND_TIVANNE2,
    SND_SCARED1,
};
enum LobbySound {
    LSND_MUSIC = 350,
    LSND_GUARD_HEART,
    LSND_GUARD_SLEEP,
    LSND_COCKTAIL_GIRL_WINK,
    LSND_COCKTAIL_GIRL_KISS,
    LSND_COCKTAIL_MAN1,
    LSND_COCKTAIL_MAN2,
    LSND_MAN_SLOT_WIN,
    LSND_MAN_SLOT_LOSE,
    LSND_WOMAN_SLOT_WIN,
    LSND_WOMAN_SLOT_LOSE,
    LSND_MAN_OBSERVER_CONG,
    LSND_MAN_OBSERVER_LOSE,
    LSND_WOMAN_OBSERVER_CONG,
    LSND_WOMAN_OBSERVER_LOSE,
    LSND_CHIP_MAN,
    LSND_COCKTAIL_SUCCESS,
    LSND_COCKTAIL_FAIL,
    LSND_BIGWIN,
    LSND_LOTTO1,
    LSND_LOTTO2,
    LSND_ENDMUSIC,
    LSND_BARGIRL1,
    LSND_BARGIRL2,
    LSND_BARGIRL3,
    LSND_DICE,
    LSND_CRANE,
};
// The second value is set by hand and leaves 401 unused; the rest count on from it up to 424.
enum VipLobbySound {
    VSND_MUSIC = 400,
    VSND_PHONE = 402,
    VSND_BARTENDER_MAN,
    VSND_BARTENDER_GIRL,
    VSND_COCKTAILBAR_MAN,
    VSND_MAN_SLOT_WIN,
    VSND_MAN_SLOT_LOSE,
    VSND_WOMAN_SLOT_WIN,
    VSND_WOMAN_SLOT_LOSE,
    VSND_MAN_OBSERVER_CONG,
    VSND_WOMAN_OBSERVER_CONG,
    VSND_WOMAN_OBSERVER_LOSE,
    VSND_COCKTAIL_SUCCESS,
    VSND_COCKTAIL_FAIL,
    VSND_BIGWIN,
    VSND_LOTTO1,
    VSND_LOTTO2,
    VSND_DJGIRL1,
    VSND_DJGIRL2,
    VSND_BARGIRL1,
    VSND_BARGIRL2,
    VSND_BARGIRL3,
    VSND_DICE,
    VSND_CRANE,
};

std::span<const MapSound> LoungeSounds();
// Use the same flag for adding and removing, or the other floor's ids are removed and these clips
// stay.
std::span<const MapSound> LobbySounds(bool vip);
