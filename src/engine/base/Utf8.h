#pragma once
#include <string>
#include <string_view>

// Texts are UTF-8. Whatever a player or the server counts is counted in UTF-16 units: most characters are one, emoji
// are two.
namespace Engine::Utf8 {

// Stands for every byte that belongs to no character.
constexpr char32_t BROKEN = 0xfffd;

// Takes the first character off a text that isn't empty.
char32_t Take(std::string_view& text);
void Append(std::string& text, char32_t character);

std::u32string Decode(std::string_view text);
std::string Encode(std::u32string_view characters);

int Length(std::string_view text);

// As many of the first characters as fit into that length.
std::string_view Cut(std::string_view text, int length);

// The whole text up to the longest length, else its beginning with an ending behind it.
std::string Shorten(std::string_view text, int longest, int kept, std::string_view ending);

}
