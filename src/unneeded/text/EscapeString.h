#pragma once
#include <string>

// Percent codes for punctuation, Latin-1 and a few more characters. All others pass as they are, either way.
namespace Zelkor::EscapeString {

std::string Escape(std::string_view input);
std::string Unescape(std::string_view input);  // knows only codes in capitals

}
