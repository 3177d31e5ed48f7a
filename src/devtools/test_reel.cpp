/*
 * Builds one reel from the cells of the layout and spins it at the press of a button, with the
 * values to tune held as constants. OnStart links the button last, so a layout that lacks a cell
 * leaves the reel at rest. While a spin runs, OnUpdate hands the reel the seconds since its last
 * step and logs the whole time at the end.
 */
#include "devtools/test_reel.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"
#include "engine/bundles/resources.h"
#include "foundation/ui_util.h"

namespace {

// bottomOutsidePos lies one step below the limit: -83 - 128 = -211.
constexpr ReelBase kReelBase{
    .moveSpeed = 1800, .stepHeight = 128, .bottomLimit = -83, .bottomLimit2 = -83, .bottomOutsidePos = -211};
constexpr ReelBound kReelBound{.upBoundTime = 0.2f,
                               .upBoundDistance = 30,
                               .downBoundTime = 0.3f,
                               .downBoundDistance = 40,
                               .downBoundType = ReelBound::DOWN_BOUND_SPRING};
constexpr float kTotalSpinTime = 3, kTestSpinTime = 1;
constexpr int kCells = 8;

SymbolSprites LoadSampleSymbols() {
    auto sprites = std::make_shared<std::vector<PictureRef>>();
    for (const char* name : {"prize_bell", "prize_cherry", "prize_gem", "prize_star", "prize_crown"})
        sprites->push_back(Resources::LoadSprite(name));
    return sprites;
}

}  // namespace

void CTestReel::OnStart() {
    // Has to come before AddCells, which gives the cells random frames.
    CRandomUtil::InitRandom();
    mReel.SetBaseInfo(kReelBase);
    mReel.SetTotalSpinTime(kTotalSpinTime);
    mReel.SetBoundInfo(kReelBound);
    mReel.EnableTimeLimit(true);
    if (!AddCells()) return;
    mReel.RepositionAllSymbols();
    mReel.SetResultSymbol(0, 1, 2);  // a reel can't stop on nothing
    mTime.Catch();
    CUIUtil::AddButtonListener(Owner(), "UIRoot/ButtonMove", {this, [this] { OnClickMove(); }});
}

bool CTestReel::AddCells() {
    const SymbolSprites sprites = LoadSampleSymbols();
    for (int i = 1; i <= kCells; ++i) {
        Object* cell = CUIUtil::FindChild(Owner(), Format("UIRoot/Mask/ReelRoot/f{0}", i));
        // Cells found before the missing one are already in the reel, so after a false it must not
        // be spun.
        if (!cell) return false;
        CSymbolObject* symbol = cell->Add<CSymbolObject>();
        symbol->SetSymbolSprite(sprites);
        symbol->SetRandomFrame();
        mReel.AddSymbol(symbol);
    }
    return true;
}

void CTestReel::OnClickMove() {
    if (mOnMove) return;
    mReel.SetMove(0, kTestSpinTime, false, true);
    // mTime stands still between spins. Without this the first step would cover the whole idle
    // time, say 10 s.
    mTime.Catch();
    mTimeTest.Catch();
    mOnMove = true;
}

void CTestReel::OnUpdate(float) {
    if (!mOnMove) return;
    // Asked before the step, so the end is noticed one frame later and the logged time includes
    // that frame.
    if (mReel.IsCompleted()) {
        mOnMove = false;
        return LogInfo(Format("total spin time : {0:0.###}", mTimeTest.GetSecond()));
    }
    mReel.Update(mTime.GetSecond());
    mTime.Catch();
}
