/*
 * Turns text into numbered lines of words and settings, and those about instruments into a Band.
 * ReadLines splits the text; Band::Read then takes one line at a time and remembers the last
 * instrument heading, so lines must come in the order of the text. A bad line of an instrument
 * ends in Line::Complain, which throws with its number. Band::Find hands out the instruments and
 * levels one when it is first asked for.
 */
#include "Text.h"
#include <sstream>
#include <stdexcept>
#include <variant>
#include "Mastering.h"

namespace Tones {

constexpr float LOUDNESS = -15;  // of any instrument by itself

void Line::Complain(const std::string& problem) const {
    throw std::runtime_error("line " + std::to_string(number) + ": " + problem);
}

const std::string& Line::Word(std::size_t index) const {
    if (index >= words.size()) Complain("something is missing");
    return words[index];
}

float Line::Number(const std::string& setting, float otherwise) const {
    const auto found = settings.find(setting);
    if (found == settings.end()) return otherwise;
    try {
        return std::stof(found->second);
    } catch (const std::exception&) {
        Complain(setting + " is no number");
    }
}

std::vector<Line> ReadLines(const std::string& text) {
    std::istringstream file(text);
    std::vector<Line> lines;
    int number = 0;
    for (std::string row; std::getline(file, row);) {
        // Blank rows count too, so the number fits the text. Only a leading space indents, not a
        // tab.
        Line line{++number, row.starts_with(' '), {}, {}};
        std::istringstream stream(row);
        // The remark sign must be a word by itself, which lets the # in F#4 through.
        for (std::string word; stream >> word && word != "#";) {
            const auto equals = word.find('=');
            if (equals == word.npos) line.words.push_back(word);
            else line.settings[word.substr(0, equals)] = word.substr(equals + 1);
        }
        // Callers take words[0] without asking, so a row without words is dropped, even if it has
        // settings.
        if (!line.words.empty()) lines.push_back(std::move(line));
    }
    return lines;
}

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (auto end = text.find(separator); end != text.npos; end = text.find(separator)) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    parts.emplace_back(text);
    return parts;
}

// F#4 gives 5 + 1 + 12 * 5 = 66; Cb4 gives 0 - 1 + 60 = 59, the same as B3. On false, note stays
// untouched.
bool ReadNote(std::string_view text, float& note) {
    constexpr int STEPS[] = {9, 11, 0, 2, 4, 5, 7};
    if (text.size() < 2 || text[0] < 'A' || text[0] > 'G') return false;
    int step = STEPS[text[0] - 'A'];
    std::size_t next = 1;
    if (text[next] == '#') ++step, ++next;
    else if (text[next] == 'b') --step, ++next;
    // Exactly one digit must be left. The length is compared first, so "C#" isn't read past its
    // end.
    if (next + 1 != text.size() || text[next] < '0' || text[next] > '9') return false;
    note = float(step + 12 * (text[next] - '0' + 1));
    return true;
}

// ---- Instruments

static const std::map<std::string, Wave> WAVES{{"sine", Wave::Sine},   {"triangle", Wave::Triangle},
                                               {"saw", Wave::Saw},     {"square", Wave::Square},
                                               {"noise", Wave::Noise}, {"pluck", Wave::Pluck}};

// The type of the member decides whether a value is read as one number or as a Curve.
static const std::map<std::string, std::variant<float Layer::*, Curve Layer::*>> SETTINGS{
    {"ratio", &Layer::ratio},     {"hz", &Layer::hz},           {"pitch", &Layer::pitch},
    {"level", &Layer::level},     {"attack", &Layer::attack},   {"decay", &Layer::decay},
    {"release", &Layer::release}, {"delay", &Layer::delay},     {"low", &Layer::low},
    {"high", &Layer::high},       {"band", &Layer::band},       {"width", &Layer::width},
    {"drive", &Layer::drive},     {"fm", &Layer::fm},           {"fmratio", &Layer::fmRatio},
    {"fmdecay", &Layer::fmDecay}, {"vibrato", &Layer::vibrato}, {"copies", &Layer::copies},
    {"detune", &Layer::detune},   {"pan", &Layer::pan}};

static Layer ReadLayer(const Line& line) {
    const auto wave = WAVES.find(line.Word(0));
    if (wave == WAVES.end()) line.Complain("there is no wave " + line.words[0]);
    Layer layer;
    layer.wave = wave->second;
    for (const auto& [name, value] : line.settings) {
        const auto setting = SETTINGS.find(name);
        // This stands outside the try, or the catch below would replace its message.
        if (setting == SETTINGS.end()) line.Complain("an instrument has no " + name);
        try {
            if (const auto* number = std::get_if<float Layer::*>(&setting->second)) layer.** number = std::stof(value);
            else layer.*std::get<Curve Layer::*>(setting->second) = Curve::Read(value);
        } catch (const std::exception&) {
            line.Complain(name + " can't be read");
        }
    }
    return layer;
}

Band::Band(const std::string& text) {
    for (const Line& line : ReadLines(text))
        if (!Read(line)) line.Complain("here only instruments are told of");
}

bool Band::Read(const Line& line) {
    if (line.isIndented) {
        if (reading.empty()) return false;
        // The entry arises with its first layer, so Find doesn't know an instrument without any. A
        // repeated name adds to the layers already there.
        instruments[reading].layers.push_back(ReadLayer(line));
        return true;
    }
    // Any unindented line ends the instrument before, so that lines indented below something else
    // don't become its layers.
    reading.clear();
    if (line.words[0] != "instrument") return false;
    reading = line.Word(1);
    return true;
}

const Instrument& Band::Find(const Line& line, const std::string& name) {
    const auto found = instruments.find(name);
    if (found == instruments.end()) line.Complain("there is no instrument " + name);
    Instrument& instrument = found->second;
    // A gain of 1 means not levelled yet, so note 72, a C5, is played and measured. A peak of -9
    // would give ToFactor(-15 + 9), that of -6.
    if (instrument.gain == 1) instrument.gain = ToFactor(LOUDNESS - PeakLoudness(Play(instrument, 72, 0.3f)));
    return instrument;
}

}
