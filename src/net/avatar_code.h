#pragma once

// What an avatar code says: who the character is, which costumes it owns and which it wears.
struct AvatarCode {
    int bits = 0;

    bool IsMale() const { return Has(0); }
    bool IsFemale() const { return Has(1); }  // neither before the avatar is chosen
    int GetAvatarTopSkinCode() const { return Has(16); }
    int GetAvatarBottomSkinCode() const { return Has(0) && Has(17); }
    bool CheckManTopSkin1() const { return Has(2); }
    bool CheckManBottomSkin1() const { return Has(3); }
    bool CheckWomanTopSkin1() const { return Has(4); }

  private:
    bool Has(int bit) const { return (bits >> bit & 1) != 0; }
};
