/*
 * Runs a five-reel machine of falling blocks on top of the expanding-symbol game, and stages the
 * change from day to night and back around free spins. A spin goes from StartReels, which sets the
 * columns shaking, through LayResult and EnableReelTimeLimit, which give them new faces and a time
 * to fall, to UpdateReels, which moves them until they rest. BreakBlocks, RaiseBlocks and EndNight
 * run as routines beside a HoldFor of matching length, so a change to their times must reach both.
 * They share the sky object that InitReel looks up.
 */
#include "titles/kelvarn/kelvarn_game.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "titles/kit/register_slot.h"

using namespace kelvarn;

namespace {

constexpr float kShakeTime = 0.3f, kSuspenseTime = 2.3f;
// Great wins are measured against the total bet, short ones in cells: 3 cells get the short
// jingle, 4 or 5 the long one.
constexpr int kGreatWin = 10, kShortWin = 3;

// The way into free spins and back.
constexpr float kBreakTime = 0.5f, kNightfall = 1, kZoomTime = 1, kReturnTime = 0.5f;
constexpr float kBlocksOut = 0.35f, kBlocksIn = 0.5f;
constexpr float kLastLook = 1, kDaybreak = 0.5f;

}  // namespace

CKelvarnGame::CKelvarnGame() : CKelvarnGame(std::make_unique<CSlotTitleApi>(kTitle)) {}

CKelvarnGame::CKelvarnGame(std::unique_ptr<CSlotTitleApi> api)
    : CExpandingGame(kTitle, kExpanding, std::move(api)) {}

// The popup is kept here under its own type because InitReel calls SetCarousel on it. It must be
// set before InitReel runs, or that step is skipped.
void CKelvarnGame::SetPopupUI(CKelvarnPopup* popup) {
    CExpandingGame::SetPopupUI(popup);
    mSkyPopup = popup;
}

// The reels

void CKelvarnGame::InitReel() {
    SymbolSprites sprites = LoadSymbolSprite();
    for (int r = 0; r < int(mBlockReels.size()); r++) {
        CKelvarnReelControl& reel = mBlockReels[size_t(r)];
        // The title's 6 cells fill the reel's 2 x 3 places from the top: 0 to 2 become the waiting
        // blocks, 3 to 5 those in the window. AddSymbol numbers them by the order of its calls.
        for (int i = 0; i < mTitle.reels.cells; i++) {
            Object* object = FindCellObject(r, i);
            if (!object) continue;
            CKelvarnSymbol* symbol = object->Add<CKelvarnSymbol>();
            symbol->SetSymbolSprite(sprites);
            symbol->SetRandomFrame();
            reel.AddSymbol(symbol);
        }
        reel.SetSpinCompleteTrigger({this, [this](int reelIndex) { OnShakeDone(reelIndex); }},
                                    {this, [this](int) { mSounds.PlayEffect(SND_FALL); }}, r);
        reel.RepositionAllSymbols();
    }

    Object* background = GetBackground();
    mSky = background ? CUIUtil::FindChild(background, "nbg") : nullptr;
    mTempleTitle = CUIUtil::FindChild(Owner(), "title");
    mLight = CUIUtil::FindChild(Owner(), "light");
    CUIUtil::Show(mLight, false);
    if (!background) return;
    CUIUtil::Show(mSky.Get(), "sym", false);
    CUIUtil::Show(mSky.Get(), "symani", false);
    Object* carousel = CUIUtil::Show(background, "freesel", false);
    if (mSkyPopup) mSkyPopup->SetCarousel(carousel);
}

void CKelvarnGame::StartReels() {
    for (auto& reel : mBlockReels)
        reel.StartVibrator();
    mSounds.PlayEffect(SND_SHAKE, true);
}

void CKelvarnGame::LayResult() {
    for (size_t r = 0; r < mBlockReels.size(); r++) {
        // The answer lies row by row over five reels, so reel 2 takes entries 2, 7 and 12. They go
        // to the blocks waiting above and must be set before those fall in.
        const auto& symbols = mSpinResult->symbols;
        mBlockReels[r].SetResultSymbol(symbols[r], symbols[r + 5], symbols[r + 10]);
    }
}

// Before great wins, and when free spins are near, the blocks shake on in a holy light.
void CKelvarnGame::EnableReelTimeLimit() {
    bool isSuspense =
        GetExpandingResult().onSreel != 0 || WinRatio(GetFirstWin(), GetTotalBet()) >= kGreatWin;
    if (isSuspense) ShowLight(true);
    // The limit counts from StartReels, not from here. If the answer took 1 second, 0.3 has
    // already passed and the blocks fall at the next update, while 2.3 leaves them shaking for
    // another 1.3.
    for (auto& reel : mBlockReels)
        reel.StartDrop(isSuspense ? kSuspenseTime : kShakeTime);
}

void CKelvarnGame::OnShakeDone(int reelIndex) {
    // The reels start together and get the same limit, so they stop shaking in the same update.
    // The first one speaks for them, as the sound and the light are shared.
    if (reelIndex != 0) return;
    mSounds.StopEffect(SND_SHAKE);
    ShowLight(false);
}

void CKelvarnGame::ShowLight(bool visible) {
    CUIUtil::Show(mLight, visible);
    if (visible) {
        mSounds.PlayEffect(SND_LIGHT, true);
    } else {
        mSounds.StopEffect(SND_LIGHT);
    }
}

bool CKelvarnGame::UpdateReels(float seconds) {
    for (auto& reel : mBlockReels)
        reel.Update(seconds);
    // This is a separate pass because all_of stops at the first busy reel and would leave those
    // behind it without their update.
    return std::ranges::all_of(mBlockReels, [](auto& reel) { return reel.IsCompleted(); });
}

// During a fall this still gives the blocks that are leaving, so the new ones can be had here only
// after the reel has settled.
SymbolCell* CKelvarnGame::GetCell(int cell) const {
    return mBlockReels[size_t(ReelOf(cell))].GetFinalSymbol(RowOf(cell));
}

void CKelvarnGame::ShowBonusOnReels(int symbol) {
    const char* background = symbol == SUN ? "freesunbg" : symbol == IDOL ? "freegodbg" : "freesymbg";
    for (auto& reel : mBlockReels)
        reel.SetBonusSymbol(symbol, FindSprite(mTitle.reels.atlas, background));
}

// The result

void CKelvarnGame::PlayWin(int64_t win, int cells, bool isBonus) {
    // A win of ten bets or more in a plain spin without an award gets no jingle here. The same win
    // as a bonus, or within free spins, does.
    bool isStaged =
        !isBonus && !mIsFreespin && !AwardsFreeSpins() && WinRatio(win, GetTotalBet()) >= kGreatWin;
    if (win > 0 && !isStaged) StartRoutine(PlayJingle(cells > kShortWin ? SND_LONG_WIN : SND_WIN));
}

// It ends with the count that is about to begin.
Routine CKelvarnGame::PlayJingle(int sound) {
    mSounds.PlayEffect(sound);
    // The count is not running yet, so its start is awaited first. With the second wait alone the
    // jingle would stop at once.
    co_await Until([this] { return GetBetting().Counter().IsRunning(); });
    co_await Until([this] { return !GetBetting().Counter().IsRunning(); });
    mSounds.StopEffect(sound);
}

// Free spins

void CKelvarnGame::ShowFreespinAward() {
    CExpandingGame::ShowFreespinAward();
    if (mIsFreespin) return;
    // 2 + 0.5 + 1 = 3.5 seconds. BreakBlocks takes the first 2.5 and leaves the last one to the
    // sky.
    HoldFor(mTitle.freespinShowTime + kBreakTime + kNightfall);
    StartRoutine(BreakBlocks());
}

Routine CKelvarnGame::BreakBlocks() {
    co_await Seconds(mTitle.freespinShowTime);
    ClearPresentation();
    // The fade takes 0.35 of the 0.5 seconds the pieces are shown, so the blocks are gone before
    // the pieces are hidden.
    FadeBlocks(0, kBlocksOut);
    for (int cell = 0; cell < int(mSpinResult->symbols.size()); cell++)
        mAnimations.Show(BREAK, GetCellPlace(cell));
    mSounds.PlayEffect(SND_BREAK);
    co_await Seconds(kBreakTime);
    mAnimations.HideAll();
    GetBetting().StartFadeOut();
    CUIUtil::PlayState(mSky.Get(), "sunton");
    CUIUtil::PlayState(mTempleTitle.Get(), "hide");
}

void CKelvarnGame::EnterFreespins(bool more) {
    CExpandingGame::EnterFreespins(more);
    if (more) return KeepSunsShining();
    // 1 + 0.5 = 1.5 seconds: the zoom in RaiseBlocks, then its fade of the blocks.
    HoldFor(kZoomTime + kReturnTime);
    StartRoutine(RaiseBlocks());
}

// After an award within a series they stay until the next spin.
void CKelvarnGame::KeepSunsShining() {
    DimCells(~CellsWith(SUN));
    AnimateSymbols(SUN, AWARD, nullptr);
}

Routine CKelvarnGame::RaiseBlocks() {
    // The blocks turn clear at once, so that the fade at the end starts from nothing however they
    // stood before.
    for (int cell = 0; cell < int(mSpinResult->symbols.size()); cell++)
        if (SymbolCell* block = GetCell(cell)) block->SetColor({1, 1, 1, 0});
    int symbol = GetExpandingResult().bonusSymbol;
    // The cast makes a huge number of -1, so one test keeps out both no symbol and one past the
    // table.
    if (mSky && size_t(symbol) < mTitle.reels.symbols.size()) {
        std::string picture =
            Format("bg{0}", mTitle.reels.symbols[size_t(symbol)] + 1);  // "sw" is "bgw" there
        CUIUtil::ChangeImageSprite(CUIUtil::Show(mSky.Get(), "sym", true),
                                   FindSprite(mTitle.reels.atlas, picture));
    }
    CUIUtil::PlayState(mSky.Get(), "ntons");
    co_await Seconds(kZoomTime);
    GetBetting().StartFadeIn();
    CUIUtil::PlayState(mTempleTitle.Get(), "on");
    FadeBlocks(1, kBlocksIn);
}

void CKelvarnGame::LeaveFreespins() {
    CExpandingGame::LeaveFreespins();
    // EndNight takes 1 second of these 1.5 and leaves 0.5 to the brightening sky. The hold and the
    // music's timer run even when there is no sky.
    HoldFor(kLastLook + kDaybreak);
    After(kLastLook + kDaybreak, {this, [this] { mSounds.FadeInMusic(mTitle.sounds.music); }});
    StartRoutine(EndNight());
}

Routine CKelvarnGame::EndNight() {
    if (!mSky) co_return;
    CUIUtil::PlayState(CUIUtil::Show(mSky.Get(), "symani", true), "start");
    co_await Seconds(kLastLook);
    CUIUtil::Show(mSky.Get(), "symani", false);
    CUIUtil::Show(mSky.Get(), "sym", false);
    CUIUtil::PlayState(mSky.Get(), "ntos");
}

// After a series the day's music waits for daybreak.
void CKelvarnGame::PlayTune(int music) {
    // A tune asked for in GS_TOTAL_RESULT is dropped, since LeaveFreespins starts the music by its
    // own timer.
    if (mStatus != GS_TOTAL_RESULT) mSounds.FadeInMusic(music);
}

void CKelvarnGame::FadeBlocks(float alpha, float seconds) {
    for (int cell = 0; cell < int(mSpinResult->symbols.size()); cell++) {
        SymbolCell* block = GetCell(cell);
        if (!block) continue;
        // The child "freebg" has an image of its own, so it must be faded along with the block.
        for (Object* picture : {block->Owner(), block->Owner()->Find("freebg")})
            if (picture) TweenAlpha(picture->Get<Image>(), alpha, seconds);
    }
}

namespace kelvarn {

void Register() {
    RegisterSlot<CKelvarnGame, CSlotTitleBetting, CKelvarnPopup>(kTitle);
}

}  // namespace kelvarn
