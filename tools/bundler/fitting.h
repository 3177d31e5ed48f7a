#pragma once

#include <pugixml.hpp>
#include <vector>

#include "bundler/drawing.h"
#include "bundler/problems.h"

// Pictures in a given room: as large as they fit, in its middle and in their own proportions.

// Puts the drawing into an SVG image, whose rectangle is the room.
void FitIntoImage(const Drawing& drawing, pugi::xml_node image);

// Gives each sprite with within="w h" a size and a pivot in its place.
void FitSprites(pugi::xml_node templates, const std::vector<Drawing>& drawings, Problems& problems);
