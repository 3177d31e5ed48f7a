/*
 * Keeps one account's settings in mConfigure, filled by LoadConfigure or by defaults, changed by
 * Set and sent by SaveGameConfig. Marks for the current stay live apart in mStay and never reach
 * the server.
 */
#include "net/game_configure_manager.h"

#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadSettings{.path = CURLInfo::URL_CFG_LOAD, .missingRet = 0};
constexpr CallSpec kSave{.path = CURLInfo::URL_CFG_SAVE};

}  // namespace

CGameConfigureManager& CGameConfigureManager::GetInstance() {
    static CGameConfigureManager instance;
    return instance;
}

void CGameConfigureManager::LoadConfigure(OnRequestResult1 callback) {
    mLoad.Call(kLoadSettings, {}, std::move(callback), [this](ServerAnswer& answer) {
        auto configure = answer.Map<CGameConfigure>();
        // An unreadable answer fails before anything is assigned, so earlier settings and the
        // ready mark stay as they were.
        if (!configure) return false;
        mConfigure = std::move(configure);
        mIsReady = true;
        return true;
    });
}

void CGameConfigureManager::SaveGameConfig(OnRequestResult1 callback) {
    // Saving before a load sends the defaults, with -1 as cfgidx, and doesn't make the manager
    // ready.
    if (!mConfigure) mConfigure = CGameConfigure::CreateDefault();
    const CallInfo info{{"cfgidx", mConfigure->idx},
                        {"sn", mConfigure->sound},
                        {"mu", mConfigure->music},
                        {"sh", mConfigure->share},
                        {"cg", mConfigure->cong}};
    mSave.Call(kSave, info, std::move(callback), [this](ServerAnswer& answer) {
        const int idx = answer.json.GetInt("idx", -1);
        if (idx >= 0) mConfigure->idx = idx;
        return true;
    });
}

void CGameConfigureManager::SetDefaultInfo() {
    mConfigure = CGameConfigure::CreateDefault();
    mIsReady = true;
}

void CGameConfigureManager::Set(int CGameConfigure::*setting, bool on) {
    // The bool is stored as 1 or 0, and the server learns of it only through SaveGameConfig.
    if (mConfigure) (*mConfigure).*setting = on;
}

void CGameConfigureManager::SetPlayerPos(int posType, float pos) {
    mStay.playerPosSet = posType;
    mStay.playerPos = pos;
}

// The three hand marks are left alone on purpose of their longer life, while the fresh Stay makes
// the game list due to open again.
void CGameConfigureManager::Clear() {
    mConfigure.reset();
    mIsReady = false;
    mStay = {};
}
