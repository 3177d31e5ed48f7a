/*
 * Tries the server's services and writes what comes back to the log. The start sets off three
 * chains that don't wait for each other: Facebook, then the login, then the player's picture; a
 * bundle, then one asset from it; and the server's time. The buttons are wired from a table, and
 * each press goes to one manager or to the title's own data. Answers arrive by callback, in no
 * fixed order, while OnUpdate keeps the HTTP and big win managers running.
 */
#include "devtools/test_scene.h"

#include "base/byte_util.h"
#include "base/format.h"
#include "base/player_name.h"
#include "devtools/log_flag.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/current_game_manager.h"
#include "foundation/ui_util.h"
#include "gamedata/bigwin_manager.h"
#include "gamedata/tournament_manager.h"
#include "net/facebook_manager.h"
#include "net/http_manager.h"
#include "net/login_manager.h"
#include "net/profile_loader.h"
#include "net/server_time_manager.h"
#include "titles/istrada/istrada_title.h"

namespace {

constexpr int kPictureSize = 100;
constexpr int kSampleGame = 1;
// The sample win is 1000 times the bet.
constexpr int64_t kSampleBet = 200, kSampleWin = 200'000;
constexpr int64_t kSampleBigwinId = 11;

// "Friend" is the button "ButtonFriend" and its handler "OnClickFriend".
struct ServiceButton {
    const char* name;
    void (CTestScene::*handler)();
};
// The table stands outside the class, so its handlers have to be public. A new service needs a row
// here, such a handler, and a button of that name under UIRoot.
constexpr ServiceButton kServiceButtons[] = {
    {"Friend", &CTestScene::OnClickFriend},
    {"SendBigwin", &CTestScene::OnClickSendBigwin},
    {"LoadBigwin", &CTestScene::OnClickLoadBigwin},
    {"SendCong", &CTestScene::OnClickSendCong},
    {"LoadCong", &CTestScene::OnClickLoadCong},
    {"Profile", &CTestScene::OnClickProfile},
    {"TM", &CTestScene::OnClickTM},
    {"GameData", &CTestScene::OnClickGameData},
};

void OnLoadBigwinResult(bool success, const CBigwinList&) {
    LogFlag("OnLoadBigwinResult", success);
    if (!success) LogInfo("load bigwin result not found");
}

void OnSendCongResult(bool success, const Reward& reward) {
    LogInfo(Format("{0}, {1}", FlagLine("OnSendCongResult", success), reward.GetCoins()));
}

void OnLoadCongList(bool success, const CBigwinCongList& list) {
    LogFlag("OnLoadCongList", success);
    // After a failure the list isn't read. A success without rows logs "cong list not found", and
    // the loop then has nothing to do.
    if (!success) return LogInfo("no cong list");
    if (list.listResult.empty()) LogInfo("cong list not found");
    for (const CBigwinCong& row : list.listResult)
        LogInfo(Format("cong : id = {0}, name = {1}, tid = {2}, bid = {3}", row.mId, row.mName, row.uId,
                       row.bid));
}

void OnLoadProfile(bool success) {
    LogFlag("OnLoadProfile", success);
    // This asks the loader and not the flag, so the line can follow a "True" if the loader holds
    // no valid profile.
    if (!CProfileLoader::GetInstance().IsProfileValid()) LogInfo("profile not found");
}

}  // namespace

void CTestScene::OnWake() {
    CCurrentGameManager::SetCurrentGameManager(this);  // an asset's load waits on it
    mImage.SetTarget(CUIUtil::FindImage(Owner(), "UIRoot/Image"));
    // button refers to a row of the table, which lives as long as the program, so the callback may
    // keep the reference after the loop has ended.
    for (const ServiceButton& button : kServiceButtons)
        CUIUtil::AddButtonListener(Owner(), std::string("UIRoot/Button") + button.name,
                                   {this, [this, &button] {
                                        LogInfo(std::string("OnClick") + button.name);
                                        (this->*button.handler)();
                                    }});
}

void CTestScene::OnStart() {
    for (const std::string& name : mSettings.sampleNames)
        LogInfo(Format("{0} => {1}", name, CNameUtil::MakeConvertedName(CByteUtil::ToBase64UTF8(name))));
    // Has to come before the requests that start below.
    CHttpManager::GetInstance().Init();
    LogInfo("login to facebook");
    // The result is dropped, so the login follows even when Facebook has answered with a failure.
    CFacebookManager::GetInstance().Start({this, [this](bool) { OnLoginFacebook(); }});
    CAssetBundleManager::GetInstance().LoadAsset(
        false, mSettings.contentHost + mSettings.bundlePath, mSettings.bundleName, 1,
        {this, [this](bool isReady, CAssetInfo* bundle) { OnAssetReady(isReady, bundle); }});
    CServerTimeManager::GetInstance().RequestServerTime(LogAs("OnLoadServerTime"));
}

void CTestScene::OnUpdate(float) {
    CHttpManager::GetInstance().Update();
    CBigwinManager::GetInstance().Update();
}

void CTestScene::OnDestroy() {
    CCurrentGameManager::SetCurrentGameManager(nullptr);
}

void CTestScene::OnAssetReady(bool isReady, CAssetInfo* bundle) {
    LogError(FlagLine("OnAssetReady", isReady));
    // The bundle is touched only after a success.
    if (!isReady) return;
    LogInfo("asset ready load texture");
    auto onLoaded = [](bool success, CLoadAssetInfo&) { LogError(FlagLine("OnLoadTexture", success)); };
    bundle->LoadAsset(mSettings.assetName, CLoadAssetInfo::OnAssetLoaded(this, onLoaded));
}

void CTestScene::OnLoginFacebook() {
    LogInfo("start login");
    const CAccountInfo& account = CAccountInfo::GetInstance();
    CLoginManager::GetInstance().Login(account.id, account.token, false, CAccountInfo::LOGIN_MODE_GUEST,
                                       {this, [this](bool success, int) { OnLoginCompleted(success); }});
}

void CTestScene::OnLoginCompleted(bool success) {
    LogFlag("login result", success);
    // The picture is asked for by the account's id, at 100 x 100, once the login has gone through.
    if (success) mImage.Load(this, CAccountInfo::GetInstance().id, kPictureSize, kPictureSize);
}

// The callback keeps the pointer and not a copy of the text, so the text has to outlive the
// answer. String literals do; a name built at run time might not.
Callback<bool> CTestScene::LogAs(const char* what) {
    return {this, [what](bool success) { LogFlag(what, success); }};
}

// The buttons

void CTestScene::OnClickFriend() {
    // Only the result is logged; the list of friends is ignored.
    CFacebookManager::GetInstance().LoadFriendList({this, [](bool success, const std::vector<CFBFriend>&) {
                                                        LogFlag("friend list load done", success);
                                                    }});
}

void CTestScene::OnClickSendBigwin() {
    CBigwinManager::GetInstance().SendBigwin(kSampleGame, kSampleBet, kSampleWin,
                                             LogAs("OnSendBigWinResult"));
}

void CTestScene::OnClickLoadBigwin() {
    CBigwinManager::GetInstance().LoadBigwinList(CBigwinLog::TYPE_BIGWIN, {this, OnLoadBigwinResult});
}

void CTestScene::OnClickSendCong() {
    CBigwinManager& feed = CBigwinManager::GetInstance();
    // RequestSendCong takes no callback, so the one for its answer is set first.
    feed.SetSendCongCallback({this, OnSendCongResult});
    feed.RequestSendCong(CBigwinManager::CONG_BIGWIN, mSettings.congUserId, kSampleBigwinId);
}

void CTestScene::OnClickLoadCong() {
    CBigwinManager::GetInstance().LoadCongList({this, OnLoadCongList});
}

void CTestScene::OnClickProfile() {
    CProfileLoader::GetInstance().LoadUserProfile({this, OnLoadProfile});
}

void CTestScene::OnClickTM() {
    CTournamentManager::GetInstance().LoadTMInfo(LogAs("OnLoadTMInfo"));
}

void CTestScene::OnClickGameData() {
    // Kept in a member because the answer may come after this handler has returned. Later presses
    // use the same object and only ask for the data again.
    if (!mGame) mGame = std::make_unique<CSlotTitleApi>(istrada::kTitle);
    mGame->PrepareData(LogAs("OnPrepareResult"));
}
