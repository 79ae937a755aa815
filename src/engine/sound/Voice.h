#pragma once

namespace Engine {

// A source of the sound library, heard as it is from both speakers.
class Voice {
public:
    Voice();
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    void SetVolume(float volume);
    void Play();
    void Pause();
    bool IsPlaying() const;

    // Whether any is playing at all.
    static bool IsAnyPlaying();

    unsigned source = 0;
};

}
