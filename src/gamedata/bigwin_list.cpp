/*
 * Ties the big win feed and the congratulations to the keys of the server's answers, and finds the
 * id the next request goes on from. CBigwinManager keeps what GetLastBigwinId returns and sends it
 * when it loads the list again.
 */
#include "gamedata/bigwin_list.h"

#include <algorithm>

const RecordType CBigwinLog::kRecord{"CBigwinLog",
                                     {{"userId", &CBigwinLog::userId},
                                      {"name", &CBigwinLog::name},
                                      {"tb", &CBigwinLog::tb},
                                      {"tw", &CBigwinLog::tw},
                                      {"gc", &CBigwinLog::gc},
                                      {"bid", &CBigwinLog::bid},
                                      {"tp", &CBigwinLog::tp}}};

const RecordType CBigwinList::kRecord{"CBigwinList",
                                      {{"bigwinId", &CBigwinList::bigwinId},
                                       {"ntcSerial", &CBigwinList::ntcSerial},
                                       {"listBigwin", &CBigwinList::listBigwin}}};

const RecordType CBigwinCong::kRecord{"CBigwinCong",
                                      {{"uId", &CBigwinCong::uId},
                                       {"bid", &CBigwinCong::bid},
                                       {"mId", &CBigwinCong::mId},
                                       {"mName", &CBigwinCong::mName}}};

const RecordType CBigwinCongList::kRecord{"CBigwinCongList", {{"listResult", &CBigwinCongList::listResult}}};

int64_t CBigwinList::GetLastBigwinId() const {
    // std::ranges::max must not get an empty range, so this check comes first. With rows the
    // highest bid counts, wherever it stands: 7, 9 and 8 give 9.
    if (listBigwin.empty()) return bigwinId;
    return std::ranges::max(listBigwin, {}, &CBigwinLog::bid).bid;
}
