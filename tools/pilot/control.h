#pragma once

#include <optional>
#include <string>
#include <vector>

// Tells the local server what happens next: "spin free", "spin win 100", "answer late 3" ... Answers what
// went wrong, or nothing.
std::optional<std::string> SteerServer(const std::string& address, const std::vector<std::string>& words);

// The credit that the server keeps for the newest player; none when it doesn't answer.
std::optional<long long> ServerCredit(const std::string& address);
