/*
 * Builds a reel from the symbol cells found in a machine's scene and later gives it the symbol to
 * stop on. The caller owns the reel and sets the result once it is known.
 */
#include "events/event_reel.h"

#include "base/format.h"
#include "base/random_util.h"
#include "foundation/ui_util.h"

std::unique_ptr<CReelControl> MakeEventReel(const Object* machine, int reelIndex, const EventReelStyle& style,
                                            const SymbolSprites& symbols, int symbolCount,
                                            Callback<int> onStopped) {
    const float height = style.cellHeight;
    auto reel = std::make_unique<CReelControl>();
    // The limits follow from the cell height: 100 gives -100 for both, and -200 for the place
    // outside.
    reel->SetBaseInfo({.moveSpeed = style.speed,
                       .stepHeight = height,
                       .bottomLimit = -height,
                       .bottomLimit2 = -height,
                       .bottomOutsidePos = -2 * height});
    reel->SetBoundInfo({.downBoundTime = 0.3f, .downBoundDistance = 25, .bouncyMode = 1});
    reel->SetSpinCompleteTrigger(std::move(onStopped), reelIndex);
    for (int i = 1; i <= style.cells; ++i) {
        // Reels count from 0 but names from 1, so reel 0, cell 2 is "Mask/sym12".
        Object* cell = CUIUtil::FindChild(machine, Format("Mask/sym{0}{1}", reelIndex + 1, i));
        if (!cell) continue;
        auto* symbol = cell->Add<CSymbolObject>();
        symbol->SetSymbolSprite(symbols);
        symbol->SetTotalSymbolCount(symbolCount);
        symbol->SetRandomFrame();
        reel->AddSymbol(symbol);
    }
    reel->RepositionAllSymbols();
    return reel;
}

void SetEventResult(CReelControl& reel, int symbol, int symbolCount) {
    // The neighbours are drawn at random and may equal the middle symbol.
    reel.SetResultSymbol(CRandomUtil::Get(symbolCount), symbol, CRandomUtil::Get(symbolCount));
}
