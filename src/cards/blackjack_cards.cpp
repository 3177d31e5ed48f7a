/*
 * Moves the cards on the table with timed routines. Move raises mMoving and starts a routine, and
 * the routine lowers it at its end, so the caller polls IsMoving before it starts the next motion.
 * TakeCard enters a card in its row before it travels, and Arrange, ForAll and the hole-card calls
 * work on those rows. Clips are reused: HideAll hides them and empties the rows, and a hidden clip
 * is free for the next deal.
 */
#include "cards/blackjack_cards.h"

#include <algorithm>

#include "foundation/ui_util.h"

namespace {

constexpr CardRow kPlayerRow{-162, 70, 1.2f, 34}, kDealerRow{178, 70, 1.2f, 34},
    kSplitRow{6, 32.45f, 0.80521f, 16.225f};
constexpr float kPeekAngle = -45, kPeekPause = 0.3f;

// The second hand shares the player's row, because SwitchHands brings it there before it is
// played.
const CardRow& RowOf(CBlackJackGame::HAND hand) {
    return hand == CBlackJackGame::DEALER ? kDealerRow : kPlayerRow;
}

}  // namespace

void CBlackJackCards::Init(const CAssetInfo& asset) {
    mPlayerCardRoot = CUIUtil::FindChild(Owner(), "playerCardRoot");
    mDealerCardRoot = CUIUtil::FindChild(Owner(), "dealerCardRoot");
    mCardTemplate = asset.LoadTemplate("cardclip");
    mCardSpriteList = LoadCardPictures(asset);
}

void CBlackJackCards::Move(Routine motion) {
    // Raised before the start, so that a routine that ends without waiting, as DealCard does when
    // it gets no card, still leaves the flag down.
    mMoving = true;
    StartRoutine(std::move(motion));
}

// Dealing

float CBlackJackCards::Deal(HAND hand, int cardNumber) {
    Move(DealCard(hand, cardNumber));
    return CCardClip::kDealTime;
}

// A face-up card takes 0.5 s to travel, 0.8 s to flip and 0.2 s to spread the row, 1.5 s in all,
// while Deal answers only the first 0.5.
Routine CBlackJackCards::DealCard(HAND hand, int cardNumber) {
    CCardClip* card = TakeCard(hand);
    if (card) {
        co_await Seconds(card->MoveToRow(RowOf(hand)));
        if (cardNumber != CBJCardInfo::CARD_BACK) co_await Seconds(card->FlipToFront(cardNumber));
        co_await Seconds(Arrange(hand, RowOf(hand)));
    }
    mMoving = false;
}

CCardClip* CBlackJackCards::TakeCard(HAND hand) {
    Object* root = hand == CBlackJackGame::DEALER ? mDealerCardRoot.Get() : mPlayerCardRoot.Get();
    if (!mCardTemplate || !root) return nullptr;
    auto found = std::ranges::find_if(mCards, [](CCardClip* card) { return !card->IsVisible(); });
    if (found == mCards.end())
        found =
            mCards.insert(found, mCardTemplate->Instantiate(root)->Add<CCardClip>(mCardSpriteList, mSounds));
    CCardClip* card = *found;
    // A reused clip may still hang under the other side's root.
    card->Owner()->SetParent(root);
    card->PrepareCard();
    mRows[hand].push_back(card);
    return card;
}

// The row stays in the middle; a single card leaves room for the second one.
float CBlackJackCards::Arrange(HAND hand, const CardRow& row) {
    // In the player's row one card lies at -34, two at -34 and 36, three at -68, 2 and 72.
    float seconds = 0, x = -row.shift * float(std::max<size_t>(mRows[hand].size(), 2) - 1);
    for (CCardClip* card : mRows[hand]) {
        seconds = card->Positioning(row, x);
        x += row.step;
    }
    return seconds;
}

// The dealer's second card

void CBlackJackCards::TurnHoleCard(int cardNumber) {
    if (mRows[CBlackJackGame::DEALER].size() > 1)
        Move(TurnCard(mRows[CBlackJackGame::DEALER][1], cardNumber));
}

Routine CBlackJackCards::TurnCard(CCardClip* card, int cardNumber) {
    co_await Seconds(card->FlipToFront(cardNumber));
    mMoving = false;
}

void CBlackJackCards::PeekHoleCard() {
    if (mRows[CBlackJackGame::DEALER].size() > 1) Move(Peek(mRows[CBlackJackGame::DEALER][1]));
}

Routine CBlackJackCards::Peek(CCardClip* card) {
    co_await Seconds(card->SetRotateY(kPeekAngle));
    co_await Seconds(kPeekPause);
    co_await Seconds(card->SetRotateY(0));
    mMoving = false;
}

// Two hands

void CBlackJackCards::Split() {
    auto& first = mRows[CBlackJackGame::PLAYER1];
    if (first.size() < 2) return;
    mRows[CBlackJackGame::PLAYER2] = {first.back()};
    first.pop_back();
    // The card left behind need not move: -34 is also where Arrange puts a single card.
    Move(WaitFor(mRows[CBlackJackGame::PLAYER2].front()->MoveToSplit(kSplitRow)));
}

void CBlackJackCards::SwitchHands() {
    Arrange(CBlackJackGame::PLAYER1, kSplitRow);
    // Both rows spread in the same time, so waiting for the second covers the first.
    Move(WaitFor(Arrange(CBlackJackGame::PLAYER2, kPlayerRow)));
}

Routine CBlackJackCards::WaitFor(float seconds) {
    co_await Seconds(seconds);
    mMoving = false;
}

// The end of a deal

void CBlackJackCards::ClearAway() {
    Move(PutAway());
}

Routine CBlackJackCards::PutAway() {
    // The phases must not overlap, since they move the same cards: 0.8 s to flip, 0.3 to gather,
    // 0.6 to leave.
    co_await Seconds(ForAll([](CCardClip* card) { return card->FlipToBack(); }));
    co_await Seconds(ForAll([](CCardClip* card) { return card->MoveTo(0); }));
    co_await Seconds(ForAll([](CCardClip* card) { return card->MoveToFinalDeck(); }));
    HideAll();
    mMoving = false;
}

template <class F>
float CBlackJackCards::ForAll(F move) {
    float seconds = 0;
    for (auto& row : mRows)
        for (CCardClip* card : row)
            seconds = move(card);
    // Within one phase the cards take equally long, so the last answer is also the longest;
    // without cards it is 0.
    return seconds;
}

void CBlackJackCards::HideAll() {
    for (CCardClip* card : mCards)
        card->SetVisible(false);
    // A row must not keep a clip that TakeCard may now give to another hand.
    for (auto& row : mRows)
        row.clear();
}
