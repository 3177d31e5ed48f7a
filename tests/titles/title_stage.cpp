/*
 * Sets a slot title on a stage without the rest of the app and plays the server for it. The
 * constructor builds a scratch folder laid out like shipped content, resets the shared game state,
 * loads the title's bundle and runs frames until the machine reports its start. From then on a
 * test queues spins in FakeApi::next, taps buttons and moves time with Run; what the machine asks
 * of its host ends up as words in events. Clock, resources, world and host belong to the whole
 * process, so there can be one stage at a time.
 */
#include "title_stage.h"

#include <filesystem>

#include "base/byte_util.h"
#include "base/clock.h"
#include "base/json.h"
#include "base/text.h"
#include "engine/bundles/bundle_cache.h"
#include "engine/bundles/resources.h"
#include "engine/draw/canvas.h"
#include "engine/ui/button.h"
#include "engine/web/http.h"
#include "engine/world.h"
#include "foundation/asset_bundle_manager.h"
#include "foundation/current_game_manager.h"
#include "net/user_data.h"
#include "slot/game_common_info.h"

// Static, since a test sets them without holding the machine's api object; each new stage resets
// them.
std::deque<DealtSpin> FakeApi::next;
int64_t FakeApi::credit = 0;
int FakeApi::requests = 0;

namespace {

class Controller : public Component {};

// The place of a letter is the symbol's number: GameData writes its score rows in this order and
// MakeAnswer sends the index, so j is 0 and w is 10.
const std::string kSymbols = "jqkadscgmfw";

// The tables as the server sends them: total bets of 2,000, 20,000 and 200,000, all lines along the middle.
std::string GameData() {
    Json data = Json::Object();
    auto add = [&](const std::string& name, const std::string& table) {
        data.Set(CByteUtil::ToBase64UTF8(name), CByteUtil::ToBase64UTF8(table));
    };
    std::string scores = "head end ";
    for (char symbol : kSymbols)
        scores += std::string("0 ") + symbol + " 5 20 100 " +
                  (symbol == 'w'   ? "1"
                   : symbol == 'f' ? "2"
                   : symbol == 'm' ? "3"
                                   : "0") +
                  " end ";
    add("score", scores);
    // Twenty lines at 100 each make the total bet of 2,000.
    add("bet", "bet name end 100 100 end 1000 1K end 10000 10K end");
    for (int line = 1; line <= 20; line++)
        add("pay" + std::to_string(line), "0 0 0 0 0 1 1 1 1 1 0 0 0 0 0");
    return data.Dump();
}

// Each screen needs five reels of three letters out of kSymbols. Cells go row by row: cell 7 is
// reel 2 (7 % 5), second from the top (7 / 5 = 1). An empty spin adds no screen.
CWSBuffer MakeAnswer(const DealtSpin& spin, int betIndex) {
    Json answer = Json::Object();
    answer.Set("ret", 0).Set("bi", betIndex);
    std::vector<int64_t> values{0, 900};  // it claims more screens than it holds: its last value ends them
    for (size_t i = 0; i < spin.size(); i++) {
        SlotScreen screen{.winCredit = spin[i].win, .isFreespin = i > 0, .freeGameCount = spin[i].freeGames};
        for (size_t cell = 0; cell < 15; cell++)
            screen.symbols.push_back(int(kSymbols.find(spin[i].reels[cell % 5][cell / 5])));
        WriteSlotScreen(screen, values);
    }
    for (size_t i = 0; i < values.size(); i++)
        answer.Set("n" + std::to_string(i), values[i]);
    return CWSBuffer(CJSONMng2(answer));
}

}  // namespace

void FakeApi::PrepareData(OnRequestResult1 callback) {
    callback.Fire(ParseData(GameData()));
}

void FakeApi::Spin(int betIndex, OnRequestResult1 callback) {
    // Counted before anything can fail, so lost answers count too.
    requests++;
    mLastBetIndex = betIndex;
    DealtSpin spin = next.empty() ? DealtSpin{} : next.front();
    if (!next.empty()) next.pop_front();
    CWSBuffer answer = MakeAnswer(spin, betIndex);
    if (!ReadAnswer(answer)) return callback.Fire(false);
    // A lost answer has returned above and costs nothing. The wins of all screens are paid at
    // once: from 10,000 at bet index 0, with no free games left, wins of 500 and 300 leave 8,800.
    if (CGameCommonInfo::GetInstance().freeGameCount == 0) credit -= GetTotalBet(betIndex);
    for (const DealtScreen& screen : spin)
        credit += screen.win;
    callback.Fire(true);
}

// Watching leaves credit and requests alone. An empty queue means that the player has not spun
// yet, and fails.
void FakeApi::ObserverSpin(OnRequestResult1 callback) {
    if (next.empty()) return callback.Fire(false);
    CWSBuffer answer = MakeAnswer(next.front(), 0);
    next.pop_front();
    callback.Fire(ReadAnswer(answer));
}

TitleStage::TitleStage(const GameEntry& entry, int64_t credit, int tickets, bool observer) {
    // The title's bundle as one that ships with the app: no download.
    namespace fs = std::filesystem;
    fs::create_directory(mFolder / "and");
    std::string bundle = entry.machineTemplate;
    fs::create_symlink(CASINO_CONTENT "/remote/" + bundle + ".asb", mFolder / ("and/" + bundle));
    fs::create_symlink(CASINO_CONTENT "/app.asb", mFolder / "app.asb");
    fs::create_symlink(CASINO_CONTENT "/fonts", mFolder / "fonts");

    std::string error;
    Resources::Open(mFolder.Path(), error);
    BundleCache::Get().Open(mFolder / "bundles");
    // Time stands still from here on, except for what Run adds.
    Clock::UseManual(Clock::Date());
    SlotHost::Set(this);
    FakeApi::credit = credit;
    FakeApi::next.clear();
    FakeApi::requests = 0;
    CUserData::GetInstance() = {};
    CUserData::GetInstance().webCredit = credit;
    CGameCommonInfo::GetInstance().InitNewGame(entry.gameCode, "", observer, 0, false, tickets);

    Controller* controller = Object::Create("controller")->Add<Controller>();
    CCurrentGameManager::SetCurrentGameManager(controller);
    Object* machines = Object::Create("machines");
    Object* canvas = Object::Create("canvas");
    canvas->Add<Canvas>(20);
    panels = Object::Create("panels", canvas);
    Object* scores = Object::Create("scores", canvas);

    CGameInstanceManager& factory = CGameInstanceManager::GetInstance();
    // The factory outlives the stage, so the entry that came first for a game code stays for the
    // whole process.
    if (!factory.Find(entry.gameCode)) factory.Register(entry);
    auto onBuilt = [this](CGameInstance* machine) { game = static_cast<CSlotTitleGame*>(machine); };
    // Takes copies of the pointers and the entry, as it may be called after the constructor's
    // variables are gone.
    auto onBundle = [=, &factory, this](bool ready, CAssetInfo* asset) {
        if (ready)
            factory.CreateGameInstance(asset, machines, panels, scores, entry.gameCode,
                                       {controller, onBuilt});
    };
    CAssetBundleManager::GetInstance().LoadAsset(true, "shipped", bundle, 1, {controller, onBundle});
    // An exact match, with the blank that Note adds. After a start-error this runs the full 5 s,
    // and game may still be null.
    RunUntil([&] { return events == "started "; }, 5);
    root = game ? game->Owner() : nullptr;
    events.clear();
}

// The world's objects go before the resources they were built from. The scratch folder is a
// member, so it goes after this body.
TitleStage::~TitleStage() {
    CAssetBundleManager::GetInstance().Invalidate();
    World::Get().Clear();
    Resources::Close();
    Clock::UseSystem();
}

void TitleStage::Run(float seconds) {
    for (float time = 0; time < seconds; time += 1 / 60.0f) {
        // The clock moves first, then answers arrive, then the world steps, so both see the new
        // time. A frame once begun is finished: the 0.05 s of RunUntil are three frames.
        Clock::Advance(1 / 60.0);
        Http::Get().Pump();
        World::Get().Step(1 / 60.0f);
    }
}

void TitleStage::Tap(const std::string& button) {
    Object* object = panels->Find(button);
    // A button that can be held gets both the press and the release; others get a plain click.
    if (CButtonHandler* held = object->Get<CButtonHandler>()) {
        held->OnPointerDown({});
        held->OnPointerUp({});
    } else {
        object->Get<Button>()->Click();
    }
}

std::string TitleStage::TextOf(const std::string& name) const {
    return panels->Find("GameUI/PanelBetting/" + name)->Get<Text>()->GetText();
}

void TitleStage::StopGame() {
    Note("stop");
    game->Delete();
}

void TitleStage::OpenBigwin(BIGWIN_MODE mode, int64_t, bool, OnRequestResult5 callback) {
    Note("big" + std::to_string(mode));
    // A call without a callback leaves an overlay that already waits in its place.
    if (callback) overlay = std::move(callback);
}

void TitleStage::OpenFreespin(bool more, int count, OnRequestResult5 callback) {
    Note((more ? "more" : "free-spins") + std::to_string(count));
    overlay = std::move(callback);
}

void TitleStage::OpenMessageBox2(int64_t, Callback<bool> callback, std::string_view title, std::string_view,
                                 std::string_view, std::string_view) {
    // Blanks part the words of events, so a title like "Not enough" is noted as "box:Not-enough".
    Note("box:" + ReplaceAll(title, " ", "-"));
    box = std::move(callback);
}
