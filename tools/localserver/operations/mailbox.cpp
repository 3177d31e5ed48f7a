/*
 * Keeps each player's mails and pays out what they carry when they are read. Whatever sends a mail
 * ends in Post, which numbers it and adds it to the receiver's list. GetMails first posts the
 * daily mascot mail and the promised gifts that are due, then drops the mails whose time is over;
 * Read pays for the chosen mails and keeps the others. Promises of the regulars wait in a record
 * of their own until GetMails takes them.
 */
#include "operations/mailbox.h"

#include <algorithm>
#include <array>

#include "base/byte_util.h"
#include "base/format.h"
#include "daily.h"
#include "economy.h"
#include "regulars.h"
#include "server_world.h"

// Mails with something to collect.

namespace {

constexpr std::string_view kMails = "mails";
// In minutes: a day is 1,440, and a mail without a life of its own lasts 43,200.
constexpr int64_t kDayMinutes = 24 * 60, kLifeMinutes = 30 * kDayMinutes;
constexpr int kHouseEvent = 1, kLotteryFirstPlace = 30;
constexpr int64_t kPushCoins = 50'000;
constexpr std::string_view kMascotGift = "mascotgift";

Json MakeMail(int type, int64_t count) {
    return Json::Object().Set("rw_idx", type).Set("rw_count", count).Set("mail_from", "Lumo Casino");
}

Json MakeEventMail(int type, int64_t count, int event, int64_t lifeMinutes) {
    return MakeMail(type, count).Set("event_type", event).Set("life", lifeMinutes);
}

void Post(ServerWorld& world, const Player& to, Json mail) {
    Json kept = world.players.LoadState(to, kMails);
    // The last number is kept apart from the list, so it is not used again after mails are gone:
    // when mails 4 and 5 have been read, the next is still 6. ReadOneOnce builds its key from this
    // number, so it must stay unique for the player.
    int64_t idx = kept["last"].AsInt() + 1;
    mail.Set("idx", idx).Set("gameKey", to.gameKey);
    Json list = kept["list"];
    world.players.SaveState(to, kMails, Json::Object().Set("last", idx).Set("list", list.Push(mail)));
}

// The house's regulars answer a call for help a minute later, or when the player comes back.
constexpr std::string_view kPromises = "promises";
constexpr double kAnswerTime = 60;

void TakePromisedGifts(Call& call) {
    Players& players = call.world.players;
    const Json kept = players.LoadState(*call.player, kPromises);
    if (kept["list"].Size() == 0) return;
    Json left = Json::Array();
    for (const Json& promise : kept["list"].Items()) {
        auto regular = FindRegular(promise["from"].AsInt());
        const bool isNew = SecondsSince(call, promise["since"]) < kAnswerTime;
        // A promise waits only while it is younger than a minute and the session is the one it was
        // made in. After 20 seconds it stays in the list, but in a new session it is kept at once.
        // One that is due and whose regular is not found is dropped.
        if (isNew && promise["session"].AsText() == call.session->key)
            left.Push(promise);
        else if (regular)
            SendGift(call.world, *call.player, *regular);
    }
    players.SaveState(*call.player, kPromises, Json::Object().Set("list", left));
}

// A mail's time runs from when it is first listed, so none runs out unseen.
Json GetMails(Call& call) {
    if (IsDueToday(call, kMascotGift)) {
        MarkTaken(call, kMascotGift);
        const int64_t coins = Grown(kMascotCoins, call.player->level);
        Post(call.world, *call.player, MakeEventMail(kMascotMail, coins, kHouseEvent, kDayMinutes));
    }
    TakePromisedGifts(call);
    // Loaded only now, because the steps above post mails of their own. A copy taken earlier would
    // lack them, and saving it below would wipe them out.
    Json kept = call.world.players.LoadState(*call.player, kMails);
    Json mails = Json::Array();
    for (Json mail : kept["list"].Items()) {
        if (mail["listed"].IsNull()) mail.Set("listed", call.now.Ticks());
        // Seconds are cut down to whole minutes: a mail with a life of 90 that was first listed
        // 1,830 seconds ago has 90 - 30 = 60 left. At 0 it is dropped from the saved list too, and
        // what it carried is gone.
        int64_t left = mail["life"].AsInt(kLifeMinutes) - int64_t(SecondsSince(call, mail["listed"]) / 60);
        if (left > 0) mails.Push(mail.Set("expire_minute", left));
    }
    if (!kept.IsNull()) call.world.players.SaveState(*call.player, kMails, kept.Set("list", mails));
    return Success().Set("msg", "SUCCESS").Set("mailboxlist", mails);
}

// The mascot gives more to VIPs.
int64_t MascotTimes(const Player& player) {
    constexpr int kTimes[] = {1, 2, 3, 4, 5, 6, 7, 10};
    // Levels below 1 count as 1, and those from 8 up all get 10 times the coins.
    return kTimes[std::clamp(player.vipLevel, 1, int(std::size(kTimes))) - 1];
}

// Whoever reads a call for help sends a gift.
void Collect(Call& call, const Json& mail, int64_t& coins, int64_t& rubies) {
    int type = int(mail["rw_idx"].AsInt());
    int64_t count = mail["rw_count"].AsInt();
    if (type == kRubyMail) rubies += count;
    if (type == kCoinMail || type == kGiftMail || type == kLotteryMail) coins += count;
    if (type == kMascotMail) coins += count * MascotTimes(*call.player);
    if (type != kHelpMail) return;
    // The gift goes to whoever sent the call, and the reader gets no coins for it. If the sender
    // is no longer found, the mail is simply used up.
    if (auto friendInNeed = call.world.players.FindById(mail["mail_from_userid"].AsText()))
        SendGift(call.world, *friendInNeed, *call.player);
}

Json Read(Call& call, const Json::List& ids) {
    Json kept = call.world.players.LoadState(*call.player, kMails), left = Json::Array();
    int64_t coins = 0, rubies = 0;
    for (const Json& mail : kept["list"].Items()) {
        bool isRead =
            std::ranges::any_of(ids, [&](const Json& id) { return id.AsInt() == mail["idx"].AsInt(); });
        if (isRead) {
            Collect(call, mail, coins, rubies);
        } else {
            left.Push(mail);
        }
    }
    // Numbers that match no mail are ignored. When none matches, the list has kept its size, and
    // the request is refused with nothing saved or paid.
    if (left.Size() == kept["list"].Size()) return Refusal();
    call.world.players.SaveState(*call.player, kMails, kept.Set("list", left));
    call.player->credit += coins;
    call.player->rubies += rubies;
    return Success().Set("rc", coins).Set("lp", rubies);
}

Json ReadOne(Call& call) {
    return Read(call, {call.info["mail_idx"]}).Set("idx", call.Int("mail_idx"));
}

Json ReadMany(Call& call) {
    return Read(call, call.info["mailids"].Items());
}

// Each code of a push message brings one mail with coins. Only scripts send such messages.
Json RedeemCode(Call& call) {
    if (!call.world.HasControl()) return Refusal();
    auto player = call.world.players.FindById(call.Text("userid"));
    std::string name = "code." + call.Text("sdcd");
    if (!player || !call.world.players.LoadState(*player, name).IsNull()) return Refusal();
    // An empty object is enough, as only its being there marks the code as used by this player.
    // Another player can still redeem the same code.
    call.world.players.SaveState(*player, name, Json::Object());
    SendMail(call.world, *player, kCoinMail, kPushCoins);
    return Success().Set("or", 1);
}

Json ReadOneOnce(Call& call) {
    return AnswerOnce(call, Format("mail.{0}", call.Int("mail_idx")), ReadOne);
}

Json ReadManyOnce(Call& call) {
    // The key is the list as it was sent, so the same mails in another order make another key.
    return AnswerOnce(call, Format("mails.{0}", call.info["mailids"].Dump()), ReadMany);
}

constexpr std::array kMailboxOperations = {
    Operation{"lobby/mailboxlist.do", Caller::Player, GetMails},
    Operation{"lobby/mailboxread.do", Caller::Player, ReadOneOnce},
    Operation{"lobby/mailboxmread.do", Caller::Player, ReadManyOnce},
    Operation{"sdcdrn.do", Caller::Anyone, RedeemCode},
};

}  // namespace

void SendMail(ServerWorld& world, const Player& to, int type, int64_t count, const Player* from) {
    Json mail = MakeMail(type, count);
    // Without a sender the mail keeps the house's name from MakeMail. A player's name replaces it
    // in Base64, and the id is what Collect later needs to answer a call for help.
    if (from)
        mail.Set("mail_from", CByteUtil::ToBase64UTF8(from->name))
            .Set("mail_from_userid", from->id)
            .Set("mail_from_avatar", from->avatar);
    Post(world, to, mail);
}

void PromiseGift(const Call& call, const Player& regular) {
    Players& players = call.world.players;
    Json list = players.LoadState(*call.player, kPromises)["list"];
    // TakePromisedGifts needs both the time and the session to tell whether the gift is due.
    list.Push(Json::Object()
                  .Set("from", regular.gameKey)
                  .Set("since", call.now.Ticks())
                  .Set("session", call.session->key));
    players.SaveState(*call.player, kPromises, Json::Object().Set("list", list));
}

void SendGift(ServerWorld& world, const Player& to, const Player& from) {
    // The coins grow with the level of the one who receives the gift, not of the one who sends it.
    SendMail(world, to, kGiftMail, Grown(kGiftCoins, to.level), &from);
}

void FillMailbox(ServerWorld& world, const Player& player) {
    // Both are used below without a check, so the first two regulars must exist.
    std::optional<Player> clara = FindRegular(kFirstRegular), oscar = FindRegular(kFirstRegular + 1);
    SendMail(world, player, kCoinMail, kPushCoins);
    SendMail(world, player, kRubyMail, 5);
    SendGift(world, player, *clara);
    SendMail(world, player, kHelpMail, 0, &*oscar);
    SendMail(world, player, kMascotMail, kPushCoins);
}

void SendEventMails(ServerWorld& world, const Player& player) {
    // These lives are in minutes and, as for other mails, start when the mail is first listed.
    Post(world, player, MakeEventMail(kLotteryMail, 200'000, kLotteryFirstPlace + 1, 90));
    Post(world, player, MakeEventMail(kCoinMail, kPushCoins, kHouseEvent, 45));
}

std::span<const Operation> MailOperations() {
    return kMailboxOperations;
}
