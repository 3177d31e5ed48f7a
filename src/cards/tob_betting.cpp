/*
 * Runs the poker panel: it turns clicks into calls to the game, and shows the bet, the pays and
 * the wins. SetGameInstance has to come before InitBetting, which uses the game at once. A play
 * goes through SetReady, SetDealMode and SetDrawMode, and mBetEnabled tells what the clicks may
 * do: while it is true the bet can change and deal works, afterwards only draw does. The two
 * chosen indexes are the whole state of the bet, and ShowBet redraws all that follows from them.
 */
#include "cards/tob_betting.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "cards/tob_game.h"
#include "cards/tob_popup.h"
#include "cards/tob_sounds.h"
#include "foundation/ui_util.h"
#include "rules/video_poker.h"

namespace {

// In the order of kPokerLineBets, as one index picks both the button and the bet.
constexpr const char* kBetNames[] = {"10m", "50m", "100m", "500m", "1b", "5b", "10b"};
constexpr JackpotMeter kMeters[] = {{"PanelBetting/TextJackpot", 0}};
constexpr float kBigScoreY = -154;
constexpr CountChoices kPokerCount{.sound = CountSound::Looped,
                                   .totalSound = CountSound::Looped,
                                   .startSound = CountStartSound::RingsOut,
                                   .endSound = CountEndSound::AfterEveryWin,
                                   .totalShower = TotalShower::Always,
                                   .number = BigNumber::Plain,
                                   .firstNumber = FirstNumber::Plain};
// Totals up to this one are written out in full; 1,000,000,000,000 is the first to be shortened.
constexpr int64_t kLongestTotal = 999'999'999'999;

}  // namespace

// Set-up

void CTOBBetting::SetGameInstance(CTOBGame* instance) {
    mGameInstance = instance;
}

void CTOBBetting::InitBetting() {
    PrepareBetting();
    PreparePays();
    PrepareCards();
    mCounter.Init(*mGameInstance, *mGameInstance, kPokerCount, kBigScoreY);
    mMeters.Init(*this, kMeters, [this](int betIndex) {
        // DeleteUI clears the pointer, so a late call from the meters finds no game to ask.
        if (mGameInstance) mGameInstance->GetApi().RequestJackpot(betIndex);
    });
    SetBalanceCreditText(mGameInstance->GetCredit());
    ClearWin();
    ShowBet();
}

void CTOBBetting::PrepareBetting() {
    Object* panel = CUIUtil::FindChild(Owner(), "PanelBetting");
    for (int i = 0; i < kChoices; i++) {
        mBetButtons[size_t(i)] = CUIUtil::AddButtonListener(panel, Format("Button{0}", kBetNames[i]),
                                                            {this, [this, i] { OnClickBet(i); }});
        mHandButtons[size_t(i)] = CUIUtil::AddButtonListener(panel, Format("Button{0}", kPokerHands[i]),
                                                             {this, [this, i] { OnClickHand(i); }});
        mBetImages[size_t(i)] = CUIUtil::FindChild(panel, Format("Image{0}", kBetNames[i]));
        mHandImages[size_t(i)] = CUIUtil::FindChild(panel, Format("Image{0}", kPokerHands[i]));
    }
    // Gives back the button's object rather than the button, because these are shown and hidden as
    // a whole; null when the panel has none.
    auto bind = [&](const char* name, Callback<> onClick) {
        Button* button = CUIUtil::AddButtonListener(panel, name, std::move(onClick));
        return button ? button->Owner() : nullptr;
    };
    mDeal = bind("ButtonDeal", {this, [this] { OnClickDeal(); }});
    mDraw = bind("ButtonDraw", {this, [this] { OnClickDraw(); }});
    mFast = bind("ButtonFast", {this, [this] { OnClickFast(true); }});
    mFastDis = bind("ButtonFastDis", {this, [this] { OnClickFast(false); }});
    // The two fast buttons share one role and only one shows at a time. At first it is the one
    // that turns fast play on.
    CUIUtil::Show(mFastDis, false);
    CUIUtil::AddButtonListener(Owner(), "ButtonInfo", {this, [this] { OnClickPayTable(); }});

    mTotalBet = CUIUtil::FindText(panel, "TextTotalBet");
    mWin = CUIUtil::FindText(panel, "TextWin");
    mBalance = CUIUtil::FindText(panel, "TextBalance");
    mHands = CUIUtil::FindText(Owner(), "hands");
}

void CTOBBetting::PreparePays() {
    for (int i = 0; i < kPays; i++) {
        // The names count from one: the first row is wb1, wtb1, wc1 and ww1.
        auto name = [i](const char* start) { return Format("{0}{1}", start, i + 1); };
        mWinInfoList[size_t(i)] = {
            CUIUtil::FindChild(Owner(), name("wb")), CUIUtil::FindChild(Owner(), name("wtb")),
            CUIUtil::FindText(Owner(), name("wc")), CUIUtil::FindText(Owner(), name("ww"))};
    }
}

void CTOBBetting::PrepareCards() {
    for (int i = 0; i < kCards; i++)
        mCardBtn[size_t(i)] = CUIUtil::AddButtonEventListener(
            Owner(), Format("PanelBetting/ButtonCard{0}", i + 1),
            {this, [this, i](CButtonHandler::MYBTN_ACTION action) { ProcessCardSelect(i, action); }});
    // They stay hidden until SetDrawMode, since there is nothing to hold before the deal.
    ShowCardBtn(false);
}

void CTOBBetting::DeleteUI() {
    // With the pointer gone, OnUpdate and ProcessCardSelect return at once if they are still
    // called.
    mGameInstance = nullptr;
    mCounter.Delete();
    Owner()->Destroy();
}

void CTOBBetting::OnUpdate(float seconds) {
    if (!mGameInstance || !mGameInstance->IsGameReady()) return;
    mCounter.Update(seconds);
    mMeters.Update(seconds, mBetIndex);
}

// The bet

PokerBet CTOBBetting::GetBet() const {
    return {mBetIndex, kPokerLineBets[mBetIndex], kPokerHands[mHandIndex]};
}

void CTOBBetting::OnClickBet(int index) {
    if (!mBetEnabled) return;
    // A click on a bet closes the pay table and still counts, unlike one on deal or draw, which
    // only closes it.
    ClosePayTable();
    mGameInstance->Sounds().PlayEffect(SND_BET);
    mBetIndex = index;
    ShowBet();
}

void CTOBBetting::OnClickHand(int index) {
    if (!mBetEnabled) return;
    ClosePayTable();
    mGameInstance->PlayButton();
    mHandIndex = index;
    ShowBet();
}

void CTOBBetting::ShowBet() {
    for (int i = 0; i < kChoices; i++) {
        CUIUtil::Show(mBetImages[size_t(i)], i == mBetIndex);
        CUIUtil::Show(mHandImages[size_t(i)], i == mHandIndex);
    }
    PokerBet bet = GetBet();
    // The line bet is for one hand: 500 on 10 hands makes 5,000.
    int64_t total = bet.lineBet * bet.hands;
    if (mTotalBet)
        mTotalBet->SetText(total > kLongestTotal ? CNumberUtil::GetFormattedCredit(total)
                                                 : CNumberUtil::GetNumber(total));
    for (size_t i = 0; i < mWinInfoList.size(); i++)
        if (Text* coins = mWinInfoList[i].winCoinText.Get())
            coins->SetText(CNumberUtil::GetFormattedCredit(kPokerPays[i].times * bet.lineBet));
    mMeters.Refresh();
}

// The phases of a play

void CTOBBetting::SetReady() {
    EnableBet(true);
    EnableDeal(true);
    mMeters.Refresh();
}

void CTOBBetting::SetDealMode() {
    // The deal button stays in sight until SetDrawMode, but OnClickDeal does nothing while bets
    // are off, so a second click can't start another deal.
    EnableBet(false);
}

void CTOBBetting::EnableBet(bool enabled) {
    // The click handlers test this flag themselves, so the rule holds even for a button that
    // couldn't be found and greyed out here.
    mBetEnabled = enabled;
    for (auto* buttons : {&mBetButtons, &mHandButtons})
        for (Ref<Button>& button : *buttons)
            if (button) button->SetInteractable(enabled);
}

void CTOBBetting::SetDrawMode() {
    EnableDeal(false);
    ShowCardBtn(true);
}

void CTOBBetting::EnableDeal(bool deal) {
    // Deal and draw take turns, so exactly one of them is meant to show.
    CUIUtil::Show(mDeal, deal);
    CUIUtil::Show(mDraw, !deal);
}

void CTOBBetting::ShowCardBtn(bool visible) {
    for (Ref<Object>& button : mCardBtn)
        CUIUtil::Show(button, visible);
}

void CTOBBetting::OnClickDeal() {
    // An open pay table uses up the click: it closes, and the player has to press again to deal.
    if (mBetEnabled && !ClosePayTable()) mGameInstance->OnDeal();
}

// It also hurries a count-up.
void CTOBBetting::OnClickDraw() {
    // The tests run from left to right and the first that holds ends the click. Before a deal it
    // does nothing, an open pay table is closed, and a running count-up is cut short; only when
    // none of these applies are the cards drawn.
    if (mBetEnabled || ClosePayTable() || mCounter.Skip()) return;
    mGameInstance->PlayButton();
    mGameInstance->OnDraw();
}

void CTOBBetting::OnClickFast(bool on) {
    ClosePayTable();
    CUIUtil::Show(mFast, !on);
    CUIUtil::Show(mFastDis, on);
    mGameInstance->OnEnableFast(on);
    mGameInstance->PlayButton();
}

void CTOBBetting::ProcessCardSelect(int index, CButtonHandler::MYBTN_ACTION action) {
    // Hovering marks a card and leaving unmarks it, while the choice itself falls on release.
    if (!mGameInstance) return;
    if (action == CButtonHandler::MBTNA_OVER) mGameInstance->OnSelectCardOver(index, true);
    if (action == CButtonHandler::MBTNA_OUT) mGameInstance->OnSelectCardOver(index, false);
    if (action == CButtonHandler::MBTNA_UP) mGameInstance->OnSelectCard(index);
}

// The pay table

void CTOBBetting::OnClickPayTable() {
    mGameInstance->GetPopup()->TogglePayTable();
    mGameInstance->PlayButton();
}

// True when it was open.
bool CTOBBetting::ClosePayTable() {
    CTOBPopup* popup = mGameInstance->GetPopup();
    // The popup can only toggle, so its state is tested first; otherwise this would open a closed
    // table.
    if (!popup->IsPaytableVisible()) return false;
    popup->TogglePayTable();
    return true;
}

// What it shows

void CTOBBetting::SetBalanceCreditText(int64_t credit) {
    if (mBalance) mBalance->SetText(CNumberUtil::GetNumber(credit));
}

void CTOBBetting::SetWinCreditText(int64_t credit) {
    if (mWin) mWin->SetText(CNumberUtil::GetNumber(credit));
}

void CTOBBetting::UpdateFreespinCount(int count, int maxCount) {
    // A negative count or a play of a single hand clears the text; the third of ten reads "3/10
    // HANDS".
    if (mHands) mHands->SetText(count < 0 || maxCount < 2 ? "" : Format("{0}/{1} HANDS", count, maxCount));
}

void CTOBBetting::ClearWin() {
    // Left empty rather than at 0, so that a new play doesn't look like a loss already.
    if (mWin) mWin->SetText("");
    for (CWinInfo& info : mWinInfoList) {
        info.winCount = 0;
        info.Show();
    }
}

void CTOBBetting::OnWin(int handKind) {
    auto pay = std::ranges::find(kPokerPays, handKind, &PokerPay::kind);
    // Kinds that pay nothing aren't in the table and leave no trace.
    if (pay == std::end(kPokerPays)) return;
    CWinInfo& info = mWinInfoList[size_t(pay - kPokerPays)];
    // With several hands in a play the same kind can come more than once; after three of them the
    // row shows 3.
    info.winCount++;
    info.Show();
}

void CTOBBetting::CWinInfo::Show() {
    // A count of zero empties the text and hides both boxes, which is how ClearWin resets a row.
    if (winCountText) winCountText->SetText(winCount > 0 ? Format("{0}", winCount) : "");
    CUIUtil::Show(winBox, winCount > 0);
    CUIUtil::Show(winTitleBox, winCount > 0);
}
