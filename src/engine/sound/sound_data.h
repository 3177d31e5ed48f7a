#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct Mix_Chunk;

// The packed sound (Ogg Vorbis) behind a clip. It is unpacked beside the game when it is first heard, so a
// run without a sound card unpacks nothing.
class SoundData : public std::enable_shared_from_this<SoundData> {
  public:
    explicit SoundData(std::string packed);
    ~SoundData();
    SoundData(const SoundData&) = delete;
    SoundData& operator=(const SoundData&) = delete;

    // For the mixer. None until it is unpacked, which the first call begins, and for a file that can't be.
    Mix_Chunk* Chunk();
    std::vector<int16_t> Unpack() const;  // all samples; none when the file is damaged or of another kind

  private:
    void TakeSamples(std::vector<int16_t> samples);
    std::string mPacked;
    std::vector<int16_t> mSamples;
    std::unique_ptr<Mix_Chunk> mChunk;
    bool mIsAsked = false;
};
