#pragma once

#include "operations/spins.h"

// A hand that was dealt when the app ended keeps all its cards. What it wins comes by mail.
void PlayLeftHand(Call& call);

// The player's newest draw at the video poker, and what its big hands won together.
LastSpin FindLastDraw(const Call& call);
