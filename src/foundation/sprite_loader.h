#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/callback.h"
#include "engine/draw/picture.h"
#include "engine/web/http.h"

// A picture of a player on its way. The two values of the caller come back with it, so that he can tell an
// answer for what he no longer shows. Whoever gets the record frees it: Invalidate() when he keeps the
// picture, Delete() when not.
struct CSpriteLoadInfo {
    using OnCompleted = Callback<bool, int, CSpriteLoadInfo*>;  // success, addParam, this record

    bool used = false;
    int addParam = 0;
    std::string addParam2;
    OnCompleted callback;
    PictureRef sprite;

    void Invalidate() { *this = {}; }
    void Delete() { *this = {}; }  // pictures are shared: the last holder frees it
};

inline namespace G_UTIL {

// Downloads players' pictures by address. Any number may run at a time; they arrive as they come.
class CSpriteLoader {
  public:
    static CSpriteLoader& GetInstance();
    void LoadSprite(const std::string& url, int addParam, CSpriteLoadInfo::OnCompleted callback);
    void LoadSprite(const std::string& url, int addParam, std::string addParam2,
                    CSpriteLoadInfo::OnCompleted callback);
    void InvalidateAllCallback();  // what is still on its way is dropped when it arrives

  private:
    CSpriteLoadInfo& FindEmpty();
    std::vector<std::unique_ptr<CSpriteLoadInfo>> mLoadInfo;
};

}  // namespace G_UTIL
