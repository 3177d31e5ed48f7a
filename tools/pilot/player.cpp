/*
 * Carries out the lines of a test script on the running game. Play() finds the command by the
 * first word of a line and hands the other words to its method, which returns nothing when all
 * went well or else a sentence that says what is wrong. Commands feed input or call the game
 * directly, and let time pass mainly through mStep, often by way of StepUntil(), which stops early
 * when a condition holds or the game quits. Clips that started, the place in the log and the count
 * of the monkey's touches are kept from one command to the next.
 */
#include "player.h"

#include <algorithm>
#include <cstdlib>

#include "allocation_count.h"
#include "base/clock.h"
#include "base/file.h"
#include "base/format.h"
#include "base/log.h"
#include "base/random_util.h"
#include "cards/blackjack_game.h"
#include "control.h"
#include "engine/app.h"
#include "engine/component.h"
#include "engine/device.h"
#include "engine/draw/renderer.h"
#include "engine/phone/local_phone.h"
#include "engine/screen.h"
#include "engine/sound/audio_watch.h"
#include "engine/ui/input.h"
#include "engine/ui/pointer.h"
#include "engine/web/http.h"
#include "engine/world.h"
#include "foundation/input_system.h"
#include "foundation/missing_names.h"
#include "layers.h"
#include "lobby/lobby_a_player.h"
#include "lobby/lobby_tables.h"
#include "monkey.h"
#include "rules/game_codes.h"
#include "shell/scene/game_manager.h"
#include "shell/ui_manager.h"
#include "sight.h"
#include "unsettled.h"

namespace {

constexpr float kFrame = 1.0f / 60;
constexpr float kPressTime = 0.08f;
// What wait, gone and log allow when the script gives no time as a second word.
constexpr float kWaitTime = 30;
constexpr float kSettleTime = 120;

// A word that doesn't begin with a number gives 0, without a complaint.
float Number(const std::string& word) {
    return std::strtof(word.c_str(), nullptr);
}
bool IsNumber(const std::string& word) {
    char* end = nullptr;
    std::strtof(word.c_str(), &end);
    // The whole word must be used up: "3x" stops at the x and is no number. An empty word would
    // pass the second test, so it needs its own.
    return !word.empty() && !*end;
}

// As in a picture of the design: from its upper left corner, y down.
Vec2 FromDesign(float x, float y) {
    // The smaller ratio lets the whole design fit: on a screen twice as wide and three times as
    // high, the scale is 2. The result counts from the middle of the screen with y up, so the
    // middle of the design becomes 0, 0.
    float scale = std::min(Screen::Width() / Screen::kDesignWidth, Screen::Height() / Screen::kDesignHeight);
    return {(x - Screen::kDesignWidth / 2) * scale, (Screen::kDesignHeight / 2 - y) * scale};
}

// A script may leave out the folders of a clip's name.
bool IsClip(const std::string& name, const std::string& wanted) {
    // The slash keeps to whole names: "win" fits "sounds/win" but not "sounds/bigwin".
    return name == wanted || name.ends_with("/" + wanted);
}

// Frames that are drawn and ask for memory, but for those in which requests are on their way.
int CountAskingFrames(int frames) {
    int asking = 0;
    for (int i = 0; i < frames; ++i) {
        // Asked before and after the frame, so that a request that ends in it excuses the frame
        // just as one that begins in it does.
        bool talking = Http::Get().Open() > 0;
        const size_t before = AllocationCount();
        App::StepFrame(kFrame, true);
        talking |= Http::Get().Open() > 0;
        if (!talking && AllocationCount() > before) ++asking;
    }
    return asking;
}

}  // namespace

void Player::StepUnseen(float seconds) {
    App::StepFrame(seconds, false);
}

Player::Player(std::string pictures, std::string server, FrameStep step)
    : mFolder(std::move(pictures)), mServer(std::move(server)), mStep(std::move(step)) {
    CRandomUtil::UseSeed(1);  // The people on the floors walk the same ways in every run.
    // The number is the least count of words after the command. Words beyond it are passed on too,
    // and the method itself looks whether they are there, as Wait does for its seconds.
    mCommands = {
        {"tap", {1, &Player::Tap}},
        {"hover", {1, &Player::Hover}},
        {"drag", {5, &Player::Drag}},
        {"wait", {1, &Player::Wait}},
        {"gone", {1, &Player::Gone}},
        {"expect", {2, &Player::Expect}},
        {"run", {1, &Player::Run}},
        {"stall", {0, &Player::Stall}},
        {"away", {1, &Player::Away}},
        {"size", {2, &Player::Size}},
        {"key", {1, &Player::PressKey}},
        {"picture", {1, &Player::Picture}},
        {"server", {1, &Player::Server}},
        {"agrees", {1, &Player::Agrees}},
        {"closed", {0, &Player::Closed}},
        {"web", {1, &Player::Web}},
        {"names", {0, &Player::Names}},
        {"phone", {2, &Player::Phone}},
        {"show", {1, &Player::Show}},
        {"deck", {1, &Player::Deck}},
        {"steady", {0, &Player::Steady}},
        {"monkey", {2, &Player::LetMonkeyPlay}},
        {"layers", {1, &Player::CountLayers}},
        {"game", {1, &Player::StartGame}},
        {"card", {1, &Player::OpenCard}},
        {"settled", {0, &Player::Settled}},
        {"sent", {2, &Player::Sent}},
        {"heard", {1, &Player::Heard}},
        {"silent", {1, &Player::Silent}},
        {"scene", {1, &Player::Scene}},
        {"log", {1, &Player::Log}},
        {"machines", {0, &Player::TapMachines}},
    };
    AudioWatch::SetStartListener([this](const std::string& clip) { mStartedClips.insert(clip); });
}

Player::~Player() {
    // The listener holds a pointer to this player, so it must go before the player does.
    AudioWatch::SetStartListener({});
}

void Player::FollowLog(std::string file) {
    mLogFile = std::move(file);
    // Log() searches from here on, so what an earlier run wrote can't pass for news. A file that
    // can't be read counts as empty.
    mLogStart = ReadFile(mLogFile).value_or("").size();
}

Player::Trouble Player::Play(const ScriptLine& line) {
    // The line must have at least one word; an empty one has to be dropped before it gets here.
    auto command = mCommands.find(line.words[0]);
    if (command == mCommands.end()) return "There is no command \"" + line.words[0] + "\".";
    Words words(line.words.begin() + 1, line.words.end());
    auto [needed, function] = command->second;
    if (words.size() < needed) return "\"" + line.words[0] + "\" needs more words.";
    return (this->*function)(words);
}

Player::Trouble Player::Tap(const Words& words) {
    // Two numbers are a place in the design. Anything else is taken as the name of an element, and
    // its middle is tapped.
    if (words.size() == 2 && IsNumber(words[0]) && IsNumber(words[1]))
        return TapAt(FromDesign(Number(words[0]), Number(words[1])));
    Object* target = FindShown(words[0]);
    if (!target) return WhyNotFound(words[0]);
    const Vec2 pixel = Screen::FromWorld(CentreOf(target));
    // The height is subtracted to turn y round, so the log counts it from the top.
    LogInfo(Format("pilot: {0} is at {1} {2}", words[0], int(pixel.x), Screen::Height() - int(pixel.y)));
    // A covered element isn't tapped, as the touch would go to what lies over it. The script
    // learns what that is instead.
    if (IsInFront(target)) return TapAt(CentreOf(target));
    Object* hit = Renderer::Get().ElementAt(CentreOf(target));
    return words[0] + " can't be touched: " + (hit ? PathOf(hit) + " covers it." : "it catches no pointer.");
}

Player::Trouble Player::TapAt(Vec2 world) {
    Object* hit = Renderer::Get().ElementAt(world);
    // An element in front takes the tap if it or something above it in the tree listens. Only
    // where no element is hit does the scene's own input count.
    bool taken = hit ? hit->GetAbove<PointerListener>() != nullptr : CInputSystem::IsListening();
    if (!taken)
        return "Nothing there takes a tap" + (hit ? ": " + PathOf(hit) + " is in front." : std::string("."));
    Vec2 pixel = Screen::FromWorld(world);
    Input::Get().FeedTouch(0, TouchPhase::Began, pixel);
    // The condition is never true, so this just passes time: 0.08 s are 4.8 frames, which makes
    // five steps with the touch held.
    StepUntil(kPressTime, [] { return false; });
    Input::Get().FeedTouch(0, TouchPhase::Ended, pixel);
    mStep(kFrame);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::Hover(const Words& words) {
    Object* target = FindShown(words[0]);
    if (!target) return WhyNotFound(words[0]);
    Input::Get().FeedMouse(Screen::FromWorld(CentreOf(target)), false);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::Drag(const Words& words) {
    Vec2 from = Screen::FromWorld(FromDesign(Number(words[0]), Number(words[1])));
    Vec2 to = Screen::FromWorld(FromDesign(Number(words[2]), Number(words[3])));
    // Parts of a frame are dropped: 0.11 s are 6.6 frames and give 6 moves. Even a time below one
    // frame gives one move, so the touch reaches its goal before it lifts.
    int steps = std::max(1, int(Number(words[4]) / kFrame));
    Input::Get().FeedTouch(0, TouchPhase::Began, from);
    mStep(kFrame);
    for (int i = 1; i <= steps; ++i) {
        Input::Get().FeedTouch(0, TouchPhase::Moved, from + (to - from) * (float(i) / steps));
        mStep(kFrame);
    }
    Input::Get().FeedTouch(0, TouchPhase::Ended, to);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::Wait(const Words& words) {
    float seconds = words.size() > 1 ? Number(words[1]) : kWaitTime;
    // The condition is asked before the first frame, so waiting for what is already there takes no
    // time.
    if (StepUntil(seconds, [&] { return FindShown(words[0]) != nullptr; })) return {};
    return words[0] + " did not show.";
}

Player::Trouble Player::Gone(const Words& words) {
    float seconds = words.size() > 1 ? Number(words[1]) : kWaitTime;
    // Where several elements fit the name, the last of them has to go too.
    if (StepUntil(seconds, [&] { return FindAll(words[0]).empty(); })) return {};
    return words[0] + " is still shown.";
}

Player::Trouble Player::Expect(const Words& words) {
    // Looks once and doesn't wait. A text that comes later needs a wait or a run in the script
    // before it.
    Object* object = FindShown(words[0]);
    if (!object) return WhyNotFound(words[0]);
    std::string text = TextOf(object);
    if (HoldsWhole(text, words[1])) return {};
    return words[0] + " says \"" + text + "\".";
}

Player::Trouble Player::Run(const Words& words) {
    StepUntil(Number(words[0]), [] { return false; });
    return {};
}

Player::Trouble Player::Stall(const Words&) {
    constexpr float kSlowFrame = 0.3f;
    mStep(kSlowFrame);
    return {};
}

Player::Trouble Player::Away(const Words& words) {
    App::SetInBackground(true);
    // No frame is stepped between the two calls, so the game meets the whole absence at once in
    // the frame after its return.
    Clock::Advance(Number(words[0]));
    App::SetInBackground(false);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::Size(const Words& words) {
    Renderer::Get().Resize(int(Number(words[0])), int(Number(words[1])));
    StepUntil(0.5f, [] { return false; });  // the game looks at the size every 0.3 s
    return {};
}

Player::Trouble Player::PressKey(const Words& words) {
    static const std::map<std::string, Key> keys = {{"back", Key::Back}, {"space", Key::Space},
                                                    {"z", Key::Z},       {"x", Key::X},
                                                    {"c", Key::C},       {"v", Key::V}};
    auto key = keys.find(words[0]);
    if (key == keys.end()) return "There is no key \"" + words[0] + "\".";
    Input::Get().FeedKey(key->second, true);
    // A frame between down and up lets the game see the key held.
    mStep(kFrame);
    Input::Get().FeedKey(key->second, false);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::Picture(const Words& words) {
    TakePicture(words[0]);
    return {};
}

void Player::TakePicture(const std::string& name) {
    std::string path = mFolder + "/" + name + ".png";
    MakeFolders(mFolder);
    // A step of no length, so that taking a picture doesn't move the game on.
    App::StepFrame(0, false);
    if (Renderer::Get().SavePicture(path)) mTaken.push_back(path);
}

Player::Trouble Player::Server(const Words& words) {
    return SteerServer(mServer, words);
}

Player::Trouble Player::Phone(const Words& words) {
    if (LocalPhone::Steer(words)) return {};
    return "The phone's services don't know that (engine/phone/local_phone.h).";
}

// Shows what the game keeps hidden.
Player::Trouble Player::Show(const Words& words) {
    const std::vector<Object*> found = FindAll(words[0], true);
    // A name that fits several elements is refused, rather than waking one of them by chance.
    if (found.size() != 1) return WhyNotFound(words[0]);
    found[0]->SetActive(true);
    App::StepFrame(kFrame, false);
    return {};
}

Player::Trouble Player::Deck(const Words& words) {
    std::vector<int> cards;
    for (const std::string& word : words) {
        cards.push_back(CBJCardInfo::FindCard(word));
        if (cards.back() < 0) return "There is no card \"" + word + "\".";
    }
    // Reached only when each word was a known card, so a misspelt one leaves the deck as it was.
    CBlackJackGame::StackDeck(cards);
    return {};
}

// The number that the element shows is the credit that the server keeps.
Player::Trouble Player::Agrees(const Words& words) {
    Object* object = FindShown(words[0]);
    if (!object) return WhyNotFound(words[0]);
    const std::string text = TextOf(object);
    const std::optional<Balances> kept = ServerBalances(mServer);
    if (!kept) return "The local server doesn't answer.";
    // Only the digits of the label are compared, so signs between or around them don't matter. A
    // label without digits agrees with no credit, not even 0.
    if (DigitsOf(text) == std::to_string(kept->credit)) return {};
    return words[0] + " says \"" + text + "\", the server " + std::to_string(kept->credit) + ".";
}

Player::Trouble Player::Settled(const Words& words) {
    return Settle(words.empty() ? kSettleTime : Number(words[0]));
}

// The rest must last a while: a retry waits between its requests, and coins that fly are counted late.
Player::Trouble Player::Settle(float seconds) {
    constexpr float kLookEvery = 0.25f;
    constexpr int kCalmLooks = 5;
    // Stands when no unrest was seen but the looks were too few. Five are needed, and 1 s just
    // allows them, at 0, 0.25, 0.5, 0.75 and 1; with 0.9 s there are four.
    Trouble trouble = "The time is too short to tell.";
    int calmLooks = 0;
    for (float passed = 0; passed <= seconds; passed += kLookEvery) {
        if (Device::WantsToQuit()) return "The game has quit.";
        // What the game asks by its own clock is answered in the next frame, and is no unrest.
        const bool isAnswered = StepUntil(kLookEvery, [] { return Http::Get().Open() == 0; });
        // The server is compared with the game only when no request is open, since an answer on
        // its way would make the two differ.
        const Trouble found = isAnswered ? FindUnsettled(mServer) : "A request is still open.";
        // The calm looks must follow each other; a single unrest starts the count again.
        calmLooks = found ? 0 : calmLooks + 1;
        if (calmLooks == kCalmLooks) return {};
        // Keeps the last unrest, so there is still something to tell when the time ends during a
        // calm that was too short.
        if (found) trouble = found;
        // Without an answer the wait above has already used up its quarter of a second.
        if (isAnswered) StepUntil(kLookEvery, [] { return false; });
    }
    return trouble;
}

Player::Trouble Player::Sent(const Words& words) {
    const std::optional<std::string> request = LastRequest(mServer, words[0]);
    if (!request) return "Nothing was sent to " + words[0] + ".";
    std::string bare = *request;
    std::erase(bare, '"');
    // Compared as it was sent and once more without its quotes, so a script may leave them out.
    if (HoldsWhole(*request, WithDoubleQuotes(words[1])) || HoldsWhole(bare, words[1])) return {};
    return "The last request was " + *request;
}

Player::Trouble Player::Heard(const Words& words) {
    // A start is used up by being heard: a second "heard" for the same clip passes only if it has
    // started again.
    if (ForgetStarts(words[0])) return {};
    std::string others;
    for (const std::string& clip : mStartedClips)
        others += " " + clip;
    return words[0] + " was not started. These were:" + others;
}

Player::Trouble Player::Silent(const Words& words) {
    auto isMeant = [&](const std::string& clip) { return IsClip(clip, words[0]); };
    // Without this a misspelt name would pass, since a clip that doesn't exist isn't playing
    // either.
    if (std::ranges::none_of(AudioWatch::KnownClips(), isMeant))
        return "No bundle that was loaded has a clip \"" + words[0] + "\".";
    // A later "heard" then asks for a start after this moment.
    ForgetStarts(words[0]);
    for (const std::string& clip : AudioWatch::PlayingClips())
        if (isMeant(clip)) return clip + " is playing.";
    return {};
}

bool Player::ForgetStarts(const std::string& clip) {
    return std::erase_if(mStartedClips, [&](const std::string& name) { return IsClip(name, clip); }) > 0;
}

Player::Trouble Player::Scene(const Words& words) {
    World::Get().LoadScene(words[0]);
    mStep(kFrame);
    // Whether the scene was there is told by the name that the world has afterwards.
    if (World::Get().SceneName() == words[0]) return {};
    return "There is no scene \"" + words[0] + "\".";
}

Player::Trouble Player::Log(const Words& words) {
    auto isLogged = [&] {
        // The start stays where FollowLog() put it, so a line that was found once is found again
        // by a later command.
        return ReadFile(mLogFile).value_or("").find(words[0], mLogStart) != std::string::npos;
    };
    if (StepUntil(words.size() > 1 ? Number(words[1]) : kWaitTime, isLogged)) return {};
    return "The game's log doesn't hold that.";
}

// A tap on the emblem of each machine must mean that machine. One on the carpet then calls the walk off.
// Other players would take some of these taps, so they are hidden.
Player::Trouble Player::TapMachines(const Words&) {
    constexpr float kMiddle = 683, kCarpet = 764, kAhead = 250, kFarthest = 900, kNear = 50;
    const Object* floor = FindShown("LobbyRoot");
    if (!floor) return WhyNotFound("LobbyRoot");
    for (const CLobbyGameList& place :
         LobbyTables::LoadGameList(CUIManager::GetInstance().GetVipLobbyInstance() != nullptr, floor)) {
        if (place.gameCode <= 0 || place.gameCode == kBlackjackCode) continue;  // no machine
        std::vector<Object*> named = FindAll(place.name);
        // Machines may share a name, so the place's x picks the right one. It is compared exactly,
        // without any tolerance.
        auto machine = std::ranges::find(named, place.x, [](Object* found) { return found->Position().x; });
        Object* emblem = machine == named.end() ? nullptr : (*machine)->Find("icon");
        if (!emblem && machine != named.end()) emblem = (*machine)->Find("reel/icon");
        if (!emblem) return Format("The machine {0} has no picture where its place is.", place.name);

        // Done anew for each machine, because others may have walked in since the last one.
        floor->ForEach<CLobbyAPlayer>([](CLobbyAPlayer& other) { other.Owner()->SetActive(false); });
        // The emblem is measured again after each drag. Eight must do, as a floor that has come to
        // its end would not move any further.
        for (int drags = 0; drags < 8; ++drags) {
            const float away = CentreOf(emblem).x - FromDesign(kMiddle, kCarpet).x;
            if (std::abs(away - kAhead) < kNear) break;
            // Half the way goes to each side of the middle. At a scale of 1, an emblem 1050 to the
            // right has 800 to go, so the drag runs from 1083 to 283. A longer way is cut to 900
            // and the next drag takes up the rest.
            const float way = std::clamp(away - kAhead, -kFarthest, kFarthest) / 2;
            Drag({std::to_string(kMiddle + way), std::to_string(kCarpet), std::to_string(kMiddle - way),
                  std::to_string(kCarpet), "0.2"});
            StepUntil(0.2f, [] { return false; });
        }
        // Farther from the middle than half the design's width, the emblem can't be tapped.
        if (std::abs(CentreOf(emblem).x - FromDesign(kMiddle, kCarpet).x) > kMiddle)
            return Format("The machine {0} stands beyond the end of the floor.", place.name);
        TapAt(CentreOf(emblem));
        // TapAt() has already stepped its frames, so 0 s is enough: the log is looked at once. The
        // colon ends the code, or game 12 would also be found in "tapped game 120".
        if (Log({Format("tapped game {0}:", place.gameCode), "0"}))
            return Format("The picture of {0} isn't the place of game {1}.", place.name, place.gameCode);
        TapAt(FromDesign(kMiddle, kCarpet));
        StepUntil(0.5f, [] { return false; });
    }
    return {};
}

Player::Trouble Player::Closed(const Words&) {
    if (Device::WantsToQuit()) return {};
    return "The game is still open.";
}

Player::Trouble Player::Web(const Words& words) {
    const std::string& address = Device::LastWebAddress();
    // A part of the address is enough.
    if (address.find(words[0]) != std::string::npos) return {};
    return "The last page opened is \"" + address + "\".";
}

// Every name that the screens looked for in their layouts so far was there.
Player::Trouble Player::Names(const Words&) {
    std::string all;
    for (const auto& name : MissingNames::List())
        all += "\n    " + name;
    if (all.empty()) return {};
    return "Looked for and not found:" + all;
}

// Once a screen stands, only what is new asks for memory: a letter that was never drawn before, an answer of
// the server. The latter doesn't count at all.
// What a screen has just started may still be on its way beside the game, so it gets a few rounds to settle.
// What asks in every frame asks in each of them.
Player::Trouble Player::Steady(const Words&) {
    constexpr int kRounds = 5, kFrames = 30, kWithNews = 3;
    int asking = 0;
    for (int round = 0; round < kRounds; ++round) {
        asking = CountAskingFrames(kFrames);
        // One quiet round is enough: at most 3 of its 30 frames may ask. If none of the five is
        // quiet, the report gives the count of the last.
        if (asking <= kWithNews) return {};
    }
    return std::to_string(asking) + " of " + std::to_string(kFrames) + " frames asked for memory.";
}

Player::Trouble Player::CountLayers(const Words& words) {
    constexpr size_t kNamed = 9;
    const Layers layers = Layers::OfNow();
    if (layers.all <= Number(words[0])) return {};
    std::string report = Format("{0:0.00} layers are painted, most of them by:", layers.all);
    // There may be fewer painters than kNamed.
    for (size_t i = 0; i < std::min(kNamed, layers.painters.size()); ++i)
        report += Format("\n    {0:0.00} {1}", layers.painters[i].layers, PathOf(layers.painters[i].object));
    return report;
}

Player::Trouble Player::StartGame(const Words& words) {
    CGameManager* scene = CGameManager::GetInstance();
    if (!scene) return "Nobody has signed in yet.";
    const int code = int(Number(words[0]));
    // The way counts only with a third word after it, so words[2] is there wherever it is read
    // below. With "tickets" alone the game starts in the ordinary way.
    const std::string way = words.size() > 2 ? words[1] : "";
    if (code == kBlackjackCode)  // the server's table of games has no row for it
        scene->StartGame(false, code, "blackjack");
    else if (way == "tickets")
        scene->StartGame(false, code, "", int(Number(words[2])));
    else if (way == "watching")
        scene->StartGame(false, code, "", 0, true, std::atoll(words[2].c_str()));
    else
        scene->Game().StartGameDelayed(code);
    mStep(kFrame);
    return {};
}

Player::Trouble Player::OpenCard(const Words& words) {
    if (!CGameManager::GetInstance()) return "Nobody has signed in yet.";
    // Read as a whole number and not with Number(): a float has 24 bits for the digits and would
    // turn 16777217 into 16777216.
    CUIManager::GetInstance().OpenPlayerVip(std::atoll(words[0].c_str()));
    mStep(kFrame);
    return {};
}

Player::Trouble Player::LetMonkeyPlay(const Words& words) {
    // A new monkey for each call, seeded with the touches done so far, so a call after a restart
    // goes on where the last one stopped.
    Monkey monkey(unsigned(Number(words[0])), mMonkeyTouches, mServer,
                  [this](float seconds) { StepUntil(seconds, [] { return false; }); });
    while (mMonkeyTouches < int(Number(words[1]))) {
        monkey.Touch();
        // Counted before the way out below. Otherwise the next monkey would get the same seeds and
        // do the same touch again.
        ++mMonkeyTouches;
        mWantsRestart = Device::WantsToQuit() || monkey.WantsRestart();
        // No trouble, but not the end either: mWantsRestart tells the two apart. If this was the
        // last touch, the next call skips the loop and goes straight on to settling.
        if (mWantsRestart) return {};
    }
    mMonkeyTouches = 0;
    // Comes before settling, so that the server's misbehaviour isn't taken for a fault of the
    // game.
    SteerServer(mServer, {"behave"});
    return SettleAfter(monkey);
}

Player::Trouble Player::SettleAfter(Monkey& monkey) {
    constexpr int kRounds = 80;
    constexpr float kPatience = 4;
    // Remains only if each round was spent on a message box and Settle() never had its turn.
    Trouble trouble = "One message box follows the other.";
    for (int round = 0; round < kRounds && !Device::WantsToQuit(); ++round) {
        // Boxes come first, and each one answered uses up a round. The game is asked to settle
        // only when no box or panel took an answer.
        if (monkey.AnswerBox()) continue;
        trouble = Settle(kPatience);
        // A hand that waits for the player can look settled, as nothing moves or is sent. It is
        // made a trouble so that AnswerPanel() plays it to its end.
        if (!trouble && FindShown("gameButton/stand")) trouble = "A hand is open at the blackjack table.";
        if (trouble)
            monkey.AnswerPanel();
        else if (!FindShown("MessageBox"))
            return {};
    }
    // Without a trouble the loop can only end here because a box was shown after the game had
    // settled.
    return trouble.value_or("A message box stays.");
}

bool Player::StepUntil(float seconds, const std::function<bool()>& condition) {
    for (float passed = 0; passed < seconds; passed += kFrame) {
        if (condition()) return true;
        mStep(kFrame);
        // A game that wants to quit gets no more frames, however much time is left.
        if (Device::WantsToQuit()) break;
    }
    // Asked once more, so that what came true in the last frame counts, and so that a time of 0
    // still gets one look.
    return condition();
}
