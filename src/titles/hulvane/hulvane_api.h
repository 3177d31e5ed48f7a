#pragma once

#include "titles/kit/slot_title_api.h"

inline namespace GAME_HULVANE {

// Hulvane's link to the server: the gauge comes with every answer and goes back with the next spin.
class CHulvaneApi : public CSlotTitleApi {
  public:
    using CSlotTitleApi::CSlotTitleApi;

  protected:
    void AddSpinKeys(CallInfo& info) const override { info.Add("f8", mGageValue); }
    bool ReadAnswer(CWSBuffer& answer) override {
        if (!CSlotTitleApi::ReadAnswer(answer)) return false;
        mGageValue = answer.GetInt("f8", 0);
        return true;
    }

  private:
    int mGageValue = 0;
};

}  // namespace GAME_HULVANE
