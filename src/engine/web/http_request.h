#pragma once

#include <curl/curl.h>

#include <future>
#include <string>

#include "engine/web/http.h"

// One request on its way: what it asks for, and what the library needs to know about it. Http sends them.
struct HttpRequest {
    HttpRequest() = default;
    ~HttpRequest();
    HttpRequest(const HttpRequest&) = delete;
    HttpRequest& operator=(const HttpRequest&) = delete;

    void Prepare();                    // for the library; not for files
    void BeginFrame();                 // it may take the next part of a large answer
    void TakeResult(CURLcode result);  // the library is done with it
    bool ReadAnswerFile();             // beside the game; asked in each frame, true once it is read
    bool IsDue();                      // its answer may be handed out

    HttpId id = 0;
    std::string target;  // an address, or the path of a file
    bool isPost = false, isFile = false;
    std::string form;
    size_t formSent = 0;
    float timeout = 0;
    size_t limit = 0;
    Callback<HttpAnswer&> done;

    int64_t sentAt = 0;  // by the clock's ticks
    float hold = 0;
    size_t takenThisFrame = 0;
    bool isPaused = false;
    bool inHand = false;
    HttpAnswer answer;
    std::future<HttpAnswer> reading;

    CURL* easy = nullptr;
    curl_slist* headers = nullptr;
    char problem[CURL_ERROR_SIZE] = "";
};
