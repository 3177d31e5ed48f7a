#pragma once

#include "engine/callback.h"

class CGameInstance;
class CSlotTitleApi;

// Asks the server for a spin until it has an answer that can be played: twice again by itself, then each time
// the player wants it. He may also leave the game.
class CSpinRequest {
  public:
    CSpinRequest(CGameInstance& machine, CSlotTitleApi& api) : mMachine(machine), mApi(api) {}
    void Send(int betIndex, Callback<> answered);

  private:
    void Post();
    void OnAnswer(bool success);
    void AskPlayer();

    CGameInstance& mMachine;
    CSlotTitleApi& mApi;
    Callback<> mAnswered;
    int mBetIndex = 0;
    int mFailures = 0;
};
