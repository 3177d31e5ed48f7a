/*
 * Ties the members of the chat records to their JSON keys, and turns a help message from the form
 * it travels in into the one to show. Reading a record leaves its base64 text as it came, so
 * whoever fills an item calls Decode, and just once: a second call would decode plain text.
 */
#include "social/chat_message.h"

#include "base/byte_util.h"
#include "base/format.h"
#include "base/text.h"

namespace CHATTING {

const RecordType CChatMessage::kRecord{"CChatMessage",
                                       {{"id", &CChatMessage::id},
                                        {"ff", &CChatMessage::ff},
                                        {"gk", &CChatMessage::gk},
                                        {"uid", &CChatMessage::uid},
                                        {"nm", &CChatMessage::nm},
                                        {"msg", &CChatMessage::msg}}};

const RecordType CHelpChatItem::kRecord{"CHelpChatItem",
                                        {{"idx", &CHelpChatItem::idx},
                                         {"tivanne", &CHelpChatItem::tivanne},
                                         {"uname", &CHelpChatItem::uname},
                                         {"chat", &CHelpChatItem::chat},
                                         {"regdate", &CHelpChatItem::regdate},
                                         {"ec", &CHelpChatItem::ec}}};

const RecordType CHelpChatList::kRecord{"CHelpChatList", {{"list", &CHelpChatList::list}}};

void CHelpChatItem::Decode() {
    uname = CByteUtil::FromBase64UTF8(uname);
    chat = CByteUtil::FromBase64UTF8(chat);
    size_t middle = regdate.find('T');
    if (middle == regdate.npos) return;
    // The parts are views into regdate. Format builds the new text from them before the assignment
    // replaces what they point to.
    std::string_view whole = regdate;
    std::vector<std::string_view> date = Split(whole.substr(0, middle), '-');
    std::vector<std::string_view> time = Split(whole.substr(middle + 1), ':');
    // YYYY-05-17T20:41:09 becomes 05/17 20:41. With fewer parts the text stays as it came.
    if (date.size() >= 3 && time.size() >= 3)
        regdate = Format("{0}/{1} {2}:{3}", date[1], date[2], time[0], time[1]);
}

}  // namespace CHATTING
