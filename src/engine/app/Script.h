#pragma once
#include <map>
#include <string>
#include "engine/device/Input.h"

namespace Engine {

// Touches and keys with their frames, one a line, written by hand or recorded:
//
//     30 tap 320 900              presses, and lets go two frames later
//     60 press 320 900            a further number names the finger
//     64 move 250 980
//     90 release
//     95 drag 320 900 250 980 20  from there to there within 20 frames
//     99 key Escape
//     99 type Hello                in quotes where spaces stand around it
//     99 scroll 0 -3
//
// Places are pixels from the top left, as in a screenshot. The first frame is 1. A line with "#" in front says nothing.
class Script {
public:
    Script() = default;

    // Throws, with the line, what it can't make out.
    explicit Script(std::string_view text);

    void Play(std::uint64_t frame, Input& input) const;

    // The lines that give this input again. Of what is written in secret there is only its end.
    static std::string Describe(std::uint64_t frame, const Input& input, bool isSecret = false);

private:
    struct Verb;
    static const Verb VERBS[];

    void Add(std::uint64_t frame, Action<Input&> step) { steps.emplace(frame, std::move(step)); }

    std::multimap<std::uint64_t, Action<Input&>> steps;
};

}
