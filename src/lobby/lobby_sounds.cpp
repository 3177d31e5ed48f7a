/*
 * Ties each map's sound ids to clip names and moves whole sets of them in and out of the sound
 * manager. LoungeSounds and LobbySounds pick a set, AddMapSounds loads its clips from the given
 * bundle, and RemoveMapSounds takes them out again. Nothing is remembered here between those
 * calls, so the set that was added must also be the one removed.
 */
#include "lobby/lobby_sounds.h"

#include "foundation/sound_manager.h"

namespace {

constexpr MapSound kLounge[] = {
    {SND_MUSIC, "ilobby"},         {SND_GRANDMATHER1, "olangry"},
    {SND_GRANDMATHER2, "olkind"},  {SND_CAT, "cat"},
    {SND_GRANDFATHER1, "omheart"}, {SND_GIRL_HEART, "lheart"},
    {SND_VIP_GUARD, "vipagent"},   {SND_VIP_GUARD2, "vipagentlook"},
    {TALKING_MAN1, "bmrap"},       {TALKING_MAN2, "bmsmell"},
    {SND_GIRL1, "rlok"},           {SND_GIRL2, "rlyuk"},
    {SND_GIRL3, "rlhaha"},         {SND_DOG, "dog"},
    {SND_WATCH_GIRL1, "loh"},      {SND_WATCH_GIRL2, "ldoh"},
    {SND_MAFIA1, "mafia"},         {SND_MAFIA2, "mafiawake"},
    {SND_TIVANNE, "tivanne"},      {SND_TIVANNE2, "tivanneb"},
    {SND_SCARED1, "scared"},
};

// The two floors share some scripts but not their ids. A step that sounds on both names one id
// from each table, as with LSND_DICE and VSND_DICE, so such a sound needs a row here and one in
// kVipLobby.
constexpr MapSound kLobby[] = {
    {LSND_MUSIC, "nlobby"},
    {LSND_GUARD_HEART, "agentlove"},
    {LSND_GUARD_SLEEP, "agentsleep"},
    {LSND_COCKTAIL_GIRL_WINK, "bunnywink"},
    {LSND_COCKTAIL_GIRL_KISS, "bunnykiss"},
    {LSND_COCKTAIL_MAN1, "barclean"},
    {LSND_COCKTAIL_MAN2, "barclick"},
    {LSND_MAN_SLOT_WIN, "menwin"},
    {LSND_MAN_SLOT_LOSE, "menlose"},
    {LSND_WOMAN_SLOT_WIN, "womenwin"},
    {LSND_WOMAN_SLOT_LOSE, "womenlose"},
    {LSND_MAN_OBSERVER_CONG, "mwatchwin"},
    {LSND_MAN_OBSERVER_LOSE, "mwatchlose"},
    {LSND_WOMAN_OBSERVER_CONG, "wwatchwin"},
    {LSND_WOMAN_OBSERVER_LOSE, "wwatchlose"},
    {LSND_CHIP_MAN, "cmdance"},
    {LSND_COCKTAIL_SUCCESS, "barfinish"},
    {LSND_COCKTAIL_FAIL, "barerror"},
    {LSND_BIGWIN, "nbigwin"},
    {LSND_LOTTO1, "nlottotry"},
    {LSND_LOTTO2, "nlottogl"},
    {LSND_ENDMUSIC, "nlobbyclap"},
    {LSND_BARGIRL1, "gbarclick"},
    {LSND_BARGIRL2, "gbarerror"},
    {LSND_BARGIRL3, "gbarfinish"},
    {LSND_DICE, "diceboy"},
    {LSND_CRANE, "crane"},
};

constexpr MapSound kVipLobby[] = {
    {VSND_MUSIC, "vlobby"},
    {VSND_PHONE, "wphone"},
    {VSND_BARTENDER_MAN, "vbarclick"},
    {VSND_BARTENDER_GIRL, "barshake"},
    {VSND_COCKTAILBAR_MAN, "jealous"},
    {VSND_MAN_SLOT_WIN, "vmenwin"},
    {VSND_MAN_SLOT_LOSE, "vmenlose"},
    {VSND_WOMAN_SLOT_WIN, "vwomenwin"},
    {VSND_WOMAN_SLOT_LOSE, "vwomenlose"},
    {VSND_MAN_OBSERVER_CONG, "vmwatchwin"},
    {VSND_WOMAN_OBSERVER_CONG, "vwwatchwin"},
    {VSND_WOMAN_OBSERVER_LOSE, "vwwatchlose"},
    {VSND_COCKTAIL_SUCCESS, "vbarfinish"},
    {VSND_COCKTAIL_FAIL, "vbarerror"},
    {VSND_BIGWIN, "vbigwin"},
    {VSND_LOTTO1, "vlottotry"},
    {VSND_LOTTO2, "vlottogl"},
    {VSND_DJGIRL1, "djgirlwhoa"},
    {VSND_DJGIRL2, "djgirlclap"},
    {VSND_BARGIRL1, "vgbarclick"},
    {VSND_BARGIRL2, "vgbarerror"},
    {VSND_BARGIRL3, "vgbarfinish"},
    {VSND_DICE, "vdiceboy"},
    {VSND_CRANE, "vcrane"},
};

}  // namespace

std::span<const MapSound> LoungeSounds() {
    return kLounge;
}

// The arrays have 27 and 24 rows and therefore different types; the explicit spans give both
// branches one type. They view static tables, so a caller may keep them.
std::span<const MapSound> LobbySounds(bool vip) {
    return vip ? std::span<const MapSound>(kVipLobby) : std::span<const MapSound>(kLobby);
}

void AddMapSounds(const CAssetInfo& asset, std::span<const MapSound> sounds) {
    CSoundManager* manager = CSoundManager::GetInstance();
    // Leaving before the loop means that no clip is loaded when nobody could hold it.
    if (!manager) return;
    for (const MapSound& sound : sounds)
        manager->AddClip(sound.id, asset.LoadSoundClip(sound.clip));
}

void RemoveMapSounds(std::span<const MapSound> sounds) {
    CSoundManager* manager = CSoundManager::GetInstance();
    if (!manager) return;
    // Takes no id, so it is not limited to this set: start another map's music only after this
    // call.
    manager->StopAllMusic();
    for (const MapSound& sound : sounds) {
        // Stopped first, so that no effect is still playing from a clip when it is removed.
        manager->StopEffect(sound.id);
        manager->RemoveClip(sound.id);
    }
}
