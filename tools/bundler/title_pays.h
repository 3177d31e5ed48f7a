#pragma once

#include <string>

#include "bundler/problems.h"
#include "bundler/variables.h"

// What a title pays, for the texts of its pay table: the server's own numbers, out of its table "score". Of a
// row "bell" there are {bell.five}, a single number, {bell.pays}, all of them with the best first, and
// {bell.lower}, the same without the best, where that is a jackpot.
Variables ReadPays(const std::string& scoreFile, Problems& problems);
