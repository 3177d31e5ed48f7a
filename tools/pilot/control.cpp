/*
 * Turns the words of a script into a JSON command, posts it to the server's control address and
 * reads the reply. SteerServer picks an Ask function by the first word and puts a failure into
 * words for the script. ServerBalances and LastRequest go through Inquire instead, which makes one
 * empty answer of a failed transfer, an unreadable reply and a refusal.
 */
#include "control.h"

#include <curl/curl.h>

#include <algorithm>

#include "base/format.h"
#include "base/json.h"

namespace {

using Words = std::vector<std::string>;

struct Request {
    std::string command;
    Json values = Json::Object();
};

// A missing word reads as empty, so the Ask functions may look past the end of a short command.
std::string Word(const Words& words, size_t index) {
    return index < words.size() ? words[index] : std::string();
}

// free [more | full] | lose | win N [more] | screen 0 1 2 ... (15 symbols, row by row) [full]
Request AskSpin(const Words& words) {
    Request request{"spin"};
    std::string outcome = Word(words, 1);
    request.values.Set("outcome", outcome);
    // There is a last word for sure, since SteerServer comes here only when the first one is
    // "spin".
    request.values.Set("more", words.back() == "more");
    request.values.Set("full", words.back() == "full");
    if (outcome == "win") request.values.Set("times", Word(words, 2));
    if (outcome == "screen") {
        Json symbols = Json::Array();
        for (size_t i = 2; i < words.size() && words[i] != "full"; i++)
            symbols.Push(words[i]);
        request.values.Set("symbols", symbols);
    }
    return request;
}

// set KEY VALUE | drop KEY, and behind it the path. A value that is no JSON is a text.
Request AskEdit(const Words& words) {
    const bool hasValue = Word(words, 1) == "set";
    Request request{"edit"};
    // A value stands between key and path, so "answer set KEY VALUE PATH" has its path at index 4
    // and "answer drop KEY PATH" at 3.
    request.values.Set("key", Word(words, 2)).Set("path", Word(words, hasValue ? 4 : 3));
    const std::string value = Word(words, 3);
    // {'a':1} is read as an object. A word that doesn't parse is kept as it was written, with its
    // single quotes.
    if (hasValue) request.values.Set("value", Json::Parse(WithDoubleQuotes(value)).value_or(Json(value)));
    return request;
}

// late N | lost | broken | ret N, and behind it the path of the operation, when not any
Request AskAnswer(const Words& words) {
    std::string kind = Word(words, 1);
    // Edits begin with the word "answer" too, but go to the server as a command of their own.
    if (kind == "set" || kind == "drop") return AskEdit(words);
    bool hasValue = kind == "late" || kind == "ret";
    Request request{"answer"};
    // The path moves with the value: "answer late 3 PATH" has it at index 3, "answer lost PATH" at
    // 2.
    request.values.Set("do", kind).Set("path", Word(words, hasValue ? 3 : 2));
    if (hasValue) request.values.Set("value", Word(words, 2));
    return request;
}

// Everything else is a command with pairs of names and values: player credit 500 level 9
Request AskPlainly(const Words& words) {
    Request request{Word(words, 0)};
    // Goes on only while a whole pair is left, so a last name without a value is not sent.
    for (size_t i = 1; i + 1 < words.size(); i += 2)
        request.values.Set(words[i], words[i + 1]);
    return request;
}

// libcurl may hand over the body in several pieces, so each is appended. Its element size is
// always 1, which makes the third argument the number of bytes. Returning another number than that
// would end the transfer as failed.
size_t Append(char* data, size_t, size_t length, void* text) {
    static_cast<std::string*>(text)->append(data, length);
    return length;
}

std::optional<std::string> Post(const std::string& url, const std::string& body) {
    CURL* curl = curl_easy_init();
    std::string answer;
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, long(body.size()));
    // libcurl keeps only the pointer, so the body has to live until the transfer is done.
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.c_str());
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Append);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, 10L);
    CURLcode result = curl_easy_perform(curl);
    curl_easy_cleanup(curl);
    // An HTTP error status still counts as a finished transfer here, and its body is returned like
    // any other. None means that the transfer itself failed, or took longer than ten seconds.
    return result == CURLE_OK ? std::optional(answer) : std::nullopt;
}

std::optional<Json> Inquire(const std::string& address, const std::string& command, const Json& values) {
    std::optional<std::string> text = Post(address + "/control/" + command, values.Dump());
    std::optional<Json> answer = text ? Json::Parse(*text) : std::nullopt;
    return answer && (*answer)["ok"].AsBool() ? answer : std::nullopt;
}

}  // namespace

// An empty return means success here, while for the two functions below it means failure.
std::optional<std::string> SteerServer(const std::string& address, const Words& words) {
    std::string name = Word(words, 0);
    Request request = name == "spin"     ? AskSpin(words)
                      : name == "answer" ? AskAnswer(words)
                                         : AskPlainly(words);
    std::optional<std::string> text = Post(address + "/control/" + request.command, request.values.Dump());
    if (!text) return "the local server doesn't answer";
    std::optional<Json> answer = Json::Parse(*text);
    // A reply that is no JSON is taken as the sign of an unknown command; a known one that fails
    // says why in "problem".
    if (!answer) return Format("the local server knows no command \"{0}\"", name);
    if ((*answer)["ok"].AsBool()) return std::nullopt;
    return (*answer)["problem"].AsText();
}

std::optional<Balances> ServerBalances(const std::string& address) {
    std::optional<Json> player = Inquire(address, "player", Json::Object());
    if (!player) return std::nullopt;
    return Balances{(*player)["credit"].AsInt(), (*player)["rubies"].AsInt()};
}

std::optional<std::string> LastRequest(const std::string& address, const std::string& path) {
    std::optional<Json> request = Inquire(address, "sent", Json::Object().Set("path", path));
    return request ? (*request)["text"].ToText() : std::nullopt;
}

std::string WithDoubleQuotes(std::string text) {
    std::ranges::replace(text, '\'', '"');
    return text;
}
