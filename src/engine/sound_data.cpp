/*
 * Reads a clip's length from its WAV header at once and leaves the decoding to the first Chunk
 * call, which converts the samples to the mixer's format. MakeAudioClip gives null when no length
 * can be found. The decoded bytes belong to mSamples, and the chunk merely points at them.
 */
#include "engine/sound_data.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cstring>
#include <optional>

#include "base/log.h"
#include "engine/sound_format.h"

namespace {

uint32_t ReadWord(std::string_view bytes, size_t at) {
    // The lowest byte comes first: 44 AC 00 00 gives 0xAC44, which is 44100. The caller must make
    // sure that four bytes are there.
    uint32_t word = 0;
    for (int i = 3; i >= 0; i--)
        word = word << 8 | uint8_t(bytes[at + i]);
    return word;
}

// The playing time by the file's own header.
std::optional<float> WavSeconds(std::string_view wav) {
    if (wav.size() < 12 || wav.substr(0, 4) != "RIFF" || wav.substr(8, 4) != "WAVE") return {};
    uint32_t bytesPerSecond = 0;
    for (size_t at = 12; at + 8 <= wav.size();) {
        const std::string_view kind = wav.substr(at, 4);
        // A length that runs past the end of the file is cut down to what is there.
        const size_t length = std::min<size_t>(ReadWord(wav, at + 4), wav.size() - at - 8);
        if (kind == "fmt " && length >= 16) bytesPerSecond = ReadWord(wav, at + 16);
        if (kind == "data") {
            if (!bytesPerSecond) return {};
            return float(length) / float(bytesPerSecond);
        }
        // Chunks are padded to even lengths: one of 5 bytes moves on by 8 + 5 + 1 = 14.
        at += 8 + length + length % 2;
    }
    return {};
}

}  // namespace

SoundData::SoundData(std::string wavFile) : mWav(std::move(wavFile)) {}

SoundData::~SoundData() {
    delete mChunk;
}

Mix_Chunk* SoundData::Chunk() const {
    if (mChunk || mWav.empty()) return mChunk;
    SDL_AudioSpec spec;
    Uint8* samples = nullptr;
    Uint32 length = 0;
    if (SDL_LoadWAV_RW(SDL_RWFromConstMem(mWav.data(), int(mWav.size())), 1, &spec, &samples, &length)) {
        SDL_AudioCVT converter;
        SDL_BuildAudioCVT(&converter, spec.format, spec.channels, spec.freq, AUDIO_S16SYS, kSoundChannels,
                          kSoundRate);
        // The conversion works in place, so the buffer needs room for its largest stage; len_cvt
        // gives the final size.
        mSamples.resize(size_t(length) * converter.len_mult);
        std::memcpy(mSamples.data(), samples, length);
        SDL_FreeWAV(samples);
        converter.buf = mSamples.data();
        converter.len = int(length);
        converter.len_cvt = int(length);
        if (converter.needed) SDL_ConvertAudio(&converter);
        mSamples.resize(size_t(converter.len_cvt));
        mChunk = new Mix_Chunk{0, mSamples.data(), Uint32(mSamples.size()), MIX_MAX_VOLUME};
    } else {
        LogWarn(std::string("A sound can't be decoded: ") + SDL_GetError());
    }
    // Emptying it also marks the attempt as done, so a file that failed isn't decoded again.
    mWav = {};
    return mChunk;
}

AudioClipRef MakeAudioClip(std::string name, std::string wavFile) {
    const auto seconds = WavSeconds(wavFile);
    if (!seconds) return nullptr;
    return std::make_shared<AudioClip>(std::move(name), std::make_shared<SoundData>(std::move(wavFile)),
                                       *seconds);
}
