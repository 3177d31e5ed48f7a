/*
 * Turns short texts into colour pictures that can stand inside an SVG. EmojiAddress looks in its
 * cache first, then renders the text with SDL_ttf, encodes it as a PNG and wraps that in a base64
 * data address. One lock guards both the cache and the shared font.
 */
#include "bundler/emoji.h"

#include <SDL.h>
#include <SDL_ttf.h>

#include <map>
#include <mutex>

#include "bundler/drawing.h"

namespace {

constexpr const char* kFont = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";
constexpr int kOnlySize = 109;  // the font holds its pictures in this size only

std::string Base64(const std::string& data) {
    static const char digits[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::string text;
    for (size_t i = 0; i < data.size(); i += 3) {
        unsigned value = 0;
        for (size_t k = 0; k < 3; ++k)
            value = value << 8 | (i + k < data.size() ? uint8_t(data[i + k]) : 0);
        for (size_t k = 0; k < 4; ++k)
            text += i + k > data.size() ? '=' : digits[value >> (18 - 6 * k) & 63];
    }
    return text;
}

std::string RenderToPng(const std::string& text) {
    // Opened once, at the first call. If that fails, later calls don't try again and return an
    // empty text.
    static TTF_Font* font = TTF_Init() == 0 ? TTF_OpenFont(kFont, kOnlySize) : nullptr;
    SDL_Surface* drawn = font ? TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255}) : nullptr;
    if (!drawn) return "";
    SDL_Surface* rgba = SDL_ConvertSurfaceFormat(drawn, SDL_PIXELFORMAT_RGBA32, 0);
    std::string png;
    // EncodePng takes rows of exactly width * 4 bytes, so a surface with padded rows can't be
    // passed on.
    if (rgba && rgba->pitch == rgba->w * 4)
        png = EncodePng(static_cast<const uint8_t*>(rgba->pixels), rgba->w, rgba->h);
    SDL_FreeSurface(rgba);
    SDL_FreeSurface(drawn);
    return png;
}

}  // namespace

std::string EmojiAddress(const std::string& text) {
    static std::map<std::string, std::string> drawn;
    static std::mutex guard;
    // Held while rendering too, since RenderToPng shares one font between threads.
    std::lock_guard lock(guard);
    auto found = drawn.find(text);
    if (found != drawn.end()) return found->second;
    std::string png = RenderToPng(text);
    // Failures are remembered as well, as an empty address.
    return drawn[text] = png.empty() ? "" : PngAddress(png);
}

std::string PngAddress(const std::string& png) {
    return "data:image/png;base64," + Base64(png);
}

bool IsEmoji(const std::string& text) {
    // From U+2190 on: arrows, signs and pictures. Letters of all alphabets come before or take the text
    // fonts.
    return !text.empty() &&
           (uint8_t(text[0]) >= 0xF0 || (uint8_t(text[0]) == 0xE2 && uint8_t(text[1]) >= 0x86));
}
