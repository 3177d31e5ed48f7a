/*
 * Sends the light from each of 12 places to each of them and checks its steps and its last delays.
 */
#include "titles/ulmara/light_run.h"

#include <gtest/gtest.h>

#include <vector>

TEST(LightRun, GoesRoundAndSlowsDownBeforeItsTarget) {
    for (int start = 0; start < 12; start++)
        for (int target = 0; target < 12; target++) {
            CLightRun run(12, 0.1f);
            run.Put(start);
            run.Start(target);
            std::vector<float> delays = {run.Delay()};
            int steps = 0;
            for (; run.Step(); steps++)
                delays.push_back(run.Delay());
            SCOPED_TRACE(testing::Message() << start << " to " << target);
            EXPECT_EQ(run.Place(), target);
            // The way forward round the ring: from 10 to 1 it is 3, too near to slow down in, so
            // the run takes 27 steps; a way of 5 takes 17.
            int way = (target - start + 12) % 12;
            EXPECT_EQ(steps, way + (way <= 4 ? 24 : 12));  // too near: once more round
            EXPECT_EQ(std::vector(delays.end() - 6, delays.end()),
                      std::vector({0.1f, 0.2f, 0.35f, 0.4f, 0.6f, 0.6f}));
        }
}
