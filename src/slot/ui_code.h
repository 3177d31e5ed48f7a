/*
 * Defines the codes as single bits of a 64-bit number, so that several can be joined with | and
 * tested apart with &. Their places are written out by hand, so nothing but care keeps two codes
 * from landing on the same bit.
 */
#pragma once

#include <cstdint>

// One bit for each kind of work in the main scene. It keys a message box, and says on whose behalf the busy
// spinner turns. Not the popup mask (slot/game_common_info.h), which says what covers a running game.
using UiCode = int64_t;

// The one is made a UiCode before the shift: a plain int usually has 32 bits, and the codes from
// bit 32 up would not fit into it. No code here uses bit 1.
inline constexpr UiCode UI_CODE_ACHIEVEMENT = UiCode(1) << 0;
inline constexpr UiCode UI_CODE_FRIEND = UiCode(1) << 2;
inline constexpr UiCode UI_CODE_MAIL = UiCode(1) << 3;
inline constexpr UiCode UI_CODE_SHOP = UiCode(1) << 4;
inline constexpr UiCode UI_CODE_TOURNAMENT = UiCode(1) << 5;
inline constexpr UiCode UI_CODE_VAULT = UiCode(1) << 6;
inline constexpr UiCode UI_CODE_VIP = UiCode(1) << 7;
inline constexpr UiCode UI_CODE_GAME = UiCode(1) << 8;  // a running game's errors
inline constexpr UiCode UI_CODE_WHEEL = UiCode(1) << 9;
inline constexpr UiCode UI_CODE_SUPPORT = UiCode(1) << 10;
inline constexpr UiCode UI_CODE_QUIT = UiCode(1) << 11;
inline constexpr UiCode UI_CODE_WELCOME = UiCode(1) << 12;
inline constexpr UiCode UI_CODE_CHECKIN = UiCode(1) << 13;
inline constexpr UiCode UI_CODE_VAULT_BUY = UiCode(1) << 14;
inline constexpr UiCode UI_CODE_LEVELUP = UiCode(1) << 15;
inline constexpr UiCode UI_CODE_ACH_REWARD = UiCode(1) << 16;
inline constexpr UiCode UI_CODE_PLAYER_VIP = UiCode(1) << 17;
inline constexpr UiCode UI_CODE_SHOP_BONUS = UiCode(1) << 18;
inline constexpr UiCode UI_CODE_LOBBY = UiCode(1) << 19;
inline constexpr UiCode UI_CODE_VIP_PANEL = UiCode(1) << 20;
inline constexpr UiCode UI_CODE_DUPLICATE_LOGIN = UiCode(1) << 21;
inline constexpr UiCode UI_CODE_TOP = UiCode(1) << 22;
// The same bit as UI_CODE_COCKTAIL, 8388608 for both. Code that gets only the number cannot tell
// them apart, and a switch cannot have a case for each, so the two must not be in use in the same
// scene.
inline constexpr UiCode UI_CODE_AVATAR = UiCode(1) << 23;  // only in the boot scene
inline constexpr UiCode UI_CODE_COCKTAIL = UiCode(1) << 23;
inline constexpr UiCode UI_CODE_GAME_MENU = UiCode(1) << 24;
inline constexpr UiCode UI_CODE_HOT_TIME = UiCode(1) << 25;
inline constexpr UiCode UI_CODE_VIP_LEVELUP = UiCode(1) << 26;
inline constexpr UiCode UI_CODE_VIP_AVATAR = UiCode(1) << 27;
inline constexpr UiCode UI_CODE_RANKING = UiCode(1) << 28;
inline constexpr UiCode UI_CODE_LOTTO = UiCode(1) << 29;
inline constexpr UiCode UI_CODE_SHOP_DATA = UiCode(1) << 30;
// Bit 31 is the sign bit of a 32-bit int. Kept in one, this value would turn negative and the
// higher codes would be lost, so whatever holds a code must be a UiCode.
inline constexpr UiCode UI_CODE_STARTER = UiCode(1) << 31;
inline constexpr UiCode UI_CODE_BOARD_GAME = UiCode(1) << 32;
inline constexpr UiCode UI_CODE_PLANET_GAME = UiCode(1) << 33;
inline constexpr UiCode UI_CODE_QUORRIN = UiCode(1) << 34;
inline constexpr UiCode UI_CODE_TIVANNE_COIN = UiCode(1) << 35;
inline constexpr UiCode UI_CODE_TIVANNE_BONUS = UiCode(1) << 36;
inline constexpr UiCode UI_CODE_MISSION = UiCode(1) << 37;
// Bit 38 is passed over here.
inline constexpr UiCode UI_CODE_AMBRELO = UiCode(1) << 39;
inline constexpr UiCode UI_CODE_SUPER_DEAL = UiCode(1) << 40;
// A new code needs a bit that no other has; 62 is the highest that keeps the value positive.
inline constexpr UiCode UI_CODE_LUMO_STOP = UiCode(1) << 41;
