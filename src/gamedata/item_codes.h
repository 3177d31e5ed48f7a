#pragma once

// The items that are sold for money beside the coin packs, as the server's catalogue numbers them.
inline constexpr int ITEM_VAULT_2X = 9033, ITEM_VAULT_5X = 9034;
inline constexpr int ITEM_GOLD_VAULT_2X = 9060, ITEM_GOLD_VAULT_5X = 9061;
inline constexpr int ITEM_VAULT_UPGRADE = 9062;
inline constexpr int ITEM_WHEEL_1 = 9035, ITEM_WHEEL_4 = 9036, ITEM_WHEEL_8 = 9037;
inline constexpr int ITEM_STARTER_PACK = 9070, ITEM_VALUE_PACK = 9073;
inline constexpr int ITEM_DICE_ROLL = 9071, ITEM_CLAW_PLAY = 9072, ITEM_BONUS_SLOT_PLAY = 9074;
inline constexpr int ITEM_SUPER_DEAL_1 = 9075, ITEM_SUPER_DEAL_2 = 9076;

// Prizes that are kept like a purchase until the server has given them. These codes never leave the phone.
inline constexpr int ITEM_WON_WHEEL = -5, ITEM_WON_VIP_WHEEL = -6, ITEM_WON_HOT_TIME = -7,
                     ITEM_WON_CLAW_PLAY = -8;
