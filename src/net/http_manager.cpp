/*
 * Runs the actions put off by NextFrame, then updates the pooled requests, once per Update.
 */
#include "net/http_manager.h"

#include <algorithm>

#include "net/session_scope.h"

CHttpManager& CHttpManager::GetInstance() {
    static CHttpManager instance;
    return instance;
}

void CHttpManager::Init() {
    SessionScope::DropCalls();
    mNextFrame.clear();
    for (auto& request : mRequest)
        request->ClearCallbackOnly();
}

CWebRequest& CHttpManager::GetRequestOne() {
    auto idle = std::ranges::find_if(mRequest, [](auto& request) { return !request->IsEnabled(); });
    if (idle != mRequest.end()) return **idle;
    // The pool grows when no request is idle and doesn't shrink. The unique_ptr keeps references
    // valid when the vector moves its elements.
    return *mRequest.emplace_back(std::make_unique<CWebRequest>());
}

void CHttpManager::Update() {
    if (!mNextFrame.empty()) {
        // The list is swapped out first, so an action that calls NextFrame adds to the list of the
        // following frame.
        for (auto& action : std::exchange(mNextFrame, {}))
            action();
    }
    // By index: an answer may send new requests, which can lengthen the pool.
    for (size_t i = 0; i < mRequest.size(); ++i)
        mRequest[i]->Update();
}

void CHttpManager::NextFrame(std::function<void()> action) {
    mNextFrame.push_back(std::move(action));
}
