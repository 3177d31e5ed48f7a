#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/bundles/template.h"
#include "engine/draw/picture.h"
#include "engine/sound/audio.h"

// One opened archive of content: templates, pictures, atlases, sounds and tables, by name. Names of layouts
// are checked when it is opened. What it gave out stays whole after the bundle itself is gone.
class Bundle {
  public:
    // None, with a reason, for data that is no bundle. The bytes come from the content server: every offset
    // and size in them is checked.
    static std::shared_ptr<Bundle> Open(std::string bytes, const std::string& name, std::string& error);
    static std::shared_ptr<Bundle> OpenFile(const std::string& path, std::string& error);
    ~Bundle();

    // False for another one under this name. A bundle that was packed without a name passes for any.
    bool Is(std::string_view packedName) const { return mPackedName.empty() || mPackedName == packedName; }
    TemplateRef FindTemplate(std::string_view name) const;
    PictureRef FindSprite(
        std::string_view name) const;  // "name", or "atlas/name" when several atlases have it
    std::vector<PictureRef> FindSpriteList(std::string_view atlas) const;
    std::shared_ptr<const Atlas> FindAtlas(std::string_view name) const;
    AudioClipRef FindClip(std::string_view name) const;
    const std::string* FindTable(std::string_view name) const;

    void SendPagesAhead() const;  // to the graphics card, so that no picture's first showing holds up a frame

  private:
    Bundle() = default;
    struct Content;
    std::string mPackedName;
    std::unique_ptr<Content> mContent;
};
