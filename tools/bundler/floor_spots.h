#pragma once

#include <pugixml.hpp>
#include <string>

#include "bundler/problems.h"

// The table of the places on a floor that can be tapped. Those of the machines are read from the floor's
// layout, so that they lie where the pictures stand: an element's spot="19 160 232 -170" is the game's code,
// how wide and high the area is above the element's place, and the height to which the avatar walks. The
// others stand in the floor's spots.txt, in which the line "machines" stands for all of these. A tap means
// the first row that it hits, so the machines in front come first.
std::string MakeSpotTable(const std::string& spotsFile, const pugi::xml_node& templates, Problems& problems);
