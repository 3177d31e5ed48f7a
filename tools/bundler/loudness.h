#pragma once

#include <string>
#include <string_view>

#include "bundler/instrument.h"

// What a clip is for. A role has a level of its own, so that every title is mixed alike and no recipe needs a
// number to fit in. `kRoles` in loudness.cpp is the game's whole mix.
struct Role {
    std::string_view name;
    float level;             // decibels over the title's music, as a phone's speaker gives both
    bool isSteady;           // its mean counts, else its loudest quarter of a second
    std::string_view clips;  // the clips that have it by their name; "?" stands for any one letter
};

const Role* FindRole(std::string_view name);       // none when there is no such role
const Role* RoleOfClip(const std::string& file);   // the one that its name gives it; none for most
void SetLoudness(Samples& mix, const Role& role);  // as near as it gets without rounding its peaks much
float LoudnessOf(Samples mix, const Role& role);   // in decibels over the music, on a phone
