/*
 * Turns random numbers into input for the engine and orders for the local server, and notes in the
 * log what it does. Touch() is one round: perhaps a fault or a lucky spin, then an answer or a
 * blind touch, then perhaps some of the rarer deeds, and a wait through mPass, which the caller
 * supplies. The two answering methods can also be called alone to bring a game to rest. The draws
 * share mRandom, so a draw that is added, dropped or moved changes all that follows for the same
 * seed.
 */
#include "monkey.h"

#include <algorithm>

#include "base/clock.h"
#include "base/log.h"
#include "control.h"
#include "engine/app.h"
#include "engine/draw/renderer.h"
#include "engine/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/input.h"
#include "engine/world.h"
#include "sight.h"

namespace {

constexpr unsigned kBackEvery = 20, kDayEvery = 60, kFaultEvery = 12, kLuckEvery = 25, kStallEvery = 4;
constexpr unsigned kAnswerEvery = 5;  // or it would spend its life in the first panel with many buttons
constexpr float kSlowFrame = 0.3f;
constexpr double kDay = 24 * 60 * 60;

const std::vector<std::vector<std::string>> kFaults = {{"answer", "late", "3"}, {"answer", "late", "40"},
                                                       {"answer", "lost"},      {"answer", "broken"},
                                                       {"answer", "ret", "1"},  {"answer", "ret", "7"}};
const std::vector<std::vector<std::string>> kLuck = {
    {"spin", "free"}, {"spin", "win", "3"}, {"spin", "win", "60"}};

// How the names begin of the buttons that bring what is open to its end.
constexpr std::string_view kEndingButtons[] = {
    "ButtonCollect", "ButtonClaim", "ButtonStart",   "ButtonGo",    "ButtonAutoStop",
    "ButtonOk",      "ButtonGuest", "ButtonConfirm", "ButtonWoman", "ButtonClose",
    "ButtonX",       "ButtonBack",  "claim",         "stand",       "no_btn"};

bool IsEnding(const Object& button) {
    auto isNamed = [&](std::string_view name) { return button.Name().starts_with(name); };
    const bool spinsWheel = button.Parent()->Name() == "CenterBtn";
    const bool closesList = button.Name() == "ButtonMenuOpen" && FindShown("PanelMenu");
    // The names are only beginnings, so "ButtonGo" would let "ButtonGoogle" through as well
    // without the last test.
    return (spinsWheel || closesList || std::ranges::any_of(kEndingButtons, isNamed)) &&
           button.Name() != "ButtonGoogle";
}

bool LeadsOut(const Object& button) {
    const std::string caption = TextOf(&button);
    return caption == "QUIT" || caption == "EXIT";
}

std::vector<const Object*> ShownButtons() {
    std::vector<const Object*> buttons;
    World::Get().Top()->ForEach<Button>([&](const Button& button) {
        // Covered buttons are still in the list; callers that mind sort them out with IsInFront.
        if (button.Owner()->IsShown() && !LeadsOut(*button.Owner())) buttons.push_back(button.Owner());
    });
    return buttons;
}

void Note(const std::string& deed) {
    LogInfo("monkey: " + deed);
}

void NoteTouch(Vec2 pixel) {
    const Object* hit = Renderer::Get().ElementAt(Screen::ToWorld(pixel));
    Note("touches " + (hit ? PathOf(hit) : "the scene"));
}

}  // namespace

Monkey::Monkey(unsigned seed, int touchesDone, std::string server, Pass pass)
    : mServer(std::move(server)), mPass(std::move(pass)) {
    // Both numbers go into the seed: with the seed alone, a monkey made after 40 touches would
    // repeat the first 40 instead of going on with new ones.
    std::seed_seq seeds{seed, unsigned(touchesDone)};
    mRandom.seed(seeds);
}

void Monkey::Touch() {
    if (OneIn(kFaultEvery)) SteerAnyhow(kFaults);
    if (OneIn(kLuckEvery)) SteerAnyhow(kLuck);
    const bool movesOn = OneIn(kAnswerEvery) && (AnswerBox() || AnswerPanel());
    if (!movesOn) TouchAnything();
    if (OneIn(kBackEvery)) PressBack();
    if (OneIn(kDayEvery)) EndDay();
    if (OneIn(kStallEvery)) Stall();
    mPass(OneIn(5) ? 3 : UpTo(1));
}

void Monkey::TouchAnything() {
    Input& input = Input::Get();
    Vec2 at = OneIn(3) ? AnyPlace() : AnyButton();
    // Noted before the touch, which may change or remove what lies there.
    NoteTouch(at);
    input.FeedTouch(0, TouchPhase::Began, at);
    mPass(UpTo(0.3f));
    if (OneIn(4)) {
        // The lift below uses the same variable, so a drag ends where it moved to and a tap where
        // it began.
        at = AnyPlace();
        input.FeedTouch(0, TouchPhase::Moved, at);
        mPass(0.05f);
    }
    input.FeedTouch(0, TouchPhase::Ended, at);
    mPass(0.05f);
}

Vec2 Monkey::AnyPlace() {
    // Braces evaluate from left to right, so x is drawn before y and the seed gives the same place
    // again.
    return {UpTo(float(Screen::Width())), UpTo(float(Screen::Height()))};
}

// Mostly one that nothing covers, or an open panel would take most of its touches.
Vec2 Monkey::AnyButton() {
    std::vector<const Object*> buttons = ShownButtons();
    if (!OneIn(4)) std::erase_if(buttons, [](const Object* button) { return !IsInFront(button); });
    // Has to come before the draw below, which would otherwise divide by zero.
    if (buttons.empty()) return AnyPlace();
    return Screen::FromWorld(CentreOf(buttons[mRandom() % buttons.size()]));
}

void Monkey::PressBack() {
    Note("presses the back key");
    Input::Get().FeedKey(Key::Back, true);
    Input::Get().FeedKey(Key::Back, false);
}

void Monkey::EndDay() {
    Note("is away for a day");
    App::SetInBackground(true);
    Clock::Advance(kDay);
    App::SetInBackground(false);
}

void Monkey::Stall() {
    Note("stalls");
    // Goes past mPass, which may cut the time into short frames.
    App::StepFrame(kSlowFrame, false);
}

void Monkey::SteerAnyhow(const std::vector<std::vector<std::string>>& choices) {
    const std::vector<std::string>& words = choices[mRandom() % choices.size()];
    std::string line = "server";
    for (const std::string& word : words)
        line += " " + word;
    // Reads like a line of a script, such as "server answer late 3", which gives the server the
    // same words.
    Note(line);
    SteerServer(mServer, words);
}

// The first answer that stays in the game, such as RETRY or RESUME; else the only one there is.
bool Monkey::AnswerBox() {
    const Object* box = FindShown("MessageBox");
    if (!box) return false;
    const Object* chosen = nullptr;
    box->ForEach<Button>([&](const Button& button) {
        // A choice gives way only while it leads out: of QUIT and RETRY, in either order, RETRY
        // stays. ShownButtons() wouldn't do here, as it leaves QUIT out.
        if (button.Owner()->IsShown() && (!chosen || LeadsOut(*chosen))) chosen = button.Owner();
    });
    if (chosen && !IsInFront(chosen)) return AnswerPanel();  // one that covers the box
    if (chosen) Press(*chosen);
    return true;
}

// Never HOME: leaving a game loads the credit again, which would hide a wrong one.
bool Monkey::AnswerPanel() {
    std::vector<const Object*> buttons = ShownButtons();
    std::erase_if(buttons, [](const Object* button) { return !IsEnding(*button) || !IsInFront(button); });
    if (buttons.empty()) return false;
    Press(*buttons[mRandom() % buttons.size()]);
    return true;
}

void Monkey::Press(const Object& button) {
    Note("answers with " + PathOf(&button));
    // Worked out once, before time passes: the button may have moved or gone by the time the touch
    // lifts.
    const Vec2 at = Screen::FromWorld(CentreOf(&button));
    Input::Get().FeedTouch(0, TouchPhase::Began, at);
    mPass(0.1f);
    Input::Get().FeedTouch(0, TouchPhase::Ended, at);
    mPass(0.5f);
}
