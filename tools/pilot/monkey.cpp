#include "monkey.h"

#include "control.h"
#include "engine/screen.h"
#include "engine/text/text.h"
#include "engine/ui/button.h"
#include "engine/ui/input.h"
#include "engine/world.h"

namespace {

// Leaving the game is the one thing that it must not do.
bool LeadsOut(const Button& button) {
    bool leadsOut = false;
    button.Owner()->ForEach<Text>(
        [&](const Text& text) { leadsOut |= text.GetText() == "QUIT" || text.GetText() == "EXIT"; });
    return leadsOut;
}

}  // namespace

void Monkey::Touch() {
    Input& input = Input::Get();
    Vec2 at = OneIn(3) ? AnyPlace() : AnyButton();
    input.FeedTouch(0, TouchPhase::Began, at);
    mPass(UpTo(0.3f));
    if (OneIn(4)) {
        at = AnyPlace();
        input.FeedTouch(0, TouchPhase::Moved, at);
        mPass(0.05f);
    }
    input.FeedTouch(0, TouchPhase::Ended, at);
    if (OneIn(12)) DisturbServer();
    mPass(OneIn(5) ? 3 : UpTo(1));
}

Vec2 Monkey::AnyPlace() {
    return {UpTo(float(Screen::Width())), UpTo(float(Screen::Height()))};
}

Vec2 Monkey::AnyButton() {
    std::vector<const Button*> buttons;
    World::Get().Top()->ForEach<Button>([&](const Button& button) {
        if (button.Owner()->IsShown() && !LeadsOut(button)) buttons.push_back(&button);
    });
    if (buttons.empty()) return AnyPlace();
    const Object& chosen = *buttons[mRandom() % buttons.size()]->Owner();
    const Rect area = chosen.LocalRect();
    return Screen::FromWorld(chosen.World().Apply({area.x + area.w / 2, area.y + area.h / 2}));
}

void Monkey::DisturbServer() {
    static const std::vector<std::vector<std::string>> kFaults = {
        {"late", "3"}, {"late", "40"}, {"lost"}, {"broken"}, {"ret", "1"}, {"ret", "7"}};
    std::vector<std::string> words = {"answer"};
    const auto& fault = kFaults[mRandom() % kFaults.size()];
    words.insert(words.end(), fault.begin(), fault.end());
    SteerServer(mServer, words);
}
