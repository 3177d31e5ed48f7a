/*
 * Keeps a second set of texts in step with the common panel and runs the jackpot meters. The
 * overrides call the base class first and then write the same amount to their own text, found once
 * in OnWake.
 */
#include "titles/carvello/carvello_betting.h"

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "rules/points_rules.h"

namespace {

constexpr int64_t kShortenedBet = 1'000'000'000;  // From here on the digits don't fit their window.

// Skips a text that is null, as they all are until OnWake has run.
void Write(const Ref<Text>& text, std::string_view words) {
    if (text) text->SetText(words);
}

}  // namespace

void CCarvelloBetting::OnWake() {
    mTotalBetDigits = CUIUtil::FindText(Owner(), "PanelBetting/TextTotalBet");
    mWin2 = CUIUtil::FindText(Owner(), "PanelBetting/TextWin2");
    mBalance2 = CUIUtil::FindText(Owner(), "PanelBetting/TextBalance2");
    mScale = CUIUtil::FindText(Owner(), "PanelBetting/Text2X");
    // Counts up along with the array, so its five entries belong to 5 to 9 points.
    for (int points = kFewestPoints; Ref<Object> & ani : mJackpotAnis)
        ani = CUIUtil::FindChild(Owner(), Format("PanelJackpot/ImageJP{0}/ImageCarvelloani", points++));
}

void CCarvelloBetting::SetBalanceCreditText(int64_t credit) {
    CSlotTitleBetting::SetBalanceCreditText(credit);
    Write(mBalance2, Format("$ {0:n0}", credit));
}

void CCarvelloBetting::SetWinCreditText(int64_t credit) {
    CSlotTitleBetting::SetWinCreditText(credit);
    Write(mWin2, credit == 0 ? "0" : Format("$ {0:n0}", credit));
}

void CCarvelloBetting::SetSpinMode(bool isFreespin) {
    CSlotTitleBetting::SetSpinMode(isFreespin);
    // Leaving free spins blanks the second win text; entering them keeps it.
    if (!isFreespin) Write(mWin2, "");
}

void CCarvelloBetting::ShowTotalBet() {
    CSlotTitleBetting::ShowTotalBet();
    int64_t bet = GetTotalBet();
    Write(mTotalBetDigits,
          bet < kShortenedBet ? CNumberUtil::GetNumber(bet) : CNumberUtil::GetFormattedCredit(bet));
}

void CCarvelloBetting::SetFreespinScale(int scale) {
    Write(mScale, scale < 1 ? "" : Format("x{0}", scale));
}

void CCarvelloBetting::PlayJackpotAni(int mode) {
    // A count below 5 turns into a huge size_t, so the one comparison below rejects both ends.
    size_t meter = size_t(PointsScreen::GetJackpotCount(mode) - kFewestPoints);
    if (meter < mJackpotAnis.size()) CUIUtil::PlayState(mJackpotAnis[meter].Get(), "jpcarvelloani");
}

// Resets all meters, as the one that shines is not remembered.
void CCarvelloBetting::StopJackpotAni() {
    for (const Ref<Object>& ani : mJackpotAnis)
        CUIUtil::PlayState(ani.Get(), "jpcarvellostand");
}
