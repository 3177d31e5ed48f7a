#pragma once

#include <string>
#include <string_view>

// The social network's picture of a player, as a PNG file: a figure before a colour of his own.
std::string DrawPortrait(std::string_view userId);
