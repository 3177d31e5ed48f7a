#include "shell/spinner.h"

#include <utility>

#include "shell/ui_manager.h"

void Spinner::Open(std::string_view title) {
    mIsOpen = true;
    CUIManager::GetInstance().OpenLoadingProgress(mCode, title);
}

void Spinner::Close() {
    if (std::exchange(mIsOpen, false)) CUIManager::GetInstance().CloseLoadingProgress(mCode);
}
