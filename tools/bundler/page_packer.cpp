/*
 * Finds room for rectangles on pages, then copies their pixels there. Pack sorts the drawings and
 * hands them to FillPage, which goes through the page sizes by rising area; TryPage lays the
 * drawings out on a fresh Skyline for one size and notes their places. Pixels are copied at the
 * end, once the places are final. Pages gather in mPages, so a second call of Pack adds its pages
 * behind those of the first.
 */
#include "bundler/page_packer.h"

#include <algorithm>
#include <cstring>
#include <numeric>
#include <utility>

// The upper edge of what lies on a page so far: each new rectangle goes where it lies lowest.
struct PagePacker::Skyline {
    struct Step {
        int x, width, top;
    };
    int width, height;
    // They run from left to right without gaps and together span the whole width; Cover keeps it
    // so.
    std::vector<Step> steps;

    Skyline(int w, int h) : width(w), height(h), steps{{0, w, 0}} {}

    // The height at which a rectangle that begins with this step would rest; -1 when it sticks out.
    int RestingTop(size_t first, int w, int h) const {
        if (steps[first].x + w > width) return -1;
        int top = 0;
        // The rectangle may span several steps and rests on the highest: over tops of 0, 20 and 10
        // it rests at 20.
        for (size_t i = first; i < steps.size() && steps[i].x < steps[first].x + w; ++i)
            top = std::max(top, steps[i].top);
        return top + h <= height ? top : -1;
    }

    bool Place(int w, int h, int& x, int& y) {
        size_t best = steps.size();
        int bestTop = height;
        for (size_t i = 0; i < steps.size(); ++i) {
            int top = RestingTop(i, w, h);
            // Of equally low spots, the strict comparison keeps the leftmost.
            if (top >= 0 && top < bestTop) {
                best = i;
                bestTop = top;
            }
        }
        if (best == steps.size()) return false;
        x = steps[best].x;
        y = bestTop;
        Cover(best, w, bestTop + h);
        return true;
    }

    // Covered steps go, and one that sticks out on the right loses its left part. On an empty page
    // 64 wide, a rectangle 20 wide and 30 high leaves the steps {0, 20, 30} and {20, 44, 0}.
    void Cover(size_t first, int w, int top) {
        Step added{steps[first].x, w, top};
        int end = added.x + w;
        while (first < steps.size() && steps[first].x + steps[first].width <= end)
            steps.erase(steps.begin() + long(first));
        if (first < steps.size() && steps[first].x < end) {
            steps[first].width -= end - steps[first].x;
            steps[first].x = end;
        }
        steps.insert(steps.begin() + long(first), added);
    }
};

// What does not fit on one page is split by size: the small pictures, which every screen mixes, stay
// together, so that they are drawn in few batches. Grounds and great letters go to the next page.
std::vector<PagePlace> PagePacker::Pack(const std::vector<Drawing>& drawings) {
    std::vector<PagePlace> places(drawings.size());
    std::vector<size_t> waiting(drawings.size()), large;
    std::iota(waiting.begin(), waiting.end(), 0);
    auto isTaller = [&](size_t a, size_t b) {
        return std::pair(drawings[a].height, drawings[a].width) >
               std::pair(drawings[b].height, drawings[b].width);
    };
    auto isSmaller = [&](size_t a, size_t b) { return AreaOf(drawings[a]) < AreaOf(drawings[b]); };
    while (!waiting.empty()) {
        std::stable_sort(waiting.begin(), waiting.end(), isTaller);  // rows of one height leave few gaps
        // After a failure the drawing with the largest area is put off to the next round and the
        // rest is tried again, still in order. A failed try leaves places behind, which a later
        // successful one overwrites.
        while (!FillPage(drawings, waiting, places)) {
            auto largest = std::max_element(waiting.begin(), waiting.end(), isSmaller);
            large.push_back(*largest);
            waiting.erase(largest);
        }
        waiting = std::exchange(large, {});
    }
    for (size_t i = 0; i < drawings.size(); ++i)
        Copy(drawings[i], places[i], mPages[size_t(places[i].page)]);
    return places;
}

// On the smallest page that holds all; false when none does.
bool PagePacker::FillPage(const std::vector<Drawing>& drawings, const std::vector<size_t>& waiting,
                          std::vector<PagePlace>& places) {
    std::vector<std::pair<int, int>> sizes;
    for (int width = kPageStep; width <= kPageSize; width += kPageStep)
        for (int height = kPageStep; height <= kPageSize; height += kPageStep)
            sizes.emplace_back(width, height);
    // 64 by 128 and 128 by 64 have the same area; the stable sort leaves the narrower first.
    std::stable_sort(sizes.begin(), sizes.end(),
                     [](auto a, auto b) { return a.first * a.second < b.first * b.second; });
    size_t area = 0;
    for (size_t i : waiting)
        area += AreaOf(drawings[i]);

    for (auto [width, height] : sizes) {
        // Skips sizes that would be too small even without gaps. Enough area is no promise that
        // the drawings fit, so TryPage decides.
        if (size_t(width) * size_t(height) < area) continue;
        if (!TryPage(drawings, waiting, width, height, int(mPages.size()), places)) continue;
        mPages.push_back({width, height, std::vector<uint8_t>(size_t(width) * size_t(height) * 4)});
        return true;
    }
    return false;
}

size_t PagePacker::AreaOf(const Drawing& drawing) {
    return size_t(drawing.width + 2 * kBorder) * size_t(drawing.height + 2 * kBorder);
}

bool PagePacker::TryPage(const std::vector<Drawing>& drawings, const std::vector<size_t>& waiting, int width,
                         int height, int page, std::vector<PagePlace>& places) {
    Skyline skyline(width, height);
    for (size_t i : waiting) {
        int x = 0, y = 0;
        // The border takes two pixels more each way, so a drawing 2046 wide just fills a page of
        // 2048.
        if (!skyline.Place(drawings[i].width + 2 * kBorder, drawings[i].height + 2 * kBorder, x, y))
            return false;
        places[i] = {page, x + kBorder, y + kBorder};
    }
    return true;
}

void PagePacker::Copy(const Drawing& drawing, const PagePlace& place, Page& page) {
    // The rows -1 and drawing.height are the border; clamp makes them copies of the first and the
    // last row. As the side pixels are put in these rows too, the corners are filled as well.
    for (int y = -kBorder; y < drawing.height + kBorder; ++y) {
        int row = std::clamp(y, 0, drawing.height - 1);
        auto put = [&](int x, const uint8_t* from, int count) {
            size_t at = size_t(place.y + y) * size_t(page.width) + size_t(place.x + x);
            std::memcpy(&page.pixels[at * 4], from, size_t(count) * 4);
        };
        put(0, drawing.At(0, row), drawing.width);
        put(-1, drawing.At(0, row), 1);
        put(drawing.width, drawing.At(drawing.width - 1, row), 1);
    }
}
