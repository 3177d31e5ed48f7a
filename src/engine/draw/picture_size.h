#pragma once

#include <optional>
#include <string_view>

// The size that a PNG or JPEG file names for itself, read without decoding it: a small file from outside can
// stand for a picture that fills the memory. None for anything else.
struct PictureSize {
    int width = 0, height = 0;
    static std::optional<PictureSize> Of(std::string_view file);
};
