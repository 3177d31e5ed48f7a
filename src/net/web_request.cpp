#include "net/web_request.h"

#include <exception>

#include "base/log.h"

void CWebRequest::Clear() {
    *this = CWebRequest();
}

void CWebRequest::AddData(std::string key, std::string value) {
    mFormData.emplace_back(std::move(key), std::move(value));
}

void CWebRequest::SendPost(const std::string& url, OnAnswer callback) {
    mIsEnabled = true;
    mCallback = std::move(callback);
    auto keep = [this](HttpAnswer& answer) { mAnswer = std::move(answer); };
    Http::Get().PostForm(url, mFormData, kTimeout, Callback<HttpAnswer&>::Process(keep));
}

void CWebRequest::Update() {
    if (!mAnswer) return;
    // Stays busy until its callback has returned, so that a request sent from there is another one.
    HttpAnswer answer = std::move(*mAnswer);
    mAnswer.reset();
    try {
        mCallback.Fire(answer);
    } catch (const std::exception& problem) {
        LogError(std::string("CWebRequest.Update : ") + problem.what());
    }
    Clear();
}
