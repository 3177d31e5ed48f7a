#pragma once

#include <memory>
#include <string>
#include <vector>

#include "base/settings.h"
#include "foundation/asset_info.h"
#include "shell/user_picture.h"
#include "titles/istrada/istrada_game.h"

// What a developer may want to change before trying the server's services.
struct TestSceneSettings {
    std::vector<std::string> sampleNames = {"Mara___Velden", "Jonas___Okoro", "하늘___윤"};
    std::string contentHost = Settings().contentHost;
    std::string bundlePath = "/WEBGL/testa", bundleName = "testa", assetName = "Editor/test/H";
    std::string congUserId = "100000000000011";  // who is congratulated
};

// A developer's scene with one button for each service of the server. It signs in with whatever account is
// held; each button sends one request, and the answer is a line in the log. Nothing is repeated.
class CTestScene : public Behaviour {
  public:
    void OnClickFriend();
    void OnClickSendBigwin();
    void OnClickLoadBigwin();
    void OnClickSendCong();
    void OnClickLoadCong();
    void OnClickProfile();
    void OnClickTM();
    void OnClickGameData();

  protected:
    void OnWake() override;
    void OnStart() override;
    void OnUpdate(float seconds) override;
    void OnDestroy() override;

  private:
    void OnAssetReady(bool isReady, CAssetInfo* bundle);
    void OnLoginFacebook();
    void OnLoginCompleted(bool success);
    Callback<bool> LogAs(const char* what);

    TestSceneSettings mSettings;
    CUserPicture mImage;
    std::unique_ptr<CSlotTitleApi> mGame;  // made at the first press of its button
};
