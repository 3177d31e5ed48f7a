/*
 * Dims and lights the entries of a pay table by changing their colours. Init gathers each picture
 * and text as a lamp with its symbol, its count and the colour it has at that moment. TurnOnScore
 * only adds light, so the board must be dimmed first if a win is to stand out.
 */
#include "titles/wexmoor/pay_board.h"

#include "base/format.h"
#include "foundation/ui_util.h"

namespace {

// By symbol: the name of its row, and how many of them pay at least.
struct Row {
    const char* name;
    int fewest;
};
// The position is the symbol's number, as in kSymbols of the title: "w" at 8 is the wild.
constexpr Row kRows[] = {{"7", 2},  {"l", 3}, {"b", 2}, {"m", 3}, {"b1", 3}, {"b2", 3},
                         {"b3", 2}, {"c", 3}, {"w", 2}, {"f", 3}, {"wex", 2}};
constexpr int kMost = 5;
constexpr float kDimmed = 0.427f;

}  // namespace

// Must run while the board has its full colours, since those are kept as the lit ones. The row "7"
// gives a picture with count 0 and texts for 2, 3, 4 and 5.
void CPayBoard::Init(const Object* panel) {
    mLamps.clear();
    int symbol = 0;
    for (auto [name, fewest] : kRows) {
        Add(CUIUtil::FindSpriteRenderer(panel, Format("Score/Image{0}", name)), symbol, 0);
        for (int count = fewest; count <= kMost; count++)
            for (const char* text : {"Text", "Texts"})
                Add(CUIUtil::FindText(panel, Format("Score/score{0}/{1}{2}", name, text, count)), symbol,
                    count);
        symbol++;
    }
}

void CPayBoard::Add(Drawable* shown, int symbol, int count) {
    // An entry the panel lacks is left out, so its symbol simply has fewer lamps.
    if (shown) mLamps.push_back({shown, shown->GetColor(), symbol, count});
}

void CPayBoard::Lamp::Light(bool on) const {
    if (!shown) return;
    // Worked out from the lit colour, not the present one, so dimming twice makes it no darker: a
    // red of 1 stays at 0.427.
    shown->SetColor(on ? lit : Color{lit.r * kDimmed, lit.g * kDimmed, lit.b * kDimmed, 1});
}

void CPayBoard::Light(bool on) {
    for (const Lamp& lamp : mLamps)
        lamp.Light(on);
}

void CPayBoard::TurnOnScore(int symbol, int count) {
    for (const Lamp& lamp : mLamps)
        if (lamp.symbol == symbol && (lamp.count == 0 || lamp.count == count)) lamp.Light(true);
}
