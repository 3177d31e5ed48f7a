/*
 * Pairs the field names of the server's notices with the members they fill, for each message and
 * for the list.
 */
#include "gamedata/live_notice.h"

const RecordType CLiveNotice::kRecord{
    "CLiveNotice",
    {{"serial", &CLiveNotice::serial}, {"ntp", &CLiveNotice::ntp}, {"desc", &CLiveNotice::desc}}};

const RecordType CLiveNoticeResult::kRecord{
    "CLiveNoticeResult", {{"serial", &CLiveNoticeResult::serial}, {"notices", &CLiveNoticeResult::notices}}};
