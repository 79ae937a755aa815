#include "engine/ui/Label.h"

namespace Engine {

float Label::PreferredHeight() const { return PreferredSize(text, wraps ? Rectangle().Size().x : 0).y; }

Vec2 Label::PreferredSize(std::string_view measured, float) const {
    return {float(measured.size()) * fontSize / 2, fontSize * lineSpacing};
}

int Label::CharacterCount() const { return int(text.size()); }

void Label::Build(UiMesh&) const {}

Surface Label::Look() const { return Graphic::Look(); }

void RichLabel::Build(UiMesh& mesh) const { Label::Build(mesh); }

}
