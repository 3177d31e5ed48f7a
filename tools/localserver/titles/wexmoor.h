#pragma once

#include "titles/classic.h"
#include "titles/wexmoor/rules.h"

// Wexmoor, and Domarik with the same rules.
class WexmoorTitle : public ClassicTitle<CWexmoor5Result> {
  public:
    WexmoorTitle() : ClassicTitle(kWexmoorTables) {}

    std::vector<int> PoolStarts() const override { return {1000}; }
};
