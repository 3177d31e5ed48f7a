#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/bundles/template_node.h"
#include "engine/draw/drawable.h"
#include "engine/motion/animation.h"

namespace pugi {
class xml_node;
}

// Turns the elements of a packed layout into template nodes. Used while a bundle is opened. The text may come
// from outside: whatever it says gives a harmless tree, and names that nobody has are collected.
class TemplateReader {
  public:
    using PictureSource = std::function<PictureRef(std::string_view name)>;
    explicit TemplateReader(PictureSource pictures) : mPictures(std::move(pictures)) {}

    std::shared_ptr<const TemplateNode> Read(const pugi::xml_node& element);
    const std::vector<std::string>& MissingPictures() const { return mMissing; }

  private:
    // What an element takes from those above it.
    struct Above {
        SortingLayer layer = SortingLayer::Default;
        int order = 0;
        int depth = 0;
    };
    TemplateNode ReadNode(const pugi::xml_node& element, Above above);
    void ReadShown(const pugi::xml_node& element, const Above& above, TemplateNode& node);
    void ReadControl(const pugi::xml_node& element, TemplateNode& node);
    void ReadImage(const pugi::xml_node& element, const Above& above, TemplateNode& node);
    void ReadParticles(const pugi::xml_node& element, const Above& above, TemplateNode& node);
    void ReadSlot(const pugi::xml_node& element, TemplateNode& node);
    void ReadAnimations(const pugi::xml_node& element, TemplateNode& node);
    AnimationClip ReadAnimation(const pugi::xml_node& element);
    void ReadTracks(const pugi::xml_node& element, float length, AnimationClip& clip);
    PictureRef FindPicture(std::string_view name);

    PictureSource mPictures;
    std::vector<std::string> mMissing;
};
