#pragma once

#include <pugixml.hpp>
#include <set>
#include <string>
#include <vector>

#include "bundler/drawing.h"
#include "bundler/names.h"
#include "bundler/problems.h"
#include "bundler/title_facts.h"

// Packs one folder of the content into an archive. The shared folder gives its parts and styles to all, and
// its art to the app's bundle. A folder may also borrow the parts and the art of others: it names them in its
// file borrow.txt, and those whose sounds it wants too in sounds.txt.
class BundlePacker {
  public:
    BundlePacker(std::string contentFolder, std::string name, Problems& problems);
    void AddTable(const std::string& file);  // one that the build made, beside those of the folder
    void LearnFigures(const std::string& table) { ReadFigures(table, mFacts, mProblems); }
    bool Write(const std::string& outFile);
    bool WriteSpots(const std::string& outFile);  // of a floor, see MakeSpotTable
    // Tells the build, in OUT_FILE.d, which pictures of other folders went into the archive.
    void WriteDependencies(const std::string& outFile) const;

  private:
    bool IsApp() const { return mName == "app"; }
    void ExpandTemplates(pugi::xml_node templates);
    void AddTemplates(pugi::xml_node bundle, const std::vector<Drawing>& drawings);
    void DropUnshownLoans(pugi::xml_node bundle, std::vector<Drawing>& drawings) const;
    void AddPictures(pugi::xml_node bundle, const std::vector<Drawing>& drawings);
    void AddSounds(pugi::xml_node bundle);
    void AddTables();
    std::vector<std::string> ReadNames(const std::string& file) const;
    std::vector<SourceFile> FindSounds() const;
    std::set<std::string> KnownPictures() const;
    std::vector<Drawing> DrawArt();
    bool WriteArchive(const std::string& outFile, const std::string& index);

    struct File {
        std::string name, content;
        bool packed;  // already small: stored as it is
    };
    std::string mContent, mName;
    std::vector<std::string> mBorrowed;  // folders
    size_t mOwnPictureCount = 0;         // they are drawn first, the borrowed ones after them
    std::set<std::string> mQuotedFiles;
    Variables mFacts;  // for layouts and tables: the codes of all titles, what this one pays, prices
    Problems& mProblems;
    std::vector<File> mFiles;
};
