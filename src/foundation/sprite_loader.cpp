/*
 * Fetches pictures over HTTP and hands each to its caller in a record. LoadSprite takes a free
 * record; OnDownloaded fills in the picture and fires the callback, with false when there is none.
 * The record stays taken until it is freed, and FindEmpty then gives it out again.
 */
#include "foundation/sprite_loader.h"

namespace {

constexpr float kTimeout = 30;
constexpr size_t kLargestFile = 8 << 20;

void OnDownloaded(CSpriteLoadInfo& load, const HttpAnswer& answer) {
    if (answer.Ok()) load.sprite = DecodePicture(answer.body);
    // With no callback nobody would free the record, so it is freed here.
    if (!load.callback) return load.Delete();
    load.callback.Fire(load.sprite != nullptr, load.addParam, &load);
}

}  // namespace

CSpriteLoader& CSpriteLoader::GetInstance() {
    static CSpriteLoader loader;
    return loader;
}

void CSpriteLoader::LoadSprite(const std::string& url, int addParam, CSpriteLoadInfo::OnCompleted callback) {
    LoadSprite(url, addParam, "", std::move(callback));
}

void CSpriteLoader::LoadSprite(const std::string& url, int addParam, std::string addParam2,
                               CSpriteLoadInfo::OnCompleted callback) {
    CSpriteLoadInfo& load = FindEmpty();
    load.used = true;
    load.addParam = addParam;
    load.addParam2 = std::move(addParam2);
    load.callback = std::move(callback);
    Http::Get().Fetch(
        url, kTimeout, kLargestFile,
        Callback<HttpAnswer&>::Process([&load](HttpAnswer& answer) { OnDownloaded(load, answer); }));
}

void CSpriteLoader::InvalidateAllCallback() {
    for (auto& load : mLoadInfo)
        load->callback = {};
}

CSpriteLoadInfo& CSpriteLoader::FindEmpty() {
    for (auto& load : mLoadInfo)
        if (!load->used) return *load;
    // The records lie on the heap, so the reference held by a running download stays good when the
    // list grows.
    return *mLoadInfo.emplace_back(std::make_unique<CSpriteLoadInfo>());
}
