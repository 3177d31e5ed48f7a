#pragma once

#include <optional>
#include <string>

#include "engine/callback.h"
#include "engine/web/http.h"

// One pooled request: a form posted to the server, and its answer, which waits here for the pump.
class CWebRequest {
  public:
    using OnAnswer = Callback<const HttpAnswer&>;

    void Clear();
    void AddData(std::string key, std::string value);

    void SendPost(const std::string& url, OnAnswer callback);

    bool IsEnabled() const { return mIsEnabled; }  // on its way
    void ClearCallbackOnly() { mCallback = {}; }
    void Update();  // hands over an answer that has come

  private:
    static constexpr float kTimeout = 30;

    FormFields mFormData;
    OnAnswer mCallback;
    std::optional<HttpAnswer> mAnswer;
    bool mIsEnabled = false;
};
