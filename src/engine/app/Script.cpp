/*
 * Reads lines of input into steps sorted by frame, plays the steps of one frame into an Input, and
 * writes an Input out as such lines again. The constructor splits each line into frame, name and
 * rest; key and type keep the rest as text, and other names are looked up in VERBS, whose
 * functions add one or more steps. A step holds copies of what it needs, so the text may go after
 * reading. Describe() is the way back, and never writes tap or drag, only what they are made of.
 */
#include "engine/app/Script.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"

namespace Engine {

constexpr int TAP_FRAMES = 2;

// Turns y over, so it serves reading and writing alike: on a screen 1136 high, 900 becomes 236 and
// 236 becomes 900. Steps call it when they play, so the screen's size at that moment counts.
static Vec2 FromTop(Vec2 place) { return {place.x, Device::I().screenSize.y - place.y}; }

// ---- What it can say

struct Script::Verb {
    using Numbers = std::vector<float>;

    std::string_view name;
    // The constructor checks this before it calls add, which may therefore index so far without a
    // look at the size.
    std::size_t numbers;  // at least
    void (*add)(Script& script, std::uint64_t frame, const Numbers& numbers);
};

// The finger may be left out: "press 320 900 1" has it at place 2 and gives 1, "press 320 900"
// gives 0.
static int FingerAt(const std::vector<float>& numbers, std::size_t place) {
    return place < numbers.size() ? int(numbers[place]) : 0;
}

const Script::Verb Script::VERBS[] = {
    {"press", 2,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const Vec2 place(numbers[0], numbers[1]);
         const int finger = FingerAt(numbers, 2);
         script.Add(frame, [=](Input& input) { input.Press(FromTop(place), finger); });
     }},
    {"move", 2,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const Vec2 place(numbers[0], numbers[1]);
         const int finger = FingerAt(numbers, 2);
         script.Add(frame, [=](Input& input) { input.Move(FromTop(place), finger); });
     }},
    {"release", 0,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const int finger = FingerAt(numbers, 0);
         script.Add(frame, [=](Input& input) { input.Release(finger); });
     }},
    {"tap", 2,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const Vec2 place(numbers[0], numbers[1]);
         script.Add(frame, [=](Input& input) { input.Press(FromTop(place)); });
         script.Add(frame + TAP_FRAMES, [](Input& input) { input.Release(); });
     }},
    {"drag", 5,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const Vec2 from(numbers[0], numbers[1]);
         const Vec2 to(numbers[2], numbers[3]);
         // At least one, so that nothing is divided by zero below and the drag reaches its end.
         const int frames = std::max(1, int(numbers[4]));
         script.Add(frame, [=](Input& input) { input.Press(FromTop(from)); });
         // "95 drag 320 900 250 980 20" presses at 95, moves from 96 to 115 and lets go at 116. At
         // 105 it is halfway, at (285, 940).
         for (int i = 1; i <= frames; ++i) {
             const Vec2 place = glm::mix(from, to, float(i) / float(frames));
             script.Add(frame + std::uint64_t(i), [=](Input& input) { input.Move(FromTop(place)); });
         }
         script.Add(frame + std::uint64_t(frames) + 1, [](Input& input) { input.Release(); });
     }},
    {"scroll", 2,
     [](Script& script, std::uint64_t frame, const Verb::Numbers& numbers) {
         const Vec2 way(numbers[0], numbers[1]);
         script.Add(frame, [=](Input& input) { input.scroll += way; });
     }},
};

// ---- Reading

template<class T>
static T ToNumber(std::string_view text) {
    if (const auto number = ReadNumber<T>(text)) return *number;
    throw std::invalid_argument(fmt::format("\"{}\" is no number", text));
}

Script::Script(std::string_view text) {
    while (!text.empty()) {
        const std::string_view line = CutItem(text, '\n');
        if (line.empty() || line.starts_with('#')) continue;
        try {
            std::string_view rest = line;
            const auto frame = ToNumber<std::uint64_t>(CutItem(rest, ' '));
            const std::string_view name = CutItem(rest, ' ');
            if (name == "key") {
                // The whole rest, so a key's name with a space in it stays together.
                Add(frame, [key = std::string(rest)](Input& input) { input.keys.push_back(key); });
            } else if (name == "type") {
                // One pair of quotes goes, and what is inside stays as it is. A lone quote is
                // text.
                if (rest.size() > 1 && rest.front() == '"' && rest.back() == '"')
                    rest = rest.substr(1, rest.size() - 2);
                Add(frame, [text = std::string(rest)](Input& input) { input.Type(text); });
            } else {
                const auto verb = std::ranges::find(VERBS, name, &Verb::name);
                if (verb == std::end(VERBS)) throw std::invalid_argument("nobody can " + std::string(name));
                Verb::Numbers numbers;
                while (!rest.empty()) numbers.push_back(ToNumber<float>(CutItem(rest, ' ')));
                // More numbers may come: press and move take a third one as the finger, and what a
                // verb doesn't read is ignored.
                if (numbers.size() < verb->numbers) throw std::invalid_argument("it needs more numbers");
                verb->add(*this, frame, numbers);
            }
        } catch (const std::invalid_argument& error) {
            throw std::invalid_argument(fmt::format("input line \"{}\": {}", line, error.what()));
        }
    }
}

void Script::Play(std::uint64_t frame, Input& input) const {
    // A multimap keeps equal keys in the order in which they were added, so the steps of one frame
    // play in the order of their lines.
    const auto [begin, end] = steps.equal_range(frame);
    for (auto step = begin; step != end; ++step) step->second(input);
}

// ---- Writing

std::string Script::Describe(std::uint64_t frame, const Input& input, bool isSecret) {
    std::string text;
    for (const Touch& touch : input.touches) {
        const Vec2 place = FromTop(touch.position);
        if (touch.phase == Touch::Phase::Began)
            text += fmt::format("{} press {} {} {}\n", frame, place.x, place.y, touch.id);
        else if (touch.phase != Touch::Phase::Stationary)
            text += fmt::format("{} move {} {} {}\n", frame, place.x, place.y, touch.id);
        // No else: a touch that has begun earlier and ends now gets its last move above and then
        // the release, so the place where it ended isn't lost.
        if (touch.phase >= Touch::Phase::Ended) text += fmt::format("{} release {}\n", frame, touch.id);
    }
    for (const std::string& key : input.keys) {
        // Leaves out single keys and written text alike, so not even the length of the secret
        // shows. The two keys that can end the writing stay.
        if (isSecret && key != "Return" && key != "Escape") continue;
        // WRITTEN in front marks text, and is cut off as one character. The quotes keep spaces at
        // either end for when the line is read again.
        if (key.starts_with(Input::WRITTEN)) text += fmt::format("{} type \"{}\"\n", frame, key.substr(1));
        else text += fmt::format("{} key {}\n", frame, key);
    }
    if (input.scroll != Vec2(0)) text += fmt::format("{} scroll {} {}\n", frame, input.scroll.x, input.scroll.y);
    return text;
}

}
