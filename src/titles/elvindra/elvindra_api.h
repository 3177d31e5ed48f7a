#pragma once

#include "titles/kit/slot_title_api.h"

inline namespace GAME_ELVINDRA {

// Elvindra's link to the server: the extra bet goes with every spin, and comes back with its answer.
class CElvindraApi : public CSlotTitleApi {
  public:
    using CSlotTitleApi::CSlotTitleApi;

    void EnableExtraBet(bool isEnabled) { mIsExtraBetEnabled = isEnabled; }
    bool IsExtraBetEnabled() const { return mIsExtraBetEnabled; }

    std::string GetBetName(int step) const override;
    int64_t GetTotalBet(int step) const override;
    int64_t GetDearestBet(int step) const override;

  protected:
    void AddSpinKeys(CallInfo& info) const override;
    void CompleteScreen(const CWSBuffer& answer, SlotScreen& screen) const override;

  private:
    bool mIsExtraBetEnabled = true;
};

}  // namespace GAME_ELVINDRA
