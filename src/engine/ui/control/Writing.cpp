/*
 * Remembers the field last given to Begin and acts for it while it has the focus: it takes the
 * back key out of the input and tells where the field is on the screen.
 */
#include "engine/ui/control/Writing.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/control/InputField.h"

namespace Engine {

Writing::Writing() {
    World::I().onInput.Add([this] { TakeBackKey(); });
}

void Writing::Begin(InputField& newField, Action<> newOnBackKey) {
    field = newField;
    onBackKey = std::move(newOnBackKey);
}

void Writing::TakeBackKey() {
    // The focus is tested before the key is erased, so without a focused field the key stays for
    // others to read.
    if (field && field->IsFocused() && std::erase(Input::I().keys, "Escape") > 0) onBackKey();
}

Rect Writing::Place() const {
    if (!field || !field->IsFocused()) return {};
    const auto canvas = field->Object().FindComponentAbove<Canvas>();
    const auto camera = canvas ? canvas->ActiveCamera() : nullptr;
    if (!camera) return {};
    const auto corners = field->Rectangle().WorldCorners();
    return {Vec2(camera->WorldToScreen(corners[0])), Vec2(camera->WorldToScreen(corners[2]))};
}

}
