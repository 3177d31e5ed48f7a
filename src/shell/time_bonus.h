#pragma once

#include "engine/callback.h"

class Object;

// Collects the coins that come once in a while, for the casino's machine and the shop: behind the spinner,
// with the coins flying from the button. False while the bonus isn't there yet or can't be booked.
bool CollectTimeBonus(Object* button, Callback<> collected);
