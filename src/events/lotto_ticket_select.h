#pragma once

#include <optional>
#include <vector>

#include "events/lotto_grid.h"
#include "gamedata/lotto_numbers.h"

// One ticket of the lottery: five numbers to pick, or those that were entered.
class CLottoTicketSelect : public Component {
  public:
    // The callback says whether five are picked now, after each change.
    CLottoTicketSelect(int slot, Callback<bool> onPicked) : mSlot(slot), mOnPicked(std::move(onPicked)) {}

    void Open();
    void Close();
    std::optional<LottoNumbers> GetNumbers() const;  // none before all are picked

  protected:
    void OnWake() override;

  private:
    void OnClickLottoNumber(int number);
    void OnClickAutoPick();
    void Pick(std::vector<int> numbers);

    int mSlot;
    Callback<bool> mOnPicked;
    LottoGrid mGrid;
    std::vector<int> mSelectedNum;  // the lowest first
    bool mCanSelect = false;
};
