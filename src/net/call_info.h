#pragma once

#include <concepts>
#include <initializer_list>
#include <string>
#include <string_view>

#include "base/json.h"
#include "engine/web/http.h"
#include "net/call_spec.h"

// What a request sends. Usually the operation's own keys in the order given here, all as text:
//
//     {{"ac", avatarCode}, {"rt", requestType}}
//
// Keys that may be missing are added one by one.
class CallInfo {
  public:
    struct Key {
        Key(std::string_view name, std::string_view value) : name(name), value(value) {}
        Key(std::string_view name, std::integral auto value) : name(name), value(std::to_string(value)) {}
        std::string name;
        std::string value;
    };

    CallInfo() : mJson(Json::Object()) {}
    CallInfo(std::initializer_list<Key> keys);
    template <class T>
    CallInfo& Add(std::string_view name, const T& value) {
        return Add(Key(name, value));
    }
    CallInfo& AddGameKey();                               // for operations that send it among their own keys
    CallInfo& AddUserName(std::string_view name = "un");  // when the player has one

    static CallInfo Text(std::string text);   // a fixed text in place of the keys
    static CallInfo Record(Json record);      // values keep their types; the session keys come first
    static CallInfo Form(FormFields fields);  // plain form fields and nothing else

    FormFields MakeForm(SessionKeys keys) const;

  private:
    CallInfo& Add(const Key& key);

    Json mJson;
    FormFields mForm;  // ready made, in place of mJson
};
