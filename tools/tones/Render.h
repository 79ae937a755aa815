/*
 * Declares how parsed lines and a Band become samples, where a loopStart of zero means no loop.
 */
#pragma once
#include "Mastering.h"
#include "Text.h"

namespace Tones {

struct Recording {
    Sound sound;
    std::size_t loopStart = 0;
};

Recording PlayEffect(const std::vector<Line>& recipes, const std::string& name, Band band);
Recording PlayMusic(const std::vector<Line>& score, Band band);

}
