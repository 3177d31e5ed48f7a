#pragma once

#include <optional>
#include "net/server_call.h"

inline namespace GAMEDATA {

// Asks the server for the player's credit, as it holds it. The lobby opens with the answer.
class CCreditUpdater {
  public:
    using OnLoadCreditCallback = Callback<bool, int64_t, int64_t>;  // web credit, game credit

    static CCreditUpdater& GetInstance();

    void LoadUserCredit(OnLoadCreditCallback callback);
    bool IsCreditLoading() const { return mLoad.IsWait(); }

    static std::optional<int64_t> ReadCredit(const ServerAnswer& answer);  // the web credit, if it is named

  private:
    CallSlot<int64_t, int64_t> mLoad;
};

}  // namespace GAMEDATA
