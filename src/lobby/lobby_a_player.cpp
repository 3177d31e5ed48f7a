/*
 * Moves one figure over the floor as a small state machine and fills in what floats over its head.
 * Enter hands it a new person, picks a track and a speed, then rolls a plan: to cross and leave,
 * or to wander with pauses and laughs. While it moves, OnUpdate only advances the walk; at rest it
 * counts mRestTime down, and mSubStep tells what follows. One figure serves person after person,
 * so Enter must renew what the last one left.
 */
#include "lobby/lobby_a_player.h"

#include <cmath>

#include "base/random_util.h"
#include "foundation/ui_util.h"
#include "lobby/scroll_map.h"

namespace {

constexpr int kLaugh = 0, kWomanLaugh = 4;  // animations
constexpr int kCrossChance = 30;            // percent, for either way
constexpr int kLaughChance = 20, kOtherPlanChance = 10;
constexpr float kHalfWidth = 27, kHeight = 297;  // of the strip that takes taps
constexpr int kPictureWidth = 84, kPictureHeight = 73;

// A track across the floor. The lower on the screen, the larger and the nearer.
struct Track {
    float scale, y, z;
};
constexpr Track kFar = {0.9f, -247, -99}, kNear = {1.02f, -458, -101};

}  // namespace

// The icon list is kept by reference, so it must outlive the figure.
CLobbyAPlayer::CLobbyAPlayer(const CLobbyAniInfo& info, Floor floor, const MiniIconList& guestIcons,
                             Callback<> onLeft)
    : mFloor(floor), mGuestIcons(guestIcons), mOnLeft(std::move(onLeft)) {
    SetAniInfo(info);
}

void CLobbyAPlayer::OnWake() {
    CWalker::OnWake();
    mIconBg = CUIUtil::FindChild(Owner(), "icon");
    if (!mIconBg) return;
    mName = CUIUtil::FindText(mIconBg.Get(), "TextName");
    mUserIcon.SetTarget(CUIUtil::FindImage(mIconBg.Get(), "iconbg2/icon"));
}

void CLobbyAPlayer::Enter(const CCoinRank& who) {
    mRankerInfo = who;
    Owner()->SetActive(true);
    SetAvatar(who.GetAvatar());
    mSkin.woman = who.GetAvatar().IsFemale();
    PlayStanding();  // The figure may still walk in the clothes of whoever left last.
    // Track and speed come first, because SetRandomPlayerType starts the walk with mSpeed.
    SelectTrack();
    PrepareIcon();
    SetRandomPlayerType(true);
}

void CLobbyAPlayer::SelectTrack() {
    mSpeed = 250 + 50 * CRandomUtil::GetValue();
    // One share drives all three values, so that size, height and depth agree: 0.5 gives a scale
    // of 0.96 at y -352.5 and z -100.
    float near = CRandomUtil::GetValue();
    mScale = std::lerp(kFar.scale, kNear.scale, near);
    Owner()->SetPosition(Vec3{GetPosX(), std::lerp(kFar.y, kNear.y, near), std::lerp(kFar.z, kNear.z, near)});
}

// The strip stands on the figure's position and does not follow mScale. With the figure at x 500
// and centerX 400, it takes x from 73 to 127.
bool CLobbyAPlayer::CheckArea(float centerX, Vec2 point) const {
    return std::abs(point.x - (GetPosX() - centerX)) <= kHalfWidth && point.y >= GetPosY() &&
           point.y <= GetPosY() + kHeight;
}

// What they do

void CLobbyAPlayer::SetRandomPlayerType(bool resetPos) {
    // Below 30 goes right, 30 to 59 goes left, and the rest, such as 80, wanders.
    float chance = CRandomUtil::GetPercent();
    mPlayerType = chance < kCrossChance ? GO_RIGHT : chance < 2 * kCrossChance ? GO_LEFT : WANDER;
    if (resetPos && mRankerInfo.ranking == 1) mPlayerType = WANDER;  // the richest stays for a while
    bool fromLeft = mPlayerType == GO_RIGHT || (mPlayerType == WANDER && CRandomUtil::TrueFalse());
    if (resetPos) SetPosX(fromLeft ? mFloor.start : mFloor.end);
    mPlayerType == WANDER ? Wander() : CrossFloor();
}

void CLobbyAPlayer::CrossFloor() {
    SetMove(mPlayerType == GO_RIGHT ? mFloor.end : mFloor.start, mSpeed, 1);
}

void CLobbyAPlayer::Wander() {
    mSubStep = WALK;
    SetMove(std::lerp(mFloor.start, mFloor.end, CRandomUtil::GetValue()), mSpeed, 1);
}

void CLobbyAPlayer::OnUpdate(float seconds) {
    if (IsMoving()) return MoveUnit(seconds);
    mRestTime -= seconds;
    if (mRestTime > 0) return;
    if (mSubStep == PAUSE) return OnPauseOver();
    if (mSubStep == AFTER_LAUGH) return Wander();
    // After a laugh the figure stands for a second before it wanders on.
    PlayStanding();
    Rest(AFTER_LAUGH, 1);
}

void CLobbyAPlayer::OnArrived() {
    if (mPlayerType != WANDER) return Leave();
    PlayStanding();
    Rest(PAUSE, 2 + 3 * CRandomUtil::GetValue());
}

void CLobbyAPlayer::Rest(SubStep step, float seconds) {
    mSubStep = step;
    mRestTime = seconds;
}

void CLobbyAPlayer::OnPauseOver() {
    if (CRandomUtil::GetPercent() < kLaughChance) return Laugh();
    // A second roll for the 80 percent that did not laugh: about 8 in 100 pauses bring a new plan,
    // which starts from where the figure stands, and 72 a further walk.
    CRandomUtil::GetPercent() < kOtherPlanChance ? SetRandomPlayerType(false) : Wander();
}

void CLobbyAPlayer::Laugh() {
    int number = mSkin.woman ? kWomanLaugh : kLaugh;
    PlayDressed(number, false, 1);
    // Without the animation the rest is 0 seconds, so the next update already ends the laugh.
    const CLobbyAni* laugh = GetAnimation(number);
    Rest(LAUGH, laugh ? laugh->time : 0);
}

void CLobbyAPlayer::Leave() {
    // Hidden before the call, so that an Enter made from mOnLeft is not undone.
    Owner()->SetActive(false);
    mOnLeft();
}

float CLobbyAPlayer::GetPace() const {
    return mSpeed / CScrollMap::MOVE_SPEED;
}

void CLobbyAPlayer::Face(bool left) {
    CWalker::Face(left);
    if (mName) mName->Owner()->SetScale(Vec2{left ? 1.0f : -1.0f, 1});  // stays readable
}

// What floats over the head

void CLobbyAPlayer::PrepareIcon() {
    if (!mIconBg) return;
    if (mName) mName->SetText(mRankerInfo.name);
    const bool hasId = !mRankerInfo.userId.empty();  // Without one there is only the name.
    // Rank 0 matches none of the four medals and so hides them all.
    ShowMedal(hasId ? mRankerInfo.ranking : 0);
    CUIUtil::Show(mIconBg.Get(), "iconbg2", hasId);
    bool guest = mRankerInfo.IsGuest();
    CUIUtil::Show(mIconBg, guest);  // the others' comes with their picture
    if (guest) return mUserIcon.Show(FindGuestIcon(mGuestIcons, mRankerInfo.gameKey));
    mUserIcon.Load(this, mRankerInfo.userId, kPictureWidth, kPictureHeight,
                   {this, [this] { CUIUtil::Show(mIconBg, true); }});
}

void CLobbyAPlayer::ShowMedal(int ranking) {
    CUIUtil::Show(mIconBg.Get(), "gold", ranking == 1);
    CUIUtil::Show(mIconBg.Get(), "silver", ranking == 2);
    CUIUtil::Show(mIconBg.Get(), "copper", ranking == 3);
    CUIUtil::Show(mIconBg.Get(), "normal", ranking > 3);
}
