/*
 * Mixes sounds together, gives them a room, measures how loud they seem and brings them to a level
 * that fits the file. Nothing is kept between calls: each function changes the Sound it is given
 * or returns a new value. Both loudness measures share Weigh, Energy and ToLoudness. Limit judges
 * the samples as they are, so it has to come after Amplify, and a later gain would undo its
 * ceiling.
 */
#include "Mastering.h"
#include <algorithm>
#include <array>
#include <cmath>
#include <deque>
#include <numbers>

namespace Tones {

namespace {

constexpr float LIMIT = 0.89f;     // -1 dB
constexpr int LOOK_AHEAD = 220;    // samples
constexpr float SILENCE = 0.002f;  // -54 dB

// A filter of second order.
struct Section {
    // Already divided by a0. Doubles, because a cut as low as 38 Hz depends on tiny differences
    // between coefficients.
    double b0, b1, b2, a1, a2;
    std::array<double, 2> left{}, right{};

    float Pass(double in, std::array<double, 2>& state) const {
        const double out = b0 * in + state[0];
        state[0] = b1 * in - a1 * out + state[1];
        state[1] = b2 * in - a2 * out;
        return float(out);
    }
};

// What the ear makes of a sound: little of the lowest, more of the high. As in ITU-R BS.1770.
Sound Weigh(const Sound& sound) {
    const auto shelf = [] {
        // Leaves the lowest as it is and raises the highest by high, about 1.58 or 4 dB. Worked
        // out from RATE, so it follows a change of the sample rate.
        const double k = std::tan(std::numbers::pi * 1681.974450955533 / RATE), q = 0.7071752369554196;
        const double high = std::pow(10, 3.999843853973347 / 20), band = std::pow(high, 0.4996667741545416);
        const double a0 = 1 + k / q + k * k;
        return Section{(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
                       2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    };
    const auto lowCut = [] {
        const double k = std::tan(std::numbers::pi * 38.13547087602444 / RATE), q = 0.5003270373238773;
        const double a0 = 1 + k / q + k * k;
        // 1, -2, 1 cancels a constant offset entirely. These three aren't divided by a0, which
        // makes about 0.05 dB.
        return Section{1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
    };
    Sound weighed = sound;
    // A copy, since Pass changes the state; each channel has its own.
    for (Section section : {shelf(), lowCut()})
        for (Frame& frame : weighed)
            frame = {section.Pass(frame.left, section.left), section.Pass(frame.right, section.right)};
    return weighed;
}

float ToLoudness(double sum, std::size_t count) {
    // The tiny addend keeps the logarithm finite: silence comes out at about -120.7.
    return float(-0.691 + 10 * std::log10(sum / double(std::max<std::size_t>(count, 1)) + 1e-12));
}

double Energy(const Frame& frame) { return double(frame.left) * frame.left + double(frame.right) * frame.right; }

}

float ToFactor(float decibels) { return std::pow(10.f, decibels / 20); }

// Eight delays that feed each other, each losing a little, and more of what is high.
Sound Echo(const Sound& sound, float seconds) {
    // All primes, so that the echoes of different lines seldom fall together.
    constexpr std::array<int, 8> LENGTHS{1031, 1327, 1523, 1871, 2053, 2311, 2539, 2833};
    constexpr int BEFORE = RATE / 60;
    constexpr float DULLNESS = 0.35f;

    std::array<std::vector<float>, 8> lines;
    std::array<std::size_t, 8> places{};
    std::array<float, 8> loss{}, dull{};
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i].resize(std::size_t(LENGTHS[i]));
        // A short line is passed more often, so it loses less each time. For 1.4 seconds the
        // shortest keeps 0.89 and the longest 0.73 per pass, and both are down 60 dB by then.
        loss[i] = std::exp(-6.9f * float(LENGTHS[i]) / RATE / seconds);
    }
    Sound echo(sound.size() + std::size_t(seconds * RATE) + BEFORE);
    for (std::size_t i = BEFORE; i < echo.size(); ++i) {
        const Frame in = i - BEFORE < sound.size() ? sound[i - BEFORE] : Frame();
        std::array<float, 8> out{};
        float sum = 0;
        for (std::size_t line = 0; line < 8; ++line) {
            dull[line] += (1 - DULLNESS) * (lines[line][places[line]] - dull[line]);
            sum += out[line] = dull[line] * loss[line];
        }
        for (std::size_t line = 0; line < 8; ++line) {
            // Taking a quarter of the sum from each of eight lines mixes them without changing
            // their total energy, so only loss and dull make the echo fade. It needs every output
            // first, hence the two loops.
            lines[line][places[line]] = out[line] - sum / 4 + (line % 2 ? in.left : in.right);
            places[line] = (places[line] + 1) % lines[line].size();
        }
        echo[i] = {(out[0] - out[2] + out[4] - out[6]) * 0.35f, (out[1] - out[3] + out[5] - out[7]) * 0.35f};
    }
    return echo;
}

static void Add(Sound& sound, const Sound& other, std::size_t start, float left, float right) {
    if (sound.size() < start + other.size()) sound.resize(start + other.size());
    for (std::size_t i = 0; i < other.size(); ++i) {
        sound[start + i].left += other[i].left * left;
        sound[start + i].right += other[i].right * right;
    }
}

// A plain factor here, but decibels in AddAt.
void Add(Sound& sound, const Sound& other, float factor) { Add(sound, other, 0, factor, factor); }

void AddAt(Sound& sound, const Sound& other, double seconds, float decibels, float pan) {
    const float factor = ToFactor(decibels);
    // The start mustn't be negative, and pan has to stay from -1 to 1 for the roots.
    Add(sound, other, std::size_t(std::llround(seconds * RATE)), factor * std::sqrt(1 - pan),
        factor * std::sqrt(1 + pan));
}

float MeanLoudness(const Sound& sound) {
    double sum = 0;
    for (const Frame& frame : Weigh(sound)) sum += Energy(frame);
    return ToLoudness(sum, sound.size());
}

float PeakLoudness(const Sound& sound) {
    constexpr std::size_t WINDOW = RATE / 10;
    const Sound weighed = Weigh(sound);
    double sum = 0, most = 0;
    for (std::size_t i = 0; i < weighed.size(); ++i) {
        sum += Energy(weighed[i]);
        // Keeps the sum to the last WINDOW frames. A shorter sound is still divided by the full
        // window: 0.05 seconds of a steady tone reads 3 dB lower than a longer one.
        if (i >= WINDOW) sum -= Energy(weighed[i - WINDOW]);
        most = std::max(most, sum);
    }
    return ToLoudness(most, WINDOW);
}

void Amplify(Sound& sound, float decibels) {
    for (Frame& frame : sound) frame = {frame.left * ToFactor(decibels), frame.right * ToFactor(decibels)};
}

void Limit(Sound& sound) {
    // Padded with ones, because the sum below reads up to LOOK_AHEAD + 1 past the last frame.
    std::vector<float> gains(sound.size() + LOOK_AHEAD + 2, 1);
    for (std::size_t i = 0; i < sound.size(); ++i)
        gains[i] = std::min(1.f, LIMIT / std::max({std::abs(sound[i].left), std::abs(sound[i].right), 1e-6f}));

    // The least of each stretch, then the mean of the stretch to come: the gain is down before the loud moment is
    // there.
    std::vector<float> least(gains.size(), 1);
    // Indices whose gains rise from front to back, so the front is the least of the last
    // LOOK_AHEAD + 1 samples. One leaves the window at a time, so a single pop is enough.
    std::deque<std::size_t> candidates;
    for (std::size_t i = 0; i < gains.size(); ++i) {
        while (!candidates.empty() && gains[candidates.back()] >= gains[i]) candidates.pop_back();
        candidates.push_back(i);
        if (candidates.front() + LOOK_AHEAD < i) candidates.pop_front();
        least[i] = gains[candidates.front()];
    }
    double sum = 0;
    for (int i = 1; i <= LOOK_AHEAD; ++i) sum += least[std::size_t(i)];
    for (std::size_t i = 0; i < sound.size(); ++i) {
        // The mean of least from i + 1 to i + LOOK_AHEAD. At a peak all of these are at or below
        // the gain it needs, so it can't pass LIMIT. If it needs 0.5, the gain is about 0.75
        // halfway through the 5 ms before it.
        const float gain = float(sum / LOOK_AHEAD);
        sound[i] = {sound[i].left * gain, sound[i].right * gain};
        sum += least[i + LOOK_AHEAD + 1] - least[i + 1];
    }
}

// A sound that is quiet throughout ends up empty.
void Trim(Sound& sound) {
    while (!sound.empty() && std::abs(sound.back().left) + std::abs(sound.back().right) < SILENCE) sound.pop_back();
}

}
