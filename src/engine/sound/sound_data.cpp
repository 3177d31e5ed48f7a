/*
 * Turns a packed Ogg Vorbis file into a chunk for the mixer. The first Chunk call hands Unpack to
 * the background; TakeSamples later stores the result, and from then on Chunk returns the finished
 * chunk. A failed file is not tried again, because mIsAsked stays set.
 */
#include "engine/sound/sound_data.h"

#include <SDL_mixer.h>
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>

#include "base/log.h"
#include "engine/background.h"
#include "engine/sound/sound_format.h"

namespace {

constexpr size_t kMostSamples = size_t(kSoundRate) * 600;  // the file may come from outside

struct Reader {
    const std::string& bytes;
    size_t at = 0;
};

size_t ReadBytes(void* to, size_t size, size_t count, void* source) {
    Reader& reader = *static_cast<Reader*>(source);
    const size_t length = std::min(size * count, reader.bytes.size() - reader.at);
    std::memcpy(to, reader.bytes.data() + reader.at, length);
    reader.at += length;
    return length;
}

}  // namespace

std::vector<int16_t> SoundData::Unpack() const {
    Reader reader{mPacked};
    OggVorbis_File file;
    if (ov_open_callbacks(&reader, &file, nullptr, 0, {ReadBytes, nullptr, nullptr, nullptr}) != 0) return {};
    std::vector<int16_t> samples;
    const vorbis_info* info = ov_info(&file, -1);
    if (info && info->rate == kSoundRate && info->channels == kSoundChannels) {
        char part[4096];
        int stream = 0;
        // The limit is tested between reads of at most 2048 samples, so the result can pass
        // 19,200,000 by less than that. An error in the middle ends the loop and keeps what came
        // before.
        while (samples.size() < kMostSamples) {
            const long length = ov_read(&file, part, sizeof part, 0, sizeof(int16_t), 1, &stream);
            if (length <= 0) break;
            const size_t before = samples.size();
            samples.resize(before + size_t(length) / sizeof(int16_t));
            std::memcpy(&samples[before], part, size_t(length));
        }
    }
    ov_clear(&file);
    return samples;
}

SoundData::SoundData(std::string packed) : mPacked(std::move(packed)) {}

SoundData::~SoundData() = default;

Mix_Chunk* SoundData::Chunk() {
    if (!mIsAsked) {
        mIsAsked = true;
        auto samples = std::make_shared<std::vector<int16_t>>();
        // Both functions hold this pointer, so the object outlives its clip while the work runs.
        // It must be owned by a shared_ptr already, as AudioClip sees to.
        std::shared_ptr<SoundData> self = shared_from_this();
        Background::Get().Run([=] { *samples = self->Unpack(); },
                              [=] { self->TakeSamples(std::move(*samples)); });
    }
    return mChunk.get();
}

void SoundData::TakeSamples(std::vector<int16_t> samples) {
    mPacked = {};
    mSamples = std::move(samples);
    if (mSamples.empty()) return LogWarn("A sound can't be unpacked.");
    mChunk = std::make_unique<Mix_Chunk>();
    // The chunk borrows the buffer of mSamples, which must not be resized from here on.
    mChunk->abuf = reinterpret_cast<Uint8*>(mSamples.data());
    mChunk->alen = Uint32(mSamples.size() * sizeof(int16_t));
    mChunk->volume = MIX_MAX_VOLUME;
}
