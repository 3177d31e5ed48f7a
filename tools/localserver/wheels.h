#pragma once

struct Call;

void GiveWheelSpin(const Call& call);  // a spin of the golden wheel, won somewhere else
