#pragma once

#include "base/server_timer.h"
#include "net/request_result.h"
#include "net/server_call.h"

// The drink that a player orders in the lounge. The maps show it beside the avatar for an hour.
class CocktailService {
  public:
    void LoadCocktailInfo(OnRequestResult1 callback);
    // The change of the credit, and a wish to show: "{0}" in it is a line break.
    void BuyCocktail(bool vip, int type, OnRequestResult9 callback);

    bool IsCocktailInfoReady() const { return mReady; }
    bool IsCocktailInfoLoading() const { return mGroup.IsWait(); }
    bool IsCocktailEnabled() const { return mEnabled; }
    int GetCocktailType() const { return mType; }
    bool CheckCocktailTime() const { return !mTime.IsOver(); }
    void Clear();

  private:
    void Serve(int type, int passedSeconds);

    ServerTimer mTime;
    int mType = 0;
    bool mEnabled = false;
    bool mReady = false;
    CallGroup mGroup;
    CallSlot<> mLoad{&mGroup};
    CallSlot<int, std::string> mBuy{&mGroup};
};
