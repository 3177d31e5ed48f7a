#pragma once

#include <cstdint>

struct Call;

void CheckShop();  // throws std::runtime_error, which names the mistake in shop.txt
int PriceInCents(int itemCode);

// The pack that a player is offered: the starter pack, and once he has it, the value pack.
struct PackOffer {
    int code = 0;  // as the sign-in answers it; 0 none
    bool opensAtOnce = false;
};
PackOffer OfferPack(const Call& call);

// Plays of the small games are bought one at a time, and used up later.
bool HasBoughtPlay(const Call& call, int itemCode);
void UseBoughtPlay(const Call& call, int itemCode);

int64_t VaultPurchases(const Call& call);  // today's
