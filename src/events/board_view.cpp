/*
 * Lays out the ring of cells and moves the avatar, the dice and the prize over it at a caller's
 * word. Cell numbers run from 0 to 31 and index one table of places for both cells and avatar, so
 * the figure lands exactly on a cell. WalkTo and PlayDiceAni start a motion and return at once, so
 * the caller has to time what follows.
 */
#include "events/board_view.h"

#include "base/format.h"
#include "base/number_util.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "net/profile_loader.h"

namespace {

// From the start below to the left, over the top and back.
constexpr Vec2 kPlaces[CBoardView::kCells] = {
    {0, -287},   {-82, -227}, {-131, -194}, {-182, -166}, {-235, -134}, {-286, -105}, {-342, -73},
    {-394, -45}, {-517, -12}, {-431, 36},   {-374, 62},   {-321, 95},   {-268, 123},  {-206, 148},
    {-148, 174}, {-88, 205},  {-3, 240},    {78, 203},    {130, 173},   {184, 147},   {246, 118},
    {306, 90},   {360, 65},   {414, 34},    {508, -18},   {395, -49},   {343, -83},   {293, -116},
    {238, -146}, {178, -179}, {123, -200},  {68, -230}};
// The corners are cells 0, 8, 16 and 24. By kPlaces the way leads left up to cell 8, right from
// there over the top to 24, then left again to the start.
constexpr int kTurnRight = 8, kTop = 16, kTurnLeft = 24, kCorners = 8;
constexpr float kCornerSize = 1.45f;
constexpr float kSize = 0.6f;
// Indexed by power - 1, so the power must be 1 to 3.
constexpr float kDiceTimes[] = {0.533f, 0.933f, 1}, kDicePause = 0.5f;

}  // namespace

void CBoardView::OnWake() {
    mPlayer = CUIUtil::FindChild(Owner(), "Board/player");
    mPlayerAni = CUIUtil::FindChildSkeletonAnimation(Owner(), "Board/player");
    mResult = CUIUtil::FindChild(Owner(), "result");
    for (int i = 0; i < kCells; ++i)
        PlaceCell(i);
    // Cell 0 is the lowest, but PlaceCell leaves 17 to 31 in the scene's own order, so the start
    // has to be lifted over them.
    if (mCells[0]) mCells[0]->MoveToFront();
    if (const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile())
        mSkin.Set(profile->GetAvatar());
    if (mPlayerAni) mPlayerAni->Clear();  // The figure stands from the start, but undressed.
    HideDice();
    HidePrize();
}

// What is further up lies behind.
void CBoardView::PlaceCell(int index) {
    Object* cell = CUIUtil::FindChild(Owner(), Format("Board/BLOCK/{0}", index + 1));
    mCells[size_t(index)] = cell;
    if (!cell) return;
    cell->SetPosition(kPlaces[index]);
    if (index % kCorners == 0) cell->SetScale(kCornerSize);
    // Going up, a cell slips behind the one before it, which leaves the top one, 16, rearmost.
    if (index <= kTop) cell->MoveToBack();
}

void CBoardView::Stand(int cell) {
    if (mPlayer) mPlayer->SetPosition(kPlaces[cell]);
    Face(cell);
    Play("stand");
}

void CBoardView::WalkTo(int cell, float seconds) {
    // Linear easing keeps the pace even, so that steps from cell to cell join into one walk.
    if (mPlayer) TweenPosition(mPlayer.Get(), kPlaces[cell], seconds).SetEase(Ease::Linear);
    Play("walk");
}

void CBoardView::Laugh() {
    Play("laugh", false);
}

void CBoardView::ShowAvatar(bool visible) {
    CUIUtil::Show(mPlayer, visible);
}

// The figure looks to the left.
void CBoardView::Face(int cell) {
    const bool isRight = cell >= kTurnRight && cell < kTurnLeft;
    if (mPlayer) mPlayer->SetScale(Vec2{isRight ? -kSize : kSize, kSize});
}

void CBoardView::Play(const char* animation, bool looping) {
    const std::string name = Format("{0}_{1}", mSkin.woman ? "woman" : "man", animation);
    // An animation that is already current isn't restarted, so a looping walk runs on over several
    // cells.
    if (!mPlayerAni || mPlayerAni->CurrentAnimation() == name) return;
    mPlayerAni->Clear();
    mPlayerAni->Play(name, looping);
    mSkin.Apply(*mPlayerAni);
    mPlayerAni->Advance(0);
}

void CBoardView::SelectBoard(int cell, bool finalPos) {
    // A number outside the ring, such as -1, puts out the whole board.
    for (int i = 0; i < kCells; ++i)
        CUIUtil::PlayState(mCells[size_t(i)].Get(), i != cell ? "idle" : finalPos ? "ani" : "sel");
}

float CBoardView::PlayDiceAni(int power, int left, int right) {
    auto roll = [this, power](const char* name, int value) {
        Object* die = CUIUtil::Show(Owner(), name, true);
        // Of the six faces just the one that equals the value stays visible.
        for (int face = 1; face <= 6; ++face)
            CUIUtil::Show(die, Format("Throw/Cube/{0}", face), face == value);
        CUIUtil::PlayState(die, Format("dice{0}", power));
    };
    roll("dicel", left);
    roll("dicer", right);
    // Power 2 gives 0.933 + 0.5 = 1.433 seconds; the pause leaves time to read the dice.
    return kDiceTimes[power - 1] + kDicePause;
}

void CBoardView::HideDice() {
    CUIUtil::Show(Owner(), "dicel", false);
    CUIUtil::Show(Owner(), "dicer", false);
}

void CBoardView::ShowPrize(bool rubies, int64_t amount) {
    CUIUtil::Show(mResult, true);
    CUIUtil::Show(mResult.Get(), "Coin", !rubies);
    CUIUtil::Show(mResult.Get(), "Ruby", rubies);
    CUIUtil::SetText(mResult.Get(), "Text", CNumberUtil::GetNumber(amount));
}

void CBoardView::HidePrize() {
    CUIUtil::Show(mResult, false);
}
