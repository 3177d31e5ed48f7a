/*
 * Turns JSON text into a tree of values and back, and converts single values for callers. Parse
 * runs nlohmann's event parser, whose events JsonBuilder assembles on a stack; Dump goes through
 * the recursive Write. Lookups go through Items and Entries, which answer a value of the wrong
 * kind with something empty, so chained reads need no checks. The references they give point into
 * the tree and may not outlive a change to it.
 */
#include "base/json.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

#include "base/format.h"
#include "base/number_text.h"
#include "base/utf8.h"

// Builds a value from the parser's events. A container is moved into its parent when it closes.
class JsonBuilder : public nlohmann::json_sax<nlohmann::json> {
  public:
    explicit JsonBuilder(size_t maxDepth) : mMaxDepth(maxDepth) {}

    Json TakeRoot() { return std::move(mRoot); }

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(int64_t value) override { return Add(value); }
    // The parser reports whole numbers without a minus here. Up to 9223372036854775807 they stay
    // exact; above that they become doubles.
    bool number_unsigned(uint64_t value) override {
        return std::in_range<int64_t>(value) ? Add(value) : Add(static_cast<double>(value));
    }
    bool number_float(double value, const std::string&) override { return Add(value); }
    bool string(std::string& value) override { return Add(std::move(value)); }
    // No JSON text holds binary data. A false from an event ends the parse.
    bool binary(nlohmann::json::binary_t&) override { return false; }

    bool start_object(size_t) override { return Open(Json::Object()); }
    bool start_array(size_t) override { return Open(Json::Array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(std::string& key) override {
        // Waits in its object until the value is complete, even while a nested container is built
        // above it.
        mOpen.back().key = std::move(key);
        return true;
    }

    bool parse_error(size_t, const std::string&, const nlohmann::detail::exception&) override {
        return false;
    }

  private:
    struct Container {
        Json value;
        std::string key;  // of the member that comes next
    };

    bool Open(Json container) {
        // At `maxDepth` 1, "[1]" is read and "[[1]]" refused. For a parsed value this also bounds
        // the recursion of Write.
        if (mOpen.size() == mMaxDepth) return false;
        mOpen.push_back({std::move(container), {}});
        return true;
    }

    bool Close() {
        Json closed = std::move(mOpen.back().value);
        // Popped first: Add must find the parent on top, not the container that just closed.
        mOpen.pop_back();
        return Add(std::move(closed));
    }

    bool Add(Json value) {
        if (mOpen.empty()) {
            mRoot = std::move(value);
        } else if (auto* members = std::get_if<Json::Members>(&mOpen.back().value.mValue)) {
            // A repeated name is kept here, and FindMember decides between the two.
            members->emplace_back(std::move(mOpen.back().key), std::move(value));
        } else {
            std::get<Json::List>(mOpen.back().value.mValue).push_back(std::move(value));
        }
        return true;
    }

    size_t mMaxDepth;
    std::vector<Container> mOpen;
    Json mRoot;
};

namespace {

// Lookups return a reference, so a missing value needs an object that outlives the call.
const Json kNull;

// What isn't UTF-8 is replaced: one cut-off name would make the whole text unreadable.
void WriteText(std::string& out, std::string_view text) {
    constexpr std::string_view escaped = "\"\\\b\f\n\r\t";
    constexpr std::string_view letters = "\"\\bfnrt";
    out += '"';
    for (const char c : CleanUtf8(text)) {
        // `escaped` and `letters` run in step: a line feed is at 4 in one, its n at 4 in the
        // other.
        if (const size_t i = escaped.find(c); i != escaped.npos) {
            out.append({'\\', letters[i]});
        } else if (static_cast<unsigned char>(c) < 0x20) {
            // The unsigned test keeps out bytes of 0x80 and more, which are negative where char is
            // signed. 0x1f gives 1 and f, hence u001f.
            out.append("\\u00").append({"01"[c >> 4], "0123456789abcdef"[c & 15]});
        } else {
            out += c;
        }
    }
    out += '"';
}

// A whole number keeps its ".0", so that it is read again as what it was.
void WriteDouble(std::string& out, double value) {
    if (!std::isfinite(value)) {
        out += "null";
        return;
    }
    const std::string text = Format("{0}", value);
    out += text;
    // "5" becomes "5.0"; "1e+20" is read as a double already.
    if (text.find_first_of(".e") == text.npos) out += ".0";
}

// The last member of the name, as in a text that holds it twice.
template <class Members>
auto* FindMember(Members& members, std::string_view key) {
    const auto found =
        std::find_if(members.rbegin(), members.rend(), [&](auto& entry) { return entry.first == key; });
    return found == members.rend() ? nullptr : &found->second;
}

}  // namespace

std::optional<Json> Json::Parse(std::string_view text, size_t maxDepth) {
    JsonBuilder builder(maxDepth);
    if (!nlohmann::json::sax_parse(text, &builder)) return std::nullopt;
    return builder.TakeRoot();
}

std::string Json::Dump() const {
    std::string out;
    Write(out);
    return out;
}

void Json::Write(std::string& out) const {
    if (IsNull()) {
        out += "null";
    } else if (const auto* flag = std::get_if<bool>(&mValue)) {
        out += *flag ? "true" : "false";
    } else if (const auto* number = std::get_if<int64_t>(&mValue)) {
        out += Format("{0}", *number);
    } else if (const auto* real = std::get_if<double>(&mValue)) {
        WriteDouble(out, *real);
    } else if (const auto* text = std::get_if<std::string>(&mValue)) {
        WriteText(out, *text);
    } else if (IsArray()) {
        out += '[';
        for (const Json& item : Items()) {
            // True for all but the first item: a written value never ends in an opening bracket,
            // as texts end in a quote.
            if (out.back() != '[') out += ',';
            item.Write(out);
        }
        out += ']';
    } else {
        out += '{';
        for (const auto& [key, value] : Entries()) {
            if (out.back() != '{') out += ',';
            WriteText(out, key);
            out += ':';
            value.Write(out);
        }
        out += '}';
    }
}

Json& Json::Set(std::string_view key, Json value) {
    // Whatever is no object gives way, an array or a text as well as a null.
    if (!IsObject()) mValue = Members();
    auto& members = std::get<Members>(mValue);
    // A present name keeps its place in the order; of two, the last is replaced, the one that Find
    // returns.
    if (Json* present = FindMember(members, key)) {
        *present = std::move(value);
    } else {
        members.emplace_back(key, std::move(value));
    }
    return *this;
}

Json& Json::Push(Json value) {
    if (!IsArray()) mValue = List();
    std::get<List>(mValue).push_back(std::move(value));
    return *this;
}

const Json* Json::Find(std::string_view key) const {
    return FindMember(Entries(), key);
}

const Json& Json::operator[](std::string_view key) const {
    const Json* found = Find(key);
    return found ? *found : kNull;
}

const Json& Json::At(size_t index) const {
    return index < Items().size() ? Items()[index] : kNull;
}

size_t Json::Size() const {
    return IsObject() ? Entries().size() : Items().size();
}

const Json::List& Json::Items() const {
    static const List kNone;
    const auto* items = std::get_if<List>(&mValue);
    return items ? *items : kNone;
}

const Json::Members& Json::Entries() const {
    static const Members kNone;
    const auto* members = std::get_if<Members>(&mValue);
    return members ? *members : kNone;
}

std::string Json::AsText(std::string_view otherwise) const {
    auto text = ToText();
    return text ? std::move(*text) : std::string(otherwise);
}

std::optional<int64_t> Json::ToInt() const {
    if (const auto* number = std::get_if<int64_t>(&mValue)) return *number;
    if (const auto* text = std::get_if<std::string>(&mValue)) return ReadInteger(*text);
    const auto* real = std::get_if<double>(&mValue);
    // Here 3.0 gives 3 and 3.5 none. The upper bound is strict since 2^63 no longer fits, while
    // -2^63 does; NaN equals nothing, so it fails the comparison with its trunc.
    const bool isWhole = real && *real == std::trunc(*real) && *real >= -0x1p63 && *real < 0x1p63;
    return isWhole ? std::optional(static_cast<int64_t>(*real)) : std::nullopt;
}

std::optional<double> Json::ToDouble() const {
    if (const auto* real = std::get_if<double>(&mValue)) return *real;
    // Beyond 2^53 a double can't hold each whole number, so ToInt is the exact way.
    if (const auto* number = std::get_if<int64_t>(&mValue)) return static_cast<double>(*number);
    if (const auto* text = std::get_if<std::string>(&mValue)) return ReadReal(*text);
    return std::nullopt;
}

std::optional<bool> Json::ToBool() const {
    if (const auto* flag = std::get_if<bool>(&mValue)) return *flag;
    if (const auto* number = std::get_if<int64_t>(&mValue)) return *number != 0;
    const auto* text = std::get_if<std::string>(&mValue);
    // Only these spellings count: the text "1" and the real 1.0 give none, and AsBool then its
    // default.
    if (text && (*text == "true" || *text == "True")) return true;
    if (text && (*text == "false" || *text == "False")) return false;
    return std::nullopt;
}

std::optional<std::string> Json::ToText() const {
    if (const auto* text = std::get_if<std::string>(&mValue)) return *text;
    // Capitalised, unlike in Write, and ToBool reads it back.
    if (const auto* flag = std::get_if<bool>(&mValue)) return *flag ? "True" : "False";
    if (const auto* number = std::get_if<int64_t>(&mValue)) return Format("{0}", *number);
    if (const auto* real = std::get_if<double>(&mValue)) return Format("{0}", *real);
    return std::nullopt;
}
