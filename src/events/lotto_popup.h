#pragma once

#include "events/lotto_past_win_popup.h"
#include "events/lotto_result_popup.h"
#include "events/lotto_ticket_popup.h"
#include "shell/panel.h"

// The daily lottery. It opens on one of three pages: the draw machine while the free ticket is there, the
// tickets afterwards, the result when one of yesterday's has won. The prizes and the past winners lie over
// them.
class CLottoPopup : public PanelWith<> {
  public:
    void Open() override;
    void Close() override;

    // A box of the lottery's, with one button.
    void ShowMessage(std::string_view message);

  protected:
    void OnWake() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    void HidePages();
    void ShowMachine();
    void ShowLastDraw();
    bool TurnToTickets();  // or to their result; false while the free one is there
    void OnClickTicket();
    void OnClickPastWin();
    void OnClickResultClose();

    Ref<Object> mMachine, mPrize;
    Ref<CLottoTicketPopup> mTicket;
    Ref<CLottoResultPopup> mResult;
    Ref<CLottoPastWinPopup> mPastWin;
    bool mWaitsForInfo = false;  // the day's draw isn't known yet
};
