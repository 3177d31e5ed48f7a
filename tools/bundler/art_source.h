#pragma once

#include <pugixml.hpp>
#include <set>
#include <string>
#include <vector>

#include "bundler/problems.h"

// One picture as it is written: an SVG document with the attributes that the bundler adds to its outermost
// element (slice, bleed, density, pivot).
struct ArtSource {
    std::string name, atlas;
    std::string where;  // for problems
    pugi::xml_document document;
};

// Reads the art of a folder: its SVG files and the lines of its glyphs.txt, in the order of the atlases.
class ArtReader {
  public:
    ArtReader(std::string contentFolder, Problems& problems)
        : mContent(std::move(contentFolder)), mProblems(problems) {}
    // Gradients, filters and symbols that every picture may use.
    void LearnDefinitions(const std::string& file);
    void ReadFolder(const std::string& folder, std::vector<ArtSource>& art);
    // Only what the pictures are called, "atlas/name" too.
    static std::vector<std::string> Names(const std::string& folder);
    // The files of the pictures that were named as "art:FOLDER/NAME".
    const std::set<std::string>& QuotedFiles() const { return mQuotedFiles; }

  private:
    void ReadSvg(const std::string& path, std::vector<ArtSource>& art, const std::string& name);
    void RefuseKnownIds(pugi::xml_node svg);
    void FinishSvg(ArtSource& art);
    void ReadGlyph(const std::string& line, const std::string& where, std::vector<ArtSource>& art);
    std::vector<ArtSource> ReadOne(const std::string& folder, const std::string& name);
    void DrawQuotedArt(ArtSource& art);
    void DrawQuote(pugi::xml_node image, const std::string& where);

    std::string mContent;
    std::set<std::string> mQuotedFiles;
    int mQuoteDepth = 0;
    Problems& mProblems;
    pugi::xml_document mDefinitions;
    std::set<std::string> mKnownIds;  // those of the definitions
};
