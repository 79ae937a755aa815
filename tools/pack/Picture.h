#pragma once
#include <array>
#include "Files.h"

namespace Pack {

struct Source;
struct Surroundings;

// A picture that has been drawn, without its transparent edges.
struct Picture {
    std::string name;
    int width = 0;  // in pixels
    int height = 0;
    std::string pixels;  // red, green, blue, alpha; rows from the top

    int left = 0;  // pixels that were cut off
    int top = 0;
    int wholeWidth = 0;  // with them
    int wholeHeight = 0;

    float detail = 1;               // pixels in one UI unit
    std::array<float, 2> pivot{};   // 0 to 1, from the bottom left
    std::array<float, 4> border{};  // in UI units: left, bottom, right, top
    bool hasOwnPage = false;
};

// The pictures of an SVG file, one for each of its variants. Its root element says how they are imported, in the
// attributes that docs/content.md lists.
std::vector<Picture> DrawPictures(const Source& source, const Surroundings& surroundings);
std::vector<std::string> PictureNames(const Source& source);

}
