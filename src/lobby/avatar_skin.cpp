/*
 * Dresses a skeleton by putting attachments into its slots, from a table with one setting for each
 * garment. Set takes the choice from the avatar code, Apply turns it into one garment for a woman
 * or two for a man, and Wear looks up the setting and has Choose carry it out. Two settings for
 * the same part of the body name the same slots, so changing from one to the other leaves nothing
 * of the old one on.
 */
#include "lobby/avatar_skin.h"

#include <vector>

#include "base/format.h"
#include "base/log.h"

namespace {

// A garment has slots of its own besides the shared ones, so its setting also empties those of the
// other garment.
struct SlotChoice {
    const char *slot, *attachment;  // an empty one empties the slot
};
using Setting = std::vector<SlotChoice>;

// The names are those of the art.
const Setting kFigure[] = {
    {{"man_arm1", "man_casual_arm1"},
     {"man_arm2", "man_casual_arm2"},
     {"man_casual_larm", "man_casual_larm"},
     {"man_casual_rarm", "man_casual_rarm1"},
     {"man_casual_top", "man_casual_top"},
     {"man_rarm1", "man_casual_rarm1"},
     {"man_rarm2", "man_casual_rarm2"},
     {"man_top", "man_casual_top"},
     {"man_arm_m", ""},
     {"man_blue_suit_larm", ""},
     {"man_blue_suit_rarm", ""},
     {"man_blue_suit_top", ""},
     {"man_rarm_m", ""}},
    {{"man_arm1", "man_blue_suit_arm1"},
     {"man_arm2", "man_blue_suit_arm2"},
     {"man_arm_m", "man_blue_suit_arm_m"},
     {"man_blue_suit_larm", "man_blue_suit_larm1"},
     {"man_blue_suit_rarm", "man_blue_suit_rarm1"},
     {"man_blue_suit_top", "man_blue_suit_top"},
     {"man_rarm1", "man_blue_suit_rarm1"},
     {"man_rarm2", "man_blue_suit_rarm2"},
     {"man_rarm_m", "man_blue_suit_rarm_m"},
     {"man_top", "man_blue_suit_top"},
     {"man_casual_larm", ""},
     {"man_casual_rarm", ""},
     {"man_casual_top", ""}},
    {{"man_body", "man_casual_body"},
     {"man_casual_bottom", "man_casual_bottom1"},
     {"man_casual_leg1", "man_casual_leg_m"},
     {"man_casual_leg2", "man_casual_leg_m"},
     {"man_lleg1", "man_casual_lleg1"},
     {"man_lleg2", "man_casual_lleg2"},
     {"man_lleg3", "man_casual_lleg3"},
     {"man_rleg1", "man_casual_rleg1"},
     {"man_rleg2", "man_casual_rleg2"},
     {"man_rleg3", "man_casual_rleg3"},
     {"man_blue_suit_bottom", ""}},
    {{"man_body", "man_blue_suit_body"},
     {"man_blue_suit_bottom", "man_blue_suit_bottom1"},
     {"man_casual_leg2", "man_blue_suit_rleg_m"},
     {"man_lleg1", "man_blue_suit_lleg1"},
     {"man_lleg2", "man_blue_suit_lleg2"},
     {"man_lleg3", "man_blue_suit_lleg3"},
     {"man_rleg1", "man_blue_suit_rleg1"},
     {"man_rleg2", "man_blue_suit_rleg2"},
     {"man_rleg3", "man_blue_suit_rleg3"},
     {"man_casual_bottom", ""},
     {"man_casual_leg1", ""}},
    {{"woman_casual_dress", "woman_casual_dress1"},
     {"woman_casual_leg", "woman_casual_leg1"},
     {"woman_lshoes", "woman_casual_lshoes"},
     {"woman_rshoes", "woman_casual_rshoes"},
     {"woman_skirt", "woman_casual_bottom"},
     {"woman_top", "woman_casual_dress_top"},
     {"woman_black_dress", ""},
     {"woman_black_dress_leg", ""},
     {"woman_black_dress_necklass", ""},
     {"woman_necklace", ""}},
    {{"woman_black_dress", "woman_balck_dress1"},
     {"woman_black_dress_leg", "woman_black_dress_leg1"},
     {"woman_black_dress_necklass", "woman_black_dress_necklass1"},
     {"woman_lshoes", "woman_black_dress_lshoes"},
     {"woman_necklace", "woman_black_dress_necklace"},
     {"woman_rshoes", "woman_black_dress_rshoes"},
     {"woman_skirt", "woman_black_dress_bottom"},
     {"woman_top", "woman_black_dress_top"},
     {"woman_casual_dress", ""},
     {"woman_casual_leg", ""}},
};

// A figure that lacks something keeps the rest of what it wore.
void Choose(Skeleton& figure, const Setting& setting) {
    // The first failure ends the loop: choices before it are already on, and those after it are
    // not tried. As the emptying entries stand last in each setting, a missing piece also leaves
    // the other garment's own slots filled.
    for (const SlotChoice& choice : setting) {
        if (figure.SetAttachment(choice.slot, choice.attachment)) continue;
        return LogError(Format("the figure has no {0} for {1}", choice.attachment, choice.slot));
    }
}

}  // namespace

void CAvatarSkin::Set(AvatarCode avatar) {
    woman = !avatar.IsMale();
    top = avatar.GetAvatarTopSkinCode();
    bottom = avatar.GetAvatarBottomSkinCode();
}

void CAvatarSkin::Apply(Skeleton& figure) const {
    // A woman's outfit is one setting, and bottom has no say in it. Codes other than 1, 0
    // included, give the casual clothes.
    if (woman) return Wear(figure, top == 1 ? WOMAN_DRESS : WOMAN_CASUAL);
    // Top and bottom share no slot, so either can be changed without the other.
    Wear(figure, top == 1 ? MAN_TOP_BLUE : MAN_TOP_CASUAL);
    Wear(figure, bottom == 1 ? MAN_BOTTOM_BLUE : MAN_BOTTOM_CASUAL);
}

void CAvatarSkin::Wear(Skeleton& figure, Garment garment) {
    // The enum value is the index, so a new garment needs its setting at the same position, or the
    // wrong clothes are put on.
    Choose(figure, kFigure[garment]);
}
