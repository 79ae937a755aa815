#pragma once
#include "Files.h"

namespace Pack {

// Draws the pictures of SVG files beside each other, to be looked at, on a light and on a dark ground.
void DrawSheet(const Path& output, const std::vector<Path>& files, const Path& content);

}
