#pragma once

#include "slot/symbol_cell.h"

inline namespace GAME {

// The cell of Abrenta and Orvani. Its two backgrounds, the children "wbig" and "wbig2", hold pictures that
// are larger than the cell.
class CAbrovSymbolObject : public SymbolCell {
  public:
    void SetSymbolFrame(int frameIndex, int showBonusBg = 0);
    void SetRandomFrame();

    void ShowBonusBg(int type);  // 0 none, 1 the first, 2 the second; others show nothing new
    int GetBonusBgOn() const { return mBonusBgOn; }
    bool IsBonusBgOn() const { return mBonusBgOn != 0; }

    void RestoreColor() override;  // of the backgrounds too

  protected:
    void OnWake() override;

  private:
    Ref<Object> mBonusBg1, mBonusBg2;
    int mBonusBgOn = 0;
};

}  // namespace GAME
