/*
 * Plays one round of the claw machine, from take-off to the return with the catch. Start resets
 * the field, spreads the planets and runs PlayRound, a coroutine that paces the round with waits.
 * In between, OnUpdate moves the rocket while mIsSteering is set, and OnClickGo clears that flag,
 * which is what PlayRound waits for. DipTo and FlyTo start a tween and answer its length so that
 * the coroutine can wait for it. mCaught keeps the catch until the next Reset, so the owner can
 * still read it after mOnCaught.
 */
#include "events/planet_field.h"

#include <algorithm>
#include <limits>

#include "base/log.h"
#include "base/random_util.h"
#include "base/text_table.h"
#include "engine/motion/tween.h"
#include "events/planet_sounds.h"
#include "foundation/ui_util.h"

namespace {

constexpr const char* kGo = "Center_bg/stick/Go_btn";
constexpr Vec2 kParking{0, -320}, kFlightStart{0, -14};
constexpr Vec2 kFlightMin{-443, -107}, kFlightMax{438, 171};
constexpr Vec2 kClaw{0, -73}, kCargo{14, -37};  // from the rocket
constexpr float kSpeed = 170, kDipDepth = 20, kDipTime = 0.3f;
constexpr float kDisplayTime = 1.1f, kTakeOffTime = 0.6f, kFieldMusicFade = 0.6f;
constexpr float kCatchTime = 0.2f, kJumpTime = 0.2f, kPlanetTime = 1;

constexpr TableMessages kMessages{.notFound = "planet pos file not found",
                                  .invalidHeader = "planet pos file error : invalid header",
                                  .invalidRow = "planet pos file error : invalid end mark at line {0}"};

}  // namespace

void CPlanetField::OnWake() {
    mRocket = CUIUtil::FindChild(Owner(), "Inside/rocket");
    mRocketAlpha = CUIUtil::FindCanvasGroup(Owner(), "Inside/rocket");
    mPlanetRoot = CUIUtil::FindChild(Owner(), "Inside/planet");
    if (Object* ground = CUIUtil::FindChild(Owner(), "bg")) mStick = ground->Add<CPlanetJoystick>(Owner());
    CUIUtil::AddButtonListener(Owner(), kGo, {this, [this] { OnClickGo(); }});
    ReadLayout();
}

// Rows whose planet has no object are dropped here, so the rest of the class uses object without a
// check. The list must not change after this: mCaught holds pointers into it.
void CPlanetField::ReadLayout() {
    ReadTable("planetpos", kMessages, mPlanets, [](std::string name, CStringParser& parser) {
        Planet planet{.name = std::move(name)};
        planet.gamePlace.x = parser.GetFloat();
        planet.gamePlace.y = parser.GetFloat();
        return planet;
    });
    for (Planet& planet : mPlanets) {
        planet.object = CUIUtil::FindChild(mPlanetRoot.Get(), planet.name);
        if (planet.object) planet.restPlace = planet.object->Position().XY();
    }
    std::erase_if(mPlanets, [](const Planet& planet) { return !planet.object; });
}

void CPlanetField::Reset() {
    // The old round has to stop before its state is undone, or PlayRound could go on moving the
    // rocket.
    StopRoutines();
    mIsSteering = false;
    mCaught.clear();
    for (const Planet& planet : mPlanets) {
        KillTweens(planet.object.Get());
        // A caught planet is still a child of the rocket; it needs its old parent back before
        // restPlace means the right spot.
        planet.object->SetParent(mPlanetRoot.Get());
        planet.object->SetPosition(planet.restPlace);
        CUIUtil::Show(planet.object, true);
    }
    if (mRocket) {
        KillTweens(mRocket.Get());
        mRocket->SetPosition(kParking);
    }
    if (mStick) mStick->Enable(false);
    ShowDisplay("idle");
}

// In place of the joystick.
void CPlanetField::ShowDisplay(const char* state) {
    CUIUtil::Show(Owner(), "Center_bg/stick", false);
    CUIUtil::PlayState(CUIUtil::Show(Owner(), "Center_bg/ani", true), state);
}

void CPlanetField::Start(int catches) {
    Reset();
    ShowDisplay("start");
    // The planets take 1 second to reach their places and the rocket waits kDisplayTime, 1.1
    // seconds, so they are there before it leaves.
    for (const Planet& planet : mPlanets)
        TweenPosition(planet.object.Get(), planet.gamePlace, kPlanetTime).SetEase(Ease::OutQuint);
    StartRoutine(PlayRound(catches));
}

std::vector<std::string> CPlanetField::GetCaught() const {
    std::vector<std::string> names;
    for (const Planet* planet : mCaught)
        names.push_back(planet->name);
    return names;
}

// The player steers

void CPlanetField::OnUpdate(float seconds) {
    const Vec2 direction = mIsSteering && mStick && mRocket ? mStick->GetDirection() : Vec2{};
    if (direction == Vec2{}) return;
    // Go becomes usable with the first movement of the round. The speed is 170 units a second, so
    // 0.1 seconds move the rocket by 17, and the clamp then holds it within the flight area.
    if (!mHasMoved) CUIUtil::EnableButton(Owner(), kGo, true);
    mHasMoved = true;
    const Vec2 place = mRocket->Position().XY() + direction * (kSpeed * seconds);
    mRocket->SetPosition(Vec2{std::clamp(place.x, kFlightMin.x, kFlightMax.x),
                              std::clamp(place.y, kFlightMin.y, kFlightMax.y)});
}

void CPlanetField::OnClickGo() {
    if (!mHasMoved) return;
    mIsSteering = false;
    CUIUtil::EnableButton(Owner(), kGo, false);
}

// The round

Routine CPlanetField::PlayRound(int catches) {
    // A round for ten needs ten planets, since JumpToNext goes on looking until it finds a free
    // one. On this early way out mCaught is empty, which tells the owner that nothing was caught.
    if (!mRocket || mPlanets.size() < size_t(catches)) {
        LogError("planet not found");
        co_return mOnCaught();
    }
    co_await Seconds(kDisplayTime);
    TakeOff();
    co_await Seconds(kTakeOffTime);
    StartSteering();
    co_await Until([this] { return !mIsSteering; });
    if (mStick) mStick->Enable(false);

    if (catches == 1) {
        EndMusic();
        const Vec2 place = mRocket->Position().XY();
        co_await Seconds(DipTo(place - Vec2{0, kDipDepth}));
        Grab();
        co_await Seconds(DipTo(place));
    } else {
        // The first catch is made where the player stopped, the others at random planets. Ten take
        // 10 x 0.2 seconds of catching and 9 x 0.2 of jumping, 3.8 in all.
        for (int i = 0; i < catches; ++i) {
            if (i > 0) {
                JumpToNext();
                co_await Seconds(kJumpTime);
            }
            Grab();
            mSounds.Play(PlanetSound::SND_MULTI_GET);
            co_await Seconds(kCatchTime);
        }
        EndMusic();
    }
    mSounds.Play(PlanetSound::SND_RETURN);

    // The way home is up, across, then down. From (200, -60) the rocket rises 46 to -14, goes 200
    // across to x = 0 and drops 306 to the parking place; if it is already above -14, the first
    // leg has no length and lasts 0 seconds.
    const float height = std::max(mRocket->Position().y, kFlightStart.y);
    co_await Seconds(FlyTo({mRocket->Position().x, height}));
    co_await Seconds(FlyTo({0, height}));
    co_await Seconds(FlyTo(kParking));
    EndRound();
    co_await Seconds(kPlanetTime);
    mOnCaught();
}

void CPlanetField::StartSteering() {
    if (mStick) mStick->Enable(true);
    mHasMoved = false;
    mIsSteering = true;
}

float CPlanetField::DipTo(Vec2 place) {
    TweenPosition(mRocket.Get(), place, kDipTime).SetEase(Ease::Linear);
    return kDipTime;
}

void CPlanetField::EndMusic() {
    mSounds.FadeMusic(PlanetSound::SND_BGM, kFieldMusicFade);
    mSounds.Play(PlanetSound::SND_END);
}

void CPlanetField::TakeOff() {
    CUIUtil::Show(Owner(), "Center_bg/ani", false);
    CUIUtil::Show(Owner(), "Center_bg/stick", true);
    CUIUtil::EnableButton(Owner(), kGo, false);  // until the rocket has moved
    CUIUtil::Show(mRocket.Get(), "rocket_light", false);
    TweenPosition(mRocket.Get(), kFlightStart, kTakeOffTime).SetEase(Ease::Linear);
    mSounds.PlayMusic(PlanetSound::SND_BGM, true);
    mSounds.Play(PlanetSound::SND_READY);
}

// The nearest one that is still there, the earlier one of two.
void CPlanetField::Grab() {
    const Vec2 claw = mRocket->Position().XY() + kClaw;
    const Planet* nearest = nullptr;
    float distance = std::numeric_limits<float>::max();
    for (const Planet& planet : mPlanets) {
        // A caught planet's position is relative to the rocket, so its length means nothing here;
        // IsCaught discards it.
        const float length = (planet.object->Position().XY() - claw).Length();
        if (IsCaught(planet) || length >= distance) continue;
        nearest = &planet;
        distance = length;
    }
    if (!nearest) return;
    mCaught.push_back(nearest);
    nearest->object->SetParent(mRocket.Get());
    nearest->object->SetPosition(kCargo);
    nearest->object->MoveToBack();
    CUIUtil::Show(mRocket.Get(), "rocket_light", true);
}

bool CPlanetField::IsCaught(const Planet& planet) const {
    return std::ranges::find(mCaught, &planet) != mCaught.end();
}

void CPlanetField::JumpToNext() {
    const Planet* next;
    do
        next = &mPlanets[size_t(CRandomUtil::Get(int(mPlanets.size())))];
    while (IsCaught(*next));
    // Taking off the claw's offset puts the claw right on the planet: for one at (100, 50) the
    // rocket goes to (100, 123). Grab then finds it at distance 0.
    mRocket->SetPosition(next->object->Position().XY() - kClaw);
    if (!mRocketAlpha) return;
    mRocketAlpha->SetAlpha(0);
    TweenAlpha(mRocketAlpha.Get(), 1, kJumpTime).SetEase(Ease::Linear);
}

float CPlanetField::FlyTo(Vec2 place) {
    const float seconds = (place - mRocket->Position().XY()).Length() / kSpeed;
    TweenPosition(mRocket.Get(), place, seconds).SetEase(Ease::Linear);
    return seconds;
}

void CPlanetField::EndRound() {
    for (const Planet& planet : mPlanets)
        if (IsCaught(planet))
            CUIUtil::Show(planet.object, false);
        else
            TweenPosition(planet.object.Get(), planet.restPlace, kPlanetTime).SetEase(Ease::OutQuint);
    ShowDisplay("end");
    mSounds.Play(PlanetSound::SND_POWERDOWN);
}
