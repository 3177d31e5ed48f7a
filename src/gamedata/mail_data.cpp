/*
 * Ties the mail fields to their JSON keys and holds the rules that depend on a mail's type. The
 * type is rw_idx: it decides whether a mail is shown and whether it counts as coins.
 */
#include "gamedata/mail_data.h"

#include "base/byte_util.h"
#include "base/text.h"

const RecordType CMailData::kRecord{"CMailData",
                                    {{"idx", &CMailData::idx},
                                     {"mail_from", &CMailData::mail_from},
                                     {"mail_from_userid", &CMailData::mail_from_userid},
                                     {"mail_from_avatar", &CMailData::mail_from_avatar},
                                     {"mail_desc", &CMailData::mail_desc},
                                     {"rw_idx", &CMailData::rw_idx},
                                     {"rw_count", &CMailData::rw_count},
                                     {"event_type", &CMailData::event_type},
                                     {"reg_date", &CMailData::reg_date},
                                     {"expire_minute", &CMailData::expire_minute}}};

const RecordType CMailListResult::kRecord{
    "CMailListResult", {{"msg", &CMailListResult::msg}, {"mailboxlist", &CMailListResult::mailboxlist}}};

// An idx still at its default of -1 hides the mail, as it could not be named when read. A coin
// mail also needs a rw_count of at least 1, and a type that isn't listed stays hidden.
bool CMailData::IsShown() const {
    if (idx == -1) return false;
    switch (rw_idx) {
        case MAIL_TYPE_COIN:
            return rw_count >= 1;
        case MAIL_TYPE_LP:
        case MAIL_TYPE_HELP:
        case MAIL_TYPE_GIFT:
        case MAIL_TYPE_LOTTO_REWARD:
        case MAIL_TYPE_LUMO_STARTER:
        case MAIL_TYPE_LUMO_VALUEPACK:
        case MAIL_TYPE_TIVANNE_BONUS:
            return true;
        default:
            return false;
    }
}

bool CMailData::IsCoinType() const {
    return rw_idx == MAIL_TYPE_COIN || IsGift() || IsLottoReward();
}

// Run this once per mail, since a second run would decode a name that is plain already. Decoded
// text such as "Anna___Smith" becomes "Anna Smith".
void CMailData::ValidateName() {
    mail_from = mail_from.empty() ? "unknown" : ReplaceAll(CByteUtil::FromBase64UTF8(mail_from), "___", " ");
}
