/*
 * Lets a player fill in one ticket by hand or at random, or shows one that was already entered.
 * Open chooses between these from the lottery info and the slot. Both ways of picking build a new
 * list of numbers and finish in Pick, which sorts, stores and marks them and reports whether the
 * ticket is full.
 */
#include "events/lotto_ticket_select.h"

#include <algorithm>

#include "base/random_util.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"

namespace {

constexpr size_t kPicks = 5;
constexpr int kNoBonusBall = 100;
constexpr const char *kQuickPick = "ButtonQiuckPick", *kStamp = "ImageCheckTicket";

}  // namespace

void CLottoTicketSelect::OnWake() {
    mGrid.Init(Owner(), {this, [this](int number) { OnClickLottoNumber(number); }});
    CUIUtil::AddButtonListener(Owner(), kQuickPick, {this, [this] { OnClickAutoPick(); }});
}

void CLottoTicketSelect::Open() {
    CUIUtil::Show(Owner(), true);
    const CLottoResult* lotto = CTivanneManager::GetInstance().GetLottoInfo();
    const bool isEntered = lotto && size_t(mSlot) < lotto->result.size();
    // Without lottery info the ticket is neither entered nor open for picks. Reopening drops
    // unsent picks, and mOnPicked is not called for it.
    mCanSelect = lotto && !isEntered;
    mSelectedNum.clear();
    if (isEntered) {
        auto numbers = lotto->result[size_t(mSlot)].Chosen();
        mSelectedNum.assign(numbers.begin(), numbers.end());
    }
    mGrid.Mark(mSelectedNum);
    mGrid.Enable(mCanSelect);
    CUIUtil::Show(Owner(), kQuickPick, mCanSelect);
    CUIUtil::Show(Owner(), kStamp, isEntered);
}

void CLottoTicketSelect::Close() {
    CUIUtil::Show(Owner(), false);
}

std::optional<LottoNumbers> CLottoTicketSelect::GetNumbers() const {
    if (mSelectedNum.size() != kPicks) return std::nullopt;
    return LottoNumbers{mSelectedNum[0], mSelectedNum[1], mSelectedNum[2],
                        mSelectedNum[3], mSelectedNum[4], kNoBonusBall};
}

void CLottoTicketSelect::OnClickLottoNumber(int number) {
    if (!mCanSelect) return;
    std::vector<int> numbers = mSelectedNum;
    // A picked number is taken off again; a new one is added unless five are already there, so a
    // sixth is ignored.
    if (std::erase(numbers, number) == 0) {
        if (numbers.size() == kPicks) return;
        numbers.push_back(number);
    }
    Pick(std::move(numbers));
}

void CLottoTicketSelect::OnClickAutoPick() {
    if (!mCanSelect) return;
    // Starting from an empty list discards earlier picks; repeats are drawn again until five
    // differ.
    std::vector<int> numbers;
    while (numbers.size() < kPicks) {
        int number = 1 + CRandomUtil::Get(LottoGrid::kNumbers);
        if (std::ranges::count(numbers, number) == 0) numbers.push_back(number);
    }
    Pick(std::move(numbers));
}

void CLottoTicketSelect::Pick(std::vector<int> numbers) {
    std::ranges::sort(numbers);
    mSelectedNum = std::move(numbers);
    mGrid.Mark(mSelectedNum);
    mOnPicked(mSelectedNum.size() == kPicks);
}
