/*
 * Holds the relative paths of the server's operations as compile-time strings and declares the
 * functions that build whole addresses. A path goes into a call's description, as kPayout does
 * with URL_VAULT and kLoadVersions with URL_MVER, while GetUrl puts the host and the common folder
 * before a path. The text before a slash is the operation's folder, and the constant's name does
 * not always tell which one it is. The class keeps no state of its own: its members are static, so
 * no object is needed.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

inline namespace MYNETWORK {

// The server's operations, as paths below the web host's "/NewGame/", and the links that the app shares or
// opens. Hosts and pages come from the build settings.
class CURLInfo {
  public:
    // Joins the texts as they are, so the path must come without a leading slash: "/NewGame/"
    // already ends in one. GetUrl(URL_VAULT) gives the web host followed by
    // "/NewGame/lobby/uvf.do".
    static std::string GetUrl(std::string_view path);  // of an operation

    // These are constexpr pointers to literals, which live as long as the program, so they can
    // stand in constexpr CallSpec values. This first group has no folder.
    static constexpr const char* URL_START = "startfbn.do";
    static constexpr const char* URL_LOGIN = "lgn.do";
    static constexpr const char* URL_MAKE_GUEST = "makeguest.do";
    static constexpr const char* URL_CHANGE_ID = "gtofb.do";
    static constexpr const char* URL_CU = "cu.do";
    static constexpr const char* URL_LIKE_REWARD = "likepop.do";
    static constexpr const char* URL_LOAD_CREDIT = "lc.do";
    // Order and fulfillment are two operations, and their paths differ by one letter: fpo and
    // fpof.
    static constexpr const char* URL_SHOP_ORDER = "fpo.do";
    static constexpr const char* URL_SHOP_FULFILLMENT = "fpof.do";
    static constexpr const char* URL_GAME_DATA = "godn.do";
    static constexpr const char* URL_SDCD_REWARD = "sdcdrn.do";

    // The folder is part of the string from here on, because GetUrl adds none beyond the common
    // one.
    static constexpr const char* SIMPLE_PROFILE_URL = "lobby/spro.do";
    static constexpr const char* URL_AVATAR = "lobby/upavatar.do";
    static constexpr const char* URL_GAMEUSER_DATA = "lobby/ugi.do";
    static constexpr const char* GAMESTRUCTDATA_URL = "lobby/gsd.do";
    // Just a final r separates this path from the one of URL_WHEEL, ufrco against ufrcor. Swapping
    // the two still compiles and calls another operation.
    static constexpr const char* URL_TEST_WHEEL = "lobby/ufrco.do";
    static constexpr const char* URL_WHEEL = "lobby/ufrcor.do";
    static constexpr const char* URL_WHEEL_SERIAL = "lobby/wsr.do";
    static constexpr const char* URL_ALLIN_CHECK = "lobby/airw.do";
    static constexpr const char* URL_WELCOME_REWARD = "lobby/rurc.do";
    static constexpr const char* URL_MAIL_LIST = "lobby/mailboxlist.do";
    static constexpr const char* URL_MAIL_READ = "lobby/mailboxread.do";
    // One more letter than URL_MAIL_READ: mailboxmread against mailboxread.
    static constexpr const char* URL_MAIL_READ_MANY = "lobby/mailboxmread.do";
    static constexpr const char* URL_SHOP_LIST = "lobby/shoplist.do";
    static constexpr const char* URL_SHOP_TODAY_LIST = "lobby/stoday.do";
    // CVaultManager calls this for the payout and reads the paid amount from the answer's "rc".
    static constexpr const char* URL_VAULT = "lobby/uvf.do";
    static constexpr const char* URL_FRIEND_DATA = "lobby/vwfrdlist.do";
    // In the gift and help paths one letter tells the kinds apart: sndpmail and vwpmail are for
    // gifts, sndhmail and vwhmail for help.
    static constexpr const char* URL_FRIEND_GIFT = "lobby/sndpmail.do";
    static constexpr const char* URL_FRIEND_GIFT_LIST = "lobby/vwpmail.do";
    static constexpr const char* URL_FRIEND_HELP = "lobby/sndhmail.do";
    static constexpr const char* URL_FRIEND_HELP_LIST = "lobby/vwhmail.do";
    // The spelling changes within the friend paths, upfrd here and vwfrnd in the next one, so one
    // can't be derived from the other.
    static constexpr const char* URL_FRIEND_MAKE = "lobby/upfrd.do";
    static constexpr const char* URL_FRIEND_MAKE_LIST = "lobby/vwfrnd.do";
    static constexpr const char* URL_ADS_PORMOTION = "lobby/eplr.do";
    static constexpr const char* URL_QUORRIN_CHECK = "lobby/quorrinc.do";
    static constexpr const char* URL_TQUORRIN_CHECK = "lobby/tquorrinc.do";
    static constexpr const char* URL_TEST_CHECKIN = "lobby/chkint.do";
    static constexpr const char* URL_CHECKIN = "lobby/chkdaily.do";

    // A feature can be spread over folders: URL_LIKE_REWARD and the shop's order paths have none,
    // the shop's lists lie under "lobby/", and the like check and shop bonus paths lie here. Take
    // the constant rather than composing a path from a sibling.
    static constexpr const char* URL_LIKE_CHECK = "prom/likepopchk.do";
    static constexpr const char* URL_SHOP_BONUS_TIME = "prom/tpt.do";
    static constexpr const char* URL_SHOP_BONUS_GET = "prom/tp.do";
    static constexpr const char* URL_COCKTAIL_TIME = "prom/cockinfo.do";
    static constexpr const char* URL_COCKTAIL_GET = "prom/buycock.do";
    static constexpr const char* URL_BOARD_CHECK = "prom/bdgchk.do";
    static constexpr const char* URL_BOARD_PLAY = "prom/bdg.do";
    static constexpr const char* URL_BOARD_COOLDOWN = "prom/bdgpu.do";
    static constexpr const char* URL_BOARD_COMP_REWARD = "prom/bdcomp.do";
    static constexpr const char* URL_GET_LEVEL_COIN = "prom/lvc.do";
    static constexpr const char* URL_BOX_TIME = "prom/pchk.do";
    static constexpr const char* URL_BOX_OPENE = "prom/pchkin.do";
    static constexpr const char* URL_BOX_COUNT = "prom/pcnt.do";
    // This path and the next three are easy to mix up: hotsp, hots, hott and hot are four separate
    // operations.
    static constexpr const char* URL_SHOPHOTTIME = "prom/hotsp.do";
    static constexpr const char* URL_HOTTIME_START = "prom/hots.do";
    static constexpr const char* URL_HOTTIME_GET = "prom/hott.do";
    static constexpr const char* URL_HOTTIME_REWARD = "prom/hot.do";
    static constexpr const char* URL_DIS_STARTER_PACK = "prom/spdis.do";
    static constexpr const char* URL_PM_GAME = "prom/pmgame.do";
    // This name and the next mirror each other, but the paths are not built alike: qxlumoget here,
    // lumoqx there.
    static constexpr const char* URL_QXLUMO_COIN = "prom/qxlumoget.do";
    static constexpr const char* URL_LUMOQX_COIN = "prom/lumoqx.do";
    static constexpr const char* URL_MINI_COIN = "prom/lmc.do";

    static constexpr const char* URL_SPIN = "sl/sp.do";
    static constexpr const char* URL_OBSERVER_SPIN = "sl/obspin.do";
    static constexpr const char* URL_JACKPOT = "sl/jp.do";
    static constexpr const char* URL_ON_JACKPOT = "sl/onjackpot.do";
    static constexpr const char* URL_JACKPOT_USER_LIST = "sl/jul.do";
    static constexpr const char* URL_DAILY_JACKPOT = "sl/djp.do";
    static constexpr const char* URL_ADD_PLAYER = "sl/apu.do";
    static constexpr const char* URL_LOAD_PLAYER = "sl/gpul.do";
    static constexpr const char* URL_LOAD_COIN_RANKER = "sl/cr.do";
    static constexpr const char* URL_LOTTO_LOAD = "sl/ltload.do";
    static constexpr const char* URL_LOTTO_BUY = "sl/ltbuy.do";
    static constexpr const char* URL_LOTTO_REWARD = "sl/ltget.do";
    static constexpr const char* URL_RSPD = "sl/spdr.do";
    static constexpr const char* URL_AMBRELO_SPIN = "sl/ambrelop.do";
    static constexpr const char* URL_TENSORBETTER = "sl/tob2.do";

    static constexpr const char* URL_ACH_INFO = "ach/achinfo.do";
    static constexpr const char* URL_ACH_UPDATE = "ach/achupdate.do";
    static constexpr const char* URL_ACH_REWARD = "ach/achrwd.do";
    static constexpr const char* URL_ACH_RANKING = "ach/achrank.do";
    static constexpr const char* URL_DM_REWARD = "ach/dmrwd.do";

    // For big wins and cg the loading path is the sending one plus an l: bw and bwl, cg and cgl.
    // The notices don't follow this, as lntc sends and lnt is the live one. The share pages lie in
    // this folder too, but their paths stand in the functions that build them, because they take
    // parameters.
    static constexpr const char* URL_SEND_BIGWIN = "bw/bw.do";
    static constexpr const char* URL_LOAD_BIGWIN = "bw/bwl.do";
    static constexpr const char* URL_SEND_CONG = "bw/cg.do";
    static constexpr const char* URL_LOAD_CONG = "bw/cgl.do";
    static constexpr const char* URL_LIVE_NOTICE = "bw/lnt.do";
    static constexpr const char* URL_SEND_NOTICE = "bw/lntc.do";

    // The tournament's share page is not in this folder: GetShareTournament builds it under "bw/".
    static constexpr const char* URL_TMINFO = "tm/tminfo.do";
    static constexpr const char* URL_TMUPDATE = "tm/tmsc.do";
    static constexpr const char* URL_TMRESULT = "tm/tmfr.do";
    static constexpr const char* URL_TMCHECK = "tm/tmc.do";
    static constexpr const char* URL_TMREWARD = "tm/tmrw.do";

    static constexpr const char* URL_NEW_VIP_INFO = "vip/info.do";
    static constexpr const char* URL_NEW_VIP_EXTEND = "vip/extend.do";

    static constexpr const char* URL_BLACKJACK_START = "game/ac.do";
    static constexpr const char* URL_BLACKJACK_SAVE = "game/bjr.do";

    static constexpr const char* URL_CFG_LOAD = "cfg/load.do";
    static constexpr const char* URL_CFG_SAVE = "cfg/save.do";
    static constexpr const char* URL_CHAT_CN = "cfg/sgc.do";

    static constexpr const char* URL_STACK_LOG = "stat/comlog.do";

    // CVersionManager::LoadVersion calls this with the client's version as the parameter "mver".
    static constexpr const char* URL_MVER = "struct/mver.do";

    static constexpr const char* URL_SERVERTIME = "lumoplay/cdt.do";

    // Shared on the social network.
    static std::string GetShareBigwin(int gameCode, int64_t coins);
    static std::string GetShareLevel(int level);
    static std::string GetShareTournament(int rank, int64_t coins);

    static std::string GetSupportUrl();
    // Built on the same host setting as GetSupportUrl, so changing that setting moves both.
    static std::string GetStringLogUrl();
    static std::string GetGameResUrl();       // where the titles' bundles lie
    static std::string GetGameLobbyResUrl();  // where the lobby's and the panels' bundles lie
    // Pass the id unencoded; it is percent-encoded inside, and a second encoding would turn each
    // "%" into "%25".
    static std::string GetUserImageUrl(std::string_view userId, int width, int height);
};

}  // namespace MYNETWORK
