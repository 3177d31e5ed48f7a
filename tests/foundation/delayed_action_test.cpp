/*
 * Runs named actions through a delayed action list with chosen time steps and reads from one
 * string which of them ran and in what order. An action may carry a second function that adds,
 * cancels or throws while Process is still walking the list.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "base/log.h"
#include "foundation/delayed_action_list.h"

namespace {

class DelayedActionTest : public testing::Test {
  protected:
    void Add(int group, float seconds, std::string name, std::function<void()> more = nullptr) {
        list.Add(CDelayedAction::Create().Set(group, seconds, Callback<>::Process([=, this] {
                                                  order += name;
                                                  if (more) more();
                                              })));
    }
    CDelayedActionList list;
    std::string order;
};

TEST_F(DelayedActionTest, RunsInTheOrderOfAddingWhenDue) {
    Add(0, 0.5f, "b");
    Add(0, 0.25f, "a", [this] { Add(0, 0, "+"); });
    Add(0, 0.5f, "c");
    list.Process(0.25f);
    EXPECT_EQ(order, "a+") << "what an action adds has its turn in the same walk";
    // 0.25 + 0.125 = 0.375 is still short of 0.5; the next step reaches it exactly, as these
    // fractions have no rounding error.
    list.Process(0.125f);
    EXPECT_EQ(order, "a+");
    list.Process(0.125f);
    list.Process(1);
    EXPECT_EQ(order, "a+bc");
}

TEST_F(DelayedActionTest, CancelsAGroupAlsoDuringTheWalk) {
    Add(1, 0, "x", [this] { list.CancelGroup(1); });
    Add(1, 0, "never");
    Add(2, 0, "y", [this] { list.Clear(); });
    Add(2, 0, "never");
    list.Process(0);
    // A second walk shows that the cancelled actions were not merely put off.
    list.Process(0);
    EXPECT_EQ(order, "xy");
}

TEST_F(DelayedActionTest, AFailingActionIsLoggedAndStopsNoOther) {
    LogCapture log;
    Add(0, 0, "x", [] { throw std::runtime_error("no reel"); });
    Add(0, 0, "y");
    list.Process(0);
    EXPECT_EQ(order, "xy");
    EXPECT_TRUE(log.Has("no reel"));
}

}  // namespace
