#include "net/url_info.h"

#include <cctype>

#include "base/format.h"
#include "base/settings.h"

namespace {

std::string EscapeUrl(std::string_view text) {
    static constexpr char kDigits[] = "0123456789ABCDEF";
    std::string escaped;
    for (unsigned char c : text) {
        if (std::isalnum(c) || c == '-' || c == '_' || c == '.' || c == '~') {
            escaped += static_cast<char>(c);
        } else {
            escaped += {'%', kDigits[c >> 4], kDigits[c & 15]};
        }
    }
    return escaped;
}

}  // namespace

std::string CURLInfo::GetUrl(std::string_view path) {
    return Settings().webHost + "/NewGame/" + std::string(path);
}

std::string CURLInfo::GetShareBigwin(int gameCode, int64_t coins) {
    return GetUrl(Format("bw/bwshare.do?gc={0}&cn={1}", gameCode, coins));
}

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

std::string CURLInfo::GetUserImageUrl(std::string_view userId, int width, int height) {
    return Settings().pictureHost +
           Format("/{0}/picture?type=square&width={1}&height={2}", EscapeUrl(userId), width, height);
}
