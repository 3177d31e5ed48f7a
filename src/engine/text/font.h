#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

struct FT_FaceRec_;
struct hb_font_t;

// One font file. It is measured without regard to the screen, so a text is as wide on every phone; measures
// are those of letters of size 1.
class Font {
  public:
    // "spartan", "lobster", "sans" or "emoji"; "sans" for any other name. None when its file is missing.
    static const Font* Find(std::string_view name, bool bold);
    // The wanted font, or the one that can stand in when it lacks the letter.
    static const Font* WithLetter(const Font* wanted, char32_t letter);
    static void SetFolder(const std::string& folder);  // looked in before the system's own folders

    ~Font();
    bool Has(char32_t letter) const;
    float Advance(char32_t letter) const;
    float Kerning(char32_t left, char32_t right) const;
    float CapHeight() const { return mCapHeight; }
    int Number() const { return mNumber; }
    FT_FaceRec_* Face() const { return mFace; }

  private:
    Font() = default;
    static std::unique_ptr<Font> Open(const std::string& path);
    void Measure();

    FT_FaceRec_* mFace = nullptr;
    hb_font_t* mMeasures = nullptr;
    int mNumber = 0;
    float mCapHeight = 0.7f;
    float mUnit = 1;
    mutable std::unordered_map<char32_t, float> mAdvances;
    mutable std::vector<float> mKerning;  // of the pairs of plain letters, worked out when first asked for
};
