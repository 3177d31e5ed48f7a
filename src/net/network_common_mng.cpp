/*
 * Marks the session as lost before running the scene's callback, which can therefore rely on
 * IsSessionLost.
 */
#include "net/network_common_mng.h"

CNetworkCommonMng& CNetworkCommonMng::GetInstance() {
    static CNetworkCommonMng instance;
    return instance;
}

void CNetworkCommonMng::OnSessionError() {
    mSessionLost = true;
    mSessionErrorCallback();
}
