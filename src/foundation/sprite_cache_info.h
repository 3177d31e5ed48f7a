#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "engine/draw/picture.h"

// A picture that is kept under a group and a name for as long as somebody has claimed it.
struct CSpriteCacheInfo {
    bool enabled = false;
    int groupCode = -1;
    int refCount = 0;
    std::string name;
    PictureRef sprite;

    void Set(int groupId, std::string id, PictureRef picture) {
        *this = {true, groupId, refCount + 1, std::move(id), std::move(picture)};
    }
    void AddRef() { ++refCount; }
    void Release() {
        if (refCount > 0 && --refCount == 0) Delete();
    }
    void Delete() { *this = {}; }

    bool IsValid() const { return enabled; }
    bool CheckName(std::string_view id) const { return enabled && name == id; }
};
