#pragma once
#include <string>

// What a player may call himself.
namespace Orbwell::PlayerName {

// While he writes it: no spaces, and no emoji.
bool Accepts(char32_t added);

// Also what ties several into one: left alone, it would make a name that nobody sees.
bool IsOfEmoji(char32_t character);

// What to tell him about a name, or nothing where it will do.
std::string FaultOf(const std::string& name, const std::string& wrongLength);

}
