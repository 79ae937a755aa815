#include <algorithm>
#include <cmath>
#include <stdexcept>
#include "Render.h"

namespace Tones {

namespace {

constexpr float LOUDNESS = -12;
constexpr float NOTE = 72;  // for instruments that don't care
constexpr float FADE = 0.03f;

// Notes of one instrument, one after the other.
struct Run {
    const Instrument* instrument;
    std::vector<std::vector<float>> chords;
    float at, step, length, level, pan;
};

struct Recipe {
    Line head;
    std::vector<Line> runs;
};

Run ReadRun(const Line& line, Band& band) {
    Run run{&band.Find(line, line.Word(0)), {},
            line.Number("at", 0),           line.Number("step", 0.08f),
            line.Number("length", 0.1f),    line.Number("level", 0),
            line.Number("pan", 0)};
    for (std::size_t i = 1; i < line.words.size(); ++i) {
        std::vector<float>& chord = run.chords.emplace_back();
        for (const std::string& note : Split(line.words[i], '+'))
            if (!ReadNote(note, chord.emplace_back())) line.Complain(line.words[i] + " is no note");
    }
    if (run.chords.empty()) run.chords = {{NOTE}};
    return run;
}

// What rings on beyond the end is heard at the beginning, as when the sound repeats.
void WrapAround(Sound& sound, std::size_t length) {
    for (std::size_t i = length; i < sound.size(); ++i) {
        sound[i % length].left += sound[i].left;
        sound[i % length].right += sound[i].right;
    }
    sound.resize(length);
}

Sound Render(const Recipe& recipe, const Recipe& model, Band& band) {
    Sound sound;
    for (const Line& line : model.runs) {
        const Run run = ReadRun(line, band);
        for (std::size_t i = 0; i < run.chords.size(); ++i)
            for (const float note : run.chords[i])
                AddAt(sound, Play(*run.instrument, note + recipe.head.Number("up", 0), run.length),
                      run.at + run.step * float(i), run.level, run.pan);
    }
    const float room = recipe.head.Number("room", model.head.Number("room", 0.12f));
    if (room > 0) Add(sound, Echo(sound, recipe.head.Number("echo", model.head.Number("echo", 0.9f))), room);
    const auto loop = std::size_t(recipe.head.Number("loop", 0) * RATE);
    if (loop) WrapAround(sound, loop);
    Amplify(sound, LOUDNESS + recipe.head.Number("level", model.head.Number("level", 0)) - PeakLoudness(sound));
    Limit(sound);
    if (loop) return sound;
    Trim(sound);
    const auto fade = std::min(std::size_t(FADE * RATE), sound.size());
    for (std::size_t i = 0; i < fade; ++i) {
        Frame& frame = sound[sound.size() - 1 - i];
        frame = {frame.left * float(i) / float(fade), frame.right * float(i) / float(fade)};
    }
    return sound;
}

}

// sound se_000013 APPEAR_MENU_WINDOW level=-2       its names, and how it differs in loudness
//     marimba C5 E5+G5 step=0.05                    an instrument and its notes; those with a plus sound together
//     shaker at=0.1 level=-6
// sound se_000014 ANOTHER like=APPEAR_MENU_WINDOW up=2    the same, two semitones higher
// sound se_000015 A_ROLL loop=0.5                   goes round after half a second
Recording PlayEffect(const std::vector<Line>& lines, const std::string& name, Band band) {
    std::vector<Recipe> recipes;
    for (const Line& line : lines) {
        if (band.Read(line)) continue;
        if (line.isIndented && !recipes.empty()) recipes.back().runs.push_back(line);
        else if (line.words[0] == "sound") recipes.push_back({line, {}});
        else line.Complain("here only instruments and sounds are told of");
    }
    const auto find = [&](std::size_t word, const std::string& wanted) -> const Recipe& {
        for (const Recipe& recipe : recipes)
            if (recipe.head.Word(word) == wanted) return recipe;
        throw std::runtime_error("there is no sound " + wanted);
    };
    const Recipe& recipe = find(1, name);
    const auto like = recipe.head.settings.find("like");
    const Recipe& model = like == recipe.head.settings.end() ? recipe : find(2, like->second);
    if (model.runs.empty()) recipe.head.Complain("this sound has no notes");
    return {Render(recipe, model, band)};
}

}
