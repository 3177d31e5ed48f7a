/*
 * Holds the one bundle that ships with the app and passes lookups by path on to it. Open must have
 * succeeded first: before that, and after Close, the Load methods return null. The folder and the
 * bundle sit together in one function-local static, used here without a lock.
 */
#include "engine/bundles/resources.h"

#include "base/builtin_text.h"
#include "engine/bundles/bundle.h"

namespace {

struct BuiltInBundle {
    std::string folder;
    std::shared_ptr<Bundle> bundle;
};

BuiltInBundle& TheApp() {
    static BuiltInBundle app;
    return app;
}

}  // namespace

bool Resources::Open(const std::string& contentFolder, std::string& error) {
    Close();
    TheApp().folder = contentFolder;
    TheApp().bundle = Bundle::OpenFile(contentFolder + "/app.asb", error);
    if (TheApp().bundle) TheApp().bundle->SendPagesAhead();
    // The source captures nothing and asks for the bundle at each call, so it outlives Close and
    // then gives nullopt. It is set even if opening failed.
    SetBuiltinTextSource([](std::string_view name) -> std::optional<std::string> {
        const std::string* table = LoadTable(name);
        return table ? std::optional(*table) : std::nullopt;
    });
    return TheApp().bundle != nullptr;
}

void Resources::Close() {
    TheApp() = {};
}

const std::string& Resources::Folder() {
    return TheApp().folder;
}

TemplateRef Resources::LoadTemplate(std::string_view path) {
    return TheApp().bundle ? TheApp().bundle->FindTemplate(path) : nullptr;
}

PictureRef Resources::LoadSprite(std::string_view path) {
    return TheApp().bundle ? TheApp().bundle->FindSprite(path) : nullptr;
}

std::shared_ptr<const Atlas> Resources::LoadAtlas(std::string_view name) {
    return TheApp().bundle ? TheApp().bundle->FindAtlas(name) : nullptr;
}

AudioClipRef Resources::LoadClip(std::string_view path) {
    return TheApp().bundle ? TheApp().bundle->FindClip(path) : nullptr;
}

const std::string* Resources::LoadTable(std::string_view name) {
    return TheApp().bundle ? TheApp().bundle->FindTable(name) : nullptr;
}
