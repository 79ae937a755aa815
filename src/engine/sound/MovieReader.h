#pragma once
#include <deque>
#include <memory>
#include <optional>
#include <vector>
#include "engine/draw/Picture.h"
extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace Engine {

// What a movie shows from a moment on, or what it sounds like then: one of the two.
struct MoviePart {
    double time = 0;  // seconds from the beginning
    Picture picture;
    std::vector<std::int16_t> sound;  // at SoundDevice::RATE, left and right in turn
};

// Takes a movie file apart.
class MovieReader {
public:
    // Throws what is wrong with the file.
    explicit MovieReader(std::vector<std::uint8_t> bytes);
    MovieReader(const MovieReader&) = delete;

    // In the order of the file. Nothing at its end.
    std::optional<MoviePart> Read();
    void Rewind();

    double Length() const { return length; }
    bool HasSound() const { return bool(sound.decoder); }

    // Some pictures or sounds could not be decoded and are left out.
    bool IsDamaged() const { return isDamaged; }

private:
    template<class T, auto free>
    struct Free {
        void operator()(T* object) const { free(&object); }
    };
    struct Track {
        int index = -1;
        std::unique_ptr<AVCodecContext, Free<AVCodecContext, avcodec_free_context>> decoder;
    };

    static int ReadBytes(void* self, std::uint8_t* to, int count);
    static std::int64_t SeekBytes(void* self, std::int64_t offset, int from);
    static void CloseAccess(AVIOContext** access);

    Track OpenTrack(AVMediaType type) const;
    void Decode(const Track& track, const AVPacket* packet);
    Picture ToPicture(const AVFrame& frame);
    std::vector<std::int16_t> ToSound(const AVFrame& frame);

    std::vector<std::uint8_t> bytes;
    std::int64_t place = 0;
    std::unique_ptr<AVIOContext, Free<AVIOContext, CloseAccess>> access;
    std::unique_ptr<AVFormatContext, Free<AVFormatContext, avformat_close_input>> container;
    Track pictures, sound;
    std::unique_ptr<AVFrame, Free<AVFrame, av_frame_free>> frame{av_frame_alloc()};
    std::unique_ptr<AVPacket, Free<AVPacket, av_packet_free>> packet{av_packet_alloc()};
    std::unique_ptr<SwsContext, decltype(&sws_freeContext)> scaler{nullptr, sws_freeContext};
    std::unique_ptr<SwrContext, Free<SwrContext, swr_free>> resampler{swr_alloc()};

    std::deque<MoviePart> parts;
    double length = 0;
    bool isAtEnd = false;
    bool isDamaged = false;
};

}
