/*
 * Sets the game up in a fixed order: panels and titles first, then the scenes, and last the boot
 * scene is loaded, so that everything is registered before a scene runs. A scene is added under a
 * name, with a function that builds the layout of that name and puts its controller on it. The
 * developer scenes stand in one table, which serves both to add them and to find the one that was
 * asked for.
 */
#include "app/start_game.h"

#include "app/register_panels.h"
#include "app/register_titles.h"
#include "cards/blackjack_api.h"
#include "cards/tob_gamble.h"
#include "devtools/coin_test.h"
#include "devtools/test2.h"
#include "devtools/test_game_start.h"
#include "devtools/test_reel.h"
#include "devtools/test_scene.h"
#include "engine/bundles/resources.h"
#include "engine/world.h"
#include "net/account_info.h"
#include "shell/boot/game_start.h"
#include "shell/scene/game_manager.h"
#include "shell/scene_names.h"

namespace {

// A scene is a layout of the app with its controller on it.
template <class Controller>
void AddScene(const char* name) {
    // The function keeps the pointer and not a copy of the name, so the name has to live as long
    // as the world; literals and constants do. If the layout can't be loaded, the root stays empty
    // and no controller is added.
    World::Get().AddScene(name, [name](Object* root) {
        if (TemplateRef scene = Resources::LoadTemplate(name)) scene->Instantiate(root)->Add<Controller>();
    });
}

// The main scene knows no game, so what a game has left unfinished is taken up here.
class MainScene : public CGameManager {
  protected:
    void OnWake() override {
        CGameManager::OnWake();
        CBlackJackApi::GetInstance().ResumeReports();
        CTOBGamble::GetInstance().Resume();
    }
};

// The controller is a type and can't be stored in a table, so each row holds the AddScene made for
// it.
struct DeveloperScene {
    const char* name;
    void (*add)(const char* name);
};
constexpr DeveloperScene kDeveloperScenes[] = {
    {"TestGameStart", AddScene<CTestGameStart>},
    {"TestScene", AddScene<CTestScene>},
    {"TestReel", AddScene<CTestReel>},
    {"CoinTest", AddScene<CCoinTest>},
    {"Test2", AddScene<CTest2>},
};

}  // namespace

void StartGame() {
    RegisterPanels();
    RegisterTitles();
    AddScene<CGameStart>(BootScene::kName);
    AddScene<MainScene>(GameScene::kName);
    for (const DeveloperScene& scene : kDeveloperScenes)
        scene.add(scene.name);
    World::Get().LoadScene(BootScene::kName);
}

// The names are gathered while searching. Only a search without a match reaches the end, and by
// then `known` holds all of them for the message.
bool StartInDeveloperScene(const std::string& name, std::string& error) {
    std::string known;
    for (const DeveloperScene& scene : kDeveloperScenes) {
        known += std::string(" ") + scene.name;
        if (name != scene.name) continue;
        CAccountInfo::GetInstance().FindGuestAccount();  // "TestScene" signs in with the account that is held
        World::Get().LoadScene(name);
        return true;
    }
    error = "There is no scene \"" + name + "\". Choose one of:" + known;
    return false;
}
