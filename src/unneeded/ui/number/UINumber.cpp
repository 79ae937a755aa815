/*
 * Hands text and font to the label, whose preferred width times the object's own scale gives the
 * digit's width.
 */
#include "unneeded/ui/number/UINumber.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UINumber::SetNumber(const std::string& text) { numberText->text = text; }
void UINumber::SetFont(Ref<Font> font) { numberText->font = font; }
float UINumber::GetWidth() const { return numberText->PreferredWidth() * Rectangle().scale.x; }

}
