#include "ui/text/UITextOmitter.h"
#include "engine/base/Utf8.h"

namespace Orbwell {

using namespace Engine;

// Each character that stays has room together with the one after it.
void UITextOmitter::Omit(Label& label) {
    const float width = label.Rectangle().sizeDelta.x;
    if (label.text.empty() || !IsOverSize(width, label.PreferredWidth())) return;
    const std::u32string text = Utf8::Decode(label.text);
    std::size_t kept = 0;
    while (kept < text.size() && !IsOverSize(width, label.PreferredSize(Utf8::Encode(text.substr(0, kept + 2))).x))
        ++kept;
    label.text = Utf8::Encode(text.substr(0, kept)).append(ELLIPSIS);
}

}
