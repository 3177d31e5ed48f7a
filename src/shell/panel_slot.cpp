/*
 * Takes a panel from an opening to the screen. Open() keeps the call in mOpen and Fetch() looks
 * for the bundle; OnLoaded() then builds the panel and plays the kept call, or ShowFailure() asks
 * the player, whose retry enters Fetch() again with the same call. Once built, the panel is found
 * through mPanel and gets later openings directly, as far as its row allows. The slots list
 * themselves in AllPanels(), over which CheckAll() and ForEachPanel() run.
 */
#include "shell/panel_slot.h"

#include <map>
#include <stdexcept>

#include "base/format.h"
#include "base/log.h"
#include "base/string_id.h"
#include "engine/device.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/current_game_manager.h"
#include "foundation/ui_util.h"
#include "net/url_info.h"
#include "net/version_manager.h"
#include "shell/ui_manager.h"
#include "slot/game_common_info.h"

namespace {

constexpr int kCacheVersion = 1;

// Made at its first use, so a slot can enter itself at whatever point of the start it is
// constructed, and a static slot is destroyed before the list.
std::vector<PanelSlotBase*>& AllPanels() {
    static std::vector<PanelSlotBase*> panels;
    return panels;
}

}  // namespace

// The call may delete panels but must not create or destroy slots: that changes the list under the
// loop.
void ForEachPanel(const std::function<void(PanelSlotBase&)>& call) {
    for (PanelSlotBase* panel : AllPanels())
        call(*panel);
}

PanelSlotBase::PanelSlotBase(const PanelRow& row) : mRow(row) {
    AllPanels().push_back(this);
}

PanelSlotBase::~PanelSlotBase() {
    std::erase(AllPanels(), this);
}

void PanelSlotBase::CheckAll() {
    std::map<UiCode, const char*> owners;
    for (const PanelSlotBase* panel : AllPanels()) {
        const PanelRow& row = panel->mRow;
        // The first slot with a code owns it; a later one passes only with sharesCode. When
        // several faults apply, the last test decides the message.
        const auto [owner, isFirst] = owners.try_emplace(row.code, row.templateName);
        std::string fault;
        if (!panel->mMake) fault = "has no line in register_panels.cpp";
        if (!row.code) fault = "has no .code in panel_table.h";
        if (!isFirst && !row.sharesCode)
            fault = Format("has the .code of \"{0}\" in panel_table.h", owner->second);
        if (!fault.empty()) throw std::logic_error(Format("The panel \"{0}\" {1}.", row.templateName, fault));
    }
}

bool PanelSlotBase::IsVisible() const {
    return Find() && Find()->IsVisible();
}

bool PanelSlotBase::HoldsSharedBit() const {
    return Find() && Find()->mHoldsBits && Find()->mStyle.popupMask == POPUPMASK_OTHER;
}

bool PanelSlotBase::Close() {
    if (!IsVisible()) return false;
    Find()->Close();
    return true;
}

void PanelSlotBase::Delete() {
    if (CPanel* panel = Find()) panel->Delete();
    mPanel = nullptr;
}

void PanelSlotBase::DeleteAt(DeletedAt turn) {
    if (mRow.deletedAt == turn || mRow.deletedAt == DeletedAt::Both) Delete();
}

void PanelSlotBase::Reposition() {
    if (CPanel* panel = Find()) panel->Reposition();
}

// Drops the reference without deleting the panel, unlike Delete().
void PanelSlotBase::Forget() {
    mPanel = nullptr;
    mIsLoading = false;
}

// Only the pointers are kept, so both strings must outlive the slot. A panel that is already built
// stays and keeps being used until it is deleted.
void PanelSlotBase::Choose(const char* bundle, const char* templateName) {
    mRow.bundle = bundle;
    mRow.templateName = templateName;
}

void PanelSlotBase::Open(OpenCall open) {
    if (CPanel* panel = Find()) {
        bool isWanted = mRow.openAgain == OpenAgain::Always ||
                        (mRow.openAgain == OpenAgain::IfHidden && !panel->IsVisible());
        if (isWanted) open(*panel);
        return;
    }
    if (!mMake) return NotOpened();
    if (mIsLoading && mRow.ignoredWhileLoading) return;
    // The latest call replaces the former, so of two openings during a fetch the second one's
    // values are used, unless ignoredWhileLoading returned above.
    mOpen = std::move(open);
    Fetch();
}

void PanelSlotBase::Fetch() {
    CVersionManager& versions = CVersionManager::GetInstance();
    CAssetBundleManager& bundles = CAssetBundleManager::GetInstance();
    std::string name = versions.GetVersionName(mRow.bundle);
    // Each fetch draws a new number. If fetch 1 is still under way when fetch 2 starts, mTicket is
    // 2 and the answer to 1 is dropped, so the kept call isn't played twice.
    CAssetInfo::OnAssetReady onReady(CCurrentGameManager::GetCurrentGameManager(),
                                     [this, ticket = ++mTicket](bool isReady, CAssetInfo* found) {
                                         if (ticket == mTicket) OnLoaded(isReady ? found : nullptr);
                                     });

    // Set before the returns below, as OnLoaded() may run inside this call and clears it.
    mIsLoading = true;
    CAssetInfo* asset = bundles.FIndAsset(name);
    bool isThere = asset && (asset->IsPreparing() || asset->IsReady());
    if (isThere && mLoading) mLoading(asset);
    if (isThere && asset->IsReady()) return OnLoaded(asset);
    if (mRow.spinner && (!isThere || mRow.spinnerWhenPreparing))
        CUIManager::GetInstance().OpenLoadingProgress(mRow.code, mRow.loadingTitle);
    if (isThere) return asset->SetPrepareCallback(std::move(onReady));

    const CVersionInfo* version = versions.GetVersion(mRow.bundle);
    asset = bundles.LoadAsset(version && version->localFile, CURLInfo::GetGameLobbyResUrl() + "/" + name,
                              name, kCacheVersion, std::move(onReady), mRow.bundle);
    if (!asset) return OnLoaded(nullptr);
    if (mLoading) mLoading(asset);
}

void PanelSlotBase::OnLoaded(CAssetInfo* asset) {
    mIsLoading = false;
    if (mRow.spinner) CUIManager::GetInstance().CloseLoadingProgress(mRow.code);
    if (!asset) return ShowFailure();
    // A panel may exist by now, when another opening built it while the failure box was up.
    if (!Find()) Build(asset);
    if (Find()) return mOpen(*Find());
    // Without its map the screen stays covered, and the title menu has hidden the arrows already.
    if (mRow.place == PanelPlace::Scene || mRow.place == PanelPlace::GameList) return ShowFailure();
    NotOpened();
}

void PanelSlotBase::Build(CAssetInfo* asset) {
    TemplateRef shape = asset->LoadTemplate(mRow.templateName);
    Object* place = FindPlace();
    // Panels of the scene have no parent, so only for them is a missing place no obstacle.
    if (!shape || (!place && mRow.place != PanelPlace::Scene)) return;

    // It wakes once its bundle is at hand.
    Object* object = shape->Instantiate(place);
    object->SetActive(false);
    CPanel* panel = mMake(object);
    panel->mSlot = this;
    panel->mAsset = CAssetUse(asset);
    panel->mReleaseNow = mRow.releaseAtOnce;
    const bool isOver = mRow.place == PanelPlace::Popup || mRow.place == PanelPlace::GameList;
    const bool coversGame = isOver && !mRow.besideGame;
    // A mask that the panel class chose itself is kept; only an empty one becomes the shared bit.
    if (coversGame && !panel->mStyle.popupMask) panel->mStyle.popupMask = POPUPMASK_OTHER;
    // Known to the slot before it wakes, so that Find() already answers during the waking.
    mPanel = panel;
    object->SetActive(true);
    object->SetActive(false);  // until it shows itself, which may wait for an answer
}

Object* PanelSlotBase::FindPlace() const {
    CUIManager& hub = CUIManager::GetInstance();
    switch (mRow.place) {
        case PanelPlace::Popup:
            return hub.GetPopupCanvas();
        case PanelPlace::Ui:
            return hub.GetUIRoot();
        case PanelPlace::GameList:
            return hub.GetUIRoot() ? CUIUtil::FindChild(hub.GetUIRoot(), "glist") : nullptr;
        case PanelPlace::BelowBar:
            return hub.GetTransformForDiceBg();
        case PanelPlace::Loading:
            return hub.GetLoadingCanvas();
        case PanelPlace::Game:
            return hub.GetGameCanvas();
        case PanelPlace::Scene:
            break;
    }
    return nullptr;
}

void PanelSlotBase::ShowFailure() {
    CUIManager& hub = CUIManager::GetInstance();
    const Referable* scene = CCurrentGameManager::GetCurrentGameManager();
    Question question{mRow.code,
                      {scene, [this](bool again) { OnFailureAnswer(again); }},
                      CStringId::ST_ERROR,
                      CStringId::ST_CON,
                      CStringId::ST_RETRY};
    switch (mRow.failBox) {
        case FailBox::Ok:
            // This box isn't waited for: the opening counts as ended at once.
            hub.OpenConnectionError(mRow.code);
            return NotOpened();
        case FailBox::Retry:
            return hub.Ask(std::move(question));
        case FailBox::RetryCancel:
        case FailBox::RetryExit:
            question.no = mRow.failBox == FailBox::RetryExit ? CStringId::ST_EXIT : CStringId::ST_CANCEL;
            return hub.Ask(std::move(question));
    }
}

void PanelSlotBase::OnFailureAnswer(bool again) {
    if (again) return Fetch();
    if (mRow.failBox == FailBox::RetryExit) return Device::Quit();
    NotOpened();
}
