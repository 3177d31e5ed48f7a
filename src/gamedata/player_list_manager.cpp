#include "gamedata/player_list_manager.h"

#include "base/byte_util.h"
#include "net/account_info.h"
#include "net/profile_loader.h"
#include "net/url_info.h"
#include "net/user_data.h"

CPlayerListManager& CPlayerListManager::GetInstance() {
    static CPlayerListManager instance;
    return instance;
}

void CPlayerListManager::SaveJackpot(int gameCode, int betIndex, int64_t winCredit, int64_t totalBet,
                                     OnRequestResult1 callback) {
    static const CallSpec kSave{.path = CURLInfo::URL_ON_JACKPOT,
                                .keys = SessionKeys::NoGameKey,
                                .whileBusy = WhileBusy::Refuse,
                                .seesFailures = true};
    const CAccountInfo& account = CAccountInfo::GetInstance();
    const CUserProfile* profile = CProfileLoader::GetInstance().GetProfile();
    const CUserData& user = CUserData::GetInstance();

    CallInfo info{{"gc", gameCode}, {"bi", betIndex}, {"wc", winCredit}, {"tb", totalBet}};
    info.AddGameKey();
    info.Add("ud", account.id);
    info.Add("un", account.userNameBase64);
    info.Add("av", profile ? profile->avatar : 0);
    if (user.myBigwinIdx != -1) {
        info.Add("mbwidx", user.myBigwinIdx);
        info.Add("mbwtb", user.myBigwinTotalBet);
        info.Add("mbwtw", user.myBigwinTotalWin);
    }
    mSaveJackpot.Call(kSave, info, std::move(callback), [](ServerAnswer& answer) {
        const CJSONMng2& json = answer.json;
        bool isBest = json.GetInt("mbwon", 0) != 0 && json.GetLong("mbwidx", -1) != -1;
        if (isBest && answer.state != ServerAnswer::SessionOver) {
            CUserData& best = CUserData::GetInstance();
            best.myBigwinIdx = json.GetLong("mbwidx", -1);
            best.myBigwinTotalBet = json.GetLong("mbwtb", 0);
            best.myBigwinTotalWin = json.GetLong("mbwtw", 0);
            best.myBigwinGame = json.GetInt("mbwgc", 0);
        }
        return answer.IsSucceeded();
    });
}
