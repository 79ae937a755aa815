/*
 * Plays a movie by the clock of the sound device. SetFile only stores a function that gets the
 * bytes; Prepare hands it to a MovieStream inside a new MoviePlay, which also holds the voice and
 * the clock of this one playing. OnFrame then drives everything: it takes the picture that is due,
 * moves the status on and feeds the voice. Stop drops the MoviePlay, so a movie played again
 * starts afresh. The order of the Status values matters, as they are compared with less and
 * greater.
 */
#include <AL/al.h>
#include <fstream>
#include "engine/base/Log.h"
#include "engine/content/BundleFile.h"
#include "engine/device/Files.h"
#include "engine/flow/Background.h"
#include "engine/sound/Movie.h"
#include "engine/sound/MovieStream.h"
#include "engine/sound/SoundDevice.h"
#include "engine/sound/Voice.h"

namespace Engine {

constexpr double SOUND_AHEAD = 0.5;  // so long a frame may take without a gap in the sound
constexpr double TOLERANCE = 0.05;   // between picture and sound

// The sound of a movie, handed to the sound library piece by piece.
class MovieVoice {
public:
    // Stopping marks all queued buffers as processed, so that DropPlayed can take them off and
    // delete them while the source still exists.
    ~MovieVoice() {
        alSourceStop(voice.source);
        DropPlayed();
    }

    void Play(MovieStream& stream, double time, float volume) {
        voice.SetVolume(volume);
        ALint state = AL_STOPPED;
        // Asked before the played buffers are dropped: a source seen as stopped has played all it
        // had, so the drop empties its queue and restarting it repeats nothing.
        alGetSourcei(voice.source, AL_SOURCE_STATE, &state);
        DropPlayed();
        // A source that has run dry, or never started, has nothing queued, so the next sound is
        // placed from the present time.
        if (state != AL_PLAYING && state != AL_PAUSED) end = time;
        while (const std::optional<MoviePart> part = stream.TakeSound(time + SOUND_AHEAD)) {
            const double gap = part->time - end;
            // With the queue ending at 2.0 seconds, a part at 1.9 is left out, one at 2.03 is
            // joined directly, and one at 2.2 gets 0.2 seconds of silence before it.
            if (gap < -TOLERANCE) continue;
            if (gap > TOLERANCE) Append(std::vector<std::int16_t>(std::size_t(gap * SoundDevice::RATE) * 2));
            Append(part->sound);
            // Samples hold left and right in turn, so half their number is the count of frames.
            end = part->time + double(part->sound.size() / 2) / SoundDevice::RATE;
        }
        if (state != AL_PLAYING) voice.Play();
    }

    void Pause() { voice.Pause(); }

private:
    void Append(const std::vector<std::int16_t>& samples) {
        ALuint buffer = 0;
        alGenBuffers(1, &buffer);
        alBufferData(buffer, AL_FORMAT_STEREO16, samples.data(), ALsizei(samples.size() * sizeof samples[0]),
                     SoundDevice::RATE);
        alSourceQueueBuffers(voice.source, 1, &buffer);
    }

    void DropPlayed() {
        ALint count = 0;
        alGetSourcei(voice.source, AL_BUFFERS_PROCESSED, &count);
        std::vector<ALuint> buffers(std::size_t(count), 0);
        alSourceUnqueueBuffers(voice.source, count, buffers.data());
        alDeleteBuffers(count, buffers.data());
    }

    Voice voice;
    double end = 0;  // of what it has
};

struct MoviePlay {
    explicit MoviePlay(MovieStream::File file) : stream(std::make_shared<MovieStream>(std::move(file))) {}

    // Seconds from the start of the first pass.
    double Time() const { return isRunning ? SoundDevice::I().Time() - start : time; }

    // The time is taken before isRunning changes, because Time() depends on it. Standing at 3
    // seconds while the device shows 10, start becomes 7, and when the device shows 12 the movie
    // is at 5.
    void Run(bool runs) {
        time = Time();
        start = SoundDevice::I().Time() - time;
        isRunning = runs;
    }

    std::shared_ptr<MovieStream> stream;
    MovieVoice voice;
    bool isWanted = false;  // to begin once it is prepared
    bool isPaused = false;
    bool isReported = false;

private:
    bool isRunning = false;
    double start = 0;
    double time = 0;  // where it stands
};

void MoviePlayer::SetFile(std::string path) {
    Stop();
    name = path;
    // The path is resolved now, but the file is read only when the function is called.
    file = [real = Files::RealPath(path)] {
        std::ifstream stream(real.value_or(""), std::ios::binary);
        if (!stream) throw std::runtime_error("it can't be opened");
        return std::vector<std::uint8_t>(std::istreambuf_iterator<char>(stream), {});
    };
}

void MoviePlayer::SetFile(PackedFiles::Id packed, std::string movie) {
    Stop();
    name = movie;
    const auto bound = PackedFiles::I().files.find(packed);
    // Sharing ownership of the container lets the movie play on after Unbind().
    file = [movie, container = bound == PackedFiles::I().files.end() ? nullptr : bound->second] {
        if (!container) throw std::runtime_error("its packed file is not bound");
        // Looked up without what follows the first dot: "intro.part.mp4" is sought as "intro".
        const auto entry = container->byName.find(movie.substr(0, movie.find('.')));
        if (entry == container->byName.end()) throw std::runtime_error("it is not in its packed file");
        return container->Read(container->directory.entries[entry->second]);
    };
}

void MoviePlayer::Prepare() {
    if (play || !file) return;
    play = std::make_shared<MoviePlay>(file);
    status = Status::Dechead;
}

void MoviePlayer::Play() {
    // What has ended or failed keeps its MoviePlay, and Prepare() would leave that in place;
    // Stop() clears it so that the movie begins anew.
    if (status == Status::PlayEnd || status == Status::Error) Stop();
    Prepare();
    if (play) play->isWanted = true;
}

void MoviePlayer::Pause(bool paused) {
    if (!play || play->isPaused == paused) return;
    play->isPaused = paused;
    // Before playing, the mark alone is enough, since OnFrame doesn't begin while it is set. After
    // a pause the clock runs on from here, and the voice starts again in the next OnFrame.
    if (status != Status::Playing) return;
    play->Run(!paused);
    if (paused) play->voice.Pause();
}

void MoviePlayer::Stop() {
    // The stream ends with its thread, which may be in the middle of a picture: no frame waits for that.
    if (play) Background::I().Run([stream = std::move(play->stream)]() -> Action<> { return {}; });
    play = nullptr;
    status = Status::Stop;
}

void MoviePlayer::OnFrame() {
    if (!play) return;
    play->stream->loops = loops;
    // TakePicture() stands first because it must run every frame, not only until the first
    // picture.
    const bool isFirst = TakePicture() && status < Status::Ready;
    const MovieStream::State stream = play->stream->GetState();
    // The exchange lets a problem be logged once for each playing.
    if (!stream.problem.empty() && !std::exchange(play->isReported, true)) LogError(name + ": " + stream.problem);

    // A stream at its end without any picture has failed. A known length moves the status on to
    // Prep.
    if (isFirst) status = Status::Ready;
    else if (status < Status::Ready)
        status = stream.isAtEnd ? Status::Error : stream.length > 0 ? Status::Prep : status;

    // The clock starts only here, so however long preparing takes, the movie begins at 0.
    if (status == Status::Ready && play->isWanted && !play->isPaused) {
        status = Status::Playing;
        play->Run(true);
    }
    if (status == Status::Playing && !play->isPaused) {
        play->voice.Play(*play->stream, play->Time(), volume);
        // The stream may be at its end well before the clock is, so both are asked for. Run(false)
        // then holds the time there.
        if (stream.isAtEnd && play->Time() >= stream.end) {
            status = Status::PlayEnd;
            play->Run(false);
        }
    }
    // Comes last because a handler may call Stop(), which drops the MoviePlay that the lines above
    // use.
    if (isFirst) onFrameAvailable();
}

// Without speakers the picture is waited for: then a run never depends on how fast the machine decodes.
bool MoviePlayer::TakePicture() {
    auto taken = play->stream->TakePicture(play->Time(), !SoundDevice::I().HasSpeakers());
    if (!taken) return false;
    // One texture serves all pictures and outlasts Stop(), so a Ref to it stays good from one
    // movie to the next.
    if (!texture) texture = std::make_unique<Texture>();
    texture->Set(std::move(*taken));
    return true;
}

bool MoviePlayer::HasFrame() const { return status >= Status::Ready && status <= Status::PlayEnd; }

std::int64_t MoviePlayer::Microseconds() const {
    // A status with a frame also means that there is a MoviePlay, since Stop() resets both.
    if (!HasFrame()) return 0;
    const MovieStream::State stream = play->stream->GetState();
    const double time = play->Time();
    // Time counts on through repeated passes: 23 seconds into a movie of 10 gives 3,000,000. At
    // the end it gives the full length, where the remainder would fall back to 0.
    return std::int64_t((time < stream.end ? std::fmod(time, stream.length) : stream.length) * 1e6);
}

float MoviePlayer::Length() const { return play ? float(play->stream->GetState().length) : 0; }

}
