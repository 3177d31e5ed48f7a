#pragma once

#include <cstddef>
#include <vector>

constexpr size_t kNotWalked = -1;

// A list that may change while it is walked: who leaves makes a gap, which is closed after the walk, and who
// comes waits for the next walk. An item carries its place in a field of its own, `mWalkIndex`.
template <class T>
class WalkList {
  public:
    void Add(T* item) {
        if (item->mWalkIndex != kNotWalked) return;
        item->mWalkIndex = mItems.size();
        mItems.push_back(item);
    }

    void Remove(T* item) {
        if (item->mWalkIndex == kNotWalked) return;
        mItems[item->mWalkIndex] = nullptr;
        item->mWalkIndex = kNotWalked;
    }

    template <class F>
    void Walk(F&& step) {
        for (size_t i = 0, count = mItems.size(); i < count; ++i)
            if (mItems[i]) step(*mItems[i]);
        CloseGaps();
    }

  private:
    void CloseGaps() {
        size_t kept = 0;
        for (T* item : mItems) {
            if (!item) continue;
            item->mWalkIndex = kept;
            mItems[kept++] = item;
        }
        mItems.resize(kept);
    }

    std::vector<T*> mItems;
};
