/*
 * Renders one named sound from text to an OGG file in memory, and tells which sounds a text holds
 * and what each depends on. ReadAbout picks the lines that concern a name, and both Essence and
 * Render start from it, so that they judge by the same lines. Render plays them as music or as an
 * effect with a Band, and Encode passes the samples through libsndfile, whose callbacks write into
 * an Output instead of a file.
 */
#include "Tones.h"
#include <algorithm>
#include <set>
#include <sndfile.h>
#include <stdexcept>
#include "Render.h"

namespace Tones {

constexpr double QUALITY = 0.5;
constexpr double MUSIC_QUALITY = 0.4;  // it is most of what the program weighs

// ---- Writing

namespace {

struct Output {
    std::vector<std::uint8_t> bytes;
    std::size_t place = 0;
};

Output& ToOutput(void* output) { return *static_cast<Output*>(output); }

// In the order that libsndfile lays down: length, seek, read, write, tell. Reading yields nothing,
// as the file is only written. The table has no state; each Encode hands in its own Output.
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
                         // Grows only as far as needed, since the place may lie before the end.
                         // With 10 bytes, writing 4 at place 8 makes 12, while 4 at place 2
                         // replace old ones.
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
    double quality = recording.loopStart ? MUSIC_QUALITY : QUALITY;
    // Quality and comment must be set before the first samples, because the Vorbis headers come
    // ahead of the audio.
    sf_command(file, SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    if (recording.loopStart)
        sf_set_string(file, SF_STR_COMMENT, ("LOOPSTART=" + std::to_string(recording.loopStart)).c_str());

    // In portions: the encoder takes all that it gets at once, on the stack.
    constexpr std::size_t PORTION = 4096;
    // Counted in frames of left and right, not in single values: 10000 frames go out as 4096, 4096
    // and 1808.
    for (std::size_t i = 0; i < recording.sound.size(); i += PORTION)
        sf_writef_float(file, &recording.sound[i].left, sf_count_t(std::min(PORTION, recording.sound.size() - i)));
    // Closing writes out what the encoder still holds, so the bytes are complete only after it.
    sf_close(file);
    return std::move(output.bytes);
}

// ---- The whole way

static bool IsMusic(const Line& line) { return line.words[0] == "music"; }
static bool IsHeading(const Line& line) { return !line.isIndented && (line.words[0] == "sound" || IsMusic(line)); }

// "also=bgm_9998,bgm_9999": the same under further names.
static std::vector<std::string> NamesOf(const Line& heading) {
    std::vector<std::string> names;
    if (const auto also = heading.settings.find("also"); also != heading.settings.end())
        names = Split(also->second, ',');
    names.push_back(heading.Word(1));
    return names;
}

// Each further name gets a copy of the same settings. If a name comes twice, the later heading
// wins.
std::map<std::string, Settings> List(const std::string& text) {
    std::map<std::string, Settings> sounds;
    for (const Line& line : ReadLines(text))
        if (IsHeading(line))
            for (const std::string& name : NamesOf(line)) sounds[name] = line.settings;
    return sounds;
}

// What a sound is made of: all above the first heading, the sound that it is like, and itself.
static std::vector<Line> ReadAbout(const std::string& name, const std::string& text) {
    // Must stay unchanged below, as headings are told apart by their addresses in it.
    const std::vector<Line> lines = ReadLines(text);
    const auto own = std::ranges::find_if(
        lines, [&](const Line& line) { return IsHeading(line) && std::ranges::count(NamesOf(line), name); });
    if (own == lines.end()) throw std::runtime_error("there is no sound " + name);
    const auto like = own->settings.find("like");

    // Its own lines are kept apart and appended at the end, so they follow the shared ones
    // wherever its heading stands in the text.
    std::vector<Line> all, itself;
    const Line* heading = nullptr;
    for (const Line& line : lines) {
        if (IsHeading(line)) heading = &line;
        const bool isModel = heading && like != own->settings.end() && heading->Word(2) == like->second;
        if (heading == &*own) itself.push_back(line);
        else if (!heading || isModel) all.push_back(line);
    }
    std::ranges::move(itself, std::back_inserter(all));
    return all;
}

std::string Essence(const std::string& text, const std::string& name, const std::string& instruments) {
    std::string essence;
    std::set<std::string> mentioned;
    // Built from the parsed line, so remarks, spacing and line numbers don't change the essence,
    // nor does the order of settings, which the map sorts.
    const auto add = [&](const Line& line) {
        for (const std::string& word : line.words) essence += word + ' ';
        for (const auto& [setting, value] : line.settings) essence += setting + '=' + value + ' ';
        essence += '\n';
    };
    for (const Line& line : ReadAbout(name, text)) {
        add(line);
        // Takes in every word, not just names of instruments. A chance match merely adds an
        // instrument that isn't played.
        mentioned.insert(line.words.begin(), line.words.end());
    }
    bool isPlayed = false;
    for (const Line& line : ReadLines(instruments)) {
        // The indented lines below keep the answer of their heading, so an instrument comes with
        // all its layers or not at all.
        if (!line.isIndented) isPlayed = mentioned.contains(line.Word(1));
        if (isPlayed) add(line);
    }
    return essence;
}

// A complaint counts lines in the text that the line came from, which may be the instruments
// instead of the recipe. A single music line among those picked makes it music.
std::vector<std::uint8_t> Render(const std::string& text, const std::string& name, const std::string& instruments) {
    const std::vector<Line> lines = ReadAbout(name, text);
    Band band(instruments);
    return Encode(std::ranges::any_of(lines, IsMusic) ? PlayMusic(lines, std::move(band))
                                                      : PlayEffect(lines, name, std::move(band)));
}

}
