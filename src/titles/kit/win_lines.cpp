/*
 * Shows one win at a time, either by switching on a picture the machine already has or by driving
 * the line drawer. Init picks the way from mForm and must run first: only the drawn forms fill
 * mCenters, and while that is empty, Show and ShowReels keep away from the drawer. Show takes a
 * whole win, ShowReels a line and a mask, and both end in ShowCredit.
 */
#include "titles/kit/win_lines.h"

#include <algorithm>

#include "base/format.h"
#include "base/number_util.h"
#include "foundation/ui_util.h"
#include "rules/screen_index.h"

void CWinLines::Init(Object* parent, const CAssetInfo& asset, std::vector<Vec2> centers,
                     std::span<const CPayline5x3> paylines, Text* credit) {
    if (mForm == DrawnLines::None) return;
    if (mForm == DrawnLines::Ready) {
        // The names count from 1 and the indexes from 0: paylineIndex 0 shows the child named with
        // 1.
        for (size_t line = 1; line <= paylines.size(); line++)
            mReady.push_back(CUIUtil::FindChild(parent, Format(mStyle.ready, line)));
        return ShowReady(-1);
    }
    mCenters = std::move(centers);
    mCredit = credit;
    // MakeLook copies mCenters, so they have to be stored before this call.
    mDrawer.InitPayLine(parent, MakeLook(asset, paylines.size()));
    for (const CPayline5x3& line : paylines)
        mDrawer.AddPayLine(line.GetCells());
    Hide();
}

PAYLINE_UTIL::CLineManager::Look CWinLines::MakeLook(const CAssetInfo& asset, size_t lines) const {
    PAYLINE_UTIL::CLineManager::Look look{.box = mStyle.size,
                                          .centers = mCenters,
                                          .lineTemplate = asset.LoadTemplate(mStyle.lineTemplate),
                                          .hasPlates = mForm == DrawnLines::BoxesWithPlate};
    if (mForm != DrawnLines::LinesOnly) look.boxTemplate = asset.LoadTemplate(mStyle.boxTemplate);
    for (size_t line = 1; line <= lines; line++) {
        auto find = [&](const char* name) {
            return *name ? asset.LoadSprite(mStyle.atlas, Format(name, line)) : nullptr;
        };
        look.boxSprites.push_back(find(mStyle.boxSprite));
        look.lineSprites.push_back(find(mStyle.lineSprite));
        look.creditBoxSprites.push_back(find(mStyle.plateSprite));
    }
    return look;
}

void CWinLines::Show(const LineWin& win) {
    ShowReady(win.paylineIndex);
    if (mCenters.empty() || win.winSymbols.empty()) return;
    if (win.paylineIndex >= 0) return ShowReels(win.paylineIndex, win.GetWinSlotReelMask(), win.winCredit);
    // A win without a line has no first cell to go by, so the credit goes over a cell on its
    // leftmost reel; of several there, the first listed.
    int leftmost = *std::ranges::min_element(win.winSymbols, {}, CSCScreenIndex::ScreenIndexToReel);
    mDrawer.HideAllPayLine();
    mDrawer.ShowSpecifiedCell(win.winSymbols, leftmost);
    ShowCredit(leftmost, win.winCredit);
}

void CWinLines::ShowReels(int line, int reelMask, int64_t credit) {
    if (mCenters.empty()) return;
    mDrawer.MakePayLineDrawInfoByMask(line, mForm == DrawnLines::LinesOnly ? 0 : reelMask);
    mDrawer.ShowPayline(line);
    ShowCredit(mDrawer.GetPayLine(line).GetFirstCell(), credit);
}

void CWinLines::ShowCredit(int cell, int64_t credit) {
    if (!mCredit || cell < 0) return;
    mCredit->SetText(CNumberUtil::GetFormattedCredit(credit));
    mCredit->Owner()->SetPosition(mCenters[size_t(cell)] + Vec2{0, mStyle.creditY});
    CUIUtil::Show(mCredit, true);
}

void CWinLines::ShowReady(int line) {
    for (int i = 0; i < int(mReady.size()); i++)
        CUIUtil::Show(mReady[size_t(i)], i == line);
}

void CWinLines::Hide() {
    ShowReady(-1);
    mDrawer.HideAllPayLine();
    CUIUtil::Show(mCredit, false);
}
