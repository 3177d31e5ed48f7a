#pragma once

#include <pugixml.hpp>
#include <vector>

#include "bundler/drawing.h"
#include "bundler/problems.h"

// Pictures in a given room: as large as they fit, in its middle and in their own proportions.

// How many units of the image's picture one unit of the drawing becomes there.
double ScaleInImage(const Drawing& drawing, pugi::xml_node image);

// Puts the drawing into an SVG image, whose rectangle is the room.
void FitIntoImage(const Drawing& drawing, pugi::xml_node image);

// Gives each sprite with within="w h" a size and a pivot in its place.
void FitSprites(pugi::xml_node templates, const std::vector<Drawing>& drawings, Problems& problems);
