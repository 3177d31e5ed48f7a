/*
 * Sets a cell's symbol together with the ground behind it. Random and given symbols both go
 * through SetSymbolFrame, which touches the ground only when SetFrame returns true.
 */
#include "titles/hulvane/symbol_object_hulv.h"

#include "base/random_util.h"

namespace {

constexpr int kSymbolFrames = 13, kWildFrame = 0, kInPlaceOfWild = 2;
constexpr int kFirstWithGround = 4, kFreespinGrounds = 4;  // each so many frames after the plain one

// Symbols 4, 5 and 6 have grounds 16, 14 and 15, and the later ones share 13. RefreshBg adds 4 in
// free spins, so symbol 5 goes from 14 to 18. It doesn't ask for symbols below 4.
int FindGround(int symbol) {
    constexpr int kOwn[] = {16, 14, 15}, kCommon = 13;
    size_t place = size_t(symbol - kFirstWithGround);
    return place < std::size(kOwn) ? kOwn[place] : kCommon;
}

}  // namespace

void CSymbolObjectHulv::OnWake() {
    SymbolCell::OnWake();
    if (Object* ground = Owner()->Find("bg")) mGround = ground->Get<Image>();
}

void CSymbolObjectHulv::SetSymbolFrame(int frameIndex, bool isFreespin) {
    if (SetFrame(frameIndex)) RefreshBg(frameIndex, isFreespin);
}

void CSymbolObjectHulv::SetRandomFrame(int reelIndex, bool isFreespin) {
    int frame = CRandomUtil::Get(kSymbolFrames);
    bool isOuter = reelIndex == 0 || reelIndex == 4;
    // On reels 0 and 4 frame 0 turns into 2, which therefore comes up there more often.
    SetSymbolFrame(frame == kWildFrame && isOuter ? kInPlaceOfWild : frame, isFreespin);
}

void CSymbolObjectHulv::RefreshBg(int symbolIndex, bool isFreespin) {
    if (!mGround) return;
    bool hasGround = symbolIndex >= kFirstWithGround;
    if (mGround->Owner()->IsActive() != hasGround) mGround->Owner()->SetActive(hasGround);
    if (hasGround)
        mGround->SetPicture(FrameAt(FindGround(symbolIndex) + (isFreespin ? kFreespinGrounds : 0)));
}

// It stays when an animation takes the symbol's place.
void CSymbolObjectHulv::TintBackground(Color color) {
    if (mGround && color.a > 0) mGround->SetColor(color);
}
