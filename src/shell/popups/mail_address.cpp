/*
 * Decides by form alone whether a text can be a mail address. IsMailAddress splits it at the last
 * "@"; the name must then be quoted or plain, and the host a bracketed number address or a dotted
 * name.
 */
#include "shell/popups/mail_address.h"

#include <algorithm>
#include <vector>

#include "base/text.h"

namespace {

constexpr std::string_view kSigns = "-!#$%&'*+/=?^`{}|~_";
constexpr size_t kMinLast = 2, kMaxLast = 24;

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

// Compares plain ranges, so letters outside ASCII never count, whatever the locale.
bool IsAlphanumeric(char c) {
    return IsDigit(c) || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
}

bool HasPlainEnds(std::string_view text) {
    return !text.empty() && IsAlphanumeric(text.front()) && IsAlphanumeric(text.back());
}

// Three characters mean at least one between the quotes. A backslash before the last quote would
// escape it and leave the name open.
bool IsQuotedName(std::string_view name) {
    return name.size() >= 3 && name.front() == '"' && name.back() == '"' && name[name.size() - 2] != '\\';
}

// "first.last+tag" passes; "a..b" fails for its double dot and ".a" for its first character.
bool IsPlainName(std::string_view name) {
    return HasPlainEnds(name) && name.find("..") == name.npos && std::ranges::all_of(name, [](char c) {
               return IsAlphanumeric(c) || c == '.' || kSigns.find(c) != kSigns.npos;
           });
}

// [192.168.0.1]
bool IsAddressInBrackets(std::string_view host) {
    if (host.size() < 2 || host.front() != '[' || host.back() != ']') return false;
    std::vector<std::string_view> groups = Split(host.substr(1, host.size() - 2), '.');
    return groups.size() == 4 && std::ranges::all_of(groups, [](std::string_view group) {
               return !group.empty() && group.size() <= 3 && std::ranges::all_of(group, IsDigit);
           });
}

bool IsLabel(std::string_view label, bool underscores) {
    return !label.empty() && IsAlphanumeric(label.front()) && std::ranges::all_of(label, [=](char c) {
        return IsAlphanumeric(c) || c == '-' || (underscores && c == '_');
    });
}

// Takes at least two labels, so "localhost" fails. In "my_host.com" the underscore is allowed, but
// the last label may not have one and needs 2 to 24 characters.
bool IsHostName(std::string_view host) {
    std::vector<std::string_view> labels = Split(host, '.');
    if (labels.size() < 2) return false;
    std::string_view last = labels.back();
    labels.pop_back();
    return last.size() >= kMinLast && last.size() <= kMaxLast && HasPlainEnds(last) && IsLabel(last, false) &&
           std::ranges::all_of(labels, [](std::string_view label) { return IsLabel(label, true); });
}

}  // namespace

bool IsMailAddress(std::string_view text) {
    // The last one counts because a quoted name may hold an "@" itself, as in "a@b"@example.com.
    size_t at = text.rfind('@');
    if (at == text.npos) return false;
    std::string_view name = text.substr(0, at), host = text.substr(at + 1);
    return (IsQuotedName(name) || IsPlainName(name)) && (IsAddressInBrackets(host) || IsHostName(host));
}
