/*
 * Binds the close button, which first tells the main scene, if there is one, and then deletes the
 * panel.
 */
#include "shell/lumo_stop_popup.h"

#include "foundation/ui_util.h"
#include "shell/game_manager.h"

void CLumoStopPopup::OnWake() {
    CUIUtil::AddButtonListener(Owner(), "ButtonClose",
                               {this, [this] {
                                    if (CGameManager* scene = CGameManager::GetInstance())
                                        scene->OnLumoStopClosed();
                                    Delete();
                                }});
}
