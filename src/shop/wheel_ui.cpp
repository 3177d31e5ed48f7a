/*
 * Sets up the golden wheel for CPrizeWheel and supplies its free spins and its purchases. A click
 * on a buy button goes through OnClickBuy to mSale, whose callback passes the series and the order
 * number to OnBought. In between, the series is kept in mBoughtSeries. Free spins come from the
 * daily wheel or from a bonus spin.
 */
#include "shop/wheel_ui.h"

#include <algorithm>

#include "base/countdown_text.h"
#include "gamedata/daily_checkin_manager.h"
#include "gamedata/item_codes.h"
#include "gamedata/shop_manager.h"
#include "net/inapp_manager.h"
#include "net/log_manager.h"
#include "net/server_time_manager.h"
#include "shell/click_sound.h"
#include "shell/ui_manager.h"

namespace {

// As the wedges of the picture lie, which are not all of one size.
constexpr WheelWedge kGoldenPrizes[] = {
    {1'000'000, 0},      {160'000, 325.916f}, {500'000, 303.303f}, {400'000, 281.227f}, {180'000, 259.124f},
    {240'000, 236.363f}, {280'000, 214.445f}, {600'000, 181.163f}, {120'000, 145.809f}, {440'000, 123.564f},
    {360'000, 100.755f}, {140'000, 78.273f},  {100'000, 56.537f},  {320'000, 34.163f}};

constexpr int kGreatPrizes[] = {1'000'000, 600'000};

constexpr WheelStyle kGoldenStyle{.title = CStringId::ST_GOLDENWHEEL,
                                  .prizes = kGoldenPrizes,
                                  .greatPrizes = kGreatPrizes,
                                  .preparesBehindSpinner = true,
                                  .soundBase = CSoundManager::WHEEL_SOUND_BASE_ID,
                                  .freeLog = CLogManager::SC_WHEEL_FREE,
                                  .wonItem = ITEM_WON_WHEEL,
                                  .spinsPause = 0.5f};

}  // namespace

CWheelUI::CWheelUI()
    : CPrizeWheel(kGoldenStyle),
      mSale(*this, {.code = UI_CODE_WHEEL,
                    .title = CStringId::ST_GOLDENWHEEL,
                    .thanksTitle = "",
                    .spinnerTitle = "",
                    .tellsVipLater = true,
                    .onBought = [this](const CPurchaseResult&) {
                        OnBought(mBoughtSeries, CInappManager::GetInstance().GetLastOrderNumber());
                    }}) {}

bool CWheelUI::HasFreeSpin() const {
    return CDailyCheckinManager::GetInstance().IsWheelOn() || IsBonusSpin();
}

void CWheelUI::OnFreeSpinUsed() {
    // A bonus spin leaves the daily one untouched, so a player who has both can still use the
    // latter.
    if (!IsBonusSpin()) CDailyCheckinManager::GetInstance().SetWheelOn(false);
}

std::string CWheelUI::GetTimeText() const {
    const int64_t left = CServerTimeManager::GetInstance().GetRemainedTimeUntilTomorrow();
    // A negative remainder is shown as zero.
    return CountdownText(int(std::max<int64_t>(left, 0)));
}

void CWheelUI::OnClickBuy(Series series) {
    // While a sale is busy no other may start, as its series would overwrite mBoughtSeries before
    // OnBought has read it.
    if (!CanBuy() || mSale.IsBusy()) return;
    PlayClick();
    if (!CShopManager::GetInstance().GetItemByCode(GetItemCode(series))) return;
    mBoughtSeries = series;
    // The series is added to the first log code as an offset, and nothing is logged when Buy
    // returns false.
    if (mSale.Buy("Wheel", GetItemCode(series)))
        CLogManager::GetInstance().SetLog(CLogManager::SC_WHEEL_C1 + int(series));
}

void CWheelUI::Close() {
    CPrizeWheel::Close();
    // A sale can still be running when the wheel closes; the VIP change is then not told from
    // here.
    if (!mSale.IsBusy()) mSale.TellVipChange();
    CUIManager& hub = CUIManager::GetInstance();
    if (!hub.panels.boardGame.IsVisible()) hub.OnUIClosed(UI_CODE_WHEEL);
}
