#pragma once

#include <cstdint>
#include <vector>

#include "bundler/drawing.h"

struct Page {
    int width = 0, height = 0;
    std::vector<uint8_t> pixels;  // RGBA
};

struct PagePlace {
    int page = -1, x = 0, y = 0;  // of the drawing's upper left pixel
};

// Puts drawings on as few pages as possible, each with a border of its own edge pixels, so that neighbours
// never shine through when a picture is scaled.
class PagePacker {
  public:
    std::vector<PagePlace> Pack(const std::vector<Drawing>& drawings);
    const std::vector<Page>& Pages() const { return mPages; }

  private:
    struct Skyline;
    static constexpr int kPageSize = 2048;
    static constexpr int kPageStep = 64;  // the sides of a page are multiples of it
    static constexpr int kBorder = 1;

    static size_t AreaOf(const Drawing& drawing);
    bool FillPage(const std::vector<Drawing>& drawings, const std::vector<size_t>& waiting,
                  std::vector<PagePlace>& places);
    static bool TryPage(const std::vector<Drawing>& drawings, const std::vector<size_t>& waiting, int width,
                        int height, int page, std::vector<PagePlace>& places);
    static void Copy(const Drawing& drawing, const PagePlace& place, Page& page);
    std::vector<Page> mPages;
};
