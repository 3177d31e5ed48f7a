#pragma once

inline namespace GAME {

// The cells of a 5 x 3 screen are numbered row by row from the top: 0 to 4, 5 to 9, 10 to 14. A set of cells
// is a mask with one bit for each.
class CSCScreenIndex {
  public:
    static constexpr int kReels = 5, kRows = 3, kCells = 15;

    static constexpr int FULL_MASK = 0x7FFFFFFF;
    static constexpr int ALL_MASK5x3 = 0x7FFF;
    static constexpr int ALL_MASK3x3 = 0x1FF;

    static constexpr int ScreenIndexToReel(int index) { return index >= 0 && index < 15 ? index % 5 : 0; }
    static constexpr int GetRowIndex(int screenIndex) {
        return screenIndex < 5 ? 0 : screenIndex < 10 ? 1 : 2;
    }
    static constexpr bool IsScreenIndexInReel(int screenIndex, int reelIndex) {
        return screenIndex == reelIndex || screenIndex == reelIndex + 5 || screenIndex == reelIndex + 10;
    }
    static constexpr int GetScreenMask(int screenIndex) { return int(1u << (unsigned(screenIndex) % 32)); }
    static constexpr int GetMask(int shiftCount) { return shiftCount < 1 ? 1 : GetScreenMask(shiftCount); }

    static constexpr bool CheckTop(int index) { return index >= 0 && index < 5; }
    static constexpr bool CheckMiddle(int index) { return index >= 5 && index < 10; }
    static constexpr bool CheckBottom(int index) { return index >= 10 && index < 15; }
    static constexpr int GetUpPos(int index) { return index - 5; }
    static constexpr int GetDownPos(int index) { return index + 5; }
};

}  // namespace GAME
