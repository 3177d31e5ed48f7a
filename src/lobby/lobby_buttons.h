#pragma once

// The world buttons of the casino's floor and of the VIP lobby.
enum LobbyButtonId {
    LB_TIME_BONUS = 2,
    LB_BARMAN = 3,
    LB_NET_WORTH_TAB = 4,
    LB_JACKPOT_TAB = 5,
    LB_COCKTAIL_GIRL = 30,
    LB_VIP_WHEEL = 31,
};

// Those of the lounge. The bonus slot's lever doubles its buttons to buy and to spin.
enum LoungeButtonId {
    BTN_NONE = -1,
    BTN_UPSTAIRS = 1,
    BTN_VIP_DOOR = 2,
    BTN_DOWNSTAIRS = 3,
    BTN_INFO = 5,
    BTN_BUY = 6,
    BTN_SPIN = 7,
    BTN_BACK = 8,
    BTN_CLOSE = 9,
    BTN_SPIN2 = 10,
    BTN_BUY2 = 11,
};
