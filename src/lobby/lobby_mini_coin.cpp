/*
 * Lets coins appear on the floor, be collected by the walking avatar and return after a wait. A
 * coin goes from hidden through fade-in and idle to a short jump, then asks the manager for its
 * reward and hides again when the answer comes; while mDelay runs, its state stands still.
 * CLobbyMiniCoins first asks for the total, updates the coins only if that succeeds, and disables
 * them all once the total passes kMostADay.
 */
#include "lobby/lobby_mini_coin.h"

#include <algorithm>
#include <cmath>

#include "base/format.h"
#include "base/random_util.h"
#include "foundation/ui_util.h"
#include "gamedata/tivanne_manager.h"
#include "lobby/lobby_scene_control.h"
#include "shell/scene/game_manager.h"

namespace {

constexpr int kCoins = 8;
constexpr int kMostADay = 999'999;
constexpr float kFirstWait = 5, kNextWait = 5;  // seconds, and as much again at random
constexpr float kFadeTime = 0.6f, kJumpTime = 0.3f, kJumpHeight = 100;
constexpr float kReach = 50;
constexpr float kAskDelay = 0.1f, kAskAgain = 0.3f;

}  // namespace

CLobbyMiniCoin::CLobbyMiniCoin(Object* target, CLobbySceneControl& scene) : mScene(&scene), mTarget(target) {
    if (!target) {
        mStatus = ST_DISABLED;
        return;
    }
    mRenderer = target->Get<Image>();
    mDefaultY = target->Position().y;
    mDelay = kFirstWait * CRandomUtil::GetValue();
    target->SetActive(false);
}

void CLobbyMiniCoin::DisableMiniCoin() {
    CUIUtil::Show(mTarget, false);
    mStatus = ST_DISABLED;
}

void CLobbyMiniCoin::SetStatus(Status status) {
    mStatus = status;
    mTime = 0;
}

void CLobbyMiniCoin::Update(float seconds, const CLobbyUnit* player) {
    if (mStatus == ST_DISABLED) return;
    if (mDelay > 0) {
        mDelay -= seconds;
        return;
    }
    if (!player) return;
    mTime += seconds;
    switch (mStatus) {
        case ST_HIDE:
            CUIUtil::Show(mTarget, true);
            SetStatus(ST_FADE_IN);
            // Run at once, so that the coin gets alpha 0 in the same frame in which it is shown.
            return UpdateFadeIn();
        case ST_FADE_IN:
            return UpdateFadeIn();
        case ST_IDLE:
            // A standing player collects nothing, even on top of the coin. One who walks at x 460
            // takes a coin at 500, since 40 is within reach.
            if (player->GetMoveAniMode() != CWalker::STANDING &&
                std::abs(player->GetPosX() - mTarget->Position().x) <= kReach)
                SetStatus(ST_GET);
            return;
        case ST_GET:
            return UpdateGet();
        case ST_REWARD:
            return AskReward();
        default:
            return;
    }
}

void CLobbyMiniCoin::UpdateFadeIn() {
    float share = std::min(mTime / kFadeTime, 1.0f);
    if (mRenderer) mRenderer->SetAlpha(share);
    if (share == 1) SetStatus(ST_IDLE);
}

void CLobbyMiniCoin::UpdateGet() {
    float share = std::min(mTime / kJumpTime, 1.0f);
    mTarget->SetY(mDefaultY + share * kJumpHeight);
    if (share < 1) return;
    SetStatus(ST_REWARD);
    mDelay = kAskDelay;
}

void CLobbyMiniCoin::AskReward() {
    CTivanneManager& mascot = CTivanneManager::GetInstance();
    if (mascot.IsWaitingGMC()) {
        mDelay = kAskAgain;  // another coin is being counted
        return;
    }
    // Set before the call, so that an answer given at once is not overwritten. Until the answer
    // comes, Update does nothing for this coin.
    mStatus = ST_ASKED;
    mascot.GetMiniCoin(CTivanneManager::MINI_COIN_COLLECT,
                       {mScene, [this](bool, Reward reward) { OnGetMiniCoinResult(std::move(reward)); }});
}

void CLobbyMiniCoin::OnGetMiniCoinResult(Reward reward) {
    // The coin may have been disabled while the request ran, and must not come back.
    if (mStatus == ST_DISABLED) return;
    CGameManager* scene = CGameManager::GetInstance();
    // Taken before SetY puts the coin back, so that the effect starts where the jump ended.
    Vec2 place = mTarget->WorldPosition();
    CUIUtil::Show(mTarget, false);
    mTarget->SetY(mDefaultY);
    SetStatus(ST_HIDE);
    // Five seconds and a random part on top: a value of 0.5 makes 7.5.
    mDelay = kNextWait * (1 + CRandomUtil::GetValue());
    if (reward.Book() > 0) scene->ShowMiniCoinGet(scene->WorldToGame(place));
}

// All of them

CLobbyMiniCoins::CLobbyMiniCoins(CLobbySceneControl& scene) : mScene(scene) {
    // AskReward binds the address of a coin, so the list must not grow or move once updates run.
    mCoins.reserve(kCoins);
    for (int i = 1; i <= kCoins; ++i)
        mCoins.emplace_back(CUIUtil::FindChild(scene.Owner(), Format("Layer1/mcoin{0}", i)), scene);
}

void CLobbyMiniCoins::Update(float seconds) {
    const CTivanneManager& mascot = CTivanneManager::GetInstance();
    if (mTotal == Total::Unknown && !mascot.IsWaitingGMC()) return AskTotal();
    if (mTotal != Total::Open) return;
    if (mascot.GetTotalMiniCoin() > kMostADay) {
        mTotal = Total::Reached;
        for (CLobbyMiniCoin& coin : mCoins)
            coin.DisableMiniCoin();
    }
    for (CLobbyMiniCoin& coin : mCoins)
        coin.Update(seconds, mScene.GetPlayer());
}

// A failed request counts as Reached: the coins stay hidden and the total is not asked for again.
void CLobbyMiniCoins::AskTotal() {
    mTotal = Total::Asked;
    CTivanneManager::GetInstance().GetMiniCoin(
        CTivanneManager::MINI_COIN_TOTAL,
        {&mScene, [this](bool success, Reward) { mTotal = success ? Total::Open : Total::Reached; }});
}
