#pragma once

#include <pugixml.hpp>
#include <set>
#include <string>

#include "bundler/problems.h"

// Says what the engine would not understand in a worked-out layout: unknown elements and attributes, values
// of the wrong kind, pictures that nobody draws, tracks whose target isn't there.
class LayoutChecker {
  public:
    LayoutChecker(const std::set<std::string>& pictures, Problems& problems)
        : mPictures(pictures), mProblems(problems) {}
    void Check(const pugi::xml_node& element);

  private:
    void CheckAttribute(const pugi::xml_node& element, const pugi::xml_attribute& attribute);
    void CheckRoom(const pugi::xml_node& grid);  // that its children are within it
    void CheckTrack(const pugi::xml_node& animated, const pugi::xml_node& animation,
                    const pugi::xml_node& track);
    void CheckPicture(const pugi::xml_node& element, const std::string& name);
    void Report(const pugi::xml_node& element, const std::string& what);

    const std::set<std::string>& mPictures;
    Problems& mProblems;
};
