/*
 * Plays the draw of the bonus symbol in the sky before free spins, then waits for the player to
 * start them. Reveal runs from the closing intro through the shuffle and the flash to the
 * returning intro, and ends with CloseFreespin. The carousel it draws on belongs to the game's
 * background and has to be handed over by SetCarousel first.
 */
#include "titles/kelvarn/kelvarn_popup.h"

#include "foundation/ui_util.h"
#include "titles/kelvarn/kelvarn_title.h"
#include "titles/kit/slot_title_game.h"

using namespace kelvarn;

namespace {

// The order is that of Symbol, from SUN to TEN. AWARD and BREAK are animations and have no picture
// here.
constexpr const char* kPictures[] = {"uiw", "uip", "uit", "uiy", "uih", "uia", "uik", "uiq", "uij", "ui10"};
constexpr int kSymbolCount = std::size(kPictures);
constexpr float kSkyTime = 1, kShuffleTime = 1.75f, kFlashTime = 0.16f, kShineTime = 0.7f;

// What flashes around the bonus symbol: most symbols, the sun, and the idol.
const char* FindFlash(int symbol) {
    return symbol == SUN ? "fes" : symbol == IDOL ? "fesg" : "fen";
}

}  // namespace

void CKelvarnPopup::OnWake() {
    CExpandingPopup::OnWake();
    CUIUtil::AddButtonListener(GetIntro(), "start_btn", {this, [this] { Press(); }});
}

Routine CKelvarnPopup::Reveal(int bonusSymbol) {
    CUIUtil::PlayState(GetIntro(), "hide");
    Object* carousel = mCarousel.Get();
    CUIUtil::Show(carousel, true);
    // The last draw leaves its symbol switched on inside the hidden carousel, so it has to be
    // cleared before the next one.
    for (const char* part : {"sym", "symani", "fen"})
        CUIUtil::Show(carousel, part, false);
    CUIUtil::PlayState(carousel, "start");
    co_await Seconds(kSkyTime);

    StartShuffle(0, kSymbolCount, kShuffleTime);
    co_await Until([this] { return !IsShuffling(); });
    // Sets the real result over whatever picture the shuffle stopped at.
    ShowSymbol(bonusSymbol);
    CUIUtil::ChangeImageSprite(CUIUtil::Show(carousel, "fen", true),
                               GetGame()->FindSprite("uiat1", FindFlash(bonusSymbol)));
    co_await Seconds(kFlashTime);
    CUIUtil::Show(carousel, "symani", true);
    PlaySound(SND_BONUS_SYMBOL);
    co_await Seconds(kShineTime);

    GetGame()->Sounds().PlayMusic(SND_POPUP_MUSIC);
    CUIUtil::PlayState(GetIntro(), "on");
    CUIUtil::Show(carousel, "symani", false);
    CUIUtil::Show(carousel, "fen", false);
    AwaitPress();
    // The listener added in OnWake calls Press, which lets the routine go on.
    co_await Until([this] { return IsPressed(); });
    PlayButton();
    CUIUtil::Show(mCarousel, false);
    CloseFreespin();
}

void CKelvarnPopup::ShowSymbol(int symbol) {
    // A number outside 0 to 9 leaves the picture as it is.
    if (symbol < 0 || symbol >= kSymbolCount) return;
    Object* picture = CUIUtil::Show(mCarousel.Get(), "sym", true);
    CUIUtil::ChangeImageSprite(picture, GetGame()->FindSprite("uiat1", kPictures[symbol]));
}
