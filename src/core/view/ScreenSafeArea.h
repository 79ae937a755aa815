#pragma once
#include <string>
#include <string_view>

// The edges of the screen where a notch or round corners would hide something.
namespace Orbwell::ScreenSafeArea {

struct EdgeInsets {
    float top = 0;
    float bottom = 0;
    float left = 0;
    float right = 0;

    std::string ToText() const;
    friend bool operator==(const EdgeInsets&, const EdgeInsets&) = default;
};

// In pixels.
EdgeInsets GetSafeArea();

// From "{top,left,bottom,right}".
bool TryGetEdgeInsetsFromString(std::string_view text, EdgeInsets& insets);

}
