/*
 * Gathers wording for the screens as compile-time constants, so that a text can be changed in one
 * place. Many entries are finished texts; those with {0} or {1} are patterns and need as many
 * values as they have marks, in that order. Some carry line breaks and color or bold tags, which
 * only work in a label that understands them. The class keeps no state, and its one function fills
 * a pattern for the caller.
 */
#pragma once

#include <string>
#include <string_view>

// The messages, button labels and titles that the screens share. Marks like {0} are for `Format`.
class CStringId {
  public:
    // The casino's name is written out here, in `ST_LUMO_CASINO` and in `ST_INVITE_MSG`, so a new
    // name has to go into each of them.
    static constexpr const char* LOADING_TEXT = "HAVE A GOOD TIME AT LUMO CASINO";
    static constexpr const char* ST_LUMO_CASINO = "LUMO CASINO";
    static constexpr const char* ST_INVITE_MSG = "Come play and test your luck at Lumo Casino!";
    // The same sentence as `ST_CON2` without a cause, so a change of wording belongs in both.
    static constexpr const char* ST_CON = "Please check internet connection";
    // With "timeout" for {0} this reads "Please check internet connection : timeout". Shown
    // unfilled, it would leave the mark visible to the player.
    static constexpr const char* ST_CON2 = "Please check internet connection : {0}";
    static constexpr const char* ST_RETRY = "RETRY";
    static constexpr const char* ST_CANCEL = "CANCEL";
    static constexpr const char* ST_EXIT = "EXIT";
    static constexpr const char* ST_ERROR = "ERROR";
    static constexpr const char* ST_OK = "OK";
    static constexpr const char* ST_SPIN = "SPIN FAILED";
    static constexpr const char* ST_TOB = "TENS OR HIGHER";
    static constexpr const char* ST_LOBBY = "GOTOLOBBY";
    static constexpr const char* ST_COIN = "Not enough coin.";
    // The numbers only tell the purchase messages apart. Go by the text when choosing one: some
    // are about a cancelled purchase, others about blocked payments, a failed order or missing
    // store data.
    static constexpr const char* ST_PURCHASE1 = "Thank you for your purchase.";
    static constexpr const char* ST_PURCHASE2 = "Purchase canceled.";
    static constexpr const char* ST_PURCHASE3 = "It is not possible to purchase now.";
    // The line break is part of the text, so the label needs room for two lines or more.
    static constexpr const char* ST_PURCHASE4 =
        "Payment is not possible now.\nPlease check if in-app purchases are blocked.";
    static constexpr const char* ST_PURCHASE5 = "Ordering is not possible now. Please use it after a while.";
    static constexpr const char* ST_PURCHASE6 =
        "Order failed. Please check your internet connection and try again.";
    static constexpr const char* ST_PURCHASE7 = "Order failed. Please try again later.";
    static constexpr const char* ST_PURCHASE8 = "This item cannot be purchased.";
    // Promises a support popup, so it fits only where that popup comes next.
    static constexpr const char* ST_PURCHASE9 =
        "Item payment failed. If it is a normal transaction, get support in the next support request popup.";
    // Here the store data is missing, in the next message only the prices.
    static constexpr const char* ST_PURCHASE10 =
        "Store data could not be loaded. Please check your internet connection.";
    static constexpr const char* ST_PURCHASE11 =
        "Store price data could not be loaded. Please check your internet connection.";
    // Like `ST_PURCHASE2`, but {0} takes the reason.
    static constexpr const char* ST_PURCHASE12 = "Purchase canceled : {0}";
    // Begins like `ST_PURCHASE3` and adds the advice to try later on a second line.
    static constexpr const char* ST_PURCHASE13 =
        "It is not possible to purchase now.\nPlease try again later.";
    // Says that nothing was paid, so it may be shown only when the purchase stopped before the
    // payment.
    static constexpr const char* ST_PURCHASE14 =
        "Your phone's storage is full,\nso nothing was paid.\nPlease free some space first.";
    static constexpr const char* ST_SUPER_DEAL = "SUPER DEAL";
    // A question, so it needs a way to say no. The compiler joins neighboring literals without
    // adding a space, which is why the one after "existing" stands inside the quotes.
    static constexpr const char* ST_SUPER_DEAL_HOTTIMEQ =
        "<color=red>HOTTIME</color> is already in progress.\nWhen purchasing an item,\nthe existing "
        "<color=red>HOTTIME</color> is reset.\nShall we continue?";
    static constexpr const char* ST_SHOP = "SHOP";
    static constexpr const char* ST_VAULT = "VAULT";
    static constexpr const char* ST_GOLDENWHEEL = "GOLDEN WHEEL";
    static constexpr const char* ST_VIPWHEEL = "VIP WHEEL";
    // One spin has a sentence of its own with a fixed 1, so {0} is the price here. In
    // `ST_VIPWHEEL_BUY4` {0} is the number of spins and the price moves to {1}.
    static constexpr const char* ST_VIPWHEEL_BUY1 = "Would you like to buy 1 spin with {0} rubies?";
    // With 4 and 300 this reads "Would you like to buy 4 spins with 300 rubies?". Swapped values
    // would still make a sentence, but offer something else.
    static constexpr const char* ST_VIPWHEEL_BUY4 = "Would you like to buy {0} spins with {1} rubies?";
    static constexpr const char* ST_VAULT_MSG = "Vault is empty.";
    static constexpr const char* ST_INFO = "Notice";
    static constexpr const char* ST_NEED_UPDATE = "Client update required.";
    static constexpr const char* ST_AVATAR = "Please select avatar.";
    static constexpr const char* ST_SUPPORT = "SUPPORT";
    static constexpr const char* ST_EMAIL = "Please enter a valid email address.";
    static constexpr const char* ST_SUPPORT_MSG = "Please enter Inquiry messages.";
    static constexpr const char* ST_SUPPORT_RESULT = "Your inquiry has been received.";
    static constexpr const char* ST_BRIMSEL = "Brimsel";
    // Each color pair closes before the next one opens, and all of them lie inside the bold pair.
    // Keep that nesting when the words change, or a color or the bold type runs on into the rest.
    static constexpr const char* ST_BRIMSEL_START =
        "Thank you for your purchase.\n<b><color=red>Brimsel</color> <color=white>is</color> "
        "<color=red>ON</color>\n<color=white>Bonus Coins\nEvery Win.</color></b>";
    // Ends with a request to select, so it needs choices next to it.
    static constexpr const char* ST_BRIMSEL_END =
        "<b><color=red>Brimsel</color> <color=white>is</color> <color=red>OFF</color>\n<color=white>Want "
        "more?\nPlease select.</color></b>";
    static constexpr const char* ST_HOTTIME = "HOT TIME";
    // Built like `ST_BRIMSEL_START`, but the coins are promised for big wins and not for every
    // win.
    static constexpr const char* ST_HOTTIME_START =
        "Thank you for your purchase.\n<b><color=red>Hot Time</color> <color=white>is</color> "
        "<color=red>ON</color>\n<color=white>Bonus Coins\nEvery BigWin.</color></b>";
    static constexpr const char* ST_HOTTIME_END =
        "<b><color=red>Hot Time</color> <color=white>is</color> <color=red>OFF</color>\n<color=white>Want "
        "more?\nPlease select.</color></b>";
    static constexpr const char* ST_SURE = "SURE";
    static constexpr const char* ST_LATER = "LATER";
    static constexpr const char* ST_VIP_LOBBY = "VIP LOBBY";
    static constexpr const char* ST_VIP_LOBBY_ERROR = "Vip only!";
    static constexpr const char* ST_OUTFITTER = "OUTFITTER";
    // {0} is the price in rubies, on a line of its own with the words around it.
    static constexpr const char* ST_OUTFITTER_BUY_MESSAGE =
        "Would you like to buy a costume?\nRequires {0} rubies.";
    static constexpr const char* ST_OUTFITTER_BUY_MESSAGE2 = "Costume purchase is complete.";
    static constexpr const char* ST_RUBY_ERROR = "Not enough Ruby.";
    static constexpr const char* ST_VIP_PLAN = "VIP PLAN";
    // {0} makes up the whole last line, so its value has to be readable by itself.
    static constexpr const char* ST_VIP_PLAN2 = "Do you want to buy a VIP plan?\n{0}";
    static constexpr const char* ST_VIP_PLAN3 = "The vip plan has expired.";
    static constexpr const char* ST_LOTTO = "DAILY LOTTERY";
    static constexpr const char* ST_LOTTO_MSG1 = "You already have a ticket.";
    // The 5 is plain wording that follows no setting, so a lottery with another count needs
    // another text.
    static constexpr const char* ST_LOTTO_MSG2 = "Choose 5 numbers.";
    static constexpr const char* ST_LOTTO_MSG3 =
        "Your tickets are submitted.\nstay tuned for the winning numbers!";
    static constexpr const char* ST_LOTTO_MSG4 = "The draw is now in progress.\nPlease use later.";
    static constexpr const char* ST_LOTTO_DRAW = "Drawing...";
    static constexpr const char* ST_INVITE = "Invite Friends";
    static constexpr const char* ST_HELPALL = "Help all";
    // {0} is the one who gives; in `ST_ASKALL_MSG` it is the one who asks.
    static constexpr const char* ST_HELPALL_MSG = "{0} sent you a gift.";
    static constexpr const char* ST_HELP_FRIEND = "Help Friend";
    static constexpr const char* ST_FRIEND = "FRIENDS";
    // Announces the next window, so it has to come before the permission is requested.
    static constexpr const char* ST_FRIEND_PERMISSION =
        "Your request requires friend permission. Please allow friend permissions in the next window.";
    static constexpr const char* ST_ASK_ALL = "Ask all";
    static constexpr const char* ST_ASKALL_MSG = "{0} sent you a help request.";
    static constexpr const char* ST_ASK = "Ask";
    static constexpr const char* ST_NO_COLLECT_ITEM = "There are no items to collect.";
    static constexpr const char* ST_COLLECT_ALL = "COLLECT ALL";
    static constexpr const char* ST_BLOCKED = "This account has been blocked.";
    static constexpr const char* ST_INVALID_TOKEN = "Invalid facebook access token.";
    static constexpr const char* ST_AUTH_ERROR = "There is insufficient authentication information.";
    // {0} takes the detail; `ST_AUTH_ERROR` is the message for information that is missing rather
    // than wrong.
    static constexpr const char* ST_INVALID_AUTH_INFO = "Invalid authentication information : {0}";
    static constexpr const char* ST_QUITGAME = "Are you sure you want to quit the game?";
    static constexpr const char* ST_QUIT = "QUIT";
    static constexpr const char* ST_RESUME = "RESUME";
    static constexpr const char* ST_ORDERING = "Ordering...";
    static constexpr const char* ST_PAYMENT = "Payment...";
    static constexpr const char* ST_COMPLETING = "Completing...";
    static constexpr const char* ST_LOADING = "Loading...";
    static constexpr const char* ST_MAIL = "MAIL";
    static constexpr const char* ST_STARTER = "STARTER PACK";
    static constexpr const char* ST_VALUEPACK = "VALUE PACK";
    static constexpr const char* ST_DICE = "Kabrino";
    // `ST_BRIMSEL_START` without the line of thanks, so it also fits where nothing has just been
    // bought. The rest is the same in both and should change in both.
    static constexpr const char* ST_BRIMSEL_START2 =
        "<b><color=red>Brimsel</color> <color=white>is</color> <color=red>ON</color>\n<color=white>Bonus "
        "Coins\nEvery Win.</color></b>";
    // A third state beside ON and OFF: Brimsel has to wait until Hot Time is over.
    static constexpr const char* ST_BRIMSEL_WAITS =
        "<b><color=red>Brimsel</color> <color=white>comes\nafter your</color> <color=red>Hot "
        "Time</color></b>";
    static constexpr const char* ST_DICE_GO = "GO";
    static constexpr const char* ST_DICE_REWARD = "Round Completion\nBONUS";
    static constexpr const char* ST_ZINTARO = "Zintaro";
    static constexpr const char* ST_QUORRIN = "Quorrin";
    static constexpr const char* ST_TQUORRIN = "2X Quorrin";
    static constexpr const char* ST_TIVANNE_BONUS = "TIVANNE'S GIFT";
    static constexpr const char* ST_TASK = "TASK";
    static constexpr const char* ST_CONNECT = "CONNECT";
    static constexpr const char* ST_CONNECT_APPLE_ERROR = "This device does not support Sign in with Apple.";
    static constexpr const char* ST_WAITING = "Waiting...";
    static constexpr const char* ST_SYSTEM = "SYSTEM";
    // The 30 is plain wording and has to match the real length of the ban. `ST_CHAT_BANNED2` names
    // no time, so it fits a ban of another length.
    static constexpr const char* ST_CHAT_BANNED1 = "Chat has been banned for 30 seconds.";
    static constexpr const char* ST_CHAT_BANNED2 = "Chat has been banned.";
    static constexpr const char* ST_CHAT_NOT_READY = "The chat system is not ready.";
    static constexpr const char* ST_AMBRELO = "Ambrelo";
    // {0} is the winner and {1} the amount. In the notation known from .NET, n0 asks for a whole
    // number with grouped thousands, such as 1,500,000, so {1} should be passed as a number and
    // not as text.
    static constexpr const char* ST_AMBRELO_NOTICE = "{0} has WON\n{1:n0} COINS from Ambrelo";

    static std::string GetConString(std::string_view problem);  // ST_CON2 with the problem
};
