#include "engine/sound/SoundDevice.h"
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>
#include "engine/sound/Voice.h"

namespace Engine {

namespace {

// After a longer frame the game was away, and so were its sounds.
constexpr double MAX_STEP = 1;
constexpr int MAX_VOICES = 1024;
constexpr double FADE_SECONDS = 0.1;  // the library has mixed again by then

template<class Function>
Function Extension(const char* name) {
    return reinterpret_cast<Function>(alcGetProcAddress(nullptr, name));
}

void SayNothing(const char*, int, const char*, int, const char*, ...) {}

// The sound library's device. One serves all worlds of a program, so that decoding threads can always hand in what
// they have.
class Output {
public:
    static Output& I(bool wantsSpeakers = false) {
        static Output output(wantsSpeakers);
        return output;
    }

    void Mix(std::span<float> samples) const {
        static const auto render = Extension<LPALCRENDERSAMPLESSOFT>("alcRenderSamplesSOFT");
        render(device.get(), samples.data(), ALCsizei(samples.size() / 2));
    }

    void SetAsleep(bool sleeps) const {
        static const auto pause = Extension<LPALCDEVICEPAUSESOFT>("alcDevicePauseSOFT");
        static const auto resume = Extension<LPALCDEVICERESUMESOFT>("alcDeviceResumeSOFT");
        (sleeps ? pause : resume)(device.get());
    }

    bool hasSpeakers = false;

private:
    explicit Output(bool wantsSpeakers) {
        if (wantsSpeakers) OpenSpeakers();
        if (!device) device.reset(Extension<LPALCLOOPBACKOPENDEVICESOFT>("alcLoopbackOpenDeviceSOFT")(nullptr));

        std::vector<ALCint> wishes{ALC_FREQUENCY, SoundDevice::RATE, ALC_MONO_SOURCES, MAX_VOICES, ALC_HRTF_SOFT, 0};
        // Speakers get a limiter for the rare moment in which too much sounds at once. Tests hear the sum as it is.
        if (hasSpeakers) wishes.insert(wishes.end(), {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE});
        else
            wishes.insert(wishes.end(),
                          {ALC_FORMAT_CHANNELS_SOFT, ALC_STEREO_SOFT, ALC_FORMAT_TYPE_SOFT, ALC_FLOAT_SOFT});
        wishes.push_back(0);
        context.reset(alcCreateContext(device.get(), wishes.data()));
        alcMakeContextCurrent(context.get());
    }

    // On a machine without a sound card both libraries would fill the console with their complaints.
    void OpenSpeakers() {
        setenv("ALSOFT_LOGLEVEL", "0", false);
        using SetHandler = int (*)(void (*)(const char*, int, const char*, int, const char*, ...));
        const std::unique_ptr<void, decltype(&dlclose)> alsa(dlopen("libasound.so.2", RTLD_LAZY), dlclose);
        const auto setHandler = alsa ? SetHandler(dlsym(alsa.get(), "snd_lib_error_set_handler")) : nullptr;
        if (setHandler) setHandler(SayNothing);
        device.reset(alcOpenDevice(nullptr));
        hasSpeakers = bool(device);
        if (setHandler) setHandler(nullptr);
    }

    struct Close {
        void operator()(ALCdevice* device) const { alcCloseDevice(device); }
        void operator()(ALCcontext* context) const {
            alcMakeContextCurrent(nullptr);
            alcDestroyContext(context);
        }
    };
    std::unique_ptr<ALCdevice, Close> device;
    std::unique_ptr<ALCcontext, Close> context;
};

}

void SoundDevice::OpenSpeakers() { Output::I(true); }
bool SoundDevice::HasSpeakers() const { return Output::I().hasSpeakers; }

SoundDevice::SoundDevice() : lastFrame(World::I().clock.RealTime()) {
    Output::I();
    World::I().onInput.Add([this] { Advance(); });
    World::I().onPause.Add([this](bool isPaused) { Sleep(isPaused); });
}

// The library glides to a new volume while it mixes its next portion.
void SoundDevice::LetFade(std::shared_ptr<Voice> voice) {
    voice->SetVolume(0);
    fading.push_back({std::move(voice), time + FADE_SECONDS});
}

void SoundDevice::Advance() {
    std::erase_if(fading, [this](const Fading& one) { return one.end < time; });
    const double before = std::exchange(lastFrame, World::I().clock.RealTime());
    const double step = isAsleep ? 0 : std::min(lastFrame - before, MAX_STEP);
    time += step;
    if (HasSpeakers()) return;
    unmixed += step * RATE;
    const double whole = std::floor(unmixed + 1e-6);  // sixty frames are a second
    unmixed -= whole;
    heard.assign(std::size_t(whole) * 2, 0);
    if (Voice::IsAnyPlaying()) Output::I().Mix(heard);
}

void SoundDevice::Sleep(bool sleeps) {
    isAsleep = sleeps;
    if (HasSpeakers()) Output::I().SetAsleep(sleeps);
}

}
