#pragma once

#include <string_view>

#include "titles/kit/slot_title.h"

// Finds the ids of a title's clips by their names. The titles name most roles alike, so a title lists its
// clips and says only what is its own.

using Clips = std::span<const char* const>;

// 0 without such a clip. Ids begin at 100.
constexpr int FindSound(Clips clips, std::string_view name) {
    constexpr int kFirst = 100;
    for (size_t i = 0; i < clips.size(); i++)
        if (clips[i] == name) return kFirst + int(i);
    return 0;
}

// "stopa", "stopb" ... "stope", or with an ending "stopa2" ... Also numbered ones, "1stop", "2stop" ...
constexpr ReelSounds FindSoundRow(Clips clips, std::string_view start, std::string_view ending = "") {
    ReelSounds row{};
    for (size_t i = 0; i < clips.size(); i++) {
        std::string_view clip = clips[i];
        if (clip.size() != start.size() + 1 + ending.size()) continue;
        if (!clip.starts_with(start) || !clip.ends_with(ending)) continue;
        char mark = clip[start.size()];
        int place = mark - (mark >= 'a' ? 'a' : '1');
        if (place >= 0 && place < int(row.size())) row[size_t(place)] = FindSound(clips, clip);
    }
    return row;
}

// What is there begins anew where the row ends.
constexpr ReelSounds RepeatSounds(ReelSounds row) {
    size_t count = 0;
    while (count < row.size() && row[count] != 0)
        count++;
    for (size_t i = count; count > 0 && i < row.size(); i++)
        row[i] = row[i - count];
    return row;
}

constexpr SoundStyle NameSounds(Clips clips) {
    SoundStyle sounds{.clips = clips};
    struct {
        std::string_view clip;
        int SoundStyle::*role;
    } constexpr kRoles[] = {
        {"spin", &SoundStyle::spin},
        {"button", &SoundStyle::button},
        {"autospin", &SoundStyle::autoSpin},
        {"betup", &SoundStyle::betUp},
        {"betdown", &SoundStyle::betDown},
        {"sreel", &SoundStyle::suspense},
        {"numstart", &SoundStyle::countStart},
        {"num", &SoundStyle::count},
        {"numend", &SoundStyle::countEnd},
        {"numstop", &SoundStyle::countEnd},
        {"bonuswinum", &SoundStyle::totalCount},
        {"intro", &SoundStyle::intro},
        {"bgm", &SoundStyle::music},
        {"fsbgm", &SoundStyle::freespinMusic},
        {"fsget", &SoundStyle::freespinGet},
        {"fspop", &SoundStyle::freespinPopup},
        {"bonuswin", &SoundStyle::totalWin},
    };
    for (const auto& [clip, role] : kRoles)
        if (int id = FindSound(clips, clip)) sounds.*role = id;
    sounds.stops = FindSoundRow(clips, "stop");
    sounds.freespinStops = FindSoundRow(clips, "fstop");
    sounds.greetings = FindSoundRow(clips, "fs");
    sounds.bigWins = {FindSound(clips, "bigwin"), FindSound(clips, "superwin"), FindSound(clips, "megawin")};
    return sounds;
}
