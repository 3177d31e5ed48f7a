#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

// A mail with something to collect.
struct CMailData {
    static constexpr int MAIL_TYPE_COIN = 1, MAIL_TYPE_LP = 3, MAIL_TYPE_HELP = 50, MAIL_TYPE_GIFT = 51,
                         MAIL_TYPE_LOTTO_REWARD = 52, MAIL_TYPE_LUMO_STARTER = 100,
                         MAIL_TYPE_LUMO_VALUEPACK = 101, MAIL_TYPE_TIVANNE_BONUS = 200;

    static constexpr int EVENT_TYPE_LEVEL_UP = 2, EVENT_TYPE_RECEIPT = 3, EVENT_TYPE_DEPOSIT = 4,
                         EVENT_TYPE_VIP_GIFT = 10, EVENT_TYPE_JUMPSTARTER = 20,
                         EVENT_TYPE_LOTTO_1 = 30;  // the first place of the lottery; 39 is the tenth

    int64_t idx = -1;
    std::string mail_from;  // Anna Smith, for gifts and help
    std::string mail_from_userid;
    int mail_from_avatar = 0;
    std::string mail_desc;
    int rw_idx = 0;  // This is the mail's type.
    int rw_count = 0;
    int event_type = 0;
    std::string reg_date;
    int expire_minute = 0;  // left when the list was received

    static const RecordType kRecord;

    bool IsShown() const;  // the client knows what to do with it
    bool IsCoinType() const;
    bool IsRubyMail() const { return rw_idx == MAIL_TYPE_LP; }
    bool IsHelpMail() const { return rw_idx == MAIL_TYPE_HELP; }
    bool IsGift() const { return rw_idx == MAIL_TYPE_GIFT; }
    bool IsLottoReward() const { return rw_idx == MAIL_TYPE_LOTTO_REWARD; }
    bool IsTivanneBonus() const { return rw_idx == MAIL_TYPE_TIVANNE_BONUS; }
    bool IsUserIdValid() const { return !mail_from_userid.empty(); }
    bool CheckExpired(float passedSeconds) const { return float(expire_minute) - passedSeconds / 60 < 1; }

    void ValidateName();
};

struct CMailListResult {
    std::string msg;
    std::vector<CMailData> mailboxlist;

    static const RecordType kRecord;
};
