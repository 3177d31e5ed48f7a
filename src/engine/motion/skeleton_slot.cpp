/*
 * Keeps the attachments that a slot can wear and puts the chosen one on the Image of its object.
 * Choose finds it by name, and Show passes on its picture, place and colour. The choice is a
 * pointer into the slot's own list, so that list has to stay unchanged.
 */
#include "engine/motion/skeleton_slot.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/image.h"

namespace {

// Scales first, then turns, then shifts; the angle is in degrees. At 90 degrees a scale of (2, 1)
// gives about {0, 2, -1, 0}: the picture's x axis points along y at double length.
Affine PlaceOf(const SkeletonAttachment& attachment) {
    const float angle = attachment.angle * 3.14159265f / 180;
    const float cosine = std::cos(angle), sine = std::sin(angle);
    const Vec2 scale = attachment.scale, offset = attachment.offset;
    return {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, offset.x, offset.y};
}

}  // namespace

SkeletonSlot::SkeletonSlot(std::vector<SkeletonAttachment> attachments, std::string initial)
    : mAttachments(std::move(attachments)), mInitial(std::move(initial)) {}

bool SkeletonSlot::Choose(std::string_view attachment) {
    const auto found =
        std::find_if(mAttachments.begin(), mAttachments.end(),
                     [&](const SkeletonAttachment& known) { return known.name == attachment; });
    // An unknown name leaves the slot as it is, while an empty one takes its attachment away.
    if (found == mAttachments.end() && !attachment.empty()) return false;
    mChosen = found == mAttachments.end() ? nullptr : &*found;
    Show();
    return true;
}

void SkeletonSlot::Reset() {
    Choose(mInitial);
}

Image* SkeletonSlot::Picture() const {
    return Owner()->Get<Image>();
}

void SkeletonSlot::OnWake() {
    if (!Picture()) Owner()->Add<Image>(PictureRef());
    if (!mChosen) Reset();
}

void SkeletonSlot::Show() {
    Image* image = Picture();
    if (!image) return;
    image->SetPicture(mChosen ? mChosen->picture : nullptr);
    // An emptied slot loses only its picture; the next attachment sets place and colour anew.
    if (!mChosen) return;
    image->SetInset(PlaceOf(*mChosen));
    image->SetColor(mChosen->color);
}
