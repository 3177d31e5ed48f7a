/*
 * Builds whole addresses by joining a host from the settings with a fixed path and, for some
 * pages, a query. The share links go through GetUrl, while the support, log, content and picture
 * addresses each start from their own host setting.
 */
#include "net/url_info.h"

#include "base/format.h"
#include "base/settings.h"
#include "engine/web/percent_encode.h"

std::string CURLInfo::GetUrl(std::string_view path) {
    return Settings().webHost + "/NewGame/" + std::string(path);
}

std::string CURLInfo::GetShareBigwin(int gameCode, int64_t coins) {
    return GetUrl(Format("bw/bwshare.do?gc={0}&cn={1}", gameCode, coins));
}

// Level 12 gives the web host followed by "/NewGame/bw/lvshare.do?lv=12".
std::string CURLInfo::GetShareLevel(int level) {
    return GetUrl(Format("bw/lvshare.do?lv={0}", level));
}

std::string CURLInfo::GetShareTournament(int rank, int64_t coins) {
    return GetUrl(Format("bw/tmshare.do?rk={0}&cn={1}", rank, coins));
}

std::string CURLInfo::GetSupportUrl() {
    return Settings().supportHost + "/support/";
}

std::string CURLInfo::GetStringLogUrl() {
    return Settings().supportHost + "/slog/";
}

std::string CURLInfo::GetGameResUrl() {
    return Settings().contentHost + "/lumo";
}

std::string CURLInfo::GetGameLobbyResUrl() {
    return GetGameResUrl() + "/lobby/and";
}

// The id stands inside the path, where a raw slash or question mark would change which page is
// asked for, so it is percent-encoded.
std::string CURLInfo::GetUserImageUrl(std::string_view userId, int width, int height) {
    return Settings().pictureHost +
           Format("/{0}/picture?type=square&width={1}&height={2}", PercentEncode(userId), width, height);
}
