#pragma once

#include <array>

#include "engine/motion/skeleton.h"
#include "lobby/avatar_skin.h"

// What is seen of the dice board: 32 cells in a ring, the player's avatar on its way, two dice and the prize.
class CBoardView : public Component {
  public:
    static constexpr int kCells = 32;

    // The avatar, in the player's clothes.
    void Stand(int cell);
    void WalkTo(int cell, float seconds);
    void Face(int cell);  // the way on from there
    void Laugh();
    void ShowAvatar(bool visible);

    void SelectBoard(int cell, bool finalPos);          // only this one is lit, or bursts
    float PlayDiceAni(int power, int left, int right);  // the seconds that they roll
    void HideDice();
    void ShowPrize(bool rubies, int64_t amount);
    void HidePrize();

  protected:
    void OnWake() override;

  private:
    void PlaceCell(int index);
    void Play(const char* animation, bool looping = true);

    std::array<Ref<Object>, kCells> mCells;
    Ref<Object> mPlayer, mResult;
    Ref<Skeleton> mPlayerAni;
    CAvatarSkin mSkin;
};
