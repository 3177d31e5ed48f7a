#pragma once

#include <vector>

#include "engine/callback.h"
#include "slot/reel_motion.h"
#include "slot/symbol_cell.h"

// Where a reel's cells stand and how fast they move. Heights are those of the cells' parent.
struct ReelBase {
    float moveSpeed = 0;         // units a second
    float stepHeight = 0;        // from cell to cell
    float bottomLimit = 0;       // the lowest row at rest
    float bottomLimit2 = 0;      // the same for stop type 1
    float bottomOutsidePos = 0;  // a cell that reaches it goes back to the top
};

// The small jump before a spin and the settling after it.
struct ReelBound {
    enum Type { DOWN_BOUND_SMOOTH, DOWN_BOUND_SPRING };
    float upBoundTime = 0;  // of each half
    float upBoundDistance = 0;
    float downBoundTime = 0;
    float downBoundDistance = 0;
    Type downBoundType = DOWN_BOUND_SPRING;
    int bouncyMode = 0;  // of the spring, see CBouncyControl
};

// One reel: a belt of cells that runs downwards, is told its result while it runs, lays the result above the
// window and stops on it. The kinds of reels derive from it and say what happens to a cell that goes back to
// the top, and how a result is laid.
//
// Its machine configures it once, then for each spin:
//     SetMove(...); EnableTimeLimit(false);           runs on, whatever the time
//     Update(seconds)                                 each frame
//     SetResultSymbol(...); EnableTimeLimit(true);    stops when its spin time has passed
// and is called back when the result stands (the trigger), and once it has settled (the final callback).
class ReelCore {
  public:
    using OnSpinCompletedCallback = Callback<int>;  // with the reel's index

    virtual ~ReelCore() = default;

    // Set-up.
    void SetBaseInfo(const ReelBase& base);
    void SetMoveSpeedOnly(float moveSpeed);
    void SetBoundInfo(const ReelBound& bound);
    void SetTotalSpinTime(float time) { mTargetSpinTime = time; }
    void SetSpinCompleteTrigger(OnSpinCompletedCallback callback, int reelIndex);
    void SetFinalCallback(OnSpinCompletedCallback callback) { mFinalCallback = std::move(callback); }
    void EnableAccelator(bool isEnabled, float time);
    void RepositionAllSymbols();  // at rest, from the bottom limit up

    // The spin.
    virtual void SetMove(float startDelayTime, float totalSpinTime, bool isUpBoundEnabled,
                         bool isDownBoundEnabled);
    virtual void Update(float passedTime);
    void EnableTimeLimit(bool enabled) { mEnableTimeLimit = enabled; }
    bool CheckSpinTime() const { return mCurrentSpinTime >= mTargetSpinTime; }
    float GetTotalSpinTime() const { return mTargetSpinTime; }
    float GetCurrentSpinTime() const { return mCurrentSpinTime; }
    void SetCurrentSpinTime(float time) { mCurrentSpinTime = time; }
    void SetSpinSkip();
    bool IsSpinSkipped() const { return mIsSpinSkip; }
    bool IsCompleted() const { return !mIsMoving; }

    // The result, from top to bottom, and the cells that show it.
    virtual void SetResultSymbol(int row1, int row2, int row3);
    SymbolCell* GetResultCell(int row) const { return row >= 0 && row < 3 ? mFinal[row].Get() : nullptr; }

    // Runs faster while held back, and slower while it stops.
    void EnableSpeedUpControl(bool isEnabled, bool startNow);
    void EnableSpeedDownControl(bool isEnabled, bool startNow, bool onlyAfterSpeedUp = false);

    int GetReelIndex() const { return mReelIndex; }
    float GetBottomSymbolPos() const { return mCells.back()->GetY(); }
    float GetTopSymbolPos() const { return mCells.front()->GetY(); }

  protected:
    // A plain reel's result lies on three cells, the first of them so far from the end of the belt.
    static constexpr int kResultFromEnd = 7;

    struct Slowing {
        float time, end;       // seconds, and the speed factor reached in them
        bool handOver = true;  // after a speed-up it starts from there
    };
    explicit ReelCore(Slowing slowing) : mSlowing(slowing), mSpeedDown(slowing.time, 1, slowing.end) {}

    // A cell goes back to the top. `every other` is true for the first, third ... of one frame, counted from
    // the bottom; `stopping` once the result is laid.
    virtual void OnWrapCell(SymbolCell& cell, bool everyOther, bool stopping) = 0;
    // Shows the result on cells above the window and names them by SetFinalCell.
    virtual void PlaceResult() = 0;
    // Is called after each step of the belt, until the result is laid.
    virtual void OnScrolled() {}
    // Gives the height of the lowest cell that stays below a standing reel; lower ones go back to the top.
    virtual float GetLowestAtRest(const ReelBase& base) const { return base.bottomLimit; }

    void AddCell(SymbolCell* symbol);
    int CellCount() const { return int(mCells.size()); }
    SymbolCell* CellAt(int index) const;  // from the top; none outside
    void SetFinalCell(int row, SymbolCell* cell) { mFinal[row] = cell; }

    int mResultSymbol[3] = {-1, -1, -1};
    bool mUseSecondLimit = false;  // stops on bottomLimit2

  private:
    enum Mode { MODE_MOVE, MODE_UP_BOUND, MODE_DOWN_BOUND };

    void MoveUpBound(float seconds);
    void MoveSymbols(float seconds);
    void MoveDownBound(float seconds);
    float SpeedFactor(float seconds);
    void BeginStop();
    void StartSpeedDown();
    bool Approach(float distance);
    void ProcessMoveComplete();
    void SetDownBound();
    void Finish();
    void Reposition(float basePos);
    void MoveAllSymbol(float distance);
    void MoveAllSymbolFromBase(float distance);
    void CatchAllSymbol(float delta);

    ReelBase mBase;
    ReelBound mBound;
    OnSpinCompletedCallback mSpinCompleteTriggerCallback, mFinalCallback;
    int mReelIndex = 0;

    std::vector<Ref<SymbolCell>> mCells;  // from the top
    Ref<SymbolCell> mFinal[3];            // that hold the result, from the top

    Mode mMode = MODE_MOVE;
    bool mIsMoving = false;
    bool mEnableTimeLimit = true;
    bool mFinalStep = false;  // the result is laid and on its way down
    bool mIsSpinSkip = false;
    bool mIsDownBoundEnabled = false;
    bool mRising = false;  // the first half of the up bounce
    float mStartDelay = 0;
    float mTargetSpinTime = 0, mCurrentSpinTime = 0;
    float mLongestStep = 0;    // seconds of one frame, so that the belt never skips more than it holds
    float mBoundDistance = 0;  // of the running bounce

    struct SpeedSwitch {
        bool configured = false, running = false;
    };
    Slowing mSlowing;
    CSpeedControl mSpeedUp{0.3f, 1.0f, 1.2f};
    CSpeedControl mSpeedDown;
    SpeedSwitch mUp, mDown;
    bool mSpeedDownOnlyAfterUp = false;
    CAccelator mAccelator;
    CBouncyControl mBoundControl;
    float mAccelatorTime = 0;  // 0: full speed at once
};
