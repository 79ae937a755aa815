/*
 * Takes a movie held in memory apart with FFmpeg and hands out its pictures and sounds one part at
 * a time. The constructor opens the container through ReadBytes() and SeekBytes(), which share one
 * place within the bytes, and then a decoder for pictures and, if there is a track, for sound.
 * Read() feeds packets to Decode(), which converts the frames and queues them as parts, and takes
 * its results from the front of that queue. Frame, packet, scaler and resampler are used again and
 * again, so a reader serves one thread at a time.
 */
#include "engine/sound/MovieReader.h"
#include "engine/sound/SoundDevice.h"

namespace Engine {

// Those that are complete in themselves. Others, such as playlists, could make the library open further files.
constexpr const char* CONTAINERS = "matroska,webm,mov,mp4,m4a,3gp,3g2,mj2,avi,ogg,mpeg,mpegts";
// The limit is on width times height, so 8192 by 2048 passes just as 4096 by 4096 does.
constexpr std::int64_t MAX_PIXELS = 4096 * 4096;
constexpr int BLOCK = 1 << 15;

static void Check(int result, const char* problem) {
    if (result < 0) throw std::runtime_error(problem);
}

// ---- Opening

MovieReader::MovieReader(std::vector<std::uint8_t> content) : bytes(std::move(content)) {
    // This holds for the whole process, not just for this reader.
    av_log_set_level(AV_LOG_QUIET);
    // The buffer has to come from av_malloc, since the library may replace it by another. The
    // callbacks get this reader's address, so it must stay where it is.
    access.reset(avio_alloc_context(static_cast<unsigned char*>(av_malloc(BLOCK)), BLOCK, 0, this, ReadBytes, nullptr,
                                    SeekBytes));
    AVFormatContext* opened = avformat_alloc_context();
    opened->pb = access.get();
    opened->format_whitelist = av_strdup(CONTAINERS);
    // On failure this call frees the context itself, so the container takes it over only
    // afterwards.
    Check(avformat_open_input(&opened, "", nullptr, nullptr), "it is no movie");
    container.reset(opened);
    Check(avformat_find_stream_info(opened, nullptr), "it is no movie");
    // An unknown duration is a negative number and is refused here as well.
    if (opened->duration <= 0) throw std::runtime_error("it has no length");
    length = double(opened->duration) / AV_TIME_BASE;
    pictures = OpenTrack(AVMEDIA_TYPE_VIDEO);
    sound = OpenTrack(AVMEDIA_TYPE_AUDIO);
    if (!pictures.decoder) throw std::runtime_error("it has no pictures");
}

// The library's own decoders leave out the alpha channel of these two.
static const AVCodec* FindDecoder(const AVStream& stream) {
    const AVCodecID id = stream.codecpar->codec_id;
    const bool hasAlpha = av_dict_get(stream.metadata, "alpha_mode", nullptr, 0);
    if (hasAlpha && id == AV_CODEC_ID_VP9) return avcodec_find_decoder_by_name("libvpx-vp9");
    if (hasAlpha && id == AV_CODEC_ID_VP8) return avcodec_find_decoder_by_name("libvpx");
    return avcodec_find_decoder(id);
}

MovieReader::Track MovieReader::OpenTrack(AVMediaType type) const {
    Track track;
    track.index = av_find_best_stream(container.get(), type, -1, -1, nullptr, 0);
    // A missing track is no error here. Its decoder stays empty, which the constructor refuses for
    // pictures and HasSound() reports for sound.
    if (track.index < 0) return track;
    const AVStream& stream = *container->streams[track.index];
    track.decoder.reset(avcodec_alloc_context3(FindDecoder(stream)));
    Check(avcodec_parameters_to_context(track.decoder.get(), stream.codecpar), "it can't be decoded");
    track.decoder->max_pixels = MAX_PIXELS;
    // If there is no decoder for the format, the null from FindDecoder() ends in a failure here.
    Check(avcodec_open2(track.decoder.get(), nullptr, nullptr), "it can't be decoded");
    return track;
}

int MovieReader::ReadBytes(void* self, std::uint8_t* to, int count) {
    MovieReader& reader = *static_cast<MovieReader*>(self);
    // With 100000 bytes and the place at 98304, a request for 32768 gets the last 1696.
    const std::int64_t left = std::int64_t(reader.bytes.size()) - reader.place;
    if (left <= 0) return AVERROR_EOF;
    count = int(std::min<std::int64_t>(count, left));
    std::memcpy(to, reader.bytes.data() + reader.place, std::size_t(count));
    reader.place += count;
    return count;
}

std::int64_t MovieReader::SeekBytes(void* self, std::int64_t offset, int from) {
    MovieReader& reader = *static_cast<MovieReader*>(self);
    const auto size = std::int64_t(reader.bytes.size());
    // A question about the size must leave the place as it is.
    if (from & AVSEEK_SIZE) return size;
    if (from == SEEK_CUR) offset += reader.place;
    if (from == SEEK_END) offset += size;
    return offset < 0 || offset > size ? AVERROR(EINVAL) : reader.place = offset;
}

void MovieReader::CloseAccess(AVIOContext** access) {
    // avio_context_free() leaves the buffer alone. It is freed through the context because that
    // may hold another one by now than it was given.
    av_freep(&(*access)->buffer);
    avio_context_free(access);
}

// ---- Reading

std::optional<MoviePart> MovieReader::Read() {
    // One packet can give no frame at all or several, so this goes on until something is queued.
    while (parts.empty()) {
        if (isAtEnd) return std::nullopt;
        // Any failure to read counts as the end. Both decoders are then drained once, and the next
        // call with an empty queue gives nothing.
        isAtEnd = av_read_frame(container.get(), packet.get()) < 0;
        for (const Track* track : {&pictures, &sound})
            if (track->decoder && (isAtEnd || packet->stream_index == track->index))
                Decode(*track, isAtEnd ? nullptr : packet.get());
        av_packet_unref(packet.get());
    }
    MoviePart part = std::move(parts.front());
    parts.pop_front();
    return part;
}

void MovieReader::Rewind() {
    av_seek_frame(container.get(), -1, container->start_time, AVSEEK_FLAG_BACKWARD);
    // A drained decoder takes no packets until it is flushed. Flushing also drops frames from
    // before the jump.
    for (const Track* track : {&pictures, &sound})
        if (track->decoder) avcodec_flush_buffers(track->decoder.get());
    parts.clear();
    isAtEnd = false;
}

// Without a packet it gives what the decoder still holds.
void MovieReader::Decode(const Track& track, const AVPacket* from) {
    if (avcodec_send_packet(track.decoder.get(), from) < 0) isDamaged = true;
    const AVStream& stream = *container->streams[track.index];
    const double start = container->start_time == AV_NOPTS_VALUE ? 0 : double(container->start_time) / AV_TIME_BASE;
    // All frames are fetched each time, so that the decoder has room for the next packet.
    while (avcodec_receive_frame(track.decoder.get(), frame.get()) >= 0) {
        MoviePart part;
        // With a time base of 1/1000 and a start of 0.5 seconds, timestamp 1500 becomes 1.0. What
        // lies before the start is moved to 0.
        part.time = std::max(0., double(frame->best_effort_timestamp) * av_q2d(stream.time_base) - start);
        if (&track == &pictures) part.picture = ToPicture(*frame);
        else part.sound = ToSound(*frame);
        parts.push_back(std::move(part));
    }
}

Picture MovieReader::ToPicture(const AVFrame& from) {
    Picture picture{from.width, from.height, {}};
    // The old scaler is given away because this call either returns it or frees it and makes a new
    // one, as when the size changes.
    scaler.reset(sws_getCachedContext(scaler.release(), from.width, from.height, AVPixelFormat(from.format), from.width,
                                      from.height, AV_PIX_FMT_RGBA, SWS_POINT, nullptr, nullptr, nullptr));
    if (!scaler) throw std::runtime_error("its pictures are of an unknown kind");

    // The library writes beyond the end of a row.
    const int stride = picture.width * 4, paddedStride = stride + 64;
    std::vector<std::uint8_t> rows(std::size_t(paddedStride) * std::size_t(picture.height));
    std::uint8_t* const first = rows.data();
    sws_scale(scaler.get(), from.data, from.linesize, 0, from.height, &first, &paddedStride);
    // Rows are taken from the last to the first, so the pixels begin with the bottom row. The 64
    // bytes of padding after each row stay behind.
    for (auto row = rows.end(); row != rows.begin();) {
        row -= paddedStride;
        picture.pixels.insert(picture.pixels.end(), row, row + stride);
    }
    return picture;
}

std::vector<std::int16_t> MovieReader::ToSound(const AVFrame& from) {
    const decltype(frame) to(av_frame_alloc());
    to->format = AV_SAMPLE_FMT_S16;
    av_channel_layout_default(&to->ch_layout, 2);
    to->sample_rate = SoundDevice::RATE;
    // The first call sets the resampler up from the two frames.
    if (swr_convert_frame(resampler.get(), to.get(), &from) < 0) isDamaged = true;
    const auto* samples = reinterpret_cast<const std::int16_t*>(to->data[0]);
    // The samples are copied out here, since their frame is freed on return. Two channels make two
    // numbers per sample.
    return {samples, samples + to->nb_samples * 2};
}

}
