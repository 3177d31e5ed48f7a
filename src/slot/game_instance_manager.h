#pragma once

#include <functional>
#include <vector>

#include "foundation/asset_info.h"
#include "slot/game_instance.h"

// The copies of a title's templates, under the scene's roots.
struct TitleParts {
    Object* machine = nullptr;
    Object* gameUI = nullptr;
    Object* popup = nullptr;  // blackjack has none
};

// One game, as the app registers it. What the main scene puts around it belongs to it too.
struct GameEntry {
    int gameCode = 0;
    const char* machineTemplate = "";
    std::function<CGameInstance*(const TitleParts&, CAssetInfo*)> assemble;
    bool hasPopup = true;
    bool defaultBackground = false;
    bool commonBigwin = true;  // the overlay of big wins and free spins
    bool tournament = true;
};

// Puts a title's three components on their objects and links them. The machine may be made of something.
template <class Machine, class Betting, class Popup, class... Args>
CGameInstance* AssembleTitle(const TitleParts& parts, CAssetInfo* asset, const Args&... args) {
    Machine* machine = parts.machine->Add<Machine>(args...);
    Popup* popup = parts.popup->Add<Popup>();
    Betting* betting = parts.gameUI->Add<Betting>();
    machine->SetGameAsset(asset);
    machine->SetBettingUI(betting);
    machine->SetPopupUI(popup);
    betting->SetGameInstance(machine);
    popup->SetGameInstance(machine);
    return machine;
}

inline namespace GAME {

// Turns a game code and its downloaded bundle into a running machine.
class CGameInstanceManager {
  public:
    using OnGameInstanceReady = Callback<CGameInstance*>;  // none when it could not be built

    static CGameInstanceManager& GetInstance();

    void Register(const GameEntry& entry);  // throws std::logic_error when its code is taken
    const GameEntry* Find(int gameCode) const;

    // The machine goes below `gameRoot`, its panels below `gameUIRoot`. Both UI roots zoom with the machine.
    void CreateGameInstance(CAssetInfo* gameAsset, Object* gameRoot, Object* gameUIRoot, Object* gameUIRoot2,
                            int gameCode, OnGameInstanceReady callback);

  private:
    enum Part { Machine, GameUI, Popup, PartCount };

    bool Load(Part part, const char* name, Object* parent);
    void OnLoaded(Part part, const TemplateRef& loaded, Object* parent);
    void ReportMissing(const char* name) const;
    void Finish();
    void Fail();

    std::vector<GameEntry> mEntries;

    // The present build.
    int mTicket = 0;  // answers to an earlier one no longer count
    const GameEntry* mEntry = nullptr;
    CAssetInfo* mAsset = nullptr;
    Ref<Object> mGameUIRoot, mGameUIRoot2;
    Ref<Object> mCopies[PartCount];
    int mWaiting = 0;
    OnGameInstanceReady mCallback;
};

}  // namespace GAME
