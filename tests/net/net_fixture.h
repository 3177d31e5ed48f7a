#pragma once

#include <gtest/gtest.h>

#include <deque>
#include <map>
#include <mutex>
#include <string>
#include <vector>

#include "../support/loopback_server.h"
#include "../support/scratch_folder.h"
#include "base/json.h"

// Runs a test against a server on the loopback address that gives prepared answers, with a phone that has
// nothing stored and a clock driven by hand.
class NetTest : public testing::Test {
  protected:
    struct Request {
        std::string path;  // below "/NewGame/"
        std::string info;
        Json Info() const { return Json::Parse(info).value_or(Json()); }
    };

    NetTest();
    ~NetTest() override;

    static constexpr int kLost = 0;  // in place of a status: the connection breaks

    // The next answer to this path, after those prepared before. The last one stays.
    void Answer(const std::string& path, const std::string& body, int status = 200);

    void Frames(int count = 4, float seconds = 1 / 60.0f);
    const std::vector<Request>& Requests() const;  // in the order of coming
    int CountRequests(const std::string& path) const;

    void SignIn(int64_t gameKey);  // as a guest
    void KillAndRestart();         // only what the phone has stored is left

  private:
    struct Prepared {
        std::string body;
        int status;
        bool isGiven = false;
    };

    std::string TakeAnswer(const ServedRequest& served);

    std::mutex mLock;
    std::map<std::string, std::deque<Prepared>> mAnswers;
    std::vector<Request> mRequests;
    ScratchFolder mPhone;
    LoopbackServer mServer;  // last, since it answers from the others
};
