/*
 * Looks an asset up at once, but answers two frames later through a routine on the current
 * controller. Each start and each Clear raises mTicket, so a routine that wakes with an older
 * number does nothing.
 */
#include "foundation/load_asset_info.h"

#include "foundation/call_safely.h"
#include "foundation/current_game_manager.h"

bool CLoadAssetInfo::LoadAsset(const Bundle& bundle, std::string_view name, OnAssetLoaded callback) {
    mCallback = std::move(callback);
    mCallback2 = {};
    return Start(bundle, name);
}

bool CLoadAssetInfo::LoadAsset(const Bundle& bundle, std::string_view name, OnAssetLoaded2 callback) {
    mCallback = {};
    mCallback2 = std::move(callback);
    return Start(bundle, name);
}

bool CLoadAssetInfo::Start(const Bundle& bundle, std::string_view name) {
    Component* controller = CCurrentGameManager::GetCurrentGameManager();
    if (!controller) {
        Clear();
        return false;
    }
    mIsEnabled = true;
    mTemplate = bundle.FindTemplate(name);
    // Template, picture and sound are tried in that order, and the first hit ends the search. A
    // name shared by a template and a picture gives the template.
    if (!mTemplate) mSprite = bundle.FindSprite(name);
    if (!mTemplate && !mSprite) mClip = bundle.FindClip(name);
    controller->StartRoutine(AnswerLater(++mTicket));
    return true;
}

Routine CLoadAssetInfo::AnswerLater(int ticket) {
    co_await NextFrame();
    co_await NextFrame();
    // Success covers all three kinds, so an OnAssetLoaded2 callback can get true with an empty
    // template when the name belongs to a picture or a sound.
    if (ticket == mTicket) InvokeLoadAssetCallback(mTemplate || mSprite || mClip);
}

void CLoadAssetInfo::InvokeLoadAssetCallback(bool success) {
    const int ticket = mTicket;
    CallSafely("InvokeLoadAssetCallback failed : {0}", [&] {
        if (mCallback)
            mCallback.Fire(success, *this);
        else
            mCallback2.Fire(success, mTemplate);
    });
    if (ticket == mTicket) Clear();  // unless the bundle was cleared meanwhile and the record used again
}

void CLoadAssetInfo::Clear() {
    mTicket++;
    mCallback = {};
    mCallback2 = {};
    mTemplate = nullptr;
    mSprite = nullptr;
    mClip = nullptr;
    mIsEnabled = false;
}
