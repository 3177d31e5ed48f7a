#pragma once

struct Call;

bool IsVipLobbyOpen(const Call& call);  // to the player: by his tier, or with a plan
