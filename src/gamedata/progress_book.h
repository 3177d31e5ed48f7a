#pragma once

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "gamedata/achievement_info.h"

// All achievements or all missions: what the server has defined, and the player's row for each.
template <class Row>
class ProgressBook {
  public:
    std::vector<CAchievementInfo> infos;
    std::vector<Row> rows;

    // What the server has. Whatever was counted here since the last report is still to be told.
    void Take(std::vector<CAchievementInfo> newInfos, std::vector<Row> newRows) {
        infos = std::move(newInfos);
        const std::vector<Row> former = std::exchange(rows, std::move(newRows));
        for (const CAchievementInfo& info : infos)
            FindOrAdd(info.code);
        for (const Row& old : former) {
            Row* row = Find(old.code);
            if (!row) continue;
            row->addCount = old.addCount;
            row->sent = old.sent;
        }
    }

    const CAchievementInfo* FindInfo(int code) const {
        auto found = std::ranges::find(infos, code, &CAchievementInfo::code);
        return found == infos.end() ? nullptr : &*found;
    }
    Row* Find(int code) {
        auto found = std::ranges::find(rows, code, &Row::code);
        return found == rows.end() ? nullptr : &*found;
    }
    Row& FindOrAdd(int code) {
        if (Row* row = Find(code)) return *row;
        rows.emplace_back().code = code;
        return rows.back();
    }

    // The report of everything counted since the last one, empty without any: `write` gives a row's numbers.
    template <class Write>
    std::string TakePending(Write write) {
        std::string text;
        for (Row& row : rows) {
            if (row.addCount <= 0) continue;
            text += (text.empty() ? "" : "/") + write(row);
            row.sent = std::exchange(row.addCount, 0);
        }
        return text;
    }
    void Settle(bool isHeard) {
        for (Row& row : rows) {
            if (isHeard) {
                row.sent = 0;
            } else {
                row.PutBack();
            }
        }
    }
};
