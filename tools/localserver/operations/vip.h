#pragma once

#include <cstdint>

class Json;
struct Call;

bool IsVipLobbyOpen(const Call& call);  // to the player: by his tier, or with a plan

// A pass that comes with a purchase: adds its days, and tells of it in the answer with the goods.
void GiveVipPass(const Call& call, int64_t days, Json& goods);
