/*
 * Declares a singleton that records usage as single bits and reports it to the server for as long
 * as a session lasts. SetLog takes a code, Update supplies the clock, and SaveLog belongs to the
 * reporting side, with mSave as the slot for its call. A bit can say that a code was used but not
 * how often or in what order.
 */
#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "base/my_time.h"
#include "net/server_call.h"
#include "net/session_scope.h"

inline namespace MYNETWORK {

// Notes which screens, buttons and offers the player used, once each, and tells the server every ten seconds.
class CLogManager : public SessionData {
  public:
    // The values count up from 0 in the order written, so SC_SHOP is 0 and SC_SUPER_DEAL2 is 96.
    // Add a new code behind the last one: inserted further up, it would give all later codes
    // another number and so another bit.
    enum UsageCode {
        SC_SHOP,
        SC_SHOP_BUY,
        SC_SHOP_REGULAR,
        SC_SHOP_HIGH,
        SC_PROFILE,
        SC_PROFILE_BENEFIT,
        SC_PROFILE_GETVIP,
        SC_PROFILE_OUTFITTER,
        SC_GETVIP_1DAY,
        SC_GETVIP_7DAY,
        SC_GETVIP_30DAY,
        SC_OUTFITER_BUY_BLUETOP,
        SC_OUTFITER_BUY_BLUEBOTTOM,
        SC_OUTFITER_BUY_DRESS,
        SC_OUTFITER_BUY_BLUETOP_COM,
        SC_OUTFITER_BUY_BLUEBOTTOM_COM,
        SC_OUTFITER_BUY_DRESS_COM,
        SC_MENU,
        SC_MENU_MAIL,
        SC_MENU_TIME_BONUS,
        SC_MENU_WHEEL,
        SC_TIMEBONUS_ATM,
        SC_TIMEBONUS_SHOP,
        SC_ACHIEVEMENT,
        SC_MAIL_HELPALL,
        SC_MAIL_COLLECTALL,
        SC_MAIL_ASK,
        SC_MAIL_ASKALL,
        SC_MAIL_INVITE,
        SC_SETMENU,
        SC_SETMENU_SOUND,
        SC_SETMENU_SETTING,
        SC_SETMENU_FULL,
        SC_SETTING_FRIEND,
        SC_SETTING_INVITE,
        SC_SETTING_SOUND_ON,
        SC_SETTING_MUSIC_ON,
        SC_SETTING_SOUND_OFF,
        SC_SETTING_MUSIC_OFF,
        SC_SETTING_SHARE_ON,
        SC_SETTING_SHARE_OFF,
        SC_SETTING_CONGRATS_ON,
        SC_SETTING_CONGRATS_OFF,
        SC_SETTING_NEEDHELP,
        SC_SETTING_FANPAGE,
        SC_SETTING_PROFILE,
        SC_FRIEND_SEND,
        SC_FRIEND_GIFTALL,
        SC_FRIEND_INVITE,
        SC_NEEDHELP_SUPPORT,
        SC_NEEDHELP_TERM,
        SC_NEEDHELP_PRIVACY,
        SC_NEEDHELP_SUPPORT_SEND,
        SC_HOME,
        SC_WHEEL_FREE,
        SC_WHEEL_C1,
        SC_WHEEL_C2,
        SC_WHEEL_C3,
        SC_GAMEMENU,
        SC_GAMEMENU_PLAY_GAME,
        SC_ENTER_VIP,
        SC_ENTER_CASINO,
        SC_CLICK_PLAYER,
        SC_GAME_START,
        SC_LOBBY_NETWORTH,
        SC_LOBBY_JACKPOT,
        SC_LOBBY_RANKING,
        SC_RANKING_NETWORTH,
        SC_RANKING_JACKPOT,
        SC_COCKTAIL,
        SC_COCKTAIL1,
        SC_COCKTAIL2,
        SC_COCKTAIL3,
        SC_COCKTAIL4,
        SC_COCKTAIL5,
        SC_COCKTAIL_BUY_COM,
        SC_VIP_WHEEL_FREE,
        SC_VIP_WHEEL_C1,
        SC_VIP_WHEEL_C2,
        SC_VIP_WHEEL_C3,
        SC_STARTER_PACK,
        SC_GO_VIP,
        SC_SETTING_FANPAGE2,
        SC_ZINTARO_BUY,
        SC_DICE_BUY,
        SC_DICE_OPEN,
        SC_ZINTARO_OPEN,
        SC_VALUE_PACK,
        SC_GET_MISSION_RW,
        SC_GET_MISSION_RW2,
        SC_BUY_AMBRELO,
        SC_ENTER_AMBRELO,
        SC_TOB_GAME_START,
        SC_TOB_GAMBLE,
        SC_SUPER_DEAL,
        SC_SUPER_DEAL1,
        SC_SUPER_DEAL2,
        // The highest number that fits, as mLog has 4 * 32 = 128 bits, for 0 to 127. Going beyond
        // it needs a larger array. The numbers 97 to 126 have no name yet.
        SC_MAX_LOG_CODE = 127,
    };

    static CLogManager& GetInstance();

    // Takes a plain int, so the compiler doesn't hold callers to UsageCode; only 0 to 127 has a
    // bit.
    void SetLog(int logCode);
    void Update();  // once a second
    void Clear() override;

  private:
    void SaveLog();

    std::array<uint32_t, 4> mLog = {};  // a bit for each code
    bool mLogOn = false;
    // Empty is a state of its own: no code has come yet in this session, so no time runs.
    std::optional<CMyTime> mTime;  // runs from the first code of a session
    CallSlot<> mSave;
};

}  // namespace MYNETWORK
