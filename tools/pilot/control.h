#pragma once

#include <optional>
#include <string>
#include <vector>

// Tells the local server what happens next: "spin free", "spin win 100", "answer late 3" ... Answers what
// went wrong, or nothing.
std::optional<std::string> SteerServer(const std::string& address, const std::vector<std::string>& words);

// What the server keeps for the newest player; none when it doesn't answer.
struct Balances {
    long long credit = 0, rubies = 0;
};
std::optional<Balances> ServerBalances(const std::string& address);

// The fields of the last request to this operation, as they came: info={"ep":"...",...}
std::optional<std::string> LastRequest(const std::string& address, const std::string& path);

// A script has no way to write a double quote, so a single one stands for it.
std::string WithDoubleQuotes(std::string text);
