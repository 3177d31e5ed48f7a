#pragma once

#include <string>
#include <string_view>

// The social network's picture of a player, as a PNG file: a drawn face, always the same for the same id.
std::string DrawPortrait(std::string_view userId);
