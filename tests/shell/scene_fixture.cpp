/*
 * Builds the main scene by hand, answers its web requests from a loopback server and lets time
 * pass only on demand. The constructor sets up clock, server address and storage first, then the
 * object tree, and adds CGameManager last. From then on a test moves things with Frames, which
 * advances the clock, delivers web answers and steps the world. The destructor empties or resets
 * the shared state that the next test would otherwise inherit.
 */
#include "scene_fixture.h"

#include "../support/sample_bundle.h"
#include "base/clock.h"
#include "base/settings.h"
#include "engine/bundles/bundle_cache.h"
#include "engine/preferences.h"
#include "engine/ui/button.h"
#include "engine/web/http.h"
#include "engine/world.h"
#include "net/struct_manager.h"
#include "shell/scene_names.h"
#include "slot/game_common_info.h"

namespace {

// Creates only what is missing on the path, so paths with the same start share their parents: the
// LoadingCanvas entries below end up under one object. Returns the object of the last name;
// without a slash, substr takes the whole path as that name.
Object* Make(Object* root, const std::string& path) {
    size_t slash = path.find('/');
    std::string name = path.substr(0, slash);
    Object* child = root->Find(name);
    if (!child) child = Object::Create(name, root);
    return slash == path.npos ? child : Make(child, path.substr(slash + 1));
}

class TestLobby : public LobbyMap {
  public:
    void Open() override { CUIManager::GetInstance().SetLoadingDone(); }
    void MoveToTarget(Vec2) override {}
    Vec2 GetPlayerLocalPos() const override { return {}; }
    void OnAvatarChanged() override {}
    void OnZintaroDestroyed() override {}
    void OnClickToLounge(bool) override {}
    void EnterToLounge() override {}
};

// An empty answer stands for a failed request. A request that matches none of the patterns gets
// ret 1.
std::string AnswerTo(const ServedRequest& request, bool bundlesBroken, bool creditBroken) {
    if (request.Has("/lumo/"))
        return bundlesBroken ? "" : SampleBundle({"Panel", "GameUI", "Popup", "LobbyRoot"});
    if (request.Has("lc.do")) return creditBroken ? "" : R"({"ret":0,"pd":777,"cd":0})";
    if (request.Has("gsd.do"))
        return R"({"ret":0,"struct_game":[{"idx":1,"gamecode":8,"gamename":"One"},)"
               R"({"idx":2,"gamecode":9,"gamename":"Two"}]})";
    return R"({"ret":1})";
}

}  // namespace

// The handler reads the flags anew for each request, so a test can break the server and mend it
// again midway.
SceneTest::SceneTest()
    : server([this](const ServedRequest& request) {
          std::string answer = AnswerTo(request, bundlesBroken, creditBroken);
          return answer.empty() ? "" : LoopbackServer::Ok(answer);
      }) {
    Clock::UseManual(*DateTime::From(2024, 3, 1, 12));
    UseServer(server.Url(""));
    BundleCache::Get().Open(folder.Path());
    Preferences::Get().Open(folder / "preferences");
    CStructManager::GetInstance().LoadStruct({});
    hub.panels.lobby.Register<TestLobby>();

    scene = Object::Create("Game");
    for (const char* path :
         {GameScene::kSlotGameRoot, GameScene::kUIAniRoot, GameScene::kUIAniRoot2, GameScene::kPopupCanvas,
          GameScene::kTopCanvas, GameScene::kGameRoot, "UIRoot/ImageBlack", "UIRoot/dicebg", "UIRoot/Arrow",
          "TopCanvas/ImageBlack", "LoadingCanvas/LoadingProgress", "LoadingCanvas/ImageMainLoading"})
        Make(scene, path);
    Make(scene, "LoadingCanvas/LoadingProgress/Text")->Add<Text>();
    Object* box = Make(scene, GameScene::kMessageBox);
    for (const char* text : {"TextTitle", "TextMsg"})
        Make(box, text)->Add<Text>();
    for (const char* button : {"ButtonOk", "ButtonYes", "ButtonCancel", "Button2", "ButtonDice"})
        Make(box, button)->Add<Button>();
    // Comes after the tree, so that the roots, texts and buttons are there when it looks for them.
    // The frames let it start before the test's own body runs.
    controller = scene->Add<CGameManager>();
    Frames(3);
}

SceneTest::~SceneTest() {
    // Goes first, while the server and the folder, which are members, still exist.
    World::Get().Clear();
    Http::Get().Reset();
    // Popup bits left by one test would otherwise be set in the next.
    CGameCommonInfo::GetInstance() = {};
    Clock::UseSystem();
}

void SceneTest::Frames(int count) {
    for (int i = 0; i < count; i++) {
        // The clock moves by the same step as the world, and web answers arrive before the step,
        // so objects can react to them in the same frame.
        Clock::Advance(1 / 60.0f);
        Http::Get().Pump();
        World::Get().Step(1 / 60.0f);
    }
}

void SceneTest::Press(const char* button) {
    // Works only for the buttons that the constructor made under the message box.
    scene->Find(std::string(GameScene::kMessageBox) + "/" + button)->Get<Button>()->Click();
}

std::string SceneTest::BoxText() const {
    Object* box = scene->Find(GameScene::kMessageBox);
    return box->IsActive() ? box->Find("TextMsg")->Get<Text>()->GetText() : "";
}
