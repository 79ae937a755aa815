#pragma once
#include <map>
#include <string>
#include <vector>
#include "Instrument.h"

// Sounds and music written as text, in content/sounds/*.tone and content/music/*.score, become files for the game.
namespace Tones {

struct Tone {
    std::string name;                             // as the game asks for it: SE_000013, bgm_0001
    std::map<std::string, std::string> settings;  // what the recipe says beside the sound
    Sound sound;
    std::size_t loopStart = 0;
};

// All that a file tells of. Throws "file:line: what is wrong there".
std::vector<Tone> Render(const std::string& path);

// The bytes of an OGG file.
std::vector<std::uint8_t> Encode(const Tone& tone);

// ---- Behind Render

std::vector<Tone> RenderSounds(const std::string& path);
std::vector<Tone> RenderMusic(const std::string& path);
void Mix(Sound& into, const Sound& note, double seconds, float decibels, float pan);

}
