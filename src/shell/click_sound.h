#pragma once

#include "foundation/sound_manager.h"
#include "foundation/ui_util.h"

// What every button of the shell sounds like.
inline void PlayClick() {
    if (CSoundManager* sounds = CSoundManager::GetInstance())
        sounds->PlayEffect(CSoundManager::CLICK, false, true);
}

// For a button that clicks and then does something.
inline void AddClickListener(const Object* parent, std::string_view button, Callback<> then) {
    CUIUtil::AddButtonListener(parent, button, Callback<>::Process(PlayClick));
    CUIUtil::AddButtonListener(parent, button, std::move(then));
}

// For a button that clicks even while it is grey.
inline void ClickWhileGrey(const Object* parent, std::string_view name) {
    Button* button = CUIUtil::FindButton(parent, name);
    if (!button) return;
    auto onAction = [button](CButtonHandler::MYBTN_ACTION action) {
        if (action == CButtonHandler::MBTNA_UP && !button->IsInteractable()) PlayClick();
    };
    CUIUtil::AddButtonEventListener(parent, name, {button, onAction});
}
