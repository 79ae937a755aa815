#include <algorithm>
#include <cmath>
#include <optional>
#include "Render.h"

namespace Tones {

namespace {

constexpr float LOUDNESS = -17;
constexpr float SEAM = 3;          // seconds until nothing of what was before a loop can be heard in it
constexpr float FADE_OUT = 0.95f;  // a held note ends a little before the next

const std::map<std::string, std::vector<int>> CHORDS{
    {"", {0, 4, 7}},         {"m", {0, 3, 7}},         {"7", {0, 4, 7, 10}},    {"m7", {0, 3, 7, 10}},
    {"maj7", {0, 4, 7, 11}}, {"6", {0, 4, 7, 9}},      {"m6", {0, 3, 7, 9}},    {"sus4", {0, 5, 7}},
    {"sus2", {0, 2, 7}},     {"7sus4", {0, 5, 7, 10}}, {"dim", {0, 3, 6}},      {"aug", {0, 4, 8}},
    {"add9", {0, 4, 7, 14}}, {"9", {0, 4, 7, 10, 14}}, {"m7b5", {0, 3, 6, 10}}, {"dim7", {0, 3, 6, 9}}};

struct Chord {
    int root = 0;  // from 0 to 11
    int bass = 0;
    std::vector<int> steps{0, 4, 7};
};

struct Track {
    Line line;
    const Instrument* instrument;
};

// A row of bars, each with its words.
struct Row {
    Line line;
    std::vector<std::vector<std::string>> bars;
};

using Part = std::map<std::string, Row>;

struct Score {
    Line head;
    Band band;
    std::vector<std::pair<std::string, Track>> tracks;
    std::map<std::string, Part> parts;
    std::vector<std::string> order;  // the parts, with "loop" where it goes back to
};

// Something to play, in beats from the beginning.
struct Event {
    double start = 0;
    double length = 0;
    std::string word;
};

// A tune that is like another comes behind it, and keeps of it what it doesn't say otherwise.
Score Read(const std::vector<Line>& lines, Band band) {
    Score score{{}, std::move(band), {}, {}, {}};
    Part* part = nullptr;
    for (const Line& line : lines) {
        if (score.band.Read(line)) continue;
        const std::string& word = line.words[0];
        if (line.isIndented && part) {
            Row& row = (*part)[word];
            row.line = line;
            row.bars.emplace_back();
            for (std::size_t i = 1; i < line.words.size(); ++i)
                if (line.words[i] == "|") row.bars.emplace_back();
                else row.bars.back().push_back(line.words[i]);
            if (row.bars.back().empty()) row.bars.pop_back();
        } else if (word == "music") {
            Line head = line;
            head.settings.merge(score.head.settings);
            score.head = std::move(head);
        } else if (word == "play") score.order.assign(line.words.begin() + 1, line.words.end());
        else if (word == "track") {
            std::erase_if(score.tracks, [&](const auto& track) { return track.first == line.Word(1); });
            score.tracks.push_back({line.Word(1), {line, &score.band.Find(line, line.Word(2))}});
        } else if (word == "part") part = &(score.parts[line.Word(1)] = {});
        else line.Complain("a score doesn't know " + word);
    }
    return score;
}

// ---- From words to events

// Shares out the time among the words; "[C5 D5]" shares its own. "-" goes on with what was before.
void Spread(const Row& row, const std::vector<std::string>& words, double start, double length,
            std::vector<Event>& events) {
    std::vector<std::vector<std::string>> items;
    int depth = 0;
    for (std::string word : words) {
        if (depth == 0) items.emplace_back();
        if (word[0] == '[') ++depth;
        const bool closes = word.back() == ']';
        items.back().push_back(word);
        if (closes && --depth < 0) row.line.Complain("a bracket is missing");
    }
    if (depth) row.line.Complain("a bracket is missing");
    for (std::size_t i = 0; i < items.size(); ++i) {
        std::vector<std::string>& item = items[i];
        const double share = length / double(items.size()), at = start + share * double(i);
        if (item[0][0] == '[') {
            item.front().erase(0, 1);
            item.back().pop_back();
            Spread(row, item, at, share, events);
        } else if (item[0] == "-" && !events.empty()) events.back().length += share;
        else events.push_back({at, share, item[0]});
    }
}

std::vector<Event> ToEvents(const Row& row, std::size_t bars, double beats) {
    std::vector<Event> events;
    for (std::size_t bar = 0; bar < bars; ++bar) {
        const std::vector<std::string>* words = &row.bars[bar % row.bars.size()];
        while (words->size() == 1 && words->front() == "%" && words != &row.bars.front()) --words;
        Spread(row, *words, double(bar) * beats, beats, events);
    }
    return events;
}

Chord ReadChord(const Line& line, const std::string& text) {
    const auto slash = text.find('/');
    const std::string upper = text.substr(0, slash);
    const std::size_t letters = upper.size() > 1 && (upper[1] == '#' || upper[1] == 'b') ? 2 : 1;
    const auto steps = CHORDS.find(upper.substr(letters));
    float root = 0;
    if (!ReadNote(upper.substr(0, letters) + "4", root) || steps == CHORDS.end()) line.Complain(text + " is no chord");
    float bass = root;
    if (slash != text.npos && !ReadNote(text.substr(slash + 1) + "4", bass)) line.Complain(text + " is no chord");
    return {int(root) % 12, int(bass) % 12, steps->second};
}

// ---- From events to sound

// The note of that name nearest to another.
float Near(int name, float around) { return around + float((name - int(around) % 12 + 18) % 12 - 6); }

// What a word stands for over a chord: notes, "*" for the whole chord, "b" for its bass, or its first, third, fifth,
// seventh, and from the eighth on the same an octave higher.
std::vector<float> ToNotes(const Track& track, const std::string& word, const Chord& chord) {
    float around = 60;
    if (const auto set = track.line.settings.find("around"); set != track.line.settings.end())
        if (!ReadNote(set->second, around)) track.line.Complain("around wants a note");
    std::vector<float> notes;
    if (word == "x") return {around};
    if (word == "b") return {Near(chord.bass, around)};
    if (word == "*") {
        for (const int step : chord.steps) notes.push_back(Near((chord.root + step) % 12, around));
        std::sort(notes.begin(), notes.end());
        return notes;
    }
    for (const std::string& one : Split(word, '+')) {
        float note = 0;
        if (!ReadNote(one, note)) {
            const int degree = std::atoi(one.c_str());
            const int octave = (degree - 1) / 7;
            const std::size_t step = std::size_t((degree - 1) % 7 / 2);
            if (degree < 1 || (degree - 1) % 7 % 2) track.line.Complain(word + " is nothing to play");
            note = Near(chord.root, around) + float(12 * octave + (step < chord.steps.size() ? chord.steps[step] : 12));
        }
        notes.push_back(note);
    }
    return notes;
}

class Player {
public:
    explicit Player(const Score& score)
        : score(score),
          beats(score.head.Number("beats", 4)),
          secondsPerBeat(std::round(60 * RATE / score.head.Number("tempo", 110)) / RATE),
          swing(score.head.Number("swing", 0)) {}

    // Adds a part and tells how many beats it takes.
    double Play(const std::string& name, double start) {
        const auto found = score.parts.find(name);
        if (found == score.parts.end()) score.head.Complain("there is no part " + name);
        const Part& part = found->second;
        std::size_t bars = 0;
        for (const auto& [track, row] : part) bars = std::max(bars, row.bars.size());

        std::vector<std::pair<double, Chord>> chords;
        if (const auto row = part.find("chords"); row != part.end())
            for (const Event& event : ToEvents(row->second, bars, beats))
                chords.push_back({event.start, ReadChord(row->second.line, event.word)});
        for (const auto& [trackName, track] : score.tracks) {
            const auto row = part.find(trackName);
            if (row == part.end()) continue;
            for (const Event& event : ToEvents(row->second, bars, beats)) {
                Chord chord;
                for (const auto& [from, other] : chords)
                    if (from <= event.start + 1e-6) chord = other;
                if (event.word != ".") PlayEvent(track, event, chord, start);
            }
        }
        for (const auto& [track, row] : part)
            if (track != "chords" && std::none_of(score.tracks.begin(), score.tracks.end(),
                                                  [&](const auto& one) { return one.first == track; }))
                row.line.Complain("there is no track " + track);
        return double(bars) * beats;
    }

    double Seconds(double beat) const { return beat * secondsPerBeat; }

    Sound dry, sent;  // all, and what goes to the room

private:
    void PlayEvent(const Track& track, Event event, const Chord& chord, double start) {
        float level = track.line.Number("level", 0);
        if (event.word.back() == '!') level += 3, event.word.pop_back();
        else if (event.word.back() == '?') level -= 5, event.word.pop_back();
        const double inBar = std::fmod(event.start, beats);
        if (inBar > 1e-6) level -= std::abs(inBar - std::round(inBar)) < 1e-6 ? 1.f : 2.f;

        // The second half of each beat comes late.
        const double whole = std::floor(event.start + 1e-6), rest = std::max(0., event.start - whole);
        const double late = rest < 0.5 ? rest * swing : (1 - rest) * swing;
        const float length = float(Seconds(event.length)) * FADE_OUT;
        double time = Seconds(start + whole + rest + late);
        for (const float note : ToNotes(track, event.word, chord)) {
            Sound& sound = Cached(track, note, length);
            AddAt(dry, sound, time, level, track.line.Number("pan", 0));
            const float room = track.line.Number("room", 1);
            if (room > 0) AddAt(sent, sound, time, level + 20 * std::log10(room), track.line.Number("pan", 0));
            time += track.line.Number("strum", 0);
        }
    }

    Sound& Cached(const Track& track, float note, float length) {
        const auto key = std::tuple(track.instrument, note, int(length * 1000));
        auto found = played.find(key);
        if (found == played.end()) found = played.emplace(key, Tones::Play(*track.instrument, note, length)).first;
        return found->second;
    }

    const Score& score;
    const double beats;
    const double secondsPerBeat;  // whole samples, so that every round is the same
    const double swing;
    std::map<std::tuple<const Instrument*, float, int>, Sound> played;
};

}

// music bgm_0001 TITLE tempo=112 swing=0.1     its names
// track melody marimba level=-2 pan=0.2        who plays, with which instrument
// part A                                       bars, shared out evenly among what stands in them
//     chords  C          | F       |
//     melody  E5 . G5 -  | A5 - .  |
//     bass    1 5        |                     the first and fifth of the chord; a short row is repeated
// play intro loop A B                          behind "loop" it goes on for ever
//
// music bgm_0003 EVENING like=TITLE tempo=90   the same, but for the tracks and parts that it has itself
Recording PlayMusic(const std::vector<Line>& lines, Band band) {
    const Score score = Read(lines, std::move(band));
    Player player(score);
    double beat = 0, loop = 0;
    std::vector<std::string> repeated;
    for (const std::string& part : score.order) {
        if (part == "loop") {
            loop = beat;
            repeated.clear();
            continue;
        }
        repeated.push_back(part);
        beat += player.Play(part, beat);
    }
    if (repeated.empty()) score.head.Complain("it plays nothing");

    // The file goes on into the next round until nothing of the first is left, and jumps from there. Least can be heard
    // just before a beat.
    const double end = beat;
    const double seam = player.Seconds(std::ceil(SEAM / player.Seconds(1)) - 0.05);
    for (std::size_t i = 0; player.Seconds(beat - end) < seam + 0.5; ++i)
        beat += player.Play(repeated[i % repeated.size()], beat);
    Recording music;
    music.sound = std::move(player.dry);
    Add(music.sound, Echo(player.sent, score.head.Number("echo", 1.4f)), score.head.Number("room", 0.2f));
    music.loopStart = std::size_t((player.Seconds(loop) + seam) * RATE);
    const auto length = std::size_t(std::llround(player.Seconds(end - loop) * RATE));

    music.sound.resize(music.loopStart + length + RATE / 10);
    Amplify(music.sound, LOUDNESS + score.head.Number("level", 0) - MeanLoudness(music.sound));
    Limit(music.sound);
    music.sound.resize(music.loopStart + length);
    return music;
}

}
