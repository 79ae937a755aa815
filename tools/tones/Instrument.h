#pragma once
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Tones {

constexpr int RATE = 44100;

// "400>2500>600" passes through these values while the note lasts, "12>0@.05" within that many seconds.
struct Curve {
    std::vector<float> points;
    float seconds = 0;

    static Curve Read(std::string_view text);
    float At(float time, float length) const;
    float HzAt(float time, float length) const;  // on its way an octave always takes as long
    bool IsEmpty() const { return points.empty(); }
};

enum class Wave { Sine, Triangle, Saw, Square, Noise, Pluck };

// One of the oscillators that make up an instrument.
struct Layer {
    Wave wave = Wave::Sine;
    float ratio = 1;  // of its frequency to the note's
    float hz = 0;     // its own frequency, whatever the note
    Curve pitch;      // in semitones from there
    Curve level{{1}};

    float attack = 0.002f;
    float decay = 0;  // seconds until it has faded away; 0: it doesn't. Notes below C5 ring longer, those above shorter
    float release = 0;  // seconds from the end of the note; 0: it rings on, whatever the note's length
    float delay = 0;

    Curve low, high, band;  // filters: what they let through, in Hz
    float width = 1;        // of the band, in octaves
    float drive = 0;        // warmth, from 0 up

    float fm = 0;  // a second sine that bends this one: how far, at what ratio, and how fast that fades
    float fmRatio = 1;
    float fmDecay = 0.3f;

    float vibrato = 0;  // semitones
    float copies = 1;   // detuned, and spread from left to right
    float detune = 0.1f;
    float pan = 0;
};

struct Instrument {
    std::vector<Layer> layers;
    float gain = 1;  // makes all instruments equally loud
};

struct Frame {
    float left = 0;
    float right = 0;
};
using Sound = std::vector<Frame>;

// A note in semitones, 69 for the A of 440 Hz, and for as long as it is held.
Sound Play(const Instrument& instrument, float note, float seconds);

}
