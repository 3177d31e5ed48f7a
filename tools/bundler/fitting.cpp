/*
 * Scales pictures by their solid part, so that a shadow or glow may reach out of the room but the
 * thing itself fills it. FitSprites does this for layouts by writing a size and a pivot, and
 * FitIntoImage for SVG by moving the image's rectangle and embedding the pixels. Both take their
 * measure from SolidBounds and their scale from ScaleToFit.
 */
#include "bundler/fitting.h"

#include <algorithm>

#include "bundler/emoji.h"
#include "bundler/layout_expander.h"
#include "bundler/names.h"

using pugi::xml_node;

namespace {

// The tighter side decides: a thing of 40 by 20 in a room of 100 by 80 gets min(2.5, 4) = 2.5.
double ScaleToFit(const Bounds& solid, double width, double height) {
    return std::min(width / solid.width, height / solid.height);
}

void Replace(xml_node element, const char* name, const std::string& value) {
    element.remove_attribute(name);
    element.append_attribute(name) = value.c_str();
}

std::string PairText(double x, double y) {
    return NumberText(x) + " " + NumberText(y);
}

void FitSprite(xml_node sprite, const std::vector<Drawing>& drawings, Problems& problems) {
    const std::string name = sprite.attribute("sprite").value(), where = sprite.attribute(kAt).value();
    const std::vector<std::string> room = SplitWords(sprite.attribute("within").value());
    // Taken away before the checks, so it is gone from the layout even when a problem is reported.
    // Size and pivot then stay as they were.
    sprite.remove_attribute("within");
    double width = 0, height = 0;
    if (room.size() != 2 || !ParseDouble(room[0], width) || !ParseDouble(room[1], height))
        return problems.Add(where, "\"within\" takes a width and a height");
    auto drawing = std::ranges::find_if(drawings, [&](const Drawing& each) {
        // A sprite may be named with or without its atlas. The first match wins.
        return each.name == name || each.atlas + "/" + each.name == name;
    });
    if (drawing == drawings.end())
        return problems.Add(where, "\"within\" needs a picture of this bundle, not \"" + name + "\"");

    const Bounds solid = SolidBounds(*drawing);
    const double scale = ScaleToFit(solid, width, height);
    // The whole size is scaled, shadow included, and the pivot is the middle of the solid part as
    // a share of that size. If the solid part begins at 10 and is 40 wide in a size of 100, the
    // pivot's x is 0.3.
    Replace(sprite, "size", PairText(drawing->sizeX * scale, drawing->sizeY * scale));
    Replace(sprite, "pivot",
            PairText((solid.left + solid.width / 2) / drawing->sizeX,
                     (solid.bottom + solid.height / 2) / drawing->sizeY));
}

}  // namespace

// Call this before FitIntoImage, which overwrites the width and height that are read here.
double ScaleInImage(const Drawing& drawing, xml_node image) {
    return ScaleToFit(SolidBounds(drawing), image.attribute("width").as_double(),
                      image.attribute("height").as_double());
}

void FitIntoImage(const Drawing& drawing, xml_node image) {
    const double width = image.attribute("width").as_double(), height = image.attribute("height").as_double();
    const double middleX = image.attribute("x").as_double() + width / 2;
    const double middleY = image.attribute("y").as_double() + height / 2;
    const Bounds solid = SolidBounds(drawing);
    const double scale = ScaleToFit(solid, width, height);
    // SVG counts y downwards, so the way to the solid middle is measured from the upper edge of
    // the pixels.
    const double top = drawing.bottom + drawing.height / drawing.density;
    // With the room's middle at 50, a solid part from 10 to 50, left -5 and scale 2, x is 50 - (30
    // + 5) * 2 = -20.
    Replace(image, "x", NumberText(middleX - (solid.left + solid.width / 2 - drawing.left) * scale));
    Replace(image, "y", NumberText(middleY - (top - solid.bottom - solid.height / 2) * scale));
    Replace(image, "width", NumberText(drawing.width / drawing.density * scale));
    Replace(image, "height", NumberText(drawing.height / drawing.density * scale));
    Replace(image, "href", PngAddress(EncodePng(drawing.pixels.data(), drawing.width, drawing.height)));
}

void FitSprites(xml_node templates, const std::vector<Drawing>& drawings, Problems& problems) {
    // The nodes are collected before the loop, so FitSprite may remove the attribute that they
    // were found by.
    for (const pugi::xpath_node& found : templates.select_nodes(".//*[@within]"))
        FitSprite(found.node(), drawings, problems);
}
