#pragma once

#include <string>
#include <vector>

#include "bundler/problems.h"
#include "bundler/variables.h"

// What the title.txt of each slot title says: a name and its value on each line. `folder` is that of the
// title.
struct TitleFacts {
    std::string file;
    Variables facts;
};
std::vector<TitleFacts> ReadTitles(const std::string& contentFolder);

// The code of each title's game, by the name of its folder: code="{Fostrel}".
Variables TitleCodes(const std::string& contentFolder);

// What a title pays, for the texts of its pay table: the server's own numbers, out of its tables "score" and
// "payrows". Of a row "bell" there are {bell.five}, a single number, {bell.pays}, all of them with the best
// first, and {bell.lower}, the same without the best, where that is a jackpot.
void ReadPays(const std::string& table, Variables& pays, Problems& problems);
