/*
 * Runs what is seen and heard of the reels, the suspense, the winning cells and the lines.
 * StartReels sets the reels turning without a time limit; LayResult gives them their symbols,
 * EnableReelTimeLimit lets them stop, and UpdateReels moves them until all stand. OnSpinDone takes
 * each stop and releases the next reel of a suspense. The win display works on mSpinResult, in
 * which cells are counted row by row, so that bit n of a mask and entry n of the symbols mean the
 * same cell. ClearPresentation takes that display down again.
 */
#include "titles/kit/slot_title_screen.h"

#include <algorithm>

#include "base/random_util.h"
#include "engine/motion/animation.h"

// Start and end

void CSlotTitleScreen::InitScreen() {
    if (const char* scenery = mTitle.background; *scenery)
        mGameBg.Init(GetGameAsset(), scenery, mTitle.backgroundHeight);
    // The frames belong to the last reels. With 5 reels and 3 frames, frame 1 is looked up with
    // the numbers 1 and 3, frame 3 with 3 and 5.
    const int unframed = mTitle.reels.reels - mTitle.reels.framedReels;
    for (int i = 1; i <= mTitle.reels.framedReels; i++)
        mSuspenseFrames.push_back(
            CUIUtil::FindChild(Owner(), Format(mTitle.reels.suspenseFrame, i, unframed + i)));
    // No reel has the index -1, so this hides all frames. The list must be filled before, because
    // ShowSuspenseFrame indexes it up to framedReels.
    ShowSuspenseFrame(-1);
    FindHeldMarks();
    ShowGround(false);
    CAssetInfo* asset = GetGameAsset();
    if (!asset) return;
    mAnimations.Init(FindAnimationParent(), *asset, mTitle.animations.templates);
    mSounds.Init(*asset);
}

Object* CSlotTitleScreen::FindAnimationParent() const {
    const char* path = mTitle.animations.parent;
    Object* parent = *path ? Owner()->Find(path) : nullptr;
    // An empty path and one that leads nowhere both end at the owner, so animations still have a
    // parent.
    return parent ? parent : Owner();
}

void CSlotTitleScreen::InitLines(std::span<const CPayline5x3> paylines, Text* credit) {
    if (!GetGameAsset() || paylines.empty()) return;
    std::vector<Vec2> centers;
    for (int cell = 0; cell < kRows * mTitle.reels.reels; cell++)
        centers.push_back(GetCellPlace(cell));
    mLines.Init(Owner(), *GetGameAsset(), std::move(centers), paylines, credit);
}

void CSlotTitleScreen::OnScreenSizeChanged() {
    mGameBg.FitScreen();
}

void CSlotTitleScreen::DeleteScreen() {
    mGameBg.Delete();
    mSounds.StopAll();
}

// Reels

void CSlotTitleScreen::ConfigureReel(ReelCore& reel, int reelIndex) {
    const ReelStyle& style = mTitle.reels;
    reel.SetBaseInfo(style.base);
    reel.SetBoundInfo(style.bound);
    reel.EnableAccelator(style.accelatorTime > 0, style.accelatorTime);
    SlowDown slowDown = mTitle.choices.reels.slowDown;
    // The last argument is true only when the title slows its reels after a suspense alone; with
    // Never the whole control is off.
    reel.EnableSpeedDownControl(slowDown != SlowDown::Never, false, slowDown == SlowDown::AfterSuspense);
    reel.SetSpinCompleteTrigger({this, [this](int stopped) { OnSpinDone(stopped); }}, reelIndex);
}

SymbolSprites CSlotTitleScreen::LoadSymbolSprite() const {
    return LoadSymbols(GetGameAsset(), mTitle.reels.atlas, mTitle.reels.symbols);
}

PictureRef CSlotTitleScreen::FindSprite(std::string_view atlas, std::string_view name) const {
    return GetGameAsset() ? GetGameAsset()->LoadSprite(atlas, name) : nullptr;
}

void CSlotTitleScreen::StartReels() {
    mGreetings = 0;
    PlayReelSound();
    const ReelStyle& style = mTitle.reels;
    float place = 0;
    for (int r = 0; r < int(mReels.size()); r++) {
        // A held reel takes no place in the order. If reel 0 is held, reel 1 gets place 0, so it
        // starts at once and stops at firstStop.
        if (IsHeld(r)) continue;
        ReelCore& reel = *mReels[size_t(r)];
        // The first moving reel gets no random extra.
        float spread = place > 0 ? CRandomUtil::GetUnitValue(style.stopSpread) : 0;
        reel.SetMove(style.startDelay * place, style.firstStop + style.stopDelay * place + spread,
                     style.jumps, true);
        // The reel turns on until EnableReelTimeLimit gives it a limit, since the answer may come
        // later than its stop time.
        reel.EnableTimeLimit(false);
        place++;
    }
}

// By the result on screen: nothing else can land on it in this series.
bool CSlotTitleScreen::IsHeld(int reelIndex) const {
    if (!mIsFreespin || !mSpinResult) return false;
    // Steps down the column: with 5 reels, reel 2 has the cells 2, 7 and 12. One cell that is not
    // held is enough to let the reel turn.
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += mTitle.reels.reels)
        if (!(mSpinResult->newFreespinMask >> cell & 1)) return false;
    return true;
}

void CSlotTitleScreen::PlayReelSound() {
    const SoundStyle& sounds = mTitle.sounds;
    SpinSound when = mTitle.choices.panel.spinSound;
    if (when == SpinSound::WithEverySpin || when == SpinSound::OnPressAndWithEverySpin)
        mSounds.PlayEffect(sounds.spin);
    // Free spins have no reel sound here and do not advance the rotation. With 3 sounds, the
    // fourth base spin plays the first one again.
    if (mIsFreespin || sounds.reels.empty()) return;
    mReelSound = sounds.reels[mReelSounds++ % sounds.reels.size()];
    mSounds.PlayEffect(mReelSound, sounds.reelsLoop);
}

void CSlotTitleScreen::LayResult() {
    for (int r = 0; r < int(mReels.size()); r++) {
        // The symbols lie row by row: with 5 reels, reel 1 takes the entries 1, 6 and 11 from top
        // to bottom.
        auto symbol = [&](int row) { return mSpinResult->symbols[size_t(row) * mReels.size() + size_t(r)]; };
        mReels[size_t(r)]->SetResultSymbol(symbol(0), symbol(1), symbol(2));
    }
}

// The moving reels stop one after the other; when the answer came late, from now on. Those of a suspense
// wait. A held reel still has the times of an earlier spin, so it says nothing about this answer.
void CSlotTitleScreen::EnableReelTimeLimit() {
    auto first = std::ranges::find_if(mReels, [](auto& reel) { return !reel->IsCompleted(); });
    // When no reel moves, late stays false, so first is dereferenced below only if it points to a
    // reel.
    bool late = first != mReels.end() && (*first)->CheckSpinTime();
    float left = mTitle.reels.lateStop;
    for (int r = 0; r < int(mReels.size()); r++) {
        ReelCore& reel = *mReels[size_t(r)];
        if (reel.IsCompleted()) continue;
        bool waits = r >= mFirstSuspenseReel;
        reel.EnableTimeLimit(!waits);
        if (waits) {
            // Only the length is set here. The reel has no limit until ReleaseReel restarts its
            // clock, so it then turns for all of suspenseTime.
            reel.SetTotalSpinTime(mTitle.reels.suspenseTime);
        } else if (late) {
            float spread = &reel == first->get() ? 0 : CRandomUtil::GetUnitValue(mTitle.reels.lateSpread);
            // Moves the clock forward so that just left + spread remain. With a total of 3
            // seconds, 0.5 left and no spread, it is set to 2.5; if more should remain than the
            // total, it starts from 0.
            reel.SetCurrentSpinTime(std::max(reel.GetTotalSpinTime() - left - spread, 0.0f));
        }
        left += mTitle.reels.stopDelay;
    }
}

bool CSlotTitleScreen::UpdateReels(float seconds) {
    // All reels are updated before any is asked, so one that still turns does not keep the others
    // from moving.
    for (auto& reel : mReels)
        reel->Update(seconds);
    return std::ranges::all_of(mReels, [](auto& reel) { return reel->IsCompleted(); });
}

void CSlotTitleScreen::SkipReels() {
    for (auto& reel : mReels)
        reel->SetSpinSkip();
}

void CSlotTitleScreen::OnSpinDone(int reelIndex) {
    const SoundStyle& sounds = mTitle.sounds;
    // A first entry of 0 means that the title has no stop sounds of its own for free spins.
    const auto& stops = mIsFreespin && sounds.freespinStops[0] ? sounds.freespinStops : sounds.stops;
    if (IsStopHeard(reelIndex)) mSounds.PlayEffect(stops[size_t(reelIndex)]);
    if (!IsLastReel(reelIndex)) {
        // Each stop hands on to the next reel. With reel 3 as the first of a suspense among 5, the
        // stop of reel 2 releases 3, that of 3 releases 4, and that of 4 ends the suspense.
        if (reelIndex + 1 >= mFirstSuspenseReel) ReleaseReel(reelIndex + 1);
        return;
    }
    if (CutsReelSound()) mSounds.StopEffect(mReelSound);
    if (mFirstSuspenseReel != kNoSuspense) EndSuspense();
}

bool CSlotTitleScreen::IsStopHeard(int reelIndex) const {
    FirstStopSound first = mTitle.choices.reels.firstStop;
    if (reelIndex == 0 && first == FirstStopSound::Always) return true;
    bool asksSecond = reelIndex == 0 && first == FirstStopSound::UnlessSecondSkipped;
    // A skipped reel stops silently. With UnlessSecondSkipped, reel 0 goes by the skip of reel 1
    // instead of its own.
    return !mReels[size_t(asksSecond ? 1 : reelIndex)]->IsSpinSkipped();
}

// The next reel of a suspense turns alone.
void CSlotTitleScreen::ReleaseReel(int reelIndex) {
    if (!CheckMachineAni()) PlayMachineAni(AimZoom(mTitle.reels.suspenseZoom));
    PlaySuspenseSound(reelIndex);
    ShowSuspenseFrame(reelIndex);
    ReelCore& reel = *mReels[size_t(reelIndex)];
    reel.EnableTimeLimit(true);
    // The reel has been turning since the start of the spin, and that time must not count towards
    // its suspense.
    reel.SetCurrentSpinTime(0);
    if (mTitle.reels.suspenseSpeedsUp) reel.EnableSpeedUpControl(true, true);
}

void CSlotTitleScreen::PlaySuspenseSound(int reelIndex) {
    SuspenseSound when = mTitle.choices.suspense.sound;
    if (when == SuspenseSound::AgainWhenEnded) return mSounds.KeepEffect(mTitle.sounds.suspense);
    // Any other choice plays the sound once per suspense, with its first reel.
    if (when == SuspenseSound::WithEachReel || reelIndex == mFirstSuspenseReel)
        mSounds.PlayEffect(mTitle.sounds.suspense);
}

void CSlotTitleScreen::EndSuspense() {
    mSounds.StopEffect(mTitle.sounds.suspense);
    ShowSuspenseFrame(-1);
    // With any other choice the zoom is left as it is here.
    if (mTitle.choices.suspense.zoomBack == SuspenseZoomBack::AtLastStop)
        StopMachineAni(mTitle.reels.suspenseZoomBack);
}

// Stores the target in the members and returns only the duration. Used as the argument of
// PlayMachineAni, it has set the target before the animation starts.
float CSlotTitleScreen::AimZoom(const MachineZoom& zoom) {
    mGameAniScale = zoom.scale;
    mGameAniPos = zoom.y;
    return zoom.seconds;
}

void CSlotTitleScreen::ShowSuspenseFrame(int reelIndex) {
    // The first frame belongs to this reel: 5 reels with 3 frames give reel 2.
    int first = mTitle.reels.reels - mTitle.reels.framedReels;
    for (int i = 0; i < mTitle.reels.framedReels; i++)
        CUIUtil::Show(mSuspenseFrames[size_t(i)], first + i == reelIndex);
}

// The cells of the result

SymbolCell* CSlotTitleScreen::GetCell(int cell) const {
    return mReels[size_t(ReelOf(cell))]->GetResultCell(RowOf(cell));
}

// The last cells of each belt show the result.
void CSlotTitleScreen::FindCellPlaces() {
    const Object* parent = FindAnimationParent();
    for (int row = 0; row < kRows; row++)
        for (int reel = 0; reel < mTitle.reels.reels; reel++) {
            // With 6 cells on a belt and kRows at 3, the rows are its places 3, 4 and 5, counted
            // from 0.
            const Object* cell = FindCellObject(reel, mTitle.reels.cells - kRows + row);
            // A cell that is not found still takes an entry, or all later cells would get the
            // place of a neighbour. Places are relative to the parent of the animations, not to
            // the reel.
            mCellPlaces.push_back(cell ? parent->FromWorld(cell->WorldPosition()) : Vec2{});
        }
}

Object* CSlotTitleScreen::FindCellObject(int reel, int place) const {
    // The path can use the reel's own number or its row and column in a grid. With kRows at 3,
    // reel 4 is number 5, in row 2 and column firstColumn + 1.
    const ReelStyle& style = mTitle.reels;
    return CUIUtil::FindChild(Owner(), Format(style.cellPath, reel + 1, place + 1, reel / kRows + 1,
                                              reel % kRows + style.firstColumn));
}

void CSlotTitleScreen::ShowAllFinalSymbol() {
    if (!mSpinResult) return;
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        SymbolCell* cell = GetCell(i);
        if (!cell) continue;
        cell->Show(true);
        cell->RestoreColor();
        // Takes back the shift made by Dim. With a form of 10, Dim moves frames 0 to 9 up to 10 to
        // 19, and this moves 10 to 19 down again.
        if (int form = mTitle.animations.dimmedForm) cell->ShiftFrame(form, 2 * form - 1, -form);
    }
}

void CSlotTitleScreen::AnimateWins(int winMask, int coveredMask) {
    // Without this test, a result that wins nothing would have all its uncovered cells dimmed.
    if (winMask != 0) ShowWinCells(winMask, coveredMask);
}

void CSlotTitleScreen::ShowWinCells(int winMask, int coveredMask) {
    const AnimationStyle& style = mTitle.animations;
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        SymbolCell* cell = GetCell(i);
        if (!cell || coveredMask >> i & 1) continue;
        bool won = winMask >> i & 1;
        auto [ani, state, shift] = GetWinAni(i);
        // The symbol turns transparent only if its animation could be shown; otherwise the still
        // symbol stays, so the cell is not empty. ShowAllFinalSymbol restores the colour.
        if (won && mAnimations.Show(ani, GetCellPlace(i) + shift, state)) cell->SetColor({1, 1, 1, 0});
        if (won) continue;
        Dim(*cell, style.losingGrey, style.losingAlpha);
    }
}

void CSlotTitleScreen::Dim(SymbolCell& cell, float grey, float alpha) {
    cell.SetColor({grey, grey, grey, alpha});
    if (int form = mTitle.animations.dimmedForm) cell.ShiftFrame(0, form - 1, form);
}

void CSlotTitleScreen::DimCells(int mask) {
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++)
        if (SymbolCell* cell = mask >> i & 1 ? GetCell(i) : nullptr)
            Dim(*cell, mTitle.animations.awardGrey, 1);
}

CSlotTitleScreen::CellAni CSlotTitleScreen::GetWinAni(int cell) const {
    int symbol = mSpinResult->symbols[size_t(cell)];
    // Animations are numbered like the symbols, so the symbol itself picks its template. Only the
    // special symbol asks for a state by name.
    return {symbol, symbol == mTitle.reels.specialSymbol ? mTitle.animations.specialWin : nullptr};
}

int CSlotTitleScreen::CellsWith(int symbol) const {
    int mask = 0;
    // Sets one bit for each matching cell: a symbol in cells 0 and 6 gives 1 + 64 = 65.
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++)
        if (mSpinResult->symbols[size_t(i)] == symbol) mask |= 1 << i;
    return mask;
}

void CSlotTitleScreen::AnimateSymbols(int symbol, int animation, const char* state) {
    for (int i = 0; i < int(mSpinResult->symbols.size()); i++) {
        if (mSpinResult->symbols[size_t(i)] != symbol || !mAnimations.Show(animation, GetCellPlace(i), state))
            continue;
        // Reached only when the animation is shown. The cell is switched off here, not made
        // transparent, and ShowAllFinalSymbol shows it again.
        if (SymbolCell* cell = GetCell(i)) cell->Show(false);
    }
}

bool CSlotTitleScreen::ShowOnCells(int reelIndex, int symbol, int animation, const char* state) {
    bool shown = false;
    for (int cell = reelIndex; cell < int(mSpinResult->symbols.size()); cell += mTitle.reels.reels) {
        if (mSpinResult->symbols[size_t(cell)] != symbol || !GetCell(cell)) continue;
        // The animation goes onto the cell's own object and the symbol stays visible. The answer
        // says whether a matching cell was found, not whether its animation could play.
        mAnimations.ShowOn(GetCell(cell)->Owner(), animation, state);
        shown = true;
    }
    return shown;
}

void CSlotTitleScreen::ShowGround(bool free) {
    for (const char* name : {mTitle.ground, mTitle.freeGround})
        if (*name) CUIUtil::Show(Owner(), name, (name == mTitle.freeGround) == free);
}

void CSlotTitleScreen::ShowState(const Ref<Object>& object, const char* state) {
    CUIUtil::Show(object, true);
    CUIUtil::PlayState(object.Get(), state);
}

void CSlotTitleScreen::FindHeldMarks() {
    if (!*mTitle.reels.heldMark) return;
    // Marks are numbered from 1 and cells from 0, so mark 1 belongs to cell 0. A gap in the
    // numbers ends the search, and cells beyond it have no mark.
    while (Object* mark = Owner()->Find(Format(mTitle.reels.heldMark, mHeldMarks.size() + 1)))
        mHeldMarks.push_back(mark);
    ClearHeldMarks();
}

void CSlotTitleScreen::MarkHeldCells(int mask) {
    // Marks are only added, so a mask of newly held cells is enough; earlier marks stay until
    // ClearHeldMarks.
    for (size_t cell = 0; cell < mHeldMarks.size(); cell++)
        if (mask >> cell & 1) CUIUtil::Show(mHeldMarks[cell], true);
}

void CSlotTitleScreen::ClearHeldMarks() {
    for (auto& mark : mHeldMarks)
        CUIUtil::Show(mark, false);
}

void CSlotTitleScreen::ClearPresentation() {
    mDrawnWins.clear();
    // A count of 0 hides the current line and stops UpdateLines from bringing up another.
    RotateLines(0);
    ShowAllFinalSymbol();
    mAnimations.HideAll();
}

// The winning lines

void CSlotTitleScreen::RotateLines(int count, float firstPassTime, float laterTime) {
    mLineCount = count;
    mCurrentLine = mLinePasses = 0;
    mFirstPassTime = firstPassTime;
    mLaterPassTime = laterTime;
    // Restarts the clock, so that the first line gets its full time.
    mLineTime.Catch();
    ShowLine(count > 0 ? 0 : -1);
}

void CSlotTitleScreen::ShowLine(int win) {
    // Catches the -1 that means no line, and also a count larger than the list of drawn wins.
    if (win < 0 || win >= int(mDrawnWins.size())) return mLines.Hide();
    mLines.Show(*mDrawnWins[size_t(win)]);
}

void CSlotTitleScreen::UpdateLines() {
    if (mLineCount == 0 || mLineTime.GetSecond() < (IsFirstPass() ? mFirstPassTime : mLaterPassTime)) return;
    mLineTime.Catch();
    mCurrentLine = (mCurrentLine + 1) % mLineCount;
    if (mCurrentLine == 0) mLinePasses++;
    ShowLine(mCurrentLine);
}
