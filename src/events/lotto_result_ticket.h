#pragma once

#include "engine/draw/image.h"
#include "events/lotto_grid.h"
#include "gamedata/lotto_result.h"

inline namespace G_UTIL {
class CAssetInfo;
}  // namespace G_UTIL

// A ticket of the last draw: its numbers, how many of them were right, and what that is worth.
class CLottoResultTicket : public Component {
  public:
    // Without a reward it is hidden. The page shows the numbers of `draw`.
    void Open(const CLottoReward* reward, const CAssetInfo& asset, int draw);
    bool IsVisible() const { return Owner()->IsActive(); }
    void StartGetAni(const Object* target, Callback<> callback);  // the prize flies there

  protected:
    void OnWake() override;

  private:
    LottoGrid mGrid;
    Ref<Image> mMatch, mWin;
};
