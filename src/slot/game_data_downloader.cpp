/*
 * Requests a game's data and turns the answer into the plain text of the pay tables, filling in
 * CGameCommonInfo on the way. The caller gets the text only if the key, the tables and a serial
 * are there and the decryption works.
 */
#include "slot/game_data_downloader.h"

#include "base/aes_cipher.h"
#include "base/byte_util.h"
#include "net/url_info.h"
#include "slot/game_common_info.h"

void CGameDataDownLoader::LoadGameData(int gameCode, OnDownloadCompleted callback) {
    static constexpr CallSpec kGameData{.path = CURLInfo::URL_GAME_DATA,
                                        .keys = SessionKeys::Login,
                                        .sessionErrors = false,
                                        .whileBusy = WhileBusy::Refuse};
    CallInfo info{{"gc", gameCode}};
    info.AddGameKey();
    mDownload.Call(kGameData, info, std::move(callback),
                   [](ServerAnswer& answer) { return ReadAnswer(answer.json); });
}

CallResult<std::string> CGameDataDownLoader::ReadAnswer(const CJSONMng2& json) {
    CGameCommonInfo& game = CGameCommonInfo::GetInstance();
    // These fields are stored before the checks below, so a failed answer replaces them as well. A
    // missing serial becomes -1, which the check then rejects.
    game.gameSerial = json.GetLong("gs", -1);
    game.newGame = json.TestString("ng", "1");
    game.reelCount = json.GetInt("rc", 0);

    std::string key = json.GetString("ck"), tables = json.GetString("lt");
    if (key.empty() || tables.empty() || game.gameSerial < 0) return kFailed;
    auto text = AES256Cipher::AES_decrypt(CByteUtil::FromUrlSafe(std::move(tables)), key);
    if (!text) return kFailed;
    // Comes last because it reads the flag, and the reel count, stored above, and because a failed
    // answer should draw no reel set.
    game.OnGameDataReady();
    return std::move(*text);
}
