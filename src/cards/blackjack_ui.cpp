/*
 * Connects the layout's buttons to the table's methods and shows what the table asks for. One list
 * of rows drives the buttons: Init looks them up by name, SetMode shows those of one phase, and
 * OnClick calls the row's method. Badges and arrows follow the hand in play, and the insurance
 * panel keeps a callback until the player answers. Init must run before the rest.
 */
#include "cards/blackjack_ui.h"

#include "base/number_util.h"
#include "cards/blackjack.h"
#include "cards/blackjack_sounds.h"
#include "foundation/ui_util.h"
#include "titles/kit/title_sounds.h"

namespace {

struct ButtonRow {
    const char* name;
    CBlackJackUI::UI_MODE mode;
    void (CBlackJack::*onClick)();
};
// The rows stand in the order of BUTTON, as Enable finds a button by that index. The check below
// compares only the count, so a swapped pair would go unnoticed.
constexpr ButtonRow kButtons[] = {
    {"clear", CBlackJackUI::FIRST_BET, &CBlackJack::ResetBet},
    {"deal", CBlackJackUI::FIRST_BET, &CBlackJack::OnDeal},
    {"split", CBlackJackUI::PLAY, &CBlackJack::StartSplitStep},
    {"doubledown", CBlackJackUI::PLAY, &CBlackJack::OnPlayerDoubleDown},
    {"hit", CBlackJackUI::PLAY, &CBlackJack::OnPlayerHit},
    {"stand", CBlackJackUI::PLAY, &CBlackJack::OnPlayerStand},
    {"clearregame", CBlackJackUI::NEXT_BET, &CBlackJack::ResetBet},
    {"rebet", CBlackJackUI::NEXT_BET, &CBlackJack::ReBet},
    {"doublebet", CBlackJackUI::NEXT_BET, &CBlackJack::DoubleBet},
    {"dealregame", CBlackJackUI::NEXT_BET, &CBlackJack::OnDeal},
};
static_assert(std::size(kButtons) == CBlackJackUI::BUTTON_COUNT);

// In the order of HAND, which is the index into mScores.
constexpr const char* kScores[] = {"PlayerScore", "SplitScore", "DealerScore"};
constexpr float kScoreY = -0.5f, kSplitScoreY = 145;

}  // namespace

void CBlackJackUI::Init(Object* uiRoot) {
    for (int i = 0; i < BUTTON_COUNT; i++)
        mButtons[i] =
            CUIUtil::AddButtonListener(Owner(), kButtons[i].name, {this, [this, i] { OnClick(i); }});

    // Not in any set: it stays as the layout has it, which is hidden.
    CUIUtil::AddButtonListener(Owner(), "rebetdeal", {this, [this] { mMainWindow.RebetDeal(); }});

    Object* scores = CUIUtil::FindChild(uiRoot, "ScoreRoot");
    for (HAND hand : {CBlackJackGame::PLAYER1, CBlackJackGame::PLAYER2, CBlackJackGame::DEALER})
        mScores[hand].Init(CUIUtil::FindChild(scores, kScores[hand]));
    mPlayerArrow = CUIUtil::FindChild(scores, "playerarrow");
    mDealerArrow = CUIUtil::FindChild(scores, "dealerarrow");
    HideArrows();

    mInsurance = CUIUtil::FindChild(uiRoot, "PanelInsurance");
    CUIUtil::AddButtonListener(mInsurance.Get(), "yes_btn", {this, [this] { OnAnswer(true); }});
    CUIUtil::AddButtonListener(mInsurance.Get(), "no_btn", {this, [this] { OnAnswer(false); }});
    CUIUtil::Show(mInsurance, false);
}

// Buttons

void CBlackJackUI::OnClick(int button) {
    CBlackJack* table = &mMainWindow;  // g++ 12 with sanitizers mistakes `this` in one expression
    auto onClick = kButtons[button].onClick;
    (table->*onClick)();
    mSounds.PlayEffect(SOUND_BLACKJACK_CLICK);
}

void CBlackJackUI::SetMode(UI_MODE mode) {
    for (int i = 0; i < BUTTON_COUNT; i++) {
        CUIUtil::Show(mButtons[i], kButtons[i].mode == mode);
        // Switches off the hidden buttons too, so Enable must come after SetMode or its effect is
        // lost.
        Enable(BUTTON(i), false);
    }
    CUIUtil::Show(Owner(), true);
}

void CBlackJackUI::Hide() {
    CUIUtil::Show(Owner(), false);
}

void CBlackJackUI::Enable(BUTTON button, bool isEnabled) {
    // A button that the layout lacks is passed over.
    if (mButtons[button]) mButtons[button]->SetInteractable(isEnabled);
}

// Badges and arrows

void CBlackJackUI::ResetScores() {
    for (CScoreControl& score : mScores)
        score.Show(false);
    // After a split SwitchScores has exchanged the two heights, and the next deal must not begin
    // that way.
    mScores[CBlackJackGame::PLAYER1].SetPosY(kScoreY);
    mScores[CBlackJackGame::PLAYER2].SetPosY(kSplitScoreY);
}

void CBlackJackUI::SwitchScores() {
    mScores[CBlackJackGame::PLAYER1].MoveTo(kSplitScoreY);
    mScores[CBlackJackGame::PLAYER2].MoveTo(kScoreY);
}

void CBlackJackUI::ShowArrow(HAND hand, int cardCount) {
    bool isDealer = hand == CBlackJackGame::DEALER;
    CUIUtil::Show(mPlayerArrow, !isDealer);
    CUIUtil::Show(mDealerArrow, isDealer);
    // A row grows by 70 for a card and stays centred, so its left end moves by 35: two cards put
    // the arrow at -115, three at -150.
    CUIUtil::SetRectPosX((isDealer ? mDealerArrow : mPlayerArrow).Get(), -35.0f * float(cardCount) - 45);
}

void CBlackJackUI::HideArrows() {
    CUIUtil::Show(mPlayerArrow, false);
    CUIUtil::Show(mDealerArrow, false);
}

// Insurance

void CBlackJackUI::OpenInsurance(int64_t credit, const PictureRef& card1, const PictureRef& card2,
                                 OnRequestResult1 callback) {
    CUIUtil::SetText(mInsurance.Get(), "Text", CNumberUtil::GetFormattedCredit(credit));
    CUIUtil::ChangeImageSprite(CUIUtil::FindImage(mInsurance.Get(), "card1"), card1);
    CUIUtil::ChangeImageSprite(CUIUtil::FindImage(mInsurance.Get(), "card2"), card2);
    // Stored before the panel shows, so that an answer finds its callback.
    mInsuranceCallback = std::move(callback);
    CUIUtil::Show(mInsurance, true);
}

void CBlackJackUI::OnAnswer(bool yes) {
    mSounds.PlayEffect(SOUND_BLACKJACK_CLICK);
    // Hidden before the callback runs, so that a panel opened from within it stays open.
    CUIUtil::Show(mInsurance, false);
    mInsuranceCallback.Fire(yes);
}
