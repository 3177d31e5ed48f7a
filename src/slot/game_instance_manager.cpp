/*
 * Builds one machine at a time from its registered entry. CreateGameInstance requests the
 * templates, each answer adds a copy to the scene, and the last one has the entry assemble them
 * and passes the machine to the callback. A failure destroys the copies made so far and passes
 * null instead. Answers carry the ticket of their build, and as a new build and a failure both
 * raise it, late answers are dropped.
 */
#include "slot/game_instance_manager.h"

#include <algorithm>
#include <stdexcept>

#include "base/format.h"
#include "base/log.h"
#include "foundation/missing_names.h"

CGameInstanceManager& CGameInstanceManager::GetInstance() {
    static CGameInstanceManager manager;
    return manager;
}

void CGameInstanceManager::Register(const GameEntry& entry) {
    if (const GameEntry* other = Find(entry.gameCode))
        throw std::logic_error(Format("Game code {0} is that of \"{1}\" and of \"{2}\". Give one another.",
                                      entry.gameCode, other->machineTemplate, entry.machineTemplate));
    mEntries.push_back(entry);
}

const GameEntry* CGameInstanceManager::Find(int gameCode) const {
    auto found = std::ranges::find(mEntries, gameCode, &GameEntry::gameCode);
    // The pointer leads into mEntries and holds only until the next Register, which may move the
    // entries. A build keeps such a pointer in mEntry while it loads.
    return found == mEntries.end() ? nullptr : &*found;
}

void CGameInstanceManager::CreateGameInstance(CAssetInfo* gameAsset, Object* gameRoot, Object* gameUIRoot,
                                              Object* gameUIRoot2, int gameCode,
                                              OnGameInstanceReady callback) {
    mTicket++;
    mCallback = std::move(callback);
    mAsset = gameAsset;
    mGameUIRoot = gameUIRoot;
    mGameUIRoot2 = gameUIRoot2;
    mWaiting = 0;
    // This only lets go of the references; the objects of the previous build are not destroyed
    // here.
    for (auto& copy : mCopies)
        copy = nullptr;

    mEntry = Find(gameCode);
    if (!mEntry) {
        LogError(Format("no game is registered with the code {0}", gameCode));
        return Fail();
    }
    // The chain stops at the first part whose load returns false, so the parts after it are not
    // requested.
    bool allLoad = Load(Machine, mEntry->machineTemplate, gameRoot) && Load(GameUI, "GameUI", gameUIRoot) &&
                   (!mEntry->hasPopup || Load(Popup, "Popup", gameUIRoot));
    if (!allLoad) Fail();
}

// False when the bundle isn't there.
bool CGameInstanceManager::Load(Part part, const char* name, Object* parent) {
    mWaiting++;
    auto onLoaded = [this, part, name, parent = Ref<Object>(parent), ticket = mTicket](bool,
                                                                                       TemplateRef loaded) {
        if (ticket != mTicket) return;
        if (!loaded) ReportMissing(name);
        OnLoaded(part, loaded, parent.Get());
    };
    return mAsset->LoadAsset(name, CLoadAssetInfo::OnAssetLoaded2::Process(std::move(onLoaded)));
}

void CGameInstanceManager::OnLoaded(Part part, const TemplateRef& loaded, Object* parent) {
    // A parent that is gone by the time the template arrives fails the build just as a missing
    // template does.
    if (!loaded || !parent) return Fail();
    mCopies[part] = loaded->Instantiate(parent);
    // Each copy has the slot of its part, so the answers may come in any order. With all three
    // parts requested, the third answer brings the count to 0.
    if (--mWaiting == 0) Finish();
}

void CGameInstanceManager::ReportMissing(const char* name) const {
    LogError(Format("bundle {0} has no template \"{1}\"", mAsset->GetAssetName(), name));
    MissingNames::Report(mAsset->GetAssetName(), name, "template");
}

void CGameInstanceManager::Finish() {
    // For an entry without a popup the third part is null, so its `assemble` must not touch it.
    // AssembleTitle does, and therefore suits only entries that have one.
    CGameInstance* machine =
        mEntry->assemble({mCopies[Machine].Get(), mCopies[GameUI].Get(), mCopies[Popup].Get()}, mAsset);
    machine->SetUIParent(mGameUIRoot.Get(), mGameUIRoot2.Get());
    mEntry = nullptr;
    mCallback.Fire(machine);
}

void CGameInstanceManager::Fail() {
    // Raised first so that the answers still due for this build can't fire the callback a second
    // time.
    mTicket++;
    mEntry = nullptr;
    for (auto& copy : mCopies)
        if (copy) copy->Destroy();
    mCallback.Fire(nullptr);
}
