#pragma once
#include <string>
#include <string_view>

namespace Pack {

// Gives a file of data the form that all have: one space between things, four before each part of what has lines of its
// own, and no line longer than 140 letters. Where a line begins, and what is said in comments, stays as it was written.
std::string Tidy(std::string_view text);

}
