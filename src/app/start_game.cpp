#include "app/start_game.h"

#include "app/register_panels.h"
#include "app/register_titles.h"
#include "engine/bundles/resources.h"
#include "engine/world.h"
#include "shell/boot/game_start.h"
#include "shell/scene/game_manager.h"
#include "shell/scene_names.h"

namespace {

// A scene is a layout of the app with its controller on it.
template <class Controller>
void AddScene(const char* name) {
    World::Get().AddScene(name, [name](Object* root) {
        if (TemplateRef scene = Resources::LoadTemplate(name)) scene->Instantiate(root)->Add<Controller>();
    });
}

}  // namespace

void StartGame() {
    RegisterPanels();
    RegisterTitles();
    AddScene<CGameStart>(BootScene::kName);
    AddScene<CGameManager>(GameScene::kName);
    World::Get().LoadScene(BootScene::kName);
}
