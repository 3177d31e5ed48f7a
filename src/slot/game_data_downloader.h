#pragma once

#include "net/request_result.h"
#include "net/server_call.h"

inline namespace GAME {

// Fetches a title's pay tables at its start. They come encrypted under a key of the same answer, together
// with the serial for the game's spins, which goes into CGameCommonInfo.
class CGameDataDownLoader {
  public:
    using OnDownloadCompleted = Callback<bool, std::string>;  // with the plain text

    void LoadGameData(int gameCode, OnDownloadCompleted callback);
    void Clear() { mDownload.Clear(); }

  private:
    static CallResult<std::string> ReadAnswer(const CJSONMng2& json);
    CallSlot<std::string> mDownload;
};

}  // namespace GAME
