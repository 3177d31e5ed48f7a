#pragma once

#include "bundler/art_source.h"
#include "bundler/drawing.h"

// Draws a picture at its own size, trimmed. False, with the reason, when it can't be drawn.
bool Render(const ArtSource& art, Drawing& drawing, std::string& problem);
