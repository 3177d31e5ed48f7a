#pragma once

#include "operations/spins.h"

// The player's newest draw at the video poker, and what its big hands won together.
LastSpin FindLastDraw(const Call& call);
