#pragma once

#include "bundler/instrument.h"

// What the place around a sound adds to it. Both make the mix as long as they ring.
void AddEcho(Samples& mix, float seconds, float share);
void AddRoom(Samples& mix, float share);
