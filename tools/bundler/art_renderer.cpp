/*
 * Turns one SVG picture into straight RGBA pixels and the measures by which it is placed. Render
 * works on a copy, widens it by its bleed, works out its size in pixels and hands the finished
 * text to Recall, with Draw as the way to make pixels that aren't kept yet. Trimming comes last,
 * so the kept pixels are the untrimmed ones.
 */
#include "bundler/art_renderer.h"

#include <cairo.h>
#include <librsvg/rsvg.h>

#include <cmath>
#include <sstream>

#include "bundler/layout_expander.h"
#include "bundler/names.h"
#include "bundler/work_cache.h"

using pugi::xml_node;

namespace {

constexpr int kLargest = 2040;  // with its border, a picture fits on one page

// "bleed" is how far the picture may reach over its own size: shadows, glows.
double WidenByBleed(xml_node svg, double width, double height) {
    // Bleed is in units of width and height and is converted to those of the viewBox. With width
    // and height 100, viewBox "0 0 50 50" and bleed 10, x and y are 5: the viewBox becomes "-5 -5
    // 60 60" and the size 120. Without four words in the viewBox, the size itself serves as one.
    double bleed = svg.attribute("bleed").as_double();
    double view[4] = {0, 0, width, height};
    if (auto box = SplitWords(svg.attribute("viewBox").value()); box.size() == 4)
        for (size_t i = 0; i < 4; ++i)
            ParseDouble(box[i], view[i]);
    double x = bleed * view[2] / width, y = bleed * view[3] / height;
    std::string widened = NumberText(view[0] - x) + " " + NumberText(view[1] - y) + " " +
                          NumberText(view[2] + 2 * x) + " " + NumberText(view[3] + 2 * y);
    svg.remove_attribute("viewBox");
    svg.append_attribute("viewBox") = widened.c_str();
    svg.attribute("width") = width + 2 * bleed;
    svg.attribute("height") = height + 2 * bleed;
    return bleed;
}

bool Draw(const std::string& svg, Drawing& drawing, std::string& problem) {
    GError* error = nullptr;
    RsvgHandle* handle =
        rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error);
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, drawing.width, drawing.height);
    cairo_t* cairo = cairo_create(surface);
    RsvgRectangle viewport = {0, 0, double(drawing.width), double(drawing.height)};
    // After a failed parse handle is null; the function still runs to its end, where everything is
    // released.
    bool drawn = handle && rsvg_handle_render_document(handle, cairo, &viewport, &error);
    if (!drawn) problem = error ? error->message : "can't be drawn";
    if (error) g_error_free(error);
    cairo_destroy(cairo);
    // Cairo may hold back drawing until the flush, and the pixels are read directly below.
    cairo_surface_flush(surface);

    // From cairo's multiplied BGRA to straight RGBA.
    drawing.pixels.resize(size_t(drawing.width) * size_t(drawing.height) * 4);
    const uint8_t* rows = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    for (int y = 0; y < drawing.height; ++y)
        for (int x = 0; x < drawing.width; ++x) {
            const uint8_t* from = rows + y * stride + x * 4;
            uint8_t* to = drawing.At(x, y);
            // Division by alpha, rounded: 64 at alpha 128 gives (64 * 255 + 64) / 128 = 128. Alpha
            // 0 can't be divided by and becomes plain zeros.
            int alpha = from[3];
            for (int c = 0; c < 3; ++c)
                to[c] = alpha ? uint8_t(std::min(255, (from[2 - c] * 255 + alpha / 2) / alpha)) : 0;
            to[3] = uint8_t(alpha);
        }
    cairo_surface_destroy(surface);
    if (handle) g_object_unref(handle);
    return drawn;
}

}  // namespace

bool Render(const ArtSource& art, Drawing& drawing, std::string& problem) {
    // SharpenFor renders the same source again, so the source must not keep the widened size.
    pugi::xml_document copy;
    copy.reset(art.document);
    xml_node svg = copy.document_element();
    drawing.name = art.name;
    drawing.atlas = art.atlas;
    drawing.sizeX = svg.attribute("width").as_double();
    drawing.sizeY = svg.attribute("height").as_double();
    drawing.density = svg.attribute("density").as_double(1);
    drawing.slice = svg.attribute("slice").value();
    drawing.pivot = svg.attribute("pivot").value();
    // WidenByBleed divides by both.
    if (drawing.sizeX <= 0 || drawing.sizeY <= 0) {
        problem = "its outermost element needs width and height";
        return false;
    }
    double bleed = WidenByBleed(svg, drawing.sizeX, drawing.sizeY);
    drawing.left = drawing.bottom = -bleed;
    // Part of a pixel counts as a whole one: size 33 with bleed 2 at density 1.5 is 55.5, so 56
    // pixels.
    drawing.width = int(std::ceil((drawing.sizeX + 2 * bleed) * drawing.density));
    drawing.height = int(std::ceil((drawing.sizeY + 2 * bleed) * drawing.density));
    if (drawing.width > kLargest || drawing.height > kLargest) {
        problem = "is larger than a page of 2048 x 2048; give it a density below 1 or cut it";
        return false;
    }
    StripPlaces(svg);
    std::ostringstream text;
    copy.save(text, "", pugi::format_raw | pugi::format_no_declaration);
    // The text holds size and density too, so it is a full key for the pixels. An empty result
    // stands for a failure.
    const std::string pixels = Recall(text.str(), [&] {
        if (!Draw(text.str(), drawing, problem)) return std::string();
        return std::string(drawing.pixels.begin(), drawing.pixels.end());
    });
    if (pixels.empty()) return false;
    // Draw fills drawing.pixels only when it runs, so they are taken from the result in either
    // case.
    drawing.pixels.assign(pixels.begin(), pixels.end());
    Trim(drawing);
    if (svg.attribute("fit")) {  // letters are as wide as what is seen of them
        // 45 pixels left after trimming, at density 1.5, make a width of 30.
        drawing.sizeX = drawing.width / drawing.density;
        drawing.left = 0;
    }
    return true;
}
