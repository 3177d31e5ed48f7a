/*
 * Works out the segments that draw a payline across five reels, and holds the tables that give
 * different lines different paths. FindWay picks the line's layout and asks FindLink for two
 * anchors for each step to the next reel, by the change of row and by which of the two cells have
 * a box. It then turns the anchors' percentages into points around the cells' centres. The layouts
 * share their links by address, and a style is a view of the layout table with a stretch.
 */
#include "slot/payline_style.h"

namespace PAYLINE_UTIL {

namespace {

constexpr float kNear = 2.4242425f, kFar = 97.57576f;  // just inside the box

// Links, by what they do.
constexpr CLineLinkInfo kLevel{{{RIGHT, LEFT}, {RIGHT, CENTER}, {CENTER, LEFT}, {CENTER, CENTER}}};
// Between two boxes the link runs from edge to edge. Where a cell has no box, the end on that cell
// moves to its centre, so that the line crosses it.
constexpr CLineLinkInfo kDown{
    {{BOTTOM_RIGHT, TOP_LEFT}, {BOTTOM_RIGHT, CENTER}, {CENTER, TOP_LEFT}, {CENTER, CENTER}}};
constexpr CLineLinkInfo kUp{
    {{TOP_RIGHT, BOTTOM_LEFT}, {TOP_RIGHT, CENTER}, {CENTER, BOTTOM_LEFT}, {CENTER, CENTER}}};

constexpr CLineLinkInfo kHighLevel{{{RIGHT_HIGH, LEFT_HIGH},
                                    {RIGHT_HIGH, CENTER_HIGH},
                                    {CENTER_HIGH, LEFT_HIGH},
                                    {CENTER_HIGH, CENTER_HIGH}}};
constexpr CLineLinkInfo kLowLevel{
    {{RIGHT_LOW, LEFT_LOW}, {RIGHT_LOW, CENTER_LOW}, {CENTER_LOW, LEFT_LOW}, {CENTER_LOW, CENTER_LOW}}};

constexpr CLineLinkInfo kDownFromSide{{{RIGHT_LOW, TOP_HALF_LEFT},
                                       {RIGHT_LOW, CENTER_HIGH},
                                       {CENTER_HIGH, TOP_HALF_LEFT},
                                       {CENTER_HIGH, CENTER_HIGH}}};
constexpr CLineLinkInfo kDownToSide{{{BOTTOM_HALF_RIGHT, LEFT_HIGH},
                                     {BOTTOM_HALF_RIGHT, CENTER_LOW},
                                     {CENTER_LOW, LEFT_HIGH},
                                     {CENTER_LOW, CENTER_LOW}}};
constexpr CLineLinkInfo kUpToSide{{{TOP_HALF_RIGHT, LEFT_LOW},
                                   {TOP_HALF_RIGHT, CENTER_HIGH},
                                   {CENTER_HIGH, LEFT_LOW},
                                   {CENTER_HIGH, CENTER_HIGH}}};
constexpr CLineLinkInfo kUpFromSide{{{RIGHT_HIGH, BOTTOM_HALF_LEFT},
                                     {RIGHT_HIGH, CENTER_LOW},
                                     {CENTER_LOW, BOTTOM_HALF_LEFT},
                                     {CENTER_LOW, CENTER_LOW}}};

constexpr CLineLinkInfo kLine8Up{{{RIGHT_HIGH, BOTTOM_HALF_LEFT},
                                  {RIGHT_HIGH, CENTER_LOW},
                                  {CENTER_HIGH, BOTTOM_HALF_LEFT},
                                  {CENTER_LOW, CENTER_LOW}}};
constexpr CLineLinkInfo kLine9DownLeft{{{BOTTOM_HALF_RIGHT, LEFT_LOW},
                                        {BOTTOM_HALF_RIGHT, CENTER_LOW},
                                        {CENTER_LOW, LEFT_HIGH},
                                        {CENTER_LOW, CENTER_LOW}}};
constexpr CLineLinkInfo kLine9DownRight{{{BOTTOM_HALF_RIGHT, LEFT_HIGH},
                                         {BOTTOM_HALF_RIGHT, CENTER_HIGH},
                                         {CENTER_LOW, LEFT_HIGH},
                                         {CENTER_LOW, CENTER_HIGH}}};
constexpr CLineLinkInfo kLine10UpFirst{{{RIGHT_LOW, BOTTOM_HALF_LEFT},
                                        {RIGHT_LOW, CENTER},
                                        {CENTER_LOW, BOTTOM_HALF_LEFT},
                                        {CENTER_LOW, CENTER}}};
constexpr CLineLinkInfo kLine10Up{
    {{RIGHT_HIGH, BOTTOM_HALF_LEFT}, {TOP_RIGHT, CENTER}, {CENTER, BOTTOM_LEFT}, {CENTER, CENTER}}};
constexpr CLineLinkInfo kLine10UpLast{
    {{RIGHT, BOTTOM_HALF_LEFT}, {RIGHT, CENTER_HIGH}, {CENTER, BOTTOM_HALF_LEFT}, {CENTER, CENTER_HIGH}}};

// Keeps addresses, not copies, so the links must outlive the layout, as the constants above do; a
// temporary would leave dangling pointers.
constexpr ReelLinks Always(const CLineLinkInfo& link) {
    return {&link, &link, &link, &link};
}
// The index is the reel that a segment leaves, so reels 0 and 1 take the left link, and the change
// comes at the middle cell.
constexpr ReelLinks Halves(const CLineLinkInfo& left, const CLineLinkInfo& right) {
    return {&left, &left, &right, &right};
}

struct Shape {
    float height = 50;      // of the line where it crosses cells without a box
    float topLeft = kNear;  // where lines from above enter
    float bottom = 80;      // how far out the lower anchors stand
    float high = 50, low = 50, centerHigh = 50, centerLow = 50;
};

constexpr PaylineLayout MakeLayout(const Shape& s, const ReelLinks& level, const ReelLinks& down,
                                   const ReelLinks& up) {
    PaylineLayout layout{.anchors = {}, .level = level, .down = down, .up = up};
    // The list goes by position and must follow the order of enum Anchor: two swapped rows would
    // still compile, but bend the lines. Percentages grow downwards, so a smaller number lies
    // higher.
    layout.anchors = {{{50, s.height},
                       {kFar, s.height},
                       {kFar, kFar},
                       {s.bottom, kFar},
                       {100 - s.bottom, kFar},
                       {kNear, kFar},
                       {kNear, s.height},
                       {kNear, s.topLeft},
                       {20, kNear},
                       {80, kNear},
                       {kFar, kNear},
                       {kFar, s.high},
                       {kFar, s.low},
                       {kNear, s.low},
                       {kNear, s.high},
                       {50, s.centerHigh},
                       {50, s.centerLow}}};
    return layout;
}

constexpr PaylineLayout MakePlain(float height, float topLeft = kNear) {
    return MakeLayout({.height = height, .topLeft = topLeft}, Always(kLevel), Always(kDown), Always(kUp));
}

// Lines that leave a cell through its side and enter the next one from above or below, or the other way.
constexpr PaylineLayout MakeSlanted(float height, const CLineLinkInfo& down, const CLineLinkInfo& up) {
    // Both centres get the line's height, so links that name the high centre and links that name
    // the low one still meet at one point in a cell without a box.
    return MakeLayout({.height = height, .high = 20, .low = 80, .centerHigh = height, .centerLow = height},
                      Always(kLevel), Always(down), Always(up));
}

// Lines along the edges of the cells.
constexpr PaylineLayout MakeEdged(bool fromTop, float bottom, float high, float low, const ReelLinks& level,
                                  const ReelLinks& down, const ReelLinks& up) {
    PaylineLayout layout = MakeLayout(
        {.bottom = bottom, .high = high, .low = low, .centerHigh = high, .centerLow = low}, level, down, up);
    layout.leadIn = fromTop ? LineLink{LEFT_HIGH, CENTER_HIGH} : LineLink{LEFT_LOW, CENTER_LOW};
    layout.leadOut = fromTop ? LineLink{CENTER_LOW, RIGHT_LOW} : LineLink{CENTER_HIGH, RIGHT_HIGH};
    return layout;
}

// Indexed by payline from 0, so the order matters. The first layout also serves paylines beyond
// the table, and is the only one in the plain style.
constexpr PaylineLayout kVelmoLayouts[] = {
    MakePlain(50, 0),
    MakePlain(62.5f),
    MakePlain(35.955055f),
    MakeSlanted(32, kDownFromSide, kUpToSide),
    MakeSlanted(65.16854f, kDownToSide, kUpFromSide),
    MakeSlanted(19.774012f, kDownFromSide, kUpToSide),
    MakeSlanted(77.71429f, kDownToSide, kUpFromSide),
    MakeEdged(true, 80, 6.779661f, 93.22034f, Halves(kHighLevel, kLowLevel), Always(kDown), Always(kLine8Up)),
    MakeEdged(false, 93.22034f, 6.779661f, 93.22034f, Halves(kLowLevel, kHighLevel),
              Halves(kLine9DownLeft, kLine9DownRight), Always(kUp)),
    MakeEdged(false, 91, 4, 91, Always(kLevel), Always(kDown),
              {&kLine10UpFirst, &kLine10Up, &kLine10Up, &kLine10UpLast}),
};

// Rows count downwards: from cell 1 to cell 7 the row goes from 0 to 1, so `rows` is 1 and the
// layout's down link applies. Jumps of two rows or more take the common corner links, kDown or
// kUp, in every layout.
LineLink FindLink(const PaylineLayout& layout, int reel, int rows, bool boxed, bool nextBoxed) {
    const CLineLinkInfo* link = &kDown;
    if (rows == 0) link = layout.level[size_t(reel)];
    if (rows == 1) link = layout.down[size_t(reel)];
    if (rows == -1) link = layout.up[size_t(reel)];
    if (rows < -1) link = &kUp;
    // The flags form the index: a cell without a box before one with a box gives 2 + 0, the third
    // entry.
    return (*link)[size_t(!boxed) * 2 + size_t(!nextBoxed)];
}

}  // namespace

const PaylineStyle kPlainPaylines{.layouts = std::span(kVelmoLayouts).first(1), .diagonalStretch = 1.025f};
const PaylineStyle kVelmoPaylines{.layouts = kVelmoLayouts, .diagonalStretch = 1.01f};

// Bit 0 of the mask is the leftmost reel: mask 6 has boxes on reels 1 and 2, so cells[1] is
// returned.
int CPaylineDefine::GetFirstCell() const {
    for (int reel = 0; reel < 5; reel++)
        if (IsBoxed(reel)) return cells[size_t(reel)];
    return -1;
}

// Each index in `line.cells` must lie within `centers`. One lead-in, four links and one lead-out
// are the most that can be added, which just fills the six places of PaylineWay.
PaylineWay FindWay(const PaylineStyle& style, size_t payline, const CPaylineDefine& line,
                   std::span<const Vec2> centers, Vec2 box) {
    const PaylineLayout& layout = style.layouts[payline < style.layouts.size() ? payline : 0];
    auto place = [&](int reel, Anchor anchor) {
        Vec2 percent = layout.anchors[anchor];
        // Anchors count down from the top while the offset's y grows upwards, hence the reversed
        // subtraction: in a box 100 high, 80 percent becomes -30.
        Vec2 offset{(percent.x - 50) / 100 * box.x, (50 - percent.y) / 100 * box.y};
        return centers[size_t(line.cells[size_t(reel)])] + offset;
    };
    PaylineWay way;
    auto add = [&](int reel, int nextReel, LineLink link, float stretch) {
        way.segments[size_t(way.count++)] = {place(reel, link.from), place(nextReel, link.to), stretch};
    };
    for (int reel = 0; reel < 4; reel++) {
        int rows = line.cells[size_t(reel) + 1] / 5 - line.cells[size_t(reel)] / 5;
        float stretch = rows == 0 ? 1 : style.diagonalStretch;
        // The link out of a cell without a box starts at its centre, so a lead-in has to cover the
        // half before it. A boxed cell needs none.
        if (reel == 0 && !line.IsBoxed(0)) add(0, 0, layout.leadIn, stretch);
        add(reel, reel + 1, FindLink(layout, reel, rows, line.IsBoxed(reel), line.IsBoxed(reel + 1)),
            stretch);
    }
    if (!line.IsBoxed(4)) add(4, 4, layout.leadOut, 1);
    return way;
}

}  // namespace PAYLINE_UTIL
