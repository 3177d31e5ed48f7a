/*
 * Loads the server's static tables with one request and looks up rows in them by a linear search.
 * A usable answer replaces all tables together. Pointers from FindLevel and FindGame lead into
 * these tables, so they are valid only until the next successful load or Clear.
 */
#include "net/struct_manager.h"

#include <algorithm>

#include "base/format.h"
#include "base/log.h"
#include "net/url_info.h"

namespace {

constexpr CallSpec kLoadTables{
    .path = CURLInfo::GAMESTRUCTDATA_URL, .succeeds = IsAnyRet, .sessionErrors = false};

template <class Row, class Value>
const Row* FindRow(const std::vector<Row>& rows, Value Row::*column, Value value) {
    // With duplicate rows the first one wins.
    auto row = std::ranges::find(rows, value, column);
    return row == rows.end() ? nullptr : &*row;
}

}  // namespace

CStructManager& CStructManager::GetInstance() {
    static CStructManager instance;
    return instance;
}

void CStructManager::LoadStruct(OnRequestResult1 callback) {
    mLoad.Call(kLoadTables, CallInfo::Text("n"), std::move(callback), [this](ServerAnswer& answer) {
        auto tables = answer.Map<CStructResult>();
        // Without games nothing could be started, whatever the answer says about itself.
        if (!tables || tables->struct_game.empty()) return false;
        // Reached only with usable tables, so a failed load keeps the earlier ones.
        mStruct = std::move(*tables);
        return true;
    });
}

const CStructLevel* CStructManager::FindLevel(int level) const {
    return FindRow(mStruct.struct_level, &CStructLevel::ulevel, level);
}

const CStructGame* CStructManager::FindGame(int gameCode) const {
    const CStructGame* row = FindRow(mStruct.struct_game, &CStructGame::gamecode, gameCode);
    if (!row) LogWarn(Format("the server's table of games has no game {0}", gameCode));
    return row;
}

int CStructManager::GetLevelReward(int level) const {
    // A level without a row counts as 0 coins, so a gap in the table doesn't stop the sum in
    // GetLevelRewards.
    const CStructLevel* row = FindLevel(level);
    return row ? row->reward_count1 : 0;
}

int64_t CStructManager::GetLevelRewards(int after, int upTo) const {
    int64_t coins = 0;
    // The level already reached is left out: after 3 and up to 5 adds the rewards of 4 and 5. If
    // upTo isn't above after, the sum is 0.
    for (int level = after + 1; level <= upTo; level++)
        coins += GetLevelReward(level);
    return coins;
}

void CStructManager::Clear() {
    // Drops the request as well, or its answer could fill the tables again after they were
    // emptied.
    mLoad.Clear();
    mStruct = {};
}
