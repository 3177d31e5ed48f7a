#pragma once

// The VIP tiers count from 1, bronze, to this one, royal.
inline constexpr int kVipLevels = 8;
