/*
 * Turns the bytes of a sound file into a Recording whose samples lie in an OpenAL buffer. Unpack
 * opens the file and fills in rate, length and loop start at once, then leaves the decoding to
 * Background; until isDecoded is set, the buffer must not be played. Length and IsLoaded tell
 * HeavyAssets that the clip is needed before they look at its recording, which may have been
 * dropped to save memory.
 */
#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alext.h>
#include <charconv>
#include <sndfile.h>
#include "engine/base/Log.h"
#include "engine/content/HeavyAssets.h"
#include "engine/flow/Background.h"
#include "engine/flow/Guard.h"
#include "engine/sound/Recording.h"
#include "engine/sound/Sound.h"
#include "engine/sound/SoundDevice.h"

namespace Engine {

namespace {

// Whatever claims to be longer is damaged.
constexpr sf_count_t MAX_FRAMES = 60'000'000;  // about 20 minutes
// Counted in frames: at 48,000 a second this is about 21 seconds.
constexpr int SHORT = 1'000'000;               // such a sound must begin at once, so it stays
constexpr std::string_view LOOP_START = "LOOPSTART=";

// An open sound file in memory.
class SoundFile {
public:
    // The library keeps this pointer for its callbacks, so the object must stay at its address
    // while the file is open. The members that the callbacks use are declared before the file,
    // which is therefore closed before they go.
    explicit SoundFile(std::vector<std::uint8_t> content) : bytes(std::move(content)) {
        static SF_VIRTUAL_IO access{Size, Seek, Read, nullptr, Tell};
        file.reset(sf_open_virtual(&access, SFM_READ, &info, this));
        if (!file) throw std::runtime_error(sf_strerror(nullptr));
        if (info.frames <= 0 || info.frames > MAX_FRAMES || info.samplerate <= 0)
            throw std::runtime_error("its length makes no sense");
    }

    // A comment that begins with "LOOPSTART=44100" gives frame 44100. Without a comment, with
    // another beginning, or with a number that is unreadable or outside the sound, it is 0 and the
    // whole sound repeats.
    int LoopStart() const {
        const char* comment = sf_get_string(file.get(), SF_STR_COMMENT);
        const std::string_view text = comment ? comment : "";
        int start = 0;
        if (text.starts_with(LOOP_START))
            std::from_chars(text.data() + LOOP_START.size(), text.data() + text.size(), start);
        return start > 0 && start < info.frames ? start : 0;
    }

    // Left and right in turn, also from a single channel. What the file lacks of its length is silent.
    std::vector<std::int16_t> ReadAll() {
        constexpr int BLOCK = 4096;
        std::vector<std::int16_t> samples;
        samples.reserve(std::size_t(info.frames) * 2);
        std::vector<float> block(std::size_t(BLOCK * info.channels));
        // A single channel is read twice, for left and right. Of more than two channels only the
        // first two are used.
        const int right = info.channels > 1 ? 1 : 0;
        while (const auto count = sf_readf_float(file.get(), block.data(), BLOCK))
            for (sf_count_t i = 0; i < count; ++i)
                for (const int channel : {0, right})
                    samples.push_back(ToSample(block[std::size_t(i * info.channels + channel)]));
        // Must be judged before the resize, which fills up with silence and so hides what was
        // lacking.
        isComplete = samples.size() >= std::size_t(info.frames) * 2;
        samples.resize(std::size_t(info.frames) * 2);
        return samples;
    }

    SF_INFO info{};
    bool isComplete = true;

private:
    static std::int16_t ToSample(float value) {
        return std::int16_t(std::lrint(std::clamp(value, -1.f, 1.f) * float(INT16_MAX)));
    }

    static SoundFile& Self(void* self) { return *static_cast<SoundFile*>(self); }
    static sf_count_t Size(void* self) { return sf_count_t(Self(self).bytes.size()); }
    static sf_count_t Tell(void* self) { return Self(self).place; }
    static sf_count_t Seek(sf_count_t offset, int from, void* self) {
        sf_count_t& place = Self(self).place;
        if (from == SEEK_CUR) offset += place;
        if (from == SEEK_END) offset += Size(self);
        return place = std::clamp<sf_count_t>(offset, 0, Size(self));
    }
    static sf_count_t Read(void* to, sf_count_t count, void* self) {
        SoundFile& file = Self(self);
        // At the end of the bytes this becomes 0, which the library takes as the end of the file.
        count = std::clamp<sf_count_t>(count, 0, Size(self) - file.place);
        std::memcpy(to, file.bytes.data() + file.place, std::size_t(count));
        file.place += count;
        return count;
    }

    std::vector<std::uint8_t> bytes;
    sf_count_t place = 0;
    std::unique_ptr<SNDFILE, decltype(&sf_close)> file{nullptr, sf_close};
};

void Decode(SoundFile& file, Recording& recording) {
    const std::vector<std::int16_t> samples = file.ReadAll();
    alGenBuffers(1, &recording.buffer);
    alBufferData(recording.buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size() * sizeof samples[0]),
                 recording.rate);
    // In frames: a looping source plays up to the end and then goes back to loopStart. They must
    // be set while no source uses the buffer, which holds here because isDecoded is not yet set.
    const ALint loop[] = {recording.loopStart, recording.frames};
    alBufferiv(recording.buffer, AL_LOOP_POINTS_SOFT, loop);
}

}

void AudioClip::Unpack(std::vector<std::uint8_t> bytes) {
    SoundDevice::I();
    const auto file = std::make_shared<SoundFile>(std::move(bytes));
    recording = std::make_shared<Recording>();
    recording->rate = file->info.samplerate;
    recording->frames = int(file->info.frames);
    recording->loopStart = file->LoopStart();
    // A frame takes 4 bytes, so 1,200,000 frames are announced as 4,800,000. Dropping the
    // recording here doesn't cut off a source that plays it, since its playback shares ownership.
    if (recording->frames > SHORT)
        HeavyAssets::I().Add(*this, std::size_t(recording->frames) * sizeof(std::int16_t[2]),
                             [this] { recording = nullptr; });
    // The task holds the recording only weakly: if that is gone before the task starts, nothing is
    // decoded. The name is copied because the clip itself may be gone by then.
    Background::I().Run([file, name = name, weak = std::weak_ptr(recording)]() -> Action<> {
        if (const auto recording = weak.lock()) {
            const Guard ready([&] { recording->isDecoded = true; });  // whatever happens, nobody waits for ever
            Decode(*file, *recording);
        }
        if (file->isComplete) return {};
        return [name] { LogError(name + ": this sound is cut off"); };
    });
}

float AudioClip::Length() const {
    HeavyAssets::I().Need(*this);
    return recording ? recording->Length() : 0;
}

bool AudioClip::IsLoaded() const {
    HeavyAssets::I().Need(*this);
    // Without a recording there is nothing to wait for, so that counts as loaded.
    return !recording || recording->IsDecoded();
}

bool Recording::IsDecoded() const {
    if (!isDecoded && !SoundDevice::I().HasSpeakers()) Background::I().Finish();
    return isDecoded;
}

Recording::~Recording() {
    // Zero means that decoding never got as far as making a buffer.
    if (buffer) alDeleteBuffers(1, &buffer);
}

}
