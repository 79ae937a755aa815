/*
 * Keeps a text and its focus, and tells listeners when the text changes or editing ends.
 */
#include "engine/GameObject.h"
#include "engine/ui/Controls.h"

namespace Engine {

void InputField::SetText(std::string newText) {
    if (newText == text) return;
    text = std::move(newText);
    if (label) label->text = text;
    onValueChanged(text);
}

void InputField::Activate() { isFocused = true; }

void InputField::Deactivate() {
    // Cleared before the call, so that a second Deactivate, even from a listener, reports nothing.
    if (std::exchange(isFocused, false)) onEndEdit(text);
}

void InputField::OnPointerClick(Pointer&) {
    if (CanBeUsed()) Activate();
}

void InputField::OnFrame() {}

void InputField::OnDisable() {
    Selectable::OnDisable();
    Deactivate();
}

}
