#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/math.h"

class Mask;
class Object;
struct TemplateBuild;

// Gives a fresh object one of its components, with its values.
using Fitting = std::function<void(Object& object, TemplateBuild& build)>;

// One element of a layout, worked out when its bundle is opened, so that making a copy only sets values.
struct TemplateNode {
    std::string name;
    Vec3 position, rotation;
    Vec2 scale{1, 1}, size, pivot{0.5f, 0.5f}, anchor{0.5f, 0.5f};
    bool stretchX = false, stretchY = false;
    bool active = true;
    std::vector<Fitting> fittings;
    std::vector<Fitting> lateFittings;  // need the whole copy: they name other objects in it
    std::vector<TemplateNode> children;
};

// What is known while a copy is made.
struct TemplateBuild {
    Mask* mask = nullptr;  // cuts what is placed now
    std::vector<std::pair<Object*, const Fitting*>> late;
};
