/*
 * Wraps one source of OpenAL, which lives exactly as long as its Voice, and counts the voices
 * there are.
 */
#include "engine/sound/Voice.h"
#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alext.h>
#include "engine/sound/SoundDevice.h"

namespace Engine {

namespace {

constexpr float MAX_VOLUME = 10;  // as much as mixer groups may add
int voices = 0;

}

Voice::Voice() {
    SoundDevice::I();  // opens the library
    ++voices;
    alGenSources(1, &source);
    alSourcei(source, AL_DIRECT_CHANNELS_SOFT, true);
    // The library caps the gain at 1 by default, which would undo any amplification.
    alSourcef(source, AL_MAX_GAIN, MAX_VOLUME);
}

Voice::~Voice() {
    --voices;
    alDeleteSources(1, &source);
}

void Voice::SetVolume(float volume) { alSourcef(source, AL_GAIN, std::clamp(volume, 0.f, MAX_VOLUME)); }
void Voice::Play() { alSourcePlay(source); }
void Voice::Pause() { alSourcePause(source); }

bool Voice::IsPlaying() const {
    ALint state = AL_STOPPED;
    alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state == AL_PLAYING;
}

// Counts voices that exist, so a paused or finished one makes this true as well.
bool Voice::IsAnyPlaying() { return voices > 0; }

}
