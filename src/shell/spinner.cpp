/*
 * Opens and closes the hub's loading progress under one code, and leaves out the close when the
 * session has changed since.
 */
#include "shell/spinner.h"

#include <utility>

#include "net/session_scope.h"
#include "shell/ui_manager.h"

void Spinner::Open(std::string_view title) {
    mIsOpen = true;
    mSession = SessionScope::Current();
    CUIManager::GetInstance().OpenLoadingProgress(mCode, title);
}

void Spinner::Close() {
    // The flag is cleared first, so a second Close, or the destructor after one, does nothing.
    if (std::exchange(mIsOpen, false) && mSession == SessionScope::Current())
        CUIManager::GetInstance().CloseLoadingProgress(mCode);
}
