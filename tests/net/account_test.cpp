// Signing in, and what the phone remembers of it.
#include "base/settings.h"
#include "engine/phone/local_phone.h"
#include "engine/preferences.h"
#include "net/account_info.h"
#include "net/apple_sign_in_manager.h"
#include "net/credit_updater.h"
#include "net/facebook_manager.h"
#include "net/login_manager.h"
#include "net/new_vip_system.h"
#include "net/user_data.h"
#include "net_fixture.h"

namespace {

using AccountTest = NetTest;

// Apple hands out a name and an email at the first sign-in alone, so the manager has to keep them
// itself. The first accept reports the phone's own token; later successes report the kept details
// with the placeholder token from the settings.
TEST_F(AccountTest, SignInWithAppleRemembersWhatIsToldOnlyOnce) {
    CAppleSignInManager& apple = CAppleSignInManager::GetInstance();
    auto logIn = [&](const char* mood) {
        // Neither branch of the callback can produce this text, so a sign-in that stays silent can
        // be told from one that failed.
        std::string outcome = "no answer";
        LocalPhone::Steer({"apple", mood});
        // Signing out first makes every call a new sign-in. It must not wipe the kept name and
        // email, or the second accept could not report them.
        apple.SignOut();
        apple.Login(CAppleSignInManager::LoginCallback::Process([&](bool success, const auto& info) {
            outcome = success ? info.name + " " + info.email + " " + info.token : "failed";
        }));
        Frames(8);
        return outcome;
    };
    const std::string stored = "Ada ada@example.com " + Settings().applePlaceholderToken;
    EXPECT_EQ(logIn("accept"), "Ada ada@example.com bG9jYWwtYXBwbGU=");
    // The id must not stand in the preferences as plain text. An empty id would be found at
    // position 0, so this line also fails when the sign-in left no id.
    EXPECT_EQ(Preferences::Get().GetText("aeid").find(apple.GetId()), std::string::npos);
    EXPECT_EQ(logIn("accept"), stored);
    EXPECT_EQ(logIn("quick"), stored);

    // A cancelled sign-in leaves no id behind but keeps the name, which a later sign-in may not be
    // told again.
    EXPECT_EQ(logIn("cancel"), "failed");
    EXPECT_EQ(apple.GetId(), "");
    EXPECT_EQ(apple.GetName(), "Ada");

    // The cancel left the id empty, so a new sign-in is needed before there is anything to revoke.
    // The id is copied because the revocation clears it.
    logIn("accept");
    const std::string id = apple.GetId();
    std::string revoked;
    // The callback given to Init is the one that reports a revoked user, and it passes on the id
    // that was signed in.
    ASSERT_TRUE(apple.Init(Callback<std::string>::Process([&](std::string user) { revoked = user; })));
    LocalPhone::Steer({"apple", "revoke"});
    Frames();
    EXPECT_EQ(revoked, id);
    EXPECT_EQ(apple.GetId(), "");
    EXPECT_EQ(logIn("none"), "no answer");
}

// Compares the account before and after a restart, so whatever matches has come back from the
// phone's storage.
TEST_F(AccountTest, AGuestAccountIsKeptEncryptedOnThePhone) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    EXPECT_FALSE(account.FindGuestAccount());
    account.SaveGuestAccount("12g34");
    account.EnableGuestAutoLogin(true);
    // Copied before the restart, so that the comparison below is not between the account's field
    // and itself.
    const std::string password = account.guestPW;
    KillAndRestart();

    EXPECT_TRUE(account.FindGuestAccount());
    EXPECT_EQ(account.id, "12g34");
    EXPECT_EQ(account.guestPW, password);
    // The name is made from the id by writing the g out: 12g34 becomes 12guest34.
    EXPECT_EQ(account.displayName, "12guest34");
    EXPECT_TRUE(account.guestAutoLogin);
    EXPECT_EQ(Preferences::Get().GetText("gai3").find("12g34"), std::string::npos);

    // Without the g the id is refused, and the search then finds nothing even though a good
    // account had been saved before.
    account.SaveGuestAccount("1234");  // no guest's id
    EXPECT_FALSE(account.FindGuestAccount());
}

// Signing in takes two requests, startfbn.do and then lgn.do, and either can end it. Each case
// gives the answers to both and the code that the caller must get.
TEST_F(AccountTest, TellsWhyASignInFailed) {
    struct Case {
        std::string start, login;
        int code;
    };
    const std::string ok = R"({"ret":0})";
    // An empty login means that the first answer already ends the attempt, so none is prepared for
    // lgn.do. The same ret would mean different things in the two requests, which is why the table
    // keeps them apart. An unreadable answer gives 1, just like ret 23.
    const Case cases[] = {{R"({"ret":10})", "", -30},  {R"({"ret":95})", "", 0},  {ok, R"({"ret":9})", -2},
                          {ok, R"({"ret":19})", -1},   {ok, R"({"ret":21})", -3}, {ok, R"({"ret":23})", 1},
                          {ok, R"({"ret":30})", -4},   {ok, R"({"ret":31})", -5}, {ok, R"({"ret":32})", -6},
                          {ok, "no answer to read", 1}};
    for (const Case& test : cases) {
        SCOPED_TRACE(test.start + test.login);
        Answer("startfbn.do", test.start);
        if (!test.login.empty()) Answer("lgn.do", test.login);
        // No case expects 99, so a callback that doesn't come fails the comparison below.
        int result = 99;
        CLoginManager::GetInstance().Login("1g", "1", true, 0,
                                           OnRequestResult2::Process([&](bool ok, int code) {
                                               // This ok is the callback's flag and hides the JSON
                                               // text of the same name. The flag has to be checked
                                               // as well, because a code such as 1 or 0 doesn't
                                               // show by itself that the sign-in failed.
                                               EXPECT_FALSE(ok);
                                               result = code;
                                           }));
        Frames(6);
        EXPECT_EQ(result, test.code);
    }
}

// Links a guest to a social account three times: cancelled on the phone, refused by the server,
// and accepted. The account may change at the third attempt and not before.
TEST_F(AccountTest, AFailedLinkLeavesTheAccountAsItWas) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.SaveGuestAccount("12g34");
    account.FindGuestAccount();
    account.EnableGuestAutoLogin(true);
    SignIn(42);
    // A copy and not a reference, since the links work on the same single instance.
    const CAccountInfo before = account;

    // Two answers serve three attempts, because the cancelled one ends on the phone and asks the
    // server nothing. The refusal therefore meets the second link and the success the third.
    Answer("gtofb.do", R"({"ret":5})");
    Answer("gtofb.do", R"({"ret":0,"ep":"E2","hc":"H2","session":"S2"})");
    std::vector<bool> results;
    auto link = [&] {
        // True means here that the link has started, which holds for the cancelled one too. How it
        // ended comes through the callback during the frames below.
        EXPECT_TRUE(CLoginManager::GetInstance().GuestToFB(
            OnRequestResult1::Process([&](bool isSucceeded) { results.push_back(isSucceeded); })));
        Frames(8);
    };
    LocalPhone::Steer({"social", "cancel"});
    link();
    EXPECT_EQ(account.id, before.id);
    LocalPhone::Steer({"social", "accept"});
    link();
    EXPECT_EQ(account.id, before.id);
    EXPECT_EQ(account.token, before.token);
    EXPECT_EQ(account.userName, before.userName);
    EXPECT_EQ(account.email, before.email);
    // A failed link must leave the guest's automatic sign-in on, or the next start would not find
    // the way back to the account.
    EXPECT_TRUE(account.guestAutoLogin);

    link();
    EXPECT_EQ(results, (std::vector{false, false, true}));
    EXPECT_EQ(account.displayName, "Anna Smith");
    EXPECT_EQ(account.session, "S2");
    EXPECT_FALSE(account.guest);
    EXPECT_TRUE(account.CheckFBAutoLogin());
    // The server learns from gid which guest is being linked, so the request must carry the
    // guest's id even though a social sign-in has come before it.
    EXPECT_EQ(Requests().back().Info()["gid"].AsText(), "12g34");
    CFacebookManager::GetInstance().SignOut();
}

TEST_F(AccountTest, TheSessionsNameComesInAllItsForms) {
    CAccountInfo& account = CAccountInfo::GetInstance();
    account.ParseSession(CJSONMng2::Create(R"({"gk":"12","dg":1,"un":"QW5uYV9fX8OWemlsIEs="})"));
    EXPECT_EQ(account.displayName, "Anna Özil K");
    // The short form is the first word and the initial of the second. That initial takes two bytes
    // in UTF-8, so cutting after one byte would break it.
    EXPECT_EQ(account.shortName, "Anna Ö.");
    EXPECT_TRUE(account.firstLogin);
    // Its 12 characters are a multiple of four and all belong to the Base64 alphabet, so the form
    // of the text is not enough to decide whether to decode it.
    account.ParseSession(CJSONMng2::Create(R"({"un":"guest1234567"})"));  // looks like Base64, but isn't
    EXPECT_EQ(account.displayName, "guest1234567");
    // This answer had no gk, and the 12 from the previous one is not kept.
    EXPECT_EQ(account.gameKey, 0);
}

// A ret of 0 is not enough for success. The answers lack pd, have text in its place, add up to
// -500, and add up to 200; the last alone is accepted.
TEST_F(AccountTest, ACreditAnswerWithoutCreditIsAFailure) {
    Answer("lc.do", R"({"ret":0,"cd":0})");
    Answer("lc.do", R"({"ret":0,"pd":"none"})");
    Answer("lc.do", R"({"ret":0,"pd":-500,"cd":0})");
    Answer("lc.do", R"({"ret":0,"pd":-500,"cd":700})");
    std::vector<std::string> reports;
    for (int i = 0; i < 4; ++i) {
        CCreditUpdater::GetInstance().LoadUserCredit(CCreditUpdater::OnLoadCreditCallback::Process(
            [&](bool isSucceeded, int64_t webCredit, int64_t gameCredit) {
                reports.push_back(std::to_string(isSucceeded) + " " + std::to_string(webCredit) + " " +
                                  std::to_string(gameCredit));
            }));
        // Each load gets its answer before the next one starts, which keeps the reports in the
        // order of the prepared answers.
        Frames();
    }
    // A failure reports zeros for both amounts, so the -500 of the third answer doesn't reach the
    // caller. In the last report a negative web credit is fine beside 700 of game credit.
    EXPECT_EQ(reports, (std::vector<std::string>{"0 0 0", "0 0 0", "0 0 0", "1 -500 700"}));
}

TEST_F(AccountTest, AVipPassRunsOut) {
    Answer("vip/info.do", R"({"vipInfo":{"rtime":100,"ttime":60},"avatar":131073,"userName":"QW5uYQ=="})");
    // The card outlives the callback because its own countdown is tested afterwards, without
    // loading it again.
    CLoadVipResult card;
    CNewVipSystem::GetInstance().LoadUserVipInfo(
        7, CNewVipSystem::OnLoadVip::Process([&](bool isSucceeded, CLoadVipResult result) {
            EXPECT_TRUE(isSucceeded);
            card = std::move(result);
        }));
    Frames();
    EXPECT_EQ(card.vipLevel, 1);
    EXPECT_EQ(card.GetDisplayName(), "Anna");
    EXPECT_EQ(card.GetAvatar().GetAvatarBottomSkinCode(), 1);
    // One frame of 40 seconds takes the pass from 100 to 60. Another 60.5 seconds carry it past
    // its end.
    Frames(1, 40);
    EXPECT_EQ(card.GetRemainedTime(), 60);
    Frames(1, 60.5);
    EXPECT_FALSE(card.CheckNewVip());
}

TEST_F(AccountTest, BalancesFollowTheServer) {
    CUserData& user = CUserData::GetInstance();
    // The amount is 2^53 + 1, which a double can't hold: it would become 9007199254740992 and the
    // total would end in 997. It has to stay an integer all the way from the text to the sum.
    user.Parse(CJSONMng2::Create(R"({"cd":5,"pd":"9007199254740993","sp":2,"vc":99990})"));
    EXPECT_EQ(user.GetTotalCredit(), 9007199254740998);
    EXPECT_EQ(user.starter, 1);
    EXPECT_TRUE(user.starterMailOn);
    EXPECT_EQ(user.myBigwinIdx, -1);
    user.Parse(CJSONMng2::Create(R"({"sp":5,"vc":99990})"));
    EXPECT_EQ(user.starter, 1);
    EXPECT_FALSE(user.starterMailOn);

    // Amounts don't go into the vault whole: 9 adds nothing, and 500 moves it by 10, from 99990 to
    // 100000.
    user.CalcVaultCredit(9);
    EXPECT_EQ(user.vaultCredit, 99990);
    user.CalcVaultCredit(500);
    EXPECT_EQ(user.vaultCredit, 100000);

    std::vector<int> levels;
    user.levelUpCallback = OnRequestResult7::Process([&](int level) { levels.push_back(level); });
    user.UpdateLevel(35, 70, 50, 90);
    // The level is the same as before, so there is no second report. The -1 values leave what is
    // known in place, and the experience stays 70.
    user.UpdateLevel(35, -1, -1, -1);
    EXPECT_EQ(levels, std::vector{35});
    EXPECT_EQ(user.userExp, 70);
    user.SetVipLevel(2);
    EXPECT_EQ(user.GetMaxBetInfo(), "2M");
    user.SetVipLevel(6);
    EXPECT_EQ(user.GetMaxBetInfo(), "MAX");
}

}  // namespace
