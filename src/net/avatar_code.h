#pragma once

// What an avatar code says: who the character is, which costumes it owns and which it wears.
struct AvatarCode {
    enum {
        MAN = 1,
        WOMAN = 1 << 1,
        MAN_TOP = 1 << 2,
        MAN_BOTTOM = 1 << 3,
        WOMAN_TOP = 1 << 4,
        OWNED = MAN_TOP | MAN_BOTTOM | WOMAN_TOP,
        EQUIP_TOP = 1 << 16,
        EQUIP_BOTTOM = 1 << 17,
    };
    int bits = 0;

    bool IsMale() const { return Has(MAN); }
    bool IsFemale() const { return Has(WOMAN); }  // neither before the avatar is chosen
    int GetAvatarTopSkinCode() const { return Has(EQUIP_TOP); }
    int GetAvatarBottomSkinCode() const { return Has(MAN) && Has(EQUIP_BOTTOM); }

  private:
    bool Has(int bit) const { return (bits & bit) != 0; }
};
