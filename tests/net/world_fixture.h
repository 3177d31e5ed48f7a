/*
 * Lets a test play against ServerWorld over HTTP instead of prepared answers: mFront serves it on
 * a thread of its own, and UseServer directs the calls there. EnterAsGuest creates and stores an
 * account, and EnterAgain signs in with the stored one.
 */
#pragma once

#include <string>
#include <thread>

#include "base/settings.h"
#include "engine/web/http.h"
#include "http_front.h"
#include "net/account_info.h"
#include "net/login_manager.h"
#include "net_fixture.h"
#include "server_world.h"

// Runs a test against the real local server.
class WorldTest : public NetTest {
  protected:
    WorldTest()
        : mWorld({.data = mData.Path(), .tables = CASINO_SERVER_TABLES, .control = true}),
          mFront(mWorld, mData.Path()) {
        // Port 0 lets the system choose a free one, which Bind returns. It is bound before the
        // thread starts, so the address is known by then.
        UseServer("http://127.0.0.1:" + std::to_string(mFront.Bind(0)));
        mThread = std::thread([this] { mFront.Run(); });
    }
    ~WorldTest() override {
        Http::Get().Reset();  // the server waits for its clients to leave
        mFront.Stop();
        // Run must have been told to stop, or this would wait for ever.
        mThread.join();
    }

    void EnterAsGuest() {
        std::string id;
        CLoginManager::GetInstance().CreateGuestAccount(OnRequestResult6::Process(
            [&](bool isSucceeded, const std::string& newId) { id = isSucceeded ? newId : ""; }));
        Frames();
        ASSERT_NE(id, "");
        CAccountInfo::GetInstance().SaveGuestAccount(id);
        EnterAgain();
    }
    void EnterAgain() {
        CAccountInfo& account = CAccountInfo::GetInstance();
        ASSERT_TRUE(account.FindGuestAccount());
        account.SetGuestLogin();
        Callback<bool, int> note = Callback<bool, int>::Process([this](bool, int code) { loginCode = code; });
        CLoginManager::GetInstance().Login(account.id, account.token, account.guest, account.loginMode, note);
        Frames();
        ASSERT_EQ(loginCode, 1);
    }

    // A failed call leaves no trace, so a name missing from loaded means that it failed or hasn't
    // answered.
    OnRequestResult1 Note(const std::string& name) {
        return OnRequestResult1::Process([this, name](bool isSucceeded) {
            if (isSucceeded) loaded += name + " ";
        });
    }

    int loginCode = 99;
    std::string loaded;

    ServerWorld& Server() { return mWorld; }

  private:
    // The order matters: mWorld is built from the path of mData, and mFront from both.
    ScratchFolder mData;
    ServerWorld mWorld;
    HttpFront mFront;
    std::thread mThread;
};
