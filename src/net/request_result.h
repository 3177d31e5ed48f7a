#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/callback.h"
#include "net/json_mng2.h"
#include "net/reward.h"

inline namespace MYNETWORK {
// How the server managers report to their callers. The first value says whether it succeeded; after a failure
// the others are 0 or empty, unless the operation says otherwise.
using OnRequestResult1 = Callback<bool>;
using OnRequestResult2 = Callback<bool, int>;
using OnRequestResult3 = Callback<bool, bool>;  // succeeded, and the thing asked for is available
using OnRequestResult5 = Callback<bool, int64_t>;
using OnRequestResult6 = Callback<bool, std::string>;
using OnRequestResult7 = Callback<int>;  // a value that can't fail, such as the new level
using OnRequestResult8 = Callback<bool, CJSONMng2>;
using OnRequestResult9 = Callback<bool, int, std::string>;
using OnRequestResult10 = Callback<bool, std::string, std::string>;
using OnRequestResult11 = Callback<bool, Reward, std::vector<int>>;
}  // namespace MYNETWORK

using OnReward = Callback<bool, Reward>;
