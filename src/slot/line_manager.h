#pragma once

#include <vector>

#include "engine/bundles/template.h"
#include "engine/draw/image.h"
#include "slot/payline_style.h"

namespace PAYLINE_UTIL {

// Draws wins over the reels of a 5 x 3 screen: boxes on the cells of a payline and segments that join them,
// or boxes on any cells. It shows one win at a time, at once; the title decides which and when.
class CLineManager {
  public:
    struct Look {
        Vec2 box;                   // size of a cell's box
        std::vector<Vec2> centers;  // of the 15 cells, in the parent's space
        TemplateRef boxTemplate;    // its child "minibox" marks one cell; without it there are no boxes
        TemplateRef lineTemplate;   // one unit long
        bool hasPlates = true;      // without them "minibox" stays hidden
        std::vector<PictureRef> boxSprites, lineSprites,
            creditBoxSprites;  // by payline; the last may be none
    };

    explicit CLineManager(const PaylineStyle& style = kPlainPaylines) : mStyle(style) {}
    void InitPayLine(Object* parent, Look look);
    void AddPayLine(const std::array<int, 5>& cells) { mPaylines.push_back({cells}); }
    const CPaylineDefine& GetPayLine(int payline) const { return mPaylines[size_t(payline)]; }

    // What a payline shows from now on: a box on its first cells, or on those of the mask's reels.
    void MakePayLineDrawInfoByCount(int payline, int enabledCellCount);
    void MakePayLineDrawInfoByMask(int payline, int enabledCellMask);

    void ShowPayline(int payline);
    void ShowSpecifiedCell(std::span<const int> cells, int markedCell);  // -1 marks none
    void HideAllPayLine();

  private:
    struct Box {
        Ref<Object> object, mark;
        PictureRef own;  // of the template
    };
    Box MakeBox(Vec2 center) const;
    void ShowBox(int cell, const PictureRef& picture, bool marked);
    void ShowSegment(Object& target, const PaylineSegment& segment, const PictureRef& picture);

    const PaylineStyle& mStyle;
    Ref<Object> mParent;
    Look mLook;
    std::vector<Box> mBoxes;  // by cell
    std::array<Ref<Object>, 6> mSegments;
    std::vector<CPaylineDefine> mPaylines;
};

class CLineManagerVelmo : public CLineManager {
  public:
    CLineManagerVelmo() : CLineManager(kVelmoPaylines) {}
};

}  // namespace PAYLINE_UTIL
