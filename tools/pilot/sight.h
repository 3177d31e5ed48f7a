#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/math.h"

class Object;

// How the pilot finds and reads what is on the screen. A path is the end of an object's own one.
std::vector<Object*> FindAll(const std::string& path, bool hiddenToo = false);
Object* FindShown(const std::string& path);  // none when there are several
std::string WhyNotFound(const std::string& path);

std::string PathOf(const Object* object);
Vec2 CentreOf(const Object* object);
bool IsInFront(const Object* object);  // a finger on its centre would touch it

std::string TextOf(const Object* object);  // all that is shown in it
std::string DigitsOf(std::string_view text);
// Whether the text holds the part, without cutting a number in two: "10" is not in "110", "10,000" or "10K".
bool HoldsWhole(std::string_view text, std::string_view part);
