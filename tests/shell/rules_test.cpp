/*
 * Checks rules that turn plain values into a result: the update for a client, the score of a win,
 * the form of a mail address and the scale for a screen size. Each test walks a table of inputs,
 * most of them next to a limit, and prints the input of a row that fails.
 */
#include <gtest/gtest.h>

#include "shell/boot/boot_loads.h"
#include "shell/popups/mail_address.h"
#include "shell/scene/game_reports.h"
#include "shell/scene/screen_fit.h"

// Small rules without a scene.

TEST(ClientUpdate, ComesFromTheServersRow) {
    using Update = BootLoads::Update;
    struct Case {
        const char *ver, *year;
        Update update;
    };
    // The year only decides between forced and offered: "1" forces, while "0" and an empty one
    // offer. A ver that is empty or no number means no update, even with year "1".
    for (const Case& c :
         {Case{"67", "1", Update::None}, Case{"68", "1", Update::Forced}, Case{"68", "0", Update::Offered},
          Case{"68", "", Update::Offered}, Case{"", "1", Update::None}, Case{"new", "1", Update::None}})
        EXPECT_EQ(BootLoads::FindUpdate({.name = "android", .year = c.year, .ver = c.ver}), c.update)
            << c.ver << ' ' << c.year;
}

TEST(TournamentScore, GrowsWithTheBet) {
    struct Case {
        int64_t win, bet, score;
    };
    // The bet picks a step, which is multiplied by win / bet: 30'000 on 20'000 gives 1.5 * 1100 =
    // 1650. A limit belongs to the lower step, so 5'000 scores 1000 and 5'001 scores 1100. A bet
    // of 0 scores 0 instead of dividing.
    for (const Case& c : {Case{5'000, 5'000, 1000}, Case{5'001, 5'001, 1100}, Case{30'000, 20'000, 1650},
                          Case{500'000'000, 500'000'000, 1600}, Case{500'000'001, 500'000'001, 1650},
                          Case{0, 100, 0}, Case{100, 0, 0}, Case{9'000'000'000, 3'000'000'000, 4950}})
        EXPECT_EQ(GameReports::GetTournamentScore(c.win, c.bet), c.score) << c.win << " on " << c.bet;
}

TEST(MailAddress, IsOneThatCanBeAnswered) {
    for (const char* good :
         {"a@b.cd", "anna.smith+x@mail.example.com", "\"a b\"@b.cd", "a@[10.0.0.1]", "A_1@x_y-z.museum"})
        EXPECT_TRUE(IsMailAddress(good)) << good;
    // The last one never closes its quotes, because the second quote is escaped.
    for (const char* bad : {"", "a", "@b.cd", "a..b@c.de", ".a@b.cd", "a.@b.cd", "a@b", "a@b.c", "a@-b.cd",
                            "a b@c.de", "a@b..cd", "a@b.c_d", "a@[1.2.3]", "\"a\\\"@b.cd"})
        EXPECT_FALSE(IsMailAddress(bad)) << bad;
}

TEST(ScreenFit, TheTighterSideFillsTheScreen) {
    struct Case {
        int width, height;
        float scale;
        bool heightLimits;
    };
    // The smaller of width / 1366 and height / 768 wins: 2560 x 1080 gives 1.874 and 1.40625, so
    // the height limits. Equal ratios count as limited by the height.
    for (const Case& c : {Case{1366, 768, 1, true}, Case{2560, 1080, 1.40625f, true},
                          Case{1024, 768, 1024 / 1366.0f, false}}) {
        ScreenFit fit = ScreenFit::ForScreen(c.width, c.height);
        EXPECT_FLOAT_EQ(fit.scale, c.scale) << c.width;
        EXPECT_EQ(fit.heightLimits, c.heightLimits) << c.width;
    }
}
