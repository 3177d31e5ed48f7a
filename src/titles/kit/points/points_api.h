#pragma once

#include <array>

#include "titles/kit/slot_title_api.h"

// The link to the server of Vossel and Carvello. Each free spin is asked for by itself; what the server says
// about the series goes back with the next spin, as the values "f1" to "f9".
class CPointsApi : public CSlotTitleApi {
  public:
    explicit CPointsApi(const SlotTitleData& title) : CSlotTitleApi(title) { SetFreespinScale(1); }

    // Says how many games of the series have been played before the next spin; -1 makes it a paid one.
    void SetNextFreespin(int index) { mNextFreespin = index; }
    void SetFreespinScale(int scale) { mValues[SCALE] = scale; }
    int GetFreespinScale() const { return mValues[SCALE]; }
    void ClearFreespinInfo() { mValues = {}; }

    // A spectator learns from these where the last answer stands in its series.
    int GetTotalFreeGameCount() const { return mValues[TOTAL]; }
    int GetCurrentFreespinIndex() const { return mValues[INDEX]; }

  protected:
    void AddSpinKeys(CallInfo& info) const override;
    bool IsPaidSpin() const override { return mNextFreespin < 0; }
    bool ReadAnswer(CWSBuffer& answer) override;

  private:
    enum { GAME_CODE = 2, TOTAL = 5, SCALE = 6, INDEX = 9 };
    std::array<int, INDEX + 1> mValues{};
    int mNextFreespin = -1;
};
