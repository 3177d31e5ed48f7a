/*
 * Spins one reel to four results and checks the drawing order of the three visible cells. The reel
 * is built by hand from the title's style, with empty pictures, since only the order counts.
 */
#include <gtest/gtest.h>

#include "engine/world.h"
#include "titles/pumbrix/pumbrix_reel_control.h"
#include "titles/pumbrix/pumbrix_title.h"

TEST(PumbrixReel, DrawsOnlyTheWildOfEachResultAboveItsNeighbours) {
    const ReelStyle& style = pumbrix::kTitle.reels;
    auto sprites = std::make_shared<std::vector<PictureRef>>(style.symbols.size());
    CPumbrixReelControl reel;
    reel.SetBaseInfo(style.base);
    for (int i = 0; i < style.cells; i++) {
        Object* object = Object::Create("sym");
        object->Add<Image>();
        auto* cell = object->Add<CPumbrixSymbolObject>();
        cell->SetSymbolSprite(sprites);
        cell->SetDepthInfo(style.depth, style.depth + 1, style.specialSymbol);
        reel.AddSymbol(cell);
    }
    reel.RepositionAllSymbols();

    // The same reel is used throughout, so a cell raised for one result must come down again for
    // the next. Row -1 matches none: the last result has no wild and all its cells stay at 5.
    for (int wildRow : {1, 0, 2, -1}) {
        auto symbol = [=](int row) { return row == wildRow ? 0 : 7; };
        reel.SetMove(0, 0.6f, false, false);
        reel.SetResultSymbol(symbol(0), symbol(1), symbol(2));
        while (!reel.IsCompleted())
            reel.Update(1 / 60.0f);
        for (int row = 0; row < 3; row++)
            EXPECT_EQ(reel.GetResultCell(row)->Owner()->Get<Image>()->Order(), row == wildRow ? 6 : 5);
    }
    World::Get().Clear();
}
