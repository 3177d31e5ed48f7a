#pragma once

#include <span>
#include <vector>

#include "foundation/asset_info.h"

// The animations that a title shows over its cells. One is made only when no free one of its template is
// left, so a machine soon stops making any.
class CWinAniPool {
  public:
    void Init(Object* parent, const CAssetInfo& asset, std::span<const char* const> templates);

    // At a place of the machine, playing a state or, without one, the template's own.
    Object* Show(int index, Vec2 place, const char* state = nullptr);
    // On a cell, with which it moves.
    Object* ShowOn(Object* cell, int index, const char* state = nullptr);
    // Only the animations of this one show their child "freebg"; -1 none.
    void SetBonusIndex(int index) { mBonusIndex = index; }
    void Hide(int index);  // all of one template
    void HideAll();

  private:
    struct Ani {
        int index;
        Ref<Object> object;
        bool used;
    };
    Object* Take(int index, Object* parent, Vec2 place, const char* state);
    Object* FindFree(int index);

    Ref<Object> mParent;
    std::vector<TemplateRef> mTemplates;
    std::vector<Ani> mAnis;
    int mBonusIndex = -1;
};
