/*
 * Encodes one channel of samples into an Ogg Vorbis file held in a string. Encoder carries them
 * through libvorbis, from analysis buffer to blocks to packets, and through libogg, from packets
 * to pages, which Append gathers in mFile. WriteHead must come before the first Write, and a Write
 * with no samples must come last.
 */
#include "bundler/vorbis_encoder.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>

namespace {

constexpr float kQuality = 0.4f;
constexpr size_t kStep = 4096;
constexpr int kStreamNumber = 1;  // usually a random one

// One stream of sound on its way from samples to pages of a file.
class Encoder {
  public:
    Encoder() {
        vorbis_info_init(&mInfo);
        vorbis_encode_init_vbr(&mInfo, 1, kSoundRate, kQuality);
        vorbis_comment_init(&mComment);
        vorbis_analysis_init(&mSound, &mInfo);
        vorbis_block_init(&mSound, &mBlock);
        ogg_stream_init(&mStream, kStreamNumber);
    }
    ~Encoder() {
        // The reverse of the order in the constructor, since the later states are built on the
        // earlier ones.
        ogg_stream_clear(&mStream);
        vorbis_block_clear(&mBlock);
        vorbis_dsp_clear(&mSound);
        vorbis_comment_clear(&mComment);
        vorbis_info_clear(&mInfo);
    }
    Encoder(const Encoder&) = delete;
    Encoder& operator=(const Encoder&) = delete;

    void WriteHead() {
        ogg_packet head[3];
        vorbis_analysis_headerout(&mSound, &mComment, &head[0], &head[1], &head[2]);
        for (ogg_packet& packet : head)
            ogg_stream_packetin(&mStream, &packet);
        ogg_page page;
        // Flushed rather than paged out, so that the sound starts on a page of its own, as the
        // format demands.
        while (ogg_stream_flush(&mStream, &page) != 0)
            Append(page);
    }

    // No samples: the end.
    void Write(const float* samples, size_t count) {
        if (count > 0) std::copy_n(samples, count, vorbis_analysis_buffer(&mSound, int(count))[0]);
        // A count of 0 tells libvorbis that the stream ends, and the loops below then drain what
        // it still holds.
        vorbis_analysis_wrote(&mSound, int(count));
        ogg_packet packet;
        ogg_page page;
        while (vorbis_analysis_blockout(&mSound, &mBlock) == 1) {
            vorbis_analysis(&mBlock, nullptr);
            vorbis_bitrate_addblock(&mBlock);
            while (vorbis_bitrate_flushpacket(&mSound, &packet) == 1)
                ogg_stream_packetin(&mStream, &packet);
        }
        // Gives a page once enough has gathered, or at the end; until then packets wait for a
        // later Write.
        while (ogg_stream_pageout(&mStream, &page) != 0)
            Append(page);
    }

    std::string& File() { return mFile; }

  private:
    void Append(const ogg_page& page) {
        // The page points into the stream's own memory, so its bytes are copied at once.
        mFile.append(reinterpret_cast<const char*>(page.header), size_t(page.header_len));
        mFile.append(reinterpret_cast<const char*>(page.body), size_t(page.body_len));
    }

    vorbis_info mInfo;
    vorbis_comment mComment;
    vorbis_dsp_state mSound;
    vorbis_block mBlock;
    ogg_stream_state mStream;
    std::string mFile;
};

}  // namespace

std::string EncodeVorbis(const Samples& samples) {
    Encoder encoder;
    encoder.WriteHead();
    for (size_t at = 0; at < samples.size(); at += kStep)
        encoder.Write(&samples[at], std::min(kStep, samples.size() - at));
    encoder.Write(nullptr, 0);
    return std::move(encoder.File());
}
