/*
 * Runs the double-up as a chain of routines: StartTurn settles the outcome and clears the table,
 * Play turns up the dealer's card and waits for a pick, then Win or Lose shows the end. After a
 * win the player collects, which closes the panel, or deals again with the doubled coins; a loss
 * closes it by itself. mGambleInfo.gambleCoin carries the stake from turn to turn, and mUserWin
 * holds the outcome from before the pick until the callback gets it.
 */
#include "cards/double_up.h"

#include "base/format.h"
#include "base/number_util.h"
#include "base/random_util.h"
#include "cards/tob_card.h"
#include "cards/tob_game.h"
#include "cards/tob_sounds.h"
#include "engine/motion/tween.h"
#include "foundation/ui_util.h"
#include "rules/video_poker.h"

namespace {

constexpr float FLIP_TIME = 0.6f, MOVE_TIME = 0.4f, kDoubleUpCountTime = 1, kFadeTime = 0.3f;
constexpr float kDoubleUpPause = 0.3f, kSorryTime = 0.6f, kLostTime = 1;
constexpr Vec2 kCoinPlaces[] = {{223, 223}, {14, 223}, {-183, 223}};  // where the doubling mark flies to

int GetRandomCard(int rank) {
    // DIAMOND serves as the distance from one suit to the next, so a random multiple of it picks
    // the suit and leaves the rank alone.
    return rank + CRandomUtil::Get(4) * CCardBaseInfo::DIAMOND;
}

}  // namespace

void CTOBDoubleUpPop::OnWake() {
    Object* panel = Owner();
    mDealer = CUIUtil::FindChild(panel, "ImageDealer");
    mDealerCard = CUIUtil::FindImage(mDealer.Get(), "Image");
    mDealerAlpha = CUIUtil::FindCanvasGroup(panel, "ImageDealer");
    mPick = CUIUtil::FindChild(panel, "ImagePick");
    mSorry = CUIUtil::FindChild(panel, "ImageSorry");
    mDoubleUpCoin = CUIUtil::FindText(panel, "Text");
    for (int i = 0; i < int(mCards.size()); i++) {
        std::string name = Format("ButtonCard{0}", i + 1);
        Button* button = CUIUtil::AddButtonListener(panel, name, {this, [this, i] { OnSelectCard(i); }});
        Object* card = button ? button->Owner() : nullptr;
        mCards[size_t(i)] = {card, CUIUtil::FindChild(card, "ImageGlow"), CUIUtil::FindChild(card, "ImageX2"),
                             CUIUtil::FindImage(card, "ImageCard"), CUIUtil::FindCanvasGroup(panel, name)};
    }
    mCollectBtn = CUIUtil::FindChild(panel, "ButtonCollect");
    mDoubleUpBtn = CUIUtil::FindChild(panel, "ButtonDoubleUp");
    CUIUtil::AddButtonListener(mCollectBtn.Get(), {this, [this] { OnClickCollect(); }});
    CUIUtil::AddButtonListener(mDoubleUpBtn.Get(), {this, [this] { StartRoutine(DealAgain()); }});
}

void CTOBDoubleUpPop::OpenDoubleUp(CTOBGame& game, const CTOBGambleStartInfo& info, Callback<bool> callback) {
    mGameInstance = &game;
    mGambleInfo = info;
    mCallback = std::move(callback);
    mResult = {.serial = info.newSerial, .startCoin = info.gambleCoin};
    Owner()->SetActive(true);
    if (mDoubleUpCoin) mDoubleUpCoin->SetText(CNumberUtil::GetNumber(info.gambleCoin));
    // Play turns up the dealer's card at once, so the outcome and both card numbers have to be
    // there first. They in turn need the info and the result set above.
    StartTurn();
    StartRoutine(Play());
}

void CTOBDoubleUpPop::OnClickCollect() {
    mGameInstance->PlayButton();
    End();
}

void CTOBDoubleUpPop::End() {
    mGameInstance->Sounds().FadeMusic(SND_DOUBLEUP_BGM);
    Owner()->SetActive(false);
    // The choice shows only after a win, so collecting reports true here, and the end of Lose
    // reports false.
    mCallback.Fire(mUserWin);
}

// A turn

// Whichever card the player picks, this one turns up. Ranks never tie.
void CTOBDoubleUpPop::MakeGameResult() {
    int low = 1 + CRandomUtil::Get(CCardBaseInfo::CARD_10);
    // Drawing the high rank from above the low one is what rules out a tie.
    int high = CRandomUtil::GetValue(low + 1, CCardBaseInfo::CARD_A + 1);
    // The outcome comes first and the cards are dealt to fit it: the winning side gets the high
    // rank. The rate depends on the turns already played, so it is read before the count goes up.
    mUserWin = CRandomUtil::GetPercentF() < mGambleInfo.GetWinRate(mResult.gameCount);
    mResult.gameCount++;
    CTOBGamble::GetInstance().OnTurn();
    mDealerCardNumber = GetRandomCard(mUserWin ? low : high);
    mUserCardNumber = GetRandomCard(mUserWin ? high : low);
}

void CTOBDoubleUpPop::StartTurn() {
    MakeGameResult();
    ShowChoice(false);
    CUIUtil::Show(mPick, false);
    CUIUtil::Show(mSorry, false);
    CUIUtil::Show(mDealerCard, false);
    for (CDoubleUpBtn& card : mCards) {
        CUIUtil::Show(card.glow, false);
        CUIUtil::Show(card.card, false);
        CUIUtil::Show(card.x2, false);
    }
    mGameInstance->Sounds().PlayMusic(SND_DOUBLEUP_BGM);
}

Routine CTOBDoubleUpPop::Play() {
    FlipCard(mDealer.Get(), mDealerCard.Get(), mDealerCardNumber);
    co_await Seconds(FLIP_TIME);
    CUIUtil::Show(mPick, true);
    // Only now do clicks on the cards count; OnSelectCard clears the flag, which ends the wait
    // below.
    mPicking = true;
    co_await Until([this] { return !mPicking; });
    CUIUtil::Show(mPick, false);
    // The picked card began to turn in OnSelectCard; this lets it finish before the result shows.
    co_await Seconds(FLIP_TIME);
    StartRoutine(mUserWin ? Win() : Lose());
}

void CTOBDoubleUpPop::OnSelectCard(int index) {
    // Clicks before the dealer's card is up are dropped, and so is a second pick, since the first
    // one clears the flag.
    if (!mPicking) return;
    mPicking = false;
    mSelectedCard = size_t(index);
    if (mUserWin) {
        // The stake is still the old one here, so 500 gives 1,000. The win is reported at the
        // pick, before Win has shown any of it.
        mResult.resultCoin = 2 * mGambleInfo.gambleCoin;
        CTOBGamble::GetInstance().OnWin(mResult);
    }
    CDoubleUpBtn& card = mCards[mSelectedCard];
    FlipCard(card.target.Get(), card.card.Get(), mUserCardNumber);
    mGameInstance->Sounds().FadeMusic(SND_DOUBLEUP_BGM);
    mGameInstance->Sounds().PlayEffect(SND_DOUBLEUP_SEL);
}

// The card turns edge-on in the first half of the time, gets its face while nothing of it can be
// seen, then jumps to the opposite edge and turns on to zero. Without the jump it would swing back
// the way it came.
void CTOBDoubleUpPop::FlipCard(Object* card, Image* face, int cardNumber) {
    if (!card || !face) return;
    TweenRotation(card, {0, 90, 0}, FLIP_TIME / 2).OnDone(this, [=, this] {
        card->SetRotation({0, -90, 0});
        face->SetPicture(mGameInstance->GetPictures()[FindCardPicture(cardNumber)]);
        CUIUtil::Show(face, true);
        TweenRotation(card, {}, FLIP_TIME / 2);
    });
}

// Its end

Routine CTOBDoubleUpPop::Win() {
    CDoubleUpBtn& card = mCards[mSelectedCard];
    CUIUtil::Show(card.glow, true);
    CUIUtil::Show(card.x2, true);
    mGameInstance->Sounds().PlayEffect(SND_DOUBLEUP_WIN);
    co_await Seconds(kDoubleUpPause);
    if (Object* mark = card.x2.Get()) {
        mark->SetPosition(Vec2{});
        TweenPosition(mark, kCoinPlaces[mSelectedCard], MOVE_TIME).SetEase(Ease::OutQuint);
    }
    co_await Seconds(MOVE_TIME);
    CUIUtil::Show(card.x2, false);
    // It is hidden before it jumps back, and so starts from its own card again in a later turn.
    if (card.x2) card.x2->SetPosition(Vec2{});
    mGameInstance->Sounds().PlayEffect(SND_DOUBLEUP_SCORE, true);
    // This also makes the doubled coins the stake, so it has to run before the choice appears.
    CountTo(mResult.resultCoin);
    co_await Seconds(kDoubleUpCountTime);
    mGameInstance->Sounds().StopEffect(SND_DOUBLEUP_SCORE);
    co_await Seconds(kDoubleUpPause);
    ShowChoice(true);
}

Routine CTOBDoubleUpPop::Lose() {
    CUIUtil::Show(mSorry, true);
    co_await Seconds(kSorryTime);
    CountTo(0);
    // One second for the count down to zero, and one more to leave the zero standing before the
    // panel closes.
    co_await Seconds(kDoubleUpCountTime + kLostTime);
    End();
}

Routine CTOBDoubleUpPop::DealAgain() {
    mGameInstance->PlayButton();
    ShowChoice(false);
    FadeCards(0);
    co_await Seconds(kFadeTime);
    // The faces are taken away and the new cards drawn while the table is faded out, so the change
    // isn't seen.
    StartTurn();
    FadeCards(1);
    co_await Seconds(kFadeTime);
    StartRoutine(Play());
}

void CTOBDoubleUpPop::ShowChoice(bool visible) {
    CUIUtil::Show(mCollectBtn, visible);
    CUIUtil::Show(mDoubleUpBtn, visible);
}

void CTOBDoubleUpPop::CountTo(int64_t coins) {
    // The old stake is copied into the tween, because the last line replaces it at once while the
    // count still runs. A win on 500 counts from 500 to 1,000, and the next turn starts with
    // 1,000.
    auto show = [this, from = double(mGambleInfo.gambleCoin), to = double(coins)](float share) {
        if (mDoubleUpCoin)
            mDoubleUpCoin->SetText(
                CNumberUtil::GetNumber(int64_t(CNumberUtil::LerpDouble(from, to, double(share)))));
    };
    TweenValue(this, 0, 1, kDoubleUpCountTime, show).SetEase(Ease::Linear);
    mGambleInfo.gambleCoin = coins;
}

void CTOBDoubleUpPop::FadeCards(float alpha) {
    auto fade = [alpha](const Ref<CanvasGroup>& group) {
        if (group) TweenAlpha(group.Get(), alpha, kFadeTime).SetEase(Ease::Linear);
    };
    fade(mDealerAlpha);
    for (CDoubleUpBtn& card : mCards)
        fade(card.alpha);
}
