/*
 * Runs the boot scene from its waking to the loading of the game scene. OnWake finds the elements,
 * starts the services and asks for the terms; their acceptance starts the sign-in, whose success
 * starts the data loads. From there OnUpdate drives the way on by mRunMode: once all data is in,
 * CheckVersion may ask for an update, then the bundles are loaded and FollowBundles waits for them
 * and for the avatar. Errors and questions go through one shared message box.
 */
#include "shell/boot/game_start.h"

#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"
#include "base/settings.h"
#include "base/string_id.h"
#include "engine/bundles/bundle_cache.h"
#include "engine/device.h"
#include "engine/world.h"
#include "foundation/current_game_manager.h"
#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"
#include "net/account_info.h"
#include "net/facebook_manager.h"
#include "net/fcm_manager.h"
#include "net/gpgs_login_manager.h"
#include "net/http_manager.h"
#include "net/mobile_inapp_manager.h"
#include "net/network_common_mng.h"
#include "net/profile_loader.h"
#include "shell/scene_names.h"

namespace {

constexpr float kScaleCheckTime = 0.3f;
constexpr float kIntroTime = 4;  // of the background, which then stands and moves a little
constexpr float kBgHeight = 760, kBgY = -387;

// The keys of this scene's message boxes. The sign-in uses 0.
constexpr UiCode kUpdateBox = 1, kTopBox = 2, kLoungeBox = 3;

CGameStart* gInstance = nullptr;

}  // namespace

// Null before OnWake and after OnDestroy, so callers have to test it.
CGameStart* CGameStart::GetInstance() {
    return gInstance;
}

// Waking

void CGameStart::OnWake() {
    CAccountInfo& account = CAccountInfo::GetInstance();
    // Bundles left in the cache are thrown away at the first start; the flag is cleared so that
    // later starts keep them.
    if (account.IsFirstStart()) {
        account.ClearFirstStart();
        BundleCache::Get().DeleteAll();
    }
    account.Clear();
    gInstance = this;
    CNetworkCommonMng::GetInstance().SetSessionErrorCallback({this, [this] { OnSessionError(); }});
    CCurrentGameManager::SetCurrentGameManager(this);

    FindElements();
    StartServices();
    CheckScale();
    // Comes last, because with the terms accepted earlier it goes on to the sign-in at once and
    // needs the elements and services above.
    AskTerms();
}

void CGameStart::FindElements() {
    auto find = [this](const char* path) { return CUIUtil::FindChild(Owner(), path); };
    mTransform = find(BootScene::kTransform);
    mUIRoot = find(BootScene::kUIRoot);
    mUIRoot2 = find(BootScene::kUIRoot2);
    mStartBg = find(BootScene::kStartBg);
    mProgressRound = find(BootScene::kProgressRound);
    CUIUtil::Show(find(BootScene::kLoginGroupApple), false);
    mLogin.Init(this, find(BootScene::kLoginGroup), {this, [this] { mLoads.Start(this); }});
    ShowProgressRound(true);

    Object* loading = find(BootScene::kMainLoading);
    mMainLoading = loading;
    mLoadGage = CUIUtil::FindImage(loading, "ImageGage");
    mLoadPer = CUIUtil::FindText(loading, "Text");
    CUIUtil::SetText(loading, "Text2", CStringId::LOADING_TEXT);
    ShowProgress(0);
    CUIUtil::Show(loading, false);

    if (Object* box = find(BootScene::kMessageBox)) {
        mMsgBox = box->Add<CMessagePopup>(false);
        box->SetActive(true);  // it wakes and hides itself
    }
    if (Object* term = find(BootScene::kTerm)) mTerm = term->Add<CTermPopup>();
    if (Object* avatar = find(BootScene::kAvatarSelect)) mAvatarSelect = avatar->Add<CAvatarSelect>();
}

void CGameStart::StartServices() {
    CRandomUtil::InitRandom();
    CHttpManager::GetInstance().Init();
    CMobileInappManager::GetInstance();
    CGPGSLoginManager::GetInstance().Init();
    StartSounds();
}

void CGameStart::StartSounds() {
    // The manager is kept across scenes, so a return to this scene must not make a second one.
    if (CSoundManager::IsValid()) return;
    Object* sounds = Object::Create("SoundManager");
    sounds->Add<CSoundManager>();
    World::Get().KeepAcrossScenes(sounds);
}

void CGameStart::AskTerms() {
    if (CAccountInfo::GetInstance().CheckTerm()) return OnTermConfirm();
    ShowProgressRound(false);
    if (mTerm) mTerm->Open({this, [this] { OnTermConfirm(); }});
}

void CGameStart::OnTermConfirm() {
    ShowProgressRound(true);
    CFCMManager::GetInstance().Start();
    // The sign-in starts whether or not the social network did.
    CFacebookManager::GetInstance().Start({this, [this](bool) { mLogin.Start(); }});
}

void CGameStart::OnDestroy() {
    gInstance = nullptr;
    CCurrentGameManager::SetCurrentGameManager(nullptr);
}

// The frames

void CGameStart::OnUpdate(float seconds) {
    CHttpManager::GetInstance().Update();
    if (mScaleCheck.GetSecond() >= kScaleCheckTime) {
        mScaleCheck.Catch();
        CheckScale();
    }
    // Bundles are looked at before the data, so they are first followed in the frame after
    // CheckVersion, when mNeedAvatar is already set.
    if (mRunMode == RM_LOAD_RESOURCE) FollowBundles();
    if (mRunMode == RM_WAIT_SERVER_DATA && mLoads.AreAllIn()) CheckVersion();
    UpdateBackground(seconds);
}

void CGameStart::CheckScale() {
    if (!mFit.Update(mTransform.Get(), {mUIRoot.Get(), mUIRoot2.Get()})) return;
    // The background is laid out for a height of 760: at 1520 the scale is 2 and y is -774.
    float scale = float(mFit.height) / kBgHeight;
    if (!mStartBg) return;
    mStartBg->SetScale(scale);
    mStartBg->SetPosition(Vec2{0, kBgY * scale});
}

void CGameStart::UpdateBackground(float seconds) {
    if (mBgStands) return;
    mBgAniTime += seconds;
    if (mBgAniTime < kIntroTime) return;
    mBgStands = true;
    if (Skeleton* background = mStartBg ? mStartBg->Get<Skeleton>() : nullptr)
        background->Play("ani_standing", true);
}

// The way into the main scene

void CGameStart::CheckVersion() {
    BootLoads::Update update = BootLoads::CheckClientVersion();
    if (update == BootLoads::Update::None) return LoadDefaultResource();
    // Set before a box opens; otherwise OnUpdate would run this check again in each frame.
    mRunMode = RM_VERSION_MISMATCH;
    auto openStore = [] {
        Device::OpenWebAddress(Settings().storePage);
        Device::Quit();
    };
    // The forced box has one button, which opens the store and quits; the offered one also lets
    // the player go on with loading.
    if (update == BootLoads::Update::Forced)
        return OpenMessageBox(kUpdateBox, {this, openStore}, CStringId::ST_INFO, CStringId::ST_NEED_UPDATE,
                              CStringId::ST_OK);
    OpenQuestion(kUpdateBox,
                 {this, [this, openStore](bool yes) { yes ? openStore() : LoadDefaultResource(); }},
                 CStringId::ST_INFO, CStringId::ST_NEED_UPDATE, CStringId::ST_OK, CStringId::ST_LATER);
}

void CGameStart::LoadDefaultResource() {
    ShowProgressRound(false);
    PrepareBundles();
    // An avatar of 0 means that one has to be chosen. The profile is in by now, since AreAllIn
    // requires a valid one.
    mNeedAvatar = CProfileLoader::GetInstance().GetProfile()->avatar == 0;
    if (mNeedAvatar && mAvatarSelect)
        mAvatarSelect->Open();
    else
        CUIUtil::Show(mMainLoading, true);
}

void CGameStart::PrepareBundles() {
    // Set first, because Prepare can report a failure before it returns and the error mode must
    // then stand.
    mRunMode = RM_LOAD_RESOURCE;
    mBundles.Prepare(this, {this, [this](bool isTop, bool loaded) {
                                if (!loaded) OnBundleFailed(isTop);
                            }});
}

void CGameStart::OnBundleFailed(bool isTop) {
    // Stops FollowBundles while the question is open. A retry loads again only what isn't ready.
    mRunMode = RM_GAME_DATA_ERROR;
    OpenQuestion(isTop ? kTopBox : kLoungeBox,
                 {this, [this](bool again) { again ? PrepareBundles() : Device::Quit(); }},
                 CStringId::ST_ERROR,
                 CStringId::GetConString(isTop ? "top loading failed" : "lounge loading failed"),
                 CStringId::ST_RETRY, CStringId::ST_EXIT);
}

void CGameStart::OnAvatarReady() {
    mNeedAvatar = false;
    CUIUtil::Show(mMainLoading, true);
}

void CGameStart::FollowBundles() {
    ShowProgress(mBundles.GetProgress());
    // The bundles load while the player still picks an avatar, so whichever ends last opens the
    // way.
    if (!mBundles.AreReady() || mNeedAvatar) return;
    // The callback belongs to this scene and has to go before the scene does.
    CNetworkCommonMng::GetInstance().SetSessionErrorCallback({});
    LogInfo("load game scene");
    World::Get().LoadScene(GameScene::kName);
}

void CGameStart::ShowProgress(float share) {
    // Cut, not rounded: a share of 0.999 shows 99%.
    if (mLoadPer) mLoadPer->SetText(Format("{0}%", int(share * 100)));
    if (mLoadGage) mLoadGage->SetFillAmount(share);
}

// The message box

void CGameStart::OpenMessageBox(UiCode code, Callback<> callback, std::string_view title,
                                std::string_view message, std::string_view button) {
    // Without a box the call does nothing and the callback never runs.
    if (mMsgBox) mMsgBox->OpenButton1(code, std::move(callback), title, message, button);
}

void CGameStart::OpenQuestion(UiCode code, Callback<bool> callback, std::string_view title,
                              std::string_view message, std::string_view yes, std::string_view no) {
    if (mMsgBox) mMsgBox->OpenButton2(code, std::move(callback), title, message, yes, no);
}

void CGameStart::ShowProgressRound(bool visible) {
    CUIUtil::Show(mProgressRound, visible);
}

// The box is let go after it opens, so later calls to OpenMessageBox and OpenQuestion do nothing
// and the player can only quit.
void CGameStart::OnSessionError() {
    LogInfo("on session error");
    OpenMessageBox(UI_CODE_DUPLICATE_LOGIN, {this, [] { Device::Quit(); }}, CStringId::ST_ERROR,
                   "Duplacate connection!!", CStringId::ST_EXIT);
    mMsgBox = nullptr;  // No other box takes its place.
}
