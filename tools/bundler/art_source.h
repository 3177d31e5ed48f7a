#pragma once

#include <pugixml.hpp>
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
    explicit ArtReader(Problems& problems) : mProblems(problems) {}
    // Gradients, filters and symbols that every picture may use.
    void LearnDefinitions(const std::string& file);
    void ReadFolder(const std::string& folder, std::vector<ArtSource>& art);
    // Only what the pictures are called, "atlas/name" too.
    static std::vector<std::string> Names(const std::string& folder);

  private:
    void ReadSvg(const std::string& path, std::vector<ArtSource>& art, const std::string& name);
    void FinishSvg(ArtSource& art);
    Problems& mProblems;
    pugi::xml_document mDefinitions;
};
