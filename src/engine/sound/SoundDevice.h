#pragma once
#include "engine/object/World.h"

namespace Engine {

class Voice;

// Where all sounds are mixed. Without speakers that is done by the world's clock and nobody hears it: a sound ends when
// it should, and a run gives the same result each time.
class SoundDevice : public Service {
public:
    static constexpr int RATE = 44100;

    SoundDevice();
    static SoundDevice& I() { return World::I().Get<SoundDevice>(); }

    // For the program to call before the first sound. A machine without a sound card stays silent.
    static void OpenSpeakers();
    bool HasSpeakers() const;

    // Seconds for which sounds could be heard. They stand still while the game sleeps.
    double Time() const { return time; }

    // What there was to hear since the last frame, left and right in turn. Empty with speakers.
    const std::vector<float>& Heard() const { return heard; }

    // Ends a voice in the middle of its sound, where it would click if it simply went.
    void LetFade(std::shared_ptr<Voice> voice);

private:
    struct Fading {
        std::shared_ptr<Voice> voice;
        double end;
    };

    void Advance();
    void Sleep(bool sleeps);

    double lastFrame;
    double time = 0;
    double unmixed = 0;  // less than one sample frame
    bool isAsleep = false;
    std::vector<float> heard;
    std::vector<Fading> fading;
};

}
