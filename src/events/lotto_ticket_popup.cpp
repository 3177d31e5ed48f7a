/*
 * Runs the page on which lottery tickets are filled in and sent. Three ticket components hold the
 * picks; the page decides which of them are open, which show an offer instead, and which one the
 * submit button sends. A ruby ticket goes through OnClickTicketBuy, which reserves a slot in
 * mBuyIndex, then OnClickSubmit, then OnBuyLottoResult, which frees the slot once the purchase has
 * succeeded. The free ticket skips the first step.
 */
#include "events/lotto_ticket_popup.h"

#include "base/countdown_text.h"
#include "base/string_id.h"
#include "events/lotto_popup.h"
#include "foundation/ui_util.h"
#include "gamedata/achievement_codes.h"
#include "gamedata/achievement_manager.h"
#include "gamedata/tivanne_manager.h"
#include "net/user_data.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

constexpr const char *kSubmit = "ButtonSubmit", *kHand = "ImageHand";

// Without lottery info this is 0, the same as when nothing has been entered.
int CountTickets() {
    const CLottoResult* lotto = CTivanneManager::GetInstance().GetLottoInfo();
    return lotto ? int(lotto->result.size()) : 0;
}

}  // namespace

void CLottoTicketPopup::OnWake() {
    for (int slot = 0; slot < int(mTickets.size()); ++slot) {
        // Slots count from 0 but object names from 1: slot 1 is ImageTicket2, and its offer is
        // ImageTicketBuy1. Slot 0 has no offer.
        Object* ticket = CUIUtil::FindChild(Owner(), Format("ImageTicket{0}", slot + 1));
        if (!ticket) continue;
        mTickets[size_t(slot)] = ticket->Add<CLottoTicketSelect>(
            slot, Callback<bool>(this, [this](bool all) { CUIUtil::Show(Owner(), kHand, all); }));
        if (slot > 0)
            CUIUtil::AddButtonListener(Owner(), Format("ImageTicketBuy{0}/ButtonBuy", slot),
                                       {this, [this] { OnClickTicketBuy(); }});
    }
    CUIUtil::AddButtonListener(Owner(), kSubmit, {this, [this] { OnClickSubmit(); }});
    mTime = CUIUtil::FindText(Owner(), "ImageTime/Text");
}

void CLottoTicketPopup::Open() {
    if (CheckDrawing()) return;
    mBuyIndex = kNone;
    // Zero makes the next OnUpdate write the countdown at once instead of up to a second later.
    mTimeUpdate = 0;
    CUIUtil::Show(Owner(), true);
    CUIUtil::Show(Owner(), kHand, false);
    UpdateTicketWindow();
    PopIn(Owner());
}

bool CLottoTicketPopup::CheckDrawing() {
    if (!LottoService::IsLottoDrawing()) return false;
    // No page may be shown behind this box, and its button is then the only way out.
    Hub().Ask({UI_CODE_LOTTO,
               {&mPopup, [this](bool) { mPopup.Close(); }},
               CStringId::ST_LOTTO,
               CStringId::ST_LOTTO_MSG4,
               CStringId::ST_OK});
    return true;
}

// Submit is hidden once a ticket is in, until OnClickTicketBuy shows it again. With 2 entered,
// slots 0 and 1 open and slot 2 shows its offer; with none, slot 0 still opens for the free pick.
void CLottoTicketPopup::UpdateTicketWindow() {
    const int tickets = CountTickets();
    CUIUtil::Show(Owner(), kSubmit, tickets == 0);
    for (int slot = 0; slot < int(mTickets.size()); ++slot)
        ShowTicket(slot, slot == 0 || slot < tickets);
}

// Or its offer.
void CLottoTicketPopup::ShowTicket(int slot, bool visible) {
    if (CLottoTicketSelect* ticket = mTickets[size_t(slot)].Get()) visible ? ticket->Open() : ticket->Close();
    if (slot > 0) CUIUtil::Show(Owner(), Format("ImageTicketBuy{0}", slot), !visible);
}

void CLottoTicketPopup::OnUpdate(float seconds) {
    mTimeUpdate -= seconds;
    if (mTimeUpdate > 0 || !mTime) return;
    mTimeUpdate = 1;
    int64_t left = LottoService::GetSecondsToDrawing();
    mTime->SetText(left > 0 ? CountdownText(int(left)) : CStringId::ST_LOTTO_DRAW);
}

// Either offer opens the next ticket.
void CLottoTicketPopup::OnClickTicketBuy() {
    PlayClick();
    const CUserData& user = CUserData::GetInstance();
    if (user.GetVipLevel() <= 1) return mPopup.ShowMessage(CStringId::ST_VIP_LOBBY_ERROR);
    if (CheckDrawing() || mBuyIndex != kNone) return;
    const int tickets = CountTickets();
    if (tickets == 0) return mPopup.ShowMessage(CStringId::ST_LOTTO_MSG1);
    if (user.rubyCount <= 0) return mPopup.ShowMessage(CStringId::ST_RUBY_ERROR);
    // The count of entered tickets is also the index of the first empty slot: with 1 entered, both
    // offers open slot 1.
    mBuyIndex = tickets;
    ShowTicket(mBuyIndex, true);
    CUIUtil::Show(Owner(), kSubmit, true);
}

void CLottoTicketPopup::OnClickSubmit() {
    PlayClick();
    CTivanneManager& tivanne = CTivanneManager::GetInstance();
    const bool isFree = tivanne.CheckDailyLotto();
    // A free ticket needs no reserved slot, which is why kNone is turned away only when isFree is
    // false.
    if (CheckDrawing() || (mBuyIndex == kNone && !isFree) || tivanne.IsLottoWating()) return;
    const int slot = isFree ? 0 : mBuyIndex;
    auto numbers = mTickets[size_t(slot)] ? mTickets[size_t(slot)]->GetNumbers() : std::nullopt;
    if (!numbers) return mPopup.ShowMessage(CStringId::ST_LOTTO_MSG2);
    if (!isFree && CUserData::GetInstance().rubyCount <= 0)
        return mPopup.ShowMessage(CStringId::ST_RUBY_ERROR);

    mBuyIndex = slot;
    CUIUtil::Show(Owner(), kHand, false);
    mSpinner.Open();
    const CLottoResult& lotto = *tivanne.GetLottoInfo();
    tivanne.LottoBuy(isFree ? LottoService::TICKET_FREE : LottoService::TICKET_RUBY, lotto.lottoSerial,
                     lotto.lottoTime, slot, *numbers,
                     {this, [this](bool success) { OnBuyLottoResult(success); }});
}

// After a failure the same ticket may be sent again.
void CLottoTicketPopup::OnBuyLottoResult(bool success) {
    mSpinner.Close();
    mPopup.ShowMessage(success ? CStringId::ST_LOTTO_MSG3 : CStringId::ST_CON);
    if (!success) return;
    // The slot has to be released before another offer can be opened, since OnClickTicketBuy does
    // nothing while mBuyIndex is set.
    mBuyIndex = kNone;
    UpdateTicketWindow();
    CAchievementManager::GetInstance().OnMissionStarted(AchievementCodes::MS_LOTTERY);
}
