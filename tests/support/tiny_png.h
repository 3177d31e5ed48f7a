#pragma once

// A picture of 2 x 1 pixels, in Base64.
constexpr const char* kTinyPng =
    "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAAAAADRSSBWAAAAC0lEQVR4nGNg+A8AAQIBAEK+vGgAAAAASUVORK5CYII=";
