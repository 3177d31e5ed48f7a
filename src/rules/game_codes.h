#pragma once

// The card games' codes in requests and in the server's table of games. A slot title's code stands in its
// record.
constexpr int kBlackjackCode = 42;
constexpr int kVideoPokerCode = 45;
