#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

// Sounds and music written as text, in content/sounds/*.tone and content/music/*.score, become files for the game.
namespace Tones {

using Settings = std::map<std::string, std::string>;  // what a text says about a sound beside how it goes

// The sounds that a text tells of, by the names under which the game asks for them.
std::map<std::string, Settings> List(const std::string& text);

// All that decides about how one of them sounds. While that stays, so does what was rendered from it.
std::string Essence(const std::string& text, const std::string& name, const std::string& instruments);

// One of them as an OGG file. Throws "line 12: what is wrong there".
std::vector<std::uint8_t> Render(const std::string& text, const std::string& name, const std::string& instruments);

}
