#pragma once

#include "net/request_result.h"
#include "net/server_call.h"
#include "net/session_scope.h"
#include "net/struct_result.h"

inline namespace GAMEDATA {

// The server's static tables: what a level costs and gives, and which game has which name. Loaded once per
// boot.
class CStructManager : public SessionData {
  public:
    static CStructManager& GetInstance();

    void LoadStruct(OnRequestResult1 callback);
    bool IsReady() const { return !mStruct.struct_game.empty(); }

    const CStructLevel* FindLevel(int level) const;  // none when there is no such row
    const CStructGame* FindGame(int gameCode) const;
    int GetLevelReward(int level) const;
    int64_t GetLevelRewards(int after, int upTo) const;  // of several levels together

    void Clear() override;

  private:
    CStructResult mStruct;
    CallSlot<> mLoad;
};

}  // namespace GAMEDATA
