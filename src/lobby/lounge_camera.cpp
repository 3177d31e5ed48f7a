/*
 * Blends the lounge's view evenly from where it is to one of three fixed views. StartTo sets the
 * goal, Update moves on with each frame, and Apply puts offset and scale on the map; the height is
 * only handed out.
 */
#include "lobby/lounge_camera.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float SCALE_TIME = 0.5f;
constexpr float kUpperFloor = 373;

}  // namespace

LoungeCamera::View LoungeCamera::ViewOf(LOUNGE_POS floor) {
    switch (floor) {
        case LS_UP:
            return {-kUpperFloor, 1, kUpperFloor};
        case LS_AMBRELO:
            return {-903, 2.4f, kUpperFloor};
        default:
            return {0, 1, 0};
    }
}

void LoungeCamera::StartTo(LOUNGE_POS floor) {
    mFloor = floor;
    mStart = mNow;
    mScaleTime = 0;
    mIsChanging = true;
}

bool LoungeCamera::Update(float seconds) {
    if (!mIsChanging) return false;
    mScaleTime += seconds;
    // Capped at 1, so a long frame lands exactly on the goal. After 0.25 seconds the share is 0.5,
    // and from 0 to -373 the offset is -186.5.
    float share = std::min(mScaleTime / SCALE_TIME, 1.0f);
    View to = ViewOf(mFloor);
    mNow = {std::lerp(mStart.offset, to.offset, share), std::lerp(mStart.scale, to.scale, share),
            std::lerp(mStart.height, to.height, share)};
    mIsChanging = share < 1;
    // True in the arriving call alone, since later ones return at the top.
    return !mIsChanging;
}

void LoungeCamera::Apply(Object* map) const {
    map->SetY(mNow.offset);
    map->SetScale(mNow.scale);
}
