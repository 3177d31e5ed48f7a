/*
 * Lends out animation objects by the index of their template and takes them back for reuse. Both
 * ways of showing one go through Take, which gets an object from FindFree and then sets its
 * parent, place and state. Hiding only marks the entry as free and hides its object, so the list
 * grows to the largest number in use at once.
 */
#include "titles/kit/win_ani_pool.h"

#include "engine/motion/animation.h"
#include "foundation/ui_util.h"

void CWinAniPool::Init(Object* parent, const CAssetInfo& asset, std::span<const char* const> templates) {
    mParent = parent;
    mAnis.clear();
    mTemplates.clear();
    // Each name fills a slot, even if its template is empty, so that the indexes keep matching the
    // list.
    for (const char* name : templates)
        mTemplates.push_back(asset.LoadTemplate(name));
}

Object* CWinAniPool::Show(int index, Vec2 place, const char* state) {
    return Take(index, mParent.Get(), place, state);
}

Object* CWinAniPool::ShowOn(Object* cell, int index, const char* state) {
    return Take(index, cell, {}, state);
}

Object* CWinAniPool::Take(int index, Object* parent, Vec2 place, const char* state) {
    Object* object = FindFree(index);
    if (!object) return nullptr;
    // A reused object may still hang on the cell where ShowOn last put it.
    if (object->Parent() != parent) object->SetParent(parent);
    object->SetPosition(place);
    if (Object* background = object->Find("freebg")) background->SetActive(index == mBonusIndex);
    object->SetActive(true);
    Animator* animator = object->Get<Animator>();
    if (state && animator) animator->Play(state);
    return object;
}

Object* CWinAniPool::FindFree(int index) {
    for (Ani& ani : mAnis) {
        if (ani.index != index || ani.used || !ani.object) continue;
        ani.used = true;
        return ani.object.Get();
    }
    // Callers get null for an index out of range or an empty template.
    if (index < 0 || index >= int(mTemplates.size()) || !mTemplates[size_t(index)]) return nullptr;
    Object* object = mTemplates[size_t(index)]->Instantiate(mParent.Get());
    mAnis.push_back({index, object, true});
    return object;
}

void CWinAniPool::Hide(int index) {
    for (Ani& ani : mAnis) {
        if (ani.index != index) continue;
        ani.used = false;
        CUIUtil::Show(ani.object, false);
    }
}

void CWinAniPool::HideAll() {
    for (Ani& ani : mAnis) {
        ani.used = false;
        CUIUtil::Show(ani.object, false);
    }
}
