#pragma once

#include <array>

#include "engine/text/text.h"
#include "events/lotto_ticket_select.h"
#include "shell/spinner.h"

class CLottoPopup;

// The lottery's ticket page: the day's free ticket, and up to two more for rubies, which VIPs may add.
class CLottoTicketPopup : public Behaviour {
  public:
    explicit CLottoTicketPopup(CLottoPopup& popup) : mPopup(popup) {}
    void Open();

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;

  private:
    static constexpr int kNone = -1;

    bool CheckDrawing();  // During the draw it tells the player so, and the lottery closes.
    void UpdateTicketWindow();
    void ShowTicket(int slot, bool visible);
    void OnClickTicketBuy();
    void OnClickSubmit();
    void OnBuyLottoResult(bool success);

    CLottoPopup& mPopup;
    std::array<Ref<CLottoTicketSelect>, 3> mTickets;
    Ref<Text> mTime;
    int mBuyIndex = kNone;  // the ticket that is being bought
    float mTimeUpdate = 0;  // seconds until the countdown is written again
    Spinner mSpinner{UI_CODE_LOTTO};
};
