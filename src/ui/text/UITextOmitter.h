/*
 * Cuts a text that is wider than its label and ends it with dots.
 */
#pragma once
#include "engine/ui/Label.h"

namespace Orbwell {

// Shortens a text to its box.
class UITextOmitter : public Engine::UiBehaviour {
public:
    static constexpr std::string_view ELLIPSIS = "...";

    static void Omit(Engine::Label& label);
    // Equal widths still fit.
    static bool IsOverSize(float boxWidth, float preferredWidth) { return boxWidth < preferredWidth; }

private:
    REFLECT(UITextOmitter, UiBehaviour)
};

}
