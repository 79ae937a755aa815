/*
 * Turns an instrument's layers into stereo samples. Play hands one Sound to Add for each copy of
 * each layer; Add mixes into it, lengthening it where needed, and the gain is applied to the
 * finished mix. Within Add the curves are looked up once per block, while wave, drive, filters and
 * level run for each sample, in that order. Each copy has one noise generator, seeded from note,
 * copy and ratio, so the order in which it is drawn from is part of the result.
 */
#include "Instrument.h"
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <numbers>
#include <tuple>
#include "Text.h"

namespace Tones {

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr float FADED = 6.9f;  // nepers: 60 dB
constexpr float LONGEST = 8;   // seconds that anything may ring on
constexpr int BLOCK = 16;      // samples between looks at the curves
constexpr float MIDDLE = 72;   // the note whose decay is as given
constexpr float VIBRATO_RATE = 5.5f;
constexpr float VIBRATO_START = 0.25f;

float Frequency(float note) { return 440 * std::exp2((note - 69) / 12); }

// The same noise each time, so that a recipe always gives the same file.
class Noise {
public:
    // The last bit is set because a state of zero would stay zero under the shifts and give
    // nothing but -1.
    explicit Noise(std::uint32_t seed) : state(seed * 2654435761u | 1) {}
    float operator()() {
        state ^= state << 13, state ^= state >> 17, state ^= state << 5;
        return float(state) / 2147483648.f - 1;
    }

private:
    std::uint32_t state;
};

// Low, band and high pass in one.
class Filter {
public:
    // Changes only the coefficients; first and second live on, so the cutoff can move while a
    // sound runs. The clamp keeps the tangent away from its pole at half the sample rate.
    void Set(float hz, float resonance) {
        const float g = std::tan(PI * std::clamp(hz, 20.f, RATE * 0.45f) / RATE);
        damping = 1 / resonance;
        a1 = 1 / (1 + g * (g + damping));
        a2 = g * a1;
        a3 = g * a2;
    }
    void Pass(float in) {
        const float v3 = in - second;
        const float v1 = a1 * first + a2 * v3;
        const float v2 = second + a2 * first + a3 * v3;
        first = 2 * v1 - first;
        second = 2 * v2 - second;
        low = v2;
        band = v1 * damping;
        high = in - damping * v1 - v2;
    }
    float low = 0, band = 0, high = 0;

private:
    float damping = 1, a1 = 0, a2 = 0, a3 = 0, first = 0, second = 0;
};

// A jump in a wave sounds harsh; this rounds it off.
float SmoothStep(float phase, float step) {
    // Wants a phase from 0 to 1 and a step below 0.5, or the two rounded stretches would overlap.
    // For a saw, the value just before the wrap becomes 1 - 1 and just after it -1 + 1, so both
    // sides meet at 0.
    if (phase < step) return 2 * (phase / step) - (phase / step) * (phase / step) - 1;
    if (phase > 1 - step) {
        const float x = (phase - 1) / step;
        return x * x + 2 * x + 1;
    }
    return 0;
}

float Oscillate(Wave wave, float phase, float step) {
    const float half = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
    switch (wave) {
        case Wave::Triangle: return 1 - 4 * std::abs(half - 0.5f);
        case Wave::Saw: return 2 * phase - 1 - SmoothStep(phase, step);
        // The fall in the middle is rounded like the rise at the start: there, half has just
        // wrapped to 0.
        case Wave::Square: return (phase < 0.5f ? 1.f : -1.f) + SmoothStep(phase, step) - SmoothStep(half, step);
        default: return std::sin(2 * PI * phase);
    }
}

// A string: a burst of noise that goes round and loses its edge.
class String {
public:
    String(float hz, float decay, Noise& noise) {
        // Averaging two samples delays by half a sample, the line by whole ones, and the all-pass
        // behind tuning by the fraction left over. At 440 Hz a round takes 100.23 samples: 99 in
        // the line, 0.73 in the all-pass, 0.5 in the mean.
        const float period = RATE / hz - 0.5f;
        const auto size = std::size_t(period);
        tuning = (1 - (period - float(size))) / (1 + (period - float(size)));
        // Lost per round: hz * decay rounds together make 60 dB.
        loss = std::exp(-FADED / (hz * decay));
        line.resize(std::max<std::size_t>(size, 2));
        float soft = 0;
        for (float& value : line) value = soft += 0.4f * (noise() - soft);
        float sum = 0;
        for (const float value : line) sum += value;
        // Without its mean taken out, the burst would leave an offset that averaging can't wear
        // down, only loss.
        for (float& value : line) value = (value - sum / float(line.size())) * 2.5f;
    }
    float operator()() {
        const float out = line[place];
        const float mean = loss * 0.5f * (out + before);
        before = out;
        tuned = tuning * (mean - tuned) + meanBefore;
        meanBefore = mean;
        line[place] = tuned;
        place = (place + 1) % line.size();
        return out;
    }

private:
    std::vector<float> line;
    std::size_t place = 0;
    float loss, tuning, before = 0, meanBefore = 0, tuned = 0;
};

void Add(const Layer& layer, float note, float seconds, int copy, Sound& sound) {
    const float hz = layer.hz ? layer.hz : Frequency(note) * layer.ratio;
    // Twice as long for every 30 semitones down: note 42 rings for 2 * decay, note 102 for half of
    // it. A layer with its own hz ignores the note here too.
    const float decay = layer.hz ? layer.decay : layer.decay * std::exp2((MIDDLE - note) / 30);
    const float side = layer.copies > 1 ? 2 * float(copy) / (layer.copies - 1) - 1 : 0;  // from -1 to 1
    const float pan = std::clamp(layer.pan + side * 0.8f, -1.f, 1.f);
    // The squares of left and right add up to 2 / copies wherever the pan is, so neither moving a
    // layer nor splitting it changes its power.
    const float left = std::sqrt(1 - pan) / std::sqrt(layer.copies),
                right = std::sqrt(1 + pan) / std::sqrt(layer.copies);

    float end = LONGEST;
    if (decay > 0) end = std::min(end, decay * 1.2f + layer.attack);
    // With neither decay nor release the layer still gets 5 ms after the note, room for the
    // envelope's closing fade of 4 ms. With decay but no release, the note's length plays no part.
    if (layer.release > 0 || decay <= 0) end = std::min(end, seconds + std::max(layer.release, 0.005f));
    const auto start = std::size_t(layer.delay * RATE);
    const auto count = std::size_t(end * RATE);
    if (sound.size() < start + count) sound.resize(start + count);

    Noise noise(std::uint32_t(note * 8) + std::uint32_t(copy) * 977 + std::uint32_t(layer.ratio * 100));
    // Built for every wave, though only Pluck plays it: filling the line draws from noise, so
    // skipping it would change the starting phases and the noise of the other waves.
    String string(std::max(hz, 30.f), std::max(decay, 0.05f), noise);
    Filter low, high, band;
    float phase = layer.copies > 1 ? noise() * 0.5f + 0.5f : 0, fmPhase = 0;
    float step = 0, level = 0, levelStep = 0;
    for (std::size_t i = 0; i < count; ++i) {
        const float time = float(i) / RATE;
        if (i % BLOCK == 0) {
            float bend = layer.pitch.At(time, seconds) + side * layer.detune;
            if (time > VIBRATO_START) bend += layer.vibrato * std::sin(2 * PI * VIBRATO_RATE * (time - VIBRATO_START));
            // In cycles per sample. The cap stays below half the sample rate and within what
            // SmoothStep can take.
            step = std::min(hz * std::exp2(bend / 12) / RATE, 0.49f);

            const auto envelope = [&](float at) {
                float value = layer.level.At(at, seconds) * std::min(1.f, at / layer.attack);
                if (decay > 0) value *= std::exp(-FADED * std::max(0.f, at - layer.attack) / decay);
                const float released = at - seconds;
                if (layer.release > 0 && released > 0) value *= std::exp(-FADED * released / layer.release);
                return value * std::min(1.f, (end - at) / 0.004f);
            };
            level = envelope(time);
            // The level goes in a straight line to the next look, as steps in it would click;
            // starting afresh from the envelope each block keeps rounding errors from adding up.
            levelStep = (envelope(time + float(BLOCK) / RATE) - level) / BLOCK;
            // The check has to come first, since HzAt reads a point without asking whether there
            // is one.
            if (!layer.low.IsEmpty()) low.Set(layer.low.HzAt(time, seconds), 0.7f);
            if (!layer.high.IsEmpty()) high.Set(layer.high.HzAt(time, seconds), 0.7f);
            if (!layer.band.IsEmpty()) band.Set(layer.band.HzAt(time, seconds), 1.4f / layer.width);
        }

        float value = 0;
        if (layer.wave == Wave::Noise) value = noise();
        else if (layer.wave == Wave::Pluck) value = string();
        else {
            float bent = phase;
            if (layer.fm > 0) {
                // fm is in radians, hence the division. Only a copy of the phase is bent, so the
                // pitch doesn't drift; floor brings negative values back into 0 to 1 as well.
                bent += layer.fm / (2 * PI) * std::exp(-FADED * time / layer.fmDecay) * std::sin(2 * PI * fmPhase);
                bent -= std::floor(bent);
                fmPhase += step * layer.fmRatio;
                fmPhase -= std::floor(fmPhase);
            }
            value = Oscillate(layer.wave, bent, step);
            phase += step;
            phase -= std::floor(phase);
        }
        // Dividing keeps full scale where it is and lifts what is below: with a drive of 1, 0.5
        // becomes about 0.79. Coming before the filters, the overtones it adds are filtered too.
        if (layer.drive > 0) value = std::tanh(value * (1 + layer.drive)) / std::tanh(1 + layer.drive);
        if (!layer.band.IsEmpty()) band.Pass(value), value = band.band;
        if (!layer.low.IsEmpty()) low.Pass(value), value = low.low;
        if (!layer.high.IsEmpty()) high.Pass(value), value = high.high;

        value *= level;
        level += levelStep;
        sound[start + i].left += value * left;
        sound[start + i].right += value * right;
    }
}

}

Curve Curve::Read(std::string_view text) {
    Curve curve;
    std::string rest(text);
    if (const auto at = rest.find('@'); at != rest.npos) {
        curve.seconds = std::stof(rest.substr(at + 1));
        rest.resize(at);
    }
    for (const std::string& point : Split(rest, '>')) curve.points.push_back(std::stof(point));
    return curve;
}

// Between which two points the curve is, and how far on the way.
static std::tuple<float, float, float> Place(const Curve& curve, float time, float length) {
    // Needs at least one point. "400>2500>600" over 2 seconds is at place 0.5 after half a second:
    // halfway from 400 to 2500, which At makes 1450 and HzAt 1000. Past the end, the last point
    // holds.
    const float whole = curve.seconds > 0 ? curve.seconds : length;
    const std::size_t last = curve.points.size() - 1;
    const float place = std::clamp(whole > 0 ? time / whole : 1, 0.f, 1.f) * float(last);
    const auto before = std::min(std::size_t(place), last);
    return {curve.points[before], curve.points[std::min(before + 1, last)], place - float(before)};
}

float Curve::At(float time, float length) const {
    // For pitch no points mean no bend, but for level they would mean silence.
    if (points.empty()) return 0;
    const auto [from, to, way] = Place(*this, time, length);
    return std::lerp(from, to, way);
}

// Goes by ratios, so the points have to be above zero.
float Curve::HzAt(float time, float length) const {
    const auto [from, to, way] = Place(*this, time, length);
    return from * std::pow(to / from, way);
}

Sound Play(const Instrument& instrument, float note, float seconds) {
    Sound sound;
    for (const Layer& layer : instrument.layers)
        for (int copy = 0; copy < int(layer.copies); ++copy) Add(layer, note, seconds, copy, sound);
    for (Frame& frame : sound) frame = {frame.left * instrument.gain, frame.right * instrument.gain};
    return sound;
}

}
