#pragma once

#include <string>

struct Call;

void GiveWheelSpin(const Call& call);  // one that was won somewhere else
void GiveBoughtSpins(const Call& call, const std::string& orderNumber, int count);  // of the golden wheel
