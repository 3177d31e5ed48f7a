/*
 * Stages a bonus wheel whose prize is known before it turns. Open sets the scene, Go and StartCar
 * play the lead-in, Turn picks a place with the given score and spins to it, and ShowPrize lights
 * that place. Nothing here waits for an animation, so the caller must time the steps. ShowPrize
 * depends on the mPrize of the last Turn.
 */
#include "titles/zorvel/bonus_wheel.h"

#include <algorithm>
#include <utility>

#include "base/random_util.h"
#include "engine/motion/tween.h"

namespace {

constexpr float kFadeTime = 0.4f;
// Negative, so that the five whole turns run against the direction in which the angles of the
// places grow.
constexpr float kFullTurn = 360, kTurns = -5 * kFullTurn;  // degrees, before the place

// The places in their order round the wheel, and how far it turns to bring each under the arrow.
struct Place {
    const char* name;
    int score;
    float angle;
    bool stops = true;  // The wheel never stops on one of the three fifties.
};
constexpr int kSmallJackpot = 1000, kGreatJackpot = 2000;
// A place is found in the scene by its name and chosen by its score; the angle is where the wheel
// rests for it. A score may stand here several times, as 150 does at 0, 8 and 14.
constexpr Place kWheel[] = {{"150_y", 150, 0},
                            {"500_o", 500, 14.618f},
                            {"50_g", 50, 31.677f},
                            {"400_b", 400, 49.029f},
                            {"35_p", 35, 64.857f},
                            {"100_r", 100, 81.756f},
                            {"mj", kGreatJackpot, 105.099f},
                            {"50_o", 50, 127.38f, false},
                            {"150_y2", 150, 144.56f},
                            {"80_b", 80, 160.377f},
                            {"300_p", 300, 178.236f},
                            {"30_r", 30, 194.611f},
                            {"250_g", 250, 211.604f},
                            {"40_y", 40, 227.999f},
                            {"150_o", 150, 244.963f},
                            {"75_b", 75, 261.814f},
                            {"sj", kSmallJackpot, 284.774f},
                            {"100_p", 100, 307.325f},
                            {"50_g2", 50, 324.263f},
                            {"350_r", 350, 340.267f}};

// One of the places with that number; their count when there is none.
size_t DrawPlace(int score) {
    auto fits = [score](const Place& place) { return place.stops && place.score == score; };
    auto left = std::ranges::count_if(kWheel, fits);
    if (left == 0) return std::size(kWheel);
    // The number of fitting places to pass over. It must be below their count, or the loop below
    // would run off the table.
    left = CRandomUtil::Get(int(left));
    size_t place = 0;
    // Only a fitting place uses up the draw, as the && of the test stops early at the others. For
    // 150 and a draw of 1, place 0 fits and lowers it to 0, places 1 to 7 do not fit, and place 8
    // is returned.
    while (!fits(kWheel[place]) || left-- > 0)
        place++;
    return place;
}

}  // namespace

void CBonusWheel::Init(Object* root, Callback<> onGo) {
    // Keeps the table and mItems the same length, as both are read with the same index.
    static_assert(std::size(kWheel) == kPlaces);
    auto find = [root](const char* name) { return CUIUtil::FindChild(root, name); };
    mBonusWheel = root;
    mWheel = find("Bg/wheel");
    mStart = find("Bg/start");
    mSpark = find("Bg/spark");
    mWoman = find("Bg/woman");
    mArrow = find("Bg/arrow");
    mGoButton = find("Bg/Go_btn");
    // The places hang under the wheel, so they are looked up from there and turn with it.
    for (size_t i = 0; i < kPlaces; i++)
        mItems[i] = CUIUtil::FindChild(mWheel.Get(), kWheel[i].name);
    CUIUtil::AddButtonListener(mGoButton.Get(), std::move(onGo));
    Close();
}

void CBonusWheel::Open() {
    CUIUtil::Show(mBonusWheel, true);
    for (auto& hidden : {mWheel, mSpark, mArrow})
        CUIUtil::Show(hidden, false);
    CUIUtil::Show(mWoman, true);
    CUIUtil::Show(mGoButton, true);
    CUIUtil::PlayState(mStart.Get(), "idle");
    CUIUtil::PlayState(mWoman.Get(), "idle");
    Image* button = mGoButton ? mGoButton->Get<Image>() : nullptr;
    if (!button) return;
    // Starts unseen and fades in over 0.4 s.
    button->SetAlpha(0);
    TweenAlpha(button, 1, kFadeTime);
}

void CBonusWheel::Go() {
    // The button goes at once, so one opening takes one press.
    CUIUtil::Show(mGoButton, false);
    CUIUtil::PlayState(mWoman.Get(), "go");
}

void CBonusWheel::StartCar() {
    CUIUtil::Show(mWoman, false);
    CUIUtil::Show(mSpark, true);
    CUIUtil::PlayState(mStart.Get(), "go");
}

void CBonusWheel::Turn(int bonusScore) {
    CUIUtil::Show(mSpark, false);
    CUIUtil::Show(mArrow, true);
    CUIUtil::Show(mWheel, true);
    // Puts out the place that ShowPrize lit in an earlier game.
    for (auto& item : mItems)
        CUIUtil::PlayState(item.Get(), "idle");
    mPrize = DrawPlace(bonusScore);
    // When no place has the score, the wheel still turns and rests at 0, and ShowPrize lights
    // nothing.
    float angle = mPrize < kPlaces ? kWheel[mPrize].angle : 0;
    if (!mWheel) return;
    // The disc starts where it stopped, but without the last game's turns, so that it makes them all again.
    mWheel->SetRotation({0, 0, std::exchange(mAngle, angle)});
    // After a stop at 14.618 the disc stands at -1785.382, which looks the same. Put back to
    // 14.618, it turns to -1718.244 for a place at 81.756, nearly five rounds; from where it stood
    // it would move only 67.138 degrees.
    TweenRotation(mWheel.Get(), {0, 0, kTurns + angle}, kTurnTime).SetEase(Ease::OutCubic);
}

void CBonusWheel::ShowPrize() {
    if (mPrize < kPlaces) CUIUtil::PlayState(mItems[mPrize].Get(), "go");
}
