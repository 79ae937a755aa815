#include "Tones.h"
#include <algorithm>
#include <sndfile.h>
#include <sstream>
#include <stdexcept>
#include "Render.h"

namespace Tones {

constexpr double QUALITY = 0.5;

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

static std::vector<std::uint8_t> Encode(const Recording& recording) {
    Output output;
    SF_INFO info{0, RATE, 2, SF_FORMAT_OGG | SF_FORMAT_VORBIS, 0, 0};
    SNDFILE* file = sf_open_virtual(&access, SFM_WRITE, &info, &output);
    if (!file) throw std::runtime_error(sf_strerror(nullptr));
    double quality = QUALITY;
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    if (recording.loopStart)
        sf_set_string(file, SF_STR_COMMENT, ("LOOPSTART=" + std::to_string(recording.loopStart)).c_str());

    // In portions: the encoder takes all that it gets at once, on the stack.
    constexpr std::size_t PORTION = 4096;
    for (std::size_t i = 0; i < recording.sound.size(); i += PORTION)
        sf_writef_float(file, &recording.sound[i].left, sf_count_t(std::min(PORTION, recording.sound.size() - i)));
    sf_close(file);
    return std::move(output.bytes);
}

// ---- The whole way

static bool IsMusic(const Line& line) { return line.words[0] == "music"; }

std::map<std::string, Settings> List(const std::string& text) {
    std::map<std::string, Settings> names;
    for (const Line& line : ReadLines(text)) {
        if (line.isIndented || (line.words[0] != "sound" && !IsMusic(line))) continue;
        names[line.Word(1)] = line.settings;
        // "also=bgm_9998,bgm_9999": the same under further names.
        const auto also = line.settings.find("also");
        std::istringstream others(also == line.settings.end() ? "" : also->second);
        for (std::string name; std::getline(others, name, ',');) names[name] = line.settings;
    }
    return names;
}

std::vector<std::uint8_t> Render(const std::string& text, const std::string& name, const std::string& instruments) {
    const std::vector<Line> lines = ReadLines(text);
    Band band(instruments);
    return Encode(std::ranges::any_of(lines, IsMusic) ? PlayMusic(lines, std::move(band))
                                                      : PlayEffect(lines, name, std::move(band)));
}

}
