#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/audio.h"

struct Mix_Chunk;

// The WAV file behind a clip. It is decoded for the mixer when it is first heard, so a run without a sound
// card decodes nothing.
struct SoundData {
    explicit SoundData(std::string wavFile);
    ~SoundData();
    SoundData(const SoundData&) = delete;
    SoundData& operator=(const SoundData&) = delete;

    Mix_Chunk* Chunk() const;  // none when the file can't be decoded

  private:
    mutable std::string mWav;
    mutable std::vector<unsigned char> mSamples;
    mutable Mix_Chunk* mChunk = nullptr;
};

// How bundles make their clips. None when the bytes are no uncompressed WAV file.
AudioClipRef MakeAudioClip(std::string name, std::string wavFile);
