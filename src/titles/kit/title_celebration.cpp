/*
 * Shows coin showers, a shade over the reels and a flame around large wins and hot time wins, with
 * their sounds. Init builds the pieces under the machine's object; one whose template is missing
 * stays empty, and the later steps pass over it. StartStage begins a stage's music at once and its
 * coins at once or after a delay. EndStages takes back shade and coins but leaves the music to
 * FadeOutBigMusic.
 */
#include "titles/kit/title_celebration.h"

#include <string>

#include "base/log.h"
#include "engine/bundles/resources.h"
#include "foundation/sound_manager.h"
#include "slot/game_instance.h"
#include "slot/hidden_under_backdrop.h"
#include "slot/slot_host.h"

void CTitleCelebration::Init(float flameY) {
    mSmallCoin = MakeShower("bigwincoin/smallcoin", "small", CBigCoinControl::PM_SHORT);
    mStageCoins = {MakeShower("bigwincoin/bigwincoin", "big", CBigCoinControl::PM_BIG),
                   MakeShower("bigwincoin/supercoin", "super", CBigCoinControl::PM_SUPER),
                   MakeShower("bigwincoin/megacoin", "mega", CBigCoinControl::PM_MEGA)};
    if (TemplateRef shade = Resources::LoadTemplate("bigwincoin/reelshade"))
        mReelShade = shade->Instantiate(mMachine.Owner())->Get<Animator>();
    if (mReelShade) mReelShade->Owner()->Add<HiddenUnderBackdrop>();
    for (const Ref<CBigCoinControl>& coins : mStageCoins)
        if (coins) coins->Owner()->Add<HiddenUnderBackdrop>();

    TemplateRef flame = Resources::LoadTemplate("htcf");
    // This leaves Init, so whatever must be set up even without a flame belongs above it.
    if (!flame) return LogError("hot time fire frame not found.");
    mHotTimeFlame.Init(flame->Instantiate(mMachine.Owner()));
    // It stays with the counted win, however the layout has lifted or scaled the machine.
    const Object& machine = *mMachine.Owner();
    // Undoes the machine's shift and scale: for flameY 100, position 20 and scale 0.8 this gives
    // 80 / 0.8 = 100, and 20 + 0.8 * 100 is 100 again. The scale must not be 0.
    mHotTimeFlame.SetPos(0, (flameY - machine.Position().y) / machine.Scale().y);
    mHotTimeFlame.Hide();
}

Ref<CBigCoinControl> CTitleCelebration::MakeShower(const char* name, const char* size,
                                                   CBigCoinControl::PLAY_MODE mode) {
    TemplateRef shower = Resources::LoadTemplate(name);
    if (shower) return shower->Instantiate(mMachine.Owner())->Add<CBigCoinControl>(mode);
    LogError(std::string(size) + " coin prefab not found.");
    return nullptr;
}

void CTitleCelebration::ShowShortCoin(bool hotTime) {
    if (!mSmallCoin) return;
    mSmallCoin->PlayShort(hotTime);
    if (hotTime) mSounds.PlayEffect(CSoundManager::HOT_WIN);
}

void CTitleCelebration::PlayHotTimeCoinFlame() {
    if (!mHotTimeFlame) return;
    mHotTimeFlame.StartFlame();
    SlotHost::Get().OnHotTimeFlameStart();
    if (CSoundManager* manager = CSoundManager::GetInstance()) manager->PlayHotTimeNum();
}

void CTitleCelebration::StopHotTimeCoinFlame() {
    constexpr float kEndTime = 0.17f;
    if (!mHotTimeFlame) return;
    mHotTimeFlame.StopFlame();
    mMachine.After(kEndTime, {&mMachine, [this] { mHotTimeFlame.Hide(); }});
    SlotHost::Get().OnHotTimeFlameEnd();
    if (CSoundManager* manager = CSoundManager::GetInstance()) manager->StopHotTimeNum();
}

void CTitleCelebration::StartStage(WinStage stage, float coinsDelay) {
    PlayBigMusic(stage);
    StartCoins(stage, coinsDelay);
}

void CTitleCelebration::PlayBigMusic(WinStage stage) {
    const auto& music = mSounds.Ids().bigWins;
    // The stage is the index into bigWins, so stage 1 fades entry 0 and plays entry 1. The first
    // stage has none before it, and its index less 1 would wrap around.
    if (stage > BIG_WIN) mSounds.FadeMusic(music[size_t(stage) - 1]);
    mSounds.PlayMusic(music[size_t(stage)], false);
}

void CTitleCelebration::StartCoins(WinStage stage, float coinsDelay) {
    DimReels(true);
    // EndStages clears this, so that coins still waiting for their delay do not start once the
    // stages are over.
    mCoinsWanted = true;
    if (stage != BIG_WIN || coinsDelay <= 0) return ShowCoins(stage);
    mMachine.After(coinsDelay, {&mMachine, [this] {
                                    if (mCoinsWanted) ShowCoins(BIG_WIN);
                                }});
}

void CTitleCelebration::ShowCoins(WinStage stage) {
    // StopCoins stops the last stage's shower as well, so it has to come before Play.
    if (stage == MEGA_WIN) StopCoins();
    if (mStageCoins[stage]) mStageCoins[stage]->Play();
    CSoundManager* manager = CSoundManager::GetInstance();
    if (stage == BIG_WIN && manager) manager->PlayBigwinCoin();
}

void CTitleCelebration::EndStages() {
    DimReels(false);
    mCoinsWanted = false;
    StopCoins();
    if (CSoundManager* manager = CSoundManager::GetInstance()) manager->StopBigwinCoin();
}

void CTitleCelebration::DimReels(bool dim) {
    // StartCoins asks for the shade at each stage, but only a change may play its animation.
    if (!mReelShade || dim == mReelsDimmed) return;
    mReelsDimmed = dim;
    mReelShade->Owner()->SetActive(true);
    mReelShade->Play(dim ? "in" : "out");
}

void CTitleCelebration::StopCoins() {
    for (auto& coins : mStageCoins)
        if (coins) coins->Stop();
}

void CTitleCelebration::FadeOutBigMusic() {
    for (int music : mSounds.Ids().bigWins)
        mSounds.FadeMusic(music);
}
