/*
 * Opens the message box for a failed request, under the request's own code and title.
 */
#include "social/panel_request.h"

#include "base/string_id.h"

void PanelRequest::ShowFailure() const {
    if (mTitle)
        CUIManager::GetInstance().OpenMessageBox(mCode, {}, mTitle, CStringId::ST_CON, CStringId::ST_OK);
}
