#pragma once

#include <array>

#include "titles/kit/slot_title_api.h"

// Vossel's link to the server. Each free spin is asked for by itself; what the server says about the series
// goes back with the next spin.
class CVosselApi : public CSlotTitleApi {
  public:
    using CSlotTitleApi::CSlotTitleApi;

    void SetFreespinIndex(int index) { mValues[INDEX] = index; }  // played so far; -1 outside a series
    void SetFreespinScale(int scale) { mValues[SCALE] = scale; }  // what the player chose
    void ClearFreespinInfo() { mValues = kNoSeries; }

  protected:
    void AddSpinKeys(CallInfo& info) const override;
    bool IsPaidSpin() const override { return mValues[INDEX] < 0; }
    bool ReadAnswer(CWSBuffer& answer) override;

  private:
    enum { GAME_CODE = 2, SCALE = 6, INDEX = 9 };  // of the values "f1" to "f9"
    using Values = std::array<int, INDEX + 1>;
    static constexpr Values kNoSeries = [] {
        Values values{};
        values[SCALE] = 1;
        values[INDEX] = -1;
        return values;
    }();
    Values mValues = kNoSeries;
};
