#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/bundles/template.h"
#include "engine/draw/picture.h"
#include "engine/sound/audio.h"

// What ships inside the app and is found by path from anywhere: "Sound/common/solo", "bigwin/BigwinAni",
// "gameplaybg", the scenes, the shared pictures and the text tables.
class Resources {
  public:
    static bool Open(const std::string& contentFolder, std::string& error);  // opens its bundle "app.asb"
    static void Close();
    static const std::string& Folder();  // the app's read-only content folder; shipped bundles lie in "and/"
    static TemplateRef LoadTemplate(std::string_view path);
    static PictureRef LoadSprite(std::string_view path);
    static std::shared_ptr<const Atlas> LoadAtlas(std::string_view name);
    static AudioClipRef LoadClip(std::string_view path);
    static const std::string* LoadTable(std::string_view name);
};
