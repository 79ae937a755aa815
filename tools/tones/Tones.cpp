#include "Tones.h"
#include <cmath>
#include <sndfile.h>
#include <stdexcept>

namespace Tones {

constexpr double QUALITY = 0.5;

std::vector<Tone> Render(const std::string& path) {
    return path.ends_with(".score") ? RenderMusic(path) : RenderSounds(path);
}

void Mix(Sound& into, const Sound& note, double seconds, float decibels, float pan) {
    const auto start = std::size_t(std::llround(seconds * RATE));
    const float factor = std::pow(10.f, decibels / 20);
    const float left = factor * std::sqrt(1 - pan), right = factor * std::sqrt(1 + pan);
    if (into.size() < start + note.size()) into.resize(start + note.size());
    for (std::size_t i = 0; i < note.size(); ++i) {
        into[start + i].left += note[i].left * left;
        into[start + i].right += note[i].right * right;
    }
}

// ---- Writing

namespace {

struct Output {
    std::vector<std::uint8_t> bytes;
    std::size_t place = 0;
};

Output& ToOutput(void* output) { return *static_cast<Output*>(output); }

SF_VIRTUAL_IO access{[](void* output) { return sf_count_t(ToOutput(output).bytes.size()); },
                     [](sf_count_t offset, int from, void* output) {
                         Output& to = ToOutput(output);
                         if (from == SEEK_CUR) offset += sf_count_t(to.place);
                         if (from == SEEK_END) offset += sf_count_t(to.bytes.size());
                         to.place = std::size_t(offset);
                         return offset;
                     },
                     [](void*, sf_count_t, void*) { return sf_count_t(0); },
                     [](const void* bytes, sf_count_t count, void* output) {
                         Output& to = ToOutput(output);
                         const auto* first = static_cast<const std::uint8_t*>(bytes);
                         to.bytes.resize(std::max(to.bytes.size(), to.place + std::size_t(count)));
                         std::copy(first, first + count, to.bytes.begin() + std::ptrdiff_t(to.place));
                         to.place += std::size_t(count);
                         return count;
                     },
                     [](void* output) { return sf_count_t(ToOutput(output).place); }};

}

std::vector<std::uint8_t> Encode(const Tone& tone) {
    Output output;
    SF_INFO info{0, RATE, 2, SF_FORMAT_OGG | SF_FORMAT_VORBIS, 0, 0};
    SNDFILE* file = sf_open_virtual(&access, SFM_WRITE, &info, &output);
    if (!file) throw std::runtime_error(tone.name + ": " + sf_strerror(nullptr));
    double quality = QUALITY;
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    if (tone.loopStart) sf_set_string(file, SF_STR_COMMENT, ("LOOPSTART=" + std::to_string(tone.loopStart)).c_str());

    // In portions: the encoder takes all that it gets at once, on the stack.
    constexpr std::size_t PORTION = 4096;
    for (std::size_t i = 0; i < tone.sound.size(); i += PORTION)
        sf_writef_float(file, &tone.sound[i].left, sf_count_t(std::min(PORTION, tone.sound.size() - i)));
    sf_close(file);
    return std::move(output.bytes);
}

}
