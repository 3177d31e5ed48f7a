#pragma once

#include <cstdint>

class Json;
struct Call;

// Whether the player may be in the VIP lobby: by his tier, or with a plan. When that runs out, he is not
// shown out, so one that was on since he signed in counts.
bool MayBeInVipLobby(const Call& call);

// A pass that comes with a purchase: adds its days, and tells of it in the answer with the goods.
void GiveVipPass(const Call& call, int64_t days, Json& goods);
