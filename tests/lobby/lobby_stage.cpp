/*
 * Sets up the casino's main scene on a manual clock and a loopback server, and moves it only when
 * a test says so. The constructor opens content, clock, server address, cache and preferences
 * before it loads tables and scene, which rely on them. Run drives each frame, and Tap is made of
 * two such frames. The destructor puts the shared singletons back for the next test.
 */
#include "lobby_stage.h"

#include "../support/tiny_png.h"
#include "base/base64.h"
#include "base/clock.h"
#include "base/settings.h"
#include "engine/bundles/bundle_cache.h"
#include "engine/bundles/resources.h"
#include "engine/draw/renderer.h"
#include "engine/preferences.h"
#include "engine/screen.h"
#include "engine/ui/input.h"
#include "engine/web/http.h"
#include "engine/world.h"
#include "net/game_configure_manager.h"
#include "net/struct_manager.h"
#include "net/version_manager.h"

LobbyStage::LobbyStage()
    : server([](const ServedRequest& request) {
          // One picture serves every address, and the list names player 7 twice. Requests that
          // aren't known get a ret of 1.
          if (request.Has("/picture")) return LoopbackServer::Ok(*DecodeBase64(kTinyPng));
          if (request.Has("gpul.do"))
              return LoopbackServer::Ok(
                  R"({"ret":0,"listUsers":[{"userId":"7"},{"userId":"7"},{"userId":"8"}]})");
          return LoopbackServer::Ok(
              request.Has("gsd.do") ? R"({"ret":0,"struct_game":[{"idx":1,"gamecode":8,"gamename":"One"}]})"
                                    : R"({"ret":1})");
      }) {
    std::string error;
    Resources::Open(CASINO_CONTENT, error);
    Clock::UseManual(*DateTime::From(2024, 3, 1, 12));
    UseServer(server.Url(""));
    BundleCache::Get().Open(folder.Path());
    Preferences::Get().Open(folder / "preferences");
    CStructManager::GetInstance().LoadStruct({});
    CVersionManager::GetInstance().LoadVersion({});
    CGameConfigureManager::GetInstance().SetGameListOpenning(false);
    hub.panels.lobby.Register<CLobbySceneControl>();
    World::Get().AddScene("Game", [](Object* root) {
        Resources::LoadTemplate("Game")->Instantiate(root)->Add<CGameManager>();
    });
    World::Get().LoadScene("Game");
    Run(0.1f);
    hub.OpenLobby(false, false);
    // Waits for the game table, but not forever. Each round is two frames, so the limit is 200
    // frames.
    for (int i = 0; i < 100 && !CStructManager::GetInstance().IsReady(); i++)
        Run(0.02f);
    Run(0.5f);
}

LobbyStage::~LobbyStage() {
    // The scene goes first, while the input, network and resources that its objects use are still
    // there.
    World::Get().Clear();
    Http::Get().Reset();
    Input::Get().Reset();
    Resources::Close();
    Clock::UseSystem();
}

void LobbyStage::Run(float seconds) {
    // Parts of a frame count as a whole one: 0.02 seconds give two frames, and 1/60 gives exactly
    // one.
    for (float time = 0; time < seconds; time += 1 / 60.0f) {
        // The clock moves first, so answers and the scene see the new time. Input has to be open
        // while the world steps, or taps wouldn't reach it.
        Clock::Advance(1 / 60.0f);
        Http::Get().Pump();
        Input::Get().BeginFrame();
        World::Get().Step(1 / 60.0f);
        Input::Get().EndFrame();
    }
}

void LobbyStage::Tap(float x, float y) {
    Vec2 pixel = Screen::FromWorld({x, y});
    Renderer::Get().OrderChanged();  // without a window nothing else tells it
    Input::Get().FeedTouch(1, TouchPhase::Began, pixel);
    // The press needs a frame of its own, so that the release comes as a later event.
    Run(1 / 60.0f);
    Input::Get().FeedTouch(1, TouchPhase::Ended, pixel);
    Run(1 / 60.0f);
}
