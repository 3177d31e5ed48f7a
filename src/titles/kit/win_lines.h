#pragma once

#include <span>

#include "engine/text/text.h"
#include "foundation/asset_info.h"
#include "rules/line_run.h"
#include "slot/line_manager.h"
#include "titles/kit/slot_title.h"

// The lines that a title shows over its reels, one win at a time, with what it pays over its first cell.
class CWinLines {
  public:
    CWinLines(const LineStyle& style, DrawnLines form) : mStyle(style), mForm(form), mDrawer(style.ways) {}
    // `credit` may be none.
    void Init(Object* parent, const CAssetInfo& asset, std::vector<Vec2> centers,
              std::span<const CPayline5x3> paylines, Text* credit);

    void Show(const LineWin& win);  // one without a line as boxes alone
    void ShowReels(int line, int reelMask, int64_t credit);
    void Hide();

  private:
    PAYLINE_UTIL::CLineManager::Look MakeLook(const CAssetInfo& asset, size_t lines) const;
    void ShowReady(int line);
    void ShowCredit(int cell, int64_t credit);

    const LineStyle& mStyle;
    DrawnLines mForm;
    PAYLINE_UTIL::CLineManager mDrawer;
    std::vector<Ref<Object>> mReady;
    std::vector<Vec2> mCenters;
    Ref<Text> mCredit;
};
