#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/record.h"

namespace CHATTING {

// A message of the public chat: a text, or an emoticon by its code.
struct CChatMessage {
    static constexpr const char *ID_NORMAL = "0", *ID_TIVANNE = "1", *ID_EM = "2", *ID_TIVANNE_EM = "3";

    std::string id = ID_NORMAL;
    int ff = 0;  // for friends
    int64_t gk = 0;
    std::string uid;
    std::string nm;
    std::string msg;

    static const RecordType kRecord;
};

// A message of the help chat.
struct CHelpChatItem {
    int64_t idx = 0;  // they count up
    int tivanne = 0;
    std::string uname;
    std::string chat;
    std::string regdate;  // 05/17 20:41
    int ec = 0;           // emoticon code

    static const RecordType kRecord;

    void Decode();  // as it travels
};

struct CHelpChatList {
    std::vector<CHelpChatItem> list;

    static const RecordType kRecord;
};

}  // namespace CHATTING
