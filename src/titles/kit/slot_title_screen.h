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
// result, the animations and lines of what it won. The other half (titles/kit/slot_title_game.h) says when.
class CSlotTitleScreen : public CGameInstance {
  public:
    const SlotTitleData& GetTitle() const { return mTitle; }
    CTitleSounds& Sounds() { return mSounds; }
    PictureRef FindSprite(std::string_view atlas, std::string_view name) const;  // of the title
    void OnScreenSizeChanged() override;

  protected:
    explicit CSlotTitleScreen(const SlotTitleData& title)
        : mTitle(title), mSounds(title.sounds), mLines(title.drawnLines) {}

    // The steps of the reels, in their order. A machine with something else in their place overrides them
    // all.
    virtual void StartReels();                 // they run until their result is known
    virtual bool IsHeld(int reelIndex) const;  // it stays as it is in this spin
    virtual void LayResult();                  // the result is known ...
    virtual void EnableReelTimeLimit();        // ... and when each reel stops
    virtual void ReleaseReel(int reelIndex);   // one of a suspense: its left neighbour stands
    virtual void OnSpinDone(int reelIndex);    // a reel stands
    virtual bool UpdateReels(float seconds);   // true once all stand
    virtual void SkipReels();
    virtual SymbolCell* GetCell(int cell) const;
    virtual Vec2 GetCellPlace(int cell) const;

    virtual void ShowLine(int /*win*/) {}  // of those given to RotateLines; -1 shows none

    template <class Reel, class Cell>
    void MakeReels() {
        MakeReels<Reel, Cell>([](Cell& cell, int) { cell.SetRandomFrame(); });
    }
    // `showFirst` gives each cell its first symbol: (cell, reel).
    template <class Reel, class Cell, class F>
    void MakeReels(F showFirst);
    template <class Reel>
    Reel& GetReel(int reelIndex) const {
        return static_cast<Reel&>(*mReels[size_t(reelIndex)]);
    }
    template <class Result>
    const Result& GetResult() const {
        return static_cast<const Result&>(*mSpinResult);
    }
    bool IsLastReel(int reelIndex) const { return reelIndex == mTitle.reels.reels - 1; }

    // The cells of the result, numbered row by row.
    static constexpr int kRows = 3;
    SymbolSprites LoadSymbolSprite() const;
    int ReelOf(int cell) const { return cell % mTitle.reels.reels; }
    int RowOf(int cell) const { return cell / mTitle.reels.reels; }
    virtual void ShowAllFinalSymbol();
    // An animation over each winning cell in place of its symbol; the others dim. Covered cells are left out.
    void AnimateWins(int winMask, int coveredMask);
    struct CellAni {
        int index;
        const char* state = nullptr;
    };
    virtual CellAni GetWinAni(int cell) const;
    // `animation` over each cell that shows the symbol.
    void AnimateSymbols(int symbol, int animation, const char* state);
    void AnimateSymbols(int symbol, const char* state) { AnimateSymbols(symbol, symbol, state); }
    // An animation on each of a reel's cells that shows the symbol, until the result is shown; whether any
    // did.
    bool ShowOnCells(int reelIndex, int symbol, int animation, const char* state = nullptr);
    void PlayGreeting() { mGreetings = mSounds.PlayNext(mTitle.sounds.greetings, mGreetings); }
    bool HasGreeted() const { return mGreetings > 0; }  // in this spin
    // Shows one after the other, until the next spin. The first pass may be faster.
    void RotateLines(int count, float firstPassTime = kLineTime);
    bool IsFirstPass() const { return mLinePasses == 0; }
    void EndFirstPass() { mLinePasses = std::max(mLinePasses, 1); }
    void DimCells(int mask);
    int CellsWith(int symbol) const;
    void ClearPresentation();
    void ShowGround(bool free);
    static void ShowState(const Ref<Object>& object, const char* state);  // one of its animations
    void MarkHeldCells(int mask);  // besides those that are marked already
    void ClearHeldMarks();

    Object* GetBackground() const { return mGameBg.Get(); }  // behind the machine; may be none

    // By the machine: at its start, each frame, and at its end.
    void InitScreen();
    void InitLines(std::span<const CPayline5x3> paylines, Text* credit);
    void UpdateLines();
    void DeleteScreen();

    const SlotTitleData& mTitle;
    CTitleSounds mSounds;
    CWinAniPool mAnimations;
    CWinLines mLines;  // once the pay tables are there
    std::shared_ptr<const SlotScreen> mSpinResult;
    int mFirstHeldReel = kNoReelHeld;  // suspense: this reel and those after it wait for their left neighbour
    static constexpr int kNoReelHeld = 100;

  private:
    void ConfigureReel(ReelCore& reel, int reelIndex);
    void PlayReelSound();
    void ShowSuspenseFrame(int reelIndex);
    void Dim(SymbolCell& cell, float grey, float alpha);
    void FindHeldMarks();

    CGameBackground mGameBg;
    std::vector<std::unique_ptr<ReelCore>> mReels;
    std::vector<Ref<Object>> mSuspenseFrames;  // of the last reels
    std::vector<Ref<Object>> mHeldMarks;       // by cell

    int mGreetings = 0;      // reels that greeted a free-spin symbol in this spin
    size_t mReelSounds = 0;  // so far
    int mReelSound = 0;      // that runs

    static constexpr float kLineTime = 1;
    int mLineCount = 0, mCurrentLine = 0, mLinePasses = 0;
    float mFirstPassTime = kLineTime;
    CMyTime mLineTime;
};

template <class Reel, class Cell, class F>
void CSlotTitleScreen::MakeReels(F showFirst) {
    const ReelStyle& style = mTitle.reels;
    SymbolSprites sprites = LoadSymbolSprite();
    for (int r = 0; r < style.reels; r++) {
        auto reel = std::make_unique<Reel>();
        ConfigureReel(*reel, r);
        for (int i = 1; i <= style.cells; i++) {
            Object* object =
                CUIUtil::FindChild(Owner(), Format(style.cellPath, r + 1, i, r / kRows + 1, r % kRows + 1));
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
