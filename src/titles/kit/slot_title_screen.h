#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "base/format.h"
#include "foundation/ui_util.h"
#include "slot/game_background.h"
#include "slot/game_instance.h"
#include "slot/reel_core.h"
#include "titles/kit/slot_title.h"
#include "titles/kit/title_sounds.h"
#include "titles/kit/win_ani_pool.h"
#include "titles/kit/win_lines.h"

// The half of a title's machine that is seen: the reels with their stops and their suspense, the cells of the
// result, and the animations and lines of what it won. The other half (titles/kit/slot_title_game.h) says
// when. Reels count from 0 from the left; cells count from 0 row by row, and a mask has a bit for each.
class CSlotTitleScreen : public CGameInstance {
  public:
    const SlotTitleData& GetTitle() const { return mTitle; }
    CTitleSounds& Sounds() { return mSounds; }
    // Finds a picture in the title's bundle.
    PictureRef FindSprite(std::string_view atlas, std::string_view name) const;
    void OnScreenSizeChanged() override;

  protected:
    explicit CSlotTitleScreen(const SlotTitleData& title)
        : mTitle(title), mSounds(title.sounds), mLines(title.drawnLines, title.choices.reels.lines) {}

    // The steps of the reels, in their order. A machine with something else in place of reels overrides them
    // all.

    // Starts all reels but those whose cells are all held. They run until the result is known.
    virtual void StartReels();
    // Tells each reel its symbols, as soon as the result is known.
    virtual void LayResult();
    // Is asked next. The reel that it names and those after it stop with suspense.
    virtual int FindFirstSuspenseReel() const { return kNoSuspense; }
    // Then tells each reel when to stop.
    virtual void EnableReelTimeLimit();
    // Moves the reels in each frame of a spin, and answers true once all stand.
    virtual bool UpdateReels(float seconds);
    // Hurries the reels when the player skips, once the result is known.
    virtual void SkipReels();
    // Is called when a reel stands. A title greets its symbols here, then calls the kit's.
    virtual void OnSpinDone(int reelIndex);
    // Says whether that reel's stop has its sound.
    virtual bool IsStopHeard(int reelIndex) const;
    // Says whether the sound of the running reels is cut off when the last of them stands.
    virtual bool CutsReelSound() const { return true; }
    // Lets a reel of a suspense turn alone, when its left neighbour stands.
    virtual void ReleaseReel(int reelIndex);

    // The steps of the result's display.

    // Gives the object that shows a cell of the result, and the cell's centre below the animations' parent.
    virtual SymbolCell* GetCell(int cell) const;
    virtual Vec2 GetCellPlace(int cell) const { return mCellPlaces[size_t(cell)]; }
    // Says which template, and which of its states, AnimateWins shows over a winning cell.
    struct CellAni {
        int index;
        const char* state = nullptr;
        Vec2 shift{};  // It stands so far from the cell's centre.
    };
    virtual CellAni GetWinAni(int cell) const;
    // Shows one of the wins that take turns, or none for -1. The kit draws those given to RotateWins.
    virtual void ShowLine(int win);
    // Gives all cells their plain look back, before a spin and around an award.
    virtual void ShowAllFinalSymbol();

    // What the steps work with: the reels.

    // Builds the reels. Each cell begins with a random symbol, or as `showFirst(cell, reel)` says.
    template <class Reel, class Cell>
    void MakeReels() {
        MakeReels<Reel, Cell>([](Cell& cell, int) { cell.SetRandomFrame(); });
    }
    template <class Reel, class Cell, class F>
    void MakeReels(F showFirst);
    SymbolSprites LoadSymbolSprite() const;
    Object* FindCellObject(int reel, int place) const;  // from the top of its belt
    template <class Reel>
    Reel& GetReel(int reelIndex) const {
        return static_cast<Reel&>(*mReels[size_t(reelIndex)]);
    }
    bool IsLastReel(int reelIndex) const { return reelIndex == mTitle.reels.reels - 1; }
    // Plays the next of the rising tones; each spin begins with the first one.
    void PlayGreeting() { mGreetings = mSounds.PlayNext(mTitle.sounds.greetings, mGreetings); }
    bool HasGreeted() const { return mGreetings > 0; }

    // The result and its cells.

    static constexpr int kRows = 3;
    template <class Result>
    const Result& GetResult() const {
        return static_cast<const Result&>(*mSpinResult);
    }
    int ReelOf(int cell) const { return cell % mTitle.reels.reels; }
    int RowOf(int cell) const { return cell / mTitle.reels.reels; }
    int CellsWith(int symbol) const;
    // Shows an animation in place of each winning cell and dims the others. Covered cells are left alone.
    void AnimateWins(int winMask, int coveredMask);
    // Does the same for a win that is certain, so that it dims all cells when none of them has won.
    void ShowWinCells(int winMask, int coveredMask = 0);
    // Shows an animation in place of each cell with the symbol.
    void AnimateSymbols(int symbol, int animation, const char* state);
    void AnimateSymbols(int symbol, const char* state) { AnimateSymbols(symbol, symbol, state); }
    // Hangs a landing effect on each of the reel's cells with the symbol, and says whether there was one.
    bool ShowOnCells(int reelIndex, int symbol, int animation, const char* state = nullptr);
    void DimCells(int mask);
    // Marks cells as held by the free spins, besides those that are marked already.
    void MarkHeldCells(int mask);
    void ClearHeldMarks();
    // Ends all lines and animations, and shows the plain symbols.
    void ClearPresentation();

    // Wins that take turns.

    // Calls ShowLine for one after the other until the next spin. Each stands for some seconds, which may be
    // fewer in the first pass.
    void RotateLines(int count, float firstPassTime = kLineTime, float laterTime = kLineTime);
    // Does the same for the wins of the current result, which the kit's ShowLine can draw.
    template <class Win>
    void RotateWins(const std::vector<Win>& wins, float seconds = kLineTime);
    // Changes how long each stands, from the one that shows now on.
    void SetLineTime(float seconds) { mFirstPassTime = mLaterPassTime = seconds; }
    bool IsFirstPass() const { return mLinePasses == 0; }
    void EndFirstPass() { mLinePasses = std::max(mLinePasses, 1); }

    // The surroundings.

    // Gives the title's scenery, if it has any.
    Object* GetBackground() const { return mGameBg.Get(); }
    // Shows the record's `ground`, or its `freeGround`.
    void ShowGround(bool free);
    // Shows an object and plays one of its states.
    static void ShowState(const Ref<Object>& object, const char* state);
    // Aims the next zoom of the machine, and gives the time that it is to take.
    float AimZoom(const MachineZoom& zoom);

    // The machine calls these at its start, when the tables have come, in each frame, and at its end.
    void InitScreen();
    void FindCellPlaces();  // once the reels stand
    void InitLines(std::span<const CPayline5x3> paylines, Text* credit);
    void UpdateLines();
    void DeleteScreen();

    const SlotTitleData& mTitle;
    CTitleSounds mSounds;
    CWinAniPool mAnimations;
    CWinLines mLines;
    std::shared_ptr<const SlotScreen> mSpinResult;  // It stays until the next spin's result is known.
    int mFirstSuspenseReel = kNoSuspense;           // This is what FindFirstSuspenseReel said of it.

  private:
    void ConfigureReel(ReelCore& reel, int reelIndex);
    bool IsHeld(int reelIndex) const;
    void PlayReelSound();
    void PlaySuspenseSound(int reelIndex);
    void EndSuspense();
    void ShowSuspenseFrame(int reelIndex);
    void Dim(SymbolCell& cell, float grey, float alpha);
    void FindHeldMarks();
    Object* FindAnimationParent() const;

    CGameBackground mGameBg;
    std::vector<std::unique_ptr<ReelCore>> mReels;
    std::vector<Vec2> mCellPlaces;             // by reel, row after row
    std::vector<Ref<Object>> mSuspenseFrames;  // These belong to the last reels.
    std::vector<Ref<Object>> mHeldMarks;       // There is one for each cell.

    int mGreetings = 0;      // So many tones have been played in this spin.
    size_t mReelSounds = 0;  // So many spins have had a reel sound.
    int mReelSound = 0;      // This is the latest one.

    static constexpr float kLineTime = 1;
    std::vector<const LineWin*> mDrawnWins;  // These point into the current result.
    int mLineCount = 0, mCurrentLine = 0, mLinePasses = 0;
    float mFirstPassTime = kLineTime, mLaterPassTime = kLineTime;
    CMyTime mLineTime;
};

template <class Win>
void CSlotTitleScreen::RotateWins(const std::vector<Win>& wins, float seconds) {
    mDrawnWins.clear();
    for (const LineWin& win : wins)
        mDrawnWins.push_back(&win);
    RotateLines(int(wins.size()), seconds, seconds);
}

template <class Reel, class Cell, class F>
void CSlotTitleScreen::MakeReels(F showFirst) {
    const ReelStyle& style = mTitle.reels;
    SymbolSprites sprites = LoadSymbolSprite();
    for (int r = 0; r < style.reels; r++) {
        auto reel = std::make_unique<Reel>();
        ConfigureReel(*reel, r);
        for (int i = 0; i < style.cells; i++) {
            Object* object = FindCellObject(r, i);
            if (!object) continue;
            Cell* cell = object->Add<Cell>();
            cell->SetSymbolSprite(sprites);
            cell->SetDepthInfo(style.depth, style.depth + 1, style.specialSymbol);
            showFirst(*cell, r);
            cell->RefreshSortingOrder();
            reel->AddSymbol(cell);
        }
        reel->RepositionAllSymbols();
        mReels.push_back(std::move(reel));
    }
}
