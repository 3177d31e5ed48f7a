#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <string>

#include "engine/math.h"
#include "script.h"

class Monkey;

// Plays the lines of a script on the running game, as a finger would, with the clock driven by hand. Each
// command answers what went wrong, or nothing.
class Player {
  public:
    using FrameStep = std::function<void(float seconds)>;
    Player(std::string pictures, std::string server, FrameStep step = StepUnseen);
    ~Player();
    Player(const Player&) = delete;
    void FollowLog(std::string file);  // what it gets from now on is for "log"

    using Trouble = std::optional<std::string>;
    Trouble Play(const ScriptLine& line);
    const std::vector<std::string>& Pictures() const { return mTaken; }
    void TakePicture(const std::string& name);

    // A monkey restarts the game in the middle of its line, which is then played again from these touches on.
    bool WantsRestart() const { return mWantsRestart; }
    int MonkeyTouches() const { return mMonkeyTouches; }
    void SetMonkeyTouches(int done) { mMonkeyTouches = done; }

  private:
    static void StepUnseen(float seconds);  // nobody looks at the frames between the pictures
    using Words = std::vector<std::string>;
    Trouble Tap(const Words& words);
    Trouble Hover(const Words& words);
    Trouble Drag(const Words& words);
    Trouble Wait(const Words& words);
    Trouble Gone(const Words& words);
    Trouble Expect(const Words& words);
    Trouble Run(const Words& words);
    Trouble Stall(const Words& words);
    Trouble Away(const Words& words);
    Trouble Size(const Words& words);
    Trouble PressKey(const Words& words);
    Trouble Picture(const Words& words);
    Trouble Server(const Words& words);
    Trouble Phone(const Words& words);
    Trouble Show(const Words& words);
    Trouble Agrees(const Words& words);
    Trouble Closed(const Words& words);
    Trouble Web(const Words& words);
    Trouble Names(const Words& words);
    Trouble CountLayers(const Words& words);
    Trouble StartGame(const Words& words);
    Trouble OpenCard(const Words& words);
    Trouble Steady(const Words& words);
    Trouble LetMonkeyPlay(const Words& words);
    Trouble Deck(const Words& words);
    Trouble Settled(const Words& words);
    Trouble Sent(const Words& words);
    Trouble Heard(const Words& words);
    Trouble Silent(const Words& words);
    Trouble Scene(const Words& words);
    Trouble Log(const Words& words);
    Trouble TapMachines(const Words& words);

    Trouble TapAt(Vec2 world);
    Trouble Settle(float seconds);
    Trouble SettleAfter(Monkey& monkey);
    bool ForgetStarts(const std::string& clip);  // true when it had been started
    bool StepUntil(float seconds, const std::function<bool()>& condition);

    std::map<std::string, std::pair<size_t, Trouble (Player::*)(const Words&)>> mCommands;
    std::string mFolder, mServer;
    FrameStep mStep;
    std::vector<std::string> mTaken;
    std::set<std::string> mStartedClips;
    std::string mLogFile;
    size_t mLogStart = 0;
    int mMonkeyTouches = 0;
    bool mWantsRestart = false;
};
