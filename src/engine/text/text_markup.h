#pragma once

#include <string_view>

#include "engine/math.h"

struct LetterLook {
    Color tint;  // in place of the text's own colour
    bool tinted = false;
    bool bold = false;
    bool slanted = false;
    float size = 0;
};

// Gives a text's letters one by one, with what its tags say about them. A "<" that starts none of the known
// tags is a letter like any other.
class TextMarkup {
  public:
    TextMarkup(std::string_view text, bool tags, float size) : mRest(text), mTags(tags) {
        mLooks[0].size = size;
    }
    bool Next(char32_t& letter, LetterLook& look);

  private:
    enum class Tag { None, Bold, Slanted, Tint, Size };
    bool ReadTag();
    void Open(Tag tag, std::string_view value);
    void Close(Tag tag);

    static constexpr int kDeepest = 8;
    std::string_view mRest;
    LetterLook mLooks[kDeepest + 1];
    Tag mOpen[kDeepest + 1] = {};
    int mDepth = 0;
    bool mTags;
};
