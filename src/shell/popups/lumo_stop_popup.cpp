/*
 * Binds the close button so that the scene, if there is one, hears of the closing before the popup
 * is deleted.
 */
#include "shell/popups/lumo_stop_popup.h"

#include "foundation/ui_util.h"
#include "shell/scene/game_manager.h"

void CLumoStopPopup::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonClose",
                               {this, [this] {
                                    if (CGameManager* scene = CGameManager::GetInstance())
                                        scene->OnLumoStopClosed();
                                    Delete();
                                }});
}
