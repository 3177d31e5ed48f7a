#pragma once

#include <string_view>
#include <vector>

#include "engine/math.h"
#include "engine/motion/tween.h"

namespace pugi {
class xml_node;
}

// How numbers, colours and words are written in the attributes of a packed layout.

float ParseNumber(std::string_view text, float otherwise = 0);       // always finite
int ReadFloats(std::string_view text, float* values, int capacity);  // how many there were
Color ParseColor(std::string_view text, Color otherwise = {});       // "#rrggbb" or "#rrggbbaa"
Ease ParseEase(std::string_view name);
std::vector<std::string_view> Words(std::string_view text);

// Attributes of an element; what isn't there gives `otherwise`.
float NumberOf(const pugi::xml_node& element, const char* name, float otherwise = 0);
int WholeOf(const pugi::xml_node& element, const char* name, int otherwise = 0);
bool FlagOf(const pugi::xml_node& element, const char* name, bool otherwise = false);
Vec2 PairOf(const pugi::xml_node& element, const char* name, Vec2 otherwise = {});  // one number counts twice
