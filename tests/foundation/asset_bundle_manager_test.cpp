/*
 * Checks how asset bundles are fetched from a loopback server, kept in a folder, shared between
 * callers and dropped again. The tests ask the manager for bundles and then call Frame, which
 * pumps the network and steps the world, until the callbacks have come. Callbacks append marks to
 * one string, so a test can compare who was answered and in what order, while the server's list of
 * requests tells a download from a kept file. Manager, cache, world, network and clock outlive a
 * test, so the fixture sets them up and cleans up after itself.
 */
#include "foundation/asset_bundle_manager.h"

#include <gtest/gtest.h>

#include "../support/loopback_server.h"
#include "../support/sample_bundle.h"
#include "../support/scratch_folder.h"
#include "base/clock.h"
#include "base/log.h"
#include "engine/world.h"
#include "foundation/asset_use.h"
#include "foundation/current_game_manager.h"

namespace {

class Controller : public Component {};

// With the clock driven by hand, one Frame brings the answers of all downloads that run.
class AssetBundleManagerTest : public testing::Test {
  protected:
    AssetBundleManagerTest()
        : server([this](const ServedRequest& request) {
              // Both strings are read for each request, so a test can break or mend a path while
              // it runs. The broken answer still arrives as a successful response; it fails
              // because its body is not a bundle.
              return request.Has(broken) ? LoopbackServer::Ok("no bundle")
                                         : LoopbackServer::Ok(SampleBundle({"Panel"}, packedName));
          }) {
        Clock::UseManual(*DateTime::Parse("2024-03-01 09:05:00"));
        BundleCache::Get().Open(folder.Path());
        controller = Object::Create("controller")->Add<Controller>();
        CCurrentGameManager::SetCurrentGameManager(controller);
    }
    ~AssetBundleManagerTest() override {
        manager.Invalidate();
        World::Get().Clear();
        Http::Get().Reset();
        Clock::UseSystem();
    }

    void Frame() {
        Http::Get().Pump();
        World::Get().Step(1 / 60.f);
    }
    // The mark is the asset's name, or the note where several calls for one name must be told
    // apart, with + for success and - for failure.
    CAssetInfo* Load(const std::string& name, const std::string& note = "") {
        return manager.LoadAsset(false, server.Url("/" + name), name, 1,
                                 {controller, [=, this](bool ok, CAssetInfo* asset) {
                                      answers +=
                                          (note.empty() ? asset->GetAssetName() : note) + (ok ? "+" : "-");
                                  }});
    }

    // Members are destroyed in reverse order, so these strings outlive the server, whose answers
    // read them.
    std::string broken = "nothing", packedName;
    ScratchFolder folder;
    LoopbackServer server;
    CAssetBundleManager& manager = CAssetBundleManager::GetInstance();
    Controller* controller;
    std::string answers;
};

TEST_F(AssetBundleManagerTest, ThreeDownloadsRunAndTheOthersWaitTheirTurn) {
    for (const char* name : {"a", "b", "c", "d", "e"})
        Load(name);
    EXPECT_EQ(Http::Get().Open(), 3);
    Frame();
    EXPECT_EQ(answers, "a+b+c+");
    // d and e have taken the free places within that frame, but their answers need the next one.
    EXPECT_EQ(Http::Get().Open(), 2);
    Frame();
    EXPECT_EQ(answers, "a+b+c+d+e+");
}

TEST_F(AssetBundleManagerTest, OneBundleIsFetchedOnceAndAnswersTheNewestCaller) {
    CAssetInfo* asset = Load("a", "old");
    // Both calls share one record, and the second callback replaces the first, so "old" is not
    // answered.
    EXPECT_EQ(Load("a", "new"), asset);
    EXPECT_FALSE(asset->LoadTemplate("Panel"));
    Frame();
    EXPECT_EQ(answers, "new+");
    EXPECT_TRUE(asset->LoadTemplate("Panel"));

    Load("a", "again");
    EXPECT_EQ(answers, "new+") << "never within the call";
    Frame();
    Frame();
    EXPECT_EQ(answers, "new+again+");

    // Clearing empties the record but leaves the file, so the next load needs no request.
    asset->Clear();
    Load("a", "kept");
    Frame();
    EXPECT_EQ(answers, "new+again+kept+");
    EXPECT_EQ(server.Requests().size(), 1u) << "the phone keeps it";
}

// Two kept files have changed places, as after a repair of the phone's storage.
TEST_F(AssetBundleManagerTest, AKeptBundleThatHoldsAnotherIsFetchedAgain) {
    LogCapture log;
    auto load = [this](const std::string& name) {
        // The server packs this name into the bundle and LoadAsset gets it as its last argument,
        // so a file that holds another bundle can be recognised.
        packedName = name;
        manager.LoadAsset(false, server.Url("/" + name + "7"), name + "7", 1,
                          {controller,
                           [this](bool ok, CAssetInfo* asset) {
                               answers += ok ? "+" : "-";
                               // Without this the next load of the name could be answered from
                               // memory and would not touch the kept file.
                               asset->Clear();
                           }},
                          name);
        Frame();
        Frame();  // a damaged one first has to be read
    };
    load("red");
    // "red" is the beginning of "redhot", so comparing just the beginnings of the names would
    // accept the wrong bundle.
    load("redhot");
    std::vector<std::filesystem::path> kept;
    for (const auto& file : std::filesystem::directory_iterator(folder.Path()))
        kept.push_back(file.path());
    ASSERT_EQ(kept.size(), 2u);
    std::filesystem::rename(kept[0], folder.Path() + "/spare");
    std::filesystem::rename(kept[1], kept[0]);
    std::filesystem::rename(folder.Path() + "/spare", kept[1]);
    // The first round finds both files wrong and fetches them, the second uses the new files: 2 +
    // 2 requests for six successful loads.
    for (int times = 0; times < 2; ++times) {
        load("red");
        load("redhot");
    }
    EXPECT_EQ(answers, "++++++");
    EXPECT_EQ(server.Requests().size(), 4u) << "each is fetched once more, and then kept";
}

TEST_F(AssetBundleManagerTest, ARetryFromTheFailureIsAnswered) {
    LogCapture log;
    broken = "/a";
    manager.LoadAsset(false, server.Url("/a"), "a", 1, {controller, [this](bool ok, CAssetInfo*) {
                                                            answers += ok ? "+" : "-";
                                                            broken = "nothing";
                                                            // This load starts while the failure of the same
                                                            // name is still being reported. The manager must not
                                                            // drop the new callback when it finishes with the
                                                            // old one.
                                                            Load("a", "retry");
                                                        }});
    Frame();
    EXPECT_EQ(answers, "-");
    Frame();
    EXPECT_EQ(answers, "-retry+");
}

TEST_F(AssetBundleManagerTest, NamesFromOutsideReachNoOtherFile) {
    LogCapture log;
    // Each of these is refused at once with a null result, although the address is acceptable to
    // the call.
    for (const char* name : {"", "..", ".a", "../app", "a/b", "a b"})
        EXPECT_FALSE(manager.LoadAsset(true, "x", name, 1, {})) << name;
    EXPECT_FALSE(manager.LoadAsset(true, "", "a", 1, {}));
}

TEST_F(AssetBundleManagerTest, ABundleStaysWhileAPanelUsesIt) {
    CAssetInfo* asset = Load("a");
    Frame();
    CAssetUse closing(asset);
    // This ends the last use, but the bundle is claimed again before the frame is over and has to
    // survive.
    closing.Release();
    CAssetUse reopened(manager.FIndAsset("a"));  // in the same frame
    Frame();
    Frame();
    ASSERT_TRUE(reopened);
    EXPECT_TRUE(reopened->LoadTemplate("Panel"));

    reopened.Release();
    // No panel holds the bundle now; the waiting caller alone keeps it loaded.
    Load("a", "waiting");  // asked for before the frame is over
    Frame();
    Frame();
    EXPECT_TRUE(asset->IsReady());

    { CAssetUse last(asset); }
    // That use ended with its block and nobody waits, so the record disappears.
    Frame();
    Frame();
    EXPECT_FALSE(manager.FIndAsset("a"));
}

TEST_F(AssetBundleManagerTest, ALateFetchOfAClearedRecordIsDropped) {
    CAssetInfo* asset = Load("a");
    // The download of "a" is still running here. Its answer must not be taken for that of "b",
    // which now has the same record.
    asset->Clear();
    EXPECT_EQ(Load("b"), asset) << "the record is used again";
    Frame();
    EXPECT_EQ(answers, "b+");
}

TEST_F(AssetBundleManagerTest, LargeTemplatesComeTwoFramesLater) {
    CAssetInfo* asset = Load("a");
    // Refused, because the bundle itself has not arrived yet.
    EXPECT_FALSE(asset->LoadAsset("Panel", {controller, [](bool, TemplateRef) {}}));
    Frame();
    std::string loaded;
    const auto note = [&](bool ok, TemplateRef found) {
        loaded += ok && found ? found->Instantiate(nullptr)->Name() : "none";
    };
    EXPECT_TRUE(asset->LoadAsset("Panel", {controller, note}));
    EXPECT_TRUE(asset->LoadAsset("Missing", {controller, note}));
    Frame();
    // Still empty after one frame: callers must not expect the template in the frame after asking.
    // A missing one is answered just as late, without a template.
    EXPECT_EQ(loaded, "");
    Frame();
    Frame();
    EXPECT_EQ(loaded, "Panelnone");

    asset->LoadAsset("Panel", {controller, note});
    // Clearing the record also drops the template request that is under way, so its callback stays
    // silent.
    asset->Clear();
    for (int i = 0; i < 4; i++)
        Frame();
    EXPECT_EQ(loaded, "Panelnone");
}

TEST_F(AssetBundleManagerTest, BundlesUnusedForTwoWeeksAreDeleted) {
    Load("old");
    Load("used");
    Frame();
    const auto isKept = [this](const char* name) {
        return manager.IsVersionCached(server.Url(std::string("/") + name),
                                       "00000000000000000000000000000001");
    };
    constexpr double kWeek = 7 * 24 * 3600;
    Clock::Advance(kWeek);
    // Drops the bundles from memory, so that the next load uses the kept file and renews its time.
    // At the end "old" has been idle for two weeks and a minute, "used" for one week and a minute.
    manager.Invalidate();
    Load("used");
    Frame();
    Clock::Advance(kWeek + 60);
    manager.DeleteOldCache();
    EXPECT_FALSE(isKept("old"));
    EXPECT_TRUE(isKept("used"));
}

TEST_F(AssetBundleManagerTest, AKeptBundleServesWhateverPortTheServerHasNow) {
    Load("a");
    Frame();
    // The port does not count when a kept bundle is looked up, but the host does.
    EXPECT_TRUE(BundleCache::Get().IsCached("http://127.0.0.1:1/a", 1));
    EXPECT_FALSE(BundleCache::Get().IsCached("http://127.0.0.2:1/a", 1));
}

TEST_F(AssetBundleManagerTest, ADamagedKeptFileIsDownloadedAgain) {
    LogCapture log;
    Load("a");
    Frame();
    // The loaded bundle has to leave memory first, or the shortened file would not be read.
    manager.Invalidate();
    for (auto& file : std::filesystem::directory_iterator(folder.Path()))
        std::filesystem::resize_file(file, 20);
    Load("a");
    Frame();
    Frame();
    EXPECT_EQ(answers, "a+a+");
    EXPECT_EQ(server.Requests().size(), 2u);
}

}  // namespace
