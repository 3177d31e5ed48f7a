#pragma once

#include <concepts>
#include <functional>
#include <utility>

#include "shell/panel.h"
#include "slot/ui_code.h"

// Where a panel is placed. Maps stand in the scene itself.
enum class PanelPlace { Popup, Ui, GameList, BelowBar, Loading, Game, Scene };
enum class OpenAgain { Always, IfHidden, Never };

// A game's start or its end takes the panel away for good.
enum class DeletedAt { Never, GameStart, GameEnd, Both };

// What the box offers when the bundle can't be had. Retry opens the panel again with the same values.
enum class FailBox { Ok, RetryCancel, RetryExit, Retry };

// One panel of the main scene: where it comes from, and what is special about opening it.
struct PanelRow {
    const char* bundle = "";  // its name in the version list
    UiCode code = 0;          // of its spinner and its failure box; no other panel has it ...
    bool sharesCode = false;  // ... but for one that says so
    const char* templateName = "";
    PanelPlace place = PanelPlace::Popup;
    OpenAgain openAgain = OpenAgain::Always;
    FailBox failBox = FailBox::Ok;
    DeletedAt deletedAt = DeletedAt::Never;
    bool besideGame = false;  // a popup behind which a machine may spin by itself
    const char* loadingTitle = "";
    bool spinner = true;                // turns while the bundle is fetched ...
    bool spinnerWhenPreparing = false;  // ... also when somebody else asked for it before
    bool ignoredWhileLoading = false;   // a second opening meanwhile changes nothing
    bool releaseAtOnce = false;         // the bundle goes with the panel, not a frame later
};

// The road from an opening to the panel: find its bundle, fetch it, build the panel, open it. Opened again,
// the panel is simply told so. A panel that isn't registered is none: opening it does nothing and counts as
// closed.
class PanelSlotBase {
  public:
    explicit PanelSlotBase(const PanelRow& row);
    ~PanelSlotBase();
    PanelSlotBase(const PanelSlotBase&) = delete;
    // Throws std::logic_error for a panel that isn't registered, and for one that has no code of its own.
    static void CheckAll();

    bool IsLoading() const { return mIsLoading; }
    bool IsVisible() const;
    bool HoldsSharedBit() const;  // of the popup mask
    bool Close();                 // true when it was open
    void Delete();
    void DeleteAt(DeletedAt turn);
    void Reposition();
    void Forget();  // the scene is over

    // When an opening ends without a panel: none is registered, or its bundle can't be had.
    void SetNotOpenedListener(Callback<> listener) { mNotOpened = std::move(listener); }
    void NotOpened() { mNotOpened(); }
    // For maps: gets the bundle while it loads, for the loading screen.
    void SetLoadingListener(std::function<void(CAssetInfo*)> listener) { mLoading = std::move(listener); }
    // For panels with several faces: another bundle and template from the next opening on.
    void Choose(const char* bundle, const char* templateName);

  protected:
    using OpenCall = std::function<void(CPanel&)>;
    using Maker = std::function<CPanel*(Object*)>;

    void Open(OpenCall open);
    CPanel* Find() const { return mPanel.Get(); }
    void SetMaker(Maker make) { mMake = std::move(make); }

  private:
    friend class CPanel;
    void Fetch();
    void OnLoaded(CAssetInfo* asset);  // none when it can't be had
    void Build(CAssetInfo* asset);
    Object* FindPlace() const;
    void ShowFailure();
    void OnFailureAnswer(bool again);

    PanelRow mRow;
    Maker mMake;
    OpenCall mOpen;
    std::function<void(CAssetInfo*)> mLoading;
    Callback<> mNotOpened;
    Ref<CPanel> mPanel;
    bool mIsLoading = false;
    int mTicket = 0;  // a bundle that is no longer wanted opens nothing
};

void ForEachPanel(const std::function<void(PanelSlotBase&)>& call);

// The place of one kind of panel in the hub. T is what others may call on it (shell/panel_types.h).
template <class T>
class PanelSlot : public PanelSlotBase {
  public:
    using PanelSlotBase::PanelSlotBase;

    // By the app, once: the class that fills this place. It is made with these values.
    template <class Impl, class... Args>
    requires std::derived_from<Impl, T>
    void Register(Args... args) {
        SetMaker([args...](Object* object) -> CPanel* { return object->Add<Impl>(args...); });
    }

    template <class... Args>
    void Open(Args... args) {
        PanelSlotBase::Open([args...](CPanel& panel) { static_cast<T&>(panel).Open(args...); });
    }

    T* Get() const { return static_cast<T*>(Find()); }  // none while it doesn't exist
};
