#pragma once
#include <string>
#include <string_view>

namespace Orbwell {

// What players read for a text that stands in the code in another language: there it is only the name of the text, and
// in_chinese in resources/text/ says it. Where the game runs without its managers, it comes as it is.
std::string InChinese(std::string_view text);

}
