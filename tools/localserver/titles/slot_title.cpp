#include "titles/slot_title.h"

#include <algorithm>
#include <cctype>
#include <sstream>
#include <stdexcept>

#include "base/byte_util.h"
#include "base/file.h"
#include "base/format.h"
#include "base/string_parser.h"

namespace {

constexpr int kRows = 3;
constexpr int kMostFreeSpins = 100;  // of one series

std::string ReadTable(const std::string& folder, std::string_view name) {
    std::string path = Format("{0}/{1}.txt", folder, name);
    if (auto text = ReadFile(path)) return *text;
    throw std::runtime_error("can't read " + path);
}

// "01210", the line's row on each reel, as the marks of all cells that the client reads.
std::string MarkCells(const std::string& rows) {
    std::string marks;
    for (int row = 0; row < kRows; row++)
        for (char digit : rows)
            marks += digit == '0' + row ? "1 " : "0 ";
    return marks;
}

int FindSymbol(const SlotTables& tables, std::string name) {
    std::ranges::transform(name, name.begin(), [](unsigned char c) { return char(std::toupper(c)); });
    auto found = std::ranges::find(tables.scores, name, &SymbolScore::symbol);
    if (found == tables.scores.end()) throw std::runtime_error("reels: no symbol " + name);
    return int(found - tables.scores.begin());
}

}  // namespace

SlotTitle::SlotTitle(int gameCode, std::string name, const SlotTableFormat& format)
    : gameCode_(gameCode), name_(std::move(name)), format_(format) {}

void SlotTitle::Load(const std::string& folder) {
    Json data = Json::Object();
    auto add = [&](std::string_view name, const std::string& text) {
        data.Set(CByteUtil::ToBase64UTF8(name), CByteUtil::ToBase64UTF8(text));
    };
    add("score", ReadTable(folder, "score"));
    add("bet", ReadTable(folder, "bet"));
    std::istringstream lines(ReadTable(folder, "paylines"));
    std::string rows;
    for (int line = 1; lines >> rows; line++)
        add(Format("pay{0}", line), MarkCells(rows));
    gameData_ = data.Dump();
    if (!ParseSlotTables(gameData_, format_, tables_) || tables_.bets.empty())
        throw std::runtime_error("broken tables in " + folder);
    LoadReels(ReadTable(folder, "reels"));
}

// Rows of "paid" or "free", one quoted strip for each reel, and the end mark.
void SlotTitle::LoadReels(const std::string& text) {
    CStringParser parser;
    if (!parser.ParseFromMemory(text) || !parser.SkipDefaultHeader())
        throw std::runtime_error(name_ + ": reels without a header");
    while (auto kind = parser.GetString()) {
        ReelSet reels;
        for (auto strip = parser.GetString(); strip && *strip != "end"; strip = parser.GetString()) {
            std::istringstream names(*strip);
            Strip& symbols = reels.emplace_back();
            for (std::string name; names >> name;)
                symbols.push_back(FindSymbol(tables_, name));
            if (int(symbols.size()) < kRows) throw std::runtime_error(name_ + ": a reel is too short");
        }
        if (*kind == "free") {
            freeReels_ = std::move(reels);
        } else {
            sets_.push_back(std::move(reels));
        }
    }
    if (sets_.empty()) throw std::runtime_error(name_ + ": no reels");
    if (freeReels_.empty()) freeReels_ = sets_.front();
}

SlotTitle::Outcome SlotTitle::Spin(int betIndex, int reelSet, const Wish& wish,
                                   std::mt19937_64& random) const {
    const ReelSet& reels = sets_[reelSet >= 0 && reelSet < ReelSets() ? size_t(reelSet) : 0];
    std::vector<SlotScreen> series = DealSeries(reels, wish, random);
    Outcome outcome;
    outcome.freeSpins = int(series.size()) - 1;
    outcome.values = {outcome.freeSpins, int64_t(series.size())};
    for (SlotScreen& screen : series) {
        screen.winCredit *= tables_.BetCost(betIndex);
        outcome.won += screen.winCredit;
        Write(screen, outcome.values);
    }
    return outcome;
}

void SlotTitle::Write(const SlotScreen& screen, std::vector<int64_t>& values) const {
    WriteSlotScreen(screen, values);
}

// The paid screen and behind it all free spins that it wins, those won inside included.
std::vector<SlotScreen> SlotTitle::DealSeries(const ReelSet& reels, const Wish& wish,
                                              std::mt19937_64& random) const {
    std::vector<SlotScreen> series = {DealPaid(reels, wish, random)};
    int total = series[0].freeGameCount;
    for (int played = 0; played < total; played++) {
        bool wantsMore = wish.more && played == 1;
        series.push_back(DealUntil(freeReels_, random, [&](const SlotScreen& screen) {
            return total + screen.freeGameCount <= kMostFreeSpins && (!wantsMore || screen.freeGameCount > 0);
        }));
        series.back().isFreespin = true;
        total += series.back().freeGameCount;
    }
    return series;
}

SlotScreen SlotTitle::DealPaid(const ReelSet& reels, const Wish& wish, std::mt19937_64& random) const {
    switch (wish.kind) {
        case Wish::Free:
            return DealUntil(reels, random,
                             [](const SlotScreen& screen) { return screen.freeGameCount > 0; });
        case Wish::Lose:
            return DealUntil(reels, random, [](const SlotScreen& screen) {
                return screen.winCredit == 0 && screen.freeGameCount == 0;
            });
        case Wish::Win:
            return SmallestWin(int64_t(wish.times) * format_.lines);
        case Wish::Screen: {
            SlotScreen screen;
            screen.symbols = wish.symbols;
            Judge(screen);
            return screen;
        }
        case Wish::Any:
            break;
    }
    return Deal(reels, random);
}

SlotScreen SlotTitle::Deal(const ReelSet& reels, std::mt19937_64& random) const {
    SlotScreen screen;
    screen.symbols.resize(reels.size() * kRows);
    for (size_t reel = 0; reel < reels.size(); reel++) {
        const Strip& strip = reels[reel];
        size_t stop = random() % strip.size();
        for (size_t row = 0; row < kRows; row++)
            screen.symbols[row * reels.size() + reel] = strip[(stop + row) % strip.size()];
    }
    Judge(screen);
    return screen;
}

template <class Accept>
SlotScreen SlotTitle::DealUntil(const ReelSet& reels, std::mt19937_64& random, Accept accept) const {
    constexpr int kTries = 1'000'000;
    for (int i = 0; i < kTries; i++) {
        SlotScreen screen = Deal(reels, random);
        if (accept(screen)) return screen;
    }
    throw std::runtime_error(name_ + ": the reels never give such a screen");
}

// Of screens on which one symbol stands in plain shapes, the one with the smallest win of at least
// `lineBets`; the highest there is when none reaches it.
SlotScreen SlotTitle::SmallestWin(int64_t lineBets) const {
    if (winLadder_.empty()) winLadder_ = BuildWinLadder();
    auto found = std::ranges::lower_bound(winLadder_, lineBets, {}, &SlotScreen::winCredit);
    return found == winLadder_.end() ? winLadder_.back() : *found;
}

std::vector<SlotScreen> SlotTitle::BuildWinLadder() const {
    constexpr unsigned kShapes[] = {0b000, 0b010, 0b001, 0b111};  // the symbol's rows on one reel
    size_t reels = sets_.front().size();
    std::vector<SlotScreen> ladder;
    for (int symbol = 0; symbol < int(tables_.scores.size()); symbol++) {
        std::vector<int> others = PlainSymbolsBut(symbol);
        for (size_t pattern = 0; pattern < size_t(1) << (2 * reels); pattern++) {
            SlotScreen screen;
            for (size_t cell = 0; cell < reels * kRows; cell++) {
                size_t reel = cell % reels, row = cell / reels;
                bool isThere = kShapes[pattern >> (2 * reel) & 3] >> row & 1;
                // Neighbouring reels never share one of the others, so these win nothing.
                size_t other = (2 * ((reel / 2 + row) % (others.size() / 2)) + reel % 2);
                screen.symbols.push_back(isThere ? symbol : others[other]);
            }
            Judge(screen);
            if (screen.winCredit > 0 && screen.freeGameCount == 0) ladder.push_back(std::move(screen));
        }
    }
    std::ranges::stable_sort(ladder, {}, &SlotScreen::winCredit);
    auto doubles = std::ranges::unique(ladder, {}, &SlotScreen::winCredit);
    ladder.erase(doubles.begin(), doubles.end());
    return ladder;
}

std::vector<int> SlotTitle::PlainSymbolsBut(int symbol) const {
    std::vector<int> plain;
    for (int i = 0; i < int(tables_.scores.size()); i++)
        if (i != symbol && tables_.TypeOf(i) == PLAIN) plain.push_back(i);
    return plain;
}
