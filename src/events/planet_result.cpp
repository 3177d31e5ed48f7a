/*
 * Lays out what a claw game won and hands control back through mOnDone. Prepare stores the prizes
 * and stacks their planets in the middle, then Start picks a routine by their number. A single
 * planet fades in, grows and bursts, and the routine itself reports the end. Otherwise the planets
 * spread over a ring, burst in turn and are counted into a total by a beam, and the end waits for
 * the claim button. Prepare must come before Start, since both routines read mPrizes.
 */
#include "events/planet_result.h"

#include <cmath>
#include <numbers>

#include "base/format.h"
#include "base/number_util.h"
#include "engine/motion/tween.h"
#include "events/planet_sounds.h"
#include "foundation/ui_util.h"
#include "shell/click_sound.h"

namespace {

constexpr Vec2 kResultMiddle{-2, -523};
// The index is that of the planet, its effect and its prize alike. Prepare cuts the prizes to
// kPlanets, which keeps it within these ten places.
constexpr Vec2 kRing[] = {{-194, -364}, {-75, -292}, {63, -289},  {183, -366},  {241, -519},
                          {214, -648},  {82, -773},  {-73, -766}, {-203, -662}, {-238, -519}};
constexpr float kGrowTime = 0.5f, kGrownScale = 1.8f, kResultPrizeTime = 3.2f;
constexpr float kSpreadTime = 0.15f, kBurstTime = 0.3f, kBeamTime = 0.3f;
constexpr float kBoomTime = 1.5f, kClaimPause = 1;
constexpr float kTotalCoinDistance = 44;  // from its middle to the first digit

}  // namespace

void CPlanetResult::OnWake() {
    for (size_t i = 0; i < kPlanets; ++i) {
        mPlanets[i] = CUIUtil::FindImage(Owner(), Format("ImagePlanet{0}", i + 1));
        mEffects[i] = CUIUtil::FindChild(Owner(), Format("r{0}", i + 1));
        if (mEffects[i]) mEffects[i]->SetPosition(kRing[i]);
    }
    mResult = CUIUtil::FindChild(Owner(), "result");
    mFinale = CUIUtil::FindChild(Owner(), "multi");
    mBeam = CUIUtil::FindChild(Owner(), "rfinal");
    mTotal = CUIUtil::FindChild(Owner(), "ResultUI");
    mTotalText = CUIUtil::FindText(mTotal.Get(), "info/Text");
    mTotalCoin = CUIUtil::FindChild(mTotal.Get(), "info/Image");
    CUIUtil::AddButtonListener(mTotal.Get(), "ButtonClaim", {this, [this] { OnClickMultiClaim(); }});
    Hide();
}

void CPlanetResult::Hide() {
    for (size_t i = 0; i < kPlanets; ++i) {
        CUIUtil::Show(mPlanets[i], false);
        CUIUtil::Show(mEffects[i], false);
    }
    for (const auto& part : {mResult, mFinale, mBeam, mTotal})
        CUIUtil::Show(part, false);
}

void CPlanetResult::Prepare(std::vector<Prize> prizes) {
    mPrizes = std::move(prizes);
    if (mPrizes.size() > kPlanets) mPrizes.resize(kPlanets);
    for (size_t i = 0; i < mPrizes.size(); ++i) {
        Image* planet = mPlanets[i].Get();
        if (!planet || !mPrizes[i].planet) continue;
        planet->SetPicture(mPrizes[i].planet);
        planet->SetNativeSize();
        // A lone planet starts invisible because ShowOne fades it in; several are seen at once,
        // lying on top of each other.
        planet->SetAlpha(mPrizes.size() == 1 ? 0 : 1);
        CUIUtil::SetPosWithScale(planet->Owner(), kResultMiddle.x, kResultMiddle.y, 1, 1);
        CUIUtil::Show(planet, true);
    }
}

void CPlanetResult::Start() {
    StartRoutine(mPrizes.size() == 1 ? ShowOne() : ShowTen());
}

Routine CPlanetResult::ShowOne() {
    if (Image* planet = mPlanets[0].Get()) {
        TweenAlpha(planet, 1, kGrowTime).SetEase(Ease::Linear);
        // The delay lets the fade end first: it fades from 0 to 0.5 s and grows from 0.5 to 1 s,
        // which is the wait below.
        TweenScale(planet->Owner(), kGrownScale, kGrowTime).SetEase(Ease::Linear).SetDelay(kGrowTime);
    }
    co_await Seconds(2 * kGrowTime);
    ShowPrize(mResult.Get(), mPrizes[0].coins);
    mSounds.Play(PlanetSound::SND_SUPERNOVA);
    co_await Seconds(kResultPrizeTime);
    mOnDone();
}

// Its animation begins whenever it is shown.
void CPlanetResult::ShowPrize(Object* effect, int64_t coins) {
    CUIUtil::Show(effect, true);
    CUIUtil::SetText(effect, "Coins", CNumberUtil::GetNumber(coins));
}

Routine CPlanetResult::ShowTen() {
    for (size_t i = 0; i < mPrizes.size(); ++i) {
        if (mPlanets[i]) TweenPosition(mPlanets[i]->Owner(), kRing[i], kSpreadTime).SetEase(Ease::Linear);
        mSounds.Play(PlanetSound::SND_MULTI_RESULT_START);
        co_await Seconds(kSpreadTime);
    }
    for (size_t i = 0; i < mPrizes.size(); ++i) {
        ShowPrize(mEffects[i].Get(), mPrizes[i].coins);
        mSounds.Play(PlanetSound::SND_MULTINOVA);
        co_await Seconds(kBurstTime);
        CUIUtil::Show(mPlanets[i], false);
    }

    StartFinale();
    int64_t total = 0;
    for (size_t i = 0; i < mPrizes.size(); ++i) {
        const int64_t before = total, prize = mPrizes[i].coins;
        total += prize;
        PointBeam(i);
        // Each prize is counted on top of those before it: with 300 before and a prize of 200,
        // half way through the text shows 400.
        TweenValue(this, 0, 1, kBeamTime, [this, before, prize](float part) {
            Write(before + int64_t(double(prize) * double(part)));
        }).SetEase(Ease::Linear);
        mSounds.Play(PlanetSound::SND_MULTIBEAM);
        co_await Seconds(kBeamTime);
    }
    CUIUtil::Show(mBeam, false);
    mSounds.Stop(PlanetSound::SND_MULTICOIN);

    CUIUtil::PlayState(CUIUtil::FindChild(mTotal.Get(), "info"), "boom");
    mSounds.Play(PlanetSound::SND_SUPERNOVA);
    co_await Seconds(kBoomTime);
    // Writes the exact sum, whatever value the last tween step left in the text.
    Write(total);
    CUIUtil::Show(mTotal.Get(), "ButtonClaim", true);
    co_await Seconds(kClaimPause);
    mCanClaim = true;
}

void CPlanetResult::StartFinale() {
    mCanClaim = false;
    CUIUtil::Show(mFinale, true);
    CUIUtil::Show(mTotal.Get(), "ButtonClaim", false);
    CUIUtil::Show(mTotal, true);
    mSounds.Play(PlanetSound::SND_MULTICOIN_START);
    mSounds.Play(PlanetSound::SND_MULTICOIN, true);
}

// From a prize to the sum in the middle.
void CPlanetResult::PointBeam(size_t index) {
    if (!mBeam) return;
    // The angle is that of the line from the middle to the planet: for index 4 the way is (243,
    // 4), so the beam turns by about 1 degree.
    const Vec2 way = kRing[index] - kResultMiddle;
    mBeam->SetAngle(std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
    // The beam is still visible from the prize before, so it is hidden first to make this a new
    // showing.
    CUIUtil::Show(mBeam, false);
    CUIUtil::Show(mBeam, true);
}

void CPlanetResult::Write(int64_t coins) {
    if (!mTotalText) return;
    mTotalText->SetText(CNumberUtil::GetNumber(coins));
    // Keeps the coin left of the number as it widens: a text 200 wide puts it at -100 - 44 = -144.
    if (mTotalCoin) mTotalCoin->SetX(-mTotalText->PreferredWidth() / 2 - kTotalCoinDistance);
}

void CPlanetResult::OnClickMultiClaim() {
    if (!mCanClaim) return;
    // Cleared before the callback, so that a second click cannot report the end twice.
    mCanClaim = false;
    PlayClick();
    mOnDone();
}
