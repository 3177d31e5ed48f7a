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

// What a title pays or a thing costs, as the layouts show it: the server's own figures, out of its tables
// "score", "payrows" and "shop". Of a row "bell" there are {bell.five}, a single one, {bell.pays}, all
// numbers with the best first, and {bell.lower}, the same without the best, where that is a jackpot.
void ReadFigures(const std::string& table, Variables& figures, Problems& problems);
