/*
 * Turns one bonus wheel 60 times for a prize of 50 and checks how far it goes and where it stops.
 */
#include "titles/zorvel/bonus_wheel.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

#include "base/log.h"
#include "engine/world.h"

TEST(BonusWheel, MakesAllItsTurnsInEveryGameAndStopsOnTwoOfTheFifties) {
    constexpr float kFullTurn = 360;
    LogCapture log;  // The wheel misses all but its disc here.
    Object* root = Object::Create("Wheel");
    Object* disc = Object::Create("wheel", Object::Create("Bg", root));
    CBonusWheel wheel;
    wheel.Init(root, {});

    std::set<long> stops;
    for (int game = 0; game < 60; game++) {
        wheel.Open();
        wheel.Turn(50);
        // Taken anew in each game, so a wheel that didn't start afresh would fall short of its
        // turns.
        float start = disc->Rotation().z;
        for (float time = 0; time <= CBonusWheel::kTurnTime; time += 0.25f)
            World::Get().Step(0.25f);
        EXPECT_GT(start - disc->Rotation().z, 4 * kFullTurn) << "in game " << game;
        // The angle falls while turning: an end at -1,476 counts as 324, one at -1,768 as 32. Both
        // must turn up within the 60 games.
        stops.insert(std::lround(disc->Rotation().z + 5 * kFullTurn));
    }
    EXPECT_EQ(stops, (std::set<long>{32, 324}));
    World::Get().Clear();
}
