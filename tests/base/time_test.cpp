/*
 * Tests dates, stopwatches, server times and slow motion against a clock that moves only when told
 * to. The fixture sets that clock two seconds before the end of a leap day; tests then call
 * Clock::Advance and look at what the timers make of it. The clock is shared by the whole program,
 * so the fixture hands it back to the system at the end.
 */
#include <gtest/gtest.h>

#include "base/clock.h"
#include "base/log.h"
#include "base/my_time.h"
#include "base/my_time_control.h"
#include "base/my_time_info.h"
#include "base/server_date.h"
#include "base/server_time_check.h"
#include "base/server_timer.h"

namespace {

class TimeTest : public testing::Test {
  protected:
    TimeTest() { Clock::UseManual(Date("2024-02-29 23:59:58")); }
    ~TimeTest() override { Clock::UseSystem(); }

    static DateTime Date(std::string_view text) { return DateTime::Parse(text).value(); }
};

}  // namespace

TEST(DateTime, KnowsTheCalendar) {
    // Days count from Sunday as 0. Month 260 would pass as 4 if it were cut to a byte, and the
    // text must match the fixed width exactly, down to a single blank.
    const struct {
        std::string text;
        int dayOfWeek;  // -1: there is no such date
    } cases[] = {
        {"0001-01-01 00:00:00", 1},  {"1970-01-01 00:00:00", 4},   {"2024-02-29 23:59:59", 4},
        {"9999-12-31 23:59:59", 5},  {"2023-02-29 00:00:00", -1},  {"2024-04-31 00:00:00", -1},
        {"2024-01-01 24:00:00", -1}, {"2024-00-01 00:00:00", -1},  {"2024-01-01  00:00:00", -1},
        {"2024-01-01", -1},          {"2024-260-01 00:00:00", -1},
    };
    for (const auto& c : cases) {
        const auto date = DateTime::Parse(c.text);
        ASSERT_EQ(date.has_value(), c.dayOfWeek >= 0) << c.text;
        if (!date) continue;
        EXPECT_EQ(date->Text(), c.text);
        EXPECT_EQ(date->DayOfWeek(), c.dayOfWeek) << c.text;
    }
}

TEST_F(TimeTest, AStopwatchIgnoresTheWallClock) {
    CMyTime time;
    Clock::Advance(1.5);
    // Setting another date must not move the ticks that the stopwatch measures by, so 1.5 seconds
    // remain.
    Clock::UseManual(Date("2020-01-01 00:00:00"));
    EXPECT_FLOAT_EQ(time.GetSecond(), 1.5f);
    time.Catch();
    EXPECT_EQ(time.GetSecond(), 0);
    EXPECT_EQ(CMyTime::GetDayofWeek(), 3);
}

TEST_F(TimeTest, AServerTimerRunsOut) {
    // Ten seconds long, two of them already gone: 3 more make 5, another 6 make 11, and what
    // remains stops at 0.
    ServerTimer timer(10, 2);
    Clock::Advance(3);
    EXPECT_DOUBLE_EQ(timer.Passed(), 5);
    EXPECT_DOUBLE_EQ(timer.Remaining(), 5);
    Clock::Advance(6);
    EXPECT_TRUE(timer.IsOver());
    EXPECT_EQ(timer.Remaining(), 0);
    EXPECT_TRUE(ServerTimer().IsOver());
}

TEST_F(TimeTest, TheServersDayEndsAtItsMidnight) {
    ServerDate date;
    date.Set(Date("2020-03-01 23:59:59"));
    // The clock's own date is still February 29 here, so the change of day can only come from the
    // server's date.
    Clock::Advance(0.5);
    EXPECT_FALSE(date.IsOtherDay());
    Clock::Advance(0.5);
    EXPECT_TRUE(date.IsOtherDay());
    EXPECT_EQ(date.Now().Text(), "2020-03-02 00:00:00");
}

TEST_F(TimeTest, AServerTimeNeedsARealDate) {
    CServerTimeCheck check;
    EXPECT_TRUE(check.SetServerTime(2024, 3, 1, 9, 5, 0));
    Clock::Advance(7);
    // A refused date leaves the earlier server time running.
    EXPECT_FALSE(check.SetServerTime(2024, 2, 30, 0, 0, 0));
    EXPECT_EQ(check.GetServerTimeString(), "2024-03-01 09:05:07");
    EXPECT_EQ(check.GetServerPassedTime(), 7);
}

TEST_F(TimeTest, SlowMotionComesAndGoes) {
    float scale = 0;
    CMyTimeControl control([&](float value) { scale = value; });
    // Two seconds down to 0.5, one second of holding, four seconds back. A phase begins at the
    // Update that finds the one before it over: the fall is noticed at 2.5, the hold ends at 3.5,
    // and one second later the scale is 0.5 + 0.5 / 4 = 0.625. Update reports the end just once.
    control.Set(2, 1, 4, 0.5f);
    const struct {
        double seconds;
        float scale;
        bool isDone;
    } cases[] = {{0, 1, false},      {1, 0.75f, false}, {1.5, 0.5f, false}, {1, 0.5f, false},
                 {1, 0.625f, false}, {3, 1, true},      {1, 1, false}};
    for (const auto& c : cases) {
        Clock::Advance(c.seconds);
        EXPECT_EQ(control.Update(), c.isDone);
        EXPECT_FLOAT_EQ(scale, c.scale);
    }
}

TEST(TimeInfo, ReadsTheServersTexts) {
    const struct {
        std::string text;
        bool isRead;
        Bytes bytes;
    } cases[] = {
        {"2024-03-01 09:05:07", true, {0xE8, 7, 3, 0, 1, 0, 9, 0, 5, 0, 7, 0}},
        {"2024-3-1 9:5:07.250", true, {0xE8, 7, 3, 0, 1, 0, 9, 0, 5, 0, 0, 0}},
        {"2024-03-01 09:05", false, Bytes(12)},
        {"2024-03-01  09:05:07", false, Bytes(12)},
    };
    for (const auto& c : cases) {
        const LogCapture log;
        CMyTimeInfo info;
        EXPECT_EQ(info.Parse(c.text), c.isRead) << c.text;
        ByteBuffer buffer = ByteBuffer::allocate(CMyTimeInfo::GetByteSize());
        info.InsertToArray(buffer);
        EXPECT_EQ(buffer.Array(), c.bytes) << c.text;
    }
}

TEST_F(TimeTest, ATimeInfoComparesToTheSecond) {
    const CMyTimeInfo info(2024, 3, 1, 0, 0, 0);
    EXPECT_TRUE(info.IsGreat(Date("2024-03-01 00:00:00").PlusSeconds(0.9)));
    EXPECT_FALSE(info.IsGreat(Date("2024-03-01 00:00:01")));
    EXPECT_FALSE(info.CheckTime());
    Clock::Advance(3);
    EXPECT_TRUE(info.CheckTime());
    EXPECT_FALSE(CMyTimeInfo().CheckTime());  // no date: now
}

TEST(Clock, RunsByItself) {
    // Needs the system clock, which the fixture restores after each of its tests.
    const int64_t before = Clock::Ticks();
    EXPECT_GE(Clock::Ticks(), before);
    EXPECT_GT(Clock::Date(), DateTime::From(2024, 1, 1).value());
}
